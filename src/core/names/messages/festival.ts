import type * as activity from '#activity/state/outcomes'
import type { plain_outcome } from '#core/names/outcomes'
import type { PackState } from '#core/tools/packs'
import type { PassTask } from '#festival/state/battlepass/tasks'
import type * as festival from '#festival/state/outcomes'
import type { siege_aid } from '#festival/state/siege/rules'
import type { FundLog } from './activity'
import type { GodTalent, LikeInSeason, Likes, SeasonLike, SeasonOwn, SentGuild, SentLists, SentPlace } from './arena'
import type { Award, Counts, Entrance, Inquiry, ItemCount, Num, Open, Said, SentServer } from './fields'
import type { PlayerCard, Ranked } from './player'
import type { FriendEntry } from './social'

/** A friend in an event: what she would fight with there. */
export interface EventAlly extends FriendEntry {
  zhanli: number
  keepsake_star: number
  awake_star: number
  skill: GodTalent[]
  /** Today this player has helped her; and she has fought beside this player. */
  today_assist: number
  state: number
}

/** The New Year's beast, which all servers of a zone strike. */
export interface SentBeast {
  level: number
  blood: number // what it has left
  deadline: number // until then it rests; 0 while it is up
  inc_id: number // how often it has fallen
}

/** The hero who strikes the beast, strengthened by her boons. */
export interface BeastHero {
  AD: number
  HP: number // full life
  hero_blood: number
  SelfHealing: number // of the one who heals
}

/** How a player stands with the beast. An answer tells only what it has changed. */
export interface BeastRecord {
  hero_battle: BeastHero
  battle_num: number // own blows
  max_damage: number
  assist_num: number // friends helped today
  get_add_num: number // energy that friends have brought
  revive_num: number // revivals bought
  add_num: number // energy of the one who heals
  add_data: Record<string, number> // kind of boon > its level
  att_type: Open[] // boons that she may choose from: their kinds, or records with `type`
  specialSkill: number // not 0: the next blow is stronger
  cost_power_sum: number // by how much more than usual
}

/** A special skill that has been triggered. */
export interface BeastSkill {
  mid: number // the hero's
  act_id: number
  time: number
  end_time: number
}

/** One of the towers of the siege. */
export interface SentTower {
  stage_id: number
  step_id: number // its level; while they gather their strength, already the next one
  blood: Record<string, number> // what they have left by position, the boss at 1
  revive_flag: number // 1: the boss was beaten
  revive_time: number // until then they gather their strength
}

/** How a player stands with the siege. */
export interface SiegeRecord {
  zhanli: number
  hp: number // of her hero; 0 has fallen
  revive_num: number // revivals bought
  assist_num: number // friends helped today
  get_add_num: number // how often friends have helped her
}

