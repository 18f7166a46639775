/** The palaces with answers as the game's own server writes them. */
import { expect, test, vi } from 'vitest'
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { checks } from '#core/tools/checks'
import { fronts } from '#core/tools/fronts'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { trial_tries } from '../outcomes'
import { palace_phase } from '../palace_rules'
import { season } from '../seasons'

const NOON = Date.UTC(2026, 2, 4, 4)

const arena = () => retrv('JingJiProxy')

const INFO = {
  is_open: 1,
  palace_info: { 3: { gh_id: 7, gh_name: '听雨楼' } },
  current_palace: 6,
  current_position: 3,
  has_occupation: 0,
  inspire_num: 12,
  battle_num: 5,
  cold_num: 0,
  left_code_time: 0,
  valkyrie_coin: 800,
  is_first: 0,
  server_list: [{ sid_name: '柳津渡口', has_first: 1 }],
  list: { 1: 1, 2: 1 },
}
const SEATS = {
  state: 0,
  palace_id: 12,
  info: {
    position_List: [
      { position: 1, type: 2, info: { user_id: 9007, name: '云初', level: 40, sid_name: '七灯渡', gh_name: '' } },
      { position: 2, type: 1 },
    ],
  },
}

test('the season opens; a won seat is hers and costs a battle, a refused battle ends and costs nothing', () => {
  const page = play('act148', NOON, {
    CS_KFJJC_MAIN: { state: 0, jht_flag: 1, info: INFO },
    CS_KFJJC_FRESH: { state: 0, info: { is_open: 1, palace_info: INFO.palace_info } },
    CS_KFJJC_PALACE: SEATS,
    CS_KFJJC_FIGHT_INFO: ({ to_id, type }) => ({
      state: 0,
      to_id,
      type,
      combatData: { query: { 2: { hero_info: { did: 101, level: 70, quality: 3, star: 2 } } } },
    }),
    CS_KFJJC_FIGHT: { state: 0, info: { inspire_num: 3 } },
    CS_KFJJC_SUPPORT: { state: 0, day: 3, award_arr: [1] },
  })
  fronts.enter_by({ t: OZ_NETS.CS_KFJJC_MAIN })
  clock.step(1000)
  expect(page.bodies('SCENE_CHANGE').at(-1)).toMatchObject({ sname: 'JJCKuaFuScreen' })
  expect(arena().kfjjc_info).toMatchObject({ seat: [6, 3, 0], battle_num: 5, valkyrie_coin: 800, jht_flag: true })
  ask({ t: OZ_NETS.CS_KFJJC_SUPPORT }, { t: OZ_NETS.CS_KFJJC_PALACE, palace_id: 12 })
  expect(season(148)).toMatchObject({ login_days: 3, claimed_days: [1] })

  const [, guarded] = arena().kf_fight_info
  if (guarded) arena().challenge_seat(guarded)
  clock.step(1000)
  const seat = { palace_id: 12, position: 2, type: 1, to_id: 12 }
  const lineup = page.bodies('POP_VIEW').at(-1)
  expect(lineup).toMatchObject({ name: 'JJCQueAlert', param: { challenge: seat } })
  lineup?.param.meet()
  expect(arena().kfjjc_cur_enemy).toMatchObject({ name: get_hero(101)?.hero_name, level: 70 })

  const report = { t: OZ_NETS.CS_KFJJC_FIGHT_JS, ...seat, sl: 'succ' }
  page.server.by_hand({ CS_KFJJC_FIGHT_JS: { state: 1, ifOccupied: 1 } })
  ask(report)
  expect([page.floats().at(-1), arena().kfjjc_info.battle_num]).toEqual([Lang.jjc19, 5])

  const won = { position: 2, has_occupation: 1, valkyrie_coin: 900, awards: [{ type: 4, id: 1077, shuliang: 8 }] }
  page.server.by_hand({ CS_KFJJC_FIGHT_JS: { state: 0, info: won } })
  ask(report)
  expect(page.bodies('POP_VIEW').at(-1)).toMatchObject({ name: 'FightResult2View', param: { sl: true } })
  expect(arena().kfjjc_info).toMatchObject({ seat: [12, 2, 1], battle_num: 4, valkyrie_coin: 900 })
  expect(arena().kfjjc_info.left_code_time).toBeGreaterThan(clock.now() / 1000)

  page.server.by_hand({ CS_KFJJC_CLEAR_CD: { state: 0 }, CS_KFJJC_USE: { state: 0, info: { add_num: 2 } } })
  ask({ t: OZ_NETS.CS_KFJJC_CLEAR_CD }, { t: OZ_NETS.CS_KFJJC_USE, item_id: 1, num: 2 })
  expect(arena().kfjjc_info).toMatchObject({ left_code_time: 0, battle_num: 6 })

  page.server.by_hand({ CS_KFJJC_FRESH: { state: 0, info: { is_clean: 1, palace_info: [] } } })
  const in_battle = vi.spyOn(checks, 'check_view_state').mockReturnValue(true)
  ask({ t: OZ_NETS.CS_KFJJC_FRESH })
  expect(arena().kfjjc_info.phase).toBe(palace_phase.open)
  in_battle.mockRestore()
  ask({ t: OZ_NETS.CS_KFJJC_FRESH })
  expect([arena().kfjjc_info.phase, page.floats().at(-1)]).toEqual([palace_phase.settling, Lang.kfjjc102])
})

