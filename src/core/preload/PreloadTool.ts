import { because_of, cause } from '#core/cause'
import { AppConfig } from '#core/config/AppConfig'
import { notice } from '#core/facade/facade'
import { find_proxy } from '#core/facade/proxies'
import { recover } from '#core/host/recover'
import { oz_log } from '#core/log'
import { Main } from '#core/Main'
import { OZ_MARK } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { parser_data } from '#core/net/dispatch'
import { next_turn } from '#core/net/doubts'
import { ask_again, NetLoader } from '#core/net/NetLoader'
import { show_neterror } from '#core/net/neterror'
import { BATCH, entries_of, items_of, type NetReply, type NetRequest, succeeded } from '#core/net/order'
import { check_load2, give_back } from '#core/net/throttle'
import { load_later } from '#core/pack'
import { type Coming, preload } from '#core/preload'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { load_table } from '#core/tables/load'
import { resource } from '#core/tools/exists'
import { fronts } from '#core/tools/fronts'
import { touch } from '#core/touch'
import { type ViewClass, views } from '#core/views/registry'
import { use, type Wanted } from '#core/views/use'
import { attempt } from '#engine/attempt'
import { clock } from '#engine/clock'
import { handing } from '#engine/handed'
import { resources } from '#engine/pictures/resources'
import { report } from '#engine/report'
import type { Entry, LoadAni, PreloadOrder } from './order'
import { groups_of, plan, type Situation } from './plan'

/** What covers the screen meanwhile. */
export interface Overlay {
  fresh_view(option: LoadAni & { res: string }): void
  /** Nothing is awaited any more: it goes, or plays its end first. */
  hide_self(): void
  setProgress(done: number, total: number): void
}

/** It stands without the state that all other views wait for. */
const HOME = 'MainScreen'
/** It opens by itself, and only where nothing else is on its way. */
const NOTICE_BOARD = 'NoticeView'
/** A picture group that takes longer is left to arrive by itself. */
const GROUP_END = 20_000
/** As long as a request waits. */
const CODE_END = 81_000
/** Her taps are held back so long for what the page opens by itself. */
const MOMENT = 1000

const log = (error: unknown): void => oz_log(String(error), 'error')

/** Rejects when the promise takes longer than so many ms. */
const in_time = <T>(ms: number, promise: Promise<T>): Promise<T> =>
  handing(
    new Promise((answer, fail) => {
      const timer = clock.after(ms, () => fail(new Error(`Nothing came in ${ms} ms`)))
      promise.then(answer, fail).finally(() => clock.cancel(timer))
    }),
  )

/** What the player's battle power needs is due once. */
function power(): readonly string[] {
  const heroes = find_proxy('HeroProxy')
  if (heroes?.zl_load !== 1) return []
  heroes.zl_load = 2
  return heroes.zl_data
}

function file_of(table: string): string | undefined {
  const source = ApiTool.source(table)
  if (!source) oz_log(`不存在的静态表 : ${table}`, 'error')
  return source && ApiTool.getAPI2(table) === undefined ? source.bundle || table : undefined
}

const situation = (): Situation => ({
  has_group: (name) => !resources.hasGroup(name) || resources.groupLoaded(name),
  file_of,
  may_send: check_load2,
  in_guide: OZ_MARK.IN_GUIDE !== 0,
  power: power(),
})

type Data = Extract<Entry, { kind: 'data' }>

function request_of({ requests: [first, ...more] }: Data): NetRequest {
  const all = first ? [first, ...more] : []
  const batch = {
    t: BATCH,
    pt: all.map(({ t }) => t),
    ps: all.map(({ t, skip, difinfo, ...fields }) => fields),
  }
  return { ...(more.length ? batch : first), skip: true }
}

/** The answer, which the features get only when all else has arrived. */
const ask = (entry: Data): Promise<NetReply | undefined> =>
  handing(
    new Promise((answer) => {
      const cb = (reply?: NetReply) => answer(entry.requests[0]?.noback ? {} : reply)
      NetLoader.GET_OZ_LOADER({ type: 'pnet', param: request_of(entry), nop: true, cb })
    }),
  )

/** The server has not dealt with it. */
const is_left = (reply?: NetReply | null): boolean => Number(reply?.ret) === -1

/** The reply to each of the requests. */
const replies_to = ({ requests }: Data, answer: NetReply): readonly (NetReply | null)[] =>
  requests.length > 1 && succeeded(answer) ? items_of(answer).flatMap(entries_of) : [answer]

