/*
 * Shows how a level and its percentage have risen. Whatever the caller leaves out is filled in:
 * levels from the PickStarProxy, percentages from practice_add.
 */
import { practice_add } from '#core/battle/power/sources/star_map'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'

interface Practised {
  title: string
  /** "jy": not the star map's but a garden's, with the values of its own. */
  mode?: 'jy'
  old_lv?: number
  new_lv?: number
  old_add?: number
  new_add?: number
}

/** Practice has strengthened something that gives a percentage. */
export class PickStarMapTipAlert extends ResultAlert<Practised> {
  static override readonly S_NAME = 'PickStarMapTipAlert'

  protected result(): Result {
    const { old_practice_level, practice_level } = retrv('PickStarProxy')
    const { title, mode, old_lv = old_practice_level, new_lv = practice_level, ...add } = this.adata
    // These defaults build on the levels settled one line above. PickStarMapScreen passes just a
    // title and gets all four values from the proxy's levels; given old_add and new_add are taken
    // as they are.
    const { old_add = practice_add(old_lv), new_add = practice_add(new_lv) } = add
    // The full-width colon is cut off, since the texts serve as names of lines here.
    const [level = '', bonus = ''] = (mode ? Lang.gy04 : Lang.pickstar076).map((text: string) => text.replace('：', ''))
    const lines = [
      { name: level, now: old_lv, next: new_lv },
      { name: bonus, now: old_add, next: new_add, unit: '%' },
    ]
    return { title, picture: { source: 'thing-map_png', width: 260, height: 260 }, lines }
  }
}
