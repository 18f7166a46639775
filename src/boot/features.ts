import { prepare_commands } from '#core/facade/commands'
import { register_proxy, retrv } from '#core/facade/proxies'
import { add_player } from '#player/add_player'
import { DataCommand } from '#player/DataCommand'
import { data_proxy } from '#player/DataProxy'
import { PackCommand } from '#player/PackCommand'
import { pack_proxy } from '#player/PackProxy'
import { SysCommand } from '#player/SysCommand'

/** The state of every feature, and which answers and notices change it. Here before anybody enters the game. */
export function add_features(): void {
  add_player(retrv('GameProxy'))
  register_proxy('DataProxy', data_proxy())
  register_proxy('PackProxy', pack_proxy())
  prepare_commands([SysCommand, DataCommand, PackCommand])
}
