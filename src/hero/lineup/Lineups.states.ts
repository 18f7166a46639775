/*
 * Describes the development states of the lineup screen and of the views that choose heroes,
 * substitutes and order. Some first change the player through `prepare`, others tap on to a
 * further view.
 */
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { lineups } from '#dev/server/handlers/heroes'
import { potions } from '#dev/server/handlers/potions'
import type { States } from '#engine/skin/States'

/**
 * `splice(2)` cuts the stored lineup itself, leaving its first two entries.
 */
const pair = ({ player }: Visit) => lineups(player)[1]?.splice(2)
/**
 * Adds three potions, each with a `con_time` of 1800 past the visit's `now`.
 */
const dosed = ({ player, now }: Visit) =>
  potions(player).push(...[991, 992, 993].map((item_id) => ({ item_id, con_time: now + 1800 })))

export const states: States = {
  lineup: member('TeamScreen', { prepare: dosed }),
  pair: member('TeamScreen', { prepare: pair }),
  buffs: member('TeamScreen', { prepare: dosed, walk: (game) => game.tap('buff_g') }),
  pick: member('HeroSelectView', { param: { type: 1, team: [1, 2, 3], team_id: 1 } }),
  browse: member('HeroSelectView', { who: 'top1', walk: (game) => game.tap('名称搜索') }),
  substitute: member('HeroDZView', { who: 'top1', param: { mid: 183, team_id: 1 } }),
  order: member('TZSpeedView'),
  training: member('TZSpeedView', { walk: (game) => game.tap('攻速修炼') }),
}
