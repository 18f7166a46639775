/*
 * Keeps the barrier of a side, a pool of strength in the team info that its roles share. add_jj
 * fills it from a buff, intoBarrier lets a hit on one role drain it through atk_jj, and at 0 the
 * buffs that made it are cleaned. Damage beyond what is left of the pool is not handed back to the
 * role.
 */
import { cleanType, hit_type, skill_type } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import type { Id } from '#core/battle/record'
import type { Hit } from '../attack/records'
import { checkClean } from '../buffs/live'
import { rowOf } from '../hooks'
import { attributeOf } from '../roles/attributes'
import { findRoles, get_team_info } from '../roles/table'
import { show_barrier, show_hit } from '../show'
import type { Battle, Buff, Role } from '../state'
import { effect_record } from './record'

/** Turns a barrier buff into strength of its creator's side. */
export function add_jj(b: Battle, buff: Buff): void {
  const side = get_team_info(b, buff.creatHeroId)
  const whole = findRoles(b, buff.creatHeroId).reduce((sum, { maxHp }) => sum + maxHp, 0)
  // A side with 50000 maxHp and valuePre 0.1 gains 5000. If con_info has `self`, the HP in the
  // buff's fight_info is the base instead. Strength adds up over several buffs, teamhp holds the
  // last base.
  const base = buff.con_info.self === undefined ? whole : (buff.fight_info.HP ?? 0)
  effect_record(b, { hero_id: buff.creatHeroId, skill_id: buff.skillInfo.skill_id, type: buff.type })
  side.teamhp = base
  side.shield += Math.round(base * buff.valuePre)
  show_barrier(b, buff.creatHeroId, 'up')
}

/** The side's barrier takes damage; at 0 it breaks. Returns what is left of it. */
export function atk_jj(b: Battle, id: Id, damage: number): number {
  const side = get_team_info(b, id)
  // The sign of the damage does not matter, and the pool can't fall below 0.
  side.shield = Math.max(side.shield - Math.abs(Math.round(damage)), 0)
  if (!side.shield) {
    // A positive product of ids means that the buff's creator is on the side whose barrier broke.
    const ours = (buff: Buff): boolean => rowOf(buff.type).untilBroken === true && buff.creatHeroId * id > 0
    for (const buff of b.buffs.filter(ours)) checkClean(b, buff, cleanType.use)
  }
  show_barrier(b, id, side.shield ? 'hit' : 'break')
  return side.shield
}

const BREAKERS: readonly skill_type[] = [skill_type.skill, skill_type.ccheng]

/** Straight lines between the points of a curve; flat outside them. */
function calSlope2(curve: readonly (readonly [at: number, value: number])[], at: number): number {
  // The points must be sorted by x. Between (0, 0) and (100, 50) a value of 40 gives 20. Below the
  // first point its value is used, beyond the last one that of the last, and an empty curve gives
  // 0.
  const next = curve.findIndex(([x]) => x > at)
  const before = curve[next - 1]
  const after = curve[next]
  if (!before || !after) return (next === 0 ? after : curve.at(-1))?.[1] ?? 0
  const [x0, y0] = before
  const [x1, y1] = after
  return y0 + ((at - x0) / (x1 - x0)) * (y1 - y0)
}

/** The barrier takes the whole hit; an attacker that breaks barriers hurts it further. */
export function intoBarrier(b: Battle, role: Role, amount: number, hit: Hit): void {
  hit.ttype = 3
  const taken = amount * Math.max(hit.jjiemul, 1)
  show_hit(b, role.hero_id, taken, hit)
  const left = atk_jj(b, role.hero_id, taken)
  const attacker = b.ix.roles.get(hit.from_id)
  const breaking = attacker ? attributeOf(b, attacker, 'Hatred1') : 0
  // The extra hit needs a barrier that still stands, an attacker with Hatred1 and one of the
  // listed skill types.
  if (!left || !breaking || !BREAKERS.includes(hit.skill_type)) return
  // The curve yields a percentage of the amount before jjiemul: 25 on a hit of 1000 adds 250.
  const more = (amount * calSlope2(fconfig.pojie, breaking)) / 100
  show_hit(b, role.hero_id, more, hit, hit_type.pojie)
  atk_jj(b, role.hero_id, more)
}
