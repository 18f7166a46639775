/*
 * Takes a role without HP out of the battle. check_die first lets an effect prevent the death,
 * then rewards the killer, books a revival, tells the effects and counts the fallen. After that
 * the role either rises as a ghost or passes to go_die, which also works alone, without reward or
 * count. go_die shows the exit, notes the dead in die_info, ends their effects, empties the slot
 * and leaves the outcome in b.fight_result.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { event_type, role_type } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import type { Id } from '#core/battle/record'
import { addEvent } from '../events'
import { ask, tell } from '../hooks'
import { add_mp } from '../roles/mana'
import { emptySlot, get_team_info, isDead } from '../roles/table'
import { check_win } from '../roles/win'
import type { Battle, Role } from '../state'
import { change_ssww } from './ghost'
import { die_clean } from './leave'

const SACRIFICED = 3
export const REMOVED = 5

export interface Death {
  nofuhuo?: boolean
  /** Who is removed is not among the dead of its side. */
  type?: 0 | typeof SACRIFICED | typeof REMOVED
  /** The effect with which the figure goes. */
  ef?: string
  /** From 3 on all that it created ends with it. */
  removet?: number
}

export const SACRIFICE: Death = { type: SACRIFICED, ef: 'jn_fyss_ly' }

/** A role has lost its last HP. */
export function check_die(b: Battle, role: Role, killer: Id, death: Death = {}): void {
  const { nofuhuo } = death
  const id = role.hero_id
  // A truthy answer stops everything: no reward, no count, no exit.
  if (ask(b, 'self.die.catch', id, killer)) return
  reward(b, killer, id)
  const side = get_team_info(b, id)
  // With nofuhuo no effect is asked for a booking, and the id joins the list that get_fuhuo_arr
  // leaves out.
  const booked = nofuhuo ? undefined : ask(b, 'die.book', id, role)
  if (nofuhuo) side.nofuhuo.push(id)
  if (booked) b.die_fuhuo.push({ ...booked, hero_id: id })
  tell(b, 'self.die.rattle', id, killer)
  tell(b, 'die.after', id, role, killer)
  count(b, role, killer)
  if (!booked && isDead(role) && canHaunt(b, role)) {
    side.ssww--
    change_ssww(b, role)
  } else go_die(b, role, death)
}

function reward(b: Battle, killer: Id, fallen: Id): void {
  const role = b.ix.roles.get(killer)
  if (!role) return
  const { mpget_info } = role.hero_info
  // A role with mpget_info but no `die` in it gains 0; mp_kill is only for roles without
  // mpget_info.
  add_mp(b, role, mpget_info ? (mpget_info.die ?? 0) : fconfig.mp_kill)
  tell(b, 'foe.die.reward', killer, fallen)
}

function count(b: Battle, role: Role, from_id: Id): void {
  const side = get_team_info(b, role.hero_id)
  if (role.roletype === role_type.monster || role.roletype === role_type.boss) b.mj_cjiu.monster_die_num++
  get_team_info(b, -role.hero_id).kill_num++
  side.diecount++
  // The role enters die_info later, in go_die, so it is added here: with two noted dead this gives
  // 3.
  const alldie = Object.keys(side.die_info).length + 1
  const EventData = { from_id, alldie, diecount: side.diecount }
  addEvent(b, { Event: event_type.die, EventPlayer: role.hero_id, EventData })
}

function canHaunt(b: Battle, role: Role): boolean {
  const charged = get_team_info(b, role.hero_id).ssww > 0
  // A role that is a ghost already cannot rise again, and nobody rises once the battle is decided.
  return charged && !role.ssww && role.roletype !== role_type.yao && check_win(b) === -1
}

/** The role leaves the battle; only a revival brings it back. */
export function go_die(b: Battle, role: Role, { type = 0, ef = '', removet = 0 }: Death = {}): void {
  const id = role.hero_id
  // There the dead stay, to send emotes.
  const stays = b.mode === battle_mode.zdcm
  const { teyin } = get_team_info(b, -id)
  b.show?.push({ kind: 'die', id, type, ef, teyin, last: check_win(b) > -1, stays })
  // Without an entry in die_info a removed role cannot be revived, since fuhuo starts from that
  // entry.
  if (type !== REMOVED) die_change(b, role)
  die_clean(b, role, removet >= 3)
  if (!stays) emptySlot(b, id)
  b.fight_result = check_win(b)
}

function die_change(b: Battle, role: Role): void {
  tell(b, 'die.gone', role.hero_id, role)
  if (role.hero_id > 0 && role.roletype === role_type.yao) b.mj_cjiu.yao_die_num++
  // diehp keeps the maximum HP, which get_team_hp still counts for the side.
  get_team_info(b, role.hero_id).die_info[role.hero_id] = { record: role.hero_info, diehp: role.maxHp }
}
