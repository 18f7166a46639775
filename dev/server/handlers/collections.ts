/*
 * Activates and raises fruits and artifacts, each with its own levels, and draws prizes from a
 * fruit's pool. Most requests take one path: find her own entry and the table row, let climb check
 * and charge the step, then store the level that it returns. Nothing is stored when climb answers
 * with a state, since that is a refusal and is passed on as it is. Activation is the same climb,
 * from level 0 to 1, and creates the entry afterwards.
 */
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
import {
  activation,
  artifact_growth,
  artifact_stage,
  element_activation,
  element_growth,
  fruit_growth,
  fruit_use,
} from '#hero/state/gear/outcomes'
import { collections } from '../collections'
import type { Handlers, Visit } from '../define'
import { draw } from '../draws'
import { climb, give, spent, take } from '../give'
import { keepsakes } from '../keepsakes'
import { hero_of } from './heroes'

/**
 * Ids may arrive as text, so they become numbers for the lookup. The handlers answer with row.id,
 * which comes from the table and not from the request.
 */
const fruit_row = (id: Num) => ApiTool.getAPINode('FRUIT', { id: Number(id) })
const artifact_row = (id: Num) => ApiTool.getAPINode('HEROARTIFACTMAIN', { id: Number(id) })

/**
 * Serves both the unlocking and the raising of an artifact's element. The caller passes its own
 * set of outcomes, and State ties the answer to that set.
 */
function element<State extends number>(
  { artifact_id, type: asked }: { artifact_id: Num; type: Num },
  visit: Visit,
  unlocks: boolean,
  said: Readonly<Record<'done' | 'unknown' | 'bad' | 'top' | 'short', State>>,
) {
  const own = collections(visit.player).artifact_info[artifact_id]
  const row = artifact_row(artifact_id)
  const type = Number(asked)
  // A type that the artifact has no element for gives undefined, which differs from 0: undefined
  // is unknown, 0 is known but still locked.
  const now = own?.element_advance[type]
  if (!own || !row || now === undefined) return { state: said.unknown }
  // Unlocking needs level 0 and raising needs more than 0. So unlocking at 0 and raising at 2
  // pass, while raising at 0 or unlocking at 2 is bad.
  if (unlocks !== (now === 0)) return { state: said.bad }
  // One step per request: from 2 it goes to 3. The key 'state' marks a refusal, and past that test
  // TypeScript knows that level and cost are there.
  const done = climb(visit, artifact_element(row, type), now, now + 1, said)
  if ('state' in done) return done
  own.element_advance[type] = done.level
  return { state: said.done, artifact_id: row.id, element_advance_arr: own.element_advance, need: spent(done.cost) }
}

