import { by_itself } from '#core/cause'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { event_dots } from '#core/names/dots'
import type { Replies, Request } from '#core/names/messages'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { Lang } from '#core/tables/Lang'
import type { Rows } from '#core/tables/rows/Rows'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import type { ViewName } from '#core/views/names'
import { attempt } from '#engine/attempt'
import { type ActyTimeItem, dot_key, is_running, lasting } from './entry'

type Progress = NoticeBodies['WEEKLYTASK_FINISH']

/** How an activity takes part in the activities' frame: an entry of `events` in a feature file. */
export interface ActyEvent {
  /** Its act ids; or a test, for runs whose act no other event names. */
  readonly acts?: readonly number[] | ((run: ActyTimeItem) => boolean)
  /** In place of acts: a row of the list that no schedule has. Its name is `Lang.acty_name[id]`. */
  readonly row?: Pick<ActyTimeItem, 'id' | 'showType' | 'banner'>
  /** What its runs are called whose acts `Lang.acty_name` doesn't have. */
  name?(run: ActyTimeItem): string | undefined
  /** False takes its row off the list. */
  shown?(run: ActyTimeItem): boolean
  /** The tap on its row; also before its start and after its end. */
  enter?(run: ActyTimeItem, running: boolean): void
  /** The poster that announces it; without one the usual. */
  poster?(run: ActyTimeItem): ViewName | undefined
  /** It greets her for as long as the run is listed, not only until its end. */
  readonly poster_when_over?: true
  /** Those of its acts, or all, that a thing's list of sources enters at once. To all others it leads by their rows. */
  readonly at_once?: readonly number[] | true

  /** What its red dot needs: fetched after the login, with each new schedule and before the list. No answer may open a view. */
  readonly tables?: readonly (keyof Rows)[]
  asks?(run: ActyTimeItem): readonly Request[]
  /** Does something wait for her? Asked again at `check_acty_by_id`. Keys below `dot_key(run)` light the row too. */
  dot?(run: ActyTimeItem): boolean
  readonly dot_when_over?: true
  /**
   * Acts that share their state: only the run that counts now asks and has red dots. One that has ended may still be listed
   * beside it.
   */
  readonly family?: readonly number[]

  /** The schedule has come, or come anew. */
  scheduled?(): void
  /** Wherever she is, these runs have just come into the list, begun or ended; none if one has left it. */
  turned?(runs: readonly ActyTimeItem[]): void
  /** An order has been credited, whichever event's pack it was for. */
  paid?(money: number, pack?: Id): void
  /**
   * The currencies whose spending it counts. Where answers are late or lost, a purse may show a purchase twice or never: then the
   * server is asked again for what the event `asks`.
   */
  counts?(run: ActyTimeItem): readonly number[]
  /** She has spent so much of them. An event that hears of it by `progress` does without this. */
  spent?(run: ActyTimeItem, amount: number): void
  /** She has done something that tasks count. */
  progress?(body: Progress): void
  /** Its own way with replies that many acts share: see `hand_over`. */
  readonly takes?: { readonly [N in keyof Replies]?: (reply: Replies[N]) => void }
}

/** The events of all features. */
export class Registry {
  readonly #all: ActyEvent[] = []
  readonly #by_act = new Map<string, ActyEvent>()

  add_events(events: readonly ActyEvent[]): void {
    for (const event of events) {
      const { acts, row } = event
      for (const act of (Array.isArray(acts) ? acts : row ? [row.id] : []).map(String)) {
        if (this.#by_act.has(act)) throw new Error(`Two events for act ${act}`)
        this.#by_act.set(act, event)
      }
      this.#all.push(event)
    }
  }

  event_of(run: ActyTimeItem): ActyEvent | undefined {
    return this.#by_act.get(run.act_id) ?? this.#all.find(({ acts }) => typeof acts === 'function' && acts(run))
  }

  /** What she calls it: not every server says that. Nothing for an act that nobody knows. */
  name_of(run: ActyTimeItem): string {
    return run.name || Lang.acty_name[run.act_id] || this.event_of(run)?.name?.(run) || ''
  }

  built_in_rows(): ActyTimeItem[] {
    return this.#all.flatMap(({ row }) => (row ? lasting({ ...row, act_id: row.id }) : []))
  }

  enter_acty(run: ActyTimeItem | undefined): void {
    const event = run && this.event_of(run)
    if (!run || !event?.enter) {
      fronts.float(Lang.p0006)
      return
    }
    this.#look_at(run, event)
    event.enter(run, is_running(run))
  }

  /** A dot that only called her to look goes out, also for her next login. One that the event reckons stays. */
  #look_at(run: ActyTimeItem, { dot }: ActyEvent): void {
    const keys = [`${event_dots(run.act_id)}_first`, ...(dot ? [] : [dot_key(run)])]
    for (const key of keys) if (fronts.get_tishi(key)) light(key, false, { kept: true })
  }

  is_entered_at_once(act: number): boolean {
    const run = retrv('Acty2Proxy').get_acty(act)
    const { at_once } = (run && this.event_of(run)) ?? {}
    return at_once === true || !!at_once?.includes(act)
  }

  /** The owner of a shared reply calls this first, with the schedule id. True: that run's event has taken it. */
  hand_over<N extends keyof Replies>(name: N, id: Id, reply: Replies[N]): boolean {
    const run = retrv('Acty2Proxy').acty_time?.[id]
    const take = run && this.event_of(run)?.takes?.[name]
    take?.(reply)
    return !!take
  }

  tell_scheduled(): void {
    this.#tell((event) => event.scheduled?.())
    retrv('Acty2Proxy').renew_list()
  }

  tell_turned(runs: readonly ActyTimeItem[]): void {
    this.#tell((event) => event.turned?.(runs))
  }

  tell_paid(money: number, pack?: Id): void {
    this.#tell((event) => event.paid?.(money, pack))
  }

  tell_progress(body: Progress): void {
    this.#tell((event) => event.progress?.(body))
  }

  /** One that fails stops no other. */
  #tell(call: (event: ActyEvent) => void): void {
    for (const event of this.#all) attempt(() => by_itself(() => call(event)))
  }
}
