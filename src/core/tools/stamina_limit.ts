import { OZ_COMMON } from '#core/names/common'

/** A purchase brings so much, of stamina and of other energies. */
export const REFILL = 120

const STEP = 100

/** How far so many items raise the limit of stamina, and how many of them that takes. View, state and server share it. */
export function raised_limit(limit: number, owned: number): { limit: number; used: number } {
  const room = Math.max(0, Math.ceil((OZ_COMMON.MAX_TILI - limit) / STEP))
  const used = Math.min(room, owned)
  return { limit: used ? Math.min(OZ_COMMON.MAX_TILI, limit + STEP * used) : limit, used }
}
