/*
 * Shows one attribute as a name and a formatted value; without data it draws from a blank key and
 * the value 0.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { row } from '#ui/base/view'
import skin from './GemAttrRender.skin.xml'

/** An attribute beside the picture of a gem. */
export class GemAttrRender extends row(skin)<{ key: string; value: number }> {
  override oz_dataChanged(): void {
    const { key = '', value = 0 } = this.data ?? {}
    this.name_t.text = AttrTools.getAttrName(key)
    this.value_t.text = AttrTools.attrshow(key, value)
  }
}
