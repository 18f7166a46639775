import type { BrawlSettings } from '#battle/sim/modes/brawl'
import type { Challenge } from '#battle/sim/modes/duels'
import type { AssistTeam } from '#battle/sim/sources/assist'
import type { Companion, SacredObject } from '#battle/sim/sources/awakening'
import type { SpaceBeast } from '#battle/sim/sources/beast'
import type { Barrier, Suit } from '#battle/sim/sources/contests'
import type { Pet } from '#battle/sim/sources/costume'
import type { Embodiment } from '#battle/sim/sources/embodiment'
import type { Fruit } from '#battle/sim/sources/fruits'
import type { SpiritWeapon, WornPiece } from '#battle/sim/sources/gear'
import type { WornGem } from '#battle/sim/sources/gems'
import type { Guard } from '#battle/sim/sources/guardian'
import type { HeirSkill } from '#battle/sim/sources/heirs'
import type { Lamp } from '#battle/sim/sources/lamps'
import type { Mayfly } from '#battle/sim/sources/mayfly'
import type { Mount } from '#battle/sim/sources/mount'
import type { Treasure } from '#battle/sim/sources/nobles'
import type { Artifact, JointSkill, SacredWeapon } from '#battle/sim/sources/relics'
import type { Assist } from '#battle/sim/sources/spirits'
import type { Troupe } from '#battle/sim/sources/troupe'
import type { Num, Row } from '#core/names/messages/fields'
import type { Attribute } from './attr/keys'
import type { battle_mode } from './battle_mode'
import type { role_type } from './enums'
import type { Many } from './power/records'
import type { WornForm } from './power/sources/awakening'
import type { Formation } from './power/sources/formations'
import type { CarriedWeapon, Domain, GrownBeasts, UnrealHero } from './power/sources/space'

/** Role id: positive on the player's side, negative on the other. */
export type Id = number
export type Camp = 1 | 2

/** What a record says about its figure and portrait. */
export interface Appearance {
  use_skin?: number
  battle_skin?: number
  skin?: number
  boss_size?: number
  special_eff_id?: number
  shine_star?: number
  wing?: number
  wings_jie?: number
  zd_wing?: number
  level?: number
  quality?: number
  star?: number
  talent_star?: number
  /** The member of a team room who commands it. */
  nhid?: number
  /** Replaces the place of its slot. */
  pos_info?: { x: number; d: number }
  keepsake?: { keepsake_id: number; star: number; level: number } | null
  skin_data?: Record<string, unknown>
  skinfo?: Record<string, unknown>
  /** A guardian's clothes. */
  cloth_dress?: string
  aura?: number | string
  /** The ring at its feet: 1 a striker's, 2 a mind's, 3 a guard's; 4 to 6 the same when awakened. */
  auradi?: number
  xltype?: number
}
export const APPEARANCE = [
  ...(['use_skin', 'battle_skin', 'skin', 'boss_size', 'special_eff_id', 'shine_star', 'wing', 'wings_jie'] as const),
  ...(['zd_wing', 'level', 'quality', 'star', 'talent_star', 'nhid', 'pos_info', 'keepsake', 'skin_data'] as const),
  ...(['skinfo', 'cloth_dress', 'aura', 'auradi', 'xltype'] as const),
] satisfies (keyof Appearance)[]

/**
 * What rules read of a hero beside its attributes: each type stands with the rule that reads it. Whoever builds a hero says
 * each of these, so that no rule waits for something that nobody writes.
 */
export interface HeroGrowth {
  /** Its contraption and its combat art. */
  jq: WornPiece | undefined
  zf: WornPiece | undefined
  equip_gem: readonly WornGem[]
  heirloom_skill: readonly HeirSkill[]
  /** The embodiment to which it is bound. */
  huashen: Embodiment | null
  mayfly: Mayfly | undefined
  /** Its lamps. */
  rapt: readonly Lamp[]
  /** The treasures that its attendants hold. */
  noble: readonly Treasure[]
  /** Levels of its seals by id. */
  battle_soul: Readonly<Record<string, number>>
  keepsake: Appearance['keepsake']
  /** How far it has exceeded the highest level. */
  exceed_level: number
  /** Its mountain and its river. */
  level_mount: number
  level_river: number
  /** Its awakened forms, the tier that its stars have reached, and the level of its six paths with their sacred object. */
  csjx: Many<WornForm> | null | undefined
  cstl: number | undefined
  csld: number | undefined
  liudao_sacred: SacredObject | undefined
  yingwu: Companion | undefined
  /** The costume effect that it wears. */
  ycfs: number | string | undefined
  /** Its power. */
  zl: number
}

/** The same of a spirit. */
interface SpiritGrowth {
  yq: SpiritWeapon | undefined
  passive_skill: readonly number[] | undefined
  body_level: number | undefined
  assist_level: number | undefined
  assistElfHero: Assist | undefined
}

/** The same of a hero whom a member of a team room brings. */
interface MemberGrowth {
  /** Whose hero it is, by seat. */
  nhid: number
  /** The chance of its second skill, in percent. */
  skill_gailv: number
  zd_spacebeast: SpaceBeast | undefined
  /** Levels of her relics, and the one that she uses. */
  space_shengqi_tlv: number | undefined
  space_shengqi_use: number | string | undefined
}

