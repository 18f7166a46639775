import type { Question, Replies, Reply } from '#core/names/messages'
import type { OZ_NETS } from '#core/names/nets'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { type Asked, answering } from '#core/net/dispatch'
import { facade } from './facade'

type Nets = typeof OZ_NETS

/**
 * A feature's command: which notice goes to which operation of its proxy.
 *
 *     export const SignCommand: Command = {
 *       [OZ_NETS.SC_SIGN_LQ]: (reply) => retrv('SignProxy').lq_cb(reply),
 *     }
 */
export type Command = {
  readonly [K in keyof Replies & keyof Nets as Nets[K]]?: (reply: Reply<Nets[K]>, to: Asked<Question<K>>) => void
} & {
  readonly [N in keyof NoticeBodies]?: (body: NoticeBodies[N], type: unknown) => void
}

/** Registers every feature's command, once, before the first notice. */
export function prepare_commands(commands: readonly Command[]): void {
  for (const command of commands)
    for (const [name, execute] of Object.entries(command) as [string, (body: unknown, type: unknown) => void][])
      facade.registerCommand(
        name,
        name.endsWith('_1')
          ? ({ body, type }) => answering(type as Asked | undefined, (to) => execute(body, to))
          : ({ body, type }) => execute(body, type),
      )
}
