/*
 * Plays the beast event against canned answers: play sets what comes back for each question, ask
 * sends one, and the expectations read the den, the tasks, the ranking, the notices and the
 * floats. The first test is one chain in which each step starts from the state that the last one
 * left, so its steps can't be reordered. The second enters another act, and the third checks the
 * reckoning of special skills by the hour.
 */
import { expect, test, vi } from 'vitest'
import { tasks_of } from '#activity/state/event_tasks'
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { logged } from '#core/log'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { is_ready } from '#core/tools/claims'
import { get_item_num } from '#core/tools/owned'
import { times } from '#core/tools/times'
import { ask, play } from '#dev/server/playing'
import { skill_shown } from './rules'

const act_id = 264
const FRIEND = 9
const REMEDY = 1171
/**
 * Wounded, 4000 of 5000, so full energy has to offer a boon instead of only strengthening the next
 * blow.
 */
const hero_battle = { AD: 900, HP: 5000, hero_blood: 4000, SelfHealing: 600 }
const personData = {
  hero_battle,
  battle_num: 3,
  max_damage: 2500,
  assist_num: 1,
  get_add_num: 2,
  revive_num: 0,
  add_num: 8,
  add_data: {},
  specialSkill: 0,
  cost_power_sum: 4,
}

const events = () => retrv('Acty2Proxy')
/**
 * Ids of the tasks whose award can be claimed now; it reads the standing anew at each call.
 */
const ready = () =>
  tasks_of(act_id)
    .filter((task) => is_ready(retrv('Acty146Proxy').task_standing(task)))
    .map(({ id }) => id)

