import type { error_code, plain_outcome } from '#core/names/outcomes'
import type { Awakenings } from '#core/tools/support'
import type { ConsortRecord } from '#palace/state/records'
import type * as player from '#player/state/outcomes'
import type * as pvp from '#pvp/state/outcomes'
import type { Raid } from '#pvp/state/raids'
import type { ContestRival, Rival } from '#pvp/state/rivals'
import type { WaveRecord } from '#pvp/state/waves'
import type { SentHero } from '#stage/state/battle_setup/enemies'
import type {
  boss_ask,
  boss_fight,
  boss_ranking,
  boss_sweep,
  quiz_answer,
  quiz_state,
} from '#stage/state/bosses/boss_rules'
import type { contest_entry, contest_fight, contest_like, contest_skill } from '#stage/state/bosses/contest_rules'
import type * as chronicle from '#stage/state/chronicle/outcomes'
import type * as climb from '#stage/state/climb/outcomes'
import type * as guardians from '#stage/state/guardians/outcomes'
import type { GuardClothRecord, GuardEquipRecord, GuardRecord, WeaponFormRecord } from '#stage/state/guardians/records'
import type { hunt_fight, patrol_end, patrol_entry, patrol_quick, patrol_start } from '#stage/state/patrol/patrol_rules'
import type * as progress from '#stage/state/progress/outcomes'
import type * as temple from '#stage/state/temple/outcomes'
import type { Chosen } from '#stage/state/temple/worship_rules'
import type { SentDistrict } from '#stage/state/wilds/district_rules'
import type * as wilds from '#stage/state/wilds/outcomes'
import type { Progress } from '#stage/state/wilds/route_rules'
import type { voyage } from '#stage/state/wilds/voyage'
import type { FundLog } from './activity'
import type {
  AskForFight,
  Fight,
  SeasonOwn,
  SeasonPlace,
  SentPlace,
  ShopRenewal,
  ShopSale,
  ShopStock,
  StoredFight,
} from './arena'
import type { Award, CombatRecord, Inquiry, Num, Row, Said, SentServer } from './fields'
import type { Ranked } from './player'

/** A player who lends a hero. */
export interface Supporter {
  user_id: number
  sid: number
  name: string
  /** Alone, or with its frame. */
  avatar: Num | Num[]
  vip: number
  level: number
  noble_id?: number
  grade_id?: number
  /** She has helped today already. */
  is_assist?: number
  /** 1 for a friend. */
  is_ff?: number
  hero_id: number
  hero_level: number
  hero_quality: number
  hero_star: number
  zhanli: number
  /** The hero's battle record, with her power as `zl`. */
  heroCombatData?: CombatRecord
}

/** How the bosses of the reading room stand. */
interface SentBosses {
  stage: number // the one that she has looked at last
  data: Raid[] // cold_time: seconds that he still rests
  has_pass: Row // empty unless she may fell that boss without a battle
  totalAwakeStar: Awakenings // by member of her guild
}

export interface SentQuestion {
  guess: string
  choose1: string
  choose2: string
  choose3: string
  choose4: string
  answer: number // the right one
  buff: number // row of WENSHUBUFF that it wins
}

interface SentQuiz {
  guessData: {
    type: quiz_state
    answered_num: number // 0 to 5
    buff_add: number[] // rows of WENSHUBUFF
  }
  questions?: Record<string, SentQuestion> // by number, from 1; those that she has stay where none are sent
}

/** How she stands in the contest. */
interface SentContest {
  challenge_num: number // fights that she has claimed
  use_num: number // those that are over
  max_damage: number
  talent_num: number // points for talents, and those that are spent
  use_talent_num: number
}

/** A place in the assessment's ranking by points. */
interface PatrolPlace extends Omit<SentPlace, 'like_num'> {
  likeTotal: number
}

/** The same in its hall of fame. */
interface FamousPatrol extends Omit<SentPlace, 'like_num'> {
  hall_likeTotal: number
}

/** The wave that she fights. */
export interface SentWave extends WaveRecord {
  pve_num: number // battles today
}

/** Today's climb. States of heroes and monsters are "health|energy". */
interface TowerDay {
  time: number // when the squad was chosen
  select_team: Record<string, string>
  monster_team: Record<string, string>
  add_pro: Record<string, Record<string, number>> // attributes by hero
  im_team: Record<string, number>
  team: number[]
  space_weapon?: number
}

/** The ship of the wild domain, with an award text. */
interface Ship {
  ship_id: number
  state: voyage
  awards: string
}

/** An open difficulty of a trial: 1 for a win, for speed, and for losing nobody. */
interface SentDifficulty {
  cond?: readonly number[] // absent until she has won it
}