export const handlers: Handlers = {
  CS_FRUIT_HC: ({ fruit_id: id }, visit) => {
    const own = collections(visit.player).fruit_info
    const row = fruit_row(id)
    if (!row) return { state: activation.bad }
    if (own[row.id]) return { state: activation.twice }
    // A fruit whose unlock_hero is 0 or missing is open to everybody.
    if (row.unlock_hero && !hero_of(visit.player, { mid: row.unlock_hero })) return { state: activation.early }
    // An activation has no outcome of its own for the top level, so bad stands in for it to
    // complete the set that climb needs.
    const done = climb(visit, fruit_levels(row), 0, 1, { ...activation, top: activation.bad })
    if ('state' in done) return done
    // The entry's existence is what marks a fruit as active, so it is written only after the price
    // is settled.
    own[row.id] = new_fruit(row.id)
    return { state: activation.done, active_info: { fruit_id: row.id, equip: spent(done.cost) } }
  },

  CS_FRUIT_LVUP: ({ fruit_id: id, level }, visit) => {
    const own = collections(visit.player).fruit_info[id]
    const row = fruit_row(id)
    if (!own || !row) return { state: fruit_growth.unknown }
    // The wanted level comes from the request, the starting level from her own entry. What is
    // stored is the level that climb reports.
    const done = climb(visit, fruit_levels(row), own.fruit_level, level, fruit_growth)
    if ('state' in done) return done
    own.fruit_level = done.level
    return {
      state: fruit_growth.done,
      upgrade_info: { fruit_id: row.id, fruit_level: done.level, equip: spent(done.cost) },
    }
  },

  CS_FRUIT_JLUP: ({ fruit_id: id, level }, visit) => {
    const own = collections(visit.player).fruit_info[id]
    const row = fruit_row(id)
    if (!own || !row) return { state: fruit_use.unknown }
    // Refining is a second ladder beside fruit_level, with its own costs; raising one leaves the
    // other as it was.
    const done = climb(visit, fruit_refining(row), own.refining, level, { ...fruit_use, top: fruit_use.bad })
    if ('state' in done) return done
    own.refining = done.level
    return { state: fruit_use.done, fruit_id: row.id, level: done.level }
  },

  CS_FRUIT_SL: ({ fruit_id, type }, visit) => {
    if (!collections(visit.player).fruit_info[fruit_id]) return { state: fruit_use.unknown }
    // Keepsakes she doesn't have count as 0 stars. The pool is chosen through this function, so
    // better keepsakes can change what the fruit offers.
    const star_of = (id: number) => keepsakes(visit.player).find((each) => each.keepsake_id === id)?.star ?? 0
    const pool = fruit_pool(Number(fruit_id), star_of)
    if (!pool) return { state: fruit_use.bad }
    // Anything other than TEN_DRAWS is a single draw. The same count multiplies the cost and sets
    // the number of prizes, so the two can't drift apart.
    const count = Number(type) === TEN_DRAWS ? 10 : 1
    if (!take(visit, pool.cost, count)) return { state: fruit_use.short }
    give(visit, draw(awards.get_award(pool.award), count))
    return { state: fruit_use.done, type: Number(type) }
  },

  CS_ARTIFACT_HC: ({ id }, visit) => {
    const own = collections(visit.player).artifact_info
    const row = artifact_row(id)
    if (!row) return { state: activation.bad }
    if (own[row.id]) return { state: activation.twice }
    const { hero: mid, star } = artifact_keeper(row)
    const keeper = mid ? hero_of(visit.player, { mid }) : undefined
    // Stars are added up over the hero's forms: forms with 2 and 3 stars make 5, which meets a
    // need of 5 but not of 6. A missing hero gives 0.
    const stars = Object.values(keeper?.csjx ?? {}).reduce((sum, form) => sum + form.star, 0)
    // An artifact without a keeper has no hero to ask for, so the whole condition is skipped.
    if (mid && (!keeper || stars < star)) return { state: activation.early }
    const done = climb(visit, artifact_levels(row), 0, 1, { ...activation, top: activation.bad })
    if ('state' in done) return done
    own[row.id] = new_artifact(row.id)
    return { state: activation.done, id: row.id, need: spent(done.cost) }
  },

  CS_ARTIFACT_LVUP: ({ id, level }, visit) => {
    const own = collections(visit.player).artifact_info[id]
    const row = artifact_row(id)
    if (!own || !row) return { state: artifact_growth.unknown }
    const done = climb(visit, artifact_levels(row), own.level, level, artifact_growth)
    if ('state' in done) return done
    own.level = done.level
    return { state: artifact_growth.done, id: row.id, newLevel: done.level, need: spent(done.cost) }
  },

  CS_ARTIFACT_DSLVUP: ({ id }, visit) => {
    const own = collections(visit.player).artifact_info[id]
    const row = artifact_row(id)
    if (!own || !row) return { state: artifact_stage.unknown }
    // Stages have their own counter, ds_level, and rise by one per request; the client doesn't
    // name a target.
    const done = climb(visit, artifact_stages(row), own.ds_level, own.ds_level + 1, artifact_stage)
    if ('state' in done) return done
    own.ds_level = done.level
    return { state: artifact_stage.done, id: row.id, newLevel: done.level, need: spent(done.cost) }
  },

  CS_ARTIFACT_YSJS: (asked, visit) => element(asked, visit, true, element_activation),
  CS_ARTIFACT_YSJJ: (asked, visit) => element(asked, visit, false, element_growth),
}
