import type { PackState } from '#core/tools/packs'
import type { MountRecord } from '#team/state/careers/Careers'
import type { Duel } from '#team/state/careers/duel'
import type { CareerUp, CareerUse, MountReset, MountUnseal, MountUp, MountUse } from '#team/state/careers/growth'
import type { Choice } from '#team/state/challenge/exchange'
import type { building, flowering, raising } from '#team/state/cities/rules'
import type { digging, exorcising, planting, Tower } from '#team/state/digs/rules'
import type { feat_claim, theft_end } from '#team/state/explorations/rules'
import type { pulling } from '#team/state/fishing/rules'
import type { piecing } from '#team/state/jigsaw/rules'
import type * as team from '#team/state/outcomes'
import type { error_code, plain_outcome } from '../outcomes'
import type { Award, Counts, Entrance, Inquiry, Num, Open, Said } from './fields'
import type { Ranked } from './player'
import type { FriendEntry, PlayerCard, SocialReplies } from './social'

/** Somebody whom she can ask into a room. */
export interface Candidate extends PlayerCard {
  user_id: number
  sid: number
  guanxi?: { qinmi: number } // of a friend: their bond
  zhiwu?: number // of a member of her guild: the office
  zhanli?: number
  zudui?: number // 1: she has a room already
  fish_equip_id?: number
  fishing?: number // 1: she fishes already
}

/** What a challenge's room asks of those who come. */
export interface TeamTerms {
  room_id: number
  stage: number
  /** Who may come: -1 only who is invited, else everybody with so much power. */
  zhaomu: number
  /** When it was opened. */
  time: number
}

/** A room of the list, with its owner's card. */
export interface OpenRoom extends TeamTerms, PlayerCard {
  num?: number // how many sit there
}

/** A place in the ranking of fishing or of an exploration. */
export interface ExplorerPlace extends Ranked {
  level2?: number // in place of `level`
  lv?: number // likewise
}

/** A team's place in the ranking of a challenge, under the name of who leads it. */
export interface TeamPlace extends PlayerCard {
  rank: number
  score: number
  helper_info: Omit<PlayerCard, 'user_id'>[] // the others
}

/** An invitation that she has received, with the card of who asks. */
export interface Invited extends PlayerCard {
  id: number
  act_id: number
  time: number
  zhanli: number
  room_info: { stage: number }
}

/** A pond to which she is asked, with the card of who asks. */
export interface InvitedToFish extends PlayerCard {
  room_id: number
  time: number
  room_info: { stage: number }
  fish_equip_id: number
}

/** A friend whose lake boss she can fight. */
export interface Helped extends FriendEntry {
  stage_id: number
  barrier: number
}

/** Somebody's help against such a boss. */
export interface HelpNote {
  stage_id: number
  user_id: number
  name: string
  del_num: number
  time: number
}

/** How far she has come with a task of a challenge. */
export interface Deeds {
  type: number
  stage_id: number
  num: number
}

interface Grown {
  level: number
  exp: number
}

interface Server {
  sid_name: string
}

/** What somebody has caught at a pond: a thing, or a fish. */
export interface PondCatch {
  award_type: number // 1 a thing
  item_type: number
  item_id: number
  item_num: number
  fish_id: number // 0 for a thing
}

/** Who sits at her pond, with all that she has caught there. */
export interface PondMate extends PlayerCard {
  room_id: number
  fish_equip_id: number
  fish_data: PondCatch[]
}

/** A fishing rod of hers; 1 is in use. */
export interface Rod {
  equip_id: number
  state: number
}

/** A hammer of a dig. */
export interface Hammer {
  weapon_id: number
  /** 0 while it is not hers. */
  unlock_num: number
  /** 1 for the one in use. */
  state: number
}

/** Her antiques of a kind. */
export interface Antiques {
  antique_type: number
  max_talent: number
  max_level: number
  total_num: number
}

/** An antique, or the awards of a stone. */
export interface DigFind {
  update_time: number
  antique_id?: number
  award?: string
}

