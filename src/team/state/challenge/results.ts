/** What a member's report of a room battle says. */

import type { ResultRow } from '#battle/state/battle_result'
import { getsx } from '#core/battle/attr/strings'
import type { Replies } from '#core/names/messages'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { texts } from '#core/tools/texts'
import { stage_name } from './stages'
import { CAREER_ACT } from './variants'

type Reply = Replies['SC_ZDTZ_FIGHT_AWARD']
type Stage = Row<'ACTZUDUISTAGE'>

/** Types of bosses: whose monsters are counted, which is defeated or not, and who vanishes with its last monster. */
const COUNTED = [3, 6]
const MONSTERS = 4
const FLOCK = 8
const DECIDED = [7, 9]
const SHIELDED = 14
const TOLD_WHEN_BEATEN = [8, 11, 13]
/** Rows of ACTZUDUIAWARD that go by a count. */
const BY_COUNT = 2

/** How many monsters fell, or are left. */
function count_rows({ boss, monster_name, id }: Stage, num: number, main: ResultRow[], title: ResultRow): ResultRow[] {
  // Rows of other types are dropped, since their num is no count. A stage without rows in the
  // table gives an empty list.
  const rows = (ApiTool.getAPINodes('ACTZUDUIAWARD', { stage_id: id }) ?? []).filter(({ type }) => type === BY_COUNT)
  // Leaving here also keeps Math.max below from an empty list, for which it would return
  // -Infinity.
  if (!rows.length) return main
  if (COUNTED.includes(boss)) return [title, { info: Lang.kfjjc027[1], val: num }]
  const fallen = texts.format(Lang.zdtz049, monster_name)
  if (boss === MONSTERS) return [...main, { info: fallen, val: num }]
  if (boss === FLOCK) return [title, { info: fallen, val: `${num}${Lang.ge}` }]
  // The largest num of the rows stands for the full number: with rows of 5, 10 and 20 and a num of
  // 12, the report says that 8 are left.
  const most = Math.max(...rows.map((row) => row.num))
  return [...main, { info: texts.format(Lang.zdtz048, monster_name), val: most - num }]
}

/**
 * The choices overwrite one another, so their order counts: first the rows by count, then a
 * verdict, then the shielded boss. A won battle outside CAREER_ACT gets its score last, under
 * whichever rows were chosen.
 */
export function result_rows(reply: Reply, stage: Stage): ResultRow[] {
  const { boss, boss_name, monster_name, difficulty, act_id } = stage
  const won = reply.is_kill === 1
  const hp = reply.hp || 0
  // Without an HP of its own the life is 100, and the damage then reads as a percentage.
  const life = getsx(difficulty).HP || 100
  const title: ResultRow = { title: act_id === CAREER_ACT ? Lang.cmwd01 : Lang.zdtz001 }
  // With a life of 5000 and hp 37.5 the damage is 3125. It is rounded down, while the rest is
  // rounded up, so that 0.2 left shows as 1% and not as 0%.
  const damage: ResultRow = { info: Lang.kfjjc346, val: Math.floor(life * (1 - hp / 100)) }
  const left = (name: string): ResultRow => ({ info: texts.format(Lang.kfjjc3470, name), val: `${Math.ceil(hp)}%` })
  const verdict: ResultRow = { title: texts.format(won ? Lang.zdtz050 : Lang.zdtz051, stage_name(stage)) }
  let shown = count_rows(stage, reply.num || 0, [title, damage, left(boss_name)], title)
  if (DECIDED.includes(boss) || (won && TOLD_WHEN_BEATEN.includes(boss))) shown = [title, verdict]
  if (boss === SHIELDED) shown = [title, damage, left(monster_name)]
  if (won && act_id !== CAREER_ACT) shown.push({ info: Lang.fightjs04, val: reply.score || 0 })
  return shown
}
