import type { Cities } from '#core/battle/power/sources/cities'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import type { Antiques } from '#core/names/messages/team'

/** The best that she has found of each kind, which the collection hall shows. The events where she finds it write it here. */
export class Finds {
  fishing_data: Record<Id, { total_num: number; max_length: number; max_level: number }> = keyed()
  antique_data: Record<Id, Antiques> = keyed()
  /** Ids of the jigsaws that are whole. */
  picture_arr: readonly number[] = []
  city_data: Cities = keyed()
}
