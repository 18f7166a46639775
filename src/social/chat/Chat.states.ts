/*
 * Lists the states in which the chat is to be shown, with the steps that lead there from a fresh
 * screen. Most are plain sequences of taps; those that need typing or prepared data walk through
 * the game by hand. The service state opens a view of its own.
 */
import { retrv } from '#core/facade/proxies'
import { MSG_TYPE } from '#core/names/chat'
import { OZ_COMMON } from '#core/names/common'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const walking = (walk: (game: Game) => Promise<void>) => member('ChatScreen', { walk })
/**
 * Without taps the screen stays as it opens, which serves for the server state.
 */
const chat = (...taps: string[]) => walking((game) => game.tap(...taps))

async function say(game: Game, text: string): Promise<void> {
  await game.type('input_et', text)
  await game.tap('send_b')
}

/** A mark that closes a full line hangs over the bubble's edge. Its ink does not reach the sign beside it. */
export const intended = [/^bubble_ui\.text_g> .* lies on vipframe_ui/]

export const states: States = {
  server: chat(),
  world: chat('世界'),
  guild: chat('家族'),
  deals: chat('交易'),
  bargain: chat('交易', '还价'),
  system: chat('系统'),
  rooms: chat('世界', 'room_b'),
  fraud: chat('fzp_b'),
  small: chat('emoji_b'),
  big: chat('emoji_b', '大表情'),
  waiting: walking((game) => say(game, '朕的凤羽步摇[爱心]，借你三日。')),
  card: chat('同感 > tx_ui'),
  whisper: walking(async (game) => {
    await game.tap('不早了 > tx_ui', 'ChatTxView.chat_b')
    await say(game, '明日一起去渡口？')
    await game.tap('manage_b')
  }),
  settings: chat('私聊', 'settings_b'),
  service: member('ChatTxView2', { param: { user_id: OZ_COMMON.ZSKF_UID, type: MSG_TYPE.private } }),
  packet: walking(async (game) => {
    const proxy = retrv('ChatProxy')
    const user_id = 9001
    await game.tap('世界')
    const named = { user_name: '天下第一伞皇帝', user_title: 407, user_ser: 108, opposite_name: '渡口替您撑伞人' }
    // The sender's long names are in place before her lines arrive, so they are there when the
    // lines are drawn.
    proxy.common_info = [{ user_id, ...named, roseheart_time: 4e9 }]
    // One line carries a packet and the other is plain; both have 72 characters, 12 repeated six
    // times, which makes a long bubble.
    for (const other of [{ type: 'hongbao', hb_id: 1, hb_info: { user_id } }, {}])
      proxy.set_web_type_msg(MSG_TYPE.world, {
        user_id,
        time: proxy.s_time,
        content: 'Wonderful好极了'.repeat(6),
        other,
      })
    await game.settle()
  }),
}
