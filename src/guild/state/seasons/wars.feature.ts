/*
 * Plugs the guild events of `GUILD_WARS` into the game: their state, battle reports, boss
 * challenges, screens and server replies. The maps of reports and challenges are built once from
 * that table when the module loads, while whatever depends on the player is read through `union()`
 * at the moment it is needed. Replies under `command` mostly go straight to the one `UnionProxy`,
 * whose state the reports and refusals read again. Seasons and the contest are declared apart
 * because they are entered differently, and a third entry looks after their dots.
 */
import type { ActyTimeItem } from '#activity/state/entry'
import type { ChallengeRules } from '#battle/state/challenges'
import type { Report } from '#battle/state/reports'
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { contest_phase, phase_of_contest } from '../contest_phase'
import { as_member, enter_contest, enter_season } from '../doors'
import { keepers_list } from '../outcomes'
import { GuildWars } from './GuildWars'
import { GUILD_WARS, guild_war, SEASON_DOT, SEASONS } from './wars'

declare module '../UnionProxy' {
  interface UnionProxy extends GuildWars {}
}

const union = () => retrv('UnionProxy')
const wars = [...GUILD_WARS.values()]

/**
 * `fields` is a function so that the report is read when it is asked for; a plain value would be
 * taken while the module loads, before any duel.
 */
const DUEL: Report = { t: OZ_NETS.CS_UNIONPVP_FIGHTJS, kept: true, fields: () => union().duel_report }
const blow = (act_id: guild_war): Report => ({ t: OZ_NETS.CS_UNIONPVP_FIGHTJS, fields: () => ({ act_id }) })

/**
 * One war gives one or two entries: `hysz` has no boss and gives only its duel, `gxsz` gives
 * `gxsz` and `gxsz2`. Rivals with a duel mode of their own are not looked at here, which is why
 * `hysz3` is added by hand in `feature`.
 */
const reports: Partial<Record<battle_mode, Report>> = Object.fromEntries(
  wars.flatMap(({ act, duel: mode, boss }) => [[mode, DUEL], ...(boss ? [[boss.mode, blow(act)]] : [])]),
)
/**
 * Wars without a boss give an empty list and so vanish from the map, as `hysz` and `jzjj` do. For
 * those modes there is no entry at all, not an empty one.
 */
const challenges: Partial<Record<battle_mode, ChallengeRules>> = Object.fromEntries(
  wars.flatMap(({ act, boss }) =>
    boss ? [[boss.mode, { refusal: () => union().why_no_boss(act), tables: [boss.table] }]] : [],
  ),
)

const keepers_told = answer<'SC_UNIONPVP_TWLIST'>({
  [keepers_list.closed]: 'kfjjc427',
  [keepers_list.soon]: 'uniontrail127',
  [keepers_list.over]: 'uniontrail128',
  [keepers_list.no_member]: 'err01',
  // A reply without a list counts as an empty one, so both views are still refreshed, with nobody
  // in them.
  [keepers_list.told]: ({ userFeedList = [] }) => {
    for (const view of ['UnionPVPSupportXqAlert', 'UnionPVP2XQAlert'] as const) fronts.fresh_view(userFeedList, view)
  },
  [keepers_list.too_few]: 'uniontrail121',
})

const runs_now = (act: number): boolean => retrv('Acty2Proxy').check_act_open_by_type(act, 2)

/** Who plays on when a season ends would keep its dot: it stays listed for a while. Nothing waits in a contest that is not listed. */
function put_out_dots(): void {
  if (!SEASONS.some(runs_now)) light(SEASON_DOT, false)
  if (phase_of_contest() === contest_phase.none) retrv('DataProxy').clear_tishi('jiazu_jzjj')
}

/** Nobody has looked at a season that has just begun. */
function call_to_season(runs: readonly ActyTimeItem[]): void {
  // `SEASONS` holds numbers and `includes` compares strictly, so the id has to be converted first.
  // This also drops the contest: 237 is not among the seasons.
  const begun = runs.map(({ act_id }) => Number(act_id)).filter((act) => SEASONS.includes(act) && runs_now(act))
  // Without a guild nothing is lit. One begun season that she does not merely watch is enough.
  if (union().union_id && begun.some((act) => !union().guild_war(act).watches)) light(SEASON_DOT, true)
}

