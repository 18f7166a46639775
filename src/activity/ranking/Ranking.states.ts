/*
 * Sets up the race and its windows for display. Two editions, 200 and 2002, share one way in and
 * differ in their member and in the name tapped on the event screen.
 */
import { member } from '#dev/member/member'
import { deed } from '#dev/server/deeds'
import type { Visit } from '#dev/server/define'
import type { States } from '#engine/skin/States'

const prepare = (visit: Visit): void => deed(visit, 'story_2', 62)

/** Who takes part can be left after this time. */
const READ = 3500

/**
 * Takes the edition first and the phase later: race('_day9', 'ph_b') enters as act200_day9, taps
 * 外传竞速, waits, closes the greeting and then taps ph_b.
 */
const run_of =
  (act: number, name: string) =>
  (phase: string, ...taps: string[]) =>
    member('ActyScreen', {
      who: `act${act}${phase}`,
      prepare,
      param: { act_id: 200 },
      async walk(game) {
        await game.tap(name)
        await game.pass(READ)
        // Without further taps nothing closes XSCBFirstAlert, which is how `first` comes to show
        // it.
        if (taps.length) await game.tap('XSCBFirstAlert.ok_b', ...taps)
      },
    })

const race = run_of(200, '外传竞速')
const sprint = run_of(2002, '外传冲刺')

export const states: States = {
  first: race('_day9'),
  players: race('_day9', '个人排行'),
  guilds: race('_day9', '家族排行'),
  places: race('_day9', 'ph_b'),
  ranking: race('_day9', 'ph_b', '个人排行'),
  earlier: race('_day9', 'ph_b', '家族排行', '第一期'),
  prizes: race('_day9', 'ph_b', '个人排行', '排行奖励'),
  sprint: sprint('_day5', 'ph_b'),
  sprint_guilds: sprint('_day5', 'ph_b', 'XSCBRankAlert > 家族排行'),
  soon: race('_soon'),
  over: race('_over', '家族排行'),
  poster: member('ActyXSCBDLTAlert', { who: 'act200_over' }),
}
