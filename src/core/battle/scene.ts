import { fronts } from '#core/tools/fronts'
import { battle_mode } from './battle_mode'
import { get_finfo } from './modes'

/** The first mode that is fought with the lineup. */
export const team2mode = (team: number): battle_mode =>
  Object.values(battle_mode).find(
    (mode): mode is battle_mode => typeof mode === 'number' && get_finfo(mode).team === team,
  ) ?? battle_mode.fuben

/** The view that shows a battle of the mode: in the career team modes players choose their skills. */
export const get_fight_sname = (mode: battle_mode): 'FightView' | 'FightZDView' =>
  mode === battle_mode.zdcm || mode === battle_mode.cmpvp ? 'FightZDView' : 'FightView'

/** Tells the battle that is on the screen, if there is one. */
export function tell_fight_view(command: 'exit' | 'inhuifang' | 'bossjianjie' | 'settled'): void {
  for (const view of ['FightView', 'FightZDView'] as const) fronts.fresh_view(command, view)
}

/** Leaves the battle that is on the screen, if there is one. */
export const close_fight_view = (): void => tell_fight_view('exit')
