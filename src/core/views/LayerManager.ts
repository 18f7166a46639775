import { because_of, type Cause, here, move_on } from '#core/cause'
import { AppConfig } from '#core/config/AppConfig'
import { oz_get_opt } from '#core/config/options'
import { notice } from '#core/facade/facade'
import { find_proxy } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_COMMON, OZ_MARK } from '#core/names/common'
import { OZ_MATRIX } from '#core/names/matrices'
import { OZ_NOTICE } from '#core/names/notices'
import { SOUND_TYPE } from '#core/names/views'
import { comes_by_itself } from '#core/net/dispatch'
import { PreloadTool } from '#core/preload/PreloadTool'
import type { PreloadOrder, ScenePreloadParam } from '#core/preload/view_order'
import { server } from '#core/time'
import { answer_dots } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { set_screen_height } from '#core/tools/screen'
import { gives_way, view_queue } from '#core/views/view_queue'
import { app } from '#engine/app'
import { colorMatrix } from '#engine/display/colorMatrix'
import type { Group } from '#engine/display/Group'
import { report } from '#engine/report'
import { glyphs } from '#engine/text/glyphs'
import { state_changed } from './changed'
import { fade_out } from './fade'
import { layers, renew_layers } from './layers'
import type { AnyView } from './names'
import { type View, views } from './registry'
import { get_music } from './scene_music'
import { clear_tips, hide_hints } from './top'
import { has_places, lead_back, type Whereabouts, whereabouts_of } from './whereabouts'

/** ms in which a closed pop-up can still be seen. */
const CLOSING = 140
/** A new scene comes from this far away, in pixels and ms; the way back is shorter. */
const FAR = 48
const AHEAD = 240
const BACK = 200
/** Scenes that can be gone back to. */
const STACK = 20

interface Entered {
  name: string
  param?: ScenePreloadParam | undefined
  /** After this time of the server, in seconds, no way leads back to it. */
  until?: number | undefined
  /** The pop-ups from which she went on, the front one last: they open again when she comes back. */
  pops?: readonly Omit<PreloadOrder, 'why'>[] | undefined
  /** Where she was in it. */
  left_at?: Whereabouts | undefined
}

const has_closed = ({ until = Infinity }: Entered): boolean => 1000 * until < server.now()

/** What an order to open a scene tells the one that is there: not what would be asked for first. */
function news_of(param: ScenePreloadParam | undefined): unknown {
  if (!param?.net) return param
  const { net, ...news } = param
  return Object.keys(news).length ? news : undefined
}

/** For whom a view opens now. */
export const opening = (scene = here()): Cause => ({ unasked: comes_by_itself(), scene })

/** Does she come for what she has left there? Another parameter says where she wants to be. */
const resumes = (left: Entered | undefined, param: ScenePreloadParam | undefined): boolean =>
  !!left && (!news_of(param) || param === left.param)

/** What is on the screen: one scene, the pop-ups over it, and what waits for its turn. */
class Manager {
  /** Open pop-ups by S_NAME. */
  readonly popedView = new Map<string, View>()
  /** What waits for its turn: see `next`. */
  readonly _wait = view_queue.waiting
  /** Her way from the first scene to the current one. Entering a scene of it again shortens it, so it has no circles. */
  readonly scene_stack: Entered[] = []
  /** Closed views that stay for the next time. */
  private readonly cache = new Map<string, View>()
  private scene: View | null = null

  get _screen_g(): Group {
    return layers()._screen_g
  }
  get _pop_g(): Group {
    return layers()._pop_g
  }
  get _guide_g(): Group {
    return layers()._guide_g
  }
  get _top_g(): Group {
    return layers()._top_g
  }

  /** Begins with empty layers on the engine's stage. */
  open(): void {
    renew_layers()
    this.scene = null
    for (const memory of [this.popedView, this.cache]) memory.clear()
    for (const list of [this._wait, this.scene_stack]) list.length = 0
    app.stage.on('resize', this.resized, this)
  }

  // One after another: whatever is to be opened goes to the queue, is loaded in its turn, and then shows

  /** Opens it in its turn. What is there already shows at once. */
  in_turn(order: PreloadOrder): void {
    const { type, name, param } = order
    const is_hers = !gives_way(order)
    if (is_hers) this.go_first(name)
    // What was to open in the scene that she leaves does not open in the next one.
    if (type === 'screen') this._wait.length = 0
    if (this.show_again(order) || name === view_queue.loadScreen) return
    const same = this._wait.findIndex((each) => each.name === name && each.param === param)
    if (same >= 0 && !is_hers) return
    if (same >= 0) this._wait.splice(same, 1)
    this._wait.push(order)
    this.check_wait_pop()
  }

