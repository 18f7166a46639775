import { member } from '#dev/member/member'
import { deed } from '#dev/server/deeds'
import type { Visit } from '#dev/server/define'
import type { States } from '#engine/skin/States'

const prepare = (visit: Visit): void => deed(visit, 'story_2', 62)

const race = (phase: string, ...taps: string[]) =>
  member('ActyScreen', {
    who: `act200${phase}`,
    prepare,
    param: { act_id: 200 },
    walk: (game) => game.tap('外传竞速', ...taps),
  })

const FIRST = 'XSCBFirstAlert.ok_b'

export const states: States = {
  first: race('_day9'),
  players: race('_day9', FIRST),
  guilds: race('_day9', FIRST, '家族排行'),
  places: race('_day9', FIRST, 'ph_b'),
  ranking: race('_day9', FIRST, 'ph_b', '个人排行'),
  earlier: race('_day9', FIRST, 'ph_b', '家族排行', '第一期'),
  prizes: race('_day9', FIRST, 'ph_b', '个人排行', '排行奖励'),
  soon: race('_soon'),
  over: race('_over', FIRST),
  poster: member('ActyXSCBDLTAlert', { who: 'act200_over' }),
}
