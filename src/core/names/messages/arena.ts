import type { Awakenings } from '#core/tools/support'
import type { brawl_aid, item_use, summons } from '#pvp/state/brawl_rules'
import type { day_fight } from '#pvp/state/day_rules'
import type * as pvp from '#pvp/state/outcomes'
import type { palace_fight } from '#pvp/state/palace_rules'
import type { god_duel, raid_fight } from '#pvp/state/raid_rules'
import type { Raid } from '#pvp/state/raids'
import type { ContestRival, Rival } from '#pvp/state/rivals'
import type { SeasonList, season_like } from '#pvp/state/season_lists'
import type { shop_sale } from '#pvp/state/shop_rules'
import type { streak_claim } from '#pvp/state/streak_rules'
import type { support_given } from '#pvp/state/support_rules'
import type { healing, revival, talent_lesson } from '#pvp/state/wounded'
import type { error_code, plain_outcome } from '../outcomes'
import type {
  Award,
  CombatRecord,
  Counts,
  Entrance,
  Inquiry,
  ItemCount,
  Num,
  Open,
  Row,
  Said,
  SentServer,
} from './fields'
import type { PlayerCard, Ranked } from './player'
import type { SentWave } from './stage'

/** A place in a season's ranking. The best are seen as they are dressed. */
export interface SeasonPlace extends Ranked {
  gh_name: string
  sid_name?: string // her server
  like_num?: Num
  clothes?: Rival['clothes']
  is_own?: number // 1: the player's own
  declare?: string // what she says to her challengers
  type?: number // 2: a player
}

/** A guild in such a ranking. */
export interface SeasonGuild {
  gh_id: number
  gh_name: string
  gh_logo: number
  frame_id: number
  gh_sid_name: string // its server
  rank: number
  point: number
  like_num?: Num
  is_own?: number // 1: the player's own
}

/** Such places as the arenas' servers send them. */
export interface SentPlace extends Omit<SeasonPlace, 'point'> {
  likeTotal?: number // in place of `like_num` in the duel season
  first_count?: number // how often she has led the arena between servers
  total_num: number // points or damage
  asura_score?: number // in its place where the season is over
  bw_score?: number
}
export interface SentGuild extends Omit<SeasonGuild, 'point'> {
  total_num: number
}

/** A place on a ranked ladder. */
export interface LadderPlace extends Omit<PlayerCard, 'gonghui_name'> {
  type: number // kind of player, sent back with every question about her
  rank: number
  sid_name: string
  gh_name?: string
  clothes: Rival['clothes']
  opposite_name?: string // whom her title names beside her
  huizhang_exp?: number // experience of her badge
  declare?: string
  likeTotal?: number
  todayLike?: number // 1: the player has liked her today
}

/** A row of its whole ranking. */
export interface LadderRank extends LadderPlace {
  query: number // how strong she is
}

/** How she stands in the contest between servers. */
interface ContestStanding {
  num: number // her points
  challenge_num: number // battles fought today
}

/** Somebody whom she may challenge there. */
interface SentContestRival extends Omit<ContestRival, 'to_id'> {
  user_id: number
  type: number // kind of player, sent back with every question about her
}

/** The best of a ladder, and what the player tells them. */
interface LadderTop {
  paiming: LadderPlace[]
  myDeclare: string
}

/** Likes that she has given today, by the kind of list. */
export type Likes = Record<string, { num?: number }>

/** What a season counts for her, and for her guild. */
export interface SeasonOwn {
  rank?: number // where the list does not reach down to her
  my_num?: number // points
  my_num2?: number
  max_damage?: number
  pve_num?: number
  num?: number
  xj_num?: number
  gh_name?: string // absent without a guild
  gh_num?: number
  logo?: number
  frame_id?: number
}

/** The rankings of a season. */
export interface SeasonLists {
  user_rank?: SeasonPlace[]
  gh_rank?: SeasonGuild[]
  damage_rank?: SeasonPlace[]
  pve_rank?: SeasonPlace[]
  kfjjc_jhrank?: SeasonPlace[] // of the challengers
  own?: SeasonOwn
  likeNum?: Likes
}

export interface SentLists extends Omit<SeasonLists, SeasonList> {
  user_rank?: SentPlace[]
  gh_rank?: SentGuild[]
  damage_rank?: SentPlace[]
  pve_rank?: SentPlace[]
  kfjjc_jhrank?: SentPlace[]
}

/** A like for a player or a guild on a season's podium. */
export interface LikeInSeason {
  target_id: Num
  id: Num // the same
  type: Num // which of its lists, from 1 on
  act_id: Num
}

export interface SeasonLike {
  state: season_like
  target_id: number
  type: number
  num: number // likes that she has given in that list today
  like_num: number
}

/** How many coins of an arena she has: each has its own name for them. */
interface ArenaCoins {
  wuxun?: number
  phoenixCoin?: number
  nwsCoin?: number
  gxCoin?: number
}

/** The day's offers in the shop of an arena. */
export interface ShopStock extends ArenaCoins {
  wupin: number[] // ids of the rows on offer
  goumai: number[] // how often the one at each place was bought
  has_buy: number // refreshes made today
  autoBuy?: { is_open: Num; allId: string } // with the first answer
}

/** New offers there, or none because she has too little gold. */
export interface ShopRenewal extends ShopStock {
  state: Said<typeof plain_outcome>
}

/** A purchase there. */
export interface ShopSale extends ArenaCoins {
  state: shop_sale
  goumai?: number[] // how often the one at each place was bought
  elf_id?: number // the spirit that she has bought
}

/** The other one of a battle. Some logs name her server, and leave it to the battle to say who she is. */
export type Opponent = Partial<Pick<PlayerCard, 'name' | 'level' | 'vip' | 'avatar' | 'noble_id' | 'grade_id'>> & {
  sid_name?: string
  gh_name?: string
}

/** A battle between players, as their logs have it. */
export interface Fight {
  id: number
  user_id: number // who attacked
  to_id: number // who was attacked
  sl: number // 2 the attacker won, 1 she lost, 3 its time ran out
  gaibian: number // places that the player has won or lost by it
  time: number
  playback: number // from 5 on it can be seen again
  rank: number
  type: number
  sid?: number // where the other one plays
  info?: Opponent | undefined
  is_cross?: Num // 1 for one between servers, where the log has both
}

/** What she has exchanged in a season's shop. */
export interface Exchanged {
  ex_id: number // a row of ZXSYCHANGE
  num: number
}

/** The end of a battle on a ladder. */
interface LadderReport {
  to_id: Num
  sl: string // "succ" for a win
  detail?: string // the battle, to be seen again
}

interface ClaimedAchievements {
  state: Said<typeof pvp.place_prize>
  arr_chi: number[] // all that she has claimed by now
}

