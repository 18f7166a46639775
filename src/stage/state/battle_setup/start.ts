import { battle_mode } from '#core/battle/battle_mode'
import { why_refused } from '#core/battle/check'
import { role_type } from '#core/battle/enums'
import type { Input, LaunchRecord, RoleRecord, SideInfo, StageData, TeamMap, WaveRecord } from '#core/battle/record'
import { cal_enemy_info, type SentHero } from './enemies'
import { get_monster_info } from './monsters'
import type { Progress } from './progress'
import { get_stage_row } from './stage'
import { enemy_keys } from './teams'
import { as_watched } from './watched'
import { get_battle_apis, type StartRequest } from './waves'

/** One side of a battle as the team builders give it. */
export interface Team {
  heroes: TeamMap
  elves?: RoleRecord[]
  info?: SideInfo
}

interface PveStart {
  request: StartRequest
  stage_id: number
  team: Team
  /** A lent hero joins as the last; then the side has no spirits. */
  supporter?: SentHero
  /** Brought by the caller in place of the stage's monsters. */
  monsters?: readonly SentHero[]
  progress?: Progress
}

/** A record is sent and stored as JSON; what does not survive that never gets in. */
export const plain = (record: LaunchRecord): LaunchRecord => JSON.parse(JSON.stringify(record))

const SUPPORTED: readonly battle_mode[] = [battle_mode.fuben, battle_mode.temple_test]

function withSupporter({ heroes }: Team, mode: battle_mode, supporter: SentHero | undefined): TeamMap {
  if (!supporter || !SUPPORTED.includes(mode)) return heroes
  const lent = { ...supporter, roletype: role_type.zhuzhan }
  const [record] = lent.mid ? [lent] : cal_enemy_info([lent])
  return { ...heroes, [Object.keys(heroes).length + 1]: record as RoleRecord }
}

/** In a capture the monsters look like the spirit that is being caught. */
function disguise(wave: TeamMap, { elf_id, shine_elf_id }: Record<string, unknown>, shine: boolean): TeamMap {
  const mid = Number((shine && shine_elf_id) || elf_id)
  return Object.fromEntries(Object.entries(wave).map(([key, record]) => [key, { ...record, mid }]))
}

/** The record of a battle against monsters; nothing for a stage that has none. */
export function pve_record(start: PveStart): LaunchRecord | undefined {
  const { request, stage_id, team, supporter, progress } = start
  const mode = request.mode ?? battle_mode.fuben
  const stage = get_stage_row(mode, stage_id, request)
  const rows = get_battle_apis(mode, stage_id, request)
  const brought = start.monsters && { 1: enemy_keys(cal_enemy_info(start.monsters)) }
  const waves = brought ?? (stage && get_monster_info(mode, rows, stage, request, progress))
  const first = waves?.['1']
  if (!waves || !first || !Object.keys(first).length) return undefined
  if (mode === battle_mode.zhuoyao && rows[0]) waves['1'] = disguise(first, rows[0], request.shine === true)
  return plain({
    mode,
    hero_data: { 1: withSupporter(team, mode, supporter), 2: waves['1'] ?? first },
    yao_data: { 1: supporter ? [] : (team.elves ?? []), 2: [] },
    monster_info: waves,
    stage_data: { ...request, stage_id, stage_info: stage ?? { name: '' } },
    zdinfo: { 1: team.info ?? {}, 2: {} },
  })
}

/** The record of a battle between two players' teams; the three-team arena has three fights. */
export function pvp_record(
  mode: battle_mode,
  fights: readonly { ours: Team; theirs: Team }[],
  stage_data: StageData = {},
): LaunchRecord | undefined {
  const [first, ...others] = fights
  if (!first) return undefined
  const fight = ({ ours, theirs }: { ours: Team; theirs: Team }): WaveRecord => ({
    hero_data: { 1: ours.heroes, 2: theirs.heroes },
    yao_data: { 1: ours.elves ?? [], 2: theirs.elves ?? [] },
  })
  return plain({
    mode,
    ...fight(first),
    waves_info: others.length ? others.map(fight) : null,
    stage_data,
    zdinfo: { 1: first.ours.info ?? {}, 2: first.theirs.info ?? {} },
  })
}

/** What is stored of a battle, so that it can be seen again: its seed and the choices made on the way. */
export const finished_record = (record: LaunchRecord, startTime: number, inputs: Input[]): LaunchRecord => ({
  ...record,
  startTime,
  inputs,
})

/** A stored record, ready to be seen again, or why it cannot be. Seen from the defender's side with 2. */
export function replay_record(stored: unknown, huifang = 1): { record?: LaunchRecord; refused: string } {
  const refused = why_refused(stored)
  if (refused) return { refused }
  const record = { ...(stored as LaunchRecord), huifang }
  // What is fought now comes from her own page.
  return { record: huifang ? as_watched(record) : record, refused }
}
