import type { Attributes, Awards, Cell, Ours } from './cells'

export interface PalaceRows {
  /** Dialogue lines of child skills. */
  AVG: {
    chapter: number
    content: string
    scene: string // background id or picture key
    command: string
    avatar: string // figure code: number, number_expression or "{10}"
    uname: string
  }
  /** Palace treasures. */
  BAOJU: { id: number; type: number; unlock_cost: Awards; quality: number; name: string }
  /** Levels of palace treasures (segmented level table). */
  BAOJUADD: {
    cost_equip_id: number
    level: number
    cost: number // items for each level above the row's
    type: number
    quality: number
    cost_sum: number // items up to the row's level
    cost_equip_type: number
    add: Ours<Attributes>
    add_sum: Ours<Attributes>
    equip_gem_add: Cell // from the row's level on: kind#percent, joined by "|"
  }
  /** Kinds of palace treasures. */
  BAOJUTYPE: { type: number; award_limit: number; hero_equip_id: number; name: string; award: Awards; text: string }
  /** Names to grant, drawn at random. */
  CIZI: { id: number; name: string }
  /** Goods of the flower shop. */
  FLOWERSHOP: {
    id: number
    equip_id: number
    type: number
    get_num: number
    cost: number
    cost_num: number
    buy_limit: Cell // player level|blood line
  }
  /** Heroes as consorts (palace side). */
  HEROHOUGONG: {
    id: number
    wenhua: number
    cultural: number // key used by getHeroHouGongNode
    charm: number
    chushen: string
    hero_name: string
    feizi_name: string
    Gender: number // 1 female
    sex: number // 1 female
    xingge: number
    xihao: string
    daishu: number // generation, 0 is the origin
    no_consort?: Ours<number> // 1: a child or the empress's kin, who is here only for the blood line
  }
  /** Voice lines of heroes. */
  HEROSY: {
    id: number
    hero_id: number
    voice_desc: string
    voice_res: string // sound name (resource = name + "_mp3")
  }
  /** Phrases of the palace event log. */
  HGTHINGS: {
    id: number // the event's msg_id
    content: string // variants joined by "|", with slots
    tx_type: string // avatar kind ("self", "hz", "fz", "fl", "enemy")
    shijian1: number
    shijian2: number
  }
  /** Gifts of home visits. */
  HOMEAWARD: {
    type: number // 1 consorts, 2 children
    g_id: number
    item: number
  }
  /** Bond rows of consorts (promotions, stories, gifts, skins, names, ...). */
  JFENGAWARD: {
    id: number
    hero_id: number
    required: number
    unlock_cond: number
    unlock_numb: number
    avg_id: string | 0 // a story of AVGJIBAN, or none
    type_one: number // bond kind (jiban_type): 1 promotion, 4, 6, 7 and others story, gift, skin, name, blood line, voices, equipment, biography
    reward: number | string // value of the kind: rank, awards, skin id, blood line, or voice ids joined by "|"
    cost_item: string // award string, may be empty
  }
  /** Palace ranks of consorts. */
  JINJI: {
    id: number
    weifeng: string
    weifenb: string
    rate1: number // cumulative birth rate (widest)
    rate2: number
    rate3: number
    rate4: number
    need?: Ours<number>
  }
  /** Quick-growth steps of racial skills. */
  KSCZ: {
    id: number
    whq_id: number
    racial_skill_id: number
    step: number
    skill_name: string
    desc: string
    skill_add: Cell // 0 for an item step, else a buff step
    hero_id: Cell // racial key|hero ids joined by "#"
    awards: string // award string of one use
    item_need: string // award string, first entry the cost of one use
  }
  /** Limits of quick-growth steps. */
  KSCZ_LIMIT: {
    skill_id: number
    limit: string // uses by VIP level, joined by "#"
  }
  /** Consort portraits (figures of visitors and consorts). */
  LIHUI: {
    lihui_id: number
    content: string
    palace_text: string
    whq_id: number
    lihui_name: string
    sex?: Ours<number> // 1 female
  }
  /** Birth odds by charm class. */
  MEILIBIRTH: { meili_id: number; rate1: number; rate2: number; rate3: number; rate4: number }
  /** Palaces. */
  PALACEMAIN: {
    palace_id: number
    fixed_seats2: number
    seats_cost1: string // award strings joined by "|", one per consort seat
    seats_cost2: Cell // award strings joined by "|", one per child place
    name?: Ours<string>
    fixed_seats: Ours<number>
  }
  /** Costs of the selection draws, pool_type = 100 + draw kind. */
  PICKAWARDSCOST: {
    pool_type: number
    limit_num: number
    one_time_cost: Awards
    ten_times_cost: Awards
    award: string // type#id of the item named in the tip
    talents: Ours<string> // talent#weight of its heroes, joined by "|"
    things: Ours<string> // awards with their weights
  }
  /** Costs of the lock-key pools. */
  PICKAWARDSLOCKKEYCOST: {
    pool_type: number
    name?: string
    cost: Awards // one or two entries
    big_award: Ours<Awards>
    big_rate: Ours<number>
    limit: Ours<number> // of the great prize, a week and for all players together
    things: Ours<string> // awards with their weights
    award?: Ours<string> // type#id of what comes with every box
  }
  /** Palace gifts, in groups. */
  PINLI: { g_id: number; havename: number; name: string; item_id: number }
  /** Racial skills of consorts. */
  RACIALSKILL: {
    id: number
    mid: number
    name: string
    value1: string // list split at "$", inside at "#" or "|"
    value2: string // list split at "$", inside at "#" or "|"; as in ZINVSKILL
    effectType: string // "$" list of effect types
    daishu: number
    desc: string
    desc2: string
    triggerType: number // 2 for skills that show awards
    show_type: Cell // parts joined by "&", each kind$param
    value3: string // list joined by "$", one per effect
  }
  /** Fusions of shine cards. */
  SHENHECRAFT: { equip_id: number; name: string; yinbi: number; craft: Awards }
  /** System consorts. */
  SYSFZINFO: {
    id: number
    wenhua: number
    daishu: number // generation, 0 is the origin
    charm: number
    unlock_lihui_id: number
    type: number
    chushen: string
    hero_name: string
    feizi_name: string
    Gender: number // 1 female
    sex: number // 1 female
    unlock_lihui_cost: Awards
    xingge: number
    xihao: string
    look?: Ours<string>
    text?: Ours<string>
    need_item: Cell // her price in fate points, "type|id|count"; empty: not on offer
    unlock_chapter: number // the stage that must be won first
    zinv_skill: Cell // a|b skills that she brings
  }
  /** Costs of study trips. */
  TRAVELCOST: { potential: number; cost: Awards }
  /** Likings of consorts. */
  XIHAO: { id: number; xihao: string }
  /** Biographies of consorts. */
  XIOAZHUAN: {
    id: number
    name: string
    prose: string
    introduction: string
    undergo: string // chapters joined by "|", each title#text
  }
  /** Blood lines. */
  XUETONG: {
    wh: number // what heroes and consorts call `wenhua`
    daishu: number // generations until it has thinned out; 1 never does, 2 reaches the children only
    name: string
    skill_d: number // generation from which the skill is lost
    skill: string // name of its skill
  }
  /** Achievements of the fate draw. */
  YUANFEN_ACHIEVEMENT: { system_feizi_id: number; award: Awards }
  /** Odds of the fate draw. */
  YUANFEN_PICKAWARDS: {
    type: number // 2 for consorts
    name: string
    rate: number
    up_rate: number
    awards: string // type|consort id|...; in the last row item awards, fields joined by "#", entries by "|"
  }
  /** Consort seats. */
  YXD_XIWEI: { [more: string]: Cell }
  /** Skills of children. */
  ZINVSKILL: {
    id: number
    name: string
    main_attribute_add: string // one value per level in hundredths of a percent joined by "|", empty for none
    avg_id: number
    show_type: Cell // parts joined by "&", each kind$param
    desc2: string
    desc: string // one text per level joined by "|"
    effectType: number
    value2: string // below 100 it is percent, from 100 on hundredths of a percent: 5 and 500 are the same
    value3: string
  }
}
