import { ApiTool } from '#core/tables/ApiTool'
import type { WaveRow } from './waves'

/** The boss's figure, by stage; larger bosses change later. */
const SKINS = [0, 0, 1, 2, 3]
const LATE_SKINS = [0, 0, 1, 1, 2, 2, 3]
const skinOf = (boss: number, stage: number): number => (boss >= 10 ? LATE_SKINS : SKINS)[stage - 1] ?? 3

/** Where the boss stands, by its type. */
const BOSSES: Record<number, string> = {
  6: 'pos_id:6|pos_info:11_100',
  7: 'pos_info:141_200',
  8: 'pos_info:141_150|boss_size:2',
  9: 'pos_info:141_245',
  11: 'pos_info:75_144|boss_size:1.2|hide:1',
  12: 'hide:1',
  13: 'pos_id:4|pos_info:91_150',
  14: 'pos_id:6|pos_info:30_180',
  15: 'pos_id:5|pos_info:0_150',
  16: 'pos_id:2|pos_info:100_-50|boss_size:1.3',
  2001: 'pos_id:5|pos_info:20_80',
}
const ANY_BOSS = 'pos_info:141_380'
/** Up to this type the boss's strength is what its monsters start from. */
const SHARED = 15
/** This boss fights alone. */
const ALONE = 13

interface Monster {
  slot: number
  /** Counted from 1, without the boss. */
  number: number
  unit: number
  skin: number
}

const at = (list: readonly (string | number)[], place: number): string | number => list[place] ?? ''
const after = (slot: number, ids: number[], places: string[]): string =>
  `|pos_id:${at(ids, slot - 2)}|pos_info:${at(places, slot - 2)}`

/** What the monsters of a boss have beside their strength. */
const MONSTERS: Record<number, (monster: Monster) => string> = {
  2: ({ slot }) => `|boss_size:1${after(slot, [2, 4], ['78_73', '130_266'])}`,
  3: ({ skin }) => `|SKIN_ID:${skin}`,
  11: ({ slot }) => `|pos_info:${at(['78_23', '75_266', '140_144'], slot - 2)}`,
  12: ({ slot, number }) =>
    `${number > 1 ? '|hide:1' : ''}|pos_id:${at([3, 4, 5], slot - 1)}` +
    `|pos_info:${at(['140_340', '110_184', '78_23'], slot - 2)}|boss_size:1`,
  14: ({ slot, unit }) =>
    `|pos_id:${at([6, 1, 4, 2, 3, 5], slot - 1)}` +
    `|pos_info:${at(['30_180', '160_320', '210_180', '190_0', '50_390', '30_0'], slot - 1)}` +
    `|boss_size:${at([1, 0.7, 0.8, 0.8, 0.64, 0.64], slot - 1) || 1}|skill:${unit}01`,
  15: ({ slot, unit, number, skin }) =>
    `|pos_id:${at([5, 6, 2, 4, 1], slot - 1)}|skill:${unit}01` +
    `${number === 1 ? `|skin:${at([0, 18718003, 18718004, 18718006], skin)}` : ''}`,
  16: () => '|pos_id:1|pos_info:150_440|boss_size:1.3',
  2001: ({ slot }) => after(slot, [1, 4, 2], ['240_267', '210_80', '180_-120']),
}

/** A stage of the team challenge: a boss, its monsters, and the same wave as often as the row says. */
export function get_zudui_battle(id: number): WaveRow[] {
  const row = ApiTool.getAPINode('ACTZUDUISTAGE', { id })
  if (!row) return []
  const [count = 0, waves = 1] = String(row.monster_information).split('#').map(Number)
  const { boss: type, boss_id } = row
  const skin = skinOf(type, row.stage)
  const wave: WaveRow = { ...row, difficulty_monster: row.difficulty1 }
  delete wave.difficulty1
  if (type > SHARED) delete wave.difficulty
  const monster_id = String(row.monster_id || '')
  const ids = monster_id.split('#').filter(Boolean)
  const leads = Boolean(boss_id) && String(boss_id) !== monster_id
  if (leads) {
    wave.monster1 = boss_id
    wave.boss_position = 1
    wave.difficulty1 = `${row.difficulty}|boss_size:1|SKIN_ID:${skin}|${BOSSES[type] ?? ANY_BOSS}`
  }
  const monsters = type === ALONE ? 0 : ids.length > 1 ? ids.length : ids.length && count
  for (let number = 1; number <= monsters; number++) {
    const slot = leads ? number + 1 : number
    const unit = Number(ids[number - 1] ?? ids[0])
    wave[`monster${slot}`] = unit
    wave[`difficulty${slot}`] = `${row.difficulty1}${MONSTERS[type]?.({ slot, number, unit, skin }) ?? ''}`
  }
  return Array.from({ length: waves || 1 }, () => wave)
}
