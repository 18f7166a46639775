import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { acty_type } from '#core/names/activity'
import { event_dots } from '#core/names/dots'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import { doubts } from '#core/net/doubts'
import { keep_asking } from '#core/net/NetLoader'
import type { NetRequest } from '#core/net/order'
import { give_back } from '#core/net/throttle'
import { timers } from '#core/system/timers'
import { load_table } from '#core/tables/load'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { state_changed } from '#core/views/changed'
import { type ActyTimeItem, dot_key, has_begun, is_listed, is_over, is_running, NEVER, PAIR, run_now } from './entry'
import { file_of, is_loaded } from './loaded'

/** The rows of one list kind: their ids and pictures, and what is asked before the list is shown. */
interface ActyGroupInfo {
  type: string[]
  name: string[]
  cs: Request[]
}

/** In the order of their tabs. */
export const KINDS = [acty_type.tuijian, acty_type.xianshi, acty_type.changqi, acty_type.xstz] as const

export const banner_of = ({ banner }: ActyTimeItem): string => `actybanner${banner}_jpg`

const activities = () => retrv('Acty2Proxy')
const event_of = (run: ActyTimeItem) => activities().event_of(run)
/** Does another run count in its place? */
function is_replaced(run: ActyTimeItem): boolean {
  const { family } = event_of(run) ?? {}
  return !!family && activities().current_act(family) !== Number(run.act_id)
}
const asks_of = (run: ActyTimeItem): readonly Request[] => (is_replaced(run) ? [] : (event_of(run)?.asks?.(run) ?? []))
const may_glow = (run: ActyTimeItem): boolean => has_begun(run) && (!is_over(run) || !!event_of(run)?.dot_when_over)
/** The running ones that count what she spends of that currency. */
const runs_that_count = (currency: number): ActyTimeItem[] =>
  Object.values(activities().acty_time ?? {}).filter(
    (run) => is_running(run) && event_of(run)?.counts?.(run).includes(currency),
  )
/** The key of its dot. The second run of a pair has the first one's, and none while that is not there. */
function shared_key(run: ActyTimeItem): string | undefined {
  if (run.banner !== PAIR.second) return dot_key(run)
  const first = run_now(Object.values(activities().acty_time ?? {}).filter(({ banner }) => banner === PAIR.first))
  return first && dot_key(first)
}
/** When it comes into the list, begins, is over and leaves the list. */
const turns_of = (run: ActyTimeItem): number[] => [
  run.show_startTime,
  run.startTime,
  run.endTime + 1,
  run.show_endTime + 1,
]
const tables_of = (runs: readonly ActyTimeItem[]): string[] => [
  ...new Set(runs.flatMap((run) => event_of(run)?.tables ?? [])),
]

async function fetch_tables(names: readonly string[]): Promise<void> {
  const files = new Set(names.filter((name) => !is_loaded(name)).map(file_of))
  await Promise.all([...files].map(load_table))
}

/** Its requests may go again, also those that otherwise go once a page. */
function ask_anew(run: ActyTimeItem): void {
  for (const { t } of asks_of(run)) give_back(t)
}

/** The data requests of all welfare runs go as one. */
function hebing_2804(requests: readonly Request[]): Request[] {
  const t = OZ_NETS.CS_WXACTY_DATA1
  const ids = requests.flatMap((request) => (request.t === t && 'id' in request ? String(request.id) : []))
  const others = requests.filter((request) => request.t !== t)
  return ids.length ? [{ t, id: ids.join('|') }, ...others] : others
}

/** What the page asks by itself for the red dots of these runs. */
const unasked = (runs: readonly ActyTimeItem[]): (Request & NetRequest)[] =>
  hebing_2804(runs.flatMap(asks_of)).map((request) => ({ ...request, difinfo: true, unasked: true }))

/** Only the server knows what waits in runs that have just begun, and what is left of them after their end. */
function ask_at_once(runs: readonly ActyTimeItem[]): void {
  runs.forEach(ask_anew)
  const reckon = (): void => {
    for (const { id } of runs) activities().check_acty_by_id({ id })
  }
  for (const request of hebing_2804(runs.flatMap(asks_of))) keep_asking(request, reckon)
}

/** The list of activities: its rows, their red dots, and what these need from the server. */
export class Listing {
  /** The tab and the scroll position that she has left the list with. */
  CURTYPE: acty_type = acty_type.tuijian
  CURSCO = 0

