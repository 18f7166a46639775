/**
 * What is asked about a season, or an event that is fought like one. Each has requests of its own: who needs one takes it
 * from here, by the act.
 */
import { retrv } from '#core/facade/proxies'
import { SIEGES } from '#core/names/activity'
import type { Request } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { is_beast } from '#festival/state/beast/acts'
import { siege_aid } from '#festival/state/siege/rules'
import { FEAST_ACTS } from '#games/state/feast/variants'
import { WORLD_RACE } from '#games/state/stables/rules'
import { entrance } from '#guild/state/seasons/asks'
import { GUILD_WARS } from '#guild/state/seasons/wars'
import { BOSS_CONTEST } from '#stage/state/bosses/contest_rules'
import { arena_act } from './arena_acts'
import { BRAWLS } from './brawl_rules'
import { TRIAL_LISTS } from './duel_trial_rules'

/** A player or a guild on a podium. */
interface Liked {
  id: Num
  /** Which list of the season, from 1 on. */
  list: Num
}

interface SeasonAsks {
  /** How it stands: with `enter_by`, the answer opens its place, or its results. */
  standing: Request
  /** All its rankings. */
  rankings: readonly Request[]
  /** A heart for somebody. */
  like(liked: Liked): Request
  /** Who has fallen there may fight on. Who has several fighters says which. */
  revive?(fighter: Num | undefined): Request
}

const heart =
  (t: 'CS_ASURA_DIANZAN' | 'CS_KFJJC_DIANZAN' | 'CS_UNIONPVP_ZAN' | 'CS_JG_ZAN', act_id: number) =>
  ({ id, list }: Liked): Request => ({ t: OZ_NETS[t], target_id: id, id, type: list, act_id })

const revival = (act_id: number) => (fighter: Num | undefined) => ({
  t: OZ_NETS.CS_KFJJC_JHT_FUHUO,
  act_id,
  ...(fighter && { god_id: fighter }),
})

/** So far down the ladder of the duel season is told. */
const PLACES = 100

export const SEASON_ASKS: Readonly<Record<arena_act, SeasonAsks>> = {
  [arena_act.palaces]: {
    standing: { t: OZ_NETS.CS_KFJJC_MAIN },
    rankings: [{ t: OZ_NETS.CS_KFJJC_RANK }, { t: OZ_NETS.CS_KFJJC_JHTPH }],
    like: heart('CS_KFJJC_DIANZAN', arena_act.palaces),
    revive: revival(arena_act.palaces),
  },
  [arena_act.asura]: {
    standing: { t: OZ_NETS.CS_ASURA_MAIN },
    rankings: [{ t: OZ_NETS.CS_ASURA_PH, act_id: arena_act.asura }],
    like: heart('CS_ASURA_DIANZAN', arena_act.asura),
  },
  [arena_act.day_and_night]: {
    standing: { t: OZ_NETS.CS_KFJJC3_MAIN },
    /** Until its end they come with how she stands. */
    get rankings() {
      const runs = retrv('Acty2Proxy').check_act_open_by_type(arena_act.day_and_night, 2)
      return [{ t: runs ? OZ_NETS.CS_KFJJC3_MAIN : OZ_NETS.CS_KFJJC3_PH }]
    },
    like: heart('CS_ASURA_DIANZAN', arena_act.day_and_night),
    revive: revival(arena_act.day_and_night),
  },
  [arena_act.raids]: {
    standing: { t: OZ_NETS.CS_KFJJC4_MAIN },
    rankings: [{ t: OZ_NETS.CS_ASURA_PH, act_id: arena_act.raids }],
    like: heart('CS_ASURA_DIANZAN', arena_act.raids),
    revive: revival(arena_act.raids),
  },
  [arena_act.duels]: {
    standing: { t: OZ_NETS.CS_KFJJC5_MAIN, act_id: arena_act.duels },
    rankings: [
      { t: OZ_NETS.CS_KFJJC5_RANK, num: PLACES },
      { t: OZ_NETS.CS_DX_PH, act_id: arena_act.duels },
    ],
    like(liked) {
      const type = Object.keys(TRIAL_LISTS).find((each) => TRIAL_LISTS[Number(each)] === Number(liked.list))
      return type
        ? { t: OZ_NETS.CS_DX_ZAN, to_id: liked.id, act_id: arena_act.duels, type }
        : { t: OZ_NETS.CS_KFJJC5_ZAN, to_id: liked.id, act_id: arena_act.duels }
    },
    revive: () => ({ t: OZ_NETS.CS_DX_FH, act_id: arena_act.duels }),
  },
  [arena_act.patrols]: {
    standing: { t: OZ_NETS.CS_KFJJC5_MAIN, act_id: arena_act.patrols },
    rankings: [
      { t: OZ_NETS.CS_KFJJC5_MAIN, act_id: arena_act.patrols },
      { t: OZ_NETS.CS_XBS_SMKH_MAIN, act_id: arena_act.patrols },
    ],
    like: ({ id, list }) => ({
      t: list === 1 ? OZ_NETS.CS_KFJJC5_ZAN : OZ_NETS.CS_XBS_SMKH_ZAN,
      to_id: id,
      act_id: arena_act.patrols,
    }),
  },
}

