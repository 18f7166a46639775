// Somebody in her pose, in the pieces that both her picture and her skeleton are made of. Canvas 600 x 1000.
import { at, entry, name, stack } from '../paper'
import { CROWN } from './crowns'
import { earring, FRINGES, face, SCALP } from './faces'
import { HAIR } from './hair'
import { clasped, fist, POLES, PROPS } from './hands'
import { JEWELS } from './jewels'
import { type Colours, colours, type Look, look, type Mood } from './look'
import { MASKS } from './masks'
import { ROBES } from './robes'
import { ARMS, type Arm } from './sleeves'
import { COATS, VEILS } from './wraps'

export type Point = [x: number, y: number]
type Stretch = [wide: number, high: number, head: number]

export const BUILDS: Record<string, Stretch> = {
  slim: [1, 1, 1],
  tall: [0.9, 1.04, 0.9],
  broad: [1.14, 1.01, 0.94],
  stout: [1.18, 0.83, 1.08],
  small: [0.88, 0.82, 1.02],
}
const FRAMES: Record<Look['sex'] | 'puppet', Stretch> = {
  woman: [1, 1, 1.5],
  man: [1.06, 1, 1.42],
  child: [0.64, 0.62, 1.44],
  puppet: [0.88, 0.72, 1.9],
}
const WIDEST = 1.17

/** The arm on the side that she looks to, the other one, the tilt of the head, and where her prop is. */
export const POSES: Record<
  string,
  [front: Arm, rear: Arm, tilt: number, prop?: 'front' | 'rear' | 'chest' | 'ground']
> = {
  folded: ['folded', 'folded', 0],
  salute: ['salute', 'salute', -4],
  behind: ['folded', 'behind', 3],
  akimbo: ['hip', 'hip', 4],
  raised: ['folded', 'raised', 0, 'rear'],
  offer: ['raised', 'behind', -4, 'front'],
  ready: ['raised', 'hip', 3, 'front'],
  cradle: ['salute', 'salute', -6, 'chest'],
  flourish: ['raised', 'high', -7, 'rear'],
  hail: ['high', 'hip', 6, 'front'],
  planted: ['folded', 'folded', 0, 'ground'],
}

export const MIDDLE = 304
export const FEET = 980

export class Model {
  readonly h: Look
  readonly c: Colours
  /** Tells its patterns and clips from those of others. */
  readonly id: string
  readonly wide: number
  readonly high: number
  /** Between the eyes, and the size of the head. */
  readonly eyes: [x: number, y: number, size: number]
  readonly robe: (typeof ROBES)[string]
  private readonly pose: (typeof POSES)[string]

  constructor(id: string, kind: string, wish: Partial<Look>) {
    const h = look(id, wish)
    const [wide, high, head] = FRAMES[kind === 'puppet' && h.sex !== 'child' ? kind : h.sex]
    const build = entry(BUILDS, h.build)
    const pose = entry(POSES, h.pose)
    const upright = !pose[3] || !POLES.includes(h.prop) || pose[pose[3] === 'front' ? 0 : 1] === 'raised'
    this.h = h
    this.c = colours(h)
    this.id = name(id, kind, h.robe, h.scheme)
    this.robe = entry(ROBES, h.robe)
    this.pose = upright ? pose : entry(POSES, 'ready')
    this.wide = Math.min(wide * build[0], this.robe.widest ?? WIDEST)
    this.high = high * build[1]
    const size = head * build[2]
    this.eyes = [299, Math.round(this.place([0, 334])[1] - 54 * size), size]
  }

  /** Where a point of the robes' canvas comes to lie in this build. */
  place([x, y]: Point): Point {
    return [MIDDLE + (x - MIDDLE) * this.wide, FEET + (y - FEET) * this.high]
  }

  inBody(inner?: string | false): string {
    return inner ? at(...this.place([0, 0]), inner, 0, this.wide, this.high) : ''
  }

