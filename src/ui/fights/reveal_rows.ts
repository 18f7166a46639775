import type { List } from '#engine/kit/List'
import type { BasicUI } from '#ui/base/BasicUI'

type Owner = Pick<BasicUI, 'oz_tween' | 'oz_remove_tween'>

/** ms between two rows, and for all of them together at most. */
const APART = 320
const LONGEST = 4000
const FADE = 200

/**
 * Fills a list row after row, while its scroller follows; then calls `done`. Returns what shows the rest at once.
 * Another call for the same list takes the place of this one.
 */
export function reveal_rows<T>(view: Owner, list: List<T>, rows: readonly T[], done?: () => void): () => void {
  const { scroller } = list
  const apart = Math.min(APART, LONGEST / rows.length)
  const follow = (ms: number) => {
    if (!scroller) return
    view.oz_remove_tween(scroller)
    view.oz_tween(scroller).to({ scrollV: scroller.endV }, ms)
  }
  const add = (record: T, index: number) => {
    list.insert(index, record)
    const row = list.element(index)
    if (row) view.oz_tween(Object.assign(row, { alpha: 0 })).to({ alpha: 1 }, FADE)
    follow(apart)
  }
  let running = true
  const finish = () => {
    if (!running) return
    running = false
    view.oz_remove_tween(list)
    list.insert(list.data.length, ...rows.slice(list.data.length))
    follow(FADE)
    done?.()
  }
  view.oz_remove_tween(list)
  list.data = []
  const steps = view.oz_tween(list)
  for (const [index, record] of rows.entries()) steps.call(() => add(record, index)).wait(apart)
  steps.call(finish)
  return finish
}
