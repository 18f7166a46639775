/*
 * Sets up GoalsAlert for feats; the order of the labels in Lang.zxsy126 decides which kind each
 * tab asks for.
 */
import { Lang } from '#core/tables/Lang'
import { feast_list } from '../state/feast/outcomes'
import { GoalsAlert } from './GoalsAlert'

/** What she has done at feasts. */
export class ZXSYCJAlert extends GoalsAlert {
  static override readonly S_NAME = 'ZXSYCJAlert'

  protected readonly title = Lang.feast_doors.feats
  protected readonly list = feast_list.feats
  protected readonly kinds = Lang.zxsy126
  protected readonly rules = 'act_zxsy_achievement'
}
