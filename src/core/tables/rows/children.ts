import type { Attributes, Awards, Cell, Effects, Ours } from './cells'

export interface ChildrenRows {
  /** Achievement levels (segmented level table). */
  ACHIEVEMENTADD: { level: number; level_need: number; level_need_sum: number; add: Attributes; add_sum: Attributes }
  /** Star costs of palace treasures. */
  BAOJUSTAR: {
    quality: number
    star: number
    cost: string // award string, total up to the star
    add: Ours<Attributes> // percent, for all heroes
    aura: Ours<number> // percent of life, for the hero whom the holder attends
  }
  /** Buildings of the city maps. */
  CITYBUILD: {
    id: number
    type: number
    building_xy: string // x#y#area
  }
  /** Danqing relics. */
  DANQING: { id: number; unlock_hero: number; name: string; unlock_cost: Awards }
  /** Bonds of the danqing line. */
  DANQINGADD: {
    keepsake_star: string // keepsake id#star entries joined by "|"
    add: number
  }
  /** Levels of the danqing line (segmented level table). */
  DANQINGLEVEL: {
    level: number
    skill: Effects
    text: Ours<string>
    cost: Awards
    add: Ours<Attributes>
    add_sum: Ours<Attributes>
    elf_add: Ours<Attributes>
    elf_add_sum: Ours<Attributes>
  }
  /** Skills of the bee hive (segmented level table). */
  FCHAO_SKILL: {
    type: number // 1 nest level, 2 skill level
    level: number
    skill: Effects
    id: number
    hero_id: number
    cost: number
    cost_equip_id: number
    cost_equip_type: number
    honeycomb_add: number
    honeycomb_add_sum: number // total at the row's level
  }
  /** Levels of the bee hive. */
  FENGCHAO: { level: number; exp: number; HP: number; AD: number; AD_Armor: number }
  /** Levels of the garden banquet. */
  GARDENSJ: {
    level: number
    cost: string // award string of the next step
    cost_sum: string // award string used while the level is 0
    HP: Ours<number>
    AD: Ours<number>
    AD_Armor: Ours<number>
  }
  /** Star unlock rows of the garden banquet, in order. */
  GARDENSJLOCK: {
    hero_id: number
    unlock_level: number
    keepsake_star: Cell // keepsake#star, or empty
    name: string
    text: string
  }
  /** Speed-up items of consorts. */
  GONGDOUITEM: { item_id: number; value: number }
  /** Relationship levels between player and child. */
  GUANXI: {
    guanhuaizhi: number // relationship level (0, 50, 100, 150 or -100)
    books: number
    guanxi: string
  }
  /** Garden seats for sale, one row per seat. */
  GYUANSEAT: { price: Awards }
  /** Skill learning of children. */
  JNXX: { level: number; cost: Awards }
  /** Kinds of antiques. */
  KAOGUANTIQUETYPE: { act_id: number; type: number; quality: number; name: string; text: string }
  /** Portraits of blood lines (second row of a main_id is the shine form). */
  LIHUIRES: { whq_id: number; sharp_id: number; equip_id: number; main_id: number }
  /** Costs of shine stars of portraits. */
  LIHUISHINESTAR: { star: number; shine_num: number; expend: number }
  /** Attributes of shine stars. */
  LIHUISHINESTR: { star: number; [more: string]: Cell }
  /** Costs of talent stars of shine portraits. */
  LIHUISHINETSTAR: {
    star: number
    xuetong_id: number // 92, or 0 for every other blood line
    equip_id: string // award string, the cost
  }
  /** Attributes and texts of talent stars of shine portraits. */
  LIHUISHINETSTR: { star: number; text: string; [more: string]: Cell }
  /** Exchanges of the study room, type = subject. */
  NAN_EXCHANGE: { id: number; type: number; cost: Awards; award: Awards }
  /** Costs of studying. */
  NSF_COST: {
    nan_type: number
    add_type: number // 1 self-study, 2 tutor, 3 scholar
    cost: string // kind:id:amount entries joined by "|"
  }
  /** Attribute limits of study subjects. */
  NSF_MAIN: {
    nan_type: number
    maximum: number
    ability: string // attribute key
    icon: Ours<string> // picture key
  }
  /** Constellation points of the study subjects. */
  NSF_POINT: { nan_type: number; id: number; posx: number; posy: number; angle: number; width: number }
  /** Unlock conditions of study subjects. */
  NSF_UNLOCK: {
    nan_type: number
    unlock_type: number
    unlock_numb: number
    type: number // tab 1, 2 or 3
  }
  /** Texts of the unlock kinds. */
  NSF_UNLOCKDESC: { id: number; desc: string }
  /** Palace merchants. */
  PALACEMERCHANT: {
    merchant_id: number
    palace_id: number
    trade_limit: number
    cost: number
    unlock: number
    building_name: string
    award: Awards
    award_random: Awards
  }
  /** Portraits and texts of the palace merchants. */
  PALACEMERCHANTLIHUI: {
    id: number
    name: string
    lihui: string
    text: string
    description: string
    look?: Ours<string>
  }
  /** Looks of consorts by charm class. */
  RONGMAO: {
    desc_1: string
    desc_2: string
    id: string // charm class, 1 to 7
  }
  /** Names and titles that are proposed for children. */
  ZINVNAME: { name: string; fenghao: string }
  /** Experience a member brings to the garden. */
  SONFLOWER: { level: number; meili: number; exp: number }
  /** Local customs of the travel nations. */
  TRAVELNATION: {
    id: number
    nation_id: number
    xuetong: number
    unlock_num: number
    Talent: string // aptitude kind 1 to 3, or 4 for special nations
    attribute: string // attribute id:value entries joined by "|"
    name: string
  }
  /** Base chances of study trips. */
  TRAVELRATE: {
    type: number // 1 by blood potential, 2 by charm
    num: number
    success_rate: number
  }
  /** Texts of the local customs. */
  TRAVELTEXT: {
    id: number
    name: string // nation name
    fengwu_name: string
    fengwu_text: string
  }
  /** Customs of the travel nations, one row per nation. */
  TRAVELXZ: {
    nation: string
    id: number
    luggage1: string // souls: groups joined by "#", each of item ids joined by "|"; the next are keepsakes, cards, books, goods
    luggage2: string // as luggage1
    luggage3: string // as luggage1
    luggage4: string // as luggage1
    luggage5: string // as luggage1
    luggage_num1: string // how many one packing takes, by group
    luggage_num2: string
    luggage_num3: string
    luggage_num4: string
    luggage_num5: string
    success_rate1: string // hundredths of a percent that it adds, by group
    success_rate2: string
    success_rate3: string
    success_rate4: string
    success_rate5: string
    text: Ours<string>
  }
  /** Buildings of the imperial garden. */
  YHYUAN: {
    id: number
    name: string
    desc: string
    repo: string // award string, fields joined by "|", entries by "#"
  }
  /** Levels of the garden buildings. */
  YUHUAYUAN: { type: number; level: number; ratio: number; max_num: number; exp: number; item_id: number }
  /** First stage of the child's secret treasure. */
  ZINV_MIBAO: { id: number; cost: Awards }
  /** Second stage of the child's secret treasure. */
  ZINV_MIBAO_ADVANCE: { meili: number; cost: Awards }
}
