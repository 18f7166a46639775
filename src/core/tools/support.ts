import { ApiTool } from '#core/tables/ApiTool'

/** Awakening stars of a guild's members, by hero or member: a number, or one for each form of the hero. */
export type Awakenings = Readonly<Record<string, number | Readonly<Record<string, number>>>>

/** The season of the guilds' beasts: its entries count as a whole, by the sum of their stars. */
export const BEAST_SUPPORT = 2
/** Percent for each support. */
const GAINS = { HP: 1, AD: 0.5, AD_Armor: 1 }

/** How many supports the awakened heroes of a guild give in a season of this `type`. */
export function support_count(awakenings: Awakenings | undefined, type = 1): number {
  const num_of = (star: unknown): number => ApiTool.getAPINode('KFJJCCSJJ', { type, star: Number(star) })?.num ?? 0
  const stars = Object.values(awakenings ?? {}).flatMap((entry) => {
    if (!entry || typeof entry !== 'object') return [entry]
    const each = Object.values(entry)
    return type === BEAST_SUPPORT ? [each.reduce((sum, star) => sum + Number(star), 0)] : each
  })
  return stars.reduce((sum: number, star) => sum + num_of(star), 0)
}

/** What they add, in percent by attribute. */
export const support_attr = (count: number): Record<string, number> =>
  Object.fromEntries(Object.entries(GAINS).map(([key, gain]) => [key, gain * count]))

/** A fighter whose attributes are higher by so many percent. */
export function raised_by<T extends object>(record: T, percents: Readonly<Record<string, number>>): T {
  const strengthened = Object.entries(record).flatMap(([key, value]) =>
    percents[key] ? [[key, Number(value) * (1 + percents[key] / 100)]] : [],
  )
  return { ...record, ...Object.fromEntries(strengthened) }
}

/** A fighter as so many supports strengthen her. */
export const supported = <T extends object>(record: T, count: number): T => raised_by(record, support_attr(count))
