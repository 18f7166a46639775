/*
 * Turns a step on the star map into a result with a title, a picture, the pair of names and the
 * lines from now to next. All values come in through adata, so the caller must hand over both sets
 * of attributes.
 */
import type { AttrObject } from '#core/battle/attr/keys'
import { Lang } from '#core/tables/Lang'
import { attr_lines } from '#ui/growth/CompareUI'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'

interface Raised {
  names: readonly [string, string]
  now: AttrObject
  next: AttrObject
}

/** The star map has a new star. */
export class PickStarMapSJAlert extends ResultAlert<Raised> {
  static override readonly S_NAME = 'PickStarMapSJAlert'

  protected result(): Result {
    const { names, now, next } = this.adata
    const picture = { source: 'thing-map_png', width: 260, height: 260 }
    return { title: Lang.starmap08, picture, names, lines: attr_lines(now, next) }
  }
}
