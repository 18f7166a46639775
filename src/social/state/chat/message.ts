/**
 * How a message between players is declared, as a row `heard` of a feature file. Whoever sends one writes what she likes
 * into it. So a row never sees what was sent: only ids, counts and words that a list or table has, and of players what the
 * game server has told. What has changed, the server is asked.
 */
import { retrv } from '#core/facade/proxies'
import type { Replies, Request } from '#core/names/messages'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang, type Texts, text_of } from '#core/tables/Lang'
import { has_name_form, words } from '#core/tools/words'
import { award_text, type Fields, fields_of, type Line, whole, word } from './foreign'
import { ask_again } from './notices'
import { name_of, sentence } from './sentences'

/** A player, as the game server knows her. */
export interface Person {
  user_id: number
  name: string
  vip: number
  sid: number
}

/** A request whose answer is for the asker alone: no feature hears it, so it opens nothing. */
export interface Inquiry<Answer> {
  readonly request: Request
  /** Never there: it only says which fields the answer has. */
  readonly answer?: Answer
}

/** `ask_about<'SC_UNION_RIZHI'>({ t: OZ_NETS.CS_UNION_RIZHI })`: the answer has the fields of SC_UNION_RIZHI. */
export const ask_about = <N extends keyof Replies>(request: Request): Inquiry<Replies[N]> => ({ request })

/** What of a field counts. */
export interface Field<Value> {
  /** Nothing: the whole message is dropped. */
  read(sent: unknown): Value | undefined
  /** The player whom it names: the message waits until the server has told who she is. */
  readonly names?: (sent: unknown) => number
  /** The name in it for which only the sender vouches, if any. */
  readonly told?: (sent: unknown) => string
  /** What an honest player may send, for tests. */
  example(): unknown
}

/** Where things have their names. */
const THINGS = [
  ['EQUIP', 'name'],
  ['KEEPSAKE', 'name'],
  ['TXNAME', 'name'],
  ['HERO', 'hero_name'],
  ['ELF', 'elf_name'],
  ['CLOTH', 'name'],
] as const

type TextName = keyof Texts

type Schema = Readonly<Record<string, Field<unknown>>>
export type Named<F extends Schema> = { readonly [K in keyof F]: F[K] extends Field<infer Value> ? Value : never }

/** Who has said it, and the line as it would be kept. */
export interface Said {
  readonly sender: Person
  readonly line: Line
}

/** The erased form of a declaration. */
export interface Heard {
  readonly fields: Schema
  /** The players whom the message names. */
  people(sent: Fields): number[]
  /** What the line is kept with. Nothing: the message has done its work, and is gone. */
  take(sent: Fields, line: Line, keep: (more: Partial<Line>) => void): void
}

interface Declaration<F extends Schema, Answer> {
  readonly fields?: F
  /** What is replayed from a history has done its work before. */
  readonly live?: true
  /** Requests whose answers tell the features what has changed. */
  asks?(named: Named<F>, said: Said): readonly Request[]
  /** What the server has to confirm first; its answer is the third argument of `means`. */
  proof?(named: Named<F>, said: Said): Inquiry<Answer> | undefined
  means?(named: Named<F>, said: Said, answer: Answer): Partial<Line> | undefined
}

export function person(user_id: number): Person {
  const known = user_id ? retrv('ChatProxy').get_common_info(user_id) : undefined
  return {
    user_id,
    name: name_of(user_id),
    vip: whole(known?.user_vip),
    sid: whole(known?.user_ser),
  }
}

export const count: Field<number> = { read: whole, example: () => 3 }

/** By her id. */
export const player: Field<Person> = { read: (sent) => person(whole(sent)), names: whole, example: () => 9001 }

const LONGEST_NAME = 7

/** What the game would not take as a name is none. */
function claimed(sent: unknown): string {
  const name = word(sent)
  return [...name].length <= LONGEST_NAME && has_name_form(name) ? name : ''
}

const HAN = /\p{Script=Han}/u
const NUMERAL = /[〇零一二三四五六七八九十壹贰貳叁叄參肆伍陆陸柒捌玖拾]/
/** To be found outside the game takes at least so many letters, signs or numerals. */
const SHORTEST_ADDRESS = 6
const LATIN = /^\p{Script=Latin}+$/u

/** Names that stand in one line may say more together than each alone: how to find somebody, and what for. */
function are_names(told: readonly string[]): boolean {
  const all = told.join('')
  if (words.check(all).length) return false
  const signs = [...all].filter((sign) => !HAN.test(sign) || NUMERAL.test(sign))
  return signs.length < SHORTEST_ADDRESS || (told.length === 1 && LATIN.test(all))
}

