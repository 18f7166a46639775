import type { Armature } from '#engine/motion/armature'
import type { Cast } from '#engine/motion/cast'
import effects from './effects.json'
import people from './people.json'

const armatures = new Map(
  [...people.armatures, ...effects.armatures].map((each) => [each.name, each as unknown as Armature]),
)

/** Portraits are numbered from 1000 on: 1101 is hero 101, and 1101_1 the same one in another dress. */
const portrait = (id: string) => id.replace(/^\d+/, (number) => String(Number(number) - 1000))

/** People by the key of their still picture, what the painter cuts out, and the size at which they are as large as that picture. */
const PEOPLE: [names: RegExp, sheet: (id: string) => string, size: number][] = [
  [/^a(\d+(?:_\d+)?)$/, (id) => `full ${portrait(id)}`, 1],
  [/^role(\d+(?:_\d+)?)$/, (id) => `puppet ${id.includes('_') ? portrait(id) : id}`, 0.5],
  [/^zn(\d+)$/, (id) => `child ${id}`, 1],
]

/** What moves, by name. Wishes may follow a question mark, as with pictures: a1001?robe:dance|scheme:rose */
export const cast: Cast = (name) => {
  const [key = '', wish = ''] = name.split('?')
  for (const [names, sheet, size] of PEOPLE) {
    const id = names.exec(key)?.[1]
    const armature = armatures.get('person')
    if (id && armature) return { armature, sheet: `${sheet(id)} ${wish}`.trimEnd(), size }
  }
  const armature = armatures.get(name)
  return armature ? { armature, sheet: name, size: 1 } : null
}
