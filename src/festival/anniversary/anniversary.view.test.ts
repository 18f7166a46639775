/*
 * Plays through the anniversary as a member would, by tapping labels from the home screen, and
 * checks the views shown, the proxies and the purse. `enter` starts each test with its own visit,
 * and `prepare` stocks that visit on the server's side first. Several tests reload in between, so
 * that what they check afterwards must come from what was kept and not from the page's memory.
 * Proxies are fetched again after a reload for the same reason.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool } from '#core/tables/ApiTool'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { act_run } from '#dev/server/calendar'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import { kept } from '#dev/server/handlers/anniversary'
import type { TextInput } from '#engine/text/TextInput'

const prepare = (visit: Visit) => {
  // 110 tokens cover the hundred draws below, whatever the claimed days add.
  give(visit, item(OZ_ITEM.znq_lq, 110))
  give(visit, item(OZ_ITEM.znq_xd, 100))
  give(visit, item(OZ_ITEM.znqlb, 2))
}
/** The row of the prize that is sent to her home. */
const SENT = 1
/**
 * The labels to tap from the start to the anniversary's main screen.
 */
const way = ['更多', '活动', '限时', '纪念庆典']

test('she draws, exchanges a piece of the suit and claims her days, and all of it is kept', async () => {
  const game = await enter('act1320', { prepare })
  await game.tap(...way, '一键领取')
  const claimed = retrv('ZNQ3Proxy').award_lq.length
  expect(claimed).toBeGreaterThan(2)
  // The first tap closes the rewards of the claim, which would otherwise lie over the screen. '40'
  // is the label tapped within the exchange alert.
  await game.tap('PRewardAlert.ok_b', '换装', '兑换部件', 'ZBDHuanAlert > 40', 'BuyAlertView.ok_b')
  expect(game.shown.at(-1)).toBe('ClothesAward')
  expect(retrv('ClothesProxy').get_cloth_detail(1350)).toBeTruthy()
  await game.reload()
  // Counted after the claim and the reload and just before the draw, so the difference is the
  // price of the draw alone.
  const tokens = get_item_num(OZ_ITEM.znq_lq)
  await game.tap(...way, '抽奖', '百次')
  await game.settle(8000)
  expect([game.shown.at(-1), get_item_num(OZ_ITEM.znq_lq)]).toEqual(['XXiuResAlert', tokens - 100])
  // Remembered before the reload, to be compared with what comes back after it.
  const { baodi_num, onceAward } = retrv('ZNQ3Proxy')
  await game.reload()
  await game.tap(...way)
  // Of `award_lq` only the length is compared, not which days it holds.
  expect(retrv('ZNQ3Proxy')).toMatchObject({ baodi_num, onceAward, award_lq: { length: claimed } })
})

test('what she has won leaves the chances of all else as they were', async () => {
  const game = await enter('act1320')
  const chances = async (won: number[]) => {
    // Sets the won prizes directly in the proxy, so that the same page can be read for two cases
    // without drawing.
    retrv('ZNQ3Proxy').onceAward = won
    await game.open('ActyZNQLQSMing')
    // Collects every percentage in the text, in order; no match gives an empty list.
    const shown = game.text('ActyZNQLQSMing').match(/[\d.]+%/g) ?? []
    await game.tap('ActyZNQLQSMing.close_b')
    return shown
  }
  const before = await chances([])
  const after = await chances([SENT])
  // The won prize drops out, so one percentage fewer is shown. The next check wants each remaining
  // figure to occur among the earlier ones, which would fail if the rest were scaled up to fill
  // the gap.
  expect(after).toHaveLength(before.length - 1)
  expect(before).toEqual(expect.arrayContaining(after))
})

test('she buys the furniture of the anniversary, once, and it stands in her villa', async () => {
  const game = await enter('act1320')
  await game.tap(...way, '陈设', '预览')
  expect(game.shown.at(-1)).toBe('BYPreviewAlert')
  // The preview has to be closed before the buy button beneath it can be tapped; the last tap
  // confirms the purchase.
  await game.tap('BYPreviewAlert.exit_b', 'buy_b', 'AlertView.ok_b')
  await game.settle(3000)
  expect(game.shown.at(-1)).toBe('ZNQXDBYBuyAlert')
  await game.reload()
  await game.tap(...way)
  // Opening the theme earlier called `see`. Emptying the stored entry keeps the next check from
  // resting on what that visit left there.
  localStorage.setItem('znq3_xdby', '')
  expect(retrv('ZNQ3Proxy').is_new('theme')).toBe(false)
  await game.tap('陈设')
  expect(game.text('buy_b')).toBe('已拥有')
  await game.tap('查看')
  // The whole list of shown views is compared, so the alert must be gone as well, and the
  // furniture must stand there exactly once.
  expect([game.shown, retrv('BieYuanProxy').has_furn[703]]).toEqual([['BYScreen'], 1])
})

