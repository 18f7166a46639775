/*
 * Builds the tiles of the collection pages. As a rule a table gives the rows and a proxy tells
 * what she owns, and each row becomes an entry with a picture, a quality and often a note, a
 * missing flag and an action for the tap. Nothing is kept between calls: a list shows the state of
 * the proxies at the time it is built, and has to be built again to show a change.
 */
import { prosperity_of } from '#core/battle/power/sources/cities'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Action } from '#ui/base/act'
import { go } from '#ui/base/ways'
import type { Collectible } from '../common/ChuanChengRender'
import { OWNED, type Progress, percent, SEEN } from '../state/hall/codex'

/**
 * A function and not a constant, so the proxy is looked up when a tile is built and not when the
 * module loads.
 */
const hall = () => retrv('CangJingGeProxy')
const BEST_LINE = 5
const PEOPLE = 3

/** How much of all groups together she has. */
export function whole(groups: Record<string, Progress>): number {
  const all = Object.values(groups)
  const sum = (count: (group: Progress) => number): number => all.reduce((total, each) => total + count(each), 0)
  // Counts are added up before the share is taken, so large groups weigh more: 1 of 2 and 0 of 8
  // make 1 of 10, not the mean of both shares.
  return percent(
    sum(({ have }) => have),
    sum(({ total }) => total),
  )
}

/** The heroes who have that form, or all of them for the plain one. */
export function heroes(form: number): Collectible[] {
  // For form 0 the list stays empty and is not consulted: the filter below then lets every row of
  // UnitType 'Hero' through.
  const awakened = form ? (ApiTool.getAPINodes('CSJX_SKILL', { type: form }) ?? []).map(({ hero_id }) => hero_id) : []
  const all = ApiTool.getAPI('HERO').filter(
    ({ id, UnitType }) => UnitType === 'Hero' && (!form || awakened.includes(id)),
  )
  // Those she has come first, since false counts as 0 and true as 1; quality, high to low, decides
  // only within each half. The sort works on the mapped array and leaves the table's order alone.
  return all
    .map(({ id, hero_name: name, Talent: quality }) => ({
      quality,
      picture: Tools.get_mn_res(id, 'tx'),
      name,
      missing: !retrv('HeroProxy').get_hero_by_mid(id),
      open: form ? () => show_form(id, form) : () => listen(id),
    }))
    .sort((a, b) => Number(a.missing) - Number(b.missing) || b.quality - a.quality)
}

const show_form = (mid: number, type: number): void =>
  go({ to: 'HeroCsjxScreen', enter: () => Tools.pop_view('HeroCsjxScreen', { show: 1, pop: 1, mid, type }) })

/** What that hero has to say. */
export function listen(mid: Id, type = ''): void {
  // Where the hero's entry is already held the popup opens at once. Otherwise only the request
  // goes out, and nothing is opened here.
  if (retrv('PalaceProxy').hero_sy_info[mid]) Tools.pop_view('TuJianShiCongAlert', { mid, type })
  else Tools.cs_data({ t: OZ_NETS.CS_SHICONG_SIYU, mid, type })
}

/**
 * The keys of the record are strings, hence Number(line) where a number is passed on. A line at 0%
 * is missing, one at 1% is not.
 */
export const blood_lines = (open: (line: number) => void): Collectible[] =>
  Object.entries(hall().feizi_tujian_info).map(([line, { jindu, weikan_arr }]) => ({
    quality: BEST_LINE,
    name: Tools.get_wh_name(line),
    note: `${jindu}%`,
    picture: Tools.get_zn_res(hall().get_xttx(Number(line)), 'tx'),
    missing: !jindu,
    tishi: weikan_arr.length > 0,
    open: () => open(Number(line)),
  }))

/** Shows the page of a portrait, which tells what others say of it. */
const portrait =
  (avatar: number): Action =>
  () => {
    hall().send_read()
    Tools.cs_data({ t: OZ_NETS.CS_TUJIAN_DETAIL, type: 1, avatar })
  }

/**
 * Note and missing flag both follow from standing: a portrait that is SEEN carries the
 * codex_growing note and is still missing, because only OWNED counts as had.
 */
export const portraits = (line: number): Collectible[] =>
  (ApiTool.getAPINodes('LIHUI', { whq_id: line }) ?? []).map(({ lihui_id: id, lihui_name: name }) => ({
    quality: PEOPLE,
    name,
    picture: Tools.get_zn_res(id, 'tx'),
    open: portrait(id),
    note: hall().standing(id) === SEEN ? Lang.codex_growing : '',
    missing: hall().standing(id) !== OWNED,
    tishi: !!hall().feizi_tujian_info[line]?.weikan_arr.includes(id),
  }))

