/*
 * Shows a form's stars and what the next one would add, and offers the step to it. The attributes
 * are computed twice from copies of the form, at the present star and one above.
 */
import { get_csjx_add } from '#core/battle/power/sources/awakening'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { GainRender } from '#hero/common/GainRender'
import { form_stars } from '#hero/state/awakening/form_rules'
import { widget } from '#ui/base/view'
import skin from './CsjxXJ.skin.xml'
import { form_gains, type ShownForm } from './shown_form'

/** The stars of a form. */
export class CsjxXJ extends widget(skin) {
  override pre_init(): void {
    this.attr_list.renderer = GainRender
  }

  fresh_pop(shown?: ShownForm): void {
    if (!shown) return
    const { hero, skin, form } = shown
    const ladder = form_stars(skin)
    // Star 0 adds nothing, so the calculation is left out.
    const adds = (star: number) => (star ? get_csjx_add({ ...form, star }, hero.mid) : {})
    this.stars.init_multiui(Tools.get_cs_star(form.star, { type: skin.type, talent: skin.talent, total: ladder.top }))
    // At the top both sides use the same star: with a top of 5, star 5 is compared with itself.
    this.attr_list.data = form_gains(adds(form.star), adds(Math.min(form.star + 1, ladder.top)))
    this.step.set_data({
      ladder,
      level: form.star,
      // The message names no star, just the form.
      request: () => ({ t: OZ_NETS.CS_CSJX_STAR, id: form.id ?? 0 }),
      label: Lang.xinwu009,
      top: Lang.scfy127,
      judge: 'server',
      unit: 'star',
    })
  }
}
