import type { Choice } from '#core/battle/boons'
import type { Request } from '#core/names/messages'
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
  /** Between battles she asks for the chosen one, and may also leave without any. */
  ask?(choice: Choice): Request
}

/** Chooses a boon. Between the rounds of a brawl, who closes it takes the first. */
export class ActySelectZY extends popup(skin)<Blessing> {
  static override readonly oz_support = () => ['api.ACTNIANBUFF', 'api.ACTNIANBUFFHERO']

  override init_view_by_type(): void {
    const { act_id, att_type, add_val: lv = 1 } = this.adata
    this.boon_list.renderer = BoonRender
    this.boon_list.data = att_type.map((choice) => ({ ...choice, act_id, lv }))
    this.boon_list.selectedIndex = 0
    this.oz_evter(this.pick_b, 'touchTap', this.pick)
  }

  override on_remove(): void {
    if (this.chosen && !this.adata.ask) Tools.fresh_view({ add_type: this.chosen }, 'FightView')
  }

  private get chosen(): Choice | undefined {
    return this.adata.att_type[this.boon_list.selectedIndex] ?? this.adata.att_type[0]
  }

  private pick(): void {
    const { ask } = this.adata
    if (ask && this.chosen) Tools.cs_data(ask(this.chosen))
    this.close_self()
  }
}
