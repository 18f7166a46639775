import { keyed } from '#core/keyed'
import { type Id, Main } from '#core/Main'
import { storage } from '#core/storage'
import { lists } from '#core/tools/lists'

type Steps = number[] | undefined

const stored = (): string => `guard_newef_${Main.USER_ID}`

/** Which stars or stages of her beasts have brought an effect that she has not seen yet. This device remembers it. */
export class Marks {
  #marks: Record<string, Steps> | undefined

  /** By the beast's id. */
  #all(): Record<string, Steps> {
    this.#marks ??= keyed<Steps>(lists.get_json<Record<string, Steps>>(storage.get(stored())))
    return this.#marks
  }

  get_geff(id: Id): readonly number[] {
    const steps = this.#all()[id]
    return Array.isArray(steps) ? steps : []
  }

  /** She has reached this star or stage; 0 when she has seen them all. */
  add_geff(id: Id, step: number): void {
    this.#all()[id] = step ? [...this.get_geff(id), step] : []
    storage.set(stored(), JSON.stringify(this.#all()))
  }

  /** Shows her the effects that she has not seen yet: answers where they begin. */
  see_geff(id: Id): number | undefined {
    const [first] = this.get_geff(id)
    if (first !== undefined) this.add_geff(id, 0)
    return first
  }
}
