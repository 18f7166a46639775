/*
 * Names the states in which the card event and the fair can be shown. Two helpers, `cards` and
 * `fair`, open ActyScreen for a stocked member and tap from there to the wanted page.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

/** Sweets for a whole round. */
const prepare = (visit: Visit): void => void give(visit, [item(1124, 60), item(1163, 300)])

/**
 * Opens the choice, takes a prize and confirms. States that need a grand prize begin with these
 * taps.
 */
const CHOSEN = ['选择大奖', 'Acty146SelRender', 'Acty146Sel.pick_b']

/**
 * The phase is a suffix of the member's name: '' gives act240, '_soon' gives act240_soon.
 */
const cards = (phase: string, ...taps: string[]) =>
  member('ActyScreen', {
    who: `act240${phase}`,
    prepare,
    param: { act_id: 240 },
    walk: (game) => game.tap('七夕宝阵', ...taps),
  })

const fair = (phase: string, ...taps: string[]) =>
  member('ActyScreen', {
    who: `act247${phase}`,
    prepare,
    param: { act_id: 247 },
    walk: (game) => game.tap('元宵灯会', ...taps),
  })

export const states: States = {
  fresh: cards(''),
  choice: cards('', '选择大奖'),
  chosen: cards('', ...CHOSEN),
  odds: cards('', ...CHOSEN, '几率'),
  opened: member('ActyScreen', {
    who: 'act240',
    prepare,
    param: { act_id: 240 },
    // Written out because it must wait: a card can't be opened while the shuffle runs. For 12
    // cards that takes 12 × 40 + 300 = 780 ms, within the 1000 ms passed here.
    async walk(game) {
      await game.tap('七夕宝阵', ...CHOSEN, '洗牌')
      await game.pass(1000)
      await game.tap('翻一张')
    },
  }),
  heroes: cards('', '英雄'),
  shop: cards('', '兑换'),
  tasks: cards('', '任务'),
  pack: cards('', '礼包'),
  soon: cards('_soon'),
  over: cards('_over'),
  fair: fair(''),
  fair_pack: fair('', '礼包'),
  fair_tasks: fair('', '任务'),
  fair_bag: fair('', '任务', 'bag_b'),
  fair_over: fair('_over'),
}
