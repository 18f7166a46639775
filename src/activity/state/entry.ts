import { channel } from '#core/config/channel'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { acty_type, NEW_YEAR, NEW_YEAR_WHEELS } from '#core/names/activity'
import { OZ_COMMON } from '#core/names/common'
import { Lang } from '#core/tables/Lang'
import { server_clock } from '#core/tools/server_clock'
import type { Countdown } from '#ui/text/CountdownUI'

/** One run of an activity. Times are server seconds. */
export interface ActyTimeItem {
  /** Schedule id: requests about this run carry it. */
  id: string
  /** Which activity: its rules, tables and screens. */
  act_id: string
  /** The `type` of its row in ACTWELFARE, which says how its steps are counted; 0 for one without a row there. */
  activity_type: number
  /** How the times were sent: see `settle_times`. */
  openType: number
  isOpen: number
  /** It can be played. */
  startTime: number
  endTime: number
  /** It is listed. */
  show_startTime: number
  show_endTime: number
  /** Number of its picture. */
  banner: number
  title: number
  /** Its name, on the channels whose server sends one. */
  name?: string
  /** Day counts joined by "|". */
  lastDay: string
  showType: acty_type
  /** Place in the list. */
  paixu: number
  describe1: string
  describe2: string
  showExtra: string
  ret: readonly (number | string)[]
  time_color: string
  /** 1: a poster may show it. */
  poster_show: number
  /** Copies of the playing time, for classic activities. */
  start?: number
  end?: number
}

export const NEVER = 9_999_999_999
/** Banner numbers of two runs that share the first one's red dot. */
export const PAIR = { first: 3001, second: 3002 }
const DAY = OZ_COMMON.TIMESTAMP_DAY

export const within = (from: number, to: number): boolean => from <= server_clock.s_time && server_clock.s_time <= to
export const is_listed = (run: ActyTimeItem): boolean => within(run.show_startTime, run.show_endTime)
export const is_running = (run: ActyTimeItem): boolean => within(run.startTime, run.endTime)
export const has_begun = (run: ActyTimeItem): boolean => server_clock.s_time >= run.startTime
export const is_over = (run: ActyTimeItem): boolean => server_clock.s_time > run.endTime

/** What she is told who still has a battle of that act before her when it has ended. */
export function why_ended(act: Id): string | undefined {
  const run = retrv('Acty2Proxy').get_acty(act)
  return run && is_over(run) ? Lang.acty_ty005 : undefined
}

/** Of several runs the one that counts now: that can be played, else that is listed, else the last. */
export const run_now = (runs: readonly ActyTimeItem[]): ActyTimeItem | undefined =>
  runs.find(is_running) ?? runs.find(is_listed) ?? runs.at(-1)

export const title_of = (run: ActyTimeItem | undefined): string =>
  run ? retrv('Acty2Proxy').name_of(run) || Lang.huodong : ''

/** How long it is until it starts or ends; `done` is called then. Only at its start the server knows what waits in it. */
export function countdown_of(run: ActyTimeItem, done = () => {}): Countdown {
  const begin = (): void => {
    retrv('Acty2Proxy').run_begins(run)
    done()
  }
  if (server_clock.s_time < run.startTime) return { until: run.startTime, text: Lang.acty_soon, done: begin }
  if (run.endTime >= NEVER) return { until: 0, over: Lang.spark24 }
  return { until: run.endTime + 1, text: Lang.home_rest, over: Lang.hd147, done }
}

/** The New Year's wheels share their red dots. */
export const dot_act = (act: Id): Id => (NEW_YEAR_WHEELS.includes(Number(act)) ? NEW_YEAR : act)

/** The red dot of its row. An activity with a screen of its own goes by its act id, a welfare run by its schedule id. */
export function dot_key({ showType, activity_type, id, act_id }: ActyTimeItem): string {
  return `acty_${showType === acty_type.xstz ? 'libao' : acty_type[showType]}_${activity_type ? id : dot_act(act_id)}`
}

const NUMBERS = [
  ...(['show_endTime', 'show_startTime', 'startTime', 'endTime', 'openType', 'isOpen'] as const),
  ...(['activity_type', 'banner', 'title', 'showType', 'paixu', 'poster_show'] as const),
]
const TEXTS = ['lastDay', 'describe1', 'describe2', 'showExtra', 'time_color'] as const

/** An entry as the server sends it, with each field in its form. */
export function to_entry(sent: Readonly<Record<string, unknown>>): ActyTimeItem {
  const numbers = NUMBERS.map((name) => [name, Number(sent[name]) || 0])
  const texts = TEXTS.map((name) => [name, String(sent[name] ?? '')])
  const ret = Array.isArray(sent.ret) ? sent.ret : []
  const ids = { id: String(sent.id), act_id: String(sent.act_id), ret }
  return { ...sent, ...Object.fromEntries([...numbers, ...texts]), ...ids }
}

/** Acts that are never listed, and that end a day before they leave the list. */
const HIDDEN = '168'
const SHORT = ['169', '800']
/** Its listed time is its own. */
const LISTED_APART = '127'
/** Kinds that are settled in the last three hours. */
const SETTLED: readonly number[] = [11, 12]

/** So many days after a day begins, for so many days. */
function from_day(entry: ActyTimeItem, begin: number): void {
  const [after = 0, days] = entry.lastDay.split('|').map(Number)
  if (days === undefined) {
    for (const time of ['startTime', 'endTime', 'show_startTime', 'show_endTime'] as const) entry[time] += begin
    return
  }
  const early = Number(channel.is_TW_channel())
  const start = begin + after * DAY
  const end = begin + (after + days) * DAY
  entry.startTime = entry.show_startTime = start
  entry.endTime = end - (SETTLED.includes(entry.activity_type) ? 3 * 3600 : early)
  entry.show_endTime = end - early
  if (SHORT.includes(entry.act_id)) entry.endTime -= DAY
  if (entry.act_id === HIDDEN) {
    entry.endTime -= 1
    entry.show_startTime = 0
    entry.show_endTime = 0
  }
  if (entry.act_id === LISTED_APART) {
    entry.show_startTime = Number(entry.ret[1]) || 0
    entry.show_endTime = Number(entry.ret[2]) || 0
  }
}

/**
 * Turns the times of an entry into server seconds, by its `openType`: 2 counts from the day the server opened, 3 from the
 * day the player registered, 4 never ends, 6 adds days to each time. Others are sent as they are.
 */
export function settle_times(entry: ActyTimeItem, server_day: number, player_day: number): void {
  if (entry.openType === 2) from_day(entry, server_day)
  if (entry.openType === 3) from_day(entry, player_day)
  if (entry.openType === 4) entry.endTime = entry.show_endTime = NEVER
  if (entry.openType !== 6) return
  const days = entry.lastDay.split('|').map(Number)
  for (const [place, time] of (['startTime', 'endTime', 'show_startTime', 'show_endTime'] as const).entries())
    entry[time] += (days[place] || 0) * DAY
}

/** An entry that no server has sent, and that never ends. */
export const lasting = (fields: Partial<ActyTimeItem>): ActyTimeItem =>
  to_entry({ openType: 4, isOpen: 1, endTime: NEVER, show_endTime: NEVER, ...fields })

/** The ladder for everything ever paid: it is there even when the server does not list it. */
export const PERMANENT = lasting({
  id: '99700',
  act_id: '997',
  showType: acty_type.changqi,
  lastDay: '0',
  ret: [1, 0, 0],
  poster_show: 1,
})
