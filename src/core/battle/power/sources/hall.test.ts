/*
 * Checks which customs of a nation count after a number of journeys.
 */
import { expect, test } from 'vitest'
import { set_table } from '#core/tables/testing'
import { get_fw_add } from './hall'

test('a nation’s customs add what they say once enough journeys have taught them', () => {
  set_table('TRAVELNATION', [
    { id: 101, nation_id: 1, unlock_num: 1, attribute: '1:260' },
    { id: 102, nation_id: 1, unlock_num: 3, attribute: '1:40|2:26' },
    { id: 103, nation_id: 1, unlock_num: 8, attribute: '3:14' },
  ])
  // Three journeys reach the rows at 1 and 3 but not 8: 260 + 40 = 300.
  expect(get_fw_add([{ nation_id: 1, num: 3 }])).toEqual({ HP: 300, AD: 26 })
})
