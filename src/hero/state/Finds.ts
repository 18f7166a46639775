import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'

/** The best that she has found of each kind, which the collection hall shows. The events where she finds it write it here. */
export class Finds {
  fishing_data: Record<Id, { total_num: number; max_length: number; max_level: number }> = keyed()
  antique_data: Record<Id, { max_talent: number }> = keyed()
  /** Ids of the jigsaws that are whole. */
  picture_arr: readonly number[] = []
}
