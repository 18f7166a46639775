/*
 * Collects what a player owns from the proxies into one Side, the record that the sums of heroes
 * and spirits read. get_team_info first asks HeroProxy for the lineup, then fills the members from
 * the other proxies; where a proxy is absent, its members are undefined or empty. Attendants are
 * not summed in advance: the side carries get_hero_xmgl, which resolves a hero's attendants and
 * their titles when a source asks. side_of decides whose side a sum gets, and an empty side that
 * is passed in still counts as given.
 */
import { find_proxy } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import { lingyao_team } from '#core/names/hero'
import { ApiTool } from '#core/tables/ApiTool'
import { lists } from '#core/tools/lists'
import type { Side, SumOptions } from './records'
import { type Attendant, type Attendants, sum_attendants } from './sources/attendants'
import type { Skin } from './sources/awakening'
import { can_call } from './sources/supports'
import { worn_wings } from './sources/wings'

/**
 * The part behind "_" in an entry of hz_equip: "12_2" is the consort with id 12, "12_1" the child.
 */
const CONSORT = '2'
const CHILD = '1'

/** The consorts and children who attend the player's hero. */
export function get_hz_equip(mid: Id): Attendant[] {
  const palace = find_proxy('PalaceProxy')
  // A value may be one entry or a list of them, so flat() levels both. An unknown hero gives no
  // entries.
  const entries = Object.values(find_proxy('HeroProxy')?.get_hero_by_mid(mid)?.hz_equip ?? {}).flat()
  return entries.flatMap((entry) => {
    const [id = '', kind] = String(entry).split('_')
    if (kind === CONSORT) return palace?.get_curr_mn_bymid(id) ?? []
    // An entry of another kind, or a child who is not found, becomes an empty list, which flatMap
    // drops.
    return (kind === CHILD && palace?.get_hz1_by_id(id)) || []
  })
}

export const get_hero_xmgl = (mid: Id): Attendants =>
  sum_attendants(get_hz_equip(mid), (attendant) => {
    // Titles count consorts from 1, while a consort's mid starts behind SC_MID_BASE: the mid
    // SC_MID_BASE + 7 looks for type 1 with zinv_id 7. A child is looked for by its own id under
    // type 2.
    const [type, id] = attendant.mid ? [1, Number(attendant.mid) - OZ_COMMON.SC_MID_BASE] : [2, Number(attendant.id)]
    return Object.values(find_proxy('PalaceProxy')?.bj_info ?? {}).find(
      (title) => Number(title.type) === type && Number(title.zinv_id) === id,
    )
  })

type Dressed = { battle_image: string } & Record<`skin_${'level' | 'advance' | 'refine'}`, Record<string, number>>

/** The unsealed skins of all these heroes, with their steps. One that can grow has taken the first of each track. */
export function unsealed_skins(heroes: readonly Dressed[]): Record<string, Skin> {
  const skins = keyed<Skin>()
  // Splitting an empty text gives one empty id, which the filter removes.
  for (const { battle_image, skin_level, skin_advance, skin_refine } of heroes)
    for (const id of battle_image.split('|').filter(Boolean)) {
      const least = ApiTool.getAPINode('SKIN', { id })?.debris ? 1 : 0
      // With || a recorded 0 is replaced as well as a missing step: a skin that has debris and a
      // level of 0 counts as level 1, one without debris stays at 0.
      const [level, advance, refine] = [skin_level, skin_advance, skin_refine].map((steps) => steps[id] || least)
      skins[id] = { image_id: id, level, advance, refine }
    }
  return skins
}

export interface LineupOptions {
  team_id?: Id
  /** Record ids of other heroes, as if she had saved them in the lineup. */
  team?: readonly Id[]
}

