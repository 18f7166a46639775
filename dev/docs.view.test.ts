/*
 * Plays the game against the examples in docs/server.md, so that page and client cannot drift
 * apart. Patterns cut requests and answers out of the page, and a server built on them replies to
 * the client and records what it was sent. The tests tap through the game, compare what she owns
 * with the numbers the page leads to, and then compare the recorded requests with the written
 * ones. The last test needs no game: it holds the fields of the answers against the known shapes.
 */
import { shapes } from 'virtual:shapes'
import { expect, onTestFinished, test, vi } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { NetReply } from '#core/net/order'
import { surplus } from '#core/net/surplus'
import { get_item_num } from '#core/tools/owned'
import page from '../docs/server.md?raw'
import { enter } from './member/enter'
import type { Game } from './member/Game'
import { GameServer, type Outcome } from './server/GameServer'
import { World } from './server/World'

type Fields = Record<string, string>

/**
 * All values come out as decoded strings, and of a repeated name the last one stays.
 */
const fields_of = (form: string): Fields => Object.fromEntries(new URLSearchParams(form))

interface Exchange {
  asked: Fields
  answer: NetReply
}

/** The page's example: each block has a request, an empty line and the answer. */
const EXAMPLE = [...page.matchAll(/^```\n(t=.*)\n\n([^`]*)```$/gm)].map(
  ([, form = '', answer = '']): Exchange => ({ asked: fields_of(form), answer: JSON.parse(answer) }),
)

/** What it shows in short: a request without the login, and below it the `data` of the answer. */
const FURTHER = [...page.matchAll(/^ *(t=.*)\n *(\[[^`]*?\])$(?=\n\n|\n *```)/gm)].map(
  ([, form = '', data = '']): Exchange => ({ asked: fields_of(form), answer: { ret: 0, data: JSON.parse(data) } }),
)

/** Fields of requests that the example leaves out, and those that differ from game to game, as does the host's key. */
const LEFT_OUT = ['ct', 'request_id', 'skip', 'unasked']
const CHANCE = ['name', 'damage', 'round', 'die_num']
const HOST_KEY = 'any'

/** The list of events, whose request has no fields. */
const EVENTS = [...page.matchAll(/^(\{"ret".*"t": "2501"[^`]*)\n```$/gm)].map(
  ([, answer = '']): Exchange => ({ asked: { t: '2501' }, answer: JSON.parse(answer) }),
)

/** Answers as the page says, and all else with nothing. */
class WrittenServer extends GameServer {
  /**
   * In order of arrival, with the parts of a bundled request as entries of their own.
   */
  private readonly asked: Fields[] = []

  constructor(private readonly exchanges: readonly Exchange[]) {
    super(new World())
  }

  /**
   * Either way the reply leaves as fresh JSON text, so the game cannot change the exchanges that
   * the tests share.
   */
  override answer(form: string): Outcome {
    const { pt, ps, ...fields } = fields_of(form)
    if (!pt) return { text: JSON.stringify(this.say(fields)) }
    const each = JSON.parse(ps ?? '[]') as Fields[]
    // A bundle names its messages in pt, joined by hyphens, and ps has the fields of each at the
    // same place. With pt "a-b", the second entry of ps goes to b. Fields outside ps go to every
    // part, but a part's own win, and t is set last so that nothing replaces it.
    const data = pt.split('-').map((t, place) => this.say({ ...fields, ...each[place], t }))
    return { text: JSON.stringify({ ret: 0, data: { t: '9999', data } }) }
  }

  /** The first request of that message, as the page would write it. */
  heard(t = ''): Fields {
    // A message that was never sent gives an empty object, which then fails the comparison with
    // the page.
    const sent = Object.entries(this.asked.find((fields) => fields.t === t) ?? {})
    // Fields from ps may be numbers, while the page's form has only strings.
    return Object.fromEntries(sent.flatMap(([name, value]) => (LEFT_OUT.includes(name) ? [] : [[name, String(value)]])))
  }

  private say(fields: Fields): NetReply {
    this.asked.push(fields)
    const { t = '' } = fields
    // Only t decides, not the other fields, and the first match wins: the order of the exchanges
    // matters. A message the page does not have still succeeds, with nothing but its t.
    return this.exchanges.find(({ asked }) => asked.t === t)?.answer ?? { ret: 0, data: { t } }
  }
}

/** The page tells what it does not know, and then the test fails. */
function play_on(server: WrittenServer): Promise<Game> {
  vi.stubGlobal('ozdebug', ['buginfo'])
  // Without this the stubbed global would last into the next test.
  onTestFinished(() => void vi.unstubAllGlobals())
  return enter('17', { epoch: 1_798_872_000_000 }, server)
}

/** Rankings open only then. */
const at_level_15 = ({ asked, answer }: Exchange): Exchange => ({
  asked,
  answer: JSON.parse(JSON.stringify(answer).replace('"user_lv":1,', '"user_lv":15,')),
})

const owned = () => ({
  silver: get_item_num(0, itemtype.YINBI),
  gold: get_item_num(0, itemtype.YBAO),
  stamina: get_item_num(0, itemtype.TILI),
  scrolls: get_item_num(901),
})

test('a new player fights and buys something on a server that answers as docs/server.md does', async () => {
  const server = new WrittenServer(EXAMPLE)
  const game = await play_on(server)
  expect(owned()).toEqual({ silver: 20_000, gold: 100, stamina: 120, scrolls: 5 })

  await game.tap('征战', 'next_b', 'tzhan_b')
  // The length of the fight is not fixed here: time passes in steps until another view is in
  // front.
  while (game.shown.at(-1) === 'FightView') await game.pass(1000)
  expect(game.text()).toContain('等级2')
  await game.tap('ok_b')
  expect(game.text()).toContain('体力 +2')
  // Stamina ends 4 lower, from 120 to 116, although the new level has just given 2.
  expect(owned()).toEqual({ silver: 21_280, gold: 100, stamina: 116, scrolls: 8 })

  await game.go_home()
  await game.tap('商店', '百货', 'buy_b', 'ok_b')
  // The purchase takes 10 gold, from 100 to 90, and brings 5 scrolls, from 8 to 13.
  expect(owned()).toEqual({ silver: 21_280, gold: 90, stamina: 116, scrolls: 13 })

  for (const { asked } of EXAMPLE) {
    // Fields that chance decides, and those the page gives as "any", need only be there as
    // strings.
    const expected = Object.entries(asked).map(([name, value]) => [
      name,
      CHANCE.includes(name) || value === HOST_KEY ? expect.any(String) : value,
    ])
    // The match is exact, so a field that the game sends and the page does not mention fails too,
    // unless LEFT_OUT has it.
    expect(server.heard(asked.t)).toEqual(Object.fromEntries(expected))
  }
})

test('her mails, heroes, events and rankings work with the further answers of docs/server.md', async () => {
  // The further answers stand first, so they win over the example's answer to the same message.
  const server = new WrittenServer([...FURTHER, ...EVENTS, ...EXAMPLE.map(at_level_15)])
  const game = await play_on(server)
  expect(retrv('PalaceProxy').mn_d[1]).toMatchObject({ mid: 301 })

  await game.tap('邮件', '欢迎')
  expect(game.text()).toContain('陛下万安。')
  await game.tap('领取', 'ok_b')
  expect(owned()).toMatchObject({ gold: 150, scrolls: 10 })

  await game.go_home()
  await game.tap('更多', '活动', '限时', '累充有礼')
  expect(game.text('ActyTYAlert')).toMatch(/累计充值98元 30\/98.*累计充值6元 6\/6.*已领取/)
  await game.tap('领取', 'ok_b')
  expect(owned()).toMatchObject({ gold: 220, silver: 60_000 })

  await game.go_home()
  await game.tap('排行')
  expect(game.text()).toContain('顾鹤 第1名')
  await game.tap('战力')
  expect(game.text()).toContain('顾鹤 18级 9,120 曲洗墨 15级 6,817')

  await game.go_home()
  await game.tap('英雄', '宋小满+0', 'mn_rect', 'ok1_b', 'ok_b')
  expect(retrv('HeroProxy').heroes[1]).toMatchObject({ level: 2, exp: 100 })
  expect(owned()).toMatchObject({ scrolls: 9 })

  // A looser match than for the example, as these requests are written without the login fields.
  for (const { asked } of FURTHER) expect(server.heard(asked.t)).toMatchObject(asked)
})

test('the game knows each field of the answers in docs/server.md', () => {
  const whole = [...page.matchAll(/^(\{"ret"[^`]*)\n```$/gm)].map(([, text = '']) => JSON.parse(text) as NetReply)
  // Guards against a pattern that no longer fits the page: with nothing found, the check below
  // would pass without checking anything.
  expect(whole.length).toBeGreaterThan(EXAMPLE.length)
  // Single items stand inline in the page's prose, and are wrapped as `data` to look like whole
  // answers.
  const items = [...page.matchAll(/`(\{"t": [^`]*\})`/g)].map(([, text = '']) => ({ data: JSON.parse(text) }))
  const answers = [...whole, ...items, ...FURTHER.map(({ answer }) => answer)]
  expect(answers.flatMap((answer) => surplus(answer, shapes))).toEqual([])
})
