import { by_steps, can_step, type Ladder, last_level } from '#core/growth/ladder'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { levels } from '#core/tools/levels'

/** What the painting is raised with. */
export const SUNLIT_SAND = 79_401

export const relic_row = (): Row<'DANQING'> | undefined => ApiTool.getAPINode('DANQING', { id: 1 })

/** The first step unseals the painting. */
export function relic_ladder(): Ladder {
  const rows = ApiTool.getAPI('DANQINGLEVEL')
  return by_steps(last_level(rows), (level) =>
    level ? levels.cal_fd_api(rows, level)?.cost : relic_row()?.unlock_cost,
  )
}

/** Can it be unsealed or raised now? `has_hero` asks for the one who knows how to unseal it. */
export const can_paint = (level: number, has_hero: (mid: number) => boolean): boolean =>
  (level > 0 || has_hero(relic_row()?.unlock_hero ?? 0)) && can_step(relic_ladder(), level)
