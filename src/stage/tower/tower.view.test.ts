/*
 * Plays the tower through the client's own views against the dev server, with time moved on by the
 * tests. climbing brings a member to the list of floors with the squad already chosen; from there
 * a test taps, lets time pass and compares the windows shown, the proxy's state and the keys
 * counted. The last tests start just before dawn, when the day of the tower changes.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { lingyao_team } from '#core/names/hero'
import { OZ_ITEM } from '#core/names/named-items'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import type { Visit } from '#dev/server/define'
import { owned, take } from '#dev/server/give'
import { ascent } from '#dev/server/handlers/tower'

const tower = () => retrv('PickStarProxy')
/**
 * Counted on the server's side of the visit, not in the client.
 */
const keys = ({ visit }: Game) => owned(visit, { type: 4, id: OZ_ITEM.tyao })

async function until(game: Game, target: string): Promise<void> {
  // At most 200 steps of one second; if the target does not show by then, the expectation below
  // fails and names it.
  for (let turn = 0; turn < 200 && !game.sees(target); turn++) await game.pass(1000)
  expect(game.sees(target), target).toBe(true)
  await game.settle(500)
}

/** In the tower with the day's squad. */
async function climbing(who: string, { floor, epoch }: { floor?: number; epoch?: number } = {}): Promise<Game> {
  // A floor sets how far the player has climbed before the client enters; without one, or with 0,
  // the account stays as it is.
  const prepare = ({ player }: Visit) => void (floor && Object.assign(ascent(player), { floor }))
  const game = await enter(who, { prepare, ...(epoch && { epoch }) })
  // The preselected squad is smaller than the most allowed, so confirming it raises the question
  // that ok_b answers.
  await game.tap('京城', 'pssbtower', 'PickStarHeroSelect.quere_b', 'AlertView.ok_b')
  await game.settle(6000)
  return game
}

test('a floor costs a key; a win opens the next, wounds stay, and both are there after a reload', async () => {
  const game = await climbing('m1')
  const floor = tower().max_tower
  const before = keys(game)
  await game.tap('挑战', 'tzhan_b')
  await until(game, 'FightResult2View.ok_b')
  // Kept as text before the reload, to compare with what the server gives back after it.
  const wounded = JSON.stringify(tower().team_data)
  await game.tap('FightResult2View.ok_b')
  await game.settle(2000)
  expect([tower().max_tower, keys(game)]).toEqual([floor + 1, before - 1])
  // The list reaches two floors above the highest cleared: from 10, a win gives 11 and the list
  // ends at 13, which is floor + 3.
  expect(game.text()).toContain(`第${floor + 3}层`)
  await game.reload()
  await game.open('PickStarScreen')
  expect([game.shown, JSON.stringify(tower().team_data)]).toEqual([['PickStarScreen'], wounded])
})

test('the spirits, the formation and the weapon of her main lineup climb with the squad', async () => {
  await climbing('old1')
  const [main, climbers] = [lingyao_team.default, lingyao_team.zxl].map((id) => retrv('HeroProxy').fighters_of(id))
  // Only the heroes may differ; everything else has to equal the main lineup.
  expect(climbers).toEqual({ ...main, heroes: tower().chuzhan_team })
  expect(main?.spirits).toHaveLength(3)
})

test('who breaks off a series stands before the next floor', async () => {
  const game = await climbing('old1')
  const floor = tower().max_tower
  await game.tap('挑战', '连续挑战')
  // It waits for two wins, so that the stop falls inside the series; should the 300 steps run out
  // first, the check of max_tower below fails.
  for (let turn = 0; turn < 300 && tower().max_tower < floor + 2; turn++) await game.pass(1000)
  await game.tap('zanting_b', 'AlertView.ok_b')
  await game.settle(2000)
  expect(game.shown).toEqual(['PickStarScreen', 'FastFightResultAlert'])
  expect(tower().max_tower).toBeGreaterThan(floor + 1)
  expect(game.text('PickStarScreen')).toContain(`第${tower().max_tower + 2}层`)
})

test('she is told when the lineup that climbs has been saved', async () => {
  const game = await climbing('m1')
  await game.tap('挑战', 'bar.list.0', 'LYaoTeamAlert.team_row.list.0', 'LYaoTeamAlert.bc_b')
  expect([game.page.floats().at(-1), game.shown.at(-1)]).toEqual(['出战阵容已保存', 'PickStarChallenge'])
  expect(tower().chuzhan_team).toHaveLength(4)
})

test('keys are bought where they are counted', async () => {
  const game = await climbing('m1')
  const before = keys(game)
  await game.tap('item_num', 'BuyAlertView.ok_b')
  expect(keys(game)).toBe(before + 1)
  await game.tap('挑战')
  // Called on the proxy itself while the challenge is open, so that its cost line has to follow
  // the second key.
  tower().show_tyao()
  await game.tap('BuyAlertView.ok_b')
  expect(game.text('cost_t')).toContain(`/${before + 2}`)
})

test('a floor far above her is tried in advance; then she climbs up to it in one go', async () => {
  const game = await climbing('top1')
  const before = keys(game)
  await game.tap('试炼', '摘星楼第1000层', 'tzhan_b', 'JJCQueAlert.quere_b')
  await until(game, 'FightResult2View.ok_b')
  await game.tap('FightResult2View.ok_b')
  await game.settle(2000)
  // The trial costs no key, and its floor is kept in sz_stage, apart from max_tower.
  expect([tower().sz_stage, keys(game), game.shown]).toEqual([1000, before, ['PickStarScreen', 'PickStarSZAlert']])
  await game.tap('PickStarSZAlert.close_b', '挑战', 'climb_b', 'PickStarYJSDAlert.ok_b')
  expect([tower().max_tower, keys(game), game.shown]).toEqual([1000, before - 1, ['PickStarScreen']])
})

