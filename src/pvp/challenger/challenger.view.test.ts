/*
 * Plays the challenger's arena through its screens against the development server: duels, healing,
 * talents and the change of rivals in the morning. Each test enters with the palaces prepared,
 * taps as a player would, and then compares JingJiProxy or what is shown with what it expects.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { state_changed } from '#core/views/changed'
import { enter } from '#dev/member/enter'
import { fight } from '#dev/member/fight'
import { in_palaces } from '#dev/member/palaces'
import type { Visit } from '#dev/server/define'
import { purse } from '#dev/server/handlers/purse'
import type { GameButton } from '#ui/buttons/GameButton'
import { healing, talent_lesson } from '../state/wounded'

/**
 * Months count from 0, and 4:00 UTC is noon at UTC+8.
 */
const NOON = Date.UTC(2026, 2, 4, 4)

test('her challenger keeps the wounds of a duel, also after a reload, until she is healed', async () => {
  const game = await enter('top1', { epoch: NOON, prepare: in_palaces([12, 3, 0]) })
  // A function, because the proxy has to be looked up again after the reload.
  const arena = () => retrv('JingJiProxy')
  const life = () => arena().challenger.fighters[0] ?? { hp: 0, max: 0 }
  await game.tap('京城', '竞技场', 'JJCEnter > 跨服竞技场', Lang.palace_challenger)
  await fight(game, '2倍积分 > 挑战')
  const { num, succ_fail } = arena().jht_data
  const { succ, fail } = succ_fail
  // The duel may be won or lost: wins and losses together make 1, and there are points only for a
  // win.
  expect([arena().jht_pvp_num, succ + fail, num > 0]).toEqual([1, 1, succ === 1])
  const { hp, max } = life()
  expect(hp).toBeLessThan(max)
  await game.reload()
  await game.tap('京城', '竞技场', 'JJCEnter > 跨服竞技场', Lang.palace_challenger)
  expect(life()).toEqual({ hp, max })
  await game.tap('heal_b', 'AlertView.ok_b')
  expect(life().hp).toBe(max)
})

test('whether she can pay for healing is the server’s to say, whatever it takes for it', async () => {
  const prepare = (visit: Visit) => {
    in_palaces([12, 3, 0])(visit)
    // Emptied after in_palaces has run, so that it stays empty whatever the preparation puts
    // there.
    purse(visit.player)[itemtype.YINBI] = 0
  }
  // The answer is fixed: healing is done and leaves 700 life. The client has to ask despite the
  // empty purse and then take over this number.
  const answers = { CS_KFJJC_JHT_REHP: { state: healing.done, up: { hp: 700 } } }
  const game = await enter('top1', { epoch: NOON, prepare, answers })
  await game.open('JHTMainScreen')
  const { challenger } = retrv('JingJiProxy')
  challenger.set_hp(0, 1)
  // The proxy was changed directly, so the views have to be told before the tap.
  state_changed()
  await game.tap('heal_b', 'AlertView.ok_b')
  expect(challenger.fighters[0]?.hp).toBe(700)
})

test('a talent costs a point of the season hero, and strengthens her in the next duel', async () => {
  const game = await enter('top1', { epoch: NOON, prepare: in_palaces([12, 3, 0]) })
  const { challenger } = retrv('JingJiProxy')
  await game.open('JHTMainScreen')
  const { points } = challenger
  await game.tap('天赋技能', '攻势 > 升级')
  // Talent type 1 now stands at level 1, for one point.
  expect([challenger.points, retrv('JingJiProxy').own_challenger.skill]).toEqual([points - 1, { 1: 1 }])
})

test('without a point the next level of a talent looks closed, and a tap tells why', async () => {
  const game = await enter('top1', { epoch: NOON, prepare: in_palaces([12, 3, 0]) })
  const { challenger } = retrv('JingJiProxy')
  await game.open('JHTMainScreen')
  await game.tap('天赋技能')
  const button = () => game.part<GameButton>('攻势 > up_b')
  expect(button().dimmed).toBe(false)
  challenger.take({ points: 0 })
  state_changed()
  await game.settle()
  expect(button().dimmed).toBe(true)
  // An answer of success lies ready, so the talents that stay empty show that the tap was refused
  // before anything was learned.
  game.server.by_hand({ CS_KFJJC_JHTSKILL_LVUP: { state: talent_lesson.done, num: 1 } })
  await game.tap('攻势 > 升级')
  expect([game.page.floats().at(-1), challenger.talents[0]]).toEqual([Lang.nwsjjc24[3], {}])
})

test('who looks at her rivals all night finds others in the morning, and can challenge them', async () => {
  const game = await enter('top1', { epoch: Date.UTC(2026, 2, 4, 15, 59), prepare: in_palaces([12, 3, 0]) })
  const listed = () => retrv('JingJiProxy').jht_pvp_inf.map(({ to_id }) => to_id)
  await game.open('JHTMainScreen')
  const yesterday = listed()
  // From 23:59 at UTC+8, 7 hours and 2 minutes lead to 7:01, with the screen open all the while.
  await game.rest(7 * 3_600_000 + 120_000, 10_000)
  expect(listed()).not.toEqual(yesterday)
  await game.tap('JHTMainRender > 挑战')
  await game.settle(3000)
  expect(game.shown).toContain('FightView')
})
