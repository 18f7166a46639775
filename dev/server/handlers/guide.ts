import { plain_outcome } from '#core/names/outcomes'
import type { Handlers } from '../define'
import { add_consort, household } from '../household'
import { profile } from '../profile'
import { rows } from '../rows'

/** Whoever goes with her to her coronation lives in her palace afterwards. */
const COMPANIONS = [301, 302]

const is_row = (id: number): boolean => rows('GUIDEINFO').some((row) => row.id === id)

/** How far a player has been led. Whoever was never led is taught nothing later either. */
export const handlers: Handlers = {
  CS_GUIDE_STEP({ yd_id, slt }, { player }) {
    const { guide } = profile(player)
    if (guide) {
      guide.yd_id = Number(yd_id)
      guide.slt = Number(slt ?? guide.slt)
    }
    if (COMPANIONS.includes(Number(slt))) add_consort(household(player), Number(slt))
    return { state: plain_outcome.done }
  },

  /** A later guide that is done, or something else that is only counted. */
  CS_GUIDE_RECORD({ yd_id }, { player }) {
    const done = profile(player).guide?.done
    if (done && is_row(Number(yd_id)) && !done.includes(Number(yd_id))) done.push(Number(yd_id))
    return { state: plain_outcome.done }
  },
}
