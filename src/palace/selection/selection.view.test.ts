/*
 * Plays the draws of the palace through the real screens against the development server, and
 * checks the client's state beside the server's. A test enters as a prepared member, taps its way
 * to a draw, lets watch run the result to its end and then compares. Tools and the proxies give
 * the client's view, while on_server reads the server's own bag. Where a test needs a certain
 * prize it fixes chance for that one tap.
 */
import { expect, test, vi } from 'vitest'
import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { xuanxiu_type } from '#core/names/palace'
import { after_error } from '#core/net/neterror'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { set_phase } from '#dev/server/calendar'
import { give, owned, take } from '#dev/server/give'
import { add_guest, free_seats, household } from '#dev/server/household'
import { SEATS } from '../state/seats'

const { mslp, txs, xhjzlbao } = OZ_ITEM
const { CS_XXIU_TYPE } = OZ_NETS
const thing = (id: number, type = 4) => ({ type, id, shuliang: 1 })
/**
 * Reads the server's count; Tools.get_item_num gives the client's, and the two may differ while an
 * answer is outstanding.
 */
const on_server = (game: Game, id: number): number => owned(game.visit, thing(id))

/** Lets a result play to its end; tells how many were announced. */
async function watch(game: Game): Promise<number> {
  let announced = 0
  // The limit of 40 turns ends the wait when the exit button never shows, so a stuck result fails
  // in the caller's checks instead of looping for ever.
  for (let turn = 0; turn < 40 && !game.sees('XXiuResAlert.exit_b'); turn++) {
    await game.settle(600)
    const front = game.shown.at(-1)
    // Other views in front just need more time. These two hold the result up until their button is
    // tapped.
    if (front !== 'XXiuHeroAlert' && front !== 'GetSystemFzAlert') continue
    announced++
    await game.tap(`${front}.ok_b`)
  }
  return announced
}

test('a free draw costs nothing and puts out its dot; ten bring a hero; without tickets they are offered', async () => {
  const game = await enter('m1', {
    prepare(visit) {
      // Takes away whatever the member starts with, so that she holds exactly the 10 given next.
      take(visit, item(mslp, owned(visit, thing(mslp))))
      give(visit, item(mslp, 10))
    },
  })
  expect(Tools.get_tishi('xuxiu_ybao')).toBe(1)
  await game.tap('选秀', '本次免费')
  await watch(game)
  await game.tap('exit_b')
  // The dot has gone from 1 to 0, and all 10 tickets are still there.
  expect([Tools.get_tishi('xuxiu_ybao'), Tools.get_item_num(mslp)]).toEqual([0, 10])
  await game.tap('十次')
  expect(await watch(game)).toBeGreaterThan(0)
  await game.tap('再来十次')
  // The ten draws used up the 10 tickets, so the repeat opens the purchase instead of drawing.
  expect([game.shown.at(-1), Tools.get_item_num(mslp)]).toEqual(['BuyAlertView', 0])
  // Kept from before the reload, to be compared with the record that the client has afterwards.
  const { xxrecord } = retrv('XXiuProxy')
  await game.reload()
  await game.tap('选秀')
  // One free draw and ten paid ones make 11, and 200 - 11 = 189. The repeat that was not paid for
  // does not count.
  expect([game.text('ts2_t'), game.sees('本次免费')]).toEqual(['今日剩余 189/200', false])
  expect(retrv('XXiuProxy').xxrecord).toEqual(xxrecord)
})

test('the result waits at a hero, and goes on whoever closes her', async () => {
  const game = await enter('m1')
  const again = { t: CS_XXIU_TYPE, type: xuanxiu_type.mingshi, num: 10 }
  await game.open('XXiuResAlert', { items: [thing(901), thing(130, itemtype.HERO), thing(902)], again })
  await game.settle(3000)
  // The third thing is still to come, so the exit stays hidden while the hero is in front.
  expect([game.shown.at(-1), game.sees('exit_b')]).toEqual(['XXiuHeroAlert', false])
  // Closes her from outside, without her own button, because the result must not depend on that
  // button to go on.
  Tools.close_pop('XXiuHeroAlert')
  await game.settle(1000)
  expect(game.sees('exit_b')).toBe(true)
})

