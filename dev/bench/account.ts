import { compare, with_many } from './crowd'
import type { Figure } from './Figure'
import type { Lab } from './Lab'

const MANY = 10
/** Where an answer costs most: all that she owns counts for the power that they show, or it writes a long list. */
const VIEWS = ['MainScreen', 'TeamScreen', 'HeroTrainScreen', 'LYaoTrainScreen', 'JJCNewMainScreen', 'UnionLogAlert']

/** An account of many years beside one of some months: nothing may grow faster than what she owns. */
export async function* account(lab: Lab): AsyncGenerator<Figure> {
  const [large, small] = await Promise.all([with_many(lab, 'account', MANY), with_many(lab, 'account', 1)])
  const grown = (what: string, deed: string, times: number, most: number) =>
    compare(`${what}, with ${MANY} times as much`, deed, times, large, [small, 1], most)
  yield grown('home opened', 'open_home', 3, 1.5)
  yield grown('the red dots of all events', 'set_dots', 200, 4)
  for (const view of VIEWS) {
    for (const { page } of [large, small]) await page.evaluate(`member.open('${view}')`)
    yield grown(`an answer in ${view}`, 'take_in', 50, 4)
  }
  for (const tab of [large, small]) await tab.close()
}
