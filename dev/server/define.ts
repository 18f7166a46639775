import type { Replies, Requests, Told } from '#core/names/messages'
import type { Account, Player, World } from './World'

type AnswerTo<N> = N extends `CS_${infer Stem}` ? `SC_${Stem}` : never

/**
 * What the server tells unasked. An answer comes with its own request alone, but for the schedule, which a level may
 * change: whoever wants to know more must ask.
 */
export type News = Exclude<keyof Replies, AnswerTo<keyof Requests>> | 'SC_ACTY_INFO'

/** One request that is being answered. */
export interface Visit {
  world: World
  account: Account
  player: Player
  /** Server time in seconds. */
  now: number
  /** Puts another item into the reply, before the request's own answer: new totals, red dots. */
  say<N extends News>(name: N, fields: Told<N>): void
  /** The same, after the answer. */
  add<N extends News>(name: N, fields: Told<N>): void
}

type Answer<N> = N extends `CS_${infer Stem}`
  ? `SC_${Stem}` extends keyof Replies
    ? Told<`SC_${Stem}`> & { state?: number }
    : object
  : never

/** What a feature answers, by the request's name. Numbers come as text: a form knows nothing else. */
export type Handlers = { [N in keyof Requests]?: (ask: Requests[N], visit: Visit) => Answer<N> }

/** The server does not do it: a return code, such as RET.forbid, and the text that some codes show. */
export class Refusal extends Error {
  constructor(
    readonly ret: number,
    readonly msg = '',
  ) {
    super(`refused with ${ret} ${msg}`)
  }
}
