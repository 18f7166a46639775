import type { Id } from '#core/Main'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Stock } from '#core/tools/wares'

/** A thing in the shop of an event, or a gift pack among them. */
export type EventWare = Row<'ACTYQXBZSHOP'>

/** Stars of a hero on a line of awakening; undefined while the hero is not hers. */
export type Stars = (hero: number, line: number) => number | undefined

/** Its count begins anew each day. */
export const DAILY_WARE = 1

/** What is sold in the run of that schedule id. */
export const wares_of = (run: Id): readonly EventWare[] =>
  ApiTool.getAPINodes('ACTYQXBZSHOP', { act_open_id: Number(run) }) ?? []

export type Lock = 'hero' | 'stars'

/** What a ware waits for: that she meets a hero, or awakens that hero further. */
export function lock_of({ hero_id, hero_awake_type, hero_awake_star }: EventWare, stars_of: Stars): Lock | undefined {
  if (!hero_id) return undefined
  const stars = stars_of(hero_id, hero_awake_type)
  if (stars === undefined) return 'hero'
  return stars < hero_awake_star ? 'stars' : undefined
}

/** So far behind its place stands what waits for stars. */
const BEHIND = 99

/** What waits for stars stands before what is sold out, what waits for a hero behind it. */
export const place_of = ({ id, paixu }: EventWare, lock: Lock | undefined): Pick<Stock, 'last' | 'order'> => ({
  last: lock === 'hero',
  order: (paixu || id) + (lock === 'stars' ? BEHIND : 0),
})
