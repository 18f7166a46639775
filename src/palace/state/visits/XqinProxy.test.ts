import { expect, test } from 'vitest'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { clock } from '#engine/clock'
import { play } from '../../../../dev/server/playing'

const children = (first: number, count: number, confined: number) =>
  Array.from({ length: count }, (_, place) => ({ id: first + place, name: '无忧', is_lg: Number(place < confined) }))

test('who picks all at once gets children of further pages, as many as there are carriages', () => {
  const page = play('m1')
  const visits = retrv('XqinProxy')
  notice(OZ_NETS.SC_YXD_XQ_FZDATA, { type: 1, data: [], mache: {} })
  const free = visits.mache_total
  notice(OZ_NETS.SC_YXD_XQ_CJZN, { type: 1, data: children(100, 30, 32 - free), total: 45, page_id: 1 })
  clock.step(100)
  expect(visits.xz_fz_info).toHaveLength(free - 2)
  expect(page.sent(OZ_NETS.CS_YXD_XQ_CJZN)).toMatchObject([{ page_id: '2', type: '1' }])
  notice(OZ_NETS.SC_YXD_XQ_CJZN, { type: 1, data: children(200, 15, 1), total: 45, page_id: 2 })
  expect(visits.xz_fz_info.slice(-2).map(({ id }) => id)).toEqual(['201', '202'])
})