export interface StageRequests {
  /** Sweep temple trials. */
  CS_CHECK_FB_SAODANG: {
    stage?: Num // absent for all trials
  }
  /** Exchange fate points for a system consort. */
  CS_EXCHANGE_JQFZ: { mid: Num }
  /** Buy extra sweeps. */
  CS_FUBEN_BUY_SAODANG: { num: Num }
  /** Chapters opened. */
  CS_FUBEN_CHAPTER_OPEN: Inquiry
  /** Challenge a main story stage. */
  CS_FUBEN_CHUZHAN: {
    stage: Num
    sup?: string // the supporter: "user id|1"
  }
  /** Settle a main story stage. */
  CS_FUBEN_GET_AWARD: {
    sl: string // "succ" for a win
    stage: Num
  }
  /** Sweep a main story stage. */
  CS_FUBEN_SAODANG: {
    stage: Num
    type: Num // runs asked
    mid?: Num // current hero or 0
    need_num?: Num // pieces still wanted, optional
    need_id?: Num // of this item
  }
  /** Unlock task of a stage. */
  CS_FUBEN_TASK: Inquiry<{ stage: Num }>
  /** Supporter heroes lent by other players. */
  CS_FUBEN_ZHUZHAN: Inquiry<{ page?: Num; size?: Num }>
  /** Sweep counts for the item-source view. */
  CS_GETWAY_CISHU: Inquiry
  /** Temple fight data. */
  CS_GET_TEMPLE_FIGHT: Inquiry
  /** Choose the awards of the worship pools. */
  CS_GUARD_AWARD: {
    awards: string // JSON text, pool id to award string
  }
  /** Activate a guardian beast's colour. */
  CS_GUARD_CR_JH: {
    id: Num // guardian
    type: Num // colour 1 to 3
  }
  /** Level up a guardian beast's colour. */
  CS_GUARD_CR_SJ: {
    id: Num // guardian
    type: Num // colour
    level: Num // target
  }
  /** Wear a guardian beast's colour. */
  CS_GUARD_CR_XX: {
    id: Num // guardian
    use_skin: Num // colour, 0 plain
  }
  /** Guardian equipment advance. */
  CS_GUARD_EQUIP_ADVANCE: { beast_id: Num; equip_id: Num }
  /** Reset the advance of guardian equipment. */
  CS_GUARD_EQUIP_ADVANCE_RESET: { beast_id: Num; equip_id: Num }
  /** Guardian equipment exchange. */
  CS_GUARD_EQUIP_DH: { ex_id: Num; num: Num }
  /** Guardian equipment level-up. */
  CS_GUARD_EQUIP_LVUP: {
    beast_id: Num
    equip_id: Num
    level: Num // target
  }
  /** Reset the level of guardian equipment. */
  CS_GUARD_EQUIP_RESET: { beast_id: Num; equip_id: Num }
  /** Unlock guardian equipment. */
  CS_GUARD_EQUIP_UNLOCK: { beast_id: Num; equip_id: Num }
  /** Unlock a guardian beast. */
  CS_GUARD_JS: { beast_id: Num }
  /** Reset a guardian beast's level. */
  CS_GUARD_LVCZ: { beast_id: Num }
  /** Level up a guardian beast. */
  CS_GUARD_SJ: {
    beast_id: Num
    level: Num // target
  }
  /** Guardian skill reset. */
  CS_GUARD_SJUE_CZ: { beast_id: Num; secret_id: Num }
  /** Guardian skill level-up. */
  CS_GUARD_SJUE_SJ: { beast_id: Num; secret_id: Num }
  /** Guardian skill advance. */
  CS_GUARD_SJUE_TP: { beast_id: Num; secret_id: Num }
  /** Star up a guardian beast. */
  CS_GUARD_SX: { beast_id: Num }
  /** Raise a guardian beast's talent star. */
  CS_GUARD_TFSX: { beast_id: Num }
  /** Let a guardian beast assist or stop it. */
  CS_GUARD_USE: {
    beast_id: Num
    is_cancel: Num // 1 stops
  }
  /** Unlock a guardian weapon form. */
  CS_GUARD_WEAPON_HH_LOCK: { beast_id: Num; huanhua_id: Num }
  /** Level up a guardian weapon form. */
  CS_GUARD_WEAPON_HH_UPGRADE: {
    beast_id: Num
    huanhua_id: Num
    level: Num // target
  }
  /** Use or stop a guardian weapon form. */
  CS_GUARD_WEAPON_HH_USING: {
    beast_id: Num
    huanhua_id: Num
    is_assist: Num // 1 or 0
  }
  /** Unlock an alternate guardian weapon form. */
  CS_GUARD_WEAPON_YH_LOCK: { beast_id: Num; huanhua_id: Num; yihua_id: Num }
  /** Use an alternate guardian weapon form. */
  CS_GUARD_WEAPON_YH_USING: {
    beast_id: Num
    huanhua_id: Num
    yihua_id: Num // 0 stops
  }
  /** Unlock a guardian beast's clothes. */
  CS_GUARD_ZB_JS: { beast_id: Num; cloth_id: Num }
  /** Guardian clothes level-up. */
  CS_GUARD_ZB_SJ: { pri_id: Num; level: Num }
  /** Choose a guardian beast's clothes. */
  CS_GUARD_ZB_USE: {
    beast_id: Num
    cloth_str?: string // record ids joined by "|", empty for none
  }
  /** Assign or recall officers of a district. */
  CS_HY_ASSIGN: {
    stage: Num
    type: Num // 1 beside the others, 2 in their place, 3 home, 4 all home
    zinv_id?: string // ids joined by "|": a child's, or what a consort's `mid` is above 1000
  }
  /** Wild-domain story stage completed. */
  CS_HY_AVG: { id: Num }
  /** Fight a wild-domain route stage or boss. */
  CS_HY_FIGHT: {
    stage: Num
    type: Num // 0 a battle's result, or tribute; 1 one quick fight, 2 ten
    damage?: Num
  }
  /** Raise the army officer level. */
  CS_HY_GJSJ: {
    level: Num // target
  }
  /** Send the wild-domain ship. */
  CS_HY_JY: {
    type: Num // 0 normal, 1 enhanced
  }
  /** District yield collected. */
  CS_HY_LQ_GY: { stage?: Num }
  /** Wild-domain state. */
  CS_HY_MAIN: Inquiry
  /** Raise the evil stage. */
  CS_HY_MHUP: object
  /** Extra officer slot of a district opened. */
  CS_HY_PQ_UNLOCK: { stage: Num }
  /** Recruit labour for a district. */
  CS_HY_RECRUIT: {
    stage: Num
    type: Num // 1 ten, 2 one
  }
  /** Raise the army's morale. */
  CS_HY_SQSJ: {
    level: Num // target
  }
  /** Unlock a wild-domain district. */
  CS_HY_UNLOCK_STAGE: { stage: Num }
  /** Yield item used. */
  CS_HY_USE_FD: object
  /** Worship in the temple. */
  CS_JIBAI_AWARD: object
  /** Claim stage achievements. */
  CS_JQ_CJLQ: {
    series?: Num // claim all of a series
    inc_id?: Num // one achievement
  }
  /** Side-story battle result. */
  CS_JQ_FIGHTRES: {
    type: Num
    battle_id: Num // the stage
    pro_blood: string // the life that each boss has left, joined by "|"
  }
  /** Side-story data. */
  CS_JQ_FUBEN: Inquiry
  /** Story progress. */
  CS_JQ_INFO: Inquiry
  /** Report a read story section and claim its reward. */
  CS_TAKA_AWARD: {
    thisData: string // chapter and section joined by "|"
    lastData?: Num // the same for the previous section, absent for the first
  }
  /** Temple-trial stage settled. */
  CS_TEMPLE_FB_FIGHT: {
    sl: string // "succ" for a win
    stage: Num
    round: Num
    die_num: Num
  }
  /** Stage list of one temple trial. */
  CS_TEMPLE_FB_INFO: Inquiry<{ type: Num }>
  /** Result of the rank exam battle. */
  CS_TEMPLE_FIGHT_JS: { sl: string }
  /** Restore a lost rank. */
  CS_TEMPLE_JINJI: object
  /** Temple. */
  CS_TEMPLE_MAIN: Inquiry
  /** Claim a tower achievement. */
  CS_TOWER_AWARD: { id: Num }
  /** Give supplies to a tower hero. */
  CS_TOWER_BJI: {
    id: Num // hero
    supply_id: string // JSON object item id to count
  }
  /** Tower achievements. */
  CS_TOWER_CHENGJIU: Inquiry
  /** Save the tower battle lineup. */
  CS_TOWER_CHUZHAN: {
    team: string // hero ids joined by "|"
  }
  /** Choose the heroes of the tower squad. */
  CS_TOWER_HERO: {
    select_team: string // 5 to 15 hero ids joined by "|"
  }
  /** Tower floor settled. */
  CS_TOWER_JIESUAN: {
    sl: string // "succ" for a win
    stage: Num
    team_info: string // JSON object hero id to "health|energy"
    monster_info?: string // the same by place; absent when the floor has fallen
  }
  /** Like a player on the tower arena podium. */
  CS_TOWER_JJ_DZAN: {
    to_id: Num
    act_id: Num // 537
  }
  /** Tower arena battle settled. */
  CS_TOWER_JJ_FIGHTJS: {
    sl: string // "succ" for a win
    pvp_id: Num // opponent
    detail: string // the battle, to be seen again
  }
  /** Tower arena opponents refreshed. */
  CS_TOWER_JJ_FRESH: object
  /** Challenge or inspect a tower-arena opponent. */
  CS_TOWER_JJ_INFO: Inquiry<{
    to_id: Num
    act_id: Num // 537
  }>
  /** Tower arena main data. */
  CS_TOWER_JJ_MAIN: Inquiry
  /** Tower arena ranking. */
  CS_TOWER_JJ_PH: Inquiry
  /** Report the power of the tower arena lineup. */
  CS_TOWER_JJ_TEAM: {
    act_id: Num // 537
    zhanli: Num
  }
  /** Tower arena battle log. */
  CS_TOWER_JJ_ZB: Inquiry
  /** Tower arena battle detail. */
  CS_TOWER_JJ_ZBXQ: Inquiry<
    AskForFight & {
      act_id: Num // 537
    }
  >
  /** Practise the star map. */
  CS_TOWER_LIANXING: {
    type: Num // 0 one rise, 1 one-key, -1 unlock
  }
  /** Star tower main data. */
  CS_TOWER_MAIN: Inquiry
  /** Raise the star map. */
  CS_TOWER_MAP: object
  /** Star map and talents. */
  CS_TOWER_MAP_INFO: Inquiry
  /** Tower ranking. */
  CS_TOWER_PHANG: Inquiry<{ type: Num }>
  /** Sweep the highest tower floor. */
  CS_TOWER_SAODANG: {
    stage: Num // max_tower
    type: Num // 0 one sweep, 1 up to ten
  }
  /** Report a won trial battle. */
  CS_TOWER_SZ: {
    stage: Num // trial floor
  }
  /** Raise a tower talent. */
  CS_TOWER_TF: {
    talent_id: Num // talent type
  }
  /** Buy tower keys or other zijin-priced items. */
  CS_TOWER_TYAO: {
    item_id: Num
    num: Num
    act_id?: Num // some events
    act_open_id?: Num // some events
  }
  /** One-key tower sweep. */
  CS_TOWER_YJSD: object
  /** A battle with a boss of the reading room is settled, or the boss falls once more without one. */
  CS_WSF_BATTLE: {
    stage: Num
    type?: Num // by raid_end
    left?: Num // percent of the boss's life
  }
  /** Answer a quiz question. */
  CS_WSF_DATI: {
    aid: Num // option 1 to 4
  }
  /** She looks at a boss of the reading room, or begins a battle with it. */
  CS_WSF_FRESH: {
    type: Num // boss_ask
    stage?: Num // not to refresh what she sees
  }
  /** The reading room and its bosses. */
  CS_WSF_MAIN: Inquiry
  /** A fight of the contest is over; or the best one is repeated. */
  CS_WSF_QS_BATTLE: {
    type?: Num // 1 repeats
    num?: Num // 1 to 10
    damage?: Num
    stage_id?: Num // 1 when it repeats
  }
  /** The day's fights of the contest. */
  CS_WSF_QS_LQ: {
    fight?: Num // 1 they are for the fight that she has asked for
  }
  /** The contest for damage. */
  CS_WSF_QS_MAIN: Inquiry
  /** The ranking of the contest; before it begins, that of the last one. */
  CS_WSF_QS_PH: Inquiry<{ act_id: Num }>
  /** One of its best gets a heart. */
  CS_WSF_QS_DZAN: { target_id: Num; act_id: Num }
  /** Raise a sub-mode skill. */
  CS_WSF_QS_SKILLUP: { skill_type: Num }
  /** Ranking of the challenge. */
  CS_WSF_RANK: Inquiry
  /** She buys in the shop of the reading room. */
  CS_WSF_SHOP_DH: { id: Num }
  /** New offers in the shop of the reading room. */
  CS_WSF_SHOP_FRESH: object
  /** Shop of the challenge. */
  CS_WSF_SHOP_MAIN: Inquiry
  /** Takes up the day's quiz, or leaves it. */
  CS_WSF_XUANZE: {
    type: Num // 1 takes it up
    in_guide?: Num
  }
  /** Fells a boss of the reading room again without a battle. */
  CS_WSF_YJSD: { stage: Num; num: Num }
  /** A hunt is over; or the best one is repeated. */
  CS_XBSL_FIGHT: {
    type?: Num // hunt_repeat
    damage?: Num // of a hunt that was fought
  }
  /** Whom the hunt is after. */
  CS_XBSL_MAIN: Inquiry
  /** The ranking of the hunt. */
  CS_XBSL_PH: Inquiry
  /** A battle of the patrol is over. */
  CS_XBS_FIGHT_OVER: {
    blood?: string // what each monster has left
  }
  /** The patrol's best battle is repeated. */
  CS_XBS_FIGHT_QUICK: { round_num: Num; wave_num: Num; num: Num }
  /** The ranking of the patrol. */
  CS_XBS_FIGHT_RANK: Inquiry
  /** She buys in the patrol's shop. */
  CS_XBS_FIGHT_SHOP_DH: { id: Num }
  /** New offers in the shop of the patrol. */
  CS_XBS_FIGHT_SHOP_FRESH: object
  /** Patrol shop. */
  CS_XBS_FIGHT_SHOP_MAIN: Inquiry
  /** A battle of the patrol begins. */
  CS_XBS_FIGHT_START: object
  /** Patrol division data. */
  CS_XBS_MAIN: Inquiry
  /** The best of the assessment's last season. */
  CS_XBS_MRT: Inquiry<{ act_id: Num }>
  /** A battle for points beside the assessment's ladder begins. */
  CS_XBS_SMKH_FIGHT: { act_id: Num; pvp_id: Num }
  /** Such a battle settled. */
  CS_XBS_SMKH_FIGHT_OVER: {
    act_id: Num
    pvp_id: Num
    sl: string // "succ" for a win
    detail: string // the battle, to be seen again
  }
  /** Whom she may fight there, and its ranking. */
  CS_XBS_SMKH_MAIN: Inquiry<{ act_id: Num }>
  /** Such a battle, to be seen again. */
  CS_XBS_SMKH_XIANGQING: Inquiry<AskForFight & { act_id: Num }>
  /** Like a player of the patrol assessment ranking. */
  CS_XBS_SMKH_ZAN: { to_id: Num; act_id: Num }
  /** Exchange fate points for goods. */
  CS_YFDH_EQUIP: {
    id: Num // goods
    num: Num
    act_open_id?: Num // schedule id, confirmation form only
  }
  /** One-key sweep for a hero's equipment. */
  CS_ZB_YJSD: {
    id: Num // hero record id
    keep: Num // 0 first sweep, 1 again
  }
}

