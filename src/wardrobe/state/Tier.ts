import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { outfit_key, slot_of } from './outfit'
import type { ClothRecord } from './records'

/** What she wears of one tier. Only ids are undone, so a dye that is bought during a try-on stays. */
export class Tier {
  /** In the order in which they were put on. */
  worn: number[] = []
  /** What was saved, while she tries something on. */
  #saved: number[] | null = null
  /** Records that came with the clothes, for those that no owned list has. */
  #brought: Record<string, ClothRecord> = keyed()

  /** `hair` is the slot that is never empty. */
  constructor(private readonly hair: number) {}

  get key(): string {
    return outfit_key(this.worn)
  }

  /** Is it other than what was saved? */
  get changed(): boolean {
    return !!this.#saved && outfit_key(this.#saved) !== this.key
  }

  /** The worn records by cloth. */
  get records(): Record<string, ClothRecord> {
    const found = this.worn.map((id) => [id, retrv('ClothesProxy').get_cloth_detail(id) ?? this.#brought[id]] as const)
    return keyed(Object.fromEntries(found.flatMap(([id, record]) => (record ? [[id, record]] : []))))
  }

  /** The worn cloth of each slot. */
  get by_slot(): Record<number, number> {
    return Object.fromEntries(this.worn.map((id) => [slot_of(id), id]))
  }

  bring(records: readonly ClothRecord[]): void {
    for (const record of records) this.#brought[record.cloth_id] = record
  }

  /** The server tells what she wears. What she tries on stays on. */
  told(ids: readonly number[]): void {
    if (this.#saved) this.#saved = [...ids]
    else this.worn = [...ids]
  }

  /** As the server keeps it. */
  settle(ids: readonly number[]): void {
    this.worn = [...ids]
    this.#saved = null
  }

  keep(): void {
    this.#saved ??= [...this.worn]
  }

  undo(): void {
    this.settle(this.#saved ?? this.worn)
  }

  put_on(id: number): void {
    this.#change([...this.worn.filter((worn) => slot_of(worn) !== slot_of(id)), id])
  }

  take_off(id: number): void {
    this.#change(this.worn.filter((worn) => worn !== id))
  }

  /** These instead of all that she wears. The hair stays where they bring none. */
  wear_only(ids: readonly number[]): void {
    const is_hair = (id: number) => slot_of(id) === this.hair
    this.#change(ids.some(is_hair) ? [...ids] : [...this.worn.filter(is_hair), ...ids])
  }

  #change(worn: number[]): void {
    this.keep()
    this.worn = worn
  }
}
