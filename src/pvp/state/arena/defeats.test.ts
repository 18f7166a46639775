/** A defeat brings nothing, and the game's own server does not list what it has not brought. */
import { expect, test } from 'vitest'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import type { ByHand } from '#dev/server/by_hand'
import { ask, play } from '#dev/server/playing'

/**
 * Months count from zero: 4 March 2026, 04:00 UTC.
 */
const NOON = Date.UTC(2026, 2, 4, 4)
const seat = { palace_id: 12, position: 2, type: 1, to_id: 12 }
/**
 * Spread into reports and answers alike. `as const` keeps 'fail' a literal, as the requests
 * demand.
 */
const lost = { sl: 'fail' } as const
const points = { union_point: 900, self_point: 300, today_num: 3 }
/**
 * A god without life left, as the answer to a lost trial lists it.
 */
const god = { god_id: 1, hp: 0, max_hp: 90 }

// Each row is one test: its name, the member to play as, the report of the battle and the server's
// answer. No answer here has `awards`, so a result that reads them without a fallback breaks in
// its own row. Only some reports say 'fail'. In others the defeat shows in the numbers, such as
// `blood` '50|50' for a boss still standing, `kills` 0 or her own `self_hp` at 0.
test.for<[battle: string, member: string, report: Request, answer: ByHand]>([
  [
    'raid',
    'act189',
    { t: OZ_NETS.CS_KFJJC4_BATTLE, stage: 1, type: 0, left: 60 },
    { CS_KFJJC4_BATTLE: { state: 9, ...points, score: 5, item_num: 2 } },
  ],
  [
    'boss of the reading room',
    'm1',
    { t: OZ_NETS.CS_WSF_BATTLE, stage: 1, left: 60 },
    { CS_WSF_BATTLE: { state: 9, item_num: 2 } },
  ],
  [
    'seat of a palace',
    'act148',
    { t: OZ_NETS.CS_KFJJC_FIGHT_JS, ...seat, ...lost },
    { CS_KFJJC_FIGHT_JS: { state: 2 } },
  ],
  [
    'duel by night',
    'act181',
    { t: OZ_NETS.CS_KFJJC3_PVP_JS, to_id: 77, pvp_id: 1, ...lost },
    { CS_KFJJC3_PVP_JS: { state: 1, ...lost } },
  ],
  [
    'trial of her gods',
    'act181',
    { t: OZ_NETS.CS_KFJJC3_PVP2_JS, stage_id: 1, blood: '50|50', gods: '0' },
    {
      CS_KFJJC3_PVP2_JS: {
        state: 1,
        stage_id: 1,
        costNum: 10,
        point: 0,
        userData: { god_info: [god] },
        update: { blood: '{"1":50,"2":50}' },
      },
    },
  ],
  [
    'duel in the asura arena',
    'act177',
    { t: OZ_NETS.CS_ASURA_PVP_JS, to_id: 77, ...lost },
    { CS_ASURA_PVP_JS: { state: 1, ...lost, self: { fail_num: 1 } } },
  ],
  [
    'wave of the asura arena',
    'act177',
    { t: OZ_NETS.CS_ASURA_PVE_JS, kills: 0 },
    { CS_ASURA_PVE_JS: { state: 4, addPoint: 0, union_point: 9, kill_num: 0 } },
  ],
  [
    'duel of gods',
    'act189',
    { t: OZ_NETS.CS_HSQX_FIGHT_JS, to_id: 77, gods: '', blood: '', ...lost },
    { CS_HSQX_FIGHT_JS: { state: 6, ...lost, update: {}, blood: [], to_blood: [], pvp_data: { to_id: 77 } } },
  ],
  [
    'duel of challengers',
    'act148',
    { t: OZ_NETS.CS_KFJJC_JH_FIGHT_JS, to_id: 77, hp: 0, ...lost },
    { CS_KFJJC_JH_FIGHT_JS: { state: 5, ...lost, update: { hp: 0 }, pvp_data: { to_id: 77 } } },
  ],
  [
    'place in the duel season',
    'act249',
    { t: OZ_NETS.CS_KFJJC5_FIGHT_JS, act_id: 249, to_id: 77, ...lost },
    { CS_KFJJC5_FIGHT_JS: { state: 0 } },
  ],
  [
    'duel alone',
    'act249',
    { t: OZ_NETS.CS_DX_JS, act_id: 249, pvp_id: 3, self_hp: 0, other_hp: 50, anger: 0, toAnger: 0 },
    { CS_DX_JS: { state: 6, act_id: 249, pvp_id: 3, self_hp: 0, other_hp: 50, toAnger: 0, get_num: 1 } },
  ],
  [
    'duel of the brawl',
    'act500',
    { t: OZ_NETS.CS_DX_JS, act_id: 500, pvp_id: 3, self_hp: '0|0', other_hp: '5|0', anger: '0|0', toAnger: '0|0' },
    { CS_DX_JS: { state: 6, act_id: 500, pvp_id: 3, self_hp: '0|0', other_hp: '5|0', toAnger: '0|0' } },
  ],
  [
    'wave of the patrol',
    'm1',
    { t: OZ_NETS.CS_XBS_FIGHT_OVER, blood: '9|9|9|9|9|9' },
    { CS_XBS_FIGHT_OVER: { state: 1, kill_num: 0, now_damage: 4 } },
  ],
])('a lost %s ends and shows its result', ([, member, report, answer]) => {
  // `test.for` hands over the row as one array, which is why it is taken apart in the parameters;
  // the name is skipped, since only the title needs it. Every row gets its own page and so starts
  // without the pop-ups of the row before.
  const page = play(member, NOON, answer)
  ask(report)
  // It is enough that the result is among the pop-ups, in whatever order, since a battle may open
  // others beside it. An error while the answer is handled would leave it out.
  expect(page.bodies('POP_VIEW').map(({ name }) => name)).toContain('FightResult2View')
})
