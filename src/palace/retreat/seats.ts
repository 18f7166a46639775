import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { colors } from '#ui/theme/colors'

/** Asks about one more seat in the garden, at its price. */
export function buy_seat(): void {
  const [{ price } = {}, ...more] = ApiTool.getAPI('GYUANSEAT').slice(retrv('GYuanProxy').has_buy)
  if (!price) return void Tools.float(Lang.gyuan009)
  const cost = Tools.get_cost(price)
  const currency = Tools.get_item_name(cost.type, cost.id)
  const question = Tools.format(Lang.gyuan008, cost.num, more.length + 1, currency)
  Tools.ask_to_pay(
    [cost],
    Tools.setKeywordColor2(question, [colors.vermilion]),
    { t: OZ_NETS.CS_GONGYUAN_ADD },
    { setquxiao: Lang.yhy011 },
  )
}

export const seats_text = (picked = 0): string => {
  const { role_arr, seat_max } = retrv('GYuanProxy')
  return `${role_arr.length + picked}/${seat_max}`
}
