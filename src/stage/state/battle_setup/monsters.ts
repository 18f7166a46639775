import { attrAll, set_amount } from '#core/battle/attr/keys'
import { getatt } from '#core/battle/attr/strings'
import { battle_mode } from '#core/battle/battle_mode'
import { role_type } from '#core/battle/enums'
import { GetUnlockSkill, new_final_cal_fight_info, set_monster_diff } from '#core/battle/monster'
import type { RoleRecord, StageInfo, TeamMap } from '#core/battle/record'
import { check_backinfo, type Progress } from './progress'
import type { StartRequest, WaveRow } from './waves'

/** The first column of a slot that the row has. */
function ofSlot(row: WaveRow, slot: number, ...columns: string[]): unknown {
  return columns.map((column) => row[column + slot]).find((value) => value !== undefined && value !== '')
}

export const unitIn = (row: WaveRow, slot: number): number =>
  Number(row[`Monster${slot}ID`] ?? row[`monster${slot}`] ?? row[`monster_id${slot}`] ?? 0)

interface Growth {
  level: number
  quality: number
  star: number
}

const levelOf = (row: WaveRow, slot: number, fallback = 1): number =>
  Number(ofSlot(row, slot, 'Level', 'level') ?? row.level ?? row.UnlockLevel ?? fallback)

/** Quality and stars at that level: the slot's own, else the row's. */
function growthOf(row: WaveRow, slot: number, level: number): Growth {
  return {
    level,
    quality: Number(ofSlot(row, slot, 'Quality', 'quality') ?? row.Quality ?? Math.floor((level + 9) / 10)),
    star: Number(ofSlot(row, slot, 'Stars', 'stars') ?? row.Stars ?? 1),
  }
}

/** A text is a difficulty string; a number raises HP and attack by that many ten-thousandths. */
function change(record: RoleRecord, difficulty: unknown): void {
  if (typeof difficulty === 'string') set_monster_diff(record, difficulty)
  else if (difficulty) set_monster_diff(record, `HP_PCT:${difficulty}|AD_PCT:${difficulty}`)
}

const { ghDungoen, tower, ghsecret, asurapve, dnpve, zudui, cbt } = battle_mode

/** What makes a monster of the row differ from its plain unit, in the order in which it applies. */
function difficulties(row: WaveRow, slot: number, mode: battle_mode, boss: boolean): unknown[] {
  return [
    mode === tower ? '' : row.extra_nature,
    mode === ghDungoen || mode === tower ? 'IM_DMG:0' : '',
    mode === asurapve && row.hp ? `1:${row.hp}` : '',
    row.difficulty,
    mode === ghsecret ? row[boss ? 'difficulty1' : 'difficulty0'] : row[`difficulty${slot}`],
  ]
}

function monster(row: WaveRow, slot: number, mode: battle_mode, boss: boolean, playerLevel: number): RoleRecord {
  const growth = growthOf(row, slot, mode === cbt ? 10 * Math.floor(playerLevel / 10) : levelOf(row, slot))
  const mid = unitIn(row, slot)
  const skill_list = GetUnlockSkill(mid, growth.quality, growth.level)
  /** A row may say how much HP is left. */
  const record: RoleRecord & { blood?: number } = { mid, ...growth, skill_list, use_skin: 0, hp_prc: 100 }
  new_final_cal_fight_info(mid, record)
  // From here on monsters are as strong as their rows say, whatever the unit.
  if (mode === dnpve || mode >= zudui) for (const key of attrAll) set_amount(record, key, 0)
  record.order = slot
  record.roletype = boss ? role_type.boss : role_type.monster
  for (const difficulty of difficulties(row, slot, mode, boss)) change(record, difficulty)
  Object.assign(record, getatt(row.battle_difficulty as string))
  const mp = row[`mp${slot}`]
  if (mp !== undefined) record.mp = Math.min(Number(mp), 1000)
  const { blood, ...whole } = record
  return blood === undefined ? whole : { ...whole, hp_prc: Math.min((blood / (record.HP || 1)) * 100, 100) }
}

/** The monsters of every wave by position key; nothing for a stage without battle. */
export function get_monster_info(
  mode: battle_mode,
  rows: readonly WaveRow[],
  stage: StageInfo,
  args: StartRequest = {},
  progress: Progress = {},
): Record<string, TeamMap> | undefined {
  if (!rows.length || mode === battle_mode.temple) return undefined
  const bossWave = Number(stage.waveid || stage.waves || rows.length)
  const waves = rows.map((row, place) => {
    const bossSlot = place + 1 === bossWave ? Number(row.BossPosition || row.boss_position || 0) : 0
    const slots = [1, 2, 3, 4, 5, 6].filter((slot) => unitIn(row, slot) > 0)
    const members = slots.map((slot, before): [string, RoleRecord] => {
      const key = mode < dnpve ? slot : before + 1
      const record = monster(row, slot, mode, slot === bossSlot, progress.playerLevel ?? 1)
      check_backinfo(record, mode, { row, key, wave: place + 1, args, progress })
      if (key !== slot) record.pos_id = slot
      return [String(-key), record]
    })
    return [String(place + 1), Object.fromEntries(members)] as const
  })
  return Object.fromEntries(waves)
}

/** How the boss of a stage is shown before the battle. */
export function get_monster_boss(rows: readonly WaveRow[], stage: StageInfo, playerLevel = 0) {
  const row = rows[Number(stage.waveid || stage.waves || rows.length) - 1]
  const slot = Number(row?.BossPosition || row?.boss_position || 1)
  const mid = row ? unitIn(row, slot) : 0
  if (!row || !mid) return undefined
  return {
    ...growthOf(row, slot, levelOf(row, slot, 10 * Math.floor(playerLevel / 10) || 120)),
    boss: 'boss_png',
    mid,
    notype: true,
    use_skin: 0,
  }
}
