import { records } from '#dev/battle/specimens'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'
import type { FightZDView } from './FightZDView'

/** Runs on until the first round asks for its skills, then taps. */
const choosing =
  (...taps: string[]) =>
  async (game: Game) => {
    const { performance } = game.part<FightZDView>('FightZDView')
    while (performance && !performance.holds.size) performance.advance(5)
    await game.pass(300)
    for (const tap of taps) await game.tap(tap)
  }

export const states: States = {
  choosing: member('FightZDView', { param: records.careers, walk: choosing() }),
  aiming: member('FightZDView', { param: records.careers, walk: choosing('抢先一筷') }),
  member: member('FightZDView', { param: records.careers, walk: choosing('target2') }),
}