/**
 * The type does two things here: it lifts the quality, so that type 2 gives 3 + 2 = 5, and it is
 * the key under which the unread ids are found.
 */
export const consorts = (): Collectible[] =>
  ApiTool.getAPI('SYSFZINFO').map(({ id, feizi_name: name, type }) => ({
    quality: PEOPLE + type,
    name,
    picture: Tools.get_mn_res(id, 'tx'),
    open: portrait(id),
    missing: hall().standing(id) !== OWNED,
    tishi: !!hall().sysfz_tujian[type]?.weikan_arr.includes(id),
  }))

/**
 * Keeps the order of in_gallery. While elf_tujian is not there, each spirit counts as missing.
 */
export const spirits = (): Collectible[] =>
  in_gallery().map(({ id, elf_name: name, Talent: quality }) => ({
    quality,
    name,
    picture: Tools.get_elf_res(id, 'tx'),
    open: () => Tools.pop_view('TuJianElfAlert', id),
    missing: !hall().elf_tujian?.[id],
    tishi: !!hall().elf_tujian_info[quality]?.weikan_arr.includes(id),
  }))

/** The rarest spirits first. */
export const in_gallery = () =>
  [...ApiTool.getAPI('ELF')].sort(
    (a, b) => b.Talent - a.Talent || b.shine - a.shine || b.InitialStars - a.InitialStars || b.id - a.id,
  )

export const treasures = (): Collectible[] =>
  ApiTool.getAPI('BAOJUTYPE').map(({ type, name, hero_equip_id }) => {
    // These are the table's rows of the type, not her possessions; have counts those of them found
    // in bj_info. Two of three give '2/3', and a single one is enough for the tile not to be
    // missing.
    const own = ApiTool.getAPINodes('BAOJU', { type }) ?? []
    const { bj_info } = retrv('PalaceProxy')
    const have = own.filter(({ id }) => bj_info[id]).length
    // The first row lends its quality to the whole type. A type without rows gets quality 1 and
    // the note '0/0'.
    return {
      quality: own[0]?.quality ?? 1,
      name,
      picture: Tools.get_item_res(itemtype.ITEM, hero_equip_id),
      note: `${have}/${own.length}`,
      missing: !have,
      open: () => go({ to: 'CangJingGeBJAlert', enter: () => Tools.pop_view('CangJingGeBJAlert', type) }),
    }
  })

/**
 * Their quality is that of their place in the list of journeys: nations far away are harder to reach. Where no table tells of a
 * nation's customs, it is taken to have as many as the first.
 */
export const nations = (): Collectible[] =>
  ApiTool.getAPI('TRAVELXZ').flatMap(({ id, nation: name }) => {
    const { nation_tujian_info: known, nation_tujian: visited } = hall()
    // The defaults fill in field by field, and all of them apply to a nation without an entry: if
    // the first nation has 3 customs, such a nation shows '0/3'.
    const { have = 0, total = known[1]?.total, weikan_arr = [] } = known[id] ?? {}
    // Without a total of its own or one to borrow, the nation gets no tile at all.
    if (!total) return []
    // Neighbours share a quality in pairs: ids 1 and 2 give 2, ids 3 and 4 give 3, id 5 gives 4.
    return {
      quality: 1 + Math.ceil(id / 2),
      name,
      picture: Tools.get_nation_res('circle', id),
      note: `${have}/${total}`,
      missing: !visited[id],
      tishi: weikan_arr.length > 0,
      open: () => Tools.pop_view('CangJingGeLGAlert', { id, name }),
    }
  })

/** Of each kind the best heirloom that she has, else the first. */
export function heirlooms(): Collectible[] {
  const { heirloom } = retrv('HeroProxy')
  // The set drops repeats and keeps the kinds in the order in which the table first names them.
  const kinds = [...new Set(ApiTool.getAPI('CHUANCHENG').map(({ type }) => type))]
  return kinds.flatMap((type) => {
    const all = ApiTool.getAPINodes('CHUANCHENG', { type }) ?? []
    // filter returns a new array, so the sort does not disturb all, whose first row is the
    // fallback on the next line. Among equal qualities the earlier row wins.
    const own = all.filter(({ id }) => heirloom[id]).sort((a, b) => b.quality - a.quality)
    const shown = own[0] ?? all[0]
    if (!shown) return []
    const { quality, name, equip_id, id } = shown
    // If own has a row, shown is its first one, so heirloom is sure to have an entry for this id.
    const note = own.length ? `${heirloom[id]?.level}${Lang.ji}` : ''
    return {
      quality,
      name,
      picture: Tools.get_item_res(itemtype.ITEM, equip_id),
      note,
      missing: !own.length,
      open: () => Tools.pop_view('CangJingGeCChengAlert', type),
    }
  })
}

