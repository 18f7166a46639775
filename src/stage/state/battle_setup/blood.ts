/*
 * Builds the single wave of enemies for battles whose strength depends on how far the player has
 * come. Side stories draw six units at random from a pool and give all of them the same strength;
 * the other mode reads its units from a table and adds growth for each earlier battle. Both paths
 * write `monster1` to `monster6` and `difficulty1` to `difficulty6`, and `get_blood_battle` then
 * appends the life carried over. Without a wave the result is an empty list.
 */
import { attrAll } from '#core/battle/attr/keys'
import { cal_fd_sx } from '#core/battle/attr/strings'
import { battle_mode } from '#core/battle/battle_mode'
import { generator } from '#core/chance'
import { ApiTool } from '#core/tables/ApiTool'
import type { StartRequest, WaveRow } from './waves'

export const SLOTS = [1, 2, 3, 4, 5, 6]
const SIDE_STORY_LEVEL = 120

/** The units of a side-story battle, the leader first; the same on every client. */
export function get_fwp_id(type: number, battle_id: number): number[] {
  const pool = (ApiTool.getAPINodes('SSBATTLEADD', { type }) ?? []).flatMap(({ hero_id }) => hero_id || [])
  // The seed depends on type and battle alone: type 27, battle 3 gives 270003 each time. Changing
  // it or the order of draws changes the enemies. A unit may be drawn twice.
  const next = generator(type * 10_000 + battle_id)
  return pool.length ? SLOTS.map(() => pool[Math.floor(next() * pool.length)] ?? 0) : []
}

/** From here on this side story's monsters drain life. */
const DRAINING = { type: 27, from: 1200, attribute: '20' }

const bands_of = (type: number) =>
  ApiTool.getAPINodes('SSBATTLENEW', { type }) ?? ApiTool.getAPINodes('SSBATTLENEW', { type: 1 }) ?? []

/** The whole life of each boss of a side story's stage. */
export function boss_life(type: number, battle_id: number): number {
  // The bands must rise by stage, since the last one reached counts. With stage 10, `hp_sum` 1000
  // and `hp` 50, battle 12 gives 1000 + 50 * 2 = 1100.
  const band = bands_of(type).findLast(({ stage }) => stage <= battle_id)
  return band ? band.hp_sum + band.hp * (battle_id - band.stage) : 0
}

function sideStory({ stage_id = 1, battle_id = 1 }: StartRequest): WaveRow {
  const sums = cal_fd_sx(bands_of(stage_id), battle_id, 'add', { sxtype: 2, lvkey: 'stage' })
  const life = boss_life(stage_id, battle_id)
  if (life) sums['1'] = life
  if (stage_id === DRAINING.type && battle_id < DRAINING.from) delete sums[DRAINING.attribute]
  const strength = Object.entries(sums)
    .map(([id, value]) => `${id}#${value}`)
    .join('|')
  const units = get_fwp_id(stage_id, battle_id)
  // 1 is the leader's slot, 0 matches no slot, so only a leader marked as boss gets `pos_id:4`.
  const boss = ApiTool.getAPINode('BLOODBATTLEADD', { hero_id: units[0] ?? 0 })?.ifboss ? 1 : 0
  const wave: WaveRow = { level: SIDE_STORY_LEVEL }
  units.forEach((unit, index) => {
    wave[`monster${index + 1}`] = unit
    wave[`difficulty${index + 1}`] = `${strength}${index + 1 === boss ? '|pos_id:4' : ''}`
  })
  return wave
}

function bloodLine({ act_id, level }: WaveRow, battle_id: number): WaveRow | undefined {
  const row = ApiTool.getAPINode('BLOODBATTLE', { act_id: Number(act_id), stage_id: battle_id }) as WaveRow | undefined
  if (!row) return undefined
  const wave: WaveRow = { level: level ?? row.level }
  for (const slot of SLOTS) {
    const unit = Number(row[`monster${slot}`] ?? 0)
    const growth = ApiTool.getAPINode('BLOODBATTLEADD', { act_id: Number(act_id), hero_id: unit })
    // The first battle adds nothing; a growth of 5 is 15 in the fourth.
    const grown = attrAll
      .filter((key) => growth?.[key])
      .map((key) => `${key}_ADD:${Number(growth?.[key]) * (battle_id - 1)}`)
    wave[`monster${slot}`] = unit
    wave[`difficulty${slot}`] = grown.join('|')
  }
  return wave
}

/** Battles that grow with every victory; who was hurt before starts hurt. */
export function get_blood_battle(row: WaveRow | undefined, args: StartRequest): WaveRow[] {
  const wave = args.mode === battle_mode.fwp ? sideStory(args) : row && bloodLine(row, args.battle_id ?? 1)
  if (!wave) return []
  const { blood = [] } = args
  if (blood.length) {
    for (const slot of SLOTS)
      wave[`difficulty${slot}`] = `${wave[`difficulty${slot}`] ?? ''}|blood:${blood[slot - 1] ?? 0}`
  }
  return [wave]
}
