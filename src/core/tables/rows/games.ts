import type { Awards, Cell, Ours } from './cells'

export interface GamesRows {
  /** Boss stages of the team feast. */
  ACTPEACHSTAGE: {
    id: number
    act_id: number
    monster_id: number
    name: string
    boss_desc: string
    effect_text: string
  }
  /** Damage tiers of the team feast's boss. */
  ACTPEACHSTAGEAWARD: { act_id: number; dps_max: number; award: Awards }
  /** Point tiers of the team feast. */
  ACTPEACHSTAGETASK: { id: number; integral: number; award: Ours<string> }
  /** Villa log templates. */
  BY_RIZHI: {
    id: number
    type: number
    text: string
    color: string // colour numbers joined by "#"
  }
  /** Battles of the treasure maps by grade and site. */
  CB_BATTLE_TYPE: {
    treasure_type: number
    treasure_site: number
    battle_id: string // a|b|c battle ids
  }
  /** Crafting of treasure maps. */
  CB_CRAFT: {
    treasure: number
    craft: string // cost
    res: string // crafted thing
  }
  /** Tokens of the treasure hunts. */
  CB_EQUIP: {
    treasure_type: number
    equip_type: number
    function: number // in ten-thousandths
  }
  /** Events of the treasure-map almanac. */
  CB_HUANGLI: { id: number; almanac_name: string }
  /** Texts of the treasure hunts (100 + site place, 200 + text type battle). */
  CB_TEXT: { id: number; text: string }
  /** Villa furniture. */
  FURNITURE: {
    id: number
    name: string
    stylish: number
    type: number
    quality: number
    length: number
    width: number
    interaction: number // what she does there: 1 sits, 2 lies down
    interaction_res?: string // "x|y": where she does it
    interaction_emoji: Cell // what she then thinks of, joined by "|"
    form?: Ours<string> // how it is drawn: see FURNITURERES
    dye?: Ours<string>
    sign?: Ours<string>
  }
  /** Picture of each form of furniture, measured from the back corner of its first cell. */
  FURNITURERES: {
    f_id?: number // the piece whose picture it is, unless the piece names a form
    id: string // the form
    x: number // of the picture's upper left corner
    y: number
    length: number
    width: number
    front: number // 1: its front is drawn once more, over whoever uses it
    seat?: Ours<string> // "x|y": where she sits or lies
    light?: Ours<number> // at night it lights the floor so many cells around
  }
  /** Furniture shop. */
  FURNITURE_SHOP: { id: number; furniture: number; price: Awards; MaxAmount: number }
  /** Gifts of the villa by its decor value. */
  FURNITURE_SHOW_AWARDS: { min_sty: number; max_sty: number; minute: number; awards: Awards; id: number }
  /** Awards of the horse race by time. */
  HORSE_RACE_AWARD: {
    type: number // 1 normal race, 2 server race
    shortest_time: number
    longest_time: number
    award: Awards
  }
  /** Prices and settings of the courtesan bidding. */
  PICKCARD: {
    id: number
    cost_num1: number
    cost_num2: number
    card_type: number // the currency: 3 gold, else an itemtype
  }
  /** Awards of the sweet-park card game. */
  PLAYGROUNDAWARD: { point_min: number; point_max: number; award: Awards }
  /** Points of the sweet-park card game. */
  PLAYGROUNDPOINT: { combo: number; point_clear: number; point_combo: number }
  /** Horses and bubbles of the horse race. */
  RACING_BUBBLE: {
    id: number
    lihui_id: string // portrait key
    bubble: string
  }
  /** Favour awards of the courtesan bidding. */
  RANKPOINT: {
    id: number
    act_id: number
    need_point: number // favour points needed
    reward: Awards
  }
  /** Award pools of the secret-treasure boss. */
  TREASUREMIBAOAWARD: {
    id: number
    type_a: number
    rate: number
    type: number // 1 and 4 grand awards, 3 others
    awards: Awards
  }
  /** Damage tiers of the secret-treasure boss. */
  TREASUREMIBAODPS: {
    dps_min: number
    dps_max: number
    award: Awards
    award_show: string // award string shown instead of award
  }
  /** Limits by VIP level. */
  VIPLIMIT: {
    name: string
    limit: string // "#" list of limits, indexed by VIP level
  }
  /** Bosses of the martial-arts event. */
  WL_BOSS: {
    id: number
    hero_id: number
    level: number
    name: string
    Description: string
    bubble: string // speech lines joined by "|"
  }
  /** Achievements of the team feast. */
  ZXSYCJ: {
    id: number
    type: number
    num: number
    act_id: number
    text: string // with slots for progress and target
    award: Awards
  }
  /** Cooking recipes of the team feast, id = plate. */
  ZXSYCOOK: {
    id: number
    time: number
    cost: string // award string of one entry, the ingredient
    award: string // award string of one entry, the dish
  }
  /** Settings of the team feast. */
  ZXSYPOINT: { id: number; point: number }
  /** Tasks of the team feast. */
  ZXSYTASK: { id: number; type: number; num: number; text: string; award: Awards }
}
