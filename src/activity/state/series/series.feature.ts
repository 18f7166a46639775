/*
 * Ties the server's answers and the schedule to the state of the series, which Series and GiftDays
 * add to Acty2Proxy. Answers are sorted by outcome: a refusal mostly names a text, while a success
 * goes on to the proxy, often with the request that led to it, since that says which run or ware
 * was meant. One entry of the events serves the series themselves, with their requests, way in,
 * dot and payments; another keeps their parts out of sight.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import type { Id } from '#core/Main'
import { event_dots } from '#core/names/dots'
import type { Question, Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { gift_day_claim } from '#festival/state/outcomes'
import type { ActyTimeItem } from '../entry'
import { is_loaded } from '../loaded'
import {
  event_sale,
  gift_day_choice,
  gift_day_opening,
  gift_days_look,
  gift_days_purchase,
  series_claim,
} from '../outcomes'
import { GiftDays } from './GiftDays'
import { has_days, main_of, part, requests_of, SERIES, WHEEL_DOT } from './lines'
import { part_id } from './parts'
import { Series } from './Series'

/**
 * Types only: the join in the feature's state puts the methods there at run time. A class named in
 * one place must stand in the other too, or calls compile and then fail.
 */
declare module '../Acty2Proxy' {
  interface Acty2Proxy extends Series, GiftDays {}
}

/**
 * Added to the first act of a series: 300_000 gives 300_001 to 300_009, and 300_010 is already the
 * next series.
 */
const PARTS = [1, 2, 3, 4, 5, 6, 7, 8, 9] as const

const activities = () => retrv('Acty2Proxy')

const CLAIMS = {
  [series_claim.closed]: 'kfjjc427',
  [series_claim.bad]: 'err01',
  [series_claim.unfinished]: 'actyxl04',
  [series_claim.early]: 'acty_ty010',
  [series_claim.twice]: 'acty_ty009',
} as const
const claimed = answer<'SC_ACTYDJ_LQ'>({
  ...CLAIMS,
  // The reply is spread last, so its fields win; what it leaves out, such as the type of the line,
  // stays from the request.
  [series_claim.done]: (reply, { request }) => activities().actyxl_lq({ ...request, ...reply }),
})

/** The event that a shop belongs to which the schedule no longer has. */
const LEFT_OPEN = 247

/** Some events open their wares to who has one of two heroes. */
function locked_text(run: Id): string {
  // A run that has left the schedule has no act there, so 247 stands in and its heroes fill the
  // text. A run still listed, say of 300_000, goes by its own act and gets the plain text if that
  // has no heroes.
  const heroes = Lang.ylzl01[activities().acty_time?.[run]?.act_id ?? LEFT_OPEN]
  return heroes ? texts.format(Lang.yzty05, ...heroes) : Lang.yzty07
}

/** For which ware she has asked, and how many. */
const ordered = ({ act_open_id, id, num }: Question<'SC_ACTYXL_DH'>) => ({
  act_open_id: Number(act_open_id),
  id: Number(id),
  num: Number(num),
})

const exchanged = answer<'SC_ACTYXL_DH'>({
  [event_sale.bad]: 'err01',
  [event_sale.closed]: 'kfjjc427',
  [event_sale.unknown]: 'err01',
  [event_sale.sold_out]: 'hd101',
  [event_sale.short]: 'actyxl08',
  [event_sale.done]: ({ state }, { request }) => activities().actyxl_dh({ state, ...ordered(request) }),
  [event_sale.locked]: (_, { request }) => fronts.float(locked_text(Number(request.act_open_id))),
})

/**
 * For run 30_000_000 of act 300_000 the packs are usually asked for as 30_000_300 and the shop as
 * 30_000_500, by schedule id, but the gift days as 300_003, by act.
 */
