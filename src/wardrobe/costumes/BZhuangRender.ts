/*
 * A list row for one costume card that shows its `on_p` part only while the card's `on` is set.
 */
import { row } from '#ui/base/view'
import skin from './BZhuangRender.skin.xml'

export interface CostumeCard {
  id: number
  name: string
  description: string
  hours: number
  quality: number
  icon: string
  num: number
  /** It is in effect. */
  on: boolean
}

export class BZhuangRender extends row(skin)<CostumeCard> {
  override oz_dataChanged(): void {
    this.on_p.visible = !!this.data?.on
  }
}
