import { retrv } from '#core/facade/proxies'
import type { Told } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { state_changed } from '#core/views/changed'
import { OPENING_LADDERS, PAYING_LADDERS, PERMANENT_LADDER, permanent_boxes } from './boxes'

/** The ladders of the first days, and the one for everything that she has ever paid. */
export class Ladders {
  yongjiu_pay = 0
  /** The boxes that she has claimed. */
  yongjiu_lq: number[] = []

  /** By list: the rows that she has claimed, and how far she has come. */
  ladder_log: Record<number, number[]> = {}
  ladder_now: Record<number, number> = {}

  init_ladders({ boxes, pay_total, log, now }: Told<'SC_ACTY_LADDERS'>): void {
    if (!boxes || pay_total === undefined || !log || !now) return
    this.ladder_log = log
    this.ladder_now = now
    this.yongjiu_lq = boxes
    this.yongjiu_pay = pay_total
    this.#changed()
  }

  add_yongjiu_pay(money: number): void {
    this.yongjiu_pay += money
    for (const list of PAYING_LADDERS)
      if (retrv('ActyProxy').check_act_open(list)) this.ladder_now[list] = (this.ladder_now[list] ?? 0) + money
    this.#changed()
  }

  /** She has claimed that row, or box, of a ladder. */
  acty_award_cb(list: number, row: number): void {
    if (list !== PERMANENT_LADDER) this.ladder_log[list] ??= []
    const log = list === PERMANENT_LADDER ? this.yongjiu_lq : this.ladder_log[list]
    if (!log?.includes(row)) log?.push(row)
    this.#changed()
  }

  ladder_steps(list: number) {
    if (list === PERMANENT_LADDER) return this.yongjiu_steps()
    return (ApiTool.getAPINodes('ACTHUODONG', { type: String(list) }) ?? []).map(({ id, need, award }) => ({
      need,
      award,
      now: this.ladder_now[list] ?? 0,
      done: !!this.ladder_log[list]?.includes(id),
      claim: { t: OZ_NETS.CS_ACTY_AWARD, key_id: list - 1, act_id: id },
    }))
  }

  yongjiu_steps() {
    return permanent_boxes().map(({ id, need, award }) => ({
      need,
      award,
      now: this.yongjiu_pay,
      done: this.yongjiu_lq.includes(id),
      claim: { t: OZ_NETS.CS_ACTY_AWARD, key_id: PERMANENT_LADDER - 1, act_id: id },
    }))
  }

  #changed(): void {
    for (const act of [PERMANENT_LADDER, ...OPENING_LADDERS]) retrv('Acty2Proxy').check_act(act)
    state_changed()
  }
}
