/*
 * Feeds made-up server replies to a played page and checks what the temple's state keeps and what
 * its pop-ups are given. The first three cases share one opening reply, asked for first so that
 * fights and sweeps meet a filled temple. The last case compares a beast's share, worked out from
 * the table row of a trial, with fixed numbers.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { ask, play } from '#dev/server/playing'
import { trial_gifts } from '../guardians/adds'

/**
 * Its own id is 501, but the state is expected to list it by beast_id, at guard_infos[3]; the
 * cloth likewise by cloth_id.
 */
const beast = { id: 501, beast_id: 3, level: 20, star: 3, talent_star: 1, exp: 9000, is_assist: 1, is_use: 0 }
const cloth = { id: 71, cloth_id: 1091, beast_id: 9, level: 2, exp: 40, dress: 1 }

const temple = {
  state: 1,
  jbAwards: '{"1":"4#968#5"}',
  real_xian_level: 5,
  challenge_num: { 1: { num: 1, time: 0 }, 2: { num: 0, time: 0 } },
  taimiao_data: [{ stage: 101 }, { stage: 0 }],
  beast: [beast],
  beast_cloth_info: [cloth],
  beastHuanhuaData: [],
  beastEquipData: [],
}

test('the temple opens with what its server tells, and shows the trials that she has not won yet', () => {
  const page = play('m1', undefined, {
    CS_TEMPLE_MAIN: temple,
    CS_TEMPLE_FB_INFO: { state: 1, type: 1, stage_info: [{ cond: '[1,0,1]' }, {}] },
  })
  ask({ t: OZ_NETS.CS_TEMPLE_MAIN }, { t: OZ_NETS.CS_TEMPLE_FB_INFO, type: 1 })
  const { guard_infos, beast_cloth_info, jbAwards, fuben_data } = retrv('TempleProxy')
  expect([guard_infos[3]?.star, beast_cloth_info[1091]?.beast_id, jbAwards]).toEqual([3, 9, { 1: '4#968#5' }])
  // The text '[1,0,1]' must arrive as a list and the empty entry as three zeros. Other fields of
  // the trial are not compared.
  expect(fuben_data[1]).toMatchObject({
    num: 1,
    stage: [2, 0],
    cond: [
      [1, 0, 1],
      [0, 0, 0],
    ],
  })
  expect(page.floats()).toEqual([])
})

test('what her beast adds to a trial is marked with its percent, after a fight and after a sweep', () => {
  const won = { type: 4, id: 968, shuliang: 20 }
  // 3 is 15 percent of 20, the extend that both pop-ups must show.
  const added = { type: 4, id: 968, shuliang: 3 }
  const page = play('m1', undefined, {
    CS_TEMPLE_MAIN: temple,
    CS_TEMPLE_FB_FIGHT: { state: 1, awards: [won], extend_award: { 0: added }, new_stage: [] },
    CS_CHECK_FB_SAODANG: { state: 1, awards: { 301: [[[won], [added]]] } },
  })
  ask({ t: OZ_NETS.CS_TEMPLE_MAIN })
  retrv('FubenProxy').cur_stage = 301
  ask({ t: OZ_NETS.CS_TEMPLE_FB_FIGHT, stage: 301, sl: 'succ' }, { t: OZ_NETS.CS_CHECK_FB_SAODANG, stage: 301 })
  expect(page.bodies('POP_VIEW')).toMatchObject([
    { param: { extend_award: { 0: { ...added, extend: 15 } } } },
    { param: { awards2: [[{ ...added, extend: 15 }]] } },
  ])
})

test('a sweep of all trials takes every try that is left, and shows what each run has won and what her beasts have added', () => {
  const won = { type: '1', id: '0', shuliang: '300' }
  const added = { type: '4', id: '441', shuliang: '5' }
  const page = play('m1', undefined, {
    CS_TEMPLE_MAIN: { ...temple, challenge_num: { 1: { num: 0, time: 0 } } },
    CS_CHECK_FB_SAODANG: {
      state: 1,
      awards: {
        101: [
          [{ 0: won }, { 1: added }],
          [[won], []],
        ],
      },
    },
  })
  // No stage is named, so this asks for all trials. Of the two runs in the reply one holds objects
  // with numbered keys, the other lists; both must end as plain lists.
  ask({ t: OZ_NETS.CS_TEMPLE_MAIN }, { t: OZ_NETS.CS_CHECK_FB_SAODANG })
  expect(page.bodies('POP_VIEW')).toMatchObject([
    {
      name: 'SaoDangPop',
      param: { awards: [[{ shuliang: 300 }], [{ shuliang: 300 }]], awards2: [[{ id: 441, shuliang: 5 }], []] },
    },
  ])
  // The count goes from 0 to 3 with no try left, although the reply lists only two runs.
  expect(retrv('TempleProxy').get_fuben_data(1)).toMatchObject({ num: 3, cishu: 0 })
})

test.each([
  ['all that a trial drops', 107, 1, [6125, 1, 0]],
  ['twice that while its event runs, rounded afterwards', 107, 2, [12_250, 2, 1]],
  ['silver and incense in the trial of the steles', 201, 2, [350, 14]],
])('a beast of seven stars adds its share of %s', (_, id, factor, expected) => {
  play()
  const stage = ApiTool.getAPINode('TAIMIAOTESTSTAGE', { id })
  const gifts = stage ? trial_gifts(stage, stage.type, 7, factor) : []
  // The third number shows the order of rounding: 0 alone, but 1 when doubled first. The steles
  // must yield exactly two gifts, as a third would survive the slice.
  expect(gifts.map(({ num }) => num).slice(0, 3)).toEqual(expected)
})
