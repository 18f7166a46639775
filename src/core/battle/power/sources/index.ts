/*
 * Lists the systems that strengthen a hero, all heroes of a side, a spirit, or the spirits of a
 * side in battle, each as an entry in one of four arrays. An entry unpacks the fields it needs
 * from the unit or the side and hands them to the module that knows the rules, which answers with
 * a sum keyed by attribute. No entry takes the result of another as input, so their order carries
 * no dependency; `gem_title` fetches the gem sum itself through a shared memo. The table names
 * beside the functions are merged at the end into one list without repeats.
 */
import { ApiTool } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import type { Rows } from '#core/tables/rows/Rows'
import { checks } from '#core/tools/checks'
import type { AttrObject } from '../../attr/keys'
import type { GrownHero, GrownSpirit, Many, Side } from '../records'
import { attendants_add } from './attendants'
import {
  get_csjx_add,
  get_heirloom_add,
  get_hero_jiuzi2,
  holiness_add,
  imageAttrAdd,
  keepsake_master_attr,
} from './awakening'
import { cities_add } from './cities'
import { companions_add } from './companions'
import { get_fl_val, get_quality_add, get_weapon_attr } from './equipment'
import { exceed_add, shared_exceed_add } from './exceed'
import {
  assist_add,
  barrier_add,
  get_way_attr,
  hseng_add,
  hseng_tling_attr,
  way_attr,
  way_level_add,
} from './formations'
import { banquet_add, hive_add } from './gardens'
import {
  get_artifact_add,
  get_ccskill_add,
  get_fruit,
  get_hj_add,
  get_yq_add2,
  get_zf_add,
  joint_talent_add,
} from './gear'
import { gems_of, hero_gems_add, master_attr } from './gems'
import { guardian_gear_add, guardians_add } from './guardians'
import { GUILD_TABLES, guild_add } from './guild'
import { achievement_add, get_fw_add, relic_add } from './hall'
import { keepsake_add, keepsake_talent_add } from './keepsakes'
import { lamp_add, mayflies_add } from './lights'
import { mount_add } from './mounts'
import { potions_add } from './potions'
import { type Adds, add_to, all_of, attributes, mixed, paired, SPIRITS, suffixed, sum_of, total } from './rules'
import { seals_add, souls_add } from './seals'
import { bonds_add, six_paths_add } from './six_paths'
import { skills_add } from './skills'
import {
  cal_pet_add,
  get_cloth_advance,
  get_evil_add,
  get_jtuan_lv,
  get_shengqi_add,
  get_shengyu_add,
  get_zdshengyu_add,
  unreal_beast_add,
  unreal_heroes_add,
  wing_pve_add,
  zd_cloth_add,
} from './space'
import { speed_add } from './speed'
import { assistants_add, passives_add, spirit_fates_add } from './spirits'
import { get_starmap_attr } from './star_map'
import { StarAdd, TalentStarAdd, talent_text } from './stars'
import { ALL_HEROES, ALL_SPIRITS } from './study'
import { support_add } from './supports'
import { title_add } from './titles'
import { treasure_stars_add } from './treasures'
import { hero_wings_add } from './wings'
import { art_bond_add, contraption_add } from './worn_gear'

/**
 * One system that makes a unit stronger. The keys of what it `adds` are attributes, alone for an amount or with "_mul"
 * for a fraction (more in ../keys). It reads its arguments and its tables, no proxy, and no table while it has nothing.
 */
export interface Source<Of extends unknown[]> {
  /** Its name in the log of a sum; `attr20` of the texts has what the player reads. */
  label: string
  /**
   * POWER_TABLES is gathered from these names, so a table that `adds` starts to read has to be
   * named here or among the extra names there. An entry may also name a table that its own
   * function does not touch: the `study` of SIDE_SOURCES names NSF_UNLOCK but only picks a ready
   * sum.
   */
  tables: readonly (keyof Rows)[]
  /**
   * Undefined stands for nothing to add. Treat the result as read-only: `gems` returns the very
   * object that hero_gems_add keeps for later callers, and `study` returns one that belongs to the
   * side, so adding into either would change what the next reader gets.
   */
  adds(...of: Of): Adds | undefined
}

