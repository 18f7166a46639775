import { channel as kinds } from '#core/config/channel'
import { oz_get_opt, text_opt } from '#core/config/options'
import { retrv } from '#core/facade/proxies'
import { uploadLaunchStep } from '#core/host/external'
import { Main } from '#core/Main'
import { UserBehaviourField } from '#core/names/channels'
import { OZ_MARK } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { random } from '#core/tools/random'
import { role_creation } from './outcomes'
import type { RoleData } from './Role'

/** The channel number of the iOS package. */
const IOS_PACKAGE = 42
const MOST_NAMES = 10

/** Where the player came from, for the operators. */
function origin(): { channel?: number; share_id?: number; iosbag?: string } {
  const iosbag = text_opt('iosbag')
  return {
    channel: iosbag ? IOS_PACKAGE : Number(oz_get_opt('oz_channel')) || kinds.get_channel_tag2() || undefined,
    share_id: Number(oz_get_opt('oz_share_uid')) || undefined,
    iosbag: iosbag || text_opt('iosbagTag') || undefined,
  }
}

/** Creates a role on the chosen server. */
export class NewRole {
  #names = 0
  #unanswered = false

  /** Under a name by lot. After a try that was never answered, or not wholly, the role may exist: the server list is asked first. */
  create_role(): void {
    const { SER_ID: sid, MEMBER_ID: member_id } = Main
    if (sid === undefined) return
    if (this.#unanswered) fronts.cs_data({ t: OZ_NETS.CS_SERVER_INFO, member_id, skip: true })
    else fronts.cs_data({ t: OZ_NETS.CS_CREATE_ROLE, sid, name: random.random_name(), avatar_id: 1, ...origin() })
    this.#unanswered = !this.#unanswered
  }

  create_role_cb(reply: Replies['SC_CREATE_ROLE']): void {
    const { state } = reply
    const done = state === role_creation.done
    this.#unanswered = done && !reply.user_id
    uploadLaunchStep(UserBehaviourField.createRole, done ? 1 : -state, Main.MEMBER_ID)
    this.#created(reply)
  }

  #created = answer<'SC_CREATE_ROLE'>({
    [role_creation.done]: (reply) => {
      const player = retrv('GameProxy')
      const role: RoleData = reply
      if (!role.user_id) return
      const summary = { user_id: Number(role.user_id), name: String(role.user_name), level: 1 }
      OZ_MARK.NEW_ROLE ||= 1
      player.user_info = { ...player.user_info, [player.last_ser]: summary }
      player.init_user_data(role)
    },
    [role_creation.taken]: () => this.#next_name(),
    [role_creation.bad_signs]: () => fronts.float(Lang.st007 + Lang.st005),
    [role_creation.too_long]: () => fronts.float(`${Lang.st008}7${Lang.st005}`),
    [role_creation.taken_by_other]: 'st009',
    [role_creation.moving]: 'bdtransf',
    other: 'p0007',
  })

  /** The name is taken: another one, but not for ever. */
  #next_name(): void {
    Main.USER_ID = undefined
    this.#names = (this.#names + 1) % MOST_NAMES
    if (this.#names) this.create_role()
    else fronts.float(Lang.st009)
  }
}
