import { expect, test } from 'vitest'
import { Catalogue } from './manifest'

const catalogue = new Catalogue({
  files: { a7_png: ['art/a7.png?1', 300, 400] },
  kit: { 'cell-2_png': [120, 120, [10, 10, 100, 100]], dock_png: [72, 148, 'x'] },
  rules: [
    ['^a(\\d+)_png$', 600, 1000],
    ['frame([1-6])_png$', 'cell-$1_png'],
    ['_tex_png$', ''],
    ['_png$', 128, 128],
  ],
  groups: {},
})

test.each([
  ['a1101_png', { width: 600, height: 1000, file: null }],
  ['a7_png', { width: 300, height: 400, file: 'art/a7.png?1' }],
  ['a7_png?mood:smile', { key: 'a7_png', file: 'art/a7.png?1' }],
  ['a1101_png?mood:smile', { width: 600, key: 'a1101_png?mood:smile' }],
  ['heroframe2_png', { key: 'cell-2_png', kit: true, grid: [10, 10, 100, 100] }],
  ['dock_png', { kit: false, tiling: 'x' }],
  ['https://example.com/face.png', { width: 0, file: 'https://example.com/face.png' }],
])('%s is known before it is loaded', (key, entry) => {
  expect(catalogue.find(key)).toMatchObject(entry)
})

test.each([
  '',
  'fight_tex_png',
  'heroframe3_png',
  'constructor',
  'a1101',
  'ftp://example.com/face.png',
  'https://me:secret@example.com/face.png',
])('there is no picture "%s"', (key) => {
  expect(catalogue.find(key)).toBeNull()
})
