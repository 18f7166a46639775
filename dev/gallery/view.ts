/**
 * A stage as large as the page, for one state of one entry: view.html?name=HeroTrainScreen&state=full
 * Without a name it waits for the camera, which calls `pose` for each picture.
 */
import fontFile from '@fontsource/noto-serif-sc/files/noto-serif-sc-chinese-simplified-700-normal.woff2?url'
import { channel } from '#core/config/channel'
import { app, start } from '#engine/app'
import { clock } from '#engine/clock'
import { Group } from '#engine/display/Group'
import { Rect } from '#engine/display/Rect'
import { animations } from '#engine/motion/animations'
import { resources } from '#engine/pictures/resources'
import { replaceClasses, type SkinClasses } from '#engine/skin/registry'
import type { Staged } from '#engine/skin/States'
import { loadTitleFont, writeIn } from '#engine/text/fonts'
import { colors } from '#ui/theme/colors'
import { art } from '../../content/art/art'
import { cast } from '../../content/art/motion/cast'
import { waits } from '../member/screen'
import type { Remarks } from './camera'
import { COLUMN, stand } from './column'
import { intendedOf, statesOf } from './entries'
import { flaws, guessedPictures } from './flaws'

/** ms after which opening movements are over. */
const SETTLED = 1500

/** The whole font, where the game has what its texts need: nobody waits for it to be cut again after a new text. */
const wholeFont = { url: fontFile, characters: String.fromCharCode(...Array(0x10000).keys()) }

let column: Group
let shown = { name: '', state: '' }
let staged: Staged | null = null
let game: typeof import('./game') | null = null

/** An empty column on an empty stage. */
function clear(): void {
  const { renderer, stage } = app
  app.open(renderer, { width: stage.width, height: stage.height, resolution: renderer.resolution })
  app.stage.addChild(Object.assign(new Rect(), { color: colors.plum, left: 0, right: 0, top: 0, bottom: 0 }))
  column = app.stage.addChild(Object.assign(new Group(), { width: COLUMN, top: 0, bottom: 0, horizontalCenter: 0 }))
}

async function show(name: string, state: string, version = 0): Promise<void> {
  shown = { name, state }
  column.removeChildren()
  const states = await statesOf(name, version)
  const make = state ? states[state] : Object.values(states)[0]
  if (!make) throw new Error(`${name} has no state "${state}", but ${Object.keys(states).join(', ') || 'none at all'}`)
  if (typeof make === 'function') stand(await make(), column)
  else staged = await make.begin()
}

/** Called with each module that changed. */
function reopen(changed: SkinClasses = {}): void {
  replaceClasses(changed)
  if (staged) location.reload()
  else if (shown.name) void show(shown.name, shown.state, Date.now())
}

const frame = () => new Promise<number>((drawn) => requestAnimationFrame(drawn))

/** The running game was led to its state on a clock that stands still: now it is the reader's. */
async function play_on(): Promise<void> {
  for (;;) {
    const before = await frame()
    requestAnimationFrame((now) => clock.step(Math.min(now - before, SETTLED)))
  }
}

/** Shows a state as it looks once opening movements have ended and pictures have arrived. */
async function pose(name: string, state: string): Promise<Remarks> {
  // The camera may just have changed the page's size, which the stage follows after the next frame.
  await frame()
  await frame()
  clock.manual()
  clear()
  game?.begin(app.stage.height)
  await show(name, state)
  clock.step(SETTLED)
  do await frame()
  while (waits(app.stage))
  await frame()
  const intended = await intendedOf(name)
  const look = (): Remarks => ({
    faults: flaws(app.stage, intended),
    notes: guessedPictures(app.stage).map((key) => `no family of the art knows "${key}": some thing is drawn for it`),
  })
  const ending = staged
  staged = null
  ending?.end()
  return ending ? ending.own(look) : look()
}

/** What is below the game's frame is shown also while the frame cannot be loaded. */
async function loadGame(): Promise<void> {
  try {
    game = await import('./game')
    await game.ready
    game.fill(app.stage.height)
  } catch (error) {
    console.error(error)
  }
}

async function main(): Promise<void> {
  const tw = channel.is_TW_channel()
  if (tw) writeIn('traditional')
  await start({ parent: document.body })
  resources.open(art)
  animations.open(cast)
  const { fonts } = tw ? await import('virtual:title-font/traditional') : { fonts: [wholeFont] as const }
  await Promise.all([loadTitleFont(fonts), loadGame()])
  clear()
  const query = new URLSearchParams(location.search)
  if (query.has('name')) await show(query.get('name') ?? '', query.get('state') ?? '')
  if (staged) void play_on()
  Object.assign(globalThis, { reopen, pose })
}

void main()
