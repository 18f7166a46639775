/** Rules of the jigsaw that client and server share. */
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import type { GiftChannel } from '#guild/state/gifts/channels'
import { EXPLORER_COIN } from '../explorations/rules'

export const JIGSAW = 538
export const PIECES = 9
/** What fragments are called, in the order of their places. */
export const FRAGMENTS: readonly number[] = Array.from({ length: PIECES }, (_, place) => 89_311 + place)

export const pictures_of = (run: number): readonly Row<'PINTUSTAGE'>[] =>
  ApiTool.getAPINodes('PINTUSTAGE', { act_open_id: run }) ?? []

/** What each of its nine places needs. */
export const pieces_of = ({ piece }: Row<'PINTUSTAGE'>): AwardEntry[] => awards.get_award(piece)

/** Rows of PINTUUNLOCK: heroes who open the board, the daily present and visits. */
export enum jigsaw_lock {
  board = 1,
  daily = 2,
  visits = 3,
}

export const JIGSAW_GIFTS: GiftChannel = {
  secret: 5,
  act: JIGSAW,
  items: [EXPLORER_COIN, ...FRAGMENTS],
  dot: 'acty538_zl',
}

/** What the server may say to who puts a piece into the picture. */
export enum piecing {
  closed = 1,
  over = 2,
  twice = 4,
  locked = 5,
  short = 6,
  wrong = 7,
  done = 8,
}
