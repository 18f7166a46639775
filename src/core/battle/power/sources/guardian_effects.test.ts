/*
 * Checks how the conditions of guardian beasts are judged and which joint effects reach the sum,
 * against small tables filled before each test.
 */
import { beforeEach, expect, test } from 'vitest'
import { ApiTool } from '#core/tables/ApiTool'
import { set_table } from '#core/tables/testing'
import { guardian_effects_add, meets } from './guardian_effects'

const beast = { id: 9, level: 30, star: 5, talent_star: 0, is_assist: 0, color_lv1: 0, color_lv2: 7, color_lv3: 0 }
const cloth = (cloth_id: number, beast_id = 9) => ({ cloth_id, beast_id, level: 1 })
const piece = (beast_id: number, advance: number) => ({ beast_id, equip_id: 1, level: 1, advance })
const form = (level: number, unlock_yihua: string) => ({ huanhua_id: 1, level, unlock_yihua })

beforeEach(() => {
  ApiTool.clear()
  // The second row asks for beast 2, which the side lacks, so its 5000 has to stay out.
  set_table('GUARD_EXTRA', [
    { id: 1, guardian_id: 9, guardian_need: 9, unlock_need: '7#9#3|2#5', add: '1#100' },
    { id: 2, guardian_id: 9, guardian_need: 2, unlock_need: '1#1', add: '1#5000' },
  ])
  set_table('BEAST_EQUIP_EF', [
    { advance: 4, add: '2#2#1' },
    { advance: 8, add: '2#7#1' },
  ])
  set_table('GUARDIAN_HUANHUA_TL', [
    { type: 0, level: 30, add: '3#10' },
    { type: 1, level: 3, add: '3#4' },
    { type: 1, level: 4, add: '3#900' },
  ])
})

// Clothes count one more than are worn: two on beast 9 make 3, none on beast 10 still makes 1.
// Kind 6 has no reader and counts as 0.
test.each([
  ['1#30|2#5', true],
  ['1#31', false],
  ['4#7', true],
  ['3#1', false],
  ['7#9#3', true],
  ['7#9#4', false],
  ['7#10#1', true],
  ['6#1', false],
])('a beast with two pieces of clothing meets %s: %s', (conditions, met) => {
  expect(meets(beast, conditions, [cloth(1), cloth(2), cloth(3, 8)])).toBe(met)
})

test('clothes, equipment and forms count from where their sums reach; what two beasts carry is not added up', () => {
  const side = {
    guard_info: [beast, { ...beast, id: 10 }],
    beast_cloth_info: [cloth(1), cloth(2)],
    beast_eqiup_infos: [piece(9, 3), piece(9, 1), piece(10, 3)],
    beastHuanhuaData: [form(20, '301#302'), form(10, '601')],
  }
  // Beast 9 carries 3 + 1 = 4 and gains 0.02; beast 10 stops at 3. Form levels reach 30 and looks
  // 3, so 10 + 4 = 14.
  expect(guardian_effects_add(side)).toEqual({ HP: 100, AD_mul: 0.02, AD_Armor: 14 })
})
