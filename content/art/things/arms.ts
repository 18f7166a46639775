/** What guardian beasts carry: the forms of their weapon with their other looks, equipment, and the vessel of their dyes. */
import { around, at, cutout, dark, disc, EMBLEMS, each, fill, GOLD, line, lit, name, svg } from '../paper'
import { DYES, type Dye } from './dyes'
import { FORMS } from './item'
import { STEEL, type Thing, tassel } from './shapes'

const chimes: Thing = (main, accent) =>
  line('M-40,-30C-20,-46 20,-46 40,-30', GOLD, 7) +
  each([-36, 0, 36], (x) =>
    at(
      x,
      x ? -18 : -26,
      line('M0,-14V4', GOLD, 3) + fill('M0,2C12,2 15,16 18,34H-18C-15,16 -12,2 0,2Z', main) + disc(0, 38, 5, accent),
    ),
  ) +
  tassel(0, 36, accent)

const sickle: Thing = (main, accent) =>
  at(
    0,
    0,
    line('M0,-30V58', main, 9) +
      fill('M-6,-40C20,-66 58,-50 60,-8C48,-28 24,-34 6,-20Z', STEEL) +
      fill('M60,-8C48,-28 24,-34 6,-20L2,-28C24,-44 50,-36 60,-8Z', dark(STEEL, 0.24)) +
      line('M-8,-28H10', GOLD, 9) +
      fill('M-5,-18H5L12,8H-12Z', accent),
    24,
  )

/**
 * The order is the numbering: form 1 comes first, so moving an entry changes what existing ids
 * show. A slot may be undefined.
 */
const ARMS: readonly (Thing | undefined)[] = [
  ...[FORMS.halberd, chimes, FORMS.bow, FORMS.umbrella, FORMS.lantern, FORMS.bell],
  ...[sickle, FORMS.hammer, FORMS.drum, FORMS.flute, FORMS.mirror, FORMS.boat],
]
/** The first and the second other look of a form blaze behind it. */
const LOOKS: readonly Dye[] = ['rose', 'purple']

/**
 * Look 1 takes rose, look 2 purple, any other gold. The flames reach from 20 to 62 out, and the
 * disc of 36 is drawn after them to cover their roots.
 */
function glory(look: number): string {
  const [main = '', accent = ''] = DYES[LOOKS[look - 1] ?? 'gold']
  return around(12, fill('M0,-20C9,-34 9,-50 0,-62C-9,-50 -9,-34 0,-20Z', main)) + disc(0, 0, 36, accent)
}

/** "3" is the third form, "302" its second other look. */
export function arm(id: string): string {
  const number = Number(id)
  // Ids up to 100 are plain forms. "302" gives look 2 and form index 2, the bow, while "3" gives
  // look 0 and the same index.
  const look = number > 100 ? number % 100 : 0
  const form = (look ? Math.floor(number / 100) : number) - 1
  const [main = '', accent = ''] = DYES.teal
  // An index outside the list, or an id that is no number, ends here as chimes.
  const drawn = (ARMS[form] ?? chimes)(main, accent, EMBLEMS.cloud)
  // The form shrinks to 0.8 so that the blaze shows around it.
  const whole = look ? glory(look) + at(0, 0, drawn, 0, 0.8) : drawn
  return svg([-64, -64, 128, 128], cutout(name('arm', id), whole, 2.4))
}

const bridle: Thing = (main, accent) =>
  line('M-44,-34C-20,-52 20,-52 44,-34C52,10 30,40 0,44C-30,40 -52,10 -44,-34', main, 10) +
  line('M-46,-4H46M0,-46V44', main, 8) +
  each([-46, 0, 46], (x) => disc(x, -4, 9, GOLD)) +
  tassel(-30, 36, accent) +
  tassel(30, 36, accent)

/**
 * Kind 1 is the first row; each row pairs a form with its dye.
 */
const EQUIPMENT: readonly (readonly [Thing | undefined, Dye])[] = [
  [FORMS.armour, 'blue'],
  [chimes, 'gold'],
  [bridle, 'brown'],
  [FORMS.bell, 'purple'],
]

/** By the number of its kind. */
export function equipment(id: string): string {
  // The two defaults work apart: an unknown kind becomes teal chimes, but a row that lacks only
  // its form keeps its own dye.
  const [draw = chimes, dye = 'teal'] = EQUIPMENT[Number(id) - 1] ?? []
  const [main = '', accent = ''] = DYES[dye]
  return svg([-64, -64, 128, 128], cutout(name('equipment', id), draw(main, accent, EMBLEMS.cloud), 2.4))
}

const BOTTLE = 'M-20,-66H20V-48C46,-40 58,-14 58,14C58,46 34,68 0,68C-34,68 -58,46 -58,14C-58,-14 -46,-40 -20,-48Z'
/**
 * Indexed from 0, unlike the lists above, so "2" takes the third colour.
 */
const FILLED = ['#552445', '#C4321F', '#33508A', '#D39C36']

/** A vessel of glass: empty, or full of one of the three dyes. */
export function vessel(colour: string): string {
  const tone = FILLED[Number(colour)] ?? ''
  // The shine is mixed from the filling, so it follows the colour chosen.
  const shine = fill('M-44,8C-44,-14 -34,-28 -24,-34C-30,-16 -34,4 -30,34C-38,28 -44,20 -44,8Z', lit(tone, 0.35))
  return svg(
    [-66, -75, 132, 150],
    fill(BOTTLE, tone, `stroke="${GOLD}" stroke-width="5"`) + shine + line('M-24,-66H24', GOLD, 8),
  )
}
