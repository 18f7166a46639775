import type { Cutout } from '#engine/motion/sheet'
import { Creature, type CreatureLook } from '../creatures/creature'
import { guardian } from '../places/beasts'
import { assemble, type Part } from './person'

/** Takes an enemy or a spirit apart for the skeleton `creature`. */
export function cutCreature(id: string, kind: 'full' | 'puppet', wish: CreatureLook): Cutout {
  const one = new Creature(id, wish)
  const { regalia, tail, rear, feet, torso, head, front } = one.parts()
  const face = (mood: CreatureLook['mood']): Part => ['head', one.parts(mood).face, undefined, true]
  return assemble(kind, one.joints, {
    regalia: ['body', regalia],
    tail: ['tail', tail],
    rear: ['rear', rear],
    feet: ['body', feet],
    torso: ['torso', torso],
    head: ['head', head],
    front: ['front', front],
    face: face(wish.mood),
    smile: face('smile'),
    sad: face('sad'),
    angry: face('angry'),
  })
}

/** A guardian beast moves in one piece, on the same skeleton. */
export function cutGuardian(id: string, clothes?: string): Cutout {
  const svg = guardian(id, { clothes })
  return { joints: {}, own: {}, pictures: { torso: { svg, joint: [0, 186], inner: true } }, rim: 0 }
}
