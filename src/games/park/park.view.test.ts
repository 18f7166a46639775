/*
 * Plays the park's card game through a test client: labels and named nodes are tapped, time is
 * moved on by hand, and the results are read from the screens shown and from the ticket count.
 * `in_park` leads to the park with tickets in hand, while tests that need a treasure put it into
 * the household before entering. After a game is started, `BEGINS` has to pass before cards are
 * turned. `play` finishes a whole game by reading the pictures of the cards it turns.
 */
import { expect, test, vi } from 'vitest'
import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { find } from '#dev/member/screen'
import { give } from '#dev/server/give'
import { household } from '#dev/server/household'
import { SWEEP } from '../state/park/cards'
import type { SweetCardRender } from './SweetCardRender'

/** Three, two, one. */
const BEGINS = 3000

async function in_park(tickets = 1): Promise<Game> {
  const game = await enter('act174', { prepare: (visit) => give(visit, item(OZ_ITEM.sticket, tickets)) })
  await game.tap('更多', '活动', '限时', '花牌园')
  return game
}

test('a trial needs no ticket, and leads back to the park', async () => {
  const game = await in_park()
  await game.tap('trial_b')
  await game.pass(BEGINS)
  await game.tap('card0')
  const tickets = get_item_num(OZ_ITEM.sticket)
  // Only one card has been turned, so time alone has to end the trial.
  await game.pass(300_000)
  expect(game.shown.at(-1)).toBe('SweetResAlert')
  await game.tap('SweetResAlert.ok_b')
  expect([game.shown, get_item_num(OZ_ITEM.sticket)]).toEqual([['SweetMainScreen'], tickets])
})

test('in a trial, too, her treasure adds its level to the pair with its picture', async () => {
  const vase = { noble: 46_001, level: 7, star: 0, type: 0, zinv_id: 0 }
  const game = await enter('act174', {
    prepare({ player }) {
      household(player).treasures[vase.noble] = vase
    },
  })
  await game.tap('更多', '活动', '限时', '花牌园')
  // The pictures lie in their order, twice.
  const dealing = vi.spyOn(chance, 'next').mockReturnValue(0.999)
  // The cards are dealt within this tap, so the fixed chance has to hold until it is done. Eight
  // pictures laid twice put a pair at n and n + 8, hence card0 and card8 below.
  await game.tap('trial_b')
  dealing.mockRestore()
  await game.pass(BEGINS)
  await game.tap('card0', 'card8')
  expect(game.text('points_t')).toContain(Tools.format(Lang.park_points[0], vase.level))
})

test('without a treasure she is told which one brings tickets', async () => {
  const game = await enter('act174')
  await game.open('TicketGetWay2')
  expect(game.sees('拥有会响的屏风后，每日可领取花牌园门票')).toBe(true)
})

test('a treasure of hers brings tickets', async () => {
  const screen = { noble: 46_002, level: 1, star: 0, type: 0, zinv_id: 0 }
  const game = await enter('act174', {
    prepare({ player }) {
      household(player).treasures[screen.noble] = screen
    },
  })
  await game.tap('更多', '活动', '限时', '花牌园')
  const tickets = get_item_num(OZ_ITEM.sticket)
  await game.open('TicketGetWay2')
  await game.tap('take_b')
  expect(get_item_num(OZ_ITEM.sticket)).toBe(tickets + 1)
})

/** Turns cards until all pairs are found, as somebody would who forgets none. */
async function play(game: Game): Promise<void> {
  // From a picture to the place where it was first seen.
  const seen = new Map<string, number>()
  const turn = async (place: number) => {
    await game.tap(`card${place}`)
    const [card] = find(`card${place}`) as unknown as SweetCardRender[]
    return String(card?.thing_p.source)
  }
  // The body moves `next` on by one card when the first one's twin is known, otherwise by two. It
  // cannot run past 15: the last card's twin has been seen by then.
  for (let next = 0; next < 16; ) {
    const first = next++
    const face = await turn(first)
    const twin = seen.get(face)
    if (twin !== undefined) await turn(twin)
    else {
      seen.set(face, first)
      const second = next++
      const other = await turn(second)
      const known = seen.get(other)
      if (known === undefined) seen.set(other, second)
      else if (known !== first) {
        // The second card's twin lies at an earlier place. With A known at 0, turning C at 2 and A
        // at 3 is a miss; once that has passed, 3 and 0 are turned as a pair. If `known` equals
        // `first`, the pair is already found.
        await game.pass(1000)
        await turn(second)
        await turn(known)
      }
    }
    await game.pass(1000)
  }
}

test('a challenge takes a ticket; the server hides the cards and judges what she has turned', async () => {
  const game = await in_park(3)
  const tickets = get_item_num(OZ_ITEM.sticket)
  await game.tap('play_b')
  await game.pass(BEGINS)
  expect(get_item_num(OZ_ITEM.sticket)).toBe(tickets - 1)
  await play(game)
  await game.pass(1000)
  expect(game.shown.at(-1)).toBe('SweetResAlert')
  const best = retrv('SweetProxy').s_main_d?.max_score_his ?? 0
  expect(best).toBeGreaterThan(400)
  await game.tap('SweetResAlert.ok_b', 'sweep_b', 'AlertView.ok_b')
  // A sweep may want more tickets than are left, so the expected count stops at 0.
  const left = Math.max(0, tickets - 1 - SWEEP)
  expect([game.shown.at(-1), get_item_num(OZ_ITEM.sticket)]).toEqual(['SweetYJTZAlert', left])
})

test('cards that she has not turned cannot be judged; what she has found counts when she stops', async () => {
  const game = await in_park()
  await game.tap('play_b')
  await game.pass(BEGINS)
  await game.tap('card0', 'back_b', 'AlertView.ok_b')
  expect(game.shown.at(-1)).toBe('SweetResAlert')
  await game.tap('SweetResAlert.ok_b', 'play_b')
  await game.pass(BEGINS)
  // Sent past the screen: in this new game neither card 0 nor card 1 has been turned, so the claim
  // is answered with a refusal.
  cs_data({ t: OZ_NETS.CS_SWEET_XIAOCHU, inx: '0|1' })
  await game.settle()
  expect(game.page.floats().at(-1)).toBe(Lang.spark29)
})

test('a game that was cut short by a reload brings its award by mail', async () => {
  const game = await in_park(2)
  await game.tap('play_b')
  await game.pass(BEGINS)
  // The first challenge is still running here; the one started afterwards is stopped by hand,
  // before she looks for the mail.
  await game.reload()
  await game.tap('更多', '活动', '限时', '花牌园', 'play_b')
  await game.pass(BEGINS)
  await game.tap('back_b', 'AlertView.ok_b', 'SweetResAlert.ok_b')
  await game.open('MainScreen')
  await game.tap('邮件')
  expect(game.text('MailView')).toContain('花牌园')
})
