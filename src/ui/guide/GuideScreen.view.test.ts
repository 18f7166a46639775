/*
 * Runs the guide over a scene of plain rectangles and checks where a tap counts, that the guide
 * ends when controls, views or answers fail to come, and that the player is not held up for long.
 * A test hands its steps to begin, which fills the tables and starts the guide; follow then makes
 * one move as the player, and robot repeats it and measures the waiting. Controls write their
 * names to pressed, and http.send takes its replies from answer; both are set anew before each
 * test.
 */
import { beforeEach, expect, test } from 'vitest'
import { generator } from '#core/chance'
import { build } from '#core/config/build'
import { register_proxy } from '#core/facade/proxies'
import { GuideCommand } from '#core/guide/GuideCommand'
import { GuideProxy } from '#core/guide/GuideProxy'
import { OZ_MARK } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { http } from '#core/net/http'
import { cs_data } from '#core/net/NetLoader'
import type { Rows } from '#core/tables/rows/Rows'
import { set_table } from '#core/tables/testing'
import { stand_in } from '#core/testing'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { layers } from '#core/views/layers'
import type { AnyView } from '#core/views/names'
import { view_queue } from '#core/views/view_queue'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { dispatch } from '#engine/display/dispatch'
import { Rect } from '#engine/display/Rect'
import { TouchEvent } from '#engine/display/TouchEvent'
import { List } from '#engine/kit/List'
import { ListItem } from '#engine/kit/ListItem'
import { Scroller } from '#engine/kit/Scroller'
import type { Skin } from '#engine/skin/Skin'
import { tap } from '#engine/testing'
import { AlertView } from '../base/AlertView'
import { BasicView } from '../base/BasicView'
import { open_game, pass } from '../base/testing'
import { GuideScreen } from './GuideScreen'

/** What was pressed. */
let pressed: string[]
/** What the server answers, after so many ms. Undefined: the line is cut. Null: silence. */
let answer: () => readonly [text: string | null | undefined, after: number]

/**
 * The numbers expected below rest on this size: the hole adds 6 on each side of 120 by 60 and is
 * 132 by 72.
 */
const box = (x: number, y: number, name = ''): Rect => Object.assign(new Rect(), { x, y, width: 120, height: 60, name })

class Row extends ListItem<{ name: string }> {
  ok_b = this.addChild(box(0, 20))
  constructor() {
    super()
    Object.assign(this, { width: 200, height: 100 })
  }
  protected override onAdded(): void {
    super.onAdded()
    this.ok_b.on('touchTap', () => pressed.push(`${this.data?.name}.ok`))
  }
}

/**
 * Thirty rows of height 100 in a scroller 300 high: row17 has to be scrolled into sight before a
 * tap can reach it.
 */
const NAMES = Array.from({ length: 30 }, (_, row) => ({ name: `row${row}` }))

/** A scene with controls of several kinds. */
class Home extends BasicView {
  static override readonly S_NAME = 'HomeScreen'
  static override readonly skin: Skin = { name: '' }
  go_b = this.control('go', 300, 500)
  /**
   * Listens for touchEnd, unlike the other controls, so the guide must press this kind, too.
   */
  pssb_b = this.control('pssb', 500, 700, 'touchEnd')
  ask_b = this.control('ask', 20, 900, 'touchTap', () => cs_data({ t: 7000 }))
  bag_b = this.control('bag', 200, 900, 'touchTap', () => Tools.pop_view('Bag' as AnyView))
  far_b = this.control('far', 380, 900, 'touchTap', () => Tools.pop_view('Far' as AnyView))
  scroller = Object.assign(new Scroller(), { x: 20, y: 100, width: 200, height: 300 })
  list = this.scroller.addChild(new List<{ name: string }>())

  override init_view(): void {
    this.addChild(this.scroller)
    Object.assign(this.list, { renderer: Row, data: NAMES })
    this.list.on('itemTap', () => pressed.push('list'))
    Tools.notice(OZ_NOTICE.GET_GUIDE, { sname: 'HomeScreen' })
  }

