import { beforeEach, expect, test, vi } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { OZ_ITEM } from '#core/names/named-items'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { fresh_page, stand_in } from '#core/testing'
import { fronts } from './fronts'
import { gems } from './gems'
import { rules } from './rules'

const bag: Record<number, number> = {}
const money: Record<number, number> = {}

beforeEach(() => {
  fresh_page()
  vi.restoreAllMocks()
  for (const store of [bag, money]) for (const id of Object.keys(store)) delete store[Number(id)]
  stand_in('PackProxy', { get_item_num: (id: number | string) => bag[Number(id)] ?? 0 })
  stand_in('DataProxy', { get_currency: (kind: number) => money[kind] })
  vi.spyOn(fronts, 'float').mockReturnValue()
  vi.spyOn(fronts, 'pop_view').mockReturnValue()
})

test('supplies stop at their limits, from above and from below', () => {
  set_table('TOWERSUPPLY', [{ equip_id: 1, supply: 'AD|10#MP|-30', supply_limit: '25#-50' }])
  // Three supplies give AD 30, cut to 25, and MP -90, raised to -50. Id 9 has no row and adds
  // nothing.
  expect(rules.supply2attr({ 1: 3, 9: 1 }, true)).toEqual({ AD: 25, MP: -50 })
  expect(rules.supply2attr({ 1: 3 })).toEqual({ AD: 30, MP: -90 })
  const plain = { supply: '', supply_limit: '' }
  set_table('KFLDEQUIP', [
    { equip: 1, type: 1, effect: 30, ...plain },
    { equip: 2, type: 2, effect: 300, ...plain },
    { equip: 3, type: 3, supply: 'AD|10', supply_limit: '15' },
  ])
  // The first two rows have no supply text, so theirs is built from type and effect: 4 × 30 is cut
  // to 100 and 4 × 300 to 1000. The third uses its own limit, 20 cut to 15.
  expect(rules.kfldsupply2attr({ 1: 4, 2: 4, 3: 2 }, true)).toEqual({ hp_prc: 100, mp: 1000, AD: 15 })
})

test('a summon names the first thing that is missing', () => {
  Object.assign(Lang, { yxd_yjzj_tips: ['缺票{0}', '缺银{0}', '缺宝{0}'], unitword: ['', '十', '百'] })
  bag[OZ_ITEM.ltp] = 600
  Object.assign(money, { 1: 400_000, 2: 2999 })
  // Ten summons need 600 tickets, 400,000 and 3,000: the first two are just met, the last is one
  // short. A single one needs a tenth of each.
  expect([rules.is_can_yjzj(), rules.is_can_yjzj(false)]).toEqual([true, false])
  expect(fronts.float).toHaveBeenCalledWith('缺宝3,000')
})

test('a gift item opens the dialog of its kind', () => {
  set_table('ITEMAWARDS', [
    { item: 8001, type: 1 },
    { item: 8002, type: 2 },
  ])
  bag[8002] = 3
  // An item without a row gives 0 and one that is not owned gives -1, both before any dialog
  // opens.
  expect([rules.show_libao(1), rules.show_libao(8001), rules.show_libao(8002)]).toEqual([0, -1, 2])
  expect(vi.mocked(fronts.pop_view).mock.calls).toEqual([['GiftAlert', 8002]])
})

test('a tier of damage that gives what the one before gives is left out', () => {
  Object.assign(Lang, { jfs06: '{0}至{1}', attr06: ['万'] })
  const tiers = [
    { min_damage: 1, max_damage: 10, award: '4#617#1' },
    { min_damage: 11, max_damage: 20, award: '4#617#1' },
    { min_damage: 21, max_damage: 30, award: '4#617#2' },
  ]
  // The second tier repeats the first and yields an empty text. The separator belongs to the tier
  // before it, so the first still ends in "&".
  expect(rules.award2sm(tiers, battle_mode.tower)).toBe('1至10|617×1&21至30|617×2')
  expect(rules.award2sm(tiers.slice(0, 1), battle_mode.wlm)).toBe('10,000至100,000|617×1')
  const high = { min_damage: 5_000_000, max_damage: 20_000_000, award: '4#617#1' }
  expect(rules.award2sm([high], battle_mode.tower)).toBe('500万至2,000万|617×1')
})

test('when every boon is full the general one is left', () => {
  const row = { act_id: 225, type: 1, hero: '101#102' }
  set_table('ACTNIANBUFFHERO', [row])
  const options = { act_id: 225, midarr: [101, 102] }
  const full = [101, 102].map((hero) => ({ type: 1, hero, lv: 100 }))
  const chosen = rules.random_nian_buff({ ...options, add_type: full.slice(0, 1) })
  // With hero 101 full only one choice remains, so the random order cannot change the result.
  expect(chosen).toEqual([{ hero_id: 102, type: 1 }])
  expect(rules.random_nian_buff({ ...options, add_type: full })).toEqual([{ hero_id: 0, type: 1 }])
})

test.each([
  ['it is worn', { mid: 101 }, '佩戴中'],
  ['it has another hole', { kong_num: 2 }, '已开孔'],
  ['it holds a treasure', { j_inlay: [0, 44] }, '有镶嵌'],
  ['nothing', {}, undefined],
])('what keeps a gem from being taken apart: %s', (_, gem, told) => {
  Object.assign(Lang, { gem027: '佩戴中', gem102: '已开孔', gem069: '有镶嵌' })
  expect(gems.check_gem_fjie({ quality: 3, ...gem })).toBe(!told)
  // Where nothing stands in the way, no message may appear either.
  expect(vi.mocked(fronts.float).mock.calls).toEqual(told ? [[told]] : [])
})
