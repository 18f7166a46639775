import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Stage } from '#ui/growth/StagesUI'

const levels_of = (mount_id: number) => ApiTool.getAPINodes('MOUNTLEVEL', { mount_id }) ?? []

/** What it can do from which level on. */
export const mount_skills = (id: number): Stage[] =>
  levels_of(id).flatMap(({ level: at, text }) => (text ? { at, text, hint: `【${at}${Lang.ji}】` } : []))
