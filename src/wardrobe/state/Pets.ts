import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import type { Told } from '#core/names/messages'
import { ApiTool } from '#core/tables/ApiTool'
import { server_clock } from '#core/tools/server_clock'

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
export interface PetAwards {
  next: number
  has_num: number
  lq_num: number
}

/** Pets sit beside her hem, unless they fly. */
const HEM: Place = { x: -180, y: 600, scale: 1 }
const PLACES: Readonly<Record<string, Place>> = { 1002: { x: -190, y: 150, scale: 1 } }

const whole = (value: unknown): number => Math.trunc(Number(value)) || 0

/** "x|y|scale". */
function read_place(text: unknown): Place | undefined {
  const [x = Number.NaN, y = Number.NaN, scale = 1] = String(text ?? '')
    .split('|')
    .map(Number)
  return [x, y, scale].every(Number.isFinite) ? { x, y, scale } : undefined
}

/** Small companions. One at a time follows the empress. */
export class Pets {
  pets: Record<string, ClothPetRecord> = keyed()
  _curr_pet_id = 0
  pet_lq: PetAwards | undefined = undefined
  /** When the time towards the next award began, in server seconds. */
  pet_time = 0

  init_pets({ data }: Told<'SC_PET_INFO'>): void {
    for (const sent of Object.values(data ?? {})) this.#keep({ ...sent })
    if (data) retrv('ClothesProxy').check_pet_red()
  }

  /** The pet that follows comes with the worn clothes. */
  init_cloth_pet({ pet, pet_lq }: Told<'SC_CLOTH_DRESSED'>): void {
    if (pet?.pet_id) this._curr_pet_id = this.#keep({ state: 1, ...pet }).pet_id
    this.set_pet_lq(pet_lq)
  }

  /** It goes on finding things from here. */
  set_pet_lq(sent: Partial<PetAwards> | undefined): void {
    if (sent?.next === undefined) return
    this.pet_lq = { next: whole(sent.next), has_num: whole(sent.has_num), lq_num: whole(sent.lq_num) }
    this.pet_time = server_clock.s_time - this.pet_lq.next
  }

  /** What the pet that follows has found by now: it stops when it has found all that it may. */
  get pet_lqnum(): number {
    const row = this.pet_lq && ApiTool.getAPINode('CATFOLLOW', { id: this._curr_pet_id })
    if (!row || !this.pet_lq) return 0
    const { has_num, lq_num } = this.pet_lq
    const found = Math.floor((server_clock.s_time - this.pet_time) / row.count_down)
    return lq_num + Math.max(0, Math.min(found, row.award_ceiling - has_num - lq_num))
  }

  /** That pet, or the one that follows. */
  get_pet_by_id(id: Id = this._curr_pet_id): ClothPetRecord | undefined {
    return this.pets[id]
  }

  /** The pet that follows the player now. */
  get follower(): ClothPetRecord | undefined {
    const pet = this.get_pet_by_id()
    return pet?.state === 1 ? pet : undefined
  }

  get_pet_dft_pos(id: Id): Place {
    return PLACES[id] ?? HEM
  }

  /** A pet that she has won, not yet activated. */
  add_pet(pet_id: number): void {
    if (!this.pets[pet_id]) this.#keep({ pet_id })
  }

  /** Where the server says it stands. */
  follow(pet_id: number, position: string): void {
    const pet = this.pets[pet_id]
    if (!pet) return
    this._curr_pet_id = pet_id
    pet.state = 1
    pet.position = read_place(position) ?? pet.position
  }

  #keep(sent: Readonly<Record<string, unknown>>): ClothPetRecord {
    const pet_id = whole(sent.pet_id)
    const pet = {
      pet_id,
      position: read_place(sent.position) ?? this.get_pet_dft_pos(pet_id),
      state: whole(sent.state),
      has_num: whole(sent.num),
      level: whole(sent.level),
      is_assist: whole(sent.is_assist),
      grace_unlock: whole(sent.grace_unlock),
    }
    this.pets[pet_id] = pet
    return pet
  }
}
