import { retrv } from '#core/facade/proxies'
import type { EventAlly } from '#core/names/messages/festival'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { RowButton } from '#social/common/PlayerRowRender'
import { EventHelpersAlert } from '../common/EventHelpersAlert'
import { DEFENDER, HELPS } from '../state/siege/rules'

const events = () => retrv('Acty2Proxy')

/** Friends whose towers she can help to hold. */
export class ActySWJGYZAlert extends EventHelpersAlert {
  static override readonly S_NAME = 'ActySWJGYZAlert'

  protected readonly act_id = events().swjg_act_id
  protected readonly title = Lang.siege_tools[2]

  protected get notes(): string {
    const { siege, siege_hero_name, defender } = events()
    if (!defender.fighters[DEFENDER]) return Tools.format(Lang.swjg018, siege_hero_name)
    const left = Tools.format(Lang.dns56[1], Math.max(0, HELPS - siege.helped), HELPS)
    return `${left}\n${Tools.format(Lang.swjg016, siege.helped_by)}`
  }

  protected help({ user_id: friend_id, today_assist }: EventAlly): RowButton {
    const { siege, swjg_act_id: act_id, defender } = events()
    return {
      label: today_assist ? Lang.dns58 : Lang.bzmwen203,
      dimmed: !!today_assist || siege.helped >= HELPS || !defender.fighters[DEFENDER],
      action: { t: OZ_NETS.CS_JG_FRIEND_SELECT, act_id, friend_id },
    }
  }
}
