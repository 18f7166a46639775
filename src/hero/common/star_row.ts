import type { StarRowStyle } from '#core/tools/stars'
import { Tools } from '#core/tools/Tools'
import type { Trainee } from '#hero/state/trainee'

/** The stars of a unit with the talent stars of their present tier, whatever form it has awakened. */
export const star_row = ({ unit: { mid, star, talent_star = 0 }, hero }: Trainee): Partial<StarRowStyle> =>
  hero ? Tools.get_hero_star({ mid, star, talent_star }) : Tools.get_ly_star_style({ talent_star }, { num: star })