/**
 * `mid` may be a number or its text, so it is converted before the strict comparison: "12" belongs
 * to holder 12. A piece without `mid` becomes NaN, which equals nothing, not even a missing
 * holder, so unassigned pieces stay out.
 */
const held_by = <T extends { mid?: Cell }>(many: Many<T> | undefined, holder?: number): T[] =>
  all_of(many).filter(({ mid }) => Number(mid) === holder)

/** What all that she can show herself with, and the costume effects that she owns, add to heroes or to spirits. */
const looks_add = ({ looks = [], ycfs = {} }: Side, column: 'hero_att' | 'elf_att'): AttrObject =>
  sum_of([...Object.values(looks), ...Object.keys(ycfs)], (id) =>
    attributes(ApiTool.getAPINode('TXNAME', { id })?.[column]),
  )

/**
 * Kept apart from looks_add because only heroes gain from places: the `looks` entry of
 * SPIRIT_SOURCES calls looks_add alone and therefore names no SCENE.
 */
const places_add = ({ places }: Side): AttrObject =>
  sum_of(places, (id) => attributes(ApiTool.getAPINode('SCENE', { id })?.add))

/**
 * Level 0 or none ends here, before relic_add reads a table. A keepsake that is not owned counts
 * as star 0, which fails any bond that asks for star 1 or more. The percents of the bonds that
 * hold are summed first and then applied once: bonds of 5 and 10 raise the level amounts by 15
 * percent. Without `kind`, relic_add falls back to heroes.
 */
const painting_add = ({ dqlv, keepsake }: Side, kind?: number): Adds | undefined =>
  dqlv ? relic_add(dqlv, (id) => keepsake?.find((own) => own.keepsake_id === id)?.star ?? 0, kind) : undefined

/**
 * Both `skins` entries use this list: the hero's own for the skins in `battle_image`, the side's
 * for all skins owned.
 */
const SKINS = ['SKIN', 'SKINLEVEL', 'SKINADVANCE', 'SKINREFINE'] as const
/**
 * Shared by every entry on formations, for heroes, sides and spirits. Naming the whole group each
 * time costs nothing, as the Set in POWER_TABLES drops repeats.
 */
const FORMATION = [
  'WAR_LAYOUT',
  'WAR_LAYOUT_EYE',
  'WAR_LAYOUT_EYELV',
  'WAR_LAYOUT_ACHIEVEMENT',
  'WAR_JUE_ADD',
  'REFINING',
] as const

/**
 * These follow the calls below guardians_add: level, star and talent star for the beast that
 * assists, colours and secret skills for each beast. GUARD itself is needed to find the talent by
 * which the other rows are chosen.
 */
const GUARDIANS = ['GUARD', 'GUARDLEVEL', 'GUARDSTAR', 'GUARDTFSTAR', 'GUARD_COLOR', 'GUARDIAN_SKILL'] as const
/**
 * The last three are not read by the gear functions themselves but by guardian_effects_add, which
 * guardian_gear_add calls at its end. GUARDCLOTH gives the quality that selects the rows of
 * GUARDCLOTHLV, so neither is of use without the other.
 */
const GUARDIAN_GEAR = [
  'GUARDCLOTH',
  'GUARDCLOTHLV',
  'BEAST_EQUIP_LVL',
  'BEAST_EQUIP_ADVANCE',
  'GUARDIAN_HUANHUA_LEVEL',
  'DUARDIANYIHUA',
  'GUARD_EXTRA',
  'BEAST_EQUIP_EF',
  'GUARDIAN_HUANHUA_TL',
] as const
const OFFICERS = ['TRAINOFFICERS', 'TRAIN_MORALE'] as const
/**
 * Separate from OFFICERS although both start from `gj_info`: get_evil_add is called the same way
 * for heroes and spirits, while get_jtuan_lv is told which of them it serves.
 */
