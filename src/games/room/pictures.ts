import { unit_type } from '#core/names/activity'
import { ApiTool } from '#core/tables/ApiTool'
import { hangs, type Piece, piece_of, type Unit } from '../state/villa/layout'

/** How it stands there: mirrored, in her hand, and by day or night outside. */
interface Wishes {
  flip?: boolean
  held?: boolean
  time?: string | undefined
}

/** One picture of a piece, from where the piece stands. */
export interface Layer {
  x: number
  y: number
  width?: number
  height?: number
  source: (wishes: Wishes) => string
}

/** How a piece is drawn. Somebody who uses it is between its back and its front. */
export interface Form {
  back: readonly Layer[]
  front: readonly Layer[]
  /** Where she sits or lies. */
  seat: readonly [x: number, y: number]
  /** At night it lights the floor so many cells around. */
  light: number
}

/** A cell is so wide along each side. */
const CELL = 30

const point = (text = ''): readonly [x: number, y: number] => {
  const [x = 0, y = 0] = text.split('|').map(Number)
  return [x, y]
}

/** The middle of the cells that it takes. */
const middle = ({ length, width }: Piece): readonly [x: number, y: number] => [
  ((length - width) * CELL) / 2,
  ((length + width) * CELL) / 4,
]

/** Its picture as things are shown elsewhere, over the cells that it takes. */
function shown_whole(piece: Piece): Layer {
  const { id, length, width } = piece
  const source = () => `unit${id}_png`
  if (hangs(piece)) return { x: 0, y: -CELL * width, width: CELL * length, height: CELL * width, source }
  const size = CELL * (length + width)
  return { x: -CELL * width, y: -size / 2, width: size, height: size, source }
}

/** From pictures of its own, each with the point that lies in the middle of its cells. */
function from_parts(piece: Piece): Form {
  const [x, y] = middle(piece)
  const parts = (ApiTool.getAPINodes('FURNITURERES', { f_id: piece.id }) ?? []).map((part) => ({
    is_front: String(part.id).includes('_1'),
    layer: { x: x - part.x, y: y - part.y, source: () => `unit${part.id}_png` },
  }))
  const layers = (front: boolean) => parts.flatMap(({ is_front, layer }) => (is_front === front ? layer : []))
  return {
    back: parts.length ? layers(false) : [shown_whole(piece)],
    front: layers(true),
    seat: piece.interaction_res ? point(piece.interaction_res) : [x, y],
    light: 0,
  }
}

export function form_of(piece: Piece): Form {
  const row = piece.form ? ApiTool.getAPINode('FURNITURERES', { id: piece.form }) : undefined
  if (!row) return from_parts(piece)
  const { x, y, front, seat, light = 0 } = row
  const layer = (part: string): Layer => ({ x, y, source: (wishes) => piece_picture(piece, wishes, part) })
  return { back: [layer('')], front: front ? [layer('-front')] : [], seat: point(seat), light }
}

/** The wall and the floor that come with the house. */
const BARE = { [unit_type.qiangzhi]: 'wall-plain', [unit_type.diban]: 'floor-boards' }

/** What covers the walls, or the floor, at this hour: `hour` is "?time:day". */
export function paper_picture(
  units: readonly Unit[],
  type: unit_type.qiangzhi | unit_type.diban,
  hour: string,
): string {
  const paper = units.map(({ id }) => piece_of(id)).find((piece) => piece?.type === type)
  const [kind] = BARE[type].split('-')
  if (paper && !paper.form) return `unit${paper.id}_png`
  return `${paper ? `${kind}-${paper.form}` : BARE[type]}_png${hour}`
}

/** A piece as it stands: `part` is "-front" for what covers somebody who uses it. */
function piece_picture({ form, dye, sign }: Piece, wishes: Wishes, part: string): string {
  const look = { ...(dye && { dye }), ...(sign && { sign }), ...wishes }
  const words = Object.entries(look).flatMap(([word, value]) => (value ? `${word}:${value}` : []))
  return `room-${form}${part}_png${words.length ? `?${words.join('|')}` : ''}`
}
