import type { assembly_look, packet_opened, packet_sent, packets_look } from '#guild/state/assembly/rules'
import type { awakening_like, awakening_likes } from '#guild/state/awakening/rules'
import type { contest_claim, contest_look, hall_look } from '#guild/state/contest/rules'
import type { GiftAddress, gift_listing, giving, taking } from '#guild/state/gifts/channels'
import type * as guild from '#guild/state/outcomes'
import type {
  feeding,
  puppet_claim,
  puppet_claims,
  puppet_day_claim,
  puppet_fight,
  puppet_guild_claim,
  SugarWare,
} from '#guild/state/puppet/rules'
import type { key_purchase, realm_claim, realm_exchange, realm_fight, realm_opening } from '#guild/state/realm/rules'
import type {
  sign_up,
  war_duel,
  war_entry,
  war_like,
  war_meal,
  war_ranking,
  war_release,
  war_renewal,
  war_result,
  war_state,
} from '#guild/state/seasons/wars'
import type { daily_gift, task_claim } from '#guild/state/tasks/rules'
import type { streak_claim, trial_claim, trial_fight, trial_opening, trial_state } from '#guild/state/trials/rules'
import type { Stock } from '#pvp/state/arena/shops'
import type { Rival } from '#pvp/state/rivals'
import type * as social from '#social/state/outcomes'
import type { error_code, plain_outcome } from '../outcomes'
import type { ActivityReplies } from './activity'
import type {
  AskForFight,
  Exchanged,
  Fight,
  LikeInSeason,
  SeasonLike,
  SeasonOwn,
  SeasonPlace,
  SentGuild,
  SentLists,
  SentPlace,
  StoredFight,
} from './arena'
import type { Award, CombatRecord, Entrance, Inquiry, Num, Row, Said, SentServer } from './fields'
import type { PlayerCard } from './player'
import type { Dress, DuelEntry } from './social'

/** A player as the lists of guilds show her. */
type GuildFace = Omit<PlayerCard, 'xlv' | 'union_id' | 'gonghui_name' | 'last_login'>

/** A member of a guild, or who has applied to become one. */
export interface GuildMember extends GuildFace {
  zhiwu: number // her office
  count: number // contribution this week
  lj_hy: number // contribution in all
  login: number // seconds since she was last seen, when the list was sent
  enter: number // when she joined, 0 if nobody knows
  guanxi: number // what she is to the player
  f_apply: number // 1: the player has asked for her friendship
  dress: Dress
  scene: number // where she lives
  pet?: { pet_id: number; position?: string } // which follows her
  opposite_name?: string // whom her title names
}

/** What a row with a member needs. Who has no office is no member any more. */
export type KnownMember = Pick<GuildMember, 'user_id' | 'name'> & Partial<GuildMember>

/** A guild in a list or ranking. */
export interface GuildEntry {
  gh_id: number
  name: string
  logo: number
  frame_id: number
  level: number
  hz_name: string // the leader's name
  ren: number // members
  maxren: number
  gonggao: string
  kind: number // how others join
  apply: number // 1 while the player's application waits
}

/** What the log tells: `remark` is the kind of event, `zhiwu` the old and the new office, joined by a comma. */
export interface GuildEvent {
  remark: number
  u_name: string
  to_name?: string
  zhiwu?: string
  num?: number
  time: number
}

/** A badge that a guild has for a while. */
export interface TimedBadge {
  logo_id: number
  time: number // when it was obtained
  pro_logo: number // what the guild wears again afterwards
}

export interface TimedFrame {
  frame_id: number
  expire_time: number
  state: number // 1 while the guild wears it
}

/** A gift from one member to another: `user_id` is the other one. */
export interface GiftRecord {
  id: number
  user_id: number
  name: string
  item_id?: number // by default the only thing of its channel
  num: number
  time: number
  time2?: number // in its place in some logs
}

/** A boss of the secret realm that the guild has opened. */
export interface RealmBoss {
  boss_id: number // its stage
  hp: number
  time: number
  end_time: number
  gh_id: number
}

/** A place in the ranking of a special boss: a member, or a guild. */
export interface RealmPlace extends Partial<GuildFace> {
  id?: number
  logo?: number
  frame_id?: number
  damage: number
  rank: number
}

/** A member by what she has dealt in the trial: to one boss, or this week. */
export interface TrialPlace extends GuildFace {
  damage: number
  cishu: number // fights
  rank?: number // by default her place in the list
}

