import { still_here } from '#core/cause'
import { WebTool } from '#core/chat/WebTool'
import { AppConfig } from '#core/config/AppConfig'
import { channel } from '#core/config/channel'
import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { Main } from '#core/Main'
import { MSG_TYPE, OZ_WEB_CONST, WEB_NOTICE } from '#core/names/chat'
import { OZ_COMMON } from '#core/names/common'
import type { Replies, Told } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import type { FriendEntry } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { players } from '#core/tools/players'
import { texts } from '#core/tools/texts'
import type { ViewName } from '#core/views/names'
import { social_dots } from './dots'
import { DAILY_GIFTS, FRIENDS_PAGE, friend_list, GUANXI, relation_name, VISIT } from './friends'
import {
  friend_answer,
  friend_naming,
  friend_removal,
  friend_request,
  friend_search,
  friend_visit,
  gift_purchase,
  gift_sending,
  stamina_claim,
  stamina_claim_of_all,
} from './outcomes'
import { Pages } from './pages'

const { in_laws, friends, strangers, enemies, applications } = friend_list
const VISIT_TASK = 22
const PUSH_KIND = 3
/** From this VIP level or level on, the service desk is among her friends; not where an event picks one of them. */
const SERVICE = { vip: 11, level: 80 }
const PICKING = ['ZXSYScreen', 'Acty533Screen', 'Acty538Screen', 'Acty540Screen', 'Acty543Screen']
const PICKERS = ['ZXSYFriendScreen', 'Acty533FriendAlert', 'Acty538FriendAlert'] as const

const paged = (type: friend_list) =>
  new Pages<FriendEntry>(
    (page) => ({ t: type === applications ? OZ_NETS.CS_FRIEND_SQ_DATA : OZ_NETS.CS_FRIEND_DATA, type, page }),
    FRIENDS_PAGE,
  )

const listed = (entries: readonly FriendEntry[], type: number): FriendEntry[] =>
  entries
    .filter(({ user_id }) => Number(user_id) !== Main.USER_ID)
    .map((entry) => ({ ...entry, type, qinmi: entry.qinmi || 0 }))

const light_stamina = (lit: boolean): void => light(social_dots.stamina, lit)
const changed = (): void => fronts.notice(OZ_NOTICE.UPDATE_FRIEND, true)
const push = (uid: number, str: string): void => fronts.notice(OZ_NOTICE.GAME_TS_MSG, { uid, mtype: PUSH_KIND, str })

/** In-laws, friends, enemies and applicants. A reply changes the player whom it names, in every list that has her. */
export class FriendProxy {
  readonly lists = {
    [in_laws]: paged(in_laws),
    [friends]: paged(friends),
    [enemies]: paged(enemies),
    [applications]: paged(applications),
  }
  /** What the last search has found, and whom the server recommends. */
  list3: FriendEntry[] = []
  tuijian: FriendEntry[] = []
  readonly slmax = DAILY_GIFTS
  /** Gifts of stamina received today. */
  shouli2 = 0
  /** A friend is still to be visited today. */
  baifang2 = false
  /** A gift has raised a relation: she goes back to the gifts once that has been celebrated. */
  gift_state = false
  /** Gifts bought this week, by item. */
  friend_gift_log = keyed<{ item_id: number; num: number }>()
  /** The friends that an event offers to pick from, by list. */
  acty_friend_info = keyed<{ page: number; tot: number; [page: number]: FriendEntry[] }>()

  #host: FriendEntry | undefined

  /** Her entry, of the friends where she is one. */
  get_friend(user_id: Num): FriendEntry | undefined {
    return this.#entries_of(user_id)[0]
  }

