import { cleanType, event_type } from '#core/battle/enums'
import type { Battle, BattleEvent, Buff } from '../state'
import { check_condition } from './conditions'
import { checkClean } from './live'
import { remeasure } from './value'

/** Ends what has run out; with `tick`, at the start of a round, everything grows a round older first. */
export function timeCheckBuff(b: Battle, tick = false): void {
  const over: Buff[] = []
  for (const buff of b.buffs) {
    if (tick) buff.nowCD--
    if (buff.nowCD > 0) continue
    const { noround, ...rest } = buff.con_info
    if (noround === undefined) over.push(buff)
    else {
      // It survives once.
      buff.nowCD = Number(noround)
      buff.con_info = rest
    }
  }
  for (const buff of over) checkClean(b, buff, cleanType.timeEnd)
  for (const buff of b.ix.changing) remeasure(b, buff)
}

/** After a death: what needed the dead ends. */
export function eventCheckBuff(b: Battle, { Event }: BattleEvent): void {
  if (Event !== event_type.die) return
  for (const buff of b.buffs.filter(({ con_info }) => con_info.teamhasxt !== undefined)) {
    const asked = { role: b.ix.roles.get(buff.buffdim), creator: buff.creatHeroId, attack: null }
    if (!check_condition(b, buff.con_info, asked)) checkClean(b, buff, cleanType.recheck)
  }
}