test('who taps to hurry a result does not draw again by that', async () => {
  const game = await enter('m1')
  const again = { t: CS_XXIU_TYPE, type: xuanxiu_type.mingshi, num: 10 }
  const result = { items: [thing(901), thing(902), thing(903)], again }
  await game.open('XXiuResAlert', result)
  await game.settle(3000)
  const button = game.part('XXiuResAlert.ok_b')
  // The taps go to a fixed point on the stage, whatever happens to be there at the time, as a
  // finger would.
  const place = button.toStage(button.width / 2, button.height / 2)
  // Shows the same result anew, so the following taps fall while its things are still coming out.
  Tools.fresh_view(result, 'XXiuResAlert')
  // Three taps at the button's place, followed by rests of 200, 200 and 1000 ms. None of them may
  // send a draw.
  for (const rest of [200, 200, 1000]) {
    game.touch_at(place)
    await game.pass(rest)
  }
  expect([game.shown.at(-1), game.page.sent(CS_XXIU_TYPE)]).toEqual(['XXiuResAlert', []])
  // After the long rest the same point is the repeat button again, and one tap sends exactly one
  // draw.
  game.touch_at(place)
  await game.settle()
  expect(game.page.sent(CS_XXIU_TYPE)).toHaveLength(1)
})

test('the featured consort moves in once, and each time she is drawn there is a claim', async () => {
  const game = await enter('top1')
  const { hero_id } = retrv('XXiuProxy')
  const before = on_server(game, txs)
  await game.tap('选秀', '缘分')
  // of 10000, each consort before her has 30, and she has 230
  const luck = vi.spyOn(chance, 'next').mockReturnValue(((hero_id - 201) * 30 + 229) / 10_000)
  // For hero 203 the fixed value is (2 × 30 + 229) / 10000 = 0.0289, the last of her 230 places,
  // which run from 60 to 289. The real chance is put back even if the tap fails, so it cannot leak
  // into later tests.
  await game.tap('十次').finally(() => luck.mockRestore())
  await watch(game)
  await game.tap('exit_b', 'yfchengjiu_g')
  // All ten draws land on her, which makes ten claims although she moves in once.
  expect(game.text()).toContain('领取10次')
  expect(retrv('PalaceProxy').get_curr_mn_bymid(hero_id)).toBeDefined()
  // her skill strengthens the heroes for two hours
  expect(retrv('LueDuoProxy').racial_data.map(({ time }) => Math.round((time - Tools.s_time) / 3600))).toEqual([2])
  await game.tap('一键领取')
  expect(Tools.get_tishi('xuxiu_yuanfen_cj')).toBe(0)
  expect(Tools.get_item_num(txs)).toBe(on_server(game, txs))
  // The count before was taken ahead of the draws, so the claims must bring back more than the
  // draws cost.
  expect(on_server(game, txs)).toBeGreaterThan(before)
})

test('a full palace draws no consort, also where the client has not noticed', async () => {
  const game = await enter('top1')
  await game.open('XXiuNewScreen', xuanxiu_type.yuanfen)
  const home = household(game.visit.player)
  // Fills the seats at the server alone, after the screen was opened. The client still believes in
  // free seats and sends the draw, so the refusal has to come from the server.
  while (free_seats(home, SEATS.consort, 0)) add_guest(home)
  const before = on_server(game, txs)
  await game.tap('十次')
  expect([game.page.floats().at(-1), on_server(game, txs)]).toEqual(['后宫席位已满', before])
})

test('a hundred draws, the silver pack and a locked box leave the same in both bags', async () => {
  const game = await enter('top1')
  const ids = [OZ_ITEM.jzlp, xhjzlbao, 9302, 617]
  // Counted at the server before anything is drawn or bought, so the differences below are the net
  // of all three actions.
  const before = ids.map((id) => on_server(game, id))
  await game.tap('选秀', '君子', '百次')
  await watch(game)
  await game.tap('exit_b', 'jzlibao_g', 'buy_b')
  expect(retrv('XXiuProxy').junzi_buy_num).toBe(1)
  for (const view of ['PRewardAlert', 'XXiuXhjzLibaoAlert'] as const) Tools.close_pop(view)
  await game.tap('星河', '北斗匣 > 开启')
  // In the order of ids: the hundred draws take 100 of the first, and the pack and the box
  // together leave +1, -3 and -20 of the others.
  expect(ids.map((id, place) => on_server(game, id) - (before[place] ?? 0))).toEqual([-100, 1, -3, -20])
  expect(ids.map((id) => Tools.get_item_num(id))).toEqual(ids.map((id) => on_server(game, id)))
})

