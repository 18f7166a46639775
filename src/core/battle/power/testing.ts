/*
 * Builds a small world for tests of the power sums: table rows, and a hero, a gem and a side that
 * have something in each of many systems. small_tables puts the rows in place, so it has to run
 * before a sum that is meant to read them. The records find their rows by ids, levels and stars
 * that are written out in both places. Whoever changes a number in a row must therefore look for
 * its partner in full_gem, full_hero or full_side, or the sum may silently lose that part.
 */
import { set_table } from '#core/tables/testing'
import type { GrownHero, Side } from './records'
import { sum_attendants } from './sources/attendants'
import type { WornGem } from './sources/gems'
import { ALL_HEROES } from './sources/study'

/**
 * Counts from 1, as the ids, slots and types in the tables do: up_to(3) is [1, 2, 3].
 */
const up_to = (last: number): number[] => Array.from({ length: last }, (_, place) => place + 1)
/** One band from level 1: 100 health and 10 attack, then 10 and 1 a level. */
const STEP = '1#10|2#1'
/**
 * What the band gives at its own first level. STEP is added only for the levels after it, so level
 * 3 gives 100 + 2 * 10 = 120 health and 10 + 2 * 1 = 12 attack.
 */
const START = '1#100|2#10'
/**
 * Spread into many rows below, next to the id that each table needs. Most of the records stand at
 * level 3, so that both the sum and the step of the band count.
 */
const band = { level: 1, add: STEP, add_sum: START }
/**
 * For systems that serve heroes and spirits at once, with different numbers so that a mix-up
 * shows. At level 3 the spirits' part is 5 + 2 * 1 = 7 where the heroes' part is 120 and 12.
 */
const shared_band = { level: 1, hero_add: STEP, hero_add_sum: START, elf_add: '1#1', elf_add_sum: '1#5' }
/**
 * One reward for several achievement tables. It names its attribute by key, where the texts such
 * as STEP use ids.
 */
const reward = { att1: 'AD', value1: 7 }

