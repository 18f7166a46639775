/**
 * The figures we steer by, most of them beside a bare PixiJS page in the same run:
 *   npm run bench               all
 *   npm run bench frame cells   these
 */
import { benchBattle } from '../battle/bench'
import { account } from './account'
import { bag, gems } from './bag'
import { chat, lines } from './chat'
import { type Figure, line } from './Figure'
import { battles, fight } from './fight'
import { hall } from './hall'
import { Lab } from './Lab'
import { cells, check, clothes, frame, grey, list, notice, pack, scene } from './own'
import { download, home, start } from './start'
import { views } from './views'
import { villa } from './villa'

/** Those that share a page come one after the other. */
type Measured = Promise<Figure> | AsyncGenerator<Figure>

type Figures = Record<string, (lab: Lab) => Measured>

/** What else the machine does changes no size: they are taken at once. */
const SIZES: Figures = { download, home, battles, lines }

/** One after the other. */
const TIMES: Figures = {
  start,
  frame,
  list,
  grey,
  cells,
  clothes,
  notice,
  scene,
  pack,
  check,
  fight,
  hall,
  bag,
  gems,
  chat,
  views,
  villa,
  account,
}

/** Each as soon as it is known. */
async function tell(name: string, measured: Measured): Promise<void> {
  for await (const figure of measured instanceof Promise ? [measured] : measured)
    console.log(name.padEnd(9), line(figure))
}

export async function main(words: string[]): Promise<number> {
  const lab = new Lab()
  const asked = (name: string) => !words.length || words.includes(name)
  try {
    const sizes = Object.entries(SIZES).filter(([name]) => asked(name))
    await Promise.all(sizes.map(([name, measure]) => tell(name, measure(lab))))
    for (const [name, measure] of Object.entries(TIMES)) if (asked(name)) await tell(name, measure(lab))
    if (asked('battle')) for (const text of await benchBattle()) console.log('battle   ', text)
  } finally {
    await lab.close()
  }
  return 0
}
