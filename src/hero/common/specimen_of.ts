import { get_hero } from '#core/battle/lookup'
import { type HeroRecord, new_record } from '#hero/state/record'

/** No hero of the player's has this record id. */
const NOBODY = -1

/** A hero of that kind as it would join. */
export const specimen_of = (mid: number): HeroRecord | undefined =>
  new_record({ id: NOBODY, mid, star: Number(get_hero(mid)?.InitialStars) })
