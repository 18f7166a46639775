/*
 * Registers the rules that scale a hit's damage. Most handlers take the factor so far and return a
 * new one, so they must pass it on unchanged when they do not apply. Reductions sit on the role
 * that is hit and changes on the one that hits; where several buffs of one name are weighed
 * together, the first in the list answers for the whole group. Conditions on the buff decide
 * whether it counts against this opponent, attack or talent.
 */
import { buff_name } from '#core/battle/buff_name'
import { att_type, buff_type, role_type, skill_type } from '#core/battle/enums'
import type { Hit } from '../attack/records'
import { check_condition } from '../buffs/conditions'
import { checkUse, getAllState, getState } from '../buffs/live'
import { buffValue } from '../buffs/value'
import { effect } from '../hooks'
import { get_zd_info } from '../roles/table'
import type { Battle, Buff, Role } from '../state'

// ---- huge hits

effect('dmgjian', { on: { 'self.hit.huge': [10, (_b, _role, buff, factor) => factor / (buff.value || 1)] } })
// The cut stops at 0.9, so a tenth of the factor stays: a `valuePre` of 0.95 still gives factor *
// 0.1.
effect('dmgjian2', {
  on: { 'self.hit.huge': [20, (_b, _role, buff, factor) => factor * (1 - Math.min(buff.valuePre, 0.9))] },
})
// `valuePre` is written around 1: 1.2 adds 0.2 to the pierce, 0.9 takes 0.1 away.
effect('igjian', { on: { 'foe.hit.pierce': [10, (_b, _role, buff, pierce) => pierce + buff.valuePre - 1] } })
// A value of 0 does not multiply; it throws away the factor so far and puts 1 in its place.
effect('igjian2', { on: { 'foe.hit.huge': [10, (_b, _role, buff, factor) => (buff.value ? factor * buff.value : 1)] } })

const WEAPON_LEVELS = [60, 80, 100, 120]

/** The factor of a hit on a weak point; below 1 for any other. */
function weakness(b: Battle, buff: Buff, hit: Hit): number {
  // The larger `valuePre`, the weaker other hits: 0.02 gives 0.5 and 0.05 gives 0.2. A 0 is read
  // as 0.01, which gives 1.
  const other = Math.min(1 / (100 * (buff.valuePre || 0.01)), 1)
  const attacker = b.ix.roles.get(hit.from_id)
  switch (buff.con_info.weak) {
    case 'hj':
      return hit.skill_type === skill_type.hj ? buff.value : other
    case 'jq':
      return hit.skill_type === skill_type.jq ? buff.value : other
    case 'mayfly':
      return hit.atk?.entry.atttype === att_type.mayfly ? buff.value : other
    case 'spaceweapon': {
      const weapon = get_zd_info(b, hit.from_id).spaceweapon
      const reached = WEAPON_LEVELS.filter((level) => level <= Number(weapon?.level ?? 0))
      // The value multiplies once for each level reached, starting from `other`. At weapon level
      // 100 three are reached, so a value of 2 and an `other` of 0.2 give 1.6; without a weapon
      // 0.2 stays.
      return reached.reduce((factor) => factor * buff.value, other)
    }
    default:
      return attacker?.roletype === role_type.skcloth ? buff.value : other
  }
}
effect('skpz', { on: { 'self.hit.weak': [10, (b, _role, buff, factor, hit) => factor * weakness(b, buff, hit)] } })

// ---- coefficients

/** The percent that a list like "4_80_5_60" gives to a talent: that of the last talent it reaches, 0 below the first. */
function check_talent_zu(list: number | string, talent: number): number {
  const numbers = String(list).split('_').map(Number)
  let percent = 0
  // Pairs must stand in rising order, because a later match overwrites an earlier one. In
  // "4_80_5_60" talent 5 first gets 80, then 60.
  for (let place = 0; place < numbers.length; place += 2) {
    if (talent >= (numbers[place] ?? 0)) percent = numbers[place + 1] ?? 0
  }
  return percent
}

/** Whether a conditional reduction counts against this hit. */
function counts({ con_info, skillInfo, creatHeroId }: Buff, hit: Hit, attacker: Role): boolean {
  const { dmgbyh, xuetong, dmgbyself, dmgbyskill } = con_info
  // This condition decides alone; the ones below are not looked at. Those must all hold together.
  if (dmgbyskill === 'self') return hit.atk?.skill.skill_id === skillInfo.skill_id
  if (dmgbyh !== undefined && dmgbyh !== attacker.mid) return false
  if (xuetong !== undefined && xuetong !== attacker.hero_info.wenhua) return false
  return dmgbyself === undefined || creatHeroId === attacker.hero_id
}

