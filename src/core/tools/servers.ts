import { AppConfig } from '#core/config/AppConfig'
import { channel } from '#core/config/channel'
import { retrv } from '#core/facade/proxies'
import { BindWeChat } from '#core/Main'
import { gameFunc } from '#core/names/channels'
import type { SentServer } from '#core/names/messages/fields'
import { OZ_TAG } from '#core/names/tags'
import { features } from './features'

/** A game server as the server list has it. */
export interface Server {
  id: number
  name: string
  /** Server group; servers without one are open to everybody. */
  apptype?: number | string
  [more: string]: unknown
}

/** The name of a server that takes part in an event. */
export function server_name(server: SentServer): string {
  if (typeof server === 'string') return server
  return server.sid_name ?? server.name ?? retrv('GameProxy').get_serd_name(Number(server.sid))
}

/** The server groups open to this build and account. */
function groups(): readonly number[] {
  const { S_DEV, S_WX_IOS, S_WX_AND, S_WX_ZQ_AND, S_TOVAN, S_QD_ZF } = OZ_TAG
  const by_device = [S_DEV, AppConfig.IsIOS ? S_WX_IOS : S_WX_AND]
  if (channel.check_zhuanfu()) return AppConfig.IsTag(['dev', OZ_TAG.KB_H5, OZ_TAG.LY_IOSH5]) ? [S_QD_ZF] : []
  if (channel.is_official_ios()) return channel.is_ios_unionzq() ? [S_WX_ZQ_AND] : by_device
  if (channel.is_wx_union_channel() || channel.Is_H5_IOS) return [S_DEV, S_WX_ZQ_AND]
  return features.check_game_func(gameFunc.xfsort) ? by_device : [S_DEV, S_WX_IOS, S_WX_AND, S_TOVAN]
}

let offered: Server[] = []
/** The server list that `offered` was made from. */
let source: unknown

export const servers = {
  /**
   * The servers offered to the player, by id: those of her groups, and those where she has a role. Ids are numbers, however
   * sent. An entry with the id 0 or a negative one only tells something: a name, or when the channel tests.
   */
  sort_serd(): readonly Server[] {
    const { serds = {}, user_info = {} } = retrv('GameProxy')
    if (source === serds && !BindWeChat.refrsh_serverlist) return offered
    BindWeChat.refrsh_serverlist = false
    source = serds
    const allowed = groups()
    offered = (Object.values(serds) as Server[])
      .filter(({ id }) => Number(id) > 0)
      .filter(({ id, apptype }) => !Number(apptype) || allowed.includes(Number(apptype)) || user_info[id])
      .map((server) => ({ ...server, id: Number(server.id) }))
      .sort((a, b) => a.id - b.id)
    return offered
  },
}
