import { compare, with_many } from './crowd'
import type { Figure } from './Figure'
import type { Lab } from './Lab'

const MANY = 500
const FEW = 20
/** Lines in which queues fill, and all that are heard. */
const FIRST = 1000
const ALL = 10_000

/** A channel where much has been said beside a quiet one. */
export async function chat(lab: Lab): Promise<Figure> {
  const [loud, quiet] = await Promise.all([with_many(lab, 'chat', MANY), with_many(lab, 'chat', FEW)])
  const figure = await compare(`a frame of scrolling through ${MANY} lines`, 'scroll', 20, loud, [quiet, FEW])
  for (const tab of [loud, quiet]) await tab.close()
  return figure
}

/** What is left of all that she has heard, when she is at home. */
export async function lines(lab: Lab): Promise<Figure> {
  const loud = await with_many(lab, 'chat', MANY)
  await loud.page.evaluate(`member.leave().then(() => member.hear(${FIRST}))`)
  const before = await loud.heap()
  await loud.page.evaluate(`member.hear(${ALL - FIRST})`)
  const value = (await loud.heap()) - before
  await loud.close()
  return { what: `left in memory by ${ALL} lines, more than by ${FIRST}`, value, unit: 'MB', most: 1 }
}
