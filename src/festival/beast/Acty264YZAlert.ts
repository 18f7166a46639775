/*
 * Lists friends whom she can help against the beast and tells how many helps are left. The den
 * counts the helps given and received, and the inherited view is given the notes and a button for
 * each friend. Owning either hero is enough to help.
 */
import { retrv } from '#core/facade/proxies'
import type { EventAlly } from '#core/names/messages/festival'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { RowButton } from '#social/common/PlayerRowRender'
import { EventHelpersAlert } from '../common/EventHelpersAlert'
import { HELPS } from '../state/beast/rules'

const events = () => retrv('Acty2Proxy')

/** Friends for whom she can strike the beast: then they can do so once more. */
export class Acty264YZAlert extends EventHelpersAlert {
  static override readonly S_NAME = 'Acty264YZAlert'

  protected readonly act_id = events().act_nian_id
  protected readonly title = Lang.nian_tools[2]

  /** Either of the event's heroes helps. */
  private get may_help(): boolean {
    return events().has_striker || events().has_healer
  }

  protected get notes(): string {
    if (!this.may_help) return this.heroes_wanted
    // The help left is kept at zero or above, even if the count has passed HELPS.
    const { helped, helped_by } = events().den
    const left = Tools.format(Lang.dns56[1], Math.max(0, HELPS - helped), HELPS)
    return `${left}\n${Tools.format(Lang.dns57, helped_by)}`
  }

  private get heroes_wanted(): string {
    return Tools.format(Lang.dns55[0], ...events().hero_names())
  }

  protected help(friend: EventAlly): RowButton {
    const { den, act_nian_id: act_id } = events()
    const used_up = den.helped >= HELPS ? Lang.dns20[10] : undefined
    // The same message as her own blow on the beast; to_id makes it a blow for a friend.
    const request = { t: OZ_NETS.CS_DNS_FIGHT, act_id, to_id: friend.user_id }
    // Lacking both heroes comes before a used-up count as the reason given. Undefined means that
    // neither stands in the way.
    return this.once_a_day(friend, request, this.may_help ? used_up : this.heroes_wanted)
  }
}
