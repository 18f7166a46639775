import type { Attributes, Awards, Cell, Effects, Ours } from './cells'

export interface StageRows {
  /** Attributes by team power (segmented table). */
  ACTNIANPOINTADD: {
    act_id: number
    max_value: number
    min_value: number
    num: number
    add: string // attribute string per step
    add_sum: string // attribute string of the band
  }
  /** Star-difference effects of the patrol assessment. */
  ACTXBKHHEROAWAKE: { type: number; val: number; effect: Effects; hero_id: number; text1: string }
  /** Talents of the five-formation event. */
  ACTYSWJGBUFF: { type: number; level: number; num: number }
  /** Careers of the team challenges 242 and 297. */
  ACTZUDUITYPE: {
    skill_id: string // a|b|c skill ids
    act_open_id: number
    hero_id: number
    type: string // career 1 to 3
    skill_text1: string
    skill_text2: string
    skill_text3: string
  }
  /** Waves of the blood-line battles. */
  BLOODBATTLE: {
    act_id: number
    stage_id: number
    monster1: number
    monster2: number
    monster3: number
    monster4: number
    monster5: number
    monster6: number
  }
  /** Growth of the monsters in blood-line battles. */
  BLOODBATTLEADD: { act_id: number; hero_id: number; ifboss: number; [more: string]: Cell }
  /** Wave rows of the treasure-map battles. */
  CB_BATTLE: {
    id: number
    text_type: number
    monster1: number
    monster2: number
    monster3: number
    monster4: number
    monster5: number
    monster6: number
    level: number
    boss_position: number
    difficulty: string // difficulty string
    [more: string]: Cell
  }
  /** Team-role levels (segmented level table). */
  CMWDLEVEL: {
    type: number
    level: number
    add1_sum: string // attribute string, running total
    add1: string // attribute string, step per level
    add2_sum: string // attribute string, running total
    add2: string // attribute string, step per level
    space_weapon_id: number
    exp: Ours<number> // experience that each level takes, up to the next row
    exp_sum: Ours<number> // and in all at the row's level
  }
  /** Ways to obtain a thing. */
  EQUIPOBTAIN2: {
    type: number
    id: number
    path: string // a|b|c way ids (get_way)
    ext: string // extras joined by "|", in step with path; for stage drops stage ids
    text: Cell // row labels joined by "|" ("0" or empty for none)
  }
  /** Dialogue lines of the fishing event. */
  FISHJQ: {
    step1_id: number
    jump: string // chapter key or option text, branch mark
    uname: string
    content: string
    command: string
    avatar: Cell // figure code: number, number_expression or "{10}"
    scene: string // background id or picture key
    yuyin: string
    auto: number
    skip: number
  }
  /** Stars of the garden banquet and their effects. */
  GARDENEF: {
    level: number
    cost: string // award string of the next step
    cost_sum: string // award string used while the star is 0
    add: Ours<number> // percent that it adds to the banquet's attributes
    text?: string
    buff_desc?: string // in its place
  }
  /** Guide dialogues. */
  GUIDEJQ: {
    type: string // chapter key
    jump: string // chapter key or option text, branch mark
    uname: string
    content: string
    command: string
    avatar: Cell // figure code: number, number_expression or "{10}"
    scene: number | string // background id or picture key
    yuyin: string
    auto: number
    skip: number
  }
  /** Branch choices of the guide dialogues. */
  GUIDESELECTJQ: {
    key: string
    content: string
    command: string
    atype: string // "ques" question, "ans" answer, "ab" award row
    next: string // the chapter of GUIDEJQ that follows an answer
  }
  /** Greetings of attendants, by hero id. */
  HERODIALOG: { stage: number; content: string; command: string; yuyin: string }
  /** Boss stages of the hero boss events. */
  JMWJBATTLE: {
    id: number
    act_id: number
    hero_id: number
    level: number
    special_hero_id: Cell // a|b|c hero ids
    effect: string // JSON object of battle rules
  }
  /** Puppets of the cross-server brawl. */
  KFLDPUPPET: { id: number; point: number; mp: number; effect: Effects; cost: Awards; name: string; text: string }
  /** Opponents of the cross-server mode by challenge number. */
  KFLDSTAGE: { times_min: number; effect_tp: number; effect_ls: number; effect_st: number; effect_kl: number }
  /** Master-and-apprentice tasks: how much is to be done, and what it gives. */
  MASTERTASK: { id: number; task: string; tasktype: string; num: Ours<number>; award: Ours<Awards> }
  /** Mayfly heroes. */
  MAYFLY: { hero_id: number; type: number }
  /** The units of side stories, a row each. */
  SSBATTLEADD: {
    type: number
    hero_id: number
    ifboss: number
    special_hero_id: Cell // a|b|c the player's heroes who are strong there; the first row of a story counts
  }
  /** Rewards of side-story stages. */
  SSBATTLEAWARD: {
    type: number
    stage: number
    award2: string // award string, fixed reward
    random_award: string // award string, possible reward
  }
  /** Costs of side-story battles. */
  SSBATTLECOST: { type: number; stage: number; cost: Awards }
  /** Attributes of side-story battles (segmented level table). */
  SSBATTLENEW: {
    type: number
    stage: number
    hp: number
    add: Attributes
    add_sum: string // attribute string, total at the row's stage
    hp_sum: number // total at the row's stage
  }
  /** Side-story types. */
  SSTEXT: {
    type: number
    open_time: number // seconds, 0 or empty for open
    hero_id: string // a|b|c hero ids
    paixu: number
    special: string // trait text with keyword marks
    xuetong: string // a|b|c blood-line numbers
    title: string
    name: string
    bubble: string // speech texts joined by "|"
    color: Cell // keyword colours joined by "#"
    place: Ours<string> // where it plays, as scenes and banners are named
    host: Ours<number> // the hero whom it is about
    dragon: Ours<string> // the animation behind its bosses
  }
  /** Goods for fate points. */
  YFDHSHOP: {
    id: number
    award: Awards
    price: number
    unlock_stage: number
    act_open_id?: number // named when something is bought that is no item
  }
  /** Main-story stages (typed row StageRow keeps only its declared columns). */
  STAGE: {
    id: number
    jqid: number // the story of a stage where nobody fights
    ChapterID: number
    Difficulty: number
    VitalityCost: number // the stamina that a win takes
    ExpReward: number // each win: her own experience
    HeroExpReward: number // each win: experience for each hero of the lineup
    ElfExpReward: number // and for each spirit
    FDBonus: string // the first win
    RaidBonusID: string // each win
    RaidBonusExp: string // each win
    KeyStage: number
    UnlockLevel: number
    Stars: number
    Quality: number
    RequireStage: number
    xuetong_unlock: number
    StageName: string
    ChapterName: string
    icon: string // a|b|c picture names of the stage tile
    bg: string // a|b picture names, the first the chapter banner
    Monster_Bubble: string
    /** What the boss says when it falls. */
    Boss_Farewell: Ours<string>
    waveid: number // (wave row)
    Monster1ID: number
    Monster2ID: number
    Monster3ID: number
    Monster4ID: number
    Monster5ID: number
    Monster6ID: number
    UIreward1: number // item shown in the stage view; each win brings one of the first
    UIreward2: number // as UIreward1, but only shown
    UIreward3: number // as UIreward2
    UIreward4: number // as UIreward2
    UIreward5: number // as UIreward2
    UIreward6: number // as UIreward2
    battle_difficulty: string // battle difficulty text
    Stage_Unlock: Cell
    effect?: string // JSON of battle rule records, read by the engine when a stage row has it
    level: number
    BossPosition: number
    extra_nature: Cell // ten-thousandths more HP and attack, or a difficulty string
  }
  /** Achievements of the story stages. */
  STAGEACH: { id: number; series: number; Difficulty: number; stageid: number; suit_id: number; award: Awards }
  /** Dialogue lines of the story stages. */
  TASKJQ: {
    hudong: number // HUDONG_TYPE, or 0
    step1_id: number
    jump: string // chapter key or option text, branch mark
    uname: string
    content: string
    command: string
    avatar: Cell // figure code: number, number_expression or "{10}"
    scene: number | string // background id or picture key
    yuyin: string
    auto: number
    skip: number
  }
  /** Dialogue lines of teasing a consort. */
  TIAOXIJQYH: {
    result: number
    sort: number
    tiaoxi_id: number
    name: string
    content: string
    avatar: string
    scene: string
    command: string
    uname: string
  }
  /** Battle attributes by tower floor. */
  TOWERBATTLENEW: {
    stage_id: number
    difficulty: string // difficulty string
    difficulty1: string // difficulty string added per floor beyond the row
  }
  /** Tower talents. */
  TOWERBUFF: {
    type: number
    level: number
    xuetong_unlock: number
    name: string
    skill_icon: string
    text: string
    add: Ours<string> // difficulty string: what the level does for each hero in the tower
    cost: string // award entry, price of reaching the level
  }
  /** Rank rewards of the tower. */
  TOWERRANK: {
    id: number
    top: number
    bottom: number
    type: number // 1 ranks, 2 percentages (top and bottom in hundredths of a percent)
    award: Awards
  }
  /** Share of a rank. */
  TOWERRANKRANGE: {
    top: number
    bottom: number
    award: string // share in hundredths of a percent
  }
  /** Achievements of the star tower. */
  TOWERRECORD: {
    id: number
    type: number // 0 reach a floor, others a blood line
    need_att: number
    award: Awards
  }
  /** Floors of the star tower. */
  TOWERSTAGE: { id: number; cost_key: number; type: number; boss: number; award: Awards; sweep_award: Awards }
  /** Supplies of the star tower. */
  TOWERSUPPLY: {
    equip_id: number
    supply: string // attribute name|value entries joined by "#"
    supply_limit: string // values joined by "#", one per supply entry (0 none, positive upper, negative lower bound)
    type: number // 1 health, 2 energy, others attribute boosts
  }
  /** Effects of tower practice levels. */
  TOWER_XUANJI: { level: number; text: string }
  /** Conditions of the tower practice. */
  TOWER_XUANJI2: { name: string; desc: string; condition: string }
  /** Secret-treasure boss. */
  TREASUREMIBAO: {
    id: number
    name: Ours<string>
    difficulty: string // difficulty string
  }
  /** Boss texts of the patrol boss trial. */
  XBSBOSSTXT: { mid: number; name: string; escape_bubble: string }
  /** Boss stages of the patrol hunt. */
  XBSSLSTAGE: {
    id: number
    hp: number
    difficulty: string // difficulty string
    escape_bubble: string // a#b#c bubble texts
    att_ratio: number
    effect: Ours<string> // attribute string: attack in percent that each fallen soldier gives to the other side
  }
  /** Waves of the patrol boss trial. */
  XBSSTAGE: {
    stage_id: number
    num: number
    difficulty: string // difficulty string
    hp: number
    val: string // growth factors of HP, AD, AD_Armor, Poison and the boss factor joined by "|"
  }
  /** Characters of consorts. */
  XINGGE: { xingge_id: number; xingge: string }
  /** Personality questions of children. */
  XUANZE: {
    id: number
    question: string
    answer1: string
    answer2: string
    answer3: string
    question2?: string // these four take the place of the others in a review
    answer12?: string
    answer22?: string
    answer32?: string
  }
  /** Background pictures of summons by blood line. */
  ZHAOJIANSCENE: { BloodId: number; Baby: number; Child: number; Adult: number; Train: number }
}
