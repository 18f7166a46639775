import { beforeEach, expect, test, vi } from 'vitest'
import { clear_proxies } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { stand_in } from '#core/testing'
import { fronts } from './fronts'
import { open } from './open'

const player = { user_lv: 30, user_xlv: 3, tg_stage_id: 1005, tg_jying_stage: 10004 }

beforeEach(() => {
  clear_proxies()
  ApiTool.clear()
  stand_in('GameProxy', player)
  stand_in('HeroProxy', { check_scxt_has: (line: number) => line === 71, check_xt_open: () => false })
  Object.assign(Lang, { noopen: { fruit: '水果尚未开启', yixi: '' }, tstj08: '需解锁{0}后开启' })
  vi.spyOn(fronts, 'float').mockReset()
})

// A given value of 0 counts and is not replaced by the player's stage. Type 6 opens on "x" because
// no level is below NaN.
test.each([
  [1, 30, undefined, true],
  [1, 31, undefined, false],
  [2, 1005, undefined, true],
  [2, 10_005, undefined, false],
  [3, 0, undefined, false],
  [4, 3, undefined, true],
  [5, 10_004, undefined, true],
  [5, 10_004, 0, false],
  [6, 'x', undefined, true],
  [7, 1005, undefined, true],
  [8, 0, undefined, false],
])('a row of type %i with %s, asked with %s, is open: %s', (type, param, value, result) => {
  const data = [
    ['fun', 'type', 'param', 'desc'],
    ['tower', type, param, '尚未开启'],
  ]
  ApiTool.add_json(JSON.stringify({ name: '', data }), 'OPEN')
  expect(open.check_fun_open('tower', true, value)).toBe(result)
  expect(vi.mocked(fronts.float).mock.calls).toEqual(result ? [] : [['尚未开启']])
  expect(open.check_fun_open('tower', false, value)).toBe(result)
  // Still one toast, since the second call was silent.
  expect(fronts.float).toHaveBeenCalledTimes(result ? 0 : 1)
})

test('without a row everything is open but fruits and the seats of the wild domain', () => {
  ApiTool.add_json('{"name":"","data":[["id","stage_id1","stage_id2","stage_name2"],[11,1,1,"柳津渡"]]}', 'HY_DISTRICT')
  expect([open.check_fun_open('mail'), open.check_fun_open('fruit'), open.check_fun_open('yixi', true, 1)]).toEqual([
    ...[true, false, false],
  ])
  expect(vi.mocked(fronts.float).mock.calls).toEqual([['水果尚未开启'], ['需解锁柳津渡后开启'], ['']])
})
