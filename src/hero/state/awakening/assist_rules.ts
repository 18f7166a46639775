import { type Cost, sum } from '#core/growth/cost'
import { by_steps, type Ladder } from '#core/growth/ladder'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import type { AssistTeam } from './records'

export type AssistKind = Row<'HEROSUPPORTMAIN'>

export const team_kind = (id: Cell): AssistKind | undefined => ApiTool.getAPINode('HEROSUPPORTMAIN', { id })

const numbers = (text: Cell, mark: string): number[] => String(text).split(mark).filter(Boolean).map(Number)

/** The heroes who join its main hero. */
export const members_of = ({ hero2 }: AssistKind): number[] => numbers(hero2, '#')
export const unlocked_in = (team: Pick<AssistTeam, 'unlock_hero'> | undefined): number[] =>
  numbers(team?.unlock_hero ?? '', '|')

/** The hero whom a team asks for, and the awakened form that must have a star: 0 if it need only be hers. */
export function condition_of({ unlock1 }: AssistKind): { mid: number; form: number } {
  const [mid = 0, form = 0] = numbers(unlock1, '#')
  return { mid, form }
}

/** What a member costs. */
export const price_of_member = (kind: AssistKind, mid: number): Cost =>
  sum(String(kind.unlock2).split('|')[members_of(kind).indexOf(mid)])

export const stage_rows = (support_id: Cell) => ApiTool.getAPINodes('HEROSUPPORTADVANCE', { support_id }) ?? []
/** A team begins in its first stage. */
export function stage_ladder(id: Cell): Ladder {
  const rows = stage_rows(id)
  return by_steps(rows.length, (stage) => rows[stage]?.cost)
}
interface Helper {
  mid: number
  star: number
  talent_star: number
  use_skin: number
  battle_image: string
  csjx: object
  csld: number
}

/** A team as battles take it, with what its heroes have of their own. */
export function in_battle(team: AssistTeam, hero_of: (mid: number) => Helper | undefined) {
  const heroes = unlocked_in(team).flatMap((mid) => hero_of(mid) ?? [])
  const own = ({ mid, star, talent_star, use_skin, battle_image, csjx, csld }: Helper) =>
    [mid, { star, talent_star, use_skin, battle_image, csjx, csld }] as const
  return { ...team, heroData: Object.fromEntries(heroes.map(own)) }
}

/** The last stage that so many unlocked heroes allow. */
export const stage_cap = (team: AssistTeam): number =>
  stage_rows(team.assist_team_id).findLast(({ unlock_hero_num }) => unlock_hero_num === unlocked_in(team).length)
    ?.stage ?? 0
