/*
 * Taps the confirm button of the platform window with one row chosen, and checks the platform, the
 * member and the calls that reached a recording shell.
 */
import { expect, test } from 'vitest'
import { LoginTool } from '#core/host/LoginTool'
import { Main } from '#core/Main'
import { dispatch } from '#engine/display/dispatch'
import { TouchEvent } from '#engine/display/TouchEvent'
import { openStage } from '#engine/testing'
import { open_content } from '../testing'
import { AppPlatAlert } from './AppPlatAlert'

const PLATFORMS = [
  { apptype: 1, member_id: 'a', role_num: 3 },
  { apptype: 2, member_id: '', role_num: 0 },
]

// A platform that has a member id logs in directly and leaves the shell alone; an empty id makes
// exactly one call to the shell.
test.each([
  ['with a member logs her in', 1, [1, 'a', '']],
  ['without one asks the shell for a login there', 2, [2, '', 'getMid 2|2']],
])('a platform %s', async (_, apptype, expected) => {
  const stage = await openStage()
  await open_content()
  const asked: string[] = []
  Object.assign(globalThis, { oz_shell: { call: (name: string, text: string) => asked.push(`${name} ${text}`) } })
  Main.MEMBER_ID = ''
  LoginTool.selcet_platform(3)
  const view = new AppPlatAlert({ plat_list: PLATFORMS })
  stage.stage.addChild(view)
  stage.step(300)
  // Platform 3 is current but not in PLATFORMS, so a row for it is put at index 0; platforms 1 and
  // 2 then sit at indexes 1 and 2.
  view.list.selectedIndex = apptype
  dispatch(view.ok_b, new TouchEvent('touchTap'))
  expect([LoginTool.apptype, Main.MEMBER_ID, asked.join()]).toEqual(expected)
})
