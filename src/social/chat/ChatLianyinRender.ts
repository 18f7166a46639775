/*
 * Draws a chat line that carries an offer about a child, and acts on its buttons. A post with a
 * kjia_id is a bargain to be answered; otherwise it is an offer for a gift if pinli leads to one,
 * and for a price if not. Each change of data fills shown, and the portrait, the terms and the
 * later taps are worked out from it. A tap leaves what the next step needs in ChatProxy and then
 * sends a request, or asks her first.
 */
import { retrv } from '#core/facade/proxies'
import { type Id, Main } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { storage } from '#core/storage'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { BEST_GIFT } from '#palace/state/childhood'
import { format_qianli_lv, format_stren_lv } from '#palace/state/grades'
import { as_child, type ChildRecord, full_name } from '#palace/state/records'
import { row } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import { BESIDE, keep_side } from '../common/ChatSenderUI'
import type { DealPost, Line } from '../state/chat/foreign'
import { is_own } from '../state/chat/Lines'
import { person } from '../state/chat/message'
import type { ChatRow } from '../state/chat/Paging'
import skin from './ChatLianyinRender.skin.xml'

/** A child is asked for by her number and this. */
const CHILD = 1000
/**
 * The type sent with CS_FZ_INFO says what the child is asked for: 11 and 17 to look at an offer,
 * 12 to bargain over it.
 */
const FOR_GIFT = 11
const TO_BARGAIN = 12
const FOR_PRICE = 17
const HIGHEST_SKILL = 5

/** Nothing for a post that names a price. */
const gift_of = ({ pinli }: DealPost) => (Number(pinli) ? ApiTool.getAPINode('PINLI', { g_id: pinli }) : undefined)

/** 1 for a bargain that was agreed, -1 for one that was refused. */
function outcome({ kjia_id, shixiao = 0 }: DealPost): number {
  // The stored ids are joined by a bar and compared whole, so 12 is not found in 112|120. A key
  // that is not stored counts as an empty list.
  const listed = (key: string): boolean => !!storage.get(key)?.split('|').includes(String(kjia_id))
  // A stored refusal goes before a stored agreement, and both go before the post's own shixiao.
  // With none of them the result is 0, which means undecided.
  return listed(OZ_COMMON.KANJIA_JUJUE) ? -1 : listed(OZ_COMMON.KANJIA_TONGYI) ? 1 : shixiao
}

function look_at(post: DealPost, to_id: Id): void {
  const t = OZ_NETS.CS_FZ_INFO
  const mid = post.zinv_id + CHILD
  if (!Tools.check_fun_open(MODULE_NAME.xyd)) return
  if (gift_of(post)) {
    // Kept before the request goes out, so that it is in place when the answer comes. The other
    // branch sends hei_id instead and leaves this field as it was.
    retrv('ChatProxy').pinli_selected = Number(post.pinli)
    Tools.cs_data({ t, mid, type: FOR_GIFT, to_id })
  } else Tools.cs_data({ t, mid, type: FOR_PRICE, hei_id: post.hei_id })
}

/** Offers more than is asked. */
function bargain(line: Line, { pinli, zinv_id }: DealPost): void {
  // From BEST_GIFT upward there is nothing better to offer, so she gets a message and no request
  // is sent.
  if (Number(pinli) >= BEST_GIFT) return void Tools.float(Lang.kj06)
  if (!Tools.check_fun_open(MODULE_NAME.xyd) || !Tools.check_hougong_num('yxd')) return
  retrv('ChatProxy').chat_lyzn_data = line
  Tools.cs_data({ t: OZ_NETS.CS_FZ_INFO, mid: zinv_id + CHILD, type: TO_BARGAIN, to_id: line.user_id ?? 0 })
}

/**
 * She takes the gift that somebody offers for her child, or gives it back. The number is the suitor's word: so the server is told
 * all that she has read.
 */
function decide(suitor: number, { kjia_id: id, zinv_id, pinli }: DealPost, child: string, agree: boolean): void {
  const gift = ApiTool.getAPINode('PINLI', { g_id: pinli })?.name
  const t = agree ? OZ_NETS.CS_KANJIA_AGREE : OZ_NETS.CS_KANJIA_JUJUE
  // The request is handed over with the question and is not sent from here. Number(!agree) picks
  // the text: 0 for taking the gift, 1 for giving it back.
  Tools.ask_first(
    Tools.format(Lang.kj024[Number(!agree)], person(suitor).name, gift, child),
    { t, id, to_id: suitor, zinv_id, pinli: Number(pinli) },
    { danger: agree },
  )
}

export class ChatLianyinRender extends row(skin)<ChatRow> {
  /**
   * Undefined while the row has no deal to show. The handlers are bound once and read it at the
   * tap, so they act on the data that the row has by then.
   */
  private shown: { line: Line; post: DealPost } | undefined

  override init_render(): void {
    for (const button of [this.first_b, this.second_b])
      this.oz_evter(button, 'touchTap', () => this.answer(button === this.first_b))
    this.oz_evter(this.price_g, 'touchTap', this.tell_price)
    this.oz_evter(this.blood_t, 'touchTap', () => {
      if (this.shown)
        Tools.show_tip(this.blood_t, { type: 'blood', ...Tools.get_xuetong_info(this.child() ?? as_child({})) })
    })
  }

