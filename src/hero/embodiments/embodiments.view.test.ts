/*
 * Plays the embodiment feature through the screen against the development server, then sends it
 * requests that it must refuse. Each test enters with a state made by `with_things`, so the counts
 * expected later follow from the numbers given there. Reloads in between check that results are
 * kept and not merely shown.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { bag } from '#dev/server/handlers/bag'
import { embodiments } from '#dev/server/keepsakes'
import { new_embodiment } from '#hero/state/awakening/records'
import { own_team } from '#stage/state/battle_setup/sides'

const HERO = 128
/**
 * Looks the record up at each call, so it sees the state after the latest action or reload.
 */
const own = (id: number) => retrv('HuaShenProxy').hsfzInfo[id]
const power = () => retrv('HeroProxy').teamzl

const with_things =
  (things: Record<number, number>, composed: Record<number, object> = {}) =>
  ({ player }: Visit) => {
    // The records are emptied and filled in place, because `all` is the object that the server
    // holds for the player.
    const all = embodiments(player)
    for (const id in all) delete all[id]
    // Given fields override those of a new record, so `{}` means composed and otherwise untouched.
    for (const [id, fields] of Object.entries(composed)) all[id] = { ...new_embodiment(), ...fields }
    // Sets the counts of the things named; the rest of the bag stays as it was.
    Object.assign(bag(player), things)
  }

test('she composes an embodiment, raises it and binds it; a hero who has another one is asked for', async () => {
  // Embodiment 212 starts out bound to the hero, so that binding 203 later has something to
  // replace.
  const game = await enter('old1', { prepare: with_things({ 49606: 10, 49608: 5 }, { 212: { heroID: HERO } }) })
  await game.open('HuaShenScreen', { mid: HERO })
  await game.tap('祁量月', 'step.ok_b')
  // Leaves time for the composing animation, after which the presentation opens on top.
  await game.settle(6000)
  expect([own(203)?.level, get_item_num(49606), game.shown.at(-1)]).toEqual([1, 0, 'HsfzAniView'])
  // The tap closes the presentation, which would otherwise cover the step button.
  await game.tap('HsfzAniView.bg_rect', 'step.ok_b')
  await game.settle(6000)
  expect([own(203)?.level, get_item_num(49608)]).toEqual([2, 0])
  const before = power()
  await game.tap('bind_b', 'AlertView.ok_b')
  const now = () => [own(203)?.heroID, own(212)?.heroID, power()]
  // Binding 203 must also free 212, whose hero goes back to 0.
  expect(now().slice(0, 2)).toEqual([HERO, 0])
  expect(power()).toBeGreaterThan(before)
  const told = now()
  await game.reload()
  expect(now()).toEqual(told)
  // The bond has to reach the battle setup too, not just the record.
  const fighters = Object.values(own_team(battle_mode.fuben).heroes)
  expect(fighters.find(({ mid }) => mid === HERO)?.huashen).toMatchObject({ id: 203, level: 2 })
})

test('a side is activated and washed, and the new attributes wait for her choice', async () => {
  const game = await enter('old1', { prepare: with_things({ 49606: 9, 3454: 3 }, { 203: {} }) })
  await game.open('HuaShenScreen', { mid: HERO })
  await game.tap('tab_ui > 恶魂', 'roll_b')
  const first = own(203)?.epitome_evil_attr ?? {}
  // Activation gives four attributes and takes 3 of the 9 fragments, which leaves 6.
  expect([Object.keys(first).length, get_item_num(49606)]).toEqual([4, 6])
  await game.tap('roll_b')
  const rolled = own(203)?.evil_attr_record
  // The roll is left undecided over a reload, and opening the tab must offer it again.
  await game.reload()
  await game.open('HuaShenScreen', { mid: HERO })
  await game.tap('tab_ui > 恶魂', 'AttrSaveAlert.keep_b')
  // Keeping moves the roll into force and empties the waiting field.
  expect([own(203)?.epitome_evil_attr, own(203)?.evil_attr_record]).toEqual([rolled, {}])
  await game.tap('roll_b', 'AttrSaveAlert.discard_b')
  // After a discard the attributes kept before still stand, though the wash has been paid for.
  expect([own(203)?.epitome_evil_attr, get_item_num(3454)]).toEqual([rolled, 0])
})

test.each([
  ['one that is composed', { t: OZ_NETS.CS_HUASHEN_HC, epi_id: 203 }],
  ['a hero whom she lacks', { t: OZ_NETS.CS_HUASHEN_BIND, epi_id: 203, mid: 99_999 }],
  ['a wash before the side is active', { t: OZ_NETS.CS_HS_XL, epi_id: 203, active_flag: 1 }],
  ['a third side', { t: OZ_NETS.CS_HS_JH, epi_id: 203, active_flag: 3 }],
  [
    'common fragments for something else',
    { t: OZ_NETS.CS_HUASHEN_TRANSFORM, transfer_data: '{"target_id":901,"num":1}' },
  ],
  ['fewer than none', { t: OZ_NETS.CS_HUASHEN_TRANSFORM, transfer_data: '{"target_id":49606,"num":-4}' }],
])('the server refuses %s', async (_, request) => {
  // Stocks are ample, 90 where composing took 10 above, so the first case is not refused for want
  // of fragments. The new record has no active side, which the wash case needs.
  const game = await enter('old1', { prepare: with_things({ 49606: 90, 3453: 3, 1043: 9 }, { 203: {} }) })
  // Takes in item 901 as well, the target of one refused exchange, so that a gain would show.
  const now = () => JSON.stringify([own(203), [49606, 3453, 1043, 901].map((id) => get_item_num(id))])
  const before = now()
  // Sent directly, since the screen would not offer these requests.
  cs_data(request)
  await game.reload()
  expect(now()).toBe(before)
})
