/*
 * Plays whole exchanges against the development server and reads the outcome from the fund state,
 * the gold and the floating texts. Most state arrives by answers, so a test asks for the schedule
 * or the funds before it looks, and moves the clock where a run has to begin or end. Where an
 * answer needs a special shape, the server is given it by hand.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { rank_type } from '#core/names/player'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { pack_price } from '#core/tools/packs'
import { set_phase } from '#dev/server/calendar'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { get_fund_apis, get_libao, RECOMMENDED, STORY } from './families'

const funds = () => retrv('Acty2Proxy')
const gold = () => get_item_num(0, itemtype.YBAO)

/** Pays for a pack at once. */
function buy(libao: number): void {
  ask({ t: OZ_NETS.CS_RECHARGE, id: 0, libao, qudao: 'dev', platform: 0 })
  ask({ t: OZ_NETS.CS_RECHARGE_INFO })
  // Two seconds are also longer than the 500 ms by which check_jijin_ts may put off the red dots.
  clock.step(2000)
}

test('a step pays its free award once, and its other one to whoever has bought the tier', () => {
  play('old1')
  ask({ t: OZ_NETS.CS_JIJIN_INFO })
  const steps = get_fund_apis(0, { type: 1, order: 1 })
  const [first] = steps
  if (!first) throw new Error('There are no funds')
  // Read afresh at each call, since a claim puts a new entry in the table instead of changing the
  // old one.
  const claims = () => [gold(), funds().jijin_lq.ACTFUND[first.id]]
  const before = gold()
  ask(funds().claim_fund(first))
  expect(claims()).toEqual([before, { normal: true, advance: false }])
  // The second claim must change nothing: the step stays free-claimed, and its paid side stays
  // open for the purchase below.
  ask(funds().claim_fund(first))
  expect(claims()).toEqual([before, { normal: true, advance: false }])
  expect(funds().step_of(first)).toMatchObject({ reached: true, paid: { bought: false } })
  buy(get_libao(first)?.id ?? 0)
  expect(funds().check_jijin_pay(first)).toBe(true)
  // With all set the request has no fund_id, so it claims the whole tier, including the paid side
  // of the step whose free side is already done.
  ask(funds().claim_fund(first, true))
  // The difference spans the purchase too, so it also shows that this pack itself adds no gold:
  // ten steps would make exactly 3800.
  expect(gold() - before).toBe(steps.length * 380)
})

test('with the fund of a blood line comes the gold that its price would bring', () => {
  play('act89')
  const [first] = get_fund_apis(89, { order: 1 })
  const pack = first && get_libao(first)
  const before = gold()
  buy(pack?.id ?? 0)
  // Ten gold for each unit paid: a paid amount of 6 would have to bring 60.
  expect(gold() - before).toBe(10 * pack_price(pack?.price ?? 0).paid)
})

test('a side story that shares its number with a fund counts for its own steps alone', () => {
  play('old1')
  const stories = retrv('StoryProxy')
  // Key 1 is also the type that counts her level among the long-term funds. The 7 can only come
  // from purify_num, which is read when act_id is STORY.
  stories.fuben_info = { 1: { type: 1, stage: 2, blood: [], purify_num: 7 } }
  const [level] = get_fund_apis(0, { type: 1 })
  const [story] = get_fund_apis(STORY, { type: 1 })
  expect([level, story].map((row) => row && funds().get_jijin_jindu(row))).toEqual([retrv('GameProxy').user_lv, 7])
})

