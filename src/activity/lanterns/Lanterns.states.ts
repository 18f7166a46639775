/*
 * Defines the states in which the lantern show can be viewed. Each one enters ActyScreen for act
 * 230 in a given phase, with items given beforehand, and taps its way on from the show's tab.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

function prepare(visit: Visit): void {
  give(visit, item(3066, 3))
  give(visit, item(1123, 120))
}

/** The street is dark for a while before the lantern's prize is there. */
const LIGHT = '点亮花灯'

const show = (phase: string, ...taps: string[]) =>
  member('ActyScreen', {
    who: `act230_${phase}`,
    prepare,
    param: { act_id: 230 },
    async walk(game) {
      await game.tap('千灯夜市', ...taps)
      if (taps.includes(LIGHT)) await game.settle(5000)
    },
  })

/**
 * In lit, a great prize is picked before LIGHT is tapped, because lighting without one brings just
 * a message.
 */
export const states: States = {
  fresh: show('open'),
  select: show('open', '自选'),
  lit: show('open', '自选', 'Acty146SelRender', 'Acty230Sel.pick_b', LIGHT),
  paying: show('ending', '莲花灯'),
  buying: show('open', '购买花灯'),
  over: show('over'),
  swap: show('open', '彩灯兑换'),
  rules: show('open', 'sm_b'),
}
