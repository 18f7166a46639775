/*
 * Keeps the player's payments, claimed steps and draws for the spirit pools, and works out from
 * them which awards she can fetch. init_acty rebuilds the three records from the server's answer;
 * later payments, claims and draws change them one at a time. steps_of joins the records with the
 * table row, and check_acty_info turns its result into red dots, so it has to run after a payment
 * or claim has been noted.
 */
import { get_talent } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { spend_items } from '#core/growth/spending'
import { keyed } from '#core/keyed'
import { event_dot } from '#core/names/dots'
import type { Replies } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { checks } from '#core/tools/checks'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { times } from '#core/tools/times'
import { payment_step, spirit_draw } from './outcomes'
import { DAYS, is_earned, type PoolStep, TODAY } from './pool_steps'

const ACT = 87
/**
 * Draws from this pool are paid with `ly_pick_cshen`, those from the others with `ly_pick`.
 */
const DIVINE_POOL = 3
/** From this talent on the screen shows a spirit before the results. */
const RARE = 5

const pool = () => retrv('LingYaoProxy')

/** The event of the spirit pools. */
export class Pool {
  /** Date > what she has paid. */
  pay_total: Record<string, number> = keyed()
  /** By type: the steps that she has claimed, from 1. */
  lq_record: Record<string, number[]> = keyed()
  /** By pool: the draws made towards the sure shining spirit. */
  pick_data: Record<string, number> = keyed()

  init_acty({ state, lq, pay_data = [], gift_buy, pick_data = [] }: Replies['SC_ZHUOYAO_ACTY']): void {
    if (!state || !lq) return
    // Payments and claims are added to what is there, so without a fresh start a second answer
    // would count them twice.
    this.pay_total = keyed()
    this.lq_record = keyed()
    retrv('Acty146Proxy').format_libao(gift_buy, ACT)
    for (const { type, step_id } of lq) this.note_claim(type, step_id)
    for (const { time, num } of pay_data) this.#add_payment(time, num)
    this.pick_data = keyed(Object.fromEntries(pick_data.map(({ type, shine_num }) => [type, shine_num])))
    this.check_acty_info([TODAY, DAYS])
  }

  note_claim(type: number, step: number): void {
    this.lq_record[type] = [...(this.lq_record[type] ?? []), step]
  }

  /** She has paid. */
  check_rc(amount: number): void {
    this.#add_payment(server_clock.s_time, amount)
    this.check_acty_info([TODAY, DAYS])
  }

  /** The awards for what she has paid today, or for the days on which she has paid so much. */
  steps_of(type: number): PoolStep[] {
    const act_id = Number(retrv('Acty2Proxy').check_acty_by_type(ACT))
    const row = ApiTool.getAPINode('ELFPOOLQWARD', { act_id, type })
    // Award and step texts are split at "|" and matched by place. With steps "100;1|300;3" the
    // second award needs 300 paid on 3 days. A missing row leaves one empty text, which the filter
    // drops, so the list is empty.
    const award_texts = String(row?.award ?? '').split('|')
    return award_texts.filter(Boolean).map((award, place) => {
      // An award without a step text gets amount 0 and 1 day, as Number('') is 0.
      const [amount = 0, days = 1] = (String(row?.step).split('|')[place] ?? '').split(';').map(Number)
      const today = this.pay_total[times.date_of()] ?? 0
      // Payments of 120, 300 and 50 on three dates give 2 days for an amount of 100. Several
      // payments on one date count together, as a single day.
      const paid_days = Object.values(this.pay_total).filter((paid) => paid >= amount).length
      return {
        type,
        step: place + 1,
        award: award.replaceAll(';', '|'),
        amount,
        days,
        now: type === TODAY ? today : paid_days,
        done: !!this.lq_record[type]?.includes(place + 1),
      }
    })
  }

  check_acty_info(types: readonly number[]): void {
    for (const type of types) {
      light(event_dot(ACT, type), this.steps_of(type).some(is_earned))
    }
  }

  acty_lq_cb = answer<'SC_ZHUOYAO_ACTYLQ'>({
    [payment_step.closed]: 'p0013',
    [payment_step.bad]: 'err01',
    [payment_step.early]: 'elfcy013',
    [payment_step.twice]: 'p0014',
    [payment_step.done]: (_, { request }) => {
      // Type and step are read from the request that was sent; the reply is not used.
      const type = Number(request.type)
      pool().note_claim(type, Number(request.step_id))
      pool().check_acty_info([type])
    },
  })

  acty_pick_cb = answer<'SC_ZHUOYAO_ACTYPICK'>({
    [spirit_draw.closed]: 'p0013',
    [spirit_draw.bad]: 'err01',
    [spirit_draw.short]: 'elfcy015',
    [spirit_draw.no_place]: 'elfcy014',
    [spirit_draw.done]: ({ type, num, shine_num, awards, act_id, elf_id }) => {
      if (!awards) return
      spend_items([item(type === DIVINE_POOL ? OZ_ITEM.ly_pick_cshen : OZ_ITEM.ly_pick, num)])
      // The count is taken over from the server and not added up here.
      pool().pick_data[type] = shine_num
      // The first award is left out of the results. `elf_uid` is set from `elf_id`, so an award
      // without one cannot count as rare below.
      const drawn = awards.slice(1).map((award) => ({ ...award, elf_uid: award.elf_id }))
      const again = { t: OZ_NETS.CS_ZHUOYAO_ACTYPICK, act_id, num, type }
      const result = { items: drawn, num, elf_id, again }
      const rare = drawn.some(({ id, elf_uid }) => elf_uid && get_talent(id) >= RARE)
      // A rare spirit goes to the event screen only if the view check passes; otherwise the
      // results open as a pop-up.
      if (rare && checks.check_view_state('Acty87Screen')) fronts.fresh_view(result, 'Acty87Screen')
      else fronts.pop_view('XXiuResAlert', result)
    },
  })

  #add_payment(time: number, amount: number): void {
    // The key must be the text that date_of gives for today, or steps_of would not find today's
    // sum.
    const date = times.date_of(time)
    this.pay_total[date] = (this.pay_total[date] ?? 0) + amount
  }
}
