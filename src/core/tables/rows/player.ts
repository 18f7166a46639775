import type { Awards, Cell, Effects, Ours } from './cells'

export interface PlayerRows {
  /** Tasks of the returning-player programme. */
  ACTRETURNTASK: {
    id: number
    num: number
    type: number // 1 login days, 2 payment, 3 point box, 4 task
    award: Ours<Awards>
    task_type: Ours<string> // of task_newtype
    text: Ours<string>
  }
  /** Daily awards of the mermaid event. */
  ACT_RENYU_DAILYAWARD: { day: number; award: Awards }
  /** User agreement of one distribution channel. */
  AGGRENTMENT_HUAWEI: { [more: string]: Cell }
  /** User agreement of one distribution channel. */
  AGGRENTMENT_OPPO: { [more: string]: Cell }
  /** User agreement of every channel without one of its own. */
  AGGRENTMENT_VIVO: { [more: string]: Cell }
  /** User agreement (type 1, every channel). */
  AGREEMENT: { [more: string]: Cell }
  /** User agreement of the second-generation mini games. */
  AGREEMENTG2: { [more: string]: Cell }
  /** User agreement of the platform channels and development builds. */
  AGREEMENTGPLAT: { [more: string]: Cell }
  /** User agreement of one distribution channel. */
  AGREEMENTG_DOUYIN: { [more: string]: Cell }
  /** User agreement of one distribution channel. */
  AGREEMENT_ZJ: { [more: string]: Cell }
  /** Choices of the story scene of a consort's skill (only preloaded). */
  AVGSELECT: { [more: string]: Cell }
  /** Charm data of the child story scene (only preloaded). */
  BABYMEILI: { [more: string]: Cell }
  /** Heirlooms. */
  CHUANCHENG: {
    id: number
    equip_id: number
    quality: number
    coin: number
    name: string
    att: string // attribute string per level
    att_pvp: string // attribute string per level, PVP
    type: number
  }
  /** Daily tasks. */
  DAILYACTIVITY: {
    id: number
    leiji: number
    start_time: number
    end_time: number
    unlock_type: number
    unlock_level: number
    released: number // flag, a task without it is never shown
    reward: string // award type:item id*count entries joined by "|"
    maxlevel_reward: string // same form as reward, used at the level cap
    name: Ours<string>
    desc: Ours<string>
    num: Ours<number>
    month: number
  }
  /** Point boxes of the daily tasks. */
  DAILYPOINT: { id: number; jindu: number; award: Awards }
  /** Daily sign-in. */
  DAILYSIGN: { day: number; type: number; item_id: number; num: number; vip: number }
  /** The item table (typed row ItemRow). */
  EQUIP: {
    id: number
    Category: number
    DebrisCategory: number
    LevelRequirement: number
    MaxAmount: number
    Buyprice: number
    Buyprice2: number
    Buyprice3: number
    Quality: number
    Exp: number
    Sellprice: number
    Vitality: number
    fyin: number
    FragID: number
    name: string
    Description: string // Description2 takes its place in a review
    HP: number
    AD: number
    AD_Armor: number
    AD_CRT: number
    Trigger: number
    form: string // of its picture; empty: the name tells it
    [more: string]: Cell
  }
  /** Crafting recipes of items (key is the made item). */
  EQUIPCRAFT: {
    id: number
    Expense: number
    Component1: number
    Component2: number
    Component3: number
    Component4: number
    Component1Count: number
    Component2Count: number
    Component3Count: number
    Component4Count: number
  }
  /** Equipment-double exchanges. */
  EQUIP_DOUBLE: {
    id: number
    vip: number
    cost: string // two award strings joined by "|"
    award: Awards
  }
  /** Multipliers of the equipment double (first row: the named hero). */
  EQUIP_DOUBLE_COND: {
    hero_id: number
    max: number
    keepsake_star: string // key text#star
  }
  /** Price and yield of each silver purchase. */
  GOLDHAND: { id: number; Price: number; Yield1: number }
  /** New-player guide rows, in play order. */
  GUIDEINFO: {
    id: number
    gid: number
    type: number
    can_skip: number
    jqid: Cell // GUIDESTEP key (gkey), or dialogue chapter ("a|b" for branches 302 and 301), or animation id
    scene: string
    condition: Cell // key|value ("stage|3"; keys stage, level, huangyu, xshy, hz, star; lost and grow follow a lost battle)
  }
  /** Pointer steps of the guide rows (typed row GuideStepRow). */
  GUIDESTEP: {
    id: number
    next: number
    through: number
    get_guide: number
    key_point: number
    gkey: string
    res: string
    msg: string
    scene: string
    ani_info: string
    offset: Cell
    msg_pos_offset: Cell
    yuyin: string
    dadian: string
    touchrect: string // path of the control, fields joined by "|"
    wait: string // wait text (event to wait for)
    msg2?: string // takes the place of msg in a review
  }
  /** Unlock board. */
  HBANG: {
    id: number
    fun: string
    name: string
    desc: string
    awards: string // award string, fields joined by "|", entries by "#"
  }
  /** Hero fate bonuses (one group of condition fields is set in a row). */
  HEROFATE: {
    id: number
    h_id: number
    name: Ours<string>
    hero1: number
    hero2: number
    hero3?: number
    hero4?: number
    gem1: string // a|b|c gem ids
    gem_type?: string // quality|gem type|slot type
    soul?: string // blood line|talent|threshold
    keepsake?: string // blood line|talent|threshold
    star_advance?: string // blood line|talent|threshold
    quality?: string // blood line|talent|threshold
    jiuzi?: string // blood line|talent|threshold
    resonance: string // blood line|talent
    charm?: string // blood line|threshold|count
    shine_star?: string // blood line|threshold|count
    travel?: string // blood line|threshold|count
    hero_type: string // hero type|talent|count|blood line|flag
    Add_type: string // a|b|c attribute keys
    Add_num: string // a|b|c values, one per key
  }
  /** Levels of beast souls, one row per level. */
  HSHI: {
    id: number
    exp: Ours<number> // total experience of the level
    att1: string // attribute string of soul 1
    att2: string // attribute string of soul 2
  }
  /** Contents of gift packs, one row per content. */
  ITEMAWARDS: {
    item: number
    a_type: number
    a_id: number
    type: number // kind of pack: 2 choice pack, 1 and 4 set the largest use count
    num: number
    seed: number // draw weight
  }
  /** Version file of the tables. */
  JSONVER: { [more: string]: Cell }
  /** Six-path gear of heroes. */
  LDEQUIP: {
    equip_id: number
    point: number
    type: string // slot 1 to 4
  }
  /** Player levels. */
  LEVEL: { id: number; Exp: number; Sum: number; hero_exp: number; elf_exp: number; MidasMoney: number }
  /** Limited-time gift offers. */
  LIIMIT_XSHL: {
    id: number
    type: number
    libao_name: string
    libao_text: string
    desc: string
    limit_ids: string // a|b|c gift-pack ids
    extra: string // a|b|c extras, one per pack
  }
  /** Charm classes. */
  MEILIMAIN: { id: number; min: number; max: number; name?: string }
  /** Server-merge awards. */
  MERGEAWARD: {
    type: number
    vip: number
    awards: string // award string, fields joined by "|", entries by "#"
  }
  /** Sensitive-word list, one text. */
  MGZ: { [more: string]: Cell }
  /** Guide animations, read whole as one object (keys: page id followed by _c_list, _t_list, _a_list, _next_page). */
  NEWGUIDEANICONFIG: { [more: string]: Cell }
  /** Module-open rules. */
  OPEN: {
    type: number
    unlock_display: number
    fun: string
    id: number
    param: number
    icon: string
    desc: string
    open_type: string // ("level", "xuetong", "stage", "task", "xian", "diff_stage")
  }
  /** Language table, simplified Chinese: a record of texts and lists of texts by key, not header and rows. */
  OZLANG: { [more: string]: Cell }
  /** Language table, traditional Chinese, same form as OZLANG. */
  OZLANGTW: { [more: string]: Cell }
  /** Assessments. */
  PINGJIA: { id: number; keyword: string }
  /** Prayer levels. */
  QIFULEVEL: { level: number; pay_num: number }
  /** Speeds of the racing game (only preloaded). */
  RACING_SPEED: { [more: string]: Cell }
  /** Login rewards of real-name players. */
  REALNAMESIGN: { day: number; award: Awards }
  /** Picture resources. */
  RES: { reres_id: number; type: number; resources: string }
  /** Home scenes and space scenes. */
  SCENE: {
    id: number
    type: number
    quality: number
    talent: number
    name: string
    txt: string
    unlock_cost: string // award string; empty = free
    add: string // attribute string, empty = none
    effect: string // battle effect string (space scenes)
    place?: Ours<string>
    time?: Ours<string>
  }
  /** Weapon prices of the market. */
  SKWQJG: { [more: string]: Cell }
  /** Avatars, frames, bubbles, titles, noble and grade frames, costume effects, guild badges. */
  TXNAME: {
    id: number
    hero_att: string // attribute string added to heroes, empty for none
    quality: number
    name: string
    type: number // 1, 2 avatar; 3, 5 frame; 4, 6 bubble; 7, 8 title; 9, 10 noble frame; 11, 12 grade frame; 13 costume effect; 14 guild badge; 15 guild frame
    unlock_level: number // whose it is from then on: a stage, VIP level (9, 10), level (11, 12) or guild level (14, 15); 0 is never
    limit_time: number // seconds, 0 or empty for permanent
    elf_att: string // attribute index#value entries joined by "|", for spirits
    txt: string // shown by a costume effect
    sourse: string // how the thing is obtained
    effect_text: string // of a costume effect
    effect?: Effects // the same for battles
  }
  /** Red packets of the one app channel (only preloaded). */
  WANBAHB: { [more: string]: Cell }
  /** Share events. */
  WBSHARESJ: {
    id: number
    rewardType: number
    rewardID: number
    rewardNum: number
    iconname: string
    textPopup: string
    textButton1: string
    textButton2: string
    screen: string // a|b|c screen names
    fade: number
  }
  /** Conditions and messages of the customer-service chat. */
  WEBCHATLIMIT: {
    vip: string // a|b inclusive VIP range, or one exact value; empty or 0 matches all
    level: number
    times: number
    day_num: number
    starttime: number
    seconds: number
    type: number // 1 voice message, else text message
    yuyin: string
    text: string
  }
  /** A hero who is stronger against a boss. */
  WL_BUFF: {
    id: number
    hero_id: number
    buff: string // attribute id#value in hundredths of a percent
  }
  /** Blood-line dilution. */
  XT_DILUTION: {
    wenhua: number
    daishu: number
    meili_id: number
    dilution: Cell // generation|needed births pairs joined by "#"
  }
  /** Royal cards, id = card kind. */
  ZZHK_AWARD: { id: number; vip: number; price: number; first_price: number; open_award: Awards; daily_award: Awards }
}
