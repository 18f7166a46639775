/*
 * Turns fragments into whole things by the EQUIPCRAFT row whose Component1 is the fragment. The
 * getter `recipe` works out the product, its cost and the largest count afresh from `adata`, and
 * the question, the outcome and the request all draw on it.
 */
import { silver } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import { CountAlert, type CountOutcome, type CountQuestion } from '../common/CountAlert'

/** For things below this id the server alone judges whether the fragments are enough. */
const FIRST_CHECKED = 31

/** Makes a number of things of their fragments. */
export class SuipianHechengPop extends CountAlert<{ suipian_id: Cell; has: number }> {
  static override readonly S_NAME = 'SuipianHechengPop'
  static override readonly oz_support = () => ['api.EQUIPCRAFT']

  /**
   * Without a row the product is 0, made of one fragment for nothing. The division rounds down: 45
   * fragments at 20 each make 2, and 19 make 0.
   */
  private get recipe() {
    const { suipian_id, has } = this.adata
    const {
      id = 0,
      Component1Count = 1,
      Expense = 0,
    } = ApiTool.getAPINode('EQUIPCRAFT', { Component1: suipian_id }) ?? {}
    return {
      id,
      each: Number(Component1Count),
      price: Number(Expense),
      most: Math.floor(has / Number(Component1Count)),
    }
  }

  protected question(): CountQuestion {
    const { id, most } = this.recipe
    return {
      title: Lang.equip_hecheng_list[6],
      button: Lang.equip_hecheng_list[4],
      thing: { type: itemtype.ITEM, id },
      most,
      judge: 'server',
      start: most,
    }
  }

  /**
   * The note sets what she has against what the count needs, such as 45 against 40 for two at 20
   * each. Silver is left out when the price is 0.
   */
  protected outcome(count: number): CountOutcome {
    const { suipian_id, has } = this.adata
    const { each, price } = this.recipe
    const fragments = { type: itemtype.ITEM, id: Number(suipian_id), num: each * count }
    const note = `${Tools.get_item_name(itemtype.ITEM, suipian_id)} ${Tools.format(Lang.p0059, has)}/${fragments.num}`
    return { caption: Lang.xiaohao, sums: price ? [fragments, silver(price * count)] : [fragments], note }
  }

  protected send(num: number): void {
    const { id, most } = this.recipe
    // With too few fragments for even one, id 31 and above get a message and no request; id 30 is
    // still sent.
    if (!most && id >= FIRST_CHECKED) Tools.float(Lang.gemstar01)
    else Tools.cs_data({ t: OZ_NETS.CS_PACK_EQUIP_HECHENG, id, num })
  }
}
