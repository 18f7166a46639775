/** What guardian beasts wear. Each piece is drawn around the origin, about 100 wide, and then put on its wearer. */
import { at, both, cutout, dark, disc, EMBLEMS, each, fill, GOLD, INK, line, name, svg } from '../paper'
import { DYES, type Dye } from '../things/dyes'
import { type Thing, tassel } from '../things/shapes'

const drape: Thing = (main, accent, emblem) =>
  fill('M-58,-34C-24,-20 24,-20 58,-34L66,18C34,48 -34,48 -66,18Z', main) +
  fill('M0,-24C24,-22 44,-28 58,-34L66,18C48,34 24,40 0,41Z', dark(main, 0.24)) +
  each([-44, -22, 0, 22, 44], (x) => disc(x, 30 - Math.abs(x) * 0.16, 9, accent)) +
  line('M-58,-34C-24,-20 24,-20 58,-34M-66,18C-34,48 34,48 66,18', GOLD, 5) +
  at(0, 2, emblem(GOLD, main), 0, 0.36)

const crest: Thing = (main, accent) =>
  both(0, fill('M6,10C22,-2 40,-22 42,-50C24,-46 10,-30 4,-8Z', accent)) +
  fill('M0,-58C16,-40 16,-14 0,6C-16,-14 -16,-40 0,-58Z', main) +
  fill('M0,-58C16,-40 16,-14 0,6Z', dark(main, 0.24)) +
  fill('M-42,8C-20,-4 20,-4 42,8L36,26C18,16 -18,16 -36,26Z', GOLD) +
  disc(0, 9, 9, main)

const collar: Thing = (main, accent, emblem) =>
  line('M-50,-20C-36,22 36,22 50,-20', main, 22) +
  line('M-60,-16C-42,36 42,36 60,-16M-40,-24C-28,8 28,8 40,-24', GOLD, 4) +
  each([-34, 34], (x) => tassel(x, 22, accent)) +
  disc(0, 26, 21, GOLD) +
  at(0, 26, emblem(main, GOLD), 0, 0.32)

const saddle: Thing = (main, accent, emblem) =>
  fill('M-56,-20H56L62,40C30,52 -30,52 -62,40Z', accent) +
  at(0, 24, emblem(main, accent), 0, 0.38) +
  line('M-62,40C-30,52 30,52 62,40', GOLD, 5) +
  fill('M-46,-44C-34,-52 -26,-34 -18,-30C0,-24 18,-30 30,-46C42,-54 50,-40 46,-22C34,0 -34,2 -48,-18Z', main) +
  fill('M30,-46C42,-54 50,-40 46,-22C34,-6 14,-2 0,-4C14,-18 26,-28 30,-46Z', dark(main, 0.28)) +
  line('M-42,-24C-20,-8 20,-8 42,-28', GOLD, 4)

const cuff: Thing = (main, accent) =>
  fill('M-30,-26H30L38,28H-38Z', main) +
  fill('M0,-26H30L38,28H0Z', dark(main, 0.24)) +
  line('M-30,-26H30M-38,28H38', GOLD, 7) +
  disc(0, 2, 11, accent)

const pendant: Thing = (main, accent, emblem) =>
  line('M0,-58V-30', GOLD, 5) +
  disc(0, -14, 22, main) +
  at(0, -14, emblem(accent, main), 0, 0.32) +
  fill('M-14,10H14L24,56C8,62 -8,62 -24,56Z', accent) +
  line('M-6,14L-10,56M6,14L10,56', dark(accent, 0.24), 3) +
  line('M-15,10H15', GOLD, 6)

/** By the place where it is worn. */
const PIECES: readonly Thing[] = [drape, crest, collar, saddle, cuff, pendant]

type Spot = readonly [x: number, y: number, turn: number, width: number, height?: number]

/** Where the places are on each beast that wears clothes: the dragon lies on its coils, the horse gallops to the left. */
const SPOTS: Readonly<Record<string, readonly (readonly Spot[])[]>> = {
  9: [
    [[-4, 84, 0, 1.06, 0.74]],
    [[0, -112, 0, 0.86]],
    [[0, 42, 0, 0.96, 0.8]],
    [[4, 122, 0, 0.92, 0.62]],
    [
      [-98, 150, 12, 0.62],
      [98, 150, -12, 0.62],
    ],
    [[152, 62, 8, 0.62]],
  ],
  10: [
    [[84, -8, 4, 0.74, 0.9]],
    [[-96, -138, -14, 0.62]],
    [[-66, -40, -52, 0.6]],
    [[14, -34, 0, 0.94]],
    [
      [-152, 64, 8, 0.32],
      [-126, 104, 22, 0.32],
      [136, 102, -52, 0.32],
      [158, 96, -50, 0.32],
    ],
    [[176, -16, -12, 0.6]],
  ],
}

/** The two looks that each place of a beast can have: dye, and emblem. */
const LOOKS: Readonly<Record<string, readonly (readonly [Dye, keyof typeof EMBLEMS])[]>> = {
  9: [
    ['white', 'cloud'],
    ['purple', 'flame'],
  ],
  10: [
    ['teal', 'diamond'],
    ['ice', 'moon'],
  ],
}

/** 2091 is the first headdress (place 2) of beast 9. */
const parts_of = (id: string) => ({
  place: Number(id[0]) - 1,
  beast: String(Number(id.slice(1, 3))),
  look: Number(id[3]) - 1,
})

function drawn(id: string): string {
  const { place, beast, look } = parts_of(id)
  const [dye, emblem] = LOOKS[beast]?.[look] ?? (['red', 'plum'] as const)
  const [main = INK, accent = GOLD] = DYES[dye]
  return (PIECES[place] ?? drape)(main, accent, EMBLEMS[emblem])
}

/** A piece by itself, 128 x 128. */
export const trapping = (id: string): string =>
  svg([-64, -64, 128, 128], cutout(name('trapping', id), at(0, 2, drawn(id), 0, 0.8), 2.4))

/** The pieces that a beast wears, on its body. */
export const worn = (beast: string, ids: readonly string[]): string =>
  ids
    .filter((id) => parts_of(id).beast === beast)
    .flatMap(
      (id) =>
        SPOTS[beast]?.[parts_of(id).place]?.map(([x, y, turn, width, height = width]) =>
          at(x, y, drawn(id), turn, width, height),
        ) ?? [],
    )
    .join('')
