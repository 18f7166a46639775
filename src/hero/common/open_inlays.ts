import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { GemRecord } from '#hero/state/gems/record'

/** Goes to the treasures of a gem. Not every gem has a seat for one. */
export function open_inlays(gem: GemRecord): void {
  if (Tools.check_xqian_num(gem)) Tools.scene_change('ZhenBaoXQianScreen', { gemid: gem.id })
  else Tools.float(Tools.format(Lang.gem072, Lang.gem007[gem.type - 1]))
}
