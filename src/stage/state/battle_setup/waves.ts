import { cal_fd_sx, getsx, reatt } from '#core/battle/attr/strings'
import { battle_mode } from '#core/battle/battle_mode'
import { SWAMP_ACTS } from '#core/names/activity'
import { ApiTool } from '#core/tables/ApiTool'
import { get_blood_battle } from './blood'
import { get_swjg_battle } from './festival'
import { get_dn_battle, get_guild_boss, get_ptqx_battle, get_xbs_battle, get_xbsl_battle } from './growth'
import { get_zudui_battle } from './teamroom'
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

/** A place of the wild domain is held by one monster. */
function get_hy_battle(id: number): WaveRow[] {
  const row = ApiTool.getAPINode('HY_BATTLE', { id })
  return row
    ? [{ ...row, monster1: row.monster_id1, boss_position: 1, difficulty1: `HP:${row.hp}|pos_id:4|boss_size:1.28` }]
    : []
}

type Builder = (args: StartRequest, stage_id: number) => readonly WaveRow[] | undefined

/** One boss whose row names it `hero_id`. */
function single(row: WaveRow | undefined, difficulty1: string): WaveRow[] {
  return row ? [{ ...row, monster1: row.hero_id, level1: row.level, boss_position: 1, difficulty1 }] : []
}

const GREAT_ACT = 101
function bloodLine(args: StartRequest, id: number): readonly WaveRow[] {
  const row = ApiTool.getAPINode('JMWJBATTLE', { id })
  if (row && SWAMP_ACTS.includes(row.act_id)) return get_blood_battle(row, args)
  return single(row, row?.act_id === GREAT_ACT ? 'pos_id:4|boss_size:1.5' : 'pos_id:4|boss_size:1.28')
}

/** Sits on secret maps. His row says how strong he is. */
const TOAD = 9249

function get_map_guard(): WaveRow[] {
  const row = ApiTool.getAPINode('TREASUREMIBAO', { id: 1 })
  const difficulty = `${row?.difficulty}|pos_id:4|boss_size:1.28|HP:1e18`
  return row ? [{ ...row, monster1: TOAD, boss_position: 1, difficulty }] : []
}

const TRAINING = { monster1: 9056, boss_position: 1, difficulty1: 'HP:100000000|pos_id:4|boss_size:1.44' }

/** So much that who takes a share of somebody's life takes a multiple of her own attack instead. */
const ENDLESS = 1e25

/** A boss that no battle fells: what counts is the damage. Its row gives its name and its rules, and may give its strength. */
function endless(
  row: WaveRow | undefined,
  unit: number,
  strength = 'AttactSpeed:100|AD:3000|AD_Armor:1000|',
): WaveRow[] {
  const difficulty1 = `${strength}HP:${ENDLESS}|pos_id:4|boss_size:1.28`
  return row ? [{ ...row, monster1: unit, boss_position: 1, difficulty1 }] : []
}

const EMPIRE_BOSS = 564

function get_xz_battle({ battle_id: level = 1 }: StartRequest): WaveRow[] {
  const rows = ApiTool.getAPI('GHJJCPOPEDPSBATTLE')
  return endless(rows[0], EMPIRE_BOSS, `AttactSpeed:100|${reatt(cal_fd_sx(rows, level, 'add', { lvkey: 'level' }))}|`)
}

function get_shty_battle(id: number): WaveRow[] {
  const row = ApiTool.getAPINode('ACTPEACHSTAGE', { id })
  return endless(row, row?.monster_id ?? 0)
}

/** Where the waves of a mode come from; all others are story stages. */
const ROWS: Partial<Record<battle_mode, Builder>> = {
  [battle_mode.temple_test]: (_args, stage_id) => ApiTool.getAPINodes('TAIMIAOTESTBATTLE', { stage_id }),
  [battle_mode.tower]: (args, stage_id) => get_tower_battle(args.stage_id ?? stage_id),
  [battle_mode.ghDungoen]: (_args, stage_id) => ApiTool.getAPINodes('GHTLBATTLE', { stage_id }),
  [battle_mode.ghsecret]: (_args, id) => ApiTool.getAPINodes('GHSECRETBATTLE', { id }),
  [battle_mode.cbt]: (_args, id) => ApiTool.getAPINodes('CB_BATTLE', { id }),
  [battle_mode.zhuoyao]: (_args, id) => ApiTool.getAPINodes('ELFBATTLE', { id }),
  [battle_mode.jiuwu]: bloodLine,
  [battle_mode.nianshou]: bloodLine,
  [battle_mode.fwp]: (args, type) => get_blood_battle(ApiTool.getAPINode('SSBATTLEADD', { type }), args),
  [battle_mode.dmgtest]: () => [TRAINING],
  [battle_mode.wlm]: (_args, id) => single(ApiTool.getAPINode('WL_BOSS', { id }), 'pos_id:4|boss_size:1.28'),
  [battle_mode.jgsl]: (_args, id) => single(ApiTool.getAPINode('GHTRIALPUPPET', { id }), 'pos_id:4|boss_size:1.44'),
  [battle_mode.asurapve]: () => ApiTool.getAPI('ASURASTAGE'),
  [battle_mode.dnpve]: get_dn_battle,
  [battle_mode.xbs]: get_xbs_battle,
  [battle_mode.xbsl]: get_xbsl_battle,
  [battle_mode.rebellious_raid]: ({ stage_id }, id) =>
    get_ptqx_battle(ApiTool.getAPINode('KFJJC4STAGE', { id: stage_id ?? id })),
  [battle_mode.wsf]: ({ stage_id }, id) => get_ptqx_battle(ApiTool.getAPINode('WENSHUSTAGE', { id: stage_id ?? id })),
  [battle_mode.huangyu]: (_args, id) => get_hy_battle(id),
  [battle_mode.gxsz2]: () => get_guild_boss(battle_mode.gxsz2),
  [battle_mode.sszf2]: () => get_guild_boss(battle_mode.sszf2),
  [battle_mode.cbtmb]: get_map_guard,
  [battle_mode.kfjjcpve]: (_args, id) => endless(ApiTool.getAPINode('KFJJCPVE', { id }), 1160),
  [battle_mode.dytz]: () => endless({}, 1159),
  [battle_mode.qswd]: () => endless({}, 1154),
  [battle_mode.dxxjx]: () => endless({}, 1159),
  [battle_mode.xzjjpve]: get_xz_battle,
  [battle_mode.shty]: (_args, id) => get_shty_battle(id),
  [battle_mode.zudui]: (_args, id) => get_zudui_battle(id),
  [battle_mode.zdcm]: (_args, id) => get_zudui_battle(id),
  [battle_mode.swjg]: (args, id) => get_swjg_battle({ stage_id: id, ...args }),
  [battle_mode.hylx]: (args, id) => get_swjg_battle({ stage_id: id, ...args }),
}
const storyRows: Builder = (_args, id) => ApiTool.getAPINodes('STAGE', { id })

/** The waves of a stage in a mode. The builders read the mode from `args`, which therefore gets it. */
export function get_battle_apis(mode: battle_mode, stage_id: number, args: StartRequest = {}): readonly WaveRow[] {
  args.mode = mode
  return (ROWS[mode] ?? storyRows)(args, stage_id) ?? []
}
