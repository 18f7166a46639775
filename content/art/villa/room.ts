// Pictures of the villa: single pieces for its map, icons for its lists, and whole rooms for themes and previews.
import { back_to_front, type Place } from '#engine/display/depth'
import type { Box } from '#engine/pictures/drawing'
import type { Family } from '../families'
import { at, cutout, EMBLEMS, type Emblem, entry, GOLD, IVORY, name, stack, svg } from '../paper'
import { LIGHT, type Time } from '../places/land'
import { DYES } from '../things/dyes'
import { told, type Wish, wishes } from '../wishes'
import { FURNITURE, VISITORS } from './furniture'
import { CORNER, FLOORS, glow, ground, inside, WALLS, walls } from './shell'
import { mirrored, on, shadow, spot } from './slant'

/** What an owner can choose of a piece: its dye, the emblem on it, whether it is mirrored; and whether she holds it in hand. */
export interface Choice {
  dye?: string
  sign?: string
  flip?: boolean
  held?: boolean
}

/** A piece, and what its drawings are given. */
function chosen(form: string, time: Time, { dye, sign }: Choice) {
  const piece = entry(FURNITURE, form)
  const [m, a] = entry<[string, string]>(DYES, dye ?? piece.dye ?? 'jade')
  return [piece, [m, a, entry<Emblem>(EMBLEMS, sign ?? 'plum'), LIGHT[time]]] as const
}

/** A piece with its back corner on 0,0. Somebody who uses it is drawn between the piece and its front. */
export function drawn(form: string, time: Time, choice: Choice = {}, who = ''): string {
  const [piece, look] = chosen(form, time, choice)
  const { flip, held } = choice
  const [w, d] = piece.size
  if (piece.lies === 'wall') return on('left', [0, 0], piece.draw(...look))
  if (piece.lies) return piece.draw(...look)
  const draw = () =>
    stack(
      !held && shadow(w, d),
      cutout(name('unit', form, String(held)), piece.draw(...look), 1.8, held ? GOLD : IVORY),
      who && piece.use && at(...spot(piece.use[1]), who),
      who && piece.front?.(...look),
    )
  return flip ? mirrored(draw) : draw()
}

/** Of a piece's picture, seen from its back corner: the map places it at (left, top) from there. */
export function frame(form: string): Box {
  const { lies, size } = entry(FURNITURE, form)
  const [w, d, h] = size.map((cells) => cells * 30) as [number, number, number]
  if (lies === 'wall') return [-6, -d - 6, w + 12, d + w / 2 + 12]
  return [-d - 6, -h - 6, w + d + 12, h + (w + d) / 2 + 12]
}

/** What the table FURNITURERES says of a form: where its picture lies, and where somebody sits or lies. */
export function row_of(form: string) {
  const { use, front, light = 0 } = entry(FURNITURE, form)
  const [x, y, length, width] = frame(form)
  return { id: form, x, y, length, width, front: Number(!!front), seat: use ? spot(use[1]).join('|') : '', light }
}

/** For lists and shops: the same drawing in a square. */
export function icon(form: string, choice?: Choice): string {
  const [x, y, w, h] = frame(form)
  const side = Math.max(w, h, 84)
  return svg([x - (side - w) / 2, y - (side - h) / 2, side, side], drawn(form, 'day', choice))
}

const choice = ({ dye, sign, flip, held }: Wish): Choice => ({
  ...(typeof dye === 'string' && { dye }),
  ...(typeof sign === 'string' && { sign }),
  flip: !!flip,
  held: !!held,
})
const time = (wish: Wish): Time => (wish.time === 'night' ? 'night' : 'day')

/** All that a villa can be furnished with. */
export const ROOM = { ...FURNITURE, ...WALLS, ...FLOORS }

