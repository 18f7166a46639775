/*
 * Holds the rules for refining, fusing, rerolling and studying spirits against the game tables,
 * with the checks of each test run inside by_rules. The first tests pin exact results for a few
 * chosen spirits and books. The last three walk through a whole table instead, so a new row that
 * breaks the rule fails without anyone adding a case.
 */
import { expect, test } from 'vitest'
import { getsx } from '#core/battle/attr/strings'
import { passives_add } from '#core/battle/power/sources/spirits'
import { item, silver } from '#core/growth/cost'
import { ApiTool } from '#core/tables/ApiTool'
import { by_rules } from '#dev/server/rows'
import { kin_of } from './catch_rules'
import { can_fuse, transformations } from './fusing'
import { new_spirit } from './record'
import { growth_entries } from './rerolling'
import { fusing_returns, refining_returns } from './returns'
import { lesson_of, lock_price } from './studying'

/**
 * The plain spirit from which the refining cases are made; each case overrides just the field that
 * it is about.
 */
const cat = { mid: 60001, exp: 0, star: 1, talent_star: 0, body_exp: 0 }
const PIECES = item(42001, 1)

// Body experience of 10,000 comes back as two of item 3653, so the remaining 2,345 of 12,345 must
// be rounded up into three of item 3652. In the experience case seven tenths of 20,000.9 and 1
// together are 14,001.33.
test.each([
  ['two of a kind stand apart', [cat, cat], [PIECES, PIECES]],
  ['a part of the smallest body item counts', [{ ...cat, body_exp: 12_345 }], [PIECES, item(3653, 2), item(3652, 3)]],
  ['whole body items leave nothing', [{ ...cat, body_exp: 10_000 }], [PIECES, item(3653, 2)]],
  [
    'seven tenths of all experience, never too little',
    [
      { ...cat, exp: 20_000.9 },
      { ...cat, exp: 1 },
    ],
    [PIECES, PIECES, item(914, 1), item(913, 2), item(911, 1)],
  ],
  [
    'talent stars give back all',
    [{ ...cat, mid: 60004, talent_star: 2 }],
    [item(42004, 1), item(954, 9), silver(45_000)],
  ],
])('refining: %s', (_, spirits, returned) => {
  by_rules(() => {
    expect(refining_returns(spirits)).toEqual(returned)
    // Fusing must return the same as refining except for items with ids from 42,000 up, which in
    // these cases are the pieces 42001 and 42004.
    expect(fusing_returns(spirits)).toEqual(returned.filter(({ id }) => id < 42_000))
  })
})

test('growth is judged in whole hundredths; what can become better stands first, what cannot be locked last', () => {
  const growth = { HP: 46.18, AD: 5.906, AD_Armor: 3.37, Accuracy: 0.06, AttactSpeed: 0.409 }
  by_rules(() => {
    // HP is named as locked. AD at 69 stands before AttactSpeed at 7, so entries below 100 are not
    // sorted by how full they are; those at 100 follow, the locked HP ahead of the others.
    const entries = growth_entries(new_spirit({ mid: 60001, growth }), ['HP'])
    expect(entries.map(({ key, per, lock }) => [key, per, lock])).toEqual([
      ['AD', 69, false],
      ['AttactSpeed', 7, false],
      ['HP', 100, true],
      ['AD_Armor', 100, false],
      ['Accuracy', 100, false],
    ])
  })
})

test('shining spirits fuse among themselves, the greatest with their like', () => {
  const plain = 60_008
  const shining = 60_009
  const earthly = 60_011
  const shining_earthly = 60_012
  const divine = 60_013
  by_rules(() => {
    // The plain spirit accepts another plain one and the earthly one, but neither the shining nor
    // the divine.
    expect([plain, shining, earthly, divine].map((mid) => can_fuse(plain, mid))).toEqual([true, false, true, false])
    expect(can_fuse(divine, 60_014)).toBe(true)
    expect(transformations(shining_earthly, shining_earthly)).toEqual([60_015])
    // Shining alone is not enough: 60009 with 60012 has nothing to become, while 60012 with its
    // like yields 60015 and no other.
    expect(transformations(shining, shining_earthly)).toEqual([])
  })
})

test('three locks among four skills cost three times the price for four', () => {
  by_rules(() => {
    // The price in the table is per lock, so with four passive skills one lock costs 50 gold and
    // three cost 150.
    expect(lock_price(4, 3)).toBe(150)
    // The first two are books, of which just 83324 is deep. Item 911 teaches nothing, so lesson_of
    // gives undefined and not a lesson with deep false.
    expect([42_111, 83_324, 911].map((book) => lesson_of(book)?.deep)).toEqual([false, true, undefined])
  })
})

test('each level of a spirit gains what the book of a passive skill has promised', () => {
  by_rules(() => {
    // At level 1 the promised gain counts once, so the sum for a spirit with this one skill must
    // equal the parsed text of the book.
    for (const { id, effect_textjoin } of ApiTool.getAPI('ELFPASSIVE'))
      expect(passives_add({ mid: 60_001, star: 1, level: 1, passive_skill: [id] })).toEqual(getsx(effect_textjoin))
  })
})

test('a hero whom a search asks for is of the blood line that it names', () => {
  by_rules(() => {
    // Rows from which kin_of reads no hero drop out here, so they cannot fail the comparison.
    const kin = ApiTool.getAPI('ELFPROCESSCOST').flatMap((row) => kin_of(row) ?? [])
    expect(kin.map(({ hero }) => ApiTool.getAPINode('HEROHOUGONG', { id: hero })?.wenhua)).toEqual(
      kin.map(({ line }) => line),
    )
  })
})

test('every spirit that lives in the wild can be fought there', () => {
  by_rules(() => {
    // Spirits whose row has a transfer value are left out, as the rule is about the others.
    const wild = ApiTool.getAPI('ELF').filter(({ transfer }) => !transfer)
    // A battle row names its shining spirit in another column, so the key of the lookup depends on
    // the spirit.
    const fought = (id: number, shine: number) =>
      ApiTool.getAPINode('ELFBATTLE', shine ? { shine_elf_id: id } : { elf_id: id })
    // Collects the ids that have no battle, so that a failure shows which spirits are concerned.
    expect(wild.flatMap(({ id, shine }) => (fought(id, shine) ? [] : id))).toEqual([])
  })
})
