/*
 * Lists friends and gives each a button that sends CS_JG_FRIEND_SELECT, as long as she has a siege
 * hero and helps left. Both the notes and the buttons fall back to hero_wanted while her data or
 * her hero is missing.
 */
import { retrv } from '#core/facade/proxies'
import type { EventAlly } from '#core/names/messages/festival'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { RowButton } from '#social/common/PlayerRowRender'
import { EventHelpersAlert } from '../common/EventHelpersAlert'
import { HELPS } from '../state/siege/rules'

const events = () => retrv('Acty2Proxy')

/** Friends whose towers she can help to hold. */
export class ActySWJGYZAlert extends EventHelpersAlert {
  static override readonly S_NAME = 'ActySWJGYZAlert'

  protected readonly act_id = events().swjg_act_id
  protected readonly title = Lang.siege_tools[2]

  protected get notes(): string {
    const { swjg_personData: own, has_siege_hero } = events()
    if (!own || !has_siege_hero) return this.hero_wanted
    // With one help more than HELPS the difference is -1, and 0 is shown.
    const left = Tools.format(Lang.dns56[1], Math.max(0, HELPS - own.assist_num), HELPS)
    return `${left}\n${Tools.format(Lang.swjg016, own.get_add_num)}`
  }

  private get hero_wanted(): string {
    return Tools.format(Lang.swjg018, events().siege_hero_name)
  }

  protected help(friend: EventAlly): RowButton {
    const { swjg_personData: own, swjg_act_id: act_id, has_siege_hero } = events()
    const used_up = own && own.assist_num >= HELPS ? Lang.dns20[10] : undefined
    const request = { t: OZ_NETS.CS_JG_FRIEND_SELECT, act_id, friend_id: friend.user_id }
    // The last argument is what stands against helping: the missing hero comes first, then the
    // used-up helps, and undefined when neither applies.
    return this.once_a_day(friend, request, own && has_siege_hero ? used_up : this.hero_wanted)
  }
}
