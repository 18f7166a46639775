/*
 * Plays through recharges, cards, gifts and registration as a member would: enter logs one in,
 * taps drive the views, and the checks read proxies, texts on screen and the server's orders.
 * Where a test reloads, what it reads afterwards has come from the server again and is not left
 * over from the views. take_rewards clears away reward windows between steps, so that the next tap
 * reaches what lies beneath them.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { shop_type } from '#core/names/player'
import { recharge } from '#core/tools/recharge'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { DAY, day_of } from '#dev/server/daily'
import type { Visit } from '#dev/server/define'
import { identity } from '#dev/server/identity'
import { orders } from '#dev/server/orders'
import { profile } from '#dev/server/profile'
import { clock } from '#engine/clock'
import { card_claim } from '../state/privileges/outcomes'

const gold = (): number => Number(retrv('DataProxy').ud_dia)

async function take_rewards(game: Game): Promise<void> {
  // One step can bring several reward windows in a row, so ok_b is tapped until something else is
  // on top. With none open this does nothing.
  while (/PRewardAlert|QiFuResAlert/.test(game.shown.at(-1) ?? '')) await game.tap('ok_b')
}

test('a recharge raises gold and VIP level, opens its gift and a prayer, and all of it stays', async () => {
  const game = await enter('m1')
  await game.open('ShopAlert')
  await game.tap('¥328')
  await take_rewards(game)
  // The member starts with 12,860 gold and ¥328 brings 6560, so 19,420 is expected.
  expect([gold(), game.sees('贵族6级')]).toEqual([12_860 + 6560, true])
  await game.tap('特权', 'higher_b', 'claim_b')
  await take_rewards(game)
  await game.reload()
  await game.open('QiFuAlert')
  // The gold is the same as before the claim and the reload, so the VIP gift is seen in
  // user_vip_libao and not in gold.
  expect([gold(), retrv('GameProxy').user_vip_libao]).toEqual([12_860 + 6560, [1, 2, 3, 5]])
  await game.tap('pray_b')
  await take_rewards(game)
  // The 328 were paid before the reload, so the prayer has to count them from the server's
  // records.
  expect(game.text('paid_t')).toBe('今日已充值328元，已祈福1次')
})

test('a purchase that the iOS store reports while she is on her way home is shown there', async () => {
  const game = await enter('m1')
  const { world, player, now } = game.visit
  // The order goes straight into the server's list in state open, as if bought before she left.
  // Its id 3 belongs to the product ios_3 that is reported below.
  const order = {
    order_id: 'o1',
    user_id: player.user_id,
    id: 3,
    libao: 0,
    money: 30,
    time: now,
    state: 'open' as const,
  }
  orders(world).push(order)
  const report = () => retrv('GameProxy').ios_check_purchase('ios_3', 'receipt-ios_3', 't1')
  // Only schedules the report, so that it arrives while log_in is under way and not before it.
  const prepare = () => clock.after(20, report)
  await game.log_in({ epoch: clock.epoch(), greeted: true, prepare })
  await game.settle()
  // Other windows may have opened on the way home, so the reward window just has to be among those
  // shown.
  expect([orders(world)[0]?.state, game.shown]).toEqual(['credited', expect.arrayContaining(['PRewardAlert'])])
})

test('zijin has the price that the store tells for it, not that of gold which costs as much at home', async () => {
  const in_dollars = vi.spyOn(recharge, 'check_show_dollar').mockReturnValue(true)
  // Both changes are global to the page and are undone even if the test fails, or later tests
  // would see dollar prices.
  onTestFinished(() => {
    in_dollars.mockRestore()
    Main.PRODUCT_PRICE_TW = {}
  })
  const game = await enter('m1')
  // sdk_3 is the bait: a price looked up by what the goods cost at home would show NT$150. Both
  // views have to show the NT$170 of sdk_13.
  Main.PRODUCT_PRICE_TW = { sdk_3: 'NT$150', sdk_13: 'NT$170' }
  const prices = () => game.text().match(/NT\$\d+/g)
  await game.open('ShopAlert', { tab: shop_type.zjb })
  const listed = prices()
  await game.open('HeiShiLibaoAlert', 13)
  expect([listed, prices()]).toEqual([['NT$170'], ['NT$170']])
})

test('the question about XGB coins pays only by its buttons', async () => {
  const game = await enter('m1')
  await game.open('NvHuangKaQuanView')
  // A tap on the background leaves the question without a yes, so no order may exist afterwards.
  await game.tap('月卡 > 激活', 'AlertView.bg_rect')
  expect(orders(game.visit.world)).toEqual([])
  await game.tap('月卡 > 激活', 'AlertView.ok_b')
  await take_rewards(game)
  await game.tap('月卡 > 领取')
  await take_rewards(game)
  // Card and daily claim together bring 350 gold, which makes 13,210.
  expect([gold(), retrv('DataProxy').ud_xgb, game.sees('还剩30天')]).toEqual([12_860 + 250 + 100, 125, true])
})

test('a card that an event has given brings its gift, and puts out its dot, beside those that are sold', async () => {
  // These answers replace the server's for two requests. Only the fourth card has time left, two
  // days, and no order is made for it.
  const game = await enter('m1', {
    answers: {
      CS_NHKQ_INFO: { res: [0, 0, 0, 2 * DAY], lq: [0, 0, 0, 0], next: DAY, deadline: 0 },
      CS_NHKQ_LQ: ({ key_id }) => ({ state: card_claim.done, key_id, next: DAY }),
    },
  })
  const is_lit = () => !!retrv('DataProxy').get_tishi('acty_changqi_1001')
  // Checked before the claim, so that false at the end means that the dot went out and not that it
  // was never lit.
  expect(is_lit()).toBe(true)
  await game.open('NvHuangKaQuanView')
  await game.tap('还剩2天 > 领取')
  expect([is_lit(), game.sees('已领取')]).toEqual([false, true])
})

test('the first week brings its hero on the first day, and one gift a day', async () => {
  // The second user_sc entry starts at 0; the claim turns it into 1, which is read at the end
  // after a reload.
  const game = await enter('m1', { prepare: ({ player }) => Object.assign(profile(player), { user_sc: [1, 0, 0] }) })
  await game.open('MermaidActyAlert')
  await game.tap('第1日 > 领取')
  expect([game.shown.at(-1), gold()]).toEqual(['XXiuHeroAlert', 12_860 + 100])
  await game.tap('XXiuHeroAlert.ok_b')
  // The loop has no limit of its own and relies on the story coming to this word.
  while (!game.text('AVGView').includes('带伞')) await game.tap('AVGView.tap_r')
  expect(game.text('AVGView')).toContain('10万')
  await game.reload()
  expect([retrv('GameProxy').user_sc[1], retrv('GameProxy').mermaid_day]).toEqual([1, 0])
})

test('a guest registers and claims the first day; the device keeps nothing of it', async () => {
  const game = await enter('guest1')
  await game.open('ShiMingLjdlAlert')
  await game.tap('前往认证')
  await game.type('name_i', '沈知微')
  await game.type('card_i', '11010119900307001X')
  await game.tap('send_b', '累计登录1/1天 > 领取')
  await take_rewards(game)
  await game.reload()
  expect([gold(), retrv('GameProxy').id_card, retrv('GameProxy').sm_lq_rec.lq]).toEqual([12_960, 2, [1]])
  expect(localStorage.getItem('id_card_bef')).toBeNull()
})

test('a minor whose time is over can only look around, and plays again the next day', async () => {
  // The record is dated today and leaves 30 seconds. Server time counts in seconds and pass in
  // milliseconds, so 30_000 below uses up exactly that.
  const prepare = (visit: Visit) => Object.assign(identity(visit), { day: day_of(visit), until: visit.now + 30 })
  const game = await enter('minor1', { prepare })
  await game.open('ShiMingLjdlAlert')
  expect(game.text()).toContain('今日剩余游戏时间：00:')
  await game.tap('close_b')
  await game.pass(30_000)
  // The last of these taps closes ShiMingLjdlAlert, yet the next line expects it on top: it cannot
  // be put away for good.
  await game.tap('行囊', '使用', 'AlertView.ok_b', 'ShiMingLjdlAlert.close_b')
  expect([game.shown.at(-1), game.sees('今日游戏时间已结束')]).toEqual(['ShiMingLjdlAlert', true])
  // The claim is still on screen, but no tap gets through to it.
  await expect(game.tap('累计登录1/1天 > 领取')).rejects.toThrow('No finger reaches')
  await expect(game.reload()).rejects.toThrow('does not get in')
  expect(game.text()).toContain('依照防沉迷规定，现在不能进入游戏')
  // DAY is in seconds and the epoch in milliseconds, hence the factor. A day later the used-up
  // time no longer counts.
  await game.log_in({ epoch: clock.epoch() + DAY * 1000 })
  expect(game.shown).toEqual(['MainScreen'])
})

test('the club takes only valid numbers, and gives its gift once', async () => {
  const game = await enter('m1')
  await game.tap('更多', '活动', '长期', '贵宾俱乐部')
  await game.type('qq_i', '12345')
  // Differs from the accepted number below in its second digit alone, so it is the phone number
  // that is refused here.
  await game.type('phone_i', '12800001111')
  await game.tap('send_b')
  expect(game.page.floats()).toContain('请填写完整信息')
  await game.type('phone_i', '13800001111')
  // The second send_b comes right after the confirmation and a third follows the rewards, yet one
  // CS_QKVIP_AWARD may go out and 588 gold come in.
  await game.tap('send_b', 'AlertView.ok_b', 'send_b')
  await take_rewards(game)
  await game.tap('send_b')
  expect([gold(), game.page.sent(OZ_NETS.CS_QKVIP_AWARD).length]).toEqual([12_860 + 588, 1])
})
