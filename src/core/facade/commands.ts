import { facade, type Notification } from './facade'

/**
 * A feature's command: which notice goes to which operation of its proxy. The keys are SC_ names of OZ_NETS or OZ_NOTICE.
 *
 *     export const HeroCommand: Command = {
 *       [OZ_NETS.SC_HERO_UPLV]: (body) => retrv('HeroProxy').chero_uplv_cb(body),
 *     }
 */
// biome-ignore lint/suspicious/noExplicitAny: the body has the shape of its message; a handler names it
export type Command = Readonly<Record<string, (body: any, type: unknown) => void>>

/** Registers every feature's command, once, before the first notice. */
export function prepare_commands(commands: readonly Command[]): void {
  for (const command of commands)
    for (const [name, execute] of Object.entries(command))
      facade.registerCommand(name, ({ body, type }: Notification) => execute(body, type))
}
