import { expect, test } from 'vitest'
import { fields_in } from './answers'

test('the fields of an answer that hold lists and records are known from its type', () => {
  const source = `export interface GuildReplies {
  /** The guild's members. */
  SC_A: { state: number; data: Member[]; ids: readonly Num[] } // all of them
  SC_B: {
    seats: Record<string, { user_id: number }> // by place
    name?: string
    last: number | { sid: number }[]
  }
  SC_C: Member
}`
  expect(fields_in(source)).toEqual({ SC_A: 'data* ids#', SC_B: 'seats' })
})
