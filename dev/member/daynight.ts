import { battle_mode } from '#core/battle/battle_mode'
import { fresh_wave } from '#pvp/state/waves'
import { held, kept } from '../server/daynight'
import type { Visit } from '../server/define'
import { season_visits } from '../server/season_visits'

/** For pictures and tests: she knows the season of day and night, and has come to that wave. */
export const in_daynight =
  (round = 1, wave = 1) =>
  (visit: Visit): void => {
    const run = held(visit)
    if (!run) throw new Error('The season of day and night does not run')
    season_visits(run).been = true
    kept(run).wave = fresh_wave(battle_mode.dnpve, round, wave)
  }