/** What the view shows of it may not be all that she has. */
function tell_of_gaps(requests: readonly NetRequest[]): void {
  const text = AppConfig.ILANG.ner1 + requests.map(({ t }) => t).join()
  if (requests.length) (cause().unasked ? oz_log : fronts.float)(text)
}

/**
 * Asks once more for what the server has not dealt with. Where it leaves that again, perhaps because it knows no such request,
 * the view opens without it, and she is told.
 */
async function ask_twice(entry: Data): Promise<NetReply | undefined> {
  const answer = await ask(entry)
  if (!answer) return undefined
  const replies = replies_to(entry, answer)
  const rest = { ...entry, requests: entry.requests.filter((_, place) => is_left(replies[place])) }
  if (!rest.requests.length) return answer
  const again = await ask(rest)
  if (!again) return undefined
  const late = [...replies_to(rest, again)]
  tell_of_gaps(rest.requests.filter((_, place) => is_left(late[place])))
  const whole = replies.map((reply) => {
    const last = is_left(reply) ? late.shift() : reply
    return is_left(last) ? {} : last
  })
  return replies.length > 1 ? { ...answer, data: { t: BATCH, data: whole } } : (whole[0] ?? undefined)
}

/** What came, if anything: for a table or pictures an empty answer. */
async function fetch_one(entry: Entry, may_lack: boolean): Promise<NetReply | undefined> {
  if (entry.kind === 'data') return may_lack ? ask(entry) : ask_twice(entry)
  if (entry.kind === 'api') return (await load_table(entry.name)) ? {} : undefined
  await in_time(GROUP_END, resources.loadGroup(entry.name)).catch(log)
  return {}
}

/** The features learn what was asked, and when. */
function hand_over(entry: Entry | undefined, since: number, answer?: NetReply): void {
  const request = entry?.kind === 'data' ? request_of(entry) : {}
  attempt(() => parser_data(answer, request, '', since))
  ask_again()
}

/**
 * Fetches everything, then hands the answers to the features, in order. Answers with the data or table that is missing, as soon
 * as one is; the features get what comes nevertheless, for the throttle lets it come only once.
 */
async function fetch_all(entries: readonly Entry[], may_lack: boolean): Promise<Entry | undefined> {
  const since = next_turn()
  // Who does without what is refused is not told of it.
  const why = { unasked: may_lack || cause().unasked, place: '' }
  const waits = entries.map((entry) => fetch_one(entry, may_lack))
  const can_do_without = (entry: Entry): boolean => may_lack && entry.kind === 'data' && entry.requests.length === 1
  const failures = entries.map(async (entry, at) => {
    const answer = await waits[at]
    return succeeded(answer) || (answer && can_do_without(entry)) ? Promise.reject() : entry
  })
  const missing = await Promise.any(failures).catch(() => undefined)
  const hand = (answer: NetReply | undefined, at: number) =>
    because_of(why, () => hand_over(entries[at], since, answer))
  const handed = waits.map((wait, at) => wait.then((answer) => hand(answer, at)))
  if (!missing) await Promise.all(handed)
  return missing
}

function exists(wanted: Wanted): boolean {
  const key = typeof wanted === 'string' ? wanted : wanted.key
  return !!key && resource.has(key)
}

/** What the view shows besides: it opens without what cannot be had. */
async function fetch_pictures(order: PreloadOrder, made?: ViewClass): Promise<void> {
  const figures = made?.oz_dragon?.(order.param) ?? []
  const pictures = new Set(made?.oz_pictures?.(order.param).filter(exists))
  const waits = [
    ...[...pictures].map((key) => use.pictures(order.name, [key])),
    ...figures.map((name) => use.animation(order.name, name)),
  ]
  let done = 0
  const count = () => PreloadTool.overlay?.setProgress(++done, waits.length)
  await in_time(GROUP_END, Promise.all(waits.map((wait) => wait.then(count)))).catch(log)
}

/** A pop-up that comes by itself: whatever she opens goes before it. */
const gives_way = ({ type, why }: PreloadOrder): boolean => !!why?.unasked && type === 'view'

/** On the start screen she may go in while the board is on its way. */
const holds_her_back = ({ name, why }: PreloadOrder): boolean => !why?.unasked || name !== NOTICE_BOARD

