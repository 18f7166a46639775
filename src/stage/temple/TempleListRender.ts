/*
 * Turns a rank into a stop on the road and marks how it stands to her own.
 */
import { retrv } from '#core/facade/proxies'
import { type RoadStop, RoadStopRender } from '../common/RoadStopRender'
import { DEEP_RANK, rank_name } from '../state/temple/rank_rules'

const LAST_RANK = 18

/** A rank of the temple, on the way up. */
export class TempleListRender extends RoadStopRender<number> {
  /**
   * If her own rank is 5, then 5 is passed, 6 is current and 7 is neither.
   */
  protected stop(rank: number): RoadStop {
    const own = retrv('GameProxy').user_xlv
    return {
      picture: rank < DEEP_RANK ? 'thing-burner_png' : 'thing-lotus_png',
      portrait: false,
      name: rank_name(rank),
      passed: rank <= own,
      current: rank === own + 1,
      great: rank === DEEP_RANK || rank === LAST_RANK,
    }
  }
}