export interface FestivalRequests {
  /** Claim a story chapter of the container. */
  CS_139_AVGLQ: {
    box_id: Num // chapter
    act_id: Num
  }
  /** Boss information. */
  CS_139_BOSS: Entrance<{ act_id: Num }>
  /** Bag of the act, or its pool contents. */
  CS_139_CLOTH: Inquiry<{
    act_id: Num
    type: string // "pack" or "sm"
  }>
  /** Rules text or draw-item purchase. */
  CS_139_DROP: {
    act_id: Num
    type?: Num // tokens that she lacks; without it the rules
  }
  /** Boss fight. */
  CS_139_FIGHT: { act_id: Num; boss_id: Num }
  /** Boss fight result. */
  CS_139_FIGHTRES: BloodFight
  /** Blood-line container. */
  CS_139_MAIN: Inquiry<{ act_id: Num }>
  /** Draw in the blood-line container. */
  CS_139_PICK: {
    type: Num // 13 one draw, 14 ten, 106 a hundred
    act_id: Num
    pool_type: Num
  }
  /** Boss damage ranking. */
  CS_139_RANK_BOSS: Inquiry<BloodRankRequest>
  /** Point ranking of the container. */
  CS_139_RANK_POINT: Inquiry<BloodRankRequest>
  /** Claim a hero-collection award. */
  CS_154_LQ: { id: Num; act_id: Num }
  /** Guaranteed-prize request of act 149. */
  CS_ACTY149_BAODI: Inquiry<{ [more: string]: Open }>
  /** Boss damage ranking of act 75. */
  CS_ACTY178_RANK: Inquiry<{
    step: Num // phase
    act_id: Num
  }>
  /** Guaranteed-prize request of acts 75 and 275. */
  CS_ACTY75_BAODI: Inquiry<{ [more: string]: Open }>
  /** Recharge draw of a blood-line act. */
  CS_ACTY75_CHARGE: { act_id: Num }
  /** Suit or prize data of an act. */
  CS_ACTY75_CLOTH: Inquiry<{
    act_id: Num
    type: string // "pack" or "sm"
  }>
  /** Rules text or draw-item purchase (75, 275). */
  CS_ACTY75_DROP: {
    act_id: Num
    type: string // 0 rules text, else draw items wanted
  }
  /** Materials were composed. */
  CS_ACTY75_HC: { act_id: Num }
  /** Blood-line draw activity. */
  CS_ACTY75_MAIN: Inquiry<{ act_id: Num }>
  /** Draw in acts 75 and 275. */
  CS_ACTY75_PICK: {
    type: Num // 13 one draw, 14 ten, 106 a hundred
    act_id: Num
    pool_type: Num
  }
  /** Points for children of the act's blood lines. */
  CS_ACTY75_POINT: Inquiry<{
    zinv_id: string // child ids joined by "|"
  }>
  /** Ranking of acts 75 and 275. */
  CS_ACTY75_RANK: Inquiry<BloodRankRequest>
  /** Sign-in data of acts 78 and 97. */
  CS_ACTY75_SIGN: Inquiry<{ [more: string]: Open }>
  /** Suit exchange. */
  CS_ACTY75_ZBDH: {
    id: Num // BLOODZBFC row
    act_id: Num
  }
  /** Claim a story chapter award. */
  CS_ACTY82_AVGLQ: {
    box_id: Num // chapter, 0 from the container screen
    act_id: Num
  }
  /** Claim a point achievement. */
  CS_ACTY82_LQ: { id: Num; act_id: Num }
  /** Boss rankings of acts 82 and 92. */
  CS_ACTY82_RANK: Inquiry<BloodRankRequest>
  /** Choose the hero of a blood-line act. */
  CS_ACTY82_SELECT: { act_id: Num; hero_id: Num }
  /** Exchange shop of the clothes battle pass. */
  CS_ACTY85_DH: Inquiry<{ act_id: Num }>
  /** Exchange in the battle-pass shop. */
  CS_ACTY85_DHLQ: { act_id: Num; ex_id: Num; num?: Num }
  /** Pass levels were bought. */
  CS_ACTY85_GLV: { act_id: Num; num: Num }
  /** Boss rankings of the other dungeon acts. */
  CS_ACTY89_RANK: Inquiry<BloodRankRequest>
  /** Claim a login-streak award. */
  CS_ACTY91_LXDL: { id: Num; act_id: Num }
  /** Boss rankings of acts 94 and 95. */
  CS_ACTY94_RANK: Inquiry<BloodRankRequest>
  /** Claim a sign-in award of act 97. */
  CS_ACTY97_SIGN_LQ: {
    award_id: Num
    act_id: Num
    page: Num // 0
  }
  /** Rules text or draw-item purchase (99, 110, 149). */
  CS_ACTY99_DROP: {
    act_id: Num
    type: string // 0 rules text, else draw items wanted
  }
  /** Draw in acts 99, 110 and 149. */
  CS_ACTY99_PICK: {
    type: Num // 13 one draw, 14 ten, 106 a hundred
    act_id: Num
    pool_type: Num
  }
  /** Ranking of acts 99, 110 and 149. */
  CS_ACTY99_RANK: Inquiry<BloodRankRequest>
  /** Sign-in data of the later blood-line acts. */
  CS_ACTY99_SIGN: Inquiry<{ [more: string]: Open }>
  /** Claim a sign-in award of later acts. */
  CS_ACTY99_SIGN_LQ: {
    award_id: Num
    act_id: Num
    page: Num // 0
  }
  /** Purchase in a blood-line shop. */
  CS_BLOODSHOP_BUY: {
    id: Num // BLOODSHOP row
    num: Num
    act_id: Num
  }
  /** Trigger a special hero skill. */
  CS_DNS_CFSKILL: { act_id: Num; hero_id: Num }
  /** Claim the award of a task against the beast. */
  CS_DNS_AWARD: { act_id: Num; type: Num; task_id: Num }
  /** Fight the beast, or assist a friend. */
  CS_DNS_FIGHT: {
    act_id: Num
    to_id?: Num // assisted friend only
  }
  /** Revive the hero who strikes the beast. */
  CS_DNS_FUHUO: { act_id: Num }
  /** Friends to assist in the boss events. */
  CS_DNS_HELP_LIST: Inquiry<{ act_id: Num }>
  /** Assist log. */
  CS_DNS_HELP_LOG: Inquiry<{
    type: Num // 0
    act_id: Num
  }>
  /** Like a player or a guild on the beast's podium. */
  CS_DNS_LIKE: {
    target_id: Num
    type: Num // 1 a player, 2 a guild
    act_id: Num
  }
  /** Nian-beast event. */
  CS_DNS_MAIN: Entrance<{ act_id: Num }>
  /** Who has struck the beast hardest. */
  CS_DNS_RANK: Inquiry<{ act_id: Num }>
  /** Boost for the beast fight. */
  CS_DNS_ZY: { act_id: Num; type: Num }
  /** Exchange suit pieces. */
  CS_DUIHUAN_ZBDHQ: {
    type: Num // 2 a piece of a suit
    item_id: Num // what it is paid with
    num_or_id: Num // the piece
  }
  /** Claim a story chapter award. */
  CS_HH_LQ: {
    box_id: Num // chapter
    act_id: Num
  }
  /** Purify-dungeon boss info. */
  CS_HXJ_FIGHT: Entrance<{ act_id: Num }>
  /** Purify-dungeon battle result. */
  CS_HXJ_FIGHT_CHECK: BloodFight & { pro_blood: string }
  /** Timed-dungeon fight. */
  CS_HXLJ_FIGHT: { act_id: Num; boss_id: Num }
  /** Timed-dungeon battle result. */
  CS_HXLJ_FIGHT_CHECK: BloodFight
  /** Timed-dungeon boss info. */
  CS_HXLJ_MAIN: Entrance<{ act_id: Num }>
  /** Stage-boss battle. */
  CS_JG_FIGHT: {
    act_id: Num
    stage_id: Num
    blood: string // what the boss and the guards have left, joined by "|"
    own: Num // what she has left, in percent
    allies: string // ids, joined by "|"
  }
  /** Assist a friend in the stage-boss event. */
  CS_JG_FRIEND_SELECT: { act_id: Num; friend_id: Num }
  /** Stage-boss event. */
  CS_JG_MAIN: Entrance<{ act_id: Num }>
  /** Rankings of the stage-boss event. */
  CS_JG_RANK: Inquiry<{ act_id: Num }>
  /** Heal or revive the hero of the stage-boss event. */
  CS_JG_RECOVER: { act_id: Num; type: siege_aid }
  /** Like a player or a guild on the podium of the stage-boss event. */
  CS_JG_ZAN: LikeInSeason
  /** Ladder-dungeon boss fight. */
  CS_JMWJ_FIGHT: { act_id: Num; boss_id: Num }
  /** Ladder-dungeon battle result. */
  CS_JMWJ_FIGHT_CHECK: BloodFight
  /** Ladder dungeon. */
  CS_JMWJ_MAIN: Entrance<{ act_id: Num }>
  /** Royal cards. */
  CS_LOONGCARD_MAIN: Inquiry
  /** Claim the recharge reward of a wheel. */
  CS_NEWYEAR_LQ: {
    act_id: Num // schedule id
  }
  /** Draw of a New-Year, guild or series wheel. */
  CS_NEWYEAR_PICK: {
    act_id: Num
    num: Num // 1, 10 or 100
    type: Num // 15, 16 or 25 for those counts, 91 repeat
  }
  /** New-Year blessing. */
  CS_NYHK_QIAN: {
    act_id: Num // schedule id
  }
  /** Battle-pass record. */
  CS_SHZL_INIT: Inquiry<{ act_id: Num }>
  /** Buy a tier of the battle pass. */
  CS_SHZL_JINJIE: {
    act_id: Num
    jinjie: Num // tier 1 or 2
  }
  /** Claim a reward of the pass track. */
  CS_SHZL_LQ: {
    act_id: Num
    lq_id: Num
    both: Num // 1 with the advanced reward
  }
  /** Battle-pass ranking. */
  CS_SHZL_PH: Inquiry<{ act_id: Num }>
  /** Weekly and challenge tasks. */
  CS_SHZL_TASK_INFO: Inquiry<{ act_id: Num }>
  /** Claim the weekly gift of the pass. */
  CS_SHZL_TASK_LIBAO: { act_id: Num }
  /** Claim or quick-finish a weekly task. */
  CS_SHZL_TASK_LQ: {
    act_id: Num
    id: Num
    type: Num // 1 claim, 2 finish with a book
    exp: Num // what the task's row brings
  }
  /** Replace a weekly task. */
  CS_SHZL_TASK_REFRESH: { id: Num }
  /** Claim a challenge task. */
  CS_SHZL_TASK_ZLTZ: {
    act_id: Num
    id: Num
    exp: Num // what the task's row brings
  }
  /** Claim all rewards of the pass track. */
  CS_SHZL_YJLQ: { act_id: Num }
  /** Task progress of a blood-line act. */
  CS_SSZF_DATA: Inquiry<{
    act_id: Num // schedule id
  }>
  /** Claim a gift day. */
  CS_XCLQ_LQ: {
    awa_id: Num // NEWYEAR2024LIBAO row
    act_id: Num
  }
  /** New-Year gift days. */
  CS_XCLQ_MAIN: Inquiry<{
    act_id: Num // 212, 225 or the series page's act
  }>
  /** Award of a gift-day slot was chosen. */
  CS_XCLQ_SELECT: {
    gift_id: Num
    day: Num
    select_seat: Num // slot, from 0
    award_seat: Num
  }
  /** Claim tasks of the gift days. */
  CS_XCLQ_TASK: {
    act_id: Num
    task_id?: Num // one task
    type?: Num // 1 for all
  }
  /** Buy a gift pack with coins. */
  CS_XCLQ_ZJB_BUY: { gift_id: Num }
  /** Answer a Christmas riddle. */
  CS_XMAS_ANSWER: { id: Num; answer: string }
  /** Christmas riddles and tasks. */
  CS_XMAS_MAIN: Inquiry
  /** Claim a daily task. */
  CS_XMAS_TASK_LQ: {
    act_id: Num // task id
  }
  /** Claim welfare tasks of a royal card. */
  CS_YXHK_FL: {
    act_open_id: Num
    type?: Num // 1 for all
    id?: Num // one task
  }
  /** Postal address for physical prizes. */
  CS_ZNQ_ADRESS: {
    type: Num // 1 reads, 2 saves
    name?: string
    phone?: string
    address?: string
  }
  /** Anniversary pass state. */
  CS_ZNQ_AWARD_INFO: Inquiry
  /** Claim a row of the anniversary pass. */
  CS_ZNQ_AWARD_RECEIVE: {
    act_id: Num // ZNQZNXL row
  }
  /** Count shown in the anniversary exchange. */
  CS_ZNQ_CAISE_NUM: Inquiry
  /** Anniversary exchange shop. */
  CS_ZNQ_DH_MAIN: Inquiry
  /** Anniversary main data. */
  CS_ZNQ_MAIN: Inquiry
  /** Daily award of the anniversary. */
  CS_ZNQ_MAIN_LQ: object
  /** Data of the anniversary draw. */
  CS_ZNQ_MAIN_PICK: Inquiry
  /** Anniversary draw. */
  CS_ZNQ_PICK: {
    num: Num // 1, 10 or 100
  }
  /** Year in review. */
  CS_ZNQ_REVIEW: Entrance
  /** Claim the award of the review. */
  CS_ZNQ_REVIEW_AWARD: object
  /** Owned collectables. */
  CS_ZNQ_XDYL: Inquiry<{ [more: string]: Open }>
  /** Several pass rows were claimed. */
  CS_ZNQ_XL_YJLQ: object
}

