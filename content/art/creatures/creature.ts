// Enemies and spirits that are not people. They stand on the canvas of people, and have the same four pictures.
import { GLUTTONS } from '../court/glutton'
import { KEEPERS } from '../court/keepers'
import { at, cutout, entry, mirror, name, stack, svg } from '../paper'
import { CROWN } from '../people/crowns'
import { type FigureKind, HALF, portraitGround, type View, WHOLE } from '../people/figure'
import { POLES, PROPS } from '../people/hands'
import { type Colours, colours, type Look, look, type Mood } from '../people/look'
import { FEET, MIDDLE, type Point } from '../people/model'
import { regalia } from '../people/regalia'
import { BOSSES } from './bosses'
import { FOES } from './foes'
import { type Body, type Form, features } from './form'
import { SPIRITS } from './spirits'

/**
 * A name used in two of these tables is silently taken from the later one, so names have to differ
 * across all five.
 */
export const CREATURES: Record<string, Form> = {
  ...FOES,
  ...BOSSES,
  ...SPIRITS,
  ...GLUTTONS,
  ...KEEPERS,
}

/** Of a person's words a creature heeds scheme, emblem, mood and boss, and crown and prop where they are given. */
export type CreatureLook = Partial<Look> & { form: string }

/**
 * Puts one form on the canvas of people. Pictures, eyes and joints all go through the same shift
 * and scale, which keeps them on each other.
 */
export class Creature {
  readonly c: Colours
  private readonly form: Body
  private readonly size: number

  constructor(
    id: string,
    private readonly wish: CreatureLook,
  ) {
    this.c = colours(look(id, wish))
    this.form = entry(CREATURES, wish.form)(this.c)
    // Scales about the feet: a point at y -500 ends up 530 above the ground for a boss and 470 for
    // others.
    this.size = wish.boss ? 1.06 : 0.94
  }

  /** Between the eyes on the canvas, and the size of the face. */
  get eyes(): [x: number, y: number, size: number] {
    const [x, y, size] = this.form.face
    return [...this.place(x, y), size * this.size]
  }

  get joints(): Record<string, Point> {
    const joints = (['tail', 'rear', 'head', 'front'] as const).map((bone) => {
      // a face without a head of its own turns about itself
      const [x, y] = this.form[bone] ?? this.form.face
      return [bone, this.place(x, y)]
    })
    return { root: [MIDDLE, FEET], body: [MIDDLE, FEET], torso: [MIDDLE, FEET], ...Object.fromEntries(joints) }
  }

  /** From back to front. */
  parts(
    mood: Mood = 'calm',
  ): Record<'regalia' | 'tail' | 'rear' | 'feet' | 'torso' | 'head' | 'face' | 'front', string> {
    const { tail, rear, feet, body, head, front, hand, face, brow = 20 } = this.form
    const { boss, crown, prop } = this.wish
    const hat = crown ? entry(CROWN.man, crown)(this.c) : {}
    // The crown sits brow times face size above the eyes and is scaled with the face. Size 1.4
    // with the usual brow of 20 lifts it by 28 and draws it at 2.1.
    const onHead = (inner = '') => inner && at(face[0], face[1] - brow * face[2], at(-8, 0, inner), 0, face[2] * 1.5)
    // Poles are scaled by the height of the hand, so that 450 units below the grip always come
    // down to the ground: a hand at -360 gives 0.8, and 450 * 0.8 = 360.
    const held =
      prop && hand && at(...hand, mirror(0, entry(PROPS, prop)(this.c)), -3, POLES.includes(prop) ? -hand[1] / 450 : 1)
    const placed = (...inner: (string | false | undefined)[]) =>
      stack(inner) && at(MIDDLE, FEET, stack(inner), 0, this.size)
    // The order of these keys is the order of painting, since creature() joins the values as they
    // come. A held prop goes before the front part, so the hand covers its grip.
    return {
      regalia: placed(boss && at(0, -510, regalia(this.c), 0, 0.92)),
      tail: placed(tail?.[2]),
      rear: placed(rear?.[2]),
      feet: placed(feet),
      torso: placed(body),
      head: placed(onHead(hat.back), head?.[2], onHead(hat.front)),
      face: placed(features(this.form, mood)),
      front: placed(held, front?.[2]),
    }
  }

  /**
   * Must stay the same mapping as in placed, or joints and eyes drift off the drawing.
   */
  private place(x: number, y: number): Point {
    return [MIDDLE + x * this.size, FEET + y * this.size]
  }
}

/**
 * A boss gets a wider half view. Without one the lower edge is always at 1000, whatever HALF is.
 * Other kinds get a square that grows with the face, with the eyes 54 percent down: size 1 gives a
 * side of 360.
 */
function viewOf(kind: FigureKind, [x, y, size]: Creature['eyes'], boss = false): View {
  if (kind === 'full' || kind === 'puppet') return WHOLE[kind]
  if (kind === 'half') return boss ? [-6, 110, 620, 620 * HALF] : [24, 1000 - 560 * HALF, 560, 560 * HALF]
  const side = 230 + 130 * size
  return [x + 10 - side / 2, y - side * 0.54, side, side]
}

export function creature(id: string, kind: FigureKind, wish: CreatureLook): string {
  const one = new Creature(id, wish)
  const view = viewOf(kind, one.eyes, wish.boss)
  const all = stack(Object.values(one.parts(wish.mood)))
  // Mirrors about the middle of the view, so the figure keeps its place in the frame; the ground
  // is added later and is not turned.
  const turned = wish.faces === 'right' ? mirror(view[0] + view[2] / 2, all) : all
  const ground = wish.ground && portraitGround(one.c, view, one.eyes)
  return svg(
    view,
    stack(ground, cutout(name(id, kind, wish.form), turned, kind === 'full' || kind === 'half' ? 3.5 : 8)),
  )
}
