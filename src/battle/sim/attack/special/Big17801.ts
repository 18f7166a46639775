import { buff_name } from '#core/battle/buff_name'
import { parseEffects } from '#core/battle/effect'
import { hit_type } from '#core/battle/enums'
import { cleanBuff, isDebuff } from '../../buffs/live'
import { cal_damage } from '../../hit/damage'
import { newHit } from '../../hit/record'
import { random_arr } from '../../random'
import { findRoles } from '../../roles/table'
import type { Battle, Buff, Role } from '../../state'
import { attack } from '../classes'
import type { Attack } from '../records'

/** How much a debuff counts, and the most that all together count, in percent. */
function judgement({ skill }: Attack): { each: number; most: number } {
  const entry = parseEffects(skill.EffectParam, skill.skill_level).find(({ type }) => type === buff_name.twicedmg)
  return { each: entry?.valuePre ?? 0, most: Number(entry?.con_info.maxValue ?? 0) }
}

/** The target's allies of its own type; else one drawn from its side, itself only when it stands alone. */
function receivers(b: Battle, id: number, herotype: number): Role[] {
  const side = findRoles(b, id)
  const others = side.filter((role) => role.hero_id !== id && role.herotype === herotype)
  if (others.length) return others
  const drawn = random_arr(b, side.length > 1 ? side.filter((role) => role.hero_id !== id) : side)
  return drawn ? [drawn] : []
}

/** Judges its targets: each debuff on them lets a part of the damage reach their allies. */
attack('Big17801', [17801], {
  after_caldamage(b, { own, damageInfos, hero_id }) {
    const shieldsBroken = ({ type, creatHeroId, skillInfo }: Buff): boolean =>
      type === buff_name.ignoreattr && creatHeroId === hero_id && skillInfo.skill_id === 17802
    for (const { hero_id: id, damage } of damageInfos) {
      const target = b.ix.roles.get(id)
      if (!target || damage >= 0) continue
      own[`debuffs${id}`] = (b.ix.all.get(id) ?? []).filter(isDebuff).length
      own[`type${id}`] = target.herotype
      cleanBuff(b, id, shieldsBroken)
    }
  },
  after_buff_hit(b, attacking, { hero_id, damage }) {
    const { each, most } = judgement(attacking)
    const share = Math.min((attacking.own[`debuffs${hero_id}`] ?? 0) * each, most) / 100
    if (damage >= 0 || share <= 0) return
    for (const role of receivers(b, hero_id, attacking.own[`type${hero_id}`] ?? 0)) {
      cal_damage(b, role, damage * share, newHit({ from_id: attacking.hero_id, hittype: hit_type.shenpan }))
    }
  },
})