/** What a member has put into the sugar pot, and when she did so last. */
export interface SugarGift {
  user_id: number
  donate: number
  time: number
}

/** A member by the sugar that she has put into the pot. */
export interface SugarPlace extends GuildFace {
  donate: number
  rank: number
}

/** A guild in a battle between guilds, with what it has raised. */
export interface WarGuild {
  name: string
  level: number
  gh_rank: number // its place in the event; 0 for none
  logo: number
  frame_id: number
  sid: number
  beast_exp: number
  beast_skill_exp: number
  gh_awake_data: Row // stars of the season's hero, by member
}

/** How often she has done something today. */
interface WarCount {
  num: number
}

/** How often a member has awakened a hero's skin. */
export interface AwakenedMember extends GuildFace {
  awake_num: number
  rank?: number // by default her place in the list
}

/** One of those who have awakened it most often, as she is dressed. */
export interface AwakenedBest
  extends Pick<GuildFace, 'user_id' | 'avatar' | 'frame_id' | 'level' | 'vip' | 'noble_id' | 'grade_id'> {
  use_sk_suit_id: number // her suit of space
  battle_show: number // the look of her wings; 0 without any
}

/** A red packet of the assembly: slips that the first openers share. */
export interface PacketSlip extends GuildFace {
  id: number
  content: number // its wish, a row of REDDEC
  total_num: number
  people_limit: number
  state: number // 0 while it is open, 2 when its time is over
  time: number
}

export interface GuildPacket {
  redpacket_data: PacketSlip
  all_info: PacketGiver[] // who has opened it
  enemy_num?: number // above 0 she may only look at it
}

export interface PacketGiver extends GuildFace {
  num: number
}

/** What a member has done in the contest. */
export interface ContestMember extends GuildFace {
  zhiwu: number // her office
  num: number // points
  yinzhao_num: number // seals
}

/** Who has done something for the guild's beast. */
export interface BeastKeeper extends GuildFace {
  position: number // her office
  state?: number // 1: she has left the guild since
  feed_num: number
}

interface WarList {
  act_id: Num
  is_develop?: Num // which list of opponents, by `war_list`
}

interface WarReport extends WarList {
  pvp_id?: Num // the opponent's place in her list; without one it was the boss
  sl?: string // "succ" for a win
  damage?: Num
  trap?: Num // 1: she is so strong that nobody needs to fight
  detail?: string // the battle, to be seen again
  saodang?: Num // 1: her best battle against the boss is repeated as often as she still may fight
  can_sd?: Num // 1: the saints' season wants this with it
}

interface WarSettlement {
  state: war_result
  sl: string
  beast_skill_exp: number // what the guild's beast has learned from it
  damage: number
  awards: Award[][] // of each battle
}

/** Her guild, and what she is in it. */
interface GuildReply {
  state: Said<typeof plain_outcome>
  gh_info: {
    id: number
    name: string
    level: number
    huizhang: string // the leader's name
    logo: number
    frame: number
    gonggao: string // the notice
    fhz: number // deputies
    zhiwei: number[] // holders of the four offices of honour
    renshu: number
    max: number
    paiming: number
    kind: number // how others join
    act_num: number // activity
    exp3: number
  }
  myinfo?: { count?: number; lj_hy?: number; zhiwu?: number; enter?: number } // nothing of who has just joined
  host_chat: number // messages to all members that she has sent today
  logo_data?: TimedBadge[] // without them her guild has those that it had
  limitFrameData?: TimedFrame[]
  my_zhiwu: { zhiwu: string } // her old and her new office, joined by a comma: told once
  gonggao_up: number // 1: the notice is new to her
  no_battle: number // 1: she has joined today
  first_enter: number // 1: it is her first guild
  secret: Num[] // cleared stages of the realm
  sl_max: Num // highest stage of the trial
  last_tanhe: { remark: number; zhiwu: string } // how the leader has changed, with both names: told once
}

