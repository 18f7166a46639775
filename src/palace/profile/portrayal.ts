/** What the profile says of a consort or child. */
import { hz_zt } from '#core/names/palace'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { colors } from '#ui/theme/colors'
import { get_jiban_bymn } from '../state/bonds'
import { get_mili_id } from '../state/childhood'
import { birth_quality } from '../state/odds'
import { as_consort, full_name, is_child, is_small, LOWEST_RANK, mother_of, type Person } from '../state/records'

/** From this generation on, and in these lines, nobody has the line's skill. */
const THIN_BLOOD = 4
/**
 * These lines are turned away at every generation, unlike the others, which lose the skill only
 * from THIN_BLOOD on.
 */
const WITHOUT_SKILL = [9, 30]

const tinted = (text: string, textColor: number): TextRun => ({ text, style: { textColor } })
const plain = (text: string): TextRun[] => [{ text }]

/** A heading, and a line for each entry. */
export const section = (heading: string, lines: readonly (readonly TextRun[])[]): TextRun[] => [
  { text: heading, style: { textColor: colors.brown, size: 28 } },
  ...lines.flatMap((line) => [{ text: '\n' }, ...line]),
  { text: '\n\n' },
]

/**
 * A full name wins. Without one, a child with a non-zero paiwei gets that number in Chinese before
 * the word for its sex; anyone else gets the word alone.
 */
export const name_of = (who: Person): string =>
  full_name(who) ||
  (is_child(who) && Number(who.paiwei) ? Tools.num2chinese(Number(who.paiwei)) : '') +
    (who.sex === 1 ? Lang.hzs03 : Lang.hzs04)

export function description(who: Person): TextRun[] {
  const id = is_child(who) ? 0 : who.mid
  // Children ask for id 0, consorts for their own mid. A row found here replaces the composed text
  // below: the LIHUI content first, then the row's own text.
  const own = ApiTool.getAPINode('SYSFZINFO', { id })
  if (own) return plain(ApiTool.getAPINode('LIHUI', { lihui_id: id })?.content || own.text || '')
  const parent = mother_of(who)
  const clan =
    (!is_child(who) && (who.zongzu || who.chushen)) || (parent ? Tools.format(Lang.profile_house, parent) : Lang.zssj)
  const origin = [tinted(clan, colors.red), { text: Lang.hzs78 }]
  // The small ones stop at their origin, so looks, character and liking are not looked up for
  // them.
  if (is_small(who)) return [...origin, { text: `${Lang.hzs106}。` }]
  const looks = ApiTool.getAPINode('RONGMAO', { id: String(get_mili_id(who.meili)) })
  const character = ApiTool.getAPINode('XINGGE', { xingge_id: who.xingge })?.xingge ?? '???'
  const liking = ApiTool.getAPINode('XIHAO', { id: who.xihao })?.xihao
  // Empty parts are dropped before joining, so a missing liking leaves no stray comma. The
  // character falls back to '???' and thus has its place even without a row.
  const traits = [who.sex === 1 ? looks?.desc_2 : looks?.desc_1, Lang.hzs79 + character, liking && Lang.hzs80 + liking]
  return [...origin, { text: `${traits.filter(Boolean).join('，')}。` }]
}

function racial_row(who: Person) {
  const [line = 0, generation = 0] = who.daishu.split('_').map(Number)
  // A consort without a daishu, or one for whom check_hero gives 2, has a row under her own mid.
  // This must come first, or the check on the line would send her away with nothing.
  if (!is_child(who) && (!who.daishu || Tools.check_hero(who) === 2))
    return ApiTool.getAPINode('RACIALSKILL', { mid: who.mid })
  // Generation 3 still passes, generation 4 does not.
  if (!line || generation >= THIN_BLOOD || WITHOUT_SKILL.includes(line)) return undefined
  return ApiTool.getAPINode('RACIALSKILL', { daishu: line })
}

export function racial_lines(who: Person): TextRun[][] {
  const row = racial_row(who)
  if (!row) return [[tinted(Lang.wu, colors.softInk)]]
  // A step counts only if it has a description and its skill_type is the step asked for; the empty
  // array makes flatMap leave out the others, so the list may have gaps.
  const steps = [1, 2, 3].flatMap((step) => {
    const skill = Tools.get_racial_skill(row.id, step)
    return skill.desc && skill.skill_type === step ? skill : []
  })
  return [{ title: row.name, desc: row.desc }, ...steps].map(({ title, desc }) => [
    tinted(title, colors.red),
    { text: `：${desc}` },
  ])
}

/**
 * Gives two lines whatever the person has: an empty slot asks for skill 0, and without a row the
 * line says in soft ink that there is none, with other words for a child not yet adult.
 */
export const skill_lines = (who: Person): TextRun[][] =>
  [0, 1].map((slot) => {
    const row = ApiTool.getAPINode('ZINVSKILL', { id: who.skill[slot] ?? 0 })
    const level = who.skill_level[slot] || 1
    if (!row) return [tinted(is_child(who) && who.zhuangtai < hz_zt.adult ? Lang.hzs75 : Lang.wclwu, colors.softInk)]
    // The colour follows the level only where the row has main_attribute_add; other skills keep
    // the colour of level 1.
    const colour = Tools.get_skill_color(row.main_attribute_add ? level : 1)
    return [tinted(row.name, colour), { text: `：${Tools.get_skill_desc(row.desc, level)}` }]
  })

export function life_lines({ sex }: Person): TextRun[][] {
  const lines = Tools.get_jianjie(sex).map(({ data, jianjie }) => [{ text: `${data}　` }, ...jianjie])
  return lines.length ? lines : [[tinted(Lang.profile_no_events, colors.softInk)]]
}

/** Her rank, what the next one asks, and the odds of her children. */
export function promotion(who: Person): TextRun[] {
  const consort = as_consort(who)
  const { sex, pet } = consort
  // Ranks count downwards: from weifen 5 the next is 4. Without a weifen she starts from
  // LOWEST_RANK.
  const weifen = consort.weifen || LOWEST_RANK
  const [now, next] = [weifen, weifen - 1].map((rank) => Tools.get_mn_wf({ weifen: rank, sex }))
  // The bond row whose reward is the next rank tells the favour needed. Without such a row the
  // need is 0, and a favour of 0 or more is not marked red.
  const need = get_jiban_bymn(consort).find(({ reward }) => Number(reward) === weifen - 1)?.unlock_numb ?? 0
  const favour = [{ text: Lang.jf005 }, pet < need ? tinted(String(pet), colors.red) : { text: String(pet) }]
  // When no rank is found for weifen - 1, a single line with her present rank replaces the step,
  // the need and the favour.
  const step = next ? [plain(`${now} → ${next}`), plain(Lang.jf004 + need), favour] : [plain(`${now}　${Lang.jf007}`)]
  return [...section(Lang.hzs19[0], step), ...section(Lang.hzs19[2], [birth_quality(consort, true)])]
}