const EVIL_ARMY = ['HUANGYUARMYEVIL'] as const

/**
 * One call of get_fruit answers for both: heroes take its `hero` part, spirits its `elf` part.
 */
const FRUITS = ['FRUIT', 'FRUITLV'] as const
const DOMAIN = ['SPACESHENGYULEVEL', 'SPACESHENGYUADVANCE'] as const
const SHARED_DOMAIN = ['ZDSPACESHENGYULEVEL', 'ZDSPACESHENGYUADVANCE'] as const

/**
 * Named by the side's `treasures` and also by the hero's `attendants`, which spreads it into a
 * longer list.
 */
const TREASURES = ['BAOJU', 'BAOJUADD', 'BAOJUSTAR'] as const

/** What a hero has of its own. */
export const HERO_SOURCES: readonly Source<[hero: GrownHero, side: Side]>[] = [
  { label: 'quality', tables: ['EQUIP', 'QUALITYADD', 'HEROFL'], adds: (hero) => get_quality_add(hero) },
  { label: 'shadow', tables: ['HEROFL'], adds: ({ ay_level }) => ({ IM_DMG: get_fl_val(2, ay_level) }) },
  { label: 'seals', tables: ['SOUL', 'SOULADVANCE'], adds: ({ fy_skill }) => souls_add(fy_skill) },
  { label: 'soul_stones', tables: ['HSHI', 'HSHIBREAK'], adds: ({ hshi }) => seals_add('HSHI', hshi) },
  {
    label: 'frost_seals',
    tables: ['SOULICE', 'SOULICEBREAK'],
    // `soul_stones`, `frost_seals` and `holy_seals` share seals_add; its first argument names the
    // table and has to match the field passed beside it.
    adds: ({ soul_ice_frost }) => seals_add('SOULICE', soul_ice_frost),
  },
  {
    label: 'holy_seals',
    tables: ['SOULHOLY', 'SOULHOLYBREAK'],
    adds: ({ soul_holy }) => seals_add('SOULHOLY', soul_holy),
  },
  { label: 'exceed', tables: ['HLCYBUFF'], adds: exceed_add },
  { label: 'companions', tables: [], adds: companions_add },
  { label: 'star', tables: ['STARADD', 'STARADDRATIO'], adds: (hero) => StarAdd(hero) },
  { label: 'talent_star', tables: ['STARADVANCE'], adds: (hero) => mixed(talent_text(hero)) },
  { label: 'skills', tables: ['SKILLADVANCE'], adds: skills_add },
  {
    label: 'practice',
    tables: ['HEROATTRADDEQUIP', 'HEROWEAPONJL'],
    adds: ({ practice, practice_refining }) => get_weapon_attr(practice, practice_refining, 2),
  },
  {
    label: 'attendants',
    tables: ['BLOOD_CHARM', 'ZINVSKILL', 'SIDE_ATTR_ADD', 'LIHUISHINESTR', 'LIHUISHINETSTR', ...TREASURES],
    // The attributes that come with the hero win, even if they are empty, since `??` passes on
    // only null and undefined. Only then is the side asked, and a side without `attendants_of`
    // leaves undefined.
    adds: ({ mid, bloodData }, side) => attendants_add(bloodData?.heroAttribute ?? side.attendants_of?.(mid)),
  },
  {
    label: 'fates',
    tables: ['HEROFATE', 'HEROHOUGONG'],
    // Only the rows of this hero are walked. A fate that does not hold yields undefined and leaves
    // the sum as it was.
    adds: (hero, team_info) =>
      sum_of(ApiTool.getAPINodes('HEROFATE', { h_id: hero.mid }), (api) => {
        // The side goes in under the name `team_info`. The gems go in as records, not as the ids a
        // hero may carry: gems_of looks those up in `gem_info` and drops the ones it cannot find.
        const holds = checks.check_fate_open(api.id, { api, team_info, gem_arr: gems_of(hero, team_info) })
        return holds ? paired(api.Add_type, api.Add_num) : undefined
      }),
  },
  {
    label: 'skins',
    tables: SKINS,
    // `battle_image` joins ids with "|", so "5|8" asks for skins 5 and 8. One that is missing from
    // `skins` is still passed on, as a record with nothing but its id. The option differs from
    // that of the side's `skins` entry, which goes through all owned skins.
    adds: ({ battle_image }, { skins }) =>
      sum_of(battle_image?.split('|'), (image_id) => imageAttrAdd(skins?.[image_id] ?? { image_id }, { dt: true })),
  },
  {
    label: 'gems',
    tables: [
      ...(['EQUIPGEM', 'EQUIPGEMLEVEL', 'GEMCSLV', 'GEMCSSTAR', 'GEMREFINE', 'GEMCSRF', 'GEMADVANCE'] as const),
      ...(['EQUIPINLAY', 'EQUIPGEMINLAYREFINING', 'WINGLEVEL', 'WINGCSLEVEL', 'EQUIPGEMSTAMPLEVEL'] as const),
    ],
    adds: hero_gems_add,
  },
  {
    label: 'gem_title',
    tables: ['GEM_TITLE_LV', 'GEM_TITLE_ADVANCE'],
    // The title works on the finished gem sum. hero_gems_add remembers it by the identity of side
    // and hero, so whichever of the two entries runs first pays for it. This holds only while both
    // get the same objects: a copied hero is summed anew, and a gem changed after the first call
    // goes unnoticed.
    adds: (hero, side) => hero.gem_title && title_add(hero.gem_title, hero_gems_add(hero, side)),
  },
  {
    label: 'gem_master',
    tables: ['EQUIPGEMACHV'],
    // master_attr also returns the counts it judged by; only `prop` holds attributes. `mid` is
    // needed because the achievement rows are chosen by the type of the hero.
    adds: (hero, side) => master_attr(gems_of(hero, side), hero.mid).prop,
  },
  {
    label: 'keepsake',
    tables: ['KEEPSAKE', 'KEEPSAKE_ADVANCE'],
    // Only the keepsake that belongs to this hero, and only the first one found. What keepsakes
    // give to all heroes is in the entry of the same label in SIDE_SOURCES.
    adds: ({ mid }, { keepsake }) => keepsake_add(keepsake?.find(({ hero_id }) => Number(hero_id) === mid)),
  },
  {
    label: 'nine_words',
    tables: ['JIUZIADD', 'JIUZIKAIQI', 'JIUZIKAIQI2'],
    // Skipped while the advance is 0 and no word has a value: [0, 0] stops here, [0, 3] goes on.
    // The advance is passed on one higher than it is stored, so 0 becomes 1.
    adds: ({ mid, nine_word = [], jiuzi_advance = 0 }) =>
      jiuzi_advance || nine_word.some(Boolean) ? get_hero_jiuzi2(jiuzi_advance + 1, nine_word, mid) : undefined,
  },
  {
    label: 'forms',
    tables: ['CSJX_STAR', 'CSJX_SKILL', 'CSJX_TYPE'],
    adds: ({ mid, csjx }) => sum_of(csjx, (form) => get_csjx_add(form, mid)),
  },
  {
    label: 'holiness',
    tables: ['HEROAWAKEHOLINESS'],
    // Goes through the same `csjx` as `forms`, so that holiness has its own line in the log.
    adds: ({ mid, csjx }) => sum_of(csjx, (form) => holiness_add(form, mid)),
  },
  { label: 'six_paths', tables: ['HEROLIUDAO', 'LDSQLEVEL', 'LDSQTH'], adds: six_paths_add },
  {
    label: 'heir_skills',
    tables: ['CCSKILLADD', 'CCGLORY', 'CCJJ'],
    adds: ({ mid }, { heir_skills }) => sum_of(heir_skills?.[mid], get_ccskill_add),
  },
  { label: 'lamps', tables: ['HERORAPTLEVEL'], adds: ({ rapt }) => sum_of(rapt, lamp_add) },
  { label: 'mayflies', tables: ['MAYFLYLEVEL', 'MAYFLYADVANCE'], adds: ({ mid }, side) => mayflies_add(side, mid) },
  {
    label: 'embodiment',
    tables: ['HUASHENFZ'],
    // Only the rows held by this hero; `embodiment_master` in SIDE_SOURCES judges the whole list
    // together.
    adds: ({ mid }, { epi_info }) => sum_of(held_by(epi_info, mid), hseng_add),
  },
  { label: 'formation', tables: FORMATION, adds: ({ mid }, { way_info }) => way_info && way_level_add(way_info, mid) },
  {
    label: 'combat_art',
    tables: ['ZHANFAMAIN', 'ZHANFALV', 'ZHANFATFSTAR'],
    // Each art held by the hero adds its own amounts and then those of its bond, which is given
    // the units that the side owns and not just this hero.
    adds: ({ mid }, { zf_infos, owned_units }) =>
      sum_of(held_by(zf_infos, mid), ({ id, level, talent_star }) =>
        add_to(get_zf_add(id, level, talent_star), art_bond_add(id, owned_units)),
      ),
  },
  { label: 'study', tables: [], adds: ({ mid }, { studies }) => studies?.[mid] },
  {
    label: 'contraption',
    tables: ['URGENTLV', 'URGENTTALENTSTAR', 'URGENTHL'],
    // The second argument is the whole list of the side, not the filtered one, so a piece can be
    // weighed against pieces that other heroes hold.
    adds: ({ mid }, { jq_infos }) => sum_of(held_by(jq_infos, mid), (piece) => contraption_add(piece, jq_infos)),
  },
]

