/*
 * Builds the home entries for what is on offer: a first-week gift, a series of heroes, and a
 * festival or, in its place, gifts for some hours. Each finder reads the current state and gives
 * undefined when its offer does not apply, so the list has to be built anew to follow a change.
 * The gifts' details come from the server through a separate request.
 */
import { oz_get_opt } from '#core/config/options'
import { retrv } from '#core/facade/proxies'
import { event_dots, frame_dots } from '#core/names/dots'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import type { NetRequest } from '#core/net/order'
import { Lang, text_of } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { rest_of } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { popup, type Way } from '#ui/base/ways'
import type { HomeEntry } from './entry'
import { is_running, run_of, state_of } from './events'

/** An offer, when there is one for the player. */
type Offer = () => (Way & Omit<HomeEntry, 'name'> & { name?: string }) | undefined

const lit = (key: string): boolean => !!Tools.get_tishi(key)
const activities_open = (): boolean => Tools.check_fun_open(MODULE_NAME.nhhdong, false)
const sells = (): boolean => !Tools.shh && !Tools.why_unsold()

const WEEK = 7

/** The gift of the first week. */
const first_week: Offer = () => {
  const [state, day = 0] = retrv('GameProxy').user_sc
  if (!sells() || !Tools.check_fun_open(MODULE_NAME.scbtn, false)) return undefined
  // State 0 passes whatever the day, state 1 only up to day 6, and any other state never. A
  // missing day counts as 0.
  if (state !== 0 && !(state === 1 && day < WEEK)) return undefined
  return { art: 'mainryzli', ts: lit(frame_dots.first_week), ...popup('MermaidActyAlert') }
}

/** Heroes of the state, one series after the other. */
const heroes: Offer = () => {
  const series = retrv('Acty2Proxy').check_act_gsyj_issue()
  if (!series || !activities_open()) return undefined
  const first = series === 1
  return {
    art: 'gsyj',
    ts: lit(frame_dots.growth_offer),
    to: first ? 'ActyGSYJScreen' : 'ActyGSYJAlert',
    enter() {
      // The dot goes out on the tap itself, before either view opens.
      light(frame_dots.growth_offer, false)
      if (first) Tools.scene_change('ActyGSYJScreen', { type: 1 })
      else Tools.pop_view('ActyGSYJAlert')
    },
  }
}

/** What an event's scene asks first. */
function event_requests(run: { id: string }): NetRequest[] {
  const draws = run_of([240, 241])
  return [
    { t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id: run.id, difinfo: true },
    { t: OZ_NETS.CS_YZTY_MAIN, act_id: run.id },
    ...(draws ? [{ t: OZ_NETS.CS_QXBZ_MAIN, act_open_id: draws.id }] : []),
  ]
}

/** The festival of these weeks; while there is none, gifts that are there for some hours. */
const festival: Offer = () => {
  if (!sells() || oz_get_opt('qq_xsacty') || !activities_open()) return undefined
  const run = run_of(Object.keys(Lang.ylzl01))
  // The gifts are reached only from here, so the checks above hold for them too.
  if (!run) return gifts()
  const { act_id } = run
  return {
    art: `yztyun${act_id}`,
    name: retrv('Acty2Proxy').name_of(run),
    // Worked out at each call, so the text moves on from the time left to the event's standing
    // without a new entry.
    note: () => (is_running(run.act_id) ? rest_of(run.endTime) : state_of(run)),
    ts: lit(event_dots(act_id)),
    to: 'ActyYZTYScreen',
    enter: () => Tools.scene_change('ActyYZTYScreen', { act_id, net: event_requests(run) }),
  }
}

const gifts: Offer = () => {
  const { tgcf_actid, tgcf_endTime, tgcf_info } = retrv('Acty2Proxy')
  const started = (tgcf_info?.startTime ?? 0) <= Tools.s_time
  // The end is exclusive: with an end of 1000 the entry is there at 999 and gone at 1000. Without
  // info the start counts as 0, thus as past.
  if (!tgcf_actid || !started || tgcf_endTime <= Tools.s_time) return undefined
  return {
    art: 'tgcf',
    note: () => retrv('Acty2Proxy').get_xslvlb_end_time(tgcf_endTime),
    ts: lit(event_dots(tgcf_actid)),
    to: 'ActyTGCFScreen',
    enter: () => Tools.scene_change('ActyTGCFScreen'),
  }
}

/** Which of the gifts the player has, the server tells on request. */
export function ask_gifts(): void {
  const { tgcf_actid, tgcf_endTime, tgcf_lq_arr } = retrv('Acty2Proxy')
  // An empty list is an answer too, so only a missing one is asked for.
  if (tgcf_actid && tgcf_endTime > Tools.s_time && !tgcf_lq_arr)
    Tools.cs_data({ t: OZ_NETS.CS_TGCF_INIT, act_id: tgcf_actid })
}

export const offers = (): HomeEntry[] =>
  [first_week, heroes, festival].flatMap((find) => {
    // The name from the table comes first so that an offer's own name replaces it. An offer
    // without one must leave the key out, since an explicit undefined would replace it as well.
    const offer = find()
    return offer ? [{ name: text_of(`home_entries.${offer.art}`) ?? '', ...offer }] : []
  })