  /** The head tilts about the neck. */
  inHead(inner?: string, tilt = this.pose[2]): string {
    const [x, y, size] = this.eyes
    return inner ? at(x, y + 50 * size, at(0, -50, inner), tilt, size) : ''
  }

  get farHair(): string {
    return this.inHead(entry(HAIR[this.h.sex], this.h.hair)(this.c).far, 0)
  }

  head(mood: Mood): string {
    const { h, c, jewel } = this
    const hair = entry(HAIR[h.sex], h.hair)(c)
    const crown = entry(CROWN[h.sex], h.crown)(this.toned(h.crownTone))
    return this.inHead(
      stack(
        h.crown !== 'hood' && hair.back,
        crown.back,
        face({ ...h, mood }, c),
        hair.scalp ?? SCALP[h.sex](c),
        h.sex === 'woman' && !h.jewel && earring(c),
        h.fringe && entry(FRINGES, h.fringe)(c),
        hair.front,
        crown.front,
        h.mask && entry(MASKS, h.mask),
        jewel && at(-45, 24, jewel.ear, 0, 0.85) + at(48, 22, jewel.ear),
      ),
    )
  }

  /** The colours of a piece that has a scheme of its own. */
  toned(scheme?: string): Colours {
    if (!scheme) return this.c
    const c = colours({ ...this.h, scheme })
    return { ...c, accent: c.main, accentDark: c.mainDark, gem: c.main }
  }

  /** What hangs behind her. */
  get cloak(): string {
    return this.inBody(stack(this.coat?.back, this.robe.back?.(this.c), this.veil?.back))
  }

  /** What hangs from her belt. */
  get charm(): string {
    return this.inBody(stack(this.robe.front?.(this.c), this.jewel?.belt))
  }

  /** What lies on her shoulders, over the sleeves. */
  get collar(): string {
    return this.inBody(stack(this.robe.collar?.(this.c), this.veil?.collar, this.coat?.collar, this.jewel?.neck))
  }

  private get jewel() {
    return this.h.jewel ? entry(JEWELS, this.h.jewel)(this.toned(this.h.jewelTone)) : undefined
  }

  private get veil() {
    return this.h.veil ? entry(VEILS, this.h.veil)(this.toned(this.h.veilTone)) : undefined
  }

  private get coat() {
    return this.h.coat ? entry(COATS, this.h.coat)(this.toned(this.h.coatTone)) : undefined
  }

  /** Arms are drawn for the rear side, and mirrored for the front. */
  sleeve(arm: Arm): string {
    return this.inBody(this.robe.sleeve(this.c, this.id, arm))
  }

  /** A fist, with the prop or without. No build stretches what is held. */
  hand(arm: Arm, holds: boolean): string {
    const [, , x, y] = ARMS[arm]
    return this.held([x, y], holds, arm === 'high' ? -4 : 3)
  }

  /** An arm as she holds it at rest. */
  arm(side: 'front' | 'rear'): string {
    const arm = this.pose[side === 'front' ? 0 : 1]
    return stack((arm === 'raised' || arm === 'high') && this.hand(arm, this.pose[3] === side), this.sleeve(arm))
  }

  /** What is between the sleeves at rest. */
  get hands(): string {
    const [front, , , prop] = this.pose
    if (prop === 'chest') return this.held([318, 446], true, 48, 1.25)
    if (prop === 'ground') return this.held([MIDDLE, 520], true, 180, 1.4)
    if (front === 'salute') return this.inBody(at(0, -66, clasped(this.c)))
    return this.inBody(front === 'folded' && clasped(this.c))
  }

  private held(where: Point, holds: boolean, turn: number, larger = 1): string {
    const size = Math.min(1, this.high * 1.2) * larger
    const prop = holds && entry(PROPS, this.h.prop)(this.toned(this.h.propTone))
    return at(...this.place(where), stack(prop, at(0, 0, fist(this.c), 0, 1.15 / larger)), turn, size)
  }
}
