/*
 * Tells the shared invitation row how a challenge sees a candidate: any truthy zudui makes them
 * busy, their zhanli is the number shown, with 0 when it is missing, and the invitation goes to
 * their user_id.
 */
import { retrv } from '#core/facade/proxies'
import type { Candidate } from '#core/names/messages/team'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { InviteRender } from '../common/InviteRender'

/** Somebody whom she can ask into a challenge's room. */
export class ActyTeamYQRender extends InviteRender {
  static override readonly S_NAME = 'ActyTeamYQRender'

  /**
   * The proxy itself is kept, not its act_id, so ask reads the act_id at the moment of inviting.
   */
  protected readonly room = retrv('ActyTeamProxy')
  protected readonly label = Lang.room_ask
  protected readonly busy = Lang.zdtz036

  protected is_busy({ zudui }: Candidate): boolean {
    return !!zudui
  }

  protected ask({ user_id }: Candidate) {
    return { t: OZ_NETS.CS_ZDTZ_INVITE, to_id: user_id, act_id: this.room.act_id }
  }

  protected brings({ zhanli = 0 }: Candidate) {
    return { number: { icon: 'thing-swords_png', value: zhanli } }
  }
}
