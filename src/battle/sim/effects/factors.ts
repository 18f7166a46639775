import { buff_name } from '#core/battle/buff_name'
import { att_type, buff_type, role_type, skill_type } from '#core/battle/enums'
import type { Hit } from '../attack/records'
import { check_condition } from '../buffs/conditions'
import { checkUse, getAllState, getState } from '../buffs/live'
import { buffValue } from '../buffs/value'
import { effect } from '../hooks'
import type { Battle, Buff, Role } from '../state'

// ---- huge hits

effect('dmgjian', { on: { 'self.hit.huge': [10, (_b, _role, buff, factor) => factor / (buff.value || 1)] } })
effect('dmgjian2', {
  on: { 'self.hit.huge': [20, (_b, _role, buff, factor) => factor * (1 - Math.min(buff.valuePre, 0.9))] },
})
effect('igjian', { on: { 'foe.hit.pierce': [10, (_b, _role, buff, pierce) => pierce + buff.valuePre - 1] } })
effect('igjian2', { on: { 'foe.hit.huge': [10, (_b, _role, buff, factor) => (buff.value ? factor * buff.value : 1)] } })

const WEAPON_LEVELS = [60, 80, 100, 120]

/** The factor of a hit on a weak point; below 1 for any other. */
function weakness(b: Battle, buff: Buff, hit: Hit): number {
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
      const weapon = b.rec.zdinfo?.[hit.from_id > 0 ? 1 : 2]?.spaceweapon as { level?: number } | undefined
      const reached = WEAPON_LEVELS.filter((level) => level <= Number(weapon?.level ?? 0))
      return reached.reduce((factor) => factor * buff.value, other)
    }
    default:
      return attacker?.roletype === role_type.skcloth ? buff.value : other
  }
}
effect('skpz', { on: { 'self.hit.weak': [10, (b, _role, buff, factor, hit) => factor * weakness(b, buff, hit)] } })

// ---- coefficients

/** Whether a conditional reduction counts against this hit. */
function counts(b: Battle, role: Role, buff: Buff, hit: Hit, attacker: Role): boolean {
  const { dmgbyh, xuetong, dmgbyself, dmgbyskill, conuse } = buff.con_info
  if (conuse !== undefined)
    return check_condition(b, buff.con_info, { role, creator: buff.creatHeroId, attack: hit.atk })
  if (dmgbyskill === 'self') return hit.atk?.skill.skill_id === buff.skillInfo.skill_id
  if (dmgbyh !== undefined && dmgbyh !== attacker.mid) return false
  if (xuetong !== undefined && xuetong !== attacker.hero_info.wenhua) return false
  return dmgbyself === undefined || buff.creatHeroId === attacker.hero_id
}

/** What makes a reduction count only against some hits. */
const RESTRICTS = ['conuse', 'ef', 'dmgbyh', 'xuetong', 'dmgbyself', 'dmgbyskill']

/** Of the plain ones only the largest bonus and the largest malus count; conditional ones add up. */
function reductions(b: Battle, role: Role, hit: Hit): number {
  const attacker = b.ix.roles.get(hit.from_id)
  let [bonus, malus, sum, product] = [0, 0, 0, 1]
  for (const buff of getAllState(b, role, buff_name.damagereduce).slice()) {
    const { valuePre, con_info } = buff
    if (!RESTRICTS.some((key) => con_info[key] !== undefined)) {
      bonus = Math.max(bonus, valuePre)
      malus = Math.min(malus, valuePre)
    } else if (!attacker) continue
    else if (con_info.ef === 1) product *= Math.max(1 + valuePre, 0.1)
    else if (counts(b, role, buff, hit, attacker)) {
      if (buff.usetimes) checkUse(b, buff)
      sum += valuePre
    }
  }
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
const suits = ({ con_info }: Buff, target: Role | undefined): boolean =>
  con_info.tar === undefined || (con_info.tar === 'boss') === (target?.roletype === role_type.boss)

effect('damagechange', {
  on: {
    'foe.hit.coef': [
      10,
      (b, role, buff, factor, hit) => {
        const all = getAllState(b, role, buff_name.damagechange)
        if (all[0] !== buff) return factor
        const target = b.ix.roles.get(hit.to_id)
        return factor * (1 + all.reduce((sum, one) => (suits(one, target) ? sum + one.valuePre : sum), 0))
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
