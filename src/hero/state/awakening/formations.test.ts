/*
 * Checks the price ladders of a formation against the rule tables, then the draft in which lineups
 * choose formations, then the stage that an assist team may reach. Tests that read tables run
 * inside `by_rules`; the draft needs none, since its starting choice is passed in.
 */
import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { by_rules } from '#dev/server/rows'
import { stage_cap } from './assist_rules'
import { FormationDraft } from './FormationDraft'
import { eye_ladder, kind_of, level_ladder, refine_ladder } from './formation_rules'

const price = (cost: readonly { id: number; num: number }[]) => cost.map(({ id, num }) => [id, num])

// 雁行阵: 30 fragments and 50000 silver compose it, 1 and 2000 a level. The souls of a step rise every 40 levels.
// An eye opens for 5, and takes 1 for each level up to the fifth, then 2.
test('what the lines of a formation cost', () =>
  by_rules(() => {
    const kind = kind_of(62001)
    if (!kind) throw new Error('no such formation')
    // `cost(from, to)` adds up the steps after `from` up to `to`: 0 to 1 composes the formation,
    // and 1 to 4 pays three levels, 3 fragments and 6000 silver.
    const costs = [
      level_ladder(kind).cost(0, 1),
      level_ladder(kind).cost(1, 4),
      refine_ladder(kind).cost(39, 42),
      eye_ladder(kind, 1).cost(0, 7),
    ]
    expect(costs.map(price)).toEqual([
      [
        [81001, 5],
        [0, 50_000],
      ],
      [
        [81001, 3],
        [0, 6000],
      ],
      [
        [1041, 1 + 1 + 2],
        [0, 2000 + 2000 + 3000],
      ],
      [[81311, 5 + 4 + 2 + 2]],
    ])
    // The top of refining is the last row for its quality, so 240 holds whatever level the
    // formation has; `refine_cap` is a separate limit.
    expect([eye_ladder(kind, 1).top, refine_ladder(kind).top]).toEqual([30, 240])
  }))

test('lineups that fight together never share a formation, and what has changed is sent by record', () => {
  const draft = new FormationDraft([16, 17, 18], (lineup) => (lineup === 16 ? 5 : undefined))
  const sent = () => JSON.parse(String((draft.request as { team_arr?: string }).team_arr))
  // Lineup 16 holds formation 5, so 17 is refused and the draft stays unchanged.
  expect([draft.toggle(17, 5), draft.changed]).toEqual([false, false])
  draft.toggle(16, 5)
  // Once 16 lets go, 17 may take it. A cleared lineup is sent as an empty string, and 18, which
  // did not change, is left out.
  expect([draft.toggle(17, 5), draft.changed, sent()]).toEqual([true, true, { 16: '', 17: 5 }])
  draft.toggle(17, 5)
  draft.toggle(16, 5)
  // Undoing both steps, 17 first so that 5 is free again for 16, leaves nothing changed.
  expect([draft.changed, draft.request.t]).toEqual([false, OZ_NETS.CS_ZHENFA_SET_DUILIE])
})

test.each([
  ['128', 2],
  ['128|195', 4],
  ['128|195|116|104', 8],
])('an assist team of %s goes as far as stage %i', (unlock_hero, stage) => {
  expect(by_rules(() => stage_cap({ assist_team_id: 1, level: 1, unlock_hero }))).toBe(stage)
})
