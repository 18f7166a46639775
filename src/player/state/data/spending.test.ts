import { expect, test } from 'vitest'
import { chance } from '#core/chance'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { weekly_type } from '#core/names/player'
import { cs_data } from '#core/net/NetLoader'
import { BATCH } from '#core/net/order'
import { get_item_num } from '#core/tools/owned'
import { set_phase } from '#dev/server/calendar'
import { deeds } from '#dev/server/deeds'
import { be_far_away, type Way } from '#dev/server/far_away'
import { bag } from '#dev/server/handlers/bag'
import { purse } from '#dev/server/handlers/purse'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'

/*
 * She buys things on a bad line, and opens lists in between. When all has settled, what she is shown has to be what the server tells
 * when she opens the lists once more: nothing that she has bought or spent counts twice or never.
 */

const WELFARE = 500_200
const JIGSAW = 538
const CITIES = 540
const ARMOUR = 200_601
const PARTS = 300_601

/** For gold, silver and zijin. */
const PURCHASES = {
  silver: { t: OZ_NETS.CS_BUY_DJS, num: 1 },
  stamina: { t: OZ_NETS.CS_BUY_TILI, num: 1 },
  armour: { t: OZ_NETS.CS_PACK_EQUIP_HECHENG, id: ARMOUR, num: 1 },
  armours: { t: OZ_NETS.CS_PACK_EQUIP_HECHENG, id: ARMOUR, num: 3 },
  key: { t: OZ_NETS.CS_TOWER_TYAO, item_id: OZ_ITEM.tyao, num: 1 },
  keys: { t: OZ_NETS.CS_TOWER_TYAO, item_id: OZ_ITEM.tyao, num: 2 },
} as const satisfies Record<string, Request>

const LISTS = {
  welfare: { t: OZ_NETS.CS_WXACTY_DATA1, id: String(WELFARE) },
  week: { t: OZ_NETS.CS_WEEK_ACT },
  jigsaw: { t: OZ_NETS.CS_PT_MAIN, act_id: JIGSAW },
  cities: { t: OZ_NETS.CS_ZC_MAIN, act_id: CITIES },
  prices: { t: OZ_NETS.CS_BUY_INFO },
  bag: { t: OZ_NETS.CS_PACK_TYPE_ITEM },
} as const satisfies Record<string, Request>

/** Also what the page looks up next by itself: she asks for nothing then. */
const REQUESTS = { ...PURCHASES, ...LISTS, look_up: undefined }
type Name = keyof typeof REQUESTS

/** She asks for it, and then so many ms pass. It is sent on these ways, one after the other, and on good ones after them. */
type Step = readonly [name: Name, wait: number, ...ways: Way[]]

interface Round {
  readonly timed: boolean
  /** In ms after midnight. */
  readonly begins: number
  readonly steps: readonly Step[]
}

const HOUR = 3_600_000
const MORNING = 9 * HOUR
const GOOD: Way = [50, 50]
const LOST: Way = [Infinity, Infinity]
const UNANSWERED: Way = [50, Infinity]
/** The page asks three times. */
const GIVEN_UP = [UNANSWERED, UNANSWERED, UNANSWERED] as const

/** She is on the screen of the jigsaw or the cities: these count only what she spends there, and tell the rest when she enters. */
function play_in(act: number, epoch?: number) {
  const page = play('top1', epoch)
  const { server } = page
  const [player = expect.fail()] = server.world.players
  for (const event of [5002, JIGSAW, CITIES]) set_phase(player, event, 'open')
  bag(player)[PARTS] = 100_000
  const task = (kind: 'ybi' | 'zjb') => ({ id: weekly_type[kind], now: deeds(player, kind), need: 1e9 })
  server.by_hand({ CS_WEEK_ACT: () => ({ state: plain_outcome.done, tasks: [task('ybi'), task('zjb')] }) })
  ask({ t: OZ_NETS.CS_ACTY_INFO }, ...Object.values(LISTS))
  AppConfig.CURR_SCENE_ID = `Acty${act}Screen`
  return { page, player }
}

/** What she is shown there. */
function shown(act: number) {
  const { ud_dia: gold, ud_coin: silver, ud_zjb: zijin, djs_d, tili_d } = retrv('DataProxy')
  const { acty_list, cjiu_data } = retrv('Acty2Proxy')
  return {
    purse: { gold, silver, zijin },
    bag: [PARTS, ARMOUR, OZ_ITEM.tyao].map((id) => get_item_num(id)),
    bought_today: { silver: djs_d?.buy, stamina: tili_d?.buy },
    gold_spent: acty_list[WELFARE]?.total.use_total,
    silver_spent: cjiu_data[weekly_type.ybi]?.now,
    zijin_spent: [cjiu_data[weekly_type.zjb]?.now, retrv('Acty533Proxy').tallies[act]?.zjin_cost],
  }
}

