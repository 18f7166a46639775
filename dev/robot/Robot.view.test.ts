/*
 * Sets the robot loose on small screens, each with a planted fault or a harmless oddity, and
 * checks the list of faults that its walk returns. The helper enters a new game, registers a
 * screen whose only label runs the given handler when tapped, and walks with a fixed seed.
 * Harmless screens must yield an empty list, faulty ones exactly one entry. The last three tests
 * add no screen: they look at spoilt logins, at mishaps drawn after a walk, and at the trail that
 * a seed gives.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { NetLoader } from '#core/net/NetLoader'
import { items_of, type NetReply, succeeded } from '#core/net/order'
import { Tools } from '#core/tools/Tools'
import { touch } from '#core/touch'
import { layers } from '#core/views/layers'
import type { AnyView } from '#core/views/names'
import { views } from '#core/views/registry'
import { clock } from '#engine/clock'
import { Group } from '#engine/display/Group'
import { Component } from '#engine/skin/Component'
import { Label } from '#engine/text/Label'
import { BasicView } from '#ui/base/BasicView'
import { set_tishi } from '#ui/buttons/red_dot'
import { enter } from '../member/enter'
import { profile } from '../server/profile'
import { Errands } from './Errands'
import { type Line, Robot } from './Robot'

type Tapped = (label: Label, view: BasicView) => unknown

/**
 * Twice the number that living.ts lets pass: it reports a kind only when more than 10 of it are
 * left, so one tap that forgets 20 groups is enough to be found.
 */
const twenty = (make: () => unknown) => () => Array.from({ length: 20 }, make)

/** Lets the robot loose on a screen with one control. */
async function faults_of(tapped: Tapped, taps: number, line: Line = 'calm'): Promise<string[]> {
  class TrialScreen extends BasicView {
    override init_view(): void {
      const label = this.addChild(Object.assign(new Label(), { text: '请', x: 300, y: 600 }))
      this.oz_evter(label, 'touchTap', () => tapped(label, this))
    }
  }
  const game = await enter()
  // Must come before `open`, which is given nothing but the name.
  views.add('TrialScreen', TrialScreen)
  await game.open('TrialScreen' as AnyView)
  return new Robot(game, { taps, seed: 1, line }).walk()
}

test.each<[string, Tapped, number, RegExp]>([
  ['an exception', () => JSON.parse('{'), 1, /SyntaxError/],
  ['a flaw', (label) => Object.assign(label, { text: 'NaN' }), 1, /shows a raw value/],
  ['blocked taps', () => touch.block('for ever'), 1, /taps stay blocked/],
  ['a screen without a way out', () => {}, 30, /no way out of TrialScreen/],
  ['gold that only the page has', () => retrv('DataProxy').set_currency(itemtype.YBAO, 1), 1, /YBAO was 1 on/],
  ['an item that only the page has spent', () => retrv('PackProxy').set_item_num(901, 0), 1, /item 901 was 0 on/],
  [
    'a hero who has grown only on the page',
    () => Object.values(retrv('HeroProxy').heroes).map((hero) => hero.level++),
    1,
    /power/,
  ],
  ['what stays above the game', twenty(() => layers().toast_g.addChild(new Group())), 1, /20 of Group are left/],
  ['timers that nobody ends', twenty(() => clock.every(1000, () => {})), 1, /of timer are left/],
])('finds %s', async (_, tapped, taps, fault) => {
  // The list holds exactly one string, so a second fault from the same screen fails the row as
  // much as none. The rows about gold, the item and the hero change the page's proxies alone, and
  // show up against what a new login brings. The grown hero is found by the power of the lineup,
  // since wealth.ts compares no levels.
  expect(await faults_of(tapped, taps)).toEqual([expect.stringMatching(fault)])
})

test('a red dot that goes out when she follows it is right, and one that leads elsewhere is a fault', async () => {
  const keys = ['shijian', 'acty_libao_174']
  class HomeScreen extends BasicView {
    override init_view(): void {
      for (const [place, name] of keys.entries()) {
        const box = this.addChild(Object.assign(new Component(), { name, x: 300, y: 400 + 200 * place }))
        box.addChild(Object.assign(new Label(), { text: '请' }))
        this.oz_evter(box, 'touchTap', () => Tools.scene_change('ShiJianScreen'))
      }
      // Comes after the loop because `fresh_cview` looks the boxes up by name.
      this.fresh_cview()
    }
    override fresh_cview(): void {
      for (const name of keys) set_tishi(this.getChildByName(name) as Component, retrv('DataProxy').get_tishi(name))
    }
  }
  const game = await enter()
  // Written to the server's profile before the reload, so that the new login can bring both dots
  // to the page.
  Object.assign(profile(game.visit.player).dots, Object.fromEntries(keys.map((key) => [key, 1])))
  const errands = new Errands(
    game,
    () => 0,
    () => game.rest(),
  )
  await game.reload()
  views.add('MainScreen', HomeScreen)
  await game.open('PackageScreen')
  await errands.run(2)
  // Both boxes lead to ShiJianScreen, yet only one may be named: the dot of `shijian` goes out
  // there, while the other still glows.
  expect(errands.idle).toEqual([expect.stringMatching(/^acty_libao_174 glows on/)])
})

