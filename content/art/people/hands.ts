// Hands, and what they hold: origin in the fist, up is -y.
import { at, crescent, dark, disc, EMBLEMS, each, fill, GOLD, GOLD_DEEP, INK, IVORY, JADE, line, RED } from '../paper'
import type { Colours } from './look'

export const fist = (c: Colours): string =>
  fill('M-15,-14C-19,-2 -17,14 -9,20L11,20C18,10 18,-6 13,-15C4,-20 -8,-20 -15,-14Z', c.skin) +
  crescent(-14, -5, 12, -6, 2, 2.4, c.skinDark) +
  crescent(-15, 4, 13, 4, 2, 2.4, c.skinDark) +
  crescent(-12, 13, 12, 13, 1.5, 2.2, c.skinDark)
export const clasped = (c: Colours): string =>
  fill('M280,502C288,490 320,490 328,502C330,516 320,526 304,526C288,526 278,516 280,502Z', c.skin) +
  each(
    [
      [302, 290],
      [312, 302],
      [320, 314],
    ],
    (x, to) => crescent(x, 494, to, 523, -2, 2.4, c.skinDark),
  )

export const PROPS: Record<string, (c: Colours) => string> = {
  fan: (c) =>
    line('M0,24V-40', GOLD_DEEP, 6) +
    `<ellipse cy="-88" rx="46" ry="52" fill="${c.trim}" stroke="${GOLD}" stroke-width="5"/>` +
    at(0, -88, c.emblem(c.accent, c.trim), 0, 0.6),
  lotus: () => line('M0,40C4,-10 -4,-40 0,-66', '#3F7F63', 6) + at(0, -92, EMBLEMS.lotus('#EFA49C', '#C9586A'), 0, 0.8),
  branch: () =>
    line('M2,40C-4,0 10,-40 -6,-84C-10,-104 -2,-120 8,-140M2,-40C16,-60 30,-66 40,-90', '#5B2E2E', 6) +
    each(
      [
        [-6, -84, 0.3],
        [10, -140, 0.24],
        [40, -92, 0.32],
        [6, -30, 0.22],
        [-14, -116, 0.2],
      ],
      (x, y, size) => at(x, y, EMBLEMS.plum('#F2B3A6', RED), x, size),
    ),
  scroll: (c) =>
    fill('M-13,-86H13V40H-13Z', IVORY) +
    fill('M3,-86H13V40H3Z', dark(IVORY, 0.16)) +
    fill('M-17,-98H17V-82H-17ZM-17,36H17V52H-17Z', GOLD_DEEP) +
    fill('M-13,-30H13V-14H-13Z', c.accent),
  ruyi: () =>
    line('M-4,50C8,10 -10,-30 0,-74', JADE, 11) +
    at(0, -92, EMBLEMS.cloud(JADE, '#2F7F74'), 0, 0.62) +
    disc(0, -92, 6, GOLD),
  sword: (c) =>
    fill('M-7,-22L-5,-190L0,-208L5,-190L7,-22Z', '#E9E4DC') +
    fill('M0,-22V-208L5,-190L7,-22Z', '#B9B4BE') +
    fill('M-26,-26C-14,-34 14,-34 26,-26L20,-16H-20Z', GOLD) +
    line('M0,-14V28', c.accent, 10) +
    disc(0, 34, 9, GOLD),
  spear: () =>
    line('M0,-250V560', '#6B2F2A', 9) +
    fill('M0,-350C16,-320 14,-280 6,-256H-6C-14,-280 -16,-320 0,-350Z', '#E9E4DC') +
    fill('M0,-350C16,-320 14,-280 6,-256H0Z', '#B9B4BE') +
    fill('M-8,-256H8L22,-196L8,-206L0,-190L-8,-206L-22,-196Z', RED),
  lantern: () =>
    line('M0,30L62,-96', '#6B2F2A', 6) +
    line('M62,-96V-70', GOLD, 3) +
    at(
      62,
      -36,
      `<ellipse rx="32" ry="34" fill="${RED}"/><ellipse rx="12" ry="34" fill="#F08A4E"/>` +
        fill('M-16,-38H16V-29H-16ZM-16,29H16V38H-16Z', GOLD) +
        line('M0,40V62'),
    ),
  parasol: (c) =>
    line('M0,40V-130', '#6B2F2A', 6) +
    fill(
      'M-120,-112C-80,-190 80,-190 120,-112C100,-124 80,-124 60,-112C40,-124 20,-124 0,-112C-20,-124 -40,-124 -60,-112C-80,-124 -100,-124 -120,-112Z',
      c.accent,
    ) +
    fill('M0,-172C40,-172 90,-160 120,-112C100,-124 80,-124 60,-112C50,-140 30,-160 0,-172Z', c.accentDark) +
    line('M0,-172V-186'),
  flute: () =>
    at(
      0,
      0,
      line('M-86,0H86', '#7FA77C', 10) +
        line('M-60,0H-52M60,0H68', GOLD, 10) +
        each([-20, 0, 20, 38], (x) => disc(x, -1, 2.6, INK)) +
        line('M78,4C82,20 78,34 84,50', RED, 3),
      -20,
    ),
  pinwheel: (c) =>
    line('M0,40V-60', GOLD_DEEP, 5) +
    at(
      0,
      -62,
      each([0, 90, 180, 270], (turn, i) =>
        at(0, 0, fill('M0,0L0,-44C22,-44 26,-20 0,0Z', i % 2 ? RED : c.accent), turn),
      ) + disc(0, 0, 6, GOLD),
    ),
}
