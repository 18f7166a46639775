import { Binary } from '#core/chat/Binary'
import type { Frame } from '#core/chat/Delivery'
import { find_proxy, retrv } from '#core/facade/proxies'
import { read_json } from '#core/json'
import type { Row } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { state_changed } from '#core/views/changed'
import type { RoomMember } from '#stage/state/battle_setup/room_fighters'
import { type Fields, fields_of, whole, word } from './foreign'
import { person } from './message'

const FISHING = 516

const MOST_SEATS = 10
const DEEPEST = 6

/** Entries of `zdtz20`. */
const ROOM_GONE = 5
const SENT_AWAY = 9

const id_of = ({ uid, user_id = uid }: Row): number => whole(user_id)

/** Numbers, and texts that are made of them. What somebody has written there is left out. */
function codes(value: unknown, depth = 0): unknown {
  if (typeof value === 'string') return /^[\w#|$.,:-]{0,64}$/.test(value) ? value : ''
  if (value === null) return undefined
  if (typeof value !== 'object') return value
  if (depth > DEEPEST) return undefined
  if (Array.isArray(value)) return value.map((entry) => codes(entry, depth + 1))
  return Object.fromEntries(Object.entries(value).map(([name, entry]) => [name, codes(entry, depth + 1)]))
}

/**
 * How a member is shown, as the game server knows her; only her guild's name she tells herself. Each event's records have
 * names of their own for it.
 */
function as_known(member: Row): Row {
  const user_id = id_of(member)
  const { name, vip, sid } = person(user_id)
  const { user_avatar: avatar, user_lv: level, noble_id, grade_id } = retrv('ChatProxy').get_common_info(user_id) ?? {}
  const server = `${sid}-${retrv('GameProxy').get_serd_name(sid)}`
  return {
    name,
    user_name: name,
    vip,
    user_vip: vip,
    level,
    user_level: level,
    avatar,
    noble_id,
    grade_id,
    sname: server,
    union_name: word(member.union_name) || Lang.jz216,
  }
}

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
    const seats = Array.isArray(players) ? players.slice(0, MOST_SEATS).map(fields_of) : []
    const members = seats.map(({ other, readyStatus }) => ({ ...fields_of(other), readystate: whole(readyStatus) }))
    const records: Row[] = members
    if (records.findLast(({ lttype }) => lttype)?.lttype === 'cmfight') {
      retrv('ChatProxy').on_cmfight_info(players)
      return
    }
    const fishes = records.some(({ act_id }) => whole(act_id) === FISHING)
    retrv('ChatProxy').meet(records.map(id_of), () => {
      const known = records.map((member) => ({ ...(codes(member) as Row), ...as_known(member) }))
      if (fishes) find_proxy('TeamFishProxy')?.take_members(known)
      else find_proxy('ActyTeamProxy')?.take_members(known as unknown as RoomMember[])
    })
  }

  /** Her line was cut for so long that the chat tells her nothing of what has happened: the game server knows it. */
  line_renewed(): void {
    const { cur_room_id, act_id = 0 } = find_proxy('ActyTeamProxy') ?? {}
    if (cur_room_id) fronts.cs_data({ t: OZ_NETS.CS_ZDTZ_INIT, act_id, room_id: cur_room_id, difinfo: true })
    if (find_proxy('TeamFishProxy')?.cur_room_id) fronts.cs_data({ t: OZ_NETS.CS_ZDDY_INIT, difinfo: true })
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

  /**
   * The owner of her room has begun its battle: she plays the same one, and reports it herself. Who fights whom, her own
   * page knows; only chance comes from the owner.
   */
  zudui_fight({ other }: Frame): void {
    const { cur_room_id, room_cd } = find_proxy('ActyTeamProxy') ?? {}
    const { stage_data, startTime } = read_record(other)
    if (!cur_room_id || !room_cd || whole(fields_of(stage_data).room_id) !== cur_room_id) return
    const record = retrv('FubenProxy').start_zudui_fight({ stage_id: room_cd.stage, waitpop: true })
    if (record) retrv('FubenProxy').init_huifang_fight({ ...record, startTime: whole(startTime) }, { huifang: 0 })
  }

  /** A member changes her own hero only. */
  change_room_hero(room_id: number, user_id: number, mid: number): void {
    const team = find_proxy('ActyTeamProxy')
    const members: readonly (Row | undefined)[] = team?.cur_room_id === room_id ? team.zudui_room : []
    const member = members.find((each) => whole(each?.uid) === user_id)
    if (!member) return
    member.czhero = mid
    state_changed()
  }
}

function read_record(packed: unknown): Fields {
  try {
    return fields_of(read_json(Binary.lzw_decompress(String(packed))))
  } catch {
    return {}
  }
}
