import { compare, with_many } from './crowd'
import type { Figure } from './Figure'
import type { Lab } from './Lab'

/** A hall that just fills one page has none to turn to. */
const CROWD = 300
const FEW = 20
const TWO_PAGES = 40

/** A crowded hall beside a small one. */
export async function* hall(lab: Lab): AsyncGenerator<Figure> {
  const [crowd, few, two_pages] = await Promise.all([
    with_many(lab, 'hall', CROWD),
    with_many(lab, 'hall', FEW),
    with_many(lab, 'hall', TWO_PAGES),
  ])
  yield compare(`a page turned in a hall of ${CROWD}`, 'turn', 4, crowd, [two_pages, TWO_PAGES])
  yield compare(`a filter set or lifted in a hall of ${CROWD}`, 'filter', 4, crowd, [few, FEW])
  yield compare(`a frame of scrolling in a hall of ${CROWD}`, 'scroll', 20, crowd, [few, FEW])
  for (const tab of [crowd, few, two_pages]) await tab.close()
}