/** What a side gives each of its heroes alike. It is summed once for all of them. */
export const SIDE_SOURCES: readonly Source<[side: Side]>[] = [
  { label: 'study', tables: ['NSF_UNLOCK'], adds: ({ studies }) => studies?.[ALL_HEROES] },
  { label: 'exceed', tables: ['HLCYBUFF'], adds: ({ exceed_levels }) => sum_of(exceed_levels, shared_exceed_add) },
  { label: 'speed', tables: ['SPEEDLV'], adds: ({ user_speed_level }) => speed_add(user_speed_level) },
  {
    label: 'star_map',
    tables: [],
    // The practice level counts only beside a map level; alone it adds nothing.
    adds: ({ star_map_level, star_map_practice_level }) =>
      star_map_level ? get_starmap_attr(star_map_level, star_map_practice_level) : undefined,
  },
  { label: 'customs', tables: ['TRAVELNATION'], adds: ({ travels }) => get_fw_add(travels) },
  { label: 'potions', tables: [], adds: ({ addition_buff }) => potions_add(addition_buff) },
  { label: 'skins', tables: SKINS, adds: ({ skins }) => sum_of(skins, (skin) => imageAttrAdd(skin, { all: true })) },
  { label: 'heirlooms', tables: ['CHUANCHENG'], adds: ({ heirloom }) => get_heirloom_add(heirloom) },
  { label: 'awakening_bonds', tables: ['AWAKEYWLEVEL'], adds: ({ yingwu }) => bonds_add(yingwu) },
  {
    label: 'looks',
    tables: ['TXNAME', 'SCENE'],
    // looks_add takes the values of `looks` but the keys of `ycfs`, both as ids in TXNAME. The two
    // are joined without removing repeats, so an id in both counts twice.
    adds: (side) => add_to(looks_add(side, 'hero_att'), places_add(side)),
  },
  {
    label: 'achievements',
    tables: ['ACHIEVEMENTADD'],
    adds: ({ achievement_lv }) => (achievement_lv ? achievement_add(achievement_lv) : undefined),
  },
  {
    label: 'cities',
    tables: ['CITYADD'],
    // The default makes a missing record equal to an empty one, and neither reaches cities_add.
    adds: ({ city_data = {} }) => (Object.keys(city_data).length ? cities_add(city_data) : undefined),
  },
  { label: 'mounts', tables: ['MOUNTLEVEL'], adds: ({ mount_info }) => sum_of(mount_info, mount_add) },
  {
    label: 'guild',
    tables: GUILD_TABLES,
    // `unionjx` maps a track to its level. guild_add walks the tracks 7 to 15 of HERO_TRACKS, so
    // other keys are ignored and a track without a level adds nothing. Of tracks 9, 12 and 13 only
    // the passive effects count.
    adds: ({ unionjx = {} }) => (Object.keys(unionjx).length ? guild_add(unionjx) : undefined),
  },
  { label: 'painting', tables: ['DANQINGLEVEL', 'DANQINGADD'], adds: (side) => painting_add(side) },
  {
    label: 'hive',
    tables: ['FENGCHAO', 'FCHAO_SKILL'],
    // A record alone is not enough: while its level is 0 it adds nothing. `banquet` below follows
    // the same rule.
    adds: ({ fchao_info }) => (fchao_info?.fchao_lv ? hive_add(fchao_info) : undefined),
  },
  {
    label: 'banquet',
    tables: ['GARDENSJ', 'GARDENEF'],
    adds: ({ hjjy_info }) => (hjjy_info?.level ? banquet_add(hjjy_info) : undefined),
  },
  {
    label: 'hero_wings',
    tables: ['WINGPMAIN', 'WINGPSTAR'],
    adds: ({ wings }) => (wings?.length ? hero_wings_add(wings) : undefined),
  },
  { label: 'treasures', tables: TREASURES, adds: ({ nobles }) => sum_of(nobles, treasure_stars_add) },
  {
    label: 'keepsake',
    tables: ['KEEPSAKE', 'KEEPSAKE_ADVANCE'],
    // Runs over every keepsake, whoever it belongs to, unlike the hero's entry of this label.
    adds: ({ keepsake }) => sum_of(keepsake, keepsake_talent_add),
  },
  {
    label: 'keepsake_master',
    tables: ['KEEPSAKE_ACHIEVEMENT'],
    // Judged by totals over all keepsakes: levels 10 and 20 with stars 2 and 3 are passed as 30
    // and 5. Only `prop` of the answer holds attributes.
    adds: ({ keepsake = [] }) =>
      keepsake_master_attr(
        total(keepsake, ({ level }) => level),
        total(keepsake, ({ star }) => star),
      ).prop,
  },
  { label: 'formation', tables: FORMATION, adds: ({ way_info }) => way_info && get_way_attr(way_info) },
  { label: 'formation_master', tables: FORMATION, adds: ({ all_way_info }) => way_attr(all_way_info).prop },
  { label: 'barriers', tables: ['BARRIERADVANCEE'], adds: ({ zhenfa_jjie }) => sum_of(zhenfa_jjie, barrier_add) },
  {
    label: 'assist_teams',
    tables: ['HEROSUPPORTADVANCE'],
    adds: ({ assist_teams }) => sum_of(assist_teams, assist_add),
  },
  { label: 'embodiment_master', tables: ['HUASHENTL'], adds: ({ epi_info }) => hseng_tling_attr(epi_info).prop },
  { label: 'fruits', tables: FRUITS, adds: ({ fruit_info }) => sum_of(fruit_info, (each) => get_fruit(each)?.hero) },
  {
    label: 'artifacts',
    tables: ['HEROARTIFACTMAIN', 'HEROARTIFACTLEVEL', 'HEROARTIFACTLEVELADD', 'HEROACTIFACTADVANCE'],
    // The results for all artifacts are joined into one list before `suffixed` makes a single sum
    // of it. As get_artifact_add is passed bare, flatMap also hands it the index as a second
    // argument, which matters if its parameters change.
    adds: ({ artifact_info }) => suffixed(all_of(artifact_info).flatMap(get_artifact_add)),
  },
  {
    label: 'joint_gear',
    tables: ['HJMAIN', 'HJLV', 'HJSTAR', 'HJYL', 'HJTALENTSTAR'],
    // Each piece adds two parts: one from its id, level, star and `yunling`, passed by position,
    // and one for its talent, which takes the whole record.
    adds: ({ hj_arr }) =>
      sum_of(hj_arr, (piece) =>
        add_to(get_hj_add(piece.id, piece.level, piece.star, piece.yunling), joint_talent_add(piece)),
      ),
  },
  {
    label: 'beasts',
    tables: ['UNREALBEAST', 'UNREALBEASTLEVEL', 'UNREALBEASTTALENTSTAR', 'UNREALBEASTADVANCE'],
    adds: ({ space_beast }) => sum_of(space_beast, unreal_beast_add),
  },
  {
    label: 'unreal_heroes',
    tables: ['UNREALHEROLV', 'UNREALHEROAD', 'UNREALBEASTHL'],
    adds: ({ unrealHeroData }) => unreal_heroes_add(unrealHeroData),
  },
  { label: 'pets', tables: ['CATMAIN', 'CATLEVEL'], adds: ({ pet_infos }) => sum_of(pet_infos, cal_pet_add) },
  {
    label: 'sacred',
    tables: ['SPACEWEAPONHALLOWSLV', 'SPACEWEAPONHALLOWSSHOW'],
    // The arrow passes on the record alone, because the second parameter is the kind, which the
    // spirits' entry sets to SPIRITS.
    adds: ({ space_shengqi }) => sum_of(space_shengqi, (each) => get_shengqi_add(each)),
  },
  {
    label: 'wing',
    tables: ['CLOTHSPACELEVEL', 'CLOTHSPACESKILL'],
    adds: ({ space_wing }) => wing_pve_add(space_wing),
  },
  { label: 'domain', tables: DOMAIN, adds: ({ shengyu }) => get_shengyu_add(shengyu) },
  { label: 'shared_domain', tables: SHARED_DOMAIN, adds: ({ zdshengyu }) => get_zdshengyu_add(zdshengyu) },
  {
    label: 'battle_clothes',
    tables: ['CLOTHINS', 'CUSTOMADVANCE', 'CLOTH_HX_LEVEL'],
    adds: ({ battleCloth }) => zd_cloth_add(battleCloth),
  },
  { label: 'officers', tables: OFFICERS, adds: ({ gj_info }) => get_jtuan_lv(gj_info) },
  { label: 'evil_army', tables: EVIL_ARMY, adds: ({ gj_info }) => get_evil_add(gj_info) },
  { label: 'guardians', tables: GUARDIANS, adds: ({ guard_info }) => guardians_add(guard_info) },
  { label: 'guardian_gear', tables: GUARDIAN_GEAR, adds: (side) => guardian_gear_add(side) },
]

