/*
 * Builds the list of chat tabs for the current player, in the order in which the array is
 * returned. Level, server kind and guild decide which tabs are there and what they say. The
 * proxies are read at each call, so a list built earlier does not follow later changes.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import { gameFunc } from '#core/names/channels'
import { MSG_TYPE } from '#core/names/chat'
import { game_area } from '#core/names/lists'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListItem } from '#engine/kit/ListItem'
import { ChatTextRender } from '../common/ChatTextRender'
import type { ChatRow } from '../state/chat/Paging'
import { ChatLianyinRender } from './ChatLianyinRender'
import { ChatSystemRender } from './ChatSystemRender'

export interface Channel {
  type: string
  name: string
  renderer: new () => ListItem<ChatRow>
  /** Said in place of no lines. */
  empty: string
  /** Said in place of the input, where she cannot write. */
  tip?: string
  /** There is nothing to read for her. */
  shut?: boolean
}

const FIGHT_LEVEL = 50

/**
 * `more` is spread last, so it can replace the renderer and even the `empty` text given before it,
 * as `alone` does for the guild tab.
 */
const channel = (type: string, name: number, empty: string, more: Partial<Channel> = {}): Channel => ({
  type,
  name: Lang.lt0130[name],
  renderer: ChatTextRender,
  empty,
  ...more,
})

/** The tabs that this player has. */
export function channels(): Channel[] {
  const fights = retrv('GameProxy').user_lv >= FIGHT_LEVEL && find_proxy('ActyTeamProxy')?.fight_area_id
  const worldless = Tools.check_zhuanfu() && !Tools.check_game_func(gameFunc.zfkflt)
  // Without a guild the tab stays in the list, but it is shut and has other texts.
  const alone = retrv('UnionProxy').union_id ? {} : { tip: Lang.chat_no_guild, empty: Lang.jz208, shut: true }
  return [
    ...(fights ? [channel(MSG_TYPE.fightarea, 8, Lang.lt002, { tip: Lang.chat_read_only })] : []),
    ...(worldless ? [] : [channel(MSG_TYPE.world, 1, Lang.lt002)]),
    channel(MSG_TYPE.chat, 2, Lang.lt002),
    channel(MSG_TYPE.union, 3, Lang.lt003, alone),
    channel(MSG_TYPE.deal, 7, Lang.lt004, { renderer: ChatLianyinRender, tip: Lang.chat_deal_tip }),
    channel(MSG_TYPE.system, 4, Lang.lt005, { renderer: ChatSystemRender, tip: Lang.chat_read_only }),
    channel(MSG_TYPE.private, 6, Lang.lt007),
  ]
}

/**
 * Ids that differ by a multiple of game_area share a name; a remainder without an entry gets the
 * first name.
 */
export const room_name = (id = retrv('ChatProxy').curr_kf_channel_id): string =>
  Lang.rooms[id % game_area] ?? Lang.rooms[0]
