/*
 * Shows the gains from her clothes on three tabs. The figures of all three are worked out when the
 * popup is built; turn only picks one of the stored results and writes it out, so changing tabs
 * calculates nothing anew.
 */
import { zd_cloth_add } from '#core/battle/power/sources/space'
import { find_proxy, retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import { adds_flow } from '../common/adds'
import skin from './ZhanLiXiangQingAlet.skin.xml'

/**
 * A function and not a constant, so that each popup works out its figures afresh instead of once
 * at module load.
 */
const pages = () => [
  { txt: Lang.nhzban28, heading: Lang.nhzban30, none: Lang.space44, adds: retrv('ClothesProxy').cal_cloth_base() },
  {
    txt: Lang.nhzban29,
    heading: Lang.nhzban31,
    none: Lang.nhzban32,
    adds: zd_cloth_add(find_proxy('ClothesProxy')?.zd_cloth),
  },
  { txt: Lang.space19, heading: Lang.space20, none: Lang.space44, adds: retrv('ClothesProxy').cal_space_attr() },
]

/** What her clothes add, by their kind. */
export class ZhanLiXiangQingAlet extends popup(skin) {
  private readonly pages = pages()

  override init_view_by_type(): void {
    this.tab_ui.set_list({ data: this.pages }, this.turn, this)
    // Fills the first page at once, without waiting for a tap.
    this.turn(0)
  }

  private turn(place: number): void {
    // A place without a page falls back to empty texts and no gains.
    const { heading = '', none = '', adds = {} } = this.pages[place] ?? {}
    const flow = adds_flow(adds)
    this.heading_t.text = heading
    this.adds_t.textFlow = flow.length ? flow : none
  }
}
