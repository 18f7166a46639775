/*
 * Plays a shop and a page over a simulated line and checks that their totals agree once all is
 * quiet. Requests go out through cs_data, the replaced http.send delays or loses them, and what
 * arrives changes the page's totals through the listeners set up in open_shop. Time passes only as
 * the tests step the clock.
 */
import { expect, test } from 'vitest'
import { chance } from '#core/chance'
import { OZ_NETS } from '#core/names/nets'
import { fresh_page, left_over } from '#core/testing'
import { times } from '#core/tools/times'
import { clock } from '#engine/clock'
import { doubts } from './doubts'
import { http } from './http'
import { expect_inquiries } from './inquiries'
import { cs_data } from './NetLoader'

const { CS_BUY_INFO, CS_BUY_DJS, CS_BUY_TILI, SC_BUY_INFO, SC_BUY_DJS, SC_BUY_TILI } = OZ_NETS

/**
 * A shop behind a bad line: each way takes 50 to 900 ms, and some of what is sent never arrives. The answer to a purchase of silver
 * tells how much of it she has had today, that of stamina does not.
 */
function open_shop(loss: number) {
  const shop = { silver: 0, stamina: 0 }
  const page = { silver: 0, stamina: 0 }
  const take = (reply: object): void => {
    const { silver = page.silver, stamina = page.stamina }: Partial<typeof page> = reply
    Object.assign(page, { silver, stamina })
  }
  fresh_page([
    {
      [SC_BUY_INFO]: take,
      [SC_BUY_DJS]: take,
      [SC_BUY_TILI]: () => {
        // The answer brings no total, so one is added. If a list that counts this purchase already
        // was heard first, the page is one too high until the list is looked up again.
        page.stamina++
      },
    },
  ])
  expect_inquiries(['CS_BUY_INFO'])
  doubts.join([SC_BUY_INFO, SC_BUY_DJS, SC_BUY_TILI])
  const answers: Record<string, () => object> = {
    [CS_BUY_INFO]: () => ({ ...shop }),
    [CS_BUY_DJS]: () => ({ silver: ++shop.silver }),
    [CS_BUY_TILI]: () => ({ state: ++shop.stamina && 0 }),
  }
  const given = new Map<string, string>()
  const deal_with = (form: URLSearchParams): string => {
    const t = form.get('t') ?? ''
    const id = form.get('request_id') ?? ''
    const one = (name: string) => ({ data: { t: name, ...answers[name]?.() } })
    const batch = () => ({ data: { t, data: (form.get('pt') ?? '').split('-').map(one) } })
    // A request that comes again under the same id gets the text of the first answer, so its
    // purchase is not counted twice.
    given.set(id, given.get(id) ?? JSON.stringify(t === '9999' ? batch() : one(t)))
    return given.get(id) ?? ''
  }
  const over = (then: () => void): void => {
    if (chance.below(100) >= loss) clock.after(50 + chance.below(850), then)
  }
  http.send = ({ form }, done) => {
    let waits = true
    over(() => {
      const text = deal_with(new URLSearchParams(form))
      over(() => waits && done(text))
    })
    return {
      abort() {
        // Aborting only keeps the answer from the page: a request under way still reaches the shop
        // and may be carried out.
        waits = false
      },
    }
  }
  return { shop, page }
}

test.each([0, 20])('with %i percent lost, the page knows in the end what the shop has sold', (loss) => {
  const wrong = Array.from({ length: 200 }, (_, seed) => {
    const { shop, page } = open_shop(loss)
    chance.seed(seed)
    cs_data({ t: CS_BUY_INFO })
    for (let tap = 0; tap < 12; tap++) {
      clock.step(chance.below(1500))
      // The shop ignores num, but it is part of the request's key, so inquiries with different
      // numbers are remembered and doubted separately.
      cs_data({ t: [CS_BUY_INFO, CS_BUY_DJS, CS_BUY_TILI][chance.below(3)], num: chance.below(3) })
    }
    clock.step(900_000)
    return [seed, shop, page, left_over()]
  }).filter(([, shop, page, left]) => JSON.stringify([shop, []]) !== JSON.stringify([page, left]))
  expect(wrong).toEqual([])
})

test('what was asked before midnight, and is answered after it, tells nothing of the new day', () => {
  const { shop, page } = open_shop(0)
  const { send } = http
  http.send = (ask, done) => send(ask, (text) => void clock.after(1000, () => done(text)))
  shop.silver = 3
  clock.step(1000 * times.getTsByToday(24) - clock.epoch() - 1)
  cs_data({ t: CS_BUY_INFO })
  // Each way takes at most 900 ms, so the shop has answered with 3 by now, while the extra second
  // still holds that answer back. The page can learn of the reset below only by asking again.
  clock.step(900)
  shop.silver = 0
  clock.step(10_000)
  expect(page.silver).toBe(0)
})
