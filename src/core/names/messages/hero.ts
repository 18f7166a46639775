import type { AttrObject } from '#core/battle/attr/keys'
import type { error_code, plain_outcome } from '#core/names/outcomes'
import type { RelationRecord } from '#hero/state/attending'
import type * as awakening from '#hero/state/awakening/outcomes'
import type {
  AssistTeam,
  EmbodimentRecord,
  KeepsakeRecord,
  KeepsakeRoll,
  LateLines,
} from '#hero/state/awakening/records'
import type { ArtifactRecord, FruitRecord } from '#hero/state/gear/collecting'
import type * as gear from '#hero/state/gear/outcomes'
import type { JointPiece } from '#hero/state/gear/team_gear'
import type { Armoury } from '#hero/state/gear/wearing'
import type * as gems from '#hero/state/gems/outcomes'
import type { SentGem } from '#hero/state/gems/record'
import type { SentTreasure } from '#hero/state/gems/treasure'
import type { HallLists, HallRanking, SentFamous } from '#hero/state/Halls'
import type { SentLineup } from '#hero/state/Lineup'
import type * as hero from '#hero/state/outcomes'
import type { Form, SentHero } from '#hero/state/record'
import type { ConsortRecord } from '#palace/state/records'
import type { Award, Counts, Inquiry, ItemCount, Num, Open, Paid, Row, Said } from './fields'

/** How an embodiment stands now, and what was paid. */
interface EmbodimentReply {
  state: Said<typeof awakening.embodiment_change>
  epi_id: number
  record: EmbodimentRecord
  need: Award[]
}

/** A skin that has risen, and what is left of the items. */
interface RaisedSkin {
  mid: number
  skin_id: number
  skin_level?: number
  skin_advance?: number
  skin_refine?: number
  equip: { item_id: number; has_num: number }[]
}

interface AdvancedHero {
  quality: number
  level: number
  exp: number
}

