import { getsx, reatt } from '#core/battle/attr/strings'
import { battle_mode } from '#core/battle/battle_mode'
import { ApiTool } from '#core/tables/ApiTool'
import { get_tower_id } from './tower'

/** One wave: a table row, or a record put together like one. */
export type WaveRow = Record<string, unknown>

/** What a feature asks for when it starts a battle against monsters; it becomes the record's `stage_data`. */
export interface StartRequest {
  mode?: battle_mode
  stage_id?: number
  battle_id?: number
  act_id?: number
  step_id?: number
  /** Kept HP of monsters, in order. */
  blood?: number[]
  boss_hp?: number | number[]
  shine?: boolean
  /** A trial: nothing saved is applied. */
  testf?: boolean
  [field: string]: unknown
}

/** The floor's band of growth, as a difficulty string. */
function towerDifficulty(floor: number): string {
  const band = ApiTool.getAPI('TOWERBATTLENEW').findLast(({ stage_id }) => stage_id <= floor)
  if (!band) return ''
  const sums = getsx(band.difficulty)
  for (const [key, growth] of Object.entries(getsx(band.difficulty1))) {
    sums[key] = (sums[key] ?? 0) + growth * (floor - band.stage_id)
  }
  return `${reatt(sums)}|keepsake_star:5|CTRL:1e+20|DBF:1e+20|imcontrol:2|mp:1000`
}

function get_tower_battle(floor: number): WaveRow[] {
  const units = Object.fromEntries(get_tower_id(floor).map((id, place) => [`monster${place + 1}`, id]))
  return [{ ...units, boss_position: 4, difficulty: towerDifficulty(floor) }]
}

type Builder = (args: StartRequest, stage_id: number) => readonly WaveRow[] | undefined

const ROWS: Partial<Record<battle_mode, Builder>> = {
  [battle_mode.temple_test]: (_args, stage_id) => ApiTool.getAPINodes('TAIMIAOTESTBATTLE', { stage_id }),
  [battle_mode.tower]: (args, stage_id) => get_tower_battle(args.stage_id ?? stage_id),
  [battle_mode.ghDungoen]: (_args, stage_id) => ApiTool.getAPINodes('GHTLBATTLE', { stage_id }),
  [battle_mode.zhuoyao]: (_args, id) => ApiTool.getAPINodes('ELFBATTLE', { id }),
  [battle_mode.dmgtest]: () => [
    { monster1: 9056, boss_position: 1, difficulty1: 'HP:100000000|pos_id:4|boss_size:1.44' },
  ],
}
const storyRows: Builder = (_args, id) => ApiTool.getAPINodes('STAGE', { id })

/** The waves of a stage in a mode. The builders read the mode from `args`, which therefore gets it. */
export function get_battle_apis(mode: battle_mode, stage_id: number, args: StartRequest = {}): readonly WaveRow[] {
  args.mode = mode
  return (ROWS[mode] ?? storyRows)(args, stage_id) ?? []
}
