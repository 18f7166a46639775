/** The battle of a team room: of the same members, the owner's page and the server make the same. */
import { battle_mode } from '#core/battle/battle_mode'
import { role_type } from '#core/battle/enums'
import { total } from '#core/battle/power/sources/rules'
import type { LaunchRecord, SideInfo, TeamMap } from '#core/battle/record'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool } from '#core/tables/ApiTool'
import { supported } from '#core/tools/support'
import {
  brings,
  cal_zdcm_hero,
  cal_zudui_hero,
  cal_zudui_space,
  get_zdtype,
  member_info,
  type RoomMember,
} from './room_fighters'
import { pve_record } from './start'
import type { StartRequest } from './waves'

/** Where the heroes of up to three members stand, and behind each its player. */
const FRONT = [4, 1, 2]
const BACK = [6, 3, 5]
/** Where careers stand, and the rings under them. */
const CAREER_SLOTS = [1, 4, 2]
const CAREER_RINGS = [3, 1, 2]
const CAREERS = 2

/** By seat; an empty one is passed over. */
export type Seats = readonly (RoomMember | undefined)[]

export interface RoomBattle extends StartRequest {
  stage_id: number
  room_id?: number
  /** The room's owner. */
  fangzhu?: number | undefined
}

const seated = (seats: Seats): [member: RoomMember, seat: number][] =>
  FRONT.flatMap((_, seat) => {
    const member = seats[seat]
    return member?.uid ? [[member, seat]] : []
  })

function against_boss(
  mode: battle_mode,
  { seats, battle }: { seats: Seats; battle: RoomBattle },
  heroes: TeamMap,
  info: SideInfo,
): LaunchRecord | undefined {
  const { stage_id } = battle
  const csjj = total(seated(seats), ([member]) => member.csjj ?? 0)
  const fighters = Object.entries(heroes).map(([slot, hero]) => [
    slot,
    hero.roletype === role_type.hero ? supported(hero, csjj) : hero,
  ])
  const request = { ...battle, battle_id: stage_id % 100, mode }
  return pve_record({ request, stage_id, team: { heroes: Object.fromEntries(fighters), info: { csjj, ...info } } })
}

/** Each member fights as her career, whatever the stage is. */
export function career_record(seats: Seats, battle: RoomBattle): LaunchRecord | undefined {
  const members = seated(seats)
  const heroes = members.map(([member, seat]) => [
    seat + 1,
    { ...cal_zdcm_hero(member, seat), pos_id: CAREER_SLOTS[seat], auradi: CAREER_RINGS[seat] },
  ])
  const player_infos = members.map(([member]) => member_info(member))
  // A career has no face of its own: the side shows that of the room's owner.
  const info = { player_info: player_infos[0], player_infos, xltype: 0 }
  return against_boss(battle.mode ?? battle_mode.zdcm, { seats, battle }, Object.fromEntries(heroes), info)
}

/** Nothing for a stage that there is not. */
export function room_record(seats: Seats, battle: RoomBattle): LaunchRecord | undefined {
  const stage = ApiTool.getAPINode('ACTZUDUISTAGE', { id: battle.stage_id })
  if (!stage) return undefined
  if (get_zdtype(stage.boss) === CAREERS) return career_record(seats, battle)
  const members = seated(seats)
  const formed = members.map(([member]) => member).filter((member) => brings(member, OZ_ITEM.hzsf))
  const [strongest] = formed.toSorted((a, b) => b.zhanli - a.zhanli)
  const heroes: TeamMap = {}
  const player_infos = members.map(([member, seat]) => {
    const hero = cal_zudui_hero(member, seat, stage, formed.length)
    heroes[FRONT[seat] ?? 0] = hero
    heroes[BACK[seat] ?? 0] = { ...cal_zudui_space(member, seat), xltype: hero.xltype }
    return { ...member_info(member), xltype: hero.xltype, ld_star: member.zd_info?.ld_star }
  })
  const xltype = new Set(player_infos.flatMap((info) => info.xltype ?? [])).size
  const zf_xx = strongest?.zd_info?.zf_xx ?? 0
  return against_boss(battle_mode.zudui, { seats, battle }, heroes, { player_infos, xltype, zf_xx })
}
