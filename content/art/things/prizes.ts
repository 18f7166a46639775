/** Cards on which rewards are shown: the ground, the frame that lies over what stands on it, and the back. */
import { around, at, dark, disc, EMBLEMS, each, fill, GOLD, IVORY, lit, name, stack, svg } from '../paper'
import { QUALITIES } from './signs'

/**
 * The viewBox shared by ground, frame and back, so that they fit when laid on each other. The
 * outline below repeats 340 and 470 as plain numbers and has to change with it.
 */
const CARD = [0, 0, 340, 470]
const DIAMOND = 'M0,-7L5,0L0,7L-5,0Z'

/**
 * Qualities count from 1, so 1 takes the first colour. A number outside the list, such as 0 or 7,
 * falls back to gold.
 */
const colour_of = (quality: number): string => QUALITIES[quality - 1] ?? GOLD

/** The card's outline, that far inside its edge. */
function bitten(inset: number, bite = 16): string {
  // One number serves as both the left and the top edge. The arcs have sweep 0, which bends them
  // inwards: with inset 8 and bite 16 the top runs from 24 to 316, then curves in to 332,24.
  const near = inset
  const right = 340 - inset
  const foot = 470 - inset
  const arc = `A${bite},${bite} 0 0 0`
  return `M${near + bite},${near}H${right - bite}${arc} ${right},${near + bite}V${foot - bite}${arc} ${right - bite},${foot}H${near + bite}${arc} ${near},${foot - bite}V${near + bite}${arc} ${near + bite},${near}Z`
}

export function prizeGround(quality: number): string {
  const colour = colour_of(quality)
  const id = name('prize', quality)
  // From large to small, since each smaller disc has to lie on the one before; the share of light
  // grows towards the middle.
  const rings = [
    [250, 0.16],
    [200, 0.3],
    [156, 0.46],
    [120, 0.62],
  ] as const
  const light = stack(
    rings.map(([radius, share]) => disc(0, 0, radius, lit(colour, share))),
    around(16, at(0, -138, fill(DIAMOND, IVORY))),
  )
  // The largest ring reaches 250 from x 170, past both sides of the card, so everything is clipped
  // to the same outline.
  const inside = fill(bitten(8), colour) + at(170, 215, light)
  return svg(CARD, `<clipPath id="${id}"><path d="${bitten(8)}"/></clipPath><g clip-path="url(#${id})">${inside}</g>`)
}

export function prizeFrame(quality: number): string {
  const colour = colour_of(quality)
  // For quality 3 the diamonds stand at 38, 54 and 70, and the tab below runs from 24 to 84, which
  // leaves 14 at both ends. The step of 16 is used in both places.
  const places = Array.from({ length: quality }, (_, place) => 38 + place * 16)
  return svg(
    CARD,
    stack(
      fill(bitten(0) + bitten(15, 12), dark(colour, 0.15), 'fill-rule="evenodd"'),
      fill(bitten(6), 'none', `stroke="${GOLD}" stroke-width="2.5"`),
      fill(bitten(15, 12), 'none', `stroke="${GOLD}" stroke-width="1.5"`),
      fill(`M24,0H${36 + quality * 16}V26H24Z`, dark(colour, 0.55)),
      each(places, (x) => at(x, 13, fill(DIAMOND, GOLD))),
    ),
  )
}

const BACK = '#552445'

/** The same for all cards, so that nobody knows which is which. */
export function cardBack(): string {
  // Steps from the centre at 170,235: columns fall at x 54 to 286 and rows at y 67 to 403. The
  // round disc is painted later and hides the middle of the lattice.
  const places = [-2, -1, 0, 1, 2]
  const lattice = each(places, (row) =>
    each(places, (column) => at(170 + column * 58, 235 + row * 84, fill(DIAMOND, lit(BACK, 0.16)), 0, 3.4)),
  )
  const lotus = at(170, 232, EMBLEMS.lotus(GOLD, dark(BACK, 0.3)), 0, 1.1)
  return svg(
    CARD,
    stack(
      fill(bitten(0), dark(BACK, 0.45)),
      fill(bitten(10), BACK, `stroke="${GOLD}" stroke-width="4"`),
      lattice,
      fill(bitten(24, 12), 'none', `stroke="${GOLD}" stroke-width="2"`),
      disc(170, 235, 92, dark(BACK, 0.25), `stroke="${GOLD}" stroke-width="4"`),
      lotus,
    ),
  )
}