/**
 * Shared by the seasons and the contest. Without a guild the list is empty, so no request is made.
 */
const asks = ({ act_id }: ActyTimeItem) =>
  union().union_id ? [{ t: OZ_NETS.CS_UNIONPVP_MAIN, act_id: Number(act_id) } as const] : []

export const feature: Feature = {
  later: true,
  state: { UnionProxy: () => new GuildWars() },
  seen: {
    [SEASON_DOT]: [
      ...(['UnionPVPScreen', 'UnionPVP2Screen', 'UnionPVP3Screen', 'UnionPVP4Screen', 'UnionPVP5Screen'] as const),
      ...(['UnionPVPBM', 'UnionPVPhzszBM', 'UnionPVPApplyAlert'] as const),
      // Between its hours, and for who only watches, a season's door leads to its rankings.
      ...(['UnionPVPRankScreen', 'UnionPVP5PHScreen'] as const),
    ],
    jiazu_jzjj_first: ['UnionJingJiScreen', 'UnionJJBM', 'UnionJingJiPHScreen'],
  },
  // `void` drops the number that `push` returns.
  start: () => void union().endings.push(() => union().forget_wars()),
  events: [
    { acts: SEASONS, at_once: SEASONS, asks, enter: ({ act_id }) => as_member(() => enter_season(Number(act_id))) },
    {
      acts: [guild_war.jzjj],
      at_once: [guild_war.jzjj],
      tables: ['JZJJTASK'],
      asks,
      enter: () => as_member(enter_contest),
    },
    {
      scheduled: put_out_dots,
      // One turn may end a season and begin another. The first step leaves the dot alone if any
      // season runs, so it cannot undo what the second one lights.
      turned(runs) {
        put_out_dots()
        call_to_season(runs)
      },
    },
  ],
  reports: { ...reports, [battle_mode.hysz3]: DUEL },
  challenges,
  podiums: {
    [guild_war.hysz]: 'UnionPVPDLAlert',
    [guild_war.gxsz]: 'UnionPVP2DLAlert',
    [guild_war.sszf]: 'UnionPVP3DLAlert',
    [guild_war.jzjj]: 'UnionJingJiDLAlert',
    [guild_war.xzjj]: 'UnionPVP5DLAlert',
  },
  command: {
    [OZ_NETS.SC_UNIONPVP_MAIN]: (reply) => union().init_pvp_main(reply),
    [OZ_NETS.SC_UNIONPVP_MAIN2]: (reply) => union().init_pvp_main2(reply),
    [OZ_NETS.SC_UNIONPVP_APPLY]: (reply) => union().pvp_apply_cb(reply),
    // A missing count is stored as 0, so readers find a number even when the reply leaves it out.
    [OZ_NETS.SC_UNIONPVP_ENTRY]: ({ union_pp_num }) => {
      union().union_pp_num = union_pp_num || 0
    },
    [OZ_NETS.SC_UNIONPVP_TW]: (reply) => union().pvp_tw_cb(reply),
    [OZ_NETS.SC_UNIONPVP_TWLIST]: keepers_told,
    [OZ_NETS.SC_UNIONPVP_RELEASE]: (reply) => union().pvp_release_cb(reply),
    [OZ_NETS.SC_UNIONPVP_SX]: (reply) => union().pvp_sx_cb(reply),
    [OZ_NETS.SC_UNIONPVP_INFO]: (reply) => union().pvp_info_cb(reply),
    [OZ_NETS.SC_UNIONPVP_FIGHTJS]: (reply) => union().pvp_fight_js(reply),
    [OZ_NETS.SC_UNIONPVP_ZB]: (reply, { request }) => union().pvp_zb_cb(reply, request),
    [OZ_NETS.SC_UNIONPVP_ZBXQ]: (reply, to) => retrv('JingJiProxy').battles.take(reply, to),
  },
}