const asks = (run: ActyTimeItem): Request[] => {
  const { id, act_id } = run
  const { packs, shop } = requests_of(act_id)
  return [
    main_of(run),
    { t: packs, act_open_id: part_id(id, part.gifts) },
    { t: shop, act_open_id: part_id(id, part.shop) },
    ...(has_days(act_id) ? [{ t: OZ_NETS.CS_XCLQ_MAIN, act_id: Number(act_id) + part.gifts }, wheel_main(run)] : []),
  ]
}

/**
 * The field is called act_id, yet it takes the schedule id of the run.
 */
const wheel_main = ({ id }: ActyTimeItem) => ({ t: OZ_NETS.CS_146_MAIN, act_id: Number(id), difinfo: true })

/** The fund, gift days or another pack of a series has been paid for. */
function paid(pack?: Id): void {
  // The table is read only once it is loaded; until then no pack is marked as hers here, but the
  // requests below still go out.
  const days = is_loaded('NEWYEAR2024LIBAO') && ApiTool.getAPINode('NEWYEAR2024LIBAO', { libao_id: Number(pack) })
  if (days) activities().own_gift_days(days.libao_id, days.act_id)
  // Whichever pack it was, each series that has a run is asked again; one without a run is passed
  // over.
  for (const act of SERIES) {
    const run = activities().get_acty(act)
    if (!run) continue
    fronts.cs_data({ ...main_of(run), difinfo: true })
    if (has_days(act)) fronts.cs_data(wheel_main(run))
  }
}

