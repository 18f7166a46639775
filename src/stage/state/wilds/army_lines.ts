/** How the army of the wild domain is raised. View, red dot and server share it. */
import { retrv } from '#core/facade/proxies'
import { by_exp_segments, type Feeding } from '#core/growth/curve'
import { by_steps, type Ladder } from '#core/growth/ladder'
import { ApiTool, type Row } from '#core/tables/ApiTool'

type Grade = Row<'TRAINOFFICERS'>

const grades = (): readonly Grade[] => ApiTool.getAPI('TRAINOFFICERS')

/** The row in whose levels this one lies. */
export const grade_row = (level: number): Grade | undefined =>
  grades().find(({ level_max }) => level <= level_max) ?? grades().at(-1)

/** Who carries her colours; where no table says so, the first hero of her lineup. */
export function colour_bearer(figure: number | undefined): number {
  const proxy = retrv('HeroProxy')
  const [first = 0] = proxy.get_team()
  return figure || (proxy.heroes[first]?.mid ?? 0)
}

/** The first two rows are one grade. */
export const grade_of = (level: number): number => Math.max(1, (grade_row(level)?.id ?? 1) - 1)

/** A step costs what the last row says that ends below it, or else the first. */
export const officer_levels = (): Ladder => {
  const rows = grades()
  return by_steps(
    rows.at(-1)?.level_max ?? 0,
    (level) => (rows.findLast(({ level_max }) => level_max < level) ?? rows[0])?.cost,
  )
}

/** Morale is fed; its experience is a running total. */
export const morale = (exp: number): Feeding => ({
  curve: by_exp_segments(ApiTool.getAPI('TRAIN_MORALE')),
  feeds: ApiTool.getAPI('TRAIN_MORALE_EXP').map(({ equip, exp: gain }) => ({ id: equip, exp: gain })),
  exp,
})

export const evil_row = (stage: number) => ApiTool.getAPINode('HUANGYUARMYEVIL', { stage })

export const evil_stages = (): Ladder =>
  by_steps(ApiTool.getAPI('HUANGYUARMYEVIL').at(-1)?.stage ?? 0, (stage) => evil_row(stage + 1)?.cost)
