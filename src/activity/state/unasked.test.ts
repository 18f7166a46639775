import { expect, test } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import type { Requests } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { cs_data } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { load_tools } from '#core/tools/Tools'
import { play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { fetch_rest } from '#ui/home/support'

const HOUR = 3_600_000
/** 23:30 at the server, whose zone is UTC+8, on a Friday. */
const LATE = Date.UTC(2026, 2, 13, 15, 30)

/** Refusals that have a text of their own. */
const REFUSALS: { readonly [Name in keyof Requests]?: number } = {
  CS_XBS_MAIN: 0, // after the login
  CS_146_MAIN: 0, // with each schedule and after payments
  CS_UNIONPP_MYRANK: 2, // for what another answer lacks
  CS_BUY_INFO: 0, // at midnight
}

async function pass(ms: number): Promise<void> {
  for (let left = 20; left > 0; left--) {
    clock.step(ms / 20)
    await new Promise(setImmediate)
  }
}

test('what the page asks by itself is refused in silence; who taps for the same reads why', async () => {
  const refused = new Set<string>()
  const refuse = ([name, state]: [string, number]) => [name, () => refused.add(name) && { state }]
  const page = play('act146', LATE, Object.fromEntries(Object.entries(REFUSALS).map(refuse)))
  const messages = () => page.bodies(OZ_NOTICE.SHOW_TOP_UI).flatMap(({ param }) => param ?? [])
  // Some servers know no such requests.
  for (const t of [OZ_NETS.CS_LINGYAO_INFO, OZ_NETS.CS_PUSH_TISHI]) page.server.faults.add(t, -1)
  retrv('DataProxy').init_tishi()
  light('mail', true, { kept: true })
  await load_tools()
  void fetch_rest()
  retrv('Acty2Proxy').check_acty_init()
  await pass(HOUR / 4)
  retrv('ActyProxy').acty_pay_change(30)
  await pass(HOUR)
  expect([...refused].toSorted()).toEqual(Object.keys(REFUSALS).toSorted())
  expect([page.floats(), messages()]).toEqual([[], []])
  const day = { t: OZ_NETS.CS_UNIONPP_MYRANK, weekday: 1 }
  for (const request of [{ t: OZ_NETS.CS_XBS_MAIN }, { ...day, unasked: true }, day]) cs_data(request)
  await pass(1000)
  expect(page.floats()).toEqual([Lang.err01, Lang.jiguan22])
  page.server.faults.add(OZ_NETS.CS_BUY_INFO, -1)
  cs_data({ t: OZ_NETS.CS_BUY_INFO })
  await pass(1000)
  expect(messages()).toEqual([AppConfig.ILANG.ner1 + OZ_NETS.CS_BUY_INFO])
})
