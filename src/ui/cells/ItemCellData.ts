import type { gnumtype } from '#core/names/items'
import type { Cell } from '#core/tables/rows/cells'
import type { Color, TextRun } from '#engine/text/look'

/**
 * A thing to show in a cell, and how. Features build it from award and cost lists and may keep more in it; cells only read it,
 * at each draw. Without a kind the cell is a free place.
 */
export interface ItemCellData {
  type?: Cell
  id?: Cell
  /** A numeric 0 is no count, the text "0" is one. */
  num?: Cell
  /** How many the player has; 0 counts as given. */
  has?: Cell | undefined
  /** Edge of the icon, in pixels. */
  chicun?: number

  // On the icon
  no_num?: boolean | number
  /** In place of the count. */
  str?: Cell
  no_str?: boolean | number
  /** Named font, colour and size of the count. */
  fnt?: string
  txt_cor?: Color
  label_size?: number
  /** 1 to 6; by default that of the thing's table. */
  quality?: number
  /** An owner's painted frame, and what lies over the icon. */
  bg?: string
  xzsrc?: string
  hunpo_res?: string
  no_hunpo?: boolean | number
  level?: number
  no_level?: boolean | number
  star?: number
  no_star?: boolean | number
  /** Step within a series of things that look alike. */
  advance?: number
  /** Taken already. */
  has_get?: unknown
  ylq?: unknown
  /** Doubled. */
  sbei?: unknown
  /** By how many percent a guardian has raised the award. */
  extend?: Cell | undefined
  locked?: boolean
  tishi?: unknown
  /** What it stands in has the dot, on the same corner. */
  dotted?: unknown

  // The line below
  /** Instead of any other text. */
  namedi_flow?: TextRun[]
  /** The thing's name, or `str`. */
  show_str?: boolean | number
  refine_level?: number
  gnumtype?: gnumtype
  /** Colour of what the player has. */
  txt_cor1?: Color
  di_cor?: Color
  di_size?: number
  top?: number
  no_bold?: boolean | number
  /** 2: numbers as in battle. */
  yuet?: number

  // The whole
  scale?: number
  width?: number
  height?: number
  grayfy?: unknown

  // What a tap opens
  no_tips?: unknown
  /** Where an item is found, instead of what it is. */
  show_getway?: unknown
  getway_ctype?: unknown
  address?: unknown
  /** An owned spirit. */
  elf_uid?: number
}
