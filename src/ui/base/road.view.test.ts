import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { generator } from '#core/chance'
import { AppConfig } from '#core/config/AppConfig'
import { OZ_NOTICE } from '#core/names/notices'
import { http } from '#core/net/http'
import { PreloadTool } from '#core/preload/PreloadTool'
import { fronts } from '#core/tools/fronts'
import { LayerManager } from '#core/views/LayerManager'
import type { ViewClass } from '#core/views/registry'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import { dispatch } from '#engine/display/dispatch'
import { TouchEvent } from '#engine/display/TouchEvent'
import type { Skin } from '#engine/skin/Skin'
import { AlertView } from './AlertView'
import { BasicView } from './BasicView'
import { OZSimpleMediator } from './OZSimpleMediator'
import { open_game, pass } from './testing'

let log: string[]

interface Traits {
  needs?: string[]
  OPEN_CACHE?: number
  fullcover?: boolean
  /** What it does while it is made. */
  begin?: () => void
}

/** A view without a layout that writes down what happens to it. */
function specimen(S_NAME: string, { needs = [], OPEN_CACHE, fullcover = false, begin }: Traits = {}): ViewClass {
  const Base = S_NAME.endsWith('Screen') ? BasicView : AlertView
  return class extends (Base as typeof BasicView) {
    static override readonly S_NAME = S_NAME
    static override readonly skin: Skin = { name: '' }
    static override readonly OPEN_CACHE = OPEN_CACHE
    static override oz_support = () => needs
    override fullcover = fullcover
    override init_view(): void {
      log.push(`${S_NAME} made`)
      this.oz_mediator(new OZSimpleMediator(this))
      begin?.()
    }
    override fresh_cview(body: unknown): void {
      log.push(`${S_NAME} fresh ${body}`)
    }
    override on_remove(): void {
      log.push(`${S_NAME} gone`)
    }
  }
}

const OK = '{"ret":0}'
/** What the server answers, after so many ms. Undefined: the line is cut. Null: silence. */
let answer: (t: string | null) => readonly [text: string | null | undefined, after: number]

beforeEach(() => {
  log = []
  answer = () => [OK, 100]
  http.send = ({ form }, done) => {
    const [text, after] = answer(new URLSearchParams(form).get('t'))
    const timer = text === null ? 0 : clock.after(after, () => done(text))
    return { abort: () => clock.cancel(timer) }
  }
})

const pops = () => LayerManager._pop_g.children.slice(0, -1).map(({ name }) => name)

test('a scene follows another, closes the pop-ups of the old one and keeps its own', async () => {
  await open_game({
    AScreen: specimen('AScreen'),
    BScreen: specimen('BScreen', { begin: () => fronts.pop_view('New') }),
    Old: specimen('Old'),
    New: specimen('New'),
  })
  fronts.scene_change('AScreen')
  await pass(100)
  fronts.pop_view('Old')
  await pass(100)
  fronts.scene_change('BScreen')
  await pass(100)
  expect(log).toEqual(['AScreen made', 'Old made', 'BScreen made', 'AScreen gone', 'Old gone', 'New made'])
  expect([AppConfig.PREV_SCENE_ID, AppConfig.CURR_SCENE_ID, pops()]).toEqual(['AScreen', 'BScreen', ['New']])
})

const VIEWS = {
  AScreen: specimen('AScreen'),
  BScreen: specimen('BScreen', { needs: ['data.7100'] }),
  CScreen: specimen('CScreen', { begin: () => fronts.pop_view('Plain') }),
  Plain: specimen('Plain'),
  Full: specimen('Full', { fullcover: true }),
  Kept: specimen('Kept', { OPEN_CACHE: 1 }),
  Needy: specimen('Needy', { needs: ['res.somewhere', 'data.7101', 'data.7102'] }),
  Chain: specimen('Chain', { begin: () => fronts.pop_view('Full') }),
  Shy: specimen('Shy', { begin: () => fronts.close_pop('Shy') }),
  Broken: specimen('Broken', { begin: () => JSON.parse('{') }),
  BrokenScreen: specimen('BrokenScreen', { begin: () => JSON.parse('{') }),
}
const NAMES = [...Object.keys(VIEWS), 'Nowhere', 'NowhereScreen']
const ANSWERS = [OK, OK, OK, OK, '{"ret":-1}', '<html>', undefined, null]

/** Confirms the message that shows, if there is one. */
function confirm(): void {
  const alert = LayerManager._guide_g.getChildByName('alert_g')?.getChildAt(0)
  if (alert instanceof AlertView && alert.ok_b) dispatch(alert.ok_b, new TouchEvent('touchTap'))
}

test.each(Array.from({ length: 40 }, (_, seed) => seed))(
  'whatever is asked for, the game stays usable: %i',
  async (seed) => {
    // Faults of the broken views are reported in a microtask of their own.
    vi.spyOn(globalThis, 'queueMicrotask').mockImplementation(() => {})
    await open_game(VIEWS)
    const random = generator(seed)
    const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)] as T
    answer = () => [pick(ANSWERS), random() * 5000]
    for (let step = 0; step < 40; step++) {
      const name = pick(NAMES)
      const act = pick([
        () => (name.endsWith('Screen') ? fronts.scene_change(name) : fronts.pop_view(name)),
        () => fronts.close_pop(name),
        () => fronts.close_pop(),
        () => fronts.notice(OZ_NOTICE.SCENE_BACK),
        confirm,
      ])
      act()
      await pass(pick([0, 10, 100, 3000]))
      expect(app.touch.enabled).toBe(!PreloadTool.loading)
      expect(pops().filter((open) => open.endsWith('Screen'))).toEqual([])
    }
    await pass(200_000, 1000)
    expect(app.touch.enabled).toBe(true)
    expect(LayerManager._screen_g.children.map((scene) => scene.name)).toEqual(
      AppConfig.CURR_SCENE_ID ? [AppConfig.CURR_SCENE_ID] : [],
    )
    const visible = LayerManager._pop_g.children.filter((view) => view.visible).map((view) => view.name)
    expect(visible.sort()).toEqual([...LayerManager.popedView.keys()].sort())
  },
)

afterEach(() => vi.restoreAllMocks())
