/*
 * Carries the requests and replies of the lone duels, which a trial and a brawl share. The replies
 * come under the same names for both, so `of_brawl` looks at the `act_id` of the request and picks
 * the method of JingJiProxy that takes the reply. After a duel, `reports` adds what is left of
 * both sides to the `duel_report` kept in that proxy.
 */
import { energy_left, shares_left } from '#battle/state/lives'
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import type { Num } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import type { Asked } from '#core/net/dispatch'
import { LoneDuels } from './arena/LoneDuels'
import { BRAWLS } from './brawl_rules'
import { DUEL_GIFTS } from './duel_trial_rules'

declare module './JingJiProxy' {
  interface JingJiProxy extends LoneDuels {}
}

const arena = () => retrv('JingJiProxy')

/** The brawl asks by the same requests as the trial. */
const of_brawl = ({ request }: Asked<{ act_id?: Num }>): boolean => BRAWLS.includes(Number(request.act_id))

export const feature: Feature = {
  reports: {
    [battle_mode.dxwj]: {
      t: OZ_NETS.CS_DX_JS,
      // The measured values come after the spread, so they win over fields of the same name in
      // `duel_report`. Side 1 is her own and -1 the other; of each side only the first entry is
      // sent.
      fields: (b) => ({
        ...arena().duel_report,
        self_hp: shares_left(b, 1)[0],
        other_hp: shares_left(b, -1)[0],
        anger: energy_left(b, 1)[0],
        toAnger: energy_left(b, -1)[0],
      }),
    },
    [battle_mode.dxxjx]: { t: OZ_NETS.CS_DX_XJFIGHT, fields: () => ({ type: 0 }) },
  },
  state: { JingJiProxy: () => new LoneDuels() },
  // The list belongs to UnionProxy and `push` does not look for duplicates, so a second start
  // would add the channel twice.
  start: () => void retrv('UnionProxy').gift_channels.push(DUEL_GIFTS),
  command: {
    // A request without `act_id` counts as one of the trial, since NaN is not among the brawls.
    [OZ_NETS.SC_DX_MAIN]: (reply, to) => (of_brawl(to) ? arena().brawl_main(reply) : arena().dx_main(reply)),
    [OZ_NETS.SC_DX_FH]: (reply, to) => (of_brawl(to) ? arena().brawl_revived(reply) : arena().dx_fh(reply)),
    [OZ_NETS.SC_DX_JS]: (reply, to) => (of_brawl(to) ? arena().brawl_fought(reply) : arena().dx_js(reply)),
    [OZ_NETS.SC_DX_PH]: (reply, to) => (of_brawl(to) ? arena().brawl_ranked(reply) : arena().dx_rank(reply)),
    [OZ_NETS.SC_DX_ZAN]: (reply, to) => (of_brawl(to) ? arena().brawl_liked(reply) : arena().dx_zan(reply)),
    [OZ_NETS.SC_DX_BUFF]: (reply) => arena().dx_buff(reply),
    [OZ_NETS.SC_DX_XJFIGHT]: (reply) => arena().dx_xjfight(reply),
  },
}