export interface HeroRequests {
  /** Light a lamp of a hero. */
  CS_510_JIE: { mid: Num; rapt_id: Num }
  /** Reset a hero's lamp. */
  CS_510_RESET: { mid: Num; rapt_id: Num }
  /** Set the order of a hero's lamps. */
  CS_510_SORT: {
    mid: Num
    rapt_sort: string // lamp ids joined by "|"
  }
  /** Choose the lamp mark. */
  CS_510_TY: { teyin_id: Num }
  /** Level up a lamp of a hero. */
  CS_510_UP: {
    type: Num // 1 one step, 2 one-key
    mid: Num
    rapt_id: Num
  }
  /** Raise an artifact's ds level. */
  CS_ARTIFACT_DSLVUP: { id: Num }
  /** Compose an artifact. */
  CS_ARTIFACT_HC: { id: Num }
  /** Level up an artifact. */
  CS_ARTIFACT_LVUP: { id: Num; level: Num }
  /** Artifact element advanced. */
  CS_ARTIFACT_YSJJ: { artifact_id: Num; type: Num }
  /** Artifact element unlocked. */
  CS_ARTIFACT_YSJS: { artifact_id: Num; type: Num }
  /** Reload the cached lineup power of activity 177. */
  CS_ASURA_CACHE: Inquiry<{ act_id: Num }>
  /** Dissolve treasures. */
  CS_BAOCHEN_FJ: {
    equip_data: string // JSON map treasure id to count
  }
  /** Buy skill points. */
  CS_BUY_SKILLPOINT: object
  /** Reset an heir skill's shine. */
  CS_CCSKILL_CZ: {
    type: Num // skill
  }
  /** Advance an heir skill. */
  CS_CCSKILL_JJ: {
    type: Num // skill
  }
  /** Reset an heir skill's advance. */
  CS_CCSKILL_JJCZ: {
    type: Num // skill
  }
  /** Raise an heir skill's shine. */
  CS_CCSKILL_STAR: {
    type: Num // skill
  }
  /** Unlock the next heir-skill slot of a hero. */
  CS_CCSKILL_UNLOCK: { mid: Num }
  /** Equip heir skills on a hero. */
  CS_CCSKILL_ZP: {
    mid: Num
    type: Num // 0 equip, 1 take off, 2 one-key, 3 take off all
    skill?: Num // skill type
    pos?: Num // next free slot, 0 when taking off
  }
  /** Awaken a hero's seal. */
  CS_CHERO_FYJX: { mid: Num; soul_id: Num }
  /** Strengthen a hero's seal. */
  CS_CHERO_FYUP: {
    id: Num // seal index
    soul_id: Num
    items: string // JSON list of {item_id, num}
    type: Num // 2
    mid: Num
  }
  /** One-key seal strengthening. */
  CS_CHERO_FYYJUP: {
    id: Num // seal index
    soul_id: Num
    items: string // JSON list of {item_id, num}
    mid: Num
  }
  /** Awaken a hero's beast soul. */
  CS_CHERO_HSJX: { mid: Num; soul_beast_id: Num }
  /** Strengthen a hero's beast soul. */
  CS_CHERO_HSUP: {
    soul_beast_id: Num
    items: string // JSON list of {item_id, num}
    mid: Num
  }
  /** One-key beast-soul strengthening. */
  CS_CHERO_HSYJUP: {
    soul_beast_id: Num
    items: string // JSON list of {item_id, num}
    mid: Num
  }
  /** Exchange fragments for a hero. */
  CS_CHERO_LHSDH: {
    mid: Num // hero kind
  }
  /** Unlock an awakening form. */
  CS_CSJX_JIE: { mid: Num; type: Num }
  /** Choose the image of a sacred object. */
  CS_CSJX_JSTH: { mid: Num; image_id: Num }
  /** Activate a hero's six paths. */
  CS_CSJX_LDJH: { mid: Num }
  /** Level up a hero's six paths. */
  CS_CSJX_LDSJ: { mid: Num; level: Num }
  /** Unlock or level a hero's sacred object. */
  CS_CSJX_LDSQ: {
    type: Num // 1 unlock, 2 level up
    mid: Num
    hallows_id: Num
    level: Num
  }
  /** Level up a skill of an awakening form. */
  CS_CSJX_LV: {
    id: Num // form record
    skill: Num // 1 or 2
    level: Num // target
  }
  /** Reset a skill of an awakening form. */
  CS_CSJX_LVRE: {
    id: Num | undefined // form record
    skill: Num // 1 or 2
  }
  /** Reset the holiness of an awakening form. */
  CS_CSJX_SMCZ: {
    id: Num | undefined // form record
  }
  /** Raise the holiness of an awakening form. */
  CS_CSJX_SMSJ: {
    id: Num // form record
    level: Num // target
  }
  /** Awakening form star-up. */
  CS_CSJX_STAR: {
    id: Num // form record
  }
  /** Wear or take off a sacred-object image. */
  CS_CSJX_SYXX: {
    mid: Num
    image_id: Num // 0 takes it off
  }
  /** Choose the active awakening form. */
  CS_CSJX_XUANZE: {
    id: Num // form record
  }
  /** Unlock a foreign object of an awakening form. */
  CS_CSJX_YW_UNLOCK: { id: Num }
  /** Level up a foreign object of an awakening form. */
  CS_CSJX_YW_UP: { id: Num; level: Num }
  /** Feed FL gear of a hero. */
  CS_FLQH: {
    type: Num
    cost: string // JSON of the items fed
    mid: Num
  }
  /** Activate a fruit. */
  CS_FRUIT_HC: { fruit_id: Num }
  /** Refine a fruit. */
  CS_FRUIT_JLUP: {
    fruit_id: Num
    type: Num // 1 one step, 2 to a level
    level: Num // target
  }
  /** Level up a fruit. */
  CS_FRUIT_LVUP: {
    fruit_id: Num
    type: Num // 1 one step, 2 to a level
    level: Num // target
  }
  /** Fruit draw. */
  CS_FRUIT_SL: { fruit_id: Num; type: Num }
  /** Reset a gem of quality 6 or more. */
  CS_GEMCS_BORN: { gem_id: Num }
  /** Compose a gem of quality 6 or more. */
  CS_GEMCS_HC: {
    gem_str: string // material gem ids joined by "|"
    extend_id: Num // base gem
    g_id: Num // target
  }
  /** Refine a gem of quality 6 or more. */
  CS_GEMCS_JL: {
    gem_id: Num
    equip_data: string // JSON text, item id to count
  }
  /** Star up a gem of quality 6 or more. */
  CS_GEMCS_STAR: {
    id: Num
    cost: string // owned material gem ids joined by "|"
    flag?: Num // 1 when some material is not an owned gem
  }
  /** Reset a gem (quality below 6). */
  CS_GEM_BORN: { gem_id: Num }
  /** Gem copied. */
  CS_GEM_COPY: {
    gem_id: Num // gem kind
    from: Num // the owned gem that is copied
  }
  /** Take a gem off. */
  CS_GEM_DOWN: {
    id: Num // gem
  }
  /** Put a gem on a hero. */
  CS_GEM_EQUIP: {
    mid: Num // hero kind
    id: Num // gem
  }
  /** Take gems apart. */
  CS_GEM_FJ: {
    id: string // gem ids joined by "|"
  }
  /** Gems owned. */
  CS_GEM_INFO: Inquiry
  /** Refine a gem (quality below 6). */
  CS_GEM_JL: {
    gem_id: Num
    equip_data: string // JSON text, item id to count
  }
  /** Hole opened in a gem. */
  CS_GEM_KONG: { gem_id: Num }
  /** Gem level-up. */
  CS_GEM_LVUP: { id: Num; level: Num }
  /** Sublimate gems. */
  CS_GEM_SH: {
    by_id: Num // sublimation item
    gem_arr: string // JSON list of gem ids
  }
  /** Gem stamp level-up. */
  CS_GEM_STAMP_LVUP: { gem_id: Num; level: Num }
  /** Star up a gem (quality below 6). */
  CS_GEM_STAR: {
    id: Num
    cost: string // owned material gem ids joined by "|"
    flag?: Num // 1 when some material is not an owned gem
  }
  /** Rare attribute candidates rolled. */
  CS_GEM_SXL: { gem_id: Num }
  /** Keep one rolled rare attribute of a gem. */
  CS_GEM_SXLSAVE: {
    gem_id: Num
    seat: Num // of special_attr_record
  }
  /** Raise a gem's talent star. */
  CS_GEM_TF_SX: { gem_id: Num }
  /** Awaken a hero's gem title. */
  CS_GEM_TITLE_JJ: { mid: Num }
  /** Feed a hero's gem title. */
  CS_GEM_TITLE_SJ: {
    mid: Num
    items: string // JSON list of {item_id, num}
  }
  /** Random attributes of a gem washed: the new ones wait for her choice. */
  CS_GEM_XL: { gem_id: Num }
  /** Washed random attributes saved or dropped. */
  CS_GEM_XLSAVE: {
    gem_id: Num
    drop?: Num // 1: the old ones stay
  }
  /** One-key gem strengthening. */
  CS_GEM_YJQH: {
    g_inc_id: Num // gem id
  }
  /** Spare equipment made into feed for seals. */
  CS_HERO_DJFJ: {
    items: string // JSON list of {item_id, num}
  }
  /** Hero skin put on. */
  CS_HERO_CHANGE_SKIN: {
    mid: Num
    use_skin: Num // 0 for its own look
    leave: string // comes back with the answer
  }
  /** Put equipment on a hero. */
  CS_HERO_EQUIP: {
    id: Num // hero record id
    equip?: string // ids taken from the bag joined by "|", absent when none
    type?: boolean // true when pieces are crafted on the way
  }
  /** Reset a hero's resonance. */
  CS_HERO_GMCZ: { mid: Num }
  /** Unlock a resonance assist position. */
  CS_HERO_GMJS: { mid: Num; position: Num }
  /** Strengthen a hero's resonance. */
  CS_HERO_GMQH: {
    mid: Num
    type: Num // 1 or 2
  }
  /** Set the heroes of the resonance positions. */
  CS_HERO_GMUP: {
    mid: Num
    current: string // JSON of the new positions
  }
  /** The player's heroes. */
  CS_HERO_INFO: Inquiry
  /** One-key nine words of a hero. */
  CS_HERO_JZYJ: {
    h_id: Num // hero record id
    jiuzi_advance: Num // target advance
    nine_word: string // JSON of the target nine words
  }
  /** Raise a hero's level beyond the cap. */
  CS_HERO_LVCY: {
    mid: Num // hero kind
    exceed_level: Num // target
  }
  /** Unlock a hero skin. */
  CS_HERO_SKIN: {
    mid: Num
    image_id: Num // skin
  }
  /** Advance a hero skin. */
  CS_HERO_SKIN_ADVANCE: {
    mid: Num
    skin_id: Num
    targetLv?: Num // empty for one step, else the target
  }
  /** Level up a hero skin. */
  CS_HERO_SKIN_LVUP: {
    mid: Num
    skin_id: Num
    targetLv?: Num // empty for one step, else the target
  }
  /** Refine a hero skin. */
  CS_HERO_SKIN_REFINE: {
    mid: Num
    skin_id: Num
    targetLv?: Num // empty for one step, else the target
  }
  /** Add a talent star to a hero. */
  CS_HERO_TALENT: {
    mid: Num // hero kind
  }
  /** Level up a hero with items that teach it: `core/growth/levelling.ts` reckons how many it takes. */
  CS_HERO_UPLV: {
    id: Num // hero record id
    level: Num // target
  }
  /** Advance a hero's quality one step. */
  CS_HERO_UPPZ: {
    id: Num // hero record id
  }
  /** Add a star to a hero. */
  CS_HERO_UPXX: {
    id: Num // hero record id
  }
  /** Train a hero's practice with items. */
  CS_HERO_XIUXI: { mid: Num; item_id: Num; num: Num }
  /** Practice refined. */
  CS_HERO_XXJL: { mid: Num }
  /** Level up a hero's star glow. */
  CS_HERO_XYSJ: {
    mid: Num
    type: Num // 1 one level, 2 one-key
  }
  /** Choose the support hero. */
  CS_HERO_ZHUZHAN: { mid: Num }
  /** HJ piece level reset. */
  CS_HJ_CZ: { heji_id: Num }
  /** Take an HJ piece out of its slot. */
  CS_HJ_DOWN: { heji_id: Num }
  /** Unlock an HJ piece. */
  CS_HJ_JF: { heji_id: Num }
  /** Open an HJ lineup slot. */
  CS_HJ_KONG: object
  /** Level up an HJ piece. */
  CS_HJ_SJ: {
    heji_id: Num
    level: Num
    num: Num // levels gained
  }
  /** Star up an HJ piece. */
  CS_HJ_SX: { heji_id: Num }
  /** Raise an HJ piece's talent star. */
  CS_HJ_TFSX: { heji_id: Num }
  /** Put an HJ piece into a lineup slot. */
  CS_HJ_UP: { heji_id: Num }
  /** One-key HJ lineup fill. */
  CS_HJ_YJUP: object
  /** HJ yunling reset. */
  CS_HJ_YLCZ: { heji_id: Num }
  /** HJ yunling level-up. */
  CS_HJ_YLSJ: { heji_id: Num; level: Num }
  /** Awaken a hero's holy seal. */
  CS_HOLY_JX: { mid: Num; soul_holy_id: Num }
  /** Strengthen a hero's holy seal. */
  CS_HOLY_QH: {
    soul_holy_id: Num
    items: string // JSON list of {item_id, num}
    mid: Num
  }
  /** One-key holy-seal strengthening. */
  CS_HOLY_YJQH: {
    soul_holy_id: Num
    items: string // JSON list of {item_id, num}
    mid: Num
  }
  /** Activate a side of an embodiment. */
  CS_HS_JH: {
    epi_id: Num
    active_flag: Num // 1 good, 2 evil
  }
  /** Keep or discard washed embodiment attributes. */
  CS_HS_SAVE: {
    epi_id: Num
    active_flag: Num
    is_save: Num // 0 discard, 1 keep
  }
  /** Wash the attributes of an embodiment's side. */
  CS_HS_XL: {
    epi_id: Num
    active_flag: Num // 1 good, 2 evil
  }
  /** Bind an embodiment to a hero. */
  CS_HUASHEN_BIND: { epi_id: Num; mid: Num }
  /** Compose an embodiment. */
  CS_HUASHEN_HC: { epi_id: Num }
  /** Embodiment state. */
  CS_HUASHEN_INFO: Inquiry
  /** Level up an embodiment. */
  CS_HUASHEN_LVLUP: { epi_id: Num }
  /** Convert universal embodiment fragments. */
  CS_HUASHEN_TRANSFORM: {
    transfer_data: string // JSON text of {source_id, target_id, num}
  }
  /** Convert soul fragments of a hero. */
  CS_HUNPO_ZHUANHUA: { mid: Num; num: Num }
  /** Hall of fame lists of the hzyc event. */
  CS_HZYC_MRT_MAIN: Inquiry<{
    act_open_id: Num // schedule id
  }>
  /** Ranking behind the hzyc hall. */
  CS_HZYC_MRT_PH: Inquiry<{
    act_open_id: Num // schedule id
  }>
  /** Like a player in the hzyc hall. */
  CS_HZYC_MRT_ZAN: {
    target_id: Num // entry id
    act_open_id: Num
  }
  /** Awaken a hero's ice-frost seal. */
  CS_ICE_JX: { mid: Num; soul_ice_frost_id: Num }
  /** Strengthen a hero's ice-frost seal. */
  CS_ICE_QH: {
    soul_ice_frost_id: Num
    items: string // JSON list of {item_id, num}
    mid: Num
  }
  /** One-key ice-frost strengthening. */
  CS_ICE_YJQH: {
    soul_ice_frost_id: Num
    items: string // JSON list of {item_id, num}
    mid: Num
  }
  /** Skill-point state. */
  CS_INIT_SKILL: Inquiry
  /** Release koi into the wish pool. */
  CS_JINLI: {
    num?: Num // all owned koi, absent for one
  }
  /** Nine-word breakthrough of a hero. */
  CS_JIUZI_TP: { mid: Num }
  /** Raise a nine-word row of a hero. */
  CS_JIUZI_UP: {
    id: Num // nine-word row
    h_id: Num // hero record id
  }
  /** Swap a socketed JQ piece. */
  CS_JQGZ_CHANGE: {
    jiqi_id: Num
    main_jiqi_id: Num
    old_jiqi_id: Num
    user_hero_id: Num // hero record id
  }
  /** Socket a JQ piece into another. */
  CS_JQGZ_EQUIP: {
    jiqi_id: Num
    main_jiqi_id: Num
    user_hero_id: Num // hero record id
  }
  /** Open a resonance slot of a JQ piece. */
  CS_JQGZ_UNLOCK: {
    jiqi_id: Num // main piece
  }
  /** Take a JQ piece off. */
  CS_JQ_DOWN: { jiqi_id: Num }
  /** Swap the JQ piece a hero wears. */
  CS_JQ_GH: {
    jiqi_id: Num
    user_hero_id: Num // hero record id
  }
  /** Unlock a JQ piece. */
  CS_JQ_JF: { jiqi_id: Num }
  /** Level up a JQ gear. */
  CS_JQ_SJ: { jiqi_id: Num; up_level: Num }
  /** Level up a JQ piece. */
  CS_JQ_SX: { jiqi_id: Num }
  /** Raise a JQ piece's talent star. */
  CS_JQ_TFSX: { jiqi_id: Num }
  /** Put a JQ piece on a hero. */
  CS_JQ_UP: {
    jiqi_id: Num
    user_hero_id: Num // hero record id
  }
  /** Reload the cached lineup power of activity 181. */
  CS_KFJJC3_CACHE: Inquiry<{ act_id: Num; team_ff: Num }>
  /** Report the power of the lineup for the palaces' arena. No answer is awaited. */
  CS_KFJJC_CACHE: { act_id: Num; zhanli: Num }
  /** Hall of fame lists of the ldxr event. */
  CS_LDXR_MRT_MAIN: Inquiry
  /** Ranking behind the ldxr hall. */
  CS_LDXR_MRT_PH: Inquiry
  /** Like a player in the ldxr hall. */
  CS_LDXR_MRT_ZAN: {
    target_id: Num // user id
    mid: Num // list key
  }
  /** One-key six-path gear. */
  CS_LDZB: {
    mid: Num
    type: Num // 1 the best for every slot, 2 put one on, 3 take one off
    equip_id?: Num
  }
  /** Bind a mayfly to a hero. */
  CS_MAYFLY_BUILD: { mayfly_mid: Num; mid: Num }
  /** Unbind a mayfly. */
  CS_MAYFLY_CANCEL: { mayfly_mid: Num }
  /** Decompose mayfly items. */
  CS_MAYFLY_FJ: {
    items: string // entries "id#count" joined by "|"
  }
  /** Advance a mayfly. */
  CS_MAYFLY_JJ: { mayfly_mid: Num }
  /** Level up a mayfly. */
  CS_MAYFLY_LEVELUP: {
    mayfly_mid: Num
    level: Num // target
  }
  /** Unlock a mayfly. */
  CS_MAYFLY_UNLOCK: { mayfly_mid: Num }
  /** Load a lineup. */
  CS_QUEUE_INFO: Inquiry<{
    team_id: Num // 999 for all
  }>
  /** Save a hero lineup. */
  CS_SAVE_QUEUE: {
    team_id: Num
    team: string // hero record ids joined by "|"
  }
  /** Save the speed shares of a lineup. */
  CS_SAVE_SPEED: {
    team_id: Num
    team: string // JSON text of the shares
  }
  /** Give the skill link to an attendant. */
  CS_SHICONG_JNGL: { zinv_id: Num; hero_id: Num }
  /** Attendant dispatched to a hero. */
  CS_SHICONG_PAIQIAN: {
    hero_id: Num
    zinv_id: Num
    type: Num
    flag: Num // the kind of link: 0 by blood, 1 the other one
  }
  /** One-key recall of a relation type. */
  CS_SHICONG_QXYJPQ: { hero_id: Num; flag: Num }
  /** One-key attendant dispatch. */
  CS_SHICONG_YJPQ: { hero_id: Num; flag: Num }
  /** Advance a hero skill one step. */
  CS_SKILL_JJ: { skill_id: Num; mid: Num }
  /** Hero skill level-up. */
  CS_SKILL_LVUP: { id: Num; skill_id: Num }
  /** Advance a hero skill by all affordable steps. */
  CS_SKILL_YJJJ: { skill_id: Num; mid: Num }
  /** Put a space weapon on a lineup, or off. */
  CS_SPACEWEAPON_TEAM: {
    id: Num // weapon
    type: Num // 1 put on, else take off
    team_id: Num
  }
  /** Speed training. */
  CS_SPEED_YC: {
    items: string // JSON text of the items used
  }
  /** Reset a hero's companion. */
  CS_SUNVO_CZ: {
    mid: Num
    type: Num // 1 mount, 2 river
  }
  /** Level up a hero's companion. */
  CS_SUNVO_SJ: {
    mid: Num
    type: Num // 1 mount, 2 river
    level: Num // target
  }
  /** Level up an assist team. */
  CS_SUPPORT_LVUP: { assist_team_id: Num }
  /** Assist team bound to a lineup or released. */
  CS_SUPPORT_SELECT: {
    team_id: Num // lineup
    assist_team_id: Num
    flag: Num // 0 bind, 1 release
  }
  /** Unlock a hero of an assist team. */
  CS_SUPPORT_UNLOCK: { mid: Num; assist_team_id: Num }
  /** Set or take off substitutes of a lineup. */
  CS_TEAM_DZ: {
    type: Num // 0 set, 1 take off
    team_id: Num
    main_id: string // hero kinds joined by "|"
    secondary_id?: string // substitutes joined by "|", type 0 only
  }
  /** Report the lineup power of a guild battle or activity. */
  CS_UNIONPVP_TEAM: { act_id: Num; zhanli: Num }
  /** Rebirth of a hero: reset chosen progress. */
  CS_USE_TURN_DATA: {
    type: string // chosen kinds joined by "|"
    mid: Num
  }
  /** Skill-point item used. */
  CS_WGMJ_USE: { item_id: Num; num: Num }
  /** Level up a gem's wings. */
  CS_WING_LV: { gem_id: Num; level: Num }
  /** Hall of fame list of the wjgz event. */
  CS_WJGZ_MRT_MAIN: Inquiry<{ act_id: Num }>
  /** Ranking behind the wjgz hall. */
  CS_WJGZ_MRT_PH: Inquiry<{ act_id: Num }>
  /** Like a player in the wjgz hall. */
  CS_WJGZ_MRT_ZAN: {
    target_id: Num // user id
    act_id: Num
  }
  /** Break keepsake pieces down. */
  CS_XINWU_CHUN_FJ: {
    use_id: string // JSON text, item id to count
    type?: Num // 1 soul refining, absent tempering
  }
  /** Keepsake refine roll. */
  CS_XINWU_CL: { id: Num }
  /** Keepsake refine seat locked or unlocked. */
  CS_XINWU_CL_LOCK: {
    id: Num
    seat: Num
    type: Num // 1 unlock, 2 lock
  }
  /** Keep or discard a keepsake refine roll. */
  CS_XINWU_CL_XZ: {
    id: Num
    seat: Num
    type: Num // 1 keep, 2 discard
  }
  /** Keepsakes of the player. */
  CS_XINWU_HERO_INFO: Inquiry
  /** Raise a keepsake's refining level. */
  CS_XINWU_JL: {
    id: Num
    refining: Num // target level
  }
  /** Craft a keepsake. */
  CS_XINWU_KQ: {
    keepsake_id: Num // KEEPSAKE row
  }
  /** Keepsake levelled up. */
  CS_XINWU_SJ: {
    id: Num
    use_id: string // JSON text, item id to count
  }
  /** Star up a keepsake. */
  CS_XINWU_SX: { id: Num }
  /** Raise a keepsake's talent star. */
  CS_XINWU_TFSX: { keepsake_id: Num }
  /** Move keepsake progress to another hero. */
  CS_XINWU_ZS: {
    id: Num // source keepsake
    to_id: Num // target keepsake
  }
  /** Attendant links of another player's hero. */
  CS_XM_HERO_GLINFO: Inquiry<{
    hero_id: Num
    someone_id?: Num // the player
  }>
  /** Attendant links of the player's heroes. */
  CS_XM_INFO: Inquiry
  /** One attendant recalled. */
  CS_XM_QXGL: { id: Num; type: Num }
  /** Consort or child refined. */
  CS_XM_XILIAN: {
    type: Num // 1 child, 2 consort
    zinv_id: Num // child id, or consort mid minus 1000
    succinct_type: Num
  }
  /** Refined result chosen. */
  CS_XM_XILIAN_XUANZE: { type: Num; zinv_id: Num }
  /** Wish made. */
  CS_XUYUAN: { mid: Num }
  /** Wish-pool data. */
  CS_XUYUAN_INFO: Inquiry
  /** Cancel a fight-buff item. */
  CS_YAO_CANCEL: {
    type: Num // buff kind
  }
  /** Use a fight-buff item. */
  CS_YAO_USE: { item_id: Num }
  /** Put an aura effect on a hero, or off. */
  CS_YCFS_USE: {
    type: Num // 1 on, 0 off
    mid: Num
    ycfs_id: Num
  }
  /** One-key quality advance of a hero. */
  CS_ZB_YJJJ: {
    id: Num // hero record id
  }
  /** Convert the universal fragment into equipment. */
  CS_ZB_ZHUANHUA: { equip_id: Num }
  /** Swap a socketed ZF piece. */
  CS_ZFGZ_CHANGE: { zhanfa_id: Num; main_zhanfa_id: Num; old_zhanfa_id: Num }
  /** Socket a ZF piece into another. */
  CS_ZFGZ_EQUIP: { zhanfa_id: Num; main_zhanfa_id: Num }
  /** Open a resonance slot of a ZF piece. */
  CS_ZFGZ_UNLOCK: {
    zhanfa_id: Num // main piece
  }
  /** Take a ZF piece off. */
  CS_ZF_DOWN: { zhanfa_id: Num }
  /** Level up a formation eye. */
  CS_ZF_EYESJ: {
    way_id: Num
    num_id: Num // eye 1 to 6
    type: Num // 0 one step, 1 one-key, 2 to level_to
    level_to: Num
  }
  /** ZF gear owned. */
  CS_ZF_INFO: Inquiry
  /** Unlock a ZF piece. */
  CS_ZF_JF: { zhanfa_id: Num }
  /** Level up a ZF piece. */
  CS_ZF_SJ: {
    zhanfa_id: Num
    up_level: Num // level + 1
  }
  /** Star up a ZF piece. */
  CS_ZF_SX: { zhanfa_id: Num }
  /** Raise a ZF piece's talent star. */
  CS_ZF_TFSX: { zhanfa_id: Num }
  /** Put a ZF piece on a hero. */
  CS_ZF_UP: {
    zhanfa_id: Num
    user_hero_id: Num // hero record id
  }
  /** Take an inlaid treasure out. */
  CS_ZHBAO_DOWN: {
    gem_id: Num
    j_id: Num
    j_inc_id: Num // inlaid treasure
    seat: Num
    other: readonly string[] // gem name and treasure name
  }
  /** Inlay a treasure into a gem. */
  CS_ZHBAO_XQIAN: {
    gem_id: Num
    j_inc_id: Num // stack id
    j_id: Num // treasure kind
    seat: Num // 1 to 4, 5 for a special stone
  }
  /** Treasure returned. */
  CS_ZHENBAO_FS: {
    j_inc_id: Num // stack id
    j_id: Num // treasure kind
  }
  /** One-key treasure crafting. */
  CS_ZHENBAO_HC: { type: string } // treasure types joined by "|"
  /** Treasures owned. */
  CS_ZHENBAO_INFO: Inquiry
  /** Refine a treasure. */
  CS_ZHENBAO_JL: {
    j_id: Num
    bc_num: Num // refining material count
    j_inc_id: Num
    set_id?: Num // treasure id, inlaid only
  }
  /** Mix treasures. */
  CS_ZHENBAO_MIX: {
    j_id: Num // treasure kind to make
    num: Num
    type: Num // which of its recipes
  }
  /** Two treasures merged into the next kind. */
  CS_ZHENBAO_SJIE: { j_inc_id: Num; j_id: Num; num: Num }
  /** One-key refining of a treasure. */
  CS_ZHENBAO_YJJL: {
    j_id: Num
    j_inc_id: Num
    set_id?: Num // treasure id, inlaid only
  }
  /** Raise a formation stage. */
  CS_ZHENFAJJ_JJ: {
    type: Num // stage kind
  }
  /** Reset a formation. */
  CS_ZHENFA_CHONGZHI: {
    way_id: Num
    type: Num // 1 refining, 2 eyes, 3 formation art
  }
  /** Compose a formation from fragments. */
  CS_ZHENFA_DH: { way_id: Num }
  /** Formations of lineups. */
  CS_ZHENFA_GET_DUILIE: Inquiry<{
    team_arr: string // lineup id, or several joined by "|"
    is_develop?: Num // 1 in the guild battle season
  }>
  /** Refine a formation. */
  CS_ZHENFA_JINGLIAN_SHENGJI: {
    way_id: Num
    level: Num // target
  }
  /** Assign formations to lineups. */
  CS_ZHENFA_SET_DUILIE: {
    team_arr?: string // JSON object lineup id to formation record id, empty text takes it off
  }
  /** Convert universal soul stones into formation fragments. */
  CS_ZHENFA_SUIPIAN_DH: {
    patch_id: Num // fragment item
    patch_num: Num
  }
  /** Take formation fragments apart. */
  CS_ZHENFA_SUIPIAN_FENJIE: {
    equip: string // JSON object item id to count
  }
  /** Level up a formation. */
  CS_ZHENFA_UP: {
    wf_id: Num // record id
    level: Num // target
  }
  /** Formation reset, second form. */
  CS_ZHENJUE_CZ: object
  /** Level up a formation art. */
  CS_ZJUE_SJ: { way_id: Num; level: Num }
  /** Report the main lineup's fight power. */
  CS_ZL_CHANGE: {
    combat: Num // power
  }
  /** Consort or child strengthened. */
  CS_ZNFZ_UP: {
    type: Num // 1 child, 2 consort
    zinv_id: Num // child id, or consort mid
    level: Num // to reach
  }
}

