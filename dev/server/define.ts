import type { Replies, Requests } from '#core/names/messages'
import type { Account, Player, World } from './World'

/** One request that is being answered. */
export interface Visit {
  world: World
  account: Account
  player: Player
  /** Server time in seconds. */
  now: number
  /** Puts another item into the reply, before the request's own answer: new totals, red dots. */
  say<N extends keyof Replies>(name: N, fields: Partial<Replies[N]>): void
  /** The same, after the answer. */
  add<N extends keyof Replies>(name: N, fields: Partial<Replies[N]>): void
}

type Answer<N> = N extends `CS_${infer Stem}`
  ? `SC_${Stem}` extends keyof Replies
    ? Partial<Replies[`SC_${Stem}`]> & { state?: number }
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
