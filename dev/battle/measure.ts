/*
 * Times whole battles and the memory they leave, and returns figures with their limits. measure
 * warms up on a bare record of two tough teams, weighs the heap, times a thousand battles and
 * weighs it again, and only then fights the equipped record. The bench flag on the bare record
 * makes the hook registered here add triggers to it, and the median found for it is passed on as
 * the yardstick for the sums of power.
 */
import { setFlagsFromString } from 'node:v8'
import { runInNewContext } from 'node:vm'
import { addTrigger, get_triger_info } from '#battle/sim/events'
import { source } from '#battle/sim/hooks'
import { run } from '#battle/sim/road'
import { battle_mode } from '#core/battle/battle_mode'
import { role_type, skill_type } from '#core/battle/enums'
import { get_monster_data } from '#core/battle/monster'
import type { Camp, LaunchRecord, RoleRecord, TeamMap } from '#core/battle/record'
import '#battle/sim/rules'
import { newBattle } from '#battle/sim/save'
import type { Battle } from '#battle/sim/state'
import { loadContent } from '#battle/testing/content'
import { type Figure, median } from '../bench/Figure'
import { measure_power } from './measure_power'

const BATTLES = 1000
const WARM_UP = 200

/** Heroes as players have them at the end, too tough to fall before the last round. */
function member(place: number): RoleRecord {
  // The team passes place * 5 + sign, so side 1 takes monsters 107 to 132 and side 2 takes 105 to
  // 130, in steps of five.
  return { ...get_monster_data(101 + place, 'HP_PCT:400000', 60, 12), roletype: role_type.hero }
}
/**
 * Keys run from 1 to 6 for one side and from -1 to -6 for the other; addTriggers tells the sides
 * apart by that sign.
 */
const team = (sign: 1 | -1): TeamMap =>
  Object.fromEntries([1, 2, 3, 4, 5, 6].map((place) => [String(sign * place), member(place * 5 + sign)]))

const newRecord = (): LaunchRecord => ({ mode: battle_mode.fuben, hero_data: { 1: team(1), 2: team(-1) }, bench: true })

/** What equipment would register: five triggers a hero. */
const SPECS = ['3|0|2', '5|1|3', '6|-1|2', '12|0|3', '1|1|1']
function addTriggers(b: Battle, camp: Camp): void {
  // The hook is registered for every battle in this process, so records without the flag, such as
  // the equipped one, must pass untouched.
  if (!b.rec.bench) return
  // The comparison id > 0 is done first, then matched with the camp: id -3 gives false, which
  // equals camp === 1 only for camp 2.
  for (const hero_id of b.order.filter((id) => id > 0 === (camp === 1))) {
    for (const spec of SPECS) {
      const { count, ...waits } = get_triger_info(hero_id, spec)
      const EventSkill = { hero_id, skill_id: 9, skill_level: 1, skill_type: skill_type.gem }
      const action = [{ buff: 'AD_Armor#buff#1|0|0|2|0|2|0' }]
      addTrigger(b, { ...waits, Counter2: count, action, EventPlayer: hero_id, EventSkill })
    }
  }
}
source({ 'side.set': [999, addTriggers] })

// The flag must be set before the new context is made, since only a context created afterwards has
// gc among its globals. This spares the caller a flag on the command line.
setFlagsFromString('--expose-gc')
const collect = runInNewContext('gc') as () => void
function megabytes(): number {
  // Without a collection first, garbage that merely waits would count as memory left behind.
  collect()
  return process.memoryUsage().heapUsed / 2 ** 20
}

/** The median ms of so many battles. */
function time_of(count: number, fight: (seed: number) => Battle): number {
  const times = Array.from({ length: count }, (_, seed) => {
    const start = performance.now()
    fight(seed)
    return performance.now() - start
  })
  // A median, so that a few battles interrupted by the collector or the system do not shift the
  // figure.
  return median(times)
}

/** The time of a large battle and of the equipped one, and what a thousand of them leave in memory. */
export function measure(equipped: LaunchRecord): Figure[] {
  loadContent()
  const record = newRecord()
  const fight = (seed: number): Battle => run(newBattle({ ...record, startTime: seed }))
  for (let seed = 0; seed < WARM_UP; seed++) fight(seed)
  // Taken after the warm-up, so that whatever the first battles load or cache once is not counted
  // as growth.
  const before = megabytes()
  const plain = time_of(BATTLES, fight)
  const grown = megabytes() - before
  const rich = time_of(2 * WARM_UP, (seed) => run(newBattle({ ...equipped, startTime: seed })))
  // Seed 0 is fought once more, untimed, just to name its rounds and attacks in the label.
  const { round_num, atk_id } = fight(0)
  return [
    { what: `a battle of ${round_num} rounds and ${atk_id} attacks`, value: plain, unit: 'ms', most: 5 },
    { what: `left in memory by ${BATTLES} battles`, value: grown, unit: 'MB', most: 1 },
    { what: 'the battle with everything', value: rich, beside: plain, name: 'that battle', unit: 'ms', most: 6 },
    ...measure_power(plain),
  ]
}
