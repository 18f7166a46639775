import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { MSG_TYPE, OZ_WEB_CONST } from '#core/names/chat'
import type { Replies } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import type { DuelEntry } from '#core/names/messages/social'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { giving, taking } from '#guild/state/gifts/channels'
import type { GiftAnswers } from '#guild/state/gifts/Gifts'
import { DUELS } from './duels'
import { hand_game_result } from './outcomes'

/** The kind of the system's line, by the outcome. */
const ANNOUNCEMENTS = [0, 51, 50, 52]

const is_duel = (entry: object): entry is DuelEntry => !('item_id' in entry)

/** Hand games between friends. */
export class HandGames {
  /** Whom she has challenged today, who waits for her answer, and the games whose prize waits. */
  lingtu_zl_rank = { has_send: [] as number[], can_get: [] as DuelEntry[], cq_result: [] as DuelEntry[] }
  /** The time of the game whose prize she is taking; 0 for one that is played now. */
  tx_limit_time = 0

  is_lingtu_has_send(user_id: Num): boolean {
    return this.lingtu_zl_rank.has_send.includes(Number(user_id))
  }

  /** They are a channel of the gifts between players. */
  readonly duel_answers: GiftAnswers = {
    on_union_jzsz_rank: (reply) => this.#list(reply),
    on_union_jzsz_send: (reply) => this.#sent(reply),
    on_union_jzsz_recv: (reply) => this.#answered(reply),
  }

  #list({ has_give = [], can_get, can_get2 = [] }: Replies['SC_JZSZ_RANK']): void {
    if (!can_get) return
    this.lingtu_zl_rank = { has_send: has_give, can_get: can_get.filter(is_duel), cq_result: can_get2 }
    this.#changed()
  }

  #sent = answer<'SC_JZSZ_SEND'>({
    [giving.no_member]: 'hy113',
    [giving.twice]: 'duel_twice',
    [giving.too_few]: 'sli07',
    [giving.done]: [
      'duel_sent',
      (_, { request: { to_id } }) => {
        this.lingtu_zl_rank.has_send.push(Number(to_id))
        retrv('PackProxy').change_item([{ item_id: OZ_ITEM.lingtuq }])
        fronts.close_pop('LingTuCQuanAlert')
        this.#changed()
      },
    ],
    other: 'err01',
  })

  #answered = answer<'SC_JZSZ_RECV'>({
    [taking.closed]: 'acty228_11',
    [taking.over]: 'acty228_12',
    [taking.gone]: 'duel_gone',
    [taking.nothing]: 'acty228_14',
    [taking.done]: ({ back, self_sci, to_sci, is_suc, get_time }) => {
      const to_cd = this.#take('can_get', back?.[0]?.[0])
      if (!to_cd) return
      fronts.close_pop('LingTuCQuanAlert')
      fronts.pop_view('LingTuCQuanResult', { to_cd, self_sci: to_sci, to_sci: self_sci, is_suc })
      if (get_time) tell_the_world(to_cd)
    },
    [taking.enough_this_week]: 'mjsf29',
    other: 'err01',
  })

  on_lingtu_recv = answer<'SC_LINGTU_RECV'>({
    [hand_game_result.bad]: 'err01',
    [hand_game_result.over]: 'acty228_12',
    [hand_game_result.done]: ({ id, self_sci, to_sci, is_suc }) => {
      const to_cd = this.#take('cq_result', id)
      if (!to_cd) return
      fronts.pop_view('LingTuCQuanResult', { to_cd, self_sci, to_sci, is_suc })
      WebTool.web_msg({ type: ANNOUNCEMENTS[is_suc], name: Lang.ltuzl18[is_suc - 1] }, MSG_TYPE.system)
    },
    [hand_game_result.gone]: 'duel_gone',
  })

  #take(list: 'can_get' | 'cq_result', id: unknown): DuelEntry | undefined {
    const entries = this.lingtu_zl_rank[list]
    const taken = entries.find((entry) => entry.id === Number(id))
    this.lingtu_zl_rank[list] = entries.filter((entry) => entry !== taken)
    if (taken) this.#changed()
    return taken
  }

  #changed(): void {
    const { can_get, cq_result } = this.lingtu_zl_rank
    light(DUELS.dot, can_get.length + cq_result.length > 0)
    fronts.notice(OZ_NOTICE.UPDATE_FRIEND, true)
  }
}

function tell_the_world({ user_id: to_id, name: to_name }: DuelEntry): void {
  const other = { type: 'lingtugift', to_id, to_name, num: 1 }
  WebTool.web_msg(texts.format(Lang.ltuzl17, to_name, retrv('GameProxy').user_name, 1), MSG_TYPE.world, other)
  const data = { other, num: 1, user_id: Main.USER_ID, to_id, to_name }
  WebTool.web_msg({ type: MSG_TYPE.world, data }, OZ_WEB_CONST.OZ_WEB_NOTICE_ALL)
}
