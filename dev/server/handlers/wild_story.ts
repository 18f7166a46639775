import { awards } from '#core/tools/awards'
import type { Handlers } from '../define'
import { give } from '../give'
import { rows } from '../rows'
import { domain } from '../wilds'

export const handlers: Handlers = {
  /** Tales are told in their order, and paid once. */
  CS_HY_AVG({ id }, visit) {
    const own = domain(visit)
    const tale = rows('HY_AVG').find((row) => row.id === Number(id))
    if (!tale) return { state: 0 }
    if (tale.id <= own.story) return { state: 1 }
    if (tale.id !== own.story + 1) return { state: 2 }
    own.story = tale.id
    return { state: 3, id: tale.id, awards: give(visit, awards.get_award(tale.award), 'add') }
  },
}
