import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import type { Place } from '#core/tools/places'
import { arena_act } from './arena_acts'

/** From which of her levels on, and what is said before. */
const LEVELS: { readonly [act in arena_act]?: readonly [level: number, told: 'kfjjc011' | 'kfjjc210' | 'kfjjc300'] } = {
  [arena_act.palaces]: [35, 'kfjjc011'],
  [arena_act.asura]: [50, 'kfjjc210'],
  [arena_act.day_and_night]: [55, 'kfjjc300'],
}

/** Why she may not enter that arena yet. */
export function too_early(act: arena_act): string | undefined {
  const [level, told] = LEVELS[act] ?? []
  return told && retrv('GameProxy').user_lv < Number(level) ? Lang[told][0] : undefined
}

/** An arena that opens from a level on; its answer leads her there. */
export const from_level = (act: arena_act, main: Request): Place => ({
  enter() {
    const refusal = too_early(act)
    if (refusal) fronts.float(refusal)
    else fronts.enter_by(main)
  },
})