/** Asks for what is stored of a battle. */
export interface AskForFight {
  id: Num // log entry
  again?: Num // 1: to see it again, 2: as its defender, else its detail, with 3 as its defender
}

/** What is stored of a battle between players. */
export interface StoredFight {
  state: Said<typeof pvp.kept_fight>
  id: number
  type: number // arena kind
  is_cross?: number
  detail?: Row | string | undefined // as its scene keeps it, or its JSON; `lzw` holds a packed one
}

/** The season of the palaces, as several of its answers tell it. */
export interface PalaceNews {
  is_open?: number // 1: it runs
  is_clean?: number // 1: its results are being settled
  is_show?: number // 1: they are shown
  palace_info: Record<string, { gh_id: number; gh_name: string }> // who holds all of a palace
  current_palace?: number // hers; absent or 0 without a seat
  has_occupation?: number // 1: her guild holds all of it
}

/** What a god has learnt. */
export interface GodTalent {
  god_id: number
  skill_type: number
  num: number // its level
}

/** The wave of the day, and what she has done today by day and by night. */
export interface SentDay extends SentWave {
  pvp_num: number // duels by night
  mf_pvp_refresh_num: number // lists of opponents that she got for nothing
  hf_pvp_refresh_num: number // and those that she has paid for today
}

/** What has changed of that: nothing new has no value. */
export interface DayNews {
  round_num?: number | null
  wave_num?: number | null
  boss_hp?: readonly number[]
  boss_damage?: number | null
  wave_is_ok?: number | null
  pve_num?: number | null
  pvp_num?: number | null
  mf_pvp_refresh_num?: number | null
  hf_pvp_refresh_num?: number | null
}

/** A stage at which her gods fight. */
export interface SentStage {
  step_id: number // its level
  blood: number[] // what the boss and its guards have left
  revive_flag: number // 1: they gather their strength
  revive_time: number // until then
}

/** One of her gods, and the life that it has left. */
export interface SentGod {
  god_id: number
  hp: number
  max_hp: number
}

export interface GodsTold {
  god_info: SentGod[]
  num: number // points
  revive: number // revivals today
}

/** An opponent with her gods. */
export interface SentGodRival extends Rival {
  to_god_blood: Counts // the life that each of them has left, by its number
  to_god_max_blood: Counts
}

/** Battles of her gods that she has won and lost. */
interface Duelled {
  succ: number
  fail: number
}

/** Boons on offer: their kinds, or records of them. */
export type SentBoons = readonly (number | { type: number })[]

/**
 * How she stands in an event in which its own heroes duel for her. In the trial of the duel season that is one, and what he
 * has left is a number; in the brawl two do, and what both have is a text, joined by "|".
 */
export interface SentDuellist {
  zhanli: number // with which they fight
  hp: Num // percent left
  anger: Num // energy that they bring into the next duel
  revive_num: number // revivals today
  num: number // points
  add_num?: number // on the way to the next boon
  add_data?: Counts // levels of her boons, by their kinds
  att_type?: SentBoons // of which she has to choose one now
  yukui_id?: number // puppet summoned for the next duel, 0: none
  tp_set?: item_use // what she brings into the brawl
  hx_set?: item_use
  st_set?: item_use
}

/** Somebody whom they may meet, with the same heroes. */
export interface SentDuelRival extends Omit<Rival, 'to_id' | 'state' | 'frame_id'> {
  frame_id?: number | { frame_id: number } // round her head
  type?: number // 1: a player, whose record is there
  state: Num // percent left
  anger: Num
  hero_form1?: number // stars of his forms
  hero_form2?: number
  hero_form3?: number
  add_data?: Counts // levels of boons, by their kinds
  combatData?: { query: { hero_info: { did: number; keepsake_star: number } }[] }
}

/** Her duels in the asura arena. */
interface AsuraDuels {
  success_num: number // today
  fail_num: number
  total_success: number // in the whole season
  act_id?: number
  step?: number
  other_hb?: number
}

/** A seat in a palace: a player, or its guard. */
export interface PalaceSeat {
  position: number
  type: number // 1 a guard, 2 a player
  info?: SeatHolder // of a player
}

interface SeatHolder {
  user_id: number
  name: string
  level: number
  avatar: number
  frame_id: number
  vip: number
  noble_id: number
  grade_id: number
  sid_name: string
  gh_name: string
  protected_time: number // nobody may challenge her until then
}

interface PalaceSeats {
  state: Said<typeof pvp.palace_entry>
  palace_id: number
  info: {
    position_List: PalaceSeat[]
    my_position?: number // hers in her palace
  }
}

/** Names a seat, and who was seen there. */
interface Chair {
  palace_id: Num
  position: Num
  type: Num // 1 a guard, 2 a player
  to_id: Num // of a guard her palace
}

/** Her challenger in the season of the palaces. */
export interface Challenger {
  level: number
  hp: number
  num: number // points
  succ_fail: { succ: number; fail: number }
  refresh_num: number // new lists bought today
  revive: number
}

/** Somebody who supports her guild. */
export interface Supporter extends PlayerCard {
  num: number // how often
  state: number // 1: she has left the guild
  zhiwu: number // her office
}

/** Names a fighter who keeps her wounds. */
interface Patient {
  act_id: Num // of the event
  god_id?: Num // absent where she has only one
}

interface Restored {
  up: {
    hp: number // she has now
    revive?: number // how often the player has revived somebody
  }
  need: Award[] // what that has cost
}

