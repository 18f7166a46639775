import type { EffectInfo } from '#core/battle/effect'
import { hit_eff, hit_type, zdbuff } from '#core/battle/enums'
import { cal_hurt_damage } from '../attack/formulas'
import type { Hit } from '../attack/records'
import { newBuff } from '../buffs/factory'
import { isDebuff } from '../buffs/live'
import { get_value } from '../buffs/value'
import { cal_damage } from '../hit/damage'
import { cal_hp, cureHp } from '../hit/hp'
import { newHit } from '../hit/record'
import { get_fuhuo_arr } from '../hit/revive'
import { type EffectRow, effect } from '../hooks'
import { random_arr } from '../random'
import { attributeOf, attributes } from '../roles/attributes'
import { hpPre } from '../roles/table'
import type { Battle, Buff } from '../state'

/** The conditions that measure an amount on something else than a plain hit. */
const MEASURED = ['byattr', 'self', 'baseattr', 'byhp', 'teamsx', 'bydmg', 'bybossdmg'] as const

const isMeasured = ({ con_info }: Pick<EffectInfo, 'con_info'>): boolean =>
  MEASURED.some((key) => con_info[key] !== undefined)

const timesOf = ({ skillInfo }: Buff): number => skillInfo.snum ?? 1
export const hitBy = (buff: Buff, known: Partial<Hit> = {}): Hit =>
  newHit({
    from_id: buff.creatHeroId,
    skill_type: buff.skillInfo.skill_type,
    action_s: buff.skillInfo.action_s ?? '',
    buff,
    ...known,
  })

effect('damage', {
  sums: true,
  ofHp: true,
  blow: (b, attack, attacker, target, entry) => {
    if (isMeasured(entry)) return -get_value(b, newBuff(b, attack.skill, target.hero_id, { entry, attack }))
    const ours = attributes(b, attacker)
    // The growth of an ultimate grows with the attacker's own art.
    const more = attack.skill.action_s === 'ult' ? (entry.valuePre_add * (ours.Esoteric ?? 0)) / 10000 : 0
    return -cal_hurt_damage(ours, attributes(b, target), entry.valuePre + more, entry.value)
  },
  start: (b, role, buff) => {
    const percent = 100 * buff.valuePre
    const damage = isMeasured(buff)
      ? get_value(b, buff)
      : cal_hurt_damage(buff.fight_info, attributes(b, role), percent, buff.value)
    cal_damage(b, role, -damage * timesOf(buff), hitBy(buff))
  },
})

/** Measured on an attribute: armour does not help, dodging neither. */
effect('sdamage', {
  sums: true,
  ofHp: true,
  zd: zdbuff.onhit,
  start: (b, role, buff) => {
    const hittype = buff.con_info.shenwei === undefined ? hit_type.damage : hit_type.shenwei
    const divine = hittype === hit_type.shenwei ? (buff.fight_info.shenweiadd ?? 0) : 0
    cal_damage(b, role, -(get_value(b, buff) + divine) * timesOf(buff), hitBy(buff, { hittype }))
  },
})

/** Added to the factor of the skill that has the entry. */
const raises: EffectRow = { sums: true, factor: ({ value, valuePre }) => (value + valuePre) / 100 }
effect('damagemul', raises)
effect('damageadd', raises)

export const healing = (b: Battle, buff: Buff): number =>
  get_value(b, buff) * (1 + (buff.fight_info.Treatment ?? 0) / 100)
effect('cure', {
  blow: (b, attack, _attacker, { hero_id }, entry) => healing(b, newBuff(b, attack.skill, hero_id, { entry, attack })),
  start: (b, role, buff) => cureHp(b, role, healing(b, buff) * timesOf(buff), hitBy(buff)),
})
effect('cure_HP', { zd: zdbuff.onhit, start: (b, role, buff) => cureHp(b, role, healing(b, buff), hitBy(buff)) })

/** Heals in every round. */
effect('huifu', {
  zd: zdbuff.passive,
  on: { 'self.round': [10, (b, role, buff) => cureHp(b, role, healing(b, buff), hitBy(buff))] },
})
/** A price in HP that nothing lessens, and that never kills. */
effect('sacrify', {
  zd: zdbuff.onhit,
  start: (b, role, buff) => cal_hp(b, role, -Math.min(get_value(b, buff), role.hp - 1), hitBy(buff, { ttype: 0 })),
})

/** Damage in every round. */
const burning: EffectRow = {
  zd: zdbuff.hiteff,
  on: {
    'self.round': [
      20,
      (b, role, buff) => cal_damage(b, role, -get_value(b, buff), hitBy(buff, { hittype: hit_type.dotdamage })),
    ],
  },
}
effect('dotflame', burning)
effect('flame', burning)
/** As a debuff it hurts in every round, the more by the attribute of this name that its creator has. */
effect('Poison', {
  on: {
    'self.round': [
      30,
      (b, role, buff) => {
        if (!isDebuff(buff)) return
        const strength = get_value(b, buff) + (buff.fight_info.Poison ?? 0)
        const felt = 1 - Math.min(attributeOf(b, role, 'IM_Poison') / 10000, 1)
        cal_damage(b, role, -strength * felt, hitBy(buff, { hittype: hit_type.Poison }))
      },
    ],
  },
})

/** Kills outright who has at most this share of HP left; of type 1, anybody. */
effect('zhansha', {
  zd: zdbuff.onhit,
  start: (b, role, buff) => {
    if (buff.con_info.type === 1 || hpPre(role) <= buff.valuePre)
      cal_hp(b, role, -role.hp, hitBy(buff, { effects: [hit_eff.zhansha], ttype: 0 }))
  },
})

/** Raises one of the creator's dead before the next action. */
effect('fuhuo', {
  zd: zdbuff.onhitq,
  start: (b, _role, { creatHeroId, valuePre, value }) => {
    const hero_id = random_arr(b, get_fuhuo_arr(b, creatHeroId))
    if (hero_id !== undefined) b.die_fuhuo.push({ hero_id, hpPre: valuePre, mp: value, type: 1 })
  },
})
