import type { Cutout } from '#engine/motion/sheet'
import type { Box } from '#engine/pictures/drawing'
import { at, entry, name, stack, svg } from '../paper'
import { CROWN, SPIRIT } from '../people/crowns'
import { face, SCALP } from '../people/faces'
import { BUILD, wavePattern } from '../people/figure'
import { BEARD, HAIR } from '../people/hair'
import { clasped, fist, PROPS } from '../people/hands'
import { type Colours, colours, type Look, look } from '../people/look'
import { ROBES } from '../people/robes'

type Joint = [x: number, y: number]

/** Where the bones of a body are joined, on the canvas of the robes. */
const JOINTS = {
  root: [304, 980],
  torso: [304, 520],
  cloak: [304, 376],
  rear: [372, 396],
  rearHand: [466, 396],
  front: [236, 396],
  frontHand: [142, 396],
  charm: [304, 500],
} satisfies Record<string, Joint>
/** The height at which a robe can bend unseen: below its belt or band. */
const WAIST: Record<string, number> = { court: 528, dance: 486, wound: 546, armour: 556, official: 540, scholar: 528 }
const CANVAS: Box = [-100, -80, 800, 1120]
/** Between the feet: figures stand on this point, which is a whole pixel of their still pictures. */
const GROUND = { full: [304, 980], puppet: [304, 988] } satisfies Record<string, Joint>
/** Width of the ivory edge; puppets are shown small. */
const RIM = { full: 2.5, puppet: 5.6 }

/** Somebody to be taken apart. A build moves and stretches the body: `inBody` does it to a drawing, `place` to a joint. */
interface Model {
  h: Look
  c: Colours
  id: string
  head: (typeof BUILD)['woman']['head']
  inBody: (inner?: string | false) => string
  place: (joint: Joint) => Joint
  soldier: boolean
  salute: boolean
}

function modelOf(id: string, kind: 'full' | 'puppet', wish: Partial<Look>): Model {
  const h = look(id, wish)
  const { head, body = '' } = BUILD[kind === 'puppet' && h.sex !== 'child' ? 'puppet' : h.sex]
  const [x = 0, y = 0, wide = 1, high = wide] = (body.match(/-?[\d.]+/g) ?? []).map(Number)
  return {
    h,
    c: colours(h),
    id: name(id, kind, 'cut'),
    head,
    inBody: (inner) => (inner ? `<g transform="${body}">${inner}</g>` : ''),
    place: (joint) => [x + joint[0] * wide, y + joint[1] * high],
    soldier: h.robe === 'armour',
    salute: !h.raised && h.pose === 'salute' && h.robe !== 'court',
  }
}

function jointsOf({ head: [x, y, size], place }: Model): Record<string, Joint> {
  const joints = Object.entries(JOINTS).map(([bone, joint]) => [bone, place(joint)] as const)
  return {
    ...Object.fromEntries(joints),
    body: place(JOINTS.root),
    head: [x + 4, y + 54 * size],
    hair: [x + 4, y],
  }
}

/** What a part hangs on, how it is drawn, what of it counts, and whether it lies within another. */
type Part = [bone: string, drawing: string, box?: Box, inner?: boolean]

function headParts({ h, c, head: [x, y, size] }: Model): Record<string, Part> {
  const hair = entry(HAIR[h.sex], h.hair)(c)
  const crown = (CROWN[h.sex][h.crown] ?? entry(SPIRIT, h.crown))(c)
  const inHead = (inner = '') => inner && at(x, y, inner, 0, size)
  const head = (mood: Look['mood']) =>
    inHead(
      stack(
        crown.back,
        hair.back,
        face({ ...h, mood }, c),
        SCALP[h.sex](c),
        h.beard && entry(BEARD, h.beard)(c),
        hair.front,
        crown.front,
      ),
    )
  const features: Box = [x - 47 * size, y - 36 * size, 93 * size, 84 * size]
  return {
    hair: ['hair', inHead(hair.far)],
    head: ['head', head(h.mood)],
    smile: ['head', head('smile'), features, true],
    sad: ['head', head('sad'), features, true],
    angry: ['head', head('angry'), features, true],
  }
}

/** Arms are drawn for the rear side; the skeleton mirrors them for the front. */
function armParts({ h, c, id, soldier, salute, inBody }: Model): Record<string, Part> {
  const { sleeve } = entry(ROBES, h.robe)
  const inHand = (inner: string) => inBody(at(466, 396, inner, 8))
  const sword = () => at(304, 540, entry(PROPS, 'sword')(c), 180, 1.5) + at(304, 524, fist(c), 0, 1.3)
  return {
    folded: ['rear', inBody(sleeve(c, id, salute ? 'salute' : 'folded'))],
    raised: ['rear', inBody(sleeve(c, id, 'raised'))],
    hanging: ['rear', inBody(h.pose === 'behind' && !h.raised && sleeve(c, id, 'behind'))],
    prop: ['rearHand', inHand(entry(PROPS, h.prop)(c) + fist(c))],
    fist: ['rearHand', inHand(fist(c))],
    hands: ['torso', inBody(!soldier && at(0, salute ? -66 : 0, clasped(c)))],
    guard: ['torso', inBody(soldier && !h.raised && sword())],
  }
}

function bodyParts({ h, c, id, inBody, place }: Model): Record<string, Part> {
  const robe = entry(ROBES, h.robe)
  const body = inBody(robe.body(c, id))
  const [left, top, width, height] = CANVAS
  const bend = place([0, WAIST[h.robe] ?? 528])[1]
  return {
    cloak: ['cloak', inBody(robe.back?.(c))],
    skirt: ['body', body, [left, bend - 22, width, top + height + 22 - bend]],
    torso: ['torso', body, [left, top, width, bend - top]],
    charm: ['charm', inBody(robe.front?.(c))],
    collar: ['torso', inBody(robe.collar?.(c))],
  }
}

/** What slots show at rest where it is not their first picture. */
function ownPictures({ h, soldier }: Model): Record<string, string> {
  if (h.raised) return { rear: 'raised', rearProp: 'prop', hands: soldier ? '' : 'hands' }
  return { rear: h.pose === 'behind' ? 'hanging' : 'folded', hands: soldier ? 'guard' : 'hands' }
}

/**
 * Takes somebody apart for the skeleton of `people.json`; at rest the parts make up the picture of the same person again.
 * full: for stories and the home screen. puppet: for battle and maps.
 */
export function cutPerson(id: string, kind: 'full' | 'puppet', wish: Partial<Look>): Cutout {
  const model = modelOf(id, kind, wish)
  const joints = jointsOf(model)
  const [x, y] = GROUND[kind]
  const parts = { ...bodyParts(model), ...headParts(model), ...armParts(model) }
  const pictures = Object.entries(parts).flatMap(([part, [bone, drawing, box = CANVAS, inner = false]]) => {
    const joint = joints[bone]
    const text = svg(CANVAS, wavePattern(model.id, model.c) + drawing)
    return drawing && joint ? [[part, { svg: text, joint, box, inner }]] : []
  })
  const fromGround = Object.entries(joints).map(([bone, joint]) => [bone, [joint[0] - x, joint[1] - y]])
  return {
    joints: Object.fromEntries(fromGround),
    pictures: Object.fromEntries(pictures),
    own: ownPictures(model),
    rim: RIM[kind],
  }
}
