/** Shows one state of one entry: view.html?name=HeroTrainScreen&state=full&width=720&height=1280 */
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Rect } from '#engine/display/Rect'
import { createRenderer } from '#engine/display/renderer'
import { Stage } from '#engine/display/Stage'
import { colors } from '#ui/theme/colors'
import { statesOf } from './entries'

/** Views stand in a column of this width, also on wide stages. */
const COLUMN = 720
/** Opening movements are over by then. */
const SETTLED = 1500

const query = new URLSearchParams(location.search)
const width = Number(query.get('width') ?? COLUMN)
const height = Number(query.get('height') ?? 1280)
const still = query.has('still')

const stage = new Stage(width, height)
stage.addChild(Object.assign(new Rect(), { color: colors.plum, width, height }))
const column = stage.addChild(Object.assign(new Group(), { width: COLUMN, height, horizontalCenter: 0 }))

async function show(version = 0): Promise<void> {
  const states = await statesOf(query.get('name') ?? '', version)
  const make = states[query.get('state') ?? ''] ?? Object.values(states)[0]
  if (!make) throw new Error(`There is no ${query.get('name')} with a state ${query.get('state')}`)
  const node: DisplayNode = await make()
  column.removeChildren()
  column.addChild(node)
  if (!node.constrained && node.width < COLUMN) Object.assign(node, { horizontalCenter: 0, verticalCenter: 0 })
}

async function main(): Promise<void> {
  const canvas = document.body.appendChild(document.createElement('canvas'))
  const renderer = await createRenderer({ canvas, width, height, resolution: devicePixelRatio })
  if (still) clock.manual()
  await show()
  if (still) clock.step(SETTLED)
  let last = performance.now()
  const frame = (now: number) => {
    clock.frame(now - last)
    last = now
    stage.update()
    if (stage.view) renderer.render(stage.view)
    requestAnimationFrame(frame)
  }
  requestAnimationFrame(frame)
  Object.assign(globalThis, { reopen: () => show(performance.now()), shown: true })
}

void main()
