import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { ApiTool } from '#core/tables/ApiTool'
import type { WardrobeRows } from '#core/tables/rows/wardrobe'
import { ids_in } from './outfit'

interface Progress {
  level: number
  refine_level: number
  huoxin_level: number
  /** The mask that is fitted to it; empty for none. */
  mask_id: Id
}

export type CustomSuitRecord = WardrobeRows['CLOTH_SUIT_CONFIG'] & Progress & { name: string }

export type SentSuit = Partial<Record<keyof Progress | 'suit_id' | 'refine', Id>>

export const SPACE_SUITS = 6
const FIRST_SPACE_SUIT = 1001

const progress_of = ({ level, refine_level, refine, huoxin_level, mask_id = '' }: SentSuit = {}): Progress => ({
  level: Math.trunc(Number(level)) || 1,
  refine_level: Number(refine_level) || Number(refine) || 1,
  huoxin_level: Number(huoxin_level) || 0,
  mask_id,
})

/** Every suit, how far she has raised it, and how much of it she owns. */
export class Suits {
  /** The suit of space in use. */
  use_sk_suit_id = 0
  #records: Record<string, CustomSuitRecord> | undefined

  get _suit_skill(): Record<string, CustomSuitRecord> {
    return this.#records ?? this.init_suit_skill([])
  }

  /** The suit of space that figures show: the one in use, else the first that is complete. */
  get shown_space_suit(): number {
    const complete = ({ type, suit_id }: CustomSuitRecord) =>
      type === SPACE_SUITS && this.check_suit_collect_byid(suit_id)
    return this.use_sk_suit_id || (Object.values(this._suit_skill).find(complete)?.suit_id ?? FIRST_SPACE_SUIT)
  }

  init_suit_skill(sent: readonly SentSuit[]): Record<string, CustomSuitRecord> {
    const records: Record<string, CustomSuitRecord> = keyed()
    const rows = ApiTool.getAPI('CLOTH_SUIT_CONFIG') ?? []
    for (const row of rows) {
      const own = sent.findLast(({ suit_id }) => Number(suit_id) === row.suit_id)
      records[row.suit_id] = { ...row, name: row.suit_name, ...progress_of(own) }
    }
    if (rows.length) this.#records = records
    return records
  }

  get_suit_skill_byid(suit_id: Id): CustomSuitRecord | undefined {
    return this._suit_skill[suit_id]
  }

  /** Does she own all of it? With `count`, how many of how many. */
  check_suit_collect_byid(suit_id: Id): boolean
  check_suit_collect_byid(suit_id: Id, count: true): [owned: number, all: number]
  check_suit_collect_byid(suit_id: Id, count = false): boolean | [number, number] {
    const ids = ids_in(this.get_suit_skill_byid(suit_id)?.cloth_id)
    const owned = ids.filter((id) => retrv('ClothesProxy').get_cloth_detail(id)).length
    return count ? [owned, ids.length] : owned > 0 && owned === ids.length
  }
}
