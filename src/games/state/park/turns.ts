/** What the server has said to the game of pairs that is being played. */
export type ParkTurn =
  | { type: 'start' }
  /** The picture is told by the treasure that it shows. */
  | { type: 'card'; place: number; treasure: number }
  | {
      type: 'judged'
      pair: boolean
      points: { treasure: number; clear: number; combo: number }
      score: number
      combo: number
      longest: number
    }
  | { type: 'end'; end: ParkEnd }

/** The game is over. */
export interface ParkEnd {
  score: number
  /** What two heroes have added. */
  hero_score: number[]
  /** Seconds, where the server tells them. */
  time?: number
}
