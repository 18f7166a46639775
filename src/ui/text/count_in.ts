import { Lang } from '#core/tables/Lang'
import type { Label } from '#engine/text/Label'
import type { BasicUI } from '#ui/base/BasicUI'

/** ms for which each number stands. */
const BEAT = 700

/** Three, two, one, go: then it begins. */
export function count_in(view: Pick<BasicUI, 'oz_time'>, label: Label, begin: () => void, left = 3): void {
  label.text = left < 0 ? '' : left ? `${left}` : Lang.race_off
  if (left < 0) begin()
  else view.oz_time(() => count_in(view, label, begin, left - 1), view, BEAT)
}
