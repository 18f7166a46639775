/*
 * Lists the states in which the standing screens and windows can be shown, each as a view opened
 * for a named member. Where the member alone is not enough, prepare changes her data on the
 * server, param is handed to the view, and walk taps or waits until the wanted picture is there.
 */
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { fight_rivals } from '#dev/server/guild_duels'
import { guild_of } from '#dev/server/guilds'
import type { States } from '#engine/skin/States'
import { LEADER } from '../state/offices'
import { war_asks } from '../state/seasons/asks'
import { guild_war } from '../state/seasons/wars'

const { hysz, gxsz, sszf, xzjj } = guild_war
/**
 * Makes the visitor the leader of her guild, which the sign-up window is meant for; without a
 * guild nothing changes.
 */
function leads(visit: Visit): void {
  const guild = guild_of(visit)
  if (guild) guild.offices[visit.player.user_id] = LEADER
}

/** She has beaten two of three, and lost to the last. */
const fought = (act_id: guild_war) => (visit: Visit) => fight_rivals(visit, act_id, { won: 2, lost: 1 })

/**
 * The same view may appear more than once, as UnionPVPRankScreen does for podium, guide and
 * guilds, told apart by what is prepared or tapped.
 */
export const states: States = {
  doors: member('UnionTrialEnter', { who: 'act206_h20' }),
  podium: member('UnionPVPRankScreen', { who: 'act206_h20', prepare: fought(hysz) }),
  guide: member('UnionPVPRankScreen', { who: 'act206_h20', walk: (game) => game.tap('sm_b') }),
  guilds: member('UnionPVPRankScreen', { who: 'act229_h9', walk: (game) => game.tap('家族排行') }),
  over: member('UnionPVP5PHScreen', { who: 'act255_over' }),
  ranking: member('UnionPVPRankAlert', { who: 'act208_h9', prepare: fought(gxsz) }),
  prizes: member('UnionPVP5RankAlert', { who: 'act255', walk: (game) => game.tap('排行奖励') }),
  poster: member('UnionPVPDLAlert', { who: 'act206_over' }),
  generals: member('UnionPVP2DLAlert', { who: 'act208_over' }),
  saints: member('UnionPVP3DLAlert', { who: 'act229_over' }),
  empire: member('UnionPVP5DLAlert', { who: 'act255_over' }),
  contest: member('UnionJingJiDLAlert', { who: 'act237_over' }),
  sign_up: member('UnionPVPApplyAlert', { who: 'act206_soon', prepare: leads, param: hysz }),
  conditions: member('UnionPVPhzszBM', { who: 'act206_soon' }),
  contest_conditions: member('UnionJJBM', { who: 'act237_soon' }),
  zone: member('UnionPVPXZAlert', {
    who: 'act206_h20',
    // A function, so that war_asks is not called while this table is being built.
    param: () => ({ net: war_asks(hysz) }),
    // Gives the window time to run on before it is looked at.
    walk: (game) => game.settle(3500),
  }),
  bonus: member('UnionPVPJJAlert', { who: 'act206_h20', param: () => ({ net: war_asks(hysz) }) }),
  log: member('UnionPVPLogAlert', { who: 'act206_h20', prepare: fought(hysz) }),
  guild_log: member('UnionPVPLogAlert', { who: 'act206_h20', walk: (game) => game.tap('家族战报') }),
  captured: member('UnionPVP5LogAlert', { who: 'act255', prepare: fought(xzjj) }),
  sweep: member('UnionPVP3SDAlert', { who: 'act229_h20', param: { act_id: sszf, damage: 2_400_000 } }),
}
