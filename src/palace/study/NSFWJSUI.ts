/*
 * Draws the chosen subject's points from a table as stars with lines. Points and conditions are
 * matched by their place in the two lists, so the order of both matters.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Rect } from '#engine/display/Rect'
import { Picture } from '#engine/pictures/Picture'
import { widget } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { colors } from '#ui/theme/colors'
import { conditions_of, is_met } from '../state/lessons'
import skin from './NSFWJSUI.skin.xml'

const STAR = 70

/** The conditions of a subject as a constellation: a star shines once its condition is met. */
export class NSFWJSUI extends widget(skin) {
  fresh_pop(): void {
    const study = retrv('NSFProxy')
    const subject = study.curr_xz_kemu_id
    // Copied before sorting, as sorting in place would reorder the table's own list.
    const points = [...(ApiTool.getAPINodes('NSF_POINT', { nan_type: subject }) ?? [])].sort((a, b) => a.id - b.id)
    const lit = conditions_of(subject).map((condition) => is_met(condition, study))
    // A line starts at the middle of its star: one at 100 begins at 135. It is lit together with
    // that star.
    const lines = points.map(({ posx, posy, angle, width }, place) =>
      Object.assign(new Rect(), {
        x: posx + STAR / 2,
        y: posy + STAR / 2,
        width,
        height: 3,
        rotation: angle,
        color: lit[place] ? colors.gold : colors.softIvory,
        alpha: lit[place] ? 1 : 0.3,
      }),
    )
    const stars = points.map(({ posx, posy }, place) => {
      const star = Object.assign(new Picture(), {
        source: 'thing-star_png?dye:gold',
        x: posx,
        y: posy,
        width: STAR,
        height: STAR,
      })
      oz_grayfy(star, lit[place])
      return star
    })
    // The old drawing is removed first, or it would pile up. Lines go in before stars, which then
    // cover their ends.
    this.stars_g.removeChildren()
    for (const each of [...lines, ...stars]) this.stars_g.addChild(each)
  }
}
