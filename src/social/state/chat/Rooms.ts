import { Binary } from '#core/chat/Binary'
import type { Frame } from '#core/chat/Delivery'
import { find_proxy, retrv } from '#core/facade/proxies'
import type { Row } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import type { RoomMember } from '#stage/state/battle_setup/room_fighters'
import { type Fields, fields_of, whole } from './foreign'

const FISHING = 516

/** Entries of `zdtz20`. */
const ROOM_GONE = 5
const SENT_AWAY = 9

/** What the socket says of team rooms goes to the events that have them. */
export class Rooms {
  /** The member whose card a room shows. */
  chakan_uid = 0

  /** The run of the guild's assembly, whose red packets come through the chat. Empty without one. */
  get assembly_id(): string {
    const act = find_proxy('UnionProxy')?.assembly_act ?? 0
    return act > 0 ? retrv('Acty2Proxy').check_acty_by_type(act) : ''
  }

  /** A list of members belongs to the event whose room it is; or it is what they choose in a battle. */
  on_zudui_info(players: unknown): void {
    const seats = Array.isArray(players) ? players.map(fields_of) : []
    const members = seats.map(({ other, readyStatus }) => ({ ...fields_of(other), readystate: whole(readyStatus) }))
    const records: Row[] = members
    const fishes = records.some(({ act_id }) => whole(act_id) === FISHING)
    if (records.findLast(({ lttype }) => lttype)?.lttype === 'cmfight') retrv('ChatProxy').on_cmfight_info(players)
    else if (fishes) find_proxy('TeamFishProxy')?.take_members(records)
    else find_proxy('ActyTeamProxy')?.take_members(records as RoomMember[])
  }

  /** Only a refusal comes here: who is let in hears who is there. */
  zdtz_join_room_back(): void {
    find_proxy('ActyTeamProxy')?.lose_room(Lang.zdtz20[ROOM_GONE])
  }

  zdtz_destroy_room({ room_id }: Frame): void {
    find_proxy('ActyTeamProxy')?.lose_room(Lang.zdtz20[ROOM_GONE], whole(room_id))
  }

  zdtz_out_room({ room_id }: Frame): void {
    find_proxy('ActyTeamProxy')?.lose_room(Lang.zdtz20[SENT_AWAY], whole(room_id))
  }

  /** The owner of her room has begun its battle: she plays the same one, and reports it herself. */
  zudui_fight({ other }: Frame): void {
    const room_id = find_proxy('ActyTeamProxy')?.cur_room_id
    const record = read_record(other)
    if (!room_id || whole(fields_of(record.stage_data).room_id) !== room_id) return
    retrv('FubenProxy').init_huifang_fight(record, { huifang: 0 })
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
}

function read_record(packed: unknown): Fields {
  try {
    return fields_of(JSON.parse(Binary.lzw_decompress(String(packed))))
  } catch {
    return {}
  }
}
