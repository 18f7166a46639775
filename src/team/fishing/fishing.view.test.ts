/*
 * Plays the fishing event through its views against the development server: casting and settling,
 * fishing with a second member, the boss, the wish, and a better rod. Each test enters as a
 * prepared member, reaches the ponds through to_ponds, and then compares what is shown, what was
 * sent and what the proxies hold. Most taps name the words on a button, so a changed text breaks a
 * test just as a changed flow does.
 */
import { expect, onTestFinished, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { Main } from '#core/Main'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { Other } from '#dev/member/Other'
import { give } from '#dev/server/give'
import { bag } from '#dev/server/handlers/bag'
import { BAIT, BEST_GRADE, DRAGON_BALLS } from '../state/fishing/rules'

const fishing = () => retrv('TeamFishProxy')
/** 打结的渔网, and the first end of its story. */
const NET = 89_223
const COIN = 89_200
/** No pond has it. */
const FORGED = 901

/** To the ponds, by taps. */
async function to_ponds(game: Game): Promise<void> {
  await game.settle(3000)
  await game.tap('更多', '活动', '限时', '雾湾垂钓')
  await game.settle(3500)
  // The introduction has to be open here, so this helper fits the first visit of a run. Later
  // visits in the same test take the menu path alone.
  await game.tap('FishServer.ok_b')
}

/** From the cast until the fish bites. */
async function cast(game: Game): Promise<void> {
  await game.tap('抛竿')
  await game.pass(6500)
}

/** Closes what tells of the catch. */
async function go_on(game: Game): Promise<void> {
  // The topmost view decides: a prize alert is closed by its button, FishScreen on top means that
  // nothing is left to close, and another view is closed by a tap on itself.
  const shown = game.shown.at(-1)
  if (shown === 'PRewardAlert') await game.tap('PRewardAlert.ok_b')
  else if (shown !== 'FishScreen') await game.tap(`${shown}`)
}

test('she casts, pulls, and settles the pond when its time is over', async () => {
  const game = await enter('act516')
  await to_ponds(game)
  await game.tap('开始垂钓', 'AlertView > 确定')
  expect(game.shown).toEqual(['FishScreen'])
  const before = get_item_num(OZ_ITEM.ncnl)
  for (let casts = 0; casts < 2; casts++) {
    await cast(game)
    await game.tap('提竿')
    await game.settle(2500)
    await go_on(game)
  }
  // Nobody pulls: it swims off, and she can cast again.
  await cast(game)
  // The bite has already come within cast. Letting this much more time go by without a tap on 提竿
  // makes the fish leave.
  await game.pass(15_000)
  expect(game.page.floats()).toContain('它跑了')
  // Three casts cost 15 together, the one that nobody pulled included.
  expect(get_item_num(OZ_ITEM.ncnl)).toBe(before - 15)
  const { fishing_data } = retrv('HeroProxy')
  expect(Object.keys(fishing_data).length).toBeGreaterThan(0)
  await game.reload()
  // A reload makes the client take its state from the server again, so equal values show that both
  // sides had counted alike.
  expect([get_item_num(OZ_ITEM.ncnl), retrv('HeroProxy').fishing_data]).toEqual([before - 15, fishing_data])
  // Her pond is still running, so the same menu path now leads straight into it and not to the
  // choice of ponds.
  await game.tap('更多', '活动', '限时', '雾湾垂钓')
  expect(game.shown).toEqual(['FishScreen'])
  // Long enough for the time of the pond to run out, after which the harvest is offered.
  await game.pass(700_000)
  await game.tap('查看收获', 'FishJieSuanAlert.ok_b')
  expect(game.shown).toEqual(['TeamFishScreen'])
})

test('too tired to cast, she hears it from the server', async () => {
  const game = await enter('act516')
  await to_ponds(game)
  await game.tap('开始垂钓', 'AlertView > 确定')
  // The stock is emptied on both sides, in the server's bag and in the client's own count. The
  // cast is still sent once, which shows that the refusal comes with the answer and not from a
  // check before sending.
  bag(game.visit.player)[OZ_ITEM.ncnl] = 0
  awards.set_item_num(OZ_ITEM.ncnl, 0)
  await game.tap('抛竿')
  expect([game.page.sent(OZ_NETS.CS_ZDDY_PAO).length, game.page.floats().at(-1)]).toEqual([1, Lang.teamfish023[5]])
})

test('a pond that she has left is settled when the event is over', async () => {
  const game = await enter('act516_ending')
  await to_ponds(game)
  await game.tap('开始垂钓', 'AlertView > 确定')
  // Whoever sees an empty boat taps what is written there.
  await game.tap('邀请')
  // The invited player may hold one of several rods, so the pattern accepts three names.
  expect(game.text('FishYQAlert.paged.list.0')).toMatch(/鱼竿：(青竹竿|紫竹竿|银丝竿)/)
  // The tap on the title leaves the pond without settling it, which is what the rest of the test
  // depends on.
  await game.tap('FishYQAlert.close_b', 'FishScreen.title_ui')
  await game.pass(700_000)
  await game.tap('更多', '活动', '限时', '雾湾垂钓', '查看收获', 'FishJieSuanAlert.ok_b')
  expect(game.shown).toEqual(['TeamFishScreen'])
})

test('two members at one pond see what the other really catches, each catch once', async () => {
  const game = await enter('act516a')
  const other = new Other(game, 'act516b')
  // The second member has no views and acts by plain messages. The order matters: there must be a
  // room before there can be an invitation to it, and the room_id of this answer is compared
  // below.
  const { room_id } = other.ask('CS_ZDDY_CREATE_ROOM', { act_id: 516, stage: 1 })
  other.say({ action: 'OZ_WEB_CREATE_TEAM', other: { act_id: 516 } })
  other.ask('CS_ZDDY_INVITE', { act_id: 516, to_id: Main.USER_ID ?? 0 })
  other.tell('teamfish_yq')
  await to_ponds(game)
  await game.tap('邀请', 'FishRoomListAlert > 加入')
  expect(game.shown).toEqual(['FishScreen'])
  expect(fishing().cur_room_id).toBe(room_id)
  // A false report: a fish that no pond has, sent along with rod 9. It goes out once before any
  // cast and twice after each real catch.
  const has_get = { award_type: 1, award: { type: 4, id: FORGED, shuliang: 1 }, fish_id: 0, index: 1 }
  const tell = () => other.say({ action: 'OZ_WEB_UPDATA_TEAMINFO', other: { act_id: 516, fish_equip_id: 9, has_get } })
  tell()
  for (const _ of [1, 2]) {
    const { zd_id } = other.ask('CS_ZDDY_PAO', { act_id: 516 })
    // The zd_id from the cast ties this pull to it.
    other.ask('CS_ZDDY_SHOU', { act_id: 516, zd_id: Number(zd_id), state_num: BEST_GRADE })
    tell()
    tell()
    await game.settle(1000)
  }
  const caught = fishing().show_arr.filter(({ user_id }) => user_id === other.player.user_id)
  // Five reports were sent, 1 + 2 × 2, but only two fish were caught, so two entries are expected.
  // A report before a catch or a repeated one must add nothing.
  expect(caught).toHaveLength(2)
  // Each pair holds the rod and whether the fish is the forged one. Rod 1 instead of the reported
  // 9 shows that the entries don't follow the sender's words.
  expect(caught.map(({ fish_equip_id, item_id }) => [fish_equip_id, item_id === FORGED])).toEqual([
    [1, false],
    [1, false],
  ])
})

test('the boss of the lake is called, fought, bought more fights for, and leaves a box', async () => {
  const game = await enter('act516', {
    prepare: (visit) => give(visit, [item(BAIT, 3), { type: 12, id: 0, num: 999 }]),
  })
  await to_ponds(game)
  await game.tap('湖怪', '召唤湖怪')
  const { sur_barrier, challenge_num } = fishing()
  expect(sur_barrier).toBe(100)
  await game.tap('挑战', 'ActyJMWJQueenAlert > 挑战')
  await game.settle(2000)
  // The fight is ended by force instead of being played out, so the check below asks only that
  // sur_barrier has fallen, not by how much.
  fronts.fresh_view('force_end', 'FightView')
  await game.settle(2000)
  await game.tap('FightResult2View.ok_b')
  expect(fishing().sur_barrier).toBeLessThan(sur_barrier)
  expect(fishing().challenge_num).toBe(challenge_num - 1)
  await game.tap('加挑战', 'AlertView > 确定')
  expect(fishing().challenge_num).toBe(challenge_num)
  const prices = ApiTool.getAPI('FISHBATTLEBUY')
  // Registered before the table is emptied, so the prices come back even when an expectation below
  // fails. Other tests would otherwise find no prices.
  onTestFinished(() => set_table('FISHBATTLEBUY', prices))
  set_table('FISHBATTLEBUY', [])
  await game.tap('加挑战')
  expect(game.text('AlertView')).toContain(Lang.price_untold)
  // Declined, so the case without prices buys nothing.
  await game.tap('AlertView > 取消')
  // A friend's boss takes helps: she sees how many she has, also once she has fought.
  await game.tap('FishTZAlert.yz_b', 'FishYZAlert > 助力')
  expect(game.text('FishTZAlert2')).toContain(`剩余助力次数：${fishing().assist_num}`)
  // Somebody else was quicker: her next fight is one for herself.
  fronts.close_pop('FishTZAlert2')
  await game.settle()
  expect(fishing().cur_yz_data).toBeUndefined()
})

test('seven dragon balls are a wish, and a story throws them back into the water', async () => {
  const game = await enter('act516', {
    prepare: (visit) =>
      give(
        visit,
        [NET, ...DRAGON_BALLS].map((id) => item(id)),
      ),
  })
  await to_ponds(game)
  await game.tap('许愿', 'FishXYAlert.wish_b')
  expect(fishing().qy_award_arr).toHaveLength(1)
  // The wish has used up the ball. The fallback to 0 is there for the type, since an indexed read
  // may be undefined.
  expect(get_item_num(DRAGON_BALLS[0] ?? 0)).toBe(0)
  await game.tap('PRewardAlert > 确定', 'FishXYAlert.address_b')
  const address = { name: '云初', phone: '13800000000', address: '晴都春市' }
  // The keys double as names of the input fields: name is typed into name_et.
  for (const [field, text] of Object.entries(address)) await game.type(`${field}_et`, text)
  await game.tap('save_b')
  expect([game.shown.at(-1), fishing().address_info]).toEqual(['FishXYAlert', address])
  await game.tap('FishXYAlert.close_b', '许愿')
  // Closing and opening the view again must not lose what was saved.
  expect(fishing().address_info).toEqual(address)
  await game.tap('FishXYAlert.close_b', '行囊')
  // The place of the net in the bag isn't assumed: places are tapped from 0 upwards until its name
  // can be seen.
  for (let place = 0; !game.sees('打结的渔网'); place++) await game.tap(`ZXSYPackageScreen.paged.list.${place}`)
  await game.tap('ZXSYPackageScreen.use_b')
  // At most eight taps, so a story that never offers the choice fails at the next tap instead of
  // looping for ever.
  for (let line = 0; line < 8 && !game.sees('把网慢慢解开。'); line++) await game.tap('AVGView')
  await game.tap('把网慢慢解开。')
  for (let line = 0; line < 8 && game.shown.at(-1) === 'AVGView'; line++) await game.tap('AVGView')
  await game.settle(1000)
  expect(game.text('PRewardAlert')).toContain('龙珠已回到水中')
  expect(get_item_num(BAIT)).toBe(1)
})

test('a better rod is bought with what fish are worth, and pulls by itself', async () => {
  // 200 coins cover the price of 120 that is tapped below.
  const game = await enter('act516', { prepare: (visit) => give(visit, item(COIN, 200)) })
  await to_ponds(game)
  await game.tap('更换', '去兑换', '120')
  await game.tap('BuyAlertView.ok_b', 'PRewardAlert.ok_b', 'ActyTeamFishShopScreen.close_b')
  // Rows count from 0, so row 1 is the second rod, which has the id 2.
  await game.tap('FishXZYGAlert.rod_list.1.use_b')
  expect(fishing().cur_rod_id).toBe(2)
  await game.tap('开始垂钓', 'AlertView > 确定', '手动')
  await cast(game)
  await game.pass(3000)
  // Nothing here taps 提竿, yet exactly one pull has been sent: toMatchObject also compares the
  // length of the array.
  expect(game.page.sent(OZ_NETS.CS_ZDDY_SHOU)).toMatchObject([{ state_num: '2' }])
})