test('what wants to be poked twelve times is no trap', async () => {
  let pokes = 0
  // Pokes 1 to 11 change nothing on the screen and the twelfth leads home, so 20 taps are enough
  // to get out, and the robot must not have given up before.
  expect(await faults_of(() => ++pokes === 12 && Tools.scene_change('MainScreen'), 20)).toEqual([])
})

test('a long dialogue and a screen that ends by itself are no traps', async () => {
  const lines = [...'一二三四五六七八']
  const go_on: Tapped = (label, view) => {
    // Eight taps show a new character each; from the ninth on `shift` gives undefined and the text
    // stays. Then only the timers, of a minute each, can lead her home.
    label.text = lines.shift() ?? label.text
    view.oz_time(() => Tools.scene_change('MainScreen'), null, 60_000)
  }
  expect(await faults_of(go_on, 16)).toEqual([])
})

test('on a rough line it finds a screen that takes every reply for granted', async () => {
  const buy: Tapped = (label) => {
    touch.block(label)
    label.text += '买'
    const param = { t: OZ_NETS.CS_BUY_INFO, skip: true }
    // Only a reply that succeeded releases the taps. A failed one leaves this label's block in
    // place, which the rough line has to bring out within 60 taps.
    NetLoader.GET_OZ_LOADER({ type: 'net', param, cb: (reply) => succeeded(reply as NetReply) && touch.release(label) })
  }
  expect(await faults_of(buy, 60, 'rough')).toEqual([expect.stringMatching(/taps stay blocked/)])
})

const ELSEWHERE = { server_list: [{ id: 99, name: '别处' }] }

test.each<[string, object, RegExp[]]>([
  ['lacks her server is no fault of the page', ELSEWHERE, []],
  ['lacks her role gives her no other one', { user_info: {} }, []],
  ['makes her a new member is a fault', { ...ELSEWHERE, user_info: {}, last: 0 }, [/^a spoilt login leads nowhere/]],
])('a login that %s', async (_, told, expected) => {
  const game = await enter()
  const robot = new Robot(game, { taps: 0, seed: 1, line: 'spoilt' })
  const { faults, world } = game.server
  const roles = Object.keys(world.account(game.who).players)
  const mishap = faults.next
  // `told` is spread last, so its fields win over the server's own in each item.
  const spoil = (reply: NetReply): NetReply => ({
    ...reply,
    data: items_of(reply).map((item) => ({ ...item, ...told })),
  })
  // `mishap` is asked first, whatever the request, but its own way of spoiling is not used: a
  // CS_SERVER_INFO reply that it would have hit gets `spoil`, and any other reply stays as it is.
  faults.next = (id) => (mishap(id) && id === OZ_NETS.CS_SERVER_INFO ? spoil : undefined)
  expect(await robot.walk()).toEqual(expected.map((fault) => expect.stringMatching(fault)))
  // Holds for the third row too: even a login that makes her look like a new member must add no
  // role on the server.
  expect(Object.keys(world.account(game.who).players)).toEqual(roles)
})

test('who walks on after clean answers has spoilt ones again', async () => {
  const game = await enter()
  const robot = new Robot(game, { taps: 0, seed: 1, line: 'spoilt' })
  await robot.walk()
  const { faults } = game.server
  // A mishap comes by chance, so one answer would prove nothing; a single hit among a hundred is
  // enough.
  const mishaps = Array.from({ length: 100 }, () => faults.next(OZ_NETS.CS_BUY_INFO))
  expect(mishaps.some(Boolean)).toBe(true)
})

test('a seed repeats its walk', async () => {
  async function trail(seed: number): Promise<string[]> {
    const game = await enter()
    const robot = new Robot(game, { taps: 25, seed, line: 'rough' })
    await robot.walk()
    game.leave()
    return robot.trail
  }
  const first = await trail(5)
  expect(await trail(5)).toEqual(first)
  // Without this, a trail that ignored its seed would pass as well.
  expect(await trail(6)).not.toEqual(first)
})
