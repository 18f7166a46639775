import { cal_fight_power } from '#core/battle/power/fight_power'
import { cal_hero_prop } from '#core/battle/power/hero_attributes'
import type { HeroRecord } from './record'

/** A hero's health, power and speed before and after a step. */
export interface Growth {
  oldhp: number
  oldzl: number
  old_speed: number
  newhp: number
  newzl: number
  new_speed: number
}

function measure(hero: HeroRecord): [hp: number, zl: number, speed: number] {
  const { HP = 0, AttactSpeed = 0 } = cal_hero_prop(hero) ?? {}
  return [HP, cal_fight_power(hero), AttactSpeed]
}

/** Makes a change to the hero, and tells what it has brought. */
export function grow(hero: HeroRecord, change: () => void): Growth {
  const [oldhp, oldzl, old_speed] = measure(hero)
  change()
  const [newhp, newzl, new_speed] = measure(hero)
  return { oldhp, oldzl, old_speed, newhp, newzl, new_speed }
}
