/*
 * Carries out one attack from the computed damage to the closing mana and events. The Attack
 * record is the shared state: computeDamage fills its multipliers and damageInfos, do_damage deals
 * the records and adds up totals, and hit_buff then applies the skill's remaining effects. Skills
 * with steps of their own are called between these stages, so the order of the stages is part of
 * what they rely on. do_damage is exported because such steps may deal further records themselves.
 */
import { type EffectInfo, parseEffects } from '#core/battle/effect'
import { att_type, event_type, hit_type, zdbuff } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { creatFactorys } from '../buffs/factory'
import { addEvent, awaited } from '../events'
import { cal_damage } from '../hit/damage'
import { cureHp } from '../hit/hp'
import { newHit } from '../hit/record'
import { at, check_zdbuff, fold, rowOf, tell } from '../hooks'
import { check_galiv } from '../random'
import { attributes } from '../roles/attributes'
import { add_mp, reset_mp } from '../roles/mana'
import { isDead } from '../roles/table'
import { show_word } from '../show'
import type { Battle, Role } from '../state'
import { stepsOf } from './classes'
import { criticalChance, criticalFactor, drainShare, missChance } from './formulas'
import { check_lucky } from './lucky'
import type { Attack, DamageRecord, Hit } from './records'

/** The target code of the role that is hit. */
const HIT = '0'

/** Part of the blow itself: what hurts or heals the role that is hit, and what raises that. */
function isBlow({ type, target_type }: EffectInfo): boolean {
  // A row with a factor belongs to the blow whatever its target. One with a blow aimed at another
  // role does not, and is left to effectsAt.
  const { blow, factor } = rowOf(type)
  return factor !== undefined || (blow !== undefined && target_type === HIT)
}

/** The entries of the attack's skill that act at a moment and are more than its blow. */
function effectsAt({ skill }: Attack, ...moments: zdbuff[]): EffectInfo[] {
  const entries = parseEffects(skill.EffectParam, skill.skill_level)
  return entries.filter((entry) => !isBlow(entry) && moments.includes(check_zdbuff(entry)))
}

/** The hit of an attack: all of its damage is computed before any is dealt, and dealt before any effect is applied. */
export function strike(b: Battle, attack: Attack): void {
  const attacker = b.ix.roles.get(attack.hero_id)
  if (!attacker || isDead(attacker)) return
  // The same flag later keeps attack_end from granting mana for an attack that has just emptied
  // it.
  const spends = attack.skill.action_s === 'ult' && attack.entry.atttype !== att_type.skillh
  if (spends) reset_mp(b, attacker)
  computeDamage(b, attacker, attack)
  const first = attack.damageInfos[0]
  // These act after the amounts are fixed, so they cannot change the damage in the records, but
  // they are in place when it is dealt. The first record's target receives them even if the blow
  // missed.
  if (first) creatFactorys(b, attack.skill, first.hero_id, effectsAt(attack, zdbuff.onhitq), { attack })
  for (const record of attack.damageInfos) do_damage(b, attack, record)
  if (awaited(b, event_type.hurt)) addEvent(b, { Event: event_type.hurt, EventPlayer: attack.hero_id })
  const steps = stepsOf(attack)
  // If all records are misses this is undefined, and no record counts as the first hit.
  const firstHit = attack.damageInfos.find(({ hittype }) => hittype !== hit_type.miss)
  for (const record of attack.damageInfos) {
    hit_buff(b, attack, record, record === firstHit)
    steps.after_buff_hit?.(b, attack, record)
  }
  tell(b, 'self.attack.hit', attack.hero_id, attack)
  // Called after the effects are applied, so layers gained by this very hit already count. A step
  // may replace damageInfos here, since both loops over it are done.
  steps.before_attack_end?.(b, attack)
  attack_end(b, attack, spends)
}

function computeDamage(b: Battle, attacker: Role, attack: Attack): void {
  const steps = stepsOf(attack)
  steps.before_caldamage?.(b, attack)
  at(b, 'attack.start', attack)
  const main = attack.targets[0]
  // Applied before any attributes are read for the blow, so what they change counts in cal_hurt.
  if (main !== undefined) creatFactorys(b, attack.skill, main, effectsAt(attack, zdbuff.first), { attack })
  if (attack.skill.action_s === 'ult') attack.dmgmul += (attributes(b, attacker).big_atkxs ?? 0) / 100
  attack.dmgmul = fold(b, 'self.attack.bonus', attack.hero_id, attack.dmgmul, attack)
  attack.jjiemul = fold(b, 'self.attack.tojj', attack.hero_id, attack.jjiemul, attack)
  for (const id of attack.targets) {
    const target = b.ix.roles.get(id)
    if (target) attack.damageInfos.push(cal_hurt(b, attacker, target, attack))
  }
  // All records exist and none has been dealt yet.
  steps.after_caldamage?.(b, attack)
}

