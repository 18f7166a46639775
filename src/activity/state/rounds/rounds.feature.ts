/*
 * Connects the state of the card rounds and of the fairs with server answers, chat and the event
 * list. Both classes are joined into Acty2Proxy, so each handler reaches them through that one
 * proxy. Requests go out when an event is asked for or entered, or when payments or progress may
 * have changed a count. The answers come back through the command table, where the outcome code
 * decides whether state changes, a message key is used or the record is asked for again.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { OZ_NETS } from '#core/names/nets'
import { error_code, plain_outcome } from '#core/names/outcomes'
import { weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { asked } from '#core/net/dispatch'
import { fronts } from '#core/tools/fronts'
import { award, message } from '#social/state/chat/message'
import { type ActyTimeItem, is_running } from '../entry'
import { Fairs, is_fair } from './Fairs'
import { fair_claim } from './fair'
import { Rounds } from './Rounds'
import { POINTS, ROUNDS, round_pick } from './rules'

/**
 * Tells the type checker what the state entry below joins at run time. The two lists of classes
 * must agree, or calls would compile against methods that the proxy lacks.
 */
declare module '../Acty2Proxy' {
  interface Acty2Proxy extends Rounds, Fairs {}
}

const activities = () => retrv('Acty2Proxy')

const ask_rounds = ({ id: act_open_id }: ActyTimeItem) => ({ t: OZ_NETS.CS_QXBZ_MAIN, act_open_id })
/**
 * Fairs name the field act_id and rounds act_open_id, yet both carry the schedule id of the run
 * and not the number of the act.
 */
const ask_fair = ({ id: act_id }: ActyTimeItem) => ({ t: OZ_NETS.CS_YZTY_MAIN, act_id })
const ask_shop = ({ id: act_open_id }: ActyTimeItem) => ({ t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id })

/** What her play has brought for the tasks of fairs, the server knows. */
function ask_fairs(): void {
  // Two fairs can run at once, so each running one gets its own request. Before a schedule has
  // come there is nothing to ask.
  for (const run of Object.values(activities().acty_time ?? {}))
    if (is_fair(run.act_id) && is_running(run)) fronts.cs_data(ask_fair(run))
}

/** Payments count for the tasks of the cards. */
function paid(): void {
  for (const act of ROUNDS) {
    const run = activities().get_acty(act)
    if (run && is_running(run)) fronts.cs_data(ask_rounds(run))
  }
}

export const feature: Feature = {
  later: true,
  state: { Acty2Proxy: () => join({}, new Rounds(), new Fairs()) },
  heard: {
    'chat acty240': message({
      fields: { big: award },
      live: true,
      // This is the message that Rounds sends when a grand prize comes out. add_big_record drops
      // it if no line can be made of it.
      means: (win, { sender }) => void activities().add_big_record(sender.user_id, win),
    }),
  },
  command: {
    [OZ_NETS.SC_QXBZ_MAIN]: answer<'SC_QXBZ_MAIN'>({
      [plain_outcome.refused]: null,
      [plain_outcome.done]: (reply) => activities().on_qxbz_main(reply),
    }),
    [OZ_NETS.SC_QXBZ_XP]: answer<'SC_QXBZ_XP'>({
      [plain_outcome.refused]: ['p0013', () => activities().ask_qxbz()],
      [plain_outcome.done]: () => activities().on_qxbz_xp(),
      // With a code not named here it is unknown whether the cards were shuffled, so the server's
      // record is fetched instead of guessing.
      other: () => activities().ask_qxbz(),
    }),
    [OZ_NETS.SC_QXBZ_PICK]: answer<'SC_QXBZ_PICK'>({
      [round_pick.bad]: 'qxbz105.0',
      [round_pick.early]: 'qxbz105.1',
      [round_pick.over]: 'qxbz105.2',
      [round_pick.short]: 'qxbz105.3',
      [round_pick.unchosen]: 'qxbz105.4',
      [round_pick.open]: ['qxbz105.5', () => activities().ask_qxbz()],
      [round_pick.finished]: ['qxbz105.6', () => activities().ask_qxbz()],
      // The one code that opens a card: on_qxbz_pick merges the reply's `up` into the record and
      // takes the price from her tokens. With prices 1|2|3, the second card is priced after the
      // merge, so one is subtracted from the two open cards and it costs 2. After `open` or
      // `finished` the client's record lags behind, so those ask again.
      [round_pick.done]: (reply) => activities().on_qxbz_pick(reply),
    }),
    [OZ_NETS.SC_YZTY_MAIN]: answer<'SC_YZTY_MAIN'>({
      [error_code.done]: (reply) => activities().on_yzty_main(reply),
      other: null,
    }),
    [OZ_NETS.SC_YZTY_TASK]: answer<'SC_YZTY_TASK'>({
      [fair_claim.bad]: 'err01',
      [fair_claim.early]: 'acty_ty010',
      [fair_claim.twice]: 'p0014',
      [fair_claim.over]: 'acty_ty005',
      // The task is read from the request, as the handler makes no use of the reply.
      [fair_claim.done]: (_, { request }) => activities().on_yzty_task(request),
    }),
  },
  events: [
    {
      acts: ROUNDS,
      tables: ['ACTY146_TASK', 'ACTY146_LIBAO', 'ACTYQXBZAWARD'],
      asks: (run) => [ask_rounds(run), ask_shop(run)],
      enter: (run) =>
        fronts.scene_change('ActyQXBZScreen', {
          act_id: Number(run.act_id),
          net: [ask_rounds(run), ask_shop(run)],
        }),
      dot_when_over: true,
      paid,
      progress: ({ act_id, add = 0 }) => {
        // Points are counted on the client without a new request, and a missing `add` counts as 0.
        // Spent tokens are counted in on_qxbz_pick instead.
        if (act_id === weekly_type.hydu) activities().add_qxbz_jd(POINTS, add)
      },
      takes: {
        // The chosen place is taken from the request that is being answered. It becomes a number
        // because it later indexes the list of grand prizes.
        SC_146_SELECT: () => activities().choose_grand(Number(asked().award_seat)),
      },
    },
    {
      acts: ({ act_id }) => is_fair(act_id),
      tables: ['ACTYZTASK', 'ACTY146_LIBAO'],
      asks: (run) => [ask_fair(run), ask_shop(run)],
      enter: (run) =>
        fronts.scene_change('ActyYZTYScreen', { act_id: run.act_id, net: [ask_fair(run), ask_shop(run)] }),
      dot_when_over: true,
      progress: ask_fairs,
    },
  ],
}
