import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import skin from './Acty152TipAlert.skin.xml'

const SWEEP = 2

const events = () => retrv('Acty2Proxy')

/** Asks whether all challenges that are left shall be fought at once, each as well as today's best one. */
export class Acty152TipAlert extends popup(skin) {
  override init_view_by_type(): void {
    const { actboss_free, actboss_item, actboss_tries, actboss_today_damage } = events()
    const items = actboss_tries - actboss_free
    const spent = [
      actboss_free && Lang.actboss111,
      items && `${items}${Lang.actboss110}${Tools.get_item_name(itemtype.ITEM, actboss_item)}`,
    ]
    this.f1.textFlow = Tools.setStrColor(Lang.actboss114, [spent.filter(Boolean).join(Lang.actboss115)])
    this.f2.text = Lang.actboss113
    this.damage_t.text = amount_text(actboss_today_damage)
    this.f3.textFlow = Tools.setStrColor(Lang.actboss03, [actboss_tries])
  }

  override btn_click(event: TouchEvent): void {
    const { actboss_type, actboss_today_damage: damage, check_acty_by_type } = events()
    const ask = { t: OZ_NETS.CS_ACTBOSS_FIGHT, type: SWEEP, damage, act_id: check_acty_by_type(actboss_type) }
    this.close_self()
    if (event.currentTarget === this.ok_b) Tools.cs_data(ask)
  }
}
