import { here } from '#core/cause'
import { senders } from '#core/chat/send'
import { find_proxy, retrv } from '#core/facade/proxies'
import { MSG_TYPE } from '#core/names/chat'
import type { Replies } from '#core/names/messages'
import type { TimedBadge, TimedFrame } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import { always, answered, is_for_her } from '#core/net/dispatch'
import { next_turn } from '#core/net/doubts'
import { type AutoTimerRecord, timers } from '#core/system/timers'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { checks } from '#core/tools/checks'
import { light } from '#core/tools/dots'
import { showing } from '#core/tools/exists'
import { fronts } from '#core/tools/fronts'
import { plain } from '#core/tools/plain'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { state_changed } from '#core/views/changed'
import type { ViewName } from '#core/views/names'
import { open_place } from './doors'
import { GUILD_LINEUPS, LONGEST_NOTICE } from './joining'
import { type GuildNews, keep_news, kept_news } from './news'
import { MEMBER } from './offices'

type GuildReply = Replies['SC_UNION_MAIN']

const FIRST_BADGE = 1
const NO_FRAME = -1

/** When the guild has to take it off. */
function badge_end({ logo_id, time }: TimedBadge): number {
  return time + (ApiTool.getAPINode('GONGHUIHUIZHANG', { id: logo_id })?.limit_time ?? 0)
}

/** Her guild as its members see it, and what she is in it. */
export class OwnGuild implements GuildNews {
  union_lv = 0
  /** The leader's name. */
  union_zuzhang = ''
  gonggao = ''
  /** The badge and the frame that it wears, and those that it has for a while. */
  cur_huizhang = FIRST_BADGE
  cur_txk = NO_FRAME
  dynamic_logo: TimedBadge[] = []
  owned_frame: TimedFrame[] = []
  /** How many are deputies, and how many hold each of the four offices of honour. */
  union_fuzuzhang = 0
  union_rongyuzw: number[] = []
  union_member = 0
  union_max = 0
  /** Its place among all guilds, and its activity. */
  union_rank = 0
  union_act = 0
  /** How others join. */
  union_kind = 0
  /** The stages that it has cleared in the realm, and the highest one in the trial. */
  unionmj_tgid: number[] = []
  uniontrial_maxid = 0

  my_zhiwu = MEMBER
  /** Her contribution this week, and in all. */
  week_gongxian = 0
  total_gongxian = 0
  /** When she joined. */
  my_enter = 0
  /** Who has joined today does not fight, unless it is her first guild. */
  no_battle = false
  first_enter = false
  /** Messages to all members that she has sent today. */
  host_chat = 0

  /** What the hub tells once: her old and her new office, a new notice, and how the leader has changed. */
  zhiwei_info: GuildNews['zhiwei_info'] = undefined
  gonggao_up = false
  last_tanhe: GuildNews['last_tanhe'] = undefined

  /** The guild whose channel of the chat she has joined. The login tells only which guild is hers. */
  private heard_guild = 0
  /** The turn in which her last membership has ended. */
  private left_turn = 0

  /** What else ends with her membership: topics add theirs. */
  readonly endings: (() => void)[] = []

  /** Is she in a guild? Where she has asked for the way in, it goes on from here. */
  union_cb({ state }: Replies['SC_UNION_INIT']): void {
    if (state) fronts.enter_by({ t: OZ_NETS.CS_UNION_MAIN })
    else if (retrv('UnionProxy').union_id) this.lose_guild()
    else {
      // Lines of a guild that she lost while she was away.
      retrv('ChatProxy').set_unread(MSG_TYPE.union, true)
      fronts.pop_view('UnionFengMianAlert')
    }
  }

  /** The guild's state; where she has asked for the way in, the place that she wants to see. */
  init_union(reply: GuildReply): void {
    if (!reply.state) {
      retrv('UnionProxy').union_id ??= 0
      fronts.float(Lang.jz019)
      return
    }
    // What was asked before she left may tell the guild that she has left.
    if (!reply.gh_info || Number(answered().asked_turn) < this.left_turn) return
    this.#read(reply)
    if (is_for_her()) open_place()
  }

  #read(reply: GuildReply): void {
    const guild = reply.gh_info
    const joined = this.heard_guild !== guild.id
    const is_new = !retrv('UnionProxy').union_id
    this.heard_guild = guild.id
    retrv('UnionProxy').union_id = guild.id
    retrv('UnionProxy').union_name = guild.name
    if (joined) senders.web_add(MSG_TYPE.union)

