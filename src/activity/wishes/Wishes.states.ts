/*
 * Names the states of the wish events, each reached by taps from ActyScreen, except the poster,
 * which is opened by itself. pool gives the member incense first and then taps the event's own
 * entry before the taps of the state.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

const NAMES: Record<number, string> = {
  146: '一炷心愿',
  161: '萤火问愿',
  222: '祈愿盛典',
  223: '春山许愿',
  224: '月下许愿',
}

/**
 * Ten draws take 10 of these, so 300 are plenty for the states below.
 */
const prepare = (visit: Visit): void => void give(visit, item(3060, 300))

const pool = (act_id: number, phase: string, ...taps: string[]) =>
  member('ActyScreen', {
    who: `act${act_id}_${phase}`,
    prepare,
    param: { act_id },
    // An event needs its name in NAMES, for that is the first tap: pool(146, 'open', 'task_b')
    // taps 一炷心愿 and then task_b.
    walk: (game) => game.tap(NAMES[act_id] ?? '', ...taps),
  })

/** She has chosen the first prize of each pool. */
const CHOOSE = [0, 1, 2, 3, 4].flatMap(() => ['自选', 'Acty146SelRender', 'Acty146Sel.pick_b'])

/**
 * Where a state draws, CHOOSE has to come before the draw, which is refused until each pool has a
 * choice.
 */
export const states: States = {
  fresh: pool(146, 'open'),
  chosen: pool(146, 'open', ...CHOOSE),
  ending: pool(222, 'ending'),
  soon: pool(223, 'soon'),
  over: pool(161, 'over'),
  select: pool(224, 'open', '自选', 'Acty146SelRender'),
  prizes: pool(223, 'open', 'add_b'),
  rules: pool(222, 'open', 'sm_b'),
  odds: pool(146, 'open', 'odds_b'),
  ten: pool(146, 'open', ...CHOOSE, '十次'),
  tasks: pool(146, 'open', 'task_b'),
  large: pool(146, 'open', 'pack_b'),
  packs: pool(146, 'open', 'pack_b', '特惠礼包'),
  daily: pool(222, 'open', 'pack_b', '每日礼包'),
  contest: member('ActyScreen', { who: 'act8802', param: { act_id: 8802 }, walk: (game) => game.tap('强兵礼铺') }),
  ranking: pool(222, 'open', 'rank_b'),
  awards: pool(222, 'over', 'rank_b', '排行奖励'),
  poster: member('Acty222DLAlert', { who: 'act222', param: { act_id: 222 } }),
  heard: pool(146, 'open', 'notice_ui'),
}