test('her first seat opens the challengers while she is there', () => {
  const page = play('act148', NOON, { CS_KFJJC_MAIN: { state: 0, jht_flag: 0, info: INFO } })
  ask({ t: OZ_NETS.CS_KFJJC_MAIN })
  expect(arena().kfjjc_info.jht_flag).toBe(false)
  page.server.by_hand({
    CS_KFJJC_MAIN: { state: 0, jht_flag: 1, info: INFO },
    CS_KFJJC_FRESH: { state: 0, info: { is_open: 1, palace_info: INFO.palace_info } },
    CS_KFJJC_FIGHT_JS: { state: 0, info: { position: 3, has_occupation: 0 } },
  })
  ask({ t: OZ_NETS.CS_KFJJC_FIGHT_JS, palace_id: 6, position: 3, type: 1, to_id: 6, sl: 'succ' })
  expect(arena().kfjjc_info).toMatchObject({ jht_flag: true, seat: [6, 3, 0] })
})

test('her challenger goes on with her wounds, and the trial counts her fights', () => {
  const rival = { id: 1, to_id: 9007, bx_level: 2, state: 0, name: '云初', clothes: [] }
  const record = { succ: 1, fail: 0 }
  const page = play('act148', NOON, {
    CS_KFJJC_JHMAIN: {
      state: 2,
      data: { level: 1, hp: 900, num: 30, succ_fail: JSON.stringify(record), refresh_num: 0, revive: 0 },
      pvp_inf: [rival],
      pvp_num: { num: 1 },
      skill: [{ skill_type: 2, num: 3 }],
    },
    CS_KFJJC_JH_FIGHT_JS: {
      state: 5,
      sl: 'succ',
      update: { succ_fail: JSON.stringify({ succ: 2, fail: 0 }), hp: 450.4, num: 90 },
      pvp_data: { to_id: 9007, bx_level: 2 },
      awards: [],
    },
    CS_KFJJC_JHT_REHP: { state: 4, up: { hp: 900 }, need: [] },
    CS_KFJJC_PVE_MAIN: { supNum: 3, can_lq_num: 0, has_pve_num: 1, total_num: 5000 },
    CS_KFJJC_PVE_TZ: { state: 0, type: 1, num: 2, total_num: 0 },
  })
  ask({ t: OZ_NETS.CS_KFJJC_JHMAIN })
  expect(arena().own_challenger).toEqual({ level: 1, hp: 900, skill: { 2: 3 } })
  page.server.by_hand({ CS_KFJJC_JHMAIN: { state: 1 } })
  ask({ t: OZ_NETS.CS_KFJJC_JH_FIGHT_JS, to_id: 9007, sl: 'succ', hp: 50 })
  expect(arena().jht_data).toMatchObject({ num: 90, succ_fail: { succ: 2 } })
  expect([arena().jht_pvp_num, arena().jht_pvp_inf[0]?.state, arena().own_challenger.hp]).toEqual([2, 1, 450])
  ask({ t: OZ_NETS.CS_KFJJC_JHT_REHP, act_id: 148 })
  expect(arena().own_challenger.hp).toBe(900)

  ask({ t: OZ_NETS.CS_KFJJC_PVE_MAIN }, { t: OZ_NETS.CS_KFJJC_PVE_TZ, type: 1, num: 2 })
  expect([arena().kfjjc_pve_supNum, arena().kfjjc_pve_has_pve_num]).toEqual([1, 3])
  page.server.by_hand({ CS_KFJJC_PVE_LQ: { state: 1 } })
  ask({ t: OZ_NETS.CS_KFJJC_PVE_LQ })
  expect(page.floats().at(-1)).toBe(Lang.zxsy131[0])
})

test.each([
  ['claims what her points have brought', { state: trial_tries.done, lq: 2 }],
  ['goes on with what she has claimed before', { state: trial_tries.nothing }],
])('where the trial tells only her best fight she %s', (_, claimed) => {
  play('act148', NOON, {
    CS_KFJJC_MAIN: { state: 0, info: { ...INFO, valkyrie_coin: 900 } },
    CS_KFJJC_PVE_MAIN: { total_num: 5000 },
    CS_KFJJC_PVE_LQ: claimed,
  })
  const fights = () => [arena().kfjjc_pve_supNum, arena().kfjjc_pve_can_lq_num]
  const enter = { t: OZ_NETS.CS_KFJJC_PVE_MAIN } as const
  ask({ t: OZ_NETS.CS_KFJJC_MAIN }, enter)
  expect(fights()).toEqual([0, 2])
  ask({ t: OZ_NETS.CS_KFJJC_PVE_LQ }, enter)
  expect(fights()).toEqual([2, 0])
})
