/*
 * Draws one badge or frame in the list from a prepared choice. It works out neither ownership nor
 * selection itself, so the popup must pass new data whenever either changes.
 */
import { row } from '#ui/base/view'
import { type BadgeRow, FRAMES } from '../state/badges'
import skin from './UnionHuiZhangRender.skin.xml'

export interface BadgeChoice {
  row: BadgeRow
  /** The guild may wear it. */
  owned: boolean
  chosen: boolean
  /** The badge that a frame is shown around. */
  badge: number
}

export class UnionHuiZhangRender extends row(skin)<BadgeChoice> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { row: look, owned, chosen, badge } = this.data
    // A frame is drawn around the guild's badge, a badge by itself.
    if (look.type === FRAMES) this.badge_ui.set_data(badge, look.id)
    else this.badge_ui.set_data(look.id)
    this.face_p.source = chosen ? 'row-on_png' : 'row_png'
    this.badge_ui.alpha = owned ? 1 : 0.45
    this.lock_p.visible = !owned
    this.name_t.text = look.name
  }
}