  /** She opens that: what the page is opening by itself comes when she has closed it. */
  private go_first(name: string): void {
    const order = PreloadTool.put_aside()
    if (order && order.name !== name) this._wait.unshift(order)
  }

  /** What opens by itself waits until no pop-up is open. */
  private is_due(order: PreloadOrder): boolean {
    return !gives_way(order) || !this.popedView.size
  }

  /** Whose turn it is, if anything may open: what she has asked for goes first. */
  private get next(): PreloadOrder | undefined {
    const hers = this._wait.find((order) => !gives_way(order))
    return hers ?? this._wait.find((order) => this.is_due(order))
  }

  check_wait_pop(): void {
    while (!PreloadTool.loading) {
      const order = this.next
      if (!order) return
      this._wait.splice(this._wait.indexOf(order), 1)
      if (this.show_again(order)) continue
      hide_hints()
      PreloadTool.oz_preload(order)
    }
  }

  /** Every order ends here. A pop-up is not made when a scene comes next, which would close it at once. */
  loaded(order: PreloadOrder): void {
    if (order.failed || this.next?.type === 'screen') PreloadTool.recover_group(order.name)
    else because_of(order.why, () => this.open_view(order))
    this.check_wait_pop()
  }

  private open_view(order: PreloadOrder): void {
    if (order.type === 'screen') this.enterScreen(order)
    else if (order.type === 'view') this.showPop(order)
    else {
      if (order.notice) notice(order.notice as 'LOAD_COMPLETE', order)
      order.enter?.()
    }
  }

  // Pop-ups

  /** Opens a pop-up, or brings it to the top and refreshes it. */
  pre_pop({ name, param, left_at, loadAni }: Pick<PreloadOrder, 'name' | 'param' | 'left_at' | 'loadAni'>): void {
    this.in_turn({ type: 'view', name, param, left_at, loadAni, why: opening() })
  }

  /** What is there already needs no loading: an open pop-up is refreshed, a kept one comes back. Is there one? */
  private show_again(order: PreloadOrder): boolean {
    const { name, param } = order
    const shown = this.popedView.get(name)
    const kept = this.cache.get(name)
    if (shown) {
      if (!gives_way(order)) this.to_top(shown)
      fronts.fresh_view(param, name as AnyView)
    } else if (kept && this.is_due(order)) {
      this.cache.delete(name)
      this.popedView.set(name, kept)
      this.to_top(kept)
      kept.oz_out_cache?.({ param })
      this.cover()
      this.fit_views()
    } else return false
    hide_hints()
    return true
  }

  private showPop({ name, param, left_at }: PreloadOrder): void {
    if (views.get(name)?.stands_alone) this.close_all()
    if (this.popedView.has(name)) return
    const view = make(name, param)
    if (!view) {
      PreloadTool.recover_group(name)
      return
    }
    this.popedView.set(name, view)
    this.cover()
    if (!show(view, this._pop_g, this._pop_g.numChildren - 1)) {
      this.closePop(name, true)
      return
    }
    this.fit_views()
    answer_dots(name)
    if (left_at) lead_back(view, left_at)
  }

  /** Closes that pop-up, or the top one; then comes what waits. `force`: only closes, and leaves nothing in the cache. */
  closePop(name = this.top_name, force = false): void {
    const view = this.popedView.get(name)
    if (view) {
      fade_out(CLOSING)
      app.touch.uncover()
      this.popedView.delete(name)
      if (!force && (views.get(name)?.OPEN_CACHE ?? 0) >= 1) {
        this.cache.set(name, view)
        view.oz_in_cache?.()
      } else {
        view.removeSelf()
        PreloadTool.recover_group(name)
      }
      clear_tips()
      if (view.fullcover) notice(OZ_NOTICE.CLOSE_MUSIC, SOUND_TYPE.ef)
      this.cover()
      if (OZ_MARK.IN_GUIDE) find_proxy('GuideProxy')?.check_net_wait({ key: 'view', val: name })
    }
    if (!force) this.check_wait_pop()
  }

  close_all(names = [...this.popedView.keys()]): void {
    for (const name of names) this.closePop(name, true)
  }

