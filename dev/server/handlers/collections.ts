import type { Ladder } from '#core/growth/ladder'
import { itemtype } from '#core/names/items'
import type { Num } from '#core/names/messages/fields'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import {
  artifact_element,
  artifact_keeper,
  artifact_levels,
  artifact_stages,
  fruit_levels,
  fruit_pool,
  fruit_refining,
  new_artifact,
  new_fruit,
  TEN_DRAWS,
} from '#hero/state/gear/collecting'
import { collections } from '../collections'
import type { Handlers, Visit } from '../define'
import { draw } from '../draws'
import { give, lacking, spent, take } from '../give'
import { keepsakes } from '../keepsakes'
import { hero_of } from './heroes'
import { climb } from './pets'

const fruit_row = (id: Num) => ApiTool.getAPINode('FRUIT', { id: Number(id) })
const artifact_row = (id: Num) => ApiTool.getAPINode('HEROARTIFACTMAIN', { id: Number(id) })

type Refusals = Readonly<Record<'top' | 'item' | 'silver', number>>

/** Climbs, or answers with the state for what is in the way. */
function step(visit: Visit, ladder: Ladder, from: number, to: Num, { top, item, silver }: Refusals) {
  const done = climb(visit, ladder, from, to)
  if (typeof done === 'object') return done
  if (done === 'none') return { state: top }
  const short = lacking(visit, ladder.cost(from, Number(to)))
  return { state: short?.type === itemtype.YINBI ? silver : item }
}

function element({ artifact_id, type: asked }: { artifact_id: Num; type: Num }, visit: Visit, unlocks: boolean) {
  const own = collections(visit.player).artifact_info[artifact_id]
  const row = artifact_row(artifact_id)
  const type = Number(asked)
  const now = own?.element_advance[type]
  if (!own || !row || now === undefined) return { state: 1 }
  if (unlocks !== (now === 0)) return { state: 2 }
  const short = unlocks ? 4 : 5
  const done = step(visit, artifact_element(row, type), now, now + 1, { top: 3, item: short, silver: short })
  if ('state' in done) return done
  own.element_advance[type] = done.level
  return { state: 0, artifact_id: row.id, element_advance_arr: own.element_advance, need: spent(done.cost) }
}

export const handlers: Handlers = {
  CS_FRUIT_HC: ({ fruit_id: id }, visit) => {
    const own = collections(visit.player).fruit_info
    const row = fruit_row(id)
    if (!row) return { state: 1 }
    if (own[row.id]) return { state: 2 }
    if (row.unlock_hero && !hero_of(visit.player, { mid: row.unlock_hero })) return { state: 5 }
    const done = step(visit, fruit_levels(row), 0, 1, { top: 1, item: 3, silver: 4 })
    if ('state' in done) return done
    own[row.id] = new_fruit(row.id)
    return { state: 0, active_info: { fruit_id: row.id, equip: spent(done.cost) } }
  },

  CS_FRUIT_LVUP: ({ fruit_id: id, level }, visit) => {
    const own = collections(visit.player).fruit_info[id]
    const row = fruit_row(id)
    if (!own || !row) return { state: 1 }
    const done = step(visit, fruit_levels(row), own.fruit_level, level, { top: 3, item: 4, silver: 5 })
    if ('state' in done) return done
    own.fruit_level = done.level
    return { state: 0, upgrade_info: { fruit_id: row.id, fruit_level: done.level, equip: spent(done.cost) } }
  },

  CS_FRUIT_JLUP: ({ fruit_id: id, level }, visit) => {
    const own = collections(visit.player).fruit_info[id]
    const row = fruit_row(id)
    if (!own || !row) return { state: 0 }
    const done = step(visit, fruit_refining(row), own.refining, level, { top: 1, item: 2, silver: 2 })
    if ('state' in done) return done
    own.refining = done.level
    return { state: 3, fruit_id: row.id, level: done.level }
  },

  CS_FRUIT_SL: ({ fruit_id, type }, visit) => {
    if (!collections(visit.player).fruit_info[fruit_id]) return { state: 0 }
    const star_of = (id: number) => keepsakes(visit.player).find((each) => each.keepsake_id === id)?.star ?? 0
    const pool = fruit_pool(Number(fruit_id), star_of)
    if (!pool) return { state: 1 }
    const count = Number(type) === TEN_DRAWS ? 10 : 1
    if (!take(visit, pool.cost, count)) return { state: 2 }
    give(visit, draw(awards.get_award(pool.award), count))
    return { state: 3, type: Number(type) }
  },

  CS_ARTIFACT_HC: ({ id }, visit) => {
    const own = collections(visit.player).artifact_info
    const row = artifact_row(id)
    if (!row) return { state: 1 }
    if (own[row.id]) return { state: 2 }
    const { hero: mid, star } = artifact_keeper(row)
    const keeper = mid ? hero_of(visit.player, { mid }) : undefined
    const stars = Object.values(keeper?.csjx ?? {}).reduce((sum, form) => sum + form.star, 0)
    if (mid && (!keeper || stars < star)) return { state: 5 }
    const done = step(visit, artifact_levels(row), 0, 1, { top: 1, item: 3, silver: 4 })
    if ('state' in done) return done
    own[row.id] = new_artifact(row.id)
    return { state: 0, id: row.id, need: spent(done.cost) }
  },

  CS_ARTIFACT_LVUP: ({ id, level }, visit) => {
    const own = collections(visit.player).artifact_info[id]
    const row = artifact_row(id)
    if (!own || !row) return { state: 1 }
    const done = step(visit, artifact_levels(row), own.level, level, { top: 2, item: 3, silver: 4 })
    if ('state' in done) return done
    own.level = done.level
    return { state: 0, id: row.id, newLevel: done.level, need: spent(done.cost) }
  },

  CS_ARTIFACT_DSLVUP: ({ id }, visit) => {
    const own = collections(visit.player).artifact_info[id]
    const row = artifact_row(id)
    if (!own || !row) return { state: 0 }
    const done = step(visit, artifact_stages(row), own.ds_level, own.ds_level + 1, { top: 2, item: 3, silver: 3 })
    if ('state' in done) return done
    own.ds_level = done.level
    return { state: 4, id: row.id, newLevel: done.level, need: spent(done.cost) }
  },

  CS_ARTIFACT_YSJS: (asked, visit) => element(asked, visit, true),
  CS_ARTIFACT_YSJJ: (asked, visit) => element(asked, visit, false),
}
