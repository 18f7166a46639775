import type { plain_outcome } from '#core/names/outcomes'
import type { PackState } from '#core/tools/packs'
import type * as spirit from '#spirit/state/outcomes'
import type { SentSpirit } from '#spirit/state/record'
import type { Award, Inquiry, Num, Paid, Said } from './fields'

export interface SpiritRequests {
  /** No more re-roll confirmations. */
  CS_CL_TIPS: object
  /** Rebirth of a spirit: reset chosen progress. */
  CS_LINGYAO_CHONGSHENG: {
    type: string // parts 101 to 103 joined by "|"
    id: Num
  }
  /** Spirit growth re-rolled. */
  CS_LINGYAO_CL: { id: Num; lock: string }
  /** Spirits and spirit lineups. */
  CS_LINGYAO_INFO: Inquiry
  /** Refine spirits. */
  CS_LINGYAO_LIANHUA: {
    ids: string // joined by "|"
  }
  /** Raise a spirit's body level. */
  CS_LINGYAO_LINGTI_SJ: { elf_id: Num; target_level: Num }
  /** Fuse two spirits. */
  CS_LINGYAO_MIX: { id1: Num; id2: Num }
  /** Name a new spirit. */
  CS_LINGYAO_NAME: { name: string; id: Num }
  /** Rename a spirit. */
  CS_LINGYAO_RENAME: { name: string; id: Num }
  /** Save a spirit lineup. */
  CS_LINGYAO_SAVE: {
    team_id: Num
    team: string // spirit ids joined by "|"
  }
  /** Level up a spirit. */
  CS_LINGYAO_SHENGJI: {
    id: Num
    level: Num // target
  }
  /** Convert universal stones into spirit fragments. */
  CS_LINGYAO_SMHP: { mid: Num; num: Num }
  /** Raise a spirit's talent star. */
  CS_LINGYAO_TALENT: { elf_id: Num }
  /** Star up a spirit. */
  CS_LINGYAO_UPXX: { id: Num }
  /** Spirit skill studied. */
  CS_LINGYAO_XIUXI: { id: Num; book_id: Num; lock: string }
  /** Level up a spirit's star glow. */
  CS_LINGYAO_XYSJ: {
    id: Num
    type: Num // 1 one level, 2 one-key
  }
  /** Set or remove an assist spirit. */
  CS_LINGYAO_ZZ: {
    elf_id: Num // host
    assist_id: Num
    flag?: Num // 1 removes, absent adds
  }
  /** One-click craft in the spirit fusion scene. */
  CS_LYAO_YJ_MIX: {
    inc_id: Num // ELF_SKILL_CRAFT row
    type: Num
  }
  /** Sent by the fusion scene's button sm_b. */
  CS_LY_MIX_SP_HC: object
  /** Raise a spirit's assist level. */
  CS_LY_SZ_LV: {
    id: Num
    level: Num // target, 1 activates
  }
  /** Combine a spirit weapon. */
  CS_YAOQI_HC: { elf_weapon_id: Num }
  /** Spirit weapons owned. */
  CS_YAOQI_INIT: Inquiry
  /** Spirit weapon level-up. */
  CS_YAOQI_SJ: { elf_weapon_id: Num }
  /** Star up a spirit weapon. */
  CS_YAOQI_SX: { elf_weapon_id: Num }
  /** Raise a spirit weapon's talent star. */
  CS_YAOQI_TFSX: { elf_weapon_id: Num }
  /** Take a spirit weapon off. */
  CS_YAOQI_UNUSE: { elf_weapon_id: Num }
  /** Put a spirit weapon on a spirit. */
  CS_YAOQI_USE: {
    elf_weapon_id: Num
    user_elf_id: Num // spirit
  }
  /** One-key spirit weapon level-up. */
  CS_YAOQI_YJSJ: { elf_weapon_id: Num }
  /** Spirit catch. */
  CS_ZHUOYAO: { id: Num }
  /** Spirit event (activity 87) data. */
  CS_ZHUOYAO_ACTY: Inquiry<{
    act_id: Num // schedule id
  }>
  /** Claim a step of the spirit event. */
  CS_ZHUOYAO_ACTYLQ: {
    act_id: Num // schedule id
    type: Num // reward kind
    step_id: Num // from 1
  }
  /** Draw in the spirit event. */
  CS_ZHUOYAO_ACTYPICK: {
    act_id: Num
    num: Num // 1, 10 or 100
    type: Num // pool
  }
  /** Choose how to catch the spirit met. */
  CS_ZHUOYAO_SELECTED: {
    chose: Num // way 1 to 5
    sl?: string // of the battle: "succ" or "fail"
  }
}

