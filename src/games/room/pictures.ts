import { unit_type } from '#core/names/activity'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { type Piece, piece_of, type Unit } from '../state/villa/layout'

export type Form = Row<'FURNITURERES'>

export const form_of = ({ form }: Piece): Form | undefined => ApiTool.getAPINode('FURNITURERES', { id: form })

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
  return `${paper ? `${kind}-${paper.form}` : BARE[type]}_png${hour}`
}

/** A piece as it stands: `part` is "-front" for what covers somebody who uses it. */
export function piece_picture(
  { form, dye, sign }: Piece,
  wishes: { flip?: boolean; held?: boolean; time?: string | undefined },
  part = '',
): string {
  const look = { ...(dye && { dye }), ...(sign && { sign }), ...wishes }
  const words = Object.entries(look).flatMap(([word, value]) => (value ? `${word}:${value}` : []))
  return `room-${form}${part}_png${words.length ? `?${words.join('|')}` : ''}`
}
