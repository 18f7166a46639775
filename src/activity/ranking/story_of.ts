import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { type ActyTimeItem, title_of } from '../state/entry'
import { RACE } from '../state/ranking/rules'

/** The name of the edition that is listed. */
export function race_title(): string {
  const run = retrv('Acty2Proxy').get_acty(RACE)
  return run ? title_of(run) : Lang.story_race_name
}

/** The side story through which that race runs. */
export const story_of = (run: ActyTimeItem | undefined): string =>
  ApiTool.getAPINode('SSTEXT', { type: Number(run?.showExtra) })?.title ?? ''
