import { Lang } from '#core/tables/Lang'
import { widget } from '#ui/base/view'
import skin from './JFSHostUI.skin.xml'

const MADAM = 9250

/** She receives whoever comes to the house by the river. */
export class JFSHostUI extends widget(skin) {
  override pre_init(): void {
    this.figure.role_info = { mid: MADAM }
    this.saying.set_data([Lang.jfs02])
    this.saying.say()
  }
}
