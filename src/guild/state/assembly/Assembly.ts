import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { MSG_TYPE } from '#core/names/chat'
import { OZ_COMMON } from '#core/names/common'
import type { Question, Replies } from '#core/names/messages'
import type { GuildPacket } from '#core/names/messages/guild'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { storage } from '#core/storage'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { ASSEMBLIES, assembly_look, is_late, OVER, packet_opened, packet_sent, packets_look } from './rules'

const DOT = 'jiazu_assembly_hb'
const NEW = 'jiazu_assembly_first'
/** When she was there last, on this device. */
const SEEN = 'jzassembly|'

const takers = ({ all_info }: GuildPacket): number[] => all_info.map(({ user_id }) => user_id)
const has_taken = (packet: GuildPacket): boolean => takers(packet).includes(Number(Main.USER_ID))
const is_own = ({ redpacket_data }: GuildPacket): boolean => redpacket_data.user_id === Main.USER_ID
const is_empty = (packet: GuildPacket): boolean => packet.all_info.length >= packet.redpacket_data.people_limit

type packet_look = 'open' | 'claimed' | 'empty' | 'late'

export function look_of(packet: GuildPacket): packet_look {
  if (has_taken(packet)) return 'claimed'
  if (is_empty(packet)) return 'empty'
  const { redpacket_data: slip } = packet
  return slip.state === OVER || is_late(slip, server_clock.s_time) ? 'late' : 'open'
}

/** What can be opened stands first, then what she has opened; the newest of them above. */
function order_of(packet: GuildPacket): number {
  const look = look_of(packet)
  return look === 'open' ? Number(!is_own(packet)) : look === 'claimed' ? 2 : 3
}

/** The assembly of her guild: what its members have paid together, and the red packets that they send each other. */
export class Assembly {
  /** What all members have paid since it began: this unlocks its packs. */
  assembly_sum_money = 0
  assembly_red_packet: GuildPacket[] = []

  /** The assembly that is listed now; 0 without one. */
  get assembly_act(): number {
    return retrv('Acty2Proxy').current_act(ASSEMBLIES) ?? 0
  }

  /** Has it begun anew since she was there last? */
  get assembly_is_new(): boolean {
    const run = this.assembly_act && retrv('Acty2Proxy').get_acty(this.assembly_act)
    return !!run && Number(storage.get(SEEN + Main.USER_ID)) < run.show_startTime
  }

  see_assembly(): void {
    storage.set(SEEN + Main.USER_ID, String(server_clock.s_time))
    light(NEW, false)
  }

  /** What calls her there. Once it has left the schedule, nothing does. */
  light_assembly(): void {
    if (!this.assembly_act) retrv('DataProxy').clear_tishi('jiazu_assembly')
    light(NEW, this.assembly_is_new)
  }

  /** Until when she may send no other packet: a day after one of which something is left. */
  get packet_pause(): number {
    const open = this.assembly_red_packet.find(
      (packet) => is_own(packet) && !packet.redpacket_data.state && !is_empty(packet),
    )
    return open ? open.redpacket_data.time + OZ_COMMON.TIMESTAMP_DAY : 0
  }

  get_hb_info_by_id(id: number): GuildPacket | undefined {
    return this.assembly_red_packet.find(({ redpacket_data }) => redpacket_data.id === Number(id))
  }

  /** What can become of a packet, if it is known; `own` is hers and still open. */
  look_of_packet(id: number): packet_look | 'own' | undefined {
    const packet = this.get_hb_info_by_id(id)
    if (!packet) return undefined
    const look = look_of(packet)
    return look === 'open' && is_own(packet) ? 'own' : look
  }

  /** Its packs and its wheel are told like those of other events. */
  on_assembly_main = answer<'SC_UNION_ASSEMBLY'>({
    [assembly_look.closed]: 'jz322.2',
    [assembly_look.told]: ({ gift_buy, gh_pay_total, totalNum, wish_pick_data, userPayMsg }, { request }) => {
      if (gh_pay_total === undefined) return
      this.assembly_sum_money = gh_pay_total
      if (totalNum) retrv('UnionProxy').union_member = totalNum
      retrv('Acty146Proxy').onMain({
        state: 1,
        act_id: Number(request.act_id),
        gift_buy: gift_buy ?? [],
        wish_pick_data: { award_select: wish_pick_data?.award_select ?? [], pick_num: 0, pick_wish: 0 },
        ...(userPayMsg && { userPayMsg }),
      })
    },
  })

  on_packets = answer<'SC_ASSEMBLY_HB_MAIN'>({
    [packets_look.told]: ({ data }) => data && this.#keep(data),
    [packets_look.closed]: null,
  })

  on_sent = answer<'SC_ASSEMBLY_HB_SEND'>({
    [packet_sent.done]: ({ red_info }) => {
      if (!red_info) return
      fronts.float(Lang.jz322[packet_sent.done])
      retrv('PackProxy').change_item([{ item_id: OZ_ITEM.cfq, num: red_info.total_num }])
      this.#keep([{ redpacket_data: red_info, all_info: [], enemy_num: 0 }, ...this.assembly_red_packet])
      fronts.close_pop('UnionAssemblySendHBAlert')
      WebTool.web_msg('', MSG_TYPE.union, { type: 'union_hb', hb_info: { ...red_info } })
    },
    [packet_sent.bad]: () => fronts.float(Lang.jz322[packet_sent.bad]),
    [packet_sent.closed]: () => fronts.float(Lang.jz322[packet_sent.closed]),
    [packet_sent.too_few]: () => fronts.float(Lang.jz322[packet_sent.too_few]),
    [packet_sent.too_early]: () => fronts.float(Lang.jz322[packet_sent.too_early]),
  })

  /** She sees what was in it, and who else has had something. */
  on_opened(
    { state, id, all_info, data }: Replies['SC_ASSEMBLY_HB_RECV'],
    { act_id }: Question<'SC_ASSEMBLY_HB_RECV'>,
  ): void {
    fronts.float(Lang.jz323[state])
    // How many others she may still open has changed.
    if (state === packet_opened.done && act_id) fronts.cs_data({ t: OZ_NETS.CS_ASSEMBLY_HB_MAIN, act_id, skip: true })
    const known = id === undefined ? undefined : this.get_hb_info_by_id(id)
    const packet = known && all_info ? { ...known, all_info } : data
    if (!packet) return
    const opened = packet.redpacket_data.id
    this.#keep(this.assembly_red_packet.map((each) => (each.redpacket_data.id === opened ? packet : each)))
    fronts.pop_view('ActyJZHBView', packet)
  }

  forget_assembly(): void {
    this.assembly_sum_money = 0
    this.#keep([])
  }

  #keep(packets: readonly GuildPacket[]): void {
    this.assembly_red_packet = packets.toSorted(
      (one, other) => order_of(one) - order_of(other) || other.redpacket_data.time - one.redpacket_data.time,
    )
    light(
      DOT,
      packets.some((packet) => look_of(packet) === 'open' && !is_own(packet) && Number(packet.enemy_num) < 1),
    )
  }
}
