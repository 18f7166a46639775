/*
 * Keeps the behaviour of UnionPVPRankScreen and replaces only the ranking window, the rules text
 * and the scene behind the podium.
 */
import { UnionPVPRankScreen } from './UnionPVPRankScreen'

/** The podium of the empire's season. */
export class UnionPVP5PHScreen extends UnionPVPRankScreen {
  static override readonly S_NAME = 'UnionPVP5PHScreen'

  protected override readonly ranking = 'UnionPVP5RankAlert'
  protected override readonly rules = 'counter_insurgency_rank'
  protected override readonly ground = 'scene-dunes_jpg?time:dusk'
}
