/*
 * Finds the one row that describes a stage and gives it a uniform `name`. The mode picks a lookup
 * in `ROWS`, or the first wave stands in where the mode has no entry. Either way a missing row
 * comes back as undefined, which `pve_record` takes as no battle unless the caller brings
 * monsters.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { get_hero } from '#core/battle/lookup'
import type { StageInfo } from '#core/battle/record'
import { ApiTool } from '#core/tables/ApiTool'
import { place_of, story_row } from '../side_stories'
import { get_battle_apis, type StartRequest } from './waves'

type StageRow = Readonly<Record<string, unknown>> | undefined

/** Where the row of a stage lies, by mode. */
const ROWS: Partial<Record<battle_mode, (id: number) => StageRow>> = {
  [battle_mode.fuben]: (id) => ApiTool.getAPINode('STAGE', { id }),
  [battle_mode.temple_test]: (id) => ApiTool.getAPINode('TAIMIAOTESTSTAGE', { id }),
  [battle_mode.tower]: (id) => ApiTool.getAPINode('TOWERSTAGE', { id }),
  [battle_mode.ghDungoen]: (id) => ApiTool.getAPINode('GHTLSTAGE', { id }),
  [battle_mode.jiuwu]: (id) => ApiTool.getAPINode('JMWJBATTLE', { id }),
  [battle_mode.nianshou]: (id) => ApiTool.getAPINode('JMWJBATTLE', { id }),
  [battle_mode.jgsl]: (id) => ApiTool.getAPINode('GHTRIALPUPPET', { id }),
  [battle_mode.rebellious_raid]: (id) => ApiTool.getAPINode('KFJJC4STAGE', { id }),
  [battle_mode.wsf]: (id) => ApiTool.getAPINode('WENSHUSTAGE', { id }),
  [battle_mode.xbs]: () => ApiTool.getAPINode('XBSSTAGE', { stage_id: 1 }),
  [battle_mode.fwp]: (type) => {
    const row = ApiTool.getAPINode('SSBATTLEADD', { type })
    const story = story_row(type)
    // The story's title and background come last in the spread, so they win over the row's own;
    // without a story the row keeps its values.
    return row && { ...row, id: type, ...(story && { name: story.title, bg: `scene-${place_of(story, type)}` }) }
  },
  [battle_mode.dnpve]: (wave) => ApiTool.getAPINode('KFJJC3STAGE', { wave }),
  [battle_mode.ghsecret]: (id) => {
    const row = ApiTool.getAPINode('GHSECRETBATTLE', { id })
    // Without a matching second row `boss_name` is undefined, and the title falls through to the
    // hero's name.
    return row && { ...row, boss_name: ApiTool.getAPINode('GHSECRETSTAGE', { id })?.boss_name }
  },
  // An empty row is still truthy, so `pve_record` goes on to build the monsters; undefined would
  // stop it there.
  [battle_mode.hysz2]: () => ({}),
  [battle_mode.temple]: () => ({}),
}

/** What the stage's title is called in its table; a boss's stage bears the boss's name. */
const titleOf = (row: NonNullable<StageRow>): string =>
  String(row.name ?? row.StageName ?? row.trial_name ?? row.boss_name ?? get_hero(Number(row.hero_id))?.hero_name ?? '')

/** The row of a stage; modes without stage tables take their first wave. */
export function get_stage_row(mode: battle_mode, stage_id: number, args: StartRequest = {}): StageInfo | undefined {
  // The copy keeps top-level changes to the arguments away from the caller's request, which
  // `pve_record` uses again for the waves.
  const row = ROWS[mode] ? ROWS[mode](stage_id) : get_battle_apis(mode, stage_id, { ...args })[0]
  return row && { ...row, name: titleOf(row) }
}
