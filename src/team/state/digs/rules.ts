/** Rules of the two digs that client and server share. */
import { OZ_ITEM } from '#core/names/named-items'
import type { GiftChannel } from '#guild/state/gifts/channels'
import { EXPLORER_COIN } from '../explorations/rules'

/** In the ruins, and below the towers. */
export const RUINS = 533
export const TOWERS = 543

/** Cells of a row, and of a usual board. */
export const COLUMNS = 8
export const CELLS = 56

export enum ground {
  pit = 0,
  tablet = 1,
  stone = 2,
}

export interface DigCell {
  kaogu_type: ground
  /** A stone's row in KAOGUSTONE. */
  id: number
  /** What a stone looks like. */
  type: number
  hp: number
}

/** Nothing where she has dug. */
export type Board = readonly (DigCell | null)[]

export interface Tower {
  hp: number
  /** Who has sealed it, where that is told. */
  name?: string
}

interface Dig {
  energy: number
  /** Drives all demons out. */
  charm: number
  /** Of its seven kinds of achievements, by which ACTY146_TASK knows them. */
  first_feat: number
  /** Hammers by their rows of FISHEQUIP; everybody has the first. */
  tools: readonly number[]
}

export const DIGS: Readonly<Record<number, Dig>> = {
  [RUINS]: { energy: OZ_ITEM.kgnl, charm: OZ_ITEM.qmf, first_feat: 57, tools: [4, 5, 6] },
  [TOWERS]: { energy: OZ_ITEM.tmnl, charm: OZ_ITEM.xyf, first_feat: 68, tools: [7, 8, 9] },
}

/** What a blow takes, from the plainest hammer to the best. */
const BLOWS = [30, 45, 70]
export const blow_of_tool = (act: number, tool: number): number =>
  BLOWS[Math.max(0, DIGS[act]?.tools.indexOf(tool) ?? 0)] ?? 0

/** Achievements of a dig, in the order of their kinds. */
export enum dig_feat {
  probes = 0,
  stones = 1,
  kinds = 2,
  best = 3,
  planted = 4,
  exorcisms = 5,
  score = 6,
}

export const feat_type = (act: number, feat: dig_feat): number => (DIGS[act]?.first_feat ?? 0) + feat

/** What she can do on her board: the rows of KAOGUUNLOCK in their order. */
export enum dig_action {
  probe = 0,
  smash = 1,
  exorcise = 2,
}

/** A tower stands on four cells. It is known by the first. */
const under = (tower: number): number[] => [tower, tower + 1, tower + COLUMNS, tower + COLUMNS + 1]

export const is_covered = (cell: number, towers: object): boolean =>
  Object.keys(towers).some((tower) => under(Number(tower)).includes(cell))

/** A tower can be struck from a pit beside it. */
export function in_reach(tower: number, board: Board): boolean {
  const column = tower % COLUMNS
  const row = Math.floor(tower / COLUMNS)
  const own = under(tower)
  return board.some((cell, index) => {
    const across = (index % COLUMNS) - column
    const down = Math.floor(index / COLUMNS) - row
    const beside = across >= -1 && across <= 2 && down >= -1 && down <= 2
    return beside && !own.includes(index) && !cell?.kaogu_type
  })
}

/** Members of a guild give each other what is exchanged in the event's shop, and what drives demons out. */
export const DIG_GIFTS: readonly GiftChannel[] = [RUINS, TOWERS].map((act) => ({
  secret: 5,
  act,
  items: [EXPLORER_COIN, DIGS[act]?.charm ?? 0],
  dot: `acty${act}_zl`,
}))

/** What the server may say of a dig. */
export enum digging {
  done = 0,
  wrong = 1,
  closed = 2,
  over = 3,
  tired = 4,
  gone = 5,
  out_of_reach = 6,
  locked = 7,
  /** A tower covers the cell. */
  covered = 20,
}

export enum exorcising {
  done = 0,
  wrong = 1,
  closed = 2,
  over = 3,
  nobody = 4,
  no_charm = 5,
  locked = 6,
}

export enum planting {
  done = 0,
  wrong = 1,
  closed = 2,
  over = 3,
  taken = 4,
  no_demon = 5,
  full = 6,
  used_up = 7,
}