/** Answers whether the view can be made. */
async function load(order: Coming): Promise<boolean> {
  if (order !== preload.coming) return false
  const { type, name, param, loadAni, why } = order
  if (holds_her_back(order)) PreloadTool.overlay?.fresh_view({ ...loadAni, res: name })
  const code = [views.load(name), Main.USER_ID && name !== HOME && load_later()] as const
  const [made] = await in_time(CODE_END, Promise.all(code))
  if (!made && type !== 'ui') {
    oz_log(`There is no view ${name}`, 'error')
    if (!why?.unasked) fronts.float(Lang.p0006)
    return false
  }
  if (order !== preload.coming) return false
  const declared = { entries: made?.oz_support?.(param) ?? [], params: made?.oz_params, comes_first: made?.comes_first }
  use.groups(name, groups_of(declared))
  const entries = plan(order, declared, situation())
  // A server that does not know a request refuses it each time: that closes neither home nor what she has tried twice.
  const may_lack = !!order.again || name === HOME
  order.requests = entries.flatMap((entry) => (entry.kind === 'data' ? entry.requests : []))
  const missing = await fetch_all(entries, may_lack)
  if (missing) {
    if (!why?.unasked) failed = order
    if (missing.kind === 'api') in_vain++
    return false
  }
  in_vain = 0
  if (order !== preload.coming) return false
  order.requests = []
  await fetch_pictures(order, made)
  return true
}

/** So many views in a row lacked their code or a table. After the second the page is taken to be of an old version. */
let in_vain = 0

/** Its code could not be fetched, or is broken. */
function give_up(order: PreloadOrder, error: unknown): false {
  report(error)
  in_vain++
  if (order.why?.unasked) return false
  recover('gone')
  failed = order
  show_neterror(AppConfig.ILANG.ner)
  return false
}

/** In a turn of its own, after the callbacks of whatever arrived last. */
function finish(order: PreloadOrder, complete: boolean, start: number): void {
  oz_log(`${order.name} 加载总用时： ${clock.now() - start}`)
  if (order !== preload.coming) return
  preload.coming = null
  if (order.type !== 'ui') notice(OZ_NOTICE.LOAD_COMPLETE, complete ? order : { ...order, failed: true })
  else if (complete) {
    if (order.notice) fronts.notice(order.notice as 'LOAD_COMPLETE', order)
    order.enter?.()
  }
  PreloadTool.overlay?.hide_self()
  // The view that was made may have asked for another one.
  if (!preload.coming) touch.release(PreloadTool)
}

function let_her_go_on(order: PreloadOrder): void {
  if (order !== preload.coming) return
  PreloadTool.overlay?.hide_self()
  touch.release(PreloadTool)
}

/** The order that ended for want of data, until she asks for another one. */
let failed: PreloadOrder | null = null

/** Fetches what a view needs before it is made. One order at a time; each ends with LOAD_COMPLETE or its own notice. */
export const PreloadTool = {
  /** Made by name when the game starts. */
  overlay: null as Overlay | null,

  get loading(): boolean {
    return preload.coming !== null
  },

  /** While another order runs, this one goes back as WAIT_POP; the same view again is dropped. */
  oz_preload(given: PreloadOrder): void {
    const order: Coming = { ...given }
    const { name } = order
    if (preload.coming) {
      oz_log(`禁止同时进行2项预加载，请检查：${preload.loadScreen} ${name}`, 'error')
      if (name !== preload.loadScreen && name !== NOTICE_BOARD) notice(OZ_NOTICE.WAIT_POP, order)
      return
    }
    if (!order.why?.unasked) failed = null
    preload.coming = order
    if (holds_her_back(order)) touch.block(PreloadTool)
    if (gives_way(order)) clock.after(MOMENT, let_her_go_on, null, order)
    const start = clock.now()
    // The overlay of an order that has just ended is hidden first.
    because_of(order.why, () => handing(Promise.resolve(order)))
      .then(load)
      .catch((error) => give_up(order, error))
      .then((complete) => clock.after(0, finish, null, order, complete, start))
  },

  /** She opens something else: a pop-up that the page is opening by itself ends here. Answers which, if there is one. */
  put_aside(): PreloadOrder | undefined {
    const order = preload.coming
    if (!order || !gives_way(order)) return undefined
    let_her_go_on(order)
    // What she opens may need the same answers, and waits for them anew.
    for (const { t = '' } of order.requests ?? []) give_back(t)
    preload.coming = null
    use.free(order.name)
    return order
  },

  /** Did the last order end for want of data? */
  get can_repeat(): boolean {
    return failed !== null
  },

  /** Tries it again. Where the page is of an old version, a new one comes meanwhile. */
  repeat(): void {
    if (in_vain > 1) recover('vain')
    if (failed) PreloadTool.oz_preload({ ...failed, again: true })
  },

  /** The view has gone: pictures that nobody else uses may go too. */
  recover_group: use.free,
}
