/*
 * Checks which state ticket_rows gives to each treasure, and which kinds bring a row for a mode.
 */
import { expect, test } from 'vitest'
import { TICKET_TYPE } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { fresh_page, stand_in } from '#core/testing'
import { load_tools } from '#core/tools/Tools'
import { TicketState, ticket_rows } from './tickets'

test('treasures grant tickets while claims are left; two kinds name a mode besides', async () => {
  fresh_page()
  await load_tools()
  Object.assign(Lang, { spark32: ['a', 'b', 'c'], xlsl17: 'x' })
  set_table(
    'BAOJU',
    [1, 2, 3].map((type) => ({ id: type, type })),
  )
  set_table(
    'BAOJUTYPE',
    [1, 2, 3].map((type) => ({ type, award_limit: 3 })),
  )
  // Only treasures 1 and 2 are owned, and claims used are type + 1 against a limit of 3: type 1
  // has used 2 and can claim, type 2 has used 3 and is done. Type 3 is not owned, so its count
  // does not matter.
  stand_in('PalaceProxy', { bj_info: { 1: {}, 2: {} }, get_noble_use: (type: number) => type + 1 } as object)
  const { claimable, used, elsewhere } = TicketState
  const states = (...kinds: number[]) => ticket_rows(kinds).map(({ type, state }) => [type, state])
  expect(states(1, 2)).toEqual([
    [1, claimable],
    [2, used],
  ])
  expect(states(3)).toEqual([
    [3, elsewhere],
    [TICKET_TYPE.xiuluo, elsewhere],
  ])
  expect(states(104)).toEqual([[TICKET_TYPE.zhouye, elsewhere]])
})
