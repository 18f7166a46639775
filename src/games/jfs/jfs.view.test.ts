/*
 * Plays the house by the river from end to end: each test enters the game as a prepared member,
 * opens a screen or taps its way there, and then compares the views shown, the floating texts and
 * the state in the proxies. Taps take button names in order, with a view's name in front where the
 * button belongs to a certain view. Whatever is set off by a direct call instead of a tap is
 * followed by settle() before anything is read.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { find } from '#dev/member/screen'
import { openStage } from '#engine/testing'
import { own_team } from '#stage/state/battle_setup/sides'
import { KEY } from '../state/jfs/rules'

test('the boss is fought with the keys of the day, and only a best fight can be repeated', async () => {
  const game = await enter('rich')
  await game.open('JFSFubenScreen', { net: [{ t: OZ_NETS.CS_WLM_MAIN }] })
  // More than one key is needed, since the fight takes one and the sweep must still find some. The
  // first tap on the sweep comes before any fight, so it is refused for want of a best damage and
  // costs nothing.
  const keys = get_item_num(KEY)
  await game.tap('sweep_b')
  expect([keys > 1, game.page.floats().at(-1)]).toEqual([true, Lang.jfs20])
  await game.tap('fight_b', 'quere_b')
  // Ends the fight at once instead of waiting until it has been played out.
  fronts.fresh_view('force_end', 'FightView')
  await game.settle()
  await game.tap('FightResult2View.ok_b')
  expect([game.shown.at(-1), get_item_num(KEY)]).toEqual(['JFSFubenScreen', keys - 1])
  await game.tap('sweep_b')
  // No more than she has keys for, so there is one button in place of ten and a hundred.
  expect([game.text('many_b'), game.sees('one_b')]).toEqual([Tools.format(Lang.sweep_size, keys - 1), false])
  await game.tap('many_b')
  // The sweep takes all the keys that the fight has left, so none remain.
  expect([game.shown.at(-1), get_item_num(KEY)]).toEqual(['JJCKuaFuSLYJ2Alert', 0])
})

test('a hero who knows the boss hits him harder', async () => {
  // Builds the team anew at each call, so a change to gains_of shows in the next reading.
  const attacks = () =>
    Object.values(own_team(battle_mode.wlm).heroes).map(({ mid, AD }) => ({ mid: Number(mid), AD: Number(AD) }))
  const game = await enter('rich')
  await game.open('JFSFubenScreen', { net: [{ t: OZ_NETS.CS_WLM_MAIN }] })
  const house = retrv('JFSProxy')
  house.fuben_info.buff_id = [1]
  // With buff 1 in force hero 104 gains attack and hero 101 gains nothing.
  expect([104, 101].map((mid) => house.gains_of(mid))).toEqual([{ AD: 100 }, {}])
  const plain = attacks()
  // Only the first hero of the team is given a gain, so the others prove that nobody else is
  // changed.
  house.gains_of = (mid) => Object.fromEntries(mid === plain[0]?.mid ? [['AD', 50]] : [])
  // A gain of 50 counts as percent: an attack of 200 would become 300.
  expect(attacks()).toEqual(plain.map(({ mid, AD }, place) => ({ mid, AD: place ? AD : 1.5 * AD })))
})

test('on a low stage who receives her stands before the lower door, and a finger still opens it', async () => {
  const game = await enter('act199')
  // The stage is made low before the reload, so the screen is laid out for that height from the
  // start.
  await openStage(1040)
  await game.reload()
  await game.open('JFSScreen')
  const [door] = find('JFSScreen.list.1')
  // Touches the second door at nine tenths of its height, near the lower edge where the host may
  // stand in front of it.
  if (door) game.touch_at(door.toStage(door.width / 2, door.height * 0.9))
  await game.settle()
  expect(game.shown.at(-1)).toBe('JFSFubenScreen')
})

test('one gift a day is free, gifts bring favour and a place, and each ball is claimed once', async () => {
  const game = await enter('act199')
  await game.tap('更多', '活动', '限时', '教坊花会', Lang.river_doors[0]?.name ?? '')
  const queen = () => retrv('JFSProxy').hkxx_data
  const gold = () => get_item_num(0, itemtype.YBAO)
  const before = gold()
  await game.tap('fans_b', 'HkGiftAlert.ok_b')
  // The first gift leaves the gold as it was and brings a favour of 10.
  expect([gold(), queen()?.favor.favor]).toEqual([before, 10])
  await game.tap('jewels_b', 'HkGiftAlert.ok_b', 'fans_b', 'HkGiftAlert.ok_b')
  // The two further gifts cost gold and add 110 together, which makes 120.
  expect([gold() < before, queen()?.favor.favor]).toEqual([true, 120])
  await game.tap('balls_b', 'HKXLiAlert.list.0', 'PRewardAlert.ok_b')
  expect(queen()?.record).toEqual([1])
  // The first ball is claimed already and the third is not yet within reach; both open the view of
  // what they hold instead of a reward.
  for (const ball of [0, 2]) {
    await game.tap(`HKXLiAlert.list.${ball}`)
    expect(game.shown.at(-1)).toBe('XQLHeAlert')
    await game.tap('XQLHeAlert.close_b')
  }
  // The list no longer offers a claim for this ball, so the request is sent directly to see the
  // answer to a second claim.
  cs_data({ t: OZ_NETS.CS_WXACTY_HKXL_LQ, id: 1, act_id: 199 })
  await game.settle()
  expect(game.page.floats().at(-1)).toBe(Lang.hd077)
})

test('a gift that she cannot pay is no request: the shop is offered', async () => {
  const game = await enter('act199')
  await game.open('HuaKuiScreen', { net: [{ t: OZ_NETS.CS_HUAKUI_DATA }] })
  // Too little for the gift, so the tap must end in a question and no CS_HUAKUI_PICK may have been
  // sent.
  retrv('DataProxy').set_currency(itemtype.YBAO, 5)
  await game.tap('jewels_b')
  expect([game.shown.at(-1), game.page.sent(OZ_NETS.CS_HUAKUI_PICK)]).toEqual(['AlertView', []])
})

test('shortly before the event ends she takes no gifts and throws no balls any more', async () => {
  const game = await enter('act199_ending')
  await game.open('HuaKuiScreen', { net: [{ t: OZ_NETS.CS_HUAKUI_DATA }] })
  const told = []
  for (const button of ['fans_b', 'balls_b']) {
    await game.tap(button)
    told.push(game.page.floats().at(-1))
  }
  expect([told, game.shown.at(-1)]).toEqual([[Lang.hd075, Lang.hd076], 'HuaKuiScreen'])
})

test('a gift that never arrived keeps her from no further one', async () => {
  const game = await enter('act199')
  await game.tap('更多', '活动', '限时', '教坊花会', Lang.river_doors[0]?.name ?? '')
  game.server.faults.add(OZ_NETS.CS_HUAKUI_PICK, 'lost', 3)
  await game.tap('fans_b', 'AlertTip > 确定', 'fans_b', 'HkGiftAlert.ok_b')
  // One gift brings 10, so the lost request has added nothing and the later one has counted once.
  expect(retrv('JFSProxy').hkxx_data?.favor.favor).toBe(10)
})