    this.union_lv = guild.level
    this.union_zuzhang = guild.huizhang
    this.gonggao = plain(guild.gonggao, LONGEST_NOTICE) || Lang.jz004
    this.union_fuzuzhang = guild.fhz
    this.union_rongyuzw = guild.zhiwei
    this.union_member = guild.renshu
    this.union_max = guild.max
    this.union_rank = guild.paiming
    this.union_act = guild.act_num
    this.union_kind = guild.kind
    this.unionmj_tgid = (reply.secret ?? []).map(Number)
    this.uniontrial_maxid = Number(reply.sl_max) || 0
    if (joined) Object.assign(this, { dynamic_logo: [], owned_frame: [] })
    this.#read_looks(reply)
    this.#read_own(reply)
    this.#hear_news(reply)
    // Events between guilds, and within one, tell only members what waits for them.
    if (is_new) find_proxy('Acty2Proxy')?.renew_list()
  }

  /** A timed badge that has ended gives way to the one before it. */
  #read_looks({ gh_info, logo_data, limitFrameData }: GuildReply): void {
    this.dynamic_logo = logo_data ?? this.dynamic_logo
    this.owned_frame = limitFrameData ?? this.owned_frame
    const worn = this.dynamic_logo.find(({ logo_id }) => logo_id === gh_info.logo)
    const ended = worn && badge_end(worn) < server_clock.s_time
    this.cur_huizhang = (ended ? worn.pro_logo : gh_info.logo) || FIRST_BADGE
    const framed = this.owned_frame.find(({ state }) => state === 1)
    this.cur_txk = framed?.frame_id ?? (gh_info.frame || NO_FRAME)
    timers.add_auto_r([
      ...this.dynamic_logo.map((badge) => due(badge.logo_id, badge_end(badge) + 1)),
      ...this.owned_frame.flatMap(({ frame_id, expire_time }) => (expire_time ? due(frame_id, expire_time) : [])),
    ])
  }

  #read_own(reply: GuildReply): void {
    const { zhiwu = MEMBER, count = 0, lj_hy = 0, enter = 0 } = reply.myinfo ?? {}
    this.my_zhiwu = zhiwu
    this.week_gongxian = count
    this.total_gongxian = lj_hy
    this.my_enter = enter
    this.no_battle = Boolean(reply.no_battle)
    this.first_enter = Boolean(reply.first_enter)
    this.host_chat = reply.host_chat || 0
  }

  /** They come once, and stay until the hub has told them. */
  #hear_news({ gh_info, my_zhiwu, gonggao_up, last_tanhe }: GuildReply): void {
    const kept = kept_news(gh_info.id)
    this.zhiwei_info = my_zhiwu ?? this.zhiwei_info ?? kept.zhiwei_info
    this.gonggao_up ||= !!gonggao_up || !!kept.gonggao_up
    this.last_tanhe = last_tanhe ?? this.last_tanhe ?? kept.last_tanhe
    keep_news(gh_info.id, this)
  }

  /** The hub has told them. */
  end_news(): void {
    this.zhiwei_info = undefined
    this.gonggao_up = false
    this.last_tanhe = undefined
    keep_news(retrv('UnionProxy').union_id, this)
  }

  /** A timed badge or frame has ended. */
  auto_cb({ id }: Pick<AutoTimerRecord, 'id'>): void {
    const ended = this.dynamic_logo.find(({ logo_id }) => logo_id === Number(id))
    if (ended?.logo_id === this.cur_huizhang) this.cur_huizhang = ended.pro_logo || FIRST_BADGE
    state_changed()
  }

  /**
   * The server does not count her as a member any more. She is told, and led out of what only members see; over what else she
   * has opened in the city only a line rises.
   */
  lose_guild(): void {
    const { union_id, union_name } = retrv('UnionProxy')
    if (!union_id) return
    this.leave_guild()
    const news = { name: 'UnionZWAlert', param: { removed_from: union_name } } as const
    // She may be on her way back into the guild.
    const scene = here()
    showing.close_ways((name) => name.startsWith('Union'))
    for (const name of showing.popups()) if (name.startsWith('Union')) fronts.close_pop(name as ViewName)
    always(() => {
      if (scene === 'JingChengScreen' && !checks.check_view_state('', 'alert')) fronts.pop_view(news.name, news.param)
      else if (scene.startsWith('Union')) fronts.scene_change('JingChengScreen', { pop_data: news })
      else fronts.tell(texts.format(Lang.jz212, union_name))
    })
  }

  /** Her membership has ended, whoever ended it: whatever hangs on it ends too, once. */
  leave_guild(): void {
    if (!retrv('UnionProxy').union_id) return
    this.left_turn = next_turn()
    retrv('UnionProxy').union_id = 0
    retrv('UnionProxy').union_name = ''
    this.my_zhiwu = MEMBER
    this.end_news()
    this.heard_guild = 0
    // Without a guild this leaves its channel.
    senders.web_add(MSG_TYPE.union)
    retrv('ChatProxy').end_talk(MSG_TYPE.union)
    for (const team of GUILD_LINEUPS) find_proxy('LingYaoProxy')?.delete_team(team)
    for (const key of retrv('DataProxy').tishi_data.keys()) if (key.startsWith('jiazu_')) light(key, false)
    for (const end of this.endings) end()
  }
}

const due = (id: number, time: number): AutoTimerRecord => ({ type: auto_type.dynamic_tx, id, time })