test('a lost battle wounds both sides; supplies help a hero up', async () => {
  // With 200 floors cleared the next battle is too hard for this squad, so max_tower has to stay
  // at 200.
  const game = await climbing('old1', { floor: 200 })
  const wounds = () => [tower().monster_data, tower().team_data].map((side) => JSON.stringify(side))
  await game.tap('挑战', 'tzhan_b')
  await until(game, 'FightResult2View.ok_b')
  await game.tap('FightResult2View.ok_b')
  await game.settle(2000)
  const left = wounds()
  expect([tower().max_tower, tower().monster_data[0]?.hp_prc]).toEqual([200, 201])
  await game.reload()
  await game.open('PickStarScreen')
  expect(wounds()).toEqual(left)

  const fallen = tower().chuzhan_team[0] ?? 0
  expect(tower().team_data[fallen]?.hp_prc).toBe(0)
  await game.tap('挑战', 'tzhan_b')
  expect(game.page.floats().at(-1)).toContain('均已倒下')
  await game.tap('buji_b', 'hero_list.0', 'supply_list.0', 'use_b', 'BJAlert.quere_b')
  expect(Object.values(tower().team_data).filter(({ hp_prc }) => hp_prc === 30)).toHaveLength(1)
  await game.tap('TeamBJAlert.close_b', 'bar.list.0', 'LYaoTeamAlert.close_b')
  expect(game.shown).toEqual(['PickStarScreen', 'PickStarChallenge'])
})

test('what she has swept stays in sight when no key is left for more', async () => {
  const game = await climbing('old1')
  // Ten keys are left, just enough for one full series, so asking again is refused and the results
  // stay open.
  take(game.visit, item(OZ_ITEM.tyao), keys(game) - 10)
  await game.reload()
  await game.open('PickStarScreen')
  await game.tap('扫荡', 'sdang10_b')
  await game.settle(8000)
  await game.tap('again_b')
  expect([game.page.floats().at(-1), game.shown.at(-1)]).toEqual(['钥匙不足', 'PickStarSDJGuoAlert'])
})

test('a series climbs until something stops it, and sums up only itself', async () => {
  const game = await climbing('m1')
  const floor = tower().max_tower
  const before = keys(game)
  await game.tap('挑战', 'series_b')
  await until(game, 'FastFightResultAlert')
  // The keys spent tell how much was fought, and the summary has to name that number.
  const fought = before - keys(game)
  expect([tower().max_tower > floor, game.text('FastFightResultAlert')]).toEqual([
    true,
    expect.stringContaining(`${fought}`),
  ])
})

test('from the top of the tower no series goes on', async () => {
  const game = await climbing('top1', { floor: 2000 })
  await game.tap('挑战')
  expect([game.sees('tzhan_b'), game.sees('series_b')]).toEqual([true, false])
})

test('what she opens over the choice of her squad stays in front of it', async () => {
  const game = await enter('m1')
  await game.tap('京城', 'pssbtower', 'PickStarHeroSelect.tip_b')
  const { shown } = game
  // A little more than a minute lets the screen's clock run once, which must not open the choice
  // anew over the explanation.
  await game.pass(61_000)
  expect([shown.at(-1), game.shown]).toEqual(['GeneralExplainAlert', shown])
})

test('at dawn she goes on with what she has open, and then chooses a new squad, once', async () => {
  // 20:50 UTC is ten minutes before the tower's dawn, 5 o'clock at eight hours ahead of UTC; the
  // 15 minutes below carry the game past it.
  const game = await climbing('m1', { epoch: Date.UTC(2026, 11, 22, 20, 50) })
  await game.tap('成就')
  const { shown } = game
  await game.run(15 * 60_000)
  await game.settle()
  expect([shown.at(-1), game.shown]).toEqual(['PickStarAchieve', shown])
  await game.tap('PickStarAchieve.close_b')
  expect(game.shown).toEqual(['PickStarScreen', 'PickStarHeroSelect'])
  await game.tap('PickStarHeroSelect.quere_b', 'AlertView.ok_b')
  await game.settle(6000)
  expect(game.shown).toEqual(['PickStarScreen'])
})

test('a challenge that is open at dawn leads to the choice of a new squad', async () => {
  const game = await climbing('m1', { epoch: Date.UTC(2026, 11, 22, 20, 50) })
  await game.tap('挑战')
  await game.run(15 * 60_000)
  await game.tap('tzhan_b')
  // The outdated challenge gives way without a message, so the list of floats has to be empty.
  expect([game.shown, game.page.floats()]).toEqual([['PickStarScreen', 'PickStarHeroSelect'], []])
})

test('dawn brings keys, and the squad is chosen anew; who does not choose leaves the tower', async () => {
  const game = await climbing('m1', { epoch: Date.UTC(2026, 11, 22, 20, 50) })
  // All keys are taken first, so the 10 found after dawn can only be those of the new day.
  take(game.visit, item(OZ_ITEM.tyao), keys(game))
  expect(game.shown).toEqual(['PickStarScreen'])
  await game.run(11 * 60_000)
  await game.settle()
  expect(keys(game)).toBe(10)
  expect([tower().select_time, game.shown]).toEqual([0, ['PickStarScreen', 'PickStarHeroSelect']])
  await game.tap('PickStarHeroSelect.close_b')
  expect(game.shown).toEqual(['JingChengScreen'])
})
