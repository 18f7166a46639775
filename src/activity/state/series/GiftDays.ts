import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { event_dot } from '#core/names/dots'
import type { Replies, Told } from '#core/names/messages'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { any_ready, is_ready, type Standing } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { lists } from '#core/tools/lists'
import { state_changed } from '#core/views/changed'
import { is_loaded } from '../loaded'
import { gift_days_of, gift_task } from './gift_tasks'
import { series_of } from './lines'

/** A pack on one day. */
interface GiftDayRecord {
  gift_id: number
  day: number
  /** By slot: the place of the prize that she has chosen. */
  gift_select: number[]
  /** Above 0: claimed. */
  state: number
}

/** By slot. One in which nothing is chosen yet may be left out. */
function choices_in(text: string): number[] {
  const chosen: number[] = []
  for (const [slot, place] of Object.entries(lists.get_json<Record<string, number>>(text)))
    chosen[Number(slot)] = Number(place)
  return chosen
}

const act_of = (pack: Id): number | undefined =>
  ApiTool.getAPINode('NEWYEAR2024LIBAO', { libao_id: Number(pack) })?.act_id

const tasks_of = (act_id: Id): readonly Row<'NEWYEAR2024TASK'>[] =>
  ApiTool.getAPINodes('NEWYEAR2024TASK', { act_id: Number(act_id) }) ?? []

/** Packs that give something on each day of their event. */
export class GiftDays {
  /** The packs of all events, as their ids are unique. */
  readonly newyear_libao_buy = keyed<number>()
  /** By event: its current day, and the tasks whose awards she has. */
  readonly newyear_today = keyed<number>()
  readonly newyear_tasklq = keyed<number[]>()
  /** By pack; each day's record stands at the day less one. */
  readonly newyear_libao_data = keyed<(GiftDayRecord | undefined)[]>()
  readonly newyear_buyall = keyed<number>()

  /** Days up to this one are open. */
  gift_today(act_id: Id): number {
    return this.newyear_today[act_id] ?? 1
  }

  get_newyaer_libao_data(gift_id: Id, day: number): GiftDayRecord {
    const none = { gift_id: Number(gift_id), day, gift_select: [], state: 0 }
    return this.newyear_libao_data[gift_id]?.[day - 1] ?? none
  }

  on_xclq_main({ buy, today, data, buy_all, task_lq }: Told<'SC_XCLQ_MAIN'>, act_id: Id): void {
    if (!buy) return
    Object.assign(this.newyear_libao_buy, buy)
    this.newyear_today[act_id] = Math.floor(Number(today)) || 1
    for (const record of data ?? []) this.#keep({ ...record, gift_select: choices_in(record.gift_select) })
    Object.assign(this.newyear_buyall, buy_all)
    this.newyear_tasklq[act_id] = (task_lq ?? []).map(Number)
    this.check_red_212(act_id)
    state_changed()
  }

  on_xclq_select({ gift_id, day, select_seat, award_seat }: Replies['SC_XCLQ_SELECT']): void {
    const record = this.get_newyaer_libao_data(gift_id, day)
    const gift_select = [...record.gift_select]
    gift_select[select_seat] = award_seat
    this.#keep({ ...record, gift_select })
    state_changed()
  }

  on_xclq_lq(act_id: Id, id: number): void {
    const row = gift_days_of(act_id).find((day) => day.id === id)
    if (!row) return
    this.#keep({ ...this.get_newyaer_libao_data(row.libao_id, row.day), state: 1 })
    light(event_dot(act_id, `${row.libao_id}_${row.day}`), false)
    this.check_red_212(act_id)
    state_changed()
  }

  /** A pack is hers, however she has paid for it. */
  own_gift_days(gift_id: Id, act_id: Id): void {
    this.newyear_libao_buy[gift_id] = 1
    this.newyear_buyall[gift_id] = (this.newyear_buyall[gift_id] ?? 0) + 1
    this.check_red_212(act_id)
    state_changed()
  }

  on_xclq_buy({ gift_id }: Replies['SC_XCLQ_ZJB_BUY']): void {
    const act_id = act_of(gift_id)
    if (act_id) this.own_gift_days(gift_id, act_id)
  }

  is_all_select(act_id: Id, gift_id: Id, day: number): boolean {
    const row = gift_days_of(act_id, Number(gift_id)).find((each) => each.day === day)
    const record = this.newyear_libao_data[gift_id]?.[day - 1]
    return (
      !!row &&
      !!record &&
      Array.from({ length: row.libao_num }, (_, at) => at).every((at) => +(record.gift_select[at] ?? -1) >= 0)
    )
  }

  /** How she stands with a task: it counts how often its pack has been bought. */
  gift_task(task: Row<'NEWYEAR2024TASK'>): Standing {
    return gift_task(
      task,
      (pack) => this.newyear_buyall[pack] ?? this.newyear_libao_buy[pack] ?? 0,
      this.newyear_tasklq[task.act_id] ?? [],
    )
  }

  /** The award of one task is hers, or without its id those of all that waited. */
  on_xclq_task(act_id: Id, task_id: Id | undefined, can_lq: readonly number[] | undefined): void {
    const waiting = tasks_of(act_id).filter((task) => is_ready(this.gift_task(task)))
    const ids = task_id ? [Number(task_id)] : (can_lq ?? waiting.map(({ id }) => id))
    this.newyear_tasklq[act_id] = [...(this.newyear_tasklq[act_id] ?? []), ...ids]
    this.check_task_red_212(act_id)
    state_changed()
  }

  check_task_red_212(act_id: Id): void {
    if (!is_loaded('NEWYEAR2024TASK')) return
    light(event_dot(act_id, 'task'), any_ready(tasks_of(act_id).map((task) => this.gift_task(task))))
  }

  /** The days of bought packs that wait, and the tasks. */
  check_red_212(act_id: Id): void {
    if (!is_loaded('NEWYEAR2024LIBAO')) return
    light(event_dot(act_id, 'first'), false)
    for (const { libao_id, day } of gift_days_of(act_id)) {
      const open = this.newyear_libao_buy[libao_id] === 1 && day <= this.gift_today(act_id)
      if (open && !this.get_newyaer_libao_data(libao_id, day).state)
        light(event_dot(act_id, `${libao_id}_${day}`), true)
    }
    this.check_task_red_212(act_id)
    retrv('Acty2Proxy').check_act(series_of(act_id) ?? act_id)
  }

  #keep(record: GiftDayRecord): void {
    const days = [...(this.newyear_libao_data[record.gift_id] ?? [])]
    days[record.day - 1] = record
    this.newyear_libao_data[record.gift_id] = days
  }
}
