import type { Choice } from '#core/battle/boons'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { get_item_name } from '#core/tools/things'
import { BOON_RENEWAL, BRAWL_ITEMS } from '#pvp/state/brawl_rules'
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
  /** She may still strengthen her side in this battle. */
  pill?: boolean
}

const PILL = BRAWL_ITEMS[0].item

const counted = (item: number): string => `${get_item_name(itemtype.ITEM, item)} ×${Tools.get_item_num(item)}`

/** Chooses a boon. Between the rounds of a brawl, who closes it takes the first. */
export class ActySelectZY extends popup(skin)<Blessing> {
  static override readonly oz_support = () => ['api.ACTNIANBUFF', 'api.ACTNIANBUFFHERO']

  override init_view_by_type(): void {
    this.boon_list.renderer = BoonRender
    this.oz_evter(this.pick_b, 'touchTap', this.pick)
    this.oz_evter(this.renew_b, 'touchTap', this.renew)
    this.oz_evter(this.item_b, 'touchTap', this.use_item)
    this.battle_g.present = !this.adata.ask
    this.item_b.visible = !!this.adata.pill
    this.fresh_cview()
  }

  /** Others are offered. */
  override fresh_cview(offered?: Pick<Blessing, 'att_type'>): void {
    if (offered) this.adata = { ...this.adata, ...offered }
    const { act_id, att_type, add_val: lv = 1 } = this.adata
    this.boon_list.data = att_type.map((choice) => ({ ...choice, act_id, lv }))
    if (offered || this.boon_list.selectedIndex < 0) this.boon_list.selectedIndex = 0
    this.renew_b.label = counted(BOON_RENEWAL)
    this.item_b.label = counted(PILL)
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

  private renew(): void {
    const { act_id } = this.adata
    Tools.cs_data({ t: OZ_NETS.CS_KFLD_ZYFRESH, act_id })
  }

  private use_item(): void {
    const { act_id } = this.adata
    this.item_b.dimmed = true
    Tools.cs_data({ t: OZ_NETS.CS_KFLD_MYTP, act_id, type: 2, diff: 1 })
  }
}