const boss_contest = (act_id: number): SeasonAsks => ({
  standing: { t: OZ_NETS.CS_WSF_MAIN },
  rankings: [{ t: OZ_NETS.CS_WSF_QS_PH, act_id }],
  like: ({ id }) => ({ t: OZ_NETS.CS_WSF_QS_DZAN, target_id: id, act_id }),
})

const guild_season = (act_id: number): SeasonAsks => ({
  standing: entrance(act_id),
  rankings: [{ t: OZ_NETS.CS_UNIONPVP_RANK, act_id }],
  like: heart('CS_UNIONPVP_ZAN', act_id),
})

const brawl = (act_id: number): SeasonAsks => ({
  standing: { t: OZ_NETS.CS_DX_MAIN, act_id },
  rankings: [{ t: OZ_NETS.CS_DX_PH, act_id }],
  like: ({ id, list }) => ({ t: OZ_NETS.CS_DX_ZAN, to_id: id, act_id, type: list }),
  revive: (seat) => ({ t: OZ_NETS.CS_DX_FH, act_id, ...(seat && { seat }) }),
})

const siege = (act_id: number): SeasonAsks => ({
  standing: { t: OZ_NETS.CS_JG_MAIN, act_id },
  rankings: [{ t: OZ_NETS.CS_JG_RANK, act_id }],
  like: heart('CS_JG_ZAN', act_id),
  revive: () => ({ t: OZ_NETS.CS_JG_RECOVER, act_id, type: siege_aid.revive }),
})

const beast = (act_id: number): SeasonAsks => ({
  standing: { t: OZ_NETS.CS_DNS_MAIN, act_id },
  rankings: [{ t: OZ_NETS.CS_DNS_RANK, act_id }],
  like: ({ id, list }) => ({ t: OZ_NETS.CS_DNS_LIKE, target_id: id, type: list, act_id }),
  revive: () => ({ t: OZ_NETS.CS_DNS_FUHUO, act_id }),
})

/** The events of that kind have several editions each. */
const EVENTS: readonly (readonly [acts: readonly number[], asks: (act_id: number) => SeasonAsks])[] = [
  [[BOSS_CONTEST], boss_contest],
  [[...GUILD_WARS.keys()], guild_season],
  [BRAWLS, brawl],
  [SIEGES, siege],
]

export function season_asks(act_id: number): SeasonAsks {
  if (is_beast(act_id)) return beast(act_id)
  const event = EVENTS.find(([acts]) => acts.includes(act_id))
  return event ? event[1](act_id) : SEASON_ASKS[act_id as arena_act]
}

/** Whoever asks how a season or an event stands hears also what she has exchanged in its shop. */
export function exchanges_ask(act_id: number): Request {
  if (GUILD_WARS.has(act_id)) return { t: OZ_NETS.CS_UNIONPVP_MAIN, act_id }
  if (FEAST_ACTS.includes(act_id)) return { t: OZ_NETS.CS_ZXSY_INIT, act_id }
  if (act_id === WORLD_RACE) return { t: OZ_NETS.CS_RACING_WGMS_MAIN }
  return season_asks(act_id).standing
}
