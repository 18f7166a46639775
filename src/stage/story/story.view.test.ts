/*
 * Plays the story screens end to end against the development server: reading sections, side-story
 * battles, their costs and the exchange of fate points. Most steps tap through the interface as a
 * player would, while some send a message directly to test the answer to reports the screens would
 * not produce. Reloads in between show that a result was stored and not merely displayed. Each
 * test enters with an account of its own, prepared where it needs special goods or progress.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { give, owned, take } from '#dev/server/give'
import { side_story } from '#dev/server/handlers/story'
import { fate_points } from '../state/fate_offers'

const points = (): number => get_item_num(OZ_ITEM.yfd)
/**
 * Cloned, so that a record kept for comparison does not change along with the proxy's own object.
 */
const record = (type: number) => structuredClone(retrv('StoryProxy').fuben_info?.[type])

/**
 * Reports a fight's outcome without fighting it. pro_blood holds the life left to each boss,
 * joined by "|", where 0 means fallen.
 */
async function report(game: Game, type: number, battle_id: number, pro_blood: string): Promise<void> {
  Tools.cs_data({ t: OZ_NETS.CS_JQ_FIGHTRES, type, battle_id, pro_blood })
  await game.settle()
}

test('sections are read in order and pay once; the last opens the next chapter', async () => {
  const game = await enter('m1')
  const before = points()
  // The second section is tapped before the first has been read, which must give the text about
  // the order.
  await game.tap('征战', '纪事', '凤冠太重')
  expect(game.page.floats()).toEqual([Lang.jq_tips[1]])
  for (const title of ['雨停的那一天', '凤冠太重', '第一道圣旨', '不肯走的内侍']) {
    // Checked before each section, so the next chapter must stay hidden until the fourth is done.
    expect(game.sees('识人记')).toBe(false)
    await game.tap(title, 'AVGView.ok_b', 'PRewardAlert.ok_b')
  }
  await game.tap('StoryScreen.back_b', '纪事')
  expect(game.sees('史官又迟到了')).toBe(true)
  await game.reload()
  // This section was read before the reload. It opens again but shows no reward, and the points
  // stay at 80 for the four.
  await game.tap('征战', '纪事', '登基记', '凤冠太重', 'AVGView.ok_b')
  expect([points() - before, game.shown]).toEqual([80, ['StoryScreen']])
})

test('a side story tells its prologue once, and a real battle leaves wounds that outlast a reload', async () => {
  const game = await enter('m1')
  await game.tap('京城', 'pssbsidestory', '迟到的史书', 'AVGView.ok_b')
  const unhurt = record(1)
  await game.tap('tz_b', 'quere_b')
  // Ends the running battle at once, so the test need not wait for it.
  Tools.fresh_view('force_end', 'FightView')
  await game.settle()
  await game.tap('FightResult2View.ok_b')
  const after = record(1)
  expect(after).not.toEqual(unhurt)
  expect(game.text('cost_t')).toBe(`${Lang.acty7595}${retrv('StoryProxy').fuben_free_num}`)
  await game.reload()
  await game.tap('京城', 'pssbsidestory', '迟到的史书')
  // The second visit goes straight to the stage with no prologue, and the one free challenge used
  // is still counted.
  expect([game.shown, record(1), retrv('StoryProxy').fuben_use]).toEqual([['StoryFubenScreen'], after, 1])
})

test('bosses of whom the server keeps no wounds are whole, and have to be fought', async () => {
  // The answer leaves out blood on purpose: the screen must still show life bars and the battle
  // must deal damage.
  const stageMsg = [{ type: 1, stage: 3, purify_num: 12 }]
  const game = await enter('m1', { answers: { CS_JQ_FUBEN: { state: 1, stageMsg, num: 0 } } })
  await game.open('StoryFubenScreen', { type: 1 })
  expect(game.sees('boss_list.0.life_bar')).toBe(true)
  await game.tap('tz_b', 'quere_b')
  Tools.fresh_view('force_end', 'FightView')
  await game.settle()
  expect(Number(game.page.sent(OZ_NETS.CS_JQ_FIGHTRES)[0]?.damage)).toBeGreaterThan(0)
})

test('a series ends with the last boss, in a summary', async () => {
  const game = await enter('old1', {
    // 53 bosses have fallen, and of the present six only the third still lives. The series has to
    // bring the count to 60.
    prepare: ({ player }) =>
      void Object.assign(side_story(player, 1), { stage: 9, purify_num: 53, blood: [0, 0, 1, 0, 0, 0] }),
  })
  await game.open('StoryFubenScreen', { type: 1 })
  await game.tap('tz_b', 'many_b')
  let battles = 0
  // The bound of 20 battles makes the test fail instead of running on if the summary never
  // appears.
  for (; battles < 20 && !game.shown.includes('FastFightResultAlert'); battles++) {
    Tools.fresh_view('force_end', 'FightView')
    await game.settle()
    await game.pass(4000)
  }
  expect([record(1)?.purify_num, game.shown]).toEqual([60, expect.arrayContaining(['FastFightResultAlert'])])
})