  set_friend(user_id: Num, fields: Partial<FriendEntry>): void {
    for (const entry of this.#entries_of(user_id)) Object.assign(entry, fields)
    find_proxy('UnionProxy')?.set_tie?.(Number(user_id), fields)
  }

  init_friend_data(reply: Told<'SC_FRIEND_DATA'>): void {
    const whole = !!reply.list1 && !!reply.list2
    if (!reply.list1 && !reply.list2 && !reply.list4) return
    for (const type of [in_laws, friends, enemies] as const) {
      const list = this.lists[type]
      const sent = reply[`list${type}`]
      if (whole) list.forget()
      if (!sent) continue
      const entries = listed(sent, type)
      const page = reply[`page${type}`] ?? 1
      if (type === friends && page === 1) add_service(entries)
      list.store(page, entries, reply[`tot${type}`], sent.length)
    }
    if (reply.list2) {
      this.shouli2 = Number(reply.shouli2) || 0
      this.baifang2 = !!Number(reply.baifang2)
    }
    changed()
    for (const picker of PICKERS) fronts.fresh_view(undefined, picker)
  }

  init_friend_sq_data({ page, total, log }: Replies['SC_FRIEND_SQ_DATA']): void {
    if (!log) return
    const entries = log
      .map((entry) => ({ ...entry, sq_type: Number(entry.type) }))
      .sort((a, b) => b.sq_type - a.sq_type)
    this.lists[applications].forget()
    this.lists[applications].store(page, listed(entries, applications), total)
    this.#applications_changed()
  }

  init_tuijian({ list }: Replies['SC_FRIEND_TUIJIAN']): void {
    if (list) this.tuijian = listed(list, strangers)
  }

  friend_sousuo = answer<'SC_FRIEND_SEARCH'>({
    [friend_search.nobody]: 'err04',
    other: ({ list3 = [] }) => {
      this.list3 = listed(list3, strangers)
      fronts.pop_view('FriendResultView')
    },
  })

  friend_visit_cb = answer<'SC_FRIEND_VISIT'>({
    [friend_visit.bad]: ['hy058', () => ask_lists()],
    [friend_visit.twice]: 'hy004',
    [friend_visit.used_up]: 'hy005',
    [friend_visit.done]: ({ qmzj = 0 }, { request: { to_id } }) => {
      if (!to_id) return
      const host = this.get_friend(to_id)
      const list = this.lists[friends]
      this.set_friend(to_id, { bf: 1 })
      // Who is on a page that has not come may still be waiting.
      if (list.entries.filter(({ bf }) => bf).length >= list.total) this.baifang2 = false
      if (host && still_here()) fronts.pop_view('FriendVisitView', { ...host, qmzj })
      this.add_friend_qinmi(to_id, qmzj)
      changed()
      fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: VISIT_TASK, num: 1 })
      push(Number(to_id), Lang.wbbf)
    },
    [friend_visit.elsewhere]: 'hefu04',
    [friend_visit.secluded]: 'hy116',
  })

  yjbaifang_cb({ state, num, last = [] }: Replies['SC_FREIEND_YJBAIF']): void {
    if (!state) fronts.float(Lang.hy039)
    if (!state || !num) return
    this.baifang2 = false
    for (const { user_id, bf, qinmi } of this.lists[friends].entries)
      if (bf === 0 && !last.includes(Number(user_id))) {
        this.set_friend(user_id, { bf: 1, qinmi: qinmi + VISIT.qinmi })
        warm_bond(user_id, VISIT.qinmi)
      }
    fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: VISIT_TASK, num })
    changed()
    fronts.float(Lang.hy040)
  }

  friend_gift_cb = answer<'SC_FRIEND_GIFT'>({
    [gift_sending.bad]: 'err01',
    [gift_sending.short]: 'hy006',
    [gift_sending.no_friend]: ['hy007', () => ask_lists('PackUseItemView', 'FriendGiftView')],
    [gift_sending.used_up]: 'hy008',
    [gift_sending.done]: (reply) => {
      const { to_id, liwu, num, qmzj, chat_time } = reply
      if (!liwu) return
      fronts.close_pop('PackUseItemView')
      retrv('PackProxy').change_item([{ item_id: liwu, num }])
      this.add_friend_qinmi(to_id, qmzj, true)
      push(to_id, Lang.wbzsh)
      changed()
      if (chat_time) tell_the_world(reply)
      fronts.float(texts.format(Lang.sli10, qmzj))
    },
  })

  add_friend_qinmi(user_id: Num, rise: number, gift = false): void {
    warm_bond(user_id, rise)
    const entry = this.get_friend(user_id)
    if (!entry) return
    const before = entry.qinmi || 0
    const qinmi = before + rise
    this.set_friend(user_id, { qinmi })
    if (rise > 0 && players.qinmi_to_gxi(before) !== players.qinmi_to_gxi(qinmi)) {
      this.gift_state = gift
      if (gift) fronts.close_pop('FriendGiftView')
      fronts.pop_view('FriendGXUPView', { ...entry, before_gxi: relation_name(before), gxi: relation_name(qinmi) })
    }
    if (before >= 0 || qinmi < 0) return
    fronts.close_pop('FriendGiftView')
    this.lists[enemies].remove(user_id)
    this.#befriend(Number(user_id))
  }

  friend_sq_cb = answer<'SC_FRIEND_SQING'>({
    [friend_request.nobody]: 'err04',
    [friend_request.own_full]: 'hy026',
    // She had applied herself: now they are friends.
    [friend_request.befriended]: [
      'hy011',
      (_, { request: { to_id } }) => {
        this.#befriend(Number(to_id))
        this.#answered(to_id)
      },
    ],
    [friend_request.done]: ['hy028', (reply) => this.#applied(reply)],
    [friend_request.herself]: 'hy0301',
    [friend_request.full]: 'hy030',
    [friend_request.twice]: ['hy032', (reply) => this.#applied(reply)],
    [friend_request.declined]: 'hy0302',
    [friend_request.declined_8]: 'hy0302',
  })

  friend_accept_cb = answer<'SC_FRIEND_ACCEPT'>({
    [friend_answer.declined]: ['hy029', (_, { request }) => this.#answered(request.to_id)],
    [friend_answer.bad]: 'hy014',
    [friend_answer.nobody]: 'err04',
    [friend_answer.befriended]: ['hy011', (_, { request }) => this.#answered(request.to_id)],
    [friend_answer.refused]: 'hy012',
    [friend_answer.full]: 'hy030',
    [friend_answer.own_full]: 'hy026',
    [friend_answer.done]: [
      'hy013',
      ({ friend }) => {
        if (!friend) return
        this.#befriend(Number(friend.user_id))
        this.#answered(friend.user_id)
      },
    ],
    [friend_answer.void]: ['hy031', (_, { request }) => this.#answered(request.to_id)],
  })

  friend_remove_cb = answer<'SC_FRIEND_REMOVE'>({
    [friend_removal.sworn]: 'hy114',
    // She has been removed herself.
    [friend_removal.no_friend]: ['hy113', (_, { request }) => this.#lose_friend(request.to_id)],
    [friend_removal.done]: [
      'hy022',
      (_, { request: { to_id } }) => {
        if (!to_id) return
        this.#lose_friend(to_id)
        tell_friendship(Number(to_id), false)
      },
    ],
    [friend_removal.refused]: 'hy023',
  })

  friend_beizhu = answer<'SC_FRIEND_BEIZHU'>({
    [friend_naming.bad]: 'err01',
    [friend_naming.done]: [
      'friend_remarked',
      (_, { request: { to_id, beizhu } }) => {
        if (to_id && beizhu) this.set_friend(to_id, { name: beizhu })
        fronts.close_pop('FriendBZnamePop')
        changed()
      },
    ],
    [friend_naming.no_friend]: ['hy113', () => ask_lists('FriendBZnamePop')],
  })

  shouli_cb = answer<'SC_FREIEND_SHOULI'>({
    [stamina_claim.bad]: ['hy036', () => ask_lists()],
    [stamina_claim.twice]: ['hy037', (_, { request }) => this.#received(request.to_id)],
    [stamina_claim.used_up]: ['hy038', () => light_stamina(false)],
    [stamina_claim.done]: ({ shouli = [] }, { request }) => {
      this.shouli2++
      light_stamina(shouli.length > 0 && this.shouli2 < this.slmax)
      this.#received(request.to_id)
    },
    [stamina_claim.nothing]: ['hy120', (_, { request }) => this.#received(request.to_id)],
  })

  yjshouli_cb = answer<'SC_FREIEND_YJSL'>({
    [stamina_claim_of_all.used_up]: ['hy038', () => this.#received_all()],
    [stamina_claim_of_all.nothing]: ['hy043', () => this.#received_all()],
    [stamina_claim_of_all.done]: ({ shouli }) => {
      if (!shouli) return
      this.shouli2 = shouli
      this.#received_all()
    },
  })

  check_yjsl_cb = answer<'SC_CHECK_YJSL'>({
    [plain_outcome.done]: ({ tili = VISIT.tili * (this.slmax - this.shouli2) }) =>
      players.check_tili(tili, { t: OZ_NETS.CS_FREIEND_YJSL, type: 1 }),
    [plain_outcome.refused]: null,
  })

  on_buy_gift = answer<'SC_FRIEND_BUY'>({
    [gift_purchase.bad]: 'err01',
    [gift_purchase.unknown]: 'sli08',
    [gift_purchase.used_up]: 'sli09',
    [gift_purchase.done]: [
      'p0020',
      ({ id, num = 0 }) => {
        if (id) this.friend_gift_log[id] = { item_id: id, num: (this.friend_gift_log[id]?.num ?? 0) + num }
      },
    ],
  })

  friend_gift_buy_log({ log }: Replies['SC_FRIEND_BUY_LOG']): void {
    if (log) this.friend_gift_log = keyed(Object.fromEntries(log.map((entry) => [entry.item_id, entry])))
  }

  get_curr_tx_friend(): FriendEntry | undefined {
    return this.#host
  }

  /** The hall opens when her consorts have come. */
  visit_palace(host: FriendEntry): void {
    this.#host = host
    retrv('WaiJiaoProxy').enter(host.user_id)
  }

  zhongqiu_haoyou(reply: Replies['SC_ZHONGQIU_HAOY']): void {
    const type = reply.type
    if (!type) return
    const field = (name: string) => Reflect.get(reply, `${name}${type}`)
    const page = Number(field('page')) || 1
    const tot = Number(field('tot')) || 0
    this.acty_friend_info[type] = { ...this.acty_friend_info[type], page, tot, [page]: field('list') ?? [] }
    for (const picker of ['ActyZQHYAlert', 'BYHY'] as const) fronts.fresh_view(undefined, picker)
  }

  #entries_of(user_id: Num): FriendEntry[] {
    const known = ([friends, in_laws, enemies] as const).flatMap((type) => this.lists[type].entries)
    return [...known, ...this.list3, ...this.tuijian].filter((entry) => Number(entry.user_id) === Number(user_id))
  }

  #applied({ to_id = '' }: Replies['SC_FRIEND_SQING']): void {
    for (const id of to_id.split('|')) this.set_friend(id, { apply: 1 })
    changed()
  }

  #answered(user_id: Num = 0): void {
    this.lists[applications].remove(user_id)
    this.#applications_changed()
  }

  #applications_changed(): void {
    light('shouqi_hyou_shenqing', this.lists[applications].total)
    changed()
  }

  /** Her place among the friends is the server's to say. */
  #befriend(user_id: number): void {
    this.set_friend(user_id, { guanxi: GUANXI.friend })
    this.lists[in_laws].change(user_id, { guanxi: GUANXI.friend_and_in_law })
    this.lists[friends].forget()
    fronts.cs_data(this.lists[friends].ask(1))
    tell_friendship(user_id, true)
  }

  #lose_friend(user_id: Num = 0): void {
    this.lists[friends].forget()
    this.set_friend(user_id, { guanxi: GUANXI.none, apply: 0 })
    this.lists[in_laws].change(user_id, { guanxi: GUANXI.in_law })
    retrv('ChatProxy').amend(user_id, { isFriend: false })
    changed()
  }

  #received(user_id: Num = 0): void {
    this.set_friend(user_id, { shouli: 1 })
    changed()
  }

  #received_all(): void {
    light_stamina(false)
    changed()
  }
}

/** Whoever she has tapped on may have left her lists. What was open for that one closes. */
function ask_lists(...open: ViewName[]): void {
  for (const name of open) fronts.close_pop(name)
  fronts.cs_data({ t: OZ_NETS.CS_FRIEND_DATA, skip: true, unasked: true })
}

function add_service(entries: FriendEntry[]): void {
  const { user_vip, user_lv } = retrv('GameProxy')
  const offered = AppConfig.OZTag === 'dev' || channel.is_wx_union_server() || channel.Is_H5_IOS
  if (!offered || (user_vip < SERVICE.vip && user_lv < SERVICE.level) || PICKING.includes(AppConfig.CURR_SCENE_ID))
    return
  const user_id = OZ_COMMON.ZSKF_UID
  const desk = { ...retrv('ChatProxy').get_common_info(user_id), user_name: Lang.zskfname, name: Lang.zskfname }
  const place = Number(find_proxy('TongPaoProxy')?.tp_info?.marry_user_id) ? 1 : 0
  entries.splice(place, 0, { ...desk, user_id, qinmi: 0, type: friends })
}

/** Her companion's intimacy is also that of their bond. */
function warm_bond(user_id: Num, rise: number): void {
  const bond = find_proxy('TongPaoProxy')?.tp_info
  if (!bond || Number(bond.marry_user_id) !== Number(user_id)) return
  bond.qinmi = String((Number(bond.qinmi) || 0) + rise)
}

function tell_friendship(to_id: number, isFriend: boolean): void {
  fronts.notice(OZ_NOTICE.NEW_FRIEND, { to_id, isFriend })
  WebTool.web_notice({ type: WEB_NOTICE.HAOYOU, to_id, isFriend })
  const chat = retrv('ChatProxy')
  if (chat.get_common_info(to_id)) chat.common_info = [{ user_id: to_id, isFriend }]
}

function tell_the_world({ to_id, to_name, num, chat_time }: Replies['SC_FRIEND_GIFT']): void {
  const line = texts.format(Lang.sli14, retrv('GameProxy').user_name, to_name, num)
  WebTool.web_msg(line, MSG_TYPE.world, { to_id, to_name, num, type: 'gift' })
  WebTool.web_notice({ type: WEB_NOTICE.ROSEHEART, to_id, chat_time: Number(chat_time) })
  const data = { other: { type: 'gift' }, num, user_id: Main.USER_ID, to_id, to_name }
  WebTool.web_msg({ type: MSG_TYPE.world, data }, OZ_WEB_CONST.OZ_WEB_NOTICE_ALL)
}
