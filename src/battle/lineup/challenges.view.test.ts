/*
 * Runs the lineup popup inside a whole simulated game. A test enters as a named member, opens the
 * popup for one team_id, taps its buttons, and then reads what floated, which views were shown and
 * what the proxies hold. Where the member lacks the state that a test needs, it is written
 * straight into the proxies before the tap that depends on it.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import type { List } from '#engine/kit/List'

const ALERT = 'ActyJMWJQueenAlert'

test('an event boss refuses her without a try; with one, the lineup that she sees fights', async () => {
  const game = await enter('m1')
  // With both counts at 0 the first tap has to float the refusal. Setting actboss_free to 1
  // further down is what lets the second tap through.
  Object.assign(retrv('Acty2Proxy'), { actboss_free: 0, actboss_item: 0 })
  await game.open(ALERT, { param: { team_id: lingyao_team.nianshou, id: 1 } })
  await game.tap('quere_b')
  expect(game.page.floats()).toContain(Lang.actboss09)
  // Two heroes are stored for this team alone, so a battle that took her main team instead would
  // fail the last check.
  const two = retrv('HeroProxy').get_team().slice(0, 2)
  retrv('HeroProxy').set_team(two, lingyao_team.nianshou)
  retrv('Acty2Proxy').actboss_free = 1
  await game.tap('quere_b')
  const { mode, hero_data } = retrv('FubenProxy').loadinfo ?? {}
  expect(game.shown.slice(1)).toEqual(['FightView'])
  expect(mode).toBe(battle_mode.nianshou)
  // Integer keys come out of Object.values in ascending order, so this compares the places as well
  // as the heroes.
  expect(Object.values(hero_data?.[1] ?? {}).map(({ id }) => id)).toEqual(retrv('HeroProxy').get_chuzhan_team(two))
})

test.each([
  ['act155_ending', (game: Game) => game.open('Acty152Screen', { act_id: 155 })],
  ['act256_ending', (game: Game) => game.open('SHTYScreen')],
])('a lineup that is still open when its event has ended begins no battle: %s', async (who, enter_event) => {
  const game = await enter(who)
  await enter_event(game)
  await game.tap('挑战')
  await game.pass(95_000)
  await game.tap('quere_b')
  // The popup is still the last view shown, and the one float is the whole list: a second message
  // would fail too.
  expect([game.shown.at(-1), game.page.floats()]).toEqual([ALERT, [Lang.acty_ty005]])
})

test('her main heroes fight where she has set none, with the spirits that she sets; one tap fills the lineup', async () => {
  const game = await enter('old1')
  const team_id = lingyao_team.fwp
  await game.open(ALERT, { param: { team_id, id: 1 } })
  await game.tap('bar.list.1', 'all_list.list.4', 'bc_b')
  const fighters = retrv('HeroProxy').fighters_of(team_id)
  expect(fighters).toMatchObject({
    heroes: retrv('HeroProxy').get_team(),
    spirits: retrv('LingYaoProxy').get_team(team_id),
  })
  expect([fighters.spirits.length, game.part<List>('elf_list').data?.length]).toEqual([4, 4])
  await game.tap('bar.list.0', 'fun2_b', 'bc_b')
  expect(retrv('HeroProxy').get_team(team_id)).toHaveLength(5)
})

test('the guild trial is closed at night, but may be previewed', async () => {
  // Month 2 is March, and hour 4 - 8 = -4 rolls back a day: 20:00 UTC on 2 March, which is 04:00
  // on 3 March at UTC+8.
  const game = await enter('m1', { epoch: Date.UTC(2026, 2, 3, 4 - 8) })
  await game.open(ALERT, { param: { team_id: lingyao_team.ghDungoen, id: 1 } })
  await game.tap('quere_b')
  expect(game.page.floats()).toContain(Lang.shilain39)
  await game.tap('预览')
  Tools.fresh_view('force_end', 'FightView')
  await game.settle()
  expect(game.text('FightResult2View')).toContain(Lang.uniontrail87)
})

test('a side story that she cannot pay for starts nothing', async () => {
  const game = await enter('m1')
  retrv('DataProxy').set_currency(itemtype.TILI, 59)
  // Uses as many as are free, so that the battle has to be paid for.
  retrv('StoryProxy').fuben_use = retrv('StoryProxy').fuben_free_num
  await game.open(ALERT, { param: { team_id: lingyao_team.fwp, id: 2 } })
  await game.tap('most_b')
  expect(retrv('FubenProxy').loadinfo).toBeUndefined()
  expect(game.shown).toContain(ALERT)
})
