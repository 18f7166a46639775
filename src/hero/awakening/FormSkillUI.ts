/*
 * Shows one skill of a form and opens its two popups, one with its details and one for choosing a
 * higher level. The parent calls `set_show` with the form and the skill; both are kept, because
 * the buttons read them at the tap.
 */
import { reach } from '#core/growth/ladder'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { skill_cap, skill_ladder } from '#hero/state/awakening/form_rules'
import { widget } from '#ui/base/view'
import skin from './FormSkillUI.skin.xml'
import { form_level, type ShownForm, skill_icon, skill_name } from './shown_form'

/** A skill of a form: what it is, and the way to its next levels. */
export class FormSkillUI extends widget(skin) {
  private shown: ShownForm | undefined
  private skill = 1

  override pre_init(): void {
    this.oz_evter(this.detail_b, 'touchTap', () => {
      const { shown, skill } = this
      if (!shown) return
      const { hero, skin, form } = shown
      Tools.pop_view('CJSXSkillAlert', { ...form, skill, mid: hero.mid, form: skin.type, talent: skin.talent })
    })
    // A tap before the first `set_show` does nothing.
    this.oz_evter(this.up_b, 'touchTap', () => this.shown && this.level_up(this.shown))
  }

  set_show(shown: ShownForm, skill: number): void {
    this.shown = shown
    this.skill = skill
    // The parts of the layout are filled once they exist, while form and skill are stored at once.
    this.when_ready(() => {
      const { skin, form } = shown
      const level = form_level(form, skill)
      const cap = skill_cap(skin, form.star)
      this.icon_p.source = skill_icon(skin, skill)
      this.name_t.text = skill_name(skin, skill)
      this.level_t.text = `${level}${Lang.ji}`
      this.cap_t.text = Tools.format(Lang.awakening_skill_cap, cap)
      // The button is only dimmed, so that a tap can still tell why the skill goes no further.
      this.up_b.dimmed = level >= cap
    })
  }

  private level_up({ hero, skin, form }: ShownForm): void {
    const { skill } = this
    const level = form_level(form, skill)
    const cap = skill_cap(skin, form.star)
    const ladder = skill_ladder(skin, skill)
    // `reach` finds the highest level within the cap; the popup is given at least one level above
    // the present one, so level 7 with a reach of 7 still offers 8.
    const { level: c_max } = reach(ladder, level, { cap })
    // The top is tested first: there the cap is reached as well, and asking for another star would
    // mislead.
    if (level >= ladder.top) Tools.float(Lang.scfy127)
    else if (level >= cap) Tools.float(Lang.awakening_star_first)
    else
      Tools.pop_view('CsjxSJConfirmAlert', {
        id: form.id ?? 0,
        skill,
        level,
        mid: hero.mid,
        form: skin.type,
        c_max: Math.max(c_max, level + 1),
      })
  }
}
