/*
 * Opens GetWayView in a running game, taps a way and checks where the player ends up or what she
 * is told.
 */
import { expect, test } from 'vitest'
import { itemtype } from '#core/names/items'
import { enter } from '#dev/member/enter'
import { profile } from '#dev/server/profile'

const HALBERD = 200601
const CASKET = 1063
const CONTRACT_BELL = 1057
const REALM_KEY = 1095
const WILDS_SEAL = 9703
const RAID_COIN = 1083
const FATE = { type: itemtype.YUANFEN, id: 0 }
const item = (id: number) => ({ type: itemtype.ITEM, id })

test('a way leads to the kind of draw that it names, or to the recipe of what is made', async () => {
  const game = await enter('old1')
  // The second round starts with the recipe already reached by the first, so the way must also
  // work when its target is open.
  for (const already of ['closed', 'open']) {
    await game.open('GetWayView', item(HALBERD))
    await game.tap('行囊合成 > 前往')
    expect(game.text(), already).toMatch(/合成 凤尾长戟 .*所需材料/)
  }
  await game.open('GetWayView', item(CASKET))
  await game.tap('君子选秀 > 前往')
  expect(game.text()).toMatch(/君子选秀 \?$/)
})

test('after the end of a season its way leads to the shop that still takes its coins', async () => {
  const game = await enter('act189_over')
  await game.open('GetWayView', item(RAID_COIN))
  // Although the season is over, why_shut stays silent for things still sold for leftover coins,
  // so go enters the event's shop instead of floating a message.
  await game.tap('平叛讨逆 > 前往')
  expect(game.text('ActyTeamShopAlert')).toContain('祖玉币')
})

test('a way to what is not open yet says from when on it is, and leads nowhere', async () => {
  const game = await enter('m1', {
    // Level 14 is just below 15, the lowest level named in the messages below, so all four ways
    // are still shut.
    prepare: ({ player }) => Object.assign(profile(player), { user_lv: 14, union_id: 0 }),
  })
  const ways = [
    [item(CONTRACT_BELL), '商店-竞技-修罗', '修罗场将在女皇50级开启'],
    [item(REALM_KEY), '家族秘境', '家族将在女皇15级开启'],
    [item(WILDS_SEAL), '荒域', '荒域将在女皇45级开启'],
    [FATE, '缘分选秀', '化身将在女皇40级开启'],
  ] as const
  for (const [thing, way, told] of ways) {
    await game.open('GetWayView', thing)
    await game.tap(`${way} > 前往`)
    // Takes the newest message, as earlier rounds leave theirs behind, and checks that no further
    // view has opened over GetWayView.
    expect([game.page.floats().at(-1), game.shown]).toEqual([told, ['MainScreen', 'GetWayView']])
  }
})
