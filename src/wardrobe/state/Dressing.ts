import { keyed } from '#core/keyed'
import type { Replies } from '#core/names/messages'
import { lists } from '#core/tools/lists'

/** One owned cloth. */
export interface ClothRecord {
  cloth_id: number
  /** Of the record: the worn clothes are saved by it. */
  id: number
  qianghua: number
  /** Dye in use; 0 for none. */
  colorid: number
  [more: string]: unknown
}

type Worn = Record<string, ClothRecord>

const by_cloth = (records: unknown): Worn => lists.arr2obj(Object.values(records ?? {}) as ClothRecord[], 'cloth_id')

/** Cloth ids in the order in which they are worn. */
const ids_of = (records: unknown): number[] =>
  (Object.values(records ?? {}) as ClothRecord[]).map(({ cloth_id }) => Number(cloth_id))

/** What the empress wears, and what she wears in the clothes of space. */
export class Dressing {
  dressed: number[] = []
  dressed_space: number[] = []
  dressed_data: Worn = keyed()
  dressed_data_space: Worn = keyed()

  init_dressed_clothes({ data, skdata }: Partial<Replies['SC_CLOTH_DRESSED']>): void {
    if (!data) return
    this.dressed = ids_of(data)
    this.dressed_space = ids_of(skdata)
    this.dressed_data = by_cloth(data)
    this.dressed_data_space = by_cloth(skdata)
  }
}
