import type { Awards, Cell, Effects, Ours } from './cells'

export interface TeamRows {
  /** Awakening drops of the team challenge. */
  ACTZUDUIAWAKEDROP: {
    stage_id: number
    hero_awake_star: number
    text: string
    text_show: string
    award: Awards
    award_show: Awards
  }
  /** Awards of the team challenge stages. */
  ACTZUDUIAWARD: {
    stage_id: number
    type: number
    num: number
    min_hp?: number
    max_hp: number
    award: Awards
    text: string
  }
  /** Battle items of the team challenge. */
  ACTZUDUIEQUIP: {
    battle_type: number // 1 room item, others career-arena item
    item_id: number
  }
  /** Stages (difficulties) of the team challenge. */
  ACTZUDUISTAGE: {
    act_id: number
    stage: number
    boss: number
    act_open_id: number
    boss_id: number
    monster_information: Cell // monster count#number of waves
    monster_id: Cell // a#b#c unit ids, one per monster
    difficulty: string // difficulty string of the boss
    difficulty1: string // difficulty string of the monsters
    id: number
    cost: number
    combat_power_value: number
    boss_name: string
    monster_name: string
    boss_text: string
    boss_text1: string
    function_desc: string
    function_desc_type: string
  }
  /** Supply gift of the team challenge. */
  ACTZUDUISUPPLY: { act_open_id: number; libao_id: number }
  /** Supply tasks of the team challenge. */
  ACTZUDUISUPPLYTASK: {
    act_open_id: number
    id: number
    type: number
    stage_id: number
    num: number
    text: string // with slots for progress and target
    award: string // award string, fields joined by "|", entries by "#"
  }
  /** Bonuses by prosperity. */
  CITYADD: {
    prosperity: number
    add_sum: string // attribute string at the row's prosperity
    add: string // attribute string per point above it
  }
  /** Levels of the city buildings. */
  CITYBUILDLEVEL: {
    type: number
    cost: Awards
    building_id: Ours<number>
    level: Ours<number>
  }
  /** Build options and daily draw of the city event. */
  CITYCOST: { id: number; type: number; jl_cost: number; hero_id: number }
  /** Flowers of the city event. */
  CITYFLOWER: { id: number; name: string; text: string; quality: number }
  /** Maps of the city-building event. */
  CITYMAP: {
    id: number
    name: string
    text: string
    building: Cell // a#b#c building ids
    quality: number
    unlock: number
  }
  /** Experience items of the careers. */
  CMWDEXP: { equip: number; exp: number }
  /** Skills of the team-activity careers. */
  CMWDTYPE: {
    id: number
    type: number
    skill_id: number
    cost: number
    cd: number
    skill_icon: string
    skill_name: string
    skill_text: string
    effect: Effects
    point: string // camp|count|target that it strikes by itself
  }
  /** Careers of the team activity and the heroes that unlock them. */
  CMWDUNLOCK: {
    id: number
    unlock: number // hero id
    type: number
    name: string
    text: string
  }
  /** Battle settings. */
  FCONFIG: {
    key: string
    hero_id: number
    add: string // "#" list of values by star, or a value
  }
  /** Wish prizes of the fishing event. */
  FISHAWARD: { id: number; type: number; awards: Awards; rate: Ours<number> }
  /** Boss challenges of the fishing event. */
  FISHBATTLE: {
    stage: number
    barrier: number
    cost: string // award string, summon cost
    cost1: number
    cost2: number
    award: Awards
    text: string
  }
  /** Prices of extra fishing challenges. */
  FISHBATTLEBUY: { type: number; act_id: number; num: number; jiage: number }
  /** Damage brackets of the fishing boss. */
  FISHBATTLEDPS: { dps_min: number; dps_max: number; barrier: number; award: Awards }
  /** Drops of the fishing ponds. */
  FISHDROP: {
    id: number
    stage_id: number
    award_type: number // 1 item, 2 fish kind
    repeat_award: number // 1 when obtained only once
    award: string // award string, or the fish kind (award_type 2)
    rate: Ours<number>
  }
  /** Fishing rods. */
  FISHEQUIP: {
    id: number
    quality: number
    name: string
    autorun: number // flag, the rod can fish automatically
    equip?: Ours<number> // the item that it is; 0 for the first one, which everybody has
    text: Ours<string>
  }
  /** Fish by kind and length. */
  FISHMONSTER: { type: number; length: number; id: number; point: number; name: string; award: Awards }
  /** Kinds of fish. */
  FISHMONSTERTYPE: { type: number; quality: number; name: string; text: string }
  /** Fishing ponds. */
  FISHSTAGE: {
    id: number
    time: number
    cost: number
    difficulty: number
    act_open_id: number
    name: string
    create_cond: Cell // hero ids and star count needed to open the pond
    create_cond2: Cell // hero, awakening line and star count needed to open the pond
  }
  /** Exchanges of things: in the six paths she chooses what she gives and takes, in the city-building event it is fixed. */
  ITEMEXCHANGE: {
    id: number
    act_id: number
    stage_id: number // of the six paths
    cost1: Awards // fee
    cost: Awards // what can be given
    award: Awards // what can be taken
    hero_id: number // the hero whose awakening opens the first list
    hero_awake_type: number
    hero_awake_star: number
    hero_id1: number // and the second
    hero_awake_type1: number
    hero_awake_star1: number
  }
  /** Antiques of the archaeology events. */
  KAOGUANTIQUE: {
    act_id: number
    type: number
    talent: number
    id: number
    point: number
    level: number
    name: string
    award: Awards
  }
  /** Keepsake bonuses of the archaeology events. */
  KAOGUAWARDADD: { type: number; hero_id: number; star: number; num: number }
  /** Stones of the archaeology events. */
  KAOGUSTONE: { id: number; act_id: number; hp: number; award: Awards }
  /** Towers of the tower dig event. */
  KAOGUTOWER: { act_id: number; hp: number }
  /** Unlocks of probe, smash and exorcism. */
  KAOGUUNLOCK: { act_id: number; hero_id: number; cost: Awards }
  /** Feeding items of mounts. */
  MOUNTEXP: { equip: number; exp: number }
  /** Mount levels (segmented level table). */
  MOUNTLEVEL: {
    mount_id: number
    level: number
    effect: Effects
    cost: Awards
    add: string // attribute string per level
    add_sum: string // attribute string at the segment's start
    lv: number // first level of the segment, read by the segment lookups (as level)
    exp: Ours<number> // experience that each level of the segment takes
    exp_sum: Ours<number> // and in all at its first level
    text: string
  }
  /** Mounts. */
  MOUNTMAIN: {
    id: number
    name: string
    Talent: number
    Talent1: number
    unlock_cost: Awards
    form?: Ours<string> // of its picture, such as "horse"
  }
  /** Jigsaw pictures. */
  PINTUSTAGE: {
    id: number
    name: string
    act_open_id: number
    picture: number
    piece: string // award string of nine entries, one per piece
    award?: Ours<Awards> // of the whole picture
  }
  /** Unlocks of the jigsaw event. */
  PINTUUNLOCK: { id: number; hero_id: number }
  /** Closeness levels between players. */
  QINMI: { relation: string; id: number }
}
