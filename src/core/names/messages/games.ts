import type * as feast from '#games/state/feast/outcomes'
import type { feast_list } from '#games/state/feast/outcomes'
import type * as jfs from '#games/state/jfs/outcomes'
import type * as maps from '#games/state/maps/outcomes'
import type * as park from '#games/state/park/outcomes'
import type * as stables from '#games/state/stables/outcomes'
import type * as villa from '#games/state/villa/outcomes'
import type { villa_note } from '#games/state/villa/outcomes'
import type { exchange_outcome } from '#pvp/state/exchange_rules'
import type { Exchanged } from './arena'
import type { Award, CombatRecord, Counts, Entrance, Inquiry, ItemCount, Num, Open, Said } from './fields'
import type { RealmPlace } from './guild'
import type { Ranked } from './player'
import type { Dress, FeastTime, FriendEntry } from './social'

/** How her feast stands. */
export interface FeastRecord {
  point: number
  k_type: number // 1 during her feast
  type_time: number // until then
  pot_num: number
  is_friend: number // who may come: see CS_ZXSY_KX
  is_qinmi: number
  ann_open: number // 1: she wears a mask when she fights for ingredients
}

export interface Illness {
  is_ill: number
  time: number // until then
}

/** A dish in a pot. */
export interface Cooking {
  pot_id: number
  id: number
  cook_id: number // its recipe
  time: number // when it is done
}

export interface Plate {
  plate_id: number
  state: number
}

/** Fights against the boss of a feast. */
export interface ChallengeCounts {
  challenge_num: number // left
  finish_num?: number
}

/** Something that others have done in her kitchen or at her table. */
export interface FeastNote {
  id: number
  type: number
  str: string // the values of its sentence, joined by ","; the first is who has done it
  time: number
  is_ann: number // 1: she wore a mask, 2: which has been lifted since
}

/** Somebody whom she may visit at a feast. */
export type Guest = FriendEntry & FeastTime

/** So many of a piece of furniture are hers. */
export interface VillaFurnitureEntry {
  furn_id: number
  type?: number // its kind, as the table tells, too
  num: number
}

/** A furnishing that she keeps. */
export interface VillaPlan {
  suit_id: number // 1 to 6
  detail: string // layout text; empty: none
}

/** How she stands with the queen of flowers. */
export interface Favour {
  favor?: number
  rank: number
  old_rank?: number
  free_num: number // gifts that are free today
}

/** The queen of flowers, and who courts her. */
export interface Courting {
  id: number // the event, as tables name it
  welfare: { mid: number; hero_background?: Num; hero_txt?: string } // the queen's hero
  favor: Favour
  record: number[] // balls that she has claimed
  rank: Ranked[]
}

/** Somebody's game in the park. */
export interface ParkComment {
  name: string
  game_time: number // ms
  score: number
}

/** What her game has come to. */
export interface ParkScore {
  score: number
  /** Hero > what she adds. */
  hero_score?: Counts
  max_score?: number
  game_time?: number // ms; none when the time has run out
}

export interface TreasureMap {
  id: number
  map_high: number // its grade
  address_id: number // its last digits are the site
}

/** A map that opens by itself. It lies in her chest until she uses it. */
export interface SecretMap {
  id: number
  address_id: number // its place on the board, 1 to 8
  deadline: number
  is_use: number
}

/** A place in the ranking of those who fight for secret maps, by the best of their fights. */
export interface MapFighter extends Omit<Ranked, 'point'> {
  max_damage: number
}

/** Somebody has made one of her secret maps open sooner. */
export interface MapHelp {
  name: string
  time: number
  /** By so many seconds. */
  sooner: number
}

/** Who rides for her: 1 a child, 2 a consort. Without one both are 0, or there is no record. */
export interface Rider {
  racer_id: number
  racer_type: number
}

/** An answer that tells it, in a record of its own or beside the rest. */
export type Saddled = Partial<Rider> & { racer_info?: Rider }

/** One of three who ride. */
export interface Runner {
  /** 0: one of the game's own, whose picture has a name. */
  user_id: number
  avatar?: Num | Num[]
  avatar_frame?: number
  name: string
  rank: number
  is_friend: number
  /** Hers has none: what she rides on and who backs her is known to her own page. */
  speed?: number
  finish_time?: number
  /** Whose picture is seen in the saddle. */
  racer?: { avatar?: Num; shine_avatar?: Num; huapi?: Num; mid?: Num; [more: string]: Open }
}

