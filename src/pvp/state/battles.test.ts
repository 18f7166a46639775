/*
 * Checks how a battle of the log is asked for, kept and shown again. The helper taps it through
 * `battles.show`, may feed a reply to `parser_data`, and lists replays, opened views and floating
 * texts in that order. Taps on the same page share what `Battles` has kept, so the order of the
 * `look` calls matters.
 */
import { expect, test } from 'vitest'
import { because_of } from '#core/cause'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { parser_data } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { type Playing, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { seen } from './battles'

const ask = { t: OZ_NETS.CS_TOWER_JJ_ZBXQ, id: 7, act_id: 537 } as const

/** She taps a battle of the log, and the answer comes if there is one. Says what she sees. */
function look(page: Playing, how: seen, answer?: object, from = ''): (string | undefined)[] {
  const replays: string[] = []
  retrv('FubenProxy').init_huifang_fight = () => void replays.push('battle')
  page.hush()
  retrv('JingJiProxy').battles.show(ask, how)
  const reply = { t: ask.t, state: 1, id: 7, type: 4, ...answer }
  // `take` reads `again` from the request to choose what to open, while `name_of` leaves it out,
  // so each way of seeing a battle finds the same entry.
  if (answer) because_of({ scene: from }, () => parser_data({ data: reply }, { ...ask, again: how }))
  const views = page.bodies('POP_VIEW').map(({ name }) => name)
  return [...replays, ...views, ...page.floats()]
}

// The texts are functions, so `Lang` is read when a case runs. State 0 floats `err01` with the
// reply's type, 4.
test.for([
  ['is unknown', { state: 0 }, () => [`${Lang.err01}  4`]],
  ['is no more', { state: 2 }, () => [Lang.jjc25]],
  ['is spoilt', { detail: { lzw: '???' } }, () => [Lang.jjc25]],
  ['is refused without a reason', { state: 3 }, () => []],
] as const)('a battle that %s cannot be seen, and is asked for again', ([, answer, texts]) => {
  const page = play()
  expect(look(page, seen.attacking, answer)).toEqual(texts())
  // The failed answer has stored nothing, so this second reply must bring the battle.
  expect(look(page, seen.detail, { detail: { mode: 5 } })).toEqual(['JJCXiangQingAlert'])
})

test('each tap says whether she sees the battle again, also after a lost answer and without a question', () => {
  const page = play()
  expect(look(page, seen.attacking)).toEqual([])
  expect(look(page, seen.detail, { detail: '{"mode":5}' })).toEqual(['JJCXiangQingAlert'])
  clock.step(10_000)
  const asked = page.sent(ask.t).length
  // One stored answer serves both the replay and the detail, without a reply.
  expect([look(page, seen.attacking), look(page, seen.detail)]).toEqual([['battle'], ['JJCXiangQingAlert']])
  clock.step(10_000)
  expect(page.sent(ask.t)).toHaveLength(asked)
})

test('an answer that finds her elsewhere shows nothing, and need not be asked for again', () => {
  const page = play()
  // `take` stores the battle before it asks `is_for_her`, so the next tap can replay it.
  expect(look(page, seen.attacking, { detail: { mode: 5 } }, 'PickStarScreen')).toEqual([])
  expect(look(page, seen.attacking)).toEqual(['battle'])
})
