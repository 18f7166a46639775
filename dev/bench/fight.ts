import { at_once, type Figure } from './Figure'
import type { Lab } from './Lab'
import { own } from './own'
import type { Tab } from './Tab'

const ROUNDS = 15
const FRAMES = 40
const BATTLES = 100
/** Battles in which caches fill. Home seldom turns to its next banner between them: it has shown all after about 100. */
const WARM_UP = 200

/** A member who watches battles. She has a page to herself, because she takes over the whole client. */
async function fighter(lab: Lab): Promise<Tab> {
  const tab = await lab.visit(await lab.address('own'))
  await tab.page.waitForFunction('globalThis.ready')
  await tab.page.evaluate('bench.fight().then((module) => { globalThis.fight = module })')
  await tab.page.evaluate('fight.log_in()')
  return tab
}

/** The battle on screen. */
export async function fight(lab: Lab): Promise<Figure> {
  const cells = await own(lab)
  const tab = await fighter(lab)
  // A page that has shown little draws faster than any player's: this one has dressed somebody, whatever was measured before.
  await cells.page.evaluate('bench.try_on()')
  await cells.page.evaluate('bench.open_cells()')
  await tab.page.evaluate('fight.begin()')
  const [value, beside] = await at_once(
    ROUNDS,
    () => tab.cpu(`fight.frames(${FRAMES})`, FRAMES),
    () => cells.cpu(`bench.frames(${FRAMES})`, FRAMES),
  )
  await tab.close()
  return { what: 'a frame with everything at speed 3', value, beside, name: '1,000 pictures', unit: 'ms', most: 2 }
}

/** What is left of many of them. */
export async function* battles(lab: Lab): AsyncGenerator<Figure> {
  const tab = await fighter(lab)
  const textures = () => tab.page.evaluate<number>('fight.textures()')
  await tab.page.evaluate(`fight.battles(${WARM_UP})`)
  const used = await tab.heap()
  const held = await textures()
  await tab.page.evaluate(`fight.battles(${BATTLES})`)
  const grown = (await tab.heap()) - used
  const left = (await textures()) - held
  yield { what: `left in memory by ${BATTLES} battles on screen`, value: grown, unit: 'MB', most: 1 }
  yield { what: 'left on the graphics chip by them', value: left, unit: 'textures', most: 0 }
  await tab.close()
}
