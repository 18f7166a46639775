/*
 * Checks the functions that drawing.ts adds to `Tools`, on a test stage whose time moves only by
 * `step` or `pass`. One test asks for the state of views, the other two watch animations: gleams
 * that follow each other, and figures in list rows that halt during a drag. Positions and speeds
 * are read from the nodes themselves.
 */
import { expect, test } from 'vitest'
import { load_tools, Tools } from '#core/tools/Tools'
import type { AnyView } from '#core/views/names'
import type { ViewClass } from '#core/views/registry'
import { Group } from '#engine/display/Group'
import { List } from '#engine/kit/List'
import { ListItem } from '#engine/kit/ListItem'
import { Scroller } from '#engine/kit/Scroller'
import { animations } from '#engine/motion/animations'
import { resources } from '#engine/pictures/resources'
import type { Skin } from '#engine/skin/Skin'
import { openStage, type TestStage } from '#engine/testing'
import { art } from '../../../content/art/art'
import { cast } from '../../../content/art/motion/cast'
import { AlertView } from './AlertView'
import { BasicView } from './BasicView'
import { open_game, pass } from './testing'

const specimen = (S_NAME: string, Base: typeof BasicView): ViewClass =>
  class extends Base {
    static override readonly S_NAME = S_NAME
    static override readonly skin: Skin = { name: '' }
  }

async function open_with(figure: string): Promise<TestStage> {
  const stage = await openStage()
  resources.open(art)
  animations.open(cast)
  await animations.load(figure)
  return stage
}

test('whoever asks learns which views show', async () => {
  await load_tools()
  await open_game({
    OneScreen: specimen('OneScreen', BasicView),
    Some: specimen('Some', AlertView as typeof BasicView),
  })
  const answers = () => [
    Tools.check_view_state('OneScreen'),
    Tools.check_view_state('Some', 'alert'),
    Tools.check_view_state('', 'alert'),
  ]
  Tools.scene_change('OneScreen' as AnyView)
  await pass(100)
  // Nothing has opened `Some` yet, so the lookup by name finds no child and gives undefined. The
  // empty name asks for any visible pop-up, which is a plain false.
  expect(answers()).toEqual([true, undefined, false])
  Tools.pop_view('Some' as AnyView)
  await pass(100)
  expect(answers()).toEqual([true, true, true])
})

test('gleams follow each other and go; none for a view that has gone meanwhile', async () => {
  const { stage, step } = await open_with('fasj')
  const view = stage.addChild(new BasicView(undefined))
  const group = view.addChild(new Group())
  const places = () => group.children.map(({ x, y }) => [x, y])
  // Stepping fires the timer for the next gleam, but the gleam itself comes from a promise. The
  // real timeout gives that promise its turn before the places are read.
  const next = async (ms: number) => {
    step(ms)
    await new Promise((done) => setTimeout(done))
  }
  await Tools.show_jl_ef(view, group, [
    { x: 0, y: 0 },
    { x: 100, y: 0 },
  ])
  // The point 0, 0 moved by the 20, 24 that lead to the middle of a gleam. The second point gives
  // 100 + 20 = 120, and its gleam starts 300 ms later.
  expect(places()).toEqual([[20, 24]])
  await next(300)
  expect(places()).toContainEqual([120, 24])
  await next(5000)
  expect(places()).toEqual([])

  const late = Tools.show_jl_ef(view, group, [{ x: 0, y: 0 }])
  // The view goes while the animation is still awaited. The request then yields nothing, so no
  // gleam is added and no further one is scheduled.
  view.removeSelf()
  await late
  expect(places()).toEqual([])
})

test('the figures of a list stand still while a finger moves it', async () => {
  const { stage } = await open_with('role1')
  class Row extends ListItem<number> {
    readonly figure = animations.make('role1')
    protected override onAdded(): void {
      if (this.figure) this.addChild(this.figure)
    }
  }
  const view = stage.addChild(new BasicView(undefined))
  const scroller = view.addChild(Object.assign(new Scroller(), { width: 100, height: 100 }))
  const list = scroller.addChild(Object.assign(new List<number>(), { renderer: Row, data: [1, 2] }))
  // The list must have made its rows before their figures can be read or halted.
  stage.validateNow()
  const speeds = () => [0, 1].map((place) => (list.element(place) as Row).figure?.timeScale)
  Tools.show_lis(view, list)
  scroller.emit('changeStart')
  expect(speeds()).toEqual([0, 0])
  scroller.emit('changeEnd')
  // Each figure gets back the speed noted when the drag began, here 1.
  expect(speeds()).toEqual([1, 1])
})
