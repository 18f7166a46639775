/*
 * Connects the blood line activities to the net, the list of activities and the bag. Answers of
 * both request families run through the same handlers, and the act id of the request decides which
 * of the two Draws takes the reply, so an answer finds its record even after she has moved on.
 * Refusals become texts, while successes go to methods of that record. Payments, credited children
 * and progress change totals that the server keeps, so they lead to fresh main requests instead of
 * sums made here.
 */
import { type ActyTimeItem, is_running } from '#activity/state/entry'
import { is_loaded } from '#activity/state/loaded'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import type { Replies, Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { asked } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { form_of, requests_of } from '../bloodboss/rules'
import { FESTIVALS } from '../bloodgoods/feats'
import { WAITING_TABLES, waits } from '../bloodgoods/waiting'
import { blood_draw, blood_entry, charging, child_credit, mixing, suit_exchange } from '../outcomes'
import { blood_acts, is_blood_act } from './acts'
import { Draws } from './Draws'
import { cs_config, line_of } from './lines'
import { MATERIALS } from './mixing'
import { BLOOD_DRAWS } from './prizes'

/** Whoever keeps an activity of the blood lines: one object for those with a record of their own, one for the container. */
export interface BloodLine extends Draws {}

declare module '#core/facade/proxies' {
  // Merged into the shared interface, so that retrv knows both names and gives them the type
  // BloodLine.
  interface Proxies {
    Acty75Proxy: BloodLine
    Acty139Proxy: BloodLine
  }
}

/** Whoever was asked keeps the answer. */
const line = () => line_of(Number(asked().act_id))

const entered = answer<'SC_139_MAIN'>({
  [blood_entry.closed]: 'znq_award_receive_tip.0',
  [blood_entry.over]: 'znq_award_receive_tip.0',
  [blood_entry.open]: (reply) => line().onMain(reply),
})
const drawn = answer<'SC_139_PICK'>({
  [blood_draw.closed]: 'znq_award_receive_tip.0',
  [blood_draw.bad]: 'znq_award_receive_tip.0',
  // She has drawn again from the result.
  [blood_draw.short]: [
    'jf017',
    (_, { request }) => {
      retrv('ClothesProxy').cal_cloth_msg()
      // A type that BLOOD_DRAWS does not list counts as a single draw.
      const count = BLOOD_DRAWS[Number(request.type)] ?? 1
      // The act and pool come from the request, not from the screen shown now. Without a
      // pool_type, Number gives NaN, and the fallback makes that pool 0.
      line().offer_tokens(Number(request.act_id), Number(request.pool_type) || 0, count)
    },
  ],
  [blood_draw.done]: (reply) => line().onPick(reply),
})
const told = answer<'SC_139_DROP'>({
  [plain_outcome.refused]: 'znq_award_receive_tip.0',
  [plain_outcome.done]: (reply) => line().onDrop(reply),
})

/** What payments and children have earned is told by the server. */
function ask_again(acts = blood_acts()): void {
  for (const act of acts) {
    // blood_acts also names activities that are not scheduled, so one without a run, or whose run
    // is over, is passed over and costs no request.
    const run = retrv('Acty2Proxy').get_acty(act)
    if (run && is_running(run)) fronts.cs_data({ t: cs_config(act).main, act_id: act, difinfo: true })
  }
}

/** What the dots of an activity need. */
function asks_of({ act_id }: ActyTimeItem): Request[] {
  const act = Number(act_id)
  const difinfo = true
  // The main record is asked for in each case. A second request follows where form_of knows a form
  // for the act; undefined means that there is no boss to ask about.
  return [
    { t: cs_config(act).main, act_id: act, difinfo },
    ...(form_of(act) === undefined ? [] : [{ t: requests_of(act).info, act_id: act, difinfo }]),
  ]
}

/** A day counts from so much paid on it. */
const PAID_DAY = 98

/** What the tasks of an activity count, by their kind. */
function counts_in(told: Replies['SC_SSZF_DATA']): Record<number, number> {
  const { shzf_pay_day, shzf_ddjz, shzf_yslh, shzf_tzsl, xxfc_task_data = [] } = told
  // Without payments by day this stays undefined, which is not the same as 0. Days of 98, 60 and
  // 120 give 2, as 60 is below PAID_DAY.
  const paid_days = shzf_pay_day && Object.values(shzf_pay_day).filter((paid) => paid >= PAID_DAY).length
  const named = { 24: paid_days, 25: shzf_ddjz, 26: shzf_yslh, 27: shzf_tzsl }
  // A count that the reply leaves out is dropped here, so it cannot overwrite one from
  // xxfc_task_data. A count of 0 is kept.
  const counts = Object.entries(named).flatMap(([type, num]) => (num === undefined ? [] : { type: Number(type), num }))
  // The named counts come last and win where a type occurs twice: 25 with 1 in the list and
  // shzf_ddjz of 3 ends as 3.
  return Object.fromEntries([...xxfc_task_data, ...counts].map(({ type, num }) => [type, num]))
}

export const feature: Feature = {
  state: {
    // Two instances of one class, each with its own records. Whoever needs one should go through
    // line_of, which picks by the act, or the record may be sought in the wrong one.
    Acty75Proxy: () => new Draws(),
    Acty139Proxy: () => new Draws(),
  },
  command: {
    [OZ_NETS.SC_ACTY75_MAIN]: entered,
    [OZ_NETS.SC_139_MAIN]: entered,
    [OZ_NETS.SC_ACTY75_PICK]: drawn,
    [OZ_NETS.SC_ACTY99_PICK]: drawn,
    [OZ_NETS.SC_139_PICK]: drawn,
    [OZ_NETS.SC_ACTY75_DROP]: told,
    [OZ_NETS.SC_ACTY99_DROP]: told,
    [OZ_NETS.SC_139_DROP]: told,
    [OZ_NETS.SC_ACTY75_CLOTH]: (reply) => line().onCloth(reply),
    [OZ_NETS.SC_139_CLOTH]: (reply) => line().onCloth(reply),
    [OZ_NETS.SC_ACTY75_CHARGE]: answer<'SC_ACTY75_CHARGE'>({
      [charging.closed]: 'znq_award_receive_tip.0',
      [charging.none_left]: 'acty7538',
      [charging.done]: (reply) => line().onCharge(reply),
    }),
    [OZ_NETS.SC_ACTY75_POINT]: answer<'SC_ACTY75_POINT'>({
      [child_credit.closed]: 'znq_award_receive_tip.0',
      [child_credit.bad]: 'err01',
      [child_credit.nobody]: 'acty7514',
      [child_credit.done]: ({ actualAdd }) => {
        // No number at all ends it here. A 0 shows no text, yet the activities are still asked
        // again.
        if (actualAdd === undefined) return
        if (actualAdd) fronts.float(texts.format(Lang.blood_child_points, actualAdd))
        ask_again()
      },
    }),
    [OZ_NETS.SC_SSZF_DATA]: (reply) => retrv('Acty146Proxy').count_apart(String(asked().act_id), counts_in(reply)),
    [OZ_NETS.SC_ACTY75_HC]: answer<'SC_ACTY75_HC'>({
      [mixing.closed]: 'err01',
      [mixing.done]: (reply) => line().onHecheng(reply),
      [mixing.short]: 'pick011',
    }),
    [OZ_NETS.SC_ACTY75_ZBDH]: answer<'SC_ACTY75_ZBDH'>({
      [suit_exchange.bad]: 'acty75118.0',
      [suit_exchange.closed]: 'acty75118.1',
      [suit_exchange.short]: 'acty75118.2',
      [suit_exchange.owned]: 'acty75118.3',
      [suit_exchange.done]: ['acty75118.4', (_, { request }) => line().zbdh_cb(request.id)],
    }),
    [OZ_NETS.SC_ACTY82_SELECT]: answer<'SC_ACTY82_SELECT'>({
      [plain_outcome.refused]: 'znq_award_receive_tip.0',
      // The hero is taken from the request, not from the reply.
      other: (_, { request }) => line().on_select(request.hero_id),
    }),
  },
  events: [
    {
      // Answers to the login may ask before the home screen's tables are there. That screen then looks at all events anew.
      acts: ({ act_id }) => is_loaded('BLOODHERO') && is_blood_act(act_id),
      name: () => Lang.acty_name.blood,
      tables: [...WAITING_TABLES, 'JMWJTEXT', 'ACTY146_TASK', 'ACTY146_LIBAO'],
      asks: asks_of,
      enter: ({ act_id }) => line_of(act_id).checkSelect(act_id),
      poster: () => 'Acty198DLAlert',
      // Because of dot_when_over this is also asked after the end, so waits is told whether the
      // activity still runs.
      dot: (run) => waits(line_of(run.act_id).acty_of(run.act_id), is_running(run)),
      dot_when_over: true,
      // Called without a list, so the default is worked out anew at each payment and includes acts
      // from tables that were loaded since.
      paid: () => ask_again(),
      // What she does brings things to the festivals among them.
      progress: () => ask_again(FESTIVALS),
    },
  ],
  things: [{ ids: MATERIALS.map(({ id }) => id), changed: () => retrv('Acty75Proxy').cal_tishi_hecheng() }],
}