test('where all bosses have fallen no battle is offered, and she is told why', async () => {
  const game = await enter('old1', {
    prepare: ({ player }) =>
      void Object.assign(side_story(player, 1), { stage: 9, purify_num: 60, blood: [0, 0, 0, 0, 0, 0] }),
  })
  await game.open('StoryFubenScreen', { type: 1 })
  // The text on the closed button and the one floated by a tap must agree, since both ask for the
  // same reason.
  const reason = game.text('lock_t')
  await game.tap('tz_b')
  expect(reason).not.toBe('')
  expect([game.page.floats().at(-1), game.shown]).toEqual([reason, ['StoryFubenScreen']])
})

test('free challenges come before stamina, items are always paid, and no boss recovers or falls twice', async () => {
  const game = await enter('m1', { prepare: (visit) => void give(visit, item(1028, 1), 'add') })
  await game.open('StoryFubenScreen', { type: 1 })
  const stamina = get_item_num(0, itemtype.TILI)
  const herbs = get_item_num(1028)
  // Uses up the free challenges, each reporting the first boss fallen and the others at 5, so
  // stamina must not move.
  for (let free = retrv('StoryProxy').fuben_free_num; free; free--) await report(game, 1, 1, '0|5|5|5|5|5')
  expect(get_item_num(0, itemtype.TILI)).toBe(stamina)
  // Reports higher lives than those stored. The lower ones must hold: the fallen first boss stays
  // at 0, four stay at 5, and only the last is added, which makes 2.
  await report(game, 1, 1, '9|9|9|9|9|0')
  expect(record(1)).toEqual({ type: 1, stage: 1, purify_num: 2, blood: [0, 5, 5, 5, 5, 0] })
  await report(game, 4, 1, '0|0|0|0|0|0')
  // Stamina and items were counted before any report. After the free ones, these two reports
  // together cost 60 stamina and one item 1028.
  expect([get_item_num(0, itemtype.TILI), get_item_num(1028), record(4)?.stage]).toEqual([stamina - 60, herbs - 1, 2])

  // Each row gives type, stage, lives and the expected text. Among them are a stage that is not
  // the current one, a life that is no number, and a story whose companion is missing.
  const refused = [
    [1, 1, '0|0|0|0|0|0', Lang.uniontrail25],
    [1, 2, '0|0|0|0|0|0', `${Lang.err01}2`],
    [1, 1, '0|0|x|0|0|0', `${Lang.err01}0`],
    [12, 1, '0|0|0|0|0|0', Lang.tpxz03],
  ] as const
  for (const [type, stage, lives, text] of refused) {
    await report(game, type, stage, lives)
    // A refusal must leave the count of story 1 at 2, not just show its text.
    expect([game.page.floats().at(-1), record(1)?.purify_num]).toEqual([text, 2])
  }
})

test('what a challenge costs is bought before the lineup, which then fights', async () => {
  const herb = { type: itemtype.ITEM, id: 1028 }
  const game = await enter('m1', {
    // Takes away whatever she owns of the item, so the challenge cannot be paid and has to lead to
    // the purchase.
    prepare: (visit) => take(visit, [{ ...herb, num: owned(visit, herb) }]),
  })
  await game.open('StoryFubenScreen', { type: 4 })
  await game.tap('tz_b', 'quere_b', 'BuyAlertView.ok_b')
  expect([game.page.floats()[0], game.text('ActyJMWJQueenAlert')]).toEqual([
    expect.stringContaining('不足'),
    expect.stringContaining('现有1'),
  ])
  // The purchase alone starts nothing; a second confirmation opens the battle.
  await game.tap('quere_b')
  expect(game.shown).toEqual(['StoryFubenScreen', 'FightView'])
})

test('fate points bring a consort once, and goods', async () => {
  const game = await enter('m1', { prepare: (visit) => void give(visit, fate_points(1010), 'add') })
  const before = points()
  await game.tap('京城', 'pssbsidestory', 'yfen_b', '夜合', 'dh_b')
  expect(game.page.floats()).toEqual([Lang.yfd_dh[3]])
  await game.tap('back_ui.back_b', '安抱月', 'dh_b', 'AlertView.ok_b', 'GetSystemFzAlert.ok_b')
  expect([game.shown, game.sees(Lang.fate_here)]).toEqual([['YFDHScreen'], true])
  // Repeats the exchange by message, past the screen that already shows her as won. It must
  // neither cost points nor bring her twice.
  Tools.cs_data({ t: OZ_NETS.CS_EXCHANGE_JQFZ, mid: 212 })
  await game.tap('道具', '召见玉牌 > 兑换', 'BuyAlertView.ok_b')
  // 510 is the price of the consort and the goods together; a second payment for her would show
  // here.
  expect(points()).toBe(before - 510)
  await game.reload()
  const hers = Object.values(retrv('PalaceProxy').mn_d).filter(({ mid }) => mid === 212)
  expect([points(), hers.length]).toEqual([before - 510, 1])
})
