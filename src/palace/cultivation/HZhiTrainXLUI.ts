/*
 * Shows a person's refined attributes and the cost of the chosen kind of refining, and sends the
 * request for it. The tabs are built once in `pre_init` from the cost table; `fresh_pop` stores
 * the person, and both it and a change of tab end in `draw`.
 */
import { item } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { address_of } from '../state/address'
import { REFINING_COST } from '../state/cultivation'
import type { Person } from '../state/records'
import skin from './HZhiTrainXLUI.skin.xml'
import { main_text, side_text } from './refined'

/** Refines her: a new main attribute, and one more beside it. */
export class HZhiTrainXLUI extends widget(skin) {
  /**
   * Kept because a change of tab or a press of the button brings no person with it.
   */
  private who: Person | undefined

  override pre_init(): void {
    // Names are matched to kinds by position, so `Lang.refinings` must follow the order of the
    // keys in `REFINING_COST`.
    const data = Object.keys(REFINING_COST).map((kind, place) => ({ type: Number(kind), txt: Lang.refinings[place] }))
    this.tab_ui.set_list({ data }, () => this.draw())
    this.oz_evter(this.ok_b, 'touchTap', () => this.refine())
  }

  fresh_pop(who = this.who): void {
    this.who = who
    this.draw()
  }

  private draw(): void {
    const { who } = this
    if (!who) return
    this.main_t.text = main_text(who)
    this.side_t.textFlow = side_text(who)
    this.cost.set_data((REFINING_COST[Number(this.tab_ui.type)] ?? []).map(({ id, num }) => item(id, num)))
  }

  private refine(): void {
    const { who } = this
    if (!who) return
    const { type, id: zinv_id } = address_of(who, 'shine')
    Tools.cs_data({ t: OZ_NETS.CS_XM_XILIAN, type, zinv_id, succinct_type: Number(this.tab_ui.type) })
  }
}
