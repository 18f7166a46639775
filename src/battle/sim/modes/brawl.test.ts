/*
 * Plays brawls in which boons are picked by hand, left unasked or drawn anew. `step` moves a
 * battle on until `b.need` holds an offer, and `give` answers it; what was given gathers in
 * `b.inputs`, from which `lawful` must reach the same damage as the battle itself.
 */
import { afterAll, expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { ApiTool } from '#core/tables/ApiTool'
import { effectsOn, fight, role, team } from '../../testing/fight'
import { lawful } from '../../testing/laws'
import { give, run, step } from '../road'
import { attributeOf } from '../roles/attributes'
import { newBattle } from '../save'
import { nian2buff } from './brawl'

afterAll(() => ApiTool.clear())

const calm = { AD: 0, mid: 128 }
/**
 * With `add_val` 40 a boon of side 1 grows by 40 levels at each pick, up to FULL_BOON; side 2 has
 * none, so its boons grow by 1.
 */
const record = {
  mode: battle_mode.ldzz,
  startTime: 5,
  stage_data: { act_id: 500 },
  zdinfo: { 1: { add_val: 40 }, 2: {} },
}

test('each side has a boon more in every round, the same whether it is asked for or not', () => {
  const b = fight([calm], [calm], { mode: record.mode, record, until: 4 })
  // A boon picked again grows instead of joining the list, so one entry is as right as two.
  for (const camp of [1, 2] as const) expect([1, 2]).toContain((b.side[camp].own.boons as unknown[]).length)
  expect([effectsOn(b, 1), effectsOn(b, -1)]).not.toContainEqual([])
  expect(effectsOn(b, 1)).not.toContain('AD')
})

test('the player’s choice counts if it was offered; a replay makes it again', () => {
  const whole = { ...record, hero_data: { 1: team([calm], 1), 2: team([calm], -1) } }
  const play = (pick: (offer: readonly number[]) => number) => {
    const b = newBattle(whole)
    while (b.round_num < 4) {
      if (b.need) give(b, 'boon', { choice: pick(b.need.offer) })
      else step(b)
    }
    return b
  }
  const first = play(([one]) => one ?? 0)
  const last = play((all) => all.at(-1) ?? 0)
  // A number outside the offer counts as the first one offered, so this must end like `first`.
  const invented = play(() => 7)
  expect(effectsOn(last, 1)).not.toEqual(effectsOn(first, 1))
  expect(effectsOn(invented, 1)).toEqual(effectsOn(first, 1))
  const again = lawful({ ...whole, inputs: last.inputs })
  expect(again._dmg_info).toEqual(run(last)._dmg_info)
})

test('whoever pays for it chooses among others, and a replay does too', () => {
  const whole = { ...record, hero_data: { 1: team([calm], 1), 2: team([calm], -1) } }
  const b = newBattle(whole)
  while (!b.need) step(b)
  const before = b.need.offer
  // The offer of round 2 is drawn from 5 + 2 = 7; one renewal in the same step makes that 1007. A
  // replay counts the same input and so offers the same.
  give(b, 'renew')
  const others = b.need?.offer ?? []
  expect([others.length, others.join()]).not.toEqual([before.length, before.join()])
  give(b, 'boon', { choice: others[2] })
  expect(lawful({ ...whole, inputs: b.inputs })._dmg_info).toEqual(run(b)._dmg_info)
})

test.each([
  [{}, 0, 0],
  [{ tp_set: 1 }, 0, 20],
  [{}, 2, 20],
])('the item, set %j and used %i times, adds %i %% of attack', (ld_set, times, percent) => {
  const b = newBattle({
    ...record,
    hero_data: { 1: team([{ AD: 1000 }], 1), 2: team([calm], -1) },
    zdinfo: { 1: { ld_set } },
  })
  while (b.at !== 'star') step(b)
  // The first use sets `tp_set`, which bars the second: 1000 becomes 1200, not 1400.
  for (let use = 0; use < times; use++) give(b, 'tpuse')
  step(b)
  expect(attributeOf(b, role(b, 1), 'AD')).toBe(1000 + 10 * percent)
})

test('a boon that has grown to its last level adds its whole amount', () => {
  const b = fight([calm], [calm], { mode: record.mode, record, until: 1 })
  // Round 1 brings no boon, so one is put in by hand; hero 0 covers the whole side.
  b.side[1].own.boons = [{ type: 2, hero: 0, lv: 100 }]
  nian2buff(b)
  expect(attributeOf(b, role(b, 1), 'IM_DMG')).toBe(5000)
})
