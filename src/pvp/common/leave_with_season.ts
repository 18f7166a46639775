import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'
import { season_asks } from '#pvp/state/season_asks'

/** So often, in s, it looks whether a battle has ended. */
const BATTLE = 3

interface Scene {
  oz_at(seconds: number, run: () => void): void
  open_until?: number | undefined
}

/**
 * When the season ends, its scene makes way for its results, from which no way leads back to it; a battle that has begun is
 * fought to its end.
 */
export function leave_with_season(scene: Scene, act: number): void {
  const end = retrv('Acty2Proxy').get_acty(act)?.endTime
  scene.open_until = end
  if (end && end >= Tools.s_time) leave_at(scene, end + 1, () => Tools.enter_by(season_asks(act).standing))
}

/** At that time of the server the scene makes way for good; a battle that has begun is fought to its end. */
export function leave_at(scene: Scene, time: number, make_way: () => void): void {
  scene.open_until = time
  const leave = (): void => {
    if (Tools.check_view_state('FightView', 'alert')) scene.oz_at(Tools.s_time + BATTLE, leave)
    else make_way()
  }
  scene.oz_at(time, leave)
}
