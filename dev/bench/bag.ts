import { compare, with_many } from './crowd'
import type { Figure } from './Figure'
import type { Lab } from './Lab'

const [FULL, SMALL] = [2000, 50]

/** A full bag beside a small one. */
export async function bag(lab: Lab): Promise<Figure[]> {
  const [full, small] = await Promise.all([with_many(lab, 'bag', FULL), with_many(lab, 'bag', SMALL)])
  const figures = [
    await compare(`opening a bag of ${FULL} kinds`, 'open', 3, full, [small, SMALL]),
    await compare(`a page turned in a bag of ${FULL} kinds`, 'turn', 10, full, [small, SMALL]),
  ]
  for (const tab of [full, small]) await tab.close()
  return figures
}
