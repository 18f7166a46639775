import type { DisplayNode } from '#engine/display/DisplayNode'
import type { ProgressUI } from '#ui/controls/ProgressUI'
import type { Filling } from '../state/settlement'
import type { Owner, Step } from './Reveal'

/** ms for which the bar of a level that is left behind stays full. */
const FULL = 500

/** Lets a bar of experience grow. With a new level it fills, begins anew and shows its `mark`. */
export function fill_bar(owner: Owner, bar: ProgressUI, mark: DisplayNode, { before, now, levelled }: Filling): Step {
  let timer = 0
  const finish = (): void => {
    owner.oz_remove_time(timer)
    if (levelled) bar.slideDuration = 0
    bar.value = now
    mark.visible = levelled
  }
  const play = (): void => {
    bar.value = levelled ? bar.max : now
    if (levelled) timer = owner.oz_time(finish, owner, FULL)
  }
  bar.value = before
  mark.visible = false
  return { ms: 0, play, finish }
}
