import { at_once, type Figure } from './Figure'
import type { Lab } from './Lab'
import type { Tab } from './Tab'

const ROUNDS = 7

/** A member of whom a module of `pages/` makes one who has so many. She takes over the whole client, so each has a page to herself. */
export async function with_many(
  lab: Lab,
  module: 'hall' | 'bag' | 'gems' | 'chat' | 'villa' | 'account',
  count: number,
): Promise<Tab> {
  const tab = await lab.visit(await lab.address('own'))
  await tab.page.waitForFunction('globalThis.ready')
  await tab.page.evaluate(`bench.${module}().then((module) => { globalThis.member = module })`)
  await tab.page.evaluate(`member.enter(${count})`)
  return tab
}

/** What the member who has many does so many times a round, beside the one who has `few`. */
export async function compare(
  what: string,
  deed: string,
  times: number,
  many: Tab,
  [small, few]: readonly [Tab, number],
  most = 1.5,
): Promise<Figure> {
  const measure = (tab: Tab) => () => tab.cpu(`member.${deed}(${times})`, times)
  const [value, beside] = await at_once(ROUNDS, measure(many), measure(small))
  return { what, value, beside, name: `of ${few}`, unit: 'ms', most }
}
