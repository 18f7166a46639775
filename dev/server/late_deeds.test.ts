import { expect, test } from 'vitest'
import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { is_inquiry } from '#core/net/inquiries'
import { cs_data } from '#core/net/NetLoader'
import { clock } from '#engine/clock'
import { all_runs, set_phase } from './calendar'
import type { Visit } from './define'
import type { Fault } from './faults'
import type { Outcome } from './GameServer'
import { try_out } from './guesses'
import { bag } from './handlers/bag'
import { purse } from './handlers/purse'
import { tries_terms } from './handlers/tries'
import { known } from './known'
import { ask, type Playing, play } from './playing'
import { seconds } from './World'

const WHO = 'top1'
/** Some that have to be among those that are found. */
const KNOWN: readonly string[] = [
  OZ_NETS.CS_BUY_DJS,
  OZ_NETS.CS_BUY_ITEM,
  OZ_NETS.CS_BUY_TILI,
  OZ_NETS.CS_GONGYUAN_ADD,
  OZ_NETS.CS_LUEDUO_GMLDD,
  OZ_NETS.CS_SHOP_BUY,
  OZ_NETS.CS_TOWER_TYAO,
  OZ_NETS.CS_UNIONMJ_BUYMJYS,
  OZ_NETS.CS_UNIONTL_SUGAR_DH,
]
/** What waits there to be announced differs: without a screen it goes only when other news come. */
const NEWS = /\.tujian_jindu_change\./
/** Who logs in again asks for it, and nobody else. */
const LOGIN: readonly string[] = [OZ_NETS.CS_SERVER_INFO, OZ_NETS.CS_USER_INFO]

/** She has come far, and every event runs. */
function come(): { page: Playing; visit: Visit } {
  const page = play(WHO)
  const account = page.server.world.account(WHO)
  const player = account.players[account.last] ?? expect.fail()
  for (const { act_id } of all_runs()) set_phase(player, act_id, 'open')
  return { page, visit: { world: page.server.world, account, player, now: seconds(), say() {}, add() {} } }
}

const sum = (counts: Readonly<Record<string, number>>): number =>
  Object.entries(counts).reduce((all, [id, count]) => all + Number(id) * count, 0)

/** All that takes or gives something, and all that looks something up. */
function find_requests(): { deeds: Request[]; inquiries: Request[] } {
  const { visit } = come()
  const { player } = visit
  const acts = all_runs().map(({ act_id, id = act_id * 100 }) => id)
  const owned = () => sum(purse(player)) + sum(bag(player))
  let before = owned()
  const changed = () => {
    const last = before
    before = owned()
    return Number(before !== last)
  }
  const all = Object.entries(OZ_NETS).flatMap(([name, t]) => (name.startsWith('CS_') && !LOGIN.includes(t) ? [t] : []))
  const find = (t: string, tries: number, worth: (answer: object) => number): Request | [] => {
    // So what is found for one does not hang on how often the others have drawn.
    chance.seed(Number(t))
    return try_out(t, visit, { acts, tries, worth }) ?? []
  }
  const inquiries = all.filter(is_inquiry).flatMap((t) => find(t, 8, (answer) => JSON.stringify(answer).length))
  const deeds = all.filter((t) => !is_inquiry(t)).flatMap((t) => find(t, 30, changed))
  const tries = [...tries_terms.keys()].map((item_id): Request => ({ t: OZ_NETS.CS_TOWER_TYAO, item_id, num: 1 }))
  return { deeds: [...deeds, ...tries], inquiries }
}

/** Every value that the features know, by its path. What is a time differs from look to look. */
function values(): Map<string, unknown> {
  const found = new Map<string, unknown>()
  const add = (path: string, value: unknown): void => {
    if (value && typeof value === 'object')
      for (const [name, part] of Object.entries(value)) add(`${path}.${name}`, part)
    else if (!(Number(value) > 1_600_000_000)) found.set(path, value)
  }
  for (const [field, text] of Object.entries(known())) if (text !== undefined) add(field, JSON.parse(text))
  return found
}

function different(one: Map<string, unknown>, other: Map<string, unknown>): string[] {
  return [...new Set([...one.keys(), ...other.keys()])].filter((path) => one.get(path) !== other.get(path))
}

