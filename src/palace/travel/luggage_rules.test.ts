/*
 * Checks the names, amounts and order of the packing rules for a nation whose `Talent` is 4, with
 * small tables set by hand.
 */
import { expect, test } from 'vitest'
import { set_table } from '#core/tables/testing'
import { load_tools } from '#core/tools/Tools'
import { open_page } from '#dev/server/playing'
import { luggage_rules } from './luggage_rules'

test('a nation apart takes souls of two qualities, and those of a consort', async () => {
  open_page()
  await load_tools()
  set_table('SYSFZINFO', [{ id: 201, wenhua: 2, feizi_name: '苏折柳' }])
  set_table('TRAVELNATION', [{ nation_id: 8, Talent: '4', xuetong: 2 }])
  // The three strings belong together by position: 41201 goes with 5 and 300.
  set_table('TRAVELXZ', [
    { id: 8, luggage1: '41128#41129#41201', luggage_num1: '20#10#5', success_rate1: '500#700#300' },
  ])
  // The `.*` in the pattern lets the added chances pass unchecked.
  const rules = luggage_rules(8).map(({ text }) => text)
  expect(rules.join('')).toMatch(/^紫色资质英雄碎片 ×20.*\n橙色资质英雄碎片 ×10.*\n.*血脉侍君苏折柳碎片 ×5.*\n/)
})
