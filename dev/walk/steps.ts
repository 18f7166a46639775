/** Runs inside the game's page: what a walk asks of it. */
import { AppConfig } from '#core/config/AppConfig'
import { facade } from '#core/facade/facade'
import { OZ_MARK } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { NetLoader } from '#core/net/NetLoader'
import { PreloadTool } from '#core/preload/PreloadTool'
import { fronts } from '#core/tools/fronts'
import { touch } from '#core/touch'
import { LayerManager } from '#core/views/LayerManager'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import { TextInput } from '#engine/text/TextInput'
import { draw_seldom } from '../member/draw_seldom'
import { leaf, point } from '../member/finger'
import { find, shown, waits, words } from '../member/screen'
import { Watch } from '../member/Watch'

/** In ms of the game: a stride, and how long nothing must be on its way before the next tap. */
const STRIDE = 50
const REST = 600
/** In real ms: a request or a download that takes longer never comes. */
const LONGEST = 60_000
const GREETINGS = 20
/** What lies between the start screen and the game, in the order in which it is tapped; first, that the line is slow. */
const WAY_IN = ['AlertTip.ok_b', 'UserAgreementAlert.ok_b', 'NoticeView.close_b', 'StartScreen.start_g']

export interface Sight {
  /** The scene and what lies on it, the front one last, each with its words. */
  views: { name: string; text: string }[]
  toasts: string[]
  faults: string[]
}

/** Only what is looked at is drawn. */
const draw = draw_seldom(Number.POSITIVE_INFINITY)
const watch = new Watch()
const toasts: string[] = []
facade.registerMediator({
  listNotificationInterests: () => [OZ_NOTICE.SHOW_TOP_UI],
  handleNotification: ({ body }) => void toasts.push((body as { text?: string }).text ?? ''),
})

/** Between two steps nothing moves: a page that waits for the next one leaves the machine to others. */
const ask_frame = window.requestAnimationFrame.bind(window)
const held: FrameRequestCallback[] = []
let still = false
window.requestAnimationFrame = (callback) => (still ? held.push(callback) : ask_frame(callback))

function frame(): Promise<unknown> {
  still = false
  for (const callback of held.splice(0)) ask_frame(callback)
  return new Promise((drawn) => ask_frame(drawn))
}

const busy = (): boolean => watch.fetching > 0 || NetLoader.busy.size > 0 || PreloadTool.loading || !touch.free

/** Until nothing is on its way. What only takes time passes at once. */
async function settle(): Promise<void> {
  const end = Date.now() + LONGEST
  for (let left = REST; left > 0 && Date.now() < end; ) {
    await frame()
    if (busy()) left = REST
    else {
      clock.step(STRIDE)
      left -= STRIDE
    }
  }
}

async function tap(target: string): Promise<boolean> {
  const place = point(target) ?? leaf(target)
  if (!place) return false
  app.touch.begin(1, place.x, place.y)
  app.touch.end(1, place.x, place.y, clock.now())
  await settle()
  return true
}

const walker = {
  tap,

  /** Writes this into a field that she sees. */
  async write(target: string, text: string): Promise<boolean> {
    const field = find(target).find((node) => node instanceof TextInput)
    if (!field) return false
    field.acceptTyped(text, '')
    field.emit('focusOut')
    await settle()
    return true
  },

  /** The game goes on for so many seconds, which the server counts, too. */
  async wait(seconds: number): Promise<void> {
    for (let now = Date.now(), end = now + 1000 * seconds; now < end; ) {
      await frame()
      clock.step(Date.now() - now)
      now = Date.now()
    }
  },

  /** Past the agreement and the greetings, or to where the guide begins. */
  async enter(): Promise<void> {
    await settle()
    while (AppConfig.CURR_SCENE_ID === 'StartScreen') {
      const next = WAY_IN.find(point)
      if (next) await tap(next)
      else await settle()
    }
    for (let left = GREETINGS; left && LayerManager.popedView.size && !OZ_MARK.IN_GUIDE; left--) {
      fronts.close_pop()
      await settle()
    }
  },

  /** What she sees, once its pictures have come. */
  async look(): Promise<Sight> {
    do {
      await frame()
      draw()
    } while (waits(app.stage))
    await frame()
    still = true
    return {
      views: shown().map((view) => ({ name: view.name, text: words(view) })),
      toasts: toasts.splice(0).filter(Boolean),
      faults: watch.take(),
    }
  },
}

export type Walker = typeof walker
Object.assign(globalThis, { walker })
