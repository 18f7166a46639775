import { ApiTool } from '#core/tables/ApiTool'
import type { AttrObject } from '../../attr/keys'
import { add_to, all_of, mixed, sum_of } from './rules'

export interface Building {
  level: number
  flower?: number
}

/** Her cities: map > building. */
export type Cities = Readonly<Record<string, Readonly<Record<string, Building>>>>

/** A high building is worth far more than many low ones. */
const BY_LEVEL = 2
const FLOWER = 20

export const prosperity_of = (city: Cities[string] | undefined): number =>
  all_of(city).reduce((sum, { level, flower }) => sum + BY_LEVEL * level ** 2 + (flower ? FLOWER : 0), 0)

/** What the prosperity of a city adds: the sum of its band, and so much for each point above that. */
export function prosperity_add(prosperity: number): AttrObject {
  const band = ApiTool.getAPI('CITYADD').findLast((row) => row.prosperity <= prosperity)
  return band ? add_to({ ...mixed(band.add_sum) }, mixed(band.add), prosperity - band.prosperity) : {}
}

export const cities_add = (cities: Cities): AttrObject => sum_of(cities, (city) => prosperity_add(prosperity_of(city)))
