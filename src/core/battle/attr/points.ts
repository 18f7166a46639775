import { ApiTool } from '#core/tables/ApiTool'
import type { AttrObject } from './keys'
import { add_attr_prop, getatt } from './strings'

/** A band of a power table: what it starts with, and what each of its `num` steps adds. */
interface Band {
  min_value: number
  max_value: number
  num: number
  add: string
  add_sum: string
}

/** The attributes that a power is worth by such a table. Beyond the last band they go on growing by its steps. */
export function cal_point_add({ apis, zl }: { apis: readonly Band[]; zl: number }): AttrObject {
  const band = apis.find(({ max_value }) => max_value > zl) ?? apis.at(-1)
  if (!band) return {}
  const sums = getatt(band.add_sum || band.add)
  const step = (band.max_value - band.min_value) / band.num
  const steps = step > 0 ? Math.max(0, Math.floor((zl - band.min_value) / step)) : 0
  for (const [key, value] of Object.entries(getatt(band.add))) add_attr_prop(sums, key, value * steps)
  return sums
}

/** What her power is worth in the event of that number. */
export const event_attributes = (act_id: number, zl: number): AttrObject =>
  cal_point_add({ apis: ApiTool.getAPINodes('ACTNIANPOINTADD', { act_id }) ?? [], zl })

export const event_life = (act_id: number, zl: number): number => Math.round(event_attributes(act_id, zl).HP ?? 0)
