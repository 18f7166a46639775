/*
 * Plays a guild's week at the puppet by calling the handlers directly, as a client's messages
 * would. Each test asks `at_the_board` for a guild and gets closures that send a request so many
 * seconds after a fixed Monday afternoon. What one call changes is there for the next, so the
 * order of calls matters, also inside the array literals, which run from left to right.
 */
import { expect, test } from 'vitest'
import { feeding, puppet_day_claim, puppet_fight, puppet_guild_claim } from '#guild/state/puppet/rules'
import { DAY, HOUR, week_start } from './daily'
import { guild_mates } from './guild_mates'
import { bag } from './handlers/bag'
import { handlers } from './handlers/guild_puppet'
import { seconds } from './World'

const SUGAR = 86_201

/** A member comes to the puppet so long after two in the afternoon of a Monday. */
function at_the_board() {
  // The clock starts in the week after the present one, so `DAY` later is Tuesday and `6 * DAY`
  // later is Sunday.
  const { leader: player, as } = guild_mates(week_start({ now: seconds() }) + 7 * DAY + 14 * HOUR)
  const at = (later = 0) => as(player, later)
  const fight = (ask: object, later = 0) => handlers.CS_UNIONPP_FIGHT?.(ask, at(later)) ?? { state: 0 }
  const look = (later = 0) => {
    const info = handlers.CS_UNIONPP_MAIN?.({}, at(later))
    // Besides failing early, this narrows the answer's type, so that callers can read its fields
    // without checks.
    if (!info || !('hero_id' in info)) throw new Error('She has no guild')
    return info
  }
  return { player, at, fight, look }
}

test('three fights a day, the rest of them as good as her best; on a Sunday the puppet sleeps', () => {
  const { fight, look } = at_the_board()
  // There is no fight to repeat yet, and `1e999` becomes Infinity. Neither request uses up a try:
  // the next fight still leaves 2 of 3.
  for (const ask of [{ type: 2 }, { damage: '1e999' }]) expect(fight(ask).state).toBe(puppet_fight.invalid)
  const first = fight({ damage: 100_000 })
  expect(first).toMatchObject({ state: puppet_fight.done, num: 2 })
  // Type 2 spends both remaining tries at once and answers with the damage of the first fight.
  expect(fight({ type: 2 })).toMatchObject({ num: 0, damage: 'damage' in first && first.damage })
  expect(fight({ damage: 1 }).state).toBe(puppet_fight.no_tries)
  expect(look()).toMatchObject({ num_res: 0, personal_all_num: 3 })
  expect(look(DAY)).toMatchObject({ num_res: 3, personal_damage: 0 })
  expect(fight({ damage: 1 }, 6 * DAY).state).toBe(puppet_fight.closed)
})

test('a place is paid once its day is over, that of the guild when the week is', () => {
  const { at, fight, look } = at_the_board()
  fight({ damage: 90_000_000 })
  const day = (later: number) => handlers.CS_UNIONPP_MYRANK_LQ?.({ weekday: 1 }, at(later)).state
  const guild = (later: number) => handlers.CS_UNIONPP_GHRANK_LQ?.({}, at(later)).state
  expect(handlers.CS_UNIONPP_MYRANK?.({ weekday: 1 }, at(DAY))).toMatchObject({ my_rank: 1 })
  const { no_place, done, twice } = puppet_day_claim
  // It is Monday's place that is claimed each time: on Monday itself there is none yet, on Tuesday
  // it is paid, and then it is refused.
  expect([day(0), day(DAY), day(DAY)]).toEqual([no_place, done, twice])
  expect(look(DAY).has_lq).toEqual({ 0: 1 })
  const of_guild = puppet_guild_claim
  // Five days later is Saturday, when the puppet still fights; Sunday is the first day on which
  // the guild's prize can be had.
  expect([guild(5 * DAY), guild(6 * DAY), guild(6 * DAY)]).toEqual([of_guild.early, of_guild.done, of_guild.twice])
})

test('sugar fills the pot, and everybody deals more; the rest buys things, the best of them after good fights', () => {
  const { player, at, fight, look } = at_the_board()
  Object.assign(bag(player), { [SUGAR]: 800, 86200: 99, 86202: 99 })
  const feed = (num: number) => handlers.CS_UNIONTL_SUGAR_JX?.({ item_id: SUGAR, num }, at()).state
  const before = look().donate_sum ?? 0
  const plain = fight({ damage: 100_000 })
  // Asking for 801 of 800 takes nothing, or the next call could not succeed. That one empties the
  // bag, so even 1 is too many.
  expect([feed(801), feed(800), feed(1)]).toEqual([feeding.too_few, feeding.done, feeding.too_few])
  expect(look().donate_sum).toBe(before + 8000)
  const sweet = fight({ damage: 100_000 })
  const buy = (id: number) => handlers.CS_UNIONTL_SUGAR_DH?.({ id, num: 1 }, at()).state
  const had = bag(player)[86_202] ?? 0
  // The bag is read after both purchases, so 8 is what they take together.
  expect([buy(2), buy(6), bag(player)[86_202]]).toEqual([0, 1, had - 8])
  expect('damage' in sweet && 'damage' in plain && Number(sweet.damage) > Number(plain.damage)).toBe(true)
})
