import { expect, onTestFinished, test } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { TapDbTool } from '#core/host/TapDbTool'
import { OZ_TAG } from '#core/names/tags'
import { enter } from '#dev/member/enter'

test('a channel hears once that she plays, and of all her power', async () => {
  const told: unknown[] = []
  const host = { upload_user_info: (text: string) => told.push(JSON.parse(text)) }
  Object.assign(globalThis, host)
  onTestFinished(() => void Reflect.deleteProperty(globalThis, 'upload_user_info'))
  TapDbTool.setUpload(false)
  const game = await enter('m1', { prepare: () => Object.assign(AppConfig, { OZTag: OZ_TAG.OPPO_WD }) })
  await game.go_home()
  expect(told).toMatchObject([{ type: 'enterServer', power: retrv('HeroProxy').teamzl }])
})
