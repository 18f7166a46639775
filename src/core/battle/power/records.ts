import type { Cell } from '#core/tables/rows/cells'
import type { FateTeam } from '#core/tools/checks'
import type { AttrObject } from '../attr/keys'
import type { battle_mode } from '../battle_mode'
import type { Attendants } from './sources/attendants'
import type { Heirloom, Keepsake, Skin, WornForm } from './sources/awakening'
import type { Cities } from './sources/cities'
import type { Embodiment, Formation } from './sources/formations'
import type { Banquet, Hive } from './sources/gardens'
import type { Artifact, Fruit, HeirSkill, Piece } from './sources/gear'
import type { WornGem } from './sources/gems'
import type { Guardian, GuardianGear } from './sources/guardians'
import type { Travels } from './sources/hall'
import type { Lamp, Mayfly } from './sources/lights'
import type { OwnedMount } from './sources/mounts'
import type { Seals, SoulSeals } from './sources/seals'
import type { Bond, SixPaths } from './sources/six_paths'
import type {
  BattleClothes,
  CarriedWeapon,
  ClothPet,
  Domain,
  Officers,
  Sacred,
  UnrealBeast,
  UnrealHero,
} from './sources/space'
import type { Starred } from './sources/stars'
import type { Supported } from './sources/supports'
import type { GemTitle } from './sources/titles'
import type { WornWing } from './sources/wings'

/** A collection, as a list or by any key. */
export type Many<T> = readonly T[] | Readonly<Record<string, T>>

/** What the sum reads of a hero, the player's or an opponent's. */
export interface GrownHero extends Starred, Omit<SixPaths, 'mid'> {
  level: number
  quality: number
  exceed_level?: number
  sw_level?: number
  ay_level?: number
  /** Its seals of four kinds. */
  fy_skill?: SoulSeals
  hshi?: Seals
  soul_ice_frost?: Seals
  soul_holy?: Seals
  gem_title?: GemTitle | undefined
  level_mount?: number
  level_river?: number
  skills?: Many<{ skill_id: number; skill_level: number; skill_advance?: number; skill_awake?: number }>
  /** Item ids of the equipment that it wears, or their JSON text. */
  equip?: readonly Cell[] | string
  practice?: Readonly<Record<string, number>>
  practice_refining?: number
  /** The player's heroes name their gems, an opponent's bring them. */
  equip_gem?: readonly (number | WornGem)[]
  /** Its unsealed skins, joined by "|". */
  battle_image?: string
  nine_word?: readonly number[]
  jiuzi_advance?: number
  csjx?: Many<WornForm>
  rapt?: Many<Lamp>
  /** Who attends an opponent's hero. */
  bloodData?: { heroAttribute?: Partial<Attendants> }
  /** Its resonance partners: their kinds, or for an opponent's the partners themselves, or only what they add. */
  resonance_field?: Many<number>
  resonance_data?: readonly GrownHero[]
  resonance_attr?: AttrObject
  resonance_level?: number
}

/** What the sum reads of a spirit. */
export interface GrownSpirit extends Starred {
  id?: number
  level: number
  /** What each level adds, or the same as an attribute text. */
  growth?: AttrObject | string
  passive_skill?: readonly number[]
  special_skill?: Cell
  ult_skill?: Cell
  assist_level?: number
  /** Its assistants, or their record ids. */
  elfAssist?: readonly GrownSpirit[]
  assist_id?: readonly Cell[]
}

