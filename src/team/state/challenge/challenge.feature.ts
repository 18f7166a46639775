/*
 * Joins Challenge and Battles into ActyTeamProxy and connects them to the server's answers, the
 * events, the greetings at home and the energy timers. CS_ZDTZ_INIT is the centre: it is asked for
 * each running event, again after a purchase, for events that are over, and when she enters, and
 * on_init takes each of its answers. Only entering leads her to the challenge's screen. Battles
 * that went on without her wait in fields of the state until the greetings show them.
 */
import { type ActyTimeItem, is_over } from '#activity/state/entry'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { keep_asking } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import type { Greeting } from '#ui/home/greetings'
import { challenge_claim } from '../outcomes'
import { Battles } from './Battles'
import { Challenge } from './Challenge'
import { CAREER_ACT, CHALLENGES, VARIANTS, variant_of } from './variants'

/**
 * Merges the members of both classes into the proxy's type, to match what join puts together in
 * the state below.
 */
declare module '../ActyTeamProxy' {
  interface ActyTeamProxy extends Challenge, Battles {}
}

const challenges = () => retrv('ActyTeamProxy')

/**
 * The careers have an entry of their own among the events, because they need further tables and
 * don't take part in paid.
 */
const OTHERS = CHALLENGES.filter((act) => act !== CAREER_ACT)
const TABLES = ['ACTZUDUISUPPLY', 'ACTZUDUISUPPLYTASK', 'ACTZUDUISTAGE', 'ACTZUDUIADD'] as const

const asks = ({ act_id }: ActyTimeItem): Request[] => [
  { t: OZ_NETS.CS_ZDTZ_INIT, act_id, difinfo: true },
  { t: OZ_NETS.CS_ZDTZ_INVITED },
]

/** Her supply may have been bought. */
const paid = (): void => {
  // Without an act she hasn't gone into a challenge yet, so there is nothing to ask again.
  const { act_id } = challenges()
  if (act_id) fronts.cs_data({ t: OZ_NETS.CS_ZDTZ_INIT, act_id, difinfo: true })
}

/** Their doors at home say whether they are over, which only the server tells. */
function tell_ends(runs: readonly ActyTimeItem[]): void {
  // Only runs that are over are asked for, and only those of the team challenges. The id is made a
  // number because includes compares strictly and would not find '529' among numbers.
  for (const { act_id } of runs.filter(is_over))
    if (CHALLENGES.includes(Number(act_id))) keep_asking({ t: OZ_NETS.CS_ZDTZ_INIT, act_id, difinfo: true })
}

/**
 * Below the level of the variant she gets a text and nothing is sent. Otherwise the request goes
 * through enter_by, and on_init moves her only when is_for_her holds for the answer.
 */
function enter({ act_id }: ActyTimeItem): void {
  if (retrv('GameProxy').user_lv < variant_of(act_id).level) fronts.float(Lang.zdtz045)
  else fronts.enter_by({ t: OZ_NETS.CS_ZDTZ_INIT, act_id })
}

/** Fields with battles that went on without her. */
const MISSED = [
  ...VARIANTS.map(({ act_id, missed_field: field }) => ({ act_id, field, type: undefined })),
  { act_id: CAREER_ACT, field: 'detail_cmjj', type: 'pvp' },
] as const

/** Each is shown once, whenever it comes. */
function missed_battles(): Greeting[] {
  // Reads the fields anew at each call, and an empty one gives no greeting. The careers can give
  // two, one for their team battles and one for duels, which is marked pvp for the view.
  return MISSED.flatMap(({ act_id, field, type }) => {
    const detail = challenges()[field]
    if (!detail) return []
    const open = () => {
      // Emptied before the view opens, so the same battle isn't offered again. The view still gets
      // the text, because detail holds it from when the greeting was made.
      challenges()[field] = ''
      fronts.pop_view('ActyTeamLX', { detail, act_id, type })
    }
    return [{ view: 'ActyTeamLX', mark: '', last: true, open } as const]
  })
}

export const feature: Feature = {
  state: { ActyTeamProxy: () => join({}, new Challenge(), new Battles()) },
  command: {
    // The request goes along because the handler reads the act and the room from it, not from the
    // reply.
    [OZ_NETS.SC_ZDTZ_INIT]: (reply, { request }) => challenges().on_init(reply, request),
    [OZ_NETS.SC_ZDTZ_FRESH_JL]: (reply, { request }) => challenges().on_fresh_jl(reply, request),
    [OZ_NETS.SC_ZDTZ_FIGHT_TZ]: (reply) => challenges().on_fight_tz_cb(reply),
    [OZ_NETS.SC_ZDTZ_RANK]: (reply) => challenges().on_rank(reply),
    [OZ_NETS.SC_ZDTZ_FIGHT_UP]: (reply) => challenges().on_fight_up_cb(reply),
    [OZ_NETS.SC_ZDTZ_FIGHT_AWARD]: (reply) => challenges().on_fight_award_cb(reply),
    [OZ_NETS.SC_ZDTZ_AWARD]: answer<'SC_ZDTZ_AWARD'>({
      [challenge_claim.done]: (_, { request }) => challenges().on_award(request),
      [challenge_claim.no_supply]: 'dns76',
      other: 'err01',
    }),
    [OZ_NETS.SC_ZDTZ_DH_SEL]: answer<'SC_ZDTZ_DH_SEL'>({
      // The reply holds what was chosen, but the exchange it belongs to is known only from the
      // request.
      [plain_outcome.done]: (reply, { request }) => challenges().on_choice(reply, request.ex_id),
      other: 'err01',
    }),
    [OZ_NETS.SC_ZDTZ_ITEM]: (reply) => challenges().on_fight_item(reply),
    [OZ_NETS.SC_ZDTZ_SEL_HERO]: (reply) => challenges().on_zdtz_sel_hero(reply),
  },
  events: [
    { turned: tell_ends },
    {
      acts: OTHERS,
      tables: TABLES,
      asks,
      at_once: OTHERS,
      enter,
      paid,
    },
    {
      acts: [CAREER_ACT],
      at_once: [CAREER_ACT],
      tables: [...TABLES, 'CMWDLEVEL', 'CMWDUNLOCK', 'MOUNTMAIN', 'MOUNTLEVEL', 'MOUNTEXP'],
      asks,
      enter,
    },
  ],
  greetings: missed_battles,
  timers: {
    // The three kinds of energy share one handler, which finds the challenge by the type of the
    // timer, sets the timer again and asks the server for the new amount.
    [auto_type.jingli]: (due) => challenges().auto_cb(due),
    [auto_type.yeli]: (due) => challenges().auto_cb(due),
    [auto_type.lingli]: (due) => challenges().auto_cb(due),
  },
}
