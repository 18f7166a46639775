import { cleanType } from '#core/battle/enums'
import { buffsOn, checkClean } from '../buffs/live'
import { cleanTrigger } from '../events'
import type { Battle, Role } from '../state'

/** Ends what the role holds, what needs its creator, its triggers and its attacks to come. */
export function die_clean(b: Battle, role: Role, withAll = false): void {
  const id = role.hero_id
  for (const buff of buffsOn(b, id)) checkClean(b, buff, cleanType.use)
  const left = b.buffs.filter((buff) => buff.creatHeroId === id && (withAll || buff.con_info.dieremove !== undefined))
  for (const buff of left) checkClean(b, buff, cleanType.use)
  cleanTrigger(b, ({ EventPlayer }) => EventPlayer === id)
  b.round_atk = b.round_atk.filter(({ hero_id }) => hero_id !== id)
  b.temp_atk = b.temp_atk.filter(({ hero_id }) => hero_id !== id)
}
