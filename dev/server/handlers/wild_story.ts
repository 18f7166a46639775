/*
 * Pays for each tale of the wild domain once, with the id of the last one told as the only record.
 */
import { awards } from '#core/tools/awards'
import { tale_telling } from '#stage/state/wilds/outcomes'
import type { Handlers } from '../define'
import { give } from '../give'
import { rows } from '../rows'
import { domain } from '../wilds'

export const handlers: Handlers = {
  /** Tales are told in their order, and paid once. */
  CS_HY_AVG({ id }, visit) {
    const own = domain(visit)
    const tale = rows('HY_AVG').find((row) => row.id === Number(id))
    if (!tale) return { state: tale_telling.bad }
    if (tale.id <= own.story) return { state: tale_telling.twice }
    // With story at 20003, ids up to 20003 are refused as told, 20005 as too early, and only 20004
    // goes on.
    if (tale.id !== own.story + 1) return { state: tale_telling.too_early }
    own.story = tale.id
    return { state: tale_telling.done, id: tale.id, awards: give(visit, awards.get_award(tale.award), 'add') }
  },
}
