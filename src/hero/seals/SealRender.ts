import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './SealRender.skin.xml'

export interface SealCell {
  id: number
  picture: string
  name: string
  /** Its level, or what opens it. */
  text: string
  /** The hero's quality that opens it. */
  needs?: string
  juexing: number
}

/** A seal, with a star for each awakening. */
export class SealRender extends row(skin)<SealCell> {
  override oz_dataChanged(): void {
    const { juexing = 0, needs } = this.data ?? {}
    this.stars.init_multiui({ num: juexing, total: juexing })
    oz_grayfy(this.seal_p, !needs)
  }
}
