import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'

const SLOW = { timeout: 180_000 }

/** From the lineup to the end of the battle. */
async function fight(game: Game): Promise<void> {
  await game.tap('JJCQueAlert > 挑战')
  for (let turn = 0; turn < 300 && !game.sees('FightResult2View.ok_b'); turn++) await game.pass(1000)
  await game.settle(500)
  await game.tap('FightResult2View.ok_b')
  await game.settle(3000)
}

test('she fights her way onto the ladder and stands there after a reload', SLOW, async () => {
  const game = await enter('old1')
  const ladder = () => retrv('JingJiProxy').classic
  await game.tap('京城', '竞技场', 'JJCEnter > 竞技场')
  expect(game.shown).toEqual(['JJCNewMainScreen'])
  const [target] = ladder().opponents
  await game.tap('挑战')
  await fight(game)
  expect(game.shown).toEqual(['JJCNewMainScreen'])
  expect([ladder().rank, ladder().chances]).toEqual([target?.rank, 4])
  await game.reload()
  await game.open('JJCNewMainScreen')
  expect(game.text('ladder_ui')).toContain(ladder().rank_text)
  expect(ladder().rank).toBe(target?.rank)
})

test('three teams fight for a place on the ladder of the empress', SLOW, async () => {
  const game = await enter('old1')
  const ladder = () => retrv('JingJiProxy').empress
  await game.tap('京城', '竞技场', 'JJCEnter > 女皇竞技场')
  expect(game.shown).toEqual(['NHJJCMainScreen'])
  await game.tap('挑战')
  await fight(game)
  expect(game.shown).toEqual(['NHJJCMainScreen'])
  expect(ladder().chances).toBe(4)
})
