/**
 * The figures we steer by, most of them beside a bare PixiJS page in the same run:
 *   npm run bench               all
 *   npm run bench frame cells   these
 */
import { benchBattle } from '../battle/bench'
import { bag, gems } from './bag'
import { chat } from './chat'
import { type Figure, line } from './Figure'
import { fight } from './fight'
import { hall } from './hall'
import { Lab } from './Lab'
import { cells, check, clothes, frame, grey, list, notice, pack, scene } from './own'
import { behind, download, home, start } from './start'
import { views } from './views'
import { villa } from './villa'

const FIGURES: Record<string, (lab: Lab) => Promise<Figure | Figure[]>> = {
  download,
  home,
  behind,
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
}

export async function main(words: string[]): Promise<number> {
  const lab = new Lab()
  const asked = (name: string) => !words.length || words.includes(name)
  try {
    for (const [name, measure] of Object.entries(FIGURES))
      if (asked(name)) for (const figure of [await measure(lab)].flat()) console.log(name.padEnd(9), line(figure))
    if (asked('battle')) for (const text of await benchBattle()) console.log('battle   ', text)
  } finally {
    await lab.close()
  }
  return 0
}