export interface SpiritReplies {
  SC_CL_TIPS: object
  SC_LINGYAO_CHONGSHENG: { state: Said<typeof spirit.spirit_rebirth>; id: number; type: string; costNum: number }
  SC_LINGYAO_CL: {
    state: Said<typeof spirit.growth_rolling>
    id: number
    growth: SentSpirit['growth']
    item_id: number
    remainItem: number
  }
  SC_LINGYAO_INFO: {
    data: SentSpirit[]
    tips: number // 0 while the re-roll confirmation is wanted
    team_data: { team_id: Num; team: number[] }[]
  }
  SC_LINGYAO_LIANHUA: {
    state: Said<typeof spirit.spirit_refining>
    ids: string // joined by "|"
  }
  SC_LINGYAO_LINGTI_SJ: {
    state: Said<typeof spirit.spirit_line>
    elf_id: number
    body_level: number
    body_exp: number
    decNum1: number
    decNum2: number
  }
  SC_LINGYAO_MIX: {
    state: Said<typeof spirit.spirit_fusion>
    id1: number
    id2: number
    awards: Award[]
    newElfData: SentSpirit
  }
  SC_LINGYAO_NAME: { state: Said<typeof spirit.spirit_naming>; id: number; name: string }
  SC_LINGYAO_NEW: { data: Partial<SentSpirit> }
  SC_LINGYAO_RENAME: { state: Said<typeof spirit.spirit_renaming>; id: number; name: string }
  SC_LINGYAO_SAVE: {
    state: Said<typeof spirit.spirit_lineup>
    team_id: number
    team: number[] // spirit ids
    goon: number[]
    down: number[]
    local: boolean // true or false
    show_tip: boolean // true or false
  }
  SC_LINGYAO_SHENGJI: {
    state: Said<typeof spirit.spirit_growth>
    elf_info: Pick<SentSpirit, 'id' | 'level' | 'exp'>
    cost: Award[] // items spent
  }
  SC_LINGYAO_SMHP: {
    state: Said<typeof spirit.spirit_soul_turning>
    item_id: number
    res: number // items left
  }
  SC_LINGYAO_TALENT: {
    state: Said<typeof spirit.spirit_talent>
    elf_id: number
    newStar: number
    cost: string[] // cost texts
  }
  SC_LINGYAO_UPXX: { state: Said<typeof spirit.spirit_stars>; id: number; newStar: number }
  SC_LINGYAO_XIUXI: {
    state: Said<typeof spirit.spirit_study>
    type: number
    id: number
    newSkillStr: string
    book_id: number
    remainBook: number
  }
  SC_LINGYAO_XYSJ: {
    state: Said<typeof spirit.spirit_glow>
    id: number
    elf_up: Partial<SentSpirit> // {shine_star, shine_star_exp}
    xiaohao: Award[] // items spent
  }
  SC_LINGYAO_ZZ: { state: Said<typeof plain_outcome> }
  SC_LYAO_YJ_MIX: {
    state: Said<typeof spirit.skill_book_making>
    cost: Award[] // list of {type, id, shuliang}
  }
  SC_LY_MIX_SP_HC: { state: Said<typeof spirit.skill_book_making>; cost: Award[] }
  SC_LY_SZ_LV: { state: Said<typeof spirit.spirit_line>; id: number; level: number; equip_id: number; cost_num: number }
  SC_YAOQI_HC: { state: Said<typeof spirit.spirit_weapon_making>; elf_weapon_id: number }
  SC_YAOQI_INIT: { data: { id: number; star: number; level: number; talent_star: number; mid: number }[] }
  SC_YAOQI_SJ: Paid & {
    state: Said<typeof spirit.spirit_weapon_growth>
    newLevel: number
    jiqi_id: number // weapon
  }
  SC_YAOQI_SX: Paid & { state: Said<typeof spirit.spirit_weapon_growth>; elf_weapon_id: number; newStar: number }
  SC_YAOQI_TFSX: Paid & { state: Said<typeof spirit.spirit_weapon_talent>; elf_weapon_id: number; newStar: number }
  SC_YAOQI_UNUSE: { state: Said<typeof spirit.spirit_weapon_removal>; elf_weapon_id: number }
  SC_YAOQI_USE: { state: Said<typeof spirit.spirit_weapon_wearing>; user_elf_id: number; elf_weapon_id: number }
  SC_YAOQI_YJSJ: Paid & { state: Said<typeof spirit.spirit_weapon_growth>; elf_weapon_id: number; newLevel: number }
  SC_ZHUOYAO: {
    state: Said<typeof spirit.spirit_search>
    id: number
    awards: Award[]
    handle: { elf_id: number; type: number; diamond: number }
  }
  SC_ZHUOYAO_ACTY: {
    state: Said<typeof plain_outcome>
    lq: { type: number; step_id: number }[]
    pay_data: { time: number; num: number }[]
    gift_buy: PackState[]
    pick_data: { type: number; shine_num: number }[]
  }
  SC_ZHUOYAO_ACTYLQ: { state: Said<typeof spirit.payment_step>; type: number; step_id: number }
  SC_ZHUOYAO_ACTYPICK: {
    state: Said<typeof spirit.spirit_draw>
    type: number
    num: number
    shine_num: number
    awards: Award[]
    act_id: number
    elf_id: number[] // the records of the spirits among the awards
  }
  SC_ZHUOYAO_SELECTED: {
    state: Said<typeof spirit.spirit_catching>
    chose: number
    sl?: number // 1 or 0, way 2 only
    id: number
    awards: Award[]
  }
}
