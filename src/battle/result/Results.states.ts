/*
 * Describes named states in which the views of a result can be looked at with sample data. Most go
 * through after_battle, which opens FightView on a trial battle, ends it, and then opens
 * FightResult2View with the data of the state. The others open their view directly and need no
 * battle. A state may add a walk of its own, which runs once its result has been open for three
 * seconds.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { LaunchRecord } from '#core/battle/record'
import { retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import { load_table } from '#core/tables/load'
import { Tools } from '#core/tools/Tools'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'
import { own_team } from '#stage/state/battle_setup/sides'
import { pve_record } from '#stage/state/battle_setup/start'
import { type BattleResult, stamp } from '../state/battle_result'

const { fuben, temple_test, jjc, nhjjc, ghDungoen, fwp, tower } = battle_mode
const STAGE = 58
const thing = (type: number, id: number, shuliang: number) => ({ type, id, shuliang })
const awards = [thing(4, 902, 3), thing(1, 0, 24_000), thing(5, 0, 132), thing(2, 0, 30), thing(4, 200_503, 1)]
/**
 * Seven entries of type 4, two of each; some states take only the first two or three.
 */
const many = [901, 902, 903, 921, 617, 200_503, 200_506].map((id) => thing(4, id, 2))

async function trial_battle(game: Game): Promise<LaunchRecord> {
  const table = load_table('STAGE')
  await game.settle()
  // The load is begun before the game settles and awaited after it, so both run side by side and
  // pve_record finds its table.
  await table
  return pve_record({ request: { testf: true }, stage_id: STAGE, team: own_team(fuben) }) as LaunchRecord
}

/** Her team has fought, and the server has answered with this. */
const after_battle = (result: BattleResult, walk?: (game: Game) => unknown, who = 'm1') =>
  member('FightView', {
    who,
    param: trial_battle,
    async walk(game) {
      Tools.fresh_view('force_end', 'FightView')
      await game.settle()
      // Whatever result the trial battle has brought itself is closed, so that the one opened
      // below is the state's.
      Tools.close_pop('FightResult2View')
      // An id without a hero is dropped. The places spread the bars: the first three heroes get 0,
      // 900 and 1800 added to their experience, and 216 as gain.
      retrv('DataProxy').hero_share_exp = retrv('HeroProxy')
        .get_team()
        .flatMap((id) => retrv('HeroProxy').heroes[id] ?? [])
        .map(({ id, exp, level }, place) => ({ id, level, exp: exp + 900 * place, add: 216 }))
      await game.open('FightResult2View', result)
      await game.pass(3000)
      await walk?.(game)
    },
  })

const sup_data = {
  user_id: 9001,
  sid: 1,
  name: '顾晚棠',
  avatar: [2, 0],
  vip: 3,
  level: 52,
  zhanli: 184_200,
  hero_id: 128,
  hero_level: 52,
  hero_quality: 6,
  hero_star: 4,
}
const trial = { mode: temple_test, sl: 1, name: '金戈试炼(困难)', max: 2, awards, sup: '9001|1', sup_data }
const report = {
  name: '【不动的门】挑战结算',
  damage: 1_842_000,
  max_damage: true,
  losehp: '12.5%',
  awards: many,
  bblv: 2,
  showarr: [{ info: '家族贡献', val: 120, blv: 2 }],
}
const rest = (game: Game) => game.pass(3000)
const cost_info = { id: 901, num: 12 }

/**
 * panel_of looks at need_arr before it asks who won, so lost_floor leads to the settlement and not
 * to the panel of a defeat.
 */
export const states: States = {
  stage: after_battle({ mode: fuben, sl: 1, stage: STAGE, newStage: STAGE + 1, awards }),
  spirits: after_battle({ mode: fuben, sl: 1, stage: STAGE, newStage: STAGE + 1, awards }, undefined, 'old1'),
  lost: after_battle({ mode: fuben, sl: 0, stage: STAGE, awards: [] }),
  lost_floor: after_battle({
    mode: tower,
    sl: 'fail',
    name: '摘星楼第12层',
    benci: 3,
    awards: many.slice(0, 2),
    need_arr: [fight_result_type.jzjiesuan],
  }),
  trial: after_battle(trial),
  supporter: after_battle(trial, (game) => game.tap('继续').then(() => rest(game))),
  arena: after_battle({ mode: jjc, sl: 'succ', awards: many.slice(0, 3) }),
  replay: after_battle({ mode: jjc, sl: 'succ', huifang: true, need_arr: [fight_result_type.replay] }),
  three_teams: member('FightResult2View', { param: { mode: nhjjc, sl: true, awards: many.slice(0, 2) }, walk: rest }),
  report: after_battle({ ...report, mode: ghDungoen, res: stamp.not_cleared, need_arr: [fight_result_type.njs] }),
  story: member('FightResult2View', { param: { is_jqing: true, name: '灯下的旧账', awards1: many }, walk: rest }),
  sweep: member('FightNSDUI', { param: report }),
  series: member('FastFightResultAlert', { param: { mode: fwp, num: 12, die_num: 48, cost_info, awards: many } }),
  empty_series: member('FastFightResultAlert', { param: { mode: tower, num: 1, die_num: 0, awards: [] } }),
}
