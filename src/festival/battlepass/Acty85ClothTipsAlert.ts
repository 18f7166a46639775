/*
 * Asks before the plain gift of the week is taken, naming what is in each of WEEK_GIFTS. One
 * answer leads to the tiers, the other takes the plain gift after all.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { name_things } from '#core/tools/things'
import { type AlertParam, AlertView } from '#ui/base/AlertView'
import { WEEK_GIFTS } from '../state/battlepass/pass'

/** Before she takes the plain gift of a week: a tier would bring a greater one. */
export class Acty85ClothTipsAlert extends AlertView<undefined> {
  static override readonly S_NAME = 'Acty85ClothTipsAlert'

  protected override get wish(): AlertParam {
    return {
      param: Lang.acty85_cloth_tips,
      tishi: Tools.format(Lang.pass_week_gifts, ...WEEK_GIFTS.map((gift) => name_things(Tools.get_award(gift)))),
      no_close: true,
      setqueding: Lang.pass_tiers,
      setquxiao: Lang.pass_plain_gift,
      success: () => Tools.scene_change('Acty85JinJieScreen'),
      // Declining is no mere closing: it sends the same request that Acty85Screen sends at once
      // when a tier is owned.
      cancel: () => Tools.cs_data({ t: OZ_NETS.CS_SHZL_TASK_LIBAO, act_id: retrv('Acty85Proxy').run }),
    }
  }
}
