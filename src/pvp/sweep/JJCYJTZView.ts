import { retrv } from '#core/facade/proxies'
import type { Award } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Run } from '#ui/fights/RunRender'
import { type Runs, RunsAlert } from '#ui/fights/RunsAlert'

/** Of an arena one award a fight; of an event's boss by turns what the fight and its damage have brought. */
type Param = readonly Award[] | { start_num: number; award: readonly (readonly Award[])[] }

const runs_of = (param: Param): Run[] => {
  if (!('award' in param))
    return param.map((award, place) => ({ title: Tools.format(Lang.jjc85, place + 1), groups: [{ awards: [award] }] }))
  const { start_num, award } = param
  const boss = Lang.actboss106[retrv('Acty2Proxy').actboss_type]
  return award
    .filter((_, place) => place % 2 === 0)
    .map((awards, fight) => ({
      title: Tools.format(Lang.actboss01, start_num + fight, boss),
      groups: [
        { caption: Lang.actboss02, awards },
        { caption: Lang.actboss_damage, awards: award[2 * fight + 1] ?? [] },
      ],
    }))
}

/** All challenges that she had left, fought at once. */
export class JJCYJTZView extends RunsAlert<Param> {
  static override readonly S_NAME = 'JJCYJTZView'

  protected result = (param: Param): Runs => ({ title: Lang.jjc86, runs: runs_of(param) })
}
