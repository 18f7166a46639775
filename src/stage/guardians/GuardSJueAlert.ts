/*
 * Shows one secret skill of a guardian beast in a popup with two tabs, one for its levels and one
 * for its advances. Each drawing reads the skill row and the beast's record afresh, then lets the
 * open tab supply a comparison of now and next together with the step that leads there. The shared
 * parts, such as icon, title and description, are filled in before. Both tabs offer the same
 * reset, and a locked skill is held back by a gate laid over either step.
 */
import { LEVELS_AN_ADVANCE, secret_strength } from '#core/battle/guardian_secrets'
import { attributes } from '#core/battle/power/sources/rules'
import { retrv } from '#core/facade/proxies'
import type { Ladder } from '#core/growth/ladder'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { attr_lines, type Comparison } from '#ui/growth/CompareUI'
import type { Step } from '#ui/growth/StepUI'
import { write_line } from '#ui/text/write_line'
import { after } from '#wardrobe/common/after'
import { skill_advances, skill_levels } from '../state/guardians/lines'
import skin from './GuardSJueAlert.skin.xml'
import { type Secret, secret_of, secret_text, teacher_of } from './ShenJueRender'

const LEVEL = 0

/** The next level at which the skill may advance. */
const next_advance = (level: number): number => (Math.floor(level / LEVELS_AN_ADVANCE) + 1) * LEVELS_AN_ADVANCE

/** A secret skill of a guardian beast, which she raises and lets advance. */
export class GuardSJueAlert extends popup(skin)<{ beast_id: number; secret_id: number }> {
  private get secret(): Secret | undefined {
    const { beast_id, secret_id } = this.adata
    // Undefined if the table has no such skill or the beast has no record; fresh_cview then leaves
    // the popup as it is.
    const skill = ApiTool.getAPINode('GUARDIAN_SKILL', { id: secret_id })
    const beast = retrv('TempleProxy').guard_infos[beast_id]
    return skill && beast && secret_of(skill, beast)
  }

  override init_view_by_type(): void {
    const data = Lang.guard_secret_tabs.map((txt: string, type: number) => ({ txt, type }))
    this.type_list.set_list({ data }, () => this.fresh_cview())
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { secret } = this
    if (!secret) return
    const { skill, level, advance, unlocked } = secret
    this.icon_p.source = `shenjue_${skill.id}_png`
    this.alert_title_t.text = skill.skill_name
    this.level_t.text = unlocked ? `${level}${Lang.ji} · ${Tools.format(Lang.train3, advance)}` : teacher_of(skill)
    write_line(this.desc_t, secret_text(secret))
    const [comparison, step] = Number(this.type_list.type) === LEVEL ? this.levels(secret) : this.advances(secret)
    this.compare.set_data(comparison)
    // The gate comes last in the spread, so for a locked skill it replaces the one that the
    // advances may have set. Its cap of 0 goes with the text that names the teacher.
    this.step.set_data({ ...step, ...(!unlocked && { gate: { cap: 0, text: teacher_of(skill) } }) })
  }

  private levels({ skill, level }: Secret): [Comparison, Step] {
    const ladder = skill_levels(skill)
    // The attributes of the skill grow in proportion to its level: a value of 5 in the row makes
    // 15 at level 3 and 20 at level 4. At level 0 each is 0.
    const at = (shown: number) =>
      Object.fromEntries(Object.entries(attributes(skill.add)).map(([key, value]) => [key, value * shown]))
    return [
      {
        of: skill.id,
        names: [`${level}${Lang.ji}`, after(ladder, level, (next) => `${next}${Lang.ji}`)],
        lines: attr_lines(at(level), after(ladder, level, at)),
      },
      {
        ladder,
        level,
        label: Lang.xinwu008,
        judge: 'server',
        goal: next_advance(level),
        beside: this.reset(level),
        request: () => ({ t: OZ_NETS.CS_GUARD_SJUE_SJ, ...this.adata }),
      },
    ]
  }

  private advances({ skill, level, advance }: Secret): [Comparison, Step] {
    const ladder: Ladder = skill_advances(skill)
    // Advance n needs n times LEVELS_AN_ADVANCE levels. From advance 2 that is three times the
    // constant, and below it the step gets a gate whose cap is the present advance.
    const needed = (advance + 1) * LEVELS_AN_ADVANCE
    const grade = (at: number): string => Tools.format(Lang.train3, at)
    // The level is held fixed, so the two strengths compared differ by the advance alone.
    const strength = (at: number): number => secret_strength(level, at)
    return [
      {
        of: `${skill.id}+`,
        names: [grade(advance), after(ladder, advance, grade)],
        lines: [{ name: Lang.guard_secret_strength, now: strength(advance), next: after(ladder, advance, strength) }],
      },
      {
        ladder,
        level: advance,
        unit: 'jie',
        label: Lang.guard_secret_tabs[1],
        judge: 'server',
        goal: advance + 1,
        ...(level < needed && {
          gate: { cap: advance, text: Tools.format(Lang.guard_secret_needs, needed), judge: 'server' },
        }),
        beside: this.reset(level),
        request: () => ({ t: OZ_NETS.CS_GUARD_SJUE_TP, ...this.adata }),
      },
    ]
  }

  /** Gives back all that the skill has cost, once she has agreed. */
  private reset(level: number): NonNullable<Step['beside']> {
    // At level 0 there is nothing to give back: the button is dimmed, and a tap brings a message
    // instead of the question.
    const request = { t: OZ_NETS.CS_GUARD_SJUE_CZ, ...this.adata }
    const act = () =>
      level ? Tools.ask_first(Lang.guard_secret_reset, request, { danger: true }) : Tools.float(Lang.zhenfa31)
    return { label: Lang.sunvo03, dimmed: !level, act }
  }
}
