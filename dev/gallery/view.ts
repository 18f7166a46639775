/** Shows one state of one entry on a stage as large as the page: view.html?name=HeroTrainScreen&state=full */
import * as titleFont from 'virtual:title-font/simplified'
import { app, start } from '#engine/app'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Rect } from '#engine/display/Rect'
import { Picture } from '#engine/pictures/Picture'
import { resources } from '#engine/pictures/resources'
import { replaceClasses, type SkinClasses } from '#engine/skin/registry'
import { loadTitleFont } from '#engine/text/fonts'
import { colors } from '#ui/theme/colors'
import { art } from '../../content/art/art'
import { statesOf } from './entries'

/** Views stand in a column of this width, also on wide stages. */
const COLUMN = 720
/** Opening movements are over by then. */
const SETTLED = 1500

const query = new URLSearchParams(location.search)
const column = Object.assign(new Group(), { width: COLUMN, top: 0, bottom: 0, horizontalCenter: 0 })

async function show(version = 0): Promise<void> {
  const states = await statesOf(query.get('name') ?? '', version)
  const make = states[query.get('state') ?? ''] ?? Object.values(states)[0]
  if (!make) throw new Error(`There is no ${query.get('name')} with a state "${query.get('state')}"`)
  const node = await make()
  column.removeChildren()
  column.addChild(node)
  if (!node.constrained && node.width < COLUMN) Object.assign(node, { horizontalCenter: 0, verticalCenter: 0 })
}

/** Called with each module that changed. */
function reopen(changed: SkinClasses = {}): Promise<void> {
  replaceClasses(changed)
  return show(Date.now())
}

/** Does a picture that can be seen still wait for its pixels? */
const waits = (node: DisplayNode): boolean =>
  node.visible &&
  (node.children.some(waits) ||
    (node instanceof Picture && !node.texture && !!node.width && resources.has(`${node.source}`)))

const frame = () => new Promise((drawn) => requestAnimationFrame(drawn))

/** Lets opening movements end and pictures arrive. */
async function settle(): Promise<void> {
  clock.step(SETTLED)
  do await frame()
  while (waits(app.stage))
  await frame()
}

async function main(): Promise<void> {
  await start({ parent: document.body, apology: 'No WebGL' })
  resources.open(art)
  await loadTitleFont(titleFont)
  app.stage.addChild(Object.assign(new Rect(), { color: colors.plum, left: 0, right: 0, top: 0, bottom: 0 }))
  app.stage.addChild(column)
  Object.assign(globalThis, { reopen })
  if (query.has('still')) clock.manual()
  await show()
  if (query.has('still')) await settle()
}

void main().finally(() => Object.assign(globalThis, { shown: true }))
