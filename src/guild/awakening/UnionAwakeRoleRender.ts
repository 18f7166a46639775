/*
 * Draws one row for a guild member: her name is looked up in the proxy's member list by user_id,
 * and her suit is shown on a small figure that is created once and redressed whenever the row's
 * data changes.
 */
import { retrv } from '#core/facade/proxies'
import type { AwakenedBest } from '#core/names/messages/guild'
import { row } from '#ui/base/view'
import { SuitFigure } from '#wardrobe/common/SuitFigure'
import skin from './UnionAwakeRoleRender.skin.xml'

const SCALE = 0.17

/** A member who has awakened much, in her suit of space. */
export class UnionAwakeRoleRender extends row(skin)<AwakenedBest> {
  private readonly figure = Object.assign(new SuitFigure(), { scaleX: SCALE, scaleY: SCALE })

  override init_render(): void {
    this.stand_g.addChild(this.figure)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { user_id, use_sk_suit_id: suit_id, battle_show: wings } = this.data
    const member = retrv('UnionProxy').union_mlist.find((each) => each.user_id === user_id)
    this.tx_ui.show({ ...this.data, vip_bg: this.data.noble_id })
    // Someone who is not in the member list gets a blank name, but still her figure.
    this.name_t.text = member?.name ?? ''
    // Without a suit id the figure is hidden, so a suit shown for earlier data does not linger.
    this.figure.visible = !!suit_id
    if (suit_id) this.figure.show({ suit_id, dyes: {}, wings })
  }
}
