/** What a control says of its price, held against what a tap on it takes. */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Button } from '#engine/kit/Button'
import { AlertView } from '#ui/base/AlertView'
import { around, words } from '../member/screen'

const PAID_WITH = [itemtype.YINBI, itemtype.YBAO, itemtype.ZIJIN] as const

/** What she has of each, as the page knows. */
export const purse = (): number[] => PAID_WITH.map((kind) => retrv('DataProxy').get_currency(kind) ?? 0)

/** Does a button, or the question that it answers, say that it costs nothing? */
export function says_free(node: DisplayNode): boolean {
  if (!(node instanceof Button)) return false
  const question = around(node).find((outer) => outer instanceof AlertView)
  const said = question ? words(question) : ''
  const is_asked_for_nothing = PAID_WITH.some((kind) =>
    new RegExp(`(^|[^\\d.,])0${Tools.get_item_name(kind, 0)}`).test(said),
  )
  return (
    is_asked_for_nothing ||
    words(node)
      .split(' ')
      .some((word) => ['0', Lang.p0023, Lang.draw_free].includes(word))
  )
}

/** What has been taken since she had that. */
export function taken(before: readonly number[]): string[] {
  const after = purse()
  return PAID_WITH.flatMap((kind, place) => {
    const less = (before[place] ?? 0) - (after[place] ?? 0)
    return less > 0 ? `${less} ${itemtype[kind]}` : []
  })
}
