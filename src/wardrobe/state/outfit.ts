import { limits } from '#core/limits'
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

/** A cloth's id begins with its slot: one digit, for the clothes of space two. */
export const slot_of = (id: Id): cloth_type => Number(String(id).slice(0, Number(id) > SPACE_CLOTH ? 2 : 1))

export const is_space_slot = (type: number): boolean => type >= spacefx

/** The suit of a cloth of space. */
export const space2id = (id: Id): number => Number(id) % 10_000

/** "1001|4001" as numbers. */
export const ids_in = (text: Id = ''): number[] => String(text).split('|').filter(Boolean).map(Number)

/** The same for the same clothes, in whatever order they were put on. */
export const outfit_key = (ids: readonly number[]): string => ids.toSorted((one, other) => one - other).join('|')

/** How many outfits of a tier may be saved: one more with each VIP level. */
export const outfit_limit = (vip: number): number => limits.outfits + vip

export const OUTFIT_NAME = 6

/** The columns of `CLOTH` by which clothes are filtered. */
export const TRAITS = [
  's11',
  's12',
  's13',
  's21',
  's22',
  's23',
  's24',
  's25',
  's31',
  's32',
  's41',
  's42',
  's43',
] as const

/** Values of `cloth_flag`: how she shows herself. */
export enum shown_as {
  herself = 0,
  dressed = 1,
  space = 2,
}

/** Transformation card > the hours that it lasts. */
export const CARD_HOURS: ReadonlyMap<number, number> = new Map([
  [4001, 1],
  [4002, 1],
  [4003, 1],
  [4004, 2],
  [4005, 24],
])
