// Stones, souls, papers and arms: what heroes are raised with. Drawn like the things of items.ts.
import {
  around,
  at,
  both,
  crescent,
  dark,
  disc,
  EMBLEMS,
  each,
  fill,
  GOLD,
  GOLD_DEEP,
  INK,
  IVORY,
  line,
  lit,
  mix,
  RED,
  stack,
} from '../paper'
import { bar, fold, oval, STEEL, STEEL_DARK, type Thing, tassel } from './shapes'

/**
 * Local to these drawings: the shafts of banner, spear, hammer and axe use it, and changing it
 * leaves the `WOOD` in shapes alone.
 */
const WOOD = '#6B2F2A'
/** A faceted tip: light left, dark right. */
const prism = (x: number, y: number, w: number, top: number, h: number, colour: string) =>
  at(
    x,
    y,
    fill(`M0,${-h}L${w},${top - h}V0H0Z`, dark(colour, 0.28)) +
      fill(`M0,${-h}L${-w},${top - h}V0H0Z`, colour) +
      fill(`M0,${-h}L${w * 0.5},${top - h + 2}L0,${top * 1.9 - h}L${-w * 0.5},${top - h + 2}Z`, lit(colour, 0.4)),
  )
/**
 * Grows upwards from its root at 0,0. The path holds only the right half. `width` is the reach of
 * the curve's handles, not of the feather: the edge comes to three quarters of it, so a width of
 * 11 bulges 8.25 to each side.
 */
const feather = (length: number, width: number, colour: string) =>
  fold(`M0,0C${width},${-length * 0.2} ${width},${-length * 0.8} 0,${-length}Z`, colour, 0.2) +
  line(`M0,2V${-length * 0.82}`, lit(colour, 0.45), 2)

/**
 * Each drawing gets the main colour, the accent and an emblem to be coloured, and takes just what
 * it needs. They are drawn around 0,0 with y downwards, and in a `stack` the later layers cover
 * the earlier.
 */
