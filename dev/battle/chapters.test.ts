/*
 * Plays careers against the server's handlers, without a screen, and holds the pace of the
 * campaign to limits. `after` lives through some days of a fresh career and returns its profile,
 * so that tests can compare how far she came. The first three chapters are played once, by
 * `lessons` before their tests run, and those tests share its trials and the career it leaves
 * behind.
 */
import { beforeAll, describe, expect, test } from 'vitest'
import { LJJY_STAGE_ID } from '#core/names/lists'
import { ApiTool } from '#core/tables/ApiTool'
import { SWEEPS } from '#stage/state/stage_lines'
import { Career } from './career'
import { lessons, TRIES, type Trial } from './lessons'

/** A new role after so many days. She buys nothing, and uses all her stamina. */
function after(days: number, trains: boolean): Career['own'] {
  const she = new Career()
  const { own } = she
  for (let day = 0; day < days; day++) {
    she.next_day()
    if (trains) {
      for (const type of [1, 2, 3]) she.ask('CS_XXIU_TYPE', { type, num: 1 })
      she.line_up()
      she.train()
    }
    // `own` was fetched once, so it has to be the live profile that the server changes: each pass
    // reads the new stage from it. A refusal or a lost fight ends the loop.
    while (she.conquers(own.tg_stage_id + 1));
    // While the field is 0 or unset, counting starts just after LJJY_STAGE_ID.
    while (she.conquers((own.tg_jying_stage || LJJY_STAGE_ID) + 1));
    for (const { id } of she.team) she.ask('CS_ZB_YJSD', { id })
    const stage = ApiTool.getAPI('STAGE').findLast(({ id, KeyStage }) => KeyStage && id <= own.tg_stage_id)?.id ?? 0
    while (she.ask('CS_FUBEN_SAODANG', { stage, type: SWEEPS.many }) === 3);
  }
  return own
}

test('who trains her heroes with what she is given plays all chapters in five weeks; who does not is stopped early', () => {
  const all = after(35, true).tg_stage_id
  // An id is compared with a number of rows here, which needs stages of Difficulty 1 that are
  // numbered from 1 without gaps.
  expect(all).toBe(ApiTool.getAPINodes('STAGE', { Difficulty: 1 })?.length)
  expect(after(3, false).tg_stage_id).toBeLessThan(all / 4)
})

test('the stamina that new levels bring does not carry her on and on: the first day ends soon after level 10', () => {
  const { user_lv } = after(1, true)
  expect(user_lv).toBeGreaterThanOrEqual(10)
  expect(user_lv).toBeLessThanOrEqual(14)
})

describe('the first three chapters', () => {
  let trials: Trial[] = []
  const at = (id: number): Trial | undefined => trials.find(({ stage }) => stage === id)
  const she = new Career()
  beforeAll(() => {
    trials = lessons(she)
  })

  test('are won by who does what she is taught', () => {
    expect(trials.at(-1)?.stage).toBe(23)
    expect(trials.filter(({ won }) => won < 0.85 * TRIES)).toEqual([])
  })

  test.each([
    ['levels', 5],
    ['draws', 7],
    ['equipment', 7],
    ['untrained', 7],
  ] as const)('without %s she mostly loses stage %i', (lesson, stage) => {
    // A stage that has no trial gives undefined, which fails here instead of passing.
    expect(at(stage)?.[lesson]).toBeLessThanOrEqual(0.5 * TRIES)
  })

  test('leave her strong enough for somebody in the arena, which opens then', () => {
    expect(she.own.user_lv).toBe(13)
    const { enemy } = she.answer('CS_JJC_FRESH', {}) as { enemy: { user_id: number }[] }
    expect(enemy.map(({ user_id }) => she.beats(user_id))).toContain(true)
  })

  test('make her visibly stronger', () => {
    const { power = 0 } = at(2) ?? {}
    expect(at(6)?.power).toBeGreaterThan(1.15 * power)
    expect(at(7)?.power).toBeGreaterThan(1.5 * power)
  })
})
