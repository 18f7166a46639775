import { run } from '#battle/sim/road'
import { newBattle } from '#battle/sim/save'
import { loadContent } from '#battle/testing/content'
import { battle_mode } from '#core/battle/battle_mode'
import { get_monster_info } from '../../src/stage/battle-setup/monsters'
import { get_battle_apis } from '../../src/stage/battle-setup/waves'
import '#battle/sim/rules'
import { ApiTool } from '#core/tables/ApiTool'

export async function main(words: string[]): Promise<number> {
  loadContent()
  const stage_id = Number(words[0] ?? 6)
  const rows = get_battle_apis(battle_mode.fuben, stage_id)
  const stage = { ...ApiTool.getAPINode('STAGE', { id: stage_id }), name: 'x' }
  const info = get_monster_info(battle_mode.fuben, rows, stage as never)
  const mine = get_monster_info(
    battle_mode.fuben,
    [{ Monster1ID: 101, Monster2ID: 102, Monster3ID: 104, Monster4ID: 106, level: 10, Quality: 4 }],
    stage as never,
  )
  const b = newBattle({
    mode: battle_mode.fuben,
    startTime: Number(words[1] ?? 1),
    hero_data: {
      1: Object.fromEntries(Object.entries(mine![1]!).map(([k, v]) => [String(-Number(k)), { ...v, roletype: 1 }])),
      2: info![1]!,
    },
    monster_info: info!,
  })
  b.show = []
  run(b)
  for (const o of b.show) console.log(JSON.stringify(o))
  console.log(b.fight_result, b.round_num, b._dmg_info)
  return 0
}
