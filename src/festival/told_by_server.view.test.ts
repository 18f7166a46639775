import { expect, test } from 'vitest'
import { Lang } from '#core/tables/Lang'
import type { Game } from '#dev/member/Game'
import { type Wish, wish_with_nothing } from '#dev/member/with_nothing'

test.each<Wish>([
  {
    what: 'a thing for coins of the pass',
    who: 'act85',
    open: (game: Game) => game.open('Acty85ShopScreen'),
    taps: ['Acty85ShopScreen.buy_b', 'AlertView.ok_b'],
    request: 'CS_ACTY85_DHLQ',
    says: () => Lang.pick011,
  },
  {
    what: 'a thing for what draws bring',
    who: 'act89',
    open: (game: Game) => game.open('Acty77ShopScreen', { act_id: 89, tab: 1 }),
    taps: ['Acty77ShopScreen.buy_b', 'AlertView.ok_b'],
    request: 'CS_BLOODSHOP_BUY',
    says: () => Lang.pick011,
  },
  {
    what: 'a thing for gold',
    who: 'act89',
    open: (game: Game) => game.open('Acty77ShopScreen', { act_id: 89, tab: 0 }),
    taps: ['Acty77ShopScreen.buy_b', 'AlertView.ok_b'],
    request: 'CS_BLOODSHOP_BUY',
    says: () => undefined,
  },
  {
    what: 'a thing for the coin of an event',
    who: 'act247',
    open: (game: Game) => game.open('ActyTeamShopAlert', { act_open_id: 24_700 }),
    taps: ['60', 'AlertView.ok_b'],
    request: 'CS_ACTYXL_DH',
    says: () => Lang.actyxl08,
  },
])('with an empty bag she asks for $what, and reads why the server refuses', async (wish) => {
  expect(await wish_with_nothing(wish)).toEqual([1, wish.says()])
})