/** Of a wall or a floor for lists: a piece of its paper, or a slab of its floor. */
function sample(form: string): string {
  const c = LIGHT.day
  const wall = WALLS[form]
  const flat = wall
    ? at(
        -240,
        196,
        wall(c, (colour) => colour),
      )
    : entry(FLOORS, form)(c)
  const cut = '<clipPath id="sample"><rect x="6" y="6" width="188" height="188" rx="16"/></clipPath>'
  const rim = `<rect x="6" y="6" width="188" height="188" rx="16" fill="none" stroke="${IVORY}" stroke-width="7"/>`
  return svg([0, 0, 200, 200], `${cut}<g clip-path="url(#sample)">${flat}</g>${rim}`)
}

/** By the number of its row. */
function numbered(id: string): string {
  const look = wishes(told.things[`unit${id}`])
  const form = String(look.form)
  return form in FURNITURE ? icon(form, choice(look)) : sample(form)
}

/** The villa that shows a theme. */
function theme(id: string): string {
  const units = String(told.things[`theme${id}`])
    .split('#')
    .map((unit): Stood => {
      const [piece, x, y, flip] = unit.split('|')
      const look = wishes(told.things[`unit${piece}`])
      return { ...choice(look), form: String(look.form), x: Number(x), y: Number(y), flip: flip === '1' }
    })
  const paper = (kinds: object, usual: string) => units.find(({ form }) => form in kinds)?.form ?? usual
  const drawing = room({
    wall: paper(WALLS, 'plain'),
    floor: paper(FLOORS, 'boards'),
    time: 'day',
    units: units.filter(({ form }) => form in FURNITURE),
  })
  return svg([0, 0, 1180, 900], `<rect width="1180" height="900" fill="#A9D3CF"/>${drawing}`)
}

const DIAMOND = 'M0,0L30,15L0,30L-30,15Z'
const SLANT = 'M0,0L30,15V-15L0,-30Z'
const tile = (outline: string, fill: string, rim: string) =>
  `<path d="${outline}" fill="${fill}" fill-opacity=".55" stroke="${rim}" stroke-width="1.5"/>`

/** While she furnishes: a cell that is taken, one that would be free, and one that is not; on the floor and on the right wall. */
const TILES: Family[] = Object.entries({
  taken: ['#6E2444', '#6E2444'],
  free: ['#2F7F74', IVORY],
  blocked: ['#D8402C', IVORY],
}).flatMap(([name, [fill = '', rim = '']]): Family[] => [
  [new RegExp(`^cell-${name}()_png$`), 62, 32, () => svg([-31, -1, 62, 32], tile(DIAMOND, fill, rim))],
  [new RegExp(`^wallcell-${name}()_png$`), 32, 47, () => svg([-1, -31, 32, 47], tile(SLANT, fill, rim))],
])

/** The cells of the floor, for who furnishes. */
const guide = () =>
  `<path d="${Array.from({ length: 17 }, (_, i) => `M${spot([i + 1, 0])}L${spot([i + 1, 18])}M${spot([0, i + 1])}L${spot([18, i + 1])}`).join('')}" fill="none" stroke="${IVORY}" stroke-opacity=".6" stroke-width="1.2"/>`

