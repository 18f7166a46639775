/*
 * Plays a guild's weekly trial through its request handlers, with two members of one guild and a
 * clock moved by hand. `on_monday` gives each test its guild and the calls to open, fight and
 * look, whose last argument is the seconds since Monday at eight. A trial has to be opened before
 * the fights, and later steps rest on the blows and gifts before them.
 */
import { expect, test } from 'vitest'
import { streak_claim, trial_claim, trial_fight, trial_opening } from '#guild/state/trials/rules'
import { DAY, HOUR, week_start } from './daily'
import { guild_mates } from './guild_mates'
import { bag } from './handlers/bag'
import { handlers } from './handlers/guild_trial'
import { type Player, seconds } from './World'

/** What the first boss leaves. */
const SUGAR = 86_202

/** Who leads a guild and another member of it, and how either comes to the server so long after eight on a Monday. */
function on_monday() {
  const { leader, other, as } = guild_mates(week_start({ now: seconds() }) + 7 * DAY + 8 * HOUR)
  const open = (player: Player, difficulty = 1, later = 0) =>
    handlers.CS_UNIONTL_KAIQI?.({ difficulty }, as(player, later)).state
  const fight = (player: Player, stage_id: number, damage: number, later = 0) =>
    handlers.CS_UNIONTL_FIGHT?.({ stage_id, damage }, as(player, later)) ?? { state: 0 }
  const look = (player: Player, later = 0) =>
    handlers.CS_UNIONTL_MAIN?.({}, as(player, later)) ?? { boss_hp: 0, stage_id: 0 }
  return { leader, other, as, open, fight, look }
}

test('one trial a week, which who leads opens, in the order of their difficulty and not by night or on a Sunday', () => {
  const { leader, other, open } = on_monday()
  const { no_right, closed, locked, done, opened } = trial_opening
  // Twenty hours after eight is four on Tuesday morning, before dawn, and six days after is
  // Sunday. None of the four refusals may open the trial, or the leader's first try below would
  // not be `done`.
  expect([open(other), open(leader, 2), open(leader, 1, 20 * HOUR), open(leader, 1, 6 * DAY)]).toEqual([
    no_right,
    locked,
    closed,
    closed,
  ])
  expect([open(leader), open(leader), open(leader, 1, 7 * DAY)]).toEqual([done, opened, done])
})

test('two members fell a boss once: the next stands, and who comes too late keeps her fight', () => {
  const { leader, other, open, fight, look } = on_monday()
  open(leader)
  const first = look(leader)
  const strong = (first.boss_hp ?? 0) + 1
  expect(fight(other, 1, strong)).toMatchObject({ state: trial_fight.done, res_hp: 0, num: 0 })
  // A refused fight costs no try and leaves no mark: below she still has `num` 1 and an empty
  // `has_damage`.
  expect(fight(leader, 1, 1000).state).toBe(trial_fight.felled)
  expect(look(leader)).toMatchObject({ stage_id: 2, num: 1, has_damage: [] })
  expect(fight(leader, 2, 1000)).toMatchObject({ state: trial_fight.done, num: 0 })
  expect(look(other)).toMatchObject({ stage_id: 2, has_damage: [1] })
  expect(look(other).boss_hp).toBeLessThan(500_000)
})

test('a login gift brings another fight; awards come once, to who has fought enough', () => {
  const { leader, other, as, open, fight, look } = on_monday()
  open(leader)
  fight(leader, 1, look(leader).boss_hp ?? 0)
  // The second boss stands, so it is only the lack of a try that stops her.
  expect(fight(leader, 2, 1).state).toBe(trial_fight.no_tries)
  const gift = (day: number) => handlers.CS_UNIONTL_LXDL_LQ?.({ day }, as(leader)).state
  expect([gift(2), gift(1), gift(1)]).toEqual([streak_claim.early, streak_claim.done, streak_claim.twice])
  expect(fight(leader, 2, 1).state).toBe(trial_fight.done)

  // Read after the gift, so that only the claim can raise it.
  const before = bag(leader)[SUGAR] ?? 0
  const claim = (player: Player, stage_id: number) => handlers.CS_UNIONTL_LQTQAWARD?.({ stage_id }, as(player)).state
  expect([claim(other, 1), claim(leader, 2), claim(leader, 1), claim(leader, 1)]).toEqual([
    trial_claim.nothing,
    trial_claim.nothing,
    trial_claim.done,
    trial_claim.nothing,
  ])
  expect(bag(leader)[SUGAR]).toBeGreaterThan(before)
})

test('once all bosses have fallen, her best fight is repeated, and no other is fought', () => {
  const { leader, as, open, fight, look } = on_monday()
  open(leader)
  // With the gift she has two fights a day, ten in five days for nine bosses. The boss is looked
  // up before each fight, because the last one may have felled it.
  for (let day = 0; day < 5; day++) {
    handlers.CS_UNIONTL_LXDL_LQ?.({ day: day + 1 }, as(leader, day * DAY))
    for (const _ of [1, 2]) fight(leader, look(leader, day * DAY).stage_id ?? 0, 10_000_000, day * DAY)
  }
  expect(look(leader, 5 * DAY)).toMatchObject({ stage_id: 9, boss_hp: 0, num: 1 })
  expect(fight(leader, 9, 5, 5 * DAY).state).toBe(trial_fight.felled)
  // `type` 1 asks for the repeat, which uses up the day's try. The reported 10 ** 12 must not
  // count: none of her own fights reported more than 10_000_000.
  const sweep = handlers.CS_UNIONTL_FIGHT?.({ stage_id: 9, type: 1, damage: 10 ** 12 }, as(leader, 5 * DAY))
  expect(sweep).toMatchObject({ state: trial_fight.done, num: 0 })
  expect(sweep?.damage).toBeLessThan(10 ** 9)
})
