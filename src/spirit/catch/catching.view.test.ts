/*
 * Plays the search for spirits through the real screens against the dev server, from the encounter
 * to the reward, the naming and the way back. Most tests start with in_the_woods, which gives
 * contracts and opens the search screen, and then call meet, which puts a known spirit in her way
 * so that chance does not decide whom she finds. Expectations read both what is shown and what the
 * client's proxies hold.
 */
import { expect, test, vi } from 'vitest'
import { get_elf } from '#core/battle/lookup'
import type { LaunchRecord } from '#core/battle/record'
import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { give, owned } from '#dev/server/give'
import { purse } from '#dev/server/handlers/purse'
import { encounter_of } from '#dev/server/handlers/spirit_catch'
import { add_spirit } from '#dev/server/spirits'
import type { ProgressBar } from '#engine/kit/ProgressBar'

/** 月饼兔, of the kind that glows. */
const SHINING = 60_009

/**
 * The proxy is fetched at each call, so no test holds on to one across a reload.
 */
const spirits = () => retrv('LingYaoProxy')
const stamina = (): number => Tools.get_item_num(0, itemtype.TILI)

async function in_the_woods(who = 'm1'): Promise<Game> {
  // Twenty contracts are enough for the dearest catch here, which takes ten.
  const game = await enter(who, { prepare: (visit) => give(visit, item(OZ_ITEM.zyjl, 20)) })
  await game.tap('dock_list.1', 'type_list > 灵妖', 'fun_list.0')
  return game
}

async function read_on(game: Game): Promise<void> {
  // Eight taps at most: a story that does not end then fails the next expectation instead of
  // looping for ever.
  for (let taps = 0; taps < 8 && game.shown.includes('AVGView'); taps++) await game.tap('AVGView.tap_r')
}

/** A cat waits for her there. */
async function meet(game: Game): Promise<void> {
  // The encounter is written into the server's state before the tap on catch_b, so the search that
  // follows finds this spirit.
  Object.assign(encounter_of(game.visit.player), { met: { elf_id: 60001, type: 1, diamond: 60 }, target: 1 })
  await game.tap('catch_b', 'GuideAniView.ok_b')
}

test('a contract catches it; she names it, and it is hers once', async () => {
  const game = await in_the_woods()
  const contracts = Tools.get_item_num(OZ_ITEM.zyjl)
  const tili = stamina()
  await meet(game)
  await game.tap('opt_list.3', 'AlertView.ok_b')
  await read_on(game)
  expect(game.text('tishi_t')).toBe(Lang.zhuoyao_ts_4)
  await game.tap('ZYRewardView.ok_b', 'random_b', 'LingYaoNameAlert.ok_b', 'LingYaoNew.exit_b')
  // A function, because it is read twice: after the catch and again after the reload. Equal
  // results show that the number of spirits, the new name and the spent contracts were kept by the
  // server.
  const now = () => [
    spirits().get_all_lingyao_num(),
    spirits().get_elf_by_id(9)?.name,
    Tools.get_item_num(OZ_ITEM.zyjl),
  ]
  const caught = now()
  // The member m1 has eight spirits, so the new one is the ninth and has id 9. Its name must not
  // be that of its kind, since random_b gave it another, and this catch takes three contracts.
  expect(caught).toEqual([9, expect.not.stringMatching('灯花猫'), contracts - 3])
  // Stamina is unchanged: going to a spirit that is already met costs none.
  expect([stamina(), game.shown.includes('ZYRewardView')]).toEqual([tili, false])
  await game.reload()
  expect(now()).toEqual(caught)
})

test('a shining spirit wants ten contracts, and nine are told to be too few', async () => {
  const game = await in_the_woods()
  const has = async (count: number) => {
    // The count is set in the client's own proxy, so the refusal of nine can be seen without
    // spending anything on the server.
    retrv('PackProxy').set_item_num(OZ_ITEM.zyjl, count)
    await game.settle()
  }
  Object.assign(encounter_of(game.visit.player), { met: { elf_id: SHINING, type: 1, diamond: 60 }, target: 1 })
  await has(9)
  await game.tap('catch_b', 'GuideAniView.ok_b', 'opt_list.3')
  expect(game.page.floats().at(-1)).toBe(Lang.zhuoyao23)
  await has(10)
  // The same choice is tapped again without a new search: the refusal has left the encounter open.
  await game.tap('opt_list.3')
  expect(game.text('AlertView.str_t')).toBe('是否使用10个契约捕捉闪光·月饼兔？')
})

test('who leaves before the answer finds what she has caught when she comes back', async () => {
  const game = await in_the_woods()
  await meet(game)
  // The delay has to be set before the choice is confirmed, or the answer would come while she is
  // still on the screen.
  game.server.faults.add(OZ_NETS.CS_ZHUOYAO_SELECTED, 'late')
  await game.tap('opt_list.3')
  await game.touch('AlertView.ok_b')
  await game.pass(1000)
  await game.tap('离开')
  // Nine spirits with TeamScreen alone on show: the answer has come and the spirit is counted, but
  // no reward has popped up over the other screen.
  expect([game.shown, spirits().get_all_lingyao_num()]).toEqual([['TeamScreen'], 9])
  // Opening the search screen again calls show_zy_reward from its init_view, and that brings up
  // the reward that was kept.
  await game.tap('fun_list.0')
  expect(game.text('tishi_t')).toBe(Lang.zhuoyao_ts_4)
  await game.tap('ZYRewardView.ok_b')
  expect(game.shown.at(-1)).toBe('LingYaoNameAlert')
})