/** A few rows for each late system, in the place of what the content has. */
export function small_tables(): void {
  // speed_add divides these by 100, so they are percents, and the two differ to tell battles
  // against players from those against monsters.
  set_table('SPEEDLV', [{ level: 0, pvp_add: 1, pve_add: 2 }])
  set_table('GHTRIALHEROALL', [{ level: 2, effect: 'AD#passive#0|30|0|0|0|999|0' }])
  set_table('HLCYBUFF', [{ level_advance: 1, att: '2#3', att1: '1#100' }])
  set_table('HEROFL', [
    { type: '1', level: 1, shouwang_add: 5000 },
    { type: '2', level: 1, anying_add: 200 },
  ])
  set_table('SOUL', [
    {
      id: 1,
      max_level: 3,
      attr: 'AD',
      EffectValue1: 8,
      GrowthValue1: 2,
      EffectValue2: 4,
      GrowthValue2: 0,
      way: 'basic',
    },
  ])
  // The three kinds have rows of the same shape, and each has a second table whose name ends in
  // BREAK, so one loop fills all six.
  for (const kind of ['HSHI', 'SOULICE', 'SOULHOLY'] as const) {
    set_table(kind, [{ id: 2, exp: 30, att1: '1#60', att2: '2#9' }])
    set_table(`${kind}BREAK`, [{ id: 1, att1: '1#5', att2: '' }])
  }
  // The band starts at level 0 with nothing: the title of full_hero at level 20 gives 20 * 0.5 =
  // 10 percent of the health that its gems give.
  set_table('GEM_TITLE_LV', [{ id: 1, level: 0, add: '1#0.5', add_sum: '1#0' }])
  // The id is the rank, so the rank 2 of full_hero finds this row and gets an AD_mul of 0.03.
  set_table('GEM_TITLE_ADVANCE', [{ id: 2, add: '2#3' }])
  set_table('HEROATTRADDEQUIP', [{ equip_id: 1, HP: 30, pvp: '2#5#1|3#4' }])
  set_table('HEROWEAPONJL', [{ type: 1, att: '1#1000' }])
  set_table('BLOOD_CHARM', [{ charm: 0, add: 2, add_sum: 0 }])
  // The attendant below has a charm of 100, which reaches both steps of type 1.
  set_table('SIDE_ATTR_ADD', [
    { type: 1, att_id: 3, charm: 80, value: 100 },
    { type: 1, att_id: 3, charm: 100, value: 200 },
    { type: 2, att_id: 3, charm: 100, value: 50 },
  ])
  set_table('LIHUISHINESTR', [{ star: 1, HP: 10 }])
  set_table('LIHUISHINETSTR', [{ star: 1, AD: 1 }])
  set_table('BAOJU', [{ id: 1, type: 1, quality: 3 }])
  // The treasure of full_side is at level 1, the start of the band, so get_baoju_add gives just
  // 100 health and 10 attack.
  set_table('BAOJUADD', [{ type: 1, quality: 3, ...band }])
  // One row feeds two bonuses: the add of 2 percent is for all heroes, the aura of 1 percent for
  // the one whom the holder attends.
  set_table('BAOJUSTAR', [{ quality: 3, star: 1, add: '1#2', aura: 1 }])
  set_table('SKIN', [{ id: 1, hero_id: 128, debris: 1, HP: 600, HP_ALL: 200 }])
  set_table('SKINLEVEL', [{ level: 2, Talent: 4, HP: '10|10|10', AD_PCT: 500, HP_ALL: 100 }])
  set_table('SKINADVANCE', [{ quality: 1, Talent: 4, AD: 5 }])
  set_table('SKINREFINE', [{ quality: 1, Talent: 4, HP_ALL_PCT: 50, AD_ALL_PCT: 50 }])

  // Each gem has its id as its type and place too. The split of qualities has to agree with the
  // one in full_gem, which writes it out again.
  set_table(
    'EQUIPGEM',
    up_to(5).map((id) => ({ id, type: id, type_place: id, quality: id < 3 ? 6 : 2 })),
  )
  // There are columns for places 3 to 5 only. Gems 1 and 2 are of quality 6, and the rows for that
  // quality are in GEMCSLV.
  set_table('EQUIPGEMLEVEL', [{ level: 3, att3: '1#50', att4: '2#5', att5: '3#5' }])
  set_table('GEMCSLV', [{ quality: 6, ...band }])
  set_table('GEMCSSTAR', [{ quality: 6, star: 2, add: 50 }])
  set_table('GEMCSRF', [{ quality: 6, ...band }])
  set_table(
    'GEMREFINE',
    up_to(5).map((type_place) => ({ type_place, level: 2, att: '3#4' })),
  )
  set_table(
    'GEMADVANCE',
    up_to(5).map((type) => ({ type, star: 1, att_add: '1#300' })),
  )
  // The id is the second half of the inlay names in full_gem, such as 1_101.
  set_table('EQUIPINLAY', [{ id: 101, HP: '0|0', AD: '10|7' }])
  set_table('EQUIPGEMINLAYREFINING', [{ level: 2, att: '2#1' }])
  set_table('WINGCSLEVEL', [{ quality: 6, ...band }])
  set_table('WINGLEVEL', [{ level: 2, att: '1#20', quality2_att: '1#5|2#2' }])
  // The order matters, since hero_wings takes the rows after a wing as its successors. Wing 6 in
  // full_side therefore also keeps wing 5 held, and that one counts with all 7 stars.
  set_table('WINGPMAIN', [
    { hero_id: 128, equip_gem_id: 5 },
    { hero_id: 128, equip_gem_id: 6 },
  ])
  // Wing 5 at star 7 has a row of its own and gives 70 attack. Wing 6 at star 2 has none, so
  // wing_gift falls back to the star alone and finds the first row: 20 health.
  set_table('WINGPSTAR', [
    { equip_gem: 0, star: 2, add: '1#20' },
    { equip_gem: 5, star: 7, add: '2#70' },
  ])
  set_table('EQUIPGEMSTAMPLEVEL', [{ level: 2, att: '4#3' }])
  // The rewards are the same for hero types 1 to 3, so a test may choose a hero of any of them.
  set_table(
    'EQUIPGEMACHV',
    up_to(3).flatMap((hero_type) => [
      { hero_type, type: 2, quality: 2, num: 5, ...reward },
      { hero_type, type: 2, quality: 6, num: 3, ...reward },
      { hero_type, type: 3, gem_inlay: 20, ...reward },
    ]),
  )

  set_table('TXNAME', [{ id: 1, hero_att: '1#40', elf_att: '1#30' }])
  set_table('SCENE', [{ id: 1, add: '2#5' }])
  set_table('KEEPSAKE', [{ id: 1, hero: 128, addtype_1: '2|7|2', addtype_2: '1|10#20#40|0' }])
  set_table('KEEPSAKE_ACHIEVEMENT', [
    { type: 1, num: 10, PVE_DMG: 20, PVP_DMG: 1 },
    { type: 2, num: 4, PVE_DMG: 1, PVP_DMG: 30 },
  ])
  const word = { EffectType1: 'HP', EffectValue1: 10, GrowthValue1: 1 }
  // Makes 3 talents * 3 advance types * 9 words = 81 rows. The nine types match the nine entries
  // of nine_word in full_hero.
  set_table(
    'JIUZIADD',
    [1, 4, 5].flatMap((Talent) =>
      up_to(3).flatMap((advance_type) => up_to(9).map((type) => ({ Talent, advance_type, type, ...word }))),
    ),
  )
  set_table('JIUZIKAIQI', [
    { hero_id: 128, jiuzi: 1, leixing: 2, extra_add_type: 'AD', extra_add_num: 5 },
    { hero_id: 128, jiuzi: 2, leixing: 3, extra_add_type: 'AD', extra_add_num: 40 },
  ])
  set_table(
    'JIUZIKAIQI2',
    up_to(2).map((jiuzi) => ({ advance_type: 2, jiuzi, leixing: 3, extra_add_type: 'Dodge', extra_add_num: 3 })),
  )
  set_table(
    'HEROAWAKEHOLINESS',
    up_to(3).map((hero_type) => ({ hero_type, type: 1, talent: 5, ...band })),
  )
  set_table('HEROLIUDAO', [{ hero_id: 128, ...band }])
  set_table('LDSQLEVEL', [{ hero_awake_hallows_id: 1, ...band, padd: '2#5#1' }])
  set_table('LDSQTH', [{ id: 1, add: '3#9' }])
  set_table('AWAKEYWLEVEL', [{ yingwu_id: 1, ...band, padd: '1#5#1' }])
  set_table('CCSKILLADD', [{ level: 2, att: START }])
  set_table('CCGLORY', [{ id: 1, add: 10 }])
  set_table('HERORAPTLEVEL', [{ talent: 4, ...band }])
  // The hero_id here is that of the mayfly, 104, as mayflyData names it, and not that of the hero
  // who has it.
  set_table('MAYFLYLEVEL', [{ hero_id: 104, ...shared_band }])
  set_table('MAYFLYADVANCE', [{ id: 1, add: 10 }])
  set_table(
    'CCJJ',
    up_to(2).map((id) => ({ id, add: 20 })),
  )
  set_table('HUASHENFZ', [{ id: 1, quality: 3, att: STEP }])
  set_table('HUASHENTL', [
    { type: 1, level: 2, ...reward },
    { type: 2, quality: 4, num: 1, ...reward },
  ])

  set_table('WAR_LAYOUT', [
    { id: 1, quality: 3, quality1: 3, herotype1: '1|600|60', herotype2: '2|60|6', herotype3: '2|48|6' },
  ])
  // Six eyes, as many as the formation below has levels for; the sixth alone is of the other
  // att_type.
  set_table(
    'WAR_LAYOUT_EYE',
    up_to(6).map((id) => ({ id, att_type: id < 6 ? 1 : 2 })),
  )
  // Only the first and the sixth eye have a text, which leaves one example for each att_type.
  set_table('WAR_LAYOUT_EYELV', [{ level: 1, refining_add: 0.1, layout_eye1: '2#3', layout_eye6: '2#1000' }])
  set_table(
    'WAR_LAYOUT_ACHIEVEMENT',
    up_to(4).map((type) => ({ type, level: 1, num: 2, quality: 1, ...reward })),
  )
  set_table('REFINING', [{ quality: 3, level: 2, hero_add: '1#100' }])
  set_table('WAR_JUE_ADD', [{ type: 3, lv: 1, hero_att: '3#1', hero_att_sum: '3#10' }])

  // At level 3 the band gives 120 health and 12 attack. The talent star raises only the health, by
  // 50 percent to 180.
  set_table('URGENTLV', [{ urgent_id: 1, ...band }])
  set_table('URGENTTALENTSTAR', [{ urgent_id: 1, star: 1, add: '1#50' }])
  // Tiers of type 1 ask for the summed levels of all contraptions. A single one at level 3 just
  // reaches 3, so contraption_add puts 7 more attack on the 12.
  set_table('URGENTHL', [{ urgent_id: 1, type: 1, num: 3, add: '2#7' }])
  set_table('ZHANFAMAIN', [{ id: 1, hero_add: '', hero_id: '' }])
  set_table('ZHANFALV', [{ zhanfa_id: 1, ...band }])
  set_table('ZHANFATFSTAR', [{ zhanfa_id: 1, star: 1, add: '1#50#1|2#4|3#10#1' }])
  set_table('HJMAIN', [{ id: 1, quality: 3 }])
  set_table('HJLV', [{ heji_id: 1, lv: 1, add: STEP, add_sum: START }])
  set_table('HJSTAR', [{ heji_id: 1, star: 1, star_add: 20 }])
  set_table('HJYL', [{ yunling_quality: 3, level: 1, add: 5, add_sum: 25 }])
  set_table('FRUIT', [{ id: 1, level_type: 1 }])
  // Reached in two steps: the fruit's id leads to a level_type in FRUIT, and that with the level
  // to this row.
  set_table('FRUITLV', [{ level_type: 1, level: 2, hero_att_all: '1#100|12002#10|22003#50', elf_att: '1#9' }])
  set_table('HEROARTIFACTMAIN', [{ id: 1, add: '1#1000|1#2#1' }])
  set_table('HEROARTIFACTLEVEL', [{ artifact_id: 1, ...band }])
  // The artifact in full_side is at level 300, well past this threshold.
  set_table('HEROARTIFACTLEVELADD', [{ artifact_id: 1, level: 200, add: '1#3' }])
  set_table('HEROACTIFACTADVANCE', [{ artifact_id: 1, stage: 1, add: '3#8' }])

  set_table('CATMAIN', [{ id: 1, level_add: 10 }])
  set_table('CATLEVEL', [{ pet_id: 1, ...band }])
  set_table('CLOTHSPACELEVEL', [{ cloth_type: 1, level: 1, pve_add: '1#5', pve_add_sum: '1#5' }])
  set_table('UNREALBEAST', [{ id: 1, Talent: 4, Talent1: 4, star_add: '100@150' }])
  set_table('UNREALBEASTLEVEL', [{ unreal_beast_id: 1, ...band }])
  set_table('UNREALBEASTTALENTSTAR', [{ talent: 4, star: 1, add: '1#10' }])
  set_table('UNREALBEASTHL', [{ type: 3, value: '3', effect: '50' }])
  set_table('UNREALBEASTADVANCE', [{ Talent1: 4, level: 1, hl_add: START }])
  set_table('UNREALHEROLV', [{ hero_id: 1, ...band }])
  set_table('UNREALHEROAD', [{ unreal_hero: 1, level: 1, add: 50 }])
  set_table('SPACEWEAPONHALLOWSLV', [{ space_weapon_hallows_id: 1, ...shared_band }])
  // The id is the one that the skin text of full_side's space_shengqi ends in.
  set_table('SPACEWEAPONHALLOWSSHOW', [{ id: 4, show_hero_add: '1#1', show_elf_add: '2#2' }])
  set_table('SPACESHENGYULEVEL', [shared_band])
  set_table('SPACESHENGYUADVANCE', [{ advance: 1, advance_add: 50 }])
  set_table('ZDSPACESHENGYULEVEL', [shared_band])
  set_table('ZDSPACESHENGYUADVANCE', [{ advance: 1, advance_add: 50 }])
  set_table('CLOTHINS', [{ level: 1, att: START }])
  set_table('CUSTOMADVANCE', [{ type: 1, att: '1#2500|3#2500' }])
  // The second row carries the cost on without a jump: 10 at level 1 and 2 for each of nine more
  // levels make 28 at level 10. It has no attributes, so levels used for sums should stay below
  // 10.
  set_table('CLOTH_HX_LEVEL', [
    { ...shared_band, battle_add: '23#5', battle_add_sum: '23#50', cost: '4#1#2', cost_sum: '4#1#10' },
    { level: 10, cost_sum: '4#1#28' },
  ])
  set_table('TRAINOFFICERS', [{ level_max: 1, add_hero: STEP, add_hero_sum: START }])
  set_table('TRAIN_MORALE', [{ level: 1, add: 25, add_sum: 25 }])
  set_table('HUANGYUARMYEVIL', [{ stage: 1, add: START }])
  // Two guards, because the tables after this are keyed by talent: the first has the same number
  // in both talent columns, the second has 4 and 5.
  set_table('GUARD', [
    { id: 1, Talent: 2, Talent2: 2 },
    { id: 2, Talent: 4, Talent2: 5 },
  ])
  // Without an id or talent in the row, one band serves both guards.
  set_table('GUARDLEVEL', [band])
  set_table('GUARDSTAR', [
    { Talent: 2, star: 3, guardian_att: '1#7' },
    { Talent: 4, star: 3, guardian_att: '1#7' },
  ])
  // The column is talent in small letters here but Talent in GUARD and GUARDSTAR. Keys are
  // case-sensitive, so the spelling has to stay.
  set_table('GUARDTFSTAR', [
    { talent: 2, Talent2: 2, star: 1, add: '2#9' },
    { talent: 4, Talent2: 5, star: 1, add: '2#9#1' },
  ])
  // Type 2 alone has a row, and color_lv2 is the only colour above 0 in full_side.
  set_table('GUARD_COLOR', [{ type: 2, lv: 1, att: STEP, att_sum: START }])
  set_table('GUARDCLOTH', [{ id: 1, quality: 1 }])
  set_table('GUARDCLOTHLV', [{ quality: 1, lv: 1, add: STEP, add_sum: START }])
}