export interface ArenaRequests {
  /** Login-streak claim of the asura and day-and-night arenas. */
  CS_ASURA_DAILY_LQ: {
    type: Num // 0 asura, 1 day-and-night
    day: Num
  }
  /** Like on the rankings of acts 177, 181 and 189. */
  CS_ASURA_DIANZAN: LikeInSeason
  /** First entry into the asura war zone. */
  CS_ASURA_FIRST: {
    zhanli: Num // main team power
  }
  /** Asura kill reward claimed. */
  CS_ASURA_LQ: object
  /** Asura arena data. */
  CS_ASURA_MAIN: Entrance
  /** Ranking of an arena season. */
  CS_ASURA_PH: Inquiry<{
    act_id?: Num // by default the asura arena's
  }>
  /** Asura boss-stage challenge starts. */
  CS_ASURA_PVE: object
  /** Sweep of the asura boss stages. */
  CS_ASURA_PVEYJ: object
  /** Asura boss-stage battle settled. */
  CS_ASURA_PVE_JS: { kills: Num }
  /** Asura versus match found. */
  CS_ASURA_PVP: object
  /** Battle log of the asura arena. */
  CS_ASURA_PVPZB: Inquiry
  /** Battle detail of the asura arena. */
  CS_ASURA_PVPZBXQ: Inquiry<
    AskForFight & {
      act_id: Num // schedule id of activity 177
    }
  >
  /** Asura versus battle settled. */
  CS_ASURA_PVP_JS: {
    to_id: Num
    sl: string // "succ" for a win
    detail?: string // the battle, to be seen again
  }
  /** Shop of the asura and later arenas. */
  CS_ASURA_SHOP: Inquiry<{
    type?: Num // absent asura, 1 day-and-night, 2 act 189, 3 guild brawl
  }>
  /** Purchase in the asura shop. */
  CS_ASURA_SHOP_DH: { id: Num }
  /** Duel boon chosen. */
  CS_DX_BUFF: {
    act_id: Num
    type: Num // its kind
  }
  /** Who has fallen in the duels may fight on. */
  CS_DX_FH: {
    act_id: Num // 249, or the brawl's activity
    seat?: Num // which of her heroes in the brawl
  }
  /** Duel settled. */
  CS_DX_JS: {
    act_id: Num
    pvp_id: Num // opponent of the list
    self_hp: Num // what her hero has left, in percent; of two joined by "|"
    other_hp: Num // the same of the opponent's
    anger: Num // energy
    toAnger: Num
  }
  /** Duel trial or brawl data. */
  CS_DX_MAIN: Entrance<{
    act_id: Num // 249, or the brawl's activity
  }>
  /** Duel ranking. */
  CS_DX_PH: Inquiry<{ act_id: Num }>
  /** Boss challenge of the duel trial. */
  CS_DX_XJFIGHT: {
    type: Num // 1: her best one is repeated
    num?: Num // so often
    damage: Num // of the battle, or of her best one
  }
  /** Like on the duel ranking. */
  CS_DX_ZAN: {
    to_id: Num
    act_id: Num
    type: Num // 1 duel, 3 boss trial
  }
  /** How her gods stand, and whom they may meet. */
  CS_HSQX_MAIN: Inquiry
  /** Start a god fight. */
  CS_HSQX_BATTLE: { to_id: Num }
  /** God fight settled. */
  CS_HSQX_FIGHT_JS: {
    to_id: Num
    sl: string // "succ" for a win
    gods: string // what each of her own has left, in percent, joined by "|"
    blood: string // the same of the opponent's
  }
  /** Other opponents for her gods. */
  CS_HSQX_FRESH: object
  /** A battle on the cross-server tab starts. */
  CS_JJCKF_FIGHT: {
    pvp_id: Num // opponent of the list
  }
  /** Cross-server tab battle settled. */
  CS_JJCKF_FIGHT_JS: {
    sl: string // "succ" for a win
    pvp_id: Num // opponent
    detail: string // the battle, to be seen again
  }
  /** Cross-server tab of the classic arena. */
  CS_JJCKF_MAIN: Inquiry
  /** Ranking of the cross-server tab. */
  CS_JJCKF_RANK: Entrance
  /** Claim an arena achievement. */
  CS_JJC_CJLQ: {
    type: Num // 1 classic, 2 empress
    award_id: Num
  }
  /** Claim all arena achievements. */
  CS_JJC_CJYJLQ: {
    type: Num // 1 classic, 2 empress
  }
  /** Arena cooldown cleared. */
  CS_JJC_CLEAR_CD: {
    arena: Num // 1 classic, 2 empress
    type: Num // 1 for gold, 2 for arena coins
  }
  /** Classic arena challenge starts. */
  CS_JJC_FIGHT: { to_id: Num }
  /** Classic arena battle settled. */
  CS_JJC_FIGHT_CHECK: LadderReport
  /** Classic arena data. */
  CS_JJC_FRESH: Inquiry
  /** New opponents of the classic arena. */
  CS_JJC_FRESH2: {
    rank: Num // own rank
  }
  /** Battle snapshot of an arena opponent. */
  CS_JJC_INFO: Inquiry<{
    to_id: Num
    type: Num
    act_team_id?: Num // lineup id, act 249 and 273 only
    look?: Num // 1: to see her lineup, 2: only how strong it is; else to challenge her
    pvp_id?: Num // her place among the opponents of the cross-server tab
    act_id?: Num // the season of that tab
  }>
  /** Battle log of the classic arena. */
  CS_JJC_LOG: Inquiry<{
    is_cross?: Num // 1 on the cross-server tab, else absent
  }>
  /** Ranking of the classic arena. */
  CS_JJC_PAIHANG: Inquiry
  /** Claim a rank reward of the classic arena. */
  CS_JJC_PMLQ: { award_id: Num }
  /** Shop of the classic arena. */
  CS_JJC_SHOP: Inquiry
  /** Purchase in the classic shop. */
  CS_JJC_SHOP_DH: { id: Num }
  /** New offers in the shop of an arena. */
  CS_JJC_SHOP_FRESH: {
    kind: Num // of the shop
  }
  /** Arena challenge items used. */
  CS_JJC_USE: { item_id: Num; num: Num }
  /** Battle detail of the classic arena. */
  CS_JJC_XIANGQING: Inquiry<
    AskForFight & {
      is_cross: Num // 1 cross-server tab, else 0
    }
  >
  /** Set the declaration of the classic arena. */
  CS_JJC_XUANYAN: { declare: string }
  /** Fight all remaining arena challenges. */
  CS_JJC_YJTZ: {
    type: Num // 1 classic, 2 empress
  }
  /** Like on the classic arena podium. */
  CS_JJC_ZAN: { to_id: Num; type: Num }
  /** First entry into the day-and-night arena. */
  CS_KFJJC3_FIRST: object
  /** Quick fights of the day-and-night arena. */
  CS_KFJJC3_KSTZ: { round_num: Num; wave_num: Num; num: Num }
  /** Open the chest of a beaten opponent. */
  CS_KFJJC3_LQ: { pvp_id: Num }
  /** Day-and-night arena data. */
  CS_KFJJC3_MAIN: Entrance
  /** Ranking of the day-and-night arena. */
  CS_KFJJC3_PH: Entrance
  /** Day-and-night PVE challenge starts. */
  CS_KFJJC3_PVE: object
  /** Day-and-night PVE battle settled. */
  CS_KFJJC3_PVE_JS: {
    blood: string // what each monster has left, joined by "|"
  }
  /** Day-and-night PvP challenge starts. */
  CS_KFJJC3_PVP: { to_id: Num }
  /** God-stage battle settled. */
  CS_KFJJC3_PVP2_JS: {
    stage_id: Num
    blood: string // what the boss and its guards have left, joined by "|"
    gods: string // what each god has left, in percent, by her place
  }
  /** Battle log of the day-and-night arena. */
  CS_KFJJC3_PVPZB: Inquiry
  /** Battle detail of the day-and-night arena. */
  CS_KFJJC3_PVPZBXQ: Inquiry<AskForFight>
  /** Day-and-night PvP battle settled. */
  CS_KFJJC3_PVP_JS: {
    to_id: Num
    pvp_id: Num // her place in the list
    sl: string // "succ" for a win
    detail?: string // the battle, to be seen again
  }
  /** Day-and-night opponents refreshed. */
  CS_KFJJC3_PVP_SX: {
    type: Num // 0 when she has beaten them all, 1 to pay for others
  }
  /** Purchase in the day-and-night shop. */
  CS_KFJJC3_SHOP_DH: { id: Num }
  /** Claim a task award of the day-and-night arena. */
  CS_KFJJC3_ZYZ: { act_id: Num; type: Num; task_id: Num }
  /** A raid is settled, or repeated without a battle. */
  CS_KFJJC4_BATTLE: {
    stage: Num
    type: Num // raid_ask
    left?: Num // what the boss has left, in percent
  }
  /** A boss is looked at or challenged. */
  CS_KFJJC4_FRESH: {
    stage?: Num // absent for the one that she has looked at last
    type: Num // raid_ask
  }
  /** Counter-insurgency arena (act 189) data. */
  CS_KFJJC4_MAIN: Entrance
  /** Purchase in the act-189 shop. */
  CS_KFJJC4_SHOP_DH: { id: Num }
  /** Claim counter-insurgency tasks. */
  CS_KFJJC4_TASK: {
    task_id?: Num // absent for all
  }
  /** One-key duel-season challenge. */
  CS_KFJJC5_BATTLEYJ: { act_id: Num }
  /** Battle log of the duel-season arena. */
  CS_KFJJC5_BATTLEZB: Inquiry<{ act_id?: Num }>
  /** Claim duel-season achievements or rank rewards. */
  CS_KFJJC5_CJLQ: {
    act_id: Num
    achievement_id?: Num // absent for all
  }
  /** Duel-season cooldown cleared. */
  CS_KFJJC5_CLEAR_CD: {
    act_id: Num
    type: Num // 1 for gold, 2 for arena coins
  }
  /** Duel-season challenge starts. */
  CS_KFJJC5_FIGHT: { act_id: Num; to_id: Num }
  /** Duel-season battle settled. */
  CS_KFJJC5_FIGHT_JS: LadderReport & { act_id: Num }
  /** New opponents of the duel-season arena. */
  CS_KFJJC5_FRESH: {
    act_id: Num
    rank: Num // own rank
  }
  /** Duel-season arena data; also the patrol assessment. */
  CS_KFJJC5_MAIN: Entrance<{
    act_id: Num // 249 or 273
  }>
  /** Ranking for the likes hall. */
  CS_KFJJC5_RANK: Inquiry<{
    num: Num // 100
  }>
  /** What she tells the others on the duel-season ladder. */
  CS_KFJJC5_SET_DECLARE: { act_id: Num; declare: string }
  /** Shop of the duel-season arena. */
  CS_KFJJC5_SHOP: Inquiry
  /** Exchange in the act-249 shop. */
  CS_KFJJC5_SHOP_DH: { id: Num }
  /** Battle detail of the act-249 arena. */
  CS_KFJJC5_XIANGQING: Inquiry<
    AskForFight & {
      act_id: Num
    }
  >
  /** Like on the duel-season ranking. */
  CS_KFJJC5_ZAN: { to_id: Num; act_id: Num }
  /** She may fight for a palace again at once. */
  CS_KFJJC_CLEAR_CD: {
    type?: Num // 1 for gold, 2 for arena coins; absent as long as it costs nothing
  }
  /** Like on the act-148 ranking. */
  CS_KFJJC_DIANZAN: LikeInSeason
  /** A battle for a seat starts. */
  CS_KFJJC_FIGHT: Chair
  /** What defends a seat. */
  CS_KFJJC_FIGHT_INFO: Inquiry<Chair>
  /** A battle for a seat settled. */
  CS_KFJJC_FIGHT_JS: Chair & {
    sl: string // "succ" for a win
    detail?: string // the battle, to be seen again
  }
  /** Several cross-server arena battles at once. */
  CS_KFJJC_FIGHT_YJ: { palace_id: Num; num: Num }
  /** Palaces of the cross-server arena, every 60 s. */
  CS_KFJJC_FRESH: Inquiry
  /** Join the war zone of the season. */
  CS_KFJJC_INIT: object
  /** Challenger mode (JHT) data. */
  CS_KFJJC_JHMAIN: Entrance
  /** Ranking of the challengers. */
  CS_KFJJC_JHTPH: Inquiry
  /** Raise a challenger or god skill. */
  CS_KFJJC_JHTSKILL_LVUP: Patient & { skill_type: Num }
  /** New opponents of the challenger mode. */
  CS_KFJJC_JHTSX: object
  /** Revive the challenger or a god. */
  CS_KFJJC_JHT_FUHUO: Patient
  /** Heal the challenger or a god. */
  CS_KFJJC_JHT_REHP: Patient
  /** Challenger-mode fight settled. */
  CS_KFJJC_JH_FIGHT_JS: {
    to_id: Num
    sl: string // "succ" for a win
    hp: Num // what is left of her challenger's life, in percent
  }
  /** Start a challenger-mode fight. */
  CS_KFJJC_JH_INFO: { to_id: Num }
  /** Battle log of the cross-server arena. */
  CS_KFJJC_LOG: Inquiry
  /** Claim a login-streak award of the arena. */
  CS_KFJJC_LXDL_AWARD: { award_id: Num }
  /** Cross-server arena (act 148) data. */
  CS_KFJJC_MAIN: Entrance
  /** She enters a palace of the map. */
  CS_KFJJC_ENTER: { palace_id: Num }
  /** Positions of one arena palace. */
  CS_KFJJC_PALACE: Inquiry<{ palace_id: Num }>
  /** Claim the tries of the arena trial. */
  CS_KFJJC_PVE_LQ: {
    fight?: Num // 1: she wants to fight at once
  }
  /** How she stands in the trial. */
  CS_KFJJC_PVE_MAIN: Inquiry
  /** A battle of the trial settled, or her best one repeated. */
  CS_KFJJC_PVE_TZ: {
    type: Num // 0 a battle, 1 repeated
    num?: Num // so many times
    damage?: Num // of the battle
  }
  /** Rankings of the cross-server arena. */
  CS_KFJJC_RANK: Inquiry
  /** Shop of the cross-server arena. */
  CS_KFJJC_SHOP: Inquiry
  /** Purchase in the cross-server arena shop. */
  CS_KFJJC_SHOP_DH: { id: Num }
  /** How the guild supports its players in the palaces, or a guard of its secret realm. */
  CS_KFJJC_SUPPORT: Inquiry<{
    type?: Num // 1 or 5 for the players
    secret?: Num // kind of guard, 1 to 3; without both she also hears of her login streak
  }>
  /** Supports them. */
  CS_KFJJC_SUPPORT_CHANGE: {
    valkyrie_num: Num // the guild's support as she sees it
    num: Num // so many times
    type?: Num // kind of guard
  }
  /** Guild battle log of the cross-server arena. */
  CS_KFJJC_UNION_LOG: Inquiry
  /** Battle detail of the cross-server arena. */
  CS_KFJJC_XIANGQING: Inquiry<AskForFight>
  /** Things used for more battles. */
  CS_KFJJC_USE: { item_id: Num; num: Num }
  /** Claim task awards of the brawl or stage-guard event. */
  CS_KFLD_AWARD: {
    act_id: Num
    type: Num // what the task counts; for all of several kinds these, joined by "|"
    task_id?: Num // absent for all
  }
  /** Give supplies to a brawl hero. */
  CS_KFLD_BJI: {
    seat: Num
    supply_id: string // JSON text, item id to count
    act_id: Num
  }
  /** What she brings into the brawl's duels; or she uses it in one. */
  CS_KFLD_MYTP: {
    act_id: Num
    type: Num // 1 sets it, 2 uses it now
    diff: Num // which of the three
    tp_set?: item_use
  }
  /** Choose the brawl's puppet. */
  CS_KFLD_YKZS: { act_id: Num; yukui_id: Num }
  /** Battle snapshot of an empress-arena opponent. */
  CS_NHJJC_ENEMY: Inquiry<{
    to_id: Num
    type: Num
    look?: Num // 1: to see her lineup, 2: only how strong it is; else to challenge her
  }>
  /** Empress arena challenge starts. */
  CS_NHJJC_FIGHT: { to_id: Num }
  /** Empress arena battle settled. */
  CS_NHJJC_FIGHT_JS: LadderReport
  /** New opponents of the empress arena. */
  CS_NHJJC_LIST: {
    rank: Num // own rank
  }
  /** Battle log of the empress arena. */
  CS_NHJJC_LOG: Inquiry
  /** Claim the empress arena's coin store. */
  CS_NHJJC_LQ: object
  /** Empress arena data. */
  CS_NHJJC_MAIN: Inquiry
  /** Ranking of the empress arena. */
  CS_NHJJC_PH: Inquiry
  /** Shop of the empress arena. */
  CS_NHJJC_SHOP: Inquiry
  /** Purchase in the empress shop. */
  CS_NHJJC_SHOP_DH: { id: Num }
  /** Battle detail of the empress arena. */
  CS_NHJJC_XIANGQING: Inquiry<
    AskForFight & {
      is_cross: Num // 1 or 0
    }
  >
  /** The shops of the guild's seasons. */
  CS_UNIONHUANG_SHOP: Inquiry
  CS_UNIONHUANG_SHOP_DH: { id: Num }
  CS_UNIONPVP2_SHOP: Inquiry
  CS_UNIONPVP2_SHOP_DH: { id: Num }
  CS_UNIONPVP4_SHOP_DH: { id: Num }
  CS_UNIONPVP_SHOP: Inquiry
  CS_UNIONPVP_SHOP_DH: { id: Num }
}

