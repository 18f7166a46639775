/*
 * Turns the record of a player's year into what the pages of the review show. A chapter takes the
 * whole record and returns texts, pictures and clothes by component name, or undefined when it has
 * nothing to tell, which leaves its page out. CHAPTERS ties the chapters to the page numbers of
 * the table. The helpers at the top build the coloured text, and tables, proxies and the server's
 * time supply names and days that the record lacks. Nothing is stored or sent here.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { YearReview } from '#core/names/messages/festival'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { look_in } from '#core/tools/look_in'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { stage_number } from '#stage/state/stage_lines'
import { colors } from '#ui/theme/colors'

/** What one component of a page shows of her year. */
export interface Told {
  text?: TextRun[]
  /** A picture. */
  source?: string
  /** Somebody in her clothes. */
  look?: string
}

/** By component. */
type ToldPage = Readonly<Record<string, Told>>

const DAY = 86_400
const BIG = 34

/** A sentence with its values in it, those that matter large and red. */
const line = (text: string, ...values: Cell[]): TextRun[] =>
  Tools.setKeywordColor2(Tools.format(text, ...values), [colors.red], [BIG])

/**
 * Joins sentences with line breaks and skips those that are false or undefined. The break goes
 * before every entry except the one at index 0, so an optional sentence must not come first, or
 * the text would begin with an empty line.
 */
const lines = (...all: (TextRun[] | false | undefined)[]): TextRun[] =>
  all.flatMap((runs, i) => (runs ? [...(i ? [{ text: '\n' }] : []), ...runs] : []))

/** The sentences whose values are not 0. */
const counted = (texts: readonly string[], values: readonly (number | undefined)[]): TextRun[][] =>
  texts.flatMap((text, i) => (values[i] ? [line(text, values[i])] : []))

/**
 * Takes seconds, while Date wants milliseconds, and months count from 0 there. 1,700,000,000 gives
 * '2023', 11 and 14 in UTC; the day follows the time zone of the device.
 */
const date_of = (seconds: number): [year: string, month: number, day: number] => {
  const date = new Date(seconds * 1000)
  return [String(date.getFullYear()), date.getMonth() + 1, date.getDate()]
}

/** The game's own consorts are no heroes. */
const consort_name = (mid: number): string =>
  hero_name(mid) || (ApiTool.getAPINode('SYSFZINFO', { id: mid })?.feizi_name ?? '')

/** Somebody, why it is he, and his name. */
const portrait = (source: string, why: string, name: string): ToldPage => ({
  hero: { source },
  tag_l1: { text: [{ text: why }] },
  tag_l2: { text: [{ text: name }] },
})

/** Her best thing of a kind. */
const treasure = (type: itemtype, id: number, content: TextRun[]): ToldPage => ({
  icon: { source: Tools.get_item_res(type, id) },
  content_l: { text: content },
})

/**
 * The default covers a field that is absent, so an avatar without known clothes gets an empty
 * list.
 */
const ids_of = (worn: YearReview['now_clothes'] = []): number[] => worn.map(({ cloth_id }) => cloth_id)

/**
 * The keys of the result must be names of components on that page. Undefined means that the page
 * is left out, whereas an object with an empty text still makes a page.
 */
type Chapter = (year: YearReview) => ToldPage | undefined

const beginning: Chapter = ({ register_time, register_day }) => {
  const [to, majesty] = Lang.thirdYear_reviewP1_title
  return {
    name_l: { text: [{ text: `${to}${retrv('GameProxy').user_name}${majesty}` }] },
    content_l: { text: line(Lang.thirdYear_reviewP1, ...date_of(register_time), register_day) },
  }
}

/**
 * Without a closest consort, or when no name is found for the id, the portrait is dropped and the
 * sentences stay. The page itself comes even when all three counts are 0.
 */
const consorts: Chapter = ({ hero_num, special_hero_num, see_num, top_relation }) => {
  const name = top_relation && consort_name(top_relation)
  return {
    ...(name && portrait(Tools.get_mn_res(top_relation, 'dh'), Lang.thirdYear_reviewP2_tip, name)),
    content_l: { text: lines(...counted(Lang.thirdYear_reviewP2, [hero_num, special_hero_num, see_num])) },
  }
}

