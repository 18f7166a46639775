import { expect, test } from 'vitest'
import { run } from '#battle/sim/road'
import '#battle/sim/rules'
import { newBattle } from '#battle/sim/save'
import { battle_mode } from '#core/battle/battle_mode'
import { LJJY_STAGE_ID } from '#core/names/lists'
import type { Requests } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { LINEUP_SIZE } from '#hero/state/lineups'
import { get_enemy_hero, get_enemy_team_info } from '#hero/state/opponents'
import { pve_record } from '#stage/state/battle_setup/start'
import { start_battle } from '#stage/state/battle_setup/teams'
import { SWEEPS } from '#stage/state/stage_lines'
import { DAY } from '../server/daily'
import { combat, team_of } from '../server/faces'
import { handlers } from '../server/handler_files'
import { heroes, lineups } from '../server/handlers/heroes'
import { open_page } from '../server/playing'
import { profile } from '../server/profile'
import { type Player, seconds } from '../server/World'

function wins(player: Player, stage_id: number): boolean {
  const data = combat(player)
  const side = get_enemy_team_info(data)
  const led = get_enemy_hero(data.query, side).map((hero) => ({
    ...hero,
    skills: Object.values(hero.skills).map((skill) => ({ ...skill })),
  }))
  const team = { heroes: start_battle(led, battle_mode.fuben, side) }
  const record = pve_record({ request: { mode: battle_mode.fuben }, stage_id, team })
  // A stage without monsters is a story.
  return !record || run(newBattle(record, stage_id)).fight_result === 1
}

/** The last normal stage that a new role has won after so many days. She buys nothing, and uses all her stamina. */
function reached(days: number, trains: boolean): number {
  const { world } = open_page().server
  const account = world.account('new1')
  const player = world.create(account, 1, '知夏')
  const own = profile(player)
  const visit = { world, account, player, now: seconds(), say: () => {}, add: () => {} }
  const ask = (name: keyof Requests, fields: object): number => {
    const answer: { state?: number } = handlers.get(OZ_NETS[name])?.(fields as never, visit) ?? {}
    return answer.state ?? 0
  }

  function train(id: number): void {
    ask('CS_HERO_UPLV', { id, level: own.user_lv })
    do ask('CS_HERO_EQUIP', { id, type: 'true' })
    while (ask('CS_HERO_UPPZ', { id }) === 3)
  }
  function conquers(stage: number): boolean {
    if (![4, 6].includes(ask('CS_FUBEN_CHUZHAN', { stage }))) return false
    const won = wins(player, stage)
    ask('CS_FUBEN_GET_AWARD', { stage, sl: won ? 'succ' : 'fail' })
    return won
  }

  const tasks = ApiTool.getAPI('DAILYACTIVITY').map(({ id }) => id)
  for (let day = 0; day < days; day++) {
    visit.now += DAY
    for (const hour of [13, 19]) ask('CS_DAYTASK_YJLQ', { act_id_str: tasks.join('|'), hour })
    if (trains) {
      for (const type of [1, 2, 3]) ask('CS_XXIU_TYPE', { type, num: 1 })
      lineups(player)[1] = heroes(player)
        .map(({ id }) => id)
        .slice(0, LINEUP_SIZE)
      for (const { id } of team_of(player)) train(id)
    }
    while (conquers(own.tg_stage_id + 1));
    while (conquers((own.tg_jying_stage || LJJY_STAGE_ID) + 1));
    for (const { id } of team_of(player)) ask('CS_ZB_YJSD', { id })
    while (ask('CS_FUBEN_SAODANG', { stage: own.tg_stage_id, type: SWEEPS.many }) === 3);
  }
  return own.tg_stage_id
}

test('who trains her heroes with what she is given plays all chapters in a month; who does not is stopped early', () => {
  const all = reached(30, true)
  expect(all).toBe(ApiTool.getAPINodes('STAGE', { Difficulty: 1 })?.length)
  expect(reached(3, false)).toBeLessThan(all / 4)
})
