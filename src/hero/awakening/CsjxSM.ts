/*
 * Describes a form's holiness as a line of levels for FormLineUI to draw. The level is stored in
 * the form, but the cap comes from the keepsake star of one fixed hero, whichever hero is shown.
 * Beside the step stands a reset, which is asked for first.
 */
import { holiness_add } from '#core/battle/power/sources/awakening'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { HOLY_KEEPER, holiness_cap, holiness_ladder, holiness_rows } from '#hero/state/awakening/form_rules'
import { type FormLine, FormLineUI } from './FormLineUI'
import type { ShownForm } from './shown_form'

function reset({ id, shengM }: ShownForm['form']): void {
  const request = { t: OZ_NETS.CS_CSJX_SMCZ, id }
  // At level 0 there is nothing to reset, so a message floats and no request is made.
  if (shengM) Tools.ask_first(Lang.scfy129, request, { danger: true })
  else Tools.float(Lang.scfy132)
}

/** The holiness of a form. One hero's keepsake limits it. */
export class CsjxSM extends FormLineUI {
  static override readonly S_NAME: string = 'CsjxSM'

  protected line({ hero: { mid }, skin, form }: ShownForm): FormLine {
    const level = form.shengM ?? 0
    const star = retrv('XinWuProxy').get_hero_xinwu_info(HOLY_KEEPER)?.star ?? 0
    // The place in the list is the star: with caps of 0, 10 and 20 for stars 0 to 2, level 10
    // finds 20 at place 2, so star 2 is named as the next one needed.
    const next = OZ_COMMON.CSJX_SM_XW_LV.findIndex((cap) => cap > level)
    return {
      level,
      ladder: holiness_ladder(skin),
      cap: holiness_cap(star),
      effects: holiness_rows(skin),
      held: Tools.format(Lang.scfy128, next),
      // The form is copied with another level, so the record itself stays unchanged.
      adds: (shengM) => holiness_add({ ...form, shengM }, mid),
      activate: { t: OZ_NETS.CS_CSJX_SMSJ, id: form.id ?? 0, level: 1 },
      pick: (c_max) =>
        Tools.pop_view('CsjxSMSJConfirmAlert', {
          id: form.id ?? 0,
          level,
          mid,
          type: skin.type,
          c_max,
        }),
      short: level ? Lang.scfy125 : Lang.scfy126,
      beside: { label: Lang.sunvo03, dimmed: !level, act: () => reset(form) },
    }
  }
}
