/*
 * Plays one payment through the page and the test server and compares what five events make of it.
 * Four are set open and one is over; the totals are read after the payment and once more after
 * asking the server anew. Both readings have to agree, which shows that page and server count
 * alike.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { set_phase } from '#dev/server/calendar'
import { book_payment } from '#dev/server/ledger'
import { play } from '#dev/server/playing'
import { clock } from '#engine/clock'

const LADDER = 5001
const ENDED_LADDER = 5002
const LANTERNS = 230
const PATH = 19_031
const SERIES = 18_000

/** What she has paid, as each event has it. */
function totals() {
  // Lists are keyed by schedule id, not by act: 5001 is found under 500100, and the series 18000
  // under 18000600.
  const events = retrv('Acty2Proxy')
  return {
    ladder: events.acty_list[LADDER * 100]?.total.pay_total,
    ended: events.acty_list[ENDED_LADDER * 100]?.total.pay_total,
    lanterns: retrv('Acty230Proxy').pay_total,
    path: events.tgcf_pay,
    series: events.series_feats[SERIES * 1000 + 600]?.[30]?.finishNum,
  }
}

async function ask(): Promise<void> {
  cs_data({ t: OZ_NETS.CS_ACTY_INFO, skip: true })
  clock.step(1000)
  retrv('Acty2Proxy').check_acty_init()
  // The tables of the events are fetched first.
  await new Promise(setImmediate)
  // Questions that had to wait for the tables are answered only in this second step.
  clock.step(1000)
}

test('a payment counts once for every event that runs and for none that is over, as on the server', async () => {
  const { server } = play()
  const [player] = server.world.players
  if (!player) throw new Error('Nobody plays')
  for (const act of [LADDER, LANTERNS, PATH, SERIES]) set_phase(player, act, 'open')
  set_phase(player, ENDED_LADDER, 'over')
  await ask()
  const none = { ladder: 0, ended: 0, lanterns: 0, path: 0, series: 0 }
  expect(totals()).toEqual(none)
  // The server books the payment before the page is told, so whatever the page asks for in
  // response already includes it.
  book_payment({ player, now: Math.floor(clock.epoch() / 1000) }, 30)
  retrv('ActyProxy').acty_pay_change(30)
  clock.step(1000)
  const paid = { ladder: 30, ended: 0, lanterns: 30, path: 30, series: 30 }
  expect(totals()).toEqual(paid)
  await ask()
  // Still 30 and not 60: the fresh answer replaces the page's totals and does not add to them.
  expect(totals()).toEqual(paid)
})
