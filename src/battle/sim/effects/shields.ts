import { buff_name } from '#core/battle/buff_name'
import { att_type, buff_type, cleanType, hit_type, role_type, skill_type } from '#core/battle/enums'
import { check_condition } from '../buffs/conditions'
import { creatFactorys } from '../buffs/factory'
import { addBuff, checkClean, checkState, checkUse, getAllState, getState } from '../buffs/live'
import { buffValue, get_value } from '../buffs/value'
import { add_jj } from '../hit/barrier'
import { cal_damage } from '../hit/damage'
import { effect_record, get_effect_num } from '../hit/record'
import { effect } from '../hooks'
import { attributeOf } from '../roles/attributes'
import { checkBoss } from '../roles/boss'
import type { Battle, Buff, Hit, Role } from '../state'

/** Absorbs damage up to its amount, then breaks. */
effect('shield', {
  start: (b, role, buff) => {
    buff.tempValue = Math.round(get_value(b, buff) * (1 + attributeOf(b, role, 'shieldadd') / 100))
  },
  on: {
    'self.hit.absorb': [
      60,
      (b, role, buff, damage) => {
        const taken = Math.min(buff.tempValue, -damage)
        buff.tempValue -= taken
        if (b.show) b.show.push({ kind: 'absorb', id: role.hero_id, a: Math.round(taken), b: 'shield' })
        if (buff.tempValue <= 0) checkClean(b, buff, cleanType.use)
        return damage + taken
      },
    ],
  },
})
effect('barrier', { untilBroken: true, start: add_barrier })

/** Before the first round barriers wait for the whole side. */
function add_barrier(b: Battle, _role: Role, buff: Buff): void {
  if (b.round_num === 0) b.jj_buff.push(buff.seq)
  else add_jj(b, buff)
}

/** No hit takes more than a part of the HP. */
effect('beitian', {
  on: {
    'self.hit.absorb': [
      10,
      (b, role, buff, damage) => {
        const most = buffValue(buff, role.maxHp)
        if (-damage <= most) return damage
        const limit = Number(buff.con_info.eftlimit ?? 0)
        if (limit) {
          const use = { hero_id: role.hero_id, skill_id: buff.skillInfo.skill_id, type: buff.type }
          effect_record(b, use)
          if (get_effect_num(b, use) >= limit) checkClean(b, buff, cleanType.use)
        }
        return -most
      },
    ],
  },
})
effect('immune', {
  on: { 'self.hit.absorb': [20, (_b, _role, buff, damage) => Math.min(damage + buffValue(buff, 0), 0)] },
})

const DAZE = 'hui#control#0|0|0|0|0|2|0'
effect('zui', {
  on: {
    'self.hit.absorb': [
      30,
      (b, role, buff, damage, hit) => {
        const attacker = b.ix.roles.get(hit.from_id)
        if (!attacker || !checkState(b, attacker, buff_name.zhufu)) return damage
        if (buff.value >= 1) creatFactorys(b, buff.skillInfo, role.hero_id, DAZE)
        return damage * 1.2
      },
    ],
  },
})
effect('fuzhu', {
  on: {
    'self.hit.absorb': [
      40,
      (_b, role, buff, damage) => {
        const taken = Math.min(buffValue(buff, -damage), -damage)
        buff.tempValue = Math.min(buff.tempValue + taken, role.maxHp)
        return damage + taken
      },
    ],
  },
})
effect('jianmian', {
  on: {
    'self.hit.absorb': [
      50,
      (b, role, buff, damage, hit) => {
        const attacker = b.ix.roles.get(hit.from_id)
        const mighty = [buff_name.jiuwuboss, buff_name.jiuwuboss2]
        if (attacker && mighty.some((state) => checkState(b, attacker, state))) return damage
        return Math.max(damage, -role.maxHp * buff.valuePre)
      },
    ],
  },
})

/** Attacks that the state was told of do not count. */
effect('mianctrl', {
  on: {
    'self.hit.cancel': [
      10,
      (_b, _role, buff, hit) => {
        const atk_id = hit.buff?.atk_id || hit.atk?.atk_id
        if (!atk_id || buff.oinfos[atk_id] === undefined) return undefined
        buff.nowCD = 3
        return true
      },
    ],
  },
})
effect('miandamage', {
  on: {
    'self.hit.cancel': [
      20,
      (b, role, buff) => {
        const { skillInfo, type, valuePre } = buff
        effect_record(b, { hero_id: role.hero_id, skill_id: skillInfo.skill_id, type, round: b.round_num })
        if (valuePre) creatFactorys(b, skillInfo, role.hero_id, `AD#buff#0|0|0|${100 * valuePre}|0|3|0`)
        if (buff.value > 1) buff.value--
        else checkClean(b, buff, cleanType.use)
        return true
      },
    ],
  },
})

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
      const reached = WEAPON_LEVELS.filter((level) => level <= Number(weapon?.level ?? 0)).length
      return other * buff.value ** reached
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

// ---- what others take over

/** Deals `share` (negative) to another role. What was passed on once is dropped, never passed on again. */
function passOn(b: Battle, buff: Buff, to: Role, share: number, hit: Hit, known: Partial<Hit> = {}): void {
  if (hit.damagetype === 1) return
  const most = checkBoss(b, to.hero_id) ? 10 * buff.valuePre * (buff.fight_info.AD ?? 0) : Number.POSITIVE_INFINITY
  cal_damage(b, to, Math.max(share, -most), { ...hit, atk: null, infos: [], ...known, damagetype: 1 })
}

function receiver(b: Battle, role: Role, id: number): Role | undefined {
  const other = b.ix.roles.get(id)
  return other === role ? undefined : other
}

effect('zhusui', {
  on: {
    'self.hit.share': [
      10,
      (b, role, buff, damage, hit) => {
        const to = receiver(b, role, hit.from_id)
        const most = Number(role.hero_info.AD_Armor ?? 0) * buff.valuePre
        if (to) passOn(b, buff, to, Math.max(damage, -most), hit)
        return damage
      },
    ],
  },
})
effect('dmgback', {
  on: {
    'self.hit.share': [
      20,
      (b, role, buff, damage, hit) => {
        const to = receiver(b, role, hit.from_id)
        if (!to) return damage
        passOn(b, buff, to, damage * buff.valuePre, hit)
        return Math.min(damage * (1 - buff.valuePre), 0)
      },
    ],
  },
})
effect('dmgchain', {
  on: {
    'self.hit.share': [
      30,
      (b, role, buff, damage, hit) => {
        const to = receiver(b, role, buff.creatHeroId)
        if (!to) return damage
        passOn(b, buff, to, damage * buff.valuePre, hit)
        for (const inner of buff.inBuff) {
          if (!getAllState(b, to, inner.type).some(({ skillInfo }) => skillInfo.skill_id === inner.skillInfo.skill_id))
            addBuff(b, { ...inner, buffdim: to.hero_id, seq: ++b.seq })
        }
        return Math.min(damage * (1 - buff.valuePre), 0)
      },
    ],
  },
})
effect('shenyou', {
  on: {
    'self.hit.share': [
      40,
      (b, role, buff, damage, hit) => {
        const to = receiver(b, role, buff.creatHeroId)
        if (!to) return damage
        passOn(b, buff, to, damage * buff.valuePre, hit, { hittype: hit_type.ftan })
        return Math.min(damage * (1 - buff.valuePre), 0)
      },
    ],
  },
})
