/*
 * Hands the activity data that the server sends on to Acty2Proxy.
 */
import type { Command } from '#core/facade/commands'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'

export const ActyCommand: Command = {
  [OZ_NETS.SC_ACTY_INFO]: (reply) => retrv('Acty2Proxy').init_acty(reply),
}
