import { ApiTool } from '#core/tables/ApiTool'
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'

/** Beside a rider of the empress's size: where the mount is, from the point between her feet, and how high she then sits. */
const PLACE = { x: -480, y: -700, width: 960, height: 760 }
export const SADDLE = 230

export const mount_picture = (id: number): string =>
  `beast-${ApiTool.getAPINode('MOUNTMAIN', { id })?.form || 'horse'}_png?id:mount${id}`

/** What somebody rides. It stands where she would stand without it, and in front of her. */
export class MountUI extends Group {
  static readonly NEEDS = ['api.MOUNTMAIN'] as const

  private readonly mount_p = this.addChild(Object.assign(new Picture(), PLACE))

  constructor() {
    super()
    this.touchEnabled = this.touchChildren = false
  }

  /** Without an id there is none. */
  show(id = 0): void {
    this.mount_p.source = id ? mount_picture(id) : ''
  }
}
