/**
 * Plays a battle and prints it:
 *   npm run battle 23 7              story stage 23 with seed 7
 *   npm run battle tower 12          a stage of another mode
 *   npm run battle jjc 3             two players' teams
 *   npm run battle everything 3      two teams with all equipment
 *   npm run battle robot 1 10000     ten thousand random battles from seed 1 on, under all laws
 *   npm run battle lessons           how often a new player wins the first chapters, with and without what she is taught
 *   npm run battle modes old1        how each kind of battle goes that a member begins, and duels against herself
 * How long a battle takes: npm run bench battle
 */

import { over, step_alone } from '#battle/sim/road'
import { battle_mode } from '#core/battle/battle_mode'
import { check_pvp } from '#core/battle/modes'
import type { LaunchRecord } from '#core/battle/record'
import '#battle/sim/rules'
import { newBattle } from '#battle/sim/save'
import { loadContent } from '#battle/testing/content'
import { playRandom } from '#battle/testing/robot'
import { everything } from './everything'
import { lessons } from './lessons'
import { BattleLog } from './log'
import { challenger, MODES, odds } from './modes'
import { plainRecord } from './record'

/** How often a battle is fought whose odds are asked for. */
const MANY = 30

function say(lines: readonly string[]): void {
  for (const line of lines) console.log(line)
}

function print(record: LaunchRecord, startTime: number): void {
  const b = newBattle(record, startTime)
  const log = new BattleLog()
  const { stage_info, stage_id = '' } = record.stage_data ?? {}
  console.log(`${battle_mode[record.mode]} ${stage_id} ${stage_info?.name ?? ''}, seed ${startTime}\n`)
  b.show = []
  while (!over(b)) {
    step_alone(b)
    say(log.read(b))
  }
  say(log.summary(b))
}

function playRobot(first = 1, count = 1): number {
  for (let seed = first; seed < first + count; seed++) {
    try {
      playRandom(seed)
    } catch (error) {
      console.log((error as Error).message)
      return 1
    }
  }
  console.log(`${count} random battles kept all laws`)
  return 0
}

export async function main(words: string[]): Promise<number> {
  const [name = 'fuben', member = 'm1'] = words.filter((word) => Number.isNaN(Number(word)))
  const [first, second] = words.filter((word) => word !== name).map(Number)
  loadContent()
  if (name === 'robot') return playRobot(first, second)
  if (name === 'lessons') {
    console.table(lessons())
    return 0
  }
  if (name === 'modes') {
    const begin = await challenger(member)
    const played = MODES.map((mode) => [mode, begin(mode)] as const)
    console.table(Object.fromEntries(played.map(([mode, record]) => [mode, record ? odds(record, MANY) : 'no battle'])))
    return 0
  }
  if (name === 'everything') {
    print(everything(first), first ?? 1)
    return 0
  }
  const mode = battle_mode[name as 'fuben']
  const versus = mode !== undefined && check_pvp(mode)
  const record = mode && plainRecord(mode, first ?? 2)
  if (!record) {
    console.log(mode ? `${name} ${first} has no battle` : `There is no mode ${name}`)
    return 1
  }
  print(record, (versus ? first : second) ?? 1)
  return 0
}
