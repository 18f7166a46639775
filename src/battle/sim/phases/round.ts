/*
 * Opens a round in three registered phases: one sets the round up, one works off the round's
 * checks a step at a time, and one builds the queue of attacks. The setup empties b.round_atk and
 * fills b.round_check_list; the last phase fills b.round_atk again, and the turn phase takes its
 * entries from there. The seed is set before skills, revivals, rules and hooks run, so their draws
 * depend on the round's own seed. Anyone may die or be replaced while hooks run, which is why
 * roles are looked up again by id before they are used.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { att_type, event_type, fight_state, hit_type, skill_type, target_type } from '#core/battle/enums'
import { timeCheckBuff } from '../buffs/age'
import { creatFactorys } from '../buffs/factory'
import { addEvent } from '../events'
import { cureHp } from '../hit/hp'
import { newHit } from '../hit/record'
import { check_fuhuo } from '../hit/revive'
import { at, tell } from '../hooks'
import { do_rule } from '../modes/rules'
import type { RoundCheck } from '../moments'
import { seed } from '../random'
import { phase } from '../road'
import { attributeOf, isDirty } from '../roles/attributes'
import { enter } from '../roles/build'
import { dchang } from '../roles/field'
import { add_mp } from '../roles/mana'
import { cdchange } from '../roles/skills'
import { findRoles, get_yao, hero_arr, isDead, signOf } from '../roles/table'
import { check_win } from '../roles/win'
import { show_skill } from '../show'
import type { Battle, Role } from '../state'
import { addSpirit } from './build'

/** Each round has a seed of its own. */
function seedRound(b: Battle): void {
  const { startTime, round_num } = b
  // The two formulas give different fights, so the version decides which one a battle replays
  // with. With startTime 1000 in round 3 the older gives 3000 + 27903 + 49297 = 80200, the newer
  // 1000 + 411 = 1411.
  seed(b, b.version < 36 ? startTime * round_num + 9301 * round_num + 49297 : startTime + 137 * round_num)
}

/** Attack rises evenly from where it starts to its full value at half of the rounds. */
function raiseAttack(b: Battle): void {
  const { adstart } = b.sx
  // With round_max 20 the divisor is 9, so round 1 gives 0, round 4 a third and round 10 the full
  // 1. The inner limit of 1 keeps the divisor from reaching zero when round_max is 2 or less.
  const done = Math.min((b.round_num - 1) / Math.max(b.round_max / 2 - 1, 1), 1)
  // An adstart of 0.4 gives 0.4 + 0.6 / 3 = 0.6 in round 4 of 20. A value outside the open range
  // from 0 to 1 means full attack from the start.
  const admul = adstart > 0 && adstart < 1 ? adstart + (1 - adstart) * done : 1
  if (admul === b.sx.admul) return
  b.sx.admul = admul
  for (const id of b.order) isDirty(b, id)
}

function round(b: Battle): undefined {
  b.state = fight_state.round
  b.show?.push({ kind: 'round', round: b.round_num, round_max: b.round_max })
  seedRound(b)
  raiseAttack(b)
  b.round_atk = []
  b.round_count = 0
  // Skipped in round 1, before which no round has passed.
  if (b.round_num > 1) timeCheckBuff(b, true)
  check_round_skill(b)
  check_fuhuo(b)
  reserveSpirits(b)
  addEvent(b, { Event: event_type.roundStart, EventPlayer: 0, EventData: { num: b.round_num, type: 'round' } })
  do_rule(b)
  at(b, 'round.start')
  tell(b, 'round.begin', 0)
  b.round_check_list = checksOf(b)
  // Looked at a second time, because the rules and hooks since the first call may have felled
  // somebody.
  check_fuhuo(b)
  return undefined
}
phase('round', round)

/** Wing, stamp and treasure skills that fired in the last round act now. */
function check_round_skill(b: Battle): void {
  const queued = b.round_show
  // The list is swapped before the loop, so a skill queued while these act waits for the next
  // round instead of lengthening this one.
  b.round_show = []
  for (const skill of queued) {
    const { hero_id, skill_id: id, skill_level: num } = skill
    if (!b.ix.roles.has(hero_id)) continue
    const is_stamp = skill.skill_type === skill_type.stamp
    if (is_stamp) b.show?.push({ kind: 'figure', id: hero_id, op: 'badge', badge: { kind: 'stamp', id, num } })
    show_skill(b, skill, is_stamp ? { stamp_jie: num } : {})
    creatFactorys(b, skill, hero_id, skill.EffectParam)
  }
}