/** What she is shown in the end, and what she should be. */
function outcome_of({ timed, begins, steps }: Round) {
  const { page, player } = play_in(CITIES, Date.UTC(2026, 2, 8, 16) + begins)
  const next: Record<string, Way[][]> = {}
  const ways: Record<string, Way[]> = {}
  const way_of = (t: string, request_id: string): Way => {
    ways[request_id] ??= next[t]?.shift() ?? []
    return ways[request_id].shift() ?? GOOD
  }
  be_far_away(page.server, { timed, way_of })
  for (const [name, wait, ...sendings] of steps) {
    const request = REQUESTS[name]
    const t = request?.t ?? BATCH
    next[t] = [...(next[t] ?? []), sendings]
    if (request) cs_data({ ...request, skip: true })
    clock.step(wait)
  }
  clock.step(600_000)
  const told = shown(CITIES)
  ask(...Object.values(LISTS))
  const { [itemtype.YBAO]: gold, [itemtype.YINBI]: silver, [itemtype.ZIJIN]: zijin } = purse(player)
  return { told, truth: { ...shown(CITIES), purse: { gold, silver, zijin } } }
}

test.each([JIGSAW, CITIES])('what she spends in event %i counts at once, and nothing more is asked', (act) => {
  const { page } = play_in(act)
  ask(PURCHASES.silver, PURCHASES.armour, PURCHASES.key)
  expect(shown(act)).toMatchObject({ gold_spent: 20, silver_spent: 20_000, zijin_spent: [25, 25] })
  expect(page.bodies('WEEKLYTASK_FINISH')).toEqual([
    { act_id: weekly_type.ybi, add: 20_000 },
    { act_id: weekly_type.zjb, add: 25 },
  ])
  clock.step(200_000)
  expect(page.sent(String(BATCH))).toEqual([])
})

/** Something for each currency, and later something else. */
function buy_twice(first: readonly Way[], wait: number, second: Way, looks: boolean): Step[] {
  const lists = looks ? (Object.keys(LISTS) as Name[]) : []
  return [
    ['silver', 0, ...first],
    ['armour', 0, ...first],
    ['key', wait, ...first],
    ...lists.map((name): Step => [name, 0]),
    ['stamina', 0, second],
    ['armours', 0, second],
    ['keys', 0, second],
  ]
}

test.each<[string, first: readonly Way[], wait: number, second: Way]>([
  ['one after the other', [GOOD], 2000, GOOD],
  ['at once, with the older answer last', [[50, 900]], 60, GOOD],
  ['at once, done in the other order', [[300, 50]], 60, [50, 500]],
  ['at once, done and answered in the other order', [[300, 50]], 60, GOOD],
  ['after a purchase whose answer never came', GIVEN_UP, 82_000, GOOD],
])('what she buys %s counts once', (_, first, wait, second) => {
  for (const timed of [true, false])
    for (const looks of [true, false]) {
      const { told, truth } = outcome_of({ timed, begins: MORNING, steps: buy_twice(first, wait, second, looks) })
      expect({ timed, looks, ...told }).toEqual({ timed, looks, ...truth })
    }
})

test('what she buys before midnight, and is answered after it, is no purchase of the new day', () => {
  const steps: Step[] = [['stamina', 0, UNANSWERED, UNANSWERED]]
  const { told, truth } = outcome_of({ timed: true, begins: 24 * HOUR - 20_000, steps })
  expect(told).toEqual(truth)
})

const pick = <T>(list: readonly T[]): T => chance.pick(list) ?? expect.fail()
const soon = (): number => 20 + chance.below(pick([100, 900]))

/** How a request may be sent. */
const LINES: readonly (() => readonly Way[])[] = [
  () => [[soon(), soon()]],
  () => [[soon(), soon()]],
  () => [[soon(), 1000 + chance.below(8000)]],
  () => [LOST],
  () => [[soon(), Infinity]],
  () => [UNANSWERED, UNANSWERED],
  () => [[soon(), 26_000 + chance.below(6000)]],
  () => [[20_000 + chance.below(20_000), soon()]],
  () => GIVEN_UP,
  () => [LOST, LOST, UNANSWERED],
  () => [LOST, LOST, LOST],
]

function any_round(seed: number): Round {
  chance.seed(seed)
  const any_step = (): Step => {
    const names = Object.keys(pick([PURCHASES, PURCHASES, REQUESTS])) as Name[]
    return [pick(names), chance.below(pick([1, 100, 1500, 40_000, 120_000])), ...pick(LINES)()]
  }
  return {
    timed: pick([true, false]),
    begins: pick([MORNING, MORNING, 24 * HOUR - 60_000]),
    steps: Array.from({ length: 3 + chance.below(6) }, any_step),
  }
}

test.each(Array.from({ length: 16 }, (_, seed) => seed))('whatever happens on the line, round %i', (seed) => {
  const round = any_round(seed)
  const { told, truth } = outcome_of(round)
  expect({ ...round, ...told }).toEqual({ ...round, ...truth })
})
