/*
 * Shows a player's figure, name, title and facts, with buttons to talk, befriend, look, block and
 * mute. What is drawn once is set up on opening; fresh_cview redraws what her actions can change,
 * the friend button and the label for blocking. Most buttons send a request and leave the card
 * open.
 */
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { MSG_TYPE } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { read_dress } from '#core/tools/dress'
import { Tools } from '#core/tools/Tools'
import { views } from '#core/views/registry'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { Avatar } from '#ui/clothes/Avatar'
import type { CardParam } from '../state/chat/Cards'
import { face_of } from '../state/face'
import { ban_key } from '../state/mutes'
import skin from './ChatTxView.skin.xml'

/**
 * Sent as genre with CS_PINGBI.
 */
const BLOCK = 1
const UNBLOCK = 2

/** The card of a player whom she has met in the chat. */
export class ChatTxView extends popup(skin)<CardParam> {
  static override readonly oz_support = () => [...Avatar.NEEDS]

  override init_view_by_type(): void {
    const { user_id } = this.adata
    // For a player of whom the proxy knows nothing the card still opens, with no clothes and with
    // 0 for zhanli.
    const known = retrv('ChatProxy').get_common_info(user_id) ?? {}
    const face = face_of(known)
    const { ids, dyes } = read_dress(known.dress ?? [])
    const server = face.sid ? `${face.sid}${Lang.st001}` : Lang.st000
    const facts = [face.level, server, amount_text(known.zhanli ?? 0), known.union_name || Lang.jz251]
    this.figure.set_clothes_ids(ids, {}, dyes)
    this.tx_ui.show({ ...face, vip_bg: face.noble_id })
    this.name_t.text = Tools.cut_name(face.name, 8)
    this.title_ui.set_data(face.title_id, face.special)
    this.title_ui.present = !!(face.title_id || face.special)
    this.facts_t.text = Tools.format(Lang.chat_facts, facts)
    this.look_b.present = views.has('OtherScreen')
    this.mute_b.present = Tools.check_zhangzui({ user_id, vip: face.vip })
    this.oz_mediator(new OZSimpleMediator(this))
    this.oz_evter(this.chat_b, 'touchTap', this.whisper)
    this.oz_evter(this.add_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_FRIEND_SQING, to_id: user_id }))
    this.oz_evter(this.look_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_PLAYER_INFO, other_id: user_id }))
    // The block list is read at the tap and not on opening, so the same button can block and later
    // unblock.
    this.oz_evter(this.block_b, 'touchTap', () =>
      Tools.cs_data({ t: OZ_NETS.CS_PINGBI, to_id: user_id, genre: Tools.in_hmd(user_id) ? UNBLOCK : BLOCK }),
    )
    this.oz_evter(this.mute_b, 'touchTap', () => this.mute(face.name))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { user_id } = this.adata
    const known = retrv('ChatProxy').get_common_info(user_id) ?? {}
    // The button is offered only for a player of her own server who is not yet a friend. SER_ID is
    // made a number because the comparison is strict.
    this.add_b.present = !known.isFriend && face_of(known).sid === Number(Main.SER_ID)
    this.block_b.label = Lang.chat_block[Number(Tools.in_hmd(user_id))]
  }

  private whisper(): void {
    // The card is closed first, so that it does not lie over the private talk.
    this.close_self()
    Tools.open_pri_chat(this.adata.user_id)
  }

  private mute(name: string): void {
    // Only a card opened from the world channel sends a ban key; for other channels bankey is
    // empty.
    const { user_id, type } = this.adata
    Tools.ask_first(
      Tools.setStrColor(Lang.chat_mute_ask, [name]),
      {
        t: OZ_NETS.CS_CHAT_JINYAN,
        to_id: user_id,
        bankey: type === MSG_TYPE.world ? ban_key(this.adata) : '',
      },
      { danger: true },
    )
  }
}
