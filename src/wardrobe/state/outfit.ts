import type { Id } from '#core/Main'
import { cloth_type, SPACE_CLOTH } from '#core/names/wardrobe'

const { fx, ts, ss, fs, sc, zr, mj, tz } = cloth_type
const { spacefx, spacets, spacess, spacefs, spacesc, spacezr, spacejs, spacewt, spacetz } = cloth_type

/** The two tiers by `isSk`: their slots, the list of their outfits, and the order of an outfit's clothes. */
export const TIERS = [
  { isSk: 0, slots: [fx, ts, ss, fs, sc, zr, mj], outfits: tz, order: [fs, fx, ts, ss, sc, zr] },
  {
    isSk: 1,
    slots: [spacefx, spacets, spacess, spacefs, spacesc, spacezr, spacejs, spacewt],
    outfits: spacetz,
    order: [spacefs, spacefx, spacets, spacess, spacesc, spacezr, spacejs, spacewt],
  },
] as const

export const tier_of = (space: unknown) => TIERS[Number(space) ? 1 : 0]

/** A cloth's id begins with its slot. */
export const slot_of = (id: Id): cloth_type => Math.floor(Number(id) / (Number(id) > SPACE_CLOTH ? 10_000 : 1000))

export const is_space_slot = (type: number): boolean => type >= spacefx

/** The suit of a cloth of space. */
export const space2id = (id: Id): number => Number(id) % 10_000

/** "1001|4001" as numbers. */
export const ids_in = (text: Id = ''): number[] => String(text).split('|').filter(Boolean).map(Number)

/** The same for the same clothes, in whatever order they were put on. */
export const outfit_key = (ids: readonly number[]): string => ids.toSorted((one, other) => one - other).join('|')

/** How many outfits of a tier may be saved. */
export const outfit_limit = (vip: number): number => 3 + vip

export const OUTFIT_NAME = 6
