import { Binary } from '#core/chat/Binary'
import type { Frame } from '#core/chat/Delivery'
import { find_proxy, retrv } from '#core/facade/proxies'
import { read_message } from '#core/json'
import { Main } from '#core/Main'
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
  // A record that says how it becomes a text or a number would fail whoever reads it as one.
  const fields = Object.entries(value).filter(([name]) => !(name in Object.prototype))
  return Object.fromEntries(fields.map(([name, entry]) => [name, codes(entry, depth + 1)]))
}

/**
 * How a member is shown, as the game server knows her; only her guild's name she tells herself, and of whom the server says
 * nothing her own. Each event's records have names of their own for it.
 */
function as_known(member: Row): Row {
  const user_id = id_of(member)
  const told = retrv('ChatProxy').get_common_info(user_id)
  const { user_avatar: avatar = codes(member.avatar), user_lv: level, noble_id, grade_id } = told ?? {}
  const { vip, sid, ...known } = person(user_id)
  const name = (told?.user_ser === undefined && word(member.user_name ?? member.name)) || known.name
  const { serds, get_serd_name } = retrv('GameProxy')
  const server = serds?.[sid]?.coop_name || `${sid}-${get_serd_name(sid)}`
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
  /** When the battle was begun into which she has followed an owner last. */
  #fought = 0

  /** The run of the guild's assembly, whose red packets come through the chat. Empty without one. */
  get assembly_id(): string {
    const act = find_proxy('UnionProxy')?.assembly_act ?? 0
    return act > 0 ? retrv('Acty2Proxy').check_acty_by_type(act) : ''
  }

  /** A list of members belongs to the event whose room it is, as her own record says; or it is what they choose in a battle. */
  on_zudui_info(players: unknown): void {
    const seats = Array.isArray(players) ? players.slice(0, MOST_SEATS).map(fields_of) : []
    const members = seats.map(({ other, readyStatus }) => ({ ...fields_of(other), readystate: whole(readyStatus) }))
    const records: Row[] = members
    if (records.findLast(({ lttype }) => lttype)?.lttype === 'cmfight') {
      retrv('ChatProxy').on_cmfight_info(players)
      return
    }
    const fishes = records.some((member) => id_of(member) === Main.USER_ID && whole(member.act_id) === FISHING)
    retrv('ChatProxy').meet(records.map(id_of), () => {
      const known = records.map((member) => ({ ...(codes(member) as Row), ...as_known(member) }))
      if (fishes) find_proxy('TeamFishProxy')?.take_members(known)
      else find_proxy('ActyTeamProxy')?.take_members(known as unknown as RoomMember[])
    })
  }

  /** Her line was cut for so long that the chat tells her nothing of what has happened: the game server knows it. */
  line_renewed(): void {
    this.#check_room()
    if (find_proxy('TeamFishProxy')?.cur_room_id) fronts.cs_data({ t: OZ_NETS.CS_ZDDY_INIT, difinfo: true })
  }

  /** Is she still in her room? */
  #check_room(): void {
    const { cur_room_id, act_id = 0 } = find_proxy('ActyTeamProxy') ?? {}
    if (cur_room_id) fronts.cs_data({ t: OZ_NETS.CS_ZDTZ_INIT, act_id, room_id: cur_room_id, difinfo: true })
  }

  /** Who is let in hears who is there; so this may mean that the room is gone. */
  zdtz_join_room_back(): void {
    this.#check_room()
  }

  zdtz_destroy_room(frame: Frame): void {
    this.#leave_room(frame, Lang.zdtz20[ROOM_GONE])
  }

  /** Somebody has left or was sent away. Whoever is not named is she herself. */
  zdtz_out_room(frame: Frame): void {
    if ([0, Main.USER_ID].includes(id_of(frame))) this.#leave_room(frame, Lang.zdtz20[SENT_AWAY])
  }

  /** Only its members hear it of a room. So it is hers, unless another one is named. */
  #leave_room({ room_id }: Frame, why: string): void {
    const team = find_proxy('ActyTeamProxy')
    const named = whole(room_id)
    if (!team?.cur_room_id || ![0, team.cur_room_id].includes(named)) return
    // Where no room is named, the game server may still have her in hers.
    if (!named) fronts.cs_data({ t: OZ_NETS.CS_ZDTZ_EXIT, act_id: team.act_id, end: 1, unasked: true })
    team.lose_room(why)
  }

  /**
   * The owner of her room has begun its battle: she plays the same one, and reports it herself. Who fights whom, her own
   * page knows; only chance comes from the owner. Nobody draws her into a battle for which she is not ready, or twice into
   * the same.
   */
  zudui_fight({ other, user_id }: Frame): void {
    const team = find_proxy('ActyTeamProxy')
    const { stage_data, startTime } = read_record(other)
    const begun = whole(startTime)
    // Not every chat server tells who has begun it.
    if (![0, team?.fangzhu_uid].includes(whole(user_id))) return
    if (!team?.room_cd || whole(fields_of(stage_data).room_id) !== team.cur_room_id) return
    if (!team.is_ready || begun === this.#fought) return
    const { room_cd } = team
    this.#fought = begun
    team.cur_readystate = 0
    const record = retrv('FubenProxy').start_zudui_fight({ stage_id: room_cd.stage, waitpop: true })
    if (record) retrv('FubenProxy').init_huifang_fight({ ...record, startTime: begun }, { huifang: 0 })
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
    return fields_of(read_message(Binary.lzw_decompress(String(packed))))
  } catch {
    return {}
  }
}
