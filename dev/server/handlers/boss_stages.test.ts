/*
 * Plays through battles, sweeps and the quiz of the boss stages by calling the handlers directly.
 * The helpers of a room share one role without tickets, so calls build on each other: each one
 * uses up free battles, tickets or lives that the next will miss. Their order within an
 * expectation is therefore part of the test.
 */
import { expect, test } from 'vitest'
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { raid_end } from '#pvp/state/raid_rules'
import { boss_ask, boss_fight, boss_sweep, QUESTIONS } from '#stage/state/bosses/boss_rules'
import { give, owned, take } from '../give'
import { profile } from '../profile'
import { two_roles } from '../two_roles'
import { handlers } from './boss_stages'

const NOON = Date.UTC(2026, 2, 4, 4)
const TICKET = item(OZ_ITEM.wsl)

function room() {
  const { her, as } = two_roles('m1', NOON)
  Object.assign(profile(her), { user_vip: 1, tg_jying_stage: 10_008 })
  // Takes away whatever tickets she starts with, so that later counts begin at 0.
  take(as(her), item(OZ_ITEM.wsl, owned(as(her), TICKET)))
  const begin = (stage: number) => handlers.CS_WSF_FRESH?.({ stage, type: boss_ask.fight }, as(her))
  const end = (stage: number, left = 0) => handlers.CS_WSF_BATTLE?.({ stage, left }, as(her)).state
  // Beginning answers with an object even when she may not fight, so the battle is ended all the
  // same and its state is what the tests see.
  const fight = (stage: number, left?: number) => begin(stage) && end(stage, left)
  const sweep = (num: number, later = 0) => handlers.CS_WSF_YJSD?.({ stage: 1, num }, as(her, later)).state
  const repeat = () => handlers.CS_WSF_BATTLE?.({ stage: 1, type: raid_end.swept }, as(her)).state
  return { her, as, end, fight, sweep, repeat }
}

test('only a battle that has begun fells a boss, once; later ones take tickets, and the day has an end', () => {
  const { her, as, end, fight, sweep } = room()
  expect(() => end(1)).toThrow()
  expect([sweep(1), fight(3), fight(1)]).toEqual([boss_sweep.unfelled, boss_fight.locked, boss_fight.done])
  // The first end has used up the battle that was begun, so a second one has nothing to settle.
  expect(() => end(1)).toThrow()
  // two battles a day are free, three are all that there are
  expect([sweep(2), sweep(1)]).toEqual([boss_sweep.no_ticket, boss_sweep.done])
  // Two battles are behind her, so the third costs a ticket that she lacks. The refusal is not
  // counted, or the next line would find the day spent.
  expect([fight(2), owned(as(her), TICKET)]).toEqual([boss_fight.no_ticket, 0])
  give(as(her), item(OZ_ITEM.wsl, 2))
  // With 40 of the boss's life left the battle is still done and costs one ticket of the two,
  // although nothing is felled.
  expect([fight(2, 40), owned(as(her), TICKET)]).toEqual([boss_fight.done, 1])
  expect(fight(2)).toBe(boss_fight.spent)
})

test('a boss whose lives are gone rests, and then has all of them again', () => {
  const { her, fight, sweep, repeat } = room()
  profile(her).user_vip = 14
  const { done, resting } = boss_sweep
  expect([repeat(), fight(1), sweep(3)]).toEqual([boss_fight.unfelled, boss_fight.done, resting])
  // The battle, one repetition and one sweep use up three lives; after that both ways of repeating
  // find the boss resting.
  expect([repeat(), sweep(1), sweep(1), repeat()]).toEqual([boss_fight.done, done, resting, boss_fight.resting])
  expect(sweep(1, 1801)).toBe(done)
})

test('each question of a day is answered once', () => {
  const { her, as } = room()
  const answer = () => handlers.CS_WSF_DATI?.({ aid: 1 }, as(her)) ?? {}
  expect(answer()).toEqual({})
  handlers.CS_WSF_XUANZE?.({ type: 1 }, as(her))
  // She answers 1 every time, so only the questions whose right choice is the first should bring a
  // buff.
  const right = Array.from({ length: QUESTIONS }, answer).filter(({ answer: own, u_answer }) => own === u_answer)
  expect(answer()).toEqual({})
  expect(handlers.CS_WSF_MAIN?.({}, as(her)).guessData).toMatchObject({
    answered_num: QUESTIONS,
    buff_add: right.map(() => expect.any(Number)),
  })
})
