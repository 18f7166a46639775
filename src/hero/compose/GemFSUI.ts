/*
 * Holds which treasure is to be infused and shows it beside what it will become, with the price.
 * The choice arrives from the selection pop-up, or from the answer to an infusion, through
 * fresh_cview, and fresh_pop redraws from it. Just the ids are kept, and the record is looked up
 * each time, so the view follows the current state.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { infusing_price } from '#hero/state/gems/refining'
import { type TreasureRecord, type_name } from '#hero/state/gems/treasure'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { widget } from '#ui/base/view'
import skin from './GemFSUI.skin.xml'

type Picked = Pick<TreasureRecord, 'id' | 'j_id'>

/** A treasure and dust become a treasure of the next quality. */
export class GemFSUI extends widget(skin)<Picked | undefined> {
  private picked = this.adata

  override pre_init(): void {
    const types = (ApiTool.getAPINodes('EQUIPINLAY', { quality: 1 }) ?? []).map(({ type }) => type)
    // A change of type drops the choice, which belonged to the type before.
    this.type_list.set_list({ data: types.map((type) => ({ type, txt: type_name(type) })) }, () => {
      this.picked = undefined
      this.fresh_pop()
    })
    this.oz_mediator(new OZSimpleMediator(this))
    this.oz_evter(this.from_g, 'touchTap', () =>
      Tools.pop_view('GemFSSelectAlert', { type: Number(this.type_list.type) }),
    )
    this.oz_evter(this.fs_b, 'touchTap', () => this.infuse())
  }

  /** "sel": she has picked one. "fs": this is what has become of it. */
  fresh_cview({ data }: { type?: 'sel' | 'fs'; data?: Picked } = {}): void {
    // A call without data keeps the choice and just redraws.
    if (data) this.picked = data
    this.fresh_pop()
  }

  fresh_pop(): void {
    this.when_ready(() => {
      // Read once, so all parts below show the same record. Without one the view takes its empty
      // state and clears both cells and the price.
      const { treasure } = this
      this.currentState = treasure ? '' : 'empty'
      this.from.data = treasure ? { type: itemtype.ZHENBAO, id: treasure.j_id, advance: treasure.refine_level } : {}
      this.from_t.text = treasure?.name ?? Lang.infusing_choose
      // The next quality has the next id: 301 would become 302, with the refinement kept. This
      // relies on the selection refusing treasures at the top quality.
      this.to.data = treasure ? { type: itemtype.ZHENBAO, id: treasure.j_id + 1, advance: treasure.refine_level } : {}
      this.to_t.text = treasure ? Tools.get_item_name(itemtype.ZHENBAO, treasure.j_id + 1) : ''
      this.cost.set_data(treasure ? [infusing_price(treasure.j_id)] : [])
      this.fs_b.dimmed = !treasure
    })
  }

  private get treasure(): TreasureRecord | undefined {
    const { picked } = this
    // Keyed by both ids, such as "12_301". As the second changes with the quality, the choice must
    // be replaced after an infusion, or the lookup misses.
    return picked && retrv('HeroProxy').zhenbao_info[`${picked.id}_${picked.j_id}`]
  }

  /** No table tells the price: the server says whether she has enough. */
  private infuse(): void {
    const { treasure } = this
    // The dimmed button still answers a tap, with the hint to choose a treasure.
    if (!treasure) Tools.float(Lang.infusing_choose)
    else Tools.cs_data({ t: OZ_NETS.CS_ZHENBAO_FS, j_inc_id: treasure.id, j_id: treasure.j_id })
  }
}
