/*
 * Registers the race between servers and leads its answers to Race, which lives in Acty2Proxy.
 * Main answers and likes change that state, while a ranking is not stored but handed straight to
 * the views. Which view takes it depends on whether the scheduled race has phases.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import type { Told } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { Race } from './Race'
import { has_phases, RACE, race_like, race_main, race_rank } from './rules'

/**
 * GiftPath is merged into the same proxy, so member names must stay distinct between the two
 * classes.
 */
declare module '../Acty2Proxy' {
  interface Acty2Proxy extends Race {}
}

const race = () => retrv('Acty2Proxy')
const MAIN = { t: OZ_NETS.CS_XSCB_MAIN }

/** A ranking has come. That of a race without phases has a window of its own; otherwise those that may wait for it take it. */
function ranked(reply: Told<'SC_XSCB_RANK'>): void {
  const run = race().get_acty(RACE)
  // With lastDay "1" or lower the race has no phases and the pop-up opens. With "21", or when no
  // run is found, the ranking goes to both views below.
  if (run && !has_phases(run)) fronts.pop_view('XSCBRankAlert', reply)
  else {
    fronts.fresh_view(reply, 'ActyXSCBRankEnter')
    fronts.fresh_view(reply, 'ActyXSCBRank2Alert')
  }
}

export const feature: Feature = {
  later: true,
  state: { Acty2Proxy: () => new Race() },
  command: {
    [OZ_NETS.SC_XSCB_MAIN]: answer<'SC_XSCB_MAIN'>({
      [race_main.failed]: 'xscb12',
      [race_main.closed]: 'xscb15',
      [race_main.done]: (reply) => race().on_xscb_main(reply),
    }),
    [OZ_NETS.SC_XSCB_DZAN]: answer<'SC_XSCB_DZAN'>({
      [race_like.over]: 'xscb16',
      [race_like.nobody]: 'xscb17',
      [race_like.used_up]: 'xscb14',
      [race_like.closed]: 'xscb15',
      [race_like.done]: ['xscb18', (reply) => race().on_xscb_dzan(reply)],
    }),
    [OZ_NETS.SC_XSCB_RANK]: answer<'SC_XSCB_RANK'>({
      [race_rank.failed]: 'xscb19',
      [race_rank.closed]: 'xscb15',
      [race_rank.done]: ranked,
      [race_rank.empty]: ranked,
    }),
  },
  events: [
    {
      acts: [RACE],
      tables: ['BOOSTRANKINGAWARD'],
      asks: () => [MAIN],
      // The main question goes along with the change of scene, so entering asks for the current
      // lists.
      enter: () => fronts.scene_change('XSCBScreen', { net: [MAIN] }),
    },
  ],
  podiums: { [RACE]: 'ActyXSCBDLTAlert' },
  once: { [OZ_NETS.CS_XSCB_MAIN]: 1000 },
}
