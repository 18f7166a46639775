import { beforeEach, expect, test } from 'vitest'
import { find_later, first } from '#boot/found'
import { facade } from '#core/facade/facade'
import { add_rows } from '#core/facade/rows'
import { OZ_MARK } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { fresh_page, stand_in } from '#core/testing'
import { server } from '#core/time'
import { fit_stage } from '#core/tools/screen'
import { Tools } from '#core/tools/Tools'
import { views } from '#core/views/registry'
import { app } from '#engine/app'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { animations } from '#engine/motion/animations'
import { resources } from '#engine/pictures/resources'
import { openStage, type TestStage, tap } from '#engine/testing'
import type { HubBuildingUI } from '#ui/buttons/HubBuildingUI'
import { art } from '../../../content/art/art'
import { cast } from '../../../content/art/motion/cast'
import { BasicView } from '../base/BasicView'
import { open_content } from '../testing'
import { JingChengScreen } from './JingChengScreen'
import { season_note } from './seasons'

/**
 * The expected lists below match these keys by position, so the order must stay the same in all of
 * them.
 */
const KEYS = ['lduo', 'tm', 'wulin', 'jjc', 'xbs', 'tower', 'wsfang', 'sidestory']
/**
 * No view stands for the side stories, so even a player of level 60 is told there that the feature
 * isn't open yet. The arena has two, one for use within guides.
 */
const VIEWS = `LDMainScreen TempleScreen JFSFubenScreen JJCEnter JJCNewMainScreen XBSScreen PickStarScreen WSFScreen`
const HOUR = 3600
const DAY = 24 * HOUR

let stage: TestStage
let lit: string[]
/** Views, requests and toasts that taps have asked for. */
let ways: string[]

beforeEach(async () => {
  stage = await openStage()
  // a Wednesday at noon
  fresh_page([], Date.UTC(2024, 4, 8, 12))
  resources.open(art)
  animations.open(cast)
  await open_content()
  views.only(Object.fromEntries(VIEWS.split(' ').map((name) => [name, BasicView])))
  lit = []
  ways = []
  stand_in('DataProxy', {
    get_currency: () => 0,
    check_wbshare_info: () => false,
    get_tishi: (key: string) => Number(lit.includes(key)),
  })
  stand_in('Acty2Proxy', { get_blood: () => null })
  stand_in('ActyProxy', { acty_time: {} })
  stand_in('JingJiProxy', {})
  // Whoever owns a house brings the way into it.
  for (const { places } of Object.values({ ...first, ...(await find_later()) })) add_rows({ places })
  // These three notices carry scenes, pop-ups and toasts. Since their bodies differ, the first of
  // sname, text and name that is there is recorded.
  const { POP_VIEW, SCENE_CHANGE, SHOW_TOP_UI } = OZ_NOTICE
  facade.registerMediator({
    listNotificationInterests: () => [POP_VIEW, SCENE_CHANGE, SHOW_TOP_UI],
    handleNotification({ body }) {
      const { sname, text, name } = body as Record<string, string>
      ways.push(sname ?? text ?? name ?? '')
    },
  })
})

/**
 * A second visit lays a new city over the first within the same test.
 */
function visit(user_lv: number, param?: ConstructorParameters<typeof JingChengScreen>[0]): JingChengScreen {
  stand_in('GameProxy', { user_lv } as object)
  const city = stage.stage.addChild(new JingChengScreen(param))
  stage.step(50)
  return city
}

const building = (city: JingChengScreen, key: string): HubBuildingUI => city.parts[`pssb${key}`] as HubBuildingUI

/**
 * Emptying `ways` first leaves only what this tap has caused. The tap goes to the middle of the
 * node in stage coordinates, so anything lying over it would catch the tap instead.
 */
function press(node: DisplayNode): string[] {
  ways = []
  stage.step(400)
  const { x, y } = node.toStage(node.width / 2, node.height / 2)
  tap(x, y)
  return ways
}

const SCENES = [
  'LDMainScreen',
  'TempleScreen',
  'JFSFubenScreen',
  'JJCEnter',
  'XBSScreen',
  'PickStarScreen',
  'WSFScreen',
]
/**
 * On level 20 the temple and the arena are open already and lead on; the other six answer with the
 * level they need.
 */
const CLOSED = [
  ...['掠夺将在女皇25级开启', 'TempleScreen', '武林盟会将在女皇36级开启', 'JJCEnter'],
  ...['巡边将在女皇35级开启', '摘星楼将在女皇24级开启', '问书阁将在女皇40级开启', '外传将在女皇30级开启'],
]
/**
 * The same six show a short note, while the two open ones have an empty one, as no season runs.
 */
const NOTES = ['25级开启', '', '36级开启', '', '35级开启', '24级开启', '40级开启', '30级开启']

test.each([
  [60, [...SCENES, '该功能尚未开放'], KEYS.map(() => '')],
  [20, CLOSED, NOTES],
])('on level %i taps lead to what is open, and the rest says from when on', (level, scenes, notes) => {
  const city = visit(level)
  expect(KEYS.map((key) => building(city, key).note_t.text)).toEqual(notes)
  expect(KEYS.map((key) => press(building(city, key).name_g).join())).toEqual(scenes)
})

