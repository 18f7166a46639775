/** What is said of a challenge's stages. */
import { retrv } from '#core/facade/proxies'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'

type Stage = Row<'ACTZUDUISTAGE'>

/** Those of the run, the easiest first. */
export const stages_of_run = (act_open_id = retrv('ActyTeamProxy').act_open_id): readonly Stage[] =>
  ApiTool.getAPINodes('ACTZUDUISTAGE', { act_open_id }) ?? []

export const stage_of = (id: number): Stage | undefined => ApiTool.getAPINode('ACTZUDUISTAGE', { id })

/** The skill of its boss, which some stages name where others have a second text. */
export const boss_skill = ({ boss_text1 }: Stage) => ApiTool.getAPINode('CMWDTYPE', { id: Number(boss_text1) })

export const difficulty_name = ({ stage }: Pick<Stage, 'stage'>): string => Lang.zdtz002[stage - 1] ?? ''

export const stage_name = (stage: Stage): string => `${stage.boss_name}·${difficulty_name(stage)}`