/** What a spirit has beyond its kind and level. */
export const SPIRIT_SOURCES: readonly Source<[spirit: GrownSpirit, side: Side]>[] = [
  {
    label: 'star',
    tables: ['ELF', 'ELFSTARADD', 'ELF_STARADDRATIO'],
    // Heroes and spirits share StarAdd; the `type` option tells it that this unit is a spirit,
    // hence the other tables.
    adds: (spirit) => StarAdd(spirit, { type: SPIRITS }),
  },
  { label: 'passives', tables: ['ELFPASSIVE'], adds: passives_add },
  { label: 'talent_star', tables: ['ELFADVANCE'], adds: (spirit) => TalentStarAdd(spirit, { type: SPIRITS }) },
  { label: 'assistants', tables: [], adds: assistants_add },
  { label: 'mayflies', tables: ['MAYFLYLEVEL', 'MAYFLYADVANCE'], adds: (_, side) => mayflies_add(side) },
  { label: 'looks', tables: ['TXNAME'], adds: (_, side) => looks_add(side, 'elf_att') },
  { label: 'fates', tables: ['ELFFATE'], adds: spirit_fates_add },
  { label: 'supports', tables: ['ELFSUPPORTLEVEL'], adds: (_, { elf_supports }) => sum_of(elf_supports, support_add) },
  {
    label: 'spirit_weapon',
    tables: ['ELFWEAPONMAIN', 'ELFWEAPONLEVEL', 'ELFWEAPONTALENTSTAR'],
    // For these weapons `mid` holds the id of a spirit, so held_by is asked with `id`.
    adds: ({ id }, { yq_infos }) => sum_of(held_by(yq_infos, id), get_yq_add2),
  },
  {
    label: 'formation',
    tables: FORMATION,
    // The spirit itself is not looked at, so all spirits of a side gain alike. For heroes the same
    // function stands in SIDE_SOURCES, beside way_level_add for what depends on the hero.
    adds: (_, { way_info }) => way_info && get_way_attr(way_info, SPIRITS),
  },
  { label: 'fruits', tables: FRUITS, adds: (_, { fruit_info }) => sum_of(fruit_info, (each) => get_fruit(each)?.elf) },
  {
    label: 'unreal_heroes',
    tables: ['UNREALHEROLV', 'UNREALHEROAD', 'UNREALBEASTHL'],
    adds: (_, { unrealHeroData }) => unreal_heroes_add(unrealHeroData, SPIRITS),
  },
  {
    label: 'sacred',
    tables: ['SPACEWEAPONHALLOWSLV', 'SPACEWEAPONHALLOWSSHOW'],
    adds: (_, { space_shengqi }) => sum_of(space_shengqi, (each) => get_shengqi_add(each, SPIRITS)),
  },
  { label: 'domain', tables: DOMAIN, adds: (_, { shengyu }) => get_shengyu_add(shengyu, SPIRITS) },
  { label: 'shared_domain', tables: SHARED_DOMAIN, adds: (_, { zdshengyu }) => get_zdshengyu_add(zdshengyu, SPIRITS) },
  { label: 'officers', tables: OFFICERS, adds: (_, { gj_info }) => get_jtuan_lv(gj_info, SPIRITS) },
  { label: 'evil_army', tables: EVIL_ARMY, adds: (_, { gj_info }) => get_evil_add(gj_info) },
  { label: 'guardians', tables: GUARDIANS, adds: (_, { guard_info }) => guardians_add(guard_info) },
  { label: 'guardian_gear', tables: GUARDIAN_GEAR, adds: (_, side) => guardian_gear_add(side, SPIRITS) },
]

