/*
 * Describes the situations in which the plunder views can be looked at: who plays, how the
 * server's world is prepared, and which taps lead there from the capital. The helpers share the
 * first tap, so a state names what comes after it. `fallen` differs from `plunder` in that it
 * changes her own palace first.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { fort, full_defence, REST, record } from '#dev/server/forts'
import { give } from '#dev/server/give'
import type { States } from '#engine/skin/States'

const things = (visit: Visit): void =>
  void give(
    visit,
    [2014, 2015, 2016, 2017, 1117].map((id) => item(id, 9)),
  )
/**
 * Without further taps the walk ends on her own palace.
 */
const plunder = (who: string, ...taps: string[]) =>
  member('JingChengScreen', { who, prepare: things, walk: (game) => game.tap('掠夺', ...taps) })
/** Raided until her last defence, and there is a price on her head. */
const fallen = (...taps: string[]) =>
  member('JingChengScreen', {
    who: 'old1',
    prepare({ world, player, now }) {
      const own = fort(world, player, now)
      // Damage equal to the full defence leaves nothing standing, which goes with the rest that
      // has just begun.
      Object.assign(own, { rests: now + REST, damage: full_defence(player) })
      own.bounties = [{ from: 9001, num: 80, time: now + REST }]
      const taken = { type: 0, str: '2,1,祝承光,88' }
      // One raid won about an hour ago, with a captive, and one repelled 25 hours ago with 38
      // left: the list gets both outcomes and two different ages.
      record(own, { from: 9005, time: now - 3700, won: true, left: 0, qinmi: -10, taken })
      record(own, { from: 9008, time: now - 90_000, won: false, left: 38, qinmi: 0 })
    },
    walk: (game) => game.tap('掠夺', ...taps),
  })

export const states: States = {
  own: plunder('old1'),
  resting: fallen(),
  bounty: fallen('查看悬赏'),
  revenge: fallen('寻找目标'),
  raids: fallen('寻找目标', '战报'),
  closed: plunder('m1'),
  targets: plunder('old1', '寻找目标'),
  enemies: plunder('old1', '寻找目标', '仇人'),
  // Somebody raids her as she comes. A minute later the text of it stands still.
  records: member('JingChengScreen', {
    who: 'old1',
    prepare: things,
    // The raid comes while 90 seconds pass in steps of one second, so the waiting has to precede
    // the tap on the records.
    async walk(game) {
      await game.tap('掠夺')
      await game.rest(90_000, 1000)
      await game.tap('寻找目标', '战报')
    },
  }),
  wanted: plunder('old1', '寻找目标', 'tab_ui > 悬赏'),
  target: plunder('old1', '寻找目标', 'first_b'),
  children: plunder('old1', '寻找目标', 'first_b', 'zn_b'),
  captives: plunder('old1', '俘虏宫'),
  captive: plunder('old1', '俘虏宫', 'QFGongRender'),
}