export interface GuildRequests {
  /** Red packets of the guild assembly. */
  CS_ASSEMBLY_HB_MAIN: Inquiry<{ act_id: Num }>
  /** Red-packet ranking. */
  CS_ASSEMBLY_HB_RANK: Inquiry<{ act_id: Num }>
  /** Claim a share of a guild red packet. */
  CS_ASSEMBLY_HB_RECV: {
    act_id: Num
    id: Num // packet
  }
  /** Send a guild red packet. */
  CS_ASSEMBLY_HB_SEND: {
    act_id: Num
    total_num: Num // amount
    people_limit: Num // shares
  }
  /** Gift history. */
  CS_JZSZ_LOG: Inquiry<
    GiftAddress & {
      type: Num // 0 sent, 1 received
      page: Num
    }
  >
  /** State of a gift channel. */
  CS_JZSZ_RANK: Inquiry<
    GiftAddress & {
      act_open_id?: Num // the run whose shop leads there
    }
  >
  /** Collect gifts. */
  CS_JZSZ_RECV: GiftAddress & {
    id?: Num // absent for all
    to_id?: Num // hand games: the challenger
    to_sci?: Num // hand games: the chosen hand
  }
  /** Give gift items to a member. */
  CS_JZSZ_SEND: GiftAddress & {
    to_id: Num
    num?: Num
    item_id?: Num
    self_sci?: Num // hand games: the chosen hand
  }
  /** Outcome of a territory gift. */
  CS_LINGTU_RECV: { id: Num }
  /** A like for what the guild has awakened. */
  CS_UNIONAWAKE_DZ: { type: Num }
  /** And for all that can still be liked. */
  CS_UNIONAWAKE_YJDZ: object
  /** Guild awakening data. */
  CS_UNIONAWAKE_MAIN: Inquiry
  /** Who has awakened most often. */
  CS_UNIONAWAKE_RANK: Inquiry
  /** Claim clan-contest tasks. */
  CS_UNIONJJ_LQAWARD: { act_id: Num; id: Num } | { acty_id: Num; type: Num } // one task, or all of a kind
  /** Hall of fame of an activity. */
  CS_UNIONJJ_MRT: Entrance<{
    act_id?: Num // without it, the server's best
  }>
  /** Clan-contest member details. */
  CS_UNIONJJ_XQ: Inquiry<{
    act_id: Num // 237
  }>
  /** Secret-realm achievement state. */
  CS_UNIONMJ_ACHIVE: Inquiry
  /** Claim secret-realm achievements. */
  CS_UNIONMJ_ACHIVELQ: {
    stage_id: Num
    key_id?: Num // achievement; absent for all
  }
  /** Buy secret-realm keys. */
  CS_UNIONMJ_BUYMJYS: { num: Num }
  /** Secret-realm battle settled. */
  CS_UNIONMJ_FIGHT_JS: {
    stage_id: Num
    damage?: Num
    saodang?: Num // 1: her best fight is repeated
    cishu?: Num // so often
    baoji_num?: Num // critical hits
    die_num?: Num // own losses
    monster_die_num?: Num
    bechaos_num?: Num // own heroes confused
  }
  /** Open a secret-realm boss. */
  CS_UNIONMJ_KAIQI: { stage_id: Num }
  /** Guild secret realm data. */
  CS_UNIONMJ_MAIN: Entrance
  /** Special realm exchange. */
  CS_UNIONMJ_SFDH: { id: Num; num: Num }
  /** Special realm ranking. */
  CS_UNIONMJ_SFRANK: Inquiry<{ type: Num; stage_id: Num }>
  /** Claim a puppet-trial achievement. */
  CS_UNIONPP_AWARD_LQ: { id: Num }
  /** Claim all puppet-trial achievements. */
  CS_UNIONPP_AWARD_YJLQ: {
    type: Num // award tab 1 or 2
  }
  /** Settles a fight against the puppet, or repeats her best one. */
  CS_UNIONPP_FIGHT: {
    type?: Num // 1: once, 2: as often as she can
    damage?: Num
  }
  /** Guild ranking of the puppet trial. */
  CS_UNIONPP_GHRANK: Inquiry
  /** Guild rank award claimed. */
  CS_UNIONPP_GHRANK_LQ: object
  /** Puppet trial. */
  CS_UNIONPP_MAIN: Entrance
  /** Personal puppet-trial ranking of a day. */
  CS_UNIONPP_MYRANK: Inquiry<{
    weekday: Num // 1 to 6
  }>
  /** Day's personal rank award claimed. */
  CS_UNIONPP_MYRANK_LQ: { weekday: Num }
  /** Member details of the puppet trial. */
  CS_UNIONPP_XQING: Inquiry
  /** Signs the guild up for a battle between guilds. */
  CS_UNIONPVP_APPLY: { act_id: Num }
  /** How the guild stands with the conditions of taking part. */
  CS_UNIONPVP_ENTRY: Inquiry
  /** Settles a battle of a season, or repeats her best one against its boss. */
  CS_UNIONPVP_FIGHTJS: WarReport
  /** Asks for a battle against an opponent. */
  CS_UNIONPVP_INFO: WarList & { to_id: Num }
  /** A season of the guild, or its contest. */
  CS_UNIONPVP_MAIN: Inquiry<{ act_id: Num }>
  /** To its opponents: when all of a list are beaten, others come. */
  CS_UNIONPVP_MAIN2: Entrance<WarList>
  CS_UNIONPVP_RANK: Inquiry<{ act_id: Num }>
  /** Sets the captured free. */
  CS_UNIONPVP_RELEASE: { act_id: Num }
  /** Other opponents, for a price. */
  CS_UNIONPVP_SX: WarList
  /** Feeds the guild's beast. */
  CS_UNIONPVP_TW: {
    act_id: Num
    type: Num // 0 once, 1 as often as she can
  }
  /** Who has fed it. */
  CS_UNIONPVP_TWLIST: Inquiry<WarList>
  /** A like in the season's rankings. */
  CS_UNIONPVP_ZAN: LikeInSeason
  /** Battles of a season. */
  CS_UNIONPVP_ZB: Inquiry<WarList & { type: Num }> // by `war_log`
  CS_UNIONPVP_ZBXQ: Inquiry<AskForFight & { act_id: Num }>
  /** Guild task counters. */
  CS_UNIONTL_ACHIEVEMENT: Inquiry
  /** Member details of the guild trial. */
  CS_UNIONTL_CYXQ: Inquiry
  /** Settles a fight in the trial, or repeats her best one. */
  CS_UNIONTL_FIGHT: {
    stage_id: Num
    type?: Num // 1: repeats it
    damage?: Num
  }
  /** Guild trial opened by the leader. */
  CS_UNIONTL_KAIQI: { difficulty: Num }
  /** Claim a guild task. */
  CS_UNIONTL_LQAC: { ach_id: Num }
  /** Claim the damage reward of a trial stage. */
  CS_UNIONTL_LQSHAI: { stage_id: Num }
  /** Claim the clear reward of a trial stage. */
  CS_UNIONTL_LQTQAWARD: { stage_id: Num }
  /** Claim a login-streak day of the trial. */
  CS_UNIONTL_LXDL_LQ: { day: Num }
  /** Guild trial data. */
  CS_UNIONTL_MAIN: Entrance
  /** Damage ranking of a trial stage. */
  CS_UNIONTL_SHAIRANK: Inquiry<{
    page: Num
    stage_id: Num
    type: Num // 1
  }>
  /** Claim the daily guild award. */
  CS_UNIONTL_SIGN: object
  /** Sugar exchange. */
  CS_UNIONTL_SUGAR_DH: { id: Num; num: Num }
  /** Sugar exchange list. */
  CS_UNIONTL_SUGAR_DHINFO: Inquiry
  /** All her sugar is fed. */
  CS_UNIONTL_SUGAR_FEED: object
  /** Sugar fed by kind. */
  CS_UNIONTL_SUGAR_JX: { item_id: Num; num: Num }
  /** Sugar ranking. */
  CS_UNIONTL_SUGAR_PH: Inquiry
  /** Trial stage rewards claimed. */
  CS_UNIONTL_YJLQ: {
    type: Num // 1 for fallen bosses, 2 for blows
  }
  /** Accept an applicant. */
  CS_UNION_AGREE: { apply_id: Num }
  /** Guild assembly data. */
  CS_UNION_ASSEMBLY: Inquiry<{
    act_id: Num // schedule id
  }>
  /** Found a guild. */
  CS_UNION_BUILD: {
    name: string
    logo: Num // badge
    content: string // notice
  }
  /** Withdraw a guild application. */
  CS_UNION_CHEXIAO: { gh_id: Num }
  /** Donate to a guild level track. */
  CS_UNION_DONATE: {
    type: Num // track id
    juanx: Num // donation kind
    num?: Num // item count or empty
  }
  /** Donation state. */
  CS_UNION_DONATE_INFO: Inquiry
  /** Change the guild badge frame. */
  CS_UNION_FRAME: { frame_id: Num }
  /** Change the guild announcement. */
  CS_UNION_GONGGAO: { content: string }
  /** Ask whether the player is in a guild. */
  CS_UNION_INIT: Entrance
  /** Quick join a guild. */
  CS_UNION_KSJR: object
  /** Change how others join. */
  CS_UNION_KIND: { kind: Num }
  /** Change the guild badge. */
  CS_UNION_LOG: {
    logo: Num // badge id
  }
  /** Guild information; opens the guild. */
  CS_UNION_MAIN: Entrance<{
    act_id?: Num // from the season screens only
  }>
  /** Guild member list. */
  CS_UNION_MLIST: Inquiry
  /** Leave or dissolve the guild. */
  CS_UNION_QUIT: object
  /** Ten random guilds. */
  CS_UNION_RANDTEN: Inquiry
  /** A page of the guild ranking. */
  CS_UNION_RANK: Inquiry<{
    page?: Num // absent for the first
  }>
  /** Refuse an applicant. */
  CS_UNION_REFUSE: { apply_id: Num }
  /** Refuse all applicants. */
  CS_UNION_REFUSES: object
  /** Rename the guild. */
  CS_UNION_RENAME: { name: string }
  /** Member appointed to an office. */
  CS_UNION_RENMING: {
    to_id: Num
    type: Num // the new office
  }
  /** Guild log. */
  CS_UNION_RIZHI: Inquiry
  /** Search guilds by name. */
  CS_UNION_SEARCH: Inquiry<{ name: string }>
  /** Apply to a guild. */
  CS_UNION_SHENQ: { gh_id: Num }
  /** Guild shop. */
  CS_UNION_SHOP: Inquiry
  /** Purchase in the guild shop. */
  CS_UNION_SHOP_DH: { id: Num }
  /** New offers in the guild shop. */
  CS_UNION_SHOP_FRESH: object
  /** Applicants of the guild. */
  CS_UNION_SQLIST: Inquiry
  /** Impeach the guild leader. */
  CS_UNION_TANHE: object
  /** Remove a member. */
  CS_UNION_TIREN: { to_id: Num }
  /** Permission to send a one-key message to members. */
  CS_UNION_YJSL: object
}

