/*
 * Runs the siege against answers written by hand, so the tests settle what the client makes of
 * them and not what a server would decide. One long story shares its state from step to step:
 * entering, buying energy, a lost and a won fight, remedies, a friend's help and a claimed task.
 * The order matters, since later numbers build on earlier ones. A second test covers the empty
 * answer before the start.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { siege_aid } from './rules'

const act_id = 511
const REMEDY = 1171
/**
 * Lives come as JSON text from place to life, counted from 1. They are read into a list of six,
 * with 0 for the places not named.
 */
const tower = { stage_id: 1, step_id: 3, blood: '{"1":900,"2":0,"3":40}', revive_flag: 0, revive_time: 0 }
const personData = { zhanli: 90_000, hp: 1, revive_num: 0, assist_num: 0, get_add_num: 2 }
const events = () => retrv('Acty2Proxy')

test('the siege as its server tells of it: towers, a battle that is won and one that is not, a remedy, a friend', () => {
  // Switches the answer to CS_JG_FIGHT from a lost fight to a won one; it is read anew at each
  // request.
  let beaten = false
  const page = play('act511', undefined, {
    CS_JG_MAIN: {
      act_id,
      activityStatus: 4,
      skill: [{ god_id: 1, skill_type: 2, num: 3 }],
      skill_res: 1,
      energy: 60,
      buy_num: 9,
      war_list: ['长安'],
      personData,
      userStageData: { 1: tower },
      task_note_data: [{ type: 49, num: 1 }],
    },
    CS_JG_FIGHT: () => ({
      state: 11,
      stage_id: 1,
      update: beaten
        ? { step_id: 4, blood: '{"1":0}', revive_flag: 1, revive_time: 4_000_000_000 }
        : { blood: '{"1":300}', revive_flag: 0 },
      personData,
      costNum: 10,
      userTalentData: { num: beaten ? 2 : 1 },
      point: 5,
      awards: [],
    }),
    CS_JG_RECOVER: ({ type }) =>
      Number(type) === siege_aid.heal
        ? { state: 7, type, revive_num: 0, update: { hp: 9_000_000 } }
        : { state: 7, type, revive_num: 1, update: { hp: 900 }, need: [{ id: REMEDY, shuliang: 2 }] },
    CS_JG_FRIEND_SELECT: { state: 6, friend_id: 9, personData: { assist_num: 1 } },
    CS_KFLD_AWARD: { state: 6, act_id, lq_id: [51_104] },
  })
  // Keeps the result views alone, since buying energy opens a view too.
  const results = () => page.bodies('POP_VIEW').flatMap((pop) => (pop.name === 'FightResult2View' ? [pop] : []))
  ask({ t: OZ_NETS.CS_JG_MAIN, act_id })
  expect(events().siege_towers[1]).toMatchObject({ step_id: 3, blood: [900, 0, 40, 0, 0, 0] })
  expect([events().gcl_numl, events().defender.talents]).toEqual([60, { 1: { 2: 3 } }])
  events().buy_siege_energy()
  // The purchase names the run, 51100, as text, and not activity 511.
  expect(page.bodies('POP_VIEW').at(-1)).toMatchObject({
    param: { request: { item_id: OZ_ITEM.gcl, act_id: '51100' } },
  })
  const fight = { t: OZ_NETS.CS_JG_FIGHT, act_id, stage_id: 1, blood: '300', own: 50, allies: '' }
  ask(fight)
  // The first place falls from 900 to 300, and the cost of 10 leaves 50 of 60 energy.
  expect([events().siege_towers[1]?.blood[0], events().gcl_numl]).toEqual([300, 50])
  beaten = true
  ask(fight)
  expect(events().siege_towers[1]).toMatchObject({ step_id: 4, revive_time: 4_000_000_000 })
  // The update sent 0 for the first place, yet the tower reads as having life again, now on step
  // 4.
  expect(events().siege_towers[1]?.blood[0]).toBeGreaterThan(0)
  // Points are set to the number sent, not added up, and the lost fight has its result view as
  // well as the won one.
  expect([events().defender.points, results().length]).toEqual([2, 2])

  ask({ t: OZ_NETS.CS_JG_RECOVER, act_id, type: 1 })
  // The answer gave 9000000 life, far beyond her maximum, so this holds only if siege_life cuts
  // it.
  expect(events().siege_life?.hp).toBe(events().siege_life?.max)
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  // Gives her 5 of the remedy; reviving needs 2, and 3 are left.
  awards.set_item_num(REMEDY, 5)
  ask({ t: OZ_NETS.CS_JG_RECOVER, act_id, type: 2 })
  expect([get_item_num(REMEDY), events().swjg_personData?.revive_num]).toEqual([3, 1])
  ask({ t: OZ_NETS.CS_JG_FRIEND_SELECT, act_id, friend_id: 9 })
  // The count comes from the reply, which says 1.
  expect(events().swjg_personData?.assist_num).toBe(1)
  ask({ t: OZ_NETS.CS_KFLD_AWARD, act_id, type: 49, task_id: 51_104 })
  expect(Object.values(retrv('Acty146Proxy').event_tasks).flatMap(({ claimed }) => claimed)).toContain(51_104)

  // From here on a fight is refused for want of energy, and the text has to say so.
  page.server.by_hand({ CS_JG_FIGHT: { state: 8 } })
  ask(fight)
  expect(page.floats().at(-1)).toBe(Lang.swjg039)
})

test('at the door of a siege that has not begun she is told so, whatever its answer holds', () => {
  const page = play('act511_soon', undefined, { CS_JG_MAIN: {} })
  fronts.enter_by({ t: OZ_NETS.CS_JG_MAIN, act_id })
  clock.step(1000)
  // The list is compared as a whole: the warning comes once, and the empty answer adds no other
  // text.
  expect(page.floats()).toEqual([Lang.acty_ty004])
})
