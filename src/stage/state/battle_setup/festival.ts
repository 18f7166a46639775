import { event_attributes } from '#core/battle/attr/points'
import { reatt } from '#core/battle/attr/strings'
import { battle_mode } from '#core/battle/battle_mode'
import { ApiTool } from '#core/tables/ApiTool'
import type { StartRequest, WaveRow } from './waves'

/** Energy that the boss begins with, and gains by an attack, on stages 1 to 5. */
const ENERGY = [0, 200, 400, 600, 1000]
const PER_ATTACK = [100, 200, 300, 400, 500]
const SKINS = [0, 0, 1, 2, 3]
const LAST_SKIN = 20

/** The boss and its followers, each as strong as the power that the stage gives it. */
export function get_swjg_battle(args: StartRequest): WaveRow[] {
  const { act_id = 0, stage_id = 1, step_id: step = 1, blood = [], mode } = args
  const row =
    ApiTool.getAPINode('ACTYSWJGSTAGE', { stage: stage_id, act_id }) ??
    ApiTool.getAPINode('ACTYSWJGSTAGE', { stage: stage_id })
  if (!row) return []
  const points = String(row.point).split('#').map(Number)
  const place = row.stage - 1
  const wave: WaveRow = { ...row, boss_position: 1 }
  delete wave.difficulty1
  for (const [index, unit] of String(row.monster_id).split('#').entries()) {
    const slot = index + 1
    const boss = `|pos_id:4|boss_size:1.18|skill:${unit}01|mp:${ENERGY[place] ?? 0}|atkmp:${PER_ATTACK[place] ?? 0}`
    const skin = mode === battle_mode.hylx && slot === 1 ? `|skill:${936400 + row.stage}|skin:${SKINS[place] ?? 0}` : ''
    const looks = mode === battle_mode.hylx ? skin : `|skin:${Math.min(step, LAST_SKIN)}`
    const strength = reatt(event_attributes(act_id, (points[index] ?? 0) * step))
    // Who was never fought has no HP kept, and is whole.
    const kept = blood[index] === undefined ? '' : `|blood:${blood[index]}`
    wave[`monster${slot}`] = Number(unit)
    wave[`difficulty${slot}`] = `${strength}${slot === 1 ? boss : '|atkmp:0'}${kept}${looks}`
  }
  return [wave]
}
