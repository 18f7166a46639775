import { ApiTool } from '#core/tables/ApiTool'
import { type DigCell, ground, TOWERS } from '../state/digs/rules'

/** Where a stone or a tower looks worse. */
const STEPS = [0.75, 0.5, 0.25]

/** What is added to its picture's key by how much it has left. */
export function damage_mark(hp: number, full: number): string {
  const step = STEPS.filter((share) => hp <= share * full).length
  return step ? `_${step}` : ''
}

const full_hp = ({ id }: DigCell): number => ApiTool.getAPINode('KAOGUSTONE', { id })?.hp ?? 0

/** A stone tells what it has left once it has been struck. */
export const is_struck = (cell: DigCell): boolean => cell.kaogu_type === ground.stone && cell.hp !== full_hp(cell)

export function cell_picture(cell: DigCell | null): string {
  if (cell?.kaogu_type === ground.tablet) return 'shi_bei_png'
  if (cell?.kaogu_type === ground.stone) return `shi_${cell.type}${damage_mark(cell.hp, full_hp(cell))}_png`
  return 'shi_keng_png'
}

export const tower_hp = (): number => ApiTool.getAPINode('KAOGUTOWER', { act_id: TOWERS })?.hp ?? 0
