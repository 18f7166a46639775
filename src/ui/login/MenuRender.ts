import { row } from '#ui/base/view'
import skin from './MenuRender.skin.xml'
import type { MenuEntry } from './menu'

/** A word at the foot of the start screen. */
export class MenuRender extends row(skin)<{ entry: MenuEntry; txt: string }> {
  override oz_dataChanged(): void {
    this.rule.visible = this.itemIndex > 0
  }
}
