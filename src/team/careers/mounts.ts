import type { AttrObject } from '#core/battle/attr/keys'
import { getatt } from '#core/battle/attr/strings'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { levels } from '#core/tools/levels'
import type { Stage } from '#ui/growth/StagesUI'

const levels_of = (mount_id: number) => ApiTool.getAPINodes('MOUNTLEVEL', { mount_id }) ?? []

/** What a mount adds at a level. */
export function adds_at(id: number, level: number): AttrObject {
  const row = levels.cal_fd_api(levels_of(id), level)
  const sum = getatt(row?.add_sum)
  const step = getatt(row?.add)
  const above = level - (row?.lv ?? level)
  return Object.fromEntries(Object.entries(sum).map(([key, value]) => [key, value + above * (step[key] ?? 0)]))
}

/** What it can do from which level on. */
export const mount_skills = (id: number): Stage[] =>
  levels_of(id).flatMap(({ level: at, text }) => (text ? { at, text, hint: `【${at}${Lang.ji}】` } : []))
