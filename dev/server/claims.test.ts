import { expect, test } from 'vitest'
import { itemtype } from '#core/names/items'
import { claim } from './claims'
import { purse } from './handlers/purse'
import { newcomer } from './newcomer'
import './handler_files'

/** Each gives ten times the gold of the one before. She has claimed the first, and not reached the last. */
const ROWS = [1, 2, 3, 4].map((id) => ({ id, now: 3, need: id, award: `${itemtype.YBAO}#0#${10 ** id}` }))

test.for([
  ['2', 'done', 100],
  [undefined, 'done', 1100],
  ['1', 'twice', 0],
  ['4', 'early', 0],
  ['9', 'bad', 0],
  ['', 'bad', 0],
] as const)('claiming "%s" is %s and gives %i, however often she asks', ([id, outcome, gold]) => {
  const visit = newcomer()
  const owned = () => purse(visit.player)[itemtype.YBAO] ?? 0
  const claimed = [1]
  const before = owned()
  expect(claim(visit, ROWS, claimed, id).outcome).toBe(outcome)
  expect(claim(visit, ROWS, claimed, id).outcome).not.toBe('done')
  expect(owned() - before).toBe(gold)
})