export interface RaceStart {
  race_seq: number
  /** Hers is the last one. */
  runner: Runner[]
}

export interface RaceEnd {
  best_time: number
  running_time: number
  speed: number
  award_info: Award[]
}

export interface RaceRank extends Ranked {
  finish_time: number
  like_num?: number
}

/** One of the best in a step of the race between servers. */
export interface RaceLeader {
  user_id: number
  name: string
  sid_name: string
  avatar: number
  frame_id: number
  level: number
  vip: number
  noble_id: number
  grade_id: number
  rank: number
  finish_time: number
  like_num: number
}

/** Something that has happened in a villa. */
export interface VillaNote {
  type: villa_note
  time: number
  furn_id?: number
  num?: number
  msg?: string // who has been there, "|", and the row of BY_RIZHI that tells it
}

export interface GamesRequests {
  /** Villa plans. */
  CS_BIEYUAN_FANGAN: {
    flag: Num // 1 list, 0 change one
    suit_id?: Num // 1 to 6
    detail?: string // layout text, empty to clear
    type?: 'clear' | 'cover' | 'save'
  }
  /** Collect villa gifts. */
  CS_BIEYUAN_GATHER: {
    flag: Num // 0 one kind, 1 all
    type?: Num
    id?: Num
  }
  /** The player's villa. */
  CS_BIEYUAN_MAIN: Inquiry
  CS_BIEYUAN_RENAME: { name: string }
  /** Save the villa layout. */
  CS_BIEYUAN_SAVE: {
    detail: string // layout text
  }
  /** A rubbish piece was cleaned. */
  CS_BY_CLEAN: { in_guide?: Num } // 1 during the guide
  /** Villa log. */
  CS_BY_LOG: Inquiry
  /** Visit another player's villa. */
  CS_BY_OTHER: Inquiry<{ other_id: Num }>
  /** Random villas to visit. */
  CS_BY_SUIJI: Inquiry
  /** Treasure maps were composed. */
  CS_CBT_HECHENG: { id: Num; num: Num } // a row of CB_CRAFT
  /** Switch the use of tokens. */
  CS_CBT_LP: {
    open: Num // 1 on, 0 off
  }
  /** Treasure maps. */
  CS_CBT_MAIN: Inquiry
  /** Dig a treasure map, or a hunt of several. */
  CS_CBT_USE: {
    /** One map; after a fight against its guardian, with `sl`. */
    h_id?: Num
    sl?: string
    /** Or a hunt: the grade, how many maps, and how many of them were guarded. */
    map_id?: Num
    xunbao_num?: Num
    battle_num?: Num
  }
  /** Buy furniture. */
  CS_FURNITURE_BUY: {
    id: Num // FURNITURE_SHOP row
    num: Num
  }
  /** The queen of flowers, and who courts her. */
  CS_HUAKUI_DATA: Entrance
  /** How she and others stand by now. */
  CS_HUAKUI_FRESH: Inquiry<{ id: Num }>
  /** A gift for her. */
  CS_HUAKUI_PICK: {
    id: Num
    type: Num // 1 a fan, 2 jewels
  }
  /** Friends who can help with secret maps. */
  CS_MB_HY: Inquiry
  /** The secret maps of a friend. */
  CS_MB_MAP: Inquiry<{ to_id: Num }>
  /** Assist log of the secret maps. */
  CS_MB_RZ: Inquiry<{
    type: Num // 0
  }>
  /** A secret map was claimed. */
  CS_MIBAOCBT_LQ: { id: Num }
  /** Secret maps. */
  CS_MIBAOCBT_MAIN: Inquiry
  /** Damage ranking of a secret map. */
  CS_MIBAOCBT_PH: Inquiry<{ type: Num }> // 0 players, 1 guilds
  /** Use a secret map. */
  CS_MIBAOCBT_USE: { id: Num }
  /** Secret-map boss fight. */
  CS_MIBAOCBT_ZD: {
    id: Num
    to_id: Num // whose map it is; 0: hers
    num: Num
    type: Num // 1: her best fight again, so many times
    damage?: Num
  }
  /** Start a horse race. */
  CS_RACING_BEGIN: object
  /** Races left today. */
  CS_RACING_CISHU: Inquiry
  /** A horse race is over. */
  CS_RACING_END: { race_seq: Num }
  /** Races were bought. */
  CS_RACING_GM_CISHU: { num: Num }
  /** The rider was cheered. */
  CS_RACING_JIASU: { race_seq: Num }
  /** Normal horse race. */
  CS_RACING_MAIN: Entrance<{ type?: Num }> // the race that she wants to see first
  /** Horse-race ranking. */
  CS_RACING_PHBANG: Inquiry
  /** A rider was entered. */
  CS_RACING_SELECT: { racer_id: Num; racer_type: Num }
  /** Start a server race. */
  CS_RACING_WGMS_BEGIN: { act_id: Num }
  /** Like on the server-race standings. */
  CS_RACING_WGMS_DZ: { to_id: Num; act_id: Num }
  /** A server race is over. */
  CS_RACING_WGMS_END: { race_seq: Num }
  /** Server races were bought. */
  CS_RACING_WGMS_GM_CISHU: { num: Num }
  /** The rider was cheered in the server race. */
  CS_RACING_WGMS_JIASU: { race_seq: Num }
  /** Server horse race. */
  CS_RACING_WGMS_MAIN: Inquiry
  /** Server-race ranking. */
  CS_RACING_WGMS_PHBANG: Inquiry
  /** A rider was entered in the server race. */
  CS_RACING_WGMS_SELECT: { racer_id: Num; racer_type: Num }
  /** One-key races. */
  CS_RACING_YJIAN: object
  /** Reveal a card. */
  CS_SWEET_CLICK: {
    inx: Num // position 0 to 15
  }
  /** Start of a challenge game. */
  CS_SWEET_INIT: object
  /** Enter the sweet park. */
  CS_SWEET_MAIN: Entrance<{
    act_id: Num // 174
  }>
  /** The challenge game's time ran out. */
  CS_SWEET_OVER: object
  /** Sweet-park ranking. */
  CS_SWEET_RANK: Inquiry
  /** Judge a pair of cards. */
  CS_SWEET_XIAOCHU: {
    inx: string // two positions joined by "|"
  }
  /** One-key challenge of the sweet park. */
  CS_SWEET_YJTZ: object
  /** Fight or sweep the wulin boss. */
  CS_WLM_FIGHT: {
    type: Num // 1 one that was fought; the best one again, 2 up to 10 times, 3 up to 100
    damage?: Num
  }
  /** The boss of the week. */
  CS_WLM_MAIN: Inquiry<{ type?: Num }> // before a sweep: as CS_WLM_FIGHT
  /** Wulin boss ranking. */
  CS_WLM_RANK: Inquiry
  /** Claim a favour award of the bidding. */
  CS_WXACTY_HKXL_LQ: {
    id: Num
    act_id: Num // event
  }
  /** Exchange in the feast shop and other exchange shops. */
  CS_ZXSY_BUY: { act_id: Num; ex_id: Num; num: Num }
  /** A feast and its kitchen. */
  CS_ZXSY_INIT: Inquiry<{ act_id: Num }>
  CS_ZXSY_UNLOCK: { act_id: Num; pot_id: Num }
  CS_ZXSY_COOK: {
    act_id: Num
    cook_id: string // recipes joined by "|"
    num: Num // how many of each, joined by "|"
  }
  CS_ZXSY_SPEED: { act_id: Num; pot_id: Num }
  CS_ZXSY_GET: {
    act_id: Num
    id: Num // of what cooks
  }
  /** She invites. */
  CS_ZXSY_KX: {
    act_id: Num
    is_friend: Num // 1: friends and guild mates only
    is_qinmi: Num // the intimacy that friends must have
  }
  CS_ZXSY_CURE: { act_id: Num }
  CS_ZXSY_TASKLQ: {
    act_id: Num
    is_type: feast_list
    task_id?: Num // one
    achi_type?: Num // all of a kind
  }
  CS_ZXSY_RECORD: Inquiry<{
    act_id: Num
    tab: Num // from 0
    page: Num // from 1
  }>
  CS_ZXSY_RANK: Inquiry<{ act_id: Num }>
  /** With a mask (1) nobody learns who has robbed them. */
  CS_ZXSY_SETANON: { act_id: Num; ann_open: Num }
  /** Who wore that mask? */
  CS_ZXSY_SHOWANON: { act_id: Num; id: Num }
  /** Players whom she may visit, drawn anew. */
  CS_ZXSY_SUIJI: Inquiry<{ act_id: Num }>
  CS_ZXSY_OTHERCOOK: { act_id: Num; to_id: Num }
  CS_ZXSY_OTHERROOM: Inquiry<{ act_id: Num; to_id: Num }>
  CS_ZXSY_PUT: { act_id: Num; plate_id: Num; to_id: Num }
  CS_ZXSY_EAT: {
    act_id: Num
    plate_id: Num
    to_id: Num
    type: Num // 0 with the antidote, 1 plainly
  }
  /** She claims the tiers of points that she has reached. */
  CS_SHTY_JFLQ: { act_id: Num }
  /** A fight against the boss of a feast, or her best one several times. */
  CS_SHTY_FIGHT: {
    act_id: Num
    num: Num
    saodang: Num // 1: no battle
    damage?: Num // the battle adds it
  }
  /** A fight for something of another player, in several events. */
  CS_ZXSY_FIGHT: { act_id: Num; to_id: Num }
  /** What came of it at a feast. */
  CS_ZXSY_VEGETEAL: {
    act_id: Num
    to_id: Num
    item_id: Num
    sl?: string // "succ" when she has won: the battle adds it
  }
}

