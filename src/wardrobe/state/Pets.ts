import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import type { Replies } from '#core/names/messages'
import { clock } from '#core/tools/clock'

interface Place {
  x: number
  y: number
  scale: number
}

export interface ClothPetRecord {
  pet_id: number
  position: Place
  /** 1 while the pet is shown. */
  state: number
  has_num: number
  level: number
  is_assist: number
  grace_unlock: number
}

/** Awards that the pet finds: seconds run towards the next, awards taken and not yet taken. */
interface PetAwards {
  next: number
  has_num: number
  lq_num: number
}

/** Pets sit beside her hem, unless they fly. */
const HEM: Place = { x: -180, y: 600, scale: 1 }
const PLACES: Readonly<Record<string, Place>> = { 1002: { x: -190, y: 150, scale: 1 } }

const whole = (value: unknown): number => Math.trunc(Number(value)) || 0

/** Small companions. One at a time follows the empress. */
export class Pets {
  pets: Record<string, ClothPetRecord> = keyed()
  _curr_pet_id = 0
  pet_lq: PetAwards | undefined = undefined
  /** When the time towards the next award began, in server seconds. */
  pet_time = 0

  init_pets({ data }: Partial<Replies['SC_PET_INFO']>): void {
    for (const sent of Object.values(data ?? {})) this.#keep(sent)
  }

  /** The pet that follows comes with the worn clothes. */
  init_cloth_pet({ pet, pet_lq }: Partial<Replies['SC_CLOTH_DRESSED']>): void {
    if (pet?.pet_id) this._curr_pet_id = this.#keep({ state: 1, ...pet }).pet_id
    if (!pet_lq || pet_lq.next === undefined) return
    this.pet_lq = pet_lq as PetAwards
    this.pet_time = clock.s_time - whole(pet_lq.next)
  }

  /** That pet, or the one that follows. */
  get_pet_by_id(id: Id = this._curr_pet_id): ClothPetRecord | undefined {
    return this.pets[id]
  }

  get_pet_dft_pos(id: Id): Place {
    return PLACES[id] ?? HEM
  }

  #keep(sent: Readonly<Record<string, unknown>>): ClothPetRecord {
    const pet_id = whole(sent.pet_id)
    const [x, y, scale = 1] = String(sent.position ?? '')
      .split('|')
      .map(Number)
    const placed = x !== undefined && y !== undefined && sent.position
    const pet = {
      pet_id,
      position: placed ? { x, y, scale } : this.get_pet_dft_pos(pet_id),
      ...{ state: whole(sent.state), has_num: whole(sent.num), level: whole(sent.level) },
      ...{ is_assist: whole(sent.is_assist), grace_unlock: whole(sent.grace_unlock) },
    }
    this.pets[pet_id] = pet
    return pet
  }
}
