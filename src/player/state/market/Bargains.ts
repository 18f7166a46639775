import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { MSG_TYPE, WEB_NOTICE } from '#core/names/chat'
import { OZ_COMMON } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { asked } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { store } from '#core/tools/store'
import { texts } from '#core/tools/texts'
import { told_of } from '#palace/state/posts'
import type { DealPost, Line } from '#social/state/chat/foreign'
import { gift_accepted, gift_declined, gift_offer } from './outcomes'

/** What the push service calls a marriage. */
const PUSH_KIND = 3

const chat = () => retrv('ChatProxy')
const post_of = (line: Line | undefined): DealPost | undefined =>
  typeof line?.other === 'object' && 'pinli' in line.other ? line.other : undefined

const posted = (): Line[] => chat().get_msg_type(MSG_TYPE.deal) ?? []

/** The gift that she has answered. She may have tapped another one since. */
function answered_post(): Line | undefined {
  const { id, to_id } = asked()
  const is_it = (line: Line) => line.user_id === Number(to_id) && post_of(line)?.kjia_id === Number(id)
  return posted().find(is_it) ?? chat().kanjia_lyzn_data
}

/** The child for whom she has offered a gift, likewise. */
function wanted_post(): Line | undefined {
  const { to_id, zinv_id } = asked()
  const is_it = (line: Line) => line.user_id === Number(to_id) && post_of(line)?.zinv_id === Number(zinv_id)
  return posted().find(is_it) ?? chat().chat_lyzn_data
}

/** What the post that she has answered means for all others about the same child. */
function settle(agreed: boolean): void {
  const answered = answered_post()
  const child = post_of(answered)?.zinv_id
  const key = agreed ? OZ_COMMON.KANJIA_TONGYI : OZ_COMMON.KANJIA_JUJUE
  for (const line of posted()) {
    const post = post_of(line)
    if (!post?.kjia_id || post.zinv_id !== child) continue
    if (line.user_id === answered?.user_id) post.shixiao = agreed ? 1 : -1
    else if (agreed) post.shixiao = -1
  }
  // Only this number is known to be the suitor's own: in another post the same player may name a rival's.
  void store.set_ls(key, String(post_of(answered)?.kjia_id), true)
  fronts.fresh_view('kanjia', 'ChatScreen')
}

/** Gifts for the children whom players offer in the chat. */
export class Bargains {
  init_kanjia_cb = answer<'SC_CHAT_KANJIA'>({
    [gift_offer.bad]: 'kj08',
    [gift_offer.gone]: 'kj09',
    [gift_offer.refused]: 'kj010',
    [gift_offer.void]: 'kj011',
    [gift_offer.used_up]: 'kj013',
    [gift_offer.busy]: 'kj022',
    [gift_offer.no_seat]: 'cxg021',
    [gift_offer.too_poor]: jumps.offer_gold,
    [gift_offer.done]: ['kj07', (reply) => this.#offered(reply)],
    [gift_offer.silent]: null,
    [gift_offer.palace_full]: () => fronts.float(texts.format(Lang.p0143, retrv('PalaceProxy').HOUGONG_NUM)),
    other: 'p0007',
  })

  kanjia_jujue_cb = answer<'SC_KANJIA_JUJUE'>({
    [gift_declined.unknown]: 'err01',
    [gift_declined.void]: 'kj014',
    [gift_declined.answered]: 'kj015',
    [gift_declined.withdrawn]: 'kj016',
    [gift_declined.busy]: 'kj023',
    [gift_declined.done]: ['kj017', () => settle(false)],
    other: 'p0007',
  })

  kanjia_agree_cb = answer<'SC_KANJIA_AGREE'>({
    [gift_accepted.unknown]: 'err01',
    [gift_accepted.void]: 'kj014',
    [gift_accepted.answered]: 'kj015',
    [gift_accepted.married]: 'kj018',
    [gift_accepted.gone]: 'kj019',
    [gift_accepted.suitor_poor]: 'kj020',
    [gift_accepted.busy]: 'kj023',
    [gift_accepted.no_seat]: 'p0144',
    [gift_accepted.no_place]: 'p0144',
    [gift_accepted.full]: 'p0144',
    [gift_accepted.done]: [
      'kj021',
      ({ feizi }) => {
        if (!feizi) return
        retrv('PalaceProxy').remove_hz_by_id(feizi.mid - OZ_COMMON.SC_MID_BASE)
        fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.hz_jieyuan, add: 1 })
        this.tell_suitor(feizi)
        settle(true)
      },
    ],
    other: 'p0007',
  })

  /** A child of this palace is that player's consort now. This client asks the game server who she is, others may read it here. */
  tell_suitor(feizi: Replies['SC_KANJIA_AGREE']['feizi']): void {
    const to_id = feizi.user_id
    WebTool.web_notice({ to_id, type: WEB_NOTICE.ADDFZ, feizi })
    fronts.notice(OZ_NOTICE.GAME_TS_MSG, { uid: to_id, mtype: PUSH_KIND, str: Lang.wblyhz })
  }

  /** The gift has left her; the child's family reads of it in the chat. */
  #offered({ id: kjia_id, pinli_id, pinli }: Replies['SC_CHAT_KANJIA']): void {
    const line = wanted_post()
    const post = post_of(line)
    for (const [item, left] of Object.entries(pinli ?? {})) retrv('PackProxy').set_item_num(Number(item), left)
    if (!kjia_id || !line || !post) return
    const child = chat().child_of(line, post)
    WebTool.web_msg('', MSG_TYPE.deal, {
      to_id: line.user_id,
      to_name: chat().get_common_info(line.user_id)?.user_name,
      kjia_id,
      pinli: pinli_id,
      ...(child && told_of(child)),
      zinv_id: post.zinv_id,
    })
  }
}
