/** The army that a player keeps in the wild domain. */
import { MODULE_NAME } from '#core/names/modules'
import { starting } from '../accounts'
import type { Shown } from '../faces'
import { has_level_for } from '../openings'
import { corner } from '../World'

interface Army {
  gj_level: number
  morale_lv: number
  morale_exp: number
  evil: number
}

const NONE: Army = { gj_level: 0, morale_lv: 0, morale_exp: 0, evil: 0 }
const BEGUN: Army = { gj_level: 1, morale_lv: 1, morale_exp: 0, evil: 0 }
const VETERAN: Army = { gj_level: 48, morale_lv: 6, morale_exp: 500, evil: 1 }

export const army = corner('wild_army', (player) => ({
  ...starting(player, { fresh: BEGUN, veteran: VETERAN }),
}))

/** It fights for her only once the wild domain is open to her. */
export const shown: Shown = (player) => ({ gj_info: has_level_for(player, MODULE_NAME.huangyu) ? army(player) : NONE })