/** A demon that she has let out on somebody's board; in state 2 it has done its work. */
export interface DemonNote {
  update_time: number
  to_user_id: number
  to_user_name: string
  state: number
}

/** Somebody has fought for a thing of hers, or she for one of theirs. */
export interface TheftNote {
  user_id: number
  name: string
  item_id: number
  /** She was the thief. */
  own: number
  won: number
  time: number
}

/** A city: `detail` is the JSON text of its buildings by their ids. */
export interface CityRecord {
  map_id: number
  detail: string
}

/** Where a prize is sent. */
export interface PostalAddress {
  name: string
  phone: string
  address: string
}

/** A team challenge's room that she has opened or come into. */
export interface RoomEntry extends Partial<RoomAgain> {
  act_id: number
  room_id: number
  mid: number // the hero whom she brings
  stage: number
  zhaomu: number
  room_time: number
}

/** One in which she still sits. */
export interface RoomAgain {
  room_id: number
  mid: number
  room_state: number // whether she is ready
  room_info: { user_id: number; room_id: number; stage: number; zhaomu: number; time: number }
}

export interface TeamRequests {
  /** Result of a career-arena battle. */
  CS_CMJJ_FIGHT_AWARD: { sl: string; detail: string }
  /** Replay of a career-arena battle. */
  CS_CMJJ_LOG_DETAIL: Inquiry<{
    act_id: Num
    room_id: Num // log entry
  }>
  /** Look for a career-arena match. */
  CS_CMJJ_PP: {
    zhanli: Num
    act_id: Num
    fight_info: unknown // JSON text of the arena record
  }
  /** Poll for the match. */
  CS_CMJJ_PP_SUC: Inquiry<{ timeSlice: Num; act_id: Num }>
  /** Dig equipment. */
  CS_KG_EQUIP_INFO: Inquiry<{ act_id: Num }>
  /** Another dig equipment is in use. */
  CS_KG_EQUIP_USE: { act_id: Num; equip_id: Num }
  /** Friends to visit in an exploration event. */
  CS_KG_FRIEND: Inquiry<{ act_id: Num }>
  /** Hit a tower. */
  CS_KG_GJ_TA: {
    act_id: Num // 543
    mapIndex: Num
  }
  /** Archaeology or tower dig. */
  CS_KG_INIT: Entrance<{
    act_id: Num // 533 or 543
  }>
  /** Claim exploration achievements. */
  CS_KG_LQCJ: { act_id: Num; type: Num; task_id: Num }
  /** Drive the demons off the own board. */
  CS_KG_QM: {
    act_id: Num // 533 or 543
  }
  /** Another player's board. */
  CS_KG_OTHER: Inquiry<{ act_id: Num; to_user_id: Num }>
  /** Ranking of an exploration event. */
  CS_KG_RANK: Inquiry<{
    act_id: Num // 533, 538, 540 or 543
  }>
  /** Records of probes, smashes and demons. */
  CS_KG_RECORD: Inquiry<{ act_id: Num }>
  /** Smash a stone. */
  CS_KG_SS: {
    act_id: Num // 533 or 543
    mapIndex: Num
  }
  /** Random players to visit. */
  CS_KG_SUIJI: Inquiry<{ act_id: Num }>
  /** Probe a cell. */
  CS_KG_TC: {
    act_id: Num // 533 or 543
    mapIndex: Num
  }
  /** Plant a demon on another player's cell. */
  CS_KG_ZM: {
    act_id: Num // 533 or 543
    to_user_id: Num
    mapIndex: Num
  }
  /** Unseal a mount. */
  CS_MOUNT_JFENG: { act_id: Num; mount_id: Num }
  /** Level up a mount. */
  CS_MOUNT_LVUP: {
    mount_id: Num
    to_level: Num
    act_id: Num // 529
  }
  /** Reset a mount. */
  CS_MOUNT_RESET: { mount_id: Num; act_id: Num }
  /** Ride or take off a mount. */
  CS_MOUNT_USE: { mount_id: Num; act_id: Num }
  /** Daily draw of the jigsaw event. */
  CS_PT_DAILY_LQ: {
    act_id: Num // 538
  }
  /** Settlement of a jigsaw steal fight. */
  CS_PT_FIGHT_JS: { act_id: Num; to_id: Num; item_id: Num; sl?: string }
  /** Jigsaw steal log. */
  CS_PT_LOG: Inquiry<{
    act_id: Num // 538
    type: Num
    page: Num
  }>
  /** Jigsaw event. */
  CS_PT_MAIN: Inquiry<{
    act_id: Num // 538
  }>
  /** Another player's jigsaw. */
  CS_PT_OTHER: Inquiry<{
    act_id: Num // 538
    to_id: Num
  }>
  /** Puts a piece into the picture. */
  CS_PT_UNLOCK: {
    act_id: Num // 538
    position: Num // from 0
  }
  /** Daily draw of the city event. */
  CS_ZC_DAILY_LQ: {
    act_id: Num // 540
    type: Num // 4, or 8 in flower mode
  }
  /** Settlement of a city steal fight. */
  CS_ZC_FIGHT_JS: { act_id: Num; to_id: Num; item_id: Num; sl?: string }
  /** City steal log. */
  CS_ZC_LOG: Inquiry<{
    act_id: Num // 540
    type: Num
    page: Num
  }>
  /** City-building event. */
  CS_ZC_MAIN: Inquiry<{
    act_id: Num // 540
  }>
  /** Another player's stealable city pieces. */
  CS_ZC_OTHER: Inquiry<{
    act_id: Num // 540
    other_user_id: Num
  }>
  /** Another player's cities. */
  CS_ZC_OTHER_MAP: Inquiry<{
    act_id: Num // 540
    other_user_id: Num
  }>
  /** Plant a flower at a building. */
  CS_ZC_SET_FLOWER: { act_id: Num; map_id: Num; build_id: Num; flower_id: Num }
  /** Build a city building. */
  CS_ZC_UNLOCK: {
    act_id: Num // 540
    build_id: Num
    map_id: Num
  }
  /** Raise a city building by a level. */
  CS_ZC_UP: { act_id: Num; map_id: Num; build_id: Num }
  /** Switch automatic fishing. */
  CS_ZDDY_AUTO_ROD: {
    act_id: Num
    equip_id: Num
    auto: Num // 1 on, 0 off
  }
  /** Award of a fishing story. */
  CS_ZDDY_AVG_AWARD: {
    avg_id: Num // how it ended
  }
  /** Create a fishing room. */
  CS_ZDDY_CREATE_ROOM: {
    act_id: Num
    stage: Num // pond
  }
  /** Fishing energy and its next point. */
  CS_ZDDY_FRESH_NL: Inquiry
  /** Team fishing state. */
  CS_ZDDY_INIT: Inquiry<{
    tz?: Num // 1: only the challenge
  }>
  /** Invite a player to fish. */
  CS_ZDDY_INVITE: { to_id: Num; act_id: Num }
  /** Players to invite to fishing. */
  CS_ZDDY_INVITE_LIST: Inquiry<{
    type: Num // tab
    act_id: Num
  }>
  /** Settle a fishing room. */
  CS_ZDDY_JIESUAN: { act_id: Num }
  /** A fishing room was joined. */
  CS_ZDDY_JOIN_ROOM: { room_id: Num; act_id: Num }
  /** Open the box of a beaten fishing boss. */
  CS_ZDDY_LQHY: {
    act_id: Num // 516
  }
  /** A cast started. */
  CS_ZDDY_PAO: { act_id: Num }
  /** What she has found in events, for the collection hall. */
  CS_FINDS: Inquiry
  /** A fishing wish was made. */
  CS_ZDDY_QY: object
  /** Postal address for a fishing prize. */
  CS_ZDDY_QY_ADDRESS: {
    type: Num // 1 reads it, else it is saved
    name?: string
    phone?: string
    address?: string
  }
  /** Data of the fishing wish. */
  CS_ZDDY_QY_MAIN: Inquiry
  /** Fishing ranking. */
  CS_ZDDY_RANK: Inquiry<{
    act_id: Num // 516
  }>
  /** Rod records. */
  CS_ZDDY_ROD_INFO: Inquiry
  /** Open fishing rooms. */
  CS_ZDDY_ROOM_LIST: Inquiry<{ act_id: Num }>
  /** Pull the line. */
  CS_ZDDY_SHOU: {
    act_id: Num
    zd_id: Num // cast
    state_num: Num // pull grade
  }
  /** Challenge or sweep a fishing boss. */
  CS_ZDDY_TZHY: {
    act_id: Num // 516
    to_user_id: Num // friend, 0 for the own boss
    stage_id: Num
    num: Num
    type: Num // 1 sweep
    damage?: Num // of a fight that has been fought
  }
  /** Use a story item of the fishing event. */
  CS_ZDDY_USE_ITEM: { item_id: Num }
  /** Another rod is in use. */
  CS_ZDDY_USE_ROD: { equip_id: Num }
  /** Friends' fishing bosses to help with. */
  CS_ZDDY_YZ_LIST: Inquiry
  /** Log of helps. */
  CS_ZDDY_YZ_LOG: Inquiry<{
    type: Num // 1 on the own boss, 0 given
  }>
  /** Summon the fishing boss. */
  CS_ZDDY_ZHHY: {
    act_id: Num // 516
  }
  /** Claim a supply task. */
  CS_ZDTZ_AWARD: { task_id: Num; act_id: Num }
  /** Level up a career. */
  CS_ZDTZ_CAREER_UP: {
    career_id: Num
    need_level: Num // target
    act_id: Num // 529
  }
  /** Use a career. */
  CS_ZDTZ_CAREER_USE: {
    career_id: Num
    act_id: Num // 529
  }
  /** Create a team room. */
  CS_ZDTZ_CR_ROOM: {
    zhaomu: Num // -1 private, else least battle power
    stage: Num
    act_id: Num
  }
  /** Leave the team room. */
  CS_ZDTZ_EXIT: {
    act_id: Num
    end?: Num // 1 when the room is gone
  }
  /** Award of a team battle. */
  CS_ZDTZ_FIGHT_AWARD: { stage_id: Num; room_id: Num; act_id: Num }
  /** A member's choice for a round of a career battle; round 0 says that her time to choose is over. */
  CS_ZDTZ_FIGHT_SKILL: {
    room_id: Num
    room_user_id: Num // its owner
    act_id: Num
    round: Num
    hero_id: Num // the role whose choice it is
    skill: string | null // the choice as JSON
  }
  /** Start the team battle. */
  CS_ZDTZ_FIGHT_TZ: {
    room_id: Num
    detail: string // packed launch record
    act_id: Num
  }
  /** Result of a team battle was reported. */
  CS_ZDTZ_FIGHT_UP: { room_id: Num; sl: string; damage: Num; [more: string]: Open }
  /** What she gives and takes in an exchange. */
  CS_ZDTZ_DH_SEL: {
    ex_id: Num
    give?: Num // place in its pool
    take?: Num
  }
  /** Energy of the team challenge. */
  CS_ZDTZ_FRESH_JL: Inquiry<{ act_id: Num }>
  /** Team challenge entry. */
  CS_ZDTZ_INIT: Entrance<{
    act_id: Num // 242, 297 or 529
    room_id?: Num // The room that she believes to sit in
  }>
  /** Invite a player to the room. */
  CS_ZDTZ_INVITE: { to_id: Num; act_id: Num }
  /** Invitations that she has received. */
  CS_ZDTZ_INVITED: Inquiry
  /** Players that may be invited. */
  CS_ZDTZ_INVITE_LIST: Inquiry<{
    type: Num // tab
    act_id: Num
  }>
  /** Use or drop a battle item. */
  CS_ZDTZ_ITEM: {
    item_id: Num
    type: Num // use value, 0 off
    act_id: Num
  }
  /** Join a team room. */
  CS_ZDTZ_JOIN_ROOM: {
    act_id: Num
    room_id?: Num // from chat or the list; without one the server finds a room
    yaoqing?: Num // invitation
  }
  /** Ranking of a run. */
  CS_ZDTZ_RANK: Inquiry<{ boss: Num; act_id: Num }>
  /** Be ready, or withdraw. */
  CS_ZDTZ_READY: {
    act_id: Num
    type?: Num // 1 to withdraw
  }
  /** Decline an invitation. */
  CS_ZDTZ_REJ: {
    yaoqing: Num // invitation
    act_id: Num
  }
  /** Open team rooms. */
  CS_ZDTZ_ROOM_LIST: Inquiry<{
    act_id: Num
    shaixuan?: Num // stage filter, optional
  }>
  /** Hero for the room was chosen. */
  CS_ZDTZ_SEL_HERO: { mid: Num; act_id: Num }
  /** Remove a member from the room. */
  CS_ZDTZ_TC: { to_id: Num; act_id: Num }
}