/** A factor of its own that a reduction has against this attacker. */
function ownFactor({ con_info, valuePre }: Buff, role: Role, attacker: Role): number | undefined {
  const { talentzu, talentzu2, ef } = con_info
  // A list that yields 0, as for a talent below its first step, becomes a factor of 1 and so
  // changes nothing.
  if (talentzu !== undefined) return check_talent_zu(talentzu, attacker.talent2) / 100 || 1
  // Here the list is read with the holder's lead in talent over the attacker.
  if (talentzu2 !== undefined) return check_talent_zu(talentzu2, role.talent2 - attacker.talent2) / 100 || 1
  return ef === 1 ? Math.max(1 + valuePre, 0.1) : undefined
}

/** Of those without any condition only the largest bonus and the largest malus count; all others add up. */
function reductions(b: Battle, role: Role, hit: Hit): number {
  const attacker = b.ix.roles.get(hit.from_id)
  let bonus = 0
  let malus = 0
  let sum = 0
  let product = 1
  // The loop runs over a copy, since `checkUse` inside it may change the list of buffs.
  for (const buff of getAllState(b, role, buff_name.damagereduce).slice()) {
    const { valuePre, con_info, creatHeroId } = buff
    const asked = { role, creator: creatHeroId, attack: hit.atk }
    if (con_info.conuse !== undefined && !check_condition(b, con_info, asked)) continue
    // A buff whose `conuse` was met is ranked with the unconditional ones. Values of 0.1, 0.3 and
    // -0.2 leave a bonus of 0.3 and a malus of -0.2.
    if (con_info.conuse !== undefined || !Object.keys(con_info).length) {
      bonus = Math.max(bonus, valuePre)
      malus = Math.min(malus, valuePre)
      continue
    }
    const own = attacker && ownFactor(buff, role, attacker)
    if (own !== undefined) product *= own
    else if (attacker && counts(buff, hit, attacker)) {
      // A use is spent just when the reduction counts against this hit.
      if (buff.usetimes) checkUse(b, buff)
      sum += valuePre
    }
  }
  // The sum is held at -1, so this part cannot fall below 0. Bonus 0.3, malus -0.2, sum -0.5 and
  // product 0.8 give 0.6 * 0.8 = 0.48.
  return (1 + Math.max(malus + bonus + sum, -1)) * product
}

/** All buffs of the name together: the first one speaks for them. */
effect('damagereduce', {
  on: {
    'self.hit.coef': [
      10,
      (b, role, buff, factor, hit) =>
        getState(b, role, buff_name.damagereduce) === buff ? factor * reductions(b, role, hit) : factor,
    ],
  },
})
/** "tar:boss" counts only against bosses, "tar:noboss" only against others. */
function changeAgainst({ con_info, valuePre }: Buff, target: Role | undefined): number {
  const { talentzu, tar } = con_info
  // A 0 stays 0 here, unlike in `ownFactor`, because the result is added to a sum and not
  // multiplied.
  if (talentzu !== undefined) return check_talent_zu(talentzu, target?.talent2 ?? 0) / 100
  return tar === undefined || (tar === 'boss') === (target?.roletype === role_type.boss) ? valuePre : 0
}

effect('damagechange', {
  on: {
    'foe.hit.coef': [
      10,
      (b, role, buff, factor, hit) => {
        const all = getAllState(b, role, buff_name.damagechange)
        // Without this, two buffs would each apply the whole sum. Changes of 0.2 and -0.1 give one
        // factor of 1.1.
        if (all[0] !== buff) return factor
        const target = b.ix.roles.get(hit.to_id)
        return factor * (1 + all.reduce((sum, one) => sum + changeAgainst(one, target), 0))
      },
    ],
  },
})
effect('xfzl', {
  on: {
    'self.hit.stage': [
      10,
      (b, role, buff, factor) =>
        (b.ix.all.get(role.hero_id) ?? []).some(({ bufftype }) => bufftype === buff_type.control)
          ? factor
          : factor + buffValue(buff, 1),
    ],
  },
})
