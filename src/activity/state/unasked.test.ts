/*
 * Plays an hour and a quarter against a server that refuses requests, and checks that refusals of
 * what the page asks by itself show her nothing. The first test refuses a short table of requests,
 * and then repeats some of them as taps, whose refusals must be told. The second turns each reply
 * item that carries a state into a refusal, for three different states. Both start at 23:30 server
 * time, so that midnight falls within the run.
 */
import { expect, test } from 'vitest'
import { by_itself } from '#core/cause'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import type { Requests } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { cs_data } from '#core/net/NetLoader'
import { BATCH, entries_of, items_of, type NetReply } from '#core/net/order'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { load_tools } from '#core/tools/Tools'
import { rare_acts, set_phase } from '#dev/server/calendar'
import { ask, play } from '#dev/server/playing'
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

/**
 * Moves the clock in 20 equal steps, an hour in steps of three minutes, and gives the real event
 * loop a turn after each, so that answers can arrive and set off further requests before time goes
 * on.
 */
async function pass(ms: number): Promise<void> {
  for (let left = 20; left > 0; left--) {
    clock.step(ms / 20)
    await new Promise(setImmediate)
  }
}

test('what the page asks by itself is refused in silence; who taps for the same reads why', async () => {
  const refused = new Set<string>()
  // `add` returns the set, which is truthy, so the expression notes the name and still yields the
  // reply.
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
  // It is 23:45 after this; the hour that follows the payment ends at 00:45.
  await pass(HOUR / 4)
  retrv('ActyProxy').acty_pay_change(30)
  await pass(HOUR)
  // Each refusal must really have happened, or the silence checked next would prove nothing.
  expect([...refused].toSorted()).toEqual(Object.keys(REFUSALS).toSorted())
  expect([page.floats(), messages()]).toEqual([[], []])
  const day = { t: OZ_NETS.CS_UNIONPP_MYRANK, weekday: 1 }
  for (const request of [{ t: OZ_NETS.CS_XBS_MAIN }, { ...day, unasked: true }, day]) cs_data(request)
  await pass(1000)
  // Three requests but two texts: the one marked `unasked` stays silent.
  expect(page.floats()).toEqual([Lang.err01, Lang.jiguan22])
  page.server.faults.add(OZ_NETS.CS_BUY_INFO, -1)
  cs_data({ t: OZ_NETS.CS_BUY_INFO })
  await pass(1000)
  expect(messages()).toEqual([AppConfig.ILANG.ner1 + OZ_NETS.CS_BUY_INFO])
})

/** What she has been to today: midnight asks for all of it again. */
const SEEN = [
  ...([OZ_NETS.CS_XBS_MAIN, OZ_NETS.CS_XBSL_MAIN, OZ_NETS.CS_HY_MAIN, OZ_NETS.CS_WSF_MAIN] as const),
  ...([OZ_NETS.CS_JQ_FUBEN, OZ_NETS.CS_TRADE_MAIN, OZ_NETS.CS_SIGN_INFO, OZ_NETS.CS_HOUGONG_INFO] as const),
  ...([OZ_NETS.CS_JJC_FRESH, OZ_NETS.CS_NHJJC_MAIN, OZ_NETS.CS_JJCKF_MAIN, OZ_NETS.CS_BIEYUAN_MAIN] as const),
]

/** The answer of a server that refuses whatever may be refused. */
function refusing(reply: NetReply, state: number, refused: Set<string>): NetReply {
  const data = items_of(reply).map((item) => {
    // A batch holds replies of its own, so the refusal goes down into each; empty entries stay as
    // they are.
    if (Number(item.t) === BATCH)
      return { ...item, data: entries_of(item).map((each) => each && refusing(each, state, refused)) }
    // Without a `state` there is nothing to refuse with, so the item passes unchanged and is not
    // noted.
    if (!('state' in item)) return item
    refused.add(String(item.t))
    return { t: item.t, state }
  })
  return { ...reply, data }
}

test.each([0, 2, 3])(
  'a server that answers %i to all that she has not tapped for is not heard: with a new schedule, after a payment, at midnight',
  async (state) => {
    const page = play('old1', LATE)
    const [player] = page.server.world.players
    for (const act of rare_acts()) if (player) set_phase(player, act, 'open')
    // These visits are answered as usual, because the refusing is set up only after them.
    for (const t of SEEN) ask({ t })
    const refused = new Set<string>()
    page.server.faults.next = () => (reply) => refusing(reply, state, refused)
    page.hush()
    retrv('Acty2Proxy').check_acty_init()
    by_itself(() => cs_data({ t: OZ_NETS.CS_ACTY_INFO, skip: true }))
    await pass(HOUR / 4)
    retrv('ActyProxy').acty_pay_change(30)
    await pass(HOUR)
    expect([...refused]).toEqual(
      expect.arrayContaining([OZ_NETS.CS_146_MAIN, OZ_NETS.CS_XBS_MAIN, OZ_NETS.CS_BUY_INFO]),
    )
    expect(page.floats()).toEqual([])
  },
)
