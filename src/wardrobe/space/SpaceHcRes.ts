/*
 * Builds the result popup for a piece just made, from the id alone: picture, stars, name and the
 * attributes it gives.
 */
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { attr_lines } from '#ui/growth/CompareUI'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { level_adds } from '../state/cloth_sums'

const SIZE = 300

/** Celebrates a piece of space that she has made. */
export class SpaceHcRes extends ResultAlert<number> {
  static override readonly S_NAME: string = 'SpaceHcRes'

  protected result(): Result {
    const cloth_id = this.adata
    // This level is the row's and sets the stars; the attribute lines use level 1. Without a row
    // there are 0 stars and no name.
    const { name = '', level = 0 } = ApiTool.getAPINode('CLOTH', { id: cloth_id }) ?? {}
    return {
      title: Lang.space_made,
      picture: { source: Tools.get_item_res(itemtype.CLOTH, cloth_id), width: SIZE, height: SIZE },
      stars: { num: level },
      lines: attr_lines(level_adds({ cloth_id }, 1)),
      note: Tools.format(Lang.space37, name),
    }
  }
}
