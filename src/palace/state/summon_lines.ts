/** What the skills of one summon among many have done, line by line. */
import { GREEN, RED } from '#core/names/colours'
import { itemtype } from '#core/names/items'
import type { Award } from '#core/names/messages/fields'
import type { SummonResult } from '#core/names/messages/palace'
import { OZ_ITEM } from '#core/names/named-items'
import { fz_skill } from '#core/names/palace'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { awards as award_tools } from '#core/tools/awards'
import { lookup } from '#core/tools/lookup'
import { racial } from '#core/tools/racial'
import { texts } from '#core/tools/texts'
import type { TextRun } from '#engine/text/look'
import { details_of, type SkillDetails, type SkillResult } from '#stage/state/scripts/param'
import type { ConsortRecord } from './records'
import { FzSkillTools } from './skill_texts'

/**
 * The words of one skill, whose line breaks lie inside the texts, and the awards that go with
 * them, possibly none.
 */
interface SkillLine {
  words: TextRun[]
  awards: readonly Award[]
}

/** Kinds of the parts of a `show_type`. */
const EXTRA_COST = 1
const ALWAYS_COUNTED = 6
const RARE_COUNTED = 7
const FRIENDSHIP = 8
const HOMEWORK = 9
/**
 * The highest Talent that still counts as common: is_rare asks for more, so 3 is rare and 2 is
 * not.
 */
const COMMON_TALENT = 2

const green = (text: string): TextRun => ({ text, style: { textColor: GREEN } })
const titled = (kind: string, name: string): TextRun[] => [{ text: Lang.yxd_yjzj_cf + kind }, green(`【${name}】`)]

/**
 * "&" joins the parts and "$" sets a kind apart from its param: "6$0&8" gives kind 6 with "0" and
 * kind 8 with an empty param. An empty show_type gives one part whose kind is NaN, which equals
 * none of the kinds above.
 */
const parts_of = (show_type: Cell): { kind: number; param: string }[] =>
  String(show_type)
    .split('&')
    .map((part) => ({ kind: Number.parseInt(part, 10), param: part.split('$')[1] ?? '' }))

/**
 * Each cost begins with its own line break, so the result can be put after any other words.
 */
const extra_costs = (show_type: Cell): TextRun[] =>
  parts_of(show_type)
    .flatMap(({ kind, param }) => (kind === EXTRA_COST ? award_tools.get_award(param) : []))
    .map(({ type, id, num }) => ({
      text: `\n${texts.format(Lang.yxd_yjzj_extracost, num, lookup.get_item_name(type, id))}`,
    }))

/** Nothing for a skill without a limit. */
function count_line(about: string, now: number, max: number, unit_of: number, is_racial: boolean): TextRun[] {
  // Written as a negation so that NaN, which comes from a count the server left out, also ends
  // here.
  if (!(now > 0 && max > 0)) return []
  const { desc1, desc2 } = FzSkillTools.get_skill_desc_str(unit_of, is_racial, true)
  // Red means that the limit is reached: 10 of 10 is red, 9 of 10 green.
  const count = { text: texts.format(desc1, now, max, desc2), style: { textColor: now >= max ? RED : GREEN } }
  return [{ text: `\n${about}` }, count]
}

/**
 * The words come from the first that applies: a forced text, the plain description when there are
 * no awards, or else the count with its extra costs. An id without a RACIALSKILL row makes no
 * line.
 */
function racial_line(id: string, info: SkillDetails): SkillLine[] {
  const skill = ApiTool.getAPINode('RACIALSKILL', { id })
  if (!skill) return []
  const { now, all, info: level, skilltype = 0, force_desc } = FzSkillTools.get_racial_skill_info(id, info)
  const title = titled(Lang.avg3, level?.title || skill.name)
  // A forced text wins even if the details carry awards, and those are then left out of the line.
  if (force_desc) return [{ words: [...title, { text: `\n${force_desc}` }], awards: [] }]
  if (!info.awards?.length) return [{ words: [...title, { text: `\n${level?.desc || skill.desc}` }], awards: [] }]
  const about = level ? FzSkillTools.parse_api_desc2(skilltype, level.hero_id || skill.mid, skill.desc2) : skill.desc2
  const words = [...title, ...count_line(about, now, all, skill.mid, true), ...extra_costs(skill.show_type)]
  return [{ words, awards: info.awards }]
}

/**
 * A thing without a HERO row has NaN for its Talent, and NaN is never greater, so it passes as
 * common.
 */
const is_rare = ({ id }: Award): boolean =>
  Number(id) === OZ_ITEM.smhpo || Number(ApiTool.getAPINode('HERO', { id })?.Talent) > COMMON_TALENT

