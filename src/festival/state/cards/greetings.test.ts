/*
 * Plays the greeting cards against the dev server and checks the floats shown and the state that
 * the replies leave in Acty2Proxy. Requests go out through ask, often several in one call, and
 * their order within the call matters: a second claim or draw is meant to meet what the first has
 * done. Where the clock moves by a day or more, MAIN is asked again before the proxy is read,
 * since what a new day changes comes with that reply.
 */
import { expect, test } from 'vitest'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { OZ_WEB_CONST } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { set_table } from '#core/tables/testing'
import { get_item_num } from '#core/tools/owned'
import { chat_of, connect } from '#dev/server/connect'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'

/**
 * Milliseconds, as clock.step is given here: 24 × 60 × 60 × 1000.
 */
const DAY = 86_400_000
const PACK = 29_004
const STAMP = 90_401
const MAIN = { t: OZ_NETS.CS_LOONGCARD_MAIN } as const
const ITEMS = { t: OZ_NETS.CS_PACK_TYPE_ITEM } as const
/**
 * The claim and get_loong_info go by 260, whereas choosing, CS_146_MAIN and the blessing go by
 * 26,000.
 */
const CLAIM = { t: OZ_NETS.CS_LOONGCARD_LQ, act_id: 260, gift_id: PACK } as const

const events = () => retrv('Acty2Proxy')
/**
 * Seats 0 and 1 land in first_select, seats 2 and 3 in daily_select, so seat 2 is the first place
 * of the daily list.
 */
const choose = (select_seat: number) =>
  ask({ t: OZ_NETS.CS_146_SELECT, act_id: 26_000, gift_id: PACK, select_seat, award_seat: 1 })

test('a card gives something every day, also when its event is over, and then it ends', () => {
  const page = play('act260')
  ask({ t: OZ_NETS.CS_146_MAIN, act_id: 26_000 }, MAIN, CLAIM)
  expect(page.floats().at(-1)).toBe('贺卡尚未激活')
  choose(0)
  choose(1)
  ask(
    { t: OZ_NETS.CS_RECHARGE, id: 0, libao: PACK, qudao: 'dev', platform: 0 },
    { t: OZ_NETS.CS_RECHARGE_INFO },
    MAIN,
    CLAIM,
  )
  // The card is paid for, yet the claim is turned down: only seats 0 and 1 are chosen so far, and
  // the daily gift needs 2 and 3.
  expect([events().get_loong_info(260)?.is_pay, page.floats().at(-1)]).toEqual([1, '请先选择奖励'])
  choose(2)
  choose(3)
  expect(events().get_loong_info(260)?.daily_select).toEqual(['1', '1'])
  ask(ITEMS)
  // ITEMS is asked just before, so that the count starts from the pack as the server has it.
  const stamps = get_item_num(STAMP)
  // Two claims on one day bring one stamp.
  ask(CLAIM, CLAIM, ITEMS)
  expect(get_item_num(STAMP)).toBe(stamps + 1)
  // Twelve days on, one claim adds one stamp, not twelve: missed days are not made up, and the
  // choices still stand.
  clock.step(12 * DAY)
  ask(MAIN, CLAIM, ITEMS)
  expect([get_item_num(STAMP), events().get_loong_info(260)?.daily_select]).toEqual([stamps + 2, ['1', '1']])
  // By now 42 days have passed and the card has ended, so the count stays at two more than at the
  // start.
  clock.step(30 * DAY)
  ask(MAIN, CLAIM, ITEMS)
  expect(get_item_num(STAMP)).toBe(stamps + 2)
})

test('what she chooses of a card is kept, however many pools its pack counts', () => {
  play('act260')
  const pack = ApiTool.getAPINode('ACTY146_LIBAO', { id: PACK })
  set_table('ACTY146_LIBAO', [{ ...pack, award_pool_num: 4 }])
  ask({ t: OZ_NETS.CS_146_MAIN, act_id: 26_000 }, MAIN)
  choose(1)
  choose(2)
  const chosen = () => {
    const { first_select, daily_select } = events().get_loong_info(260) ?? {}
    return [first_select, daily_select]
  }
  // A seat left open reads '-1'. Seat 1 fills the second place of first_select, seat 2 the first
  // of daily_select.
  const expected = [
    ['-1', '1'],
    ['1', '-1'],
  ]
  expect(chosen()).toEqual(expected)
  ask(MAIN)
  expect(chosen(), 'as the server tells it').toEqual(expected)
})

test('a blessing is drawn once a day, and hangs on the wall beside those of others', () => {
  const page = play('act260')
  connect(page.server, chat_of(page.server))
  WebTool.login()
  const draw = { t: OZ_NETS.CS_NYHK_QIAN, act_id: 26_000 } as const
  ask(MAIN, draw, draw)
  expect([events().check_hk_sign(26_000), page.floats().at(-1)]).toEqual([true, '今日已完成祈福'])
  const [own] = events().blessings
  WebTool.web_msg('260', OZ_WEB_CONST.OZ_WEB_NYM_HISTORY)
  clock.step(1000)
  expect(events().blessings).toContainEqual(own)
  expect(events().blessings.length).toBeGreaterThan(3)
  clock.step(DAY)
  ask(MAIN)
  expect(events().check_hk_sign(26_000)).toBe(false)
})

// Before the event not even a paid card counts; during it blessing needs no card; afterwards the
// card alone decides.
test.each([
  ['act260_soon', 1, false, false],
  ['act260', 0, true, true],
  ['act260_over', 0, false, false],
  ['act260_over', 1, true, true],
])('%s, with a card that is hers or not (%i): a blessing and the day’s gift', (who, is_pay, blessed, lit) => {
  // This reply stands in for the server's own, with a deadline far ahead and no earlier claim, so
  // that only the event's phase and is_pay differ between rows.
  const card = { act_id: 260, is_pay, deadline: 4_000_000_000, last_time: 0 }
  play(who, undefined, { CS_LOONGCARD_MAIN: { has_sign: [], yxhk_lq: [], has_buy: [], zhudao_num: 0, data: [card] } })
  ask(MAIN)
  const run = events().get_acty(260)
  expect([events().can_bless, !!run && events().is_lit(run)]).toEqual([blessed, lit])
})
