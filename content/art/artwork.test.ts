/*
 * Checks the SVG text drawn for sample keys against the size and the part of the kit that the
 * catalogue finds for them. Drawing and catalogue are asked separately with the same key, so a
 * family changed on one side alone shows up here.
 */
import { expect, test } from 'vitest'
import { Catalogue } from '#engine/pictures/manifest'
import { art } from './art'
import { artwork } from './artwork'
import { told } from './wishes'

const catalogue = new Catalogue(art.manifest)

test('everybody in the tables looks different', () => {
  const people = Object.keys(told.looks)
  // Table id 128 becomes a1128_png. Words that begin with p are cut from the text first, so two
  // people who differ only in such words still count as equal.
  const pictures = people.map((id) => artwork.draw(`a${1000 + Number(id)}_png`)?.replace(/\bp\w+/g, ''))
  expect(people.length).toBeGreaterThan(50)
  expect(new Set(pictures).size).toBe(people.length)
})

test('a person is the same in every picture, and another dress leaves the face', () => {
  const face = (key: string) => /<path d="M-38,-54[^>]*>/.exec(artwork.draw(key) ?? '')?.[0]
  for (const key of ['role128_png', 'sctx128_png', 'mnan128_png', 'a1128_1_png', 'sctx1128_1_png'])
    expect(face(key)).toBe(face('a1128_png'))
  expect(artwork.draw('a1128_1_png')).not.toBe(artwork.draw('a1128_png'))
})

/** One key of each family: what the manifest promises is what is drawn. */
test.each([
  ...['a1101_png', 'a1101_png?mood:smile|faces:right', 'mnan101_png', 'role1151_png', 'sctx101_png', 'monstx1101_png'],
  ...['zn11101_png', 'zntlh1101_png', 'zntx11101_png', 'znjq11101_png', 'lyicon_60001_png', 'guard2_png'],
  ...[
    'item200101_png',
    'item999999_png',
    'cloth4003_png',
    'cloth2001_png',
    'attr30_png',
    'skill101_png',
    'buff_yao_png',
  ],
  ...['hgtalent3_png', 'phangdi1_png', 's201_jpg', 's5_jpg', 'scene3-0_jpg', 'fbbanner12_png', 'fbtile3_png'],
  ...[
    'figure-half_png?robe:court|ground:true',
    'house-forge_png?empty:true',
    'thing-vase_png',
    'palacebg2_jpg?time:day|feet:540,790,1040',
    'scene-river_jpg?time:day',
  ],
  ...[
    'titlebar_png',
    'logo_png',
    'open_risk_png',
    'xuxiu_png',
    'ybi_30_png',
    'txk1101_png',
    'unit101_png',
    'title7_png',
    'qp304_0_png',
    'qp304_1_png',
    'round-3_png',
  ],
])('%s is drawn in its proportions', (key) => {
  const entry = catalogue.find(key)
  // Of the four viewBox numbers only width and height are kept; a key that draws nothing gets the
  // ratio 0.
  const [, , width = 0, height = 1] =
    /viewBox="([^"]+)"/
      .exec(artwork.draw(key) ?? '')?.[1]
      ?.split(' ')
      .map(Number) ?? []
  // One decimal allows less than 0.05 of difference: 0.50 against 0.54 passes, against 0.56 fails.
  expect(width / height).toBeCloseTo((entry?.width ?? 0) / (entry?.height ?? 1), 1)
})

// Some of these keys fit two aliases: gemkuang2_png also fits the later pattern for
// panel-dark_png, so the earlier one has to win.
test.each([
  ['itembg4_png', 'cell-4_png'],
  ['gemkuang2_png', 'cell-2_png'],
  ['tishi_png', 'dot_png'],
  ['tybtnhong_png', 'button-primary_png'],
  ['xdzi-xiao_png', 'empty_png'],
])('%s is a part of the kit', (key, part) => {
  expect(catalogue.find(key)).toMatchObject({ key: part, kit: true })
})

// Null is expected even where an alias would fit, as tab_png does for acty102dl2tab41_png.
test.each(['boss1151_png', 'a1101_tex_png', 'a1101_di_png', 'acty102dl2tab41_png', 'eff_skill1_101_png'])(
  'views that ask for %s learn that it is missing',
  (key) => {
    expect(catalogue.find(key)).toBeNull()
  },
)
