/*
 * Runs `numbered` on an interface held as plain text, so its types need not exist.
 */
import { expect, test } from 'vitest'
import { numbered } from './states'

test('an answer without names for its states is found, however it is written', () => {
  const source = `export interface GuildReplies {
  SC_A: { state: number; data: Member[] } // all of them
  SC_B: { state: giving }
  SC_C: {
    state: number
    inner: { state: giving }
  }
  SC_D: {
    state: giving
  }
  SC_E: Member & { state: number }
  SC_F: Member
  SC_G: { state: giving; members: { id: number; state: number }[] }
  SC_H: Member & {
    state: 0 | 1
  }
}`
  // SC_G is absent because its numeric state sits in a nested record, stripped before matching;
  // SC_H's literal 0 counts like `number`.
  expect(numbered(source)).toEqual(['SC_A', 'SC_C', 'SC_E', 'SC_H'])
})