  #started = false
  /** The keys that have been lit here. */
  readonly #lit = new Set<string>()
  /** Acts whose runs had begun when dots were set last, with the keys of all of them. */
  readonly #known = new Map<string, { over: boolean; keys: readonly string[] }>()
  /** When each run of the last schedule begins or began, by its id. */
  #starts: ReadonlyMap<string, number> = new Map()
  /** When the next run begins or ends, or comes into the list or leaves it. */
  #turn = NEVER

  /** What is listed now, in order: in that list, or in any or none. */
  listed_runs(kind?: acty_type): ActyTimeItem[] {
    return [...Object.values(activities().acty_time ?? {}), ...activities().built_in_rows()]
      .filter((run) => (kind ?? run.showType) === run.showType && run.isOpen && is_listed(run))
      .filter((run) => event_of(run)?.shown?.(run) ?? true)
      .sort((a, b) => a.paixu - b.paixu)
  }

  /** The row of a schedule id, or a built-in one. A run and an act may have the same number: `find_act` has the acts. */
  find_row(id: Id): ActyTimeItem | undefined {
    return this.#rows().find((run) => run.id === String(id))
  }

  /** The row of that act: of several runs the one that counts now. */
  find_act(act: Id): ActyTimeItem | undefined {
    return run_now(this.#rows().filter((run) => run.act_id === String(act)))
  }

  get_acty_by_type(kind: acty_type, with_requests = false): ActyGroupInfo {
    const rows = this.listed_runs(kind)
    return { type: rows.map(({ id }) => id), name: rows.map(banner_of), cs: with_requests ? rows.flatMap(asks_of) : [] }
  }

  /** In which list the row is. */
  check_acty_type(id: Id): keyof typeof acty_type | undefined {
    const row = this.find_row(id)
    return row && (acty_type[row.showType] as keyof typeof acty_type)
  }

  /** The tables and the requests that the red dots of all that is listed need. */
  get acty_tables(): string[] {
    return tables_of(this.listed_runs())
  }

  get acty_net(): (Request & NetRequest)[] {
    return unasked(this.listed_runs())
  }

  /** The first scene of the game has opened. */
  check_acty_init(): void {
    this.#started = true
    activities().add_paid_cards()
    this.renew_list()
  }

  /** Fetches what the red dots need, so that they are right before she has looked. */
  renew_list(): void {
    if (!this.#started) return
    const come = this.#newcomers()
    void fetch_tables(this.acty_tables).then(() => {
      const others = this.listed_runs().filter((run) => !come.includes(run))
      for (const request of unasked(others)) fronts.cs_data(request)
      ask_at_once(come)
      this.check_all_acty()
      if (come.length) activities().tell_turned(come)
      state_changed()
    })
  }

  /** She has spent so much of that currency. */
  tell_spent(currency: number, amount: number): void {
    for (const run of runs_that_count(currency)) event_of(run)?.spent?.(run, amount)
  }

  /** Nobody knows how much of it she has spent: the page looks up what the events count. */
  doubt_spent(currency: number): void {
    for (const request of runs_that_count(currency).flatMap(asks_of)) doubts.look_up(request)
  }

  /** What is listed now and was not in the schedule before, since some servers send a run only once it has begun. */
  #newcomers(): ActyTimeItem[] {
    const known = this.#starts
    this.#starts = new Map(Object.values(activities().acty_time ?? {}).map(({ id, startTime }) => [id, startTime]))
    // The first schedule has come with the login, and so have the red dots.
    if (!known.size) return []
    return this.listed_runs().filter(({ id, startTime }) => this.#starts.has(id) && known.get(id) !== startTime)
  }

  /** What it was asked before its start is no longer true. */
  run_begins(run: ActyTimeItem): void {
    ask_anew(run)
    this.renew_list()
  }

  /** Can anything wait for her in that run? Some still give after their end what she has reached by then. */
  may_call(run: ActyTimeItem): boolean {
    return may_glow(run)
  }

  /** Does its row show a red dot? Never one that leads nowhere. */
  is_lit(run: ActyTimeItem): boolean {
    return may_glow(run) && !!event_of(run)?.enter && !!fronts.get_tishi(dot_key(run))
  }

  /** Does any row of that list, or of all lists? */
  any_lit(kinds: readonly acty_type[] = KINDS): boolean {
    return kinds.some((kind) => this.listed_runs(kind).some((run) => this.is_lit(run)))
  }

  /** Does something wait in that run, as its event sees it? Whoever has its row gives that too, and spares the search. */
  check_acty(id: Id, run = this.find_row(id)): boolean {
    const { dot, tables = [] } = (run && event_of(run)) ?? {}
    return !!run && may_glow(run) && tables.every(is_loaded) && !!dot?.(run)
  }

  /** Sets the red dot of a row anew, by its schedule id. With `tend` it may only light up (true) or only go out (false). */
  check_acty_by_id({ id, tend }: { id: Id; tend?: unknown }): void {
    const rows = this.#rows()
    const run = rows.find((row) => row.id === String(id))
    if (run && (tend === undefined || !!tend !== !!fronts.get_tishi(dot_key(run)))) this.#set_dots([run], rows)
  }

  /** Sets the dots of these runs, each once. One that several of all rows share is lit where something waits in any of them. */
  #set_dots(runs: readonly ActyTimeItem[], rows: readonly ActyTimeItem[]): void {
    const keys = new Set(runs.filter((run) => event_of(run)?.dot).map(shared_key))
    const waiting = rows.filter((row) => keys.has(shared_key(row)) && this.check_acty(row.id, row))
    const lit = new Set(waiting.map(shared_key))
    for (const key of keys) {
      if (!key) continue
      if (lit.has(key)) this.#lit.add(key)
      light(key, lit.has(key))
    }
  }

  /** The same for an act. */
  check_act(act: Id): void {
    const run = this.find_act(act)
    if (run) this.check_acty_by_id({ id: run.id })
  }

  /** Also puts out the dots of what has ended, and of what has left the schedule. */
  check_all_acty(): void {
    for (const key of this.#lit) light(key, false)
    this.#lit.clear()
    this.#put_out_ended()
    const rows = this.#rows()
    this.#set_dots(rows, rows)
    this.#await_turn()
  }

  /** A run has begun or ended at that time, or has come into the list or left it, wherever she is. */
  runs_turn(time: number): void {
    this.#turn = NEVER
    const has_come = (turn: number) => time <= turn && turn <= server_clock.s_time
    const is_new = (run: ActyTimeItem) => has_begun(run) && Math.max(run.startTime, run.show_startTime) >= time
    const turned = this.listed_runs().filter((run) => turns_of(run).some(has_come))
    const begun = turned.filter(is_new)
    activities().choose_editions()
    this.check_all_acty()
    activities().tell_turned(turned)
    state_changed()
    void fetch_tables(tables_of(begun)).then(() => {
      ask_at_once(begun)
      for (const { id } of begun) this.check_acty_by_id({ id })
    })
  }

  /** Many a run is listed only from its start on. */
  #await_turn(): void {
    // One that has just come is still to be dealt with.
    if (this.#turn <= server_clock.s_time) return
    const turns = [...Object.values(activities().acty_time ?? {}), ...activities().built_in_rows()]
      .flatMap(turns_of)
      .filter((time) => time > server_clock.s_time && time < NEVER)
    this.#turn = Math.min(NEVER, ...turns)
    if (turns.length) timers.add_auto_r([{ type: auto_type.run_turn, time: this.#turn }])
  }

  /** What is listed under one of the tabs. */
  #rows(): ActyTimeItem[] {
    return this.listed_runs().filter(({ showType }) => showType in acty_type)
  }

  /** The screens of an event have dots of their own. */
  #put_out_ended(): void {
    const runs = this.listed_runs()
      .filter((run) => activities().counts_now(run) && !is_replaced(run))
      .filter(has_begun)
    const by_act = new Map(runs.map((run) => [run.act_id, run]))
    for (const [act, { over, keys }] of this.#known) {
      const run = by_act.get(act)
      if (run && is_over(run) === over) continue
      keys.forEach(retrv('DataProxy').clear_tishi)
      this.#known.delete(act)
      if (run && may_glow(run)) ask_at_once([run])
    }
    for (const run of runs) {
      const rows = [dot_key(run), dot_key({ ...run, activity_type: 0 })]
      const own = [event_dots(run.act_id), `acty${run.act_id}`, `acty_zudui_${run.id}`]
      this.#known.set(run.act_id, { over: is_over(run), keys: [...rows, ...own] })
    }
  }
}
