/*
 * Checks which picture key a hero gets, which blood line a person belongs to and where a tip is
 * placed. Small tables link heroes to skins and skins to resources, and a set of missing keys
 * decides what counts as drawn, so fallbacks can be provoked without real pictures.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { set_table } from '#core/tables/testing'
import { fresh_page, stand_in } from '#core/testing'
import { resource } from './exists'
import { lookup } from './lookup'
import { pictures } from './pictures'

const missing = new Set<string>()

beforeEach(() => {
  fresh_page()
  missing.clear()
  // A key exists unless a test puts it into `missing`.
  vi.spyOn(resource, 'has').mockImplementation((key) => !missing.has(key))
  set_table('SYSFZINFO', [{ id: 201, wenhua: 2, daishu: 1 }])
  set_table('HEROHOUGONG', [{ id: 101, wenhua: 5 }])
  set_table('SHICONGRES', [
    { id: 101_001, res_id: 7 },
    { id: 101, res_id: 8 },
  ])
  // Skin 101001 leads through `res_id` 7 to '1101_1'. Skin 101 leads to '1101', the hero's plain
  // figure, so it counts as no skin.
  set_table('RES', [
    { reres_id: 7, type: 6, resources: '1101_1' },
    { reres_id: 8, type: 6, resources: '1101' },
  ])
  // Read when the caller leaves the skin out, as its default 1 means the worn one.
  stand_in('HeroProxy', { get_hero_by_mid: () => ({ use_skin: 101_001 }) })
})

test.each([
  ['the skin that is worn', [101, 'lh'], 'a1101_1_png'],
  ['no skin', [101, 'lh', 0], 'a1101_png'],
  ['the usual look as a skin', [101, 'lh', 101], 'a1101_png'],
  ['a head', [101, 'tx'], 'sctx1101_1_png'],
  ['an unknown hero', [999, 'lh', 0], 'a1999_png'],
] as const)('the picture of a hero: %s', (_, [mid, kind, skin], key) => {
  expect(pictures.get_mn_res(mid, kind, skin)).toBe(key)
})

test('what is not drawn is shown as something that is', () => {
  for (const key of ['a1101_1_png', 'a1101_png', 'sctx102_png']) missing.add(key)
  // Skin and plain figure are both missing, so the lookup falls through to the stock figure.
  expect(pictures.get_mn_res(101, 'lh')).toBe('a9001_png')
  expect(pictures.get_mn_res(102, 'tx', 0)).toBe('sctx1_png')
  expect(pictures.get_mn_res(102, 'tx', 0, { usedef: false })).toBe('')
})

test.each([
  ['a portrait', { avatar: 31_101 }, 3],
  ['a portrait of an old line', { avatar: 31_101, daishu: '2_1' }, 7],
  ["a consort of the game's own", { mid: 201 }, 2],
  ['a hero', { mid: 101 }, 5],
  ['a child', { mid: 2001 }, 1],
  ['nothing', {}, 1],
])('the blood line of %s', (_, kin, line) => {
  expect(lookup.get_fz_whq(kin)).toBe(line)
})

test.each([
  ['right of a thing at the left', { x: 100, y: 900 }, [205, 700]],
  ['left of a thing at the right', { x: 600, y: 900 }, [295, 700]],
  ['below when it does not fit above', { x: 100, y: 50 }, [205, 50]],
])('a tip stands %s', (_, at, place) => {
  // The gap beside the thing is 5: 100 + 100 + 5 = 205 on the right, 600 − 300 − 5 = 295 on the
  // left.
  const { x, y } = lookup.locate_tip({ ...at, w: 100, h: 100, tip_w: 300, tip_h: 200 })
  expect([x, y]).toEqual(place)
})
