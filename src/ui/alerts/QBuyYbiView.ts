import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { AlertActions } from '#ui/base/AlertView'
import { amount_text } from '#ui/cells/amounts'
import { TYAlertView } from './TYAlertView'

/** So many purchases, the gold that each costs and the silver that each brings. */
interface Purchases extends AlertActions {
  param?: { n: number; jyb: number; yb: number }
}

/** Asks before silver is bought many times at once. */
export class QBuyYbiView extends TYAlertView {
  static override readonly S_NAME: string = 'QBuyYbiView'

  constructor({ param, ...actions }: Purchases = {}) {
    const { n = 0, jyb = 0, yb = 0 } = param ?? {}
    const text = Tools.format(Lang.quick_silver, n, amount_text(n * jyb), amount_text(n * yb))
    super({ ...actions, title: Lang.tytitle13, param: text })
  }
}
