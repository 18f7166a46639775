import { in_stock, is_told } from '#core/growth/cost'
import { Lang } from '#core/tables/Lang'
import type { AwardEntry } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { Group } from '#engine/display/Group'
import { Button } from '#engine/kit/Button'
import { HorizontalLayout } from '#engine/kit/layouts/HorizontalLayout'
import { Picture } from '#engine/pictures/Picture'
import { Label } from '#engine/text/Label'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { styled } from '#ui/theme/styled'

/** Prices have word units from here on. */
const SHORT = 1e5
/** On a button no higher than this, prices of more characters are written smaller. */
const SMALL = 64
const ROOMY = 5

/** A button that carries its price, in rose when she has less. */
export class PriceButton extends Button {
  private readonly tag = Object.assign(new Group(), { horizontalCenter: 0, verticalCenter: -4, touchChildren: false })
  private readonly coin = this.tag.addChild(new Picture())
  private readonly amount = this.tag.addChild(styled(new Label(), 'number'))

  /** So many of a thing, or words. `short` overrules her purse. */
  set_price(price: AwardEntry | string, short?: boolean): void {
    const words = typeof price === 'string' || !is_told(price)
    this.label = typeof price === 'string' ? price : words ? Lang.ware_exchange : ''
    this.tag.visible = !words
    this.price = words ? undefined : { coin: `${price.type} ${price.id}`, num: price.num }
    if (words) return
    const text = amount_text(price.num, SHORT)
    const [edge, size] = this.height > SMALL ? [50, 34] : text.length > ROOMY ? [32, 22] : [38, 26]
    this.coin.source = Tools.get_item_res(price.type, price.id)
    this.coin.width = edge
    this.coin.height = edge
    const textColor = (short ?? in_stock(price) < price.num) ? colors.rose : colors.ivory
    this.amount.text = text
    this.amount.size = size
    this.amount.textColor = textColor
  }

  protected override onSkin(): void {
    super.onSkin()
    this.tag.layout = Object.assign(new HorizontalLayout(), { gap: 6, verticalAlign: 'middle' })
    this.addChild(this.tag)
  }
}
