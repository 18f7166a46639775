/*
 * Checks what `flaws` and `guessedPictures` report for small made-up scenes, and which harmless
 * scenes they must pass over. The table's rows hold functions, which `show` calls only once a
 * stage is open and the art is registered; it hangs the nodes into a fresh screen layer, steps the
 * game once and hands over the stage. The test on a player's name goes without `show`: it begins
 * `MyInfoView`, looks at `app.stage` and closes the view again.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { renew_layers } from '#core/views/layers'
import { app } from '#engine/app'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Rect } from '#engine/display/Rect'
import { animations } from '#engine/motion/animations'
import { tween } from '#engine/motion/tween'
import { Picture } from '#engine/pictures/Picture'
import { resources } from '#engine/pictures/resources'
import { openStage } from '#engine/testing'
import { Label } from '#engine/text/Label'
import { CompareUI } from '#ui/growth/CompareUI'
import { colors } from '#ui/theme/colors'
import { art } from '../../content/art/art'
import { cast } from '../../content/art/motion/cast'
import { member } from '../member/member'
import { flaws, guessedPictures } from './flaws'

/**
 * `more` is assigned last and wins over the defaults; two labels without it share the point 100,
 * 100 and so lie on each other.
 */
const label = (text: string, more = {}) => Object.assign(new Label(), { text, size: 30, x: 100, y: 100 }, more)
const picture = (source: string) => Object.assign(new Picture(), { source })
const veil = () => Object.assign(new Rect(), { width: 720, height: 400 })
const lacquer = () => Object.assign(veil(), { color: colors.plum })

function step(now: string, next: string): CompareUI {
  const ui = Object.assign(new CompareUI(), { width: 560, y: 400 })
  ui.set_data({ names: [now, next], lines: [] })
  return ui
}

/**
 * The clip ends at y 90 while a label stands at y 100 unless told otherwise, so such a child is
 * wholly cut away.
 */
function clipped(child: DisplayNode): Group {
  const group = Object.assign(new Group(), { clip: { x: 0, y: 0, width: 720, height: 90 } })
  group.addChild(child)
  return group
}

/**
 * In the table this node starts on the very spot of another label; that it is moving is what
 * excuses the overlap.
 */
function floating(node: DisplayNode): DisplayNode {
  tween(node).to({ y: 0 }, 1000)
  return node
}

async function show(nodes: () => DisplayNode[]) {
  const game = await openStage()
  resources.open(art)
  const group = renew_layers()._screen_g.addChild(new Group())
  for (const node of nodes()) group.addChild(node)
  game.step()
  return game.stage
}

// A row without a third entry must yield nothing. Six characters of size 30 need three lines in a
// width of 70, about 90 high where 40 are given; three characters from x 680 run to about 770.
test.each<[string, () => DisplayNode[], string?]>([
  ['a value that was not there', () => [label('银两 NaN')], 'shows a raw value'],
  ['a slot that was not filled', () => [label('第{0}名')], 'shows a raw value'],
  ['more lines than there is room for', () => [label('一二三四五六', { width: 70, height: 40 })], 'does not fit'],
  ['text beyond the edge', () => [label('一二三', { x: 680 })], 'leaves the stage'],
  ['text on text', () => [label('一二三'), label('四五', { x: 150 })], 'lies on'],
  ['ink on lacquer', () => [lacquer(), label('一二三', { textColor: colors.ink })], 'can hardly be read'],
  ['gold on lacquer', () => [lacquer(), label('一二三', { textColor: colors.gold })]],
  ['a key made of nothing', () => [picture('undefined_png')], 'no picture'],
  ['a wish made of nothing', () => [picture('figure-half_png?robe:undefined')], 'no picture'],
  ['a step that leads nowhere', () => [step('3级', '3级')], 'compares a step with itself'],
  ['a step', () => [step('3级', '4级')]],
  ['lines that touch', () => [label('一二三'), label('四五', { y: 132 })]],
  ['what is hidden', () => [label('NaN', { visible: false })]],
  ['text that something covers', () => [label('一二三'), veil(), label('四五')]],
  ['rows that are scrolled away', () => [label('一二三'), clipped(label('四五')), clipped(label('六', { y: 2000 }))]],
  ['a floating number', () => [label('一二三'), floating(label('+5'))]],
])('%s', async (_what, nodes, flaw) => {
  // The list must match as a whole: a second finding fails the row just as a missing one does.
  expect(flaws(await show(nodes))).toEqual(flaw ? [expect.stringContaining(flaw)] : [])
})

test('an intended flaw hides no other', async () => {
  // Both labels stand at the same point, which makes two findings; the pattern takes away only the
  // overlap.
  const stage = await show(() => [label('一二三'), label('NaN')])
  expect(flaws(stage, [/lies on/])).toEqual([expect.stringContaining('raw value')])
})

test('people have the longest names, and those stand in no typeface of titles', async () => {
  animations.open(cast)
  const staged = await member('MyInfoView').begin()
  const { user_name } = retrv('GameProxy')
  const before = flaws(app.stage)
  app.stage.addChild(label(user_name, { fontFamily: 'title', y: 1100 }))
  const found = flaws(app.stage)
  await staged.close()
  staged.end()
  // Compared after the view is closed, so a failure here leaves nothing open. Spreading counts the
  // name by code points, not UTF-16 units.
  expect([[...user_name].length, before]).toEqual([7, []])
  expect(found.join()).toContain('in the typeface of titles')
})

test('a misspelt key is told from those of the kit and of a family', async () => {
  const stage = await show(() => ['window_png', 'windw_png', 'item1001_png', 'thing-vase_png?id:3'].map(picture))
  expect(guessedPictures(stage)).toEqual(['windw_png'])
})
