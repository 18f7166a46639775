/*
 * Joins the fund state to Acty2Proxy and routes the fund replies into it. Both list entries ask
 * with CS_JIJIN_INFO, whose answer fills claims, tiers and progress in the ACTFUND table that they
 * share. Claims on that table are judged by their state, those on the two other tables by whether
 * steps came along.
 */
import type { Feature } from '#core/facade/feature'
import { find_proxy, retrv } from '#core/facade/proxies'
import { acty_type } from '#core/names/activity'
import type { Replies } from '#core/names/messages'
import { scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { to_scene } from '#core/tools/places'
import { recharge } from '#core/tools/recharge'
import { fund_step } from '../outcomes'
import { Funds } from './Funds'
import { FUND_ROW, type FundTable, RECOMMENDED } from './families'

declare module '../Acty2Proxy' {
  interface Acty2Proxy extends Funds {}
}

const activities = () => retrv('Acty2Proxy')
const sells = (): boolean => !recharge.why_unsold()
const REFUSALS = {
  [fund_step.twice]: 'p0045',
  [fund_step.bad]: 'err01',
  [fund_step.early]: 'acty_ty010',
  [fund_step.failed]: 'err01',
  [fund_step.closed]: 'p0013',
} as const

const refused = answer<'SC_JQ_JJLQ'>({ ...REFUSALS, other: null })

/** Side stories and blood lines say by their steps that a claim has succeeded, whatever its state. */
const claimed_in =
  (table: FundTable) =>
  (reply: Replies['SC_JQ_JJLQ']): void =>
    reply.getLog ? activities().jijin_lq_info(reply, table) : refused(reply)

/** The server says which tiers are hers now. */
function ask_again(): void {
  // The answer covers the long-term and the recommended tiers; those of the side stories come with
  // SC_JQ_FUBEN, asked for just when a story state is already there.
  fronts.cs_data({ t: OZ_NETS.CS_JIJIN_INFO, skip: true })
  if (find_proxy('StoryProxy')?.fuben_info) fronts.cs_data({ t: OZ_NETS.CS_JQ_FUBEN })
}

export const feature: Feature = {
  later: true,
  state: { Acty2Proxy: () => new Funds() },
  command: {
    // Progress in kaifu is written first. It is then passed on so that a type the server has told
    // is not overwritten by a ranking.
    [OZ_NETS.SC_JIJIN_INFO]: (reply) => {
      activities().jijin_lq_info(reply)
      if (reply.getLog) activities().count_by_rankings(reply.kaifu)
    },
    [OZ_NETS.SC_JIJIN_LQ]: answer<'SC_JIJIN_LQ'>({
      ...REFUSALS,
      [fund_step.done]: (reply) => activities().jijin_lq_info(reply),
    }),
    [OZ_NETS.SC_JQ_JJLQ]: claimed_in('SSFUND'),
    [OZ_NETS.SC_BLOODJIJIN_LQ]: claimed_in('BLOODFUND'),
    [OZ_NETS.SC_139_JIJIN_LQ]: claimed_in('BLOODFUND'),
  },
  events: [
    {
      row: { id: FUND_ROW, showType: acty_type.changqi, banner: 4 },
      shown: sells,
      tables: ['ACTFUND'],
      asks: () => [{ t: OZ_NETS.CS_JIJIN_INFO }],
      enter: () => fronts.scene_change('ActyJijinScreen'),
      paid: (_, pack) => pack && ask_again(),
    },
    {
      acts: [RECOMMENDED],
      shown: sells,
      asks: () => [{ t: OZ_NETS.CS_JIJIN_INFO }],
      enter: () => fronts.scene_change('ActyJijinScreen', { act_id: RECOMMENDED }),
      dot_when_over: true,
      // A changed start empties the whole ACTFUND table, long-term funds included, so an
      // SC_JIJIN_INFO has to follow and bring back what still holds.
      scheduled: () => activities().renew_fund(),
    },
  ],
  places: {
    [scene_type.jijin]: to_scene('ActyJijinScreen'),
  },
}
