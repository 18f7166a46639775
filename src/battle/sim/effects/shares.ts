/*
 * Passes a part of a hit on to another role, either the one that dealt it or the creator of the
 * buff. Each handler gets the negative damage that is left after absorption, sends its share
 * through passOn, which starts a new blow with cal_damage, and returns what the holder still has
 * to take. The mark damagetype 1 on the new blow keeps two holders from passing damage to and fro.
 */
import { hit_type, zdbuff } from '#core/battle/enums'
import type { Hit } from '../attack/records'
import { addBuff, getAllState } from '../buffs/live'
import { cal_damage } from '../hit/damage'
import { effect } from '../hooks'
import { draw } from '../random'
import { checkBoss } from '../roles/boss'
import { skillChance } from '../roles/skills'
import type { Battle, Buff, Role } from '../state'

/** Deals `share` (negative) to another role. What was passed on once is dropped, never passed on again. */
function passOn(b: Battle, buff: Buff, to: Role, share: number, hit: Hit, known: Partial<Hit> = {}): void {
  if (hit.damagetype === 1) return
  // With valuePre 0.3 and AD 500 a boss takes 1500 at most. If fight_info has no AD the cap is 0,
  // and cal_damage then ignores the blow.
  const most = checkBoss(b, to.hero_id) ? 10 * buff.valuePre * (buff.fight_info.AD ?? 0) : Number.POSITIVE_INFINITY
  // The hit is copied with an empty infos list, so the new blow leaves the first record alone.
  // Without atk it cannot count as a blow that ignores shields. damagetype comes last so that
  // `known` cannot override it.
  cal_damage(b, to, Math.max(share, -most), { ...hit, atk: null, infos: [], ...known, damagetype: 1 })
}

/**
 * Nobody is returned for an unknown id or for the role itself, so a holder does not pass damage to
 * himself.
 */
function receiver(b: Battle, role: Role, id: number): Role | undefined {
  const other = b.ix.roles.get(id)
  return other === role ? undefined : other
}

/** Sometimes answers with a part of its armour, and keeps the damage. */
effect('zhusui', {
  zd: zdbuff.passive,
  on: {
    'self.hit.share': [
      10,
      (b, role, buff, damage, hit) => {
        const to = receiver(b, role, hit.from_id)
        const most = Number(role.hero_info.AD_Armor ?? 0) * buff.valuePre
        if (to && skillChance(b, role) >= draw(b)) passOn(b, buff, to, Math.max(damage, -most), hit)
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
        // At valuePre 0.3 a hit of -1000 sends -300 and keeps -700. The limit of 0 stops a
        // valuePre above 1 from turning damage into healing.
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
          // A buff travels along only if the receiver has none of its type from the same skill.
          // The copy gets its own seq and owner.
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
