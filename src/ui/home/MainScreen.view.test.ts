/*
 * Opens the whole home screen on a test stage and checks it from outside: where entries and taps
 * lead, which ways carry red dots, where a newly opened function flies, and whether anything
 * overlaps or stays behind. `come_home` sets up the world and adds the screen, `controls` collects
 * the nodes that take taps, and `watch` records in `ways` what they cause. Tests that tap call
 * `watch` after the screen has come home, so that notices and requests of its start are not
 * counted as answers to a tap.
 */
import { beforeEach, expect, test } from 'vitest'
import { acty2_proxy } from '#activity/state/Acty2Proxy'
import { PERMANENT } from '#activity/state/entry'
import { AppConfig } from '#core/config/AppConfig'
import { facade } from '#core/facade/facade'
import { OZ_NOTICE } from '#core/names/notices'
import { http } from '#core/net/http'
import { ApiTool } from '#core/tables/ApiTool'
import { fresh_page, stand_in } from '#core/testing'
import { fit_stage } from '#core/tools/screen'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { findLeaks } from '#engine/leaks'
import { animations } from '#engine/motion/animations'
import { resources } from '#engine/pictures/resources'
import { openStage, type TestStage, tap } from '#engine/testing'
import { find_dot } from '#ui/buttons/red_dot'
import { art } from '../../../content/art/art'
import { cast } from '../../../content/art/motion/cast'
import { banners } from './banners'
import { events } from './events'
import { everyday, further } from './everyday'
import { festivities } from './festivities'
import { MainScreen } from './MainScreen'
import { offers } from './offers'
import { ALL_EVENTS, home_world } from './specimens'

let stage: TestStage
/** Where taps have led: views, requests and toasts. */
let ways: string[]

beforeEach(async () => {
  stage = await openStage(1280)
  fresh_page()
  // The plates draw their list only while this names the home screen; otherwise there would be
  // none to tap.
  AppConfig.CURR_SCENE_ID = 'MainScreen'
  resources.open(art)
  animations.open(cast)
})

/**
 * Starts an empty record and fills it from two sides: three kinds of notices, and every request
 * that goes out through `http.send`. A request is kept as "ask" with its field `t` and is never
 * answered, so nothing that waits for an answer can add to the record.
 */
function watch(): void {
  ways = []
  const { POP_VIEW, SCENE_CHANGE, SHOW_TOP_UI } = OZ_NOTICE
  facade.registerMediator({
    listNotificationInterests: () => [POP_VIEW, SCENE_CHANGE, SHOW_TOP_UI],
    handleNotification({ name, body }) {
      const { sname, text, name: view } = body as Record<string, string>
      // The notices name their target in different fields, and the first that is there counts. A
      // toast has no `sname`, so its words are kept, and the test of unbuilt ways compares them.
      ways.push(`${name} ${sname ?? text ?? view}`)
    },
  })
  http.send = ({ form = '' }) => {
    ways.push(`ask ${new URLSearchParams(form).get('t')}`)
    return { abort() {} }
  }
}

async function come_home(world: Parameters<typeof home_world>[0]): Promise<MainScreen> {
  await home_world(world)
  const screen = stage.stage.addChild(new MainScreen(undefined))
  // The screen puts part of its start off with timers, so the stage moves on before a test looks
  // at it.
  stage.step(50)
  return screen
}

test('every entry leads where it says', async () => {
  await home_world({ acts: [70, 240, 247, ...ALL_EVENTS] })
  watch()
  const found = new Map<string, string>()
  for (const entry of [...everyday(), ...further(), ...offers(), ...festivities(), ...events(), ...banners()]) {
    // Emptied for each entry, so that what is found belongs to this one alone.
    ways.length = 0
    entry.enter?.()
    clock.step(10)
    // Entries of the same name share a key: the last one's way stays, and the size checked below
    // counts names, not entries.
    found.set(entry.name, ways.join(', '))
  }
  expect(found.size).toBeGreaterThan(25)
  // An entry fails when nothing came of it, or when the first thing that came was a toast.
  expect([...found].filter(([, way]) => !way || way.startsWith(OZ_NOTICE.SHOW_TOP_UI))).toEqual([])
})

test('the activity that no server sends has words on its banner, too', async () => {
  await home_world({})
  stand_in('Acty2Proxy', Object.assign(acty2_proxy(), { acty_time: { [PERMANENT.id]: PERMANENT } }) as object)
  expect(banners().map(({ name, rest }) => [name, rest()])).toEqual([['累计充值', '长期有效']])
})

/** Everything on the home screen that takes taps: whatever it leads to. */
function controls(screen: MainScreen): DisplayNode[] {
  const { view_list, lb_list, tab_ui, ozbottom_ui, chat_ui, acty_g, top_ui } = screen
  // An index for which the list has no node drops out, so only rows that are really there are
  // counted and tapped.
  const rows = [view_list, lb_list, tab_ui.tab_list, ozbottom_ui.dock_list].flatMap((list) =>
    [...list.data.keys()].flatMap((index) => list.element(index) ?? []),
  )
  return [...rows, chat_ui.chat_b, acty_g, top_ui.tx_ui, top_ui.name_g]
}

