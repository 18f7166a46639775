/*
 * Puts the result of a marriage proposal into one sentence with a matching picture. The first
 * award is the money, and its sign alone tells success from refusal; the awards after it are
 * listed as items.
 */
import { itemtype } from '#core/names/items'
import type { Award } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './YiQingView.skin.xml'

interface Proposal {
  /** The money that it brought or cost, then items. */
  awards: readonly Award[]
  name: string
  mli: number
}

/** What came of a marriage proposal. */
export class YiQingView extends popup(skin)<Proposal> {
  static override readonly oz_support = () => ['api.MEILIMAIN']

  override init_view_by_type(): void {
    const { awards, name, mli } = this.adata
    const [money, ...things] = awards
    // Missing or unreadable money counts as 0, and 0 reads as a refusal, since success needs an
    // amount above it.
    const amount = Number(money?.shuliang) || 0
    const sum = Math.abs(amount) + (Number(money?.type) === itemtype.YINBI ? Lang.ybi : Lang.ybao)
    const outcome = Tools.format(amount > 0 ? Lang.yqing01 : Lang.yqing02, name, sum)
    const items = things.map(({ type, id, shuliang }) => `{1${shuliang}1}${Lang.ge}${Tools.get_item_name(type, id)}`)
    // On success the last character of the outcome is cut and a comma put in its place, so that
    // the items continue the sentence.
    const opening = amount > 0 ? `${outcome.slice(0, -1)}，` : outcome + Lang.yx001
    const text = items.length ? `${opening}${items.join('，')}。` : outcome
    this.xren.source = amount > 0 ? 'thing-knot_png?dye:red' : 'thing-gift_png?dye:silver'
    this.desc_t.textFlow = Tools.setKeywordColor2(text, [Tools.num2color(mli), colors.brown])
  }
}
