/*
 * Turns notices into calls on the palace screen, of which it needs no more than the three methods
 * in Screen. The sanction notice is the exception: it opens an alert and leaves the screen alone.
 */
import type { Mediator } from '#core/facade/facade'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { on_notices } from '#hero/common/on_notices'
import { colors } from '#ui/theme/colors'
import { sentence } from '../state/chat/sentences'

interface Screen {
  fresh_num(): void
  fresh_bhl(): void
  FIGHT_BUFF_FRESH(): void
}

export const LDMainMediator = (screen: Screen): Mediator =>
  on_notices({
    [OZ_NOTICE.LLD_NUM_CHANGED]: () => screen.fresh_num(),
    [OZ_NOTICE.FRESH_BHL_STATE]: () => screen.fresh_bhl(),
    // The label of the protection button contains an item count, so without this entry it would
    // keep the old number.
    [OZ_NOTICE.ITEM_NUM_CHANGED]: () => screen.fresh_bhl(),
    [OZ_NOTICE.FIGHT_BUFF_FRESH]: () => screen.FIGHT_BUFF_FRESH(),
    [OZ_NOTICE.SanctionNotice]: ({ body }) =>
      Tools.pop_view('AlertView', {
        param: sentence(Lang.plunder_sanctioned, [String(body)], [colors.red]),
        btn_n: 1,
      }),
  })