  get top_name(): string {
    const top = this._pop_g.children.findLast(({ name }) => this.popedView.has(name))
    return top?.name ?? ''
  }

  private to_top(view: View): void {
    this._pop_g.setChildIndex(view, this._pop_g.numChildren - 2)
  }

  /** What lies beneath a full-screen pop-up is not drawn, the height is that of what is seen, and texts float where it has room. */
  private cover(): void {
    const covers = [...this.popedView.values()].filter(({ fullcover }) => fullcover)
    this._screen_g.visible = !covers.length
    const seen = covers.at(-1) ?? this.scene
    set_screen_height(seen?.screen_all ? 2 : 1)
    const pops = [...this.popedView.values()]
    const host = pops.length ? pops.findLast(({ words_at }) => words_at) : this.scene
    const bottom = host?.words_at
    Object.assign(layers().words_g, { bottom, verticalCenter: bottom ? undefined : 0 })
  }

  // Scenes

  /** Changes the scene. The current one is only refreshed. */
  pre_screen(name: string, param?: ScenePreloadParam): void {
    if (name === AppConfig.CURR_SCENE_ID) {
      fronts.fresh_view(news_of(param), name as AnyView)
      return
    }
    move_on(name)
    // Home has to come: she hears why it does not.
    const why = name === 'MainScreen' ? { scene: name } : opening(name)
    this.in_turn({ type: 'screen', name, param, loadAni: param?.loadAni, why })
  }

  /** Back to the scene from which she came, as she left it, or past it if it has closed; from the first one on, home. */
  back(): void {
    const earlier = this.scene_stack.slice(0, -1)
    const open = earlier.findLast((scene) => !has_closed(scene))
    const { name, param } = open ?? { name: Main.USER_ID ? 'MainScreen' : '' }
    if (name) this.pre_screen(name, param)
  }

  /** How that scene was last entered, or where she left it if it has a `way_back`. */
  entered(name: string): Entered | undefined {
    return this.scene_stack.find((scene) => scene.name === name)
  }

  /** The scene from which she came to this one, whatever she has looked at from here since. */
  get came_from(): string | undefined {
    return this.scene_stack.at(-2)?.name
  }

  /** She has turned to something else meanwhile, which that scene shows by itself when she comes back. */
  turned_from(name: string): void {
    delete this.entered(name)?.left_at
  }

  /** Back to a scene as she left it, also when others lie between, or past it if it has closed. */
  return_to(name: string): void {
    const way = this.entered(name)
    if (way && has_closed(way)) this.back()
    else this.pre_screen(name, way?.param)
  }

  /** The scene takes the place of the one that is there and of its pop-ups, and she finds in it what she has left there. */
  private enterScreen({ name, param }: PreloadOrder): void {
    const { PREV_SCENE_ID, CURR_SCENE_ID } = AppConfig
    const old = this.scene
    const old_pops = [...this.popedView.keys()]
    const back = name === PREV_SCENE_ID
    this.remember_scene(name)
    if (old) fade_out(back ? BACK : AHEAD)
    const earlier = this.entered(name)
    const comes_back = resumes(earlier, param)
    const scene = this.show_scene(name, param, comes_back)
    if (!scene) return
    // The pop-up that came with the parameter opens once, not again on the way back.
    const kept = param?.pop_data ? { ...param, pop_data: undefined } : param
    AppConfig.CURR_DATA = kept
    const pops = earlier === this.scene_stack.at(-2) ? earlier?.pops : undefined
    this.go_on_to({ name, param: kept })
    if (old) {
      old.removeSelf()
      notice(OZ_NOTICE.SCENE_LEFT, CURR_SCENE_ID)
      PreloadTool.recover_group(CURR_SCENE_ID)
      glyphs.trim()
      scene.slide_in?.(back ? -FAR : FAR, back ? BACK : AHEAD)
    }
    this.close_all(old_pops)
    hide_hints()
    mourn(name)
    if (OZ_MARK.MUSIC_STATE) notice(OZ_NOTICE.PLAY_MUSIC, { name: get_music(name), type: SOUND_TYPE.music })
    // A guide begins at the beginning.
    if (earlier?.left_at && comes_back && !OZ_MARK.IN_GUIDE) lead_back(scene, earlier.left_at)
    for (const pop of pops ?? []) this.in_turn({ ...pop, why: opening(name) })
  }

