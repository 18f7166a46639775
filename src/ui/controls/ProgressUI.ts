import { ProgressBar } from '#engine/kit/ProgressBar'
import type { Picture } from '#engine/pictures/Picture'
import type { Label } from '#engine/text/Label'
import { stretched } from '#ui/buttons/picture_key'
import skin from './ProgressUI.skin.xml'

interface ProgressOptions {
  /** Pictures of the fill and of the track, and their grids. */
  up?: string
  down?: string
  jiugong?: Picture['scale9Grid']
  jiugong_up?: Picture['scale9Grid']
  jiugong_down?: Picture['scale9Grid']
  width?: number
  height?: number
  min?: number
  max?: number
}

/** How far something has come. The first value is there at once, later ones are slid to in `slideDuration` ms. */
export class ProgressUI extends ProgressBar {
  declare track_p?: Picture
  declare fill?: Picture
  declare text_t?: Label
  private pictures: ProgressOptions = {}
  private text_style: Partial<Label> = {}

  constructor() {
    super()
    this.skin = skin
    this.minHeight = 20
  }

  set_res(options: ProgressOptions): void {
    const { width, height, min = 0, max = 100 } = options
    Object.assign(this, { min, max }, width && { width }, height && { height })
    this.pictures = options
    this.draw()
  }

  set_txt_style(style: Partial<Label>): void {
    this.text_style = style
    this.draw()
  }

  /** -1 fills from the right. */
  set dir(value: number) {
    this.direction = value < 0 ? 'left' : 'right'
  }

  protected override onSkin(): void {
    super.onSkin()
    this.draw()
  }

  private draw(): void {
    const { up, down, jiugong = null, jiugong_up = jiugong, jiugong_down = jiugong } = this.pictures
    if (this.fill && up) {
      this.fill.source = stretched(up, 'bar-jade_png')
      this.fill.scale9Grid = jiugong_up
    }
    if (this.track_p && down) {
      this.track_p.source = stretched(down, 'bar_png')
      this.track_p.scale9Grid = jiugong_down
    }
    if (this.text_t) Object.assign(this.text_t, this.text_style)
  }
}
