/*
 * Keeps the lists of members and applicants and carries out on them what the server has decided.
 * Whole lists replace the old ones, while answers to single decisions move, drop or promote one
 * entry. Those paths end in #changed, which sorts the members and derives the office counts and
 * her own office for UnionProxy, so a new path that touches members or offices must end there too.
 * The number of members is not derived but stepped up and down by #admit and #drop_member. Letters
 * and calls for new members go out through the chat.
 */
import { here } from '#core/cause'
import { senders } from '#core/chat/send'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { MSG_TYPE, WEB_CHAT, WEB_NOTICE } from '#core/names/chat'
import type { Replies } from '#core/names/messages'
import type { GuildMember } from '#core/names/messages/guild'
import type { FriendEntry } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer, listed } from '#core/net/answer'
import { always } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { read_auto_buy } from '#player/state/auto_buy'
import { GUILD_SHOP, join_rule } from './joining'
import { by_office, DEPUTY, HONORARY, LEADER, MEMBER, office_name } from './offices'
import { acceptance, appointment, departure, impeachment, letter, refusal, removal } from './outcomes'
import { closed_roster } from './roster'

/** Seconds between two calls for new members. */
const RECRUITING_PAUSE = 600

const union = () => retrv('UnionProxy')

export const is_own = ({ user_id }: GuildMember): boolean => user_id === Main.USER_ID

/** Who is in the guild, who wants to be, and what she decides about them. */
export class Members {
  /**
   * #changed sorts this very array in place, by office.
   */
  union_mlist: GuildMember[] = []
  /** Who has applied. */
  shenqing_list: GuildMember[] = []
  /** When these lists came: how long somebody is away is counted from then on. */
  members_time = 0
  /** When she has last called for new members. */
  zhaomu_time = 0

  /** What waits for the server's consent. */
  #letter: { ids: readonly number[]; text: string } = { ids: [], text: '' }

  /** Her own line stands first. What the list leaves out of it has come with the guild. */
  get members_shown(): GuildMember[] {
    // These fill her line wherever it has 0 or nothing: a count of 0 with week_gongxian at 40
    // shows 40.
    const { week_gongxian, total_gongxian, my_enter } = union()
    // Her line is copied, so the filled values never get into union_mlist.
    const own = this.union_mlist.filter(is_own).map((member) => ({
      ...member,
      count: member.count || week_gongxian,
      lj_hy: member.lj_hy || total_gongxian,
      enter: member.enter || my_enter,
    }))
    return [...own, ...this.union_mlist.filter((member) => !is_own(member))]
  }

  union_member_cb({ state, data }: Replies['SC_UNION_MLIST']): void {
    // A reply without a state means that she has no guild. A state without data, below, leaves the
    // old list standing.
    if (!state) {
      union().lose_guild()
      return
    }
    if (!data) return
    this.union_mlist = data
    this.members_time = server_clock.s_time
    this.#changed()
  }

  applicants_cb({ data }: Replies['SC_UNION_SQLIST']): void {
    if (!data) return
    this.shenqing_list = data
    // Both lists share this time, so the one that came last sets it.
    this.members_time = server_clock.s_time
    this.#changed()
  }

