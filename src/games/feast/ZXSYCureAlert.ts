/*
 * A popup offers to cure an illness, for nothing while free cures remain and at a price after
 * that. It shows how long the illness still lasts and what the next cure costs, and a press on the
 * confirming button leads to a question before the request goes out. The free cures are counted
 * once for the drawing and again for the press, so the price that is asked follows the state at
 * the press.
 */
import { retrv } from '#core/facade/proxies'
import { in_stock } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { feast_setting, setting } from '../state/feast/rules'
import skin from './ZXSYCureAlert.skin.xml'

const feast = () => retrv('ActyZXSYProxy')

/** So many cures are still free today. */
function free_cures(): number {
  // The limit is a row of numbers divided by #, and the VIP level picks one by its place, counted
  // from 0. With 1#2#3, level 2 and one cure taken, 3 - 1 = 2 are left; a level beyond the row
  // counts as 0.
  const limits = ApiTool.getAPINode('VIPLIMIT', { name: 'act_zxsy_free_limit' })?.limit.split('#') ?? []
  return Math.max(0, Number(limits[retrv('GameProxy').user_vip] ?? 0) - feast().treatment_num)
}

/** Something that she has eaten was not meant for her. */
export class ZXSYCureAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.VIPLIMIT', 'api.ZXSYPOINT']

  override init_view_by_type(): void {
    this.about_t.textFlow = Tools.setKeywordColor2(Lang.zxsy113, [colors.red])
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { ill_data } = feast()
    const free = free_cures()
    this.time_t.set_data({ until: ill_data.time, text: Lang.zxsy114, over: Lang.zxsy119 })
    this.cost_t.text = free
      ? `${Lang.zxsy117[0]}（${free}）`
      : Tools.format(Lang.zxsy117[1], `${setting(feast_setting.cure_price)}${Lang.hs0034}`)
  }

  override btn_click(event: TouchEvent): void {
    const free = free_cures()
    const price = free ? 0 : setting(feast_setting.cure_price)
    // Both answers close the alert, and only ok_b goes on to the checks.
    this.close_self()
    if (event.currentTarget !== this.ok_b) return
    // The illness may have ended while the alert stood open, so it is looked at again before a
    // price is asked.
    if (!feast().ill) Tools.float(Lang.zxsy119)
    else if (in_stock({ type: itemtype.ZIJIN, id: 0 }) < price) Tools.offer_zijin()
    else
      Tools.ask_first(
        Tools.setKeywordColor2(Tools.format(free ? Lang.zxsy121 : Lang.zxsy122, free || price), [colors.red]),
        { t: OZ_NETS.CS_ZXSY_CURE, act_id: feast().act_id },
      )
  }
}