/** What one side has beside its units. It is made for one question: after a change, ask for a new one. */
export interface Side extends FateTeam, GuardianGear {
  /** Every hero of its player. */
  add_mid?: readonly GrownHero[]
  /** How far the heroes who fight have exceeded the highest level. */
  exceed_levels?: readonly number[]
  /** The unsealed skins by id. */
  skins?: Readonly<Record<string, Skin>>
  gem_info?: Readonly<Record<string, WornGem>>
  /** Treasures that are inlaid, by their text and the gem's id. */
  inlay_zhenbao_info?: Readonly<Record<string, { refine_level?: number }>>
  /** The wings that heroes wear. */
  wings?: readonly WornWing[]
  keepsake?: readonly Keepsake[]
  heirloom?: Many<Heirloom>
  /** What she can show herself with, and where she can live. */
  looks?: readonly number[]
  places?: readonly number[]
  /** The bonds between awakened heroes, and the wearers of costume effects. */
  yingwu?: Many<Bond>
  ycfs?: Readonly<Record<string, Cell>>
  /** Heir skills by the kind of hero who has them. */
  heir_skills?: Readonly<Record<string, Many<HeirSkill>>>
  /** Her mayflies, bound or free. */
  mayflyData?: Many<Mayfly>
  epi_info?: Many<Embodiment>
  /** The lineup's formation, and all of them. */
  way_info?: Formation
  all_way_info?: Many<Formation>
  /** The stages of the barriers and of the assist teams. */
  zhenfa_jjie?: Many<{ en_id: number; en_level: number }>
  assist_teams?: Many<{ assist_team_id: number; level: number }>
  fruit_info?: Many<Fruit>
  artifact_info?: Many<Artifact>
  /** The kinds of the heroes (1) and guardians (2) that its player owns. */
  owned_units?: Readonly<Record<number, readonly number[]>>
  /** By main piece, the pieces in its resonance slots. */
  jq_gz_relation?: Readonly<Record<string, readonly number[]>>
  zf_gz_relation?: Readonly<Record<string, readonly number[]>>
  /** Contraptions, combat arts, joint gear, and the weapons of spirits. */
  jq_infos?: Many<Piece>
  zf_infos?: Many<Piece>
  hj_arr?: Many<Piece>
  yq_infos?: Many<Piece>
  /** Her spirits who can call a hero. */
  elf_supports?: Many<Supported>
  pet_infos?: Many<ClothPet>
  space_beast?: Many<UnrealBeast>
  unrealHeroData?: Many<UnrealHero>
  space_shengqi?: Many<Sacred>
  /** Her holy feathers, and those that she shares with a team. */
  shengyu?: Domain
  zdshengyu?: Domain
  /** The level of the wing of space. */
  space_wing?: number
  battleCloth?: BattleClothes
  gj_info?: Officers
  /** Her guardian beasts. */
  guard_info?: Many<Guardian>
  /** "suit_slot" > advance of that skill. */
  space_skilljj?: Readonly<Record<string, number>>
  /** The tower's star map and its practice. */
  star_map_level?: number
  star_map_practice_level?: number
  /** The collection hall: journeys by nation, the level of all achievements, the painting's level. */
  travels?: Many<Travels>
  achievement_lv?: number
  /** The cities that she has built. */
  city_data?: Cities
  mount_info?: Many<OwnedMount>
  /** Levels of the guild's tracks. */
  unionjx?: Readonly<Record<number, number>>
  dqlv?: number
  /** The gardens. */
  fchao_info?: Hive
  hjjy_info?: Banquet
  /** The palace's treasures. */
  nobles?: Many<Attendants['noble'][number]>
  /** Of the speed training. */
  user_speed_level?: number
  /** The buffs that still work, such as potions. */
  addition_buff?: readonly { type: number; percent?: number }[]
  /** What the study adds, by whom it serves: ALL_HEROES, ALL_SPIRITS or the kind of a hero. */
  studies?: Readonly<Record<number, AttrObject>>
  /** The attributes of her clothes, and the lineup's weapon: both count only as power. */
  dress?: AttrObject
  spaceweapon?: CarriedWeapon
  /** Only the player's side can look up who attends a hero, and a spirit by its record id. */
  attendants_of?(mid: number): Attendants
  spirit_of?(id: Cell): GrownSpirit | undefined
}

export interface SumOptions {
  /** Without it the player's side, unless `enemy` is set. */
  team_info?: Side
  enemy?: boolean
  /** What counts only between players, or only against monsters, counts only with such a mode. */
  mode?: battle_mode
  /** Exact values, not rounded for display. */
  iscal?: boolean
  /** Without the share of resonance partners. */
  gm?: boolean
  /** Without the formation's level, which a battle gives as auras. */
  fighting?: boolean
  /** Is told what each source adds. */
  sxlog?: Record<string, AttrObject>
}
