/*
 * Plays small made-up pages through the story screen and checks what stands on the page and how
 * often the guide is told to go on. Time passes only as pass moves it, so the expected moments
 * hang on the times in PAGES. The count of NEXT_GUIDE notices starts at zero before each test. The
 * last two tests call the page reader and the parser directly, without the screen.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { facade } from '#core/facade/facade'
import { OZ_NOTICE } from '#core/names/notices'
import { GuideAniActionKind as kind } from '#core/names/views'
import { http } from '#core/net/http'
import { ApiTool } from '#core/tables/ApiTool'
import { fit_stage } from '#core/tools/screen'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import type { AnyView } from '#core/views/names'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import { dispatch } from '#engine/display/dispatch'
import { Group } from '#engine/display/Group'
import { TouchEvent } from '#engine/display/TouchEvent'
import type { Skin } from '#engine/skin/Skin'
import { tap } from '#engine/testing'
import { BasicView } from '../base/BasicView'
import { open_game, pass } from '../base/testing'
import { GuideNewAniParser } from './GuideNewAniParse'
import { GuideNewAniScreen } from './GuideNewAniScreen'
import { get_cur_guide_config } from './guide_config'

const text = (cid: string, zIndex = 0) => ({ ctype: 'txt', cid, cparam: { text: cid }, sparam: { zIndex } })
/**
 * Waits 50 ms and then takes 100, so an entry that starts at 2000 is over at 2150.
 */
const fade = { component: 'word', kinds: [kind.FADE], action_time: [100], target_param: [{ alpha: 0.5 }], delay: [50] }

/**
 * Page 1 leads to page 2, which has no actions and no next page and so ends as soon as it is
 * reached. Page 3 has a component type that the parser has no maker for.
 */
const PAGES = {
  '1_c_list': [text('word')],
  '1_t_list': [0, 1000, 2000],
  '1_a_list': [fade, { component: 'word', kinds: [kind.TOUCH] }, fade],
  '1_next_page': '2',
  '2_c_list': [text('other')],
  '3_c_list': [{ ctype: 'ghost', cid: 'x' }],
}

class NextScreen extends BasicView {
  static override readonly S_NAME = 'NextScreen'
  static override readonly skin: Skin = { name: '' }
  /**
   * Needs an answer from the server, which lets a test make the change of scene fail.
   */
  static override oz_support = () => ['data.7100']
}

let ended: number

beforeEach(async () => {
  await open_game({ GuideNewAniScreen, NextScreen })
  ApiTool.add_json(JSON.stringify({ data: PAGES }), 'NEWGUIDEANICONFIG')
  ended = 0
  facade.registerMediator({
    listNotificationInterests: () => [OZ_NOTICE.NEXT_GUIDE],
    handleNotification: () => ended++,
  })
})

const screen = (): GuideNewAniScreen => LayerManager._screen_g.getChildAt(0) as GuideNewAniScreen
/** Names of what stands on the page that plays. */
const page = (): string[] | undefined =>
  screen()
    .layer_g.children.at(-1)
    ?.children.map(({ name }) => name)

test('pages follow each other, wait for a tap where they are to, and end once', async () => {
  Tools.scene_change('GuideNewAniScreen', { jqid: '1' })
  await pass(5000)
  expect([page(), ended]).toEqual([['word'], 0])
  // The TOUCH entry stands at 1000 and the page ends at 2150, so 1150 ms are left after the tap:
  // not yet over after 1000, over after 1300.
  dispatch(screen().tap_r, new TouchEvent('touchTap'))
  await pass(1000)
  expect(page()).toEqual(['word'])
  await pass(300)
  expect([page(), ended]).toEqual([['other'], 1])
  await pass(5000)
  expect(ended).toBe(1)
})

test('when the phone is unfolded the page takes the height of the new stage', async () => {
  onTestFinished(() => fit_stage(app.stage.height))
  Tools.scene_change('GuideNewAniScreen', { jqid: '2' })
  await pass(1000)
  fit_stage(1040)
  app.stage.emit('resize')
  // Two heights, as the screen keeps a second layer below the one that plays, and both must follow
  // the stage.
  expect(screen().layer_g.children.map(({ height }) => height)).toEqual([1040, 1040])
})

test.each(['3', 'missing'])('a page that cannot be shown is over at once: %s', async (jqid) => {
  vi.spyOn(globalThis, 'queueMicrotask').mockImplementation(() => {})
  Tools.scene_change('GuideNewAniScreen', { jqid })
  await pass(1000)
  expect([AppConfig.CURR_SCENE_ID, ended]).toEqual(['GuideNewAniScreen', 1])
  vi.restoreAllMocks()
})

test('the scene has no way out: one that fails to follow it is tried again, however the message is closed', async () => {
  let answer = '{"ret":-1}'
  http.send = (_, done) => {
    const timer = clock.after(100, () => done(answer))
    return { abort: () => clock.cancel(timer) }
  }
  Tools.scene_change('GuideNewAniScreen', { jqid: '2' })
  await pass(1000)
  Tools.scene_change('NextScreen' as AnyView)
  await pass(1000)
  // The answer is read when the timer fires, so requests succeed from here on.
  answer = '{"ret":0}'
  tap(20, 20)
  await pass(1000)
  expect(AppConfig.CURR_SCENE_ID).toBe('NextScreen')
})

// With two entries left out, only the one at 2000 remains and the page starts there; its end stays
// 2000 + 50 + 100 = 2150. Leaving out more than there are gives an empty page that ends at 0.
test.each([
  [0, { T_LIST: [0, 1000, 2000], _passtime: 0, _endTime: 2150 }],
  [2, { T_LIST: [2000], _passtime: 2000, _endTime: 2150 }],
  [5, { T_LIST: [], _passtime: 0, _endTime: 0 }],
])('a page without its first %i entries', (skip, expected) => {
  expect(get_cur_guide_config('1', skip)).toMatchObject(expected)
})

test('groups lie on the page itself, wherever they are listed, and hold their own parts', () => {
  const stage = new Group()
  const inner = { ctype: 'group', cid: 'inner', subObj: [text('deep')] }
  const known = GuideNewAniParser.preLoad([{ ctype: 'group', cid: 'outer', subObj: [inner, text('part')] }], stage)
  expect(stage.children.map(({ name, children }) => [name, children.map((child) => child.name)])).toEqual([
    ['outer', ['part']],
    ['inner', ['deep']],
  ])
  // A component is noted before its parts are built, so inner and its deep come before part.
  expect([...known.keys()]).toEqual(['outer', 'inner', 'deep', 'part'])
})
