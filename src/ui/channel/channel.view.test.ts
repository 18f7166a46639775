/*
 * Opens the channel's pop-ups on a test stage, presses their buttons and checks what leaves them.
 * Requests, notices and calls to the host end up in one list, told, so a single comparison checks
 * both their content and their order. The function open puts a view on the stage and makes closing
 * point to it; the command for CLOSE_POP then takes that view off. Both variables are shared by
 * the tests, so a test that opens several views must mind which one came last.
 */
import { beforeEach, expect, test } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { facade } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { http } from '#core/net/http'
import { fresh_page, stand_in } from '#core/testing'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { dispatch } from '#engine/display/dispatch'
import { TouchEvent } from '#engine/display/TouchEvent'
import { resources } from '#engine/pictures/resources'
import { openStage, type TestStage } from '#engine/testing'
import { SysCommand } from '#player/state/SysCommand'
import { art } from '../../../content/art/art'
import { open_content } from '../testing'
import { AddDesktopAlert } from './AddDesktopAlert'
import { ShareShijianView } from './ShareShijianView'
import { WanBaLiBaoAlert } from './WanBaLiBaoAlert'
import { WXGZHaoAlert } from './WXGZHaoAlert'
import { WxUnionJoinAlert } from './WxUnionJoinAlert'

const page = globalThis as unknown as Record<string, unknown>

let stage: TestStage
/** Notices, requests as "t lq", and what the host was asked. */
let told: string[]

beforeEach(async () => {
  stage = await openStage()
  fresh_page([SysCommand])
  resources.open(art)
  await open_content('WANBALIBAO WBSHARESJ')
  // A static field outlives the test, so the clock of the reward is set back here.
  AddDesktopAlert.OPEN_TIME = 0
  // This number ends the keys in localStorage, as in "ls_gzh_101".
  Main.USER_ID = 101
  told = []
  facade.registerMediator({
    listNotificationInterests: () => [OZ_NOTICE.NEW_XIAOHONGDIAN, OZ_NOTICE.CHECK_MAIN_ALERT, OZ_NOTICE.POP_VIEW],
    handleNotification: ({ name }) => void told.push(name),
  })
  // Nothing is answered, so a view is followed up to its request and no further.
  http.send = ({ form }) => {
    const fields = new URLSearchParams(form)
    // A request without lq is told by its type: the desktop's reward becomes its number and "1".
    told.push(`${fields.get('t')} ${fields.get('lq') ?? fields.get('type')}`)
    return { abort() {} }
  }
  page.oz_call_js = (...args: unknown[]) => told.push(args.join(' '))
})

/** Closing is the layers' business: here it takes the view off the stage. */
function open<T extends DisplayNode>(view: T): T {
  // Set before the view is added, so that a view closing itself early would find itself here.
  closing = () => view.removeSelf()
  stage.stage.addChild(view)
  stage.step(300)
  return view
}
let closing = (): void => {}
// The arrow reads closing when the command runs, not now, and so reaches the view opened last.
beforeEach(() => facade.registerCommand(OZ_NOTICE.CLOSE_POP, () => closing()))

const press = (node: DisplayNode): void => void dispatch(node, new TouchEvent('touchTap'))

test('the minute of the desktop reward runs on while its pop-up is closed', () => {
  const first = open(new AddDesktopAlert())
  stage.step(20_000)
  first.close_self()
  stage.step(30_000)
  // By now 300 + 20,000 + 30,000 + 300 = 50,600 ms have passed, the steps inside open included.
  // 9.4 s of the minute remain, shown as 10.
  const { tip_t, lq_b } = open(new AddDesktopAlert())
  expect([tip_t.text.match(/\d+/)?.[0], lq_b.visible]).toEqual(['10', false])
  // This brings the sum to 60,600 ms, just beyond the minute.
  stage.step(10_000)
  expect([tip_t.visible, lq_b.visible]).toEqual([false, true])
  press(lq_b)
  expect(told).toEqual([OZ_NOTICE.NEW_XIAOHONGDIAN, `${OZ_NETS.CS_ADD_DESKTOP} 1`])
})

test('a gift of the platform shows its things; a tap anywhere goes on', () => {
  stand_in('GameProxy', { get_wanbalibao: () => ({ libao: 100 }) })
  const { item_list, bg_rect } = open(new WanBaLiBaoAlert())
  expect(item_list.data?.length).toBe(5)
  press(bg_rect)
  expect(told).toEqual([OZ_NOTICE.CHECK_MAIN_ALERT])
})

test.each([
  ['account', WXGZHaoAlert, 'ls_gzh_101'],
  ['group', WxUnionJoinAlert, 'wxunion_join_101'],
] as const)('the offer of the %s can be refused for ever, after a question', async (_, Offer, key) => {
  // Opened without an argument, the offer has no box to tick; refuse below passes true to get one.
  expect(open(new Offer()).tick_g.visible).toBe(false)
  closing()
  const refuse = async (): Promise<void> => {
    press(open(new Offer(true)).tick_b)
    // No finger is faster than the question.
    await new Promise((turn) => setTimeout(turn))
    closing()
  }
  told = []
  await refuse()
  // The notice carries the key without the player's number, yet the entry is found under the key
  // with it.
  facade.sendNotification(OZ_NOTICE.ADD_LOCALSTORAGE, key.replace('_101', ''))
  await refuse()
  expect(localStorage.getItem(key)).toBeTruthy()
  // Two refusals but one POP_VIEW: once the mark is stored, ticking the box raises no second
  // question.
  expect(told).toEqual([OZ_NOTICE.POP_VIEW, OZ_NOTICE.CHECK_MAIN_ALERT, OZ_NOTICE.CHECK_MAIN_ALERT])
})

test('the host shows the code of the account on the channel that has one', () => {
  const asked: unknown[] = []
  page.wx_pop_code = (kind: unknown) => asked.push(kind)
  expect(open(new WXGZHaoAlert()).btn_g.visible).toBe(false)
  // The view reads the tag while it is set up, so the change has to come before the second one is
  // opened.
  AppConfig.OZTag = OZ_TAG.PF_WX_GAME
  press(open(new WXGZHaoAlert()).gz_b)
  expect(asked).toEqual(['wx'])
})

test('who shares an event gets its reward from the host; who closes it gives it up', () => {
  const view = open(new ShareShijianView({ id: 1, sj_id: 7 }))
  press(view.ok_b)
  expect(retrv('DataProxy').cur_share_info).toEqual({ id: 1, sj_id: 7 })
  // Sharing left the view open, so its other button can still be pressed. The list shows the
  // request's lq, not the 7 it carries as id.
  press(view.exit_b)
  expect(told).toEqual(['share share_sj 1', `${OZ_NETS.CS_WB_SJ_SHARE_LQ} 1`])
})