/** A gem with all that a gem can have; the first two are of the sixth quality, the fifth is a wing. */
export const full_gem = (slot: number): WornGem => ({
  id: slot,
  equip_gem: slot,
  type: slot,
  quality: slot < 3 ? 6 : 2,
  level: 3,
  star: 2,
  suiji: '[[4,1.234]]',
  refine_level: 2,
  talent_star: 1,
  j_inlay: up_to(4).map((id) => `${id}_101`),
  ...(slot === 5 ? { wings_level: 2 } : { stamp_level: 2 }),
})

/** A hero who has grown in every line of its own. */
export const full_hero = (mid: number): GrownHero => ({
  mid,
  level: 120,
  quality: 12,
  star: 7,
  talent_star: 5,
  shine_star: 10,
  sw_level: 1,
  ay_level: 1,
  fy_skill: { 1: { level: 3 } },
  hshi: { 1: { level: 2, juexing: 1 } },
  gem_title: { level: 20, jinjie: 2 },
  soul_ice_frost: { 2: { level: 2 } },
  soul_holy: { 1: { level: 2 } },
  skills: [{ skill_id: 100 * mid + 3, skill_level: 1, skill_advance: 2, skill_awake: 1 }],
  level_mount: 1,
  practice: { 1: 10 },
  practice_refining: 1,
  exceed_level: 1,
  battle_image: '|1',
  equip_gem: up_to(5),
  nine_word: Array<number>(9).fill(6),
  jiuzi_advance: 1,
  csjx: [{ form: 1, star: 3, skill1: 4, skill2: 4, shengM: 3 }],
  rapt: [{ rapt_id: 1, level: 3, talent: 4 }],
  csld: 3,
  liudao_sacred: { hallows_id: 1, level: 3, unlock_image: 1 },
})

