import { expect, onTestFinished, test, vi } from 'vitest'
import { itemtype } from '#core/names/items'
import { add_runs } from './calendar'
import type { Visit } from './define'
import { add_givers, give } from './give'
import { purse } from './handlers/purse'
import { play } from './playing'

test('an award that nobody keeps is neither booked nor shown, and the developer is told', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  onTestFinished(() => warn.mockRestore())
  const [player] = Object.values(play().server.world.account('m1').players)
  const visit = { player, say() {} } as unknown as Visit
  const before = { ...purse(visit.player) }
  const given = give(visit, `${itemtype.CURRENCY_TIP}#1#3|${itemtype.YBAO}#0#5`)
  expect(given.map(({ type }) => type)).toEqual([itemtype.YBAO])
  expect(purse(visit.player)).toEqual({ ...before, [itemtype.YBAO]: (before[itemtype.YBAO] ?? 0) + 5 })
  expect(warn.mock.calls).toEqual([['No handler file gives CURRENCY_TIP']])
})

test('no handler file takes over what another gives or runs', () => {
  expect(() => add_givers({ [itemtype.YBAO]() {} })).toThrow('Two givers of YBAO')
  expect(() => add_runs([{ act_id: 247, name: '', ends: 0 }])).toThrow('Two runs of act 247')
})
