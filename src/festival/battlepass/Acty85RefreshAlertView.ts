/*
 * Asks before a task of the week is replaced, with the price of the next replacement on the
 * button. The number already done picks that price, and the id in adata names the task that goes.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { shop_type } from '#core/names/player'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { type AlertParam, AlertView } from '#ui/base/AlertView'
import { most_replacements, replacement } from '../state/battlepass/tasks'

/** Asks whether another task is to take the place of one. */
export class Acty85RefreshAlertView extends AlertView<{ id: number }> {
  static override readonly S_NAME = 'Acty85RefreshAlertView'

  protected override get wish(): AlertParam {
    const { refresh_num } = retrv('Acty85Proxy').shzl_task_info.week_info
    // No cost means the replacement is free: the button then says so, and what she owns is not
    // checked.
    const cost = replacement(refresh_num)?.cost
    const { type, id, num } = Tools.get_cost(cost)
    const [, question, , count, free] = Lang.acty85_refresh_tips
    // refresh_num counts those already done, so after 1 this one is announced as number 2.
    const nth = Tools.format(count, refresh_num + 1, most_replacements())
    return {
      param: `${question}\n${nth}`,
      setqueding: cost ? `${num}${Tools.get_item_name(type, id)}` : free,
      success: () => {
        if (cost && get_item_num(id, type) < num) Tools.open_shop_inquiry({ tab: shop_type.zjb, str: Lang.gold_short })
        else Tools.cs_data({ t: OZ_NETS.CS_SHZL_TASK_REFRESH, id: this.adata.id })
      },
    }
  }
}