/** A record that was stored or sent may be older than a field, and lists may come as maps. */
type Told<Growth> = { [Field in keyof Growth]?: ToldPiece<Growth[Field]> }
type ToldPiece<Piece> = Piece extends readonly (infer Each)[]
  ? Many<Partial<Each>>
  : string extends keyof Piece
    ? Piece
    : Partial<Piece>

/** What rows of monsters and of stages say of a combatant. */
interface Terms {
  /** Percent of all mana that it gains and loses. */
  mpget?: number
  mplose?: number
  mpget_info?: { atk?: number; round?: number; die?: number }
  /** 1: nothing controls it; 2: nothing weakens it either. */
  imcontrol?: number
  /** 5: its immunities have no limit. */
  sxlimit?: number
  /** It has no plain blow. */
  noatk?: number
  /** It comes onto the field later. */
  hide?: number | boolean
  pos_id?: number
}

/** What a battle itself notes in the records of its roles. */
interface Noted {
  /** The blood line of its unit. */
  wenhua?: number
  /** It was called in the middle of the battle. */
  summon?: boolean
  /** It has fallen in the part before the battle. */
  xldie?: boolean
}

/**
 * What no rule reads: attributes have it in them, or features and other players' pages look at it afterwards.
 */
interface Kept {
  id?: number
  /** Whose place a substitute has taken. */
  dzmid?: number
  sw_level?: number
  ay_level?: number
  nine_word?: readonly number[]
  jiuzi_advance?: number
  gem_title?: object
  soul_holy?: object
  liudao_equip_point?: number
  xmgl?: { sum_tstar: number; charm: number }
  sum_mb_charm?: number
  sugar_level?: number
  growth?: object | string
  ult_skill?: number | string
  special_skill?: number | string
  /** The slot of a monster in its row, and the HP that it has kept. */
  order?: number
  hp_init?: number
  /** Of the fighters of events: the HP that `hp_prc` is a share of, and talents by type. */
  basichp?: number
  tfskill?: Readonly<Record<string, number>>
  item_chose?: Readonly<Record<string, number>>
  supply?: number
  show_info?: object
  /** Of a guild's beast: its supports, and the level of its skill. */
  jjnum?: number
  beast_skill_lv?: number
  space_skill?: object
  pet?: object
}

/** One combatant as a start hands it over. Attribute keys stand beside the named fields. */
export interface RoleRecord
  extends Appearance,
    Partial<Record<Attribute, number>>,
    Told<Omit<HeroGrowth, 'keepsake'>>,
    Told<SpiritGrowth>,
    Told<Omit<MemberGrowth, 'nhid'>>,
    Terms,
    Noted,
    Kept {
  mid: number
  hero_id?: Id
  roletype?: role_type
  hp_prc?: number
  mp?: number
  mpmax?: number
  talent?: number
  skill_list?: SkillRecord[]
  mount_info?: Partial<Mount> | undefined
  /** The feathers that a member of a room brings. */
  zdshengyu?: Domain | undefined
  /** Ratings beyond the attributes: of critical hits, of ultimates, and of battles between guilds. */
  baoji?: number
  big_atkxs?: number
  IM_SDMG?: number
  HYSZ_DMG?: number
  HYSZ_IM_DMG?: number
}

/** What the builders of heroes, of spirits and of members' heroes promise. */
export interface HeroRecord extends Omit<RoleRecord, keyof HeroGrowth>, HeroGrowth {}
export interface SpiritRecord extends Omit<RoleRecord, keyof SpiritGrowth>, SpiritGrowth {}
export interface MemberRecord extends Omit<RoleRecord, keyof MemberGrowth>, MemberGrowth {}

/** A skill by its number. What it says itself goes before what its row says. */
export interface SkillRecord {
  skill_id: number
  skill_level: number
  base_skill?: number
  action_s?: string
  affectcamp?: number | string
  aoenum?: number | string
  target?: string
  CD?: number
  EffectParam?: string
  /** Its place on the hero, and how far it has come. */
  Slot?: number
  skill_advance?: number
  skill_awake?: number
  /** How it is shown and called. */
  point_eff?: string
  skill_name?: string
}

/** Position key to record; the order of the keys is the order of the ids. */
export type TeamMap = Record<string, RoleRecord>

