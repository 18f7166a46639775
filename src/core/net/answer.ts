import { OZ_COMMON } from '#core/names/common'
import type { Question, Replies } from '#core/names/messages'
import { Lang, type TextList, type Texts, text_of } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { type Asked, answered } from './dispatch'

type Text = keyof Texts
type Effect<R, Q> = (reply: R, to: Asked<Q>) => void

/** What a state means: a text to float, something to do, or both; `null` is nothing. */
type Outcome<R, Q> = Text | Effect<R, Q> | readonly [Text, Effect<R, Q>] | null

type StateOf<R> = R extends { state: infer State extends number } ? State : never

/** What an answer of the server does, by its `state`: each has a line, or there is `other` for those that have none. */
type Outcomes<R, Q> =
  | { readonly [state in StateOf<R>]: Outcome<R, Q> }
  | ({ readonly [state in StateOf<R>]?: Outcome<R, Q> } & { readonly other: Outcome<R, Q> })

type Lines<R, Q> = Readonly<Record<number | 'other', Outcome<R, Q> | undefined>>

function parts_of<R, Q>(outcome?: Outcome<R, Q>): readonly [text?: Text, effect?: Effect<R, Q>] {
  if (typeof outcome === 'string') return [outcome]
  return typeof outcome === 'function' ? [undefined, outcome] : (outcome ?? [])
}

/**
 * The handler of one answer, written as a table. Nothing happens for an answer that the throttle gave in the server's
 * place. The text appears when everything is done.
 */
export function answer<N extends keyof Replies>(
  outcomes: Outcomes<Replies[N], Question<N>>,
): (reply: Replies[N]) => void {
  const lines = outcomes as Lines<Replies[N], Question<N>>
  return (reply) => {
    const state = Number((reply as { state?: unknown }).state)
    if (state === OZ_COMMON.NET_DEALT) return
    const [text, effect] = parts_of(lines[state] === undefined ? lines.other : lines[state])
    effect?.(reply, answered() as Asked<Question<N>>)
    if (text) fronts.float(text_of(text))
  }
}

/**
 * The list of an answer that comes whatever the state. A server may leave out an empty one; nothing is known of it where the
 * throttle has answered.
 */
export function listed<T>(list: T[] | undefined, reply: object): T[] | undefined {
  const { state }: Stated = reply
  return list ?? (state === undefined || Number(state) === OZ_COMMON.NET_DEALT ? undefined : [])
}

type Stated = { state?: unknown }

/** An outcome: floats the entry of a list of texts that the state numbers. Nothing is said for a state that it lacks. */
export const entry_by_state =
  (list: TextList): ((reply: Stated) => void) =>
  ({ state }) =>
    fronts.float(text_of(list)?.[Number(state)])

/** An outcome: floats that the data are wrong, with the state behind it. */
export const error_with_state = ({ state }: Stated): void => fronts.float(`${Lang.err01}${state ?? ''}`)
