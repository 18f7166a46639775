/*
 * Connects the cat event to the server and to the event list. Replies are sorted by their outcome
 * code: failures mostly name a text key or a jump to the gold offer, while successes hand the
 * reply to the Cat state that is reached through ActyProxy. The two replies about games share one
 * table of outcomes and differ only in what petting does. The event asks for its data with
 * CS_MMWY_MAIN and opens a popup when entered.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { act_mmwy_id } from '#core/names/lists'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { Cat } from './Cat'
import { cat_claim, cat_game, cat_home, cat_meal } from './rules'

declare module '../ActyProxy' {
  interface ActyProxy extends Cat {}
}

const cat = () => retrv('ActyProxy')
/**
 * Spread into the answers to both DOUNON and CLEAR_DNCD, so a change here alters both, and either
 * reply must carry what mm_dounon reads. The arrow calls cat() only when a reply comes, not while
 * this table is built.
 */
const GAME = {
  [cat_game.refused]: 'hd008',
  [cat_game.resting]: null,
  [cat_game.no_gold]: jumps.offer_gold,
  [cat_game.played]: (reply: Replies['SC_ACTY_MMWY_DOUNON']) => cat().mm_dounon(reply),
} as const

export const feature: Feature = {
  later: true,
  state: { ActyProxy: () => new Cat() },
  command: {
    [OZ_NETS.SC_MMWY_MAIN]: answer<'SC_MMWY_MAIN'>({
      [plain_outcome.refused]: 'p0013',
      [plain_outcome.done]: (reply) => cat().init_mmwy_data(reply),
    }),
    [OZ_NETS.SC_ACTY_MMWY_TOUSHI]: answer<'SC_ACTY_MMWY_TOUSHI'>({
      [cat_meal.refused]: 'hd008',
      [cat_meal.no_gold]: jumps.offer_gold,
      [cat_meal.free]: (reply) => cat().mm_toushi(reply),
      [cat_meal.paid]: (reply) => cat().mm_toushi(reply),
    }),
    [OZ_NETS.SC_ACTY_MMWY_DOUNON]: answer<'SC_ACTY_MMWY_DOUNON'>({
      ...GAME,
      [cat_game.petted]: (reply) => cat().mm_petted(reply),
    }),
    [OZ_NETS.SC_ACTY_MMWY_CLEAR_DNCD]: answer<'SC_ACTY_MMWY_CLEAR_DNCD'>({
      ...GAME,
      [cat_game.petted]: (reply) => cat().mm_woken(reply),
    }),
    [OZ_NETS.SC_ACTY_MMWY_AWARD]: answer<'SC_ACTY_MMWY_AWARD'>({
      [cat_claim.refused]: 'hd008',
      [cat_claim.bad]: 'err01',
      [cat_claim.twice]: 'mmwy017',
      [cat_claim.early]: 'mmwy018',
      // The claimed award is taken from the request, not from the reply; key_id is made a number
      // before it is passed on.
      [cat_claim.done]: (_, { request }) => cat().lq_qmdjl(Number(request.key_id)),
    }),
    [OZ_NETS.SC_ACTY_MMWY_GET_CAT]: answer<'SC_ACTY_MMWY_GET_CAT'>({
      [cat_home.refused]: 'hd008',
      [cat_home.early]: 'mmwy008',
      [cat_home.twice]: 'mmwy023',
      [cat_home.done]: (reply) => cat().lq_mm(reply),
    }),
  },
  events: [
    {
      acts: [act_mmwy_id],
      tables: ['CATAWARD'],
      asks: () => [{ t: OZ_NETS.CS_MMWY_MAIN, skip: true }],
      enter: () => fronts.pop_view('ActyMmwyAlert'),
    },
  ],
  once: { [OZ_NETS.CS_MMWY_MAIN]: 'never' },
}
