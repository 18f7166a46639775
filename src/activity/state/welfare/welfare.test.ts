/*
 * Plays the welfare runs from the client's side against the development server, with a clock that
 * the tests step by hand. A test starts a session with `play`, moves runs into a phase, sends
 * requests or books payments, and then compares what the proxies hold or the screen floats.
 * Several tests start just before the server's midnight, so that an hour's step changes the day.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { type Phase, schedule, set_phase } from '#dev/server/calendar'
import { deed } from '#dev/server/deeds'
import { book_payment } from '#dev/server/ledger'
import { ask, type Playing, play } from '#dev/server/playing'
import { seconds } from '#dev/server/World'
import { clock } from '#engine/clock'

const DAY = 86_400_000
/** Half an hour before the server's midnight. */
const LATE = Date.UTC(2026, 2, 9, 15, 30)

/**
 * The time is read at the call, so it goes stale once the clock is stepped; ask for a new moment
 * then.
 */
function moment({ server }: Playing) {
  const [player] = server.world.players
  if (!player) throw new Error('Nobody plays')
  return { player, now: seconds() }
}

const look = (id: number) => ask({ t: OZ_NETS.CS_WXACTY_DATA1, id: String(id) })
/**
 * Step ids of what she could claim now, counted from 1; claimed and unreached steps drop out.
 */
const ready = (id: number) =>
  retrv('Acty2Proxy')
    .get_welfare_info(id)
    .flatMap(({ canget, hasget, step_id }) => (canget && !hasget ? step_id : []))

test.each([
  ['adds up', 5001, 'open', [1, 2, 3]],
  ['counts by itself', 5003, 'open', [2, 3]],
  ["counts for the server's day", 5005, 'open', [1, 2]],
  ['counts for its day of the run', 5006, 'day2', [2, 3]],
  ['is too late after the end', 5001, 'ending', [1, 2]],
])('each payment %s, at once and after asking again', (_, act, phase, steps) => {
  // A run's schedule id here is its act id times 100: act 5001 is asked for as 500100.
  const page = play(`act${act}_${phase}`, LATE)
  look(act * 100)
  // The hour between the payments crosses midnight: 68 is paid at 23:30 and 30 at 00:30 of the
  // next day. A run that adds up sees 98, while one that counts by the day sees them apart.
  for (const money of [68, 30]) {
    book_payment(moment(page), money)
    // The ledger above is the server's side, and this is the client's own count of the same
    // payment.
    retrv('ActyProxy').acty_pay_change(money)
    clock.step(3_600_000)
  }
  // Checked before the server is asked again, so this rests on the client's count; the same check
  // after `look` shows that the server agrees.
  expect(ready(act * 100)).toEqual(steps)
  look(act * 100)
  expect(ready(act * 100)).toEqual(steps)
})

// The measure is the highest claimed step, plus 1 unless she has claimed today. With step 1 just
// claimed it is 1 + 0, and after midnight 1 + 1, which opens step 2.
test('a login ladder opens one step a day', () => {
  play('act4000', LATE)
  ask({ t: OZ_NETS.CS_WXACTY_DATA1_LQ, id: 400_000, step_id: 1 })
  expect(ready(400_000)).toEqual([])
  clock.step(3_600_000)
  look(400_000)
  expect(ready(400_000)).toEqual([2])
})

const { CS_WXACTY_DATA1_LQ: CLAIM, CS_WXACTY_DATA2_LQ: TRADE } = OZ_NETS

