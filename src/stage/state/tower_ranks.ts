/** What a place in the tower's ranking gets. */
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { texts } from '#core/tools/texts'

type Prize = Row<'TOWERRANK'>

/** So many are listed; the shares of the ranking are shares of them. */
export const TOWER_PLACES = 50
const WHOLE = 10_000
const BY_RANK = 1

const last_of = ({ type, bottom }: Prize): number => (type === BY_RANK ? bottom : (bottom * TOWER_PLACES) / WHOLE)

/** What the rank gets: the prizes are listed from the best to the last. */
export const tier_of = (rank: number): Prize | undefined =>
  rank > 0 ? ApiTool.getAPI('TOWERRANK').find((prize) => rank <= last_of(prize)) : undefined

/** How much of its prize a rank gets, in percent. */
export const share_of = (rank: number): number =>
  Number(ApiTool.getAPI('TOWERRANKRANGE').find(({ top, bottom }) => bottom <= rank && rank <= top)?.award ?? WHOLE) /
  100

/** The places of a prize in words. */
export function places_text({ type, top, bottom }: Prize): string {
  if (type === BY_RANK) return texts.format(Lang.pickstar033, top === bottom ? top : `${top}~${bottom}`)
  const percent = (share: number): string => `${share / 100}%`
  if (bottom === WHOLE) return texts.format(Lang.pickstar036, percent(top))
  return texts.format(Lang.pickstar035, top ? `${percent(top)}~${percent(bottom)}` : percent(bottom))
}

/** The prize of a rank with its share, as an award text. */
export const prize_of = (rank: number): string =>
  awards
    .get_award(tier_of(rank)?.award)
    .map(({ type, id, num }) => `${type}#${id}#${Math.round((num * share_of(rank)) / 100)}`)
    .join('|')