test.each([
  ['outside guides', 0, 0, 'JJCEnter'],
  ['when a guide shows the choice', 20, 660, 'JJCEnter'],
  ['during any other guide', 5, 40, 'JJCNewMainScreen'],
])('the arena %s', (_, IN_GUIDE, guide_id, expected) => {
  // The city is built before the guide is set, so the test also shows that the arena chooses its
  // way at the tap.
  const city = visit(30)
  Object.assign(OZ_MARK, { IN_GUIDE })
  stand_in('GuideProxy', { guide_id })
  expect(press(building(city, 'jjc').name_g)).toEqual([expected])
})

test('a building is lit while something waits there, and goes out by itself; one that leads nowhere never is', () => {
  let city = visit(20)
  const shown = () => KEYS.filter((key) => building(city, key).data?.ts)
  // One dot each for the arena, the guild of fighters and the side stories. On level 20 only the
  // arena is open; on level 60 the second lights up as well, but the side stories have no view to
  // lead to.
  lit = ['risk_kfjjc3', 'risk_wlm', 'risk_story']
  facade.sendNotification(OZ_NOTICE.XIAOHONGDIAN)
  expect(shown()).toEqual(['jjc'])
  city = visit(60)
  facade.sendNotification(OZ_NOTICE.XIAOHONGDIAN)
  expect(shown()).toEqual(['wulin', 'jjc'])
  lit = []
  // No dot is lit any more, so the arena shines because of the flag alone.
  stand_in('JingJiProxy', { kfjjc_flag: true })
  facade.sendNotification(OZ_NOTICE.XIAOHONGDIAN)
  expect(shown()).toEqual(['jjc'])
})

// The columns are the hour, the days since the season began, and the words for patrol, library and
// tower.
test.each([
  ['before it', 12, -2, ['未开启', '未开启', '休战中']],
  ['by day', 12, 1, ['进行中', '进行中', '进行中']],
  ['at night', 3, 1, ['未开启', '进行中', '休战中']],
  ['when it is over', 12, 11, ['休赛期', '已结束', '展示期']],
  ['when nobody remembers it', 12, 13, [undefined, undefined, undefined]],
])('a season %s', (_, hour, day, words) => {
  // Takes midnight UTC of the current day and moves it so that `hour` is the hour in the zone that
  // shiqu gives: for hour 12 and a shiqu of 8 it is 04:00 UTC.
  const now = Math.floor(Tools.s_time / DAY) * DAY + (hour - Tools.shiqu) * HOUR
  server.follow(now)
  // A season lasts ten days and is shown for two more. With day 11 it ended yesterday and is shown
  // until tomorrow; with day 13 even that ended a day ago; with day -2 it begins in two days.
  const run = { startTime: now - day * DAY, endTime: now + (10 - day) * DAY, show_endTime: now + (12 - day) * DAY }
  stand_in('ActyProxy', { acty_time: { 273: run, 525: run, 537: run } } as object)
  expect(['xbs', 'wsfang', 'tower'].map((key) => season_note(key)[0])).toEqual(words)
})

test('who comes for a pop-up gets it', () => {
  // Nothing is tapped: the pop-up must come from the entry parameter alone.
  visit(60, { pop_data: { name: 'JJCEnter' } })
  expect(ways).toEqual(['JJCEnter'])
})

test.each([1040, 1280, 1560, 1700])('on a stage %i high nothing covers a name or note', async (height) => {
  // Replaces the stage of beforeEach by one of the height under test.
  stage = await openStage(height)
  fit_stage(height)
  // On so low a level there are closed buildings, so that notes are measured and not just names.
  const city = visit(10)
  const box = (node: DisplayNode) => {
    const { x, y } = node.toStage(0, 0)
    return { left: x, top: y, right: x + node.width, bottom: y + node.height }
  }
  const names = KEYS.flatMap((key) => [building(city, key).name_g, building(city, key).note_t])
  const boxes = [city.back_b, city.ozbottomui.dock_list, ...names].map(box)
  // Each pair is compared once, as slice starts behind the first box. The comparisons are strict:
  // boxes that merely touch don't count as meeting.
  const meet = boxes.flatMap((a, place) =>
    boxes.slice(place + 1).filter((b) => a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom),
  )
  expect(meet).toEqual([])
  // Boxes apart from each other don't prove that a tap arrives, so every name is also pressed at
  // this height.
  const open = visit(60)
  expect(KEYS.map((key) => press(building(open, key).name_g).join())).toEqual([...SCENES, '该功能尚未开放'])
})

test('when the phone is turned the houses have the size of the new stage', () => {
  fit_stage(1280)
  const city = visit(60)
  const width = () => building(city, 'tower').b_b.width
  const before = width()
  fit_stage(1040)
  app.stage.emit('resize')
  stage.step()
  // With one digit the ratio may differ by less than 0.05, so anything between 0.73 and 0.83
  // passes; the heights themselves have the ratio 1040 / 1280, about 0.81.
  expect(width() / before).toBeCloseTo(0.78, 1)
})
