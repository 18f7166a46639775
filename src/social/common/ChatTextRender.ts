/*
 * Shows one row of the chat and answers taps on its content. oz_dataChanged() first lets the time
 * header claim the row, then tries it as a notice, and otherwise passes it to set_talk(), which
 * picks between bubble, big emoji and red packet. open() decides by the same line what a tap does.
 * Voice playback is shared by all rows through the static `speaking`, so at most one row counts as
 * speaking.
 */
import { packet_state } from '#activity/state/packets'
import { find_proxy, retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { SOUND_TYPE } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { go } from '#ui/base/ways'
import { emoji_motion } from '../state/chat/emoji'
import { type Line, type RedPacket, whole } from '../state/chat/foreign'
import { is_own } from '../state/chat/Lines'
import type { ChatRow } from '../state/chat/Paging'
import type { NoticeOffer } from './ChatNoticeUI'
import { BESIDE, keep_side } from './ChatSenderUI'
import skin from './ChatTextRender.skin.xml'
import { show_emoji } from './show_emoji'

const BIG = 160
/** Seconds of a spoken line that does not tell its length. */
const SPOKEN = 10

const packet_in = ({ other }: Line): RedPacket | undefined =>
  typeof other === 'object' && 'hb_id' in other ? other : undefined

function apply_to_guild(gh_id: number): void {
  const t = OZ_NETS.CS_UNION_SHENQ
  if (!Tools.check_fun_open(MODULE_NAME.jzu)) return
  if (retrv('UnionProxy').union_id) Tools.float(Lang.jz103)
  else go({ to: t, enter: () => Tools.cs_data({ t, gh_id }) })
}

/**
 * The first match wins: the fraud notice, then a guild, then a room, which needs both room_id and
 * act_id. Any other line gets no button.
 */
function offer_of({ other, union_id, room_id, act_id }: Line): NoticeOffer | undefined {
  if (other === 'fzp') return { label: Lang.chat_details, action: () => Tools.pop_view('ChatFzpAlert') }
  if (union_id) return { label: Lang.chat_apply, action: () => apply_to_guild(union_id) }
  return room_id && act_id
    ? { label: Lang.chat_join, action: { t: OZ_NETS.CS_ZDTZ_JOIN_ROOM, room_id, act_id } }
    : undefined
}

/** One of which the page knows nothing may be open. */
function look_of({ type, hb_id }: RedPacket): keyof typeof Lang.chat_packet_looks {
  if (type === 'union_hb') return retrv('UnionProxy').look_of_packet(hb_id) ?? 'open'
  const pairs = find_proxy('Acty153Proxy')?.red_packet.find(({ id }) => id === hb_id)
  return pairs ? packet_state(pairs, Main.USER_ID) : 'open'
}

function open_guild_packet(packet: RedPacket): void {
  const id = packet.hb_id
  const record = retrv('UnionProxy').get_hb_info_by_id(id)
  const act_id = retrv('ChatProxy').assembly_id
  const net = [{ t: OZ_NETS.CS_ASSEMBLY_HB_MAIN, act_id }]
  // A known packet goes to the details view if it is no longer open or if its enemy_num is already
  // above 0. Otherwise it is claimed, which needs the id of the assembly; without one there is
  // only a toast.
  if (record && (look_of(packet) !== 'open' || (record.enemy_num ?? 0) > 0))
    Tools.pop_view('ActyJZHBView', { ...record, net })
  else if (act_id) Tools.cs_data({ t: OZ_NETS.CS_ASSEMBLY_HB_RECV, act_id, id })
  else Tools.float(Lang.jz310)
}

/** A row of the chat: words, a big emoji, a red packet, a notice, or the time. */
export class ChatTextRender extends row(skin)<ChatRow> {
  /** The one whose spoken line is heard. */
  private static speaking: ChatTextRender | undefined

  private line: Line | undefined
  private voice_timer = 0

  override init_render(): void {
    this.oz_evter(this.con_g, 'touchTap', this.open)
    this.oz_evter(this.pingbi_b, 'touchTap', () => Tools.float(this.line?.pingbi === 1 ? Lang.lt030 : Lang.lt001))
  }

  override oz_dataChanged(): void {
    const line = this.time_ui.take(this.data, this.itemIndex)
    // The row object can be given another line while it speaks, and the old sound must not go on
    // under the new text. The same line drawn again keeps playing.
    if (line !== this.line) this.stop_voice()
    this.line = line
    // Content that is an array is a notice; plain text is talk and goes to the bubble.
    const notice = line?.other === 'fzp' ? Lang.chat_fraud_tip : Array.isArray(line?.content) ? line.content : undefined
    this.notice_ui.set_data(notice, line && offer_of(line))
    this.talk_g.present = !!line && !notice
    if (line && !notice) this.set_talk(line)
  }

  override on_remove(): void {
    this.stop_voice()
  }

  private set_talk(line: Line): void {
    const { other, user_id, pingbi } = line
    const chat = retrv('ChatProxy')
    const face = this.sender_ui.set_baseInfo(line)
    const packet = packet_in(line)
    const express = typeof other === 'object' && 'express' in other ? other.express : undefined
    // A voice line counts as words, too, since its `other` is a string: it has a bubble and the
    // voice sign.
    const words = !packet && !express
    this.bubble_ui.present = words
    this.packet_b.present = !!packet
    this.big_g.present = !!express
    this.voice_p.present = other === 'chatyuyin'
    this.rose_p.present = words && whole(chat.get_common_info(user_id)?.roseheart_time) >= chat.s_time
    this.big_g.removeChildren()
    if (express) show_emoji(this.big_g, emoji_motion(express), BIG / 2, BIG / 2, 0.9)
    // Must come before the pingbi button is placed below, because set_data() sets the bubble's
    // width, which that place is reckoned from. Without words the button stands at 120 + 160 = 280
    // from the edge.
    if (words) this.bubble_ui.set_data(line, face.bubble)
    this.packet_t.text = Lang.chat_packet[0]
    if (packet) {
      const kind = Lang.chat_packet[packet.type === 'union_hb' ? 2 : 1]
      this.packet_line_t.text = `${kind}，${Lang.chat_packet_looks[look_of(packet)]}`
    }
    this.pingbi_b.present = !!pingbi
    keep_side(this.con_g, is_own(line), BESIDE)
    keep_side(this.pingbi_b, is_own(line), BESIDE + (words ? this.bubble_ui.width : BIG))
  }

  private open(): void {
    const { line } = this
    if (!line) return
    // A packet comes before a gift, and a gift before the voice. The speaking test stands before
    // the one that starts playing, so a second tap stops the sound.
    const packet = packet_in(line)
    if (packet?.type === 'hongbao') retrv('Acty153Proxy').open_packet(packet.hb_id)
    else if (packet) open_guild_packet(packet)
    else if (line.libaoid) Tools.cs_data({ t: OZ_NETS.CS_CHAT_LIBAO, gift_id: line.libaoid })
    else if (ChatTextRender.speaking === this) this.stop_voice()
    else if (line.other === 'chatyuyin') this.play_voice(line)
  }

  private play_voice({ yuyin, yuyintime }: Line): void {
    // The former speaker has to stop first: once `speaking` names this row, its own stop_voice()
    // would return at once and leave its timer and tween running.
    ChatTextRender.speaking?.stop_voice()
    ChatTextRender.speaking = this
    if (yuyin) Tools.notice(OZ_NOTICE.PLAY_MUSIC, { name: yuyin, type: SOUND_TYPE.yuyin })
    this.oz_tween(this.voice_p, { loop: true }).to({ alpha: 0.3 }, 400).to({ alpha: 1 }, 400)
    // A length that is missing or 0 counts as 10 seconds, so the timer is set to 10000 ms.
    this.voice_timer = this.oz_time(this.stop_voice, this, 1000 * (yuyintime || SPOKEN))
  }

  private stop_voice(): void {
    // Any row may call this when it is removed or refilled; only the one that speaks may close the
    // sound.
    if (ChatTextRender.speaking !== this) return
    ChatTextRender.speaking = undefined
    this.oz_remove_time(this.voice_timer)
    this.oz_remove_tween(this.voice_p)
    this.voice_p.alpha = 1
    Tools.notice(OZ_NOTICE.CLOSE_MUSIC, SOUND_TYPE.yuyin)
  }
}