test('festive looks stand first in the shop, and what she has already last', async () => {
  const frame = { type: itemtype.TXK, id: 5066, num: 1 }
  // The frame is hers before she enters, so the shop has to sort it behind the things she lacks.
  const game = await enter('act1320', { prepare: (visit) => void give(visit, [frame]) })
  await game.tap(...way, '换装', '装扮')
  const names = ['周年剪影', '雨后凤凰', '流霞框', '周年洒金笺', '浮云笺', '年年都在', '天下第一伞', '金剪流云框']
  // Joined by `.*` with the `s` flag, the names must come in this order, while prices and line
  // breaks may stand between them.
  expect(game.text('shop')).toMatch(new RegExp(names.join('.*'), 's'))
})

test('a costume effect from the shop is hers at once, and makes her stronger', async () => {
  // Exactly the price, which is also the label tapped below.
  const game = await enter('act1320', { prepare: (visit) => void give(visit, item(OZ_ITEM.znq_xd, 420)) })
  const heroes = retrv('HeroProxy')
  // Read before buying, since the proxy's value changes with the purchase.
  const before = heroes.teamzl
  await game.tap(...way, '换装', '装扮', '420', 'BuyAlertView.ok_b')
  expect([heroes.all_ycfs[704], heroes.teamzl > before]).toEqual(['0', true])
})

test('she reads how many beans her play still brings today, and how many the next level would', async () => {
  const game = await enter('act1320')
  await game.tap(...way, '换装', 'sm_b')
  // The digits are left open, but the last sentence is required. `with_figures` adds it only if
  // the next VIP level has a limit, so this member must stand below such a level.
  expect(game.text()).toMatch(/贵族\d+级，今日已得\d+颗，上限\d+颗。下一级贵族上限：\d+个/)
})

test('tokens are sold for gold, and on another way for zijin', async () => {
  const money = [itemtype.YBAO, itemtype.ZIJIN]
  const game = await enter('act1320', {
    prepare: (visit) =>
      void give(
        visit,
        money.map((type) => ({ type, id: 0, num: 500 })),
      ),
  })
  // Currencies are counted by type, with 0 as the id, just as they are given above.
  const purse = () => money.map((type) => get_item_num(0, type))
  const [gold = 0, zijin = 0] = purse()
  const price = Number(ApiTool.getItem(OZ_ITEM.znq_lq)?.Buyprice3)
  Tools.pop_view('GetWayView', { type: itemtype.ITEM, id: OZ_ITEM.znq_lq })
  await game.settle()
  await game.tap('紫金购买 > 前往', 'BuyAlertView.ok_b')
  // Gold must stay untouched and zijin fall by the table's price for one token.
  expect(purse()).toEqual([gold, zijin - price])
})

test('whoever has won nothing that is sent is asked for no address', async () => {
  const game = await enter('act1320')
  await game.tap(...way, '抽奖', '收货地址')
  // Only the draw screen is shown, so the address alert never opened; the floating text gives the
  // reason.
  expect([game.shown, game.page.floats().at(-1)]).toEqual([['ZNQLQScreen'], '获得实物大奖后可填写地址'])
})

test('whoever has won something that is sent says where to, and finds it so when she comes again', async () => {
  const win = (visit: Visit) => {
    const run = act_run(visit, OZ_COMMON.ZNQ)
    // Writes the prize straight into the server's record of the run, before she enters, so no
    // lucky draw is needed.
    if (run) kept(run).won.push(SENT)
  }
  const game = await enter('act1320', { prepare: win })
  const fields = ['name_et', 'phone_et', 'address_et']
  // Fills the three fields in the order of `fields`, saves, and returns the top view with the last
  // floating text. A refused form leaves the alert on top; an accepted one closes it.
  const save = async (...texts: string[]) => {
    for (const [at, text] of texts.entries()) await game.type(fields[at] ?? '', text)
    await game.tap('save_b')
    return [game.shown.at(-1), game.page.floats().at(-1)]
  }
  await game.tap(...way, '抽奖', '收货地址')
  // The single blank is trimmed away, so this is refused for its address although the phone is
  // right.
  expect(await save('祝长安', '13800000000', ' ')).toEqual(['ZNQAdressAlert', '请填写收件人和地址'])
  expect(await save('祝长安', '长街一号', '长街一号')).toEqual(['ZNQAdressAlert', '请填写正确的电话'])
  expect(await save('祝长安', '13800000000', '长街一号')).toEqual(['ZNQLQScreen', '地址已保存'])
  await game.reload()
  await game.tap(...way, '抽奖', '收货地址')
  // After the reload the fields can be filled only from what the server kept.
  expect(fields.map((field) => game.part<TextInput>(field).text)).toEqual(['祝长安', '13800000000', '长街一号'])
})
