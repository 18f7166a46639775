/** What is said of a challenge's stages. */
import { retrv } from '#core/facade/proxies'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'

type Stage = Row<'ACTZUDUISTAGE'>

/** Those of the run, the easiest first. */
export const stages_of_run = (act_open_id = retrv('ActyTeamProxy').act_open_id): readonly Stage[] =>
  ApiTool.getAPINodes('ACTZUDUISTAGE', { act_open_id }) ?? []

export const stage_of = (id: number): Stage | undefined => ApiTool.getAPINode('ACTZUDUISTAGE', { id })

export const difficulty_name = ({ stage }: Pick<Stage, 'stage'>): string => Lang.zdtz002[stage - 1] ?? ''

export const stage_name = (stage: Stage): string => `${stage.boss_name}·${difficulty_name(stage)}`