export interface FestivalReplies {
  SC_139_AVGLQ: { state: Said<typeof festival.tale_gift>; box_id: number }
  SC_139_BOSS: BloodBoss & { state: Said<typeof plain_outcome> }
  SC_139_CLOTH: {
    act_id: number
    type: string
    haveItemIncId: number[] // owned prize ids
  }
  SC_139_DROP: BloodTokens
  SC_139_FIGHT: { state: Said<typeof festival.blood_fight>; hour: number; boss_id: number }
  SC_139_FIGHTRES: BloodFought & { state: Said<typeof festival.blood_result> }
  SC_139_MAIN: BloodMain
  SC_139_PICK: BloodDraw
  SC_139_RANK_BOSS: BloodRanking & { state: Said<typeof festival.damage_ranking> }
  SC_139_RANK_POINT: BloodRanking & { state: Said<typeof festival.blood_ranking> }
  SC_154_LQ: {
    state: Said<typeof festival.clothes_claim>
    newLog: { award_id: number }[]
  }
  SC_ACTY149_BAODI: { [more: string]: Open }
  SC_ACTY178_RANK: { state: Said<typeof festival.blood_ranking>; myScore: number; myrank: number; rank: BloodPlace[] }
  SC_ACTY75_BAODI: { [more: string]: Open }
  SC_ACTY75_CHARGE: {
    state: Said<typeof festival.charging>
    charing_res: number
    add_integral: number
    awards: Award[]
  }
  SC_ACTY75_CLOTH: {
    act_id: number
    type: string
    haveItemIncId: number[] // owned prize ids
  }
  SC_ACTY75_DROP: BloodTokens
  SC_ACTY75_HC: {
    state: Said<typeof festival.mixing>
    item_s: Counts // how many she has now
  }
  SC_ACTY75_MAIN: BloodMain
  SC_ACTY75_PICK: BloodDraw
  SC_ACTY75_POINT: { state: Said<typeof festival.child_credit>; totalNum: number; actualAdd: number }
  SC_ACTY75_RANK: BloodRanking & { state: Said<typeof festival.blood_ranking> }
  SC_ACTY75_SIGN: { [more: string]: Open }
  SC_ACTY75_ZBDH: { state: Said<typeof festival.suit_exchange>; id: number }
  SC_ACTY82_AVGLQ: { state: Said<typeof festival.tale_gift>; box_id: number }
  SC_ACTY82_LQ: { state: Said<typeof festival.blood_feat>; id: number }
  SC_ACTY82_RANK: BloodRanking & { state: Said<typeof festival.blood_ranking> }
  SC_ACTY82_SELECT: { state: Said<typeof plain_outcome> }
  SC_ACTY85_DH: { dh: { ex_id: number; num: number }[] } // exchanges by row of the shop
  SC_ACTY85_DHLQ: { state: Said<typeof festival.pass_exchange>; ex_id: number; num: number }
  SC_ACTY85_GLV: { state: Said<typeof festival.pass_levels> }
  SC_ACTY89_RANK: BloodRanking & { state: Said<typeof festival.blood_ranking> }
  SC_ACTY91_LXDL: { state: Said<typeof festival.blood_login>; id: number }
  SC_ACTY94_RANK: BloodRanking & { state: Said<typeof festival.blood_ranking> }
  SC_ACTY97_SIGN_LQ: { state: Said<typeof festival.blood_day>; award_id: number }
  SC_ACTY99_DROP: BloodTokens
  SC_ACTY99_PICK: BloodDraw
  SC_ACTY99_RANK: BloodRanking & { state: Said<typeof festival.blood_ranking> }
  SC_ACTY99_SIGN: { [more: string]: Open }
  SC_ACTY99_SIGN_LQ: { state: Said<typeof festival.blood_day>; award_id: number }
  SC_BLOODSHOP_BUY: { state: Said<typeof festival.blood_purchase>; id: number; num: number }
  SC_DNS_AWARD: { state: Said<typeof festival.event_award> }
  SC_DNS_CFSKILL: {
    state: Said<typeof festival.beast_skill>
    addData: BeastSkill
    personData: Pick<BeastRecord, 'hero_battle' | 'add_num' | 'att_type'>
  }
  SC_DNS_FIGHT: {
    state: Said<typeof festival.beast_blow>
    to_id?: number // the friend for whom she has fought
    personalUpdate: Partial<BeastRecord>
    nianData?: Pick<SentBeast, 'blood' | 'deadline'> // this and all that follows after an own blow only
    ghUpdate?: { battle_num: number; max_damage: number }
    damage?: number // of her blow with its extra hit
    userBjFlag?: number // 1: the first hit is critical
    userLjFlag?: number // what an extra hit has dealt
    userLNFMNum?: number // what her image has dealt
    userBJXGFlag?: number // what an extra critical hit has dealt
    bossBjFlag?: number // 1: the beast has struck back in a rage
    awards?: Award[]
    userTripleFlag?: number // 1: they are three times the usual ones
    szAwards?: Award[] // what else she has won
    userCQBJOddsFlag?: number // 1: a boon for critical hits has brought that
  }
  SC_DNS_FUHUO: {
    state: Said<typeof festival.beast_revival>
    update: Pick<BeastRecord, 'revive_num' | 'hero_battle'>
    cost: (Pick<Award, 'id' | 'shuliang'> & Partial<Award>)[] // things, unless they say their type
  }
  SC_DNS_HELP_LIST: { data: EventAlly[] }
  SC_DNS_HELP_LOG: { data: { name: string; time: number }[] }
  SC_DNS_LIKE: {
    state: Said<typeof festival.beast_like>
    type: number
    target_id: number
    like_num: number
    num: number // likes that she has given in that list today
  }
  SC_DNS_MAIN: {
    state: Said<typeof festival.beast_entry>
    act_id: number
    activityStatus: number // 5: only its results are left
    personData: BeastRecord
    nianBloodData: SentBeast
    ghData: { battle_num: number; max_damage: number } // of her guild
    war_list: string[] // names of the servers
    getTaskId: number[] // claimed tasks
    userSpecialAdd?: Record<string, BeastSkill> // by hero
    giftData?: PackState[]
    userRankList?: SentPlace[] // who has struck it hardest
    ghRankList?: SentGuild[]
    likeNum?: Likes
  }
  SC_DNS_RANK: {
    state: Said<typeof festival.beast_ranking>
    personalListMsg: SentPlace[]
    familyListMsg: SentGuild[]
    own: SeasonOwn
    likeNum?: Likes
  }
  SC_DNS_ZY: {
    state: Said<typeof festival.beast_boon>
    type: number
    flag?: number // 1: it heals twice as much
    update: Partial<BeastRecord>
    cost_arr?: ItemCount[]
  }
  SC_DUIHUAN_ZBDHQ: {
    state: Said<typeof festival.piece_exchange>
    surplus_num: number
    type: number
    num_or_id: number
  }
  SC_HH_LQ: { state: Said<typeof festival.tale_gift>; box_id: number }
  SC_HXJ_FIGHT: PurifiedStage & { state: Said<typeof plain_outcome>; hour: number }
  SC_HXJ_FIGHT_CHECK: PurifiedStage & {
    state: Said<typeof festival.swamp_result>
    hour: number
    addPoint: number
    pro_blood: number[] // what the monsters of the fought stage had left
    cost_item?: number
    item_num?: number
  }
  SC_HXLJ_FIGHT: { state: Said<typeof festival.blood_fight>; hour: number; boss_id: number }
  SC_HXLJ_FIGHT_CHECK: BloodFought & { state: Said<typeof festival.blood_result> }
  SC_HXLJ_MAIN: BloodBoss & { state: Said<typeof plain_outcome> }
  SC_JG_FIGHT: {
    state: Said<typeof festival.siege_fight>
    stage_id: number
    update: Partial<SentTower> // what has changed
    personData: SiegeRecord
    costNum: number // energy that it took
    talentNum?: number // talent points won
    userTalentData: { num: number } // points that she has not spent
    point: number
    awards: Award[]
  }
  SC_JG_FRIEND_SELECT: {
    state: Said<typeof festival.event_help>
    friend_id: number
    personData: Pick<SiegeRecord, 'assist_num'>
  }
  SC_JG_MAIN: {
    act_id: number
    activityStatus: number // 4: it runs
    skill: GodTalent[]
    skill_res: number // points that she has not spent
    energy: number
    buy_num: number // energy bought
    war_list: SentServer[]
    likeNum?: Likes
    personData: SiegeRecord
    userStageData: Record<string, SentTower>
    task_note_data: { type: number; num: number }[]
    task_award_data?: number[] // claimed tasks
  }
  SC_JG_RANK: { info: SentLists }
  SC_JG_RECOVER: {
    state: Said<typeof festival.siege_remedy>
    type: siege_aid
    need?: (Pick<Award, 'id' | 'shuliang'> & Partial<Award>)[] // what it cost; things, unless they say their type
    revive_num: number
    update: { hp: number }
  }
  SC_JG_ZAN: Omit<SeasonLike, 'state'> & { state: Said<typeof festival.siege_like>; id: number }
  SC_JMWJ_FIGHT: { state: Said<typeof festival.timed_fight>; hour: number }
  SC_JMWJ_FIGHT_CHECK: {
    state: Said<typeof festival.timed_result>
    boss_id: number
    addPoint: number
    topDamage: number // her best against that boss
    hour?: number // of the server, when another part of the day has begun
  }
  SC_JMWJ_MAIN: BloodBoss & {
    state: Said<typeof plain_outcome>
    log: number[] // bosses beaten
    damage: Record<string, number> // boss to her best
  }
  SC_LOONGCARD_MAIN: {
    has_sign: Num[]
    yxhk_lq: Record<string, Num[]> // schedule id > claimed tasks
    has_buy: Record<number, [number, number]> // pack > what its tasks count, and how often it was bought
    zhudao_num: number
    data: LoongCard[]
  }
  SC_NEWYEAR_LQ: { state: Said<typeof activity.wheel_claim> }
  SC_NEWYEAR_PICK: {
    state: Said<typeof activity.wish_wheel_turn>
    num: number
    type: number
    pick_num: number
    act_id: number
    awards: Award[] // list of {type, id, shuliang}
    pool: number[] // of each award
  }
  SC_NYHK_QIAN: {
    state: Said<typeof festival.blessing>
    id: number // row of HKQYAWARD
    award: string
  }
  /** Pass experience changed. */
  SC_SHZL_EXP: { exp: number }
  SC_SHZL_INIT: {
    state: Said<typeof plain_outcome>
    exp: number
    lq: number[] // claimed levels; those of the paid side and 1000
    jjType: number // tier that she has bought
  }
  SC_SHZL_JINJIE: { state: Said<typeof festival.pass_tier>; jinjie: number; item_num_res: number }
  SC_SHZL_LQ: {
    state: Said<typeof festival.pass_claim>
    lq_id: number
    both: number // 1: the paid side of that level as well
  }
  SC_SHZL_PH: {
    state: Said<typeof plain_outcome>
    rank_data: PassPlace[] // in the order of their places
    myrank: number // 0 without a place
    num: number // level of her own pass
  }
  SC_SHZL_TASK_INFO: {
    state: Said<typeof plain_outcome>
    week_num: number
    data_task: PassTask[]
    week_data: { week_exp: number; refresh_num: number; policy_time: number }
  }
  SC_SHZL_TASK_LIBAO: { state: Said<typeof festival.pass_gift> }
  SC_SHZL_TASK_LQ: {
    state: Said<typeof festival.pass_task>
    type: number
    id: number
    exp: number
    finish_c: { finish_num: number; finish_cond: number }
  }
  SC_SHZL_TASK_REFRESH: { state: Said<typeof festival.pass_replacement>; id: number; need_id: number }
  SC_SHZL_TASK_ZLTZ: { state: Said<typeof festival.pass_challenge> }
  SC_SHZL_YJLQ: { state: Said<typeof festival.pass_claims>; lq_id: number[] }
  SC_SSZF_DATA: {
    shzf_pay_day?: Counts // day to what she paid on it
    shzf_ddjz?: number
    shzf_yslh?: number
    shzf_tzsl?: number
    xxfc_task_data?: { type: number; num: number }[] // the other counts
  }
  SC_XCLQ_LQ: {
    state: Said<typeof activity.gift_day_opening>
    act_id: number
    id: number
    gift_id: number
    day: number
  }
  SC_XCLQ_MAIN: {
    state: Said<typeof activity.gift_days_look>
    today: number
    buy: Record<number, number> // pack > 1 once it is bought
    data: { gift_id: number; day: number; state: number; gift_select: string }[] // the choices as JSON text
    buy_all: Record<number, number>
    task_lq: Num[]
  }
  SC_XCLQ_SELECT: {
    state: Said<typeof activity.gift_day_choice>
    gift_id: number
    day: number
    select_seat: number
    award_seat: number
  }
  SC_XCLQ_TASK: {
    state: Said<typeof festival.gift_day_claim>
    type: number
    task_id: number
    can_lq: number[] // claimed ids, type 1
  }
  SC_XCLQ_ZJB_BUY: { state: Said<typeof activity.gift_days_purchase>; gift_id: number }
  SC_XMAS_ANSWER: { state: Said<typeof festival.riddle_answer>; award: string }
  SC_XMAS_MAIN: {
    state: Said<typeof plain_outcome>
    guess: number[]
    id: number
    task_info: Record<string, number> // by task: what she has done for it today, or -1 once it is claimed
    jl_ids?: number[] // taken gifts; without it those that she knows of
  }
  SC_XMAS_TASK_LQ: { state: Said<typeof festival.winter_claim> }
  SC_YXHK_FL: { state: Said<typeof festival.card_claim> }
  SC_ZNQ_ADRESS: { state: Said<typeof festival.address_note>; name?: string; phone?: string; address?: string } // as it was saved
  SC_ZNQ_AWARD_INFO: { award_info: { lq: number[] } } // claimed rows of the pass
  SC_ZNQ_AWARD_RECEIVE: { state: Said<typeof festival.anniversary_claim> }
  SC_ZNQ_CAISE_NUM: { caise_num: number } // beans that her play has brought today
  SC_ZNQ_DH_MAIN: {
    dh_log: { inc_id: number; num: number }[] // exchanges by row of the shop
  }
  SC_ZNQ_MAIN: {
    state: Said<typeof plain_outcome>
    daily_award: number // 1 while today's gift waits
    day: number // of the event
    paytotal: number
    review_isget: number
    isRookie: number // 1 for who has just come: her book has only its last page
    gift_buy?: PackState[] // without it her purchases stay
  }
  SC_ZNQ_MAIN_LQ: { state: Said<typeof festival.anniversary_gift> }
  SC_ZNQ_MAIN_PICK: {
    pickNum: number // draws since the last great prize
    onceAward?: number[] // rows of single prizes that she has; without it those that she knows of
    buy_num: number // tokens bought today, for gold
    buy_num_zj: number // and for zijin
  }
  SC_ZNQ_PICK: {
    state: Said<typeof festival.anniversary_draw>
    pickNum: number
    num: number
    awards: Award[] // the last one comes with every draw and is not shown
    flag?: number // 1 for a great prize
    onceAward: number[]
  }
  SC_ZNQ_REVIEW: YearReview
  SC_ZNQ_REVIEW_AWARD: { state: Said<typeof festival.anniversary_gift>; review_isget: number }
  SC_ZNQ_XDYL: { [more: string]: Open }
  SC_ZNQ_XL_YJLQ: { state: Said<typeof festival.anniversary_claim> }
}

