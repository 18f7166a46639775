/*
 * Plays the day-and-night act through its screens. Each test enters with play, taps views by name
 * or by the text on a button, and compares the JingJiProxy record and item counts with values
 * noted before. Where a case needs numbers that play would not bring about, the record, a table or
 * the server's reply is set by hand.
 */
import { expect, onTestFinished, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { state_changed } from '#core/views/changed'
import { in_daynight } from '#dev/member/daynight'
import { enter } from '#dev/member/enter'
import { fight } from '#dev/member/fight'
import { give } from '#dev/server/give'
import { DAY_TICKET, NIGHT_TICKET, OTHERS_PRICE } from '#pvp/state/day_rules'

/**
 * Hours are UTC here: 4 is noon in a zone eight hours ahead, well inside the open hours.
 */
const NOON = Date.UTC(2026, 2, 4, 4)
const BOSS = 5

const arena = () => retrv('JingJiProxy')
/**
 * Counts any item by its id, which is why the coins are read with it too.
 */
const tickets = (id: number) => retrv('PackProxy').get_item_num(id)
const play = (epoch = NOON, wave = 1) =>
  enter('act181', {
    epoch,
    prepare(visit) {
      in_daynight(1, wave)(visit)
      // Adds the price of one exchange of opponents, which the test about paying then spends.
      give(visit, item(OZ_ITEM.zyb, OTHERS_PRICE))
    },
  })

test('the boss of a round keeps its wounds, and a quick fight does as much as her best battle', async () => {
  const game = await play(NOON, BOSS)
  await game.open('JJCKuaFu3PVEScreen')
  const [full = 0] = arena().kfjjc3.wave.boss_hp
  const before = tickets(DAY_TICKET)
  await game.tap('JJCKuaFu3PVEScreen.fight_b')
  await fight(game, 'ActyJMWJQueenAlert > 挑战')
  const { boss_hp, boss_damage } = arena().kfjjc3.wave
  // The damage must be above zero, or a battle without effect would pass as well. With 1000 hp and
  // a blow of 300 the boss keeps 700, and the quick fight, which repeats the blow, leaves 400.
  expect([boss_hp, boss_damage > 0]).toEqual([[full - boss_damage], true])
  await game.tap('快速挑战', 'JJCKuaFu3KSAlert.one_b', 'JJCKuaFu3KSRESAlert.ok_b')
  const { wave, pve_num } = arena().kfjjc3
  expect([wave.boss_hp, pve_num, before - tickets(DAY_TICKET)]).toEqual([[full - 2 * boss_damage], 2, 20])
  // Another server may allow more of them a day than ours.
  arena().kfjjc3 = { ...arena().kfjjc3, pve_num: 99 }
  await game.open('JJCKuaFu3PVEScreen')
  await game.tap('快速挑战', 'JJCKuaFu3KSAlert.one_b', 'JJCKuaFu3KSRESAlert.ok_b')
  // Three fights at 10 tickets each make 30: the raised pve_num did not keep the third from being
  // sent.
  expect(before - tickets(DAY_TICKET)).toBe(30)
})

test('a round is as long as the table says, and who comes alone is its boss', async () => {
  const game = await play()
  await game.open('JJCKuaFu3PVEScreen')
  const waves = ApiTool.getAPI('KFJJC3STAGE')
  // The table is shared, so its real rows are put back even when an expectation fails.
  onTestFinished(() => set_table('KFJJC3STAGE', waves))
  const wave = 7
  const hp = 1000
  // Only monster4 keeps its value, so whoever stands there is alone and counts as the boss of wave
  // 7, far earlier than BOSS multiples would need to be assumed.
  const alone = { monster1: 0, monster2: 0, monster3: 0, monster5: 0, monster6: 0 }
  set_table('KFJJC3STAGE', [
    { ...waves[0], hp },
    { ...waves[0], ...alone, wave, hp },
  ])
  const boss = { round_num: 1, wave_num: wave, boss_hp: [400], boss_damage: 400, wave_is_ok: 0 }
  arena().kfjjc3 = { ...arena().kfjjc3, wave: boss }
  // The reply already holds the next round with six unhurt enemies. The result must still speak of
  // the old boss: a blow of 400 against 1000 hp is 40.00%.
  const update = { round_num: 2, wave_num: 1, boss_hp: Array(6).fill(hp), boss_damage: 0, wave_is_ok: 0 }
  game.server.by_hand({ CS_KFJJC3_KSTZ: { state: 8, num: 1, self_point: 9, union_point: 9, awards: [], update } })
  state_changed()
  await game.settle()
  await game.tap('快速挑战', 'JJCKuaFu3KSAlert.one_b')
  expect(game.text('JJCKuaFu3KSRESAlert')).toContain('40.00%')
})

test('the bosses of the day come back while she waits for the morning', async () => {
  const game = await play(Date.UTC(2026, 2, 4, 11, 59))
  await game.open('JJCKuaFu3PVEScreen')
  const closed = []
  // The rests add up: 6 minutes after 11:59 it is 12:05 UTC and closed, and 12 hours later it is
  // 00:05 and open again.
  for (const hours of [0.1, 12]) {
    await game.rest(hours * 3_600_000, 360_000)
    await game.tap('JJCKuaFu3PVEScreen.fight_b')
    // A single shown view means that the tap opened nothing, so the fight was refused.
    closed.push(game.shown.length === 1)
  }
  expect(closed).toEqual([true, false])
})

test('she pays for other opponents, and who is beaten leaves a box', async () => {
  const game = await play()
  await game.open('JJCKuaFu3PVPScreen')
  // Another server may allow more of them than ours.
  arena().kfjjc3 = { ...arena().kfjjc3, refresh_num: 9 }
  const coins = tickets(OZ_ITEM.zyb)
  await game.tap('fresh_b', 'AlertView2.ok_b')
  expect(coins - tickets(OZ_ITEM.zyb)).toBe(OTHERS_PRICE)
  const before = tickets(NIGHT_TICKET)
  await fight(game, 'JJCKuaFu3PVPRender > 挑战')
  const { succ, fail, rivals } = arena().kfjjc3
  // One win costs 10 tickets and puts the first rival at state 1; claiming the box below moves it
  // to 2.
  expect([succ, fail, before - tickets(NIGHT_TICKET), rivals[0]?.state]).toEqual([1, 0, 10, 1])
  await game.tap('JJCKuaFu3PVPScreen > BoxRender.cell')
  expect(arena().kfjjc3.rivals[0]?.state).toBe(2)
})

test('a beaten boss comes back stronger, and her gods bring their wounds home', async () => {
  const game = await play()
  await game.open('JJCKuaFu3PVEHYLXScreen')
  await fight(game, 'GodStageUI > 挑战')
  const { stages } = arena().kfjjc3
  // The defaults make a missing god fail the test, since 0 < 0 is false.
  const { hp = 0, max = 0 } = arena().day_gods.fighters[6] ?? {}
  expect([stages[1]?.step_id, hp < max, arena().hxhn_numl]).toEqual([2, true, 80])
  await game.tap('energy_ui', 'AlertView > 确定')
  // The fight left 80 energy, so reaching 200 means that one purchase brought 120.
  expect([arena().hxhn_numl, arena().kfjjc3.refills]).toEqual([200, 1])
  await game.tap('JJCKuaFu3PVEHYLXRender > LifeUI.heal_b', 'AlertView > 确定')
  expect(arena().day_gods.fighters[6]?.hp).toBe(max)
  await game.tap('GodStageUI > 挑战')
  expect(game.shown).toEqual(['JJCKuaFu3PVEHYLXScreen'])
})

test('a ticket of the day is exchanged for one of the night, and the shop still knows it after a reload', async () => {
  const game = await play()
  await game.open('JJCKuaFu3MainScreen')
  const before = [DAY_TICKET, NIGHT_TICKET].map(tickets)
  const gifts = Lang.dn_tools[4]
  await game.tap(gifts, '活动限购 5/5 > buy_b', 'BuyAlertView.ok_b', 'PRewardAlert.ok_b')
  // One purchase takes 10 tickets of the day and gives 10 of the night.
  expect([DAY_TICKET, NIGHT_TICKET].map((id, place) => tickets(id) - (before[place] ?? 0))).toEqual([-10, 10])
  // After the reload no old view can supply the count, so 4/5 shows that the purchase was kept.
  await game.reload()
  await game.open('JJCKuaFu3MainScreen')
  await game.tap(gifts)
  expect(game.text('JJCKuaFu3ZLScreen')).toContain('活动限购 4/5')
})