/**
 * Shared by all four places in full_side, so code under test must not change it.
 */
const attendant = { meili: 100, mainAttribute: 2, sideAttribute: '3_4' }

/** A side of these heroes that has something of every system. */
export function full_side(mids: readonly number[]): Side {
  // The same object is both the formation in use and the only one in the list of all, so the two
  // cannot drift apart.
  const formation = { way_id: 1, level: 5, refine_level: 2, eye: [1, 1, 1, 1, 1, 1], zhenjue_level: 3 }
  return {
    hero_arr: mids,
    exceed_levels: [1],
    skins: { 1: { image_id: 1, level: 2, advance: 1, refine: 1 } },
    gem_info: Object.fromEntries(up_to(5).map((slot) => [slot, full_gem(slot)])),
    wings: [{ mid: 128, equip_gem: 6, star: 2 }],
    inlay_zhenbao_info: { '1_101_5': { refine_level: 2 } },
    keepsake: mids.map((hero_id) => ({ keepsake_id: 1, hero_id, star: 3, level: 10 })),
    user_speed_level: 3,
    star_map_level: 30,
    star_map_practice_level: 1000,
    addition_buff: [{ type: 1 }],
    looks: [1],
    places: [1],
    heirloom: up_to(6).map((hl_id) => ({ hl_id, level: 2 })),
    travels: [{ nation_id: 1, num: 3 }],
    achievement_lv: 2,
    city_data: { 1: { 101: { level: 3, flower: 89_331 }, 102: { level: 1 } } },
    mount_info: [{ mount_id: 1, level: 2 }],
    unionjx: { 7: 2 },
    dqlv: 12,
    fchao_info: { fchao_lv: 2, sk_lv: 1 },
    hjjy_info: { level: 2, star: 1 },
    studies: { [ALL_HEROES]: { HP: 5 }, 120: { AD: 3 } },
    nobles: [{ noble: 1, level: 1, star: 1 }],
    yingwu: [{ yw_id: 1, level: 3 }],
    ycfs: { 1: 0 },
    heir_skills: Object.fromEntries(mids.map((mid) => [mid, [{ level: 2, shine: 1, advance: 2 }]])),
    mayflyData: mids.map((mid) => ({ mayfly_mid: 104, mid, level: 3, advance: 1 })),
    epi_info: mids.map((mid) => ({ mid, epitome_id: 1, epitome_level: 2 })),
    way_info: formation,
    all_way_info: [formation],
    zhenfa_jjie: [{ en_id: 1, en_level: 1 }],
    assist_teams: [{ assist_team_id: 1, level: 1 }],
    fruit_info: [{ fruit_id: 1, fruit_level: 2 }],
    artifact_info: [{ artifact_id: 1, level: 300, ds_level: 1 }],
    jq_infos: mids.map((mid) => ({ mid, id: 1, level: 3, talent_star: 1 })),
    zf_infos: mids.map((mid) => ({ mid, id: 1, level: 3, talent_star: 1 })),
    hj_arr: [{ id: 1, level: 3, star: 1, yunling: 2 }],
    pet_infos: [{ pet_id: 1, level: 3 }],
    space_beast: [{ unreal_beast_id: 1, hl_advance: 1 }],
    unrealHeroData: [{ hero_id: 1, level: 3, advance: 1 }],
    space_shengqi: [{ sacred_id: 1, level: 3, skin: '|4' }],
    space_wing: 3,
    shengyu: { level: 3 },
    zdshengyu: { level: 3 },
    battleCloth: { level: 1, huoxin_level: 3 },
    gj_info: { gj_level: 3, morale_lv: 2, evil: 1 },
    guard_info: [{ id: 1, level: 3, star: 3, talent_star: 1, is_assist: 1, color_lv1: 0, color_lv2: 3, color_lv3: 0 }],
    beast_cloth_info: [{ cloth_id: 1, beast_id: 1, level: 3 }],
    // The second function tells which treasure an attendant holds. Here none holds one, so
    // treasures come in only through nobles.
    attendants_of: () => sum_attendants([attendant, attendant, attendant, attendant], () => undefined),
  }
}