/** What rules read of a side beside its heroes. Whoever builds a side says each of these. */
export interface SideGrowth {
  /** Its formation, and the stages of all barriers. */
  way_data: Formation | undefined
  zhenfa_jjie: readonly Barrier[]
  /** The suit of her player, and the stars of its mask. */
  battleCloth: Suit | undefined
  mask_star: number | undefined
  /** The hive: the level of its skill, and the stars of its keeper. */
  fchao_sklv: number | undefined
  fchao_star: number
  /** The army of the wild domain. */
  gj_info: Troupe | undefined
  /** The painting's level. */
  dqlv: number | undefined
  /** Levels of the guild's tracks. */
  unionjx: Readonly<Record<number, number>> | undefined
  fruit_info: Many<Fruit>
  artifact_info: Many<Artifact>
  hj_arr: readonly JointSkill[]
  space_shengqi: SacredWeapon | undefined
  /** How many looks of all her sacred weapons she has unlocked. */
  space_shengqi_txx: number
  guard: Guard | undefined
  /** The costume: levels of its skills by "suit_slot", of its wing and of its domain; its weapons by wave, and its scene. */
  space_skill: Readonly<Record<string, number>> | undefined
  space_wing: number | undefined
  shengyu: Pick<Domain, 'advance'> | undefined
  spaceWeaponData: readonly (CarriedWeapon | null)[]
  space_scene_id: number | string | undefined
  /** Who comes with it. */
  pet: Pet | undefined
  space_beast: SpaceBeast | undefined
  space_hero: Pick<UnrealHero, 'hero_id'> | undefined
  /** All beasts: their bonds let the one that has come do more. */
  hl_info: GrownBeasts | undefined
  /** The mark that its victims leave. */
  teyin: number | undefined
  /** Her practice with the tower's star map, in the tower alone. */
  star_map_practice_level: number | undefined
  /** Her power. */
  zl: number
}

/** What single modes bring in place of a player's growth. */
interface SideTerms {
  /** Boons by type, how fast they grow, and what she has paid for. */
  add_data?: Readonly<Record<string, number>>
  add_val?: number
  ld_set?: BrawlSettings
  /** Her guild's challenger. */
  jht_data?: Challenge
  /** The members of a room, by seat. */
  player_infos?: readonly PlayerInfo[]
  /** So often a side escapes death, falls as a ghost, and resists controls and debuffs. */
  diemian?: number
  ssww?: number
  mianctrl?: number
  miandbf?: number
}

/** What no rule reads: attributes have it in them, or features and other players' pages look at it afterwards. */
interface SideKept {
  all_way_info?: object
  space_skilljj?: object
  hjjy_info?: object
  huizhang_lv?: number
  jjyk_lv?: number
  fchao_jie?: number
  guard_info?: object
  jqhl?: { lv: number; tstar: number }
  pettlv?: number
  csstarall?: number
  union_name?: string
  tower_stage?: number
  addition_buff?: readonly { type: number }[]
  /** Of single arenas: who has come, and what supports her. */
  has_stage_hero?: number
  inspire_num?: number
  gh_awake_data?: object
  xbs_num?: number
  beast_lv?: number
  beast_skill_lv?: number
  csjj?: number
  xltype?: number
  zf_xx?: object | number
}

/** How a player is shown beside her side. */
export interface PlayerInfo extends Row {
  name?: string
}

/** Team-wide data of one side. Each equipment system reads its own fields. */
export interface SideInfo extends Told<SideGrowth>, SideTerms, SideKept {
  player_info?: PlayerInfo
  /** Who takes over when it has fallen. */
  tb_info?: readonly AssistTeam[]
  /** The weapon of this wave, as the battle notes it. */
  spaceweapon?: CarriedWeapon | null
}

/** What the builders of players' sides promise, and what single modes may add to it. */
export type SideExtras = Omit<SideInfo, keyof SideGrowth>
export interface SideRecord extends SideExtras, SideGrowth {}

/** A further fight of a player battle. */
export interface WaveRecord {
  hero_data: Record<Camp, TeamMap>
  yao_data?: Partial<Record<Camp, RoleRecord[]>>
  zdinfo?: Record<Camp, SideInfo>
}

/** The row of the stage as far as battle rules ask for it; an empty name when there is none. */
export interface StageInfo {
  id?: number
  name: string
  act_id?: number
  effect?: string
  difficulty?: string
  difficulty_monster?: string
  [column: string]: unknown
}

/** What she has asked to fight. */
export interface StageData {
  stage_id?: number
  battle_id?: number
  act_id?: number
  stage_info?: StageInfo
  /** The room in which a team fights, and whose it is. */
  room_id?: Num
  fangzhu?: Num
  /** A trial: nobody is told how it ends. */
  testf?: boolean
}

/** All that a battle starts from. Plain data: it is sent, stored and replayed as JSON, and never changed by the battle. */
export interface LaunchRecord {
  mode: battle_mode
  /** Server seconds; also the seed. */
  startTime?: number
  version?: number
  hero_data: Record<Camp, TeamMap>
  yao_data?: Partial<Record<Camp, RoleRecord[]>>
  /** Wave number to monsters. */
  monster_info?: Record<string, TeamMap>
  waves_info?: WaveRecord[] | null
  stage_data?: StageData
  zdinfo?: Partial<Record<Camp, SideInfo>>
  /** Choices made on the way, when the record is a replay. */
  inputs?: Input[]
  huifang?: number
  [field: string]: unknown
}

export type InputKind = 'skills' | 'boon' | 'renew' | 'tpuse' | 'giveup' | 'debug'

/** A choice of a player; `step` says before which step of the battle it was made. */
export interface Input {
  step: number
  kind: InputKind
  [field: string]: unknown
}
