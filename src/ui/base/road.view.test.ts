/*
 * Runs the opening and closing of views against a stepped clock and a fake server, with small view
 * classes that write their life into a shared log. A test opens the game with a table of such
 * views, asks for some of them by name, lets time pass and then compares the log, the pop-up
 * layer, the messages and the recorded scene ids. The variable that holds the server's answers is
 * read at each request, so a test changes the network by assigning it between two steps. The game
 * is opened through a helper that also checks at the end of a test that nothing is left loading or
 * stray. The last part drives the same machinery with seeded random requests and checks what must
 * hold whatever happens.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { by_itself } from '#core/cause'
import { generator } from '#core/chance'
import { AppConfig } from '#core/config/AppConfig'
import { Main } from '#core/Main'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { answering, parser_data } from '#core/net/dispatch'
import { http } from '#core/net/http'
import { show_neterror } from '#core/net/neterror'
import { later } from '#core/pack'
import { PreloadTool } from '#core/preload/PreloadTool'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { load_tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { layers } from '#core/views/layers'
import type { AnyView } from '#core/views/names'
import { type ViewClass, views } from '#core/views/registry'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import { dispatch } from '#engine/display/dispatch'
import { TouchEvent } from '#engine/display/TouchEvent'
import type { Skin } from '#engine/skin/Skin'
import { type TestStage, tap } from '#engine/testing'
import { ToastUI } from '#ui/tips/ToastUI'
import { AlertView } from './AlertView'
import { BasicView } from './BasicView'
import { open_game, pass } from './testing'
import { go as follow } from './ways'

/**
 * Shared by the views of a test. They look the variable up when they write, so views made once for
 * several tests still write into the fresh array.
 */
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
  // The ending of the name decides between scene and pop-up, and the helper that opens views goes
  // by the same ending. The cast lets one class body extend either base.
  const Base = S_NAME.endsWith('Screen') ? BasicView : AlertView
  return class extends (Base as typeof BasicView) {
    static override readonly S_NAME = S_NAME
    static override readonly skin: Skin = { name: '' }
    static override readonly OPEN_CACHE = OPEN_CACHE
    static override oz_support = () => needs
    override fullcover = fullcover
    override init_view(): void {
      // Written before `begin` runs, so a view that opens another or throws while it is made has
      // its own entry first.
      log.push(`${S_NAME} made`)
      begin?.()
    }
    override fresh_cview(body: unknown): void {
      // The parameter becomes part of the entry: a view that is asked for again without one leaves
      // "One fresh undefined".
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

// Each test starts with a server that agrees to everything after 100 ms of the stepped clock.
beforeEach(() => {
  log = []
  answer = () => [OK, 100]
  // The answer is chosen when the request is sent, by its form field `t`: for the need `data.8`
  // that is "8". A later change of `answer` does not touch a request that is already under way.
  http.send = ({ form }, done) => {
    const [text, after] = answer(new URLSearchParams(form).get('t'))
    // Silence sets no timer, so `done` is never called and the sender has to give up by itself. A
    // cut line does call `done`, with undefined.
    const timer = text === null ? 0 : clock.after(after, () => done(text))
    return { abort: () => clock.cancel(timer) }
  }
})

/** Texts that can be read now. */
const toasts = () =>
  layers()
    .words_g.children.filter((toast) => toast instanceof ToastUI && toast.visible)
    .map((toast) => (toast as ToastUI).text_t.text)

/**
 * Names from bottom to top. The last child is left out because it is the loading overlay, which
 * stays on top of the pop-ups. A closed view that is kept for later still counts here, as it
 * remains a child.
 */
const pops = () => LayerManager._pop_g.children.slice(0, -1).map(({ name }) => name)

/** Confirms the message that shows, if there is one. */
function confirm(): void {
  // Dispatched directly instead of tapped, so the guard against two quick taps cannot swallow a
  // confirmation.
  const alert = layers().alert_g.getChildAt(0)
  if (alert instanceof AlertView && alert.ok_b) dispatch(alert.ok_b, new TouchEvent('touchTap'))
}

/** What was there before has gone by then. */
async function open(known: Record<string, ViewClass>): Promise<TestStage> {
  const stage = await open_game(known)
  log = []
  return stage
}

/** Opens one after another, each when the one before is there. */
async function go(...names: (string | [string, object])[]): Promise<void> {
  // The 100 ms are enough for a view without needs. With a slower answer this returns while the
  // view is still loading, which several tests use to act in between.
  for (const each of names) {
    const [name, param] = typeof each === 'string' ? [each] : each
    if (name.endsWith('Screen')) fronts.scene_change(name as AnyView, param)
    else fronts.pop_view(name as AnyView, param)
    await pass(100)
  }
}

test('a scene follows another, closes the pop-ups of the old one and keeps its own', async () => {
  await open({
    AScreen: specimen('AScreen'),
    BScreen: specimen('BScreen', { begin: () => fronts.pop_view('New' as AnyView) }),
    Old: specimen('Old'),
    New: specimen('New'),
  })
  await go('AScreen', 'Old', 'BScreen')
  // The new scene is made before the old one goes, yet the pop-up it asks for while being made
  // comes after the old pop-ups are closed. Otherwise "New" would be swept away together with
  // "Old".
  expect(log).toEqual(['AScreen made', 'Old made', 'BScreen made', 'AScreen gone', 'Old gone', 'New made'])
  expect([AppConfig.PREV_SCENE_ID, AppConfig.CURR_SCENE_ID, pops()]).toEqual(['AScreen', 'BScreen', ['New']])
})

test('what is open already is refreshed: a pop-up comes to the top, a scene stays', async () => {
  await open({ AScreen: specimen('AScreen'), One: specimen('One'), Two: specimen('Two') })
  await go('AScreen', 'One', 'Two', 'One', 'AScreen')
  // The first three entries are the making of the views. Asking again adds a refresh each and no
  // second making.
  expect(log.slice(3)).toEqual(['One fresh undefined', 'AScreen fresh undefined'])
  // The scene that was asked for twice is not recorded as its own predecessor.
  expect([pops(), AppConfig.PREV_SCENE_ID]).toEqual([['Two', 'One'], ''])
  // Without a name the topmost pop-up is closed, here "One", which the refresh had brought up.
  fronts.close_pop()
  expect(pops()).toEqual(['Two'])
})

test('the way back leads to the last parameter, without the pop-up that came with it', async () => {
  await open({ AScreen: specimen('AScreen'), BScreen: specimen('BScreen') })
  await go(['AScreen', { id: 7, pop_data: { name: 'X' } }], 'BScreen')
  fronts.notice(OZ_NOTICE.SCENE_BACK)
  await pass(100)
  // `id` survives the way back, `pop_data` does not; if it stayed, going back would open the
  // pop-up "X" once more.
  expect(AppConfig.CURR_DATA).toEqual({ id: 7 })
})

test('the way back leads home, never to and fro between two scenes', async () => {
  await open({
    AScreen: specimen('AScreen'),
    BScreen: specimen('BScreen'),
    CScreen: specimen('CScreen'),
  })
  await go('AScreen', 'BScreen', 'CScreen')
  const passed: string[] = []
  // Two steps are needed to tell a real way back from a swap with the previous scene: from CScreen
  // both lead to BScreen, but a swap would then return to CScreen instead of AScreen.
  for (let step = 0; step < 2; step++) {
    fronts.notice(OZ_NOTICE.SCENE_BACK)
    await pass(100)
    passed.push(AppConfig.CURR_SCENE_ID)
  }
  expect(passed).toEqual(['BScreen', 'AScreen'])
})

test('a scene that is asked for while a pop-up loads comes next, and the pop-up is not made', async () => {
  await open({
    AScreen: specimen('AScreen'),
    BScreen: specimen('BScreen'),
    Slow: specimen('Slow', { needs: ['data.7'] }),
  })
  // The three requests follow each other without any time passing. The last scene replaces the one
  // before it, and the pop-up is dropped although its data would have come after 100 ms.
  fronts.pop_view('Slow' as AnyView)
  fronts.scene_change('AScreen' as AnyView)
  fronts.scene_change('BScreen' as AnyView)
  await pass(300)
  expect(log).toEqual(['BScreen made'])
})

test.each(['{"ret":-1}', '<html>'])(
  'without its data a scene does not come; the player hears why and can try again: %s',
  async (useless) => {
    await open({ AScreen: specimen('AScreen'), BScreen: specimen('BScreen', { needs: ['data.7'] }) })
    answer = () => [useless, 10]
    await go('AScreen', 'BScreen')
    expect([log, AppConfig.CURR_SCENE_ID]).toEqual([['AScreen made'], 'AScreen'])
    answer = () => [OK, 10]
    // Confirming the message repeats the request that failed, now with a server that answers
    // properly.
    confirm()
    await pass(100)
    expect(AppConfig.CURR_SCENE_ID).toBe('BScreen')
  },
)

test.each([
  ['its line breaks', 'data.7', undefined],
  ['it gets no answer', 'data.7', null],
  ['a page comes in place of its data', 'data.7', '<html>'],
  ['its table is gone', 'api.GONE', undefined],
])('what opens by itself does not come when %s: nobody is told, and she goes on playing', async (_, need, useless) => {
  await open({ AScreen: specimen('AScreen'), Greeting: specimen('Greeting', { needs: [need] }) })
  // Enters GONE in the list of tables, so that the need `api.GONE` leads to a request, which is
  // then cut off.
  ApiTool.add_json('{"data":[["name","ver","bundle"],["GONE","1",""]]}', 'JSONVER')
  await go('AScreen')
  answer = () => [useless, 10]
  by_itself(() => fronts.pop_view('Greeting' as AnyView))
  await pass(1500)
  // Taken while the attempt is still young: loading in the background must not block her taps at
  // any time, not just after it has given up.
  const can_tap = app.touch.enabled
  // Long enough for repeated attempts to run out. Steps of a second keep this at 90 turns instead
  // of 1800.
  await pass(90_000, 1000)
  expect([can_tap, PreloadTool.loading, toasts(), layers().alert_g.numChildren]).toEqual([true, false, [], 0])
  // Nor does what she reads of something else try it again.
  answer = () => [OK, 10]
  show_neterror('else')
  confirm()
  await pass(100)
  expect(log).toEqual(['AScreen made'])
})

test('what opens by itself does not come over what she has opened while it was on its way', async () => {
  await open({
    AScreen: specimen('AScreen'),
    Greeting: specimen('Greeting', { needs: ['data.7'] }),
    Hers: specimen('Hers'),
    Kept: specimen('Kept', { OPEN_CACHE: 1 }),
  })
  // Opened and closed beforehand so that it is kept. The second round then covers a view that
  // comes back without being made.
  await go('AScreen', 'Kept')
  fronts.close_pop('Kept' as AnyView)
  // The answer takes longer than the 1500 ms that pass before she opens something, so "Greeting"
  // is still on its way at that moment. The 10 seconds afterwards would be ample for it to appear.
  answer = () => [OK, 5000]
  for (const name of ['Hers', 'Kept']) {
    by_itself(() => fronts.pop_view('Greeting' as AnyView))
    await pass(1500)
    await go(name)
    await pass(10_000, 1000)
  }
  expect([pops(), log.includes('Greeting made')]).toEqual([['Hers', 'Kept'], false])
})

test('what would open by itself waits until she has closed what she has opened', async () => {
  const needs = ['data.7']
  await open({
    AScreen: specimen('AScreen'),
    BScreen: specimen('BScreen'),
    Greeting: specimen('Greeting', { needs }),
    Second: specimen('Second', { needs }),
    Hers: specimen('Hers', { needs: ['data.8'] }),
  })
  await go('AScreen')
  // Her own view is quick, while the two that open by themselves need 5 seconds. So hers overtakes
  // them.
  answer = (t) => [OK, t === '8' ? 10 : 5000]
  for (const name of ['Greeting', 'Second']) by_itself(() => fronts.pop_view(name as AnyView))
  await pass(1500)
  await go('Hers')
  expect(pops()).toEqual(['Hers'])
  await pass(12_000, 1000)
  expect(pops()).toEqual(['Hers'])
  fronts.close_pop()
  await pass(12_000, 1000)
  // One of the two that waited may come, not both at once: the second has to wait for the first to
  // be closed. Which one it is remains open here.
  expect(pops()).toHaveLength(1)
  by_itself(() => fronts.pop_view('Second' as AnyView))
  await go('BScreen')
  await pass(12_000, 1000)
  // A change of scene clears the pop-up that is open as well as what was still waiting.
  expect(pops()).toEqual([])
})

test.each([0, 6000])(
  'what an answer brings shows at once, %i ms after something began to open by itself',
  async (ms) => {
    await open({
      AScreen: specimen('AScreen'),
      Greeting: specimen('Greeting', { needs: ['data.7'] }),
      Award: specimen('Award', { needs: ['data.7'] }),
    })
    await go('AScreen')
    answer = () => [OK, 5000]
    by_itself(() => fronts.pop_view('Greeting' as AnyView))
    await pass(ms)
    // The award counts as unasked, too, but it comes from an answer of the server and therefore
    // does not queue behind "Greeting".
    answering({ request: { unasked: true }, scene: '' }, () => fronts.pop_view('Award' as AnyView))
    await pass(12_000, 1000)
    // After 6000 ms "Greeting" has had its data, which takes 5000, and lies beneath the award. At
    // 0 ms it is still loading and has to wait until the award is closed.
    expect(pops()).toEqual(ms ? ['Greeting', 'Award'] : ['Award'])
    fronts.close_pop()
    await pass(12_000, 1000)
    expect(pops()).toEqual(['Greeting'])
  },
)

test('who asks for what is about to open by itself hears when it does not come, and can try again', async () => {
  await open({ AScreen: specimen('AScreen'), Greeting: specimen('Greeting', { needs: ['data.7'] }) })
  await go('AScreen')
  answer = () => [undefined, 10]
  by_itself(() => fronts.pop_view('Greeting' as AnyView))
  await pass(1500)
  await go('Greeting')
  // Her request turns the quiet loading into one she waits for, so from now on her taps are
  // blocked until it succeeds or fails.
  expect(app.touch.enabled).toBe(false)
  await pass(40_000, 1000)
  expect([layers().alert_g.numChildren, app.touch.enabled]).toEqual([1, true])
  // What greets her meanwhile does not make the message forget what it is about.
  by_itself(() => fronts.pop_view('Greeting' as AnyView))
  answer = () => [OK, 10]
  await pass(40_000, 1000)
  // The one message still stands for her own request, so confirming it opens the view.
  confirm()
  await pass(300)
  expect(pops()).toEqual(['Greeting'])
})

test('a message that was there before the view has failed leads on to it, too', async () => {
  await open({ AScreen: specimen('AScreen'), BScreen: specimen('BScreen', { needs: ['data.7'] }) })
  await go('AScreen')
  show_neterror('of something else')
  answer = () => ['{"ret":-1}', 10]
  await go('BScreen')
  answer = () => [OK, 10]
  // The message on the stage is about something else and was there first. Confirming it must still
  // repeat the scene that failed in the meantime.
  confirm()
  await pass(100)
  expect(AppConfig.CURR_SCENE_ID).toBe('BScreen')
})

test('what waits to open by itself opens at once when she asks for it, and only once', async () => {
  await open({ AScreen: specimen('AScreen'), Greeting: specimen('Greeting'), Hers: specimen('Hers') })
  await go('AScreen', 'Hers')
  by_itself(() => fronts.pop_view('Greeting' as AnyView))
  await go('Greeting')
  expect(pops()).toEqual(['Hers', 'Greeting'])
  // Closed twice, for both pop-ups. If the waiting request had outlived her own, "Greeting" would
  // now open a second time, as nothing is in its way any more.
  fronts.close_pop()
  fronts.close_pop()
  await pass(300)
  expect(pops()).toEqual([])
})

test('after the second view in a row without its code or a table she gets a new page, or tries again', async () => {
  await open({
    AScreen: specimen('AScreen'),
    BScreen: specimen('BScreen', { needs: ['api.GONE'] }),
    CScreen: specimen('CScreen'),
  })
  const told: string[] = []
  vi.stubGlobal('oz_recover', (fault: string) => told.push(fault))
  onTestFinished(() => void vi.unstubAllGlobals())
  ApiTool.add_json('{"data":[["name","ver","bundle"],["GONE","1",""]]}', 'JSONVER')
  // Faults are reported in a microtask, where they would fail the test. Here they are expected, so
  // nothing is run.
  vi.spyOn(globalThis, 'queueMicrotask').mockImplementation(() => {})
  // Fetched before the spy is set, so that the replacement can hand the other names on to the real
  // function.
  const { load } = views
  vi.spyOn(views, 'load').mockImplementation(async (name) => {
    if (name === 'CScreen') throw new Error('It is gone')
    return load(name)
  })
  answer = () => ['<html>', 10]
  const seen: number[] = []
  const times = () => told.filter((fault) => fault === 'vain').length
  // AScreen succeeds in between and so ends the first row. CScreen without its code and BScreen
  // without its table are then the two failures that count.
  for (const name of ['BScreen', 'AScreen', 'CScreen', 'BScreen']) {
    await go(name)
    await pass(13_000, 1000)
    seen.push(times())
  }
  confirm()
  // The fault is told on confirming the message, not when the second view fails.
  expect([...seen, times()]).toEqual([0, 0, 0, 0, 1])
  // Without a line the game goes on.
  expect(PreloadTool.loading).toBe(true)
  // Lets the new attempt run out and ends on a scene that can open, because no preload may be
  // running when the test ends.
  await pass(13_000, 1000)
  await go('AScreen')
})

test('without the code of what she opens the page looks for a new version; what opens by itself does not disturb her', async () => {
  const oz_recover = vi.fn()
  await open({ AScreen: specimen('AScreen'), BScreen: specimen('BScreen'), Greeting: specimen('Greeting') })
  await go('AScreen')
  vi.stubGlobal('oz_recover', oz_recover)
  onTestFinished(() => void vi.unstubAllGlobals())
  vi.spyOn(globalThis, 'queueMicrotask').mockImplementation(() => {})
  const gone = new Error('It is gone')
  // The first two loads fail; after that the spy falls back to the real function.
  vi.spyOn(views, 'load').mockRejectedValueOnce(gone).mockRejectedValueOnce(gone)
  by_itself(() => fronts.pop_view('Greeting' as AnyView))
  await pass(1500)
  expect(oz_recover).not.toHaveBeenCalled()
  await go('BScreen')
  expect(oz_recover.mock.calls).toEqual([['gone']])
  await go('AScreen')
})

test('what the server refuses again keeps her out no longer, and is told once', async () => {
  await open({ AScreen: specimen('AScreen'), BScreen: specimen('BScreen', { needs: ['data.7'] }) })
  answer = () => ['{"ret":-1}', 10]
  await go('AScreen', 'BScreen')
  confirm()
  await pass(100)
  // The first refusal shows a message. After the second the scene opens without its data, and no
  // further message appears.
  expect([AppConfig.CURR_SCENE_ID, layers().alert_g.numChildren]).toEqual(['BScreen', 0])
})

test('the message that her login is no longer valid loads the page anew, also in a native shell', async () => {
  const logout = vi.fn()
  await open_game({ AScreen: specimen('AScreen') }, [{ [OZ_NOTICE.GAME_LOGOUT]: logout }])
  await go('AScreen')
  // Three builds with two texts each make the six calls expected below. The settings add up: in
  // the third build `GamePlatform` is still "phone".
  for (const build of [{ GamePlatform: 'pc' }, { GamePlatform: 'phone' }, { OZTag: OZ_TAG.TAP_WD }])
    for (const msg of ['repeat login', '']) {
      Object.assign(AppConfig, build)
      parser_data({ ret: 99, msg })
      confirm()
    }
  expect(logout).toHaveBeenCalledTimes(6)
})

test('a scene whose code takes minutes does not come by itself; whoever confirms waits on', async () => {
  await open({ AScreen: specimen('AScreen'), BScreen: specimen('BScreen') })
  await go('AScreen')
  const { load } = views
  // That it has waited in vain is reported, too.
  vi.spyOn(globalThis, 'queueMicrotask').mockImplementation(() => {})
  let arrive = (): void => {}
  const code = new Promise<void>((done) => {
    arrive = done
  })
  // Every load waits for the same promise, so an attempt after a confirmation is served by the
  // same late arrival.
  const slow = vi.spyOn(views, 'load').mockImplementation((name) => code.then(() => load(name)))
  fronts.scene_change('BScreen' as AnyView)
  await pass(84_000, 3000)
  // After 84 seconds the loading has been given up and the old scene is usable again.
  expect([AppConfig.CURR_SCENE_ID, PreloadTool.loading]).toEqual(['AScreen', false])
  confirm()
  arrive()
  await pass(300)
  slow.mockRestore()
  expect(AppConfig.CURR_SCENE_ID).toBe('BScreen')
})

test('a view that does not exist says so, and all stays as it is', async () => {
  await open({ AScreen: specimen('AScreen') })
  Lang.p0006 = 'not yet'
  await go('AScreen', 'NowhereScreen')
  // The text is set above so that the toast can be recognized. No scene is made, and AScreen is
  // not even refreshed.
  expect([log, toasts()]).toEqual([['AScreen made'], ['not yet']])
})

test('a full-screen pop-up hides the scene; one that is kept comes back as it was', async () => {
  await open({ AScreen: specimen('AScreen'), Kept: specimen('Kept', { OPEN_CACHE: 1, fullcover: true }) })
  const seen = () => [LayerManager._screen_g.visible, pops().length]
  await go('AScreen', 'Kept')
  expect(seen()).toEqual([false, 1])
  fronts.close_pop('Kept' as AnyView)
  // Closing shows the scene again and takes the view off the list of open ones, but its node stays
  // in the layer, hence still 1.
  expect([seen(), LayerManager.popedView.size]).toEqual([[true, 1], 0])
  await go(['Kept', { id: 8 }])
  // The log has no second making and no refresh: a kept view takes the new parameter as `adata`
  // and becomes visible again.
  expect([seen(), log]).toEqual([
    [false, 1],
    ['AScreen made', 'Kept made'],
  ])
  expect(LayerManager.popedView.get('Kept')).toMatchObject({ adata: { id: 8 }, visible: true })
})

test('on a tall stage a scene of full height fills it as soon as it opens', async () => {
  const Tall = class extends (specimen('AScreen') as typeof BasicView) {
    override screen_all = true
    override init_view(): void {
      Object.assign(this, { top: 0, bottom: 0 })
    }
  }
  await open({ AScreen: Tall })
  // The stage is resized before the scene exists, so its height has to be right from the opening
  // and not through a later resize.
  app.resize({ width: 720, height: 1760, resolution: 0.25 })
  await go('AScreen')
  const [scene] = LayerManager._screen_g.children
  expect([scene?.toStage(0, 0).y, scene?.height]).toEqual([0, 1760])
})

test('what she taps while features are still coming opens once they are there', async () => {
  await open({ AScreen: specimen('AScreen'), One: specimen('One') })
  await go('AScreen')
  Main.USER_ID = 7
  let arrive = (): void => {}
  const features = new Promise<void>((done) => {
    arrive = done
  })
  const fetch = (): Promise<void> =>
    features.then(() => {
      // The flag falls when the features arrive, not when they are asked for; until then the tap
      // has to wait.
      later.awaited = false
    })
  Object.assign(later, { awaited: true, coming: null, fetch })
  await load_tools()
  follow({ to: 'One', enter: () => fronts.pop_view('One' as AnyView) })
  await pass(10_000)
  // Ten seconds later she still sees the loading, and the tap is neither lost nor answered with a
  // toast.
  expect([PreloadTool.loading, pops()]).toEqual([true, []])
  arrive()
  await pass(300)
  expect([toasts(), pops()]).toEqual([[], ['One']])
})

test('of two quick taps the second does nothing, but taps made by code always pass', async () => {
  const { stage } = await open({})
  const taps: number[] = []
  stage.on('touchTap', () => taps.push(clock.now()))
  for (const wait of [0, 250, 100]) {
    clock.step(wait)
    tap(10, 10)
  }
  dispatch(stage, new TouchEvent('touchTap'))
  // The taps come at 0, 250 and 350 ms. The one at 250 is dropped. The one at 350 passes although
  // the dropped one was just 100 ms before, so the pause counts from the last tap that passed.
  expect(taps).toEqual([0, 350, 350])
})

test('toasts take turns, and the same words are said once', async () => {
  await open({})
  for (const text of ['one', 'one', 'two', '']) fronts.float(text)
  const shown: string[] = []
  for (let second = 0; second < 4; second++) {
    shown.push(toasts().join())
    await pass(1000)
  }
  // One sample a second: the repeated "one" and the empty text are never shown, and "two" stays
  // for two samples before the stage is empty.
  expect(shown).toEqual(['one', 'two', 'two', ''])
})

/**
 * Each view is awkward in its own way: some need data, some open or close a pop-up while being
 * made, some throw in the middle of it.
 */
const VIEWS = {
  AScreen: specimen('AScreen'),
  BScreen: specimen('BScreen', { needs: ['data.7100'] }),
  CScreen: specimen('CScreen', { begin: () => fronts.pop_view('Plain' as AnyView) }),
  Plain: specimen('Plain'),
  Full: specimen('Full', { fullcover: true }),
  Kept: specimen('Kept', { OPEN_CACHE: 1 }),
  Needy: specimen('Needy', { needs: ['res.somewhere', 'data.7101', 'data.7102'] }),
  Chain: specimen('Chain', { begin: () => fronts.pop_view('Full' as AnyView) }),
  Shy: specimen('Shy', { begin: () => fronts.close_pop('Shy' as AnyView) }),
  Broken: specimen('Broken', { begin: () => JSON.parse('{') }),
  BrokenScreen: specimen('BrokenScreen', { begin: () => JSON.parse('{') }),
}
/**
 * The two extra names have no class behind them, so the way to a view that does not exist is tried
 * as well.
 */
const NAMES = [...Object.keys(VIEWS), 'Nowhere', 'NowhereScreen']
/**
 * `OK` stands four times among eight, so about half of the requests succeed.
 */
const ANSWERS = [OK, OK, OK, OK, '{"ret":-1}', '<html>', undefined, null]

test.each(Array.from({ length: 40 }, (_, seed) => seed))(
  'whatever is asked for, the game stays usable: %i',
  async (seed) => {
    // Faults of the broken views are reported in a microtask of their own.
    vi.spyOn(globalThis, 'queueMicrotask').mockImplementation(() => {})
    await open(VIEWS)
    // Requests, answers and pauses draw from one sequence, so a seed that fails can be run again.
    // An additional draw anywhere shifts everything that follows it.
    const random = generator(seed)
    const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)] as T
    answer = () => [pick(ANSWERS), random() * 5000]
    for (let step = 0; step < 40; step++) {
      const name = pick(NAMES)
      const act = pick([
        () => (name.endsWith('Screen') ? fronts.scene_change(name as AnyView) : fronts.pop_view(name as AnyView)),
        () => fronts.close_pop(name as AnyView),
        () => fronts.close_pop(),
        () => fronts.notice(OZ_NOTICE.SCENE_BACK),
        confirm,
      ])
      // About a fifth of the actions count as not asked for by the player.
      if (random() < 0.2) by_itself(act)
      else act()
      await pass(pick([0, 10, 100, 3000]))
      // Taps may be off solely while something loads; otherwise the game would be stuck.
      expect(app.touch.enabled || PreloadTool.loading).toBe(true)
      expect(pops().filter((open) => open.endsWith('Screen'))).toEqual([])
    }
    // Time for silent requests to be given up and for waiting pop-ups to settle before the final
    // checks.
    await pass(200_000, 1000)
    expect(app.touch.enabled).toBe(true)
    expect(LayerManager._screen_g.children.map((scene) => scene.name)).toEqual(
      AppConfig.CURR_SCENE_ID ? [AppConfig.CURR_SCENE_ID] : [],
    )
    // The overlay is not left out here: were it still visible, its name would be one too many.
    // Kept views that are closed are invisible and drop out.
    const visible = LayerManager._pop_g.children.filter((view) => view.visible).map((view) => view.name)
    expect(visible.sort()).toEqual([...LayerManager.popedView.keys()].sort())
  },
)

// Takes back the spies. Stubbed globals are not covered by this, which is why the tests that set
// them undo them on their own.
afterEach(() => vi.restoreAllMocks())
