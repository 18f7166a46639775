import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { fight, type Member } from '../testing/fight'
import { setback_of } from './setback'

const PLAIN: Member = {}
const STRONG: Member = { AD: 5000, mid: 9057 }
const TOUGH: Member = { HP: 1e8 }

test.each<[string, Member[], Member[], ReturnType<typeof setback_of>]>([
  ['she has won', [STRONG], [PLAIN], undefined],
  ['the rounds are over', [TOUGH], [TOUGH], { out_of_rounds: true }],
  ['one enemy struck hardest', [PLAIN], [TOUGH, STRONG], { enemy: 9057, damage: expect.any(Number) }],
])('%s', (_, ours, theirs, setback) => {
  expect(setback_of(fight(ours, theirs, { mode: battle_mode.fuben }))).toEqual(setback)
})
