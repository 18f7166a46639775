/*
 * Checks duels and supplies in a brawl by sending requests for a single role and comparing the
 * answered states. The run's own record is handed to the tests beside the helpers, so they can
 * read the score from it and also set wounds directly, which spares them the duels that would lead
 * there.
 */
import { expect, test } from 'vitest'
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { brawl_aid } from '#pvp/state/brawl_rules'
import { trial_duel } from '#pvp/state/outcomes'
import { act_run } from '../calendar'
import { give } from '../give'
import { two_roles } from '../two_roles'
import { brawl_duels, handlers, kept } from './brawl'

const act_id = 500
const { brawl_salve } = OZ_ITEM

function come() {
  const { her, as } = two_roles('act500')
  const visit = as(her)
  const brawl = () => {
    // Fails loudly when there is no brawl, so that the tests do not go on with empty data.
    const { personData, pvp_inf = [] } = brawl_duels.CS_DX_MAIN({ act_id }, visit)
    if (!personData) throw new Error('no brawl runs')
    return { ...personData, rivals: pvp_inf }
  }
  const run = act_run(visit, act_id)
  if (!run) throw new Error('no brawl runs')
  // Health is sent as one number for each seat, joined by a bar.
  const duel = (pvp_id: number, self_hp: string, other_hp: string) =>
    brawl_duels.CS_DX_JS({ act_id, pvp_id, self_hp, other_hp, anger: '100|5000', toAnger: '0|0' }, visit).state
  const feed = (seat: number, supplies: object) =>
    handlers.CS_KFLD_BJI?.({ act_id, seat, supply_id: JSON.stringify(supplies) }, visit).state
  return { visit, own: kept(run), brawl, duel, feed }
}

test('a duel leaves its wounds on both sides, which no later one heals; who has fallen fights nobody', () => {
  const { own, brawl, duel } = come()
  const [first, second] = brawl().rivals.map(({ id }) => id)
  if (!first || !second) throw new Error('nobody to meet')
  // No rival has the id 99, so the first duel is faulty and books nothing. In the second a rival
  // is left with 30, which counts as fought but not won.
  expect([duel(99, '50|60', '0|0'), duel(first, '50|60', '0|30')]).toEqual([trial_duel.faulty, trial_duel.done])
  expect([own.fought, own.won, own.points]).toEqual([1, 0, 0])
  // She reported 5000 anger for the second seat and is told 1000.
  expect(brawl()).toMatchObject({
    anger: '100|1000',
    rivals: expect.arrayContaining([{ ...brawl().rivals[0], state: '0|30' }]),
  })
  // The rival stood at 0|30 and is reported at 100|0; the lower value of each seat holds, which
  // makes 0|0 and a victory. A third duel finds the rival beaten.
  expect([duel(first, '100|100', '100|0'), duel(first, '40|60', '0|0')]).toEqual([trial_duel.done, trial_duel.beaten])
  // Her reported 100|100 heals nothing, and the 40 from the refused duel is not booked, so 50 and
  // 60 remain.
  expect([own.won, String(brawl().hp).split('|').map(Number).map(Math.round)]).toEqual([1, [50, 60]])
  own.wounds.hp = { 1: 0, 2: 0 }
  expect(duel(second, '0|0', '0|0')).toBe(trial_duel.fallen)
})

test('supplies are hers and known, and do not wake the fallen', () => {
  const { visit, own, brawl, feed } = come()
  brawl()
  own.wounds.hp = { 1: 100, 2: 0 }
  give(visit, item(brawl_salve, 2))
  // With two salves at hand, three are too few. A negative number, an unknown supply and a fallen
  // seat are each refused as bad.
  expect([
    feed(1, { [brawl_salve]: 3 }),
    feed(1, { [brawl_salve]: -1 }),
    feed(1, { 901: 1 }),
    feed(2, { [brawl_salve]: 1 }),
  ]).toEqual([brawl_aid.too_few, brawl_aid.bad, brawl_aid.bad, brawl_aid.bad])
  const before = own.wounds.hp[1] ?? 0
  // Both salves can still be used, which shows that the refusals before took none.
  expect(feed(1, { [brawl_salve]: 2 })).toBe(brawl_aid.done)
  expect(own.wounds.hp[1]).toBeGreaterThan(before)
})
