/*
 * Checks the two ways in which a treasure helps, through its holder to one hero and through its
 * stars to all, on tables small enough to reckon by hand.
 */
import { expect, test } from 'vitest'
import { set_table } from '#core/tables/testing'
import { attendants_add, sum_attendants } from './attendants'
import { treasure_stars_add } from './treasures'

test('what an attendant carries and the stars of her portrait reach her hero; a treasure’s own stars, all heroes', () => {
  set_table('BLOOD_CHARM', [{ charm: 0, add: 0, add_sum: 0 }])
  set_table('LIHUISHINESTR', [{ star: 2, HP: 600, AD: 60 }])
  set_table('LIHUISHINETSTR', [{ star: 1, HP: 180 }])
  set_table('BAOJU', [{ id: 9, type: 1, quality: 4 }])
  set_table('BAOJUADD', [
    { type: 1, quality: 4, level: 1, add: '1#10', add_sum: '1#10' },
    { type: 1, quality: 4, level: 5, add: '1#20', add_sum: '1#50' },
  ])
  set_table('BAOJUSTAR', [{ quality: 4, star: 3, add: '2#1.5', aura: 2 }])
  const treasure = { noble: 9, level: 7, star: 3 }
  const summed = sum_attendants([{ meili: 100, shine_star: 2, shine_talent_star: 1 }], () => treasure)
  // Level 7 falls in the band from level 5: 50 + 2 * 20 = 90. The aura of 2 percent becomes 0.02.
  expect(attendants_add(summed)).toEqual({ HP: 90, HP_mul: 0.02, 1: 600 + 180, 2: 60 })
  expect(treasure_stars_add(treasure)).toEqual({ AD_mul: 0.015 })
})
