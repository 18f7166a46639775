// What players write on in the chat: a sheet that stretches, and what is pinned to its corners.
import { dark, disc, EMBLEMS, fill, GOLD, lit, seeded, stack, svg } from '../paper'

/** Pale, so that everything can be read on them; and the colour of what is pinned. */
const PAPERS: [paper: string, pin: string][] = [
  ['#FDF5E4', '#C4321F'],
  ['#E3EFE0', '#2F7F74'],
  ['#FBE6C8', '#C67F27'],
  ['#E2E6F3', '#34609A'],
  ['#F9DCD6', '#C9586A'],
  ['#EBDDF0', '#7A4FA0'],
]
const look = (id: string) => PAPERS[(Number(id) - 1) % PAPERS.length] ?? (PAPERS[0] as [string, string])

const BITTEN = 'M12,0H84A12,12 0 0 0 96,12V48A12,12 0 0 0 84,60H12A12,12 0 0 0 0,48V12A12,12 0 0 0 12,0Z'
const LINE = 'M14,4H82A10,10 0 0 0 92,14V46A10,10 0 0 0 82,56H14A10,10 0 0 0 4,46V14A10,10 0 0 0 14,4Z'

export function sheet(id: string): string {
  const [paper, pin] = look(id)
  return svg([0, 0, 96, 60], fill(BITTEN, paper) + fill(LINE, 'none', `stroke="${lit(pin, 0.4)}" stroke-width="2"`))
}

function emblem_of(id: string): string {
  const [paper, colour] = look(id)
  const emblem = seeded(`pin${id}`).pick(Object.values(EMBLEMS))
  return stack(
    disc(0, 0, 60, dark(colour, 0.3)),
    disc(0, 0, 54, colour),
    disc(0, 0, 48, 'none', `stroke="${GOLD}" stroke-width="4"`),
    `<g transform="scale(.72)">${emblem(paper, colour)}</g>`,
  )
}

/** An emblem in a round of lacquer. */
export const pin = (id: string): string => svg([-64, -64, 128, 128], emblem_of(id))

/** The paper with its emblem and two lines of words, as a thing to own. */
export function pinnedSheet(id: string): string {
  const [paper, colour] = look(id)
  return svg(
    [-16, -34, 128, 128],
    stack(
      fill(BITTEN, paper) + fill(LINE, 'none', `stroke="${lit(colour, 0.4)}" stroke-width="2"`),
      `<path d="M34 24H80M34 38H66" stroke="${lit(colour, 0.4)}" stroke-width="5" stroke-linecap="round"/>`,
      `<g transform="translate(8 8) scale(.34)">${emblem_of(id)}</g>`,
    ),
  )
}