/** A greeting card. The choices are JSON text. */
export interface LoongCard {
  act_id: number
  is_pay: Num // 1 once bought
  deadline: number
  last_time: Num // of the last daily claim
  daily_select?: string
  first_select?: string
}

/** How she stands with an activity of the blood lines. What its act does not have is left out. */
export interface BloodMain {
  state: Said<typeof festival.blood_entry>
  act_id: number
  step?: number // phase
  pickNum: number // draws since the last hero, from the first pool
  pickNum2?: number // and from the second
  total_pick_num?: number
  total_pick_num2?: number
  point: number
  childAddNum: number // points that her children have brought
  wish_pick_data?: { award_select: number[] } // the container's wheel: the chosen prize of each pool
  charing_num: number | readonly number[] // draws earned by payments; and what is paid towards the next
  hero_id?: number // whom she draws for
  userHeroNum?: Record<string, number> // hero to how often she was drawn
  boxes_id?: number[] // claimed chapters; without it those that she knows of
  hhPoint?: number // points that open chapters
  drop?: Record<string, number> // item to how many her play has brought today
  task_award_data?: number[] // claimed tasks; where there are none, claimed awards for days
  data?: number[] // claimed awards for days, in the container
  day?: number // of the sign-in
  payTotal?: number // paid while it runs
  has_charing?: number // in its place, in the container
  gift_buy?: PackState[]
  buyNum?: Record<string, number> // row of its shop to purchases
  dayNum?: number // days on which she came
  getDaily?: number[] // claimed awards for coming
  allLogId?: number[] // claimed awards for heroes
  chengjiu?: number[] // claimed achievements; without it those that she knows of
  serverList?: { name: string }[]
  achievementGetLog?: FundLog['getLog']
  achievementPayLog?: { act_id: number; limit_libao_name: string }[]
}