export interface GamesReplies {
  SC_BIEYUAN_FANGAN: {
    state: Said<typeof villa.villa_plans>
    userSuit?: VillaPlan[] // all of them
    suit_id?: number // the one that has changed
    detail?: string
    type?: string // as it was asked
  }
  SC_BIEYUAN_GATHER: { state: Said<typeof villa.gift_gathering>; giftAwards?: Award[] }
  SC_BIEYUAN_MAIN: {
    has_furn?: VillaFurnitureEntry[]
    name?: string
    res_time: number // until then it keeps its name
    detail: string // layout text
    sty: number // its decor value
    gift_time: number // until when its gifts are counted
    giftAwards?: Award[]
    rubbish: number[] // leaves and cobwebs, and 1 once she has swept
  }
  SC_BIEYUAN_RENAME: { state: Said<typeof villa.villa_naming>; name: string; res_time: number }
  SC_BIEYUAN_SAVE: {
    state: Said<typeof villa.villa_saving>
    suit_id?: number // a plan was saved, and the villa is as it was
    sty: number
    gift_time: number
    detail: string
    giftAwards: Award[]
  }
  SC_BY_CLEAN: {
    state: Said<typeof villa.villa_tidying>
    type?: number // something special lay there
    up: { rubbish_num: number; first_clean?: number }
    awards: Award[]
  }
  SC_BY_LOG: { data: VillaNote[] }
  SC_BY_OTHER: {
    state: Said<typeof villa.villa_visit>
    other_id: number
    other_sid: number
    sid: number
    data: { detail: string; sty: number; furn_name: string }
  }
  SC_BY_SUIJI: { data?: FriendEntry[]; res_time?: number }
  SC_CBT_HECHENG: {
    state: Said<typeof maps.map_composing>
    map: TreasureMap[]
    surplus: ItemCount[]
    treasure_plus?: Open
  }
  SC_CBT_LP: { state: Said<typeof maps.token_switching> }
  SC_CBT_MAIN: {
    data: TreasureMap[]
    open: number
    /** Of the almanac, joined by "_". */
    good_event: string
    bad_event: string
  }
  SC_CBT_USE: {
    state: Said<typeof maps.map_digging>
    h_id: Num
    /** Compasses that are left. */
    item_num: number
    /** Of a hunt: those that were guarded come first among what has just been given to her. */
    battle_num?: number
    treasure_arr?: { id: number }[]
    sl?: string
  }
  /** New count of treasure maps. */
  SC_DATA_CBTU: { [more: string]: Open }
  SC_FURNITURE_BUY: {
    state: Said<typeof villa.furniture_purchase>
    id: number // FURNITURE_SHOP row
    num: number
    cost: Award[]
  }
  SC_HUAKUI_DATA: Courting
  SC_HUAKUI_FRESH: Courting
  SC_HUAKUI_PICK: Partial<Pick<Courting, 'favor' | 'rank'>> & { state: Said<typeof jfs.bid>; awards: Award[] }
  SC_MB_HY: { data: FriendEntry[] }
  SC_MB_MAP: { data: SecretMap[] }
  SC_MB_RZ: { data: MapHelp[] }
  SC_MIBAOCBT_LQ: { state: Said<typeof maps.secret_claim>; inc_id?: number[] } // without it there was no great prize
  SC_MIBAOCBT_MAIN: {
    data: SecretMap[]
    max_damage: number
    assist_num: number
    challenge_num: number
    cycle: string // the season's first and last second, joined by "_"
    type_a: number // what it has in store, rows of TREASUREMIBAOAWARD
    inc_id: number[] // great prizes that she has had in it
  }
  SC_MIBAOCBT_PH: { list: (MapFighter | RealmPlace)[]; own?: MapFighter | RealmPlace }
  SC_MIBAOCBT_USE: { state: Said<typeof maps.secret_use>; id: number; deadline: number; address_id: number }
  SC_MIBAOCBT_ZD: {
    state: Said<typeof maps.secret_fight>
    to_id?: number // whose map it is; none: hers
    cishu: number
    type: number // 2: several fights at once
    damage: number
    max_damage: number
    newTimestamp: number
    awards: Award[]
  }
  SC_RACING_BEGIN: { state: Said<typeof stables.race_start>; start_info: RaceStart & { remain_num: number } }
  /** Races that are left today, and how many she has bought. */
  SC_RACING_CISHU: { remain_num: number; day_buy: number }
  SC_RACING_END: { state: Said<typeof stables.race_end>; running_info?: RaceEnd }
  SC_RACING_GM_CISHU: { state: Said<typeof stables.race_purchase>; remain_num: number; day_buy: number }
  SC_RACING_JIASU: { state: Said<typeof stables.race_cheer> }
  SC_RACING_MAIN: Saddled & {
    state: Said<typeof stables.race_info>
    is_race_open: number
    best_time?: number
    race_cycle_begin?: number
    race_cycle_end?: number
    /** What the rider's skills add: her page reckons it. */
    skill_add?: Counts
  }
  SC_RACING_PHBANG: { list: RaceRank[]; own: RaceRank }
  SC_RACING_SELECT: Saddled & { state: Said<typeof stables.rider_choice> }
  SC_RACING_WGMS_BEGIN: RaceStart & { state: Said<typeof stables.world_start>; num: number }
  SC_RACING_WGMS_DZ: { state: Said<typeof stables.world_like> }
  SC_RACING_WGMS_END: { state: Said<typeof stables.world_end>; running_info?: RaceEnd }
  SC_RACING_WGMS_GM_CISHU: { state: Said<typeof stables.world_purchase>; num_inf: { num: number; buy_num: number } }
  SC_RACING_WGMS_JIASU: { state: Said<typeof stables.race_cheer> }
  SC_RACING_WGMS_MAIN: Saddled & {
    state: Said<typeof stables.world_info>
    activityStatus: Said<typeof stables.race_status>
    /** 1 to 4; from the second on only the best ride, and the others look on. */
    step: number
    step_end_time: number
    is_can: number
    person_data?: { best_finish_time: number }
    num_data: { num: number; buy_num: number }
    skill_add?: Counts
    /** Names of the servers that ride against each other. */
    war_list: string[]
    /** The ranking of the step. */
    rank_data?: RaceLeader[]
    /** Step > how many likes she has given in it. */
    likeNum: Record<string, { num: number }>
    /** Likes that she has received. */
    self_like_num: number
    /** What she has exchanged in its shop. */
    ex_data?: Exchanged[]
  }
  SC_RACING_WGMS_PHBANG: { list: RaceRank[]; own: RaceRank }
  SC_RACING_WGMS_SELECT: Saddled & { state: Said<typeof stables.world_choice> }
  SC_RACING_YJIAN: {
    state: Said<typeof stables.quick_races>
    running_info: Omit<RaceEnd, 'best_time'> & { race_num: number }
  }
  SC_SWEET_CLICK: {
    state: Said<typeof park.card_turning>
    noble_id: number // whose picture lies there: a treasure
    inx: number
  }
  SC_SWEET_INIT: {
    state: Said<typeof park.park_start>
    item_id?: number // tickets, and how many are left
    item_num?: number
    start_time: number // ms
    hero_score?: Counts
  }
  SC_SWEET_MAIN: {
    state: Said<typeof park.park_entry>
    ticket_num?: number
    max_score?: number
    danmu_data?: ParkComment[]
    /** After the end, in place of all that. */
    listMsg?: Ranked[]
    myRankData?: Ranked
  }
  SC_SWEET_OVER: Partial<ParkScore> & { state: Said<typeof park.park_end> }
  SC_SWEET_RANK: { state: Said<typeof park.park_ranking>; listMsg: Ranked[]; myRankData: Ranked }
  SC_SWEET_XIAOCHU: ParkScore & {
    state: Said<typeof park.card_judging>
    inx: string
    noble_score: number
    basic_score: number
    point_score: number
    cons_num: number // pairs in a row, and the most of them
    max_cons_num: number
  }
  SC_SWEET_YJTZ: {
    state: Said<typeof park.park_sweep>
    item_id?: number
    item_num?: number
    sd_num: number
    score?: number // without it her best
    awards: Award[]
  }
  SC_WLM_FIGHT: { state: Said<typeof jfs.champion_fight>; awards: Award[] }
  /** With the heroes who know that boss, rows of WL_BUFF. */
  SC_WLM_MAIN: { boss_id: number; buff_id: number[]; top: number }
  SC_WLM_RANK: { list: Ranked[]; own: Ranked }
  SC_WXACTY_HKXL_LQ: { state: Said<typeof jfs.favour_claim> }
  SC_ZXSY_BUY: { state: exchange_outcome; act_id: number; ex_id: number; num: number }
  SC_ZXSY_INIT: {
    state: Said<typeof feast.feast_entry>
    zxsy_data: FeastRecord
    ill_data: Illness
    cook_data: Cooking[]
    plate_data: Plate[]
    /** Cures, meals and times that she has hurried a pot, today. */
    treatment_num: number
    eat_num: number
    cook_num: number
    /** How often she can still fight for ingredients today, and others for hers. */
    my_res: number
    my_stolen: number
    /** What she has paid: on how many days, today, and during the feast. Tasks count it, and it stands nowhere else. */
    pay_total_day?: number
    today_pay?: number
    pay_sum_day?: number
    act_zxsy_task_data: { type: number; num: number; is_achi: number }[] // 2: of an achievement
    act_zxsy_task_award_data: { task_id: number; is_achi: number }[]
    /** Fights that are left, and her best one. */
    userNumData: ChallengeCounts & { damage: number }
    userLog: number[] // claimed tiers of points
    ex_data: Exchanged[] // in its shop
    gift_buy?: Open[]
    list?: Open[] // servers
  }
  SC_SHTY_JFLQ: {
    state: Said<typeof feast.shty_claim>
    get_id: number[]
    awardsShow: { times: number; awards: Award[] }[]
    challenge_num: number
  }
  SC_SHTY_FIGHT: {
    state: Said<typeof feast.shty_fight>
    act_id: number
    num: number
    damage: number
    saodang: number
    update: ChallengeCounts
    awards: Award[]
  }
  SC_ZXSY_UNLOCK: { state: Said<typeof feast.pot_unlocking>; pot_num: number }
  SC_ZXSY_COOK: {
    state: Said<typeof feast.cooking>
    cook_data: Cooking[] // the pots that have been filled
    use_arr?: Counts // what has left her bag for it
  }
  SC_ZXSY_SPEED: { state: Said<typeof feast.speeding>; cook_num: number; cook_data: Cooking[] }
  SC_ZXSY_GET: { state: Said<typeof feast.serving>; id: number }
  SC_ZXSY_KX: { state: Said<typeof feast.inviting>; zxsy_data: FeastRecord; plate_data: Plate[] }
  SC_ZXSY_CURE: { state: Said<typeof feast.curing> }
  SC_ZXSY_TASKLQ: { state: Said<typeof feast.feast_claim>; is_type: feast_list; lq_id: number[] }
  SC_ZXSY_RECORD: { data: FeastNote[]; total: number }
  SC_ZXSY_RANK: { list: Ranked[]; self: Ranked }
  SC_ZXSY_SETANON: { state: Said<typeof feast.masking> }
  SC_ZXSY_SHOWANON: { state: Said<typeof feast.unmasking> }
  SC_ZXSY_SUIJI: { state: Said<typeof feast.suggesting>; data: Guest[] }
  SC_ZXSY_OTHERCOOK: {
    items: Counts // what lies in that kitchen
    to_stolen: number // how often it can still be robbed today
    my_res: number
  }
  SC_ZXSY_OTHERROOM: {
    k_type: number // 1 during a feast
    type_time: number // until then
    plate_data: Plate[]
    feeding: number[] // plates that she has seasoned
    can_eat: number
  }
  SC_ZXSY_PUT: { state: Said<typeof feast.spicing>; point: number; plate_id: number }
  SC_ZXSY_EAT: {
    state: Said<typeof feast.eating>
    my_point: number
    type: number
    add_feed?: number // 1: somebody had seasoned it
    ill_data?: Illness
  }
  SC_ZXSY_FIGHT: { state: Said<typeof feast.steal_start>; to_id: number; combatData: CombatRecord; clothes: Dress }
  SC_ZXSY_VEGETEAL: { state: Said<typeof feast.steal_end>; to_id: number; item_id: number; awards: Award[] }
}
