/*
 * Runs visits against a played page, both with answers given by hand and with requests that the
 * server part answers. The first test follows picking all children over two pages; the second
 * changes the kind on show between a request and later answers, and checks that carriages of the
 * other kind stay as they were.
 */
import { expect, test } from 'vitest'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'

const children = (first: number, count: number, confined: number) =>
  Array.from({ length: count }, (_, place) => ({ id: first + place, name: '无忧', is_lg: Number(place < confined) }))

test('who picks all at once gets children of further pages, as many as there are carriages', () => {
  const page = play('m1')
  const visits = retrv('XqinProxy')
  notice(OZ_NETS.SC_YXD_XQ_FZDATA, { type: 1, data: [], mache: {} })
  const free = visits.mache_total
  // With 10 free carriages 22 of the 30 children are confined, which leaves 8 to pick: two short,
  // whatever the number of free carriages, so a second page is needed.
  notice(OZ_NETS.SC_YXD_XQ_CJZN, { type: 1, data: children(100, 30, 32 - free), total: 45, page_id: 1 })
  clock.step(100)
  expect(visits.xz_fz_info).toHaveLength(free - 2)
  expect(page.sent(OZ_NETS.CS_YXD_XQ_CJZN)).toMatchObject([{ page_id: '2', type: '1' }])
  notice(OZ_NETS.SC_YXD_XQ_CJZN, { type: 1, data: children(200, 15, 1), total: 45, page_id: 2 })
  // Child 200 is confined, so the last two places go to 201 and 202 and the others stay behind.
  expect(visits.xz_fz_info.slice(-2).map(({ id }) => id)).toEqual(['201', '202'])
})

test('an answer about consorts changes nothing of the children whom she looks at by then', () => {
  const page = play('top1')
  const visits = retrv('XqinProxy')
  ask({ t: OZ_NETS.CS_YXD_DATA })
  const send = (type: number, who?: { id: string }) =>
    ask({ t: OZ_NETS.CS_YXD_XQ_ZINV_GUIXING_ALL, type, ids: String(who?.id), biaoji: '1' })
  ask({ t: OZ_NETS.CS_YXD_XQ_FZDATA, type: 0 })
  send(0, retrv('PalaceProxy').get_curr_mn_bymid(201))
  ask({ t: OZ_NETS.CS_YXD_XQ_FZDATA, type: 1 })
  ask({ t: OZ_NETS.CS_YXD_XQ_CJZN, page_id: 1, type: 0 })
  send(1, visits.zinv_info[0])
  const away = visits.in_xing_qin
  expect(away).toHaveLength(1)
  // From here the requests name consorts while the children are on show.
  ask({ t: OZ_NETS.CS_XQ_CD_COSTALL, type: 0 })
  expect(page.bodies('POP_VIEW').at(-1)).toMatchObject({ param: { request: { type: 0 } } })
  ask({ t: OZ_NETS.CS_XQ_CD_CLEARALL, type: 0 }, { t: OZ_NETS.CS_XQ_ADD_MC, type: 0 })
  expect([
    visits.in_xing_qin,
    visits.isCD(),
    visits.fz_xq_info.filter(({ suo }) => suo?.by === 'bought').length,
  ]).toEqual([...[away, true, 3]])
  // The consort is home by now: ending all visits also asks to bring that kind back.
  ask({ t: OZ_NETS.CS_YXD_XQ_FZDATA, type: 0 })
  expect(visits.in_xing_qin).toEqual([])
})
