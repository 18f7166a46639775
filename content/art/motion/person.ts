import type { Cutout } from '#engine/motion/sheet'
import type { Box } from '#engine/pictures/drawing'
import { svg } from '../paper'
import { behind, wavePattern } from '../people/figure'
import { clasped } from '../people/hands'
import type { Look } from '../people/look'
import { FEET, MIDDLE, Model, type Point } from '../people/model'

/** Where the bones of a body are joined, on the canvas of the robes. */
const JOINTS: Record<string, Point> = {
  root: [MIDDLE, FEET],
  body: [MIDDLE, FEET],
  torso: [304, 520],
  cloak: [304, 376],
  rear: [372, 396],
  rearHand: [466, 396],
  front: [236, 396],
  frontHand: [142, 396],
  charm: [304, 500],
}
const CANVAS: Box = [-100, -80, 800, 1120]
/** Between the feet: figures stand on this point, which is a whole pixel of their still pictures. */
const GROUND = { full: [304, 980], puppet: [304, 988] } satisfies Record<string, Point>
/** Width of the ivory edge; puppets are shown small. */
const RIM = { full: 2.5, puppet: 5.6 }

function jointsOf(m: Model): Record<string, Point> {
  const [x, y, size] = m.eyes
  const joints = Object.entries(JOINTS).map(([bone, joint]) => [bone, m.place(joint)] as const)
  return { ...Object.fromEntries(joints), head: [x + 4, y + 54 * size], hair: [x + 4, y] }
}

/** What a part hangs on, how it is drawn, what of it counts, and whether it lies within another. */
export type Part = [bone: string, drawing: string, box?: Box, inner?: boolean]

function headParts(m: Model): Record<string, Part> {
  const [x, y, size] = m.eyes
  const features: Box = [x - 56 * size, y - 44 * size, 110 * size, 104 * size]
  return {
    hair: ['hair', m.farHair],
    head: ['head', m.head(m.h.mood)],
    smile: ['head', m.head('smile'), features, true],
    sad: ['head', m.head('sad'), features, true],
    angry: ['head', m.head('angry'), features, true],
  }
}

/** Arms are drawn for the rear side; the skeleton mirrors them for the front. */
const armParts = (m: Model): Record<string, Part> => ({
  frontRest: ['rear', m.arm('front')],
  rearRest: ['rear', m.arm('rear')],
  handsRest: ['torso', m.hands],
  folded: ['rear', m.sleeve('folded')],
  raised: ['rear', m.sleeve('raised')],
  prop: ['rearHand', m.hand('raised', true)],
  fist: ['rearHand', m.hand('raised', false)],
  hands: ['torso', m.inBody(clasped(m.c))],
})

function bodyParts(m: Model): Record<string, Part> {
  const { robe, c } = m
  const body = m.inBody(robe.body(c, m.id))
  const [left, top, width, height] = CANVAS
  const bend = m.place([0, robe.waist])[1]
  return {
    cloak: ['cloak', behind(m)],
    skirt: ['body', body, [left, bend - 22, width, top + height + 22 - bend]],
    torso: ['torso', body, [left, top, width, bend - top]],
    charm: ['charm', m.charm],
    collar: ['torso', m.collar],
  }
}

/** Hangs parts that are drawn on the canvas of people on their joints; `shared` is what their drawings refer to. */
export function assemble(
  kind: 'full' | 'puppet',
  joints: Record<string, Point>,
  parts: Record<string, Part>,
  shared = '',
): Cutout {
  const [x, y] = GROUND[kind]
  const pictures = Object.entries(parts).flatMap(([part, [bone, drawing, box = CANVAS, inner = false]]) => {
    const joint = joints[bone]
    return drawing && joint ? [[part, { svg: svg(CANVAS, shared + drawing), joint, box, inner }]] : []
  })
  const fromGround = Object.entries(joints).map(([bone, joint]) => [bone, [joint[0] - x, joint[1] - y]])
  return { joints: Object.fromEntries(fromGround), pictures: Object.fromEntries(pictures), own: {}, rim: RIM[kind] }
}

/**
 * Takes somebody apart for the skeleton of `people.json`; at rest the parts make up the picture of the same person again.
 * full: for stories and the home screen. puppet: for battle and maps.
 */
export function cutPerson(id: string, kind: 'full' | 'puppet', wish: Partial<Look>): Cutout {
  const m = new Model(id, kind, wish)
  return assemble(kind, jointsOf(m), { ...bodyParts(m), ...headParts(m), ...armParts(m) }, wavePattern(m.id, m.c))
}