test.each<[string, Phase, Request, string[]]>([
  ['a second time', 'open', { t: CLAIM, id: 500_400, step_id: 1 }, ['奖励已领取过了']],
  ['before she has reached it', 'open', { t: CLAIM, id: 500_400, step_id: 7 }, ['未达到领取条件']],
  ['before the start', 'soon', { t: CLAIM, id: 500_400, step_id: 2 }, ['活动尚未开始']],
  ['after the end', 'over', { t: CLAIM, id: 500_400, step_id: 2 }, ['活动已结束']],
  ['of a run that is off', 'off', { t: CLAIM, id: 500_400, step_id: 2 }, ['当前不在活动时间内']],
  ['of a ranking', 'open', { t: CLAIM, id: 500_800, step_id: 1 }, ['未达到领取条件']],
  ['more often than allowed', 'open', { t: TRADE, id: 500_700, step_id: 1, num: 11 }, ['兑换次数已用完']],
  ['a negative number of times', 'open', { t: TRADE, id: 500_700, step_id: 1, num: -1 }, ['数据异常']],
  ['above her VIP level', 'open', { t: TRADE, id: 500_700, step_id: 7, num: 1 }, ['未达到领取条件']],
])('a step is refused %s', (_, phase, request, toasts) => {
  const page = play()
  ask({ t: CLAIM, id: 500_400, step_id: 1 })
  // Set only after the claim above, so that step 1 is already taken in a run that was still open.
  // The phase is that of act 5004 alone; the cases for 500700 and 500800 do not depend on it.
  set_phase(moment(page).player, 5004, phase)
  ask(request)
  expect(page.floats()).toEqual(toasts)
})

test('a usual run ends, leaves the list, and begins anew with nothing claimed', () => {
  const page = play('m1', LATE)
  ask({ t: CLAIM, id: 500_400, step_id: 1 })
  set_phase(moment(page).player, 5004, 'ending')
  // Asks for the list and the run anew each time, so both values come from fresh answers.
  const standing = () => {
    ask({ t: OZ_NETS.CS_ACTY_INFO })
    look(500_400)
    return [retrv('Acty2Proxy').check_act_open_by_type(5004, 2), ready(500_400)]
  }
  clock.step(100_000)
  // The run has left the list, but its record still stands: step 1 is claimed, 2 and 3 are not. A
  // day later step 1 is back among the open ones.
  expect(standing()).toEqual([false, [2, 3]])
  clock.step(DAY)
  expect(standing()).toEqual([true, [1, 2, 3]])
})

test.each([
  ['soon after the end', 1],
  ['when the next ranking has begun', 96],
])("her place's prize is mailed once, also to whoever comes %s", (_, hours) => {
  const page = play('m1', LATE)
  const { world } = page.server
  const { player, now } = moment(page)
  // Runs the server's schedule as if she came that many hours later, without stepping the clock,
  // and picks the places named in her mail. No mention gives null.
  const come = (later: number) => {
    schedule({ world, account: world.account('m1'), player, now: now + later * 3600, say() {}, add() {} })
    return JSON.stringify(player.corners.mail ?? {}).match(/名列第\d+/g)
  }
  set_phase(player, 5008, 'ending')
  deed({ player, now }, 'ybao', 99_000)
  expect(come(0)).toBeNull()
  // The second visit, an hour after the first, must find the same single mention, not a second
  // mail.
  expect([come(hours), come(hours + 1)]).toEqual([['名列第1'], ['名列第1']])
})

test('gold that she has spent counts once, also when an older answer comes last and tells no time', () => {
  const page = play('top1', LATE)
  const { server } = page
  set_phase(moment(page).player, 5002, 'open')
  ask({ t: OZ_NETS.CS_ACTY_INFO })
  look(500_200)
  const answer = server.answer.bind(server)
  // Strips the time from each answer, so the client cannot order the answers by it.
  server.answer = (form) => {
    const outcome = answer(form)
    return typeof outcome === 'string' ? outcome : { ...outcome, text: outcome.text.replaceAll(/"time":\d{10},/g, '') }
  }
  // The first purchase is answered late, so that the answer to the second can overtake it.
  server.faults.add(OZ_NETS.CS_BUY_DJS, 'late')
  cs_data({ t: OZ_NETS.CS_BUY_DJS })
  clock.step(60)
  cs_data({ t: OZ_NETS.CS_BUY_TILI, num: 1 })
  clock.step(100_000)
  const spent = () => retrv('Acty2Proxy').acty_list[500_200]?.total.use_total
  const counted = spent()
  look(500_200)
  // The first number is what the client counted by itself, the second what stands after asking
  // again. Equal totals show that neither purchase was lost or counted twice.
  expect([counted, spent()]).toEqual([270, 270])
})
