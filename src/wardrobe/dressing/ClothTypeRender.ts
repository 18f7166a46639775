/*
 * Sets the red dot of a type tab from its `ts` flag.
 */
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './ClothTypeRender.skin.xml'

export class ClothTypeRender extends row(skin)<{ txt: string; ts: boolean }> {
  override oz_dataChanged(): void {
    set_tishi(this, this.data?.ts)
  }
}