/** What a side gives its spirits in battle only. */
export const FIGHTING_SPIRIT_SOURCES: readonly Source<[side: Side]>[] = [
  { label: 'study', tables: [], adds: ({ studies }) => studies?.[ALL_SPIRITS] },
  { label: 'painting', tables: ['DANQINGLEVEL', 'DANQINGADD'], adds: (side) => painting_add(side, SPIRITS) },
  {
    label: 'suit_skills',
    tables: ['CLOTHSPACEADVANCE', 'CLOTH_SUIT_CONFIG'],
    // The keys join a suit and a slot with "_", and the values are the advances reached. An
    // advance of 0 is left out before any row is looked up.
    adds: ({ space_skilljj = {} }) =>
      sum_of(Object.entries(space_skilljj), ([skill, advance]) => {
        // "12_3" gives suit 12 and slot 3; a key without "_" leaves slot at 0. get_cloth_advance
        // takes the advance between the two, so the order here is not the order of its arguments.
        const [suit = 0, slot = 0] = skill.split('_').map(Number)
        return advance > 0 ? attributes(get_cloth_advance(suit, advance, slot)?.elf_advance_add) : undefined
      }),
  },
]

/** Every table that power is reckoned with, and those that the sides of a battle are made with. */
export const POWER_TABLES: readonly (keyof Rows)[] = [
  ...new Set([
    ...(['HERO', 'SKILLNEW', 'SKILLNEWGROUP', 'SOUL', 'SOULZLADD', 'ELFSUPPORTLEVEL'] as const),
    ...(['AWAKEYW', 'CSTL', 'SPACEWEAPONADD', 'SPACEWEAPONARTISAN'] as const),
    ...[HERO_SOURCES, SIDE_SOURCES, SPIRIT_SOURCES, FIGHTING_SPIRIT_SOURCES].flat().flatMap(({ tables }) => tables),
  ]),
]
