/*
 * Shows the entrance of the park, from which she goes to a trial, a challenge, the ranks or a
 * sweep. Best score and notes of other players come from the main data in SweetProxy, tickets from
 * her own things. fresh_cview draws again what depends on them, while a timer adds one note after
 * another to the feed. Both deal with data that has not come yet.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { SWEEP } from '../state/park/cards'
import { SweetCardRender } from './SweetCardRender'
import skin from './SweetMainScreen.skin.xml'

/** The cards that are spread out here. */
const SPREAD = [1, 5, 7, 3]
const BETWEEN = 2600

const tickets = (): number => Tools.get_item_num(OZ_ITEM.sticket)

/** The entrance of the park. */
export class SweetMainScreen extends view(skin)<void> {
  private told = 0

  override init_view(): void {
    this.oz_evter(this.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'playground' }))
    this.oz_evter(this.rank_b, 'touchTap', () => Tools.pop_view('SweetRankAlert'))
    this.oz_evter(this.trial_b, 'touchTap', () => Tools.scene_change('SweetParkScreen', 'shiwan'))
    this.oz_evter(this.play_b, 'touchTap', () =>
      tickets() ? Tools.scene_change('SweetParkScreen', 'tz') : Tools.float(Lang.spark07),
    )
    this.oz_evter(this.sweep_b, 'touchTap', this.sweep)
    for (const [place, card] of SPREAD.entries()) {
      const shown = Object.assign(new SweetCardRender(), {
        x: 30 + 96 * place,
        y: 60 + 14 * (place % 2),
        data: { up: place % 2 > 0 },
      })
      // The fan opens from left to right: place 1 lies at x 126 and y 74, has `up` set and is
      // turned by -4 degrees.
      this.fan_g.addChild(Object.assign(shown, { rotation: -12 + 8 * place }))
      shown.picture(card)
    }
    this.oz_interval(this.read_on, this, BETWEEN)
    // Called once directly, so the feed need not wait for the timer to get its first line.
    this.read_on()
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const best = this.best
    this.ticket_ui.set_data(`4|${OZ_ITEM.sticket}`)
    this.best_t.text = best ? Tools.format(Lang.park_best, best) : ''
    this.cost_t.text = Lang.spark08
    this.play_b.dimmed = !tickets()
    // Dimmed is only a look: the button still takes taps, and sweep then says what is missing.
    this.sweep_b.dimmed = !tickets() || !best
  }

  private get best(): number {
    // Nought stands both for no data yet and for no game so far; either way there is nothing to
    // sweep.
    return retrv('SweetProxy').s_main_d?.max_score_his ?? 0
  }

  /** One after the other, what others have reached. */
  private read_on(): void {
    const all = retrv('SweetProxy').s_main_d?.danmu_data ?? []
    // Starts over after the last one: with three notes, a count of 4 gives the second. Without
    // notes the divisor is 1, and `next` is undefined instead of the remainder being NaN.
    const next = all[this.told % Math.max(1, all.length)]
    this.told++
    if (next)
      this.feed.add([
        Tools.format(Lang.spark25, next.name, Tools.format_second(next.game_time / 1000, { full: 1 }), next.score),
      ])
  }

  private sweep(): void {
    const num = Math.min(SWEEP, tickets())
    // The missing best score is named first, even if she has no tickets either. With both, the
    // server is asked only after she has agreed.
    if (!this.best) Tools.float(Lang.spark21)
    else if (!num) Tools.float(Lang.spark07)
    else Tools.ask_first(Tools.format(Lang.spark27, num, this.best, num), { t: OZ_NETS.CS_SWEET_YJTZ })
  }
}
