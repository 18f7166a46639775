import { find_proxy, retrv } from '#core/facade/proxies'
import { sum } from '#core/growth/cost'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { BRAWLS } from '#pvp/state/brawl_rules'
import { popup } from '#ui/base/view'
import skin from './Acty264FuHuoAlert.skin.xml'

interface Fallen {
  /** How often she has been revived. */
  revive_num: number
  act_id: number
  /** Which of her gods, or her heroes in the brawl. */
  god_id?: number
}

/** There one fighter stands for her. */
const ALONE = [148, 249]
const SEVERAL = [181, 189, ...BRAWLS]
const PAID = 2

/** Each event has a request of its own. */
function request_of({ act_id, god_id = 0 }: Fallen): Request {
  if (ALONE.includes(act_id)) return { t: OZ_NETS.CS_KFJJC_JHT_FUHUO, act_id }
  if (SEVERAL.includes(act_id)) return { t: OZ_NETS.CS_KFJJC_JHT_FUHUO, act_id, god_id }
  if (act_id === find_proxy('Acty2Proxy')?.swjg_act_id) return { t: OZ_NETS.CS_JG_RECOVER, act_id, type: PAID }
  return { t: OZ_NETS.CS_DNS_FUHUO, act_id }
}

/** Brings her back into an event's battle for a price, so many times. By default into that against the New Year's beast. */
export class Acty264FuHuoAlert extends popup(skin)<Fallen | undefined> {
  static override readonly oz_support = () => ['api.ACTNIANREVIVE']

  private get fallen(): Fallen {
    const { nianUserData, act_nian_id = 0 } = retrv('Acty2Proxy')
    return this.adata ?? { revive_num: 0, ...nianUserData, act_id: act_nian_id }
  }

  private get revivals(): number {
    return Lang.dns13 - this.fallen.revive_num
  }

  override init_view_by_type(): void {
    const { revive_num, act_id } = this.fallen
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
    if (confirmed) Tools.cs_data(request_of(this.fallen))
  }
}