  override oz_dataChanged(): void {
    const line = this.time_ui.take(this.data, this.itemIndex)
    // The field is not an object in every line, and the in operator throws on a primitive, so the
    // type is tested first.
    const post = typeof line?.other === 'object' && 'pinli' in line.other ? line.other : undefined
    // This has to be set before set_child and set_terms, because both call child(), which reads
    // it.
    this.shown = line && post && { line, post }
    this.talk_g.present = !!post
    if (!line || !post) return
    this.sender_ui.set_baseInfo(line)
    keep_side(this.con_g, is_own(line), BESIDE + 8)
    this.set_child(post)
    this.set_terms(post, is_own(line))
  }

  /**
   * The proxy is asked each time, so a child who has become known since the row was drawn is found
   * at the next redraw or tap.
   */
  private child(): ChildRecord | undefined {
    return this.shown && retrv('ChatProxy').child_of(this.shown.line, this.shown.post)
  }

  /** Of one whom the server has not told of yet, only her name and her portrait are shown. */
  private set_child(post: DealPost): void {
    const known = this.child()
    const child = known ?? as_child({ avatar: String(post.avatar || '') })
    const { avatar, shine_avatar, meili, strengthen_level, blood_potential, skill } = child
    const [grade, plus] = format_stren_lv(strengthen_level)
    const blood = known && Tools.get_xuetong_info(known).str
    // Only what is shown is capped, in a new array: levels 7 and 3 appear as 5 and 3.
    const skill_level = child.skill_level.map((level) => Math.min(level, HIGHEST_SKILL))
    this.child_p.source = avatar ? Tools.get_zn_res(shine_avatar || avatar, 'lh') : ''
    write_line(this.strength_t, grade > 0 ? `+${plus}` : '')
    this.name_t.text = known ? full_name(known) : post.hname
    this.name_t.textColor = Tools.num2color(meili)
    this.meili_t.text = known ? Tools.format(Lang.chat_charm, meili) : ''
    write_line(
      this.blood_t,
      blood && [{ text: `${Lang.fzxt}：` }, { text: `【${blood}】`, style: { underline: true } }],
    )
    write_line(
      this.potential_t,
      blood_potential ? Tools.format(Lang.chat_potential, format_qianli_lv(blood_potential)[1]) : '',
    )
    this.skill1_t.set_data({ skill, skill_level }, 0)
    this.skill2_t.set_data({ skill, skill_level }, 1)
    this.skill1_t.present = this.skill2_t.present = !!known
  }

  private set_terms(post: DealPost, own: boolean): void {
    const gift = gift_of(post)
    const decided = outcome(post)
    // True only for the player who has to answer this bargain. Others who see it get no buttons.
    const asked = !!post.kjia_id && post.to_id === Main.USER_ID
    const child = this.child()
    // Whom she gives away she has to know.
    const may_answer = !!decided || !!(child && full_name(child))
    // A decided bargain shows its outcome on the first button: -1 picks chat_decided[1], and 1
    // picks chat_decided[0]. That button is then disabled and the second one is left out.
    const label = !asked ? Lang.chat_look : decided ? Lang.chat_decided[Number(decided < 0)] : Lang.chat_btn0[0]
    this.desc_t.text = Lang.chat_terms[post.kjia_id ? 2 : gift ? 0 : 1]
    this.price_p.source = gift ? Tools.get_item_res(itemtype.ITEM, gift.item_id) : Tools.get_item_res(itemtype.ZIJIN, 0)
    this.price_t.text = gift?.name ?? post.pinli
    this.buttons_g.present = asked ? may_answer : !post.kjia_id && !own
    this.first_b.label = label
    this.first_b.enabled = !asked || !decided
    this.second_b.label = asked ? Lang.chat_btn0[1] : Lang.hzs82
    // An offer for a gift can be bargained over. One for a price leaves just the button for
    // looking.
    this.second_b.present = asked ? !decided : !!gift
  }

  private answer(first: boolean): void {
    if (!this.shown) return
    const { line, post } = this.shown
    const { user_id = 0 } = line
    retrv('ChatProxy').kanjia_lyzn_data = line
    if (post.kjia_id) {
      // The first button agrees and the second refuses. Without a known child there is no name for
      // the question, so nothing is asked.
      const child = this.child()
      if (child) decide(user_id, post, full_name(child), first)
    } else if (first) look_at(post, user_id)
    else bargain(line, post)
  }

  private tell_price(): void {
    // A gift is explained by its name and its worth, which is 0 if the item has no usable
    // Buyprice2. Without a gift the tip is that of ZIJIN itself.
    const gift = this.shown && gift_of(this.shown.post)
    const worth =
      gift && `${gift.name}\n${Lang.lt014}${Number(ApiTool.getItem(gift.item_id)?.Buyprice2) || 0}${Lang.ybao}`
    Tools.show_tip(this.price_p, worth ? { type: 'text', text: worth } : { type: itemtype.ZIJIN, id: 0 })
  }
}
