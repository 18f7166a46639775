/*
 * Asks whether fates hold for a lineup and whether a word opens for a hero, against small tables
 * written anew before each test. A case names only the columns or hero fields in which it differs
 * from a common base, and the answer expected.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { set_table } from '#core/tables/testing'
import { fresh_page, stand_in } from '#core/testing'
import { checks, type FateTeam } from './checks'

beforeEach(() => {
  fresh_page()
  set_table('HERO', [
    { id: 101, Talent: 3, HeroType: 'INTELLIGENCE', fyin: '1|2' },
    { id: 102, Talent: 5, HeroType: 'AGILITY' },
    { id: 103, Talent: 3, HeroType: 'INTELLIGENCE' },
  ])
  set_table('HEROHOUGONG', [
    { id: 101, wenhua: 1 },
    { id: 102, wenhua: 5 },
    { id: 103, wenhua: 2 },
  ])
  set_table('SYSFZINFO', [{ id: 201, wenhua: 2 }])
  set_table('ELF', [])
})

describe('fates', () => {
  const team_info: FateTeam = {
    hero_arr: [101, 102],
    add_mid: [
      { mid: 101, talent_star: 6, quality: 9, fy_skill: { 1: { level: 3 }, 2: { level: 4 } } },
      { mid: 102, talent_star: 20 },
    ],
    keepsake: [{ hero_id: 101, star: 4 }],
    all_zinv: [
      { avatar: 21_101, mid: 2001, meili: 90 },
      { mid: 2002, meili: 70 },
    ],
  }
  test.each([
    ['no condition', {}, true],
    ['a hero is missing', { hero1: 103 }, false],
    ['all heroes are there', { h_id: 101, hero1: 102 }, true],
    ['star of a hero of that line', { star_advance: '1|3|6' }, true],
    ['one star more', { star_advance: '1|3|7' }, false],
    ['the highest talent never counts', { star_advance: '5|5|1' }, false],
    ['levels of all seals', { soul: '1|1|7' }, true],
    ['keepsake', { keepsake: '1|3|5' }, false],
    ['charm of kin of a line', { charm: '2|80|1' }, true],
    ['kin without a portrait', { charm: '75|70|1' }, true],
    ['not enough of them', { charm: '2|80|2' }, false],
    ['type and talent', { hero_type: '3|3|1' }, true],
    ['of any line but that one', { hero_type: '3|3|1|1|0' }, false],
  ])('%s', (_, columns, holds) => {
    // The first filled column decides a fate, so the others are left blank and those of the case
    // are spread last.
    const none = { h_id: 0, hero1: 0, gem1: '', gem_type: '', soul: '', keepsake: '', star_advance: '', quality: '' }
    set_table('HEROFATE', [{ id: 1, ...none, jiuzi: '', resonance: '', charm: '', hero_type: '', ...columns }])
    expect(checks.check_fate_open(1, { team_info })).toBe(holds)
  })

  test('an unknown fate does not hold, and nothing is needed to ask', () => {
    set_table('HEROFATE', [{ id: 1, soul: '1|1|7' }])
    // The first has no row; the second has one, but without a lineup no hero can meet it.
    expect([checks.check_fate_open(2, { team_info }), checks.check_fate_open(1, {})]).toEqual([false, false])
  })
})

test.each([
  ['all is reached', {}, {}, true],
  ['the word is closed', { is_open: 0 }, {}, false],
  ['a star is missing', {}, { star: 4 }, false],
  ['the second hero is not owned', { open_hero: '0|103' }, {}, false],
  ['a seal that is not learnt counts as one', { open_fenyin: 4 }, {}, true],
  ['too few seals', { open_fenyin: 5 }, {}, false],
  ['an advance stands for the fifth level', { jiuzi_level: '5|0' }, { jiuzi_advance: 1 }, true],
  ['the word is too low', { jiuzi_level: '5|0' }, {}, false],
])('nine words: %s', (_, row, hero, open) => {
  // The parts of these columns belong together by place. The 0 in `open_hero` stands for
  // `hero_id`, so 101 needs star 5 and quality 3, and 102 needs 1 of each. A 0 as the word's type
  // asks for no word.
  const first = { id: 1, jiuzi: 2, hero_id: 101, open_hero: '0|102', open_star: '5|1', open_quality: '3|1' }
  set_table('JIUZIKAIQI', [{ ...first, open_jiuzi_type: '2|0', jiuzi_level: '2|0', open_fenyin: 0, ...row }])
  set_table('JIUZIADD', [{ type: 2, is_open: 1, ...row }])
  // At quality 3 both seals of hero 101 are open: level 3 for the first and 1 for the one not
  // learnt make 4.
  set_table('SOUL', [
    { id: 1, condition: 1 },
    { id: 2, condition: 3 },
  ])
  // The second value of `nine_word` is 3, which counts as level 2: enough for the base row, too
  // low for 5.
  const heroes: Record<number, object> = {
    101: { mid: 101, star: 5, quality: 3, nine_word: [1, 3], fy_skill: { 1: { level: 3 } }, ...hero },
    102: { mid: 102, star: 1, quality: 1 },
  }
  stand_in('HeroProxy', { get_hero_by_mid: (mid: number) => heroes[mid] })
  expect(checks.check_jiuzi(1)).toBe(open)
})
