/*
 * Fights the same duel with and without boons in both modes and compares what each side dealt,
 * read from `_dmg_info` under 1 and -1. Only side 1 brings `add_data`.
 */
import { afterAll, expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { ApiTool } from '#core/tables/ApiTool'
import { fight } from '../../testing/fight'

afterAll(() => ApiTool.clear())

const duellist = { HP: 100_000, mid: 549 }

test.each([battle_mode.dxwj, battle_mode.dxxjx])(
  'boons chosen before the battle help their side alone: mode %i',
  (mode) => {
    const damage = (add_data: Record<string, number>) => {
      const record = { stage_data: { act_id: 249 }, zdinfo: { 1: { add_data }, 2: {} } }
      const { 1: ours = 0, '-1': theirs = 0 } = fight([duellist], [duellist], { mode, record, until: 4 })._dmg_info
      return { ours, theirs }
    }
    const plain = damage({})
    expect(damage({ 17: 50 })).toEqual({ ours: 1.5 * plain.ours, theirs: plain.theirs })
    const guarded = damage({ 2: 100 })
    expect(guarded.ours).toBe(plain.ours)
    // Kind 2 at level 100 about halves what side 1 suffers: the ratio must lie within 0.05 of 0.5.
    expect(guarded.theirs / plain.theirs).toBeCloseTo(0.5, 1)
  },
)
