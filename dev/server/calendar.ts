import type { ActyTimeItem } from '#activity/state/entry'
import type { acty_type } from '#core/names/activity'
import type { Told } from '#core/names/messages'
import type { Cell } from '#core/tables/rows/cells'
import { DAY, day_of, day_start, HOUR } from './daily'
import type { Visit } from './define'
import { profile } from './profile'
import { type Account, corner, type Player, seconds } from './World'
import { wanted_by } from './wanted'

export { DAY, HOUR }

/**
 * soon: listed, starts in an hour. open: on its third day; day5: on that one. ending: ends in 90 seconds.
 * over: ended an hour ago, still listed. off: not in the schedule.
 */
export type Phase = 'soon' | 'open' | `day${number}` | 'ending' | 'over' | 'off'

/** An entry of a handler file's export `runs`. */
export interface Run
  extends Partial<Pick<ActyTimeItem, 'activity_type' | 'banner' | 'describe2' | 'showExtra' | 'lastDay'>> {
  act_id: number
  /** Its schedule id; by default the act id times 100. */
  id?: number
  name: string
  text?: string
  /** Its list; without one it stands in none. */
  kind?: acty_type
  /** Without them it never ends. */
  days?: number
  /** For so many days afterwards it is still listed; by default one. */
  results?: number
  poster?: true
  /** Nobody below this level meets it. */
  level?: number
  /** Without it the run is off until somebody asks for it. */
  usual?: Phase
  /** Acts whose runs share its times. */
  with?: readonly number[]
  /** Hands out what its end brings. It is called once for each player, with her next schedule. */
  settle?(visit: Visit, run: Held): void
  /** So many seconds after the end; by default at once. */
  settles_after?: number
}

/** A run as one player has it. Its times are server seconds, both included. */
interface Term {
  start: number
  end: number
  /** It is listed. */
  from: number
  until: number
  /** What handlers keep for it. */
  kept: Record<string, object>
}

/** A run that is in her schedule, at the moment of a visit. */
export type Held = Run & Term & { id: number; day: number; running: boolean }

const NEVER = 9_999_999_999
const OFF = { start: 0, end: 0, from: 0, until: 0 }

/** By schedule id. */
const calendar = new Map<number, Run>()
const terms = corner('calendar', (): Record<number, Term> => ({}))

const id_of = ({ act_id, id = act_id * 100 }: Run): number => id
const leader_of = (run: Run): Run => [...calendar.values()].find((other) => other.with?.includes(run.act_id)) ?? run

export function add_runs(runs: readonly Run[]): void {
  for (const run of runs) {
    if (calendar.has(id_of(run))) throw new Error(`Two runs have the id ${id_of(run)}`)
    calendar.set(id_of(run), run)
  }
}

function times_of({ days, results = 1 }: Run, phase: Phase, now: number): Omit<Term, 'kept'> {
  if (phase === 'off') return OFF
  const day = Number(/\d+/.exec(phase)?.[0] ?? Math.min(3, days ?? 3))
  const length = (days ?? day) * DAY - 1
  const starts: Partial<Record<Phase, number>> = {
    soon: now + HOUR,
    ending: now + 90 - length,
    over: now - HOUR - length,
  }
  const start = starts[phase] ?? day_start({ now }) - (day - 1) * DAY
  const end = days ? start + length : NEVER
  return { start, end, from: Math.min(start, now), until: Math.min(NEVER, end + results * DAY) }
}

/** The number by which members ask for a run: its act, or its schedule id when the act has an earlier run. */
const wanted_as = (run: Run): number =>
  [...calendar.values()].find(({ act_id }) => act_id === run.act_id) === run ? run.act_id : id_of(run)

/** The member "act222_ending" has that act in that phase, and of the others only those that never end. */
function first_phase(run: Run, account: Account): Phase {
  const { days, usual = 'off', with: parts = [] } = run
  const wanted = wanted_by(account)
  if (wanted?.acts.some((act) => act === wanted_as(run) || parts.includes(act))) return wanted.phase
  return wanted && days ? 'off' : usual
}

const held = (visit: Visit, run: Run, term: Term): Held => ({
  ...run,
  ...term,
  id: id_of(run),
  day: day_of(visit) - day_of({ now: term.start }) + 1,
  running: term.start <= visit.now && visit.now <= term.end,
})

/** Its times are fixed when she first meets it. A usual run that has left the list begins anew. */
function term_of(visit: Visit, run: Run): Term | undefined {
  const { account, player, now } = visit
  const own = terms(player)
  const known = own[id_of(run)]
  if (known?.until && now > known.until) settle(visit, held(visit, run, known))
  if (known && (now <= known.until || !known.until || wanted_by(account))) return known
  const phase = first_phase(run, account)
  if (phase === 'off' || profile(player).user_lv < (run.level ?? 0)) return undefined
  own[id_of(run)] = { ...times_of(run, phase, now), kept: {} }
  return own[id_of(run)]
}

export const all_runs = (): readonly Run[] => [...calendar.values()]

/** The run of that schedule id, which may come straight from a request; nothing unless it is listed. */
export function run_of(visit: Visit, id: Cell): Held | undefined {
  const run = calendar.get(Number(id))
  const term = run && term_of(visit, leader_of(run))
  return run && term && visit.now <= term.until ? held(visit, run, term) : undefined
}

