import type { Id } from '#core/Main'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import type { AwardEntry } from '#core/tools/awards'

/** What an event shows large on one page: a hero, a suit of space or an unreal beast. */
export interface HeroShow {
  hero?: number
  /** Another look of the hero, by its id in `SKIN`. */
  skin?: number
  suit?: number
  beast?: number
  /** What belongs to it. */
  things: readonly AwardEntry[]
  /** What it says now and then. */
  lines?: readonly string[]
}

/** What the rows of a table hold for an event, in their order; each has a column for every page: show1, show2, ... */
const LAYOUTS = {
  ACTBUILDSHOW: { key: 'act_id', rows: ['hero', 'things', 'things', 'suit', 'skin', 'beast'] },
  MHL_SHOW: { key: 'act_id', rows: ['hero', 'things', 'things', 'suit', 'skin', 'beast'] },
  ACTGUOSHISHOW: { key: 'act_type', rows: ['hero', 'things', 'things', 'things'] },
} as const

const parts_of = (cell: Cell | undefined): string[] =>
  String(cell ?? '')
    .split('|')
    .filter(Boolean)

/** "4#41136|4#902": things without a count. */
function things_in(cell: Cell | undefined): AwardEntry[] {
  return parts_of(cell).flatMap((part) => {
    const [type = 0, id = 0] = part.split('#').map(Number)
    return id ? { type, id, num: 1 } : []
  })
}

/** What a hero says in events. */
export const lines_of = (hero: number): string[] =>
  (ApiTool.getAPINodes('HHTEXT', { hero_id: hero }) ?? []).map(({ text }) => text)

/** After the end they only say goodbye. */
export const farewell = (shows: readonly HeroShow[]): HeroShow[] =>
  shows.map((show) => ({ ...show, lines: [Lang.hd144] }))

/** The pages of an event, or of one issue of it. */
export function shows_of(table: keyof typeof LAYOUTS, id: Id): HeroShow[] {
  const { key, rows: layout } = LAYOUTS[table]
  const rows = ApiTool.getAPINodes(table, { [key]: Number(id) }) ?? []
  return parts_of(rows[0]?.activity_id).map((_, page) => {
    const show: HeroShow & { things: AwardEntry[] } = { things: [] }
    for (const [place, role] of layout.entries()) {
      const things = things_in(rows[place]?.[`show${page + 1}`])
      if (role === 'things') show.things.push(...things)
      else if (things[0]) show[role] = things[0].id
    }
    return { ...show, lines: lines_of(show.hero ?? 0) }
  })
}
