/*
 * Words the line that tells whom a battle mode strengthens. raised_by finds the mode's function in
 * a table and hands it the stage's info; a mode without an entry, or a launch without a stage,
 * gives an empty line.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { LaunchRecord, StageInfo } from '#core/battle/record'
import { Lang } from '#core/tables/Lang'

const of_stage = ({ name }: StageInfo): string => `${name}${Lang.fight012}`
const of_heroes = (): string => Lang.fight015

/** Whom a mode makes stronger; its keywords are marked. */
const RAISED: Partial<Record<battle_mode, (stage: StageInfo) => string>> = {
  [battle_mode.jiuwu]: ({ act_id, name }) => {
    const texts: Readonly<Record<string, string>> = Lang.jmwj015
    // A text for this very act goes first, then one made from the stage's name, then the default.
    return act_id ? (texts[act_id] ?? (name ? `${name}${Lang.jmwj016}` : Lang.jmwj015.default)) : ''
  },
  // The hundreds of the id choose the text: 203 gives place 1, while 1101 gives place 10, where
  // there is none.
  [battle_mode.ghsecret]: ({ id }) => Lang.mijingtz006[Math.floor(Number(id) / 100) - 1] ?? '',
  [battle_mode.fwp]: ({ type }) => {
    const names: Readonly<Record<string, string[]>> = Lang.fbinfo
    return `${(names[String(type)] ?? Lang.fbinfo.oz)[1]}${Lang.attradd}`
  },
  [battle_mode.nianshou]: (stage) => (stage.effect?.includes('kuangbao') ? of_stage(stage) : ''),
  [battle_mode.xbsl]: of_stage,
  [battle_mode.wlm]: of_stage,
  [battle_mode.jgsl]: of_stage,
  [battle_mode.rebellious_raid]: of_heroes,
  [battle_mode.wsf]: of_heroes,
  [battle_mode.huangyu]: of_heroes,
}

/** What the strip below the first announcement says; "" for none. */
export function raised_by({ mode, stage_data }: Pick<LaunchRecord, 'mode' | 'stage_data'>): string {
  const stage = stage_data?.stage_info
  return (stage && RAISED[mode]?.(stage)) ?? ''
}
