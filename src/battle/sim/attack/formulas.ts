import { fconfig } from '#core/battle/fconfig'
import type { Attributes } from '../state'

/** What a plain hit takes from a target: attack against what armour is left of piercing. */
export function cal_atk_damage(attacker: Attributes, target: Attributes, attack = attacker.AD ?? 0): number {
  if (attack <= 0) return 0
  const pierce = Math.max((attacker.AD_Prc ?? 0) - (target.Tenacity ?? 0), 0)
  const armour = (target.AD_Armor ?? 0) * (1 - pierce / (pierce + fconfig.pierce))
  return attack * (attack / (attack + armour))
}

/** A skill's damage: so many percent of a plain hit, and a flat amount. */
export function cal_hurt_damage(attacker: Attributes, target: Attributes, percent: number, amount = 0): number {
  return (cal_atk_damage(attacker, target) * percent) / 100 + amount
}

/** Chance in percent that a hit misses. */
export function missChance(attacker: Attributes, target: Attributes): number {
  const missing = (target.Dodge ?? 0) + (fconfig.natural.Accuracy ?? 0) - (attacker.Accuracy ?? 0)
  return Math.min(missing, fconfig.dodge_max)
}

/** Chance in percent of a critical hit. */
export function criticalChance(attacker: Attributes, target: Attributes): number {
  const rating = (attacker.AD_CRT ?? 0) - (target.CRT_Rdc ?? 0)
  const chance = rating > 0 ? (100 * rating) / (rating + fconfig.crit) : 0
  return chance + 100 * ((attacker.baoji ?? 0) + (target.bebaoji ?? 0))
}

export function criticalFactor(attacker: Attributes): number {
  return fconfig.crit_damage + (attacker.CRT_Eff ?? 0) / fconfig.crit_eff + (attacker.baojidmg ?? 0)
}

/** The share of the damage that heals the attacker. */
export function drainShare(attacker: Attributes, target: Attributes): number {
  return Math.max((attacker.Suck ?? 0) - (target.IM_Suck ?? 0), 0) / 10000
}
