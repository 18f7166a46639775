/*
 * Raises a player's speed by feeding items, paid for with those items and silver. Only the
 * experience is stored: the level is worked out from it through the curve on each reading, so the
 * two cannot drift apart.
 */
import { silver } from '#core/growth/cost'
import { by_exp_segments, cost_of, gain } from '#core/growth/curve'
import { OZ_COMMON } from '#core/names/common'
import { speed_growth } from '#hero/state/outcomes'
import { starting } from '../accounts'
import type { Handlers } from '../define'
import type { Shown } from '../faces'
import { lacking, spent, take } from '../give'
import { json_entries } from '../json_entries'
import { rows } from '../rows'
import { corner, type Player } from '../World'

const curve = () => by_exp_segments(rows('SPEEDLV'))

const training = corner('speed_training', (player) => ({
  exp: curve().total(starting(player, { fresh: 0, veteran: 12, top: 35 })),
}))

const speed_level = (player: Player): number => curve().level_of(training(player).exp)
export const speed_data = (player: Player): string => `${speed_level(player)}|${training(player).exp}`

export const shown: Shown = (player) => ({ user_speed_level: speed_level(player) })

export const handlers: Handlers = {
  CS_SPEED_YC({ items }, visit) {
    const own = training(visit.player)
    const room = curve().total(curve().top) - own.exp
    const portions = json_entries(items).map(([, chosen]) => {
      // An item that is not in the table gets exp 0, which the check below refuses.
      const { equip_id = 0, exp = 0 } = rows('SPEEDEXP').find((feed) => feed.equip_id === Number(chosen?.item_id)) ?? {}
      return { id: equip_id, exp, num: Number(chosen?.num) }
    })
    if (room <= 0) return { state: speed_growth.top }
    if (!portions.length || portions.some(({ exp, num }) => !exp || !Number.isSafeInteger(num) || num < 1))
      return { state: speed_growth.nothing_chosen }
    const cost = cost_of(portions)
    // Experience stops at the top of the curve. With room for 30 and items worth 50, all the items
    // are used, but 30 is gained and silver is charged for 30.
    const gained = Math.min(room, gain(portions))
    // Items are checked alone first, so that a lack of silver can have its own answer.
    if (lacking(visit, cost)) return { state: speed_growth.short }
    if (!take(visit, [...cost, silver(gained * OZ_COMMON.SPEED_YB)])) return { state: speed_growth.too_poor }
    own.exp += gained
    return { state: speed_growth.done, user_speed_data: speed_data(visit.player), items: spent(cost) }
  },
}
