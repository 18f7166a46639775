import { prepare_commands } from '#core/facade/commands'
import { register_proxy, retrv } from '#core/facade/proxies'
import { add_player } from '#player/add_player'
import { data_proxy } from '#player/DataProxy'

/** The state of every feature, and which answers and notices change it. Here before anybody enters the game. */
export function add_features(): void {
  add_player(retrv('GameProxy'))
  register_proxy('DataProxy', data_proxy())
  prepare_commands([])
}
