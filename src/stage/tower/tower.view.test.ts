import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { owned } from '#dev/server/give'

const tower = () => retrv('PickStarProxy')
const keys = ({ visit }: Game) => owned(visit, { type: 4, id: OZ_ITEM.tyao })

async function until(game: Game, target: string): Promise<void> {
  for (let turn = 0; turn < 200 && !game.sees(target); turn++) await game.pass(1000)
  expect(game.sees(target), target).toBe(true)
  await game.settle(500)
}

/** In the tower with the day's squad. */
async function climbing(who: string): Promise<Game> {
  const game = await enter(who)
  await game.open('PickStarScreen')
  await game.tap('PickStarHeroSelect.quere_b', 'AlertView.ok_b')
  await game.settle(3000)
  return game
}

test('a floor costs a key; a win opens the next, wounds stay, and both are there after a reload', {
  timeout: 120_000,
}, async () => {
  const game = await climbing('m1')
  const [floor, before] = [tower().max_tower, keys(game)]
  await game.tap('挑战', 'tzhan_b')
  await until(game, 'FightResult2View.ok_b')
  const wounded = JSON.stringify(tower().team_data)
  await game.tap('FightResult2View.ok_b')
  await game.settle(2000)
  expect([tower().max_tower, keys(game)]).toEqual([floor + 1, before - 1])
  expect(game.text()).toContain(`第${floor + 3}层`)
  await game.reload()
  await game.open('PickStarScreen')
  expect([game.shown, JSON.stringify(tower().team_data)]).toEqual([['PickStarScreen'], wounded])
})
