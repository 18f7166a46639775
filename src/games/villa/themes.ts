import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import type { Ours } from '#core/tables/rows/cells'
import { furniture_in, theme_worth } from '../state/villa/themes'

/** A set of furniture that belongs together, and how much of it she has. */
export interface Theme {
  id: number
  name: string
  desc: string
  pieces: readonly { id: number; need: number; has: number }[]
  /** Of all pieces together. */
  worth: number
  /** A villa furnished with them, where somebody has written one. */
  layout: Ours<string>
}

export const themes = (): Theme[] =>
  ApiTool.getAPI('FURNITURE_SUIT').map(({ id, name, desc, furniture, detail }) => {
    const pieces = furniture_in(furniture)
    return {
      id,
      name,
      desc,
      pieces: pieces.map((piece) => ({ ...piece, has: retrv('BieYuanProxy').has_furn[piece.id] ?? 0 })),
      worth: theme_worth(pieces),
      layout: detail,
    }
  })

export const collected = ({ pieces }: Theme): number => pieces.filter(({ has, need }) => has >= need).length
export const is_complete = (theme: Theme): boolean => collected(theme) === theme.pieces.length
