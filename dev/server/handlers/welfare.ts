/*
 * Runs the welfare events, in which payments, spending, level, logins or goods open steps that can
 * be claimed. record_of gathers what she did during a run, steps combines that with the event's
 * table row, and claim judges and pays out a single step. The claim handlers share claim and
 * differ only in the state codes that told looks up for them. Ranking events pay by mail through
 * mail_place, and the zero-price event records a debt that pay_back later mails to her.
 */
import {
  returned_purchase,
  vip_purchase,
  welfare_claim,
  welfare_exchange,
  welfare_told,
} from '#activity/state/outcomes'
import { type ActyRecord, is_rank, last_rank, steps_of, welfare_type } from '#activity/state/welfare/steps'
import { ZERO_PRICE } from '#activity/state/welfare/ZeroPrice'
import { acty_type } from '#core/names/activity'
import type { WelfareClaim } from '#core/names/messages/activity'
import type { Ranked } from '#core/names/messages/player'
import { plain_outcome } from '#core/names/outcomes'
import type { Cell } from '#core/tables/rows/cells'
import { times } from '#core/tools/times'
import { DAY, type Held, per_run, type Run, run_of } from '../calendar'
import { day_of } from '../daily'
import { deeds_during } from '../deeds'
import type { Handlers, Visit } from '../define'
import { give, multiplied, owned, take, thing_text } from '../give'
import { payments } from '../ledger'
import { mail_prize } from '../prizes'
import { profile } from '../profile'
import { ranking } from '../ranks'
import { rows } from '../rows'
import { corner } from '../World'
import { send_mail } from './mail'

const { tuijian, xianshi, changqi } = acty_type
const ZONE = 8

/**
 * The steps of an event are found by act_id and not by activity_type, so two entries of one type,
 * such as the two with vip, can have different steps.
 */
export const runs: Run[] = [
  {
    act_id: 5001,
    name: '累充有礼',
    text: '库房的门越推越开',
    banner: 11,
    kind: xianshi,
    days: 7,
    usual: 'open',
    activity_type: welfare_type.paid,
    describe2: '活动期间累计充值达到指定金额，即可领取。',
  },
  {
    act_id: 5002,
    name: '千金一掷',
    text: '花出去的，总会回来些',
    banner: 8,
    kind: xianshi,
    days: 7,
    usual: 'open',
    activity_type: welfare_type.spent,
    describe2: '活动期间累计消耗元宝达到指定数量，即可领取。',
  },
  {
    act_id: 5003,
    name: '单笔惊喜',
    text: '一笔归一笔，笔笔有礼',
    banner: 3,
    kind: xianshi,
    days: 5,
    activity_type: welfare_type.single_payment,
    describe2: '单笔充值恰为指定金额，即可领取。',
  },
  {
    act_id: 5004,
    name: '步步高升',
    text: '每上一阶，都有人道贺',
    banner: 6,
    kind: tuijian,
    days: 14,
    usual: 'open',
    activity_type: welfare_type.level,
    describe2: '活动结束前达到指定等级，即可领取。',
  },
  {
    act_id: 5005,
    name: '细水长流',
    text: '不在多，在常来',
    banner: 4,
    kind: changqi,
    days: 14,
    activity_type: welfare_type.paying_days,
    describe2: '每天充值任意金额，累计天数即可领取。',
  },
  {
    act_id: 5006,
    name: '每日一礼',
    text: '今天的礼，过时不候',
    banner: 7,
    kind: xianshi,
    days: 5,
    activity_type: welfare_type.paid_on_day,
    describe2: '在指定的那一天充值达到金额，即可领取。',
  },
  {
    act_id: 5007,
    name: '以物易物',
    text: '压箱底的，正有人要',
    banner: 10,
    kind: tuijian,
    days: 10,
    usual: 'open',
    activity_type: welfare_type.exchange,
  },
  {
    act_id: 5008,
    name: '豪客榜',
    text: '看看谁的手笔最大',
    banner: 9,
    kind: xianshi,
    days: 7,
    results: 2,
    level: 10,
    activity_type: welfare_type.spending_rank,
    describe2: '按消耗的元宝排名，奖励在结束后通过邮件发放。',
    usual: 'open',
    settle: mail_place,
  },
  {
    act_id: 5009,
    name: '贵人专柜',
    text: '柜台不高，门槛有一点',
    banner: 8,
    kind: changqi,
    days: 14,
    activity_type: welfare_type.vip,
  },
  {
    act_id: ZERO_PRICE,
    name: '分文不取',
    text: '先付后还，一文不少',
    banner: 7,
    kind: changqi,
    days: 14,
    activity_type: welfare_type.vip,
  },
  {
    act_id: 4000,
    name: '七日登录',
    text: '来一天，有一天的礼',
    banner: 1,
    kind: tuijian,
    activity_type: welfare_type.logins,
    usual: 'open',
  },
  {
    act_id: 900,
    name: '下载有礼',
    text: '把晴都装进口袋',
    banner: 11,
    kind: changqi,
    showExtra: '2#0#200|4#1059#3|4#1001#5',
  },
]

