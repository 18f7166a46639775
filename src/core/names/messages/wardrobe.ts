import type { error_code, plain_outcome } from '#core/names/outcomes'
import type * as market from '#player/state/market/outcomes'
import type { BeastRecord, HallowRecord, UnrealHeroRecord } from '#wardrobe/state/companions'
import type * as wardrobe from '#wardrobe/state/outcomes'
import type { PetAwards } from '#wardrobe/state/Pets'
import type { ClothRecord, TaoZhuangRecord } from '#wardrobe/state/records'
import type { SentSuit } from '#wardrobe/state/Suits'
import type { Forge, SpaceWeapon } from '#wardrobe/state/weapon_rules'
import type { Award, Inquiry, Num, Paid, Said } from './fields'
import type { MarketOffer } from './player'

interface SpaceWing {
  cloth_id: number
  type: number
  qianghua: number
}

export interface WardrobeRequests {
  /** Transformation card state. */
  CS_BZHUANG_INFO: Inquiry
  /** Transformation card used. */
  CS_BZHUANG_USE: { item_id: Num }
  /** Raise a custom suit's huoxin level. */
  CS_CLOTH_CUSTOM_HXUP: {
    suit_id: Num
    type: Num // 1 one step, 2 one-key
  }
  /** Level up a custom suit. */
  CS_CLOTH_CUSTOM_LEVELUP: {
    suit_id: Num
    type: Num // 1 one step, 2 one-key
  }
  /** Refine a custom suit. */
  CS_CLOTH_CUSTOM_REFINEUP: {
    suit_id: Num
    type: Num // 1 one step, 2 one-key
  }
  /** Reset a custom suit's levels. */
  CS_CLOTH_CUSTOM_RESET: { suit_id: Num }
  /** Make a custom suit the battle suit. */
  CS_CLOTH_CUSTOM_USE: { suit_id: Num }
  /** Delete an outfit. */
  CS_CLOTH_DELETE_TZHUANG: {
    type: Num // 0 base, 1 space
    suit_id: Num
  }
  /** Worn clothes and current pet. */
  CS_CLOTH_DRESSED: Inquiry
  /** Owned clothes of every type. */
  CS_CLOTH_GET_BY_TYPE: Inquiry
  /** Draw clothes. */
  CS_CLOTH_PICK_BUY: {
    type: Num // 0 one, 1 ten, 2 hundred
    in_guide: Num // 1 in the guide, else 0
  }
  /** Draw from the custom clothes pool. */
  CS_CLOTH_PICK_BUY_CUSTOM: { type: Num }
  /** Choose the wish of the clothes draw. */
  CS_CLOTH_PICK_XYUAN: {
    id: Num // wish
  }
  /** Choose the wish of the custom draw. */
  CS_CLOTH_PICK_XYUAN_CUSTOM: {
    id: Num // wish
  }
  /** Suits shown before their sale. */
  CS_CLOTH_PRESHOW: Inquiry
  /** Save the worn clothes. */
  CS_CLOTH_REPLACE_DRESSED: {
    dressed: string // record ids joined by "|"
    isSk: Num // 0 base, 1 space
  }
  /** Save an outfit. */
  CS_CLOTH_SAVE_TZHUANG: {
    dressed: Num // outfit key
    suit_name: string
    type: Num // 0 base, 1 space
  }
  /** Choose how the dressed figure is shown. */
  CS_CLOTH_SHEZHI: {
    cloth_flag: Num // choice position
  }
  /** Clothes crafted. */
  CS_CLOTH_ZHIZUO: { cloth_id: Num }
  /** Activate a dye. */
  CS_COLOR_JH: { cloth_id: Num; colorid: Num }
  /** Feed a dye of a space cloth. */
  CS_COLOR_SJ: {
    cloth_id: Num
    colorid: Num // dye slot
    level: Num // target
  }
  /** Use a dye. */
  CS_COLOR_USE: { cloth_id: Num; colorid: Num }
  /** Mask level-up. */
  CS_MASK_SJ: {
    level: Num // target
  }
  /** Reset a clothes pet. */
  CS_PET_CZ: { pet_id: Num }
  /** Unlock a clothes pet's favour. */
  CS_PET_EC: {
    id: Num // pet
  }
  /** A clothes pet follows. */
  CS_PET_GS: {
    pet_id: Num
    position: string // x, y and scale joined by "|"
  }
  /** Clothes pet combined. */
  CS_PET_HC: { id: Num }
  /** Clothes pets owned. */
  CS_PET_INFO: Inquiry
  /** Activate a clothes pet. */
  CS_PET_JS: { pet_id: Num }
  /** Take what the following pet has found. */
  CS_PET_LQ: object
  /** Level up a clothes pet. */
  CS_PET_LV: {
    pet_id: Num
    level: Num // target
  }
  /** Let a clothes pet assist or stop it. */
  CS_PET_ZZ: {
    pet_id: Num
    is_assist: Num // 1 start, 0 stop
  }
  /** Exchange of the clothes draw. */
  CS_PICK_DH: {
    id: Num // goods row
  }
  /** Exchange of the custom draw. */
  CS_PICK_DH_CUSTOM: {
    id: Num // goods row
  }
  /** Base clothes pool. */
  CS_PICK_MAIN: Inquiry
  /** Custom clothes pool info. */
  CS_PICK_MAIN_CUSTOM: Inquiry
  /** Pick a mask for a custom suit. */
  CS_SELECT_MASK: {
    cloth_id: Num // mask
    suit_id: Num
  }
  /** Unreal beast advance. */
  CS_SPACEBEAST_HL: {
    unreal_beast_id: Num
    level: Num // target
  }
  /** Unreal beast unlocked. */
  CS_SPACEBEAST_JF: { unreal_beast_id: Num }
  /** Unreal beast level-up. */
  CS_SPACEBEAST_LVUP: {
    unreal_beast_id: Num
    level: Num // target
  }
  /** Unreal beasts, heroes and hallows. */
  CS_SPACEBEAST_MAIN: Inquiry
  /** Unreal beast level reset. */
  CS_SPACEBEAST_RESET: { unreal_beast_id: Num }
  /** Unreal beast star-up. */
  CS_SPACEBEAST_SX: {
    unreal_beast_id: Num
    level: Num // target
  }
  /** Unreal beast talent star. */
  CS_SPACEBEAST_TFSX: {
    unreal_beast_id: Num
    level: Num // target
  }
  /** Unreal beast assists or stops. */
  CS_SPACEBEAST_ZZ: {
    unreal_beast_id: Num
    is_assist: Num // 1 start, 0 stop
  }
  /** Space cloth or wing level-up. */
  CS_SPACECLOTH_LVUP: {
    cloth_id: Num // a wing has the id of its item
    cloth_type: Num
    level: Num // target
  }
  /** Space clothes, wings and feathers. */
  CS_SPACECLOTH_MAIN: Inquiry
  /** Unreal hero unlocked. */
  CS_SPACEHERO_JF: { hero_id: Num }
  /** Unreal hero level-up. */
  CS_SPACEHERO_LVUP: {
    hero_id: Num
    level: Num // target
  }
  /** Unreal hero advance. */
  CS_SPACEHERO_SX: {
    hero_id: Num
    level: Num // target
  }
  /** Unreal hero assists or stops. */
  CS_SPACEHERO_ZZ: {
    hero_id: Num
    is_assist: Num // 1 start, 0 stop
  }
  /** Space suit skill advance. */
  CS_SPACESKILL_JJ: { suit_id: Num; skill_id: string }
  /** Space suit skill advance reset. */
  CS_SPACESKILL_JJ_RESET: { suit_id: Num; skill_id: string }
  /** Space suit skill level-up. */
  CS_SPACESKILL_LVUP: {
    suit_id: Num
    skill_id: string
    level: Num // target
  }
  /** Space suit skill reset. */
  CS_SPACESKILL_RESET: { suit_id: Num; skill_id: string }
  /** Decompose space weapons. */
  CS_SPACEWEAPON_DECOMPOSE: {
    id: string // weapon ids joined by "|"
  }
  /** Start forging a space weapon. */
  CS_SPACEWEAPON_DZAO: {
    weapon_id: Num // SPACEWEAPON row
  }
  /** Enchant a space weapon. */
  CS_SPACEWEAPON_FUMO: {
    id: Num // weapon
    use_item: Num // cost item
  }
  /** Collect a forged space weapon. */
  CS_SPACEWEAPON_GET: {
    id: Num // forge
  }
  /** Link a space weapon into a main weapon. */
  CS_SPACEWEAPON_GM: { main_id: Num; fu_id: Num }
  /** Unlink a space weapon from its main weapon. */
  CS_SPACEWEAPON_GMX: { main_id: Num; fu_id: Num }
  /** Space weapon identified. */
  CS_SPACEWEAPON_IDENTIFY: {
    id: Num // weapon
  }
  /** Space weapons and running forges. */
  CS_SPACEWEAPON_MAIN: Inquiry
  /** Forge sped up. */
  CS_SPACEWEAPON_SPEED: {
    id: Num // forge
    num: Num // items
  }
  /** Feather exchange. */
  CS_SPACEYU_DH: {
    ex_id: Num // SPACESHENGYUEXCHANGE row
    num: Num
  }
  /** Holy feather level-up. */
  CS_SPACEYU_SJ: {
    level: Num // target
  }
  /** Combine a space cloth or unlock a wing. */
  CS_SPACE_CLOTH_HC: { cloth_id: Num }
  /** Put a space suit into use or out of use. */
  CS_SPACE_CLOTH_USE: {
    isUse: Num // 1 or 0
    suit_id: Num
  }
  /** Unlock a hallow. */
  CS_SPACE_SHENGQI_JF: { sacred_id: Num }
  /** Let a hallow assist or stop it. */
  CS_SPACE_SHENGQI_JLIN: {
    sacred_id: Num
    is_assist: Num // 1 or 0
  }
  /** Level up a hallow. */
  CS_SPACE_SHENGQI_SJ: {
    sacred_id: Num
    level: Num // target
  }
  /** Wear a hallow skin. */
  CS_SPACE_SHENGQI_USEXX: {
    sacred_id: Num
    skin: Num // 0 takes it off
  }
  /** Unlock a hallow skin. */
  CS_SPACE_SHENGQI_XXJS: { sacred_id: Num; skin: Num }
  /** Unlock the holy feathers. */
  CS_SPACE_YU_JFEN: object
  /** Raise the grade of the holy feathers. */
  CS_SPACE_YU_JJIE: object
  /** Unlock the co-op feathers. */
  CS_SPACE_ZDYU_JFEN: object
  /** Raise the grade of the co-op feathers. */
  CS_SPACE_ZDYU_JJIE: object
  /** Co-op feather level-up. */
  CS_SPACE_ZDYU_SJ: {
    level: Num // target
  }
  /** Space weapon bought on the market. */
  CS_WQJY_BUY: {
    id: Num // weapon
  }
  /** Offer a space weapon on the market. */
  CS_WQJY_CS: {
    id: Num // weapon
    price: Num
  }
  /** Space weapons offered on the market. */
  CS_WQJY_SX: Inquiry<{
    page_id: Num
    paixu: Num // sort
    level: string // filter lists joined by "|"
    type: string // filter lists joined by "|"
    star: string // filter lists joined by "|"
  }>
  /** Space weapons the player offers. */
  CS_WQJY_WD: Inquiry
}

