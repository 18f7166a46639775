import { fronts } from '#core/tools/fronts'
import { battle_mode } from './battle_mode'

/** The view that shows a battle of the mode: in the career team modes players choose their skills. */
export const get_fight_sname = (mode: battle_mode): 'FightView' | 'FightZDView' =>
  mode === battle_mode.zdcm || mode === battle_mode.cmpvp ? 'FightZDView' : 'FightView'

/** Leaves the battle that is on the screen, if there is one. */
export const close_fight_view = (): void => fronts.fresh_view('exit', 'FightView')
