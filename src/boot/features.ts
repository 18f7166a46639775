import { acty2_proxy } from '#activity/Acty2Proxy'
import { ActyCommand } from '#activity/ActyCommand'
import { ActyProxy } from '#activity/ActyProxy'
import { prepare_commands } from '#core/facade/commands'
import { register_proxy, retrv } from '#core/facade/proxies'
import { AVGProxy } from '#core/guide/AVGProxy'
import { GuideCommand } from '#core/guide/GuideCommand'
import { GuideProxy } from '#core/guide/GuideProxy'
import { SoundCommand } from '#core/sound/Sound'
import { HeroCommand } from '#hero/HeroCommand'
import { hero_proxy } from '#hero/HeroProxy'
import { add_player } from '#player/add_player'
import { DataCommand } from '#player/DataCommand'
import { data_proxy } from '#player/DataProxy'
import { follow_days } from '#player/daily'
import { PackCommand } from '#player/PackCommand'
import { pack_proxy } from '#player/PackProxy'
import { SysCommand } from '#player/SysCommand'
import { chat_proxy } from '#social/ChatProxy'
import { UnionProxy } from '#social/UnionProxy'
import { ClothesCommand } from '#wardrobe/ClothesCommand'
import { clothes_proxy } from '#wardrobe/ClothesProxy'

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
