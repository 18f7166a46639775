import { keyed } from '#core/keyed'
import { Main } from '#core/Main'
import { storage } from '#core/storage'
import { lists } from '#core/tools/lists'

type Stars = number[] | undefined

const stored = (): string => `guard_newef_${Main.USER_ID}`

/** Which stars of her beasts have brought an effect that she has not seen yet. This device remembers it. */
export class Marks {
  #marks: Record<string, Stars> | undefined

  /** By the beast's id. */
  #all(): Record<string, Stars> {
    this.#marks ??= keyed<Stars>(lists.get_json<Record<string, Stars>>(storage.get(stored())))
    return this.#marks
  }

  get_geff(id: number): readonly number[] {
    const stars = this.#all()[id]
    return Array.isArray(stars) ? stars : []
  }

  /** She has reached this star; 0 when she has seen them all. */
  add_geff(id: number, star: number): void {
    this.#all()[id] = star ? [...this.get_geff(id), star] : []
    storage.set(stored(), JSON.stringify(this.#all()))
  }
}