  private control(
    name: string,
    x: number,
    y: number,
    type: 'touchTap' | 'touchEnd' = 'touchTap',
    act = () => {},
  ): Rect {
    const node = this.addChild(box(x, y, name))
    node.on(type, () => {
      pressed.push(name)
      act()
    })
    return node
  }
}

class Away extends BasicView {
  static override readonly S_NAME = 'AwayScreen'
  static override readonly skin: Skin = { name: '' }
}

/**
 * With needs, the pop-up asks the server first and may come late or not at all.
 */
const popup = (S_NAME: string, needs: string[] = []) =>
  class extends AlertView {
    static override readonly S_NAME = S_NAME
    static override readonly skin: Skin = { name: '' }
    static override oz_support = () => needs
  }

type Step = Partial<Rows['GUIDESTEP']>

/** The game begins with these steps, one after the other. */
async function begin(steps: readonly Step[]): Promise<void> {
  const pops = { Bag: popup('Bag'), Far: popup('Far', ['data.7100']) }
  await open_game({ GuideScreen, HomeScreen: Home, AwayScreen: Away, ...pops }, [GuideCommand])
  stand_in('GameProxy', { user_lv: 1 })
  const guide = new GuideProxy()
  register_proxy('GuideProxy', guide)
  set_table('GUIDEINFO', [{ id: 1, gid: 1, type: 0, can_skip: 1, jqid: 'all', scene: 'HomeScreen', condition: '' }])
  const plain = { gkey: 'all', scene: 'HomeScreen', through: 1, get_guide: 1, wait: '', offset: '', msg_pos_offset: '' }
  // A step overrides the plain values, except that its id is its place in the list: the first is
  // 0.
  set_table(
    'GUIDESTEP',
    steps.map((step, id) => ({ ...plain, res: '', msg: 'Here!', ...step, id })),
  )
  // Who comes from the start screen would be led home first.
  build.CURR_SCENE_ID = 'Elsewhere'
  // Not zero, so the loop in robot runs; the tests take 0 as the sign that the guide has ended.
  OZ_MARK.IN_GUIDE = 5
  guide.init_guide_info()
  guide.get_guide()
  await pass(1500)
}

const mask = (): GuideScreen | null => layers().mask_g.getChildByName('GuideScreen') as GuideScreen | null

const middle = (node: DisplayNode) => node.toStage(node.width / 2, node.height / 2)

/** The player reads what has gone wrong, taps the hole, and closes what the guide has opened. False: there was nothing. */
function follow(): boolean {
  const alert = layers().alert_g.getChildAt(0)
  const shown = mask()
  // An alert comes first, then the hole, then an open pop-up. One call does only one of these, so
  // that time can pass between the moves.
  if (alert instanceof AlertView && alert.ok_b) dispatch(alert.ok_b, new TouchEvent('touchTap'))
  else if (shown?.mask_g.visible) {
    const { x, y } = middle(shown.hole_r)
    tap(x, y)
  } else if (LayerManager.popedView.size) Tools.close_pop()
  else return false
  return true
}

/** Can the player reach the scene's own controls? */
function is_free(): boolean {
  const home = LayerManager._screen_g.getChildAt(0)
  // The point lies inside go_b, which spans 300 to 420 by 500 to 560. If the mask or a pop-up
  // covers it, the hit test finds something else.
  return app.touch.enabled && home instanceof Home && app.stage.hitTest(310, 510) === home.go_b
}

/** Follows the guide to its end. Answers for how long at a time the player could do nothing, though nothing was loading. */
async function robot(): Promise<number> {
  let longest = 0
  // At most 600 turns of 400 ms, or 240 s of game time, so a guide that hangs leaves the loop with
  // IN_GUIDE still set.
  for (let turn = 0, stuck = 0; turn < 600 && OZ_MARK.IN_GUIDE; turn++) {
    // The call of follow stands first because it acts; the other two only look. Each idle turn
    // adds 400 and any other sets the sum back to 0: nine idle turns in a row make 3600, which is
    // still below PAUSE, and ten are too many.
    stuck = follow() || is_free() || view_queue.loadScreen ? 0 : stuck + 400
    longest = Math.max(longest, stuck)
    await pass(400, 100)
  }
  return longest
}

