/*
 * Checks what Shapes reads out of TypeScript sources, without touching the disk. Each test hands
 * it a reader that returns source text by path, calls one of its questions and compares the
 * compact forms that come back. `answers` has to run before `packed`, `known` or `states` are
 * looked at, since it fills them; `requests`, `texts` and `columns` take their file directly.
 */
import { expect, test } from 'vitest'
import { Shapes } from './answers'

/**
 * The keys must match what imports resolve to: `#hero/state/record` becomes
 * `src/hero/state/record.ts`. `./fields` has no entry and is parsed as empty, which does no harm
 * because `Said` is known by its name as a number.
 */
const FILES: Record<string, string> = {
  'src/core/names/messages/guild.ts': `import type { Fresh, Hero, Kind, Rank as Place } from '#hero/state/record'
import type { Said } from './fields'

export interface GuildReplies {
  /** The guild's members. */
  SC_A: { state: Said<typeof STATES>; data: Member[]; ids: readonly (number | string)[]; kinds: Kind[] }
  SC_B: {
    seats: Record<string, { user_id: number; name: string }> // by place
    rank?: Place | null
    last: number | { sid: number }[]
    awards: [first: number, second: number][]
  }
  SC_C: Partial<Member> & { state: 0 | 1; open: Record<string, unknown>; hero: Member['heroes'] }
  SC_D: { state: number; won?: boolean }
  SC_E: { thing: NonNullable<Thing> }
  SC_F: { one: Partial<Fresh>; all: Fresh[]; some: Hero | Hero[]; either: Hero | Member; list: Hero[] | Member }
  SC_G: { face: number | number[]; who: (Hero | Named) & { since: string } }
}

interface Member extends Named {
  heroes: Hero[]
}
interface Thing {
  id: number
  [more: string]: unknown
}
interface Named {
  avatar: number[]
}`,
  'src/hero/state/record.ts': `export type Hero = { skills: object[]; helper?: Hero }
export type Kind = 'a' | 'b'
export enum Rank { low, high }
const older = () => ({ id: 0, eyes: [0, 0] })
export const fresh = () => ({ ...older(), name: '', worn: [] as string[] })
export type Fresh = ReturnType<typeof fresh>
`,
}

test('the forms of all fields are known from the types of answers, at any depth', () => {
  // Records are numbered when first met, whole and partial ones in one sequence: Member is 0, its
  // Hero 1, and Partial<Fresh> 5 before Fresh 6. Plain numbers are dropped from the packed text,
  // so `state` is not listed, but `id` is where other fields are "~". In SC_F, `Hero | Member`
  // merges shapes 1 and 0 into `1_0`, where a field that only one of them has ends in "-".
  const shapes = new Shapes((file) => FILES[file])
  shapes.answers('src/core/names/messages/guild.ts')
  expect(shapes.packed()).toEqual({
    SC_A: "data*.0 ids*# kinds*'",
    SC_B: 'seats%.2 rank! last|#*.3 awards**',
    SC_C: 'avatar*- heroes*.1- open. hero*.1',
    0: 'avatar* heroes*.1',
    1: 'skills*. helper.1-',
    2: "name'",
    SC_D: 'won?',
    SC_E: 'thing.4',
    SC_F: 'one.5 all*.6 some*.1 either.1_0 list*.1_0',
    SC_G: 'face|#* who.7',
    4: 'id ~',
    5: "~ id eyes*- worn*'-",
    6: "~ id eyes* worn*'",
    7: "skills*.- helper.1- avatar*- since'",
    '1_0': 'skills*.- helper.1- avatar*- heroes*.1-',
  })
  // Nobody reads what a server may send beside the fields of a fresh record.
  expect(shapes.known()[6]).toEqual({ id: '', eyes: '*', name: '~', worn: "*'" })
})

test('the states that an answer may have are known from the records and enums that name them', () => {
  const files: Record<string, string> = {
    'src/core/names/messages/shop.ts': `import type * as shop from '#shop/state/outcomes'
import type { fight as fought } from '#shop/state/outcomes'
export interface ShopReplies {
  SC_A: { state: Said<typeof shop.purchase> }
  SC_B: { state: fought | 9 }
  SC_C: { state: number }
}`,
    'src/shop/state/outcomes.ts': `const COMMON = { bad: 0, done: 1 } as const
export const purchase = { ...COMMON, too_poor: -2 } as const
export enum fight { lost = 3, won = 4 }`,
  }
  // `purchase` gives 0 and 1 from the spread COMMON, then its own -2, in the order written.
  // `fought` leads through the renamed import to the enum's 3 and 4, and the union adds 9. A bare
  // `number` lists nothing, so SC_C gets no entry.
  const shapes = new Shapes((file) => files[file])
  shapes.answers('src/core/names/messages/shop.ts')
  expect(shapes.states).toEqual({ SC_A: [0, 1, -2], SC_B: [3, 4, 9] })
})

test('requests that only look are known from their types', () => {
  const shapes = new Shapes(
    () => `export interface GuildRequests {
  CS_A: Inquiry
  CS_B: { id: Num }
  CS_C: Inquiry<{
    id: Num // of the guild
  }>
  CS_D: object
}`,
  )
  // Only the outermost name as written is compared, so Inquiry needs no declaration here, and its
  // fields make no difference.
  expect(shapes.requests('guild.ts', 'Inquiry')).toEqual(['CS_A', 'CS_C'])
})

test('the texts of a request are known from its type, beside its numbers that may be sent as texts', () => {
  const files: Record<string, string> = {
    'guild.ts': `import type { Entrance, Inquiry, Num } from './fields'
export interface GuildRequests {
  CS_A: { id: Num; name: string; word?: string }
  CS_B: Inquiry<{ name: Num }>
  CS_C: Inquiry<{ name: string }>
  CS_D: Entrance<Named & { page: Num }>
}
interface Named {
  name: string
}`,
    'fields.ts': `export type Num = number | string
export type Inquiry<Fields = object> = Fields
export type Entrance<Fields = object> = Inquiry<Fields>`,
  }
  // `Num` is a number or text, form "#", so CS_B drops out and CS_D loses `page`. An optional text
  // keeps the plain form "'", which is why `word` counts.
  const texts = { CS_A: 'name word', CS_C: 'name', CS_D: 'name' }
  expect(new Shapes((file) => files[file]).texts('guild.ts')).toEqual(texts)
})

test('the columns of all tables are known from the types of their rows', () => {
  const files: Record<string, string> = {
    'rows/Rows.ts': `import type { GemRows } from './gems'
export interface Rows extends GemRows {}`,
    'rows/gems.ts': `import type { Awards } from './cells'
export interface GemRows {
  GEM: { id: number; name: string; cost?: Awards; [more: string]: Awards }
}`,
    'rows/cells.ts': 'export type Cell = string | number\nexport type Awards = Cell',
  }
  // `cost` follows Awards to Cell for "#", and its "?" marks a column that may be missing, not a
  // yes or no. The index signature becomes the key "".
  expect(new Shapes((file) => files[file]).columns('rows/Rows.ts', 'Rows')).toEqual({
    GEM: { id: '', name: "'", cost: '#?', '': '#' },
  })
})
