import { at, cutout, dark, disc, each, entry, lit, mirror, name, stack, svg } from '../paper'
import { CROWN, SPIRIT } from './crowns'
import { face, SCALP, stand } from './faces'
import { BEARD, HAIR } from './hair'
import { clasped, fist, PROPS } from './hands'
import { type Colours, colours, type Look, look } from './look'
import { ROBES } from './robes'

/**
 * full 600 x 1000 · half 484 x 620 · head, square · puppet 600 x 920 with a large head, for battle and maps · robe, crown: the
 * clothes alone. All are the same drawing, so that somebody stays the same person.
 */
export type FigureKind = 'full' | 'half' | 'head' | 'puppet' | 'robe' | 'crown'

type View = [x: number, y: number, width: number, height: number]

interface Build {
  /** Where the head sits, and its size. */
  head: [x: number, y: number, size: number]
  body?: string
  half: View
  close: View
}

export const BUILD: Record<'woman' | 'man' | 'child' | 'puppet', Build> = {
  woman: { head: [299, 251, 1.5], half: [62, 10, 484, 620], close: [130, 26, 350, 350] },
  man: {
    head: [300, 262, 1.36],
    body: 'translate(-36.5 0) scale(1.12 1)',
    half: [62, 20, 484, 620],
    close: [130, 46, 340, 340],
  },
  child: {
    head: [299, 508, 1.4],
    body: 'translate(116 374) scale(.62)',
    half: [102, 300, 406, 520],
    close: [140, 322, 320, 320],
  },
  puppet: {
    head: [299, 408, 1.9],
    body: 'translate(55 272) scale(.82 .73)',
    half: [0, 80, 600, 920],
    close: [0, 80, 600, 920],
  },
}
const RIM: Partial<Record<FigureKind, number>> = { head: 6, crown: 6, puppet: 8 }

function viewOf(kind: FigureKind, build: Build): View {
  if (kind === 'full') return [0, 0, 600, 1000]
  if (kind === 'puppet') return [0, 80, 600, 920]
  if (kind === 'robe') return [0, 330, 600, 680]
  return kind === 'half' ? build.half : build.close
}

/** Behind a portrait: the person's own ground, rings around the head, the emblem twice. */
const portraitGround = (c: Colours, [x, y, w, h]: View, [headX, headY]: Build['head']) =>
  stack(
    `<rect x="${x}" y="${y}" width="${w}" height="${h}" fill="${c.ground}"/>`,
    each([247, 188, 132], (r, i) => disc(headX, headY - 20, r, lit(c.ground, 0.07 * (i + 1)))),
    at(x + w * 0.85, y + w * 0.15, c.emblem(lit(c.ground, 0.42), c.ground), 0, w / 560),
    at(x + w * 0.12, y + w * 0.78, c.emblem(lit(c.ground, 0.3), c.ground), 0, w / 420),
  )

const WAVES: [number, number][] = [
  [18, 0],
  [0, 9],
  [36, 9],
  [18, 18],
  [0, 27],
  [36, 27],
]
export const wavePattern = (id: string, c: Colours) => {
  const wave = (x: number, y: number) =>
    each([18, 15, 9.5, 4], (r, i) => disc(x, y, r, i % 2 ? c.accent : c.accentDark))
  return `<pattern id="${id}w" width="36" height="18" patternUnits="userSpaceOnUse">${each(WAVES, wave)}</pattern>`
}

/** Sleeves, hands and what they hold. */
function arms(h: Look, c: Colours, id: string, clothes: boolean): string {
  const robe = entry(ROBES, h.robe)
  const soldier = h.robe === 'armour'
  const turned = (inner: string) => (h.faces === 'right' ? mirror(304, inner) : inner)
  const held = h.raised && !clothes && at(466, 396, entry(PROPS, h.prop)(c) + fist(c), 8)
  const low = clothes || (h.robe === 'court' && h.pose === 'salute') ? 'folded' : h.pose
  const pose = held ? 'raised' : low
  const other = pose === 'salute' ? pose : 'folded'
  const sword = () => at(304, 540, entry(PROPS, 'sword')(c), 180, 1.5) + at(304, 524, fist(c), 0, 1.3)
  const hands = () => (soldier ? sword() : at(0, pose === 'salute' ? -66 : 0, clasped(c)))
  return stack(
    turned(stack(mirror(304, robe.sleeve(c, id, other)), held, robe.sleeve(c, id, pose))),
    robe.front?.(c),
    robe.collar?.(c),
    !clothes && !(soldier && held) && hands(),
  )
}

function head(h: Look, c: Colours, clothes: boolean): string {
  const hair = entry(HAIR[h.sex], h.hair)(c)
  const crown = (CROWN[h.sex][h.crown] ?? entry(SPIRIT, h.crown))(c)
  return stack(
    crown.back,
    hair.back,
    clothes ? stand(h.sex) : face(h, c),
    SCALP[h.sex](c),
    !clothes && h.beard && entry(BEARD, h.beard)(c),
    hair.front,
    crown.front,
  )
}

/** Somebody as SVG text: the same id is the same person everywhere and for ever. */
export function figure(id: string, kind: FigureKind = 'full', wish: Partial<Look> = {}): string {
  const h = look(id, wish)
  const c = colours(h)
  const clothes = kind === 'robe' || kind === 'crown'
  if (clothes) Object.assign(c, { skin: kind === 'robe' ? dark(c.under, 0.6) : '#E4CFA8', skinDark: 'none' })
  const u = name(id, kind, h.robe, h.scheme)
  const build = BUILD[kind === 'puppet' && h.sex !== 'child' ? 'puppet' : h.sex]
  const [x, y, size] = build.head
  const inBody = (inner: string) => (build.body ? `<g transform="${build.body}">${inner}</g>` : inner)
  const inHead = (inner: string) =>
    h.faces === 'right' ? mirror(304, at(x, y, inner, 0, size)) : at(x, y, inner, 0, size)

  const robe = entry(ROBES, h.robe)
  const body = inBody(stack(robe.back?.(c), robe.body(c, u)))
  const sleeves = inBody(arms(h, c, u, clothes))
  const top = inHead(head(h, c, clothes))
  const far = entry(HAIR[h.sex], h.hair)(c).far
  const all = kind === 'robe' ? body + sleeves : kind === 'crown' ? top : stack(far && inHead(far), body, top, sleeves)
  const view = viewOf(kind, build)
  const ground = h.ground && portraitGround(c, view, build.head)
  return svg(view, stack(wavePattern(u, c), ground, cutout(`${u}c`, all, RIM[kind] ?? 3.5)))
}
