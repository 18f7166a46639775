/** How a skill that has worked is told. */
import { get_hz_equip } from '#core/battle/power/side'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { fz_skill } from '#core/names/palace'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { lookup } from '#core/tools/lookup'
import { pictures } from '#core/tools/pictures'
import { texts } from '#core/tools/texts'
import type { TextRun } from '#engine/text/look'
import { FzSkillTools } from '#palace/state/skill_texts'
import { colors } from '#ui/theme/colors'
import type { ScriptLine } from '../state/scripts/line'
import { type DialogueParam, result_of, type Subject, subject } from '../state/scripts/param'
import { coloured } from '../state/scripts/slots'

export interface Banner {
  head: string
  title: string
  words: TextRun[]
  /** The words say why there is nothing. */
  no_awards?: boolean
}

/**
 * Level 1 is ivory and level 5 gold; anything higher falls back to gold as well.
 */
const BY_LEVEL = [colors.ivory, colors.mint, colors.sky, colors.lilac, colors.gold]
const DAILY_MOST = 40

/**
 * With `||`, an avatar that is missing, 0 or not a number gives way to `mid`.
 */
const head_of = ({ avatar, mid = 0 }: Subject): string => pictures.get_mn_res(Number(avatar) || mid, 'tx')

/** How far the skill has come today, or what it brought. */
function tally({ skill_id, skill_info = {} }: ScriptLine, param: DialogueParam): string {
  const id = Number(skill_id)
  const { alreadyDrop, theValue, dropNum = 0, awards: [award] = [] } = skill_info
  const limit = FzSkillTools.zinv_limit_skill[id]
  const so_far = Number(alreadyDrop)
  if (limit && so_far > 0) {
    // With 3 dropped so far and a maximum of 10, the counts are the VIP level, 3 and 7.
    const counts = [retrv('GameProxy').user_vip, so_far, FzSkillTools.get_racial_max(limit) - so_far]
    if (id === fz_skill.zqdl) return texts.format(Lang.skill01, ...counts, ...Lang.skill02)
    return texts.format(Lang.skill03, ...counts, award && lookup.get_item_name(award.type ?? itemtype.ITEM, award.id))
  }
  if (id === fz_skill.bjz && theValue) return texts.format(Lang.cb005, theValue)
  if (id === fz_skill.ldmy) return texts.format(Lang.p0167, dropNum, DAILY_MOST)
  // The result may be a single value or a list, and wrapping and flattening takes the first entry
  // of either: both 120 and [120, 5] give 120. An object, 0 or nothing leaves the tally empty.
  const [value] = id === fz_skill.syea ? [result_of(param, id)?.[id]].flat() : []
  return value && typeof value !== 'object' ? texts.format(Lang.hg125, value) : ''
}

function child_skill(
  line: ScriptLine,
  param: DialogueParam,
  owner?: Pick<Subject, 'skill' | 'skill_level'>,
): TextRun[] {
  const id = Number(line.skill_id)
  // `skill` and `skill_level` run in parallel: with skills [7, 9] and levels [1, 3], id 9 has
  // level 3. Without an owner, or when the id is not in the list, the index is -1 and the level
  // becomes 1.
  const level = owner?.skill_level?.[owner.skill?.indexOf(id) ?? -1] || 1
  const { name = '', desc = '' } = ApiTool.getAPINode('ZINVSKILL', { id }) ?? {}
  // The description holds one text per level, split by `|`. A level beyond the last text shows the
  // last one, so `a|b` at level 3 gives b.
  const levels = desc.split('|')
  const more = tally(line, param)
  return [
    { text: `${Lang.avg2}：` },
    coloured(name, BY_LEVEL[level - 1] ?? colors.gold),
    { text: `\n${levels[level - 1] ?? levels.at(-1)}` },
    ...(more ? [coloured(`\n${more}`, colors.rose)] : []),
  ]
}

function racial_skill({ skill_id: id = 0, skill_info }: ScriptLine, consort: Subject): Banner {
  const { name = '', desc = '' } = ApiTool.getAPINode('RACIALSKILL', { id }) ?? {}
  const words = [{ text: `${Lang.avg3}：` }, coloured(name, colors.mint), { text: `\n${desc}` }]
  // The same array goes into this call and into the banner, so it must be built first, and any
  // change made to it there would be shown.
  const { force_desc } = FzSkillTools.get_racial_skill_info(id, skill_info, words)
  return { head: head_of(consort), title: Lang.avg3, words, no_awards: !!force_desc }
}

/** The skill of somebody who attends the consort's hero. */
function kin_skill(line: ScriptLine, param: DialogueParam): Banner {
  const { name = '', avatar = 0, flag = 1 } = param.heroBloodRelation ?? {}
  const attendants: readonly object[] = get_hz_equip(subject(param).mid ?? 0)
  // An attendant whose avatar is 0 matches by name alone; otherwise the avatar must agree too.
  // When nobody matches, `child_skill` falls back to level 1.
  const kin = attendants.find((one: Subject) => one.name === name && [0, Number(avatar)].includes(Number(one.avatar)))
  // `flag` counts from 1, hence the step down to the list's index.
  const whose = { text: `${texts.format(Lang.hg129, Lang.sx_type_yhy[Number(flag) - 1], name)}\n` }
  const words = [whose, ...child_skill(line, param, kin)]
  return { head: pictures.get_mn_res(avatar, 'tx'), title: Lang.avg_xuemai, words }
}

/**
 * Picks the banner by `skill_type`; any type but the two named ones is told as the consort's own
 * skill, with the level read from her lists.
 */
export function banner_of(line: ScriptLine, param: DialogueParam): Banner {
  const consort = subject(param)
  if (line.skill_type === 'zhuanshu') return racial_skill(line, consort)
  if (line.skill_type === 'xuemai') return kin_skill(line, param)
  return { head: head_of(consort), title: Lang.avg2, words: child_skill(line, param, consort) }
}

/** Some skills change what the player has, whether she reads of it or not. */
export function book_skill({ skill_type, skill_id, skill_info }: ScriptLine): void {
  // `banner_of` only builds text, so this has to be called separately for the skill to take
  // effect. Lines without a skill, and those of type `zhuanshu`, change nothing here.
  if (skill_type && skill_type !== 'zhuanshu') FzSkillTools.special_skill_handle(Number(skill_id), skill_info)
}