/** The boss of this hour, and how she stands with it. */
interface BloodBoss {
  hour: number // of the server
  boss_id: number
  challenge_num: number // challenges in this part of the day
  totalRounds: number // all her damage
  top_rounds: number // the best of it
}

/** The report of a battle with a boss. */
interface BloodFight {
  act_id: Num
  boss_id: Num
  damage: Num
  battle_id?: Num // the swamp
}

/** What a battle with a boss has changed. */
interface BloodFought extends BloodBoss {
  addPoint: number
  next_boss?: number
  cost_item?: number // the ticket that it took
  item_num?: number // and how many she has left
}

/** How far she has purified a swamp. */
interface PurifiedStage {
  stage: number
  purify_num: number // monsters purified
  blood?: number[] // what those of this stage have left; without it nobody has been hurt
}

interface BloodRankRequest {
  act_id: Num
  step?: Num // phase
  boss_id?: Num // 0 for the points
}

export type BloodPlace = Pick<Ranked, 'rank' | 'point'> &
  Partial<Ranked> & {
    server_name?: string // where it is left out, `sid` says it
  }

/** Whose pass has come far. */
export interface PassPlace
  extends Pick<PlayerCard, 'user_id' | 'name' | 'avatar' | 'level' | 'vip' | 'noble_id' | 'grade_id'> {
  policy_lv: number // level of the pass
}

