/*
 * Plays the client against a test server through `enter`: arrival, payment, slow loading, covered
 * buttons, faults and long lists. `prepare` is where a test changes the server's records or the
 * client's loaders on the way in; afterwards it taps by words or member names and compares what is
 * shown, what the proxies hold and what was sent. `open_with` serves tests that need a view of
 * their own, whose `init_view` runs the given code.
 */
import { describe, expect, test } from 'vitest'
import { FIRST } from '#boot/first'
import { find_later } from '#boot/found_lazily'
import { find_proxy, retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { http } from '#core/net/http'
import { cs_data } from '#core/net/NetLoader'
import { later } from '#core/pack'
import { ApiTool } from '#core/tables/ApiTool'
import { touch } from '#core/touch'
import type { AnyView } from '#core/views/names'
import { views } from '#core/views/registry'
import { clock } from '#engine/clock'
import { Button } from '#engine/kit/Button'
import { List } from '#engine/kit/List'
import { ListItem } from '#engine/kit/ListItem'
import { Scroller } from '#engine/kit/Scroller'
import { Label } from '#engine/text/Label'
import { BasicView } from '#ui/base/BasicView'
import { purse } from '../server/handlers/purse'
import { enter } from './enter'
import type { Game } from './Game'

/**
 * Has to reject when `init` goes wrong, as the tests of faults rely on it. What `init` returns is
 * dropped, so a promise from it is not awaited here.
 */
async function open_with(game: Game, init: (view: BasicView) => unknown): Promise<void> {
  views.add(
    'TrialScreen',
    class extends BasicView {
      override init_view = () => void init(this)
    },
  )
  await game.open('TrialScreen' as AnyView)
}

describe('a member', () => {
  test.each([
    ['m1', 'MainScreen'],
    ['gift1', 'MainScreen'],
    ['top1', 'MainScreen'],
    ['act94-178-209', 'MainScreen'],
    ['new1', 'GuideNewAniScreen'],
  ])('%s comes to %s without a fault', async (who, scene) => {
    const game = await enter(who)
    expect([game.shown[0], game.at_login]).toEqual([scene, []])
  })

  test('finds what was prepared, pays by taps, and has the same after a reload', async () => {
    const game = await enter('m1', { prepare: ({ player }) => Object.assign(purse(player), { [itemtype.YBAO]: 777 }) })
    expect(game.text('ybao_ui')).toContain('777')
    await game.tap('ybi_ui', '元宝购买 > 前往', 'DJSView.buy_b')
    // Read before the reload, so that the same amount can be looked for afterwards. Less than 777
    // shows that she has paid; finding it again shows that the server kept it.
    const gold = retrv('DataProxy').ud_dia
    expect(gold).toBeLessThan(777)
    await game.reload()
    expect([game.shown, game.text('ybao_ui')]).toEqual([['MainScreen'], expect.stringContaining(String(gold))])
  })

  test.each(['m1', 'top1'])('%s stands in her palace without the state that comes later', async (who) => {
    const missed: string[] = []
    await enter(who, {
      async prepare() {
        await null // From here on the client's proxies are there.
        later.fetch = () => new Promise(() => {})
        for (const { state = {} } of Object.values(await find_later()))
          for (const name of FIRST) {
            // Puts a recording getter where the later part would add a member. It yields the new
            // length of `missed` instead of throwing, so the run goes on after the first early
            // read.
            const topic = (state as Record<string, () => object>)[name]?.()
            for (const member of Object.getOwnPropertyNames(join({}, topic ?? {})))
              Object.defineProperty(find_proxy(name), member, { get: () => missed.push(`${name}.${member}`) })
          }
      },
    })
    expect(missed).toEqual([])
  })

  test('comes home without a fault where tables take their time', async () => {
    const game = await enter('m1', {
      async prepare() {
        await null
        // The former `send` is taken out first because the wrapper calls it. Answers to requests
        // with a form come after 1 on the engine's clock, the others after 2000.
        const { send } = http
        http.send = (ask, done) => send(ask, (text) => void clock.after(ask.form ? 1 : 2000, done, null, text))
      },
    })
    expect(game.at_login).toEqual([])
  })

  test('cannot tap what a pop-up covers', async () => {
    const game = await enter()
    await game.open('DJSView')
    await expect(game.tap('tili_ui')).rejects.toThrow('No finger reaches "tili_ui"')
  })

  test.each([
    [
      'reads a table that it did not declare',
      () => ApiTool.getAPI('ZNQREVIEWCONFIG'),
      /ZNQREVIEWCONFIG is read before/,
    ],
    ['asks what nobody answers', () => cs_data({ t: '99998' }), /No handler answers 99998/],
    ['throws', () => JSON.parse('{'), /SyntaxError/],
  ])('fails in a view that %s', async (_, init, fault) => {
    // `toThrow` tests the message, and a bare SyntaxError lacks its name there; Watch notes the
    // stack, which has it. `enter` is awaited outside `expect`, so its own failure cannot pass for
    // the expected one.
    await expect(open_with(await enter(), init)).rejects.toThrow(fault)
  })

  test('waits for an answer that is sent again', async () => {
    const game = await enter()
    game.server.faults.add(OZ_NETS.CS_BUY_DJS, 'lost')
    await game.tap('ybi_ui', '元宝购买 > 前往', 'buy_b')
    // Sent twice but bought once: the repeated request must not count as a second purchase, and
    // touch must be free again.
    expect([game.page.sent(OZ_NETS.CS_BUY_DJS).length, retrv('DataProxy').djs_d?.buy, touch.free]).toEqual([2, 1, true])
  })

  test.each([false, true])('scrolls to a row by its words and taps its button; virtual: %s', async (virtual) => {
    const tapped: unknown[] = []
    class Row extends ListItem<number> {
      readonly label = this.addChild(new Label())
      readonly button = this.addChild(Object.assign(new Button(), { x: 300, width: 100, height: 80 }))

      override set data(record: number) {
        this.label.text = `第${record}行`
        // A row may get another record while the list scrolls. Without this return it would gain a
        // second label and a second listener. The listener reads `itemIndex` when tapped, so it
        // reports the current row.
        if (this.button.numChildren) return
        this.button.addChild(Object.assign(new Label(), { text: '领取' }))
        this.button.on('touchTap', () => tapped.push(this.itemIndex))
      }
    }
    const game = await enter()
    await open_with(game, (view) =>
      view
        .addChild(Object.assign(new Scroller(), { width: 600, height: 400 }))
        .addChild(Object.assign(new List(), { virtual, renderer: Row, data: [...Array(40).keys()] })),
    )
    // Records run from 0 to 39 and equal their indexes, so row 33 must report 33. Row 2 then makes
    // the list scroll back up.
    await game.tap('第33行 > 领取', '第2行 > 领取')
    expect(tapped).toEqual([33, 2])
  })
})
