/*
 * Checks which pictures, counts and skeletons come out for stars and dresses. Each test starts
 * from a reset page with mocks undone and two small tables, in which form 1 has talent 5 in
 * general but 6 for hero 101. Heroes and spirits go in as plain objects.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { set_table } from '#core/tables/testing'
import { fresh_page } from '#core/testing'
import { resource } from './exists'
import { stars } from './stars'

beforeEach(() => {
  fresh_page()
  vi.restoreAllMocks()
  set_table('CSJX_TYPE', [{ type: 1, talent: 5 }])
  set_table('CSJX_SKILL', [{ hero_id: 101, type: 1, talent: 6 }])
})

test('talent stars fill a row of seven marks again and again', () => {
  const marks = (talent_star: number): number | undefined =>
    stars.get_hero_star({ mid: 101, star: 3, talent_star }).mc_arr?.length
  expect([0, 1, 7, 8, 14].map(marks)).toEqual([0, 1, 7, 1, 7])
})

test('the active awakened form has its own stars', () => {
  // Form 2 has more stars but status 0, so form 1 counts.
  const hero = { mid: 101, star: 5, csjx: { 1: { status: 1, star: 2 }, 2: { status: 0, star: 9 } } }
  expect(stars.get_hero_star(hero)).toMatchObject({
    num: 2,
    res: 'csjxstarbig1_6',
    mc_arr: ['scsxing1_6', 'scsxing1_6'],
  })
  expect(stars.get_hero_star({ ...hero, csjx: { 2: { status: 0, star: 9 } } })).toMatchObject({ num: 5 })
})

// For 14, the remainder by 7 is 0, which falls back to a full row in the second tier's picture.
test.each([
  [3, 3, 'scsxing'],
  [7, 7, 'scsxing'],
  [8, 1, 'scsxing1'],
  [14, 7, 'scsxing1'],
])('%i talent stars of a spirit: %i of %s', (talent_star, count, picture) => {
  const { mc_arr } = stars.get_ly_star_style({ talent_star }, { mc_arr: ['scsxing'] })
  expect(mc_arr).toEqual(Array(count).fill(picture))
})

// 4084 is 7 past 4077: guard 1, colour 3. One further begins guard 2.
test.each([
  [4077, 'guard1', 1.2],
  [4084, 'guard1_3', 1.2],
  [4085, 'guard2', 1],
  [4005, 'helanmuchen', 1],
  [1, undefined, 1],
])('the figure of dress %i', (id, base, sca) => {
  vi.spyOn(resource, 'has').mockImplementation((key) => key === `${base}_tex_0_png`)
  expect(stars.get_bzhuang_info(id)).toMatchObject(base ? { base, sca } : { sca })
})
