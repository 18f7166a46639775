/** Events against answers that were written by hand, as the game's own server gives them: they don't repeat the request. */
import { beforeEach, expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import type { Request, Requests } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ask, type Playing, play } from '#dev/server/playing'

const lanterns = () => retrv('Acty230Proxy').tree(2)

let page: Playing

beforeEach(() => {
  page = play('old1')
})

test.each<[string, keyof Requests, object, object, () => unknown, unknown]>([
  ['lanterns are hers', 'CS_230_LQ', { type: 2, num: 3 }, { state: 1 }, () => lanterns().got, 3],
  ['a prize is chosen', 'CS_230_SELECT', { type: 2, chose: 1 }, { state: 1 }, () => lanterns().chose, 1],
  ['a lantern is lit', 'CS_230_XY', { type: 2 }, { state: 1, id: 9 }, () => lanterns().won, [9]],
  [
    'a gift of the path is hers',
    'CS_TGCF_LQ',
    { act_id: 19_031, gift_id: 5 },
    { state: 1 },
    () => retrv('Acty2Proxy').tgcf_lq_arr,
    [5],
  ],
  [
    'an award for purchases is hers',
    'CS_SHOP11_LQ',
    { type: 2, id: 3 },
    { state: 4 },
    () => retrv('ActyProxy').shop11_lq[2],
    [3],
  ],
  [
    'points of the wheel are exchanged',
    'CS_ZHUANPAN_DH',
    { id: 4, num: 1 },
    { state: 3, exchange_num: 2, score_total: 40 },
    () => [retrv('ActyProxy').zhuanpan_duihuan[4]?.exchange_num, retrv('ActyProxy').zhuanpan_jifen],
    [2, 40],
  ],
])('%s', (_, name, request, answer, known, expected) => {
  page.server.by_hand({ [name]: answer })
  ask({ t: OZ_NETS[name], ...request } as Request)
  expect(known()).toEqual(expected)
})

test('a battle with the boss of an event ends with a result, also when its awards come as a map or not at all', () => {
  const award = { type: 4, id: 901, shuliang: 2 }
  page.server.by_hand({ CS_ACTBOSS_FIGHT: { state: 1, type: 1, damage: 70, num_awards: { 3: award } } })
  ask({ t: OZ_NETS.CS_ACTBOSS_FIGHT, type: 1, damage: 70, act_id: 1 })
  const { name, param } = page.bodies(OZ_NOTICE.POP_VIEW).at(-1) ?? {}
  expect([name, param]).toMatchObject(['FightResult2View', { damage: 70, awards: [{ id: 901 }], damage_awards: [] }])
})
