import { sum } from '#core/growth/cost'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { season_asks } from '#pvp/state/season_asks'
import { popup } from '#ui/base/view'
import skin from './Acty264FuHuoAlert.skin.xml'

interface Fallen {
  /** How often she has been revived. */
  revive_num: number
  act_id: number
  /** Which of her gods, or her heroes in the brawl. */
  god_id?: number
}

/** Brings her back into an event's battle for a price, so many times a day. */
export class Acty264FuHuoAlert extends popup(skin)<Fallen> {
  static override readonly oz_support = () => ['api.ACTNIANREVIVE']

  protected get revivals(): number {
    return Lang.dns13 - this.adata.revive_num
  }

  override init_view_by_type(): void {
    const { revive_num, act_id } = this.adata
    const row = ApiTool.getAPINode('ACTNIANREVIVE', { act_id, num: revive_num + 1 })
    this.left_t.text = Tools.format(Lang.dns18, Math.max(0, this.revivals))
    this.cost_ui.set_data(sum(row?.cost ?? ''))
    this.cost_ui.present = !!row
    this.ok_b.dimmed = !row || this.revivals <= 0
  }

  override btn_click(event: TouchEvent): void {
    const confirmed = event.currentTarget === this.ok_b
    if (confirmed && this.ok_b.dimmed) {
      Tools.float(Lang.dns15)
      return
    }
    this.close_self()
    const { act_id, god_id } = this.adata
    const ask = season_asks(act_id).revive?.(god_id)
    if (confirmed && ask) Tools.cs_data(ask)
  }
}
