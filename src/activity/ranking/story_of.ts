import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type ActyTimeItem, title_of } from '../state/entry'
import { RACE } from '../state/ranking/rules'

/** The name of the edition that is listed. */
export function race_title(): string {
  const run = retrv('Acty2Proxy').get_acty(RACE)
  return run ? title_of(run) : Lang.story_race_name
}

/** The side story through which that race runs. */
const story_of = (run: ActyTimeItem | undefined): string =>
  ApiTool.getAPINode('SSTEXT', { type: Number(run?.showExtra) })?.title ?? ''

/** An edition that is not about one side story. */
const GENERAL = '2009'

/** What counts in the race. */
export function way_up(): string {
  const run = retrv('Acty2Proxy').get_acty(RACE)
  return run?.id === GENERAL ? Lang.xscb31 : Tools.format(Lang.xscb22, story_of(run))
}