  /** Makes the scene and shows it beneath the old one. If it fails, she stays where she was. */
  private show_scene(name: string, param: ScenePreloadParam | undefined, comes_back: boolean): View | null {
    const { PREV_SCENE_ID, CURR_SCENE_ID, CURR_DATA } = AppConfig
    const old = this.scene
    Object.assign(AppConfig, { PREV_SCENE_ID: CURR_SCENE_ID, CURR_SCENE_ID: name, CURR_DATA: param })
    this.scene = make(name, param, comes_back)
    this.cover()
    if (this.scene && show(this.scene, this._screen_g, 0)) {
      this.fit_views()
      answer_dots(name)
      return this.scene
    }
    this.scene = old
    Object.assign(AppConfig, { PREV_SCENE_ID, CURR_SCENE_ID, CURR_DATA })
    PreloadTool.recover_group(name)
    this.cover()
    return null
  }

  /** She leaves the scene for that one: how she finds it when she comes back. */
  private remember_scene(next: string): void {
    const { scene } = this
    const entered = this.scene_stack.at(-1)
    if (!entered) return
    if (scene?.way_back) entered.param = scene.way_back() as Entered['param']
    entered.until = scene?.open_until ?? entered.until
    entered.pops = this.pops_to_return_to(!!views.get(next)?.is_aside)
    if (scene) entered.left_at = whereabouts_of(scene)
  }

  /**
   * Her way becomes longer; or shorter, if the scene is on it already. A player's page is no part of it: from there she may go on
   * to talk, and from the talk to the next page.
   */
  private go_on_to(scene: Entered): void {
    const left = this.scene_stack.at(-1)
    if (left && views.get(left.name)?.is_aside) this.scene_stack.pop()
    const passed = this.scene_stack.findIndex(({ name }) => name === scene.name)
    if (passed >= 0) this.scene_stack.length = passed
    this.scene_stack.push(scene)
    if (this.scene_stack.length > STACK) this.scene_stack.shift()
  }

  /**
   * From a look aside she comes back to all windows with tabs, pages or a list and to what lies beneath these, but to no question;
   * else to those that have a `way_back`.
   */
  private pops_to_return_to(looks_aside: boolean): Omit<PreloadOrder, 'why'>[] {
    const open = this._pop_g.children.flatMap(({ name }) => this.popedView.get(name) ?? [])
    const last = looks_aside ? open.findLastIndex((view) => !view.asks && has_places(view)) : -1
    const staying = open.filter((view, place) => view.way_back || (place <= last && !view.asks))
    return staying.map((view): Omit<PreloadOrder, 'why'> => {
      // What they were opened with is here already.
      const param = view.way_back ? view.way_back() : news_of(view.adata as Entered['param'])
      return { type: 'view', name: view.name, param: param as Entered['param'], left_at: whereabouts_of(view) }
    })
  }

  /** She has turned or unfolded the phone, or split its screen: many a view divides the height among its parts. */
  private resized(): void {
    this.cover()
    this.fit_views()
    state_changed()
  }

  /** Views of full height reach beyond the column on a stage that is higher than the design, whatever their layouts say. */
  private fit_views(): void {
    const beyond = Math.min(0, (OZ_COMMON.GS_HEIGHT - app.stage.height) / 2)
    for (const view of [this.scene, ...this.popedView.values()])
      if (view?.screen_all) {
        view.top = beyond
        view.bottom = beyond
      }
  }
}

export const LayerManager = new Manager()

/** On days of mourning all is grey, or only the start screen. */
function mourn(scene: string): void {
  const silence = Number(oz_get_opt('oz_silence') ?? 0)
  const grey = silence > 1 || (silence === 1 && scene === 'StartScreen')
  app.stage.paint = grey ? colorMatrix(OZ_MATRIX.MOURNING) : 0
}

/** A fault in a view's own code: it is reported, and the view is not there. */
function make(name: string, param: unknown, comes_back = false): View | null {
  try {
    const Made = views.get(name)
    return Made ? Object.assign(new Made(param), { name, comes_back }) : null
  } catch (error) {
    report(error)
    return null
  }
}

/** Within this call the view gets its parts and fills them in. One that fails at that cannot stay. */
function show(view: View, layer: Group, index: number): boolean {
  try {
    layer.addChildAt(view, index)
    return true
  } catch (error) {
    report(error)
    view.removeSelf()
    return false
  }
}