/** The run from its start on, for as long as it is listed: what she has earned by its end is still to be had then. */
export const once_begun = (visit: Visit, run: Held | undefined): Held | undefined =>
  run && visit.now >= run.start ? run : undefined

/** In s. No battle lasts longer. */
export const BATTLE = 15 * 60

/** Does the result of a battle count that she reports now? One that was begun in time is fought to its end. */
export const takes_results = (visit: Visit, run: Held | undefined): run is Held =>
  !!run && run.start <= visit.now && visit.now <= run.end + BATTLE

/** The run as a battle finds it that is reported now: it goes on until the last battle has ended. */
export const fought_in = (visit: Visit, run: Held | undefined): Held | undefined =>
  takes_results(visit, run) ? { ...run, running: true } : run

/** The run of an act id, which may also be a schedule id, while it is listed. */
export const act_run = (visit: Visit, act: Cell): Held | undefined =>
  run_of(visit, [...calendar].find(([, { act_id }]) => act_id === Number(act))?.[0] ?? act)

/** Has that act, or the run of that schedule id, an end or a start that keeps her out now? What has no run is always open. */
export function is_closed(visit: Visit, act: Cell): boolean {
  const known = [...calendar].find(([id, run]) => run.act_id === Number(act) || id === Number(act))
  return !!known && !run_of(visit, known[0])?.running
}

/** Can that act be played now? */
export const is_running = (visit: Visit, act: number): boolean =>
  [...calendar].some(([id, { act_id }]) => act_id === act && run_of(visit, id)?.running)

/** What handlers keep of a run for one player. */
export type KeptRun = Pick<Held, 'id' | 'kept'>

/** A run that she has met, also while somebody else visits, and when it has left the list. */
export function own_run(player: Player, id: number): (KeptRun & Pick<Held, 'start' | 'end'>) | undefined {
  const run = calendar.get(id)
  const term = run && terms(player)[id_of(leader_of(run))]
  return term && { id, kept: term.kept, start: term.start, end: term.end }
}

/** A feature's own corner of a run: it is empty again when the run begins anew. */
export const per_run =
  <T extends object>(name: string, make: () => T) =>
  ({ id, kept }: KeptRun): T => {
    kept[`${name} ${id}`] ??= make()
    return kept[`${name} ${id}`] as T
  }

const settled = per_run('settled', () => ({ done: false }))

function settle(visit: Visit, run: Held): void {
  if (!run.settle || visit.now <= run.end + (run.settles_after ?? 0) || settled(run).done) return
  settled(run).done = true
  run.settle(visit, run)
}

const begun = per_run('begun', (): Record<string, true> => ({}))

/** True once in each run of that act, or of that schedule id: what she keeps under `name` for it begins anew. */
export function begins_anew(visit: Visit, act: Cell, name: string): boolean {
  const run = act_run(visit, act)
  if (!run || begun(run)[name]) return false
  begun(run)[name] = true
  return true
}

/** Moves the act's run; what she has done in it stays as long as it is listed. Her client learns of it with the next schedule. */
export function set_phase(player: Player, act: number, phase: Phase, now = seconds()): void {
  const run = [...calendar.values()].find(({ act_id }) => act_id === act)
  if (!run) throw new Error(`Act ${act} has no run`)
  const own = terms(player)
  const leader = leader_of(run)
  const known = own[id_of(leader)]
  const kept = known && now <= known.until ? known.kept : {}
  own[id_of(leader)] = { ...times_of(leader, phase, now), kept }
}

function to_entry(run: Held, paixu: number): object {
  const {
    id,
    act_id,
    name,
    text = '',
    describe2 = text,
    showExtra,
    lastDay,
    banner = 1,
    activity_type = 0,
    kind = 0,
  } = run
  return {
    id,
    act_id,
    name,
    describe1: text,
    describe2,
    showExtra,
    lastDay,
    banner,
    title: banner,
    activity_type,
    paixu,
    startTime: run.start,
    endTime: run.end,
    show_startTime: run.from,
    show_endTime: run.until,
    openType: run.end === NEVER ? 4 : 1,
    isOpen: 1,
    showType: kind,
    ret: [1, 0, 0],
    poster_show: Number(!!run.poster),
  }
}

/** Acts that are in nobody's schedule until she asks for them, without those that share another's times. */
export const rare_acts = (): number[] =>
  [...calendar.values()].filter((run) => !run.usual && leader_of(run) === run).map(({ act_id }) => act_id)

/** Does she meet an event that she did not meet on the level before? */
export const opens_runs = (before: number, now: number): boolean =>
  [...calendar.values()].some(({ level = 0 }) => before < level && level <= now)

/** The schedule as the server sends it. */
export function schedule(visit: Visit): Told<'SC_ACTY_INFO'> {
  const { since } = visit.player
  const listed = [...calendar.keys()].flatMap((id) => run_of(visit, id) ?? [])
  for (const run of listed) settle(visit, run)
  return { begintime: since - 30 * DAY, register_time: since, data: listed.map(to_entry) }
}
