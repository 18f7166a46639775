/*
 * Plays the spirit event from the draw to the claim and checks that a reload brings back the same
 * picks, claims, spirits and bells.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { bag } from '#dev/server/handlers/bag'
import { book_payment } from '#dev/server/ledger'

const BELL = 1057
const ROAD = ['更多', '活动', '限时', '灵妖池']

/**
 * The records are copied, so the values compared after the reload cannot change along with the
 * proxy.
 */
const kept = () => {
  const { pick_data, lq_record, lingyaos } = retrv('LingYaoProxy')
  return [{ ...pick_data }, { ...lq_record }, Object.keys(lingyaos ?? {}).length, get_item_num(BELL)]
}

test('she draws spirits and claims for what she has paid today; all of it is there after a reload', async () => {
  const game = await enter('act87', {
    prepare(visit) {
      bag(visit.player)[BELL] = 30
      book_payment(visit, 30)
    },
  })
  await game.tap(...ROAD, '十次')
  await game.rest(8000)
  // What comes before the result differs in length, so the last view shown is tapped until the
  // result's exit button is there.
  while (!game.sees('XXiuResAlert.exit_b')) {
    await game.tap(game.shown.at(-1) ?? '')
    await game.rest(1000)
  }
  await game.tap('XXiuResAlert.exit_b', '今日充值', '领取')
  await game.tap('PRewardAlert.ok_b')
  // Of the 30 bells given 21 are left: the ten draws and the claim together have taken 9.
  expect(get_item_num(BELL)).toBe(21)
  expect({ ...retrv('LingYaoProxy').lq_record }).toEqual({ 1: [1] })
  const before = kept()
  await game.reload()
  await game.tap(...ROAD)
  expect(kept()).toEqual(before)
})
