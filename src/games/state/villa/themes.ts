/** Sets of furniture that belong together. */
import { piece_of } from './layout'

/** "3#2|7#1" is two of the third piece and one of the seventh. */
export const furniture_in = (list: string): { id: number; need: number }[] =>
  list
    .split('|')
    .map((entry) => entry.split('#').map(Number))
    .flatMap(([id = 0, need = 0]) => (piece_of(id) ? { id, need } : []))

export const theme_worth = (pieces: readonly { id: number; need: number }[]): number =>
  pieces.reduce((sum, { id, need }) => sum + (piece_of(id)?.stylish ?? 0) * need, 0)