/** The player's side as it is now. All that her systems give to a sum comes in here. */
export function get_team_info({ team_id = lingyao_team.default, team }: LineupOptions = {}): Side {
  const heroes = find_proxy('HeroProxy')
  // Without HeroProxy there is no lineup to ask for, so the whole side stays empty.
  if (!heroes) return {}
  const add_mid = heroes.hero_arr
  // Holds record ids, not kinds. An id without a hero falls out of hero_arr but gives a 0 in
  // exceed_levels, so the two lists must not be paired by index.
  const lineup = heroes.fighters_of(team_id, team)
  const hall = find_proxy('CangJingGeProxy')
  const beasts = find_proxy('TempleProxy')?.guardian_side
  const retreat = find_proxy('GYuanProxy')
  // Order matters where a spread brings a member of the same name: the later one wins.
  return {
    hero_arr: lineup.heroes.flatMap((id) => heroes.heroes[id]?.mid ?? []),
    add_mid,
    exceed_levels: lineup.heroes.map((id) => heroes.heroes[id]?.exceed_level ?? 0),
    skins: unsealed_skins(add_mid),
    heirloom: heroes.heirloom,
    ...find_proxy('GameProxy')?.owned_for_power,
    travels: hall?.nation_tujian,
    achievement_lv: hall?.achievement_lv,
    dqlv: hall?.dqlv,
    city_data: heroes.city_data,
    mount_info: heroes.mount_info,
    unionjx: find_proxy('UnionProxy')?.track_levels,
    fchao_info: find_proxy('YhyProxy')?.fchao_info,
    hjjy_info: retreat && { level: retreat.jiuyan_lv, star: retreat.jiuyan_star },
    nobles: find_proxy('PalaceProxy')?.bj_info,
    user_speed_level: heroes.user_speed_level,
    star_map_level: find_proxy('PickStarProxy')?.star_map_level,
    star_map_practice_level: find_proxy('PickStarProxy')?.practice_level,
    addition_buff: [
      ...heroes.addition_stuff.map(({ type }) => ({ type })),
      ...(find_proxy('LueDuoProxy')?.strengthenings ?? []),
    ],
    owned_units: { 1: add_mid.map(({ mid }) => mid), 2: beasts?.guard_info.map(({ id }) => id) ?? [] },
    ...beasts,
    gj_info: find_proxy('HYProxy')?.gj_info,
    keepsake: find_proxy('XinWuProxy')?.xinwu_arr,
    yingwu: Object.entries(heroes.yw_data).map(([id, level]) => ({ yw_id: Number(id), level })),
    ycfs: heroes.all_ycfs,
    heir_skills: lists.arr2objarr(heroes.heir_skill_arr, 'mid'),
    mayflyData: heroes.mayfly_heros,
    epi_info: find_proxy('HuaShenProxy')?.epi_info,
    way_info: lineup.way,
    all_way_info: heroes.arr_info_id,
    zhenfa_jjie: Object.values(heroes.zhenfa_jjie),
    assist_teams: heroes.assist_team_info,
    jq_infos: heroes.jq_gear?.infos,
    jq_gz_relation: heroes.jq_gear?.relation,
    zf_infos: heroes.zf_gear?.infos,
    zf_gz_relation: heroes.zf_gear?.relation,
    fruit_info: heroes.fruit_info,
    artifact_info: heroes.artifact_info,
    hj_arr: heroes.hj_arr,
    gem_info: heroes.gem_info,
    wings: worn_wings(heroes.gem_info),
    inlay_zhenbao_info: heroes.inlay_zhenbao_info,
    yq_infos: find_proxy('LingYaoProxy')?.yq_infos,
    elf_supports: Object.values(find_proxy('LingYaoProxy')?.lingyaos ?? {}).filter(can_call),
    ...find_proxy('ClothesProxy')?.companions,
    ...find_proxy('ClothesProxy')?.space_side,
    dress: find_proxy('ClothesProxy')?.get_allcloth_sxadd(),
    battleCloth: find_proxy('ClothesProxy')?.zd_cloth,
    spaceweapon: find_proxy('ClothesProxy')?.get_easy_spaceweapon_by_id(lineup.weapon),
    studies: find_proxy('NSFProxy')?.studies,
    attendants_of: get_hero_xmgl,
    // Finds the proxy again at each call, so the answer is that of the moment when a source asks,
    // not of when the side was made.
    spirit_of: (id) => find_proxy('LingYaoProxy')?.get_elf_by_id(id),
  }
}

/** An opponent who brings no side has none: she never gets the player's. */
export const side_of = ({ team_info, enemy }: SumOptions): Side => team_info ?? (enemy ? {} : get_team_info())
