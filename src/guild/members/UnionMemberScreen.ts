/*
 * Lists members or applicants and shows the chosen one with her figure, facts and the actions open
 * to the player. Nearly everything passes through choose: a tap calls it directly, and fresh_cview
 * calls it after working out who is still there. The tab decides which list of UnionProxy is read,
 * while chosen and place carry the selection over from one redraw to the next. Server answers
 * change the proxy, not this screen's own fields.
 */
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import type { GuildMember } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { read_dress } from '#core/tools/dress'
import { follower_in } from '#core/tools/players'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { remove_friend } from '#social/common/remove_friend'
import { face_of } from '#social/state/face'
import { is_friend } from '#social/state/friends'
import { view } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { Avatar } from '#ui/clothes/Avatar'
import { is_own } from '../state/Members'
import { is_manager, LEADER, office_name } from '../state/offices'
import { UnionMemberRender } from './UnionMemberRender'
import skin from './UnionMemberScreen.skin.xml'

const union = () => retrv('UnionProxy')

const MEMBERS = 0
const APPLICANTS = 1
/** Messages to all members that a leader may send each day. */
const MESSAGES = 3
const MINUTE = 60
const FOOT = 124

/** Neither letters nor friendship reach players of another server. */
const is_abroad = ({ sid }: GuildMember): boolean => !!sid && sid !== Number(Main.SER_ID)

/** Where she lives; the guild's camp if nobody knows. */
const home_of = (member: GuildMember | undefined): string =>
  (member?.scene && AppConfig.get_main_scene(member.scene)[0]) || 'scene-camp_jpg'

/** Where nobody knows the day, it is long ago. */
const joined = ({ enter }: GuildMember): string =>
  enter ? Tools.format_time(enter, 'nyr') : `1${Lang.nian}${Lang.jz036}`

/** The members and who has applied; about one of them she sees more, and decides. */
export class UnionMemberScreen extends view(skin)<{ tab: number; chosen?: GuildMember } | undefined> {
  static override readonly music = 'music2'
  /**
   * Being a function, it looks at her office when it is called; the list of applicants is asked
   * for by managers alone.
   */
  static override readonly oz_support = () => [
    ...Avatar.NEEDS,
    ...['api.TXNAME', 'api.SCENE', 'api.gonghui_config'],
    `data.${OZ_NETS.CS_UNION_MLIST}`,
    ...(is_manager(union().my_zhiwu) ? [`data.${OZ_NETS.CS_UNION_SQLIST}`] : []),
  ]

  /**
   * May be an outdated copy, so it is compared by user_id and replaced at each redraw.
   */
  private chosen: GuildMember | undefined
  /** Where she stands in the list. */
  private place = 0

