/*
 * Checks the rules by which the study judges lessons, prices, progress and the dots that call the
 * player there. Server replies are played in with notice, local counts are changed through the
 * proxies, and the dots are then read with Tools.get_tishi. Tests that touch the proxies begin
 * with play('m1').
 */
import { expect, test } from 'vitest'
import { notice } from '#core/facade/facade'
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { nsf_caozuo_type, nsf_unlock, nsf_user_data, nsfstatus, xuexi_type } from '#core/names/palace'
import { monitors } from '#core/system/monitors'
import { Tools } from '#core/tools/Tools'
import { ask, play } from '#dev/server/playing'
import { study_counts } from '#hero/state/study_counts'
import { lesson_cost, status_of, verdict } from '../lessons'
import { exchange_dot, unlock_dot } from './NSFProxy'

/** Three of them and some silver are worth something in the first subject. */
const PAPER = 1030

const { nsf_cant_cancel: keep, nsf_cant_save: drop, nsf_suiyi: free } = nsf_caozuo_type

// The number of rises against falls decides, not their size: [1, 1, -9] sums to -7 but has two
// rises and one fall, so it must be kept, while one against one leaves the choice free.
test.each([
  [[3, 0], keep],
  [[-2, 0], drop],
  [[1, -1], free],
  [[1, 1, -9], keep],
  [[-1, -1, 1], drop],
])('the changes %j are judged by how many rise', (changes, expected) => {
  expect(verdict(Object.fromEntries(changes.map((change, place) => [place, change])))).toBe(expected)
})

test('in the festival a teacher takes half, rounded up; things cost what they always do', () => {
  play('m1')
  // Keeps only the amounts. In the festival the second amount of hl_xueshi falls from 10 to 5
  // while its first stays 1.
  const price = (way: xuexi_type, festival: boolean) => lesson_cost(1, way, festival).map(({ num }) => num)
  expect([price(xuexi_type.hl_xueshi, false), price(xuexi_type.hl_xueshi, true)]).toEqual([
    [1, 10],
    [1, 5],
  ])
  expect(price(xuexi_type.zz_xuexi, true)).toEqual([1])
})

test('progress counts from the first moment, and lights what can be opened now', () => {
  play('m1')
  const study = retrv('NSFProxy')
  const status = (subject: number) => status_of(subject, study.liuyi_d, study)
  // Counted before the main reply has come; the next line makes sure that this alone does not pass
  // for loaded data.
  study.change_user_nsf_data(nsf_user_data.hero_nums, 1)
  expect(find_proxy('NSFProxy')?.check_nsf_data()).toBe(false)
  // In the reply, need_num works as what she has reached so far: level 24 leaves the dot of
  // subject 2 dark, and 25 lights it.
  const need_num = { [nsf_user_data.user_level]: 24, [nsf_user_data.hero_nums]: 12, [nsf_user_data.zise_hero]: 3 }
  notice(OZ_NETS.SC_NSF_MAIN, { unlock: [{ id: 1, add_property: { HP: '5' } }], need_num, new_id: 1 })
  expect([1, 2, 3].map(status)).toEqual([nsfstatus.ykqi, nsfstatus.wjsuo, nsfstatus.wkqi])
  expect(Tools.get_tishi(unlock_dot(2))).toBe(0)
  study.change_user_nsf_data(nsf_user_data.user_level, 25, 'cover')
  expect(Tools.get_tishi(unlock_dot(2))).toBe(1)
  // Taking 9 from 3 must stop at 0, not at -6, and the dot has to go out with it.
  study.change_user_nsf_data(nsf_user_data.zise_hero, -9)
  expect([study.has_num[nsf_user_data.zise_hero], Tools.get_tishi(unlock_dot(2))]).toEqual([0, 0])
})

test('what she gains for an exchange of the study calls her there at once', () => {
  play('m1')
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  const add_property = { HP: '5' }
  notice(OZ_NETS.SC_NSF_MAIN, { unlock: [{ id: 1, add_property }], need_num: {}, new_id: 1 })
  monitors.init_data_monitor()
  const called = [0, 3].map((num) => {
    retrv('PackProxy').set_item_num(PAPER, num)
    return Tools.get_tishi(exchange_dot(1))
  })
  expect(called).toEqual([0, 1])
})

test('a stage that she wins opens its subject at once', () => {
  play('m1')
  const study = retrv('NSFProxy')
  const need_num = { [nsf_user_data.gaomei_zinv]: 1, [nsf_unlock.fuben]: 59 }
  notice(OZ_NETS.SC_NSF_MAIN, { unlock: [], need_num, new_id: 1 })
  // A new tg_stage_id must be enough without another reply: 59 leaves subject 7 closed, 60 opens
  // it.
  const opens = [59, 60].map((stage) => {
    retrv('GameProxy').tg_stage_id = stage
    return study.check_kaiqi(7)
  })
  expect(opens).toEqual([false, true])
  // Elite stages have higher numbers, and only the server counts them.
  retrv('GameProxy').tg_stage_id = 59
  // The stage is back at 59, so only the reply's 10_048 can open the subject here.
  notice(OZ_NETS.SC_NSF_MAIN, { unlock: [], need_num: { ...need_num, [nsf_unlock.fuben]: 10_048 }, new_id: 1 })
  expect(study.check_kaiqi(7)).toBe(true)
})

test('a hero who has become orange still counts as purple', () => {
  const counts = study_counts([6, 7, 11, 12].map((quality) => ({ quality, star: 4 })))
  expect([counts[nsf_user_data.zise_hero], counts[nsf_user_data.chengse_hero]]).toEqual([3, 1])
})
