/*
 * Enters the game as a member to check the report that goes to the channel, and which red dots
 * make the city's plate at the foot of the home screen light up.
 */
import { expect, onTestFinished, test } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { TapDbTool } from '#core/host/TapDbTool'
import { OZ_TAG } from '#core/names/tags'
import { light } from '#core/tools/dots'
import { enter } from '#dev/member/enter'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { HomeEntry } from './entry'

/** The plates at the foot of the home screen. */
type Tabs = DisplayNode & { tab_list: { data: HomeEntry[] } }

test('a channel hears once that she plays, and of all her power', async () => {
  const told: unknown[] = []
  const host = { upload_user_info: (text: string) => told.push(JSON.parse(text)) }
  Object.assign(globalThis, host)
  onTestFinished(() => void Reflect.deleteProperty(globalThis, 'upload_user_info'))
  // While this flag is up uploadInfo returns at once, so one left from before would keep the
  // report from coming.
  TapDbTool.setUpload(false)
  const game = await enter('m1', { prepare: () => Object.assign(AppConfig, { OZTag: OZ_TAG.OPPO_WD }) })
  await game.go_home()
  // An array in toMatchObject must match in length, too, so a second report would fail here.
  expect(told).toMatchObject([{ type: 'enterServer', power: retrv('HeroProxy').teamzl }])
})

test.each([
  ['risk_gzjian_shenqing', false],
  ['risk_lduo', true],
])('%s lights the city: %s', async (key, lit) => {
  const game = await enter('m1')
  // Cleared first, so that the result comes from this key alone.
  retrv('DataProxy').clear_tishi('risk')
  light(key, true)
  await game.settle()
  const city = game.part<Tabs>('tab_ui').tab_list.data.find(({ art }) => art === 'risk')
  expect(city?.ts).toBe(lit)
})
