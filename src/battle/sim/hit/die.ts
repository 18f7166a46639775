import { attrAll } from '#core/battle/attr/keys'
import { battle_mode } from '#core/battle/battle_mode'
import { cleanType, event_type, role_type, skill_type, sskill_id } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import type { Id } from '#core/battle/record'
import { creatFactorys } from '../buffs/factory'
import { buffsOn, checkClean } from '../buffs/live'
import { addEvent, cleanTrigger } from '../events'
import { ask, tell } from '../hooks'
import { attributeOf, newBase } from '../roles/attributes'
import { cchang } from '../roles/field'
import { add_mp, reset_mp } from '../roles/mana'
import { emptySlot, get_team_info, isDead } from '../roles/table'
import { check_win } from '../roles/win'
import type { Battle, Role } from '../state'

/** A role has lost its last HP. */
export function check_die(b: Battle, role: Role, killer: Id, nofuhuo = false): void {
  const id = role.hero_id
  if (ask(b, 'self.die.catch', id, killer)) return
  reward(b, killer, id)
  const side = get_team_info(b, id)
  const booked = nofuhuo ? undefined : ask(b, 'die.book', id, role)
  if (nofuhuo) side.nofuhuo.push(id)
  if (booked) b.die_fuhuo.push({ ...booked, hero_id: id })
  tell(b, 'self.die.rattle', id, killer)
  tell(b, 'die.after', id, role, killer)
  count(b, role, killer)
  if (!booked && isDead(role) && canHaunt(b, role)) {
    side.ssww--
    change_ssww(b, role)
  } else go_die(b, role)
}

function reward(b: Battle, killer: Id, fallen: Id): void {
  const role = b.ix.roles.get(killer)
  if (!role) return
  const { mpget_info } = role.hero_info
  add_mp(b, role, mpget_info ? (mpget_info.die ?? 0) : fconfig.mp_kill)
  tell(b, 'foe.die.reward', killer, fallen)
}

function count(b: Battle, role: Role, from_id: Id): void {
  const side = get_team_info(b, role.hero_id)
  if (role.roletype === role_type.monster || role.roletype === role_type.boss) b.mj_cjiu.monster_die_num++
  get_team_info(b, -role.hero_id).kill_num++
  side.diecount++
  const alldie = Object.keys(side.die_info).length + 1
  const EventData = { from_id, alldie, diecount: side.diecount }
  addEvent(b, { Event: event_type.die, EventPlayer: role.hero_id, EventData })
}

function canHaunt(b: Battle, role: Role): boolean {
  const charged = get_team_info(b, role.hero_id).ssww > 0
  return charged && !role.ssww && role.roletype !== role_type.yao && check_win(b) === -1
}

const GHOST = 'silence#state#1|0|0|0|0|999|0$seal#state#1|0|0|0|0|999|0$ssww#state#1|0|0|0|0|999|0'

/** The role rises once more, weaker, silent and from the next round on. */
function change_ssww(b: Battle, role: Role): void {
  const id = role.hero_id
  die_clean(b, role)
  role.hp = role.maxHp
  role.ssww = 1
  const kept = (fconfig.ssww_attjc[battle_mode[b.mode]] ?? 60) / 100
  for (const key of attrAll) {
    const value = Number(role.hero_info[key])
    if (value) role.hero_info[key] = value * kept
  }
  newBase(b, id)
  reset_mp(b, role)
  const skill = {
    hero_id: id,
    skill_id: sskill_id.ssww,
    skill_level: 1,
    skill_type: skill_type.notype,
    forceSkill: true,
  }
  creatFactorys(b, skill, id, GHOST)
  cchang(b, role, 'youlin')
  role.dc_wait = 1
  role.maxHp = Math.max(Math.round(attributeOf(b, role, 'HP')), 1)
  role.hp = role.maxHp
  b.fight_result = check_win(b)
}

/** Ends what the role holds, what needs its creator, its triggers and its attacks to come. */
export function die_clean(b: Battle, role: Role, withAll = false): void {
  const id = role.hero_id
  for (const buff of buffsOn(b, id)) checkClean(b, buff, cleanType.use)
  const left = b.buffs.filter((buff) => buff.creatHeroId === id && (withAll || buff.con_info.dieremove !== undefined))
  for (const buff of left) checkClean(b, buff, cleanType.use)
  cleanTrigger(b, ({ EventPlayer }) => EventPlayer === id)
  b.round_atk = b.round_atk.filter(({ hero_id }) => hero_id !== id)
  b.temp_atk = b.temp_atk.filter(({ hero_id }) => hero_id !== id)
}

/** The role leaves the battle; only a revival brings it back. */
export function go_die(b: Battle, role: Role): void {
  const id = role.hero_id
  if (b.show) b.show.push({ kind: 'role_die', id })
  die_change(b, role)
  die_clean(b, role)
  // There the dead stay, to send emotes.
  if (b.mode !== battle_mode.zdcm) emptySlot(b, id)
  b.fight_result = check_win(b)
}

function die_change(b: Battle, role: Role): void {
  tell(b, 'die.gone', role.hero_id, role)
  if (role.hero_id > 0 && role.roletype === role_type.yao) b.mj_cjiu.yao_die_num++
  get_team_info(b, role.hero_id).die_info[role.hero_id] = { record: role.hero_info, diehp: role.maxHp }
}
