/*
 * Checks that `skin_ladder` finds its price by the step written in a row, not by the row's place.
 */
import { expect, test } from 'vitest'
import { set_table } from '#core/tables/testing'
import { skin_ladder } from './skin_tracks'

test('a step of a skin costs what the row of its level or quality says, wherever that stands', () => {
  set_table('HERO', [{ id: 101, Talent: 4 }])
  set_table('SKIN', [{ id: 10_101, hero_id: 101, debris: 900 }])
  set_table('SKINLEVEL', [
    { Talent: 4, level: 2, debris: 2 },
    { Talent: 4, level: 3, debris: 3 },
  ])
  set_table('SKINADVANCE', [
    { Talent: 4, quality: 0, debris: 1 },
    { Talent: 4, quality: 1, debris: 10 },
    { Talent: 4, quality: 2, debris: 15 },
  ])
  // From 1 to 2, `lvup` pays the row of level 2, thus 2; `advance` pays quality 1, thus 10, though
  // quality 0 stands first.
  const first = (['lvup', 'advance'] as const).map((track) => skin_ladder(track, 10_101).cost(1, 2)[0]?.num)
  expect(first).toEqual([2, 10])
})
