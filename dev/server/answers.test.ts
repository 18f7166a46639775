import { beforeEach, expect, test, vi } from 'vitest'
import { facade } from '#core/facade/facade'
import { type Proxies, retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { clock } from '#engine/clock'
import { play } from './playing'

const LOADED = ['CS_PACK_TYPE_ITEM', 'CS_HERO_INFO', 'CS_TOUXIANG_INFO', 'CS_DAYTASK_INFO', 'CS_CLOTH_DRESSED'] as const
const PROXIES = ['GameProxy', 'DataProxy', 'PackProxy', 'HeroProxy', 'ClothesProxy', 'ChatProxy', 'Acty2Proxy'] as const

/** Their state alone says everything. */
const COMPLETE = [
  'SC_ADD_DESKTOP',
  'SC_HEFU_AWARD',
  'SC_SHARE_WEEK',
  'SC_SHIMING',
  'SC_WANBA_APP_AWAED',
  'SC_FLAG_STATE',
]

/** The answers that some feature hears. */
let answers: [name: string, t: string][]

beforeEach(() => {
  const register = vi.spyOn(facade, 'registerCommand')
  play()
  const heard = new Set(register.mock.calls.map(([name]) => name))
  answers = Object.entries(OZ_NETS).filter(([name, t]) => heard.has(t) && !COMPLETE.includes(name))
  for (const name of LOADED) cs_data({ t: OZ_NETS[name] })
  cs_data({ t: OZ_NETS.CS_QUEUE_INFO, team_id: 1 })
  clock.step(1000)
})

/** What a feature knows, as text. */
function known(name: keyof Proxies): string {
  const proxy: object = retrv(name)
  const fields = Object.getOwnPropertyNames(proxy).map((field) => [field, Reflect.get(proxy, field)])
  return JSON.stringify(Object.fromEntries(fields), (_, value) => (value instanceof Map ? [...value] : value))
}
const everything = (): string[] => PROXIES.map(known)

test('an answer that lacks its fields changes nothing, whatever its state', () => {
  expect(answers.length).toBeGreaterThan(20)
  const before = everything()
  for (const [name, t] of answers) {
    for (let state = -1; state <= 40; state++) facade.sendNotification(t, { t, state })
    facade.sendNotification(t, { t })
    expect(everything(), name).toEqual(before)
  }
})
