import { round } from '#core/battle/attr/numbers'
import { fight_result_type } from '#core/names/battle-scene'
import type { Award } from '#core/names/messages/fields'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { has_passed, type WaveMode, type WaveRecord } from './waves'

/** What a battle has done to a wave. */
interface WaveBlow {
  mode: WaveMode
  /** Where she goes on once she has seen the result. */
  scene: 'JJCKuaFu3PVEScreen' | 'XBSScreen'
  before: WaveRecord
  now: WaveRecord
  felled: number
  damage: number
  /** What is left of the wave, in percent, unless it has been beaten. */
  left: number
  awards: readonly Award[] | undefined
  /** Points of a season. */
  points?: number
}

export function show_wave_result(blow: WaveBlow): void {
  const { mode, scene, before, now, felled, damage, left, awards = [], points } = blow
  const passed = has_passed(before, now)
  fronts.pop_view('FightResult2View', {
    mode,
    sl: true,
    awards,
    need_arr: [fight_result_type.jzjiesuan],
    name: texts.format(Lang.kfjjc348, before.round_num, before.wave_num),
    benci: felled,
    boss_damage: damage,
    res_hp: passed ? 0 : round(left, 2),
    ...(points !== undefined && { add_jf: points }),
    notice: OZ_NOTICE.FRESH_VIEW,
    sdata: passed ? 'passed' : undefined,
    stype: scene,
  })
}
