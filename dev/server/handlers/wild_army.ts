/** The army that a player keeps in the wild domain. */

import { MODULE_NAME } from '#core/names/modules'
import { evil_stages, morale, officer_levels } from '#stage/state/wilds/army_lines'
import { army_growth, evil_growth, morale_growth } from '#stage/state/wilds/outcomes'
import { starting } from '../accounts'
import type { Handlers } from '../define'
import type { Shown } from '../faces'
import { climb, spent } from '../give'
import { has_level_for } from '../openings'
import { corner } from '../World'
import { feed } from './guardians'

/**
 * gj_level and evil each rise along their own list through climb. morale_lv and morale_exp belong
 * together: feed returns both, and they must be stored together.
 */
interface Army {
  gj_level: number
  morale_lv: number
  morale_exp: number
  evil: number
}

/**
 * Only stands in for an army in what shown tells; it is one shared object, so it must not be
 * written to.
 */
const NONE: Army = { gj_level: 0, morale_lv: 0, morale_exp: 0, evil: 0 }
const BEGUN: Army = { gj_level: 1, morale_lv: 1, morale_exp: 0, evil: 0 }
const VETERAN: Army = { gj_level: 48, morale_lv: 6, morale_exp: 500, evil: 1 }

/**
 * The handlers write into this object, so the starting values are spread into a new one. Without
 * that, players who start alike could end up changing the same BEGUN.
 */
export const army = corner('wild_army', (player) => ({
  ...starting(player, { fresh: BEGUN, veteran: VETERAN }),
}))

export const handlers: Handlers = {
  CS_HY_GJSJ({ level }, visit) {
    const own = army(visit.player)
    const step = climb(visit, officer_levels(), own.gj_level, level, army_growth)
    // A refusal from climb is already a complete answer and is passed on. Her level is changed
    // only after this point.
    if ('state' in step) return step
    own.gj_level = step.level
    return { state: army_growth.done, gj_level: own.gj_level, all_cost: spent(step.cost) }
  },

  CS_HY_SQSJ({ level }, visit) {
    const own = army(visit.player)
    const reached = feed(visit, morale(own.morale_exp), own.morale_lv, level)
    // feed refuses with a word instead: none means there is nothing further to reach, any other
    // word that she is short.
    if (typeof reached === 'string') return { state: reached === 'none' ? morale_growth.top : morale_growth.short }
    own.morale_lv = reached.level
    own.morale_exp = reached.exp
    return {
      state: morale_growth.done,
      cost: spent(reached.cost),
      up: { morale_lv: own.morale_lv, morale_exp: own.morale_exp },
    }
  },

  CS_HY_MHUP(_, visit) {
    const own = army(visit.player)
    // The request names no stage; it is always the next one after her own.
    const step = climb(visit, evil_stages(), own.evil, own.evil + 1, evil_growth)
    if ('state' in step) return step
    own.evil = step.level
    return { state: evil_growth.done, evil: own.evil, cost: spent(step.cost) }
  },
}

/** It fights for her only once the wild domain is open to her. */
export const shown: Shown = (player) => ({ gj_info: has_level_for(player, MODULE_NAME.huangyu) ? army(player) : NONE })