export const feature: Feature = {
  later: true,
  state: { Acty2Proxy: () => join({}, new Series(), new GiftDays()) },
  command: {
    [OZ_NETS.SC_ACTYXL_MAIN]: answer<'SC_ACTYXL_MAIN'>({
      [plain_outcome.refused]: 'kfjjc427',
      [plain_outcome.done]: (reply, { request }) => activities().actyxl_main(reply, request.act_open_id),
    }),
    [OZ_NETS.SC_ACTYDJ_MAIN]: answer<'SC_ACTYDJ_MAIN'>({
      [plain_outcome.refused]: 'kfjjc427',
      // The id is passed on as it was asked: main_of sends the act for the great series and the
      // schedule id for the others, so the proxy has to take both.
      [plain_outcome.done]: (reply, { request }) => activities().actyxl_main(reply, request.act_open_id),
    }),
    [OZ_NETS.SC_ACTYXL_LQ]: claimed,
    [OZ_NETS.SC_ACTYDJ_LQ]: claimed,
    [OZ_NETS.SC_ACTYDJ_JJ]: answer<'SC_ACTYDJ_JJ'>({
      ...CLAIMS,
      [series_claim.done]: (reply) => activities().actydj_jj(reply),
    }),
    [OZ_NETS.SC_ACTYXL_DH]: exchanged,
    [OZ_NETS.SC_ACTYDJ_DH]: exchanged,
    [OZ_NETS.SC_ACTYXL_LB]: answer<'SC_ACTYXL_LB'>({
      other: (reply, { request }) => activities().actyxl_lb(reply, request.act_open_id),
    }),
    [OZ_NETS.SC_ACTYDJ_LB]: answer<'SC_ACTYDJ_LB'>({
      other: (reply, { request }) => activities().actyxl_lb(reply, request.act_open_id),
    }),
    [OZ_NETS.SC_ACTYXL_SHOP]: answer<'SC_ACTYXL_SHOP'>({
      other: (reply, { request }) => activities().actyxl_shop(reply, request.act_open_id),
    }),
    [OZ_NETS.SC_ACTYDJ_SHOP]: answer<'SC_ACTYDJ_SHOP'>({
      other: (reply, { request }) => activities().actyxl_shop(reply, request.act_open_id),
    }),

    [OZ_NETS.SC_XCLQ_MAIN]: answer<'SC_XCLQ_MAIN'>({
      [gift_days_look.told]: (reply, { request }) => activities().on_xclq_main(reply, Number(request.act_id)),
      [gift_days_look.told_1]: (reply, { request }) => activities().on_xclq_main(reply, Number(request.act_id)),
      [gift_days_look.closed]: null,
    }),
    // A function rather than chosen itself, which is a const further down and would throw if read
    // while this object is built. The window for choosing closes whatever the outcome is.
    [OZ_NETS.SC_XCLQ_SELECT]: (reply) => {
      fronts.close_pop('Acty146Sel')
      chosen(reply)
    },
    [OZ_NETS.SC_XCLQ_LQ]: answer<'SC_XCLQ_LQ'>({
      [gift_day_opening.closed]: 'p0013',
      [gift_day_opening.bad]: 'acty212_008',
      [gift_day_opening.no_pack]: 'acty212_009',
      [gift_day_opening.unchosen]: 'acty212_005',
      [gift_day_opening.twice]: 'acty212_006',
      [gift_day_opening.early]: 'acty212_007',
      [gift_day_opening.done]: [
        'acty212_010',
        (_, { request }) => activities().on_xclq_lq(request.act_id ?? 0, Number(request.awa_id)),
      ],
    }),
    [OZ_NETS.SC_XCLQ_TASK]: answer<'SC_XCLQ_TASK'>({
      [gift_day_claim.closed]: 'p0013',
      [gift_day_claim.bad]: 'acty212_008',
      [gift_day_claim.twice]: 'acty212_013',
      [gift_day_claim.early]: 'acty212_012',
      [gift_day_claim.no_pack]: 'acty212_014',
      [gift_day_claim.none_wait]: 'acty14627',
      [gift_day_claim.done]: [
        'acty212_010',
        ({ can_lq }, { request }) => activities().on_xclq_task(request.act_id ?? 0, request.task_id, can_lq),
      ],
    }),
    [OZ_NETS.SC_XCLQ_ZJB_BUY]: answer<'SC_XCLQ_ZJB_BUY'>({
      [gift_days_purchase.bad]: 'acty225_002',
      [gift_days_purchase.closed]: 'p0013',
      [gift_days_purchase.too_poor]: 'acty225_003',
      [gift_days_purchase.twice]: 'acty225_004',
      [gift_days_purchase.done]: ['p0020', (reply, { request }) => activities().on_xclq_buy({ ...request, ...reply })],
    }),
  },
  events: [
    {
      acts: SERIES,
      tables: ['LABOURAWARD', 'NEWYEAR2024LIBAO', 'ACTY146_LIBAO', 'ACTY146_TASK', 'ACTY146_BOX'],
      asks,
      enter(run) {
        // The screen goes by the act, the window by the schedule id. Only the way through the
        // window asks for the progress here.
        if (has_days(run.act_id)) fronts.scene_change('ActyQYXLScreen', { act_id: Number(run.act_id) })
        else {
          fronts.pop_view('ActyXLAlert', { id: run.id })
          fronts.cs_data(main_of(run))
        }
      },
      // The wheel's dot has one name for all series, so has_days keeps it from lighting those
      // without gift days.
      dot: ({ act_id }) =>
        !!fronts.get_tishi(event_dots(Number(act_id) + part.gifts)) ||
        (has_days(act_id) && !!fronts.get_tishi(WHEEL_DOT)),
      dot_when_over: true,
      paid: (_, pack) => paid(pack),
      progress: ({ act_id, add = 0 }) => {
        // Only gains of this type count for the daily tasks; a gain without a number adds 0.
        if (act_id === weekly_type.hydu) activities().add_xltask_jd(part.points, add)
      },
    },
    // Whoever opens a series finds its parts there.
    { acts: SERIES.flatMap((act) => PARTS.map((kind) => act + kind)), shown: () => false },
  ],
}

const chosen = answer<'SC_XCLQ_SELECT'>({
  [gift_day_choice.closed]: 'p0013',
  [gift_day_choice.bad]: 'train000',
  [gift_day_choice.done]: (reply, { request }) => activities().on_xclq_select({ ...request, ...reply }),
})