export interface BloodRanking {
  listMsg: BloodPlace[]
  myRankData?: BloodPlace // absent while she is not ranked
}

/** Draws since the last hero, and all, from the pool that was drawn from: the second has fields of its own. */
interface BloodPity {
  pickNum?: number
  pickNum2?: number
  total_pick_num?: number
  total_pick_num2?: number
}

/** How many tokens she has bought today, and rows of single prizes that she has. */
export interface BloodTokens {
  state: Said<typeof plain_outcome>
  type: number
  buyNum: number
  buyNum2?: number
  dropNum: number
  haveItemIncId: number[]
}

/** What a draw of a blood line has brought. */
export interface BloodDraw {
  state: Said<typeof festival.blood_draw>
  type: number // that of the request
  pool_type?: number // where there are several
  totalPoint: number
  point: number // of this draw
  pickNum: number // draws since the last hero
  total_pick_num?: number
  back_pick?: BloodPity
  awards: Award[]
}

/** What she has of space: how many, and the best of them. What she has none of is left out. */
interface SpaceReview {
  userSkClothes?: { num: number; name: string; level: number }
  userUnrealBeast?: { num: number; name: string; level: number }
  userSpaceWeapon?: { num: number; name: string; level: number }
  userHy?: { level: number }
  skNowClothes: WornCloth[]
}

