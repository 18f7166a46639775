import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { MSG_TYPE, WEB_CHAT } from '#core/names/chat'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { players } from '#core/tools/players'
import { get_enemy_team_info, get_enemyPower } from '#hero/state/opponents'
import { contact_card } from '#player/state/game/outcomes'
import { muting } from '../outcomes'

/** Whose card is wanted, and the channel and time of the line on which she was tapped. */
export interface CardParam {
  user_id: number
  type: string
  time?: number | undefined
}

const chat = () => retrv('ChatProxy')

/** The cards of players, and what can be done on them. */
export class Cards {
  /** When she may mute somebody again. */
  can_time = 0

  /** Cards that wait for their player's power. */
  readonly #pending = new Map<number, CardParam>()

  open_chat_pop(param: CardParam): void {
    const { user_id, type } = param
    const known = chat().get_common_info(user_id)
    if (players.check_is_zskf(user_id)) fronts.pop_view('ChatTxView2', param)
    else if (known?.zhanli) fronts.pop_view('ChatTxView', param)
    else {
      this.#pending.set(user_id, param)
      // What she says tells who she is, but not whether she is a friend.
      if (known?.isFriend === undefined) fronts.cs_data({ t: OZ_NETS.CS_USER_CHAT, other_id: String(user_id) })
      fronts.cs_data({ t: OZ_NETS.CS_USER_ZHANLI, to_id: user_id, all_in: type })
    }
  }

  on_zhanli_back = answer<'SC_USER_ZHANLI'>({
    [contact_card.bad]: 'err01',
    [contact_card.done]: (reply) => this.#show_card(reply),
    [contact_card.hidden]: 'hefu09',
  })

  #show_card({ to_id, combatData: data, ...more }: Replies['SC_USER_ZHANLI']): void {
    const user_id = to_id
    const team = data?.query && { query: data.query, gob: data.goblin_info, team_info: get_enemy_team_info(data) }
    chat().amend(user_id, {
      zhanli: team ? get_enemyPower(team) : 0,
      dress: more.cloth_pet,
      ban_time: more.to_time || 0,
      union_name: more.gonghui_name ?? '',
      user_scene: more.scene ?? 1,
      ...(more.city_name ? { user_city_name: more.city_name } : {}),
    })
    const param = this.#pending.get(user_id)
    this.#pending.delete(user_id)
    if (param) fronts.pop_view('ChatTxView', param)
  }

  /** Where it has worked, the answer may come without a state. */
  jinyan_cb = answer<'SC_CHAT_JINYAN'>({
    [muting.too_soon]: 'chat_mute_soon',
    other: ({ to_id, ban_time, can_time, bankey }) => {
      if (!to_id || !ban_time) {
        fronts.float(Lang.chat_mute_refused)
        return
      }
      chat().amend(to_id, { ban_time })
      this.can_time = can_time
      fronts.close_pop('ChatTxView')
      WebTool.web_chat({ type: WEB_CHAT.zhangzui, to_id, ban_time })
      if (bankey) WebTool.web_chat({ type: WEB_CHAT.ban_msg, bankey })
    },
  })

  stranger_cb = answer<'SC_CHAT_STRANGER'>({
    [plain_outcome.done]: (_, { request }) => {
      if (request.stranger === undefined) return
      const stranger = Number(request.stranger)
      chat().stranger = stranger
      WebTool.web_msg('', MSG_TYPE.chat, { type: WEB_CHAT.stranger, stranger, ban_history: true })
    },
    other: 'err01',
  })
}
