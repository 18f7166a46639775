import { because_of, with_cause } from '#core/cause'
import { AppConfig } from '#core/config/AppConfig'
import { notice } from '#core/facade/facade'
import { find_proxy } from '#core/facade/proxies'
import { recover } from '#core/host/recover'
import { oz_log } from '#core/log'
import { Main } from '#core/Main'
import { OZ_MARK } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { show_neterror } from '#core/net/neterror'
import { check_load2, give_back } from '#core/net/throttle'
import { load_later } from '#core/pack'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { resource } from '#core/tools/exists'
import { fronts } from '#core/tools/fronts'
import { touch } from '#core/touch'
import { type ViewClass, views } from '#core/views/registry'
import { use, type Wanted } from '#core/views/use'
import { type Coming, gives_way, view_queue } from '#core/views/view_queue'
import { clock } from '#engine/clock'
import { resources } from '#engine/pictures/resources'
import { report } from '#engine/report'
import { fetch_all, in_time, pictures_in_time } from './fetch'
import { groups_of, plan, type Situation } from './plan'
import type { LoadAni, PreloadOrder } from './view_order'

/** What covers the screen meanwhile. */
export interface Overlay {
  fresh_view(option: LoadAni & { res: string }): void
  /** Nothing is awaited any more: it goes, or plays its end first. */
  hide_self(): void
  setProgress(done: number, total: number): void
}

/** It stands without the state that all other views wait for. */
const HOME = 'MainScreen'
/** On the start screen she may go in while the board is on its way. */
const NOTICE_BOARD = 'NoticeView'
/** As long as a request waits. */
const CODE_END = 81_000
/** Her taps are held back so long for what the page opens by itself. */
const MOMENT = 1000

/** The first view that asks takes along what her battle power is reckoned with. */
function take_power_entries(): readonly string[] {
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
  power: take_power_entries(),
})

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
  await pictures_in_time(Promise.all(waits.map((wait) => wait.then(count))))
}

const holds_her_back = ({ name, why }: PreloadOrder): boolean => !why.unasked || name !== NOTICE_BOARD

/** So many views in a row lacked their code or a table. After the second the page is taken to be of an old version. */
let in_vain = 0

/** Answers whether the view can be made. */
async function load(order: Coming): Promise<boolean> {
  if (order !== view_queue.coming) return false
  const { type, name, param, loadAni, why } = order
  if (holds_her_back(order)) PreloadTool.overlay?.fresh_view({ ...loadAni, res: name })
  const code = [views.load(name), Main.USER_ID && name !== HOME && load_later()] as const
  const [made] = await in_time(CODE_END, Promise.all(code))
  if (!made && type !== 'ui') {
    oz_log(`There is no view ${name}`, 'error')
    if (!why.unasked) fronts.float(Lang.p0006)
    return false
  }
  if (order !== view_queue.coming) return false
  const declared = { entries: made?.oz_support?.(param) ?? [], params: made?.oz_params, comes_first: made?.comes_first }
  use.groups(name, groups_of(declared))
  const entries = plan(order, declared, situation())
  // A server that does not know a request refuses it each time: that closes neither home nor what she has tried twice.
  const may_lack = !!order.retried || name === HOME
  order.requests = entries.flatMap((entry) => (entry.kind === 'data' ? entry.requests : []))
  const missing = await fetch_all(entries, may_lack)
  if (missing) {
    if (missing.kind === 'api') in_vain++
    return false
  }
  in_vain = 0
  if (order !== view_queue.coming) return false
  order.requests = []
  await fetch_pictures(order, made)
  return true
}

/** Its code could not be fetched, or is broken. */
function give_up(order: PreloadOrder, error: unknown): false {
  report(error)
  in_vain++
  if (order.why.unasked) return false
  recover('gone')
  show_neterror(AppConfig.ILANG.ner)
  return false
}

/** In a turn of its own, after the callbacks of whatever arrived last. */
function finish(order: PreloadOrder, complete: boolean, start: number): void {
  oz_log(`${order.name} 加载总用时： ${clock.now() - start}`)
  if (order !== view_queue.coming) return
  view_queue.coming = null
  order.failed = !complete
  notice(OZ_NOTICE.LOAD_COMPLETE, order)
  PreloadTool.overlay?.hide_self()
  // The view that was made may have asked for another one.
  if (!view_queue.coming) touch.release(PreloadTool)
}

function let_her_go_on(order: PreloadOrder): void {
  if (order !== view_queue.coming) return
  PreloadTool.overlay?.hide_self()
  touch.release(PreloadTool)
}

/**
 * Fetches what a view needs before it is made. LayerManager says whose turn it is: there is one order at a time, which ends with
 * LOAD_COMPLETE.
 */
export const PreloadTool = {
  /** Made by name when the game starts. */
  overlay: null as Overlay | null,

  get loading(): boolean {
    return view_queue.coming !== null
  },

  oz_preload(given: PreloadOrder): void {
    const order: Coming = { ...given }
    view_queue.coming = order
    if (holds_her_back(order)) touch.block(PreloadTool)
    if (gives_way(order)) clock.after(MOMENT, let_her_go_on, null, order)
    const start = clock.now()
    // The overlay of an order that has just ended is hidden first.
    because_of(order.why, () => with_cause(Promise.resolve(order)))
      .then(load)
      .catch((error) => give_up(order, error))
      .then((complete) => clock.after(0, finish, null, order, complete, start))
  },

  /** She opens something else: a pop-up that the page is opening by itself ends here. Answers which, if there is one. */
  put_aside(): PreloadOrder | undefined {
    const order = view_queue.coming
    if (!order || !gives_way(order)) return undefined
    let_her_go_on(order)
    // What she opens may need the same answers, and waits for them anew.
    for (const { t = '' } of order.requests ?? []) give_back(t)
    view_queue.coming = null
    use.free(order.name)
    return order
  },

  /** She has read why the view does not come: tries it again. Where the page is of an old version, a new one comes meanwhile. */
  repeat(order: PreloadOrder): void {
    if (in_vain > 1) recover('vain')
    if (order.failed) notice(OZ_NOTICE.WAIT_POP, { ...order, failed: false, retried: true })
  },

  /** The view has gone: pictures that nobody else uses may go too. */
  recover_group: use.free,
}
