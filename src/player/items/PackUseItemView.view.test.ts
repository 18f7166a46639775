/*
 * Tests how a count becomes the `num` of a request. The first tests put the view alone on a stage
 * and collect its requests in place of sending them; the later ones enter a game as a member and
 * go through the dev server or the exchange alert. Between them they cover typed numbers, the
 * buttons, a maximum lowered from outside and repeated taps.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { NetLoader } from '#core/net/NetLoader'
import type { NetRequest } from '#core/net/order'
import { fresh_page } from '#core/testing'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { bag } from '#dev/server/handlers/bag'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { openStage, tap } from '#engine/testing'
import { open_content } from '#ui/testing'
import { PackUseItemView, type UseParam } from './PackUseItemView'

/**
 * Taps the middle of each part, turned into stage coordinates, and steps the clock by 400 after
 * each tap, so that the next one comes as a separate tap.
 */
function press(...parts: DisplayNode[]): void {
  for (const part of parts) {
    const { x, y } = part.toStage(part.width / 2, part.height / 2)
    tap(x, y)
    clock.step(400)
  }
}

/**
 * The loader is replaced before the view is made, and `requests` fills as buttons are pressed. The
 * replacement is undone when the test ends, even if it fails.
 */
async function open(param: Partial<UseParam>) {
  const { stage } = await openStage()
  fresh_page()
  await open_content()
  const requests: NetRequest[] = []
  const loader = vi.spyOn(NetLoader, 'GET_OZ_LOADER').mockImplementation(({ param }) => void requests.push(param))
  onTestFinished(() => loader.mockRestore())
  const view = stage.addChild(new PackUseItemView({ item_id: 901, has: 30, ...param }))
  clock.step(500)
  return { view, requests }
}

// Nothing and 0 both become 1, and too much becomes the maximum. With `xiaohao` a `has` of 0 is no
// limit, so 25 of 40 passes. With a maximum of 0 no request goes out.
test.for([
  ['', {}, [1]],
  ['0', {}, [1]],
  ['9999999', {}, [30]],
  ['25', { c_max: 20 }, [20]],
  ['25', { has: 0, c_max: 40, xiaohao: [{ type: 1, id: 0, num: 5 }] }, [25]],
  ['5', { c_max: 0 }, []],
] as const)('of 30, "%s" typed with %o sends %o', async ([typed, param, sent]) => {
  const { view, requests } = await open(param)
  view.count_et.text = typed
  press(view.ok_b)
  expect(requests.map(({ num }) => num)).toEqual(sent)
})

// The maximum is 30, more than that is refused, and one less sends 29. Then the smaller of 30 and
// 4 becomes the limit, so the same button sends 4.
test('a donation names its task, and follows a maximum that the server has lowered', async () => {
  const { view, requests } = await open({ style: 'juanx', id: 7 })
  press(view.most_b, view.more_b, view.less_b, view.ok_b)
  view.fresh_cview({ c_max: 4 })
  press(view.ok_b)
  expect(requests).toEqual([29, 4].map((num) => ({ t: OZ_NETS.CS_TPXZ_JX, item_id: 901, id: 7, num })))
})

// One tap on more makes the count 2: of 5 cakes 3 remain, and stamina grows by 2 × 20 = 40. A
// second request would leave 1 cake.
test('short of stamina, she eats two cakes: once, however fast she taps, and for good', async () => {
  const game = await enter('m1', { prepare: ({ player }) => Object.assign(bag(player), { [OZ_ITEM.kyu]: 5 }) })
  const stamina = retrv('DataProxy').ud_tili ?? 0
  retrv('DataProxy').check_tili(stamina + 1)
  await game.tap('PackUseItemView.more_b')
  await game.touch('PackUseItemView.ok_b')
  await game.tap('PackUseItemView.ok_b')
  expect(game.shown).not.toContain('PackUseItemView')
  await game.reload()
  expect([get_item_num(OZ_ITEM.kyu), retrv('DataProxy').ud_tili]).toEqual([3, stamina + 40])
})

test('who may exchange for no more of a thing is not told that she lacks it', async () => {
  const game = await enter('m1', { prepare: ({ player }) => Object.assign(bag(player), { 617: 9, 1008: 0 }) })
  await game.open('EquipExchangeAlert', { cost_item: 617, item: 1008, type: 1, max_n: 0 })
  await game.touch('ok_b')
  expect(game.page.floats()).toEqual(['已达到上限'])
})

// With 1e9 of the cost item the price sets no limit, so 9999 comes from the exchange itself. The
// spy catches other requests too, hence `toContain`.
test('of an exchange no more than the largest purchase is sent, whatever she types', async () => {
  const game = await enter('m1', { prepare: ({ player }) => Object.assign(bag(player), { 617: 1e9 }) })
  const ask = vi.spyOn(NetLoader, 'GET_OZ_LOADER').mockImplementation(() => undefined)
  onTestFinished(() => ask.mockRestore())
  await game.open('EquipExchangeAlert', { cost_item: 617, item: 1008, type: 1 })
  await game.type('count_et', '123456')
  await game.touch('ok_b')
  expect(ask.mock.calls.map(([{ param }]) => param?.num_or_id)).toContain(9999)
})
