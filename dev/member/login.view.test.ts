/*
 * Checks what the client asks around a login, and that an early payment is credited. `Line` wraps
 * a server's `answer`: each form is taken apart by `questions`, noted as text and answered after a
 * random delay. The first test reads `twice` after the login, the reload and midnight; the second
 * enters with a paid order and looks at what the client makes of it.
 */
import { expect, test } from 'vitest'
import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { BATCH, bare } from '#core/net/order'
import { fronts } from '#core/tools/fronts'
import { clock } from '#engine/clock'
import { GameServer } from '../server/GameServer'
import { orders } from '../server/orders'
import { seconds, World } from '../server/World'
import { enter } from './enter'

const DAY = 86_400_000
/** 23:50 by the server's clock. */
const LATE = Date.UTC(2026, 4, 1, 15, 50)
/** Who asks, and when, is no part of the question. */
const LOGIN = ['member_id', 'ct', 'key', 'user_id', 'sid', 'platform_id', 'addicted', 'request_id']

type Fields = Record<string, unknown>

/** A batch is taken apart. */
function questions(form: string): Fields[] {
  const { pt, ps, ...fields } = Object.fromEntries(new URLSearchParams(form))
  const own = Object.fromEntries(Object.entries(bare(fields)).filter(([name]) => !LOGIN.includes(name)))
  if (Number(own.t) !== BATCH) return [own]
  const asks: Fields[] = JSON.parse(ps ?? '[]')
  // `pt` holds the numbers joined by dashes, `ps` the fields in the same order: of "12-34", 12
  // gets the first entry and 34 the second. A number without an entry still counts as a question.
  return (pt ?? '').split('-').map((t, place) => ({ ...bare(asks[place] ?? {}), t }))
}

const name_of = (t: unknown): string => Object.entries(OZ_NETS).find(([, id]) => id === String(t))?.[0] ?? String(t)

/** A line on which answers overtake each other, and what came over it more than once since the last look. */
class Line {
  readonly server = new GameServer(new World())
  private asked: string[] = []

  constructor() {
    // Bound first, as the next statement puts a wrapper in the method's place.
    const answer = this.server.answer.bind(this.server)
    this.server.answer = (form) => {
      for (const { t, ...fields } of questions(form)) this.asked.push(`${name_of(t)} ${JSON.stringify(fields)}`)
      const outcome = answer(form)
      // An `after` that the outcome brings itself wins over the random one, since it is spread
      // last.
      return typeof outcome === 'string' ? outcome : { after: 50 + chance.below(1000), ...outcome }
    }
  }

  /**
   * Reading it empties the list, so read it once for each stretch of time. Of a, b, a, a it
   * returns a single a.
   */
  get twice(): string[] {
    const { asked } = this
    this.asked = []
    // Without this, a line that recorded nothing would pass as one without repeats.
    expect(asked.length).toBeGreaterThan(20)
    return [...new Set(asked.filter((question, place) => asked.indexOf(question) !== place))]
  }
}

test('the page asks nothing twice until she is at home, nor after a reload, nor when a day begins', async () => {
  const line = new Line()
  const game = await enter('top1', { epoch: LATE }, line.server)
  await game.pass(5000)
  const first = line.twice
  await game.reload()
  await game.pass(5000)
  const again = line.twice
  // Sleeps until a second before midnight at UTC+8: at 23:50:30 that is 86,400 - 85,830 - 1 = 569
  // seconds. The minute that follows crosses into the new day.
  clock.sleep(DAY - ((clock.epoch() + 8 * 3_600_000) % DAY) - 1000)
  await game.pass(60_000)
  expect([first, again, line.twice]).toEqual([[], [], []])
})

test.each([5, 1500])(
  'what she has paid may be credited %s ms after she has entered, before the tables of events are there',
  async (after) => {
    const game = await enter('top1', {
      prepare({ world, player }) {
        const order = { order_id: 'o900', user_id: player.user_id, id: 4, libao: 0, money: 68, time: seconds() }
        orders(world).push({ ...order, state: 'paid' })
        clock.after(after, () => fronts.cs_data({ t: OZ_NETS.CS_RECHARGE_INFO, skip: true }))
      },
    })
    const prayer = fronts.get_tishi('acty_changqi_qifu')
    expect([game.at_login, retrv('Acty230Proxy').pay_total, prayer]).toEqual([[], 68, 1])
  },
)
