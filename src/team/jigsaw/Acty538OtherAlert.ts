/*
 * Shows what a visited player has and how many fights she has left. The player and the loot come
 * from the proxy, the rest from limits_of, and each row starts its own fight. Every redraw reads
 * them afresh.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { CITIES, CITY_LOOT } from '../state/cities/rules'
import type { TheftOutcome } from '../state/explorations/Explorations'
import { FRAGMENTS } from '../state/jigsaw/rules'
import skin from './Acty538OtherAlert.skin.xml'
import { Acty538OtherRender } from './Acty538OtherRender'
import { limits_of } from './limits'

/** Fragments or materials of another player. */
export class Acty538OtherAlert extends popup(skin)<{ act_id: number }> {
  static override readonly oz_support = () => ['api.VIP', 'api.QINMI']

  override init_view_by_type(): void {
    this.loot_list.renderer = Acty538OtherRender
    this.fresh_cview()
  }

  override fresh_cview(told?: TheftOutcome): void {
    // Only the outcome of a fight brings a text to float; the redraw below happens in any case.
    if (told?.type === 'fight') Tools.float(told.str)
    const { act_id } = this.adata
    const { to_data, to_loot } = retrv('Acty533Proxy')
    const things = act_id === CITIES ? CITY_LOOT : FRAGMENTS
    this.alert_title_t.text = Tools.cut_name(to_data?.name ?? '', 8)
    this.host_ui.fresh_cview()
    // A rest below zero is shown as 0.
    this.left_t.text = Tools.format(Lang.thefts_left, Math.max(0, limits_of(act_id).own))
    // Kinds that the player lacks are listed too, with num 0, and their rows dim the button.
    this.loot_list.data = things.map((item_id) => ({ act_id, item_id, num: to_loot[item_id] ?? 0 }))
  }
}
