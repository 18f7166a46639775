import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import { lists } from '#core/tools/lists'

/** Whichever of them runs. */
export const ROUNDS: readonly number[] = [240, 241]

/** Where a round stands. */
export enum round_state {
  /** Its cards lie face up, and she chooses the grand prize. */
  fresh = 0,
  over = 1,
  /** They have been shuffled, and she opens one after the other. */
  dealt = 2,
}

/** What the server says to who opens a card. */
export enum round_pick {
  bad = 0,
  early = 1,
  over = 2,
  short = 3,
  unchosen = 4,
  open = 5,
  finished = 6,
  done = 7,
}

export interface RoundRecord {
  id: number
  round: number
  /** Place of the grand prize that she has chosen; null before. */
  choose: number | null
  /** JSON: by position, the place of the prize on an open card. */
  has_get: string
  state: round_state
}

/** Where each round begins. The server has no record of one in which she has chosen nothing yet. */
export const NEW_ROUND: RoundRecord = { id: 0, round: 1, choose: null, has_get: '{}', state: round_state.fresh }

/** On an open card, in place of a common prize. */
export const GRAND = -1
/** Tasks of these types count points for daily tasks, and spent tokens. */
export const POINTS = 4
export const SPENT = 19
/** Without its table an event is taken for one of so many rounds. */
const USUAL_ROUNDS = 8

type RoundRow = Row<'ACTYQXBZAWARD'>

export const round_row = (run: Id, round: number): RoundRow | undefined =>
  ApiTool.getAPINode('ACTYQXBZAWARD', { act_id: Number(run), round })

export const last_round = (run: Id): number =>
  ApiTool.getAPINodes('ACTYQXBZAWARD', { act_id: Number(run) })?.at(-1)?.round ?? USUAL_ROUNDS

const texts_in = (list: string | number): string[] => String(list).split('|').filter(Boolean)

export const common_prizes = ({ normal_award }: RoundRow): string[] => texts_in(normal_award)
export const grand_prizes = ({ super_award }: RoundRow): string[] => texts_in(super_award)

/** By position, the place of the prize that has been found there. */
export const opened_in = (record: Pick<RoundRecord, 'has_get'> | undefined): Record<string, number> =>
  keyed(lists.get_json<Record<string, number>>(record?.has_get) as Record<string, number>)

/** What the next card costs. The last price holds for all that follow. */
export function pick_cost({ cost }: RoundRow, opened: number): AwardEntry {
  const [type = 0, id = 0, prices = ''] = String(cost).split('#')
  const steps = texts_in(prices).map(Number)
  return { type: Number(type), id: Number(id), num: steps[Math.min(opened, steps.length - 1)] ?? 0 }
}

/** What the grand prize brings along: itself, after whatever has not been found. */
export function round_prizes(row: RoundRow, opened: Readonly<Record<string, number>>, choose: number): AwardEntry[] {
  const found = Object.values(opened)
  const rest = common_prizes(row).filter((_, place) => !found.includes(place))
  return [...rest, grand_prizes(row)[choose]].flatMap((text) => awards.get_award(text))
}

/** A card of a round as it lies there. */
interface RoundCard {
  thing?: AwardEntry
  up: boolean
  /** It is the grand prize. */
  great?: boolean
}

/** The cards by position. Face up they show what is known, and elsewhere the rest in the order of the table. */
export function cards_of(row: RoundRow, record: RoundRecord): RoundCard[] {
  const opened = opened_in(record)
  const common = common_prizes(row)
  const grand = grand_prizes(row)[record.choose ?? GRAND]
  const found = Object.values(opened)
  const rest = [...common.keys()].filter((place) => !found.includes(place))
  const face_up = record.state !== round_state.dealt
  return Array.from({ length: common.length + 1 }, (_, at) => {
    const place = opened[at + 1] ?? (face_up ? (rest.shift() ?? GRAND) : undefined)
    if (place === undefined) return { up: false }
    const text = place === GRAND ? grand : common[place]
    return { up: true, great: place === GRAND, ...(text && { thing: awards.get_cost(text) }) }
  })
}
