/*
 * Lists named states of the assist views, each with the parameters it opens on; one of them also
 * taps over to another tab.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const TEAM = 1

export const states: States = {
  teams: member('TeamZYXZAlert', { who: 'top1', param: { team_id: 1 } }),
  team: member('ZYYChengScreen', { who: 'top1', param: TEAM }),
  effects: member('ZYYChengScreen', { who: 'top1', param: TEAM, walk: (game) => game.tap('type_list > 效果') }),
  member: member('ZYJFengAlert', { who: 'top1', param: { id: TEAM, hero_id: 116, hero_name: '葛三更' } }),
}