/** So long after the purchase the price of a pack comes back. */
const RETURN = 7 * DAY

/**
 * record counts the claims by step id, and returns holds the time at which the price of a step
 * comes back. claim_day is the day of the last claim in this run.
 */
const kept = per_run('welfare', () => ({
  record: {} as ActyRecord['record'],
  claim_day: 0,
  returns: {} as Record<number, number>,
}))
/**
 * Kept by player and not by run, because pay_back has no run at hand.
 */
const debts = corner('returned prices', () => ({ open: [] as { time: number; award: string }[] }))

function record_of(visit: Visit, run: Held): ActyRecord {
  const { record, claim_day, returns } = kept(run)
  const pay_record = payments(visit.player, run)
  const pay_day: Record<string, number> = {}
  // Adds up the payments of each calendar date in ZONE: 6 and 30 on one date make 36 for that
  // date.
  for (const { num, time } of pay_record) {
    const date = times.date_of(time, ZONE)
    pay_day[date] = (pay_day[date] ?? 0) + num
  }
  const pay_total = pay_record.reduce((sum, { num }) => sum + num, 0)
  const use_total = deeds_during(visit.player, 'ybao', run)
  const today_lq = Number(claim_day === day_of(visit))
  return { record, total: { pay_total, pay_record, pay_day, use_total, today_lq, returns } }
}

function steps(visit: Visit, run: Held) {
  // An event without a row in the table has no steps, so a claim on it while it runs ends as bad.
  const row = rows('ACTWELFARE').find(({ act_id }) => act_id === run.act_id)
  const { user_lv: level, user_vip: vip } = profile(visit.player)
  const her = { level, vip, zone: ZONE, owned: (thing: { type: number; id: number }) => owned(visit, thing) }
  return row ? steps_of(row, { id: String(run.id), startTime: run.start }, record_of(visit, run), her) : []
}

function board(visit: Visit, run: Held) {
  const { pay_total = 0, use_total = 0 } = record_of(visit, run).total
  // Only paying_rank scores by money paid; any other type is scored by what she spent.
  const [score, best] = run.activity_type === welfare_type.paying_rank ? [pay_total, 3000] : [use_total, 30_000]
  // The board is as long as the lowest rank that gets something: steps ending at 1, 3 and 10 make
  // 10 places. The leading 0 matters when there are no steps, where Math.max alone would give
  // -Infinity.
  const places = Math.max(0, ...steps(visit, run).map(last_rank))
  // The start of the run is part of the key, so a repeated event does not share its board with the
  // one before.
  return ranking(visit, `welfare ${run.id} ${run.start}`, score, { places, best })
}

/** What her place gets comes by mail. */
function mail_place(visit: Visit, run: Held): void {
  // The list of events above can name this as settle before it is declared, because function
  // declarations are hoisted.
  const tiers = steps(visit, run).map((step) => ({
    bottom: last_rank(step),
    award: step.award.map(thing_text).join('|'),
  }))
  mail_prize(visit.player, run.name, board(visit, run).own.rank, tiers)
}

/** Also after the event has left the list. */
function pay_back({ player, now }: Visit): void {
  const own = debts(player)
  // Debts due at this very moment are mailed, and the filter below keeps only later ones. The two
  // tests are exact opposites, so each debt is either sent or kept.
  for (const { award } of own.open.filter(({ time }) => time <= now))
    send_mail(player, { title: '货款奉还', text: '说好分文不取，货款如数奉还，请查收。', award })
  own.open = own.open.filter(({ time }) => time > now)
}

/**
 * Each table handed to told must have a code for every one of these words, and the compiler checks
 * that.
 */
type Refusal = 'closed' | 'unbegun' | 'over' | 'bad' | 'twice' | 'short' | 'early'