export interface StageReplies {
  SC_CHECK_FB_SAODANG: {
    state: Said<typeof progress.trial_sweep>
    stage: number
    awards: Record<string, Award[][][]> // the runs of each stage: what each has won, and what guardian beasts have added
  }
  SC_EXCHANGE_JQFZ: {
    state: Said<typeof chronicle.fated_consort>
    mid: number
    feiziData: Partial<ConsortRecord>
    remain_item: number // fate points left
  }
  SC_FUBEN_BUY_SAODANG: { state: Said<typeof progress.sweep_purchase>; num: number }
  SC_FUBEN_CHAPTER_OPEN: {
    normal_fb_stage: number
    jying_fb_stage: number
    jq_info: { series: number; step: number[] } // achievements
  }
  SC_FUBEN_CHUZHAN: { state: Said<typeof progress.stage_start> }
  SC_FUBEN_GET_AWARD: {
    state: Said<typeof progress.stage_end>
    sl: number // non-zero for a win
    stage: number
    newStage: number // the next after a first win, or 0 while that is closed; else the same
    awards: Award[]
    hero_share_exp?: { id: number; add: number; exp: number; level: number }[] // the lineup afterwards
    elf_exp_add?: { id: number; add: number; exp: number; level: number }[] // and its spirits
    ill_id?: number
  }
  SC_FUBEN_SAODANG: {
    state: Said<typeof progress.stage_sweep>
    type: number // runs done
    cishu: number // runs left
    awards: Award[][] // one list per run
    fresh: number
    ill_id: number
  }
  SC_FUBEN_TASK: {
    parameter_lq?: number // set once done
    params?: Num // progress
  }
  SC_FUBEN_ZHUZHAN: {
    state: Said<typeof progress.supporters_look>
    page?: number
    totalNum?: number
    listData: Supporter[]
  }
  SC_GETWAY_CISHU: object
  SC_GET_TEMPLE_FIGHT: { monster_info: SentHero[] } // the guards of the next rank
  SC_GUARD_AWARD: { state: Said<typeof temple.prize_choice>; awards: Chosen }
  SC_GUARD_CR_JH: { state: Said<typeof guardians.colour_opening>; type: number }
  SC_GUARD_CR_SJ: {
    state: Said<typeof guardians.colour_feeding>
    type: number
    cost_id: number
    cost_num: number
    up: Partial<GuardRecord>
  }
  SC_GUARD_CR_XX: { state: Said<typeof error_code> }
  SC_GUARD_EQUIP_ADVANCE: {
    state: Said<typeof guardians.gear_growth>
    beast_id: number
    equip_id: number
    advance: number
  }
  SC_GUARD_EQUIP_ADVANCE_RESET: { state: Said<typeof guardians.gear_reset>; equip_id: number; advance: number }
  SC_GUARD_EQUIP_DH: { state: Said<typeof guardians.gear_exchange>; ex_id: number; num: number }
  SC_GUARD_EQUIP_LVUP: { state: Said<typeof guardians.gear_growth>; beast_id: number; equip_id: number; level: number }
  SC_GUARD_EQUIP_RESET: { state: Said<typeof guardians.gear_reset>; level: number }
  SC_GUARD_EQUIP_UNLOCK: {
    state: Said<typeof guardians.gear_opening>
    beast_id: number
    equip_id: number
    level: number
    advance: number
    cost: string | string[] // award texts
  }
  SC_GUARD_JS: { state: Said<typeof guardians.guardian_waking>; info: { beast_id: number; equip: Award[] } }
  SC_GUARD_LVCZ: { state: Said<typeof guardians.guardian_reset> }
  SC_GUARD_SJ: {
    state: Said<typeof guardians.guardian_feeding>
    info: {
      beast_id: number
      level: number
      exp: number // that was added
      award: Award[] // what was fed
    }
  }
  SC_GUARD_SJUE_CZ: {
    state: Said<typeof guardians.secret_reset>
    beast_id: number
    secret_id: number
    newLevel: number
  }
  SC_GUARD_SJUE_SJ: {
    state: Said<typeof guardians.secret_lesson>
    beast_id: number
    secret_id: number
    newLevel?: number // absent for the first one
    costItem: number
    costNum: number
  }
  SC_GUARD_SJUE_TP: {
    state: Said<typeof guardians.secret_advance>
    beast_id: number
    secret_id: number
    newAdvance: number
    cost: Award[] // list of {id, shuliang}
  }
  SC_GUARD_SX: { state: Said<typeof guardians.guardian_star>; info: { beast_id: number; star: number; equip: Award[] } }
  SC_GUARD_TFSX: {
    state: Said<typeof guardians.guardian_talent>
    newStar: number
    cost: string[] // award texts
  }
  SC_GUARD_USE: { state: Said<typeof guardians.guardian_aid>; info: { beast_id: number; is_assist: number } }
  SC_GUARD_WEAPON_HH_LOCK: {
    state: Said<typeof guardians.form_opening>
    huanhua_id: number
    level: number
    need: Award[] // list of {type, id, shuliang}
  }
  SC_GUARD_WEAPON_HH_UPGRADE: {
    state: Said<typeof guardians.form_growth>
    huanhua_id: number
    level: number
    need: Award[] // list of {type, id, shuliang}
  }
  SC_GUARD_WEAPON_HH_USING: { state: Said<typeof error_code> }
  SC_GUARD_WEAPON_YH_LOCK: {
    state: Said<typeof guardians.look_opening>
    huanhua_id: number
    yihua_id: number
    need: Award[] // list of {type, id, shuliang}
  }
  SC_GUARD_WEAPON_YH_USING: { state: Said<typeof error_code> }
  SC_GUARD_ZB_JS: {
    state: Said<typeof guardians.clothes_opening>
    cloth?: GuardClothRecord // without it she asks for all that her beasts have
    cost?: Award[]
  }
  SC_GUARD_ZB_SJ: {
    state: Said<typeof guardians.clothes_growth>
    pri_id: number
    cost_num: number // of what is fed to clothes of that type
    up: { level: number; exp: number }
  }
  SC_GUARD_ZB_USE: { state: Said<typeof guardians.dressing>; cloth_str: string }
  SC_HY_ASSIGN: {
    state: Said<typeof wilds.assigning>
    bind?: { zinv_id: number; type: number; rate: number }[] // who serves there now: 1 a child, 2 a consort; absent for nobody
    rate: number
    stage_info: SentDistrict[]
  }
  SC_HY_AVG: { state: Said<typeof wilds.tale_telling>; id: number; awards: Award[] }
  SC_HY_FIGHT: {
    state: Said<typeof wilds.route_fight>
    stage: number
    type: number
    cishu: number
    cost_gy: number
    res_hp: number
    damage?: number // the battle knows it, too
    awards: Award[]
  }
  SC_HY_GJSJ: {
    state: Said<typeof wilds.army_growth>
    gj_level: number
    all_cost: Award[]
    huangyu_ship?: Ship // when this level brings it
  }
  SC_HY_JY: {
    state: Said<typeof wilds.ship_sending>
    type: number
    cost: Award[] // marrow, too
  }
  SC_HY_LQ_GY: {
    state: Said<typeof wilds.yield_claim>
    stage: number
    lq: Record<string, { stage?: number; outnum: number; outtime: number }> // by district, or a list whose entries name it
    gy_add: number
    ds_add: number
    data: SentDistrict[]
  }
  SC_HY_MAIN: {
    mygy: number
    ds_num: number
    gj_info: { gj_level?: number; morale_lv?: number; morale_exp?: number; evil?: number }
    battle_pass: Partial<Progress> // empty until her first battle
    has_battle: number // battles with bosses today
    max_damage: { damage: number }
    avg_lq: number[] // the last tale that she has heard
    stage_info: SentDistrict[]
    extra_pos: { stage: number; num: number }[] // places for officers that she has bought
    huangyu_ship: Ship
  }
  SC_HY_MHUP: {
    state: Said<typeof wilds.evil_growth>
    evil: number
    cost: Award[] // list of spent items
  }
  SC_HY_PQ_UNLOCK: { state: Said<typeof wilds.seat_purchase>; cost: Award[] }
  SC_HY_RECRUIT: {
    state: Said<typeof wilds.recruiting>
    stage: number
    cost_gy: number
    cost_item?: number // what it has cost so many of, in place of tribute
    data: SentDistrict
  }
  SC_HY_SQSJ: {
    state: Said<typeof wilds.morale_growth>
    cost: Award[]
    up: { morale_lv: number; morale_exp: number }
  }
  SC_HY_UNLOCK_STAGE: { state: Said<typeof wilds.district_opening>; stage: number }
  SC_HY_USE_FD: {
    state: Said<typeof wilds.speeding>
    cd: number
    item_num: number // how many are left
    data: SentDistrict[]
  }
  SC_JIBAI_AWARD: { state: Said<typeof temple.worship> }
  SC_JQ_CJLQ: {
    state: Said<typeof progress.stage_achievement_claim>
    newSeries: number
    inc_id: number[] // claimed ids
  }
  SC_JQ_FIGHTRES: {
    state: Said<typeof chronicle.side_story_fight>
    type: number
    stage: number
    purify_num: number
    num: number
    pro_blood: number[] // bosses' health by position, as the battle left it
    blood: number[] // and as the next one finds it
    enemy_die_num: number
    awards: Award[]
  }
  SC_JQ_FUBEN: {
    state: Said<typeof plain_outcome>
    stageMsg: { type: number; stage: number; blood: number[]; purify_num: number }[]
    num: number // challenges used
    oppositeStage: number
    achievementGetLog: FundLog['getLog']
    achievementPayLog: { act_id: number; limit_libao_name: string }[]
  }
  SC_JQ_INFO: {
    state: Said<typeof chronicle.chronicle_look>
    avg_type: number // chapter
    chapter: number // section
  }
  SC_TAKA_AWARD: {
    state: Said<typeof chronicle.section_reading>
    thisData: string // chapter and section joined by "|"
  }
  SC_TEMPLE_FB_FIGHT: {
    state: Said<typeof progress.trial_fight>
    sl?: number // 1 she has won; the request knows it, too
    awards: Award[]
    new_stage: SentDifficulty[] // those that this win has opened
    extend_award?: Record<number, Award> // extra awards per guardian beast
  }
  SC_TEMPLE_FB_INFO: { state: Said<typeof plain_outcome>; type: number; stage_info: SentDifficulty[] }
  SC_TEMPLE_FIGHT_JS: { state: Said<typeof temple.rank_fight>; xian?: number }
  SC_TEMPLE_JINJI: { state: Said<typeof temple.rank_return> }
  SC_TEMPLE_MAIN: {
    state: Said<typeof temple.temple_look>
    jbAwards: Chosen
    real_xian_level: number
    challenge_num: Record<number, { num: number; time: number }> // wins of today by trial, and when the last one was
    beast: (Omit<GuardRecord, 'id'> & { beast_id: number })[]
    beastHuanhuaData: WeaponFormRecord[]
    taimiao_data: { stage: number }[] // the highest stage won, by trial
    beast_cloth_info: GuardClothRecord[]
    beastEquipData: GuardEquipRecord[]
  }
  SC_TOWER_AWARD: { state: Said<typeof climb.record_claim> }
  SC_TOWER_BJI: {
    state: Said<typeof climb.supply_use>
    supply_id: Record<string, number> // item id to count
    item_s: { item_id: number; num: number }[] // what is left of them
  }
  SC_TOWER_CHENGJIU: { data: Num[] } // claimed achievements
  SC_TOWER_CHUZHAN: {
    state: Said<typeof climb.squad_lineup>
    team: number[] // lineup
  }
  SC_TOWER_HERO: {
    state: Said<typeof climb.squad_choice>
    select_team: number[] // list of hero ids
    time?: number // when today's squad was chosen already
  }
  SC_TOWER_JIESUAN: {
    state: Said<typeof climb.floor_fight>
    new_stage?: { stage: number; state: number }[] // floors that have opened
    next_stage?: { stage: number; state: number } // the last of them
    enemy_die_num?: number // enemies that fell in this battle
    awards?: Award[]
  }
  SC_TOWER_JJ_DZAN: {
    state: Said<typeof climb.season_like>
    like_num: number // of whoever was liked
    num: number // likes she has given today
  }
  SC_TOWER_JJ_FIGHTJS: {
    state: Said<typeof climb.season_fight>
    sl: string // "succ" on a win
    pvp_id: number
    bx_level: number
    update: { num: number } // points now
    awards: Award[]
  }
  SC_TOWER_JJ_FRESH: {
    state: Said<typeof climb.season_renewal>
    pvp_inf: Rival[]
    reset_num: number // refreshes used
  }
  SC_TOWER_JJ_INFO: { state: Said<typeof climb.season_rival_look>; combatData: CombatRecord }
  SC_TOWER_JJ_MAIN: {
    state: Said<typeof climb.season_look>
    pvp_inf: Rival[]
    war_list: SentServer[] // servers that take part
    likeNum: { num: number } // likes she has given today
    userRankList?: SeasonPlace[]
    pvp_num: number
    pvp_reset_num: number
    success_num: number
    fail_num: number
    personData: { num: number } // her points
    activityStatus: number
    gh_awake_data: Awakenings // of the season hero, by member of her guild
  }
  SC_TOWER_JJ_PH: {
    list: SeasonPlace[]
    own: SeasonPlace
    likeNum: { num: number } // likes she has given today
  }
  SC_TOWER_JJ_TEAM: object
  SC_TOWER_JJ_ZB: {
    list: Fight[] // the latest first
  }
  SC_TOWER_JJ_ZBXQ: StoredFight
  SC_TOWER_LIANXING: {
    state: Said<typeof climb.star_practice>
    up: { practice_level: number }
    item_num: number // practice stones left
  }
  SC_TOWER_MAIN: {
    tower_team_data?: Partial<TowerDay>
    buy_num: number
    star_map?: { level: number; practice_level: number }
    drop_num: number
    try_stage_data: { stage: number }
    talent_data: { talent_id: Num; level: number }[]
    change_num2: number
    tower_data?: { stage: number; state: number }[] // floors; state 1 cleared
    tower2_data?: { stage: number; state: number }[]
    userSpeedData?: Record<string, number> // percent of the speed by hero
  }
  SC_TOWER_MAP: {
    state: Said<typeof climb.star_map_growth>
    item_num: number // star stones left
    up?: { level: number } // absent without a rise
  }
  SC_TOWER_MAP_INFO: object
  SC_TOWER_PHANG: {
    list: Ranked[] // the first places, with their floors as points
    own?: Ranked // nothing while she has no place
  }
  SC_TOWER_SAODANG: {
    state: Said<typeof climb.floor_sweep>
    type: number
    drop_num: number
    cost: number // keys spent
  }
  SC_TOWER_SZ: { state: Said<typeof plain_outcome>; stage: number }
  SC_TOWER_TF: { state: Said<typeof climb.star_map_growth> }
  SC_TOWER_TYAO: {
    state: Said<typeof player.tries_purchase>
    res: number // new owned count
  }
  SC_TOWER_YJSD: {
    state: Said<typeof climb.sweep_of_floors>
    stage: number // the floor that is open now
    cost_num: number // keys spent
    awards: Record<string, Award[]> // by floor
  }
  SC_WSF_BATTLE: {
    state: Said<typeof boss_fight>
    talentNum?: number
    is_kill?: number // 1: the boss has fallen
    item_num?: number // coins of the reading room
    awards?: Award[] // the coins among them
    gh_name?: string
  }
  SC_WSF_DATI: {
    state: Said<typeof quiz_answer>
    answer: number // the right one
    u_answer: number // hers
  }
  SC_WSF_FRESH: SentBosses & { type: boss_ask }
  /** What it does not tell of the bosses, the next SC_WSF_FRESH does. */
  SC_WSF_MAIN: Partial<SentBosses> &
    SentQuiz & {
      today_num: number
      week_num: number
      boss_num?: number // victories of all time; without it those that she knows of
    }
  SC_WSF_QS_BATTLE: {
    state: contest_fight
    type: number // 1 the best fight was repeated
    cishu: number
    damage: number
    max_damage: number
    awards: Award[]
  }
  SC_WSF_QS_LQ: { state: contest_fight; add_num: number }
  SC_WSF_QS_MAIN: {
    state: contest_entry
    personData: Partial<SentContest> // empty until she has fought there
    war_list: SentServer[]
    skillData: { skill_type: number; num: number }[] // levels
  }
  SC_WSF_QS_PH: {
    state: contest_fight
    warZoneList: SentServer[]
    personalListMsg: SentPlace[]
    own?: SeasonOwn
    likeNum?: { num: number } // likes that she has given today
  }
  SC_WSF_QS_DZAN: {
    state: contest_like
    target_id: number
    num: number // likes that she has given today
    like_num: number
  }
  SC_WSF_QS_SKILLUP: { state: contest_skill }
  SC_WSF_RANK: {
    state: Said<typeof boss_ranking>
    result: { user_rank: Ranked[]; own: { my_num: number } }
  }
  SC_WSF_SHOP_DH: ShopSale
  SC_WSF_SHOP_FRESH: ShopRenewal
  SC_WSF_SHOP_MAIN: ShopStock
  SC_WSF_XUANZE: SentQuiz
  SC_WSF_YJSD: {
    state: Said<typeof boss_sweep>
    type?: number // set where ten were asked for
    battle_num: number
    totalTalentNum: number
    is_kill: number
    item_num: number // coins for each battle
    awards?: Award[] // else only the coins
    gh_name: string
  }
  SC_XBSL_FIGHT: {
    state: Said<typeof hunt_fight>
    type?: number // hunt_repeat; absent after a hunt that was fought
    cishu: number
    damage: number
    awards: Award[]
  }
  SC_XBSL_MAIN: {
    xbsl_boss: number // a row of XBSBOSSTXT
    xbsl_saodang: number // the most that she has done to it
  }
  SC_XBSL_PH: { user_rank: Ranked[]; own?: Ranked } // without `own` she has no place
  SC_XBS_FIGHT_OVER: Partial<SentWave> & {
    state: Said<typeof patrol_end>
    kill_num: number // monsters that she has beaten
    now_damage: number
    awards: Award[]
  }
  SC_XBS_FIGHT_QUICK: {
    state: Said<typeof patrol_quick>
    update?: Partial<SentWave>
    num: number // fought
    reduse_num: number // tokens that they took
    awards: Award[]
  }
  SC_XBS_FIGHT_RANK: { user_rank: Ranked[]; own?: Ranked }
  SC_XBS_FIGHT_SHOP_DH: ShopSale
  SC_XBS_FIGHT_SHOP_FRESH: ShopRenewal
  SC_XBS_FIGHT_SHOP_MAIN: ShopStock
  SC_XBS_FIGHT_START: { state: Said<typeof patrol_start> }
  SC_XBS_MAIN: {
    state: Said<typeof patrol_entry>
    self_pve: SentWave
    week_num: number // battles this week
  }
  SC_XBS_MRT: {
    state: Said<typeof pvp.patrol_fame>
    warList?: SentServer[] // the servers that met; what is not sent stays as it was
    lastRankList?: FamousPatrol[]
    lastRankTwoList: FamousPatrol[] // by points
    likeNum: { num: number } // of today, for both lists: likes that she has given, or has left
    likeNumTwo: { num: number }
  }
  SC_XBS_SMKH_FIGHT: { state: Said<typeof pvp.patrol_duel> }
  SC_XBS_SMKH_FIGHT_OVER: {
    state: Said<typeof pvp.patrol_duel_end>
    pvp_id: number
    sl: string // "succ" on a win
    self: { num: number } // her points
    awards: Award[]
  }
  SC_XBS_SMKH_MAIN: {
    state: Said<typeof pvp.patrol_rivals>
    personData?: { num: number } // her points
    today_pvp_challenge_num: number
    pvp_inf: ContestRival[] // empty while the list is closed to her
    userRankList: PatrolPlace[]
    likeNum: Record<string, { num: number }> // the first counts likes of today: those given, or those left
  }
  SC_XBS_SMKH_XIANGQING: StoredFight
  SC_XBS_SMKH_ZAN: {
    state: Said<typeof pvp.hall_like>
    act_id: number
    type?: number // fame_list; absent in the running season
    to_id: number
    num: number
    like_num: number
  }
  SC_YFDH_EQUIP: { state: Said<typeof chronicle.fate_exchange>; costId: number; costNum: number }
  SC_ZB_YJSD: {
    state: Said<typeof progress.gear_sweep>
    id: number
    cishu: number // runs done
    xhTili: number // stamina spent
    resultArr: Record<string, number> // end state per equipment piece
    awards: Award[][] // one list per run
    ill_id: number
  }
}
