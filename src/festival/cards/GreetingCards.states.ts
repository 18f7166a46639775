/*
 * Lists named states of the card scenes, each reached by tapping through ActyScreen as a given
 * member.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

/**
 * Gives 12 of item 90401 first, then taps the list, the card and further targets in that order.
 */
const of = (who: string, list: string, name: string, ...taps: string[]) =>
  member('ActyScreen', {
    who,
    prepare: (visit: Visit) => give(visit, item(90_401, 12)),
    walk: (game) => game.tap(list, name, ...taps),
  })

export const states: States = {
  card: of('act238', '长期', '迎夏贺卡'),
  daily: of('act238', '长期', '迎夏贺卡', '每日可领'),
  tasks: of('act238', '长期', '迎夏贺卡', '贺卡福利'),
  wall: of('act260', '限时', '年夜贺卡', '祈福墙'),
  blessing: of('act260', '限时', '年夜贺卡', '祈福墙', 'bless_b'),
  words: of('act260', '限时', '年夜贺卡', '祈福墙', 'words_b'),
}
