import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import type { Row } from '#core/names/messages/fields'
import { fronts } from '#core/tools/fronts'
import type { RoomMember } from '#stage/state/battle_setup/room_fighters'
import { fields_of, type Line, whole } from './foreign'

const FISHING = 516
const MOST_LINES = 100

type Member = RoomMember & Row

/** What the socket says of team rooms goes to the events that have them. */
export class Rooms {
  /** The member whose card a room shows. */
  chakan_uid = 0

  /** The run of the guild's assembly, whose red packets come through the chat. Empty without one. */
  get assembly_id(): string {
    const act = find_proxy('UnionProxy')?.assembly_act ?? 0
    return act > 0 ? retrv('Acty2Proxy').check_acty_by_type(act) : ''
  }

  on_zudui_info(players: unknown): void {
    const seats = Array.isArray(players) ? players.map(fields_of) : []
    const members = seats.map(({ other, readyStatus }): Row => ({ ...fields_of(other), readystate: readyStatus }))
    const team = find_proxy('ActyTeamProxy')
    if (members.findLast(({ lttype }) => lttype)?.lttype === 'cmfight') retrv('ChatProxy').on_cmfight_info(players)
    else if (members.some(({ act_id }) => whole(act_id) === FISHING)) on_teamfish_info(members)
    else if (team) {
      team.zudui_room = members as Member[]
      if (AppConfig.CURR_SCENE_ID === 'ActyTeamRoomScreen') fronts.fresh_view(undefined, 'ActyTeamRoomScreen')
      else fronts.scene_change('ActyTeamRoomScreen')
    }
  }

  /** A member changes her own hero only. */
  change_room_hero(room_id: string, user_id: number, mid: number): void {
    const team = find_proxy('ActyTeamProxy')
    const members: readonly (Row | undefined)[] = String(team?.cur_room_id) === room_id ? (team?.zudui_room ?? []) : []
    const member = members.find((each) => whole(each?.uid) === user_id)
    if (!member) return
    member.czhero = mid
    fronts.fresh_view(undefined, 'ActyTeamRoomScreen')
  }

  add_room_line(line: Line): void {
    const team = find_proxy('ActyTeamProxy')
    if (!team) return
    team.xteam_chat_msg = [...(team.xteam_chat_msg ?? []), line].slice(-MOST_LINES)
    for (const view of ['ActyTeamChatAlert', 'ActyTeamChatMsgUI', 'ActyTeamChatMsgUI2'] as const)
      fronts.fresh_view(line, view)
  }
}

function on_teamfish_info(members: readonly Row[]): void {
  const fishing = find_proxy('TeamFishProxy')
  if (!fishing) return
  for (const member of members) {
    const { award_type, index, award, fish_id } = fields_of(member.has_get)
    if (!award_type || fishing.show_arr?.some((shown) => shown.has_get.index === index)) continue
    const { id, type, shuliang } = fields_of(award)
    const caught = { item_id: whole(id), item_type: whole(type), item_num: whole(shuliang), fish_id: whole(fish_id) }
    fishing.show_arr?.push({ ...member, ...caught, award_type: whole(award_type) })
    fronts.fresh_view('danmu', 'FishScreen')
  }
  if (members.length >= (fishing.zudui_room?.length ?? 0)) fishing.zudui_room = members
  if (AppConfig.CURR_SCENE_ID === 'FishScreen') fronts.fresh_view('team', 'FishScreen')
  else fronts.scene_change('FishScreen', fishing.fish_param)
}