export interface HeroReplies {
  SC_510_JIE: Paid & { state: Said<typeof hero.lamp_lighting>; rapt_id: number; talent: number; rapt_total: number }
  SC_510_RESET: { state: Said<typeof plain_outcome> }
  SC_510_SORT: { state: Said<typeof plain_outcome> }
  SC_510_TY: { state: Said<typeof plain_outcome> }
  SC_510_UP: Paid & {
    state: Said<typeof hero.lamp_growth>
    rapt_id: number
    level: number
    type: number
    rapt_total: number
  }
  SC_ARTIFACT_DSLVUP: {
    state: Said<typeof gear.artifact_stage>
    id: number
    newLevel: number
    need: Award[] // list of {id, shuliang}
  }
  SC_ARTIFACT_HC: {
    state: Said<typeof gear.activation>
    id: number
    need: Award[] // list of {id, shuliang}
  }
  SC_ARTIFACT_LVUP: {
    state: Said<typeof gear.artifact_growth>
    id: number
    newLevel: number
    need: Award[] // list of {id, shuliang}
  }
  SC_ARTIFACT_YSJJ: {
    state: Said<typeof gear.element_growth>
    artifact_id: number
    element_advance_arr: Record<number, number>
    need: Award[] // list of {id, shuliang}
  }
  SC_ARTIFACT_YSJS: {
    state: Said<typeof gear.element_activation>
    artifact_id: number
    element_advance_arr: Record<number, number>
    need: Award[] // list of {id, shuliang}
  }
  SC_ASURA_CACHE: { [more: string]: Open }
  SC_BAOCHEN_FJ: { state: Said<typeof gems.treasure_melting>; equip_data: Counts }
  SC_BUY_SKILLPOINT: { state: Said<typeof hero.skill_point_purchase> }
  SC_CCSKILL_CZ: { state: Said<typeof awakening.heir_star_reset>; type: number }
  SC_CCSKILL_JJ: { state: Said<typeof awakening.heir_advance>; type: number; advance: number }
  SC_CCSKILL_JJCZ: { state: Said<typeof awakening.heir_advance_reset>; type: number }
  SC_CCSKILL_STAR: { state: Said<typeof awakening.heir_star>; type: number; shine: number }
  SC_CCSKILL_UNLOCK: { state: Said<typeof awakening.heir_slot> }
  SC_CCSKILL_ZP: {
    state: Said<typeof awakening.heir_wearing>
    mid: number
    type: number
    skill: string // parallel lists joined by "|"
    pos: string // parallel lists joined by "|"
  }
  SC_CHERO_FYJX: {
    state: Said<typeof gear.seal_awakening>
    soul_id: number
    soul: string // level, jindu and juexing joined by "|"
    item_id: number // spent item
  }
  SC_CHERO_FYUP: {
    state: Said<typeof gear.seal_feeding>
    items: Award[] // items spent
    soul_id: number
    soul: string // level, jindu and juexing joined by "|"
    type: number // the currency that is `too_poor`
  }
  SC_CHERO_FYYJUP: {
    state: Said<typeof gear.seal_feeding>
    items: Award[] // items spent
    soul_id: number
    soul: string // level, jindu and juexing joined by "|"
    type: number
  }
  SC_CHERO_HSJX: {
    state: Said<typeof gear.seal_awakening>
    soul_beast_id: number
    soul_beast: string // level, jindu and juexing joined by "|"
  }
  SC_CHERO_HSUP: {
    state: Said<typeof gear.seal_feeding>
    items: Award[] // items spent
    soul_beast_id: number
    soul_beast: string // level, jindu and juexing joined by "|"
  }
  SC_CHERO_HSYJUP: {
    state: Said<typeof gear.seal_feeding>
    items: Award[] // items spent
    soul_beast_id: number
    soul_beast: string // level, jindu and juexing joined by "|"
  }
  SC_CHERO_LHSDH: { state: Said<typeof hero.hero_summoning>; mid: number }
  SC_CSJX_JIE: {
    state: Said<typeof awakening.form_awakening>
    data: Form // new form record
    equip_id: number // what was spent
    cost_num: number
  }
  SC_CSJX_JSTH: { state: Said<typeof hero.sacred_image_opening>; image_id: number }
  SC_CSJX_LDJH: {
    state: Said<typeof hero.six_paths_opening>
    need: Award[] // items spent
  }
  SC_CSJX_LDSJ: {
    state: Said<typeof hero.six_paths_growth>
    newLevel: number
    need: Award[] // items spent
  }
  SC_CSJX_LDSQ: {
    state: Said<typeof hero.sacred_growth>
    type: number
    newLevel: number
    need: Award[] // items spent
  }
  SC_CSJX_LV: {
    state: Said<typeof awakening.form_skill>
    id: number
    skill: number
    level: number
    equip_id: number // what was spent
    cost_num: number
  }
  SC_CSJX_LVRE: { state: Said<typeof awakening.form_skill_reset> }
  SC_CSJX_SMCZ: { state: Said<typeof awakening.holiness_reset>; id: number; shengM: number }
  SC_CSJX_SMSJ: {
    state: Said<typeof awakening.form_holiness>
    id: number
    level: number
    equip_id: number // what was spent
    cost_num: number
  }
  SC_CSJX_STAR: {
    state: Said<typeof awakening.form_star>
    id: number
    newStar: number
    equip_id: number // what was spent
    cost_num: number
  }
  SC_CSJX_SYXX: { state: Said<typeof plain_outcome> }
  SC_CSJX_XUANZE: { state: Said<typeof plain_outcome> }
  SC_CSJX_YW_UNLOCK: {
    state: Said<typeof hero.bond_opening>
    id: number
    need: Award[] // items spent
  }
  SC_CSJX_YW_UP: {
    state: Said<typeof hero.bond_growth>
    id: number
    newLevel: number
    need: Award[] // items spent
  }
  SC_FLQH: {
    state: Said<typeof gear.line_feeding>
    cost: string // JSON list of {item_id, num}
    mid: number
    type: number
    // How the line stands now: under its own names, or under these.
    exp?: number
    level?: number
    sw_exp?: number
    sw_level?: number
    ay_exp?: number
    ay_level?: number
  }
  SC_FRUIT_HC: {
    state: Said<typeof gear.activation>
    active_info: { fruit_id: number; equip: Award[] }
  }
  SC_FRUIT_JLUP: { state: Said<typeof gear.fruit_use>; fruit_id: number; level: number }
  SC_FRUIT_LVUP: {
    state: Said<typeof gear.fruit_growth>
    upgrade_info: { fruit_id: number; fruit_level: number; equip: Award[] }
  }
  SC_FRUIT_SL: {
    state: Said<typeof gear.fruit_use>
    type: number // 1 ten draws, else one
  }
  SC_GEMCS_BORN: { state: Said<typeof gems.gem_rebirth>; gem_id: number }
  SC_GEMCS_HC: {
    state: Said<typeof gems.gem_composing>
    g_id: number
    num: number
    del_je: { g_inc_id: number }[]
  }
  SC_GEMCS_JL: { state: Said<typeof gear.gem_refining>; refine_level: number; refine_exp: number }
  SC_GEMCS_STAR: {
    state: Said<typeof gems.gem_star>
    id: number
    cost: string // ids joined by "|"
    use_item?: number // stood in for gems that she lacked
    res_item_num?: number // left of it
  }
  /** Gems gained. */
  SC_GEM_AWARD: { data: Record<string, SentGem> }
  SC_GEM_BORN: { state: Said<typeof gems.gem_rebirth>; gem_id: number }
  SC_GEM_COPY: {
    state: Said<typeof gems.gem_copying>
    gem_id: number
    need: Award[] // list of {id, shuliang}
  }
  SC_GEM_DOWN: { state: Said<typeof gems.gem_removal>; mid: number; id: number }
  SC_GEM_EQUIP: { state: Said<typeof gems.gem_wearing>; mid: number; id: number; down_gem: number }
  SC_GEM_FJ: { state: Said<typeof gems.gem_breakdown>; id: string } // ids joined by "|"
  SC_GEM_INFO: { data: Record<string, SentGem> }
  SC_GEM_JL: { state: Said<typeof gear.gem_refining>; refine_level: number; refine_exp: number }
  SC_GEM_KONG: { state: Said<typeof gems.seat_opening>; gem_id: number; item_n: number }
  SC_GEM_LVUP: {
    state: Said<typeof gems.gem_growth>
    id: number
    item_consume: ItemCount[]
    up: Partial<SentGem> // {exp, level, suiji}
  }
  SC_GEM_SH: { state: Said<typeof gems.gem_sublimation>; gem_arr: number[]; by_id: number }
  SC_GEM_STAMP_LVUP: Paid & { state: Said<typeof gems.stamp_growth>; newLevel: number }
  SC_GEM_STAR: {
    state: Said<typeof gems.gem_star>
    id: number
    cost: string // ids joined by "|"
    use_item?: number // stood in for gems that she lacked
    res_item_num?: number // left of it
  }
  SC_GEM_SXL: {
    state: Said<typeof gems.attribute_draw>
    gem_id: number
    special_attr_record: Record<string, string> // by the seat that `CS_GEM_SXLSAVE` names
    surp: number // items left
  }
  SC_GEM_SXLSAVE: { state: Said<typeof gems.rare_choice> }
  SC_GEM_TF_SX: { state: Said<typeof gems.gem_talent>; gem_id: number; equip_id: number; talent_star: number }
  SC_GEM_TITLE_JJ: {
    state: Said<typeof gear.title_rise>
    mid: number
    up: { jinjie: number }
    cost: Counts
  }
  SC_GEM_TITLE_SJ: {
    state: Said<typeof gear.title_growth>
    mid: number
    up: { level: number; exp: number }
    items: Award[] // items spent
  }
  SC_GEM_XL: {
    state: Said<typeof gems.attribute_draw>
    gem_id: number
    vice_attr: string // as on the first level
    need: Award[]
  }
  SC_GEM_XLSAVE: { state: Said<typeof gems.attribute_choice>; vice_attr: string }
  SC_GEM_YJQH: {
    state: Said<typeof gems.full_growth>
    g_inc_id: number
    to_refining_exp: number
    suiji: string // new random attributes
    [raised: `to_${string}`]: number
  }
  SC_HERO_DJFJ: {
    state: Said<typeof gear.burning>
    items: Award[] // items spent
  }
  SC_HERO_CHANGE_SKIN: { state: Said<typeof hero.skin_change>; mid: number; use_skin: number; leave: string }
  SC_HERO_EQUIP: {
    state: Said<typeof hero.equipping>
    id: number
    has_equip: number[] // worn ids now
    equip: string // spent ids joined by "|"
    sur: Counts // crafting materials
  }
  SC_HERO_GMCZ: {
    state: Said<typeof error_code>
    resonance_field: Record<string, number> // state by position
    resonance_level: number
  }
  SC_HERO_GMJS: {
    state: Said<typeof hero.partner_place>
    resonance_info: { position: number; equip_id: number; num: number }
  }
  SC_HERO_GMQH: {
    state: Said<typeof hero.resonance_growth>
    resonance_info: { level: number; equip_id: number; num: number }
  }
  SC_HERO_GMUP: {
    state: Said<typeof error_code>
    resonance_info: Record<string, number> // the new positions
  }
  SC_HERO_INFO: Partial<LateLines> & {
    data: SentHero[]
    support_mid?: number // kind of her support hero
    max_zl?: number // highest power that she has reported
    user_speed_data?: string // level and experience of the speed training, joined by "|"
    potions?: { item_id: number; con_time: number }[]
    jq?: Armoury
    fruit_info?: Record<string, FruitRecord>
    artifact_info?: Record<string, ArtifactRecord>
    hj_infos?: Record<string, JointPiece>
    hj_team?: number[] // ids of the pieces with a place, in its order; without it their `slot` says so
    hj_max?: number // open places of the joint gear
  }
  /** A hero has joined; told before the list of awards. */
  SC_HERO_NEW: {
    data: Partial<SentHero> & { feizi?: ConsortRecord }
  }
  SC_HERO_JZYJ: {
    state: Said<typeof hero.word_leap>
    jiuzi_advance: number
    nine_word: string // JSON text
    reduce_item: Award[] // items spent
  }
  SC_HERO_LVCY: {
    state: Said<typeof hero.exceeding_growth>
    mid: number
    exceed_level: number
    exceed_exp: number
    use_item: Award[] // items spent
  }
  SC_HERO_SKIN: { state: Said<typeof hero.skin_unsealing>; mid: number; image_id: number }
  SC_HERO_SKIN_ADVANCE: { state: Said<typeof hero.skin_step>; upgrade_info: RaisedSkin }
  SC_HERO_SKIN_LVUP: { state: Said<typeof hero.skin_level>; upgrade_info: RaisedSkin }
  SC_HERO_SKIN_REFINE: { state: Said<typeof hero.skin_step>; upgrade_info: RaisedSkin }
  SC_HERO_TALENT: { state: Said<typeof hero.talent_growth>; mid: number }
  SC_HERO_UPLV: {
    state: Said<typeof hero.level_growth>
    hero_info: { id: number; level: number; exp: number }
    xiaohao: Award[] // items spent
  }
  SC_HERO_UPPZ: {
    state: Said<typeof hero.quality_growth>
    need: Counts // silver as "yinbi"
    hero_info: AdvancedHero
    equip: number[] // worn ids now
  }
  SC_HERO_UPXX: { state: Said<typeof hero.star_growth>; id: number }
  SC_HERO_XIUXI: { state: Said<typeof hero.practising>; mid: number; item_id: number; num: number }
  SC_HERO_XXJL: { state: Said<typeof hero.practice_refining>; level: number; costNum: number; mid: number }
  SC_HERO_XYSJ: {
    state: Said<typeof hero.glow_growth>
    upgrade_info: { level: number; exp: number; award: { equip_id: number; equip_num: number }[] } // `exp` is the gain
  }
  SC_HERO_ZHUZHAN: { state: Said<typeof plain_outcome> }
  SC_HJ_CZ: { state: Said<typeof gear.joint_reset>; heji_id: number; newLevel?: number }
  SC_HJ_DOWN: { state: Said<typeof gear.joint_removal> }
  SC_HJ_JF: { state: Said<typeof gear.piece_making>; heji_id: number }
  SC_HJ_KONG: {
    state: Said<typeof gear.place_opening>
    holeNum: number // slots open now
  }
  SC_HJ_SJ: Paid & { state: Said<typeof gear.joint_growth>; heji_id: number; newLevel: number }
  SC_HJ_SX: {
    state: Said<typeof gear.joint_star>
    heji_id: number
    newStar: number
    cost_equip_id: number
    cost_equip_num: number
  }
  SC_HJ_TFSX: Paid & { state: Said<typeof gear.talent_step>; heji_id: number; newStar: number }
  SC_HJ_UP: { state: Said<typeof gear.joint_placing> }
  SC_HJ_YJUP: {
    state: Said<typeof gear.joint_lineup>
    result: { heji_id: number }[]
  }
  SC_HJ_YLCZ: { state: Said<typeof gear.link_reset>; heji_id: number; newYunlingLevel?: number }
  SC_HJ_YLSJ: Paid & { state: Said<typeof gear.link_growth>; heji_id: number; newYunlingLevel: number }
  SC_HOLY_JX: {
    state: Said<typeof gear.late_seal_awakening>
    soul_holy_id: number
    soul_holy: string // level, jindu and juexing joined by "|"
  }
  SC_HOLY_QH: {
    state: Said<typeof gear.late_seal_feeding>
    items: Award[] // items spent
    soul_holy_id: number
    soul_holy: string // level, jindu and juexing joined by "|"
  }
  SC_HOLY_YJQH: {
    state: Said<typeof gear.late_seal_feeding>
    items: Award[] // items spent
    soul_holy_id: number
    soul_holy: string // level, jindu and juexing joined by "|"
  }
  SC_HS_JH: EmbodimentReply
  SC_HS_SAVE: EmbodimentReply
  SC_HS_XL: EmbodimentReply
  SC_HUASHEN_BIND: EmbodimentReply
  SC_HUASHEN_HC: EmbodimentReply
  SC_HUASHEN_INFO: { hsfzInfo: Record<string, EmbodimentRecord> }
  SC_HUASHEN_LVLUP: EmbodimentReply
  SC_HUASHEN_TRANSFORM: { state: Said<typeof awakening.soul_exchange> }
  SC_HUNPO_ZHUANHUA: {
    state: Said<typeof hero.soul_turning>
    res: number // source items left
  }
  SC_HZYC_MRT_MAIN: HallLists & { state: Said<typeof hero.tea_hall_look> } // keyed 1 to 3
  SC_HZYC_MRT_PH: HallRanking
  SC_HZYC_MRT_ZAN: {
    state: Said<typeof hero.tea_party_like>
    type: number
    target_id: number
    num: number
    like_num: number
  }
  SC_ICE_JX: {
    state: Said<typeof gear.late_seal_awakening>
    soul_ice_frost_id: number
    soul_ice_frost: string // level, jindu and juexing joined by "|"
  }
  SC_ICE_QH: {
    state: Said<typeof gear.late_seal_feeding>
    items: Award[] // items spent
    soul_ice_frost_id: number
    soul_ice_frost: string // level, jindu and juexing joined by "|"
  }
  SC_ICE_YJQH: {
    state: Said<typeof gear.late_seal_feeding>
    items: Award[] // items spent
    soul_ice_frost_id: number
    soul_ice_frost: string // level, jindu and juexing joined by "|"
  }
  SC_INIT_SKILL: {
    num: number // points held
    cold: number // seconds until the next point
    buy: number // purchases today
    teyin: number
    rapt_total: number // lamp slots unlocked
  }
  SC_JINLI: {
    state: Said<typeof hero.koi_feeding>
    item_num: number
    up: { exp: number; level: number; energy: number }
  }
  SC_JIUZI_TP: { state: Said<typeof hero.word_stage>; mid: number }
  SC_JIUZI_UP: {
    state: Said<typeof hero.word_growth>
    nine_word: number[]
    id: number
    cost: { cailiao: { [place: number]: { equip_id: number; num: number } } }
  }
  SC_JQGZ_CHANGE: {
    state: Said<typeof gear.contraption_exchange>
    jiqi_id: number
    main_jiqi_id: number
    old_jiqi_id: number
    user_hero_id: number
  }
  SC_JQGZ_EQUIP: { state: Said<typeof gear.slot_filling>; jiqi_id: number; main_jiqi_id: number; user_hero_id: number }
  SC_JQGZ_UNLOCK: { state: Said<typeof gear.slot_opening> }
  SC_JQ_DOWN: { state: Said<typeof gear.contraption_removal>; jiqi_id: number }
  SC_JQ_GH: { state: Said<typeof gear.contraption_wearing>; jiqi_id: number; user_hero_id: number }
  SC_JQ_JF: { state: Said<typeof gear.piece_making>; jiqi_id: number }
  SC_JQ_SJ: Paid & { state: Said<typeof gear.contraption_growth>; jiqi_id: number; newLevel: number }
  SC_JQ_SX: Paid & { state: Said<typeof gear.contraption_growth>; jiqi_id: number; newStar?: number }
  SC_JQ_TFSX: Paid & { state: Said<typeof gear.talent_step>; jiqi_id: number; newStar: number }
  SC_JQ_UP: { state: Said<typeof gear.contraption_wearing>; jiqi_id: number; user_hero_id: number }
  SC_KFJJC3_CACHE: { [more: string]: Open }
  SC_KFJJC_CACHE: object
  SC_LDXR_MRT_MAIN: HallLists & { state: Said<typeof hero.seekers_hall_look> } // keyed by the texts of ldxr02
  SC_LDXR_MRT_PH: HallRanking
  SC_LDXR_MRT_ZAN: {
    state: Said<typeof hero.seeker_like>
    mid: string
    target_id: number
    id: number
    num: number
    like_num: number
  }
  SC_LDZB: {
    state: Said<typeof hero.six_paths_wearing>
    add_equip: number[] // ids taken off
    need_equip: number[] // ids put on
    liudao_equip: Record<string, number> // by slot
  }
  SC_MAYFLY_BUILD: { state: Said<typeof awakening.mayfly_binding>; mayfly_mid: number; mid: number }
  SC_MAYFLY_CANCEL: { state: Said<typeof plain_outcome> }
  SC_MAYFLY_FJ: { state: Said<typeof plain_outcome> }
  SC_MAYFLY_JJ: {
    state: Said<typeof awakening.mayfly_advance>
    mayfly_mid: number
    advance: number
    need: Award[] // items spent
  }
  SC_MAYFLY_LEVELUP: {
    state: Said<typeof awakening.mayfly_growth>
    mayfly_mid: number
    newLevel: number
    need: Award[] // items spent
  }
  SC_MAYFLY_UNLOCK: {
    state: Said<typeof awakening.mayfly_unlocking>
    mayfly_mid: number
    need: Award[] // items spent
  }
  SC_QUEUE_INFO: { team_id: number; data: SentLineup[] }
  SC_SAVE_QUEUE: { state: Said<typeof plain_outcome> }
  SC_SAVE_SPEED: { state: Said<typeof plain_outcome> }
  SC_SHICONG_JNGL: { state: Said<typeof hero.skill_lending>; zinv_id: number }
  SC_SHICONG_PAIQIAN: {
    state: Said<typeof hero.attending>
    relationsData: RelationRecord
    flag: number // relation type
  }
  SC_SHICONG_QXYJPQ: { state: Said<typeof plain_outcome>; flag: number }
  SC_SHICONG_YJPQ: {
    state: Said<typeof hero.attending_of_best>
    relationsData: RelationRecord[]
    flag: number // relation type
  }
  SC_SKILL_JJ: {
    state: Said<typeof hero.skill_upgrade>
    mid: number
    skill_id: number
    skill_advance: number
    add_level?: number // steps made, 1 when absent
  }
  SC_SKILL_LVUP: {
    state: Said<typeof hero.skill_growth>
    id: number
    skill_id: number
    skill_level: number
    skill_awake: number
    num: number // points left
  }
  SC_SKILL_YJJJ: {
    state: Said<typeof hero.skill_upgrade>
    mid: number
    skill_id: number
    skill_advance: number
    add_level: number // steps made
  }
  SC_SPACEWEAPON_TEAM: {
    state: Said<typeof hero.weapon_choice>
    id: number
    type: number
    team_id: number
    weaponStatus: number
  }
  SC_SPEED_YC: {
    state: Said<typeof hero.speed_growth>
    user_speed_data: string // level and experience joined by "|"
    items: Award[] // items spent
  }
  SC_SUNVO_CZ: { state: Said<typeof hero.companion_reset> }
  SC_SUNVO_SJ: {
    state: Said<typeof hero.companion_growth>
    upgrade_info: { mid: number; type: number; level: number; exp: number; award: Award[] }
  }
  SC_SUPPORT_LVUP: {
    state: Said<typeof awakening.assist_growth>
    assist_team_id: number
    consume: Award[] // list of {id, shuliang}
  }
  SC_SUPPORT_SELECT: {
    state: Said<typeof awakening.assist_choice>
    flag: string // "0" bound, "1" released
    team_id: number
    assist_team_id: number
  }
  SC_SUPPORT_UNLOCK: { state: Said<typeof awakening.assist_joining>; user_team: AssistTeam }
  SC_TEAM_DZ: {
    state: Said<typeof hero.substitution>
    team_id: number
    main_id: Num
    secondary_id?: Num
    detail: Record<string, number> // kind of the substitute by that of the hero
  }
  SC_UNIONPVP_TEAM: { [more: string]: Open }
  SC_USE_TURN_DATA: { state: Said<typeof hero.hero_rebirth>; mid: number; id: number; type: string; costNum: number }
  SC_WGMJ_USE: {
    state: Said<typeof hero.manual_use>
    current_wugongmiji: number // items left
    num: number // items used
    current_skill_point: number
  }
  SC_WING_LV: {
    state: Said<typeof gems.wing_growth>
    gem_id: number
    wings_level: number
    equip_id: number
    equip_num: number
  }
  SC_WJGZ_MRT_MAIN: {
    state: Said<typeof hero.guild_hall_look>
    userRankList?: SentFamous[]
    likeNum?: { num: number } // likes given
    war_list?: string[] // names of servers
  }
  SC_WJGZ_MRT_PH: HallRanking
  SC_WJGZ_MRT_ZAN: {
    state: Said<typeof hero.guild_hall_like>
    target_id: number
    id: number
    num: number
    like_num: number
  }
  SC_XINWU_CHUN_FJ: {
    state: Said<typeof awakening.keepsake_breakdown>
    use_id: Counts
    id: number // item gained
    shuliang: number
    type: number
  }
  SC_XINWU_CL: { state: Said<typeof awakening.keepsake_draw>; id: number; seat: number; pro_v: AttrObject }
  SC_XINWU_CL_LOCK: {
    state: Said<typeof awakening.keepsake_lock>
    id: number
    seat: number
    type: number // 1 unlock, 2 lock
  }
  SC_XINWU_CL_XZ: { state: Said<typeof awakening.keepsake_choice>; id: number; seat: number; type: number }
  SC_XINWU_HERO_INFO: {
    keepsake: KeepsakeRecord[]
    keepsake_select_data?: KeepsakeRoll[] // pending refine rolls; without it those that she has wait on
  }
  SC_XINWU_JL: {
    state: Said<typeof awakening.keepsake_refining>
    id: number
    refining: number
    item_num: number // souls left
  }
  SC_XINWU_KQ: { state: Said<typeof awakening.keepsake_making>; keepsake: KeepsakeRecord }
  SC_XINWU_SJ: {
    state: Said<typeof awakening.keepsake_growth>
    item_consume: { item_id: number; num: number }[]
    keepsake_info: Pick<KeepsakeRecord, 'id' | 'keepsake_id' | 'exp' | 'level' | 'add_pro'>
  }
  SC_XINWU_SX: { state: Said<typeof awakening.keepsake_star>; keepsake_id: number; star: number }
  SC_XINWU_TFSX: {
    state: Said<typeof awakening.keepsake_talent>
    talent_star: number
    equip_id: number // KEEPSAKE row
  }
  SC_XINWU_ZS: {
    state: Said<typeof awakening.keepsake_exchange>
    id: number
    update: Partial<KeepsakeRecord>
    to_id: number
    toUpdate: Partial<KeepsakeRecord>
    item_num: number
    awards?: Award[] // what the exchange gives back
  }
  SC_XM_HERO_GLINFO: {
    state: Said<typeof plain_outcome>
    user_id: number
    hero_id: number
    wenhua: string // cultures joined by "|"
    allRelationsData: RelationRecord[]
  }
  SC_XM_INFO: object
  SC_XM_QXGL: { state: Said<typeof plain_outcome>; id: number; type: number; flag: number }
  SC_XM_XILIAN: {
    state: Said<typeof hero.person_refining>
    succinct_type: number
    old_succinct_type: number
    type: number
    zinv_id: number
    mainAttribute: number
    side_attribute: string
  }
  SC_XM_XILIAN_XUANZE: {
    state: Said<typeof plain_outcome>
    succinct_type: number
    child_type: number
    zinv_id: number
    mainAttribute: number
    side_attribute: string
  }
  SC_XUYUAN: { state: Said<typeof hero.wishing>; awards: Award[]; energy: number }
  SC_XUYUAN_INFO: {
    data: { exp: number; level: number; energy: number }
  }
  SC_YAO_CANCEL: { state: Said<typeof hero.potion_end>; type: number }
  SC_YAO_USE: {
    state: Said<typeof hero.potion_use>
    item_id: number
    con_time: number // when it ends
  }
  SC_YCFS_USE: { state: Said<typeof hero.effect_change>; type: number; mid: number; ycfs_id: number }
  SC_ZB_YJJJ: {
    state: Said<typeof hero.quality_leap>
    item_cost: Row // {id, shuliang} by place; silver stands under "yinbi", perhaps as a bare number
    hero_info: AdvancedHero
    equip: number[] // worn ids now
  }
  SC_ZB_ZHUANHUA: { state: Said<typeof hero.piece_exchange>; cost_num: number; equip_id: number }
  SC_ZFGZ_CHANGE: {
    state: Said<typeof gear.art_exchange>
    zhanfa_id: number
    main_zhanfa_id: number
    old_zhanfa_id: number
  }
  SC_ZFGZ_EQUIP: { state: Said<typeof gear.slot_filling>; zhanfa_id: number; main_zhanfa_id: number }
  SC_ZFGZ_UNLOCK: { state: Said<typeof gear.slot_opening> }
  SC_ZF_DOWN: { state: Said<typeof gear.art_removal>; zhanfa_id: number }
  SC_ZF_EYESJ: {
    state: Said<typeof awakening.formation_eye>
    way_id: number
    num_id: number
    newLevel: number
    costId: number
    costNum: number
  }
  SC_ZF_INFO: Armoury
  SC_ZF_JF: { state: Said<typeof gear.art_learning>; zhanfa_id: number }
  SC_ZF_SJ: {
    state: Said<typeof gear.art_growth>
    zhanfa_id: number
    up_level: number
    need: Award[] // items spent
  }
  SC_ZF_SX: { state: Said<typeof gear.art_star> }
  SC_ZF_TFSX: { state: Said<typeof gear.art_talent> }
  SC_ZF_UP: { state: Said<typeof gear.art_wearing>; zhanfa_id: number; user_hero_id: number }
  SC_ZHBAO_DOWN: {
    state: Said<typeof gems.treasure_removal>
    gem_id: number
    j_id: number
    xq_inc_id: number
    j_inlay: SentGem['j_inlay']
    other: string // names joined by ","
  }
  SC_ZHBAO_XQIAN: {
    state: Said<typeof gems.treasure_inlaying>
    gem_id: number
    j_id: number
    j_inc_id: number
    seat: number
    refine_exp: number
    refine_level: number
    j_inlay: SentGem['j_inlay'] // the gem's inlays now
  }
  SC_ZHENBAO_FS: {
    state: Said<typeof gems.treasure_infusing>
    back_id: number
    back_inc_id: number
    need: { type: number; id: number; shuliang?: number; j_inc_id?: number; num?: number }[]
  }
  SC_ZHENBAO_HC: {
    state: Said<typeof gems.merging_of_all>
    type: string // crafted treasure types joined by "|"
  }
  SC_ZHENBAO_INFO: { data: SentTreasure[] }
  /** Free stacks with their new totals. */
  SC_ZHENBAO_ADD: { data: SentTreasure[] }
  SC_ZHENBAO_JL: Paid & {
    state: Said<typeof gems.treasure_refining>
    j_inc_id: number
    j_id: number
    gem_id: number
    newLevel: number
    totalExp: number
    j_inc_id_new: number
    flag: number
  }
  SC_ZHENBAO_MIX: {
    state: Said<typeof gems.treasure_composing>
    j_id: number
    num: number
    del_je: { j_inc_id: number; j_id: number; num?: number }[]
  }
  SC_ZHENBAO_SJIE: { state: Said<typeof gems.treasure_merging>; num: number; before_inc_id: number; j_id: number }
  SC_ZHENBAO_YJJL: Paid & {
    state: Said<typeof gems.treasure_refining>
    j_inc_id: number
    j_id: number
    gem_id: number
    newLevel: number
    totalExp: number
    j_inc_id_new: number
    flag: number
  }
  SC_ZHENFAJJ_JJ: {
    state: Said<typeof awakening.barrier_growth>
    type: number
    update: { en_level: number }
    cost_num: Award[] // list of {id, shuliang}
  }
  SC_ZHENFA_CHONGZHI: { state: Said<typeof awakening.formation_reset>; way_id: number; type: number }
  SC_ZHENFA_DH: {
    state: Said<typeof awakening.formation_making>
    way_id: number
    way_inf: { id: number; level: number }
    use_item_id: number
    use_item_num: number
  }
  SC_ZHENFA_GET_DUILIE: {
    data: { team_id: number; wf_id: number }[]
  }
  SC_ZHENFA_JINGLIAN_SHENGJI: {
    state: Said<typeof awakening.formation_refining>
    way_id: number
    level: number
    itemNum: number
  }
  SC_ZHENFA_SET_DUILIE: {
    state: Said<typeof awakening.formation_choice>
    team_arr: Record<string, unknown> // as asked for
  }
  SC_ZHENFA_SUIPIAN_DH: { state: Said<typeof awakening.soul_exchange>; patch_num: number }
  SC_ZHENFA_SUIPIAN_FENJIE: {
    state: Said<typeof awakening.formation_breakdown>
    equip: string // JSON object item id to count
  }
  SC_ZHENFA_UP: {
    state: Said<typeof awakening.formation_growth>
    wf_id: number
    level: number
    use_item_id: number
    use_item_num: number
  }
  SC_ZHENJUE_CZ: {
    state: Said<typeof awakening.formation_reset>
    way_id: number
    type: number // 1 refining, else eyes
  }
  SC_ZJUE_SJ: { state: Said<typeof awakening.formation_art>; way_id: number; zhenjue_level: number; itemNum: Counts }
  SC_ZL_CHANGE: { state: Said<typeof plain_outcome> }
  SC_ZNFZ_UP: {
    state: Said<typeof hero.person_growth>
    type: number // 1 child, 2 consort
    zinv_id: number
    strengthen_level: number
    side_attribute: string
    costNum: number
  }
}
