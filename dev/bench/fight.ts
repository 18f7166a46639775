import { type Figure, in_turn } from './Figure'
import type { Lab } from './Lab'
import { own } from './own'

const ROUNDS = 15
const FRAMES = 40
const BATTLES = 100
/** Battles in which caches fill and the browser compiles. */
const WARM_UP = 40

/** The battle on screen. It has a page to itself, because a member takes over the whole client. */
export async function fight(lab: Lab): Promise<Figure[]> {
  const cells = await own(lab)
  const tab = await lab.visit(await lab.address('own'))
  await cells.page.evaluate('bench.open_cells()')
  await tab.page.waitForFunction('globalThis.ready')
  await tab.page.evaluate('bench.fight().then((module) => { globalThis.fight = module })')
  await tab.page.evaluate('fight.log_in().then(fight.begin)')
  const [value, beside] = await in_turn(
    ROUNDS,
    () => tab.cpu(`fight.frames(${FRAMES})`, FRAMES),
    () => cells.cpu(`bench.frames(${FRAMES})`, FRAMES),
  )
  await tab.page.evaluate(`fight.leave().then(() => fight.battles(${WARM_UP}))`)
  const before = await tab.heap()
  const textures = await tab.page.evaluate<number>(`fight.battles(${BATTLES})`)
  const grown = (await tab.heap()) - before
  await tab.close()
  return [
    { what: 'a frame with everything at speed 3', value, beside, name: '1,000 pictures', unit: 'ms', most: 2 },
    { what: `left in memory by ${BATTLES} battles on screen`, value: grown, unit: 'MB', most: 1 },
    { what: 'left on the graphics chip by them', value: textures, unit: 'textures', most: 0 },
  ]
}