/** Claims a step, or says why not. */
function claim(visit: Visit, id: Cell, step_id: Cell, count: Cell = 1): WelfareClaim | Refusal {
  const run = run_of(visit, id)
  if (!run) return 'closed'
  // A run can be found before it starts and after it ends, so the clock decides which of the two
  // to tell.
  if (!run.running) return visit.now < run.start ? 'unbegun' : 'over'
  const step = steps(visit, run).find((each) => each.step_id === Number(step_id))
  const num = Number(count)
  // Only exchanges may be claimed several at a time; elsewhere a count above 1 is bad.
  if (!step || !Number.isSafeInteger(num) || num < 1 || (num > 1 && step.type !== welfare_type.exchange)) return 'bad'
  // cishu is how often she has claimed the step, number how often she may. With 3 of 5 used, 2
  // more pass and 3 are refused.
  if (step.cishu + num > step.number) return 'twice'
  // If the step has a cost and her vip is high enough, what she lacks is the goods, so it is
  // short. Otherwise the condition itself is unmet, and a vip pack turns this early into low_vip.
  if (!step.canget) return step.cost.length && step.vip <= profile(visit.player).user_vip ? 'short' : 'early'
  // The steps were worked out without knowing num, so whether she can pay for several is settled
  // only here. Nothing is recorded before the payment succeeds.
  if (!take(visit, step.cost, num)) return 'short'
  kept(run).record[step.step_id] = step.cishu + num
  kept(run).claim_day = day_of(visit)
  return { id: run.id, step_id: String(step.step_id), num, awards: give(visit, multiplied(step.award, num)) }
}

/** The answers to claims differ in how they name a refusal. */
const told = <State extends number>(
  claimed: WelfareClaim | Refusal,
  states: Readonly<Record<Refusal | 'done', State>>,
): { state: State } => (typeof claimed === 'string' ? { state: states[claimed] } : { state: states.done, ...claimed })

/**
 * Later keys win over the spread ones, so these tables keep the common codes and replace only the
 * words that their event tells differently.
 */
const EXCHANGES = { ...welfare_exchange, twice: welfare_exchange.sold_out }
const VIP_PACKS = {
  ...vip_purchase,
  twice: vip_purchase.used_up,
  early: vip_purchase.low_vip,
  over: vip_purchase.closed,
}
const RETURNED = { ...returned_purchase, early: returned_purchase.bad }

export const handlers: Handlers = {
  CS_WXACTY_DATA1({ id }, visit) {
    // Due prices are mailed whenever she asks for event data, whichever events she names.
    pay_back(visit)
    // Ids without a run are dropped, so result lines up with the ids in the answer and not with
    // those in the request.
    const asked = id.split('|').flatMap((each) => run_of(visit, each) ?? [])
    const result = asked.map((run) => {
      const { record, total } = record_of(visit, run)
      // Each step is repeated as often as it was claimed: 2 claims of step 3 and 1 of step 5
      // become 3, 3, 5.
      return { total, record: Object.entries(record).flatMap(([step, times]) => Array(times).fill(step)) }
    })
    return {
      state: asked.length ? welfare_told.done : welfare_told.closed,
      id: asked.map((run) => run.id).join('|'),
      result,
    }
  },

  CS_WXACTY_DATA1_LQ: ({ id, step_id }, visit) => told(claim(visit, id, step_id), welfare_claim),
  CS_WXACTY_DATA2_LQ: ({ id, step_id, num }, visit) => told(claim(visit, id, step_id, num), EXCHANGES),
  CS_WXACTY_DATA3_LQ: ({ id, step_id }, visit) => told(claim(visit, id, step_id), VIP_PACKS),

  /** Who buys is known without what the request says of it. */
  CS_ACTY_ZEROGOU({ step_id }, visit) {
    const run = run_of(visit, ZERO_PRICE * 100)
    // Looked up separately, because claim does not return the cost, which is needed below as the
    // sum to give back.
    const step = run && steps(visit, run).find((each) => each.step_id === Number(step_id))
    const claimed = claim(visit, ZERO_PRICE * 100, step_id)
    if (typeof claimed === 'string') return { state: RETURNED[claimed] }
    if (!run || !step) return { state: returned_purchase.closed }
    const ret_time = visit.now + RETURN
    // The time is stored twice: here for the data that record_of tells, and in the debt, which is
    // what actually pays her.
    kept(run).returns[step.step_id] = ret_time
    const award = step.cost.map(thing_text).join('|')
    debts(visit.player).open.push({ time: ret_time, award })
    return { state: returned_purchase.done, step_id: step.step_id, ret_time }
  },

  CS_WXACTY_DATA4({ id }, visit) {
    const run = run_of(visit, id)
    // A board can be read from the start of the run on, also after its end while the run is still
    // found.
    if (!run || !is_rank(run.activity_type ?? 0) || visit.now < run.start) return { state: plain_outcome.refused }
    const { rows: list, own } = board(visit, run)
    // The answer carries the rank as id and the score as money.
    const place = ({ rank: id, point: money, name }: Ranked) => ({ id, name, money })
    return { state: plain_outcome.done, result: [{ id: run.id, list: list.map(place), own: place(own) }] }
  },
}
