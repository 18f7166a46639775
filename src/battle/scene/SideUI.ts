/*
 * Fills the panel of one side with a name and a likeness, taken from the player if there is one
 * and otherwise from a leading figure.
 */
import { role_type } from '#core/battle/enums'
import { get_hero } from '#core/battle/lookup'
import type { SideInfo } from '#core/battle/record'
import { widget } from '#ui/base/view'
import type { Figure } from '../sim/picture'
import skin from './SideUI.skin.xml'

export class SideUI extends widget(skin) {
  /** A player's side shows her; any other its boss, or the first of them. */
  init_hero(player: SideInfo['player_info'], figures: readonly Figure[]): void {
    const leader = figures.find(({ roletype }) => roletype === role_type.boss) ?? figures[0]
    // One avatar or a list of them both end as a flat list of strings; a missing one gives an
    // empty list, which switches the panel to the leader's picture even when the player's name is
    // shown.
    const avatar = [player?.avatar ?? []].flat().map(String)
    this.name_t.text = player?.name ?? get_hero(leader?.mid ?? 0)?.hero_name ?? ''
    this.tx_ui.visible = avatar.length > 0
    this.boss_g.visible = !avatar.length
    if (avatar.length) this.tx_ui.show({ avatar })
    else if (leader) this.boss_p.set_avatar(leader.mid, { skin: leader.use_skin })
  }
}
