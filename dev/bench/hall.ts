import { type Figure, in_turn } from './Figure'
import type { Lab } from './Lab'
import type { Tab } from './Tab'

const ROUNDS = 7
/** A hall that just fills one page has none to turn to. */
const [CROWD, FEW, TWO_PAGES] = [300, 20, 40]

/** Each has a page to itself, because a member takes over the whole client. */
async function hall_of(lab: Lab, people: number): Promise<Tab> {
  const tab = await lab.visit(await lab.address('own'))
  await tab.page.waitForFunction('globalThis.ready')
  await tab.page.evaluate('bench.hall().then((module) => { globalThis.hall = module })')
  await tab.page.evaluate(`hall.enter(${people})`)
  return tab
}

/** A crowded hall beside a small one. */
export async function hall(lab: Lab): Promise<Figure[]> {
  const [crowd, few, two_pages] = await Promise.all([hall_of(lab, CROWD), hall_of(lab, FEW), hall_of(lab, TWO_PAGES)])
  async function compare(what: string, deed: string, times: number, small: Tab, people: number): Promise<Figure> {
    const measure = (tab: Tab) => () => tab.cpu(`hall.${deed}(${times})`, times)
    const [value, beside] = await in_turn(ROUNDS, measure(crowd), measure(small))
    return { what: `${what} in a hall of ${CROWD}`, value, beside, name: `of ${people}`, unit: 'ms', most: 1.5 }
  }
  const figures = [
    await compare('a page turned', 'turn', 4, two_pages, TWO_PAGES),
    await compare('a filter set or lifted', 'filter', 4, few, FEW),
    await compare('a frame of scrolling', 'scroll', 20, few, FEW),
  ]
  for (const tab of [crowd, few, two_pages]) await tab.close()
  return figures
}
