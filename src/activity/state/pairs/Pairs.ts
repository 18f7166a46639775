import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { MSG_TYPE, WEB_NOTICE } from '#core/names/chat'
import { event_dot } from '#core/names/dots'
import type { Replies } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import { always, asked } from '#core/net/dispatch'
import { timers } from '#core/system/timers'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { times } from '#core/tools/times'
import { state_changed } from '#core/views/changed'
import type { TextRun } from '#engine/text/look'
import { sentence } from '#social/state/chat/sentences'
import { packet_state } from '../packets'
import {
  blessing_of,
  PAIRS,
  type PairUpAnnouncement,
  type PairUpMessage,
  type PairUpRedPacket,
  proposal,
  proposal_news,
} from './records'

const ANNOUNCEMENT = 33

const is_me = (id: unknown): boolean => Number(id) === Main.USER_ID
const light_pairs = (part: string, lit: boolean): void => light(event_dot(PAIRS, part), lit)

const tell = (to_id: number, msg_id: number, agree: proposal_news): void =>
  WebTool.web_notice({ type: WEB_NOTICE.acty153, to_id, msg_id: String(msg_id), agree })

/** Two players become companions: proposals, news of other pairs, and their red packets. */
export class Pairs {
  /** Proposals to her and by her, the newest first. */
  msg_list: PairUpMessage[] = []
  msg_record: TextRun[][] = []
  red_packet: PairUpRedPacket[] = []
  /** How many packets she has claimed. */
  self_user = { lq_num: 0 }

  get isRunning(): boolean {
    return retrv('Acty2Proxy').check_act_open_by_type(PAIRS, 2)
  }

  onMain(reply: Replies['SC_153_MAIN']): void {
    const { state, resultOne = [], resultTwo = [], agreeData, type } = reply
    if (!state) return
    this.set_msg([...resultOne, ...resultTwo])
    timers.add_auto_r([{ type: auto_type.acty153, time: times.get_hour_time(server_clock.s_time, 24) }])
    if (agreeData) {
      this.#bonded()
      always(() => fronts.fresh_view({ agreeData }, 'Acty153Screen'))
    } else if (!type && !asked().type) fronts.pop_view('Acty153Msg')
  }

  /** Midnight. The list of events asks for the messages of the new day. */
  auto_cb(): void {
    light_pairs('first', this.isRunning)
  }

  force_fresh(): void {
    fronts.cs_data({ t: OZ_NETS.CS_153_MAIN, type: 1, skip: true })
  }

  set_msg(list: readonly PairUpMessage[]): void {
    this.msg_list = list.toSorted((a, b) => b.send_time - a.send_time)
    this.check_tishi_msg()
  }

  get_msg(filter: Partial<PairUpMessage>): PairUpMessage[] {
    const wanted = Object.entries(filter)
    return this.msg_list.filter((message) =>
      wanted.every(([name, value]) => message[name as keyof PairUpMessage] === value),
    )
  }

  check_tishi_msg(): void {
    // She can answer only while the event runs.
    light_pairs('2_2_1', this.isRunning && this.msg_list.some(({ to_id }) => is_me(to_id)))
    light_pairs(
      '2_2_2',
      this.msg_list.some(({ user_id, type }) => is_me(user_id) && type !== proposal.waiting),
    )
    state_changed()
  }

  onSend({ result }: Replies['SC_153_SEND']): void {
    if (!result) return
    this.set_msg([result, ...this.msg_list])
    fronts.close_pop('Acty153Heart')
    tell(result.to_id, result.msg_id, proposal_news.made)
  }

  /** She has declined one, or seen how hers was answered. */
  onRemoved(msg_id: number, declined = false): void {
    const message = this.#find(msg_id)
    if (!message) return
    this.set_msg(this.msg_list.filter((other) => other !== message))
    fronts.close_pop('Acty153Heart')
    if (!declined) return
    fronts.float(texts.format(Lang.acty15311, message.name))
    tell(message.user_id, message.msg_id, proposal_news.declined)
  }

