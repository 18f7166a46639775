import { expect, test } from 'vitest'
import { OZ_ITEM } from '#core/names/named-items'
import { boss_ask, boss_fight, QUESTIONS, quiz_answer } from '#stage/state/bosses/boss_rules'
import { give, item, owned, take } from '../give'
import { profile } from '../profile'
import { two_roles } from '../two_roles'
import { handlers } from './boss_stages'

const NOON = Date.UTC(2026, 2, 4, 4)
const TICKET = item(OZ_ITEM.wsl)[0] ?? { type: 0, id: 0 }

function room() {
  const { her, as } = two_roles('m1', NOON)
  Object.assign(profile(her), { user_vip: 1, tg_jying_stage: 10_008 })
  take(as(her), item(OZ_ITEM.wsl, owned(as(her), TICKET)))
  const begin = (stage: number) => handlers.CS_WSF_FRESH?.({ stage, type: boss_ask.fight }, as(her)).state
  const end = (stage: number, left = 0) => handlers.CS_WSF_BATTLE?.({ stage, left }, as(her)).state
  const sweep = (num: number) => handlers.CS_WSF_YJSD?.({ stage: 1, num }, as(her)).state
  return { her, as, begin, end, sweep }
}

test('only a battle that has begun fells a boss, once; later ones take tickets, and the day has an end', () => {
  const { her, as, begin, end, sweep } = room()
  expect([end(1), sweep(1), begin(3)]).toEqual([boss_fight.faulty, boss_fight.unfelled, boss_fight.locked])
  expect([begin(1), end(1), end(1)]).toEqual([boss_fight.done, boss_fight.done, boss_fight.faulty])
  // two battles a day are free, three are all that there are
  expect([sweep(2), sweep(1)]).toEqual([boss_fight.no_ticket, boss_fight.done])
  expect([begin(2), owned(as(her), TICKET)]).toEqual([boss_fight.no_ticket, 0])
  give(as(her), item(OZ_ITEM.wsl, 2))
  expect([begin(2), end(2, 40), owned(as(her), TICKET)]).toEqual([boss_fight.done, boss_fight.done, 1])
  expect(begin(2)).toBe(boss_fight.spent)
})

test('a boss whose lives are gone rests, and then has all of them again', () => {
  const { her, as, begin, end, sweep } = room()
  profile(her).user_vip = 14
  expect([begin(1), end(1), sweep(3), sweep(2), sweep(1)]).toEqual([
    boss_fight.done,
    boss_fight.done,
    boss_fight.resting,
    boss_fight.done,
    boss_fight.resting,
  ])
  expect(handlers.CS_WSF_YJSD?.({ stage: 1, num: 1 }, as(her, 1801)).state).toBe(boss_fight.done)
})

test('each question of a day is answered once', () => {
  const { her, as } = room()
  const answer = () => handlers.CS_WSF_DATI?.({ aid: 1 }, as(her))
  expect(answer()?.state).toBe(quiz_answer.none)
  handlers.CS_WSF_XUANZE?.({ type: 1 }, as(her))
  const states = Array.from({ length: QUESTIONS }, () => answer()?.state)
  const right = states.filter((state) => state === quiz_answer.right)
  expect([states.includes(quiz_answer.none), answer()?.state]).toEqual([false, quiz_answer.none])
  expect(handlers.CS_WSF_MAIN?.({}, as(her)).own?.quiz.buff_add).toHaveLength(right.length)
})
