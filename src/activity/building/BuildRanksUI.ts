/*
 * Fills one list with either the ranking of the players or the awards by place, depending on the
 * tab. set_data keeps the edition and builds the two tabs, and draw reads the rest from Acty2Proxy
 * each time, so calling set_data again is enough to show new places.
 */
import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import type { Builder } from '#core/names/messages/timed'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { BUILDING, prized_place } from '../state/building/rules'
import skin from './BuildRanksUI.skin.xml'

const PLACES = 20

/** The ranking of the tower, with what its places get. */
export class BuildRanksUI extends widget(skin) {
  private edition = 0

  override pre_init(): void {
    this.oz_evter(this.award_b, 'touchTap', () => Tools.pop_view('Acty54Screen'))
  }

  set_data(edition: number): void {
    this.edition = edition
    this.when_ready(() => {
      const tabs: string[] = Lang.acty7543
      // The list is named in `turns` and draw is the callback, so the same list is filled anew for
      // each tab.
      this.tab_ui.set_list({ data: tabs.map((txt, type) => ({ txt, type })), turns: [this.list] }, this.draw, this)
      this.draw()
    })
  }

  private draw(): void {
    const { get_acty, act_over, my_num, my_rank, rank_self, rank_arr } = retrv('Acty2Proxy')
    const run = get_acty(BUILDING)
    const [before = '', after = ''] = Lang.hd137
    // The gap skips hd136[2], so `points` is hd136[3].
    const [place, name, , points] = Lang.hd136
    const lit = (what: string) => Tools.get_tishi(event_dot(BUILDING, what))
    // Without a run there is no end to name, and the line stays empty instead of failing on
    // endTime.
    const end = run ? `${before}${date_text(run.endTime)}${after}` : ''
    this.end_t.text = `${Lang.hd135}\n${act_over ? Lang.hd144 : end}`
    set_tishi(this.award_b, lit('award0') || lit('award1'))
    const tiers = ApiTool.getAPINodes('ACTBUILDRANK', { act_id: this.edition }) ?? []
    // Her place is worked out from the tiers together with her rank and her points. Both tabs use
    // this one result, so they cannot disagree.
    const rank = prized_place(tiers, my_rank, my_num)
    // Index 0 is the ranking and anything else the tiers. In her own row `rank` comes after the
    // spread and so replaces the one in rank_self; without rank_self there is no own row.
    if (this.tab_ui.selectedIndex) this.list.set_tiers(tiers, rank)
    else
      this.list.set_data<Builder>({
        rows: rank_arr,
        own: rank_self && { ...rank_self, rank },
        places: PLACES,
        heads: [place, name, points],
        score: 'build_value',
      })
  }
}
