/*
 * Fills GoalsAlert with what belongs to the tasks of a feast: the title, the list, its kinds and
 * its rules.
 */
import { Lang } from '#core/tables/Lang'
import { feast_list } from '../state/feast/outcomes'
import { GoalsAlert } from './GoalsAlert'

/** What a feast asks of her elsewhere. */
export class ZXSYTaskAlert extends GoalsAlert {
  static override readonly S_NAME = 'ZXSYTaskAlert'

  protected readonly title = Lang.feast_doors.tasks
  protected readonly list = feast_list.tasks
  protected readonly kinds = Lang.zxsy125
  protected readonly rules = 'act_zxsy_task'
}
