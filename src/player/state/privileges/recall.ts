import type { Row } from '#core/tables/ApiTool'
import type { Standing } from '#core/tools/claims'

export const RECALL = 112

/** Types of awards. */
export enum recall {
  /** For who comes back. */
  welcome = 1,
  /** For everybody, once a day. */
  daily = 2,
  /** For so many who have come back. */
  milestone = 3,
}

export const recall_standing = (
  { id, return_num }: Pick<Row<'RETURNAWARD'>, 'id' | 'return_num'>,
  returned: number,
  claimed: readonly number[],
): Omit<Standing, 'way'> => ({ now: returned, need: return_num, done: claimed.includes(id) })