test.each([
  [true, 'task risk_story bbu', 3],
  [false, 'task risk_story bbu', 0],
  [true, 'risk_tower', 0],
  [true, 'risk_tower risk_story', 1],
])('red dots show only on ways that lead somewhere (built: %s, waiting: %s)', async (built, waiting, dots) => {
  // The words are the names of the dots that are lit. With `risk_tower risk_story` two names are
  // lit, yet the expected count is 1, because controls are counted and not names.
  const screen = await come_home({ built, acts: [], lit: waiting.split(' ') })
  // Looks through all descendants, so a control counts once however many dots shine within it.
  const lit = (node: DisplayNode): boolean => Boolean(find_dot(node)?.visible) || node.children.some(lit)
  expect(controls(screen).filter(lit).length).toBe(dots)
})

test('while nothing is built every tap says so, and the home screen looks as it always does', async () => {
  const shown = controls(await come_home({ built: false, acts: [247, 538] }))
  watch()
  for (const node of shown) {
    ways.length = 0
    const { x, y } = node.toStage(node.width / 2, node.height / 2)
    clock.step(400)
    tap(x, y)
    // The whole record is compared: one toast, and no view or request beside it.
    expect(ways, node.name).toEqual([`${OZ_NOTICE.SHOW_TOP_UI} 该功能尚未开放`])
  }
  expect(controls(await come_home({ acts: [247, 538] })).length).toBe(shown.length)
})

test.each([
  ['ncgopen', 'show_b'],
  ['furniture', 'show_b'],
  ['cloth_space', 'show_b'],
  ['embodiment', 'dock_list.1'],
  ['xuxiu', 'tab_list.xuxiu'],
])('when %s opens, it flies to %s', async (fun, place) => {
  // The first three are found by the entry they lie in: `ncgopen` and `cloth_space` become
  // `cloth`, `furniture` becomes `hjby`, and both are expected behind the rail. `embodiment` has
  // no entry of its own and falls back to place 1 of the dock.
  const screen = await come_home({})
  const { show_b, ozbottom_ui, tab_ui } = screen
  // The place of a plate depends on which hubs are open, so it is searched by its art and not
  // written down as a number.
  const plates = tab_ui.tab_list.data as { art: string }[]
  const target = {
    show_b,
    'dock_list.1': ozbottom_ui.dock_list.element(1),
    'tab_list.xuxiu': tab_ui.tab_list.element(plates.findIndex(({ art }) => art === 'xuxiu')),
  }[place]
  let flight: unknown
  facade.registerMediator({
    listNotificationInterests: () => [OZ_NOTICE.POP_VIEW],
    handleNotification({ body }) {
      flight = (body as { param: { pos: unknown } }).param.pos
    },
  })
  screen.open_kaiqi(ApiTool.getAPINode('OPEN', { fun })?.id ?? 0)
  // Both sides take the middle of the node in stage coordinates, so the position must match
  // exactly.
  expect(flight).toEqual(target?.toStage(target.width / 2, target.height / 2))
})

test('a tap anywhere beside the further entries closes them, and does nothing else', async () => {
  const screen = await come_home({})
  const press = (node: DisplayNode) => {
    const { x, y } = node.toStage(node.width / 2, node.height / 2)
    clock.step(400)
    tap(x, y)
  }
  const { left_g, top_ui, ozbottom_ui, scene_ui } = screen
  watch()
  // These parts lie elsewhere on the screen, and a tap on the head would normally ask for the
  // player's page. The empty record at the end shows that the tap went no further than closing the
  // sheet.
  for (const elsewhere of [top_ui.ybao_ui, top_ui.tx_ui, ozbottom_ui.dock_list, scene_ui]) {
    press(screen.show_b)
    expect(left_g.visible).toBe(true)
    press(elsewhere)
    expect(left_g.visible).toBe(false)
  }
  expect(ways).toEqual([])
})

test.each([1040, 1280, 1560, 1700])('on a stage %i high nothing covers anything else', async (height) => {
  // Replaces the stage of 1280 that was opened before the test.
  stage = await openStage(height)
  fit_stage(height)
  const screen = await come_home({ acts: [247, ...ALL_EVENTS] })
  const { top_ui, rail_g, column_g, plates_g, acty_g, ozbottom_ui } = screen
  const box = (node: DisplayNode) => {
    const { x, y } = node.toStage(0, 0)
    return { name: node.name, left: x, top: y, right: x + node.width, bottom: y + node.height }
  }
  const boxes = [top_ui, rail_g, column_g, plates_g, acty_g, ozbottom_ui.dock_list].map(box)
  // Each box is compared only with those after it, so six boxes give 15 pairs and none is reported
  // twice. The comparisons are strict: boxes that merely share an edge do not meet.
  const meet = boxes.flatMap((a, place) =>
    boxes
      .slice(place + 1)
      .filter((b) => a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom)
      .map((b) => [a, b]),
  )
  expect(meet).toEqual([])
  for (const { left, top, right, bottom } of boxes)
    expect(left >= 0 && top >= 0 && right <= 720 && bottom <= height).toBe(true)
})

test('coming home again and again leaves nothing behind', async () => {
  await home_world({ acts: [247, ...ALL_EVENTS] })
  const visit = async () => {
    const screen = stage.stage.addChild(new MainScreen(undefined))
    stage.step(30)
    screen.removeSelf()
    // The stage moves on after the removal too, so that work put off to a later frame can end
    // before leaks are counted.
    stage.step(30)
  }
  expect(await findLeaks(visit, 50)).toEqual({})
})
