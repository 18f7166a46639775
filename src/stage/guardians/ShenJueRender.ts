/*
 * Turns rows of GUARDIAN_SKILL into secrets of one beast and draws one of them as a list row.
 * secret_of joins the table row with the beast's own level and advance and with whether the skill
 * can be learnt, and secrets_of does so for the whole table and sorts the result. The row then
 * reads only that joined Secret, so it shows a change once it is handed new data.
 */
import { secret_effect, secret_strength } from '#core/battle/guardian_secrets'
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { write_line } from '#ui/text/write_line'
import { colors } from '#ui/theme/colors'
import type { GuardRecord } from '../state/guardians/records'
import skin from './ShenJueRender.skin.xml'

type Skill = Row<'GUARDIAN_SKILL'>

const BY_HERO = 1

export interface Secret {
  id: number
  skill: Skill
  level: number
  advance: number
  unlocked: boolean
}

/** A hero, or somebody of a blood line, teaches it. */
function is_unlocked({ unlock_type, hero_id, blood_id }: Skill): boolean {
  // Any unlock_type other than BY_HERO is taken as a blood line, here and in teacher_of alike; a
  // third kind would need a branch in both.
  const heroes = retrv('HeroProxy')
  return unlock_type === BY_HERO ? !!heroes.get_hero_by_mid(hero_id) : !!heroes.check_scxt_has(blood_id)
}

/** Who teaches it. */
export const teacher_of = ({ unlock_type, hero_id, blood_id }: Skill): string =>
  unlock_type === BY_HERO
    ? Tools.format(Lang.guard_secret_hero, get_hero(hero_id)?.hero_name)
    : Tools.format(Lang.guard_secret_blood, ApiTool.getAPINode('XUETONG', { wh: blood_id })?.name)

/**
 * A skill the beast has not begun has no key in either record, so it counts as level 0 and advance
 * 0.
 */
export const secret_of = (skill: Skill, { secret_level, secret_advance }: GuardRecord): Secret => ({
  id: skill.id,
  skill,
  level: secret_level[skill.id] ?? 0,
  advance: secret_advance[skill.id] ?? 0,
  unlocked: is_unlocked(skill),
})

/** Those that she can raise stand first, and the higher ones before the others. */
export const secrets_of = (beast: GuardRecord): Secret[] =>
  ApiTool.getAPI('GUARDIAN_SKILL')
    .map((skill) => secret_of(skill, beast))
    .toSorted((a, b) => Number(b.unlocked) - Number(a.unlocked) || b.id - a.id)

/** What it does at its level, or will do at the first. */
export function secret_text({ id, level, advance }: Secret): TextRun[] {
  // A strength of 0 has no effect to describe, so strength 1 is asked for instead.
  const { desc, strS } = secret_effect(id, secret_strength(level, advance) || 1)
  return Tools.setStrColor(desc, strS, [colors.red])
}

/** A secret skill of a guardian beast. */
export class ShenJueRender extends row(skin)<Secret> {
  override oz_dataChanged(): void {
    // Without data the row keeps what it last showed.
    if (!this.data) return
    const { skill, level, advance, unlocked } = this.data
    this.icon_p.source = `shenjue_${skill.id}_png`
    this.name_t.text = skill.skill_name
    write_line(this.state_t, unlocked ? secret_text(this.data) : teacher_of(skill))
    // An advance of 0 is dropped by the filter together with its separator: level 10 with advance
    // 0 shows the level alone, with advance 1 both parts joined by the dot.
    this.level_t.text = unlocked
      ? [`${level}${Lang.ji}`, advance && Tools.format(Lang.train3, advance)].filter(Boolean).join(' · ')
      : Lang.guardzb11
    oz_grayfy(this.icon_p, unlocked)
  }
}
