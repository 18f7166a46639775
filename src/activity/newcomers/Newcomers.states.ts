/*
 * Defines the states of the seven days and of the race. The race states enter act 169 in a named
 * phase, after a deed of 3800 ybao, and then tap through to the wanted page.
 */
import { member } from '#dev/member/member'
import { deed } from '#dev/server/deeds'
import type { Visit } from '#dev/server/define'
import type { States } from '#engine/skin/States'

const prepare = (visit: Visit) => deed(visit, 'ybao', 3800)
const race = (phase: string, ...taps: string[]) =>
  member('ActyScreen', { who: `act169_${phase}`, param: { act_id: 169 }, prepare, walk: (game) => game.tap(...taps) })

export const states: States = {
  days: member('Acty7DaysAlert'),
  day: member('Acty7DaysAlert', { walk: (game) => game.tap('第3天') }),
  race: race('day2', '开朝竞逐'),
  race_awards: race('ending', '开朝竞逐', '奖励'),
  race_ways: race('day2', '开朝竞逐', '门路'),
  race_over: race('over', '开朝竞逐'),
}
