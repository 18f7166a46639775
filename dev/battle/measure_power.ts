/*
 * Times how long the power of fully equipped heroes takes to sum up, for one lineup and for
 * sorting all heroes. measure_power loads the tables and builds the heroes once, outside the
 * clock, then gives time two closures over powers. The tables must be loaded before the heroes are
 * listed.
 */
import { existsSync } from 'node:fs'
import { loadContent } from '#battle/testing/content'
import { cal_fight_power, side_power } from '#core/battle/power/fight_power'
import { POWER_TABLES } from '#core/battle/power/sources/index'
import { full_hero, full_side, small_tables } from '#core/battle/power/testing'
import { ApiTool } from '#core/tables/ApiTool'
import { new_record } from '#hero/state/record'
import { type Figure, median } from '../bench/Figure'

const ROUNDS = 200
const LINEUP = 5

function time(work: () => unknown): number {
  const times = Array.from({ length: 2 * ROUNDS }, () => {
    const start = performance.now()
    work()
    return performance.now() - start
  })
  // Of 400 runs the first 200 only warm the code up and are thrown away.
  return median(times.slice(ROUNDS))
}

/** The time of sums of power beside that of a battle. The side is made anew for each, as the game does. */
export function measure_power(battle: number): Figure[] {
  // Tables without a JSON file are skipped. The path is relative, so the working directory must be
  // the one that holds content.
  loadContent(POWER_TABLES.filter((name) => existsSync(`content/tables/${name}.json`)))
  small_tables()
  const kinds = (ApiTool.getAPINodes('HERO', { UnitType: 'Hero' }) ?? []).map(({ id }) => id)
  const heroes = kinds.map((mid) => ({ ...new_record({ id: mid, mid, quality: 12 }), ...full_hero(mid) }))
  const powers = (count: number): number[] => {
    const team_info = full_side(kinds.slice(0, count))
    // A count of 5 gives six numbers: the side's own power, then one for each hero.
    return [side_power(team_info), ...heroes.slice(0, count).map((hero) => cal_fight_power(hero, { team_info }))]
  }
  const against = { unit: 'ms', beside: battle, name: 'the battle' } as const
  // The powers are summed anew in every run, so the time covers the sums as well as the sorting.
  const sorted = () => powers(heroes.length).sort((one, other) => other - one)
  return [
    { what: 'the power of a lineup with every source', value: time(() => powers(LINEUP)), ...against, most: 0.5 },
    { what: `sorting ${heroes.length} such heroes by power`, value: time(sorted), ...against, most: 4 },
  ]
}
