/*
 * Plays the brawl through its views against the development server and checks both what she sees
 * and what the proxy holds. Most tests start from come, which enters with a given standing, opens
 * the scene and confirms the zone popup; the others enter by themselves because they need another
 * member, schedule or view. Taps are given by view and part or by the visible text, so changed
 * labels break them.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { in_brawl } from '#dev/member/brawl'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { DAY } from '#dev/server/daily'
import { give } from '#dev/server/give'
import { bag } from '#dev/server/handlers/bag'
import { seconds } from '#dev/server/World'
import { unhurt } from '#dev/server/wounded'

const { brawl_salve, brawl_core, mytp, nbf } = OZ_ITEM
const THINGS = [brawl_salve, brawl_core, mytp, nbf]

const arena = () => retrv('JingJiProxy')
/**
 * A seat without a hero reads as 0 of 0, so the tests need no check for undefined.
 */
const life = (seat: number) => arena().brawlers[seat] ?? { hp: 0, max: 0 }

/**
 * The wait lets the zone popup become ready to close; without it the tap on ok_b could come too
 * early.
 */
async function come(standing: Parameters<typeof in_brawl>[0]): Promise<Game> {
  const game = await enter('act500', { prepare: in_brawl(standing, THINGS) })
  await game.open('ActyKFLDScreen')
  await game.settle(3500)
  await game.tap('Acty500Server.ok_b')
  return game
}

test('a duel leaves wounds, uses up what she brought, and pays; between its rounds she chooses boons', async () => {
  // Some days' opponents are too weak to hurt them.
  const game = await come({ items: [1, 0, 0], puppet: 1, wounds: { ...unhurt(), hp: { 1: 7000, 2: 7000 } } })
  // Counted before the duel, since the later checks compare against this stock.
  const pills = Tools.get_item_num(mytp)
  const charms = Tools.get_item_num(nbf)
  await game.tap('3倍积分 > 挑战')
  // Boons are renewed on the first choice alone, which is why exactly one nbf is missing at the
  // end.
  let renewed = false
  // The duel runs by itself between choices; the limit of 300 turns keeps a stuck battle from
  // looping forever.
  for (let turn = 0; turn < 300 && !game.sees('FightResult2View.ok_b'); turn++) {
    if (game.shown.includes('ActySelectZY')) {
      if (!renewed) await game.tap('ActySelectZY.renew_b')
      renewed = true
      await game.tap('ActySelectZY.pick_b')
    }
    await game.pass(1000)
  }
  await game.settle(500)
  await game.tap('FightResult2View.ok_b')
  const { brawl } = arena()
  // Puppet and item settings last for one duel, so both are back to 0, while task 40 counts the
  // finished duel.
  expect([brawl.num > 0, brawl.puppet, brawl.items, brawl.tasks[40]]).toEqual([true, 0, [0, 0, 0], 1])
  // One mytp went for the use set in slot 0, one nbf for the single renewal.
  expect([Tools.get_item_num(mytp), Tools.get_item_num(nbf)]).toEqual([pills - 1, charms - 1])
  const left = [life(1).hp, life(2).hp]
  expect(left.some((hp, place) => hp < life(place + 1).max)).toBe(true)
  // After a reload the wounds and the stock must be the same, so they cannot live in the client's
  // memory alone.
  await game.reload()
  await game.open('ActyKFLDScreen')
  expect([life(1).hp, life(2).hp, Tools.get_item_num(mytp)]).toEqual([...left, pills - 1])
})

test('who revives both is not asked to pay the price of the first for the second', async () => {
  const game = await come({ wounds: { ...unhurt(), hp: { 1: 0, 2: 0 } } })
  game.server.faults.add(OZ_NETS.CS_DX_FH, 'late')
  for (const target of ['first_ui > 复活', 'Acty264FuHuoAlert.ok_b', 'second_ui > 复活', 'Acty264FuHuoAlert.ok_b']) {
    await game.touch(target)
    await game.pass(1000)
  }
  // Two confirmations, but a single request goes out, and the second one is answered with the
  // notice counts_once.
  expect([game.page.floats(), game.page.sent(OZ_NETS.CS_DX_FH)]).toEqual([[Lang.counts_once], [expect.anything()]])
})

test('a wounded hero is fed, a fallen one revived, and a puppet is summoned once', async () => {
  const game = await come({ wounds: { ...unhurt(), hp: { 1: 100, 2: 0 } } })
  const salves = Tools.get_item_num(brawl_salve)
  await game.tap('补给', `supply_list > 0 / ${salves}`, '使用补给', 'Acty500BJ2Alert.quere_b', 'Acty500BJAlert.close_b')
  // A salve adds 30% of the full life to what is left: with a max of 10000, 100 becomes 3100.
  expect([life(1).hp, Tools.get_item_num(brawl_salve)]).toEqual([Math.round(100 + 0.3 * life(1).max), salves - 1])
  await game.tap('复活', 'Acty264FuHuoAlert.ok_b')
  expect(life(2).hp).toBe(life(2).max)
  await game.tap('傀儡', 'KLZSAlert.summon_b', 'AlertView > 确定')
  // Counted after the first summoning, so the second tap must leave the number unchanged.
  const cores = Tools.get_item_num(brawl_core)
  await game.tap('KLZSAlert.summon_b')
  expect([arena().brawl.puppet, Tools.get_item_num(brawl_core)]).toEqual([1, cores])
})