test('the beast as its server tells of it: she enters, strikes the last blow, chooses a boon, falls and is revived', () => {
  const page = play('act264', undefined, {
    CS_DNS_MAIN: {
      state: 3,
      act_id,
      activityStatus: 4,
      personData,
      nianBloodData: { level: 3, blood: 700, deadline: 0, inc_id: 4 },
      ghData: { battle_num: 12, max_damage: 2500 },
      war_list: ['长安', '洛阳'],
      getTaskId: [26_404],
      userRankList: [{ user_id: 5, name: '甲', rank: 1, total_num: 700, like_num: 2 }],
      ghRankList: [],
      likeNum: { 1: { num: 0 } },
    },
    // With to_id the blow is for a friend, and only assist_num comes back; without it, it is her
    // own and fells the beast.
    CS_DNS_FIGHT: ({ to_id }) =>
      to_id
        ? { state: 8, to_id, personalUpdate: { assist_num: 2 } }
        : {
            state: 8,
            nianData: { blood: 0, deadline: 4_000_000_000 },
            personalUpdate: {
              ...personData,
              hero_battle: { ...hero_battle, hero_blood: 0 },
              battle_num: 4,
              add_num: 10,
              att_type: [17, 2, 6],
            },
            ghUpdate: { battle_num: 13, max_damage: 2500 },
            damage: 900,
            userLjFlag: 200,
            awards: [{ type: 4, id: 90_501, shuliang: 5 }],
            szAwards: [{ type: 4, id: 90_501, shuliang: 1 }],
            userCQBJOddsFlag: 1,
          },
    CS_DNS_ZY: { state: 5, type: 17, update: { hero_battle: { AD: 1100 }, add_data: { 17: 20 }, add_num: 0 } },
    CS_DNS_FUHUO: {
      state: 6,
      update: { revive_num: 1, hero_battle },
      cost: [
        { type: itemtype.YBAO, id: 0, shuliang: 50 },
        { id: REMEDY, shuliang: 1 },
      ],
    },
    CS_DNS_AWARD: { state: 6 },
    CS_DNS_RANK: {
      state: 3,
      personalListMsg: [{ user_id: 5, name: '甲', rank: 1, total_num: 800, like_num: 3 }],
      familyListMsg: [],
      own: { my_num: 120, rank: 60 },
      likeNum: {},
    },
    CS_DNS_LIKE: { state: 5, type: 1, target_id: 5, like_num: 4, num: 1 },
  })
  ask({ t: OZ_NETS.CS_DNS_MAIN, act_id })
  // The first answer has no att_type, so the offer stays empty, and specialSkill 0 means no surge.
  expect(events().den).toMatchObject({ beast: { level: 3, blood: 700 }, struck: 3, energy: 8, offer: [], surge: 0 })
  expect(ready()).toEqual([])
  const podium = () => retrv('JingJiProxy').season(act_id)
  expect(podium().user_rank).toMatchObject([{ point: 700, like_num: 2 }])

  ask({ t: OZ_NETS.CS_DNS_FIGHT, act_id })
  // Blood sent as exactly 0 counts as a fall, so inc_id goes from 4 to 5 without the server
  // telling it.
  expect(events().den).toMatchObject({ beast: { blood: 0, inc_id: 5 }, struck: 4, offer: [17, 2, 6] })
  const more = [{ type: 4, id: 90_501, shuliang: 1 }]
  // What szAwards brings is kept apart from the usual awards, and by_boon comes from
  // userCQBJOddsFlag.
  expect(page.bodies(OZ_NOTICE.FRESH_VIEW)).toContainEqual(expect.objectContaining({ more, by_boon: true }))
  expect(ready()).toEqual([26_401])
  ask({ t: OZ_NETS.CS_DNS_AWARD, act_id, type: 20, task_id: 26_401 })
  expect(ready()).toEqual([])

  ask({ t: OZ_NETS.CS_DNS_ZY, act_id, type: 17 })
  // The answer names only AD, so HP stays 5000. An add_num of 0 counts as told and empties the
  // energy, while a missing att_type clears the offer.
  expect(events().den).toMatchObject({ hero: { AD: 1100, HP: 5000 }, boons: { 17: 20 }, energy: 0, offer: [] })
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  awards.set_item_num(REMEDY, 5)
  const errors = vi.spyOn(logged, 'error')
  ask({ t: OZ_NETS.CS_DNS_FUHUO, act_id })
  expect(events().den).toMatchObject({ hero: { hero_blood: 4000 }, revived: 1 })
  // The cost takes one remedy of the five, and nothing may be logged as an error on the way.
  expect([get_item_num(REMEDY), errors.mock.calls]).toEqual([4, []])
  ask({ t: OZ_NETS.CS_DNS_FIGHT, act_id, to_id: FRIEND })
  // Helping raises helped from 1 to 2 but leaves her own blows at 4.
  expect([events().den.helped, events().den.struck]).toEqual([2, 4])

  // The ranking answers first with 3 likes, so the 4 expected below can only come from the like.
  ask({ t: OZ_NETS.CS_DNS_RANK, act_id }, { t: OZ_NETS.CS_DNS_LIKE, act_id, type: 1, target_id: 5 })
  const { user_rank, likes, own_rank_info } = podium()
  expect([user_rank[0]?.point, user_rank[0]?.like_num, likes[1]?.num]).toEqual([800, 4, 1])
  expect(own_rank_info).toMatchObject({ my_num: 120, rank: 60 })

  // Answers with a bare state and no data: each has to end in a float that names the beast or the
  // hero.
  page.server.by_hand({ CS_DNS_FIGHT: { state: 3 }, CS_DNS_ZY: { state: 6 } })
  ask({ t: OZ_NETS.CS_DNS_FIGHT, act_id })
  expect(page.floats().at(-1)).toContain(Lang.nian_name)
  ask({ t: OZ_NETS.CS_DNS_ZY, act_id, type: 17 })
  expect(page.floats().at(-1)).toContain(events().hero_names()[0])
})

test('another edition has the heroes that the texts name for it', () => {
  play('act264', undefined, {
    CS_DNS_MAIN: { state: 3, act_id: 268, activityStatus: 4, personData, nianBloodData: { level: 1, blood: 9 } },
  })
  // Spreading the old table keeps the heroes of the other editions.
  Lang.dns29 = { ...Lang.dns29, 268: '128' }
  ask({ t: OZ_NETS.CS_DNS_MAIN, act_id: 268 })
  expect([events().act_nian_id, events().hero_names()[0]]).toEqual([268, get_hero(128)?.hero_name])
})

test('a special skill that she has used at ten is hers again from midnight on', () => {
  play('m1')
  const midnight = times.get_hour_time()
  const at = (hours: number) => midnight + hours * 3600
  const skill = { time: at(10), end_time: at(10.5) }
  // Used at 10, it works until 10.5. At 11 the day's dawn, 5, lies before its use, so it is used;
  // at 24.1 the dawn reckoned with is that of the new day, 29, so it is ready.
  expect([10.2, 11, 23.9, 24.1, 30].map((hours) => skill_shown(skill, at(hours)))).toEqual([
    'working',
    'used',
    'used',
    'ready',
    'ready',
  ])
  // The end is checked before the dawn, so a skill that runs past midnight still works until 24.4.
  expect(skill_shown({ time: at(23.9), end_time: at(24.4) }, at(24.1))).toBe('working')
})
