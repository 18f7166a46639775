import type { AttrObject } from './keys'
import { add_attr_prop, getatt } from './strings'

/** A band of a power table: what it starts with, and what each further `num` points add. */
interface Band {
  min_value: number
  max_value: number
  num: number
  add: string
  add_sum: string
}

/** The attributes that a power is worth by such a table. */
export function cal_point_add({ apis, zl }: { apis: readonly Band[]; zl: number }): AttrObject {
  const band = apis.findLast(({ min_value }) => min_value <= zl) ?? apis[0]
  if (!band) return {}
  const sums = getatt(band.add_sum)
  const steps = Math.max(Math.floor((Math.min(zl, band.max_value) - band.min_value) / (band.num || 1)), 0)
  for (const [key, value] of Object.entries(getatt(band.add))) add_attr_prop(sums, key, value * steps)
  return sums
}
