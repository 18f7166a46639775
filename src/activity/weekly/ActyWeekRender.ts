/*
 * Turns a row id into what a claim row shows. The gift branch needs only daily_award, while the
 * task branch joins the text and reward of WEEKLYACT with the progress from the server. Both take
 * the same closing reason, which stops the claim and, for a task, also the way to it.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { why_closed } from '../common/times'
import { WEEK } from '../state/weekly/Week'
import { PAGES, WAYS } from './ways'

export const GIFT = 'gift'
/** A task of the week by its number, or the gift of the day. */
export type WeekRow = number | typeof GIFT

export class ActyWeekRender extends ClaimRender<WeekRow> {
  static override readonly S_NAME = 'ActyWeekRender'

  protected override look(id: WeekRow): Claimable {
    const { cjiu_data, daily_award, get_acty } = retrv('Acty2Proxy')
    const run = get_acty(WEEK)
    // Falsy for an open run and also for no run at all, but in the second case the window lists no
    // rows.
    const closed = run && why_closed(run)
    // daily_award is true while the gift is still to be had. In a closed run the gift is neither
    // reached nor done, so too_early alone speaks for the row.
    if (id === GIFT)
      return {
        text: Lang.week_gift,
        icon: 'thing-gift_png',
        // Only the server knows what is in it.
        award: '',
        claim: { t: OZ_NETS.CS_WEEK_DAYLQ },
        reached: daily_award && !closed,
        done: !daily_award && !closed,
        too_early: closed,
      }
    const { trace: text = '', reward: award = '' } = ApiTool.getAPINode('WEEKLYACT', { id }) ?? {}
    // A task without progress stands at 0 of 1. With a need of 0 it would count as reached.
    const { now, need, lq } = cjiu_data[id] ?? { now: 0, need: 1, lq: false }
    const kind = id as keyof typeof WAYS
    const way = WAYS[kind]
    const claim = { t: OZ_NETS.CS_WEEK_LQ, task_id: id }
    return {
      text,
      award,
      now,
      need,
      claim,
      done: lq,
      reached: now >= need && !closed,
      too_early: closed,
      way: way === undefined || closed ? undefined : () => Tools.jump(way, PAGES[kind]),
    }
  }
}