/** By time: whose demons they were. The digs tell only an id. */
type DemonsOnHerBoard = Record<string, number | { user_id: number; user_name: string }[]>

export interface TeamReplies {
  SC_CMJJ_FIGHT_AWARD: {
    state: Said<typeof team.career_result>
    is_succ: number
    score: number
    awards: Award[]
    drop_awards: Award[]
    drop_arr?: Counts // how often each thing has dropped
  }
  SC_CMJJ_LOG_DETAIL: { state: Said<typeof plain_outcome>; detail: string }
  SC_CMJJ_PP: { state: Said<typeof team.rival_search>; timeSlice: number }
  SC_CMJJ_PP_SUC: {
    state: Said<typeof team.rival_match>
    roomInfo: { id: number; user_id1: number; user_id2: number } // the first attacks
    fight_info_arr: Record<string, string> // by user id: her arena record as JSON
  }
  SC_KG_EQUIP_INFO: { state: Said<typeof error_code>; userEquip: Record<string, Hammer> }
  SC_KG_EQUIP_USE: { state: Said<typeof error_code> }
  SC_KG_FRIEND: SocialReplies['SC_FRIEND_DATA']
  SC_KG_GJ_TA: { state: digging; curr_energy: number; ta_hp: number; awards: Award[] }
  SC_KG_INIT: {
    state: digging
    act_id: number
    energy: number
    buy_num: number
    max_score: number
    energy_update_time: number
    activityStatus: number // 4 running, 5 closing
    serverList: Server[]
    userEquip: Record<string, Hammer>
    userKaoguInfo: Open // the board: a list that may have holes
    mo: Record<string, unknown> // demons, by cell
    ta: Record<string, Tower>
    getTaskId: number[]
    taskCountData: { type: number; num: number }[]
    giftData?: PackState[] // without it her purchases stay
    stoneGetAward: string[]
  }
  SC_KG_LQCJ: { state: feat_claim; act_id: number; lq_id: number[] }
  SC_KG_OTHER: {
    state: Said<typeof error_code>
    userKaoguInfo: Open // the board
    moArr: Record<string, number[]> // cell to user ids
    ta: Record<string, Tower>
  }
  SC_KG_QM: {
    state: exorcising
    need: Award[] // list of {id, shuliang}
    qu_index_arr?: number[] // cleared cells
  }
  SC_KG_RANK: { state: Said<typeof team.event_look>; rank: ExplorerPlace[]; own: ExplorerPlace }
  SC_KG_RECORD: {
    state: Said<typeof team.event_look>
    tanchaArr: DigFind[]
    suishiArr: DigFind[]
    toOtherArr: DemonNote[]
    toMeExpelledArr: DemonsOnHerBoard
    toMeTriggeredArr: DemonsOnHerBoard
  }
  SC_KG_SS: {
    state: digging
    curr_energy: number
    remaining_hp: number
    over_state: number // 0 spoilt by a demon
    lastZMName: string
    awards: Award[]
    ta: Record<string, Tower> // where one covers the cell
  }
  SC_KG_SUIJI: { state: Said<typeof error_code>; data: FriendEntry[] }
  SC_KG_TC: {
    state: digging
    curr_energy: number
    antique_id: number
    over_state: number // 0 spoilt by a demon
    lastZMName: string
    ta: Record<string, Tower> // where one covers the cell
  }
  SC_KG_ZM: {
    state: planting
    need: Award[] // list of {id, shuliang}
    moArr: Record<string, number[]> // cell to user ids
  }
  SC_MOUNT_JFENG: {
    state: MountUnseal
    mount_id: number
    need: Award[] // list of {id, shuliang}
  }
  SC_MOUNT_LVUP: {
    state: MountUp
    mount_id: number
    up: Grown
    item_consume: Award[] // list of spent items
  }
  SC_MOUNT_RESET: { state: MountReset; mount_id: number; level: number }
  SC_MOUNT_USE: {
    state: MountUse
    mount_id: number
    mount_state: number // 0 taken off
  }
  SC_PT_DAILY_LQ: { state: Said<typeof team.daily_present> }
  SC_PT_FIGHT_JS: {
    state: theft_end
    sl: string // "succ" or "fail"
    userJigsaw: { steal_picture_num: number }
    awards: Award[]
  }
  SC_PT_LOG: { state: Said<typeof error_code>; data: TheftNote[]; total: number }
  SC_PT_MAIN: {
    state: Said<typeof team.jigsaw_entry>
    score: number
    heishiNum: number
    payNum: number
    userJigsaw: {
      picture: number
      msg: number[]
      steal_picture_num: number
      stolen_picture_num: number
      daily_pic_time?: number
    }
    serverList: Server[]
    getTaskId: number[]
    gift_buy: PackState[]
    items?: Counts // what she has left of all that players fight for
  }
  SC_PT_OTHER: { state: Said<typeof error_code>; userMsg: Counts; stolen_picture_num: number }
  SC_PT_UNLOCK: {
    state: piecing
    position: number
    point: number
    cost: Award[]
    awards: Award[] // that of the piece, then those of the picture
    userJigsaw: { picture: number; msg: number[] }
  }
  SC_ZC_DAILY_LQ: { state: Said<typeof team.daily_present>; curr_energy?: number }
  SC_ZC_FIGHT_JS: {
    state: theft_end
    sl: string // "succ" or "fail"
    userCityinfo: { steal_num: number }
    awards: Award[]
  }
  SC_ZC_LOG: { state: Said<typeof error_code>; data: TheftNote[]; total: number }
  SC_ZC_MAIN: {
    state: Said<typeof error_code>
    buy_num: number
    energy: number
    energy_update_time: number
    todayFreeDrawPrizeNum: number
    total_score: number
    heishiNum: number
    totalPayMoney: number
    activityStatus: number
    userMapData: CityRecord[]
    flower_arr: number[]
    userCityinfo: { steal_num: number; stolen_num: number }
    serverList: Server[]
    getTaskId: number[]
    gift_buy: PackState[]
    items?: Counts // what she has left of all that players fight for
  }
  SC_ZC_OTHER: { state: Said<typeof error_code>; userMsg: Counts; stolen_num: number }
  SC_ZC_OTHER_MAP: { state: Said<typeof error_code>; userMapData: CityRecord[] }
  SC_ZC_SET_FLOWER: {
    state: flowering
    build_id: number
    flower_id: number
    point_add?: number
    add_equip?: number
    need?: Award[]
  }
  SC_ZC_UNLOCK: { state: building; build_id: number; curr_energy: number; score: number; awards: Award[] }
  SC_ZC_UP: {
    state: raising
    build_id: number
    to_level: number
    score: number
    need: Award[] // list of {id, shuliang}
    awards: Award[]
  }
  SC_ZDDY_AUTO_ROD: { state: Said<typeof error_code> }
  SC_ZDDY_AVG_AWARD: { state: Said<typeof team.fish_tale>; avg_id: number; awards: Award[] }
  SC_ZDDY_CREATE_ROOM: {
    state: Said<typeof team.pond_opening>
    act_open_id: number
    room_id: number
    stage: number
    room_end_time: number
  }
  SC_ZDDY_FRESH_NL: { state: Said<typeof error_code>; energy: number; energy_update_time: number }
  SC_FINDS: {
    fishing: Record<string, { total_num: number; max_length: number; max_level: number }>
    antiques: Record<string, Antiques>
    pictures: number[]
    cities: CityRecord[]
    mounts: MountRecord[]
  }
  SC_ZDDY_INIT: {
    state: Said<typeof team.event_look>
    curr_stage: number // the last boss, or the one that she has summoned
    stage_state: number // 0 none is there, 1 it is, 2 its box waits
    sur_barrier: number
    userBattleInfo?: Counts // {challenge_num, assist_num, max_damage}
    has_buy_num?: Counts // {challenge_num, assist_num}
    max_score: number
    energy: number
    energy_update_time: number // when its last point came back
    buy_num?: number // how often she has bought energy
    activityStatus: number // 4 running, 5 over
    startBeginTime?: number
    warZoneId?: number // the servers that fish together
    userEquip: Rod[]
    noRepeatDropIDArr: number[] // what she gets only once and has had
    serverList: Server[]
    // Only while she is in one
    room?: { room_id: number }
    room_info?: { user_id: number; stage: number; end_time: number }
    room_mate?: PondMate[]
  }
  SC_ZDDY_INVITE: { state: Said<typeof team.pond_invitation>; to_id: number }
  SC_ZDDY_INVITE_LIST: { state: Said<typeof error_code>; data: Candidate[] }
  SC_ZDDY_JIESUAN: {
    state: Said<typeof team.catch_count>
    fish_data: Record<string, (PondCatch & { user_id: number })[]> // what each member has caught
  }
  SC_ZDDY_JOIN_ROOM: {
    state: Said<typeof team.pond_joining>
    act_open_id: number
    room_id: number
    room_host: number
    room_info: { stage: number; end_time: number }
  }
  SC_ZDDY_LQHY: { state: Said<typeof team.lake_box> }
  SC_ZDDY_PAO: {
    state: pulling
    zd_id: number // asked for by the pull
    speed: number // of the marker
    cishu: number // how often it comes back before the fish is gone
    energy: number
  }
  SC_ZDDY_QY: { state: Said<typeof team.dragon_wish>; award_id: number; awards: Award[] }
  SC_ZDDY_QY_ADDRESS: {
    state: Said<typeof team.address_saving>
    data?: PostalAddress // where she has given one and asks for it
  }
  SC_ZDDY_QY_MAIN: {
    state: Said<typeof team.event_look>
    award_ids: number[] // wishes that have come true
  }
  SC_ZDDY_RANK: { state: Said<typeof team.event_look>; rank: ExplorerPlace[]; own: ExplorerPlace }
  SC_ZDDY_ROD_INFO: { state: Said<typeof error_code>; userEquip: Rod[] }
  SC_ZDDY_ROOM_LIST: { state: Said<typeof team.pond_list>; data: InvitedToFish[] }
  SC_ZDDY_SHOU: {
    state: pulling
    score: number
    award_type: number
    fish_id: number
    fish_type: number
    length: number
    level: number
    drop_id: number
    tagStr: string
    awards: Award[]
  }
  SC_ZDDY_TZHY: {
    state: Said<typeof team.lake_fight>
    type: number // 1 sweep
    to_user_id: number
    cost_num: number
    newBarrierNum: number
    real_del_num: number
    damage: number
    max_damage: number
    cishu: number
    awards: Award[]
  }
  SC_ZDDY_USE_ITEM: { state: Said<typeof team.fish_item>; item_id: number; avg_type: number }
  SC_ZDDY_USE_ROD: { state: Said<typeof error_code> }
  SC_ZDDY_YZ_LIST: { state: Said<typeof team.event_look>; data: Helped[] }
  SC_ZDDY_YZ_LOG: { state: Said<typeof team.event_look>; data: HelpNote[] }
  SC_ZDDY_ZHHY: {
    state: Said<typeof team.lake_call>
    stage_id: number
    need: Award[] // list of {id, shuliang}
  }
  SC_ZDTZ_AWARD: { state: Said<typeof team.challenge_claim>; awards: Award[] }
  SC_ZDTZ_CAREER_UP: {
    state: CareerUp
    career_id: number
    up: Grown
    item_consume: Award[] // list of spent items
  }
  SC_ZDTZ_CAREER_USE: { state: CareerUse; career_id: number }
  SC_ZDTZ_CR_ROOM: RoomEntry & { state: Said<typeof team.room_opening> }
  SC_ZDTZ_DH_SEL: { state: Said<typeof plain_outcome>; chosen: Choice }
  SC_ZDTZ_EXIT: { state: Said<typeof plain_outcome> }
  SC_ZDTZ_FIGHT_AWARD: {
    state: Said<typeof team.challenge_prize>
    stage_id: number
    use_energy: number
    num: number
    score: number
    is_kill?: number // 1 when the boss was killed
    userState?: number // 1 when the player made the kill
    awards: Award[]
    hp: number // of the boss, in percent
    ex_awards: Award[] // for her awakened heroes
    supply_award: Award[] // for the supply gift
  }
  SC_ZDTZ_FIGHT_SKILL: { state: Said<typeof plain_outcome> }
  SC_ZDTZ_FIGHT_TZ: { state: Said<typeof team.room_start> }
  SC_ZDTZ_FIGHT_UP: { state: Said<typeof team.battle_report>; stage_id: number; room_id: number; act_id: number }
  SC_ZDTZ_FRESH_JL: { state: Said<typeof plain_outcome>; energy: number; energy_update_time: number }
  SC_ZDTZ_INIT: {
    state: Said<typeof plain_outcome>
    act_id: number
    act_open_id: number
    energy: number
    energy_update_time: number // when its last point came back
    activityStatus: number // 4 running, 5 over
    serverList: Server[]
    fight_area_id: number
    my_zl: number // her power with the room's lineup
    csjj_num: number // supports by her awakened heroes
    gift_buy: { gift_id: number; buy_num: number }[]
    task_progress: Deeds[]
    getTaskId: number[] // claimed supply tasks
    item_chose: Counts // battle items of rooms by their id
    item_chose2: Counts // and of duels
    detail: string // packed battle that went on without her
    team_dh?: Record<string, Choice> // what she has chosen in exchanges
    room: Partial<RoomAgain> // the one that she is still in; only with the number 0 the page takes her out
    // With the challenge of careers
    careers?: Record<string, { level: number; exp: number; state: number }>
    mounts?: MountRecord[]
    arena?: { left: number; won: number; lost: number; best: number; duels: Duel[]; all: Duel[]; missed: string }
  }
  SC_ZDTZ_INVITE: { state: Said<typeof team.room_invitation>; to_id: number }
  SC_ZDTZ_INVITE_LIST: { state: Said<typeof plain_outcome>; data: Candidate[] }
  SC_ZDTZ_INVITED: { data: Invited[] }
  SC_ZDTZ_ITEM: { state: Said<typeof team.item_choice>; item_id: number; type: number }
  SC_ZDTZ_JOIN_ROOM: RoomEntry & {
    state: Said<typeof team.room_joining>
    act_open_id: number
    room_host: number // its owner
    yaoqing?: number // the invitation that she has used
  }
  SC_ZDTZ_RANK: { state: Said<typeof plain_outcome>; user_rank: TeamPlace[] }
  SC_ZDTZ_READY: { state: Said<typeof plain_outcome> }
  SC_ZDTZ_REJ: { state: Said<typeof plain_outcome> }
  SC_ZDTZ_ROOM_LIST: { state: Said<typeof plain_outcome>; data: OpenRoom[] }
  SC_ZDTZ_SEL_HERO: { state: Said<typeof team.hero_choice>; mid: number }
  SC_ZDTZ_TC: { state: Said<typeof plain_outcome> }
}
