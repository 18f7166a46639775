/*
 * Plays the beast's event through the real views against the development server: blows, help for
 * friends, boons, surge and the special skill. Most tests first change the data kept for a visit,
 * then walk in by taps and compare den, floating words or visible buttons. Data changed after
 * entering reaches the client only through a reload, which is why a reload follows each such
 * change.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { layers } from '#core/views/layers'
import { enter } from '#dev/member/enter'
import { act_run } from '#dev/server/calendar'
import type { Visit } from '#dev/server/define'
import { kept } from '#dev/server/handlers/beast'
import { unhurt } from '#dev/server/wounded'
import { STRIKER } from '../state/beast/rules'

const events = () => retrv('Acty2Proxy')

test('she strikes the beast, is struck, and chooses a boon once her healer is ready', async () => {
  const game = await enter('act264')
  await game.tap('年兽来袭')
  await game.settle(3500)
  await game.tap('进入战区')
  const { blood } = events().den.beast
  for (let blow = 0; blow < 5; blow++) await game.tap('挑战')
  const { beast, hero, struck, best } = events().den
  expect([beast.blood < blood, struck, best > 0]).toEqual([true, 5, true])
  expect(hero && hero.hero_blood < hero.HP).toBe(true)
  // The sixth blow is beyond the day's five and is answered with words only.
  await game.tap('挑战')
  expect(game.page.floats().at(-1)).toBe(Lang.dns20[6])
  const figure = game.part('boss.figure')
  const { words_g } = layers()
  // The y of the stage grows downwards, so this holds the floating words below four fifths of the
  // figure, and thus below the spot where blows land.
  expect(words_g.toStage(0, 0).y).toBeGreaterThan(figure.toStage(0, 0.8 * figure.height).y)
  await game.tap('healer_ui.figure')
  // With the alert on top, the words are back at the middle and no longer at the screen's own
  // height.
  expect([game.shown.at(-1), words_g.verticalCenter]).toEqual(['Acty264SkillAlert', 0])
  await game.tap('Acty264SkillAlert.close_b', '择福', 'ActySelectZY.pick_b')
  expect(Object.values(events().den.boons)).toEqual([20])
  expect(game.page.floats().at(-1)).toMatch(/^获得“..”之福$/)
  await game.reload()
  await game.tap('年兽来袭')
  // After the reload the blows, the wounds and the spent energy must come back from the server,
  // not from the client's memory.
  expect([events().den.struck, events().den.hero?.hero_blood, events().den.energy]).toEqual([5, hero?.hero_blood, 0])
})

test('she helps three friends a day, each of them once; all else she is told without asking the server', async () => {
  const friend = (user_id: number, today_assist: number) => ({ user_id, name: `友${user_id}`, qinmi: 1, today_assist })
  const game = await enter('act264', {
    answers: {
      CS_DNS_HELP_LIST: { data: [friend(50, 0), friend(60, 0), friend(70, 1)] },
      // One help already reports a count of 3, so the next friend meets the daily limit without
      // three real helps.
      CS_DNS_FIGHT: ({ to_id }) => ({ state: 8, to_id, personalUpdate: { assist_num: 3 } }),
    },
  })
  await game.tap('年兽来袭')
  await game.settle(3500)
  await game.tap('进入战区', '支援', '友70 > 已支援', '友60 > 支援', '友50 > 支援')
  // Three buttons are tapped but one request leaves: friend 70 was helped today and friend 50
  // comes after the limit. The floats below stand in the order of the taps.
  expect(game.page.sent(OZ_NETS.CS_DNS_FIGHT).map(({ to_id }) => to_id)).toEqual(['60'])
  expect(game.page.floats()).toEqual([Lang.dns58, Lang.dns61, Lang.dns20[10]])
})

test('once her boons are full her healer heals the wounded striker, and else makes a blow stronger', async () => {
  const prepare = (visit: Visit): void => {
    const run = act_run(visit, 264)
    // All five boons stand at 100, so the pick has none left to raise, and with 1 life the striker
    // has much to heal.
    if (run) Object.assign(kept(run), { energy: 10, boons: { 17: 100, 2: 100, 3: 100, 4: 100, 6: 100 } })
    if (run) kept(run).wounds.hp[STRIKER] = 1
  }
  const game = await enter('act264', { prepare })
  await game.tap('年兽来袭')
  await game.settle(3500)
  await game.tap('进入战区', '择福', 'ActySelectZY.pick_b')
  const { hero, energy, surge } = events().den
  expect([Number(hero?.hero_blood) > 1, energy, surge]).toEqual([true, 0, 0])
  const run = act_run(game.visit, 264)
  // Energy is filled again and the wounds are taken away, so that this time the button offers the
  // surge.
  if (run) Object.assign(kept(run), { energy: 10, wounds: unhurt() })
  await game.reload()
  await game.tap('年兽来袭', '蓄势')
  expect(events().den.surge).toBeGreaterThan(0)
})

test('full energy makes the first blow of an unhurt striker stronger; once he is hurt it brings a boon', async () => {
  const prepare = (visit: Visit): void => {
    const run = act_run(visit, 264)
    if (run) Object.assign(kept(run), { energy: 10, offer: [17, 2, 3] })
  }
  const game = await enter('act264', { prepare })
  await game.tap('年兽来袭')
  await game.settle(3500)
  await game.tap('进入战区')
  // The order is surge, then choice. Exactly one of them is seen each time, and the first blow
  // turns one into the other because the beast strikes back.
  const offered = () => ['蓄势', '择福'].map((words) => game.sees(words))
  const unhurt_offer = offered()
  await game.tap('挑战')
  expect([unhurt_offer, offered()]).toEqual([
    [true, false],
    [false, true],
  ])
  const run = act_run(game.visit, 264)
  if (run) kept(run).wounds = unhurt()
  await game.reload()
  await game.tap('年兽来袭', '蓄势')
  // The surge spends the energy and leaves the boons empty, although an offer had been prepared.
  expect(events().den).toMatchObject({ energy: 0, surge: 101, boons: {} })
})

test('a special skill tells how long it works, and then that it has been used today', async () => {
  const begin = (visit: Visit): void => {
    const run = act_run(visit, 264)
    // The skill ends 60 seconds from now, and settling for 60,000 ms below brings the clock to
    // that end.
    if (run) kept(run).skills[136] = { mid: 136, act_id: 264, time: visit.now, end_time: visit.now + 60 }
  }
  const game = await enter('act264', { prepare: begin })
  await game.tap('年兽来袭')
  await game.settle(3500)
  await game.tap('进入战区', '绝技')
  const seen = () => [Lang.dns72[4], 'trigger_b'].map((part) => game.sees(part))
  const working = seen()
  await game.settle(60_000)
  // The button is missing both while the skill works and after it; only the words for a used skill
  // appear.
  expect([working, seen()]).toEqual([
    [false, false],
    [true, false],
  ])
})