/** Longest time in ms between two steps in which the player's taps are caught. */
const PAUSE = 4000

beforeEach(() => {
  pressed = []
  answer = () => ['{"ret":0}', 100]
  http.send = (_, done) => {
    const [text, after] = answer()
    // Null sets no timer, so done is never called; undefined is handed to done as it is. The text
    // is drawn when the request goes out, not when the timer fires.
    const timer = text === null ? 0 : clock.after(after, () => done(text))
    return { abort: () => clock.cancel(timer) }
  }
})

test.each([
  ['s|go_b', ['go']],
  ['s|pssb_b', ['pssb']],
  ['s|list|2', ['list']],
  ['s|list|-1', ['list']],
  ['s|list|row17', ['list']],
  ['s|list|3|ok_b', ['row3.ok', 'list']],
  ['p|HomeScreen|go_b|this', ['go']],
])('the hole of %s lies on its control, and only a tap there counts', async (touchrect, expected) => {
  await begin([{ touchrect }])
  const shown = mask()
  if (!shown) throw new Error('There is no mask')
  const { x, y } = middle(shown.hole_r)
  for (const [left, top] of [
    [710, 1270],
    [x + shown.hole_r.width, y],
  ] as const) {
    // Both taps lie beside the hole. For go_b it runs from 294 to 426 with its middle at 360, so
    // the second tap lands at 492, which is 66 past the edge.
    tap(left, top)
    await pass(400)
  }
  expect(pressed).toEqual([])
  tap(x, y)
  await pass(400)
  expect([pressed, OZ_MARK.IN_GUIDE, mask()]).toEqual([expected, 0, null])
})

test.each([
  ['beyond the column', 1580, 72],
  ['that reaches to the edge of the screen', 1620, 46],
])('on a long phone the hole shows all of a control %s', async (_, y, height) => {
  await begin([{ touchrect: 's|go_b' }])
  app.resize({ width: 720, height: 1760, resolution: 0.25 })
  const home = LayerManager._screen_g.getChildAt(0) as Home
  home.go_b.y = y
  await pass(400)
  // In the mask's coordinates the screen ends at 1660. A control at 1580 fits with its margins,
  // from 1574 to 1646, and keeps 72; one at 1620 would reach 1686 and is cut to 1660 - 1614 = 46.
  expect(mask()?.hole_r).toMatchObject({ y: y - 6, height })
})

test.each(['s|this', 's|go_b'])('where %s is only explained, a tap on the words goes on, too', async (touchrect) => {
  // With through at 0 a tap on the cover is treated like one in the hole, and the step is passed
  // without the control being pressed.
  await begin([{ touchrect, through: 0 }])
  const { x, y } = middle((mask() as GuideScreen).word_t)
  tap(x, y)
  await pass(400)
  expect([OZ_MARK.IN_GUIDE, pressed]).toEqual([0, []])
})

const THROUGH_ASK = { touchrect: 's|ask_b', wait: 'api|7000' }

test.each<[string, Step, (string | null | undefined)?]>([
  ['a control', { touchrect: 's|nothing_b' }],
  ['a view', { touchrect: 's|ok_b', scene: 'Bag' }],
  ['a pop-up', { touchrect: 's|go_b', wait: 'view|Bag' }],
  ['the data of a pop-up', { touchrect: 's|far_b', wait: 'view|Far' }, undefined],
  ['an answer', THROUGH_ASK, null],
  ['a good answer', THROUGH_ASK, '{"ret":-1}'],
  ['word from a view', { touchrect: 's|go_b', wait: 'local_notice|ready' }],
])('%s that does not come holds nobody up', async (_, step, text = '{"ret":0}') => {
  await begin([step, { touchrect: 's|pssb_b' }])
  // Changed only after begin, so the game opens with good answers.
  answer = () => [text, 100]
  expect(await robot()).toBeLessThan(PAUSE)
  await pass(PAUSE)
  expect([OZ_MARK.IN_GUIDE, pressed.at(-1), is_free()]).toEqual([0, 'pssb', true])
  await pass(100_000, 1000)
  follow()
})