const awakening: Chapter = ({ user_awake: awake }) => {
  // When nobody is awakened the field can be an empty list, which has no num either, so this check
  // covers that as well as an absent field.
  if (!awake?.num) return undefined
  // When the record names nobody, the hero in maxzl_mid stands in for the portrait. If that is 0
  // too, the text stands alone.
  const mid = awake.msg?.mid || retrv('HeroProxy').maxzl_mid
  return {
    ...(mid && portrait(Tools.get_mn_res(mid, 'dh'), Lang.thirdYear_reviewP18_tip, hero_name(mid))),
    content_l: { text: line(Lang.thirdYear_reviewP18, awake.num, awake.total_star) },
  }
}

/**
 * The number of children decides about the page; a value in qingjia_num alone does not bring it.
 */
const children: Chapter = ({ child_num, qingjia_num }) =>
  child_num ? { content_l: { text: lines(...counted(Lang.thirdYear_reviewP3, [child_num, qingjia_num])) } } : undefined

const spirits: Chapter = ({ user_elf_num }) =>
  user_elf_num ? { content_l: { text: line(Lang.thirdYear_reviewP4, user_elf_num) } } : undefined

const campaigns: Chapter = ({ top_stage, top_stage_qz, jjc_rank, pjjc_rank }) => {
  // The table keeps the elite sentence last, but it is shown second, right after the normal
  // campaign. Changing the order of the table would put values into the wrong sentences.
  const [normal, arena, across, elite] = Lang.thirdYear_reviewP5
  const hard = stage_number(top_stage_qz)
  const ranks = counted([arena, across], [jjc_rank, pjjc_rank])
  return {
    content_l: { text: lines(line(normal, stage_number(top_stage)), ...(hard ? [line(elite, hard)] : []), ...ranks) },
  }
}

const trials: Chapter = ({ top_tower, xbsTopNum, wsfTopNum, ulMaxDamage }) => {
  // The opening has no value of its own, so it is split off before the others are matched with
  // their values by position. It is added again only when at least one feat remains.
  const [opening, ...texts] = Lang.thirdYear_reviewP14
  // The damage is scaled before the check. A 0 stays 0 and an absent value becomes NaN, and
  // counted drops both.
  const feats = counted(texts, [top_tower, xbsTopNum, wsfTopNum, ulMaxDamage * OZ_COMMON.WLM_DMG])
  return feats.length ? { content_l: { text: lines(line(opening), ...feats) } } : undefined
}

const space: Chapter = ({ skAllData: all }) => {
  if (!all) return undefined
  const { userSkClothes, userUnrealBeast, userHy, userSpaceWeapon, skNowClothes } = all
  const [clothes, beast, wings, weapon] = Lang.thirdYear_reviewP13
  // An empty list in place of a best thing has no num, so its sentence is dropped just as for an
  // absent one.
  const best = (text: string, one?: { num: number; name: string; level: number }) =>
    one?.num ? [line(text, one.num, one.name, one.level)] : []
  const told = [
    ...best(clothes, userSkClothes),
    ...best(beast, userUnrealBeast),
    ...(userHy?.level ? [line(wings, userHy.level)] : []),
    ...best(weapon, userSpaceWeapon),
  ]
  // Clothes worn in space are not enough for a page: one of the four sentences is needed. The
  // avatar wears skNowClothes, not the now_clothes of the other pages.
  return told.length
    ? { avatar: { look: look_in(ids_of(skNowClothes)) }, content_l: { text: lines(...told) } }
    : undefined
}

const clothes: Chapter = ({ total_cloth, now_clothes }) => {
  // The total is summed over all entries and comes before the first four in the first sentence;
  // the rest go into the second. [4,3,2,1,0,0] gives 10, 4, 3, 2, 1 and then 0, 0.
  const all = total_cloth.reduce((sum, num) => sum + num, 0)
  const [kinds, suits] = Lang.thirdYear_reviewP6
  return {
    avatar: { look: look_in(ids_of(now_clothes)) },
    content_l: { text: lines(line(kinds, all, ...total_cloth.slice(0, 4)), line(suits, ...total_cloth.slice(4))) },
  }
}