interface WornCloth {
  cloth_id: number
}

/** What she has done since she came, for the book of her year. What she has nothing of is left out or 0. */
export interface YearReview {
  state: Said<typeof plain_outcome>
  register_time: number
  register_day: number
  hero_num: number // summons of consorts
  special_hero_num: number // and their promotions
  see_num: number // consorts
  top_relation?: number // the dearest of them
  child_num: number
  qingjia_num: number // their marriages
  user_elf_num: number
  top_stage: number
  top_stage_qz: number
  jjc_rank: number
  pjjc_rank: number
  top_tower: number
  xbsTopNum: number
  wsfTopNum: number
  ulMaxDamage: number // in units of `WLM_DMG`
  total_cloth: number[] // by kind: four of pieces, whole suits, and clothes of space
  now_clothes: WornCloth[]
  master_num: number // apprentices, and those who have finished
  graduate_num: number
  stu_num: number // masters, and those whom she has finished with
  succ_graduate_stu: number
  cp_name?: string // her companion
  cp_time: number
  cp_dress: number[]
  beast_data?: { beast_id: number }[]
  userJq?: { id: number; num: number }
  userHj?: { id: number; num: number }
  user_awake?: { num: number; total_star: number; msg?: { mid: number } }
  user_zf_data?: { id: number; num: number }
  skAllData?: SpaceReview
}
