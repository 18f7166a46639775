/*
 * Checks the rules of keepsakes: what stars, talents and refining cost, how experience is capped,
 * how many letters are spent, and what a keepsake adds to a hero. The last test covers the order
 * of embodiments. Most tests read the rule tables through `by_rules`; one sets small tables of its
 * own, so that it shows which row each step reads.
 */
import { expect, test } from 'vitest'
import { get_keepsake } from '#core/battle/lookup'
import { keepsake_add } from '#core/battle/power/sources/keepsakes'
import { feed_to } from '#core/growth/curve'
import { set_table } from '#core/tables/testing'
import { by_rules } from '#dev/server/rows'
import { ranked } from './embodiment_rules'
import { fed, free_seats, level_cap, level_line, refining_ladder, star_ladder, talent_ladder } from './keepsake_rules'

const price = (cost: readonly { id: number; num: number }[]) => cost.map(({ id, num }) => [id, num])

test('what the lines of a keepsake cost', () =>
  by_rules(() => {
    // Step `star` reads the row `star + 1`, so going from 2 to 4 pays rows 3 and 4: 30 + 40
    // pieces.
    const stars = star_ladder(get_keepsake(1))
    expect([stars.cost(0, 1), stars.cost(2, 4)].map(price)).toEqual([
      [
        [44001, 7],
        [0, 20_000],
      ],
      [
        [44001, 30 + 40],
        [0, 80_000 + 150_000],
      ],
    ])
    // Talent 4: three souls a level, four from the fifth level on.
    expect(price(refining_ladder(4).cost(3, 6))).toEqual([[1038, 3 + 3 + 4]])
    // Awakening lifts the limit from 7 to 14 talent stars.
    expect([talent_ladder(136, false).top, talent_ladder(136, true).top]).toEqual([7, 14])
  }))

test('a step of a keepsake costs what the row of its star or level says, wherever that stands', () => {
  set_table('HERO', [{ id: 101, HeroType: 'STRENGTH' }])
  // Row 0 has no price, so a ladder that read the row of the current star would give no 7 for the
  // first step.
  set_table('KEEPSAKE_STAR', [{ id: 0 }, { id: 1, debris: 7 }, { id: 2, debris: 20 }])
  set_table('KEEPSAKE_ADVANCE', [
    { hero_type: 1, star: 0 },
    { hero_type: 1, star: 1, cost: '4#81211#8' },
  ])
  set_table('KEEPSAKE_REFINING', [
    { Talent: 4, level: 0, cost: '4#1038#3' },
    { Talent: 4, level: 10, cost: '4#1038#5' },
  ])
  const counts = [star_ladder({ equip: 44001 }), talent_ladder(101, false)].map((line) => [
    line.top,
    line.cost(0, 1)[0]?.num,
  ])
  expect(counts).toEqual([
    [2, 7],
    [1, 8],
  ])
  // The last row still prices one step from its own level, hence a top of 10 + 1. Steps 8 and 9
  // use the row of level 0, step 10 its own: 3 + 3 + 5.
  expect([refining_ladder(4).top, price(refining_ladder(4).cost(8, 11))]).toEqual([11, [[1038, 3 + 3 + 5]]])
})

test('a keepsake is fed up to the last level of its star, and no experience is kept beyond it', () =>
  by_rules(() => {
    // Level 10 takes 9000, level 11 another 2000.
    expect(level_cap(1)).toBe(10)
    // One point short of the 9000 for level 10, so the level is still 9.
    expect(fed({ exp: 100, star: 1 }, 8899)).toEqual({ exp: 8999, level: 9 })
    // Star 1 stops at level 10, but its bar may fill: level 11 begins at 11,000, so 10,999 is
    // kept.
    expect(fed({ exp: 100, star: 1 }, 50_000)).toEqual({ exp: 10_999, level: 10 })
    // At the top of the curve there is no next level to stop short of, so the total of the top
    // level itself is the limit.
    expect(fed({ exp: 0, star: 7 }, 999_999)).toEqual({ exp: 156_000, level: 40 })
    // Only seats open at level 30 count, and the second is locked.
    expect(free_seats({ level: 30, lock_opt: [0, 1, 0, 0] })).toEqual([1, 3])
  }))

test('a keepsake gives back letters only where more is over than one of them is worth', () =>
  by_rules(() => {
    const [letter] = level_line({ exp: 0 }).feeds
    // Leaves exactly four letters' worth to level 10.
    const exp = 9000 - 4 * (letter?.exp ?? 0)
    const taken = (count: number) => {
      const owned = (thing: { id: number }) => (thing.id === letter?.id ? count : 0)
      return price(feed_to(level_line({ exp }), 10, owned).cost)
    }
    // With five, one letter's worth is over, which is not more than one, so all are spent. With
    // six, two are over and both are given back.
    expect([taken(5), taken(6)]).toEqual([[[letter?.id, 5]], [[letter?.id, 4]]])
  }))

test('refining, seats and talent stars add to what a keepsake has by itself', () =>
  by_rules(() => {
    // 先帝剪刀, at its first star: 60 life, 5 defence, 2 and 1 of the others a level.
    const own = { keepsake_id: 9, hero_id: 136, star: 1, level: 10, refining: 10, talent_star: 2 }
    const sums = keepsake_add({ ...own, add_pro: { 1: { HP: 40 }, 2: { AD: 7 } } })
    // Ten levels of 60 life make 600; the factor applies to these alone, and the 40 of the seat is
    // added afterwards.
    expect(sums.HP).toBeCloseTo(600 * 1.1 + 40)
    expect([sums.AD, Object.keys(sums).filter((key) => key.endsWith('_mul')).length]).toEqual([7, 3])
  }))

test('embodiments stand by state, then by how often one is ahead of its equals', () => {
  const common = { quality: 4, level: 1 }
  const all = [
    { ...common, id: 1, state: 1, quality: 5 },
    { ...common, id: 2, state: 1, level: 3 },
    { ...common, id: 9, state: 3, level: 9 },
    { ...common, id: 3, state: 0 },
  ]
  // State is compared first, so level 9 does not help id 9. Within state 1, two levels more put id
  // 2 before id 1, whose quality is one higher.
  expect(ranked(all).map(({ id }) => id)).toEqual([3, 2, 1, 9])
})
