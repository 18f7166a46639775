/*
 * Routes server answers and internal notices about currencies, experience, chat and rewards to the
 * data proxy. Most entries pass the reply on whole; the two for currencies unpack it first.
 */
import type { Command } from '#core/facade/commands'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { doubts } from '#core/net/doubts'

const data = () => retrv('DataProxy')

export const DataCommand: Command = {
  // A reply without totals is passed on as an empty set.
  [OZ_NETS.SC_DATA_CURRENCY]: ({ totals }) => data().set_totals(totals ?? {}),
  [OZ_NETS.SC_DATA_JYB]: ({ total }) => data().set_currency(itemtype.YBAO, total),
  [OZ_NETS.SC_DATA_AWARD]: (reply) => data().ud_reward_cb(reply),
  [OZ_NETS.SC_USER_EXP_UP]: (reply) => data().exp_up(reply),
  [OZ_NETS.SC_USER_CHAT]: (reply) => data().on_chatinfo_back(reply),
  /** She may have paid for something, may have it, and may have achieved something by it. */
  [OZ_NOTICE.DEED_GIVEN_UP]() {
    // The outcome is unknown here, so the purse is marked as doubtful, and the bag and the
    // achievements are looked up again.
    data().doubt_purse()
    doubts.look_up({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
    doubts.look_up({ t: OZ_NETS.CS_CHENGJIU_MAIN })
  },
  [OZ_NOTICE.SHOW_AWARD]: (follow_up) => data().check_preward(follow_up),
}
