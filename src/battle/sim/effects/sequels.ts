import { att_type, hit_type, zdbuff } from '#core/battle/enums'
import type { Attack, DamageRecord } from '../attack/records'
import { do_damage } from '../attack/strike'
import { creatFactorys } from '../buffs/factory'
import { buffValue } from '../buffs/value'
import { cal_damage } from '../hit/damage'
import { cureHp } from '../hit/hp'
import { type EffectRow, effect } from '../hooks'
import { add_mp } from '../roles/mana'
import { fresh_passive } from '../sources/passives'
import type { Battle, Buff, Role } from '../state'
import { healing, hitBy } from './blows'

/**
 * What follows from the blow of the skill that has the entry. It acts on the roles that the entry reaches, so what is meant for the
 * attacker has the target 1: "kill_MP#effect#1|300|0|0|0|0|0".
 */
const sequel = (zd: zdbuff, act: (b: Battle, role: Role, buff: Buff, attack: Attack) => void): EffectRow => ({
  zd,
  start: (b, role, buff, { attack }) => attack && act(b, role, buff, attack),
})
const { onhit, hiteff } = zdbuff

// ---- more damage

const blowOn = ({ damageInfos }: Attack, id: number | undefined): DamageRecord | undefined =>
  damageInfos.find(({ hero_id, damage }) => hero_id === id && damage < 0)

function hurtBy(b: Battle, role: Role, buff: Buff, base: number): void {
  if (base > 0) cal_damage(b, role, -buffValue(buff, base), hitBy(buff))
}

/** A part of the blow once more. */
effect(
  'bonus_hurt',
  sequel(onhit, (b, role, buff, attack) => hurtBy(b, role, buff, -(blowOn(attack, role.hero_id)?.damage ?? 0))),
)
/** Who was no target takes a part of the blow at the first one. */
effect(
  'manyhurt',
  sequel(onhit, (b, role, buff, attack) => {
    if (!attack.targets.includes(role.hero_id)) hurtBy(b, role, buff, -(blowOn(attack, attack.targets[0])?.damage ?? 0))
  }),
)
/** A part of the damage that went beyond the HP of the slain. */
effect(
  'yichu',
  sequel(onhit, (b, role, buff, { yichudmg }) => hurtBy(b, role, buff, yichudmg)),
)

const MOST_HITS = 9
/** The blow lands so many times more. */
effect(
  'manyatk',
  sequel(onhit, (b, role, { value }, attack) => {
    const blow = blowOn(attack, role.hero_id)
    for (let hits = Math.min(value, MOST_HITS); blow && hits >= 1; hits--) do_damage(b, attack, blow)
  }),
)

// ---- one more attack

/** An attack grants one more at most, and that one none. */
function follow(b: Battle, attack: Attack, skill_id: number | undefined): void {
  const { hero_id, entry } = attack
  if (skill_id === undefined || attack.repeatatk || entry.atttype === att_type.skillh) return
  attack.repeatatk = true
  b.temp_atk.push({ hero_id, atttype: att_type.skillh, skill_id, all_count: (entry.all_count ?? 0) + 1 })
}

/** With the same skill. */
effect(
  'repeatatk',
  sequel(onhit, (b, _role, _buff, attack) => follow(b, attack, attack.skill.skill_id)),
)
/** The same, when it has killed. */
effect(
  'killrepeat',
  sequel(onhit, (b, _role, _buff, attack) => attack.kill_num && follow(b, attack, attack.skill.skill_id)),
)
/** With the plain attack. */
effect(
  'atkagain',
  sequel(hiteff, (b, _role, _buff, attack) => {
    const plain = b.ix.roles.get(attack.hero_id)?.skills.find(({ action_s }) => action_s === 'atk')
    follow(b, attack, plain?.skill_id)
  }),
)

// ---- gains

/** Heals by a part of the damage dealt. */
effect(
  'hit_cure',
  sequel(hiteff, (b, role, buff, { dmg_all }) => cureHp(b, role, buffValue(buff, dmg_all), hitBy(buff))),
)
/** For each kill: HP, mana, or attack for the rest of the battle. */
effect(
  'kill_cure',
  sequel(onhit, (b, role, buff, { kill_num }) => cureHp(b, role, kill_num * healing(b, buff), hitBy(buff))),
)
effect(
  'kill_MP',
  sequel(onhit, (b, role, buff, { kill_num }) => add_mp(b, role, kill_num * buffValue(buff, role.max_mp), buff)),
)
effect(
  'killAdd',
  sequel(onhit, (b, { hero_id }, { skillInfo, value, valuePre }, { kill_num }) => {
    for (let kills = kill_num; kills > 0; kills--) {
      creatFactorys(b, skillInfo, hero_id, `AD#addbuff#0|${value}|0|${100 * valuePre}|0|999|0`)
    }
  }),
)
/** The passive skills act anew. */
effect('freshpassive', sequel(hiteff, fresh_passive))

const SWORD_MARK = 'jianyi#addbuff#0|1|0|0|0|999|0'
const swordMark = (earns: (record: DamageRecord) => boolean): EffectRow =>
  sequel(hiteff, (b, { hero_id }, { skillInfo }, { damageInfos }) => {
    if (damageInfos.some(earns)) creatFactorys(b, skillInfo, hero_id, SWORD_MARK)
  })
/** A sword mark for an attack that hurts, or for a critical one. */
effect(
  'hurtjy',
  swordMark(({ damage }) => damage < 0),
)
effect(
  'baojijy',
  swordMark(({ hittype }) => hittype === hit_type.baoji),
)
