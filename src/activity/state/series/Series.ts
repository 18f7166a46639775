import { retrv } from '#core/facade/proxies'
import { item, multiplied, sum } from '#core/growth/cost'
import { spend_items } from '#core/growth/spending'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { event_dot } from '#core/names/dots'
import type { Replies, Told } from '#core/names/messages'
import type { SeriesFeat } from '#core/names/messages/activity'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import type { AwardEntry } from '#core/tools/awards'
import { count_bought } from '#core/tools/bought'
import { any_ready, is_ready, type Standing, type Step, step_standing } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { state_changed } from '#core/views/changed'
import { wares_of } from '../event_wares'
import { is_loaded } from '../loaded'
import { aim_of, has_days, has_fund, part, series_of, tasks_of } from './lines'
import { kind_at, part_id, series_at } from './parts'

const activities = () => retrv('Acty2Proxy')

/** What one ware costs, in a series or in the shop of another event. */
function price_of(run: number, ware: number): AwardEntry[] | undefined {
  if (series_of(activities().acty_time?.[run]?.act_id ?? 0)) {
    const row = ApiTool.getAPINode('LABOURSHOP', { id: ware })
    return row && [item(OZ_ITEM.xyj, row.cost)]
  }
  const row = wares_of(run).find(({ id }) => id === ware)
  return row && sum(row.cost)
}

/** Series: lines of tasks, a fund, gift days and a shop that run side by side. */
export class Series {
  /** By schedule id of the line, then by the task's value. */
  readonly series_feats = keyed<Record<string, SeriesFeat>>()
  /** By schedule id of the shop, then by ware. */
  readonly series_bought = keyed<Record<number, number>>()

  standing_of({ act_open_id, value }: Row<'LABOURAWARD'>): Standing {
    const { finishNum, getnum } = this.#feat(act_open_id, value)
    return { now: finishNum, need: aim_of(value).need, done: getnum > 0 }
  }

  /**
   * All tasks of a line count the same, those of the bosses' line one for each boss: a task that no answer has named stands
   * where the others do.
   */
  #feat(line: number, value: Cell): SeriesFeat {
    const feats = this.series_feats[line] ?? {}
    const counts_alike = (other: string): boolean =>
      kind_at(line) !== part.bosses || aim_of(other).subject === aim_of(value).subject
    const alike = Object.keys(feats).findLast(counts_alike)
    return feats[value] ?? { finishNum: (alike && feats[alike]?.finishNum) || 0, getnum: 0 }
  }

  /** Has she bought the paid side of the series' fund? */
  is_fund_bought(series: number): boolean {
    return Object.values(this.series_feats[part_id(series, part.paid_side)] ?? {}).some(({ finishNum }) => +finishNum)
  }

  /** The fund's steps, each with its free and its paid row. */
  fund_steps(series: number): (Step & { row: Row<'LABOURAWARD'>; more: Row<'LABOURAWARD'> })[] {
    const bought = this.is_fund_bought(series)
    const extras = tasks_of(part_id(series, part.paid_side))
    return tasks_of(part_id(series, part.fund)).flatMap((row, place) => {
      const more = extras[place]
      const { now = 0, need = 0, done } = this.standing_of(row)
      if (!more) return []
      return { row, more, reached: now >= need, free: { done }, paid: { done: this.standing_of(more).done, bought } }
    })
  }

  /** How she stands with the series that was asked for as `main_of` does. */
  actyxl_main({ data }: Told<'SC_ACTYDJ_MAIN'>, asked: Id | undefined): void {
    const run = asked && (has_days(asked) ? activities().get_acty(asked) : activities().acty_time?.[asked])
    if (!run || !data) return
    for (const [kind, feats] of Object.entries(data)) this.series_feats[part_id(run.id, Number(kind))] = keyed(feats)
    this.light_series(run.id)
  }

  /** One task has been claimed, or all that were ready. */
  actyxl_lq({ act_open_id, val = 'all' }: Told<'SC_ACTYDJ_LQ'>): void {
    if (!act_open_id) return
    const ready = tasks_of(act_open_id).filter((row) =>
      val === 'all' ? is_ready(this.standing_of(row)) : String(row.value) === String(val),
    )
    this.#claimed(
      act_open_id,
      ready.map(({ value }) => value),
    )
    this.light_series(act_open_id)
  }

  /** Steps of a fund are claimed by the act of its series. */
  actydj_jj({ act_open_id, data }: Told<'SC_ACTYDJ_JJ'>): void {
    const run = act_open_id && activities().get_acty(act_open_id)
    if (!run || !data) return
    for (const [kind, values] of Object.entries(data)) this.#claimed(part_id(run.id, Number(kind)), values)
    this.light_series(run.id)
  }

  /** She has done something that a line of tasks counts. `subject` tells its tasks apart. */
  add_xltask_jd(kind: part, by: number, subject = 0): void {
    for (const [line, feats] of Object.entries(this.series_feats)) {
      if (kind_at(line) !== kind) continue
      for (const [value, feat] of Object.entries(feats)) if (aim_of(value).subject === subject) feat.finishNum += by
      this.light_series(line)
    }
  }

  /** What she has bought in the shop that was asked for. */
  actyxl_shop({ bought }: Told<'SC_ACTYDJ_SHOP'>, asked: Id | undefined): void {
    if (!asked || !bought) return
    this.series_bought[asked] = keyed(bought)
    state_changed()
  }

  /** Many events sell by this request. */
  actyxl_dh(reply: Replies['SC_ACTYXL_DH']): void {
    const { act_open_id, id, num } = reply
    if (!act_open_id || activities().hand_over('SC_ACTYXL_DH', act_open_id, reply)) return
    const price = price_of(act_open_id, id)
    if (!price || !num) return
    this.series_bought[act_open_id] ??= keyed()
    count_bought(this.series_bought[act_open_id], id, num)
    spend_items(multiplied(price, num))
    state_changed()
  }

  /** What she has bought of the packs that were asked for. */
  actyxl_lb({ gift_buy }: Told<'SC_ACTYDJ_LB'>, asked: Id | undefined): void {
    if (!asked || !gift_buy) return
    retrv('Acty146Proxy').format_libao(gift_buy, asked)
    state_changed()
  }

  /** The red dots of a series, given the schedule id of it or of one of its parts. */
  light_series(id: number | string): void {
    const run = series_at(id)
    if (!run || !activities().counts_now(run) || !is_loaded('LABOURAWARD')) return
    for (const kind of [1, 2, 3, 4, 6, 7, 8] as part[]) {
      if (has_fund(run.act_id) && kind === part.paid_side) continue
      const fund = has_fund(run.act_id) && kind === part.fund
      const rows = fund
        ? this.fund_steps(Number(run.id)).map(step_standing)
        : tasks_of(part_id(run.id, kind)).map((row) => this.standing_of(row))
      light(event_dot(run.act_id, kind), activities().may_call(run) && any_ready(rows))
    }
    state_changed()
  }

  #claimed(line: number, values: readonly (number | string)[]): void {
    const feats = this.series_feats[line]
    if (!feats) return
    for (const value of values) {
      const feat = this.#feat(line, value)
      feats[value] = { ...feat, getnum: feat.getnum + 1 }
    }
  }
}
