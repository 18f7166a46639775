import { acty2_proxy } from '#activity/state/Acty2Proxy'
import { ActyCommand } from '#activity/state/ActyCommand'
import { ActyProxy } from '#activity/state/ActyProxy'
import { prepare_commands } from '#core/facade/commands'
import { register_proxy, retrv } from '#core/facade/proxies'
import { AVGProxy } from '#core/guide/AVGProxy'
import { GuideCommand } from '#core/guide/GuideCommand'
import { GuideProxy } from '#core/guide/GuideProxy'
import { SoundCommand } from '#core/sound/Sound'
import { HeroCommand } from '#hero/state/HeroCommand'
import { hero_proxy } from '#hero/state/HeroProxy'
import { add_player } from '#player/state/add_player'
import { DataCommand } from '#player/state/DataCommand'
import { data_proxy } from '#player/state/DataProxy'
import { follow_days } from '#player/state/daily'
import { PackCommand } from '#player/state/PackCommand'
import { pack_proxy } from '#player/state/PackProxy'
import { SysCommand } from '#player/state/SysCommand'
import { chat_proxy } from '#social/state/ChatProxy'
import { UnionProxy } from '#social/state/UnionProxy'
import { ClothesCommand } from '#wardrobe/state/ClothesCommand'
import { clothes_proxy } from '#wardrobe/state/ClothesProxy'

const COMMANDS = [
  SoundCommand,
  GuideCommand,
  SysCommand,
  DataCommand,
  PackCommand,
  ActyCommand,
  HeroCommand,
  ClothesCommand,
]

/** The state of every feature, and which answers and notices change it. Here before anybody enters the game. */
export function add_features(): void {
  add_player(retrv('GameProxy'))
  register_proxy('DataProxy', data_proxy())
  register_proxy('PackProxy', pack_proxy())
  register_proxy('ActyProxy', new ActyProxy())
  register_proxy('Acty2Proxy', acty2_proxy())
  register_proxy('AVGProxy', new AVGProxy())
  register_proxy('GuideProxy', new GuideProxy())
  register_proxy('HeroProxy', hero_proxy())
  register_proxy('ClothesProxy', clothes_proxy())
  register_proxy('ChatProxy', chat_proxy())
  register_proxy('UnionProxy', new UnionProxy())
  prepare_commands(COMMANDS)
  follow_days()
}