/** `position` is "x|y|scale", empty where it was never moved. */
export interface SentPet {
  pet_id: number
  position: string
  state: number
  level: number
  is_assist: number
  grace_unlock: number
}

/** What she wears, and the pet that follows her. */
export interface Dress {
  data?: ClothRecord[] | undefined
  /** Of the space tier. */
  skdata?: ClothRecord[] | undefined
  pet: Partial<SentPet>
  pet_lq: Partial<PetAwards>
}

/** The additions come as JSON. */
export type SentWeapon = Omit<SpaceWeapon, 'addition'> & { addition: string }

export interface WardrobeReplies {
  SC_BZHUANG_INFO: {
    state: Said<typeof wardrobe.transformation>
    cardNum: Record<string, number>
    show_id: number
    remain_time: number
  }
  SC_BZHUANG_USE: { state: Said<typeof wardrobe.card_use>; item_id: number; remain_time: number; cardRemainNum: number }
  /** One cloth gained. */
  SC_CLOTH_ADD: {
    id: number // cloth id
    type: number
    qianghua: number
    auto_id: number // record id
  }
  SC_CLOTH_CUSTOM_HXUP: { state: Said<typeof wardrobe.suit_renewal>; suit_id: number; level: number; costNum: number }
  SC_CLOTH_CUSTOM_LEVELUP: { state: Said<typeof wardrobe.suit_growth>; suit_id: number; level: number; costNum: number }
  SC_CLOTH_CUSTOM_REFINEUP: {
    state: Said<typeof wardrobe.suit_growth>
    suit_id: number
    level: number
    costNum: number
  }
  SC_CLOTH_CUSTOM_RESET: { state: Said<typeof wardrobe.suit_reset>; suit_id: number }
  SC_CLOTH_CUSTOM_USE: { state: Said<typeof wardrobe.battle_suit_choice>; suit_id: number }
  SC_CLOTH_DELETE_TZHUANG: { state: Said<typeof plain_outcome> }
  SC_CLOTH_DRESSED: Dress
  SC_CLOTH_GET_BY_TYPE: {
    data: (ClothRecord[] | TaoZhuangRecord[])[] // by type
    type: number[]
    qh_level: number // mask level
  }
  SC_CLOTH_PICK_BUY: {
    state: Said<typeof wardrobe.clothes_draw>
    type: number
    frequencies: number // draws made
    item_id: number // ticket
    item_num: number // tickets left
    wish: number // wish id, 0 for none
    luck?: number // gathered for the wish; without it each draw brings that nearer by one
  }
  SC_CLOTH_PICK_BUY_CUSTOM: {
    state: Said<typeof wardrobe.clothes_draw>
    type: number
    frequencies: number // draws made
    item_id: number // ticket
    item_num: number // tickets left
    wish: number // wish id, 0 for none
    luck?: number // gathered for the wish; without it each draw brings that nearer by one
  }
  SC_CLOTH_PICK_XYUAN: { state: Said<typeof wardrobe.clothes_wish>; id: number }
  SC_CLOTH_PICK_XYUAN_CUSTOM: { state: Said<typeof wardrobe.custom_clothes_wish>; id: number }
  SC_CLOTH_PRESHOW: { suits: number[] }
  SC_CLOTH_REPLACE_DRESSED: {
    state: Said<typeof plain_outcome>
    isSk: number
    dressed: number[] // list of cloth ids
  }
  SC_CLOTH_SAVE_TZHUANG: { state: Said<typeof wardrobe.outfit_saving>; data: TaoZhuangRecord }
  SC_CLOTH_SHEZHI: { state: Said<typeof plain_outcome> }
  SC_CLOTH_ZHIZUO: { state: Said<typeof wardrobe.clothes_making>; cloth_id: number }
  SC_COLOR_JH: {
    state: Said<typeof wardrobe.dye_opening>
    cloth_id: number
    colorid: number
    colors: string
    color_exp: string
    color_level: string
  }
  SC_COLOR_SJ: {
    state: Said<typeof wardrobe.dye_feeding>
    cloth_id: number
    colorid: number
    level: number
    color_exp: string
    color_level: string
    cost_id: number
    cost_num: number
  }
  SC_COLOR_USE: { state: Said<typeof wardrobe.dye_use>; cloth_id: number; use_colorid: number }
  SC_MASK_SJ: {
    state: Said<typeof wardrobe.mask_growth>
    newLevel: number
    need: Award[] // items spent
  }
  SC_PET_CZ: { state: Said<typeof wardrobe.pet_reset> }
  SC_PET_EC: {
    state: Said<typeof wardrobe.pet_grace>
    id: number
    need: Award[] // items spent
  }
  SC_PET_GS: {
    state: Said<typeof wardrobe.pet_following>
    pet_id: number
    pet_lq: PetAwards
    position: string // x, y and scale joined by "|"
  }
  SC_PET_HC: {
    state: Said<typeof wardrobe.pet_making>
    id: number
    cost: Num // award string
  }
  SC_PET_INFO: { data: SentPet[] }
  SC_PET_JS: {
    state: Said<typeof wardrobe.pet_awakening>
    pet_id: number
    need: Award[] // items spent
  }
  SC_PET_LQ: { state: Said<typeof wardrobe.pet_finds_claim>; pet_lq: PetAwards }
  SC_PET_LV: {
    state: Said<typeof wardrobe.pet_growth>
    pet_id: number
    level: number
    need: Award[] // items spent
  }
  SC_PET_ZZ: { state: Said<typeof wardrobe.pet_help>; pet_id: number; is_assist: number }
  SC_PICK_DH: {
    state: Said<typeof wardrobe.clothes_exchange>
    id: number // goods row
  }
  SC_PICK_DH_CUSTOM: {
    state: Said<typeof wardrobe.clothes_exchange>
    id: number // goods row
  }
  SC_PICK_MAIN: {
    state: Said<typeof plain_outcome>
    pool: number
    wish: number // wish id, 0 for none
    luck?: number // gathered for the wish; without it what she knows of it holds
    today_pick_num: number
  }
  SC_PICK_MAIN_CUSTOM: {
    state: Said<typeof plain_outcome>
    battleCloth: number // suit in battle use, 0 for none
    allCustomSuit: SentSuit[]
    pool: number
    wish: number // wish id, 0 for none
    luck?: number // gathered for the wish; without it what she knows of it holds
    today_pick_num: number
  }
  SC_SELECT_MASK: { state: Said<typeof plain_outcome> }
  SC_SPACEBEAST_HL: {
    state: Said<typeof wardrobe.beast_advance>
    unreal_beast_id: number
    to_advance: number
    need: Award[] // list of {id, shuliang, type}
  }
  SC_SPACEBEAST_JF: Paid & { state: Said<typeof wardrobe.beast_unlocking>; unreal_beast_id: number }
  SC_SPACEBEAST_LVUP: Paid & { state: Said<typeof wardrobe.beast_growth>; unreal_beast_id: number; level: number }
  SC_SPACEBEAST_MAIN: {
    state: Said<typeof plain_outcome>
    ownList: BeastRecord[]
    unrealHero: UnrealHeroRecord[]
    unrealSacred: HallowRecord[]
  }
  SC_SPACEBEAST_RESET: { state: Said<typeof wardrobe.beast_reset>; unreal_beast_id: number; level: number }
  SC_SPACEBEAST_SX: Paid & { state: Said<typeof wardrobe.beast_stars>; unreal_beast_id: number; star: number }
  SC_SPACEBEAST_TFSX: Paid & { state: Said<typeof wardrobe.beast_talent>; unreal_beast_id: number; newStar: number }
  SC_SPACEBEAST_ZZ: { state: Said<typeof wardrobe.beast_help>; unreal_beast_id: number; is_assist: number }
  SC_SPACECLOTH_LVUP: Paid & {
    state: Said<typeof wardrobe.space_clothes_growth>
    cloth_id: number
    cloth_type: number
    newLevel: number
    need?: Award[] // items spent
  }
  SC_SPACECLOTH_MAIN: {
    state: Said<typeof plain_outcome>
    use_sk_suit_id: number
    data: ({ suit_id: number; skill_info: Record<string, number>; advance_info: Record<string, number> } | null)[]
    wing: SpaceWing | SpaceWing[]
    shengyu: { level: number; advance: number }
    zuduiShengyu: { level: number; advance: number }
  }
  SC_SPACEHERO_JF: {
    state: Said<typeof wardrobe.unreal_hero_unlocking>
    unlockCost: Award[]
    heroData: UnrealHeroRecord
  }
  SC_SPACEHERO_LVUP: { state: Said<typeof wardrobe.unreal_hero_growth>; hero_id: number; level: number; cost: Award[] }
  SC_SPACEHERO_SX: {
    state: Said<typeof wardrobe.unreal_hero_advance>
    hero_id: number
    newAdvance: number
    cost: Award[]
  }
  SC_SPACEHERO_ZZ: { state: Said<typeof wardrobe.unreal_hero_help>; hero_id: number; is_assist: number }
  SC_SPACESKILL_JJ: {
    state: Said<typeof wardrobe.suit_skill_advance>
    suit_id: number
    skill_id: string
    advance: number
    need: Award[] // list of {id, shuliang}
  }
  SC_SPACESKILL_JJ_RESET: {
    state: Said<typeof wardrobe.suit_skill_return>
    suit_id: number
    skill_id: string
    advance: number
  }
  SC_SPACESKILL_LVUP: Paid & {
    state: Said<typeof wardrobe.suit_skill_growth>
    suit_id: number
    skill_id: string
    newLevel: number
  }
  SC_SPACESKILL_RESET: {
    state: Said<typeof wardrobe.suit_skill_reset>
    suit_id: number
    skill_id: string
    newLevel: number
  }
  SC_SPACEWEAPON_DECOMPOSE: { state: Said<typeof wardrobe.weapon_melting> }
  SC_SPACEWEAPON_DZAO: {
    state: Said<typeof wardrobe.weapon_forging>
    data: Forge
    cost: Award[] // items spent
  }
  SC_SPACEWEAPON_FUMO: {
    state: Said<typeof wardrobe.weapon_enchanting>
    id: number
    use_item: { id: number; num: number }
    up: Pick<SentWeapon, 'enchant' | 'other_score' | 'enchant_hero' | 'enchant_time'>
  }
  SC_SPACEWEAPON_GET: { state: Said<typeof wardrobe.forge_emptying>; id: number; data: SentWeapon }
  SC_SPACEWEAPON_GM: { state: Said<typeof error_code>; main_id: number; fu_id: number; msg: string }
  SC_SPACEWEAPON_GMX: {
    state: Said<typeof error_code>
    main_id: number // 0 after unlinking
    fu_id: number
    msg: string
  }
  SC_SPACEWEAPON_IDENTIFY: {
    state: Said<typeof wardrobe.weapon_identifying>
    id: number
    item_id: number
    cost: number // of that item
    update: Partial<SentWeapon>
  }
  SC_SPACEWEAPON_MAIN: { state: Said<typeof plain_outcome>; allWeapon: SentWeapon[]; forgeWeapon: Forge[] }
  SC_SPACEWEAPON_SPEED: {
    state: Said<typeof wardrobe.forge_speeding>
    id: number
    item_id: number
    cost_num: number
    end_time: number
  }
  SC_SPACEYU_DH: { state: Said<typeof wardrobe.feather_exchange>; ex_id: number; num: number }
  SC_SPACEYU_SJ: {
    state: Said<typeof wardrobe.feather_growth>
    level: number
    need: Award[] // list of {id, shuliang, type}
  }
  SC_SPACE_CLOTH_HC: Paid & { state: Said<typeof wardrobe.space_clothes_making>; suit_id: number; cloth_id: number }
  SC_SPACE_CLOTH_USE: { state: Said<typeof wardrobe.space_suit_use>; use_sk_suit_id: number }
  SC_SPACE_SHENGQI_JF: { state: Said<typeof wardrobe.hallow_unlocking>; unlockCost: Award[]; sacredData: HallowRecord }
  SC_SPACE_SHENGQI_JLIN: { state: Said<typeof wardrobe.hallow_help>; sacred_id: number; is_assist: number }
  SC_SPACE_SHENGQI_SJ: { state: Said<typeof wardrobe.hallow_growth>; sacred_id: number; level: number; cost: Award[] }
  SC_SPACE_SHENGQI_USEXX: { state: Said<typeof wardrobe.hallow_look_choice>; sacred_id: number; skin: number }
  SC_SPACE_SHENGQI_XXJS: {
    state: Said<typeof wardrobe.hallow_look_opening>
    sacred_id: number
    skin: number
    unlockCost: Award[]
  }
  SC_SPACE_YU_JFEN: {
    state: Said<typeof error_code>
    level: number
    advance: number
    cost: readonly string[] // award strings
  }
  SC_SPACE_YU_JJIE: {
    state: Said<typeof wardrobe.feather_growth>
    advance: number
    need: Award[] // list of {id, shuliang, type}
  }
  SC_SPACE_ZDYU_JFEN: {
    state: Said<typeof error_code>
    level: number
    advance: number
    cost: readonly string[] // award strings
  }
  SC_SPACE_ZDYU_JJIE: {
    state: Said<typeof wardrobe.feather_growth>
    advance: number
    need: Award[] // list of {id, shuliang, type}
  }
  SC_SPACE_ZDYU_SJ: {
    state: Said<typeof wardrobe.feather_growth>
    level: number
    need: Award[] // list of {id, shuliang, type}
  }
  SC_WQJY_BUY: {
    state: Said<typeof market.weapon_purchase>
    weapon_info: Partial<SentWeapon>
    from_user: number // seller
  }
  SC_WQJY_CS: { state: Said<typeof wardrobe.weapon_offer>; id: number; time: number; sell_price: number }
  SC_WQJY_SX: {
    state: Said<typeof market.market_look>
    total: number
    msg: number
    has_offline: number
    data: MarketOffer[]
  }
  SC_WQJY_WD: {
    state: Said<typeof market.market_look>
    total: number
    msg: number
    has_offline: number
    data: MarketOffer[]
  }
}
