/*
 * Lists the situations in which the silver draw can be looked at, each a member in some phase of
 * act 27 with the taps that lead there.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const silver = (phase: string, ...taps: string[]) =>
  member('ActyScreen', {
    who: `act27_${phase}`,
    param: { act_id: 27 },
    walk: (game) => game.tap('碎银翻牌', ...taps),
  })

/**
 * One whole round: draw, pick a card, close the prize. Three rounds use up the free draws.
 */
const DRAWN = ['翻牌', 'ActyCYGGRender', 'XXiuResAlert.exit_b']

/** Her card has turned, and the others as well. */
const TURNED = 2000

export const states: States = {
  free: silver('open'),
  paid: silver('open', ...DRAWN, ...DRAWN, ...DRAWN),
  vip: silver('open', ...DRAWN, ...DRAWN, ...DRAWN, 'vip_t'),
  cards: silver('open', '翻牌'),
  turned: member('ActyScreen', {
    who: 'act27',
    param: { act_id: 27 },
    async walk(game) {
      await game.tap('碎银翻牌', '翻牌', 'ActyCYGGRender')
      // Longer than the 1500 ms after which the other cards turn, shorter than the 4000 ms after
      // which the popup closes itself.
      await game.pass(TURNED)
    },
  }),
  soon: silver('soon'),
  ending: silver('ending'),
  over: silver('over'),
  rules: silver('open', '活动说明'),
}
