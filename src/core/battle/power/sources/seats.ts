import { gem_type } from '#core/names/gear'
import type { Cell } from '#core/tables/rows/cells'
import { type Gem, gems } from '#core/tools/gems'
import { once } from './rules'

/** Treasures that are inlaid, by their seat's entry and the gem's id. */
export type Inlaid = Readonly<Record<string, { refine_level?: number }>> | undefined

interface Held {
  /** The kind of its treasure; 0 while it is empty. */
  j_id: number
  refine_level: number
}

export interface Seat extends Held {
  lock: boolean
}

type SeatedGem = Gem & { id?: Cell; type: number }

/** A key above this names the treasure itself, and holds its refine level. */
const LAST_SEAT = 10_000
/** A seat beyond these is the skill treasure's, and never locked. */
const PLAIN_SEATS = 4

/** The kind of the treasure that an entry "seat_kind" names. */
const kind_in = once((entry) => Number(String(entry).split('_')[1]) || 0)

/** What the seats of a gem hold, the player's or an opponent's. */
export const held_in = ({ id, j_inlay = {} }: SeatedGem, inlaid?: Inlaid): Held[] =>
  Object.entries(j_inlay).map(([key, held]) => {
    if (Number(key) > LAST_SEAT) return { j_id: Number(key), refine_level: Number(held) || 0 }
    return { j_id: kind_in(held), refine_level: inlaid?.[`${held}_${id}`]?.refine_level || 0 }
  })

export function seats(gem: SeatedGem, inlaid?: Inlaid): Seat[] {
  const holes = gem.type === gem_type.wing ? PLAIN_SEATS : (gem.kong_num ?? gems.get_basic_kong(gem))
  const open = Math.min(holes, gems.check_xqian_num(gem))
  return held_in(gem, inlaid).map((held, place) => {
    const lock = !held.j_id && place >= open && place < PLAIN_SEATS
    return { ...held, lock }
  })
}
