/*
 * Sets three movements in a full villa beside the frames of a usual page. One pair of tabs serves
 * all the figures, and both scripts of a pair get the same number of frames, so that their times
 * can be compared.
 */
import { with_many } from './crowd'
import { at_once, type Figure } from './Figure'
import type { Lab } from './Lab'
import { own } from './own'
import type { Tab } from './Tab'

const PIECES = 200
const ROUNDS = 15
const FRAMES = 30

/** A full villa beside the 1,000 pictures of a usual frame. */
export async function* villa(lab: Lab): AsyncGenerator<Figure> {
  const full = await with_many(lab, 'villa', PIECES)
  const usual = await own(lab)
  await usual.page.evaluate('bench.open_cells()')
  const cpu = (tab: Tab, script: string) => () => tab.cpu(`${script}(${FRAMES})`, FRAMES)
  const beside_usual = async (what: string, deed: string): Promise<Figure> => {
    const [value, beside] = await at_once(ROUNDS, cpu(full, `member.${deed}`), cpu(usual, 'bench.frames'))
    return { what, value, beside, name: 'of 1,000 pictures', unit: 'ms', most: 1.2 }
  }
  yield beside_usual(`a frame of drawing a villa with ${PIECES} pieces along`, 'drag')
  yield beside_usual('a frame of coming closer to it', 'zoom')
  // Drawing along and coming closer are measured to the end before this, as the generator waits
  // for each figure that it yields.
  await full.page.evaluate('member.take_up()')
  yield beside_usual('a frame of carrying a piece through it', 'carry')
  await full.close()
}