function child_count(skill: Row<'ZINVSKILL'>, details: SkillDetails, awards: readonly Award[]): TextRun[] {
  const limit = FzSkillTools.zinv_limit_skill[skill.id]
  // alreadyDrop may be one value or a list whose first entry is the count; wrapping and flattening
  // reads both alike. dropNum steps in when there is none.
  const now = Number([details.alreadyDrop].flat()[0] ?? details.dropNum)
  // A skill without an entry among the limits gets 0, for which count_line shows nothing.
  const max = limit ? FzSkillTools.get_racial_max(limit) : 0
  // Kind 6 counts whatever was found. Kind 7 also needs a rare award and a count that is not
  // exactly the limit, so the tenth rare find of ten shows no count.
  const counts = parts_of(skill.show_type).some(
    ({ kind }) => kind === ALWAYS_COUNTED || (kind === RARE_COUNTED && awards.some(is_rare) && now !== max),
  )
  // The caption is the last piece of desc2: "a|b" gives "b", and a text without "|" is used whole.
  return counts ? count_line(skill.desc2.split('|').at(-1) ?? '', now, max, skill.id, false) : []
}

/** What a skill has done for somebody else. */
function news({ show_type }: Row<'ZINVSKILL'>, { user_name, feizi_name, finish_task_id: id }: SkillDetails): string {
  // Friendship is tried before homework and needs both names. The empty string at the end makes
  // child_line fall back to the skill's own description.
  const kinds = parts_of(show_type).map(({ kind }) => kind)
  if (kinds.includes(FRIENDSHIP) && user_name && feizi_name)
    return texts.format(Lang.yxd_yjzj_content[1], user_name, feizi_name)
  if (kinds.includes(HOMEWORK) && id)
    return texts.format(Lang.yxd_yjzj_content[0], ApiTool.getAPINode('MASTERTASK', { id })?.task)
  return ''
}

function child_line(result: SkillResult, kind: string, level: number): SkillLine[] {
  const skill = ApiTool.getAPINode('ZINVSKILL', { id: result.id })
  const details = details_of(result)
  if (!skill) return []
  const silver = { type: itemtype.YINBI, id: 0, shuliang: Number(details.theValue) }
  // Silver that the details report in theValue becomes an award after the listed ones, so it is
  // shown like them and is_rare looks at it too.
  const awards = [...(result.awards ?? []), ...(Number(details.itemType) === itemtype.YINBI ? [silver] : [])]
  const count = child_count(skill, details, awards)
  // The count takes the place of news and description; extra costs follow in either case.
  const told = count.length ? count : [{ text: `\n${news(skill, details) || skill.desc2}` }]
  const title = [...titled(kind, skill.name), { text: texts.format(Lang.summon_skill_level, level) }]
  return [{ words: [...title, ...told, ...extra_costs(skill.show_type)], awards }]
}

/** Seconds by which the wounded empress recovers sooner each time, unless the server names others. */
const RECOVERY = 1200

interface Recovery {
  seconds: number
  words: TextRun[]
}

/** By summon: how much sooner the wounded empress recovers by it. Each rise of the skill's count works once. */
export function recoveries(results: readonly SummonResult[]): (Recovery | undefined)[] {
  // Compared with the second entry of alreadyDrop, not with the first, which child_count reads.
  const most = Number(racial.get_racial_limit('zinvskill_mtgh2'))
  // The highest count told so far. It is carried from one summon to the next, so the results must
  // come in the order of their summons.
  let told = 0
  return results.map(({ skill = [], xm_skill = [] }) => {
    const worked = [...skill, ...xm_skill].find(({ id }) => Number(id) === fz_skill.mtgh)
    if (!worked) return undefined
    const { alreadyDrop, reduce_time } = details_of(worked)
    // A missing or unreadable entry becomes 0, which is never above told and so gives no recovery.
    const count = Number([alreadyDrop].flat()[1]) || 0
    // With a limit of 3, the counts 1, 1, 2, 4 give recoveries for the first and third summon: the
    // second repeats a count and the fourth is beyond the limit. The undefined entries keep each
    // place in line with its summon.
    if (count <= told || count > most) return undefined
    told = count
    // A reduce_time of 0 also falls back to 1200 seconds, which the text below tells as 20.
    const seconds = Number(reduce_time) || RECOVERY
    const text = texts.format(Lang.zskill01, seconds / 60, most, count, most - count)
    const name = ApiTool.getAPINode('ZINVSKILL', { id: worked.id })?.name ?? ''
    const style = { textColor: count === most ? RED : GREEN }
    return { seconds, words: [...titled(Lang.avg2, name), { text: `\n${text}`, style }] }
  })
}

type Skilled = Pick<ConsortRecord, 'skill' | 'skill_level'>
/**
 * skill and skill_level run in parallel: an id at place 2 takes the level at place 2. The id is
 * made a number because indexOf compares strictly. An unknown id, a missing person or a level of 0
 * all give 1.
 */
const level_of = (who: Partial<Skilled> | undefined, { id }: SkillResult): number =>
  who?.skill_level?.[who.skill?.indexOf(Number(id)) ?? -1] || 1

/** `attendant` is the one whose skills came with the consort's hero. */
export const skill_lines = (result: SummonResult, consort: Skilled, attendant?: Partial<Skilled>): SkillLine[] => [
  ...Object.entries(result.racial_skill ?? {}).flatMap(([id, info]) => racial_line(id, info)),
  ...(result.skill ?? []).flatMap((skill) => child_line(skill, Lang.avg2, level_of(consort, skill))),
  ...(result.xm_skill ?? []).flatMap((skill) => child_line(skill, Lang.avg_xuemai, level_of(attendant, skill))),
]
