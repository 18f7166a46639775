import { gem_type } from '#core/names/gear'
import type { Cell } from '#core/tables/rows/cells'
import { type Gem, gems } from '#core/tools/gems'

/** Treasures that are inlaid, by their seat's entry and the gem's id. */
export type Inlaid = Readonly<Record<string, { refine_level?: number }>> | undefined

export interface Seat {
  /** The kind of its treasure; 0 while it is empty. */
  j_id: number
  refine_level: number
  lock: boolean
}

/** A key above this names the treasure itself, and holds its refine level. */
const LAST_SEAT = 10_000
/** A seat beyond these is the skill treasure's, and never locked. */
const PLAIN_SEATS = 4

/** The seats of a gem, the player's or an opponent's. */
export function seats(gem: Gem & { id?: Cell; type: number }, inlaid?: Inlaid): Seat[] {
  const holes = gem.type === gem_type.wing ? PLAIN_SEATS : (gem.kong_num ?? gems.get_basic_kong(gem))
  const open = Math.min(holes, gems.check_xqian_num(gem))
  return Object.entries(gem.j_inlay ?? {}).map(([key, held], place) => {
    const named = Number(key) > LAST_SEAT
    const j_id = Number(named ? key : String(held).split('_')[1]) || 0
    const refine_level = Number(named ? held : inlaid?.[`${held}_${gem.id}`]?.refine_level) || 0
    return { j_id, refine_level, lock: !j_id && place >= open && place < PLAIN_SEATS }
  })
}
