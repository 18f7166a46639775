/*
 * Adds Lookup and Scenes to GameProxy and Signs to DataProxy, and routes the replies about a
 * player's profile, looks, backgrounds and rank to them. Most replies go straight to a method of a
 * proxy. Healing and advice have handlers of their own, because a success there also touches the
 * chat or a popup.
 */
import { WebTool } from '#core/chat/WebTool'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { Main } from '#core/Main'
import { WEB_CHAT } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { Signs } from './data/Signs'
import { Lookup } from './game/Lookup'
import { healing } from './game/outcomes'
import { Scenes } from './game/Scenes'
import { FATES, WOUNDED } from './looks'

/**
 * Only the types are merged here. The objects themselves come from state below, so both have to
 * name the same classes.
 */
declare module './GameProxy' {
  interface GameProxy extends Lookup, Scenes {}
}
declare module './DataProxy' {
  interface DataProxy extends Signs {}
}

const player = () => retrv('GameProxy')

/** She has paid for her recovery. */
const healed = answer<'SC_SHPS_HF'>({
  [healing.healthy]: 'myinfo06',
  [healing.done]: [
    'myinfo07',
    () => {
      // Read before the avatar is changed, so that the chat message carries the time as it stood
      // when she was healed.
      const time = player().avatime_over
      // Avatars are counted from 1 and indexOf from 0: were WOUNDED at index 2 of FATES, the
      // avatar would be 3.
      player().avatar_time_cd({ avatar: FATES.indexOf(WOUNDED) + 1, reduce_time: server_clock.s_time })
      WebTool.web_chat({ to_id: Main.USER_ID, type: WEB_CHAT.shps_zz, time, ban_history: true })
    },
  ],
  [healing.too_poor]: 'myinfo05',
})

/**
 * The popup closes only on success. After any other outcome it stays open beneath the error text.
 */
const advised = answer<'SC_USER_ADV'>({
  [plain_outcome.done]: ['advice_sent', () => fronts.close_pop('AdviceAlert')],
  other: 'p0007',
})

export const feature: Feature = {
  state: { GameProxy: () => join({}, new Lookup(), new Scenes()), DataProxy: () => new Signs() },
  command: {
    [OZ_NETS.SC_PLAYER_INFO]: (reply) => player().player_info_cb(reply),
    [OZ_NETS.SC_QIANMING]: (reply) => player().qianming_cb(reply),
    [OZ_NETS.SC_CHANGE_TOUXIANG]: (reply) => player().change_touxiang(reply),
    [OZ_NETS.SC_CHECK_TOUXIANG]: ({ avatar_id }) => {
      // A reply with no avatar, or with 0, leaves the present one in place.
      if (avatar_id) player().user_avatar = avatar_id
    },
    [OZ_NETS.SC_DH_BG]: (reply) => player().duihuan_bg(reply),
    [OZ_NETS.SC_DH_SKBG]: (reply) => player().duihuan_skbg(reply),
    [OZ_NETS.SC_CHANGE_BG]: (reply) => player().change_bg(reply),
    [OZ_NETS.SC_CHANGE_SKBG]: (reply) => player().change_skbg(reply),
    [OZ_NETS.SC_SHPS_HF]: healed,
    [OZ_NETS.SC_USER_ADV]: advised,
    [OZ_NETS.SC_RANK_INFO]: (reply) => retrv('DataProxy').init_rank_info(reply),
  },
}