test('a hero whom she wins on the way can fight at once', async () => {
  // Her souls, as many as it takes to call her.
  const game = await enter('act519', { prepare: (visit) => give(visit, item(41_134, 30)) })
  await game.open('ActyKFLDScreen')
  await game.settle(3500)
  await game.tap('Acty500Server.ok_b', '花照影 > 寻访', '迎请', '确定', 'XXiuHeroAlert.ok_b')
  expect(life(1)).toEqual({ hp: life(1).max, max: expect.any(Number) })
})

test('what she has run out of cannot be set for a duel: the server says so', async () => {
  const game = await come({})
  // Emptied on the server's side after she has entered, so that setting an item meets a refusal
  // there.
  for (const id of THINGS) bag(game.visit.player)[id] = 0
  await game.open('Acty500ItemAlert')
  await game.tap('Acty500ItemAlert > 每场')
  expect([game.page.floats().at(-1), arena().brawl.items]).toEqual([Lang.yhy075, [0, 0, 0]])
})

test('from home she comes to the edition that runs, not to one that has ended', async () => {
  // The times are in days from now. The end of showing is a day ahead for both runs, so run 500 is
  // over but still shown, and being visible is not enough to be chosen.
  const run = (act_id: number, from: number, until: number) => {
    const startTime = seconds() + from * DAY
    const times = {
      startTime,
      endTime: seconds() + until * DAY,
      show_startTime: startTime,
      show_endTime: seconds() + DAY,
    }
    return { id: act_id, act_id, openType: 1, isOpen: 1, ...times }
  }
  const schedule = () => ({ begintime: 1, register_time: 1, data: [run(500, -9, -1), run(503, -1, 1)] })
  const game = await enter('act503', { answers: { CS_ACTY_INFO: schedule } })
  await game.tap('跨服乱斗')
  expect([game.shown[0], arena().kfld_act_id]).toEqual(['ActyKFLDScreen', 503])
})

test('after its end the way to the brawl leads to its rankings, and from there to its shop', async () => {
  const game = await enter('act500_over')
  // Takes the same way as a link to the brawl, instead of opening the rankings directly.
  Tools.enter_by({ t: OZ_NETS.CS_DX_MAIN, act_id: 500 })
  await game.settle(1000)
  expect([game.shown.at(-1), game.page.floats()]).toEqual(['Acty500RankEnterAlert', []])
  expect(retrv('JingJiProxy').season(500).user_rank.length).toBeGreaterThan(3)
  await game.tap('Acty500RankEnterAlert.tzhan_b')
  expect(game.shown.at(-1)).toBe('ActyTeamShopAlert')
})

test('what she has earned by the end of the brawl can still be claimed in the list that is open', async () => {
  const game = await enter('act500_ending', { prepare: in_brawl({ fought: 9 }, []) })
  await game.open('ActyKFLDScreen')
  await game.settle(3500)
  await game.tap('Acty500Server.ok_b', '任务')
  // The brawl ends during this time, while the task list stays open.
  await game.pass(95_000)
  await game.tap('领取')
  // The award popup is on top and no notice has appeared, so the claim was accepted.
  expect([game.shown.at(-1), game.page.floats().at(-1)]).toEqual(['PRewardAlert', undefined])
})

test('whoever leaves a duel may begin another, and the first one counts for nothing', async () => {
  const game = await come({})
  await game.tap('1倍积分 > 挑战')
  await game.settle(3000)
  expect(game.shown).toContain('FightView')
  Tools.close_pop('FightView')
  await game.settle(500)
  await game.tap('2倍积分 > 挑战')
  await game.settle(3000)
  // Task 40 stays at 0 because the duel was left without a result; a finished one makes it 1.
  expect([game.shown.includes('FightView'), arena().brawl.tasks[40]]).toEqual([true, 0])
})

test('when the brawl ends its scene makes way for the rankings, and no way leads back to it', async () => {
  const game = await enter('act500_ending')
  await game.open('ActyKFLDScreen')
  await game.settle(3500)
  await game.tap('Acty500Server.ok_b')
  // The end passes with the scene open and nothing tapped, so the change to the rankings has to
  // come by itself.
  await game.pass(95_000)
  expect(game.shown.at(-1)).toBe('Acty500RankEnterAlert')
  await game.tap('back_b')
  expect(game.shown[0]).toBe('MainScreen')
})
