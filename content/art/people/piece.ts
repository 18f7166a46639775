/*
 * Draws a single item of a wardrobe as a square picture. A Model is built from the wearer, a plain
 * outfit and the wanted item, and the first matching field of the wanted look decides what is
 * drawn, how it is cropped and how wide its rim is. The drawing is then cut out over a wave
 * pattern in the colours of the same model.
 */
import { at, both, cutout, dark, entry, mirror, stack, svg } from '../paper'
import { behind, type View, wavePattern } from './figure'
import { PROPS } from './hands'
import { JEWELS } from './jewels'
import type { Look } from './look'
import { MIDDLE, Model } from './model'

const PLAIN = { hair: 'bun', crown: 'none', robe: 'shift', scheme: 'pearl', pose: 'folded' }

const head = (m: Model) => m.farHair + m.head('calm')

/** The necklace between its earrings, or what else is largest of it. */
function jewellery(m: Model, jewel: string): [drawing: string, view: View] {
  const { ear, neck, belt } = entry(JEWELS, jewel)(m.toned(m.h.jewelTone))
  if (belt) return [belt, [140, 515, 250, 250]]
  // The view is centred on the axis of the mirrored earrings: 214 + 188 / 2 = 308.
  if (neck) return [neck + both(308, at(374, 366, ear, 0, 1.2)), [214, 312, 188, 188]]
  return [both(0, at(20, 0, ear)), [-44, -16, 88, 88]]
}

/** On a stand, without her. */
function clothes(m: Model): string {
  // This changes the model's own colours in place, so it must run before the sleeve, body and
  // collar below read them.
  Object.assign(m.c, { skin: dark(m.c.under, 0.6), skinDark: 'none' })
  const sleeve = m.h.coat ? '' : m.sleeve('folded')
  return stack(behind(m), m.inBody(m.robe.body(m.c, m.id)), mirror(MIDDLE, sleeve), sleeve, m.charm, m.collar)
}

/**
 * Tests the wanted look and not m.h, where the plain outfit always fills in hair and crown and
 * would end every call at the first branch.
 */
function shown(m: Model, look: Partial<Look>): [drawing: string, view: View, rim: number] {
  if (look.hair) return [head(m), [88, -4, 440, 440], 5]
  if (look.crown) return [head(m), [108, -8, 400, 400], 5]
  if (look.makeup) return [head(m), [200, 150, 204, 204], 3]
  if (look.mask) return [head(m), [166, 96, 280, 280], 4]
  if (look.jewel) return [...jewellery(m, look.jewel), 1.6]
  if (look.prop) return [at(0, 0, entry(PROPS, look.prop)(m.toned(look.propTone)), 12), [-100, -204, 264, 264], 4]
  const top = look.veil === 'arch' ? 0 : look.coat ? 190 : 320
  // The bottom stays at 1010, 30 below the feet, and the square grows upwards about the middle: a
  // top of 320 gives a side of 690 and a left edge of -41.
  return [clothes(m), [MIDDLE - (1010 - top) / 2, top, 1010 - top, 1010 - top], 7]
}

/** One piece of the wardrobe of `wearer`, as it is drawn on her, cropped to a square. */
export function piece(id: string, wearer: Partial<Look>, look: Partial<Look>): string {
  // Later spreads win, so the wearer keeps her skin and build, the plain outfit replaces her
  // clothes, and the wanted item replaces that.
  const m = new Model(id, 'piece', { ...wearer, ...PLAIN, ...look })
  const [drawing, view, rim] = shown(m, look)
  return svg(view, wavePattern(m.id, m.c) + cutout(`${m.id}c`, drawing, rim))
}