export const CHARMS: Record<string, Thing> = {
  // stones and souls
  soul: (m, a) =>
    stack(
      at(0, 2, EMBLEMS.flame(m, lit(m, 0.55)), 0, 0.94),
      fill('M8,-26C20,-16 36,-10 32,16C30,38 12,46 2,46C22,34 24,10 8,-26Z', dark(m, 0.24)),
      each(
        [
          [-36, -22, 6],
          [36, -30, 5],
          [-40, 22, 4],
        ],
        (x, y, r) => fill(`M${x},${y - r * 1.6}L${x + r},${y}L${x},${y + r * 1.6}L${x - r},${y}Z`, a),
      ),
    ),
  // Three pieces with gaps between them. The bright lines retrace the broken edges, so a corner
  // moved in a piece has to move there too. The emblem swaps the two colours to stand out from the
  // main one.
  shard: (m, a, e) =>
    stack(
      fill('M-40,-4L-18,-40L8,-30L-4,-2L-26,12Z', m),
      fill('M14,-32L42,-16L34,12L4,0Z', dark(m, 0.22)),
      fill('M-26,20L-2,6L30,18L16,44L-14,42Z', lit(m, 0.12)),
      line('M8,-30L-4,-2L-26,12M4,0L34,12M-26,20L-2,6L30,18', lit(m, 0.6), 2.5),
      at(-18, -16, e(a, m), 0, 0.24),
    ),
  // The full outline comes first and the facets are laid over it; the triangle in the middle is
  // left bare and keeps the plain colour. Facets share their corners, such as 16,-8, so move these
  // together or slits open.
  gem: (m) =>
    stack(
      fill('M-24,-32H24L44,-8L0,44L-44,-8Z', m),
      fill('M24,-32L44,-8L0,44L16,-8Z', dark(m)),
      fill('M-24,-32L-44,-8H-16Z', lit(m, 0.3)),
      fill('M-24,-32H24L16,-8H-16Z', lit(m, 0.5)),
      fill('M-44,-8H-16L0,44Z', lit(m, 0.14)),
    ),
  // The tall prism comes after its neighbours to stand in front, and the rock comes last to bury
  // all three feet. In `prism`, `h` is the full height and `top` the part that tapers: the tall
  // one stands at 40, has its shoulders at -25 and its tip at -44.
  crystal: (m, a) =>
    stack(
      prism(-20, 34, 13, 14, 46, dark(m, 0.1)),
      prism(22, 36, 12, 13, 38, a),
      prism(2, 40, 17, 19, 84, m),
      fill('M-42,30C-20,20 24,20 42,30L34,44H-34Z', '#6E5A68'),
    ),
  // The third number of a nugget is its turn in degrees. The middle one is of deeper gold, but its
  // bright facet is the same as the others'.
  ore: (m) =>
    stack(
      fill('M-44,34L-36,-2L-12,-30L16,-26L38,-4L46,34L20,42H-26Z', mix(m, '#8A7684', 0.45)),
      fill('M16,-26L38,-4L46,34L20,42L8,6Z', mix(m, '#4A3648', 0.6)),
      fill('M-36,-2L-12,-30L16,-26L8,6L-18,10Z', mix(m, '#D0C0C4', 0.5)),
      each(
        [
          [-16, -12, 0],
          [18, 22, 30],
          [-22, 26, -20],
        ],
        (x, y, turn, i) =>
          at(
            x,
            y,
            fill('M0,-12L10,-2L4,11L-8,9L-11,-3Z', i === 1 ? GOLD_DEEP : GOLD) +
              fill('M0,-12L-11,-3L0,0Z', lit(GOLD, 0.5)),
            turn,
          ),
      ),
    ),
  // One ray, repeated five times in steps of 72 degrees. Its inner corner at 14,-19 lies about 36
  // degrees off the ray's axis, half a step, so neighbouring rays meet there. Moving that corner
  // to another angle opens gaps or makes rays overlap.
  star: (m) => at(0, 2, around(5, fold('M0,0V-48L14,-19Z', mix(m, GOLD, 0.4), 0.3)) + disc(0, 0, 8, lit(m, 0.6))),
  // Each smaller and brighter disc shifts further up and left, which makes the ball look round.
  // The golden stand follows the ball to cover its underside.
  orb: (m, _a) =>
    stack(
      disc(0, -8, 34, dark(m)),
      disc(-2, -10, 32, m),
      disc(-5, -14, 24, lit(m, 0.14)),
      disc(-8, -18, 15, lit(m, 0.32)),
      crescent(-26, -14, -8, -36, -5, 5, IVORY),
      fill('M-46,36C-46,20 -26,18 -20,28C-14,14 14,14 20,28C26,18 46,20 46,36C30,46 -30,46 -46,36Z', GOLD),
      line('M-36,34C-36,28 -28,28 -28,34M-6,32C-6,24 8,24 8,32M28,34C28,28 36,28 36,34', GOLD_DEEP, 3),
    ),
  // Two circles of the same radius: the dark one is 2 thicker and the bright one sits a little up
  // and left, so a dark edge remains at the lower right. Setting and stone follow to hide the top
  // of the band.
  ring: (m) =>
    stack(
      disc(0, 14, 25, 'none', `stroke="${GOLD_DEEP}" stroke-width="11"`),
      disc(-1, 12, 25, 'none', `stroke="${GOLD}" stroke-width="9"`),
      fill('M-15,-20L0,-6L15,-20L8,-38H-8Z', GOLD_DEEP),
      fill('M-16,-28L-8,-42H8L16,-28L0,-10Z', m),
      fill('M8,-42L16,-28L0,-10L5,-28Z', dark(m)),
      fill('M-8,-42H8L5,-28H-5Z', lit(m, 0.5)),
    ),
  // Shaded like the ring, with two strokes of 17 and 13. The clasp comes last because it lies
  // across both.
  bangle: (m, a) =>
    stack(
      oval(0, 0, 36, 31, 'none', `stroke="${dark(m)}" stroke-width="17"`),
      oval(-1, -2, 36, 31, 'none', `stroke="${m}" stroke-width="13"`),
      crescent(-34, -14, -6, -32, -6, 4, lit(m, 0.6)),
      at(26, 22, fill('M-9,-13L13,-1L7,11L-15,-1Z', GOLD) + disc(-1, -1, 4, a)),
    ),
  // Not the helper of the same name: a key of this object doesn't hide the function, so `wings`
  // below still calls the helper. The feather is drawn upright and then turned by 28 as a whole.
  feather: (m, a) =>
    at(
      2,
      8,
      stack(
        fill('M0,40C26,20 26,-26 0,-54C-22,-26 -22,18 0,40Z', m),
        fill('M0,40C26,20 26,-26 0,-54Z', dark(m, 0.24)),
        fill('M0,-46C12,-30 14,-16 0,-4C-12,-16 -10,-30 0,-46Z', a),
        fill('M0,-36C6,-28 7,-20 0,-14C-6,-20 -5,-28 0,-36Z', INK),
        line('M0,-4V52', GOLD, 4),
        line('M0,14L14,2M0,14L-12,2M0,28L12,18M0,28L-10,18', lit(m, 0.4), 2.5),
      ),
      28,
    ),
  // Only the right wing is described; `both` supplies the other. The feathers share a root and are
  // turned 78, 58 and 38 degrees from upright, the lowest first, so each overlaps the one below.
  // The shoulder is drawn last to cover the roots.
  wings: (m) =>
    both(
      0,
      stack(
        each(
          [
            [78, 46, 12],
            [58, 54, 13],
            [38, 56, 13],
          ],
          (turn, length, width, i) => at(5, 10, feather(length, width, i % 2 ? m : lit(m, 0.22)), turn),
        ),
        at(5, 12, feather(40, 11, GOLD), 16),
        at(5, 14, fill('M-2,-4C14,-8 22,4 14,16C8,26 0,24 -2,20Z', dark(m, 0.2)), 0),
      ),
    ),
  // papers and marks
  talisman: (m, a) =>
    stack(
      bar(-23, -48, 46, 94, m),
      bar(0, -48, 23, 94, dark(m, 0.14)),
      line('M-16,-38H16M0,-38V-26M-13,-26H13L-10,-12H12M0,-12V4C-16,6 -14,20 0,18C14,16 14,30 0,32V40', a, 4),
      disc(0, -48, 6, GOLD_DEEP),
    ),
  // The route is written out as a path because it needs dashes. The shaded strip at the right
  // repeats the sheet's edge from 42,-34 to 42,32, so both have to change together.
  map: (m) =>
    stack(
      fill(
        'M-42,-30C-24,-40 -14,-22 4,-30C20,-38 30,-30 42,-34V32C28,40 16,26 0,34C-16,42 -28,30 -42,36Z',
        mix(m, '#E8CF9E', 0.6),
      ),
      fill('M16,-33C26,-36 34,-32 42,-34V32C34,36 26,34 16,32Z', mix(m, '#CFAF78', 0.45)),
      `<path d="M-30,20C-14,2 -22,-12 -4,-12C14,-12 8,10 24,4" fill="none" stroke="${RED}" stroke-width="5" stroke-dasharray="9 7" stroke-linecap="round"/>`,
      line('M20,-20L32,-8M32,-20L20,-8', RED, 6),
      fill('M-34,-8L-24,-24L-14,-8Z', dark(m)),
    ),
  // The arcs of radius 10 run from 10 to -10 at either end, which makes the notches half circles.
  // The dashes at 20 part off the stub, and its dot at 33 is halfway to the edge at 46. The emblem
  // sits at -12, the middle of the frame from -36 to 12.
  ticket: (m, a, e) =>
    at(
      0,
      0,
      stack(
        fill('M-46,-26H46V-10A10,10 0 0 0 46,10V26H-46V10A10,10 0 0 0 -46,-10Z', m),
        fill('M-46,0A10,10 0 0 0 -46,-10V-26H46V-14H-46Z', lit(m, 0.12)),
        `<path d="M20,-22V22" stroke="${GOLD}" stroke-width="3" stroke-dasharray="5 5"/>`,
        line('M-36,-18H12V18H-36Z', GOLD, 2.5),
        at(-12, 0, e(GOLD, m), 0, 0.27),
        disc(33, 0, 6, a),
      ),
      -14,
    ),
  // The darker card is drawn first and turned the other way, 14 against -6, so that its corners
  // look out from behind.
  card: (m, _a, e) =>
    stack(
      at(8, 2, bar(-25, -40, 50, 78, dark(m, 0.35), 3), 14),
      at(
        -4,
        0,
        stack(
          bar(-27, -43, 54, 84, m, 3),
          fill('M0,-43H27V41H0Z', dark(m, 0.16)),
          line('M-20,-36H20V34H-20Z', GOLD, 3),
          at(0, -1, e(GOLD, m), 0, 0.36),
        ),
        -6,
      ),
    ),
  // Main colour and accent are ignored: the packet stays red and gold whatever dye it is given,
  // and only the emblem varies.
  packet: (_m, _a, e) =>
    stack(
      bar(-28, -44, 56, 88, RED, 4),
      fill('M0,-44H28V44H0Z', dark(RED, 0.16)),
      fill('M-28,-44H28V-22C14,-6 -14,-6 -28,-22Z', lit(RED, 0.16)),
      line('M-28,-22C-14,-6 14,-6 28,-22', GOLD, 3),
      disc(0, -11, 13, GOLD),
      fill('M-4,-15H4V-7H-4Z', RED),
      at(0, 22, e(GOLD, RED), 0, 0.24),
    ),
  // The dark fill repeats the free edge of the cloth through 42,-40, 30,-14 and 42,12; a change to
  // one path needs the same in the other.
  banner: (m, _a, e) =>
    stack(
      line('M-28,-46V48', WOOD, 7),
      disc(-28, -48, 6, GOLD),
      fill('M-25,-40C-8,-46 8,-32 42,-40L30,-14L42,12C8,20 -8,6 -25,12Z', m),
      fill('M12,-37C20,-36 30,-37 42,-40L30,-14L42,12C30,14 20,14 12,12Z', dark(m)),
      at(-2, -14, e(GOLD, m), 0, 0.3),
    ),
  // The dark plate reaches 4 lower than the bright one over it, and that strip reads as thickness.
  // The eight marks run from 24 to 29 out, across the rim of the pale disc at 25. The needle is
  // drawn upright and turned by 34.
  compass: (m) =>
    stack(
      bar(-40, -38, 80, 78, dark(m, 0.35), 3),
      bar(-40, -40, 80, 76, m, 3),
      at(
        0,
        -2,
        stack(
          disc(0, 0, 33, GOLD),
          disc(0, 0, 25, dark(IVORY, 0.08)),
          disc(0, 0, 15, m),
          around(8, line('M0,-29V-24', INK, 3)),
          at(0, 0, fill('M0,-21L5,0H-5Z', RED) + fill('M0,21L5,0H-5Z', IVORY), 34),
          disc(0, 0, 4, GOLD),
        ),
      ),
    ),
  // The sand is one path of two closed parts: the upper funnel with its thread, and the heap
  // below. The bars come after the glass and overlap its ends by 2, which hides the cut edges.
  hourglass: (m, a) =>
    stack(
      fold('M0,-38H26C26,-14 6,-8 5,0C6,8 26,14 26,38H0Z', '#CFE0DA', 0.14),
      fill('M-18,-20H18C14,-10 4,-6 2,0H-2C-4,-6 -14,-10 -18,-20ZM-22,38C-18,20 -6,20 0,12C6,20 18,20 22,38Z', a),
      bar(-34, -46, 68, 10, m, 3),
      bar(-34, 36, 68, 10, m, 3),
      line('M-29,-36V36M29,-36V36', GOLD, 5),
    ),
  // The bands aren't truly woven: three dark ones lie under three bright ones. At steps of 16 and
  // a width of 12 they leave gaps of 4, and the group is turned by 45 degrees to stand on its
  // corner.
  knot: (m) => {
    const c = mix(m, RED, 0.6)
    return stack(
      line('M0,-56V-40', GOLD, 4),
      at(
        0,
        -10,
        `<g transform="rotate(45)">${each([-16, 0, 16], (i) => `<rect x="${i - 6}" y="-26" width="12" height="52" rx="6" fill="${dark(c, 0.2)}"/>`)}${each([-16, 0, 16], (i) => `<rect x="-26" y="${i - 6}" width="52" height="12" rx="6" fill="${c}"/>`)}</g>`,
      ),
      disc(0, -10, 7, GOLD),
      tassel(-7, 32, c),
      tassel(7, 32, c),
    )
  },
  // doses and vessels
  pill: (m, a) =>
    stack(
      at(0, -6, bar(-40, -38, 80, 30, dark(m, 0.2), 4) + bar(-34, -32, 68, 24, lit(a, 0.55), 2)),
      each(
        [-24, 0, 24],
        (x) =>
          disc(x, -4, 13, '#7E2E1E') +
          disc(x - 1, -6, 11.5, '#C8612F') +
          crescent(x - 9, -7, x - 1, -14, -2, 3, '#F3C08A'),
      ),
      fold('M0,2H42V34C30,40 10,40 0,40Z', m),
      bar(-43, -1, 86, 8, GOLD, 2),
      at(0, 22, EMBLEMS.cloud(GOLD, m), 0, 0.24),
    ),
  // The golden collar covers the seam at -30, where neck and belly meet. The emblem takes the main
  // colour here, since it lies on an ivory label.
  bottle: (m, _a, e) =>
    stack(
      fold('M0,-30H9C8,-14 30,-6 30,18C30,34 20,42 0,42Z', lit(m, 0.12)),
      fold('M0,-46H9V-30H0Z', RED),
      bar(-12, -32, 24, 6, GOLD, 2),
      disc(0, 14, 15, IVORY),
      at(0, 14, e(m, IVORY), 0, 0.2),
    ),
  // arms
  shield: (m, a, e) =>
    stack(
      disc(0, 2, 44, dark(m, 0.45)),
      at(
        0,
        -1,
        stack(
          disc(0, 0, 43, m),
          fill('M0,-40A40,40 0 0 1 0,40Z', dark(m, 0.2)),
          disc(0, 0, 43, 'none', `stroke="${GOLD}" stroke-width="5"`),
          around(8, disc(0, -32, 3.4, GOLD)),
          disc(0, 0, 20, GOLD),
          disc(0, 0, 16, a),
          at(0, 0, e(IVORY, a), 0, 0.24),
        ),
      ),
    ),
  // Drawn upright and turned by 40 at the end, so the numbers within are those of a standing
  // spear. The collar hides the joint between shaft and blade.
  spear: (m) =>
    at(
      0,
      0,
      stack(
        line('M0,-20V58', WOOD, 7),
        fill('M0,-60C13,-42 11,-30 5,-18H-5C-11,-30 -13,-42 0,-60Z', STEEL),
        fill('M0,-60C13,-42 11,-30 5,-18H0Z', STEEL_DARK),
        bar(-7, -20, 14, 8, GOLD, 2),
        fill('M-7,-12H7L16,14L6,8L0,18L-6,8L-16,14Z', mix(m, RED, 0.5)),
        line('M0,50V57', GOLD, 9),
      ),
      40,
    ),
  // The deep golden disc spans -51 to 3, just where the curves of the two brighter segments start
  // and end. It stays visible only at the right, as the shaded side of the head.
  hammer: (m, _a) =>
    at(
      0,
      0,
      stack(
        line('M0,-6V52', WOOD, 8),
        disc(0, 54, 6, GOLD),
        disc(0, -24, 27, GOLD_DEEP),
        fill('M0,-51C-36,-51 -36,3 0,3C-14,-10 -14,-38 0,-51Z', GOLD),
        fill('M0,-51C-16,-40 -16,-8 0,3C12,-8 12,-40 0,-51Z', lit(GOLD, 0.35)),
        bar(-9, 2, 18, 9, m, 2),
      ),
      38,
    ),
  // Blade and back spike begin at 2 and -2, and the golden sleeve from -7 to 7 must follow them to
  // hide where they join the shaft.
  axe: (m, _a) =>
    at(
      0,
      0,
      stack(
        line('M0,-46V52', WOOD, 8),
        fill('M2,-38C18,-36 26,-50 40,-46C50,-24 46,-2 34,10C24,-2 16,-8 2,-8Z', STEEL),
        fill('M40,-46C50,-24 46,-2 34,10C38,-8 38,-28 40,-46Z', STEEL_DARK),
        fill('M-2,-36L-22,-30V-16L-2,-10Z', m),
        bar(-7, -42, 14, 38, GOLD, 3),
        disc(0, 52, 6, GOLD),
      ),
      30,
    ),
  // The first boot is the further one: smaller at 0.92, darker, and drawn before the nearer one so
  // that it is partly covered. Both colour choices depend on this order through `i`.
  boots: (m, a) =>
    stack(
      each(
        [
          [14, 0.92],
          [-14, 1],
        ],
        (x, size, i) =>
          at(
            x,
            2,
            stack(
              fill('M-14,-42H12V6C26,10 34,18 34,32H-16Z', i ? m : dark(m, 0.25)),
              fill('M4,-42H12V6C26,10 34,18 34,32H18C16,12 4,10 4,-42Z', dark(m, i ? 0.25 : 0.42)),
              bar(-18, 32, 54, 8, IVORY, 2),
              bar(-16, -46, 30, 9, a, 2),
              line('M-14,-16H12', GOLD, 3),
            ),
            0,
            size,
          ),
      ),
    ),
}
