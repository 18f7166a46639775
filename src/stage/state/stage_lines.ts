/** The two lines of the main story: normal stages count from 1, elite stages from 10001. */
import { find_proxy, retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { LJJY_STAGE_ID } from '#core/names/lists'
import { OZ_NOTICE } from '#core/names/notices'
import { weekly_type } from '#core/names/player'
import { fb_mode } from '#core/names/stage'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { type AwardEntry, awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'

/** Where a role keeps the last stage that she has won, and the newest that she may play. */
export const LINES = {
  [fb_mode.easy]: { cleared: 'tg_stage_id', reached: 'normal_fb_stage' },
  [fb_mode.hard]: { cleared: 'tg_jying_stage', reached: 'jying_fb_stage' },
} as const

export const is_elite = (stage: number): boolean => stage > LJJY_STAGE_ID
export const line_of = (stage: number) => LINES[is_elite(stage) ? fb_mode.hard : fb_mode.easy]

export const cleared = (stage: number): boolean => stage <= retrv('GameProxy')[line_of(stage).cleared]
export const reached = (stage: number): boolean => stage <= retrv('GameProxy')[line_of(stage).reached]

export const chapter_of = (id: number): number => ApiTool.getStageNode({ id })?.ChapterID ?? 0

/** Its place in its chapter, from 1. */
export function stage_index(id: number): number {
  const stage = ApiTool.getStageNode({ id })
  if (!stage) return 0
  const { ChapterID, Difficulty } = stage
  return (ApiTool.getAPINodes('STAGE', { ChapterID, Difficulty })?.indexOf(stage) ?? 0) + 1
}

/** "3-5"; nothing for a stage that there is not. */
export const stage_number = (id: number): string => (chapter_of(id) ? `${chapter_of(id)}-${stage_index(id)}` : '')

/** What each win or sweep of a stage brings, besides experience. */
export const drops_of = ({ RaidBonusID, RaidBonusExp, UIreward1 }: Row<'STAGE'>): AwardEntry[] => [
  ...awards.get_award(RaidBonusID),
  ...awards.get_award(RaidBonusExp),
  ...(UIreward1 > 0 ? [{ type: itemtype.ITEM, id: UIreward1, num: 1 }] : []),
]

/** What must be done before a stage opens; nothing for most. Types 1 and 2 ask for a normal and an elite stage. */
export function task_of({ Stage_Unlock }: Row<'STAGE'>): { type: number; text: string; target: number } | undefined {
  const [type, text = '', targets = ''] = String(Stage_Unlock || '').split('#')
  return type ? { type: Number(type), text, target: Number(targets.split('|').at(-1)) } : undefined
}

/** The daily tasks of any stage and of an elite one. */
const STAGE_TASK = 5
const ELITE_TASK = 6

const weekly = (act_id: weekly_type, add: number) => fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id, add })

export function report_elite_runs(num: number): void {
  for (const id of [STAGE_TASK, ELITE_TASK]) fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id, num })
  fronts.notice(OZ_NOTICE.SHITU_TASK, { type: 'EliteTasks', num })
  weekly(weekly_type.fuben1, num)
  weekly(weekly_type.fuben2, num)
}

/** Tells the tasks that a stage was won or swept `num` times. */
export function report_runs({ id, VitalityCost }: Row<'STAGE'>, num: number): void {
  if (is_elite(id)) report_elite_runs(num)
  else {
    fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: STAGE_TASK, num })
    fronts.notice(OZ_NOTICE.SHITU_TASK, { type: 'CommonTasks', num })
    weekly(weekly_type.fuben2tili, VitalityCost * num)
  }
}

/** The most runs of one sweep, by its kind. */
export const SWEEPS = { many: 10, of_trial: 3, for_equipment: 100 } as const

/** "3-5　name". */
export const stage_label = (id: number): string =>
  `${stage_number(id)}　${ApiTool.getStageNode({ id })?.StageName ?? ''}`

export const stages_of = (ChapterID: number, Difficulty: number): readonly Row<'STAGE'>[] =>
  ApiTool.getAPINodes('STAGE', { ChapterID, Difficulty }) ?? []

/** What keeps her from the chapter that begins with this stage. */
export function why_closed({ id, UnlockLevel, RequireStage, xuetong_unlock }: Row<'STAGE'>): string {
  if (is_elite(id))
    return cleared(id - 1) && !cleared(RequireStage) ? texts.format(Lang.fb101, stage_label(RequireStage)) : Lang.fb037
  if (cleared(id - 1)) return texts.format(Lang.fb024, UnlockLevel)
  const collected = find_proxy('CangJingGeProxy')?.collect_xt_num ?? 0
  return collected < xuetong_unlock ? texts.format(Lang.fuben01, xuetong_unlock) : Lang.fb037
}

/** How far she is with a task: "now / target". Nothing before its first stage. */
export function task_progress({ type, target }: { type: number; target: number }, now: number): string {
  const name = (id: number) => (type === 1 ? ApiTool.getStageNode({ id })?.StageName : Lang.fb213 + stage_number(id))
  if (type > 2) return `${now} / ${target}`
  return chapter_of(now) ? `${name(now)} / ${name(target)}` : ''
}
