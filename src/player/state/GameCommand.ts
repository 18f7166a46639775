/*
 * A table from message to handler: each answer goes unchanged to one method of the game proxy,
 * which keeps the state.
 */
import type { Command } from '#core/facade/commands'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'

/**
 * Fetched at each call, so loading this table does not need the proxy to exist yet.
 */
const player = () => retrv('GameProxy')

/** The account's answers, from the server list to the role. */
export const GameCommand: Command = {
  [OZ_NETS.SC_SERVER_INFO]: (reply) => player().init_server_data(reply),
  [OZ_NETS.SC_NOTICE_INFO]: (reply) => player().init_notice(reply),
  [OZ_NETS.SC_CREATE_ROLE]: (reply) => player().create_role_cb(reply),
  [OZ_NETS.SC_USER_INFO]: (reply) => player().init_user_data(reply),
  [OZ_NETS.SC_SHIMING]: (reply) => player().shiming_cb(reply),
  [OZ_NETS.SC_ADD_DESKTOP]: (reply) => player().ks_add_desktop(reply),
  [OZ_NETS.SC_HEFU_AWARD]: (reply) => player().hefu_award_cb(reply),
}
