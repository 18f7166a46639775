/*
 * Measures what a large bag costs beside a small one, each in a page of its own, by the
 * processor's time for one deed.
 */
import { compare, with_many } from './crowd'
import type { Figure } from './Figure'
import type { Lab } from './Lab'

const FULL = 2000
const SMALL = 50
/** Both lists are longer than the screen. */
const ALL_GEMS = 500
const FEW_GEMS = 40

/** A full bag beside a small one. */
export async function* bag(lab: Lab): AsyncGenerator<Figure> {
  // Both pages serve all figures and close after the last, so the caller has to read to the end.
  const [full, small] = await Promise.all([with_many(lab, 'bag', FULL), with_many(lab, 'bag', SMALL)])
  yield compare(`opening a bag of ${FULL} kinds`, 'open', 3, full, [small, SMALL])
  yield compare(`a bag of ${FULL} kinds drawn again`, 'redraw', 10, full, [small, SMALL])
  yield compare(`a page turned in a bag of ${FULL} kinds`, 'turn', 10, full, [small, SMALL])
  for (const tab of [full, small]) await tab.close()
}

/** Likewise of gems. */
export async function gems(lab: Lab): Promise<Figure> {
  const [full, small] = await Promise.all([with_many(lab, 'gems', ALL_GEMS), with_many(lab, 'gems', FEW_GEMS)])
  // Awaited before the pages close, because it still works in them.
  const figure = await compare(`a frame of scrolling in a bag of ${ALL_GEMS} gems`, 'scroll', 20, full, [
    small,
    FEW_GEMS,
  ])
  for (const tab of [full, small]) await tab.close()
  return figure
}
