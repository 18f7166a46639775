import { body_of } from '../common/bodies'
import { dragon_eff, MARKS, special_eff } from './effects'
import { type Fighter, outfit_of, use_xx } from './looks'

/** What any battle may play on its figures. */
export const FIGURE_EFFECTS: string[] = [
  ...new Set([
    ...Object.values(dragon_eff).flatMap(({ missile, effect }) => [missile, effect]),
    ...Object.values(MARKS),
    ...Object.keys(special_eff),
    ...['die', 'zhdh', 'zd_stronger', 'eff_blood', 'eff_ult_153'],
  ]),
]

/** What one fighter needs beside them; who may awaken also shines. */
export const animations_of = (fighter: Fighter & { csjx?: unknown }): string[] => [
  body_of(use_xx(fighter)),
  ...outfit_of(fighter),
  ...(fighter.csjx ? [`role${fighter.mid}_csef`] : []),
]
