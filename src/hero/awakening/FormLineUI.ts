/*
 * Draws a line of levels that a subclass describes, so that the subclass holds the rules and this
 * class the display. Each `fresh_pop` asks `line` for the description anew and passes it to the
 * labels, the gains, the step and the stages. The first tab shows the level with its step, the
 * other tab the stages.
 */
import type { AttrObject } from '#core/battle/attr/keys'
import type { Ladder } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { GainRender } from '#hero/common/GainRender'
import { widget } from '#ui/base/view'
import type { Step } from '#ui/growth/StepUI'
import skin from './FormLineUI.skin.xml'
import { form_gains, type ShownForm } from './shown_form'

export interface FormLine extends Pick<Step, 'beside' | 'short'> {
  ladder: Ladder
  /** 0 until it is activated. */
  level: number
  /**
   * The highest level allowed now, which may lie below the top of the ladder.
   */
  cap: number
  /** Why it goes no further than the cap. */
  held: string
  adds(level: number): AttrObject
  effects: readonly { level: number; skill_describe: string }[]
  activate: Request
  pick(highest: number): void
}

/** A line of levels that an awakened hero has. Before it is activated, it shows what its top would add. */
export abstract class FormLineUI extends widget(skin) {
  protected abstract line(shown: ShownForm): FormLine

  override pre_init(): void {
    this.attr_list.renderer = GainRender
  }

  fresh_pop(shown?: ShownForm): void {
    if (!shown) return
    const { ladder, level, cap, held, adds, effects, activate, pick, ...texts } = this.line(shown)
    const data = Lang.scfy118.map((txt: string, type: number) => ({ txt, type }))
    // The callback is set anew each time, so a choice redraws the form shown now and not an
    // earlier one.
    this.type_list.set_list({ data }, () => this.fresh_pop(shown))
    this.level_g.visible = Number(this.type_list.type) === 0
    this.stages.visible = !this.level_g.visible
    this.level_t.text = level ? `${Lang.scfy120}${level}` : Lang.scfy119[0]
    // The reason appears only where the cap is what stops the line: with a cap of 20 and a top of
    // 100, level 20 shows it, but level 100 under a cap of 100 does not.
    this.cap_t.text = level >= cap && level < ladder.top ? held : ''
    this.attr_list.data = level
      ? form_gains(adds(level), adds(Math.min(level + 1, ladder.top)))
      : form_gains(adds(ladder.top))
    // At level 0 the step activates the line and gets no `pick`, since spreading 0 adds nothing.
    this.step.set_data({
      ladder,
      level,
      request: () => activate,
      gate: { cap, text: held },
      label: Lang.scfy122[level ? 1 : 0],
      ...(level && { pick }),
      top: Lang.scfy127,
      counted: level > 0 && level < cap,
      ...texts,
    })
    this.stages.set_data({
      stages: effects.flatMap(({ level: at, skill_describe: text }) =>
        text ? { at, text, hint: `【${at}${Lang.ji}】` } : [],
      ),
      value: level,
      of: shown.form.id ?? 0,
    })
  }
}