  onAccepted(msg_id: number, { opposite_name, red_inf }: Replies['SC_153_HANDLE']): void {
    const message = this.#find(msg_id)
    this.#bonded()
    if (!message) return
    const { user_name } = retrv('GameProxy')
    const agreeData = { ...message, type: proposal.accepted, reply_time: server_clock.s_time }
    this.set_msg([])
    fronts.close_pop('Acty153Heart')
    fronts.fresh_view({ agreeData }, 'Acty153Screen')
    tell(message.user_id, message.msg_id, proposal_news.accepted)
    if (!red_inf) return
    const sid_name = retrv('GameProxy').get_serd_name()
    const hb_info = { ...red_inf, sid: Number(Main.SER_ID), sid_name, opposite_name: user_name }
    const packet = { type: 'hongbao', hb_id: red_inf.id, names: [user_name, opposite_name], hb_info }
    WebTool.web_msg('', MSG_TYPE.world, { ...packet, con_id: red_inf.content })
    WebTool.web_msg({ type: ANNOUNCEMENT, to_id: message.user_id, to_name: opposite_name }, MSG_TYPE.system)
  }

  /** The bond, the rings and the packets are the server's to tell. */
  #bonded(): void {
    retrv('PackProxy').recount(OZ_ITEM.jiezhi)
    for (const t of [OZ_NETS.CS_TONGPAO_INFO, OZ_NETS.CS_153_HBMAIN]) fronts.cs_data({ t, skip: true })
  }

  /** A message that has gone meanwhile: the list is old. */
  #find(id: number): PairUpMessage | undefined {
    const message = this.msg_list.find(({ msg_id }) => msg_id === id)
    if (!message) this.force_fresh()
    return message
  }

  /** The ranking, or the pairs of the last days. */
  onRank(reply: Replies['SC_153_RANK']): void {
    if (!reply.result) return
    if (reply.type) fronts.pop_view('Acty153Rank', reply)
    else {
      this.msg_record = []
      for (const couple of reply.result.toReversed()) this.add_msg_record(couple)
    }
  }

  add_msg_record({ sid_name, launch_name, accept_name }: PairUpAnnouncement): void {
    const line = sentence(Lang.acty15314, [sid_name, launch_name, accept_name])
    this.msg_record.unshift(line)
    fronts.fresh_view(line, 'Acty153NoticeUI')
  }

  hb_main({ state, red_packet = [], self_user }: Replies['SC_153_HBMAIN']): void {
    if (!state) return
    this.red_packet = red_packet
    this.self_user = { lq_num: self_user?.lq_num ?? 0 }
  }

  /** The chat names packets that are newer than her list, and shows what has become of them. */
  hear_of(packet: PairUpRedPacket): void {
    if (!this.red_packet.some(({ id }) => id === packet.id)) this.red_packet = [packet, ...this.red_packet]
  }

  /** Claims a packet; one that is empty or has been claimed only shows who has had it. */
  open_packet(id: number): void {
    const packet = this.red_packet.find((each) => each.id === id)
    const open = !packet || packet_state(packet, Main.USER_ID) === 'open'
    if (!this.isRunning) fronts.float(Lang.hd147)
    else fronts.cs_data({ t: open ? OZ_NETS.CS_153_HBLQ : OZ_NETS.CS_153_HBINFO, id })
  }

  hb_claimed(id: number, changed: Replies['SC_153_HBLQ']['red_inf']): void {
    this.self_user.lq_num++
    this.fresh_hongbao(id, changed)
  }

  /** A packet has changed: she sees what has become of it. */
  fresh_hongbao(id: number, changed: Replies['SC_153_HBLQ']['red_inf']): void {
    this.red_packet = this.red_packet.map((packet) => (packet.id === id ? { ...packet, ...changed } : packet))
    fronts.cs_data({ t: OZ_NETS.CS_153_HBINFO, id })
  }

  /** Her blessing goes to everybody. */
  hb_blessed({ content_id }: Replies['SC_153_HBZFU']): void {
    const blessing = blessing_of(Number(content_id))
    if (!blessing) return
    fronts.close_pop('Acty153HBView')
    WebTool.web_msg(blessing, MSG_TYPE.world)
  }
}
