/*
 * Binds the shared room list to the challenge that ActyTeamProxy holds. The rooms come from the
 * proxy's room_arr, and each request for fresh ones reads act_id and the filter team_sx from the
 * same proxy. The filter outlives a request but not the list, which sets it back when it is
 * removed.
 */
import { retrv } from '#core/facade/proxies'
import type { OpenRoom } from '#core/names/messages/team'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { RoomListAlert } from '../common/RoomListAlert'
import { ActyTeamTZListRender } from './ActyTeamTZListRender'

const challenge = () => retrv('ActyTeamProxy')

/** The open rooms of a challenge, ten a page, the newest first. */
export class ActyTeamTZListAlert extends RoomListAlert<OpenRoom, { act_open_id: number }> {
  static override readonly S_NAME = 'ActyTeamTZListAlert'
  static override readonly oz_support = () => ['api.ACTZUDUISTAGE']

  protected readonly title = Lang.zdtz016
  protected readonly empty = Lang.zdtz017
  protected readonly renderer = ActyTeamTZListRender
  protected override readonly per_page = 10

  protected get rooms(): readonly OpenRoom[] {
    return challenge().room_arr
  }

  protected override readonly filter = () => Tools.pop_view('ActyTeamSXAlert', this.adata)

  protected override readonly fresh = {
    rest: 10,
    ask: () => {
      const { act_id, team_sx } = challenge()
      // A team_sx of 0 is falsy and spreads nothing, so the request then has no shaixuan field; a
      // team_sx of 3 sends shaixuan: 3.
      return { t: OZ_NETS.CS_ZDTZ_ROOM_LIST, act_id, ...(team_sx && { shaixuan: team_sx }) }
    },
  }

  /** The next time it shows all of them again. */
  override on_remove(): void {
    challenge().team_sx = 0
  }
}
