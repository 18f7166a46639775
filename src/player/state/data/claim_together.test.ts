/*
 * Plays a union stage to its end on the test server, claims its rewards twice in quick succession,
 * and checks what is stored, what is in the bag and which reward windows open.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { bag } from '#dev/server/handlers/bag'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { claim_together } from './claim_together'

const BADGE = 1095

test('what several claims bring is shown in one window, without those that are refused; what comes later is shown as always', () => {
  const page = play('act155_h14')
  const [player] = page.server.world.players
  if (!player) throw new Error('Nobody plays')
  bag(player)[OZ_ITEM.mjys] = 5
  const stage_id = 101
  ask(
    { t: OZ_NETS.CS_PACK_TYPE_ITEM },
    { t: OZ_NETS.CS_UNIONMJ_MAIN },
    { t: OZ_NETS.CS_UNIONMJ_KAIQI, stage_id },
    { t: OZ_NETS.CS_UNIONMJ_FIGHT_JS, stage_id, damage: 1e9 },
  )
  const before = retrv('PackProxy').get_item_num(BADGE)
  const windows = () => page.bodies(OZ_NOTICE.POP_VIEW).filter(({ name }) => name === 'PRewardAlert')
  page.hush()
  // The stage played is 101. The server refuses 10201, so three of the four claims succeed.
  const claims = [10101, 10102, 10103, 10201].map((key_id) => ({ t: OZ_NETS.CS_UNIONMJ_ACHIVELQ, stage_id, key_id }))
  // The second tap finds the same requests still on their way, filters them all out and sends
  // nothing. Otherwise there could be a second window.
  for (let tap = 0; tap < 2; tap++) claim_together(claims)
  clock.step(5000)
  expect(retrv('UnionProxy').unionmj_achivelq).toEqual([10101, 10102, 10103])
  expect(retrv('PackProxy').get_item_num(BADGE) - before).toBe(3)
  expect(windows()).toMatchObject([
    { param: expect.arrayContaining([{ type: itemtype.ITEM, id: BADGE, shuliang: 3 }]) },
  ])
  page.hush()
  // An award outside the claims must open its own window again, which shows that `award_type` was
  // not left at 'add'.
  retrv('DataProxy').ud_reward_cb({ awards: [{ type: itemtype.ITEM, id: BADGE, shuliang: 1 }] })
  expect(windows()).toHaveLength(1)
})