/** room-bed_png?dye:rose|flip:true, room-bed-front_png, wall-pear_png?time:night, floor-boards_png. */
export const VILLA: Family[] = [
  [/^fallleaf_png()$/, 66, 36, () => svg([-33, -18, 66, 36], cutout('leaf', VISITORS.leaf, 1.5))],
  [/^unit(\d+)_png$/, 128, 128, numbered],
  [/^theme(\d+)_jpg$/, 590, 450, theme],
  [/^magpie_png()$/, 120, 110, () => svg([-60, -50, 120, 110], cutout('magpie', VISITORS.bird, 1.5))],
  [/^lamplight_png()$/, 170, 85, () => svg([-85, -42.5, 170, 85], glow(0, 0, 2))],
  [/^floorcells_png()$/, 1080, 540, () => svg([-540, 0, 1080, 540], guide())],
  ...TILES,
  [/^spiderweb_png()$/, 60, 72, () => svg([1, -43, 60, 72], on('left', [0, 0], at(30, -30, VISITORS.web)))],
  ...Object.entries(FURNITURE).map(([form, { front }]): Family => {
    const [x, y, w, h] = frame(form)
    const draw = (part: string, wish: Wish) => {
      const over = () => front?.(...chosen(form, time(wish), choice(wish))[1]) ?? ''
      return svg([x, y, w, h], part ? (wish.flip ? mirrored(over) : over()) : drawn(form, time(wish), choice(wish)))
    }
    return [new RegExp(`^room-${form}(-front)?_png$`), w, h, draw]
  }),
  ...Object.entries(WALLS).map(
    ([theme, wall]): Family => [
      new RegExp(`^wall-${theme}()_png$`),
      1086,
      496,
      (_, wish) => svg([-543, -223, 1086, 496], walls(wall, LIGHT[time(wish)])),
    ],
  ),
  ...Object.entries(FLOORS).map(
    ([theme, floor]): Family => [
      new RegExp(`^floor-${theme}()_png$`),
      1090,
      620,
      (_, wish) => svg([-545, -2, 1090, 620], ground(floor, LIGHT[time(wish)])),
    ],
  ),
]

interface Stood extends Choice {
  form: string
  x: number
  y: number
  /** Somebody who uses it, drawn by people.ts. */
  who?: string
}
/** Somebody on her feet: her cells, and the one she is on now. */
export interface Walker extends Place {
  at: readonly [x: number, y: number]
  drawing: string
  turned?: boolean
}

/** The cells that it covers: turned with the piece, unless it hangs on a wall. */
export function cells_of({ form, x, y, flip }: Stood): Place {
  const { size, lies } = entry(FURNITURE, form)
  const [x0, y0] = flip && lies !== 'wall' ? [size[1], size[0]] : size
  return { x, y, x0, y0 }
}

const put = (unit: Stood, time: Time) =>
  at(...spot([unit.x - 1, unit.y - 1]), drawn(unit.form, time, unit, unit.who), 0, unit.flip ? -1 : 1, 1)
const hang = ({ form, x, y, flip, dye, sign }: Stood, time: Time) =>
  at((flip ? -1 : 1) * (30 * x - 26), 15 * x - 30 * y + 17, drawn(form, time, { dye, sign }), 0, flip ? -1 : 1, 1)

/** All that stands, in its order. */
export function furnish(units: readonly Stood[], people: readonly Walker[], time: Time): string {
  const standing = units.map((unit) => ({ ...cells_of(unit), drawing: put(unit, time) }))
  const walking = people.map((one) => ({
    ...one,
    drawing: at(...spot([one.at[0] - 0.5, one.at[1] - 0.5]), one.drawing, 0, one.turned ? -1 : 1, 1),
  }))
  return stack(back_to_front<Place & { drawing: string }>([...standing, ...walking]).map(({ drawing }) => drawing))
}

export interface Room {
  wall: string
  floor: string
  time: Time
  units: readonly Stood[]
  people?: readonly Walker[]
  /** Between floor and furniture, and above everything. */
  under?: string
  over?: string
}

/** 1180 wide, as the map is. */
export function room({ wall, floor, time, units, people = [], under = '', over = '' }: Room): string {
  const c = LIGHT[time]
  const of = (place?: 'floor' | 'wall') => units.filter(({ form }) => entry(FURNITURE, form).lies === place)
  const light = ({ form, x, y }: Stood) => glow(x - 0.5, y - 0.5, entry(FURNITURE, form).light ?? 0)
  return at(
    ...CORNER,
    stack(
      walls(entry(WALLS, wall), c),
      of('wall').map((unit) => hang(unit, time)),
      ground(entry(FLOORS, floor), c),
      of('floor').map((unit) => put(unit, time)),
      time === 'night' && inside(stack(of().map(light))),
      under,
      furnish(of(), people, time),
      over,
    ),
  )
}