test('the recommended fund pays out what has been reached from its start on', () => {
  const page = play('act179_soon')
  const [step] = get_fund_apis(RECOMMENDED, { type: 6, order: 1 })
  if (!step) throw new Error('There are no funds')
  const claim = () => {
    // The schedule is needed as well as the funds, because step_of lets a recommended step count
    // as reached only once its run has begun.
    ask({ t: OZ_NETS.CS_ACTY_INFO }, { t: OZ_NETS.CS_JIJIN_INFO })
    const { reached } = funds().step_of(step)
    ask(funds().claim_fund(step))
    return [reached, !!funds().jijin_lq.ACTFUND[step.id]?.normal]
  }
  // Before the start both sides refuse: reached is false here whatever the progress, and the
  // server answers the claim with a floating text.
  expect([claim(), page.floats()]).toEqual([[false, false], ['当前不在活动时间内']])
  // One hour, in milliseconds, takes the clock past the start of the run.
  clock.step(3_600_000)
  expect(claim()).toEqual([true, true])
})

test('the recommended fund counts children and spirits by their rankings where its answer does not', () => {
  const { server } = play('act179')
  server.by_hand({
    CS_JIJIN_INFO: { getLog: [], payLog: [], kaifu: [{ type: 5, num: 4 }] },
    // The number depends on key_id, so the result shows which ranking was asked. Type 5 keeps the
    // 4 from kaifu, while type 6 is missing there and takes 10 plus the key of the spirits.
    CS_RANK_INFO: ({ key_id }) => ({ state: 1, key_id, mynum: 10 + Number(key_id), rows: [] }),
  })
  ask({ t: OZ_NETS.CS_JIJIN_INFO })
  const counted = [5, 6].map((type) => {
    const [step] = get_fund_apis(RECOMMENDED, { type })
    return step && funds().get_jijin_jindu(step)
  })
  expect(counted).toEqual([4, 10 + rank_type.spirits])
})

test('the recommended fund begins anew with its next run, on sale and unclaimed; the long-term ones stay hers', () => {
  const { server } = play('old1')
  const [player] = server.world.players
  if (player) set_phase(player, RECOMMENDED, 'ending')
  ask({ t: OZ_NETS.CS_ACTY_INFO }, { t: OZ_NETS.CS_JIJIN_INFO })
  // One step from each act, both kept in ACTFUND: the renewal empties that table for both, and
  // only the long-term one may come back.
  const steps = [get_fund_apis(RECOMMENDED, { type: 6, order: 1 }), get_fund_apis(0, { type: 1 })].flatMap(
    ([first]) => first ?? [],
  )
  for (const step of steps) {
    buy(get_libao(step)?.id ?? 0)
    ask(funds().claim_fund(step))
  }
  const standing = () => steps.map((step) => [!!funds().step_of(step).free.done, funds().check_jijin_pay(step)])
  expect(standing()).toEqual([
    [true, true],
    [true, true],
  ])
  // 25 hours, enough to leave the ending run behind and reach the next.
  clock.step(90_000_000)
  // The schedule goes first: it makes renew_fund drop the old entries, and the fund answer then
  // fills the empty table. Merging alone could never turn a claim or a purchase back to false.
  ask({ t: OZ_NETS.CS_ACTY_INFO }, { t: OZ_NETS.CS_JIJIN_INFO })
  expect(standing()).toEqual([
    [false, false],
    [true, true],
  ])
})

test('steps of a story that come with an answer are claimed, whatever its state; without them it was refused', () => {
  const page = play('old1')
  const [first, second] = get_fund_apis(STORY, { type: 1 })
  if (!first || !second) throw new Error('There are no funds')
  const claimed = () => [first, second].map(({ id }) => !!funds().jijin_lq.SSFUND[id]?.normal)
  // No state is given, and the step is named by id instead of fund_id; jijin_lq_info takes id when
  // fund_id is absent.
  page.server.by_hand({ CS_JQ_JJLQ: { getLog: [{ id: first.id, normal: 1 }], payLog: [] } })
  ask(funds().claim_fund(first))
  expect([claimed(), page.floats()]).toEqual([[true, false], []])
  // Without getLog the reply goes to the refusals, where state 2 gives the text acty_ty010 and the
  // claims stay as they were.
  page.server.by_hand({ CS_JQ_JJLQ: { state: 2 } })
  ask(funds().claim_fund(second))
  expect([claimed(), page.floats()]).toEqual([[true, false], [Lang.acty_ty010]])
})
