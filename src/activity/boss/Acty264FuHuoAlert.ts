import { type Cost, is_told, sum, UNTOLD } from '#core/growth/cost'
import type { Request } from '#core/names/messages'
import { NetLoader } from '#core/net/NetLoader'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { season_asks } from '#pvp/state/season_asks'
import { when_agreed } from '#ui/alerts/untold'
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

  /** After the last one a tap is refused here; otherwise only the server knows which is the last. */
  protected readonly counted: boolean = true

  /** It was opened before the last revival was answered, which makes this one dearer than it says. */
  private outdated = false

  protected get revivals(): number {
    return Lang.dns13 - this.adata.revive_num
  }

  private get cost(): Cost {
    const { revive_num, act_id } = this.adata
    const row = ApiTool.getAPINode('ACTNIANREVIVE', { act_id, num: revive_num + 1 })
    return row ? sum(row.cost) : [UNTOLD]
  }

  private get ask(): Request | undefined {
    const { act_id, god_id } = this.adata
    return season_asks(act_id).revive?.(god_id)
  }

  override init_view_by_type(): void {
    const { cost, revivals, ask } = this
    this.outdated = !!ask && NetLoader.waits_for(ask.t)
    this.left_t.text = Tools.format(Lang.dns18, Math.max(0, revivals))
    this.cost_ui.set_data(cost)
    this.cost_ui.present = cost.every(is_told)
    this.ok_b.dimmed = revivals <= 0
  }

  override btn_click(event: TouchEvent): void {
    const confirmed = event.currentTarget === this.ok_b
    if (confirmed && this.counted && this.revivals <= 0) {
      Tools.float(Lang.dns15)
      return
    }
    this.close_self()
    const { ask } = this
    if (!confirmed || !ask) return
    if (this.outdated) Tools.float(Lang.counts_once)
    else when_agreed(this.cost, () => Tools.cs_data(ask))
  }
}
