import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Label } from '#engine/text/Label'
import { colors } from '#ui/theme/colors'

/** Once, or as often as ten times while her keys last. Without one it is refused. */
export function sweep(many: boolean): boolean {
  const { max_tower: stage } = retrv('PickStarProxy')
  const may = Tools.get_item_num(OZ_ITEM.tyao) > 0
  if (may) Tools.cs_data({ t: OZ_NETS.CS_TOWER_SAODANG, stage, type: Number(many) })
  else Tools.float(Lang.pickstar070)
  return may
}

/** What so many sweeps cost, green when she can pay it. */
export function write_cost(label: Label, keys: number): void {
  label.text = Tools.format(Lang.gem082, keys)
  label.textColor = Tools.get_item_num(OZ_ITEM.tyao) < keys ? colors.red : colors.green
}
