import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { get_item_num } from '#core/tools/owned'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { get_fund_apis, get_libao, STORY } from './families'

const funds = () => retrv('Acty2Proxy')
const gold = () => get_item_num(0, itemtype.YBAO)

/** Pays for a pack at once. */
function buy(libao: number): void {
  ask({ t: OZ_NETS.CS_RECHARGE, id: 0, libao, qudao: 'dev', platform: 0 })
  ask({ t: OZ_NETS.CS_RECHARGE_INFO })
  clock.step(2000)
}

test('a step pays its free award once, and its other one to whoever has bought the tier', () => {
  play('old1')
  ask({ t: OZ_NETS.CS_JIJIN_INFO })
  const steps = get_fund_apis(0, { type: 1, order: 1 })
  const [first] = steps
  if (!first) throw new Error('There are no funds')
  const claims = () => [gold(), funds().jijin_lq.ACTFUND[first.id]]
  const before = gold()
  ask(funds().claim_fund(first))
  expect(claims()).toEqual([before, { normal: true, advance: false }])
  ask(funds().claim_fund(first))
  expect(claims()).toEqual([before, { normal: true, advance: false }])
  expect(funds().step_of(first)).toMatchObject({ reached: true, paid: { bought: false } })
  buy(get_libao(first)?.id ?? 0)
  expect(funds().check_jijin_pay(first)).toBe(true)
  ask(funds().claim_fund(first, true))
  expect(gold() - before).toBe(steps.length * 380)
})

test('a side story that shares its number with a fund counts for its own steps alone', () => {
  play('old1')
  const stories = retrv('StoryProxy')
  stories.fuben_info = { 1: { type: 1, stage: 2, blood: [], purify_num: 7 } }
  const [level] = get_fund_apis(0, { type: 1 })
  const [story] = get_fund_apis(STORY, { type: 1 })
  expect([level, story].map((row) => row && funds().get_jijin_jindu(row))).toEqual([retrv('GameProxy').user_lv, 7])
})
