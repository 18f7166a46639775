/*
 * Connects the siege to messages, battle reports and the list of activities. The methods of Siege
 * are reached through Acty2Proxy, of which they form a part, so requests and answers work on the
 * same records. Entering sends CS_JG_MAIN, and its answer, not the click, decides which screen
 * opens.
 */
import { lives_left, shares_left } from '#battle/state/lives'
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { SIEGES } from '#core/names/activity'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { tries_counters } from '#core/tools/tries'
import { read_lists, season } from '#pvp/state/seasons'
import { Siege } from './Siege'

/**
 * Adds the members of Siege to the type of the shared proxy. It matches the entry under state,
 * which supplies the object, so members of Siege must not clash with names already on that proxy.
 */
declare module '#activity/state/Acty2Proxy' {
  interface Acty2Proxy extends Siege {}
}

const events = () => retrv('Acty2Proxy')

export const feature: Feature = {
  later: true,
  reports: {
    [battle_mode.swjg]: {
      t: OZ_NETS.CS_JG_FIGHT,
      // What a finished battle reports: the activity and allies from the siege's state, the rest
      // from the battle itself.
      fields: (b) => ({
        ...events().siege_report,
        stage_id: b.stage_id,
        blood: lives_left(b).join('|'),
        // She is the first of all who fight on her side.
        own: shares_left(b, 1)[0],
      }),
    },
  },
  state: { Acty2Proxy: () => new Siege() },
  // A purchase of energy ends here, with the number of refills bought, so that the counter and the
  // energy rise together.
  start: () => void tries_counters.set(OZ_ITEM.gcl, (times) => events().siege_refilled(times)),
  once: { [OZ_NETS.CS_JG_MAIN]: 1000 },
  command: {
    [OZ_NETS.SC_JG_MAIN]: (reply, to) => events().on_jg_main(reply, to),
    [OZ_NETS.SC_JG_RECOVER]: (reply) => events().on_jg_fh(reply),
    [OZ_NETS.SC_JG_RANK]: ({ info }, { request }) => {
      // The ranking goes to the season of the activity that was asked about, which need not be the
      // one now open. Her own rank may be absent.
      if (info) season(Number(request.act_id)).kfjjc_rank(read_lists(info), info.own?.rank)
    },
    [OZ_NETS.SC_JG_ZAN]: (reply) => events().on_jg_dzan(reply),
    [OZ_NETS.SC_JG_FIGHT]: (reply) => events().on_jg_fight(reply),
    [OZ_NETS.SC_JG_FRIEND_SELECT]: (reply) => events().on_jg_friend_select(reply),
    [OZ_NETS.SC_DNS_HELP_LIST]: (reply) => events().event_friends_told(reply),
    [OZ_NETS.SC_DNS_HELP_LOG]: ({ data }) => {
      // An answer without data empties the log, unlike the list of friends, which then stays.
      events().dns_help_log = data ?? []
    },
  },
  events: [
    {
      acts: SIEGES,
      tables: ['ACTY146_TASK', 'ACTYSWJGSTAGE', 'ACTNIANPOINTADD'],
      at_once: true,
      enter: ({ act_id }) => fronts.enter_by({ t: OZ_NETS.CS_JG_MAIN, act_id }),
      family: SIEGES,
      asks: ({ act_id }) => [{ t: OZ_NETS.CS_JG_MAIN, act_id }],
    },
  ],
}
