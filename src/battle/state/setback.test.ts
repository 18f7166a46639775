/*
 * Fights short battles between made-up camps and checks what setback_of gives as the reason of
 * each outcome, or that it gives none.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { role_type } from '#core/battle/enums'
import { fight, type Member } from '../testing/fight'
import { setback_of } from './setback'

const PLAIN: Member = {}
const STRONG: Member = { AD: 5000, mid: 9057 }
/**
 * With 1e8 HP on both sides nobody falls before the rounds are over. Beside STRONG it is the enemy
 * that must not be named, since STRONG does more damage.
 */
const TOUGH: Member = { HP: 1e8 }
/** Stands beside its heroes until the end. */
const BEAST: Member = { mid: 1, roletype: role_type.guard }

test.each<[string, Member[], Member[], ReturnType<typeof setback_of>]>([
  ['she has won', [STRONG], [PLAIN], undefined],
  ['the rounds are over', [TOUGH], [TOUGH], { out_of_rounds: true }],
  ['one enemy struck hardest', [PLAIN], [TOUGH, STRONG], { enemy: 9057, damage: expect.any(Number) }],
  ['only her beast stands', [PLAIN, BEAST], [TOUGH, STRONG], { enemy: 9057, damage: expect.any(Number) }],
])('%s', (_, ours, theirs, setback) => {
  expect(setback_of(fight(ours, theirs, { mode: battle_mode.fuben }))).toEqual(setback)
})
