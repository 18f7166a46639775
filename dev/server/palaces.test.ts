/*
 * Plays battles for palace seats by calling the request handlers directly, with two roles in one
 * world. A battle takes two requests in order: CS_KFJJC_FIGHT begins it and CS_KFJJC_FIGHT_JS
 * reports how it ended. The checks read both the replies and the season object that the two roles
 * share, and later moments are passed to `as` as offsets from the same noon.
 */
import { expect, test } from 'vitest'
import { palace_fight } from '#pvp/state/palace_rules'
import { HOUR } from './daily'
import type { Visit } from './define'
import { handlers, held } from './handlers/palaces'
import { contender, season_of, take_seat } from './palaces'
import { profile } from './profile'
import { two_roles } from './two_roles'
import { seconds } from './World'

/** Noon of a day of the season. */
const NOON = Date.UTC(2026, 2, 4, 4)
/**
 * Position 3 is index 2 of the chairs, one that `first_chairs` leaves free (2 % 3 === 2) unless a
 * guild holds the whole palace. Type 1 names the palace in `to_id`, type 2 the player who sits
 * there.
 */
const SEAT = { palace_id: 12, position: 3, type: 1, to_id: 12 }

/** Two players of one server without a guild, in the same season. */
function two() {
  const { her: one, other, as } = two_roles('old1', NOON)
  // Without a guild neither can make `holder` find one, so the yields below are those of a palace
  // that nobody holds whole.
  for (const player of [one, other]) Object.assign(profile(player), { user_lv: 60, union_id: 0 })
  const run = held(as(one))
  if (!run) throw new Error('no season')
  held(as(other))
  // `season_of` keeps one object per start, so the tests see what the handlers change.
  return { one, other, as, run, season: season_of(as(one), run) }
}

const fight = (visit: Visit, seat: typeof SEAT, sl = 'succ') => [
  handlers.CS_KFJJC_FIGHT?.(seat, visit).state,
  handlers.CS_KFJJC_FIGHT_JS?.({ ...seat, sl }, visit).state,
]

test('a seat yields points until somebody takes it, and is safe for a while', () => {
  const { one, other, as, season } = two()
  Object.assign(contender(season, one), { points: 0, since: seconds() })
  expect(fight(as(one), SEAT)).toEqual([palace_fight.begun, 0])
  const won = contender(season, one).points
  const taken = { ...SEAT, type: 2, to_id: one.user_id }
  expect(handlers.CS_KFJJC_FIGHT?.(taken, as(other)).state).toBe(palace_fight.protected)
  // The seat was protected for HOUR / 6, which has run out by now.
  expect(fight(as(other, HOUR), taken)).toEqual([palace_fight.begun, 0])
  // 3 points a minute for an hour in the seat, then 1 outside.
  expect(contender(season, one).points - won).toBeCloseTo(180)
  // One hour after the loss: 180 from the seat and 60 outside make 240.
  const now = handlers.CS_KFJJC_MAIN?.({}, as(one, 2 * HOUR)).info
  expect([now?.current_palace, Math.round((now?.valkyrie_coin ?? 0) - won)]).toEqual([0, 240])
  expect(contender(season, one).log.fights[0]).toMatchObject({ other: other.user_id, defended: true, won: false })
})

test('a battle that somebody else has decided meanwhile costs nothing, and a second result counts for nothing', () => {
  const { one, other, as, season } = two()
  handlers.CS_KFJJC_FIGHT?.(SEAT, as(one))
  // Seats the rival directly, between the start of the battle and its result.
  take_seat(as(other).world, season, other, [12, 3, 0], seconds())
  const report = { ...SEAT, sl: 'succ' }
  const late = handlers.CS_KFJJC_FIGHT_JS?.(report, as(one))
  expect([late?.state, late?.ifOccupied, handlers.CS_KFJJC_MAIN?.({}, as(one)).info?.battle_num]).toEqual([1, 1, 10])
  expect(handlers.CS_KFJJC_FIGHT_JS?.(report, as(one)).state).toBe(3)
  // Nor does one that comes after the season.
  const free = { ...SEAT, palace_id: 9, to_id: 9 }
  handlers.CS_KFJJC_FIGHT?.(free, as(one))
  // The battle began in the season, but its result comes five days later.
  expect(handlers.CS_KFJJC_FIGHT_JS?.({ ...free, sl: 'succ' }, as(one, 24 * 5 * HOUR)).state).toBe(3)
})

// Sixteen hours after noon is four in the morning.
test.for([
  ['at night', 16 * HOUR, SEAT, palace_fight.settling],
  ['after the season', 24 * 5 * HOUR, SEAT, palace_fight.settling],
  ['for a seat that there is not', 0, { ...SEAT, position: 9 }, palace_fight.faulty],
  ['against who has left it', 0, { ...SEAT, type: 2, to_id: 9005 }, palace_fight.moved],
] as const)('nobody fights %s', ([, later, seat, state]) => {
  const { one, as } = two()
  expect(handlers.CS_KFJJC_FIGHT?.(seat, as(one, later)).state).toBe(state)
})
