/*
 * Thanks the supporter whose hero helped: shows the player, the hero and the power, and offers to
 * ask for friendship. It is added below the lines of a won result.
 */
import { get_hero } from '#core/battle/lookup'
import type { Supporter } from '#core/names/messages/stage'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { amount } from '../state/result_rows'
import skin from './FightZZUI.skin.xml'

export class FightZZUI extends widget(skin)<Supporter & { friend: boolean }> {
  override pre_init(): void {
    const { hero_id, hero_level, hero_quality, heroCombatData, zhanli, noble_id, user_id, friend } = this.adata
    // The hero's own battle data goes first, and the fields of the message fill in what it leaves
    // undefined.
    const { mid = hero_id, level = hero_level, quality = hero_quality } = heroCombatData ?? {}
    this.tx_ui.show({ ...this.adata, vip_bg: noble_id })
    this.hero_ui.data = { mid, level, quality, not_my_hero: true, chicun: 104 }
    this.hero_t.text = `${Lang.fb047}：${get_hero(mid)?.hero_name ?? ''}`
    this.power_t.text = `${Lang.fb046}：${amount(zhanli)}`
    this.hy_b.present = !friend
    // Sends the request and, without waiting for an answer, refreshes the result view, which takes
    // that as a sign to go on.
    this.oz_evter(this.hy_b, 'touchTap', () => {
      Tools.cs_data({ t: OZ_NETS.CS_FRIEND_SQING, to_id: user_id })
      Tools.fresh_view(undefined, 'FightResult2View')
    })
  }
}
