/** The army that a player keeps in the wild domain. */
import { starting } from '../accounts'
import type { Shown } from '../faces'
import { corner } from '../World'

interface Army {
  gj_level: number
  morale_lv: number
  morale_exp: number
  evil: number
}

const BEGUN: Army = { gj_level: 1, morale_lv: 1, morale_exp: 0, evil: 0 }
const VETERAN: Army = { gj_level: 48, morale_lv: 6, morale_exp: 500, evil: 1 }

export const army = corner('wild_army', (player) => ({
  ...starting(player, { fresh: BEGUN, veteran: VETERAN }),
}))

export const shown: Shown = (player) => ({ gj_info: army(player) })
