import type { YearReview } from '#core/names/messages/festival'
import { ApiTool } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { CHAPTERS, type Told } from './year'

type Fields = Readonly<Record<string, Cell>>

/** How a component comes in: for each step where it moves first and then, how long each takes, and what follows. */
export interface Entrance {
  /** "fadeIn": it cannot be seen before. */
  cArm?: readonly string[]
  cSrc?: readonly Fields[]
  cTar?: readonly Fields[]
  cArmTime?: readonly number[]
  cWait?: readonly number[]
  cLoop?: readonly boolean[]
}

export interface Look extends Entrance {
  cTextFlow?: string
  cSource?: string
  cDragonName?: string
  /** What stands in the group is cut to this picture. */
  cMask?: string
}

/** One thing on a page. */
export interface Component {
  ctype: string
  cid: string
  cparam: Fields
  sparam: Look
  animate: boolean
  /** ms before it comes in. */
  delay: number
  /** What stands in a group. */
  parts: Component[]
  told: Told | undefined
}

export type Page = readonly Component[]

const read = <T>(text: string): T => JSON.parse(text || '{}')

/** The pages that have something to tell her, and the last one. One who has only just come sees nothing but that. */
export function pages_of(year: YearReview, newcomer: boolean): Page[] {
  const rows = ApiTool.getAPI('ZNQREVIEWCONFIG')
  const last = Math.max(...rows.map(({ page }) => page))
  const shown = [...new Set(rows.map(({ page }) => page))].filter((page) => page === last || !newcomer)
  return shown.flatMap((page) => {
    const told = page === last ? {} : CHAPTERS[page]?.(year)
    if (!told) return []
    const own = rows.filter((row) => row.page === page).sort((one, other) => one.order - other.order)
    const within = (parent: string): Component[] =>
      own
        .filter((row) => row.parent === parent)
        .map(({ ctype, cid, cparam, sparam, animate, delay }) => ({
          ctype,
          cid,
          cparam: read<Fields>(cparam),
          sparam: read<Look>(sparam),
          animate: !!animate,
          delay,
          parts: within(cid),
          told: told[cid.replace(/^p\d+_/, '')],
        }))
    return [within('')]
  })
}