  union_agree_cb = answer<'SC_UNION_AGREE'>({
    [acceptance.no_right]: 'jz032',
    [acceptance.done]: [
      'jz033',
      ({ apply_id }) => {
        // The entry taken out is the one that is admitted. If it is no longer in the list, nobody
        // is added and the number of members does not rise a second time.
        const applicant = this.#drop_applicant(apply_id)
        if (applicant) this.#admit(applicant)
      },
    ],
    [acceptance.full]: 'jz034',
    [acceptance.withdrawn]: ['jz035', (_, { request }) => void this.#drop_applicant(request.apply_id)],
    [acceptance.has_guild]: ['jz097', (_, { request }) => void this.#drop_applicant(request.apply_id)],
  })

  /**
   * A withdrawn application ends like a refused one: either way the entry goes, found by the id
   * that was asked.
   */
  union_refuse_cb = answer<'SC_UNION_REFUSE'>({
    [refusal.no_right]: 'jz032',
    [refusal.done]: ['jz096', (_, { request }) => void this.#drop_applicant(request.apply_id)],
    [refusal.withdrawn]: ['jz096', (_, { request }) => void this.#drop_applicant(request.apply_id)],
  })

  refuse_all_cb = answer<'SC_UNION_REFUSES'>({
    [refusal.no_right]: 'jz032',
    [refusal.withdrawn]: null,
    [refusal.done]: [
      'jz096',
      () => {
        this.shenqing_list = []
        this.#changed()
      },
    ],
  })

  union_tiren_cb = answer<'SC_UNION_TIREN'>({
    [removal.no_right]: 'jz032',
    [removal.bad]: 'err01',
    [removal.done]: [
      'jz039',
      ({ to_id }) => {
        this.#drop_member(to_id)
        // Sent only after the server has confirmed the removal.
        senders.web_notice({ type: WEB_NOTICE.TIREN, to_id })
      },
    ],
    [removal.no_member]: ['jz037', (_, { request }) => this.#drop_member(request.to_id)],
    [removal.of_leader]: 'jz038',
    // A function, so the text is made when the answer comes and not when the class is built.
    [removal.closed]: () => fronts.float(closed_roster('remove')),
  })

  union_quit_cb = answer<'SC_UNION_QUIT'>({
    [departure.no_member]: () => union().lose_guild(),
    [departure.done]: ({ autoBuy }) => {
      // Read before leave_guild ends the membership, because the farewell depends on both: a
      // leader gets a text of her own, others one with the guild's name.
      const { my_zhiwu, union_name } = union()
      fronts.float(my_zhiwu === LEADER ? Lang.jz071 : texts.format(Lang.jz213, union_name))
      union().leave_guild()
      // Copies the settings into the existing object, so whoever already holds it sees the new
      // ones.
      Object.assign(retrv('ShopProxy').get_auto_buy_proxy(GUILD_SHOP), read_auto_buy(autoBuy))
      // There is nothing left for her to see there.
      if (here().startsWith('Union')) always(() => fronts.scene_change('MainScreen'))
    },
    [departure.leads]: 'jz042',
    // Where the only member leaves, the guild ends.
    [departure.closed]: ({ disband }) =>
      fronts.float(closed_roster(disband === 1 || union().union_member === 1 ? 'disband' : 'leave')),
  })

  /** It says nothing of whom it is about: what was asked does. */
  union_renming_cb = answer<'SC_UNION_RENMING'>({
    [appointment.no_right]: 'jz048',
    [appointment.no_member]: ['jz049', (_, { request }) => this.#drop_member(request.to_id)],
    [appointment.no_seat]: 'jz050',
    [appointment.same]: 'jz052',
    [appointment.not_her]: 'jz051',
    // The id is made a number because #appoint compares strictly with user_id.
    [appointment.done]: ({ type }, { request }) => this.#appoint(Number(request.to_id), type),
    [appointment.no_office]: 'err01',
  })

  /** The leader has not been seen for long: the next in office follows her. */
  union_tanhe = answer<'SC_UNION_TANHE'>({
    [impeachment.nobody]: 'err01',
    [impeachment.too_early]: 'jz067',
    [impeachment.done]: ({ tihuan, huizhang_name, tihuan_name }) => {
      if (!tihuan) return
      // Goes straight to #hand_over and not through #appoint, so the chat hears of an impeachment
      // and not of an appointment.
      this.#hand_over(tihuan)
      WebTool.web_msg('', MSG_TYPE.union, { type: 'tanhe', name1: huizhang_name, name2: tihuan_name })
      fronts.pop_view('TanheAlert', { text: Lang.jz058, names: [huizhang_name, tihuan_name] })
    },
  })

  kind_cb = answer<'SC_UNION_KIND'>({
    [plain_outcome.refused]: 'jz032',
    [plain_outcome.done]: [
      'jz023',
      (_, { request }) => {
        if (request.kind === undefined) return
        // The kind is taken from the request, as the reply is not consulted for it.
        union().union_kind = Number(request.kind)
        fronts.close_pop('UnionJoinKindAlert')
      },
    ],
  })

  union_log_cb(reply: Replies['SC_UNION_RIZHI']): void {
    const events = listed(reply.data, reply)
    if (reply.state === plain_outcome.refused) union().lose_guild()
    else if (events) fronts.pop_view('UnionLogAlert', events)
  }

  /** Friends are asked and lost everywhere: the lists of the guild show it too. */
  set_tie(id: number, { guanxi, apply }: Partial<FriendEntry>): void {
    // The joined array is new but its entries are not, so what is set here shows in both lists. A
    // value that is missing keeps the old one, while 0 is taken over.
    for (const member of [...this.union_mlist, ...this.shenqing_list]) {
      if (member.user_id !== id) continue
      member.guanxi = guanxi ?? member.guanxi
      member.f_apply = apply ?? member.f_apply
    }
  }

  /** Writes to each of them, as soon as the server allows it. */
  write_to(ids: readonly number[], text: string): void {
    // Only one letter waits at a time: writing again before the server has answered replaces it.
    this.#letter = { ids, text }
    fronts.cs_data({ t: OZ_NETS.CS_UNION_YJSL })
  }

  union_yjsl = answer<'SC_UNION_YJSL'>({
    [letter.no_right]: 'err01',
    [letter.too_many]: 'yjsl09',
    [letter.allowed]: [
      'guild_written',
      ({ host_chat = union().host_chat + 1 }) => {
        // Without a count in the reply, one is added to the known count: 2 becomes 3.
        union().host_chat = host_chat
        const { ids, text } = this.#letter
        // Emptied before sending, so a further consent without a new letter sends to nobody.
        this.#letter = { ids: [], text: '' }
        for (const to_id of ids) WebTool.web_msg(text, MSG_TYPE.private, { to_id })
      },
    ],
  })

  /** Calls for new members in the chat. */
  union_zhaomu(): void {
    // The checks run from the lasting obstacle to the passing one, and only the first that applies
    // is shown. After a call at 1000 the next is refused up to 1599 and goes out at 1600.
    const { union_kind, union_member, union_max, union_name, union_id } = union()
    if (union_kind === join_rule.closed) fronts.pop_view('AlertView', { param: Lang.jz200 })
    else if (union_member >= union_max) fronts.float(Lang.jz254)
    else if (server_clock.s_time < this.zhaomu_time + RECRUITING_PAUSE) fronts.float(Lang.jz205)
    else {
      this.zhaomu_time = server_clock.s_time
      senders.web_chat({ type: WEB_CHAT.zhaomu, name: union_name, id: union_id })
      fronts.float(Lang.jz209)
    }
  }

  /** Those of a guild that she has left are not hers. */
  forget_members(): void {
    // #changed is not called here, so the counts in UnionProxy are left alone.
    this.union_mlist = []
    this.shenqing_list = []
  }

  #drop_applicant(id: unknown): GuildMember | undefined {
    // An undefined id becomes NaN, which equals no user_id, so nothing is dropped.
    const applicant = this.shenqing_list.find(({ user_id }) => user_id === Number(id))
    if (!applicant) return undefined
    this.shenqing_list = this.shenqing_list.filter((each) => each !== applicant)
    this.#changed()
    return applicant
  }

  #admit(applicant: GuildMember): void {
    // Whatever she knew of the applicant is kept, but office, contributions and time of entry
    // start afresh. The place at the end is put right by #changed.
    this.union_mlist.push({ ...applicant, zhiwu: MEMBER, count: 0, lj_hy: 0, enter: server_clock.s_time })
    union().union_member++
    this.#changed()
  }

  #drop_member(id: unknown): void {
    const member = this.union_mlist.find(({ user_id }) => user_id === Number(id))
    // Whoever is not in the list is not counted off. A removal told twice takes 20 members to 19
    // and leaves them there.
    if (!member) return
    this.union_mlist = this.union_mlist.filter((each) => each !== member)
    union().union_member--
    this.#changed()
  }

  #appoint(id: number, office: number): void {
    const member = this.union_mlist.find(({ user_id }) => user_id === id)
    if (!member) return
    // Leadership cannot simply be written to the member, because the former leader has to step
    // down in the same move.
    if (office === LEADER) {
      this.#hand_over(id)
      const names = { name1: retrv('GameProxy').user_name, name2: member.name }
      WebTool.web_msg('', MSG_TYPE.union, { type: 'appoint', ...names })
    } else member.zhiwu = office
    // The other offices need this. After #hand_over it merely repeats the same reckoning.
    this.#changed()
    fronts.float(texts.format(Lang.jz099, member.name, office_name(office)))
  }

  /**
   * One walk does both: if 5 leads and 8 follows, 8 becomes LEADER and 5 MEMBER, while the others
   * keep their offices.
   */
  #hand_over(id: number): void {
    for (const member of this.union_mlist) {
      if (member.user_id === id) {
        member.zhiwu = LEADER
        union().union_zuzhang = member.name
      } else if (member.zhiwu === LEADER) member.zhiwu = MEMBER
    }
    this.#changed()
  }

  /** The list is in order again, and the counts of the offices are those of the list. */
  #changed(): void {
    const { union_mlist } = this
    union_mlist.sort(by_office)
    const holders = (office: number): number => union_mlist.filter(({ zhiwu }) => zhiwu === office).length
    union().union_fuzuzhang = holders(DEPUTY)
    // One number for each honorary office, in the order of HONORARY.
    union().union_rongyuzw = HONORARY.map(holders)
    // If her line is not in the list, the office known so far stays.
    union().my_zhiwu = union_mlist.find(is_own)?.zhiwu ?? union().my_zhiwu
  }
}