const CONTESTS: readonly RoundCheck[] = ['wgdq1', 'wgdq2', 'wgdq3', 'wgdq4']
const BARRIER_ROUNDS = 4

/** Barriers rise in the first four rounds; the contests are held once. */
function checksOf({ round_num }: Battle): RoundCheck[] {
  if (round_num > BARRIER_ROUNDS) return []
  return round_num === 1 ? ['jjie', ...CONTESTS] : ['jjie']
}
// Takes one check per step and names itself as the next phase until the list is empty. Round 1
// thus needs six runs: five with a check and one that finds none.
phase('checks', (b) => {
  const check = b.round_check_list.shift()
  if (!check) return undefined
  at(b, 'round.check', check)
  return 'checks'
})

/** A side whose spirit has fallen brings in the next. */
function reserveSpirits(b: Battle): void {
  for (const camp of [1, 2] as const) {
    // Needs both a spirit in reserve and none standing, so a side gets at most one here per round.
    const spirit = b.yao[camp].length && !get_yao(b, signOf(camp)) ? addSpirit(b, camp, 'buwei') : undefined
    if (spirit) enter(b, spirit, 'buwei')
  }
}

/** In the team challenge strikers wait for the others of their side, and minds for the guards. */
function teamSpeeds(speeds: Map<Role, number>): void {
  const ours = [...speeds].filter(([{ hero_id }]) => hero_id > 0)
  // Without a role of these types the minimum is Infinity, which limits nobody.
  const slowest = (...types: number[]): number =>
    Math.min(...ours.filter(([{ herotype }]) => types.includes(herotype)).map(([, speed]) => speed))
  // Both limits come from the speeds before any change. With speeds of 80 for type 1, 120 for type
  // 3 and 200 for type 2, all three end at 80.
  const limits: Record<number, number> = { 2: slowest(1, 3), 3: slowest(1) }
  for (const [role, speed] of ours) speeds.set(role, Math.min(speed, limits[role.herotype] ?? speed))
}
const OWN_ORDER = 1000

/** Everybody's own round: who is there heals, burns and joins the queue, the fastest first. */
function order(b: Battle): undefined {
  const present = findRoles(b, 1, { camp: target_type.all, type: 1 })
  // Speeds are read once before anybody is updated, so effects during the updates do not reshuffle
  // this order.
  const speeds = new Map(present.map((role) => [role, attributeOf(b, role, 'AttactSpeed')]))
  if (b.mode === battle_mode.zudui && b.xtype < OWN_ORDER) teamSpeeds(speeds)
  const roles = present.sort((one, other) => (speeds.get(other) ?? 0) - (speeds.get(one) ?? 0))
  // An earlier update may have removed a role or put another under its id; such a role is passed
  // over.
  for (const role of roles) if (b.ix.roles.get(role.hero_id) === role) update(b, role)
  for (const role of hero_arr(b)) {
    const mana = role.hero_info.mpget_info?.round ?? 0
    if (mana > 0) add_mp(b, role, mana)
  }
  at(b, 'round.order')
  b.fight_result = check_win(b)
  return undefined
}
phase('order', order)

function update(b: Battle, role: Role): void {
  const hero_id = role.hero_id
  // A dc_wait of 2 falls to 1 in this round and to 0 in the next, when the role returns. This
  // stands before the inchang test so that it can join the queue in that same round.
  if (role.dc_wait > 0) {
    role.dc_wait--
    if (role.dc_wait === 0) dchang(b, role, 'youlin')
  }
  if (!role.inchang) return
  do_buff_effect(b, role)
  // The effects just run may have killed or replaced the role, and then it must not enter the
  // queue.
  if (isDead(role) || b.ix.roles.get(hero_id) !== role) return
  cdchange(role)
  b.round_atk.push({ hero_id, speed: attributeOf(b, role, 'AttactSpeed'), atttype: att_type.atk })
}

/**
 * Healing comes before the hook, so a role has its regained HP when the round's effects strike it.
 */
function do_buff_effect(b: Battle, role: Role): void {
  const healing = attributeOf(b, role, 'SelfHealing')
  if (healing > 0 && role.hp < role.maxHp) cureHp(b, role, healing, newHit({ hittype: hit_type.SelfHealing }))
  tell(b, 'self.round', role.hero_id)
}
