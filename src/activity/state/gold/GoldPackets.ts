import type { Replies, Told } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { type RedPacketRecord, SYSTEM, stands_first } from './packets'

const FACE = 34

/** The game's own packets have a name and a face as well. */
const seen = (packet: RedPacketRecord): RedPacketRecord =>
  packet.user_id === SYSTEM ? { ...packet, name: Lang.acty_hb009, avatar: FACE } : packet

/** The red packets of gold that everybody may open. */
export class GoldPackets {
  /** The game's own ones with something in them, and all others. */
  red_packet1: RedPacketRecord[] = []
  red_packet2: RedPacketRecord[] = []
  /** Packets that she has opened today; that she may send; that she has sent. */
  self_user = { lq_num: 0, get_num: 0, send_num: 0 }
  /** She has just opened the packet that is shown next. */
  lq_hongbao_flag = false

  hongbao_main({ state, red_packet, self_user }: Told<'SC_HONGBAO_MAIN'>): void {
    if (!state || !red_packet) return
    const packets = red_packet.map(seen)
    this.red_packet1 = packets.filter(stands_first)
    this.red_packet2 = packets.filter((packet) => !stands_first(packet))
    this.self_user = {
      lq_num: self_user?.lq_num ?? 0,
      get_num: self_user?.get_num ?? 0,
      send_num: self_user?.send_num ?? 0,
    }
  }

  hongbao_lq_cb(id: number, changed: Replies['SC_HONGBAO_LQ']['red_inf']): void {
    this.self_user.lq_num++
    this.fresh_hongbao(id, changed)
  }

  /** She has opened a packet, now or before: it keeps its place, and is shown. */
  fresh_hongbao(id: number, changed: Replies['SC_HONGBAO_LQ']['red_inf']): void {
    for (const list of [this.red_packet1, this.red_packet2]) {
      const place = list.findIndex((packet) => packet.id === id)
      const packet = list[place]
      if (packet) list[place] = seen({ ...packet, ...changed })
    }
    this.lq_hongbao_flag = true
    fronts.cs_data({ t: OZ_NETS.CS_HONGBAO_CK, id })
  }

  /** Hers stands right behind the game's own ones. */
  hongbao_fs_cb({ red_inf }: Replies['SC_HONGBAO_FS']): void {
    if (!red_inf) return
    this.self_user.send_num++
    this.red_packet2.unshift(red_inf)
    fronts.fresh_view(this.red_packet1.length, 'ActyHBScreen')
  }

  show_hongbao(reply: Replies['SC_HONGBAO_CK']): void {
    const opened = this.lq_hongbao_flag
    this.lq_hongbao_flag = false
    if (reply.red_inf) fronts.pop_view('ActyHBView', { ...reply, red_inf: seen(reply.red_inf), opened })
  }
}
