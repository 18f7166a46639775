import { expect, test } from 'vitest'
import { Shapes } from './answers'

const FILES: Record<string, string> = {
  'src/core/names/messages/guild.ts': `import type { Hero, Kind } from '#hero/state/record'
import type { Row } from './fields'

export interface GuildReplies {
  /** The guild's members. */
  SC_A: { state: number; data: Member[]; ids: readonly Num[]; kinds: Kind[] } // all of them
  SC_B: {
    seats: Record<string, { user_id: number; won: number[] }> // by place
    name?: string
    last: number | { sid: number }[]
  }
  SC_C: Partial<Member> & { open: Row }
}

interface Member extends Named {
  heroes: Hero[]
}
interface Named {
  avatar: number[]
}`,
  'src/hero/state/record.ts': `export type Hero = { skills: Row[]; helper?: Hero }
export type Kind = 'a' | 'b'
`,
}

test('the fields that hold lists and records are known from the types of answers, at any depth', () => {
  const shapes = new Shapes((file) => FILES[file])
  shapes.answers('src/core/names/messages/guild.ts')
  expect(shapes.packed()).toEqual({
    SC_A: 'data*Member ids#',
    SC_B: 'seats%SC_B_seats',
    SC_B_seats: 'won#',
    SC_C: 'avatar# heroes*Hero open.',
    Member: 'avatar# heroes*Hero',
    Hero: 'skills* helper.Hero',
  })
})
