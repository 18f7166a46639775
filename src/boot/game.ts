import { AppTool } from '#core/app'
import { channel } from '#core/config/channel'
import { oz_get_opt } from '#core/config/options'
import { prepare_commands } from '#core/facade/commands'
import { register_proxy } from '#core/facade/proxies'
import { addPhoneListener } from '#core/host/AppNativeTool'
import { entries, on_pause, on_resume } from '#core/host/entries'
import { call_external } from '#core/host/external'
import { LoginCommand } from '#core/host/login'
import { recover } from '#core/host/recover'
import { NetCommand } from '#core/net/NetCommand'
import { pack } from '#core/pack'
import { Lang } from '#core/tables/Lang'
import { load_texts } from '#core/tables/load'
import { resource } from '#core/tools/exists'
import { fit_stage } from '#core/tools/screen'
import { LayerCommand } from '#core/views/LayerCommand'
import { LayerManager } from '#core/views/LayerManager'
import { views } from '#core/views/registry'
import { app, start } from '#engine/app'
import { clock } from '#engine/clock'
import { startEarly } from '#engine/pictures/early'
import { resources } from '#engine/pictures/resources'
import { writeIn } from '#engine/text/fonts'
import { GameCommand } from '#player/state/GameCommand'
import { game_proxy } from '#player/state/GameProxy'
import { LetterboxUI } from '#ui/loading/LetterboxUI'
import { PopLoading } from '#ui/loading/PopLoading'
import { StartScreen } from '#ui/login/StartScreen'
import { UserAgreementAlert } from '#ui/login/UserAgreementAlert'
import { AlertTip } from '#ui/tips/AlertTip'
import { ToastUI } from '#ui/tips/ToastUI'
import { art } from '../../content/art/art'
import { take_skins } from './skins'

/** Views of the first download; all others are fetched when they are asked for. */
const FIRST = { AlertTip, LetterboxUI, PopLoading, StartScreen, ToastUI, UserAgreementAlert }

/** ms until the texts are asked for again. */
const AGAIN = 4000

/** The first large picture. */
const COVER = 'scene-cover_jpg'

/** Once its cover stands, the first screen waits no longer for its other pictures, in ms. */
const LONGEST = 3000

/**
 * So long the GPU may take to come back, in ms. Browsers keep it from a hidden page: only the time counts in which she sees the
 * page, for the game's clock stands still while it is hidden.
 */
const GPU_BACK = 10_000

/** The page's own colour: a message that comes before the first screen does not stand on black. */
const NIGHT = 0x3e2448

/** Without a host the page logs its own member in. */
const ts_initgame = (): void => entries.initgame({ id: String(oz_get_opt('mid')) })

/** What the host page may call, unless it has functions of these names itself. */
function answer_host(): void {
  const page = globalThis as unknown as Record<string, unknown>
  page.Main = entries
  page.ts_initgame = ts_initgame
  page.getmidbyoid ??= ts_initgame
}

const pause = (ms: number): Promise<void> => new Promise((done) => clock.after(ms, done))
const next_frame = (): Promise<void> => pause(0)

/** Nothing can be shown without them: after each failure, which the player is told, they are asked for again. */
async function load_first_texts(told: () => void): Promise<void> {
  while (!(await load_texts())) {
    told()
    await pause(AGAIN)
  }
}

/** Shows the first screen once its pictures stand, and resolves when a frame has shown it. */
async function first_look(reveal: () => void): Promise<void> {
  await resources.load(COVER, 1)
  const end = clock.now() + LONGEST
  // The others are asked for when the screen is first laid out.
  do await next_frame()
  while (resources.workshop?.busy && clock.now() < end)
  reveal()
  await next_frame()
}

/** The game takes the place of the page's own picture and words once it has something to show, and only while it can draw. */
const sight = { has_begun: false, can_draw: false }

function look(parent: HTMLElement, change: Partial<typeof sight>): void {
  Object.assign(sight, change)
  app.covered = !(sight.has_begun && sight.can_draw)
  parent.classList.toggle('drawn', !app.covered)
  // Until the next frame she would see an empty canvas.
  if (!app.covered) app.draw()
}

/**
 * Without a GPU nothing is drawn: what PixiJS builds then stays broken. After several crashes a browser no longer gives it back to
 * this page.
 */
function watch_gpu(parent: HTMLElement): void {
  let timer = 0
  app.stage.on('lost', () => {
    look(parent, { can_draw: false })
    timer = clock.after(GPU_BACK, recover, null, 'blank')
  })
  app.stage.on('restored', () => {
    clock.cancel(timer)
    look(parent, { can_draw: true })
  })
  look(parent, { can_draw: true })
}

async function start_engine(parent: HTMLElement): Promise<void> {
  const pictures = await startEarly(art)
  writeIn(channel.is_TW_channel() ? 'traditional' : 'simplified')
  await start({ parent, background: NIGHT }).catch((error) => {
    recover('blank')
    throw error
  })
  watch_gpu(parent)
  resources.open(pictures)
  void resources.load(COVER, 1)
  resource.has = (key) => resources.has(key)
  fit_stage(app.stage.height)
  app.stage.on('resize', () => fit_stage(app.stage.height))
  app.stage.on('pause', on_pause)
  app.stage.on('resume', () => on_resume((name) => LayerManager.popedView.has(name)))
}

/** The rest of the art comes along, while she looks at the start screen: asking for one small picture of it fetches all. */
async function fetch_pack(): Promise<void> {
  const { open_pack } = await import('./pack')
  void resources.load('thing-ingot_png')
  await open_pack()
}

/** From the page to the first screen. */
export async function run(parent: HTMLElement): Promise<void> {
  register_proxy('GameProxy', game_proxy())
  prepare_commands([NetCommand, LayerCommand, LoginCommand, GameCommand])
  for (const [name, view] of Object.entries(FIRST)) views.add(name, view)
  // Until there is a message or the start screen, whose picture then asks for the pack, the page shows its own.
  const reveal = (): void => look(parent, { has_begun: true })
  pack.due = new Promise((seen) => {
    pack.fetch = async () => {
      // The pack's code would hold up that frame.
      await first_look(reveal)
      seen(null)
      await fetch_pack()
    }
  })
  answer_host()
  const texts = load_first_texts(reveal)
  await start_engine(parent)
  addPhoneListener()
  call_external('oz_first_load')
  await AppTool.init_engine()
  await Promise.all([texts, take_skins()])
  document.title = Lang.game_name
  await AppTool.add_popload()
}