export interface ArenaReplies {
  SC_ASURA_DAILY_LQ: { state: streak_claim; type?: number; day: number }
  SC_ASURA_DIANZAN: SeasonLike
  SC_ASURA_FIRST: object
  SC_ASURA_LQ: { state: Said<typeof pvp.letters_claim>; lq: number } // lq: awards that she has got
  SC_ASURA_MAIN: {
    state: Said<typeof pvp.season_entry> // `over`: only its ranking is shown
    act_open_id: number // its schedule id
    is_first: number // 1: until she has been in its war zone
    serverList: SentServer[]
    self_pve: {
      num: number // battles today
      buy: number // letters bought today
      people: number // who have fought there
      enemy: number // all kills
      record: number // the most of one battle
      asura_score: number // the most points and coins of one battle
      asura_coin: number
    }
    self_pvp: AsuraDuels
    self_point: number
    union_point: number
    lq: { kill_num: number; has_lq: number; can_lq: number } // awards for kills: claimed, and to be claimed
    ex_data: Exchanged[]
    login_lq?: number[] // days whose award she has claimed
    like_num?: Likes
    gh_awake_data?: Awakenings
    list?: Row // by the ids of these servers
  }
  SC_ASURA_PH: { info: SentLists }
  SC_ASURA_PVE: { state: Said<typeof pvp.asura_trial> }
  SC_ASURA_PVEYJ: {
    state: Said<typeof pvp.asura_sweep>
    num: number // battles
    self_point: number // all that she has now
    union_point: number
  }
  SC_ASURA_PVE_JS: {
    state: Said<typeof pvp.asura_trial_end>
    addPoint: number // of this battle
    union_point: number // all that her guild has now
    kill_num: number
    awards?: Award[]
  }
  SC_ASURA_PVP: {
    state: Said<typeof pvp.asura_duel>
    act_id: number
    data: {
      user_id: number
      name: string
      avatar: Rival['avatar']
      level: number
      vip: number
      zhanli: number
      clothes: Rival['clothes']
      combat: CombatRecord
    }
  }
  SC_ASURA_PVPZB: { list: Fight[] }
  SC_ASURA_PVPZBXQ: StoredFight
  SC_ASURA_PVP_JS: {
    state: Said<typeof plain_outcome>
    sl: string // "succ" for a win
    self: AsuraDuels
    awards: Award[] // of the win, of its bonus, and a special one
    extra_pet_item?: (Award & { dl_type?: number })[] // for awakened heroes, by the kind of bonus
  }
  SC_ASURA_SHOP: ShopStock
  SC_ASURA_SHOP_DH: ShopSale
  /** Asura arena in its showing phase. */
  SC_ASURA_SHOW: { result: SentLists & { list?: Row } }
  SC_DX_BUFF: { state: Said<typeof pvp.boon_choice>; update: Pick<SentDuellist, 'add_num' | 'add_data' | 'att_type'> }
  SC_DX_FH: {
    state: Said<typeof pvp.duel_revival>
    act_id: number
    update: { revive_num: number; hp: Num }
    cost: Award[]
    seat?: number
  }
  SC_DX_JS: {
    state: Said<typeof pvp.trial_duel>
    act_id: number
    pvp_id: number
    self_hp: Num // percent left
    other_hp: Num
    toAnger: Num // the opponent's energy
    get_num?: number // on the way to the next boon
    update?: { num: number; add_num?: number; att_type?: SentBoons; anger: Num }
    awards: Award[] // the second one for the stars of the season's hero
  }
  SC_DX_MAIN: {
    state: Said<typeof pvp.trial_entry>
    act_id: number
    personData?: SentDuellist
    pvp_inf?: SentDuelRival[]
    myXjDamage?: number // the most that she has done to the trial's boss
    xJNum?: number // battles against it today
    change_num?: number // duels that she has won in the brawl
    item_num?: number // her tokens for the event of cards in rounds, told with the brawl
    war_list?: SentServer[] // servers that take part
    task_note_data?: { type: number; num: number }[]
    task_award_data?: number[] // tasks that she has claimed
    selfGhData?: Row // of her guild; empty without one
    all_item?: ItemCount[] // supplies that have strengthened her heroes
  }
  SC_DX_PH: {
    state: Said<typeof pvp.duel_ranking>
    act_id: number
    personalListMsg: SentPlace[]
    gh_rank?: SentGuild[]
    own: { num: number } // her points
    gh_info?: { gh_name: string; logo: number; frame_id: number; gh_num: number } // of her guild
    likeNum: Likes // that she has given today, by kind of list
    xJRankListMsg?: SentPlace[] // by damage to the trial's boss
  }
  SC_DX_XJFIGHT: {
    state: Said<typeof pvp.trial_boss>
    type: number // 1 her best battle was repeated
    challengeNum?: number // so often
    damage: number
    awards: Award[] // the second one for the stars of the season's hero
  }
  SC_DX_ZAN: {
    state: Said<typeof pvp.hall_like>
    act_id: number
    type?: number // kind of list
    to_id: number
    num: number // likes that she has given in that list today
    like_num: number
  }
  SC_HSQX_BATTLE: {
    state: god_duel
    to_id: number
    skill: GodTalent[] // of the opponent's gods
  }
  SC_HSQX_FIGHT_JS: {
    state: god_duel
    sl: string // "succ" for a win
    update: { succ_fail: Duelled; num: number } // num: her points
    blood: Counts // the life that each of her gods has left, by its number
    to_blood: Counts // the same of the opponent's
    pvp_data: { to_id: number; bx_level: number }
    awards: Award[]
    extraAwards?: Award[] // for the stars of the season's hero
  }
  SC_HSQX_FRESH: {
    state: Said<typeof pvp.raid_rivals>
    pvp_inf: SentGodRival[]
    pvp_num: number // battles against this list
    refresh_num: number // lists that she has paid for today
  }
  SC_HSQX_MAIN: {
    state: Said<typeof pvp.god_entry>
    data: {
      succ_fail: Duelled
      num: number // points
      refresh_num: number // lists that she has paid for today
      revive: number // revivals today
      god_info: SentGod[]
    }
    skill: GodTalent[]
    skill_res: number // talent points that she has not spent
    pvp_num: { num: number } // battles against this list
    pvp_inf: SentGodRival[]
  }
  SC_JJCKF_FIGHT: { state: Said<typeof pvp.contest_fight> }
  SC_JJCKF_FIGHT_JS: {
    state: Said<typeof pvp.contest_fight>
    pvp_id: number
    sl: string // "succ" on a win
    myData: ContestStanding
    awards: Award[]
  }
  SC_JJCKF_MAIN: { pvp_inf: SentContestRival[]; myData: ContestStanding }
  SC_JJCKF_RANK: {
    warZoneList: Record<string, string> // names of the servers that take part, by their ids
    list?: SentPlace[]
    likeNum: { num: number } // likes that she has given today
  }
  SC_JJC_CJLQ: ClaimedAchievements
  SC_JJC_CJYJLQ: ClaimedAchievements
  SC_JJC_CLEAR_CD: { state: Said<typeof pvp.rest_end> }
  SC_JJC_FIGHT: { state: Said<typeof pvp.arena_fight>; cold_time: number; total: number }
  SC_JJC_FIGHT_CHECK: { state: Said<typeof pvp.arena_result>; rank: number; add_rank: number; awards: Award[] }
  SC_JJC_FRESH: {
    enemy: LadderPlace[] // whom she may challenge
    rank: number // above 20000: none
    cold_time: number // seconds until the next challenge
    total: number // challenges left
    has_buy_num: number // challenge items bought today
    arr_chi: number[] // achievements claimed
    achi_num: number // challenges fought
    best_rank: number // 0: none yet
    prizes?: number[] // rank rewards claimed; without it those that she knows of
    rankListData: LadderTop
  }
  SC_JJC_FRESH2: { enemy: LadderPlace[]; rank?: number; rankListData?: LadderTop }
  SC_JJC_INFO: {
    state: Said<typeof plain_outcome>
    to_id: number
    type: number
    combatData: CombatRecord // with her power as `zl`
  }
  SC_JJC_LOG: { list: Fight[] }
  SC_JJC_PAIHANG: { list: LadderRank[] }
  SC_JJC_PMLQ: {
    state: Said<typeof pvp.place_prize>
    prizes: number[] // all that she has claimed by now
  }
  SC_JJC_SHOP: ShopStock
  SC_JJC_SHOP_DH: ShopSale
  SC_JJC_SHOP_FRESH: ShopRenewal
  SC_JJC_USE: { state: Said<typeof pvp.chances_use>; item_id: number; num: number; total: number }
  SC_JJC_XIANGQING: StoredFight
  SC_JJC_XUANYAN: { state: Said<typeof plain_outcome> }
  SC_JJC_YJTZ: {
    state: Said<typeof pvp.arena_sweep>
    awards: Award[] // one for each fight
  }
  SC_JJC_ZAN: { state: Said<typeof pvp.leader_like>; to_id: number }
  SC_KFJJC3_FIRST: object
  SC_KFJJC3_KSTZ: {
    state: Said<typeof pvp.day_sweep>
    num: number // fights
    self_point: number // all that she has now
    union_point: number
    update: DayNews
    awards: Award[]
  }
  SC_KFJJC3_LQ: { state: Said<typeof plain_outcome> }
  SC_KFJJC3_MAIN: {
    state: Said<typeof pvp.season_entry> // `over`: its results are shown
    is_first: number // 1: until she has been in its war zone
    serverList: SentServer[]
    self_pve: SentDay
    self_pvp: { total_success: number; fail_num: number; round_num: number; step: number } // step: lists beaten
    self_point: number
    union_point: number
    god_data?: GodsTold // nothing while none of her gods has fought
    skill: GodTalent[]
    skill_res: number // talent points that she has not spent
    userStageData: Record<string, SentStage>
    task_data: { type: number; num: number }[] // how far she is, by what the tasks count
    task_award_data?: number[] // tasks that she has claimed
    energy: number
    buy_num: number // refills of it that she has bought today
    login_lq?: number[] // days whose award she has claimed
    gh_awake_data?: Awakenings
    user_rank: SentPlace[]
    gh_rank: SentGuild[]
    user_huanying_rank: SentPlace[] // by damage
    likeNum?: Likes
    list?: Row // by the ids of these servers
  }
  SC_KFJJC3_PH: { result: SentLists & { list?: Row } }
  SC_KFJJC3_PVE: { state: day_fight; pve_num: number }
  SC_KFJJC3_PVE_JS: {
    state: Said<typeof pvp.day_result>
    addPoint: number // of this battle
    union_point: number // all that her guild has now
    now_damage: number
    awards?: Award[]
  } & DayNews
  SC_KFJJC3_PVP: {
    state: Said<typeof pvp.night_duel>
    to_id: number
    act_id: number
    pvp_num: number // duels today
    combatData: CombatRecord
  }
  SC_KFJJC3_PVP2_JS: {
    state: Said<typeof pvp.god_trial>
    stage_id: number
    update: Partial<SentStage> // revive_flag 1: the boss is beaten
    userData: GodsTold
    costNum: number // energy
    point: number // gained
    awards: Award[]
    extraAwards?: Award[] // for the stars of the season's hero
  }
  SC_KFJJC3_PVPZB: { list: Fight[] }
  SC_KFJJC3_PVPZBXQ: StoredFight
  SC_KFJJC3_PVP_JS: {
    state: Said<typeof pvp.night_result>
    sl: string // "succ" for a win
    pvp_id: number // the opponent's place in the list
  }
  SC_KFJJC3_PVP_SX: {
    state: Said<typeof pvp.night_rivals>
    data: Rival[]
    type: number // 0 for nothing, 1 she has paid
    cost_num?: number
    step: number // lists that she has beaten
    round_num: number
  }
  SC_KFJJC3_SHOP_DH: ShopSale
  SC_KFJJC3_ZYZ: {
    state: Said<typeof pvp.god_energy>
    lq_id: number[] // tasks that she has claimed now
    talent_num?: number // talent points that she has now
  }
  SC_KFJJC4_BATTLE: {
    state: raid_fight
    type?: number // 1 it was felled again without a battle
    union_point: number // of her guild
    self_point: number
    today_num: number // battles
    is_kill?: number // 1: the boss has fallen
    talent_skill?: number // points won for her gods
    score?: number // points won
    item_num?: number // coins won
    awards?: Award[] // else only the coins
  }
  SC_KFJJC4_FRESH: {
    state: Said<typeof pvp.raid_visit>
    type: number // raid_ask
    stage: number // the one that she has looked at last
    data: Raid[] // whom she may fight; cold_time: seconds that he still rests
    has_pass: Row // empty unless she may fell that boss without a battle
  }
  SC_KFJJC4_MAIN: {
    state: Said<typeof pvp.raid_entry>
    is_first: number // until her first battle
    serverList: SentServer[]
    union_point: number // of her guild
    self_point: number
    today_num: number // battles
    task_info: { type: number; stage: number; num: number }[] // of today
    task_award_data: number[] // tasks that she has claimed
  }
  SC_KFJJC4_SHOP_DH: ShopSale
  SC_KFJJC4_TASK: { state: Said<typeof pvp.raid_task_claim>; lq_id: number[] } // lq_id: claimed now
  SC_KFJJC5_BATTLEYJ: {
    state: Said<typeof pvp.duel_sweep>
    act_id?: number
    num: number // challenges fought, each with its thing
    awards: Award[]
  }
  SC_KFJJC5_BATTLEZB: {
    list: Fight[]
    smkh_log?: Fight[] // for points, beside the ladder of the patrol's season
  }
  SC_KFJJC5_CJLQ: {
    state: Said<typeof pvp.duel_claim>
    act_id?: number
    lq_arr: number[] // what she has claimed now: achievements, or prizes for her place
  }
  SC_KFJJC5_CLEAR_CD: { state: Said<typeof pvp.duel_rest_end>; act_id?: number }
  SC_KFJJC5_FIGHT: {
    state: Said<typeof pvp.duel_fight>
    cold_time?: number // seconds that she still has to rest
  }
  SC_KFJJC5_FIGHT_JS: {
    state: Said<typeof pvp.arena_result>
    act_id?: number
    rank?: number // absent where the battle does not count
    add_rank?: number
    awards: Award[]
  }
  SC_KFJJC5_FRESH: { enemy: LadderPlace[]; userRankList?: LadderPlace[]; rank?: number }
  SC_KFJJC5_MAIN: {
    state: Said<typeof pvp.duel_entry>
    act_id?: number // absent for the duel season
    activityStatus: number // 4 while running
    war_list: SentServer[]
    rank: number
    userRankList: LadderPlace[] // the best
    likeNum?: Record<string, { num: number }> // likes that she has given today, by kind of list
    enemy: LadderPlace[] // whom she may challenge
    isFirst: number // 1: she has not fought there yet
    gh_wake_data?: Awakenings // awakening stars of the season's hero in her guild
    userMsg: { declare: string; best_rank: number; cd_time: number } // cd_time: until when she rests
    involved_num: number // challenges fought
    receive_log: Record<string, number[]> // what she has claimed: 1 achievements, 2 prizes for her place
    ex_data?: Exchanged[] // in the shop of the patrol's season
  }
  SC_KFJJC5_RANK: { info: SentLists }
  SC_KFJJC5_SET_DECLARE: { state: Said<typeof plain_outcome> }
  SC_KFJJC5_SHOP: ShopStock
  SC_KFJJC5_SHOP_DH: ShopSale
  SC_KFJJC5_XIANGQING: StoredFight
  SC_KFJJC5_ZAN: {
    state: Said<typeof pvp.hall_like>
    act_id?: number
    type?: number // 4 in the hall of fame of the patrol's season
    to_id: number
    num: number
    like_num: number
  }
  SC_KFJJC_CLEAR_CD: { state: Said<typeof pvp.palace_rest_end> }
  SC_KFJJC_DIANZAN: SeasonLike
  SC_KFJJC_ENTER: PalaceSeats
  SC_KFJJC_FIGHT: {
    state: palace_fight
    info: {
      inspire_num?: number // supports of the opponent's guild
      gh_awake_data?: Awakenings // awakening stars in it
    }
  }
  SC_KFJJC_FIGHT_INFO: { state: Said<typeof pvp.seat_view>; to_id: number; type: number; combatData: CombatRecord }
  SC_KFJJC_FIGHT_JS: {
    state: Said<typeof pvp.palace_result>
    ifOccupied?: number // 1: somebody else has taken the seat meanwhile, and the battle costs nothing
    info?: {
      position?: number // the seat that she has won
      has_occupation?: number // 1: her guild holds the whole palace now
      valkyrie_coin?: number // points
      awards?: Award[]
    }
  }
  SC_KFJJC_FIGHT_YJ: {
    state: Said<typeof pvp.palace_sweep>
    info: {
      awards: Award[] // one for each battle
      valkyrie_coin?: number
    }
  }
  SC_KFJJC_FRESH: { state: Said<typeof pvp.palace_entry>; info: PalaceNews }
  SC_KFJJC_INIT: object
  SC_KFJJC_JHMAIN: {
    state: Said<typeof pvp.challenge_entry>
    data: Challenger
    pvp_inf: Rival[]
    pvp_num: { num?: number } // battles against this list
    skill: { skill_type: number; num: number }[] // levels of her talents
  }
  SC_KFJJC_JHTPH: { list: SentPlace[] }
  SC_KFJJC_JHTSKILL_LVUP: { state: talent_lesson; num: number } // num: the talent's level
  SC_KFJJC_JHTSX: {
    state: Said<typeof pvp.challenge_rivals>
    pvp_inf: Rival[]
    pvp_num?: number // battles against this list
    refresh_num?: number // new lists bought today
  }
  SC_KFJJC_JHT_FUHUO: Restored & { state: revival }
  SC_KFJJC_JHT_REHP: Restored & { state: healing }
  SC_KFJJC_JH_FIGHT_JS: {
    state: Said<typeof pvp.challenge_result>
    sl: string // "succ" on a win
    update: Pick<Challenger, 'succ_fail' | 'hp'> & { num?: number } // num: her points, if she has won any
    pvp_data: { to_id: number; bx_level: number }
    awards: Award[]
    extraAwards?: Award[] // for the stars of the season's hero
  }
  SC_KFJJC_JH_INFO: {
    state: Said<typeof pvp.challenge_start>
    combatData: CombatRecord
    toData: { level: number; hp: number } // the opponent's challenger
    skill: Record<string, number> // levels of her talents
    inspire_num?: number // supports of the opponent's guild
    gh_awake_data?: Awakenings // awakening stars in it
  }
  SC_KFJJC_LOG: { list: Fight[] }
  SC_KFJJC_LXDL_AWARD: { state: Said<typeof pvp.login_prize>; award_id: number }
  SC_KFJJC_MAIN: {
    state: Said<typeof pvp.palace_entry>
    jht_flag?: number // 1: she may play with her challenger
    info: PalaceNews & {
      current_position?: number
      inspire_num?: number // supports of her guild
      battle_num: number // battles left today
      cold_num: number // rests that she may still end for nothing today
      left_code_time: number // seconds that she still rests
      left_time?: number // seconds until the results are shown
      valkyrie_coin: number // points
      is_first?: number // 1: she has never been there
      server_list: SentServer[]
      list: Row // by the ids of these servers
      limit_palace?: number[] // closed to who lacks the season's hero
      gh_awake_data?: Awakenings // awakening stars of that hero in her guild
      awards?: Award[] // what her seat has paid since the day on which she last came
      ex_data?: Exchanged[]
    }
  }
  SC_KFJJC_PALACE: PalaceSeats
  SC_KFJJC_PVE_LQ: {
    state: Said<typeof pvp.trial_tries>
    lq: number // battles gained
  }
  SC_KFJJC_PVE_MAIN: {
    supNum?: number // battles that she has
    can_lq_num?: number // and could claim; without it her points tell it
    has_pve_num?: number // fought
    total_num: number // best damage
  }
  SC_KFJJC_PVE_TZ: {
    state: Said<typeof pvp.trial_battle>
    type: number // 0 a battle, else her best one was repeated
    num?: number // so many times
    total_num: number // damage of each
    awards: Award[]
  }
  SC_KFJJC_RANK: { info: SentLists }
  SC_KFJJC_SHOP: ShopStock
  SC_KFJJC_SHOP_DH: ShopSale
  SC_KFJJC_SUPPORT: {
    state: Said<typeof plain_outcome> // `done` for a member of a guild
    award_arr?: number[] // days of her login streak that she has claimed
    day?: number // of the streak
    self_support: number // hers
    support_num: number // that of the whole guild
    support_data: Supporter[]
  }
  SC_KFJJC_SUPPORT_CHANGE: { state: support_given }
  SC_KFJJC_UNION_LOG: { list: Fight[] }
  SC_KFJJC_USE: { state: Said<typeof error_code>; info: { add_num: number } }
  SC_KFLD_AWARD: { state: Said<typeof pvp.brawl_claim>; act_id: number; lq_id: number[] }
  SC_KFLD_BJI: {
    state: brawl_aid
    personData: SentDuellist
    item_s: Counts // what is left in the bag
    supply_id: Counts // given now
  }
  SC_KFLD_MYTP: {
    state: brawl_aid
    type: number // 1 it was set, 2 used
    diff: number
    tp_set?: item_use
    sur_num?: Counts // what is left in the bag
  }
  SC_KFLD_YKZS: { state: summons; yukui_id: number }
  SC_KFJJC_XIANGQING: StoredFight
  SC_NHJJC_ENEMY: {
    state: Said<typeof plain_outcome>
    to_id: number
    type: number
    combatData: CombatRecord
    clothes: Open // worn clothes
  }
  SC_NHJJC_FIGHT: { state: Said<typeof pvp.empress_fight>; cold_time: number }
  SC_NHJJC_FIGHT_JS: { state: Said<typeof pvp.arena_result>; rank: number; add_rank: number; awards: Award[] }
  SC_NHJJC_LIST: { opponentData: LadderPlace[]; rank?: number; rankListData?: LadderPlace[] }
  SC_NHJJC_LOG: { list: Fight[] }
  SC_NHJJC_LQ: { state?: Said<typeof plain_outcome>; save_coin: number; coin_time: number }
  SC_NHJJC_MAIN: {
    opponentData: LadderPlace[] // whom she may challenge
    rank: number
    save_coin: number
    coin_time: number
    best_rank: number
    rankListData: LadderPlace[] // the best
    battle_num: number
    cold_time: number
    has_buy_num: number
    arr_chi: number[]
    achi_num: number
  }
  SC_NHJJC_PH: { list: LadderRank[] }
  SC_NHJJC_SHOP: ShopStock
  SC_NHJJC_SHOP_DH: ShopSale
  SC_NHJJC_XIANGQING: StoredFight
  SC_UNIONHUANG_SHOP: ShopStock
  SC_UNIONHUANG_SHOP_DH: ShopSale
  SC_UNIONPVP2_SHOP: ShopStock
  SC_UNIONPVP2_SHOP_DH: ShopSale
  SC_UNIONPVP4_SHOP_DH: ShopSale
  SC_UNIONPVP_SHOP: ShopStock
  SC_UNIONPVP_SHOP_DH: ShopSale
}
