/*
 * Adds the flower shop's wording and request to the general popup that asks for a number of
 * purchases. The offer comes in as `wished.param`, the chosen number as `c_n`; `buy` builds a
 * question from them and passes it on with the request.
 */
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { BuyAlertView } from '#ui/alerts/BuyAlertView'
import { colors } from '#ui/theme/colors'
import { lack_text } from '../state/garden'

/**
 * A `Talent` of 3 picks `SR`; 0 has no grade and takes the other wording.
 */
const TALENTS = ['N', 'R', 'SR', 'SSR', 'UR']
const FRAGMENT = 4

/** What the player gets for so many purchases, in words. */
function label_of(type: number, id: number, num: number): { question: string; label: string } {
  // `Object` turns a missing entry into an empty object, so both fields fall back to 0 instead of
  // throwing.
  const { Talent = 0, Category = 0 } = Object(Tools.get_item_info(type, id))
  const name = Tools.get_item_name(type, id)
  if (Talent) return { question: Lang.xx018, label: `${TALENTS[Talent - 1]}-${name}` }
  return { question: Lang.xx019, label: `${Category === FRAGMENT ? `${Lang.xx020}-` : ''}${name} * ${num}` }
}

/** How many of a thing she buys for flowers. She is asked once more before she pays. */
export class YHYBuyAlertView extends BuyAlertView {
  static override readonly S_NAME = 'YHYBuyAlertView'

  protected override get lack(): string {
    return lack_text(Number(this.wished.param.ccy_id))
  }

  protected override buy(): void {
    const { id = 0, item, item_n = 1, type = itemtype.ITEM, price = 0, ccy_id = 0 } = this.wished.param
    // `c_n` counts purchases, not pieces: 3 purchases of 10 are announced as 30. The request below
    // carries the 3.
    const { question, label } = label_of(type, Number(item), this.c_n * item_n)
    const flower = Tools.get_item_name(itemtype.ITEM, Number(ccy_id))
    Tools.ask_first(
      Tools.setKeywordColor2(Tools.format(question, `{0${flower}0}`, `{0${price * this.c_n}0}`, `{1${label}1}`), [
        colors.vermilion,
        colors.green,
      ]),
      { t: OZ_NETS.CS_YHYUAN_BUY, id, num: this.c_n },
    )
  }
}
