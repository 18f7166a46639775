import { Lang } from '#core/tables/Lang'
import { widget } from '#ui/base/view'
import skin from './JFSHostUI.skin.xml'

const MADAM = 9250
const WIDTH = 440
const HEIGHT = 540
/** Where her words end: beside her head, from the middle and the foot of the stage. */
const WORDS = { x: 40, bottom: 364 }

/** She receives whoever comes to the house by the river. */
export class JFSHostUI extends widget(skin) {
  override pre_init(): void {
    this.figure.role_info = { mid: MADAM }
    this.saying.set_data([Lang.jfs02])
    this.saying.say()
  }

  /** So many times as large as on a low stage. */
  set_size(size: number): void {
    this.when_ready(() => {
      Object.assign(this.figure, { width: WIDTH * size, height: HEIGHT * size })
      Object.assign(this.saying, { x: this.width / 2 + WORDS.x * size, y: this.height - WORDS.bottom * size })
    })
  }
}