/** What the pond, the ruins and the shrine have given her: her best of each kind, and whether there is a better one. */
const found = (quality: number, name: string, picture: string, record: number, best: number): Collectible => ({
  quality,
  name,
  picture,
  missing: !record,
  ...(record > 0 && { note: String(record), flag: record === best ? Lang.hall_best : undefined }),
})

export const fish = (): Collectible[] =>
  ApiTool.getAPI('FISHMONSTERTYPE').map(({ type, quality, name }) => {
    const lengths = (ApiTool.getAPINodes('FISHMONSTER', { type }) ?? []).map(({ length }) => length)
    const record = retrv('HeroProxy').fishing_data[type]?.max_length ?? 0
    // The 0 covers a type without rows, for which Math.max would otherwise give -Infinity. With no
    // catch the record is 0, and found then adds neither note nor flag, even if best is 0 as well.
    return found(quality, name, `fish${type}_big_png`, record, Math.max(0, ...lengths))
  })

/** The best that she has dug up of a kind, and the best that there is. */
export function antique_record(act_id: number, type: number): { record: number; best: number } {
  const all = (ApiTool.getAPINodes('KAOGUANTIQUE', { act_id, type }) ?? []).map(({ talent }) => talent)
  // Best is sought within one dig and type, while her record is looked up by type alone.
  return { record: retrv('HeroProxy').antique_data[type]?.max_talent ?? 0, best: Math.max(0, ...all) }
}

/** Of the dig in the ruins (533), or of the one in the shrine (543). */
export const antiques = (act_id: number, view: 'CangJingGeGDongAlert' | 'CangJingGeSWuAlert'): Collectible[] =>
  (ApiTool.getAPINodes('KAOGUANTIQUETYPE', { act_id }) ?? []).map(({ type, quality, name }) => {
    const { record, best } = antique_record(act_id, type)
    const open = () => Tools.pop_view(view, { type })
    // found knows nothing of views, so the action is added to its result here.
    return { ...found(quality, name, `antique${type}_big_png`, record, best), open }
  })

/**
 * These tiles have no action of their own, and the quality is the same for all of them.
 */
export const jigsaws = (): Collectible[] =>
  ApiTool.getAPI('PINTUSTAGE').map(({ id, name }) => ({
    quality: 6,
    name,
    picture: `jigsaw-${id}_png`,
    missing: !retrv('HeroProxy').picture_arr.includes(id),
  }))

/** Those that she has not built in are grey. */
export const cities = (): Collectible[] =>
  ApiTool.getAPI('CITYMAP').map((map) => {
    // A city she has not built in has no entry; its tile is then missing, and the spread below
    // adds no note.
    const city = retrv('HeroProxy').city_data[map.id]
    return {
      quality: map.quality,
      name: map.name,
      picture: `city${map.id}_png`,
      missing: !city,
      ...(city && { note: `${Lang.sh22} ${prosperity_of(city)}` }),
      open: () => Tools.pop_view('CangJingGeBuildAlert', map),
    }
  })

/**
 * sort works in place, so it is given a copy of the table's rows. Quality stops at 6 while the
 * order still follows the level: level 8 and level 7 both show 6, with 8 in front.
 */
export const clothes = (type: number): Collectible[] =>
  [...(ApiTool.getAPINodes('CLOTH', { type }) ?? [])]
    .sort((a, b) => b.level - a.level)
    .map(({ id, name, level }) => ({
      quality: Math.min(6, level),
      name,
      picture: Tools.get_item_res(itemtype.CLOTH, id),
      missing: !hall().cloth_tujian?.[id],
      open: () => Tools.pop_view('ClothDetailView', { id }),
    }))

/**
 * Types count from 1 and the names in Lang.fzlx from 0, hence the step back by one. A type without
 * progress shows 0%.
 */
export const slots_of_clothes = (open: (type: number) => void): Collectible[] =>
  [1, 2, 3, 4, 5, 6].map((type) => ({
    quality: type,
    name: Lang.fzlx[type - 1] ?? '',
    note: `${hall().cloth_tujian_info[type]?.jindu ?? 0}%`,
    picture: Tools.get_item_res(itemtype.CLOTH, ApiTool.getAPINode('CLOTH', { type })?.id),
    open: () => open(type),
  }))
