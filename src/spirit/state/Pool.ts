import { get_talent } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { items } from '#core/growth/cost'
import { keyed } from '#core/keyed'
import type { Replies } from '#core/names/messages'
import type { Row } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { answer } from '#core/system/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { clock } from '#core/tools/clock'
import { light } from '#core/tools/dots'
import { format } from '#core/tools/format'
import { fronts } from '#core/tools/fronts'
import { times } from '#core/tools/times'
import { spend_items } from '#hero/state/spending'

const ACT = 87
/** Steps are earned by what she has paid today, or by the days on which she has paid so much. */
const TODAY = 1
const DAYS = 2
const DIVINE_POOL = 3
/** From this talent on the screen shows a spirit before the results. */
const RARE = 5
/** Kinds of the result view, by the number of awards. */
const RESULTS: Readonly<Record<number, number>> = { 1: 17, 10: 18 }
const MANY = 26

const pool = () => retrv('LingYaoProxy')
const date_of = (time: number): string => format.format_time(time + times.offset_GMT, 'nyr')

/** The event of the spirit pools. */
export class Pool {
  /** Date > what she has paid. */
  pay_total: Record<string, number> = keyed()
  /** By type: the steps that she has claimed, from 1; and of each step -1 claimed, 1 ready or 0. */
  lq_record: Record<string, number[]> = keyed()
  acty_info: Record<string, number[]> = { [TODAY]: [], [DAYS]: [] }
  libao: Row[] = []
  /** By pool: the draws made towards the sure shining spirit. */
  pick_data: Record<string, number> = keyed()

  init_acty({ state, lq, pay_data = [], gift_buy = [], pick_data = [] }: Replies['SC_ZHUOYAO_ACTY']): void {
    if (!state || !lq) return
    this.pay_total = keyed()
    this.lq_record = keyed()
    this.libao = gift_buy
    for (const { type, step_id } of lq) this.note_claim(type, step_id)
    for (const { time, num } of pay_data) this.#add_payment(Number(time), Number(num))
    this.pick_data = keyed(Object.fromEntries(pick_data.map(({ type, shine_num }) => [type, Number(shine_num)])))
    this.check_acty_info([TODAY, DAYS])
  }

  note_claim(type: number, step: number): void {
    this.lq_record[type] = [...(this.lq_record[type] ?? []), Number(step)]
  }

  /** She has paid. */
  check_rc(amount: number): void {
    this.#add_payment(clock.s_time, amount)
    this.check_acty_info([TODAY, DAYS])
  }

  check_acty_info(types: readonly number[]): void {
    const act_id = retrv('ActyProxy').acty_time?.[ACT]?.id ?? 0
    const earned = (type: number, [amount = 0, days = 0]: number[]): boolean =>
      type === TODAY
        ? (this.pay_total[date_of(clock.s_time)] ?? 0) >= amount
        : Object.values(this.pay_total).filter((paid) => paid >= amount).length >= days
    for (const type of types) {
      const row = ApiTool.getAPINode('ELFPOOLQWARD', { act_id, type })
      if (!row) return
      const steps = String(row.step)
        .split('|')
        .map((step, place) =>
          this.lq_record[type]?.includes(place + 1) ? -1 : Number(earned(type, step.split(';').map(Number))),
        )
      this.acty_info[type] = steps
      light(`acty_xianshi_${ACT}_${type}`, steps.includes(1))
    }
  }

  acty_lq_cb = answer<'SC_ZHUOYAO_ACTYLQ'>({
    0: 'p0013',
    2: 'err01',
    3: 'elfcy013',
    4: 'p0014',
    1: ({ type, step_id }) => {
      if (!type) return
      pool().note_claim(type, step_id)
      pool().check_acty_info([Number(type)])
    },
  })

  acty_pick_cb = answer<'SC_ZHUOYAO_ACTYPICK'>({
    0: 'p0013',
    1: 'err01',
    2: 'elfcy015',
    4: 'elfcy014',
    3: ({ type, num, shine_num, awards, act_id, elf_id }) => {
      if (!awards) return
      spend_items([items(Number(type) === DIVINE_POOL ? OZ_ITEM.ly_pick_cshen : OZ_ITEM.ly_pick, num)])
      pool().pick_data[type] = shine_num
      const drawn = awards.slice(1).map((award) => ({ ...award, elf_uid: award.elf_id }))
      const result = { items: drawn, type: RESULTS[drawn.length] ?? MANY, num, act_id, elf_id, picktype: type }
      const rare = drawn.some(({ id, elf_uid }) => elf_uid && get_talent(Number(id)) >= RARE)
      fronts.fresh_view(rare ? result : undefined, 'Acty87Screen')
      if (!rare) fronts.pop_view('XXiuResAlert', result)
    },
  })

  #add_payment(time: number, amount: number): void {
    this.pay_total[date_of(time)] = (this.pay_total[date_of(time)] ?? 0) + amount
  }
}
