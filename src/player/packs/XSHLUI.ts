/*
 * Shows the packs of one showcase on tabs, with the suit as the picture for all of them.
 * set_data() stores the id and builds the tabs, and fresh_pop() then draws the chosen pack from
 * the proxy's present data. The getters read the proxy each time, so nothing but the id is kept
 * here.
 */
import { why_closed } from '#activity/common/times'
import { countdown_of, is_over } from '#activity/state/entry'
import { pack_of_row } from '#activity/state/offers/offer'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { look_in } from '#core/tools/look_in'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import skin from './XSHLUI.skin.xml'

const clothes_in = ({ award }: Row<'LIBAO'>) => awards.get_award(award).filter(({ type }) => type === itemtype.CLOTH)

/** The packs of one showcase. */
export class XSHLUI extends widget(skin) {
  private id = ''

  override pre_init(): void {
    // The suit is looked up at the tap, so the button follows a later set_data() with another id.
    this.oz_evter(this.look_b, 'touchTap', () => Tools.pop_view('XSHLSuitAlert', { awards: this.suit.award }))
  }

  set_data(id: string): void {
    this.id = id
    this.when_ready(() => {
      const data = this.packs.map(({ extra }, type) => ({ type, txt: extra }))
      this.tab_ui.set_list({ data }, this.fresh_pop, this)
      this.tab_ui.selectedIndex = 0
      this.fresh_pop()
    })
  }

  /** She wears the suit, whichever pack is shown. */
  fresh_pop(): void {
    const { acty_time, xshl_act_info, xshl_libao_info } = retrv('Acty2Proxy')
    const showcase = xshl_act_info[this.id]
    const run = acty_time?.[this.id]
    const row = this.packs[this.tab_ui.selectedIndex]
    // While the showcase, its times or the pack are missing, the panel keeps what it showed
    // before.
    if (!showcase || !run || !row) return
    const offer = Object.values(xshl_libao_info ?? {}).find(({ gift_id }) => gift_id === row.id)
    const clothes = clothes_in(this.suit).map(({ id }) => id)
    this.look_b.present = clothes.length > 0
    // A closed showcase gives its own reason first; an open one is locked only while no offer
    // exists for this pack. Once over, it gets no countdown, which would otherwise call this
    // method again at its end.
    this.pack_ui.set_data({
      ...pack_of_row(row),
      name: showcase.libao_name,
      note: showcase.libao_text,
      limit: 1,
      bought: Number(offer?.state ?? 0),
      locked: why_closed(run) || (!offer && Lang.xslb0009),
      picture: `figure-full_png?${look_in(clothes)}`,
      scene: 'scene-garden_jpg',
      countdown: is_over(run) ? undefined : countdown_of(run, () => this.fresh_pop()),
    })
  }

  private get packs() {
    return Object.values(retrv('Acty2Proxy').xshl_act_dwei[this.id] ?? {})
  }

  /**
   * The first pack with clothes supplies the suit. If none has any, the empty award stands in, so
   * the list of clothes is empty and the look button goes.
   */
  private get suit(): Row<'LIBAO'> {
    return this.packs.find((row) => clothes_in(row).length) ?? ({ award: '' } as Row<'LIBAO'>)
  }
}