/** What the blow of a skill does to one target: it may miss, or be critical. */
function cal_hurt(b: Battle, attacker: Role, target: Role, attack: Attack): DamageRecord {
  const { skill } = attack
  let hurt = 0
  let healed = 0
  // Bonuses are added, not multiplied: with dmgmul 0.5 and a row factor of 0.2 a blow of 100
  // becomes 170. They are summed over all entries first, so the order of the entries does not
  // matter.
  let factor = 1 + attack.dmgmul
  for (const entry of parseEffects(skill.EffectParam, skill.skill_level)) {
    if (!isBlow(entry)) continue
    const row = rowOf(entry.type)
    factor += row.factor?.(entry) ?? 0
    // Negative amounts hurt and positive ones heal; a skill that fires several times multiplies
    // both by snum.
    const amount = (row.blow?.(b, attack, attacker, target, entry) ?? 0) * (skill.snum ?? 1)
    if (amount < 0) hurt += amount
    else healed += amount
  }
  // Without harm there is no roll, so pure healing can neither miss nor be critical.
  if (!hurt) return { hero_id: target.hero_id, damage: healed, hittype: healed ? hit_type.heal : hit_type.effect }
  const ours = attributes(b, attacker)
  const theirs = attributes(b, target)
  const miss = missChance(ours, theirs)
  // A miss also drops the healing that the blow would have brought.
  if (miss > 0 && check_galiv(b, miss)) return { hero_id: target.hero_id, damage: 0, hittype: hit_type.miss }
  const chance = criticalChance(ours, theirs)
  const critical = chance > 0 && check_galiv(b, chance)
  // One critical target marks the whole attack; it is reported when the attack ends.
  if (critical) attack.baoji = true
  // A factor below zero would turn harm into healing, so it stops at zero. Healing is added last
  // and is not raised by the factor or by a critical hit.
  const damage = hurt * Math.max(factor, 0) * (critical ? criticalFactor(ours) : 1) + healed
  return { hero_id: target.hero_id, damage, hittype: critical ? hit_type.baoji : hit_type.damage }
}

const hitOf = (attack: Attack, hittype: hit_type): Hit =>
  newHit({
    from_id: attack.hero_id,
    action_s: attack.skill.action_s,
    skill_type: attack.skill.skill_type,
    hittype,
    jjiemul: attack.jjiemul,
    atk: attack,
  })

/** Applies one damage record to its target, if that still lives. */
export function do_damage(b: Battle, attack: Attack, record: DamageRecord): void {
  const target = b.ix.roles.get(record.hero_id)
  if (!target || isDead(target)) return
  // Misses are counted too, but not records for a target that is already dead.
  attack.hit_times[record.hero_id] = (attack.hit_times[record.hero_id] ?? 0) + 1
  if (awaited(b, event_type.atk)) {
    const EventData = { hit_type: record.hittype, damage: record.damage }
    addEvent(b, { Event: event_type.atk, EventPlayer: attack.hero_id, Victim: record.hero_id, EventData })
  }
  if (record.hittype === hit_type.miss) show_word(b, record.hero_id, 'missed')
  const own = stepsOf(attack).hit_ef
  // The skill's own step decides when the damage lands, and without its call to the callback none
  // is dealt.
  if (own) own(b, attack, record, () => applyRecord(b, attack, target, record))
  else applyRecord(b, attack, target, record)
  if (record.hittype === hit_type.baoji && attack.hero_id > 0) b.mj_cjiu.baoji_num++
  // A dodged blow still counts as being struck; healing does not.
  const struck = record.damage < 0 || record.hittype === hit_type.miss
  if (struck && !isDead(target)) at(b, 'role.struck', target, attack, record)
}

function applyRecord(b: Battle, attack: Attack, target: Role, { damage, hittype }: DamageRecord): void {
  if (damage > 0) cureHp(b, target, damage, hitOf(attack, hittype))
  if (damage >= 0) return
  const old = target.hp
  cal_damage(b, target, damage, hitOf(attack, hittype))
  // Counts HP really lost: 100 damage to a target with 40 HP left gives 40. Totals and drain both
  // use this value.
  const dealt = Math.max(old - Math.max(target.hp, 0), 0)
  attack.dmg_all += dealt
  drain(b, attack, target, dealt)
}

function drain(b: Battle, attack: Attack, target: Role, dealt: number): void {
  const attacker = b.ix.roles.get(attack.hero_id)
  if (!attacker || isDead(attacker) || !dealt) return
  const amount = dealt * drainShare(attributes(b, attacker), attributes(b, target))
  if (amount <= 0) return
  attack.suck_all += amount
  cureHp(b, attacker, amount, newHit({ from_id: attack.hero_id }))
}

/** The effects of the skill on one target; those that reach others than the target act once an attack. */
function hit_buff(b: Battle, attack: Attack, { hero_id, hittype }: DamageRecord, first: boolean): void {
  if (hittype === hit_type.miss) return
  const entries = effectsAt(attack, zdbuff.hit, zdbuff.onhit, zdbuff.hiteff)
  // After the first hit, entries aimed elsewhere are left out, or an attack on three enemies would
  // buff its user three times.
  const due = first ? entries : entries.filter(({ target_type }) => target_type === HIT)
  creatFactorys(b, attack.skill, hero_id, due, { attack })
}

function attack_end(b: Battle, attack: Attack, spent: boolean): void {
  const attacker = b.ix.roles.get(attack.hero_id)
  if (attacker && !spent) add_mp(b, attacker, attacker.hero_info.mpget_info?.atk ?? fconfig.mp_atk)
  at(b, 'attack.end', attack)
  const EventData = { action_s: attack.skill.action_s, baoji: attack.baoji }
  if (awaited(b, event_type.attack_end))
    addEvent(b, { Event: event_type.attack_end, EventPlayer: attack.hero_id, EventData })
  // Looked up again, because the hooks above may have changed who is on the field.
  const alive = b.ix.roles.get(attack.hero_id)
  if (alive && !isDead(alive)) check_lucky(b, alive, attack)
}
