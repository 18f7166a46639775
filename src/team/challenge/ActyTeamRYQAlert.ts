/*
 * Hands the open invitations to the common room list, which gets its title, its text for an empty
 * list and its row renderer from here.
 */
import { retrv } from '#core/facade/proxies'
import type { Invited } from '#core/names/messages/team'
import { Lang } from '#core/tables/Lang'
import { RoomListAlert } from '../common/RoomListAlert'
import { ActyTeamRYQRender } from './ActyTeamRYQRender'

/** Who has asked her into a room. */
export class ActyTeamRYQAlert extends RoomListAlert<Invited> {
  static override readonly S_NAME = 'ActyTeamRYQAlert'
  static override readonly oz_support = () => ['api.ACTZUDUISTAGE', 'api.QINMI']

  protected readonly title = Lang.room_invitations
  protected readonly empty = Lang.room_uninvited
  protected readonly renderer = ActyTeamRYQRender

  /**
   * A getter, so each read takes the list that the proxy holds at that moment.
   */
  protected get rooms(): readonly Invited[] {
    return retrv('ActyTeamProxy').open_invitations
  }
}