test('a draw whose answer is lost is asked for again and paid once; a lost repeat offers the reload', async () => {
  const game = await enter('top1')
  const before = on_server(game, OZ_ITEM.jzlp)
  // Tells how many were spent since the start, first as the client counts and then as the server
  // does.
  const left = () => [Tools.get_item_num(OZ_ITEM.jzlp), on_server(game, OZ_ITEM.jzlp)].map((count) => before - count)
  game.server.faults.add(CS_XXIU_TYPE, 'silent')
  await game.tap('选秀', '君子', '十次')
  await watch(game)
  // The client got its result by asking a second time, yet the server charged 10 and not 20.
  expect(left()).toEqual([10, 10])
  game.server.faults.add(CS_XXIU_TYPE, 'silent')
  await game.tap('再来十次')
  // The server has charged the repeat, but the client never heard of it and stands 10 behind. A
  // reload brings the two together, hence the level checked next.
  expect(left()).toEqual([10, 20])
  expect(game.page.bodies('SHOW_TOP_UI').at(-1)).toMatchObject({ level: after_error.reload })
})

test('ten fate draws without enough tokens offer ten; a filter hides no full palace', async () => {
  const game = await enter('top1', {
    prepare(visit) {
      take(visit, item(txs, owned(visit, thing(txs))))
      // One short of the ten that the draw needs.
      give(visit, item(txs, 9))
    },
  })
  await game.tap('选秀', '缘分', '十次')
  // The offer is for ten, not for the single missing one, so buying leads to 9 + 10 = 19.
  expect(game.part('BuyAlertView')).toMatchObject({ c_n: 10 })
  await game.tap('BuyAlertView.ok_b')
  expect([Tools.get_item_num(txs), on_server(game, txs)]).toEqual([19, 19])
  const home = household(game.visit.player)
  while (free_seats(home, SEATS.consort, 0)) add_guest(home)
  // After the reload the client knows that the seats are taken, unlike in the earlier test of a
  // full palace.
  await game.reload()
  // Narrows the client's list of consorts; the seats must still be counted from all who live
  // there.
  retrv('PalaceProxy').sxuan_mns({ cultural: 99 })
  await game.tap('选秀', '缘分', '十次')
  // The client refuses by itself this time, so no message goes out.
  expect([game.page.floats().at(-1), game.page.sent(CS_XXIU_TYPE)]).toEqual(['后宫席位已满', []])
})

test('a great prize is told as one, and its winner is listed; no box opens once the event is over', async () => {
  const game = await enter('top1')
  await game.tap('选秀', '星河')
  // With chance held at 0 the box yields a great prize, which the checks below rely on.
  const luck = vi.spyOn(chance, 'next').mockReturnValue(0)
  await game.tap('流萤匣 > 开启').finally(() => luck.mockRestore())
  await watch(game)
  expect(game.text('XXiuResAlert')).toContain('大奖')
  await game.tap('exit_b')
  expect(game.text('winners_t')).toContain(game.visit.player.name)
  // Ends the event at the server while the screen with the boxes stays open.
  set_phase(game.visit.player, 279, 'over')
  await game.tap('流萤匣 > 开启')
  expect(game.page.floats().at(-1)).toBe('活动已结束')
})

test('a pack that stays open over midnight offers those of the new day', async () => {
  // three minutes before midnight at the server, whose zone is UTC+8
  const game = await enter('top1', { epoch: Date.UTC(2026, 2, 9, 15, 57) })
  await game.open('XXiuXhjzLibaoAlert')
  // Takes the first "n/m" in the popup's text. Without one it gives undefined both times, and the
  // check after the purchase fails.
  const left = () => /\d+\/\d+/.exec(game.text('XXiuXhjzLibaoAlert'))?.[0]
  const all = left()
  await game.tap('buy_b', 'PRewardAlert.ok_b')
  expect(left()).not.toBe(all)
  // Four minutes from 23:57 lead past midnight with the popup still open, so it has to renew
  // itself.
  await game.pass(4 * 60_000)
  expect(left()).toBe(all)
})

test('great prizes of which no table tells stand above the boxes, each with how many are left; nobody tells odds', async () => {
  // The limit is 5 and 2 have been won, so 3 are left and the screen says 3/5.
  const prizes = { bigAwardsLimit: { '4#901#1': 5 }, bigAwardsCount: { '4#901#1': 2 } }
  const game = await enter('top1', {
    foreign_tables: true,
    answers: { CS_XXIU_SY_AWARD: { state: 1, listMsg: [], ...prizes } },
  })
  await game.open('XXiuNewScreen', xuanxiu_type.suoyao)
  expect(game.text('great_g')).toContain('3/5')
  await game.tap('国士')
  expect(game.sees('odds_b')).toBe(false)
})
