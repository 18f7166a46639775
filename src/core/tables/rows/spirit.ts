import type { Attributes, Awards, Cell, Effects, Ours } from './cells'

export interface SpiritRows {
  /** Spirits. */
  ELF: {
    id: number
    elf_skill_id: number
    transfer: number
    shine: number
    elf_name: string
    equip_id: number
    Talent: number
    elf_type: number
    InitialStars: number
    text: string
    quality1: string // aptitude text
    assistant: number
    HP: string
    AD: string
    AD_Armor: string
    AttactSpeed: string
    [more: string]: Cell
  }
  /** Active skills of spirits. */
  ELFACTIVE: { skill_id: number; text: string; id: number; equip_id: number }
  /** Talent stars of spirits (type 1 own adds, 2 flat battle adds). */
  ELFADVANCE: {
    Talent: number
    hero_type: number
    star: number
    type: number
    HP: number
    AD: number
    AD_Armor: number
    AttactSpeed: number
    text: string
    [more: string]: Cell
  }
  /** Costs of spirit talent stars. */
  ELFADVANCECOST: { Talent: number; star: number; cost: Awards }
  /** Wave rows of the spirit-catching battles. */
  ELFBATTLE: {
    id: number
    elf_id: number
    shine_elf_id: number
    monster1: number
    monster2: number
    monster3: number
    monster4: number
    level: number
    boss_position: number
    difficulty: string
  }
  /** Body skills of spirits. */
  ELFBODY: {
    level: number
    skill: string // entries joined by ";", each an effect string, "," and trigger name#chance
  }
  /** Fate bonuses of spirits. */
  ELFFATE: {
    Talent: number
    Add_type: string // a|b|c attribute keys
    Add_num: string // a|b|c values, one per key
    skill_passive: number
    level: number
    shine: number
    transfer: number
    title: string
  }
  /** Purchases of spirit places. */
  ELFLIMITBUY: { id: number; add: number; cost: Awards }
  /** Passive skills of spirits. */
  ELFPASSIVE: {
    id: number
    effect_textjoin: string // attribute key:value entries joined by "|"
    effect1: string // attribute key:value (columns effect1, effect2, ...)
    equip_id: number
    hero_awake_quality: number
    name: Ours<string>
    text: Ours<string>
  }
  /** Gold per locked skill by number of passive skills. */
  ELFPASSIVE_LOCK: { passive_num: number; cost: number }
  /** Guarantees of the spirit draw. */
  ELFPICK: {
    act_id?: number // of its run; without it the rows hold in all
    type: number // pool
    shine: number // 1: the great spirit, which comes within `num` draws
    num: number
    award: Ours<Awards>
    rate: Ours<number>
  }
  /** Pools of the spirit draw. */
  ELFPOOL: { act_id?: number; type: number; elf: number; shine_elf: number }
  /** Recharge steps of the spirit pool event. */
  ELFPOOLQWARD: {
    act_id: number
    type: number // 1 by recharge, 2 by days
    step: string // a|b|c amounts (type 2: amount;days entries joined by "|")
    award: string // awards per step joined by "|", items inside a step by ";"
  }
  /** Kinds of spirit catches. */
  ELFPROCESS: {
    type: number
    success_rate: number
    contract_cost: string // award entry, the count is the number of contracts
    diamond: number
    text: string // "|" list of lines
    user_success_text: string // "|" list of lines
    elf_success_text: string // "|" list of lines
    user_failue_text: string
    elf_failue_text: string
  }
  /** Costs of the spirit catches. */
  ELFPROCESSCOST: {
    id: number
    elf_id: number
    stageid: number // has to be cleared
    xt: string // blood line|hero: she needs one of the two
    cost: Ours<Awards>
    award: Ours<Awards> // of every search
  }
  /** Costs of the attribute re-roll by number of locks. */
  ELFREFINELOCK: { refinement_lock: number; cost: number }
  /** Effects of spirit skills. */
  ELFSKILLEFFECT: {
    id: number
    desc: string
    effect: Effects
    type: number // 1 active, 3 passive
    name?: Ours<string>
  }
  /** Spirit star-up costs and level caps. */
  ELFSTAR: { star: number; max_level: number; Up_Fragments: number; coin_price: number; star_decompose: number }
  /** Attributes of spirit stars, id = 100 x elf_type + star. */
  ELFSTARADD: { id: number; HP: number; AD: number; AD_Armor: number; AttactSpeed: number; [more: string]: Cell }
  /** Heroes supported by a spirit. */
  ELFSUPPORT: {
    elf_id: number
    hero_id: number
    equip_id: number
    cost: string // award string, activation cost
  }
  /** Assist levels of spirits (segmented level table). */
  ELFSUPPORTLEVEL: {
    elf_id: number
    level: number
    /** Of power. */
    point: number
    point_sum: number
    num: string // how often it may call its hero, and its chance in percent, joined by "#"
    skill: Effects
    cost: number // of the item that ELFSUPPORT names
    cost_sum: number
    yinbi_cost: number
    yinbi_cost_sum: number
    add: Attributes // for all spirits
    add_sum: Attributes
    skill_describe: string
  }
  /** Levels of spirit weapons (segmented level table). */
  ELFWEAPONLEVEL: {
    talent: number
    level: number
    cost: Ours<Awards>
    cost_sum: Ours<Awards>
    add: Attributes
    add_sum: string // attribute string, total at the row's level
  }
  /** Extra bonuses of spirit-weapon levels. */
  ELFWEAPONLEVELADD: {
    talent: number
    level: number
    add: string // attribute string, empty for none
  }
  /** Spirit weapons. */
  ELFWEAPONMAIN: { id: number; talent: number; quality: number; name: string; unlock_cost: Awards }
  /** Stars of spirit weapons. */
  ELFWEAPONSTAR: {
    weapon_id: number
    star: number
    num: number
    skill: Effects
    equip_id: number
    equip_type: number
    equip_cost: number
    text: string
  }
  /** Talent stars of spirit weapons. */
  ELFWEAPONTALENTSTAR: {
    talent: number
    star: number
    battle_add: number // divine-might bonus damage outside PVP
    add: string // attribute string (mixed flat and percent)
    cost: Awards
  }
  /** Body levels of spirits. */
  ELF_BODY_LEVEL: {
    level: number
    att: Attributes
    exp_sum: number // total experience of the level
  }
  /** Crafting recipes of spirit skill books. */
  ELF_SKILL_CRAFT: {
    id: number
    equip_id: number
    cost: string // award string (book, ingredients, silver)
    award: string // award string of one entry
  }
  /** Star-glow levels of spirits. */
  ELF_STARADDRATIO: {
    level: number
    star_add_ratio: number
    exp: number // total glow experience at which the level is left
  }
  /** Star-glow items of spirits. */
  ELF_STARADDRATIOEXP: { equip: number; exp: number }
  /** Random spirit names. */
  LYNAME: {
    ming: string // list of names
  }
}
