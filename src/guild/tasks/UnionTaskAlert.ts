/*
 * Builds a single tab of claims from UnionProxy: the gift of the day first, then the guild's tasks
 * in their given order. Each entry carries the request that claims it, and the note counts the
 * tasks reached.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { is_ready, type Standing } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { DAILY_GIFT } from '../state/tasks/rules'

type Task = Row<'GHACHIEVEMENT'> & Omit<Standing, 'way'>

/**
 * The gift has no progress to count: while it waits it is reached, and otherwise it is done and
 * carries a note.
 */
const daily_gift = (waits: boolean): Claimable => ({
  text: Lang.jz256,
  note: waits ? '' : Lang.jz257,
  award: DAILY_GIFT,
  reached: waits,
  done: !waits,
  claim: { t: OZ_NETS.CS_UNIONTL_SIGN },
})

const task = ({ id, text, num, award, now, need, done }: Task): Claimable => ({
  now,
  need,
  done,
  text: Tools.format(text, num),
  award,
  claim: { t: OZ_NETS.CS_UNIONTL_LQAC, ach_id: id },
  too_early: Lang.jz258,
})

/** What she has done for the guild, and the gift of the day. Opened with `CS_UNIONTL_ACHIEVEMENT`. */
export class UnionTaskAlert extends ClaimListAlert<Claimable> {
  static override readonly S_NAME = 'UnionTaskAlert'
  static override readonly oz_support = () => ['api.GHACHIEVEMENT']

  protected override readonly renderer = ClaimRender<Claimable>
  protected readonly title = Lang.jz255

  protected tabs(): ClaimTab[] {
    const { guild_tasks, daily_award } = retrv('UnionProxy')
    // Claimed tasks count as well as ready ones: 2 claimed and 1 ready of 12 give 3/12. The gift
    // is left out.
    const reached = guild_tasks.filter((each) => each.done || is_ready(each)).length
    return [
      {
        note: `${Lang.jz261}  ${Lang.jz260}${reached}/${guild_tasks.length}`,
        rows: [daily_gift(daily_award), ...guild_tasks.map(task)],
      },
    ]
  }
}