/** She goes to another scene. Answers where she is after a while. */
async function leave(): Promise<string> {
  Tools.scene_change('AwayScreen' as AnyView)
  await pass(4000)
  return build.CURR_SCENE_ID
}

test('who has gone elsewhere before she saw a step is led back to it', async () => {
  await begin([{ touchrect: 's|go_b' }])
  expect([await leave(), mask()?.mask_g.visible]).toEqual(['HomeScreen', true])
  follow()
  await pass(400)
  expect([pressed, OZ_MARK.IN_GUIDE]).toEqual([['go'], 0])
})

test('who goes elsewhere again and again is left in peace', async () => {
  await begin([{ touchrect: 's|go_b' }, { touchrect: 's|pssb_b' }, { touchrect: 's|this' }])
  // She is led back twice; the third departure ends the guide, though none of its three steps was
  // followed.
  const places = [await leave(), await leave(), await leave(), await leave()]
  expect([places, OZ_MARK.IN_GUIDE]).toEqual([['HomeScreen', 'HomeScreen', 'AwayScreen', 'AwayScreen'], 0])
})

test('a step waits until the player has closed what it opened, also when that happens at once', async () => {
  await begin([{ touchrect: 's|bag_b', wait: 'view|Bag' }, { touchrect: 's|go_b' }])
  follow()
  await pass(20_000, 500)
  // Bag has opened, as the step wanted, yet the mask stays hidden for the 20 s that it lies there.
  expect([mask()?.mask_g.visible, LayerManager.popedView.size]).toEqual([false, 1])
  Tools.close_pop('Bag' as AnyView)
  await pass(200)
  expect(mask()?.mask_g.visible).toBe(true)
  follow()
  await pass(200)
  expect(pressed).toEqual(['bag', 'go'])
})

/**
 * Besides steps that work, some point at a missing control, at the view or at nothing, and some
 * wait for what may not come.
 */
const STEPS: Step[] = [
  ...['s|go_b', 's|list|row17', 's|nothing_b', 's|this', ''].map((touchrect) => ({ touchrect })),
  ...[{ touchrect: 's|bag_b', wait: 'view|Bag' }, { touchrect: 's|far_b', wait: 'view|Far' }, THROUGH_ASK],
  ...[{ touchrect: 's|bag_b' }, { touchrect: 's|ask_b' }, { touchrect: 's|go_b', wait: 'local_notice|ready' }],
]
const ANSWERS = ['{"ret":0}', '{"ret":0}', '{"ret":-1}', '<html>', undefined, null]

test.each(Array.from({ length: 20 }, (_, seed) => seed))(
  'whatever is lost on the way, the guide comes to its end: %i',
  async (seed) => {
    // The same seed gives the same draws, so a run that fails can be repeated by its number.
    const random = generator(seed)
    const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)] as T
    const steps = Array.from({ length: 8 }, () => pick(STEPS))
    await begin(steps)
    // Drawn anew for each request. A delay may come close to 5000 ms, which is longer than PAUSE,
    // so an answer can arrive after the guide has gone on.
    answer = () => [pick(ANSWERS), random() * 5000]
    expect(await robot()).toBeLessThan(PAUSE)
    expect(OZ_MARK.IN_GUIDE).toBe(0)
    // Late answers can still open something after the end; another 200 s of moves clears it away
    // before the last look.
    for (let second = 0; second < 200; second++) {
      follow()
      await pass(1000, 1000)
    }
    expect(is_free()).toBe(true)
  },
)
