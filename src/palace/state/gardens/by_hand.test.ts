/** Gardens and married children against answers that were written by hand, as the game's own server gives them. */
import { expect, test } from 'vitest'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { hz_zt } from '#core/names/palace'
import { Lang } from '#core/tables/Lang'
import { server_clock } from '#core/tools/server_clock'
import { ask, type Playing, play } from '#dev/server/playing'

/**
 * The one child the palace starts with; the answers below refer to it by id 7.
 */
const CHILD = { id: 7, name: '无忧', fenghao: '安乐', zhuangtai: hz_zt.adult }

const palace = () => retrv('PalaceProxy')

/** What was opened last under that name. */
const shown = (page: Playing, view: string): unknown =>
  page.bodies(OZ_NOTICE.POP_VIEW).findLast(({ name }) => name === view)?.param

/**
 * Starts a game whose requests get the given answers, and puts the child into the palace by a
 * notice, as if the server had sent it. Without that, a dispatch of child 7 would have nobody to
 * send.
 */
function open(answers: Parameters<typeof play>[2]): Playing {
  const page = play('m1', undefined, answers)
  notice(OZ_NETS.SC_HZS_DATA, { palace_id: 0, info1: [CHILD] })
  page.hush()
  return page
}

test('a garden lets go whom it was asked for, and a building that stood full grows again once it has risen', () => {
  const page = open({
    CS_YHYUAN_DATA: { data: [{ building: 1, level: 2, exp: 90, award_num: 144 }], full: 1 },
    CS_YHYUAN_PQ: { state: 3, building: 1, zinv_id: '7_1', up: { exp: 900, level: 3 } },
    CS_YHYUAN_ZHH: { state: 2, sideAttribute: '3_1' },
    CS_GONGYUAN_DATA: {
      max: 5,
      has_buy: 0,
      data: [7, 31].map((gongyuan_id) => ({ gongyuan_id, type: 2, info: { id: gongyuan_id + 1 }, extra: '' })),
    },
    CS_GONGYUAN_ZHAOHUI: { state: 4, id: 7, zinv_info: { ...CHILD, id: 32 } },
    CS_GONGYUAN_ADD: { state: 0 },
  })
  // Building 1 arrives full, with 144 and no award_time. The dispatch lifts it from level 2 to 3,
  // which makes room, so the next line can expect a fresh time although no answer contained one.
  ask({ t: OZ_NETS.CS_YHYUAN_DATA }, { t: OZ_NETS.CS_YHYUAN_PQ, building: 1, zinv_id: '7' })
  expect(retrv('YhyProxy').get_gardon_by_type(1)?.award_time).toBeGreaterThan(server_clock.s_time)
  // The answer holds no feizi_info, so the recall takes the child's branch; id and palace in the
  // notice come from this request, with the id turned into a string.
  ask({ t: OZ_NETS.CS_YHYUAN_ZHH, building: 1, zinv_id: 7, palace_id: 1 })
  const home = { id: '7', palace_id: 1, zhuangtai: hz_zt.adult, sideAttribute: '3_1', strengthen_level: 0 }
  expect([page.bodies(OZ_NOTICE.ZINV_SHUHUI), page.floats().at(-1)]).toMatchObject([[home], Lang.yhy049])

  const retreat = retrv('GYuanProxy')
  // The purchase answer gives no number of seats, so one is added to the 5 and one purchase is
  // counted.
  ask({ t: OZ_NETS.CS_GONGYUAN_DATA }, { t: OZ_NETS.CS_GONGYUAN_ADD })
  expect([retreat.seat_max, retreat.has_buy]).toEqual([6, 1])
  // A homecoming asks for the garden's data again, and the answer set above would list member 31
  // once more. This one has no `max` and is ignored, so the next check sees what the handler
  // itself did.
  page.server.by_hand({ CS_GONGYUAN_DATA: { state: 0 } })
  // Member 31 leaves the list and member 7 stays, while the child from the answer, id 32, is found
  // in the palace.
  ask({ t: OZ_NETS.CS_GONGYUAN_ZHAOHUI, gongyuan_id: 31, palace_id: 0 })
  expect([retreat.role_arr.map(({ gongyuan_id }) => gongyuan_id), !!palace().get_hz1_by_id(32)]).toEqual([[7], true])
})

test('the second page of a child’s acquaintances stays the second', () => {
  // The answer is made from the request: the page asked for becomes the user_id, so the two pages
  // differ.
  const page = open({ CS_HZS_HYZJ: ({ page: at }) => ({ zinv_id: 7, tot: 11, data: [{ user_id: Number(at) }] }) })
  ask({ t: OZ_NETS.CS_HZS_HYZJ, zinv_id: 7, page: 1 }, { t: OZ_NETS.CS_HZS_HYZJ, zinv_id: 7, page: 2 })
  // Page 1 opens the view; page 2 arrives as a refresh that carries its own number. Had it opened
  // the view again, the last opened one would not be page 1.
  expect(shown(page, 'HzsHyzjView')).toMatchObject({ page: 1, tot: 11 })
  expect(page.bodies(OZ_NOTICE.FRESH_VIEW)).toContainEqual(expect.objectContaining({ page: 2, tot: 11 }))
})
