/** Where the parts of a series stand in the schedule. */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import type { ActyTimeItem } from '../entry'
import { kind_of, line_of, part, SERIES, series_of } from './lines'

const schedule = () => retrv('Acty2Proxy').acty_time

/** The run of a part: its schedule id follows from that of the series, or else it is the one that its act has now. */
export function part_run(series: Id, kind: part): ActyTimeItem | undefined {
  const act = Number(schedule()?.[series]?.act_id)
  return schedule()?.[line_of(series, kind)] ?? (act ? retrv('Acty2Proxy').get_acty(act + kind) : undefined)
}

/** Its schedule id, by which tables and requests know it. The paid side of a fund goes by the fund. */
export const part_id = (series: Id, kind: part): number =>
  kind === part.paid_side
    ? line_of(part_id(series, part.fund), part.paid_side - part.fund)
    : Number(part_run(series, kind)?.id ?? line_of(series, kind))

/** Which part has that schedule id; 0 for the series itself. */
export function kind_at(id: Id): part {
  const act = Number(schedule()?.[id]?.act_id)
  const series = series_of(act)
  return series === undefined ? kind_of(id) : act - series
}

/** The run of the series that has that schedule id, itself or for one of its parts. */
export function series_at(id: Id): ActyTimeItem | undefined {
  const usual = schedule()?.[line_of(id, -kind_at(id))]
  if (usual && SERIES.includes(Number(usual.act_id))) return usual
  const series = series_of(schedule()?.[id]?.act_id ?? 0)
  return series ? retrv('Acty2Proxy').get_acty(series) : undefined
}
