import { shapes } from 'virtual:shapes'
import { expect, onTestFinished, test, vi } from 'vitest'
import { itemtype } from '#core/names/items'
import type { NetReply } from '#core/net/order'
import { surplus } from '#core/net/surplus'
import { get_item_num } from '#core/tools/owned'
import page from '../docs/server.md?raw'
import { enter } from './member/enter'
import { GameServer, type Outcome } from './server/GameServer'
import { World } from './server/World'

type Fields = Record<string, string>

const fields_of = (form: string): Fields => Object.fromEntries(new URLSearchParams(form))

/** The page's example: each block has a request, an empty line and the answer. */
const EXAMPLE = [...page.matchAll(/^```\n(t=.*)\n\n([^`]*)```$/gm)].map(([, form = '', answer = '']) => ({
  asked: fields_of(form),
  answer: JSON.parse(answer) as NetReply,
}))

/** Fields of requests that the example leaves out, and those that differ from game to game, as does the host's key. */
const LEFT_OUT = ['ct', 'request_id', 'skip', 'unasked']
const CHANCE = ['name', 'damage', 'round', 'die_num']
const HOST_KEY = 'any'

/** Answers as the page says, and all else with nothing. */
class WrittenServer extends GameServer {
  private readonly asked: Fields[] = []

  override answer(form: string): Outcome {
    const { pt, ps, ...fields } = fields_of(form)
    if (!pt) return { text: JSON.stringify(this.say(fields)) }
    const each = JSON.parse(ps ?? '[]') as Fields[]
    const data = pt.split('-').map((t, place) => this.say({ ...fields, ...each[place], t }))
    return { text: JSON.stringify({ ret: 0, data: { t: '9999', data } }) }
  }

  /** The first request of that message, as the page would write it. */
  heard(t = ''): Fields {
    const sent = Object.entries(this.asked.find((fields) => fields.t === t) ?? {})
    return Object.fromEntries(sent.flatMap(([name, value]) => (LEFT_OUT.includes(name) ? [] : [[name, String(value)]])))
  }

  private say(fields: Fields): NetReply {
    this.asked.push(fields)
    const { t = '' } = fields
    return EXAMPLE.find(({ asked }) => asked.t === t)?.answer ?? { ret: 0, data: { t } }
  }
}

test('a new player fights and buys something on a server that answers as docs/server.md does', async () => {
  // The page tells what it does not know, and then the test fails.
  vi.stubGlobal('ozdebug', ['buginfo'])
  onTestFinished(() => void vi.unstubAllGlobals())
  const server = new WrittenServer(new World())
  const game = await enter('17', { epoch: 1_798_872_000_000 }, server)
  const owned = () => ({
    silver: get_item_num(0, itemtype.YINBI),
    gold: get_item_num(0, itemtype.YBAO),
    stamina: get_item_num(0, itemtype.TILI),
    scrolls: get_item_num(901),
  })
  expect(owned()).toEqual({ silver: 20_000, gold: 100, stamina: 120, scrolls: 0 })

  await game.tap('征战', 'next_b', 'tzhan_b')
  while (game.shown.at(-1) === 'FightView') await game.pass(1000)
  expect(game.text()).toContain('等级2')
  await game.tap('ok_b')
  expect(game.text()).toContain('体力 +2')
  expect(owned()).toEqual({ silver: 21_280, gold: 100, stamina: 116, scrolls: 3 })

  await game.go_home()
  await game.tap('商店', '百货', 'buy_b', 'ok_b')
  expect(owned()).toEqual({ silver: 21_280, gold: 90, stamina: 116, scrolls: 8 })

  for (const { asked } of EXAMPLE) {
    const expected = Object.entries(asked).map(([name, value]) => [
      name,
      CHANCE.includes(name) || value === HOST_KEY ? expect.any(String) : value,
    ])
    expect(server.heard(asked.t)).toEqual(Object.fromEntries(expected))
  }
})

test('the game knows each field of the answers in docs/server.md', () => {
  const answers = [...page.matchAll(/^(\{"ret"[^`]*)\n```$/gm)].map(([, text = '']) => JSON.parse(text) as NetReply)
  expect(answers.length).toBeGreaterThan(EXAMPLE.length)
  expect(answers.flatMap((answer) => surplus(answer, shapes))).toEqual([])
})