const untimed = (outcome: Outcome): Outcome =>
  typeof outcome === 'string' ? outcome : { ...outcome, text: outcome.text.replaceAll(/"time":\d{10},/g, '') }

/** She does all that. What has it changed, and what does the page learn when it looks everything up once more? */
function outcome_of(
  { deeds, inquiries }: { deeds: Request[]; inquiries: Request[] },
  faults: readonly Fault[],
  timed = true,
) {
  const { server } = come().page
  const answer = server.answer.bind(server)
  if (!timed) server.answer = (form) => untimed(answer(form))
  const send = (requests: readonly Request[], pause: number): void => {
    for (const request of requests) {
      cs_data({ ...request, skip: true })
      clock.step(pause)
    }
    clock.step(1000)
  }
  send(inquiries, 60)
  send(inquiries, 60)
  const before = values()
  for (const [place, { t }] of deeds.entries()) {
    const fault = faults[place % faults.length]
    if (fault) server.faults.add(t, fault)
  }
  send(deeds, faults.length ? 60 : 300)
  const changed = different(before, values())
  if (faults.length) send(inquiries, 60)
  clock.step(100_000)
  // What others do changes rankings and sums now and then. Within an hour it shows which those are.
  if (!faults.length) clock.sleep(3_600_000)
  const now = values()
  send(inquiries, 60)
  return { changed, corrected: different(now, values()) }
}

test('whatever she buys or claims counts once, in whatever order the answers come', () => {
  const requests = find_requests()
  const found = new Set<string>(requests.deeds.map(({ t }) => t))
  expect(KNOWN.filter((t) => !found.has(t))).toEqual([])
  const calm = outcome_of(requests, [])
  const usual = new Set(calm.corrected)
  const changed = new Set(calm.changed)
  const late = outcome_of(requests, ['late'])
  const untimed = outcome_of(requests, ['lost', 'silent', 'twice'], false)
  const wrong = [late, untimed].map(({ corrected }) =>
    corrected.filter((path) => changed.has(path) && !usual.has(path) && !NEWS.test(path)),
  )
  expect(wrong).toEqual([[], []])
})

const SUGAR = 86_201
const siege = () => retrv('Acty2Proxy')
const guild = () => retrv('UnionProxy')
const tries_of = (item_id: number) => ({ t: OZ_NETS.CS_TOWER_TYAO, item_id, num: 1 })

test.each([
  [
    'energy for the siege',
    tries_of(OZ_ITEM.gcl),
    { t: OZ_NETS.CS_JG_MAIN, act_id: 511 },
    () => [siege().gcl_buy_num, siege().gcl_numl],
  ],
  ['incense', tries_of(3060), { t: OZ_NETS.CS_146_MAIN, act_id: 14600 }, () => [retrv('Acty146Proxy').pick_buy]],
  [
    'what she gives her guild',
    { t: OZ_NETS.CS_UNION_DONATE, type: 1, juanx: 1 },
    { t: OZ_NETS.CS_UNION_DONATE_INFO },
    () => [guild().has_juanxian, guild().user_jiazubi, guild().track_exp[1]],
  ],
  [
    'sugar for the puppet',
    { t: OZ_NETS.CS_UNIONTL_SUGAR_JX, item_id: SUGAR, num: 1 },
    { t: OZ_NETS.CS_UNIONPP_MAIN },
    () => [guild().sugar_data.exp, guild().user_jiazubi],
  ],
] as const)('%s counts once, also when the page looks meanwhile', (_, deed, look, counts) => {
  const { page, visit } = come()
  const { server } = page
  bag(visit.player)[SUGAR] = 99
  // Of the wish pools only the one that she has entered counts her incense.
  retrv('Acty146Proxy').enter(146)
  const answer = server.answer.bind(server)
  const wrong = [true, false].flatMap((timed) => {
    server.answer = (form) => (timed ? answer(form) : untimed(answer(form)))
    return (['late', 'lost', 'silent', 'twice'] as const).filter((fault) => {
      ask(look)
      const before = counts()
      server.faults.add(deed.t, fault)
      cs_data(deed)
      clock.step(100)
      cs_data({ ...look, skip: true })
      clock.step(100_000)
      const after = counts()
      ask(look)
      clock.sleep(86_400_000)
      return String(before) === String(after) || String(after) !== String(counts())
    })
  })
  expect(wrong).toEqual([])
})
