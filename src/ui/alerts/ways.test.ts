/*
 * Plays against the development server to check that ways to events agree with what the events
 * themselves allow. ways_to_events puts each event that a way leads to into one phase, and the
 * tests then ask why_shut or the activity proxy about it. The last test buys from a shop after its
 * event is over and compares the result with why_shut.
 */
import { beforeAll, expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { sum } from '#core/growth/cost'
import { get_way, type itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { load_tools } from '#core/tools/Tools'
import { type Phase, set_phase } from '#dev/server/calendar'
import { bag } from '#dev/server/handlers/bag'
import { ask, play } from '#dev/server/playing'
import { act_of, find_sources, type GetWayRow, why_shut } from './sources'

beforeAll(load_tools)

/** Ways to things that lead to events, with all these events in that phase. */
function ways_to_events(phase: Phase): GetWayRow[] {
  const page = play('top1')
  const her = page.server.world.account('top1').players[1]
  const ways = ApiTool.getAPI('EQUIPOBTAIN2')
    .flatMap(({ type, id }) => find_sources({ type: type as itemtype, id }).rows)
    .filter(({ way }) => way === get_way.acty_jump || way === get_way.ptqx)
  if (her) for (const act of ways.map(act_of)) set_phase(her, act, phase)
  // Asked only after the phases are set, since an earlier answer could not carry them.
  ask({ t: OZ_NETS.CS_ACTY_INFO })
  return ways
}

test('an event that gives a thing has a row in a list of activities, or is entered at once', () => {
  const acts = new Set(ways_to_events('open').map(act_of))
  const activities = retrv('Acty2Proxy')
  const has_door = (act: number): boolean => {
    const run = activities.get_acty(act)
    return (
      !!run && !!activities.event_of(run)?.enter && (!!activities.find_act(act) || activities.is_entered_at_once(act))
    )
  }
  // The count guards against an empty pass: without ways to events, the list of those lacking a
  // door would be empty too. Failing activities show up by number.
  expect([acts.size > 40, [...acts].filter((act) => !has_door(act))]).toEqual([true, []])
})

test.each<[Phase, (string | undefined)[]]>([
  ['open', [undefined]],
  ['soon', ['11月15日07:13开启']],
  // Some shops still take the coins that she has left.
  ['over', ['活动已结束', undefined]],
  ['off', ['活动未开启', '雾湾垂钓活动未开启']],
])('while the events are %s, the ways to them say %j', (phase, said) => {
  // Sets ignore order and repeats, but one unexpected message among all the ways still fails the
  // case.
  expect(new Set(ways_to_events(phase).map(why_shut))).toEqual(new Set(said))
})

test.each([
  ['the challenge for teams', 242, 1136, true],
  ['the digs', 533, 1142, false],
])('when %s is over, its shop and the ways to its things agree on what coins still buy', (_, act, thing, sold) => {
  const page = play(`act${act}_over`)
  const run = retrv('Acty2Proxy').get_acty(act)?.id ?? ''
  const shop = ApiTool.getAPINodes('ACTYQXBZSHOP', { act_open_id: Number(run) }) ?? []
  const ware = shop.find(({ award }) => sum(award).some(({ id }) => id === thing))
  const [coin] = sum(ware?.cost)
  // With 10,000 coins in every bag, a refused purchase does not come from a lack of coins.
  for (const player of page.server.world.players) if (coin) bag(player)[coin.id] = 10_000
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_ACTYXL_DH, act_open_id: run, id: ware?.id ?? 0, num: 1 })
  const way = { way: get_way.acty_jump, ext: act, s_id: thing }
  const bought = retrv('Acty2Proxy').series_bought[Number(run)]?.[ware?.id ?? 0]
  // The event is over, so why_shut is silent only if is_sold_late holds. Both values must match:
  // 242 still sells thing 1136, 533 no longer sells 1142.
  expect([!!bought, !why_shut(way)]).toEqual([sold, sold])
})
