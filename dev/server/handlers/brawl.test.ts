import { expect, test } from 'vitest'
import { OZ_ITEM } from '#core/names/named-items'
import { brawl_aid, brawl_duel } from '#pvp/state/brawl_rules'
import { give, item } from '../give'
import { two_roles } from '../two_roles'
import { handlers } from './brawl'

const act_id = 500
const { brawl_salve } = OZ_ITEM

function come() {
  const { her, as } = two_roles('act500')
  const visit = as(her)
  const brawl = () => {
    const { brawl: told } = handlers.CS_KFLD_MAIN?.({}, visit) ?? {}
    if (!told) throw new Error('no brawl runs')
    return told
  }
  const duel = (to_id: number, self: string, other: string) =>
    handlers.CS_KFLD_JS?.({ act_id, to_id, self, other, anger: '5000|-3', to_anger: '0|0' }, visit).state
  const feed = (seat: number, supplies: object) =>
    handlers.CS_KFLD_BJI?.({ act_id, seat, supply_id: JSON.stringify(supplies) }, visit).state
  return { visit, brawl, duel, feed }
}

test('an opponent is beaten once, a wounded one stays wounded, and fallen heroes fight nobody', () => {
  const { brawl, duel } = come()
  const [first, second] = brawl().rivals.map(({ to_id }) => to_id)
  if (!first || !second) throw new Error('nobody to fight')
  const states = [duel(first, '100|50', '0|-1'), duel(first, '100|50', '0|0'), duel(second, '0|0', '60|0')]
  expect(states).toEqual([brawl_duel.done, brawl_duel.beaten, brawl_duel.done])
  expect(duel(second, '100|100', '0|0')).toBe(brawl_duel.fallen)
  const { rivals, fighters, anger, tasks, num } = brawl()
  expect(rivals.slice(0, 2).map(({ left }) => left)).toEqual([
    [0, 0],
    [60, 0],
  ])
  expect([fighters[1]?.hp, fighters[2]?.hp, anger]).toEqual([0, 0, { 1: 1000, 2: 0 }])
  expect([tasks[40], tasks[41], num]).toEqual([2, 1, 20])
})

test('supplies are hers and known, and do not wake the fallen', () => {
  const { visit, brawl, duel, feed } = come()
  const [first = 0] = brawl().rivals.map(({ to_id }) => to_id)
  duel(first, '50|0', '90|90')
  give(visit, item(brawl_salve, 2))
  expect([
    feed(1, { [brawl_salve]: 3 }),
    feed(1, { [brawl_salve]: -1 }),
    feed(1, { 901: 1 }),
    feed(2, { [brawl_salve]: 1 }),
  ]).toEqual([brawl_aid.too_few, brawl_aid.bad, brawl_aid.bad, brawl_aid.bad])
  expect(feed(1, { [brawl_salve]: 2 })).toBe(brawl_aid.done)
  const { hp = 0, max } = brawl().fighters[1] ?? {}
  expect(hp).toBe(max)
})
