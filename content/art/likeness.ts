import { creature } from './creatures/creature'
import { type FigureKind, figure } from './people/figure'
import { person, type Wish } from './wishes'

/** The picture of a hero, consort, enemy or spirit by number: a creature where its row names a form, else a person. */
export function likeness(id: string, kind: FigureKind, wish: Wish = {}): string {
  const { form, ...look } = { ...person(id), ...wish }
  return form ? creature(id, kind, { ...look, form }) : figure(id, kind, look)
}