/** A player's name, or her guild's and hers with "|" between them. Nothing when they say more than that. */
export function names_in(sent: unknown): string {
  const text = word(sent)
  const names = text.split('|').filter(Boolean)
  return names.every(claimed) && are_names(names) ? text : ''
}

/** The message without the names that only its sender tells and that say more beside those before them. */
function without_words(fields: Schema, sent: Fields): Fields {
  const kept: string[] = []
  const heard = { ...sent }
  for (const [field, { told }] of Object.entries(fields)) {
    const name = told?.(sent[field])
    if (!name) continue
    if (are_names([...kept, name])) kept.push(name)
    else heard[field] = ''
  }
  return heard
}

/** The name of a player or guild that only the sender tells, such as one of another server. */
export const name_told: Field<string> = { told: claimed, read: claimed, example: () => 'Yun' }

const is_listed = (name: string): boolean =>
  Object.values(retrv('GameProxy').serds ?? {}).some((server) => [server.name, server.coop_name].includes(name))

/** The same for her server. One that the list has may be called anything. */
export const server_told: Field<string> = {
  told: (sent) => (is_listed(word(sent)) ? '' : claimed(sent)),
  read: (sent) => (word(sent) && is_listed(word(sent)) ? word(sent) : claimed(sent) || Lang.chat_far_away),
  example: () => '晴都',
}

/** Things as "type#id#count". */
export const award: Field<string> = { read: award_text, example: () => '2#0#100' }

/** The id of a record that stands in one field. */
export const id_in: Field<number> = {
  read: (sent) => whole(fields_of(sent).id) || undefined,
  example: () => ({ id: 1 }),
}

/** The name of a row, by its number in that column. */
export const name_by = (table: string, key: string, column: string, text: TextName): Field<string> => ({
  read(sent) {
    const rows = (ApiTool.getAPI2(table) ?? []) as readonly Readonly<Record<string, unknown>>[]
    return String(rows.find((row) => row[key] === whole(sent))?.[column] ?? text_of(text))
  },
  example: () => 1,
})

/** A name that one of these columns has, whatever follows it. Of any other name only the text is told. */
export function named_in(
  columns: readonly (readonly [table: string, column: string])[],
  text: TextName,
): Field<string> {
  const names = (): string[] =>
    columns.flatMap(([table, column]) => {
      const rows = (ApiTool.getAPI2(table) ?? []) as readonly Readonly<Record<string, unknown>>[]
      return rows.map((row) => String(row[column]))
    })
  return {
    read(sent) {
      const claimed = word(sent)
      if (!claimed) return text_of(text)
      const known = names()
      return (
        known.find((name) => name === claimed) ?? known.find((name) => claimed.startsWith(`${name}·`)) ?? text_of(text)
      )
    },
    example: () => names()[0],
  }
}

export function message<F extends Schema, Answer extends object>(row: Declaration<F, Answer>): Heard {
  const fields: Schema = row.fields ?? {}
  return {
    fields,
    people: (sent) => Object.entries(fields).flatMap(([name, { names }]) => names?.(sent[name]) || []),
    take(sent, line, keep) {
      const heard = without_words(fields, sent)
      const read = Object.entries(fields).map(([name, field]) => [name, field.read(heard[name])] as const)
      if ((row.live && line.hist) || read.some(([, value]) => value === undefined)) return
      const named = Object.fromEntries(read) as Named<F>
      const said: Said = { sender: person(whole(line.user_id)), line }
      const finish = (answer: Answer): void => {
        const more = row.means?.(named, said, answer)
        if (more) keep(more)
      }
      if (row.asks && !line.hist) ask_again(row.asks(named, said))
      const question = row.proof?.(named, said)
      if (question) retrv('ChatProxy').inquire(question, (answer) => answer && finish(answer))
      else if (!row.proof) finish({} as Answer)
    },
  }
}

/** Everybody hears what she has won; the marquee, too, as an announcement of that kind. */
export const prize_news = (kind: (act_id: number) => readonly [system_type: number | string, text: TextName]): Heard =>
  message({
    fields: { name: named_in(THINGS, 'chat_treasure'), act_id: count },
    means: ({ name, act_id }, { sender }) => {
      const [system_type, text] = kind(act_id)
      return { system_type, content: sentence(text_of(text), [sender.name, name]) }
    },
  })