test('a search that is answered after she has left plays nothing elsewhere; what it found without a spirit waits for her', async () => {
  const game = await in_the_woods()
  /** The lower the luck, the sooner a spirit is met. */
  const search_and_leave = async (luck: number) => {
    // Every draw by `next` gives this luck until the screen has been left: 0.99 ends without a
    // spirit, 0 with one.
    const next = vi.spyOn(chance, 'next').mockReturnValue(luck)
    game.server.faults.add(OZ_NETS.CS_ZHUOYAO, 'late')
    await game.touch('catch_b')
    // The mock is restored even if the screen fails to open, so that the fixed luck does not reach
    // later steps or tests.
    await game.open('MainScreen').finally(() => next.mockRestore())
    expect(game.shown).toEqual(['MainScreen'])
    await game.open('ZhuoYaoMainScreen')
  }
  await search_and_leave(0.99)
  // Without a spirit there is a reward waiting, and it opens by itself as soon as she is back.
  expect(game.shown).toEqual(['ZhuoYaoMainScreen', 'ZYRewardView'])
  await game.tap('ZYRewardView.ok_b')
  await search_and_leave(0)
  // With a spirit met nothing opens by itself; the story plays only after she taps catch_b again,
  // which meet does.
  expect(game.shown).toEqual(['ZhuoYaoMainScreen'])
  await meet(game)
  expect(game.shown.at(-1)).toBe('AVGView')
})

test('she wins it in a battle that her own spirits fight in, and comes back to the reward', async () => {
  const game = await in_the_woods('top1')
  await meet(game)
  await game.tap('opt_list.1')
  // The battle gets at most 120 rounds of waiting. If it has no result by then, the steps below
  // fail.
  for (let waits = 0; waits < 120 && !game.shown.includes('FightResult2View'); waits++) await game.pass(1000)
  await game.settle()
  const { yao_data } = retrv('FubenProxy').loadinfo as LaunchRecord
  // Index 1 of yao_data holds the spirits of her side, and five of them took part.
  expect(yao_data?.[1]).toHaveLength(5)
  await game.tap('FightResult2View.ok_b')
  expect(game.text('tishi_t')).toBe(Lang.zhuoyao_ts_2)
  expect([game.shown.includes('FightView'), spirits().get_all_lingyao_num()]).toEqual([false, 21])
})

test('a grey target tells what opens it; a search costs stamina, and without any she is offered some', async () => {
  const game = await in_the_woods()
  // The row at index 4 is closed by a stage and not by kin, so its float has the wording with
  // chapter and number. Row 0 is chosen afterwards so that the cost below is that of a known
  // target.
  await game.tap('target_list.4', 'target_list.0')
  expect(game.page.floats().join()).toMatch(/通关\d+-\d+/)
  const { visit } = game
  const before = stamina()
  // The search costs 6, so 5 is just too little. The old amount is put back before the second try.
  purse(visit.player)[itemtype.TILI] = 5
  await game.tap('catch_b')
  expect(game.text('AlertView.str_t')).toBe(Lang.p0027)
  purse(visit.player)[itemtype.TILI] = before
  // The seed makes the draws of this search the same in every run.
  chance.seed(1)
  await game.tap('AlertView.exit_b', 'catch_b')
  // The client's count and the server's are compared separately, since either could be charged
  // without the other.
  expect([stamina(), owned(visit, { type: itemtype.TILI, id: 0 })]).toEqual([before - 6, before - 6])
})

test('a spirit that she sneaks up on may escape, and leaves only what the search has found', async () => {
  const game = await in_the_woods()
  await meet(game)
  // Each draw gives the highest number it can, such as 99 for a count of 100, and with that the
  // sneaking fails.
  const below = vi.spyOn(chance, 'below').mockImplementation((count) => count - 1)
  await game.tap('opt_list.0').finally(() => below.mockRestore())
  await read_on(game)
  expect(game.text('tishi_t')).toBe(Lang.zhuoyao_ts_10)
  await game.tap('ZYRewardView.ok_b')
  expect([game.shown, spirits().get_all_lingyao_num()]).toEqual([['ZhuoYaoMainScreen'], 8])
})

test('a spirit that is given no other name keeps its own', async () => {
  const game = await enter('m1')
  // The view is opened directly on a spirit she already has, so no search or catch is needed.
  await game.open('LingYaoNew', { id: 3 })
  await game.tap('LingYaoNameAlert.ok_b', 'LingYaoNew.exit_b')
  const spirit = spirits().get_elf_by_id(3)
  expect(spirit?.name).toBe(get_elf(spirit?.mid ?? 0)?.elf_name)
})

test('beyond the levels that there are her experience is full', async () => {
  const game = await enter()
  // The level lies far above the table's last one, so there is no next level to measure her
  // experience against.
  retrv('GameProxy').user_lv = 9999
  await game.open('ZYRewardView', { data: { awards: [], tishi: 4, id: 1 } })
  expect(game.part<ProgressBar>('ZYRewardView.bar').value).toBe(100)
})

test('a draw announces its spirit, and goes on when she has seen it', async () => {
  // The spirit is added on the server before she enters and becomes her ninth, which is why the
  // draw below names id 9.
  const game = await enter('m1', { prepare: (visit) => add_spirit(visit, 60011) })
  const items = [{ type: itemtype.LINGYAO, id: 60011, shuliang: 1 }]
  await game.open('XXiuResAlert', { items, elf_id: [9], again: { t: OZ_NETS.CS_ZHUOYAO_ACTYPICK, num: 1 } })
  await game.pass(2000)
  await game.tap('LingYaoNameAlert.close_b')
  expect(game.text('LingYaoNew')).toContain('雷公鸭')
  await game.tap('LingYaoNew.exit_b')
  await game.pass(1000)
  expect(game.sees('XXiuResAlert.exit_b')).toBe(true)
})
