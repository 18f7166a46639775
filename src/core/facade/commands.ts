import type { Question, Replies, Reply } from '#core/names/messages'
import type { OZ_NETS } from '#core/names/nets'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { type Asked, answering } from '#core/net/dispatch'
import { facade } from './facade'

type Nets = typeof OZ_NETS
type AnswerName = Nets[keyof Replies & keyof Nets]
type NameOf<N> = { [K in keyof Replies & keyof Nets]: Nets[K] extends N ? K : never }[keyof Replies & keyof Nets]

/**
 * A feature's command: which notice goes to which operation of its proxy.
 *
 *     export const SignCommand: Command = {
 *       [OZ_NETS.SC_SIGN_LQ]: (reply) => retrv('SignProxy').lq_cb(reply),
 *     }
 */
export type Command = {
  readonly [N in AnswerName]?: (reply: Reply<N>, to: Asked<Question<NameOf<N>>>) => void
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
