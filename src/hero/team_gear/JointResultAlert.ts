/*
 * Makes the picture and the stars that result alerts for joint gear share, leaving title, lines
 * and note to the subclasses.
 */
import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import type { JointPiece } from '#hero/state/gear/team_gear'
import { TOP_STAR } from '#hero/state/gear/wearing'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'

const EDGE = 280

/** Something good has happened to a piece of joint gear. */
export abstract class JointResultAlert<P> extends ResultAlert<P> {
  /**
   * Spread this first in a result; stars are counted out of TOP_STAR, with the talent star passed
   * beside them.
   */
  protected shown({ id, star, talent_star }: JointPiece): Pick<Result, 'picture' | 'stars'> {
    return {
      picture: { source: Tools.get_item_res(itemtype.HJ, id), width: EDGE, height: EDGE },
      stars: Tools.get_xw_star_style({ talent_star }, { num: star, total: TOP_STAR }),
    }
  }
}