export interface GuildReplies {
  SC_ASSEMBLY_HB_MAIN: { state: Said<typeof packets_look>; data: GuildPacket[] }
  SC_ASSEMBLY_HB_RANK: {
    sendRankDatas: (GuildFace & { rank: number; send_num: number })[]
    getRankDatas: (GuildFace & { rank: number; get_num: number })[]
  }
  SC_ASSEMBLY_HB_RECV: {
    state: packet_opened
    id?: number // of the packet that she has opened, with all who have
    all_info?: PacketGiver[]
    data?: GuildPacket // one that was empty, or that she had opened before
  }
  SC_ASSEMBLY_HB_SEND: { state: packet_sent; red_info: PacketSlip }
  SC_JZSZ_LOG: { state: Said<typeof plain_outcome>; data: GiftRecord[]; total: number }
  SC_JZSZ_RANK: {
    state: gift_listing
    secret: number
    act_id: number
    has_give: number[] // whom she has given to today
    can_get: (GiftRecord | DuelEntry)[] // gifts that wait for her; games that wait for her hand
    can_get2: DuelEntry[] // games whose prize waits
    score: { user_id: number; num: number }[]
  }
  SC_JZSZ_RECV: {
    state: taking
    secret: number
    back: number[][] // [list of collected ids]
    to_sci: number
    self_sci: number
    is_suc: number
    get_time: number
  }
  SC_JZSZ_SEND: { state: giving }
  SC_LINGTU_RECV: {
    state: Said<typeof social.hand_game_result>
    id: number
    to_sci: number
    self_sci: number
    is_suc: number
  }
  SC_UNIONAWAKE_DZ: { state: awakening_like; type: number }
  SC_UNIONAWAKE_YJDZ: { state: awakening_likes; type: number[] }
  /** Each field is a map by the `type` of GHJXHERO. */
  SC_UNIONAWAKE_MAIN: {
    state: Said<typeof error_code>
    family_like_num: Record<string, { num: number; is_like: number }>
    hero_awaken_sum: Record<string, number>
    user_awarken_list: Record<string, AwakenedBest[]>
    curr_user_awarken_list: Record<string, number> // hers
  }
  /** Likewise. */
  SC_UNIONAWAKE_RANK: { state: Said<typeof error_code>; user_awarken_list: Record<string, AwakenedMember[]> }
  SC_UNIONJJ_LQAWARD: { state: contest_claim; lq: number[] }
  /** The best of the last contest, and how often she has liked somebody of them today. */
  SC_UNIONJJ_MRT: {
    state: Said<typeof hall_look>
    data: SeasonPlace[]
    like_num: { num: number }
    server?: SentServer[] // that take part, where it is one of several servers
  }
  SC_UNIONJJ_XQ: { state: Said<typeof contest_look>; data: ContestMember[] }
  SC_UNIONMJ_ACHIVE: {
    state: Said<typeof guild.guild_look>
    has_lq: number[] // claimed achievements
    my: { stage_id: number; type: number; num: number }[]
    data: { stage_id: number; has_battle: number; sum_kill: number; rank: { user_id: number }[] }[]
  }
  SC_UNIONMJ_ACHIVELQ: { state: realm_claim; stage_id: number; key_id: number | number[] }
  SC_UNIONMJ_BUYMJYS: { state: key_purchase }
  SC_UNIONMJ_FIGHT_JS: {
    state: realm_fight
    stage_id: number
    damage: number
    res_hp: number // what the boss has left
    saodang: number
    cishu: number
    awards_show?: Award[][] // of each fight against a special boss
    awards_show_extra?: (Award & { sc_id: number })[][] // what her heroes add, with the hero
  }
  SC_UNIONMJ_KAIQI: { state: realm_opening; data: RealmBoss }
  SC_UNIONMJ_MAIN: {
    state: Said<typeof guild.guild_look>
    data: RealmBoss[]
    hasbuy: number // keys bought today
    max_damage: number // best blow of the guild
    gh_awake_data: Record<string, Record<string, number>> // stars by member and hero
    secret_damage_max: { stage_id: number; damage: number }[]
  }
  SC_UNIONMJ_SFDH: { state: realm_exchange; id: number; num: number }
  SC_UNIONMJ_SFRANK: { state: Said<typeof guild.ranking_look>; type: number; rank: RealmPlace[] }
  SC_UNIONPP_AWARD_LQ: { state: puppet_claim; id: number }
  SC_UNIONPP_AWARD_YJLQ: { state: puppet_claims; lq: number[] }
  SC_UNIONPP_FIGHT: {
    state: puppet_fight
    type: number // as asked; 0 for a fight that was fought
    num: number // fights left to her
    gh_res: number // and to the guild
    damage: number // of each fight, in units of `WLM_DMG`
    awards_show: Award[][] // of each fight
  }
  SC_UNIONPP_GHRANK: { state: Said<typeof guild.ranking_look>; data: RealmPlace[] }
  SC_UNIONPP_GHRANK_LQ: { state: puppet_guild_claim }
  /** Damage is in units of `WLM_DMG`. */
  SC_UNIONPP_MAIN: {
    state: Said<typeof guild.ranking_look>
    hero_id: number | number[] // rows of WL_BUFF: who has these heroes deals more today
    num_res: number // fights left to her
    gh_res: number // and to the guild
    personal_damage: number // points
    gh_damage: number // points
    max_damage: number
    personal_all_num: number // her fights today
    awards_lq: number[] // achievements that she has claimed today
    has_lq: Record<number, number> // 1 for each day whose award she has; Monday is 0
    rank_lq: number // 1: she has the award of the guild's place
    donate_sum: number // what the sugar pot holds
    donate_data: { item_id: number; num: number }[] // the sugar that she has put in
  }
  SC_UNIONPP_MYRANK: {
    state: Said<typeof guild.puppet_day>
    weekday: number
    data: TrialPlace[]
    gh_today_num: number // fights of the guild on that day
    my_rank: number
    my_damage: number
  }
  SC_UNIONPP_MYRANK_LQ: { state: puppet_day_claim; weekday: number }
  SC_UNIONPP_XQING: { state: Said<typeof guild.ranking_look>; data: TrialPlace[] }
  SC_UNIONPVP_APPLY: { state: sign_up }
  SC_UNIONPVP_ENTRY: { union_pp_num: number } // members who have fought the puppet this week
  SC_UNIONPVP_FIGHTJS: WarSettlement
  /** What her opponent fights with is `combatData`, or the answer itself. */
  SC_UNIONPVP_INFO: { state: war_duel; combatData?: CombatRecord } & Record<string, Num | CombatRecord>
  /** How she and her guild stand. */
  SC_UNIONPVP_MAIN: {
    state: war_state
    /** Only of a guild that takes part: its points, its seals, and what its beast has learned. */
    ghData?: { num: number; yinzhao_num: number; beast_exp: number; beast_skill_exp: number }
    personData: { num: number; yinzhao_num: number; max_damage: number; success_num: number; fail_num: number }
    gh_wake_data: Row // stars of the season's hero, by member
    war_list: SentServer[]
    ex_data: Exchanged[]
    user_today_feed_num: number // meals that she has given the beast today
    userFeedTotal: number // experience that it has from her by food
    userFeedTotal2: number // and by lessons
    /** Her duels, her new lists of opponents and her battles against the boss, today. */
    challenge_data: WarCount
    refresh_data: WarCount
    pve_challenge_data: WarCount
    /** The same for the beast's lessons, where these are counted by themselves. */
    new_pvp_challenge_data: WarCount
    new_pvp_refresh_data: WarCount
    jzjj_lq: number[] // tasks of the contest whose award she has
    num: number // seats for the captured
    is_pve: number // 1: once they were taken she has fought the boss
    finishPvp: Rival[] // the captured
    is_first: number // 1: she has never been there
    isSpecialStatus: number // 1: her guild does not fight in this one, and only sees its rankings
  }
  /**
   * The opponents of the list that she has asked for. `bx_level` is their place among those of that list, from 0 on; of
   * those who hide it is how often they count.
   */
  SC_UNIONPVP_MAIN2: {
    state: war_entry
    pvp_data: Rival[]
    gh_info: WarGuild & { gh_wake_data?: Row } // the guild that stands against hers; its stars may have either name
    self_gh_info: WarGuild
  }
  SC_UNIONPVP_RANK: {
    state: war_ranking
    personalListMsg: SentPlace[]
    familyListMsg: SentGuild[]
    damageListMsg: SentPlace[]
    own: SeasonOwn
    likeNum?: NonNullable<SentLists['likeNum']>
  }
  SC_UNIONPVP_RELEASE: {
    state: war_release
    awards: Award[] // what each of the captured has left
  }
  SC_UNIONPVP_SX: { state: war_renewal; data: Rival[]; pvp_refresh_data: WarCount } // as above
  SC_UNIONPVP_TW: {
    state: war_meal
    user_today_feed_num: number
    cost_num: number // meals of this time
    beast_exp: number
  }
  SC_UNIONPVP_TWLIST: { state: Said<typeof guild.keepers_list>; userFeedList: BeastKeeper[] }
  SC_UNIONPVP_ZAN: Omit<SeasonLike, 'state'> & { state: war_like }
  SC_UNIONPVP_ZB: { data: Fight[] }
  SC_UNIONPVP_ZBXQ: StoredFight
  SC_UNIONTL_ACHIEVEMENT: {
    state: Said<typeof plain_outcome>
    has_sign: number // 1: today's gift has been taken
    lq: number[] // claimed ids
    data: Record<
      'sign_num' | 'tili_num' | 'coin_num' | 'diamond_num' | 'jx_num' | 'shilian' | 'xunbao' | 'zhaojian' | 'feizi',
      number
    >
    max_damage: number
    hero_sl_num: number
    hero_sl_damage: number
  }
  SC_UNIONTL_CYXQ: { state: Said<typeof plain_outcome>; data: TrialPlace[] }
  SC_UNIONTL_FIGHT: {
    state: trial_fight
    stage_id: number
    type: number // 1: her best fight was repeated
    damage: number
    round: number // rounds of the fight
    res_hp: number // what the boss has left
    num: number // fights left to her
    mid_jl: Award[] // what the awakening of a hero has added
  }
  SC_UNIONTL_KAIQI: { state: trial_opening; difficulty: number }
  SC_UNIONTL_LQAC: { state: task_claim; ach_id: number }
  SC_UNIONTL_LQSHAI: { state: trial_claim }
  SC_UNIONTL_LQTQAWARD: { state: trial_claim }
  SC_UNIONTL_LXDL_LQ: { state: streak_claim; day: number; num: number }
  SC_UNIONTL_MAIN: {
    state: trial_state
    difficulty: number
    stage_id: number // the boss that stands
    boss_hp: number
    num: number // fights left to her
    no_battle: number // 1: she has joined today
    max_damage: number // her best
    shilian_num: number // her fights
    has_damage: number[] // stages that she has struck
    lq: { 1: number[]; 2: number[] } // stages whose awards she has: for the fallen boss, and for her blows
  }
  SC_UNIONTL_SHAIRANK: {
    state: Said<typeof guild.trial_places>
    damage_rank: { page: number; total: number; damage: TrialPlace[] }
    boss_id: number // the boss that stands
    res: number // what it has left
  }
  SC_UNIONTL_SIGN: { state: daily_gift }
  SC_UNIONTL_SUGAR_DH: {
    state: Said<typeof error_code>
    need: Award[] // what it has cost
    id: number
    num: number
  }
  /** Damage is in units of `WLM_DMG`. */
  SC_UNIONTL_SUGAR_DHINFO: { state: Said<typeof error_code>; datas: SugarWare[]; damage: number }
  SC_UNIONTL_SUGAR_FEED: {
    state: Said<typeof error_code>
    need: Award[] // what was fed
    jiazubi: number // guild coins now
    addExp: number
  }
  SC_UNIONTL_SUGAR_JX: {
    state: feeding
    item_id: number
    cost_num: number // how many of it she has left
    num: number
    jiazubi: number // guild coins now
  }
  SC_UNIONTL_SUGAR_PH: { state: Said<typeof guild.ranking_look>; data: SugarGift[] }
  SC_UNIONTL_YJLQ: {
    state: trial_claim
    type: number // 1 for fallen bosses, 2 for blows
    lq_stage: number[]
  }
  SC_UNION_AGREE: { state: Said<typeof guild.acceptance>; apply_id: number }
  SC_UNION_ASSEMBLY: Pick<ActivityReplies['SC_146_MAIN'], 'gift_buy' | 'userPayMsg'> & {
    state: Said<typeof assembly_look>
    gh_pay_total: number // what all members have paid
    totalNum: number // members
    wish_pick_data: { award_select: number[] }
  }
  SC_UNION_BUILD: { state: Said<typeof guild.founding> }
  SC_UNION_CHEXIAO: { state: Said<typeof guild.withdrawal> }
  SC_UNION_DONATE: {
    state: Said<typeof guild.donating>
    type: number // the track
    jiazubi: number // guild coins now
    myinfo: { count: number; lj_hy: number }
    gh_up: Record<string, number> // what has changed: "exp" with the track's number
  }
  SC_UNION_DONATE_INFO: {
    state: Said<typeof plain_outcome>
    jiazubi: number
    has_jx: number // donations today
    gh_info: Record<string, number> // "exp1" to "exp15", and "level", that of the guild
  }
  SC_UNION_FRAME: { state: Said<typeof guild.frame_change>; frame_id: number }
  SC_UNION_GONGGAO: { state: Said<typeof guild.notice_change>; content?: string } // where it stands otherwise than she wrote it
  SC_UNION_INIT: { state: Said<typeof plain_outcome> }
  SC_UNION_KSJR: { state: Said<typeof guild.quick_joining> }
  SC_UNION_KIND: { state: Said<typeof plain_outcome> }
  SC_UNION_LOG: { state: Said<typeof guild.badge_change>; logo: number }
  SC_UNION_MAIN: GuildReply
  SC_UNION_MLIST: { state: Said<typeof plain_outcome>; data: GuildMember[] }
  SC_UNION_QUIT: {
    state: Said<typeof guild.departure>
    disband: number
    autoBuy?: { is_open: number; allId: string } // what the guild's shop bought by itself
  }
  SC_UNION_RANDTEN: { state: Said<typeof plain_outcome>; data: GuildEntry[] }
  SC_UNION_RANK: {
    page: number
    total: number
    paiming: number // place of the player's own guild
    act_num: number // and its activity
    data: GuildEntry[]
  }
  SC_UNION_REFUSE: { state: Said<typeof guild.refusal>; apply_id: number }
  SC_UNION_REFUSES: { state: Said<typeof guild.refusal> }
  SC_UNION_RENAME: { state: Said<typeof guild.renaming>; name: string }
  SC_UNION_RENMING: {
    state: Said<typeof guild.appointment>
    type: number // new office
  }
  SC_UNION_RIZHI: { state: Said<typeof plain_outcome>; data: GuildEvent[] }
  SC_UNION_SEARCH: { state: Said<typeof plain_outcome>; data: GuildEntry[] }
  SC_UNION_SHENQ: { state: Said<typeof guild.application>; gh_id: number }
  SC_UNION_SHOP: Stock & { state: Said<typeof plain_outcome> }
  SC_UNION_SHOP_DH: Pick<Stock, 'goumai'> & { state: Said<typeof guild.purchase> }
  SC_UNION_SHOP_FRESH: Stock & { state: Said<typeof guild.purchase> }
  SC_UNION_SQLIST: { state: Said<typeof plain_outcome>; data: GuildMember[] }
  SC_UNION_TANHE: {
    state: Said<typeof guild.impeachment>
    tihuan: number // new leader's id
    huizhang_name: string
    tihuan_name: string
  }
  SC_UNION_TIREN: { state: Said<typeof guild.removal>; to_id: number }
  SC_UNION_YJSL: { state: Said<typeof guild.letter>; host_chat: number }
}
