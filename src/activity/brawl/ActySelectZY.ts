import type { Choice } from '#core/battle/boons'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './ActySelectZY.skin.xml'
import { BoonRender } from './BoonRender'

interface Blessing {
  act_id: number
  /** What is offered. */
  att_type: Choice[]
  /** By so many levels the chosen one grows. */
  add_val?: number
}

/** Chooses a boon between the rounds of a brawl; who closes it takes the first. */
export class ActySelectZY extends popup(skin)<Blessing> {
  static override readonly oz_support = () => ['api.ACTNIANBUFF', 'api.ACTNIANBUFFHERO']

  override init_view_by_type(): void {
    const { act_id, att_type, add_val: lv = 1 } = this.adata
    this.boon_list.renderer = BoonRender
    this.boon_list.data = att_type.map((choice) => ({ ...choice, act_id, lv }))
    this.boon_list.selectedIndex = 0
    this.oz_evter(this.pick_b, 'touchTap', this.close_self)
  }

  override on_remove(): void {
    const add_type = this.adata.att_type[this.boon_list.selectedIndex] ?? this.adata.att_type[0]
    if (add_type) Tools.fresh_view({ add_type }, 'FightView')
  }
}
