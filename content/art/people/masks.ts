// Masks, over the upper half of the face of faces.ts. Her eyes look through them.
import { at, both, disc, EMBLEMS, fill, GOLD, INK, line, RED } from '../paper'
import { gem, PEARL, petal, plume, spread, tassel } from './trinkets'

/**
 * The near eye spans x 0 to 32 and the far one -42 to -19. Whatever is filled over a shell later
 * must leave these openings too, which is why the blue half of the laughing mask repeats the far
 * one.
 */
const HOLES = 'M0,3C6,-10 24,-11 32,-3C26,11 8,13 0,3ZM-19,3C-23,-10 -36,-11 -42,-3C-38,11 -25,13 -19,3Z'
const PLAIN =
  'M-49,-14C-46,-50 44,-54 50,-14C52,12 34,24 12,20C0,18 -6,14 -12,24C-18,14 -22,18 -30,20C-46,22 -50,4 -49,-14Z'

/**
 * Outline and holes form one path, so under the even-odd rule an eye inside the outline counts
 * twice and stays open, and the gold stroke runs round it as well. An outline of its own must
 * enclose both holes, or the part outside would be painted instead.
 */
const shell = (colour: string, outline = PLAIN) =>
  fill(outline + HOLES, colour, `fill-rule="evenodd" stroke="${GOLD}" stroke-width="2"`)
/**
 * The far side is narrowed to 0.7, so x 32 lands at -41.4, close to the outer corner of the far
 * hole at -42.
 */
const sides = (near: string) => near + at(-19, 0, near, 0, -0.7, 1)

/**
 * Order is depth here: ears and plumes come before the shell, which hides their roots, and
 * markings come after it.
 */
export const MASKS: Record<string, string> = {
  fox:
    both(-2, fill('M14,-38L46,-78L50,-18Z', PEARL) + fill('M27,-38L42,-60L44,-28Z', RED)) +
    shell(PEARL) +
    sides(line('M2,-12Q20,-24 40,-14M26,14L42,9', RED, 3.4)) +
    at(-10, -20, petal(20, 6, RED)) +
    disc(-12, 20, 4, INK) +
    at(52, -6, tassel(44, RED)),
  bear:
    both(0, disc(38, -44, 16, '#8A5A3C') + disc(38, -44, 8, '#E8B48A')) +
    shell('#A9713F') +
    sides(disc(14, -20, 5, '#F0D9AE')) +
    `<ellipse cx="-11" cy="17" rx="14" ry="10" fill="#F0D9AE"/><ellipse cx="-11" cy="14" rx="6.5" ry="4.5" fill="${INK}"/>`,
  laughing:
    shell(RED) +
    fill(
      'M-49,-14C-47,-34 -30,-42 -11,-42V22C-18,14 -22,18 -30,20C-46,22 -50,4 -49,-14ZM-19,3C-23,-10 -36,-11 -42,-3C-38,11 -25,13 -19,3Z',
      '#33508A',
      'fill-rule="evenodd"',
    ) +
    line('M2,-16Q18,-32 36,-16M-20,-26Q-28,-14 -42,-14', PEARL, 4) +
    disc(36, 11, 5, GOLD) +
    at(-33, 21, petal(12, 5, '#A9C6CC')),
  blank: shell('#E9E4DC') + line('M-11,-40V-14', INK, 3),
  butterfly:
    shell(
      '#7A4C9C',
      'M-11,-14C6,-44 46,-58 68,-44C70,-20 56,-6 48,2C58,22 36,38 18,24C4,18 -4,14 -11,18C-18,14 -22,18 -30,24C-48,36 -62,20 -52,2C-62,-8 -72,-24 -68,-44C-48,-54 -22,-40 -11,-14Z',
    ) +
    sides(line('M6,-14Q30,-40 58,-38', GOLD, 2) + disc(48, -24, 5, PEARL) + disc(34, 19, 3.5, PEARL)) +
    line('M-11,14V-18Q-8,-40 2,-48M-11,-18Q-14,-40 -24,-48', GOLD, 3),
  phoenix:
    at(
      40,
      -18,
      spread(3, (t) => at(0, 0, plume(66, '#21606C', RED), 38 + t * 26)),
    ) +
    shell(GOLD) +
    sides(line('M2,-13Q22,-26 42,-16M8,15Q26,19 42,6', '#B07A30', 2.4)) +
    at(-10, -30, EMBLEMS.flame(RED, GOLD), 0, 0.26) +
    at(44, -18, gem(5, RED)),
}
