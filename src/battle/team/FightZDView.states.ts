/*
 * Leads the team room's battle into the moments worth looking at. Each state opens the view with
 * the same specimen record and then walks on from there: choosing runs the performance to its
 * first hold and taps, strikes goes one round further.
 */
import { records } from '#dev/battle/specimens'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'
import type { FightZDView } from './FightZDView'
import type { ZDSkillTarget } from './ZDSkillTarget'

/** Runs on until the first round asks for its skills, then taps. */
const choosing =
  (...taps: string[]) =>
  async (game: Game) => {
    const { performance } = game.part<FightZDView>('FightZDView')
    // Small steps, so that the loop ends soon after the performance is held; without a performance
    // it does not run at all.
    while (performance && !performance.holds.size) performance.advance(5)
    await game.pass(300)
    for (const tap of taps) await game.tap(tap)
  }

/** Her skill strikes the first enemy; then it rests. */
async function strikes(game: Game): Promise<void> {
  await choosing('抢先一筷')(game)
  const area = game.part<ZDSkillTarget>('ZDSkillTarget').getChildByName('target-1')
  if (area) game.touch_at(area.toStage(area.width / 2, area.height / 2))
  await game.pass(100)
  // Without taps this only runs on to the next hold.
  await choosing()(game)
}

export const states: States = {
  choosing: member('FightZDView', { param: records.careers, walk: choosing() }),
  aiming: member('FightZDView', { param: records.careers, walk: choosing('抢先一筷') }),
  resting: member('FightZDView', { param: records.careers, walk: strikes }),
  member: member('FightZDView', { param: records.careers, walk: choosing('target2') }),
}