  override init_view(): void {
    this.title_ui.add_sm_btn(sm_type.gonghui)
    this.oz_evter(this.title_ui, 'touchTap', () => Tools.scene_change('UnionMainScreen'))
    this.paged.list.renderer = UnionMemberRender
    this.oz_evter(this.paged.list, 'itemTap', ({ item }: ListEvent<GuildMember>) => this.choose(item))
    this.oz_evter(this.impeach_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_UNION_TANHE }))
    this.oz_evter(this.remove_b, 'touchTap', () => this.remove())
    this.oz_evter(this.office_b, 'touchTap', () => this.chosen && Tools.pop_view('UnionZhiWuAlert', this.chosen))
    this.oz_evter(this.chat_b, 'touchTap', () => this.write())
    this.oz_evter(this.message_b, 'touchTap', write_to_all)
    this.oz_evter(this.friend_b, 'touchTap', () => this.befriend())
    this.oz_evter(this.rule_b, 'touchTap', () => Tools.pop_view('UnionJoinKindAlert'))
    this.oz_evter(this.refuse_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_UNION_REFUSES }))
    this.oz_evter(this.recruit_b, 'touchTap', () => union().union_zhaomu())
    // The time since a member was last here grows without any new data, so the facts are redrawn
    // each minute.
    this.oz_interval(this.draw_facts, this, MINUTE * 1000)
    // The tab has to be set before fresh_cview, which reads its rows from the selected one; chosen
    // too, or the first row would be taken.
    this.list_tabs(this.adata?.tab)
    this.chosen = this.adata?.chosen
    this.fresh_cview()
    const { list } = this.paged
    // Waits until the list has been shown, then scrolls to the row of whoever was chosen, who may
    // stand far down after a return.
    list.onceShown(() => list.bringIntoView(this.place))
  }

  /** Back from the page of a member or an applicant she goes on with her. */
  override way_back() {
    return { tab: this.tab, chosen: this.chosen }
  }

  /** Who was chosen stays so. When she is gone, whoever stood above her is chosen. */
  override fresh_cview(): void {
    // Repeated on each redraw because her office or the applicants may have changed: the second
    // tab and its dot come and go with them.
    this.list_tabs()
    const { rows } = this
    const { union_mlist, union_max, my_zhiwu } = union()
    const applicants = this.tab === APPLICANTS
    this.count_t.text = `${Lang.jz247}${union_mlist.length}/${union_max}`
    this.manage_g.visible = applicants
    this.sheet_g.bottom = applicants ? FOOT : 0
    this.refuse_b.present = applicants && rows.length > 0
    this.rule_b.present = this.recruit_b.present = my_zhiwu === LEADER
    this.paged.empty = Lang.jz069
    // With A, B, C and B chosen, place is 1; once B is gone rows[0] is A. If A herself goes,
    // rows[-1] is undefined and the new first row is taken. An empty list yields undefined, which
    // choose accepts.
    this.choose(rows.find(({ user_id }) => user_id === this.chosen?.user_id) ?? rows[this.place - 1] ?? rows[0])
  }

  private get tab(): number {
    // A selectedIndex of -1, nothing selected, counts as the members' tab.
    return Math.max(MEMBERS, this.tab_ui.selectedIndex)
  }

  private get rows(): readonly GuildMember[] {
    return this.tab === APPLICANTS ? union().shenqing_list : union().members_shown
  }

  /** Only who leads decides about applicants. */
  private list_tabs(tab = this.tab): void {
    const manages = is_manager(union().my_zhiwu)
    const waiting = manages && union().shenqing_list.length > 0
    const data = [
      { txt: Lang.member_tabs[MEMBERS], type: MEMBERS },
      ...(manages ? [{ txt: Lang.member_tabs[APPLICANTS], type: APPLICANTS, ts: waiting }] : []),
    ]
    this.tab_ui.set_list({ data, turns: [this.paged] }, () => this.open_tab())
    // Whoever is no manager lands on the members, even if the wish or the previous tab was the
    // applicants.
    this.tab_ui.selectedIndex = manages ? tab : MEMBERS
  }

  private open_tab(): void {
    // Forgets the place in the other list; otherwise the fallback in fresh_cview would pick a row
    // by a position that means nothing here.
    this.place = 0
    this.fresh_cview()
  }

  /**
   * The one place where chosen and place are set together. Without a member place becomes -1, the
   * figure, honours and facts are hidden, and the rest is still redrawn before the early return,
   * so nothing of the previous member stays.
   */
  private choose(member: GuildMember | undefined): void {
    this.chosen = member
    this.place = this.rows.findIndex(({ user_id }) => user_id === member?.user_id)
    const applies = this.tab === APPLICANTS
    // Rows are copied with their two flags, so the proxy's entries remain untouched. A later tap
    // hands such a copy back to choose.
    this.paged.set_data(this.rows.map((each) => ({ ...each, applies, chosen: each.user_id === member?.user_id })))
    this.figure.visible = this.honour_ui.visible = this.facts_g.visible = !!member
    this.draw_facts()
    this.draw_deeds()
    this.home_p.source = home_of(member)
    if (!member) return
    const { ids, dyes } = read_dress(member.dress)
    const { title_id, special, opposite_name } = face_of(member)
    this.figure.set_clothes_ids(ids, { fit: false }, dyes)
    this.honour_ui.set_data(title_id, special, opposite_name)
    // Her own follower comes from ClothesProxy, that of others from their entry. Without one the
    // figure is reset, or it would keep the pet of whoever was shown before.
    const pet = is_own(member) ? retrv('ClothesProxy').follower : follower_in(member)
    if (pet) this.figure.set_pet(pet)
    else this.figure.reset_pet()
  }

  private draw_facts(): void {
    const { chosen: member } = this
    this.name_t.text = member?.name ?? ''
    this.office_t.text = member && this.tab === MEMBERS ? office_name(member.zhiwu) : ''
    if (!member) {
      this.facts_t.text = ''
      return
    }
    // login counts the seconds she had been away when the list came, so the time since then is
    // added. With a list from 1000, login 300 and now 1090, she has been away 390 seconds.
    const away = Tools.s_time - union().members_time + member.login
    const lines = [away < MINUTE || is_own(member) ? Lang.friend_online : `${Lang.jz030} ${Tools.format_time3(away)}`]
    // What an applicant has done, she has done for others.
    if (this.tab === MEMBERS) lines.push(`${Lang.jz031} ${amount_text(member.lj_hy)}`)
    if (this.tab === MEMBERS) lines.push(`${Lang.jz222} ${joined(member)}`)
    this.facts_t.text = lines.join('\n')
  }

  /**
   * Decides per button, from the tab, whether it is she herself, and the offices of both. Only a
   * leader can be impeached and a leader cannot be removed, so those two never show together. The
   * message to all appears on the leader's own row.
   */
  private draw_deeds(): void {
    const { chosen: member } = this
    const other = !!member && !is_own(member)
    const inside = this.tab === MEMBERS
    const manages = is_manager(union().my_zhiwu)
    this.impeach_b.present = inside && other && member.zhiwu === LEADER
    this.remove_b.present = inside && other && manages && member.zhiwu !== LEADER
    this.office_b.present = inside && other && manages
    this.chat_b.present = other
    this.message_b.present = inside && !!member && !other && union().my_zhiwu === LEADER
    this.friend_b.present = other
    // A pending request dims the button without blocking it: a tap reaches befriend, which
    // explains.
    this.friend_b.dimmed = !!member?.f_apply
    const friends = !!member && is_friend(member.guanxi)
    this.friend_b.label = member?.f_apply ? Lang.friend_applied : Lang.member_friend[Number(friends)]
  }

  private remove(): void {
    if (!this.chosen) return
    const { user_id: to_id, name } = this.chosen
    // The request is handed to the question, which sends it only after she agrees.
    Tools.ask_first(Tools.format(Lang.jz040, name), { t: OZ_NETS.CS_UNION_TIREN, to_id }, { danger: true })
  }

  private write(): void {
    const { chosen: member } = this
    if (!member) return
    if (is_abroad(member)) Tools.float(Lang.hefu04)
    else Tools.open_pri_chat(member.user_id)
  }

  /**
   * The order matters: friendship is tested before the server, so a friend on another server can
   * still be removed, while a new request to such a player is refused.
   */
  private befriend(): void {
    const { chosen: member } = this
    if (!member) return
    const to_id = member.user_id
    if (member.f_apply) Tools.float(Lang.hy032)
    else if (is_friend(member.guanxi)) remove_friend(member)
    else if (is_abroad(member)) Tools.float(Lang.hefu04)
    else Tools.cs_data({ t: OZ_NETS.CS_FRIEND_SQING, to_id })
  }
}

function write_to_all(): void {
  // With two messages sent the letter still opens; at three the limit is reached.
  if (union().host_chat >= MESSAGES) Tools.float(Lang.yjsl09)
  else Tools.pop_view('UnionYJSLAlert')
}
