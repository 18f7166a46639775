/*
 * Uses up one carriage, one trade and one racial skill at 23:30 server time, then moves the clock
 * past midnight and expects all three counts to be gone. The palace and trade data are asked for
 * first, because the consort's id is read from the proxy they fill.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'

/** Half an hour before midnight at the server, whose zone is UTC+8. */
const LATE = Date.UTC(2026, 2, 9, 15, 30)

test('after midnight carriages, merchants and racial skills are free again, wherever she is', () => {
  play('m1', LATE)
  ask({ t: OZ_NETS.CS_YXD_DATA }, { t: OZ_NETS.CS_TRADE_MAIN })
  ask({ t: OZ_NETS.CS_YXD_XQ_FZDATA, type: 0 })
  const ids = String(retrv('PalaceProxy').get_curr_mn_bymid(201)?.id)
  ask({ t: OZ_NETS.CS_YXD_XQ_ZINV_GUIXING_ALL, type: 0, ids, biaoji: '1' }, { t: OZ_NETS.CS_XQ_CD_CLEARALL, type: 0 })
  ask({ t: OZ_NETS.CS_TRADE_TS, type: 1, palace_id: 1, merchant_id: 2111 })
  retrv('PalaceProxy').racial_skill_info = { 128: '1|0' }
  // A function, so that each call reads the proxies afresh.
  const used = () => [
    retrv('XqinProxy').fz_xq_info.reduce((sum, { cishu }) => sum + cishu, 0),
    retrv('TradeProxy').trade_main_info[1]?.[2111]?.num,
    Object.keys(retrv('PalaceProxy').racial_skill_info).length,
  ]
  expect(used()).toEqual([1, 1, 1])
  // One hour in milliseconds: 23:30 becomes 00:30.
  clock.step(3_600_000)
  expect(used()).toEqual([0, 0, 0])
})
