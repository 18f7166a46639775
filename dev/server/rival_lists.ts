/** Opponents of other servers in lists: a player has so many battles against one, then she may pay for the next. */
import { zijin } from '#core/growth/cost'
import type { Rival, RivalRules } from '#pvp/state/rivals'
import { daily, day_of } from './daily'
import type { Visit } from './define'
import { take } from './give'
import { shuffled } from './others'
import { draw_rivals, rivals_of } from './rivals'
import { vip_limit } from './vip'

interface Lists {
  /** Names what is kept of them. */
  name: string
  rules: RivalRules
  /** Zijin for another list. */
  price: number
  /** At which hour her day begins, if not at midnight. */
  dawn?: number
}

const limit = ({ player }: Visit): number => vip_limit(player, 'gonghui_jjc_pope_refresh_limit')

export function rival_lists({ name, rules, price, dawn }: Lists) {
  const today = daily(
    name,
    () => ({ renewals: 0, fought: 0, list: undefined as number[] | undefined, beaten: [] as number[] }),
    dawn,
  )
  return {
    today,

    /** Of different strength, others after each renewal. */
    rivals(visit: Visit): Rival[] {
      const day = today(visit)
      const seed = visit.player.user_id + 100 * day_of(visit, dawn) + day.renewals
      day.list ??= draw_rivals(visit, rules.battles, seed)
      const multipliers = shuffled(rules.multipliers, seed).slice(0, rules.battles)
      return rivals_of(visit.world, day.list, { ...rules, multipliers }, (id) => Number(day.beaten.includes(id)))
    },

    /** Or why not. */
    renew(visit: Visit): 'unfought' | 'used_up' | 'too_poor' | undefined {
      const day = today(visit)
      if (day.fought < rules.battles) return 'unfought'
      if (day.renewals >= limit(visit)) return 'used_up'
      if (!take(visit, [zijin(price)])) return 'too_poor'
      day.renewals++
      day.fought = 0
      day.list = undefined
      day.beaten = []
      return undefined
    },
  }
}
