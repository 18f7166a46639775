/*
 * Hands each row of a table to is_refused, which plays through one purchase with an empty bag. A
 * row names the member, the screen (plain, or with its parameters through at), the taps in their
 * order, the message and the text of the refusal.
 */
import { test } from 'vitest'
import { at, is_refused, type Wish } from '#dev/member/with_nothing'

// Vitest spreads a row over the arguments of is_refused and puts its first entry into the title.
// The row for gold has undefined where the others name a text.
test.each<Wish>([
  [
    'a thing for coins of the pass',
    'act85',
    'Acty85ShopScreen',
    ['Acty85ShopScreen.buy_b', 'AlertView.ok_b'],
    'CS_ACTY85_DHLQ',
    '道具不足',
  ],
  [
    'a thing for what draws bring',
    'act89',
    at('Acty77ShopScreen', { act_id: 89, tab: 1 }),
    ['Acty77ShopScreen.buy_b', 'AlertView.ok_b'],
    'CS_BLOODSHOP_BUY',
    '道具不足',
  ],
  [
    'a thing for gold',
    'act89',
    at('Acty77ShopScreen', { act_id: 89, tab: 0 }),
    ['Acty77ShopScreen.buy_b', 'AlertView.ok_b'],
    'CS_BLOODSHOP_BUY',
    undefined,
  ],
  [
    'a thing for the coin of an event',
    'act247',
    at('ActyTeamShopAlert', { act_open_id: 24_700 }),
    ['60', 'AlertView.ok_b'],
    'CS_ACTYXL_DH',
    '兑换道具不足',
  ],
  [
    'a thing for the tokens of a series',
    'act18000',
    at('ActyXLAlert', { id: 18_000_000 }),
    ['兑换', 'shopUI > buy_b', 'AlertView.ok_b'],
    'CS_ACTYXL_DH',
    '兑换道具不足',
  ],
  [
    'a thing for the spoils of a special boss',
    'm1',
    at('UnionMJSFZLScreen', { id: 0 }),
    ['UnionMJSFZLScreen.buy_b', 'AlertView.ok_b'],
    'CS_UNIONMJ_SFDH',
    '兑换道具不足',
  ],
])('with an empty bag she asks for %s, and reads why the server refuses', is_refused)