const school: Chapter = ({ master_num, graduate_num, stu_num, succ_graduate_stu }) => {
  // Four values meet five texts, so the fifth is never counted. It closes the page and is added by
  // hand once any of the others is there.
  const told = counted(Lang.thirdYear_reviewP8, [master_num, graduate_num, stu_num, succ_graduate_stu])
  return told.length ? { content_l: { text: lines(...told, line(Lang.thirdYear_reviewP8[4])) } } : undefined
}

const companion: Chapter = ({ cp_name = '', cp_time, cp_dress, now_clothes }) => {
  if (!cp_time) return undefined
  const [who, since] = Lang.thirdYear_reviewP11
  // Full days only: 36 hours together count as 1. The server's time is used, so a wrong clock on
  // the device does not change the number.
  const days = Math.floor((Tools.s_time - cp_time) / DAY)
  return {
    avatar: { look: look_in(ids_of(now_clothes)) },
    cp_avatar: { look: look_in(cp_dress) },
    content_l: { text: lines(line(who, cp_name), line(since, ...date_of(cp_time), days)) },
  }
}

const guardians: Chapter = ({ beast_data = [] }) => {
  // A beast without a row in the table is dropped here, so it is missing from the count and the
  // names as well.
  const kinds = beast_data.flatMap(({ beast_id: id }) => ApiTool.getAPINode('GUARD', { id }) ?? [])
  // Sorting happens in place with the highest Talent first. The names joined below therefore run
  // in the same order, and the icon shows the first of them. An empty list leaves no first, and
  // the page is left out.
  const [first] = kinds.sort((one, other) => other.Talent - one.Talent)
  if (!first) return undefined
  const [count, names, close] = Lang.thirdYear_reviewP12
  const all = kinds.map(({ name }) => name).join('、')
  return {
    icon: { source: `guard${first.id}_png` },
    content_l: { text: lines(line(count, kinds.length), line(names, all), line(close)) },
  }
}

/** How many things of a kind she has, and which is the best. */
const gear = (
  type: itemtype,
  [opening, text]: readonly [string, string, ...string[]],
  best?: { id: number; num: number },
) =>
  best?.id
    ? treasure(type, best.id, lines(line(opening), line(text, best.num, Tools.get_item_name(type, best.id))))
    : undefined

const joint: Chapter = ({ userHj: best }) => {
  if (!best?.id) return undefined
  const [opening, text, heroes] = Lang.thirdYear_reviewP16
  const row = ApiTool.getAPINode('HJAWAKE', { heji_id: best.id, condition_type: 1 })
  // The condition holds hero ids with bars between them, such as '12|34'. Ids for which no name is
  // found are filtered out.
  const who = String(row?.condition_val ?? '')
    .split('|')
    .map((mid) => hero_name(Number(mid)))
    .filter(Boolean)
  const told = [line(opening), line(text, best.num, Tools.get_item_name(itemtype.HJ, best.id))]
  // Without a single known hero the last entry is false, and lines leaves the sentence out
  // together with its break.
  return treasure(itemtype.HJ, best.id, lines(...told, who.length > 0 && line(heroes, who.join('、'))))
}

/** By page of the table. */
export const CHAPTERS: Readonly<Record<number, Chapter>> = {
  1: beginning,
  2: consorts,
  3: awakening,
  4: children,
  5: spirits,
  6: campaigns,
  7: trials,
  8: space,
  9: clothes,
  10: school,
  11: companion,
  12: guardians,
  // The server may send an empty list instead of a best thing. It has no id, so gear returns
  // undefined and the page is left out.
  13: ({ userJq }) => gear(itemtype.JQ, Lang.thirdYear_reviewP15, userJq),
  14: ({ user_zf_data }) => gear(itemtype.ZF, Lang.thirdYear_reviewP17, user_zf_data),
  15: joint,
}
