import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { read_layout, worth_of } from '../state/villa/layout'

/** A set of furniture that belongs together, and how much of it she has. */
export interface Theme {
  id: number
  name: string
  desc: string
  pieces: readonly { id: number; need: number; has: number }[]
  /** Of all pieces together, where they stand in its picture. */
  worth: number
  layout: string
}

export const themes = (): Theme[] =>
  ApiTool.getAPI('FURNITURE_SUIT').map(({ id, name, desc, furniture, detail }) => ({
    id,
    name,
    desc,
    pieces: furniture.split('|').map((entry) => {
      const [piece = 0, need = 0] = entry.split('#').map(Number)
      return { id: piece, need, has: retrv('BieYuanProxy').has_furn[piece] ?? 0 }
    }),
    worth: worth_of(read_layout(detail)),
    layout: detail,
  }))

export const collected = ({ pieces }: Theme): number => pieces.filter(({ has, need }) => has >= need).length
export const is_complete = (theme: Theme): boolean => collected(theme) === theme.pieces.length
