import type { StarRowStyle } from '#core/tools/stars'
import { colorMatrix } from '#engine/display/colorMatrix'
import { HorizontalLayout } from '#engine/kit/layouts/HorizontalLayout'
import { VerticalLayout } from '#engine/kit/layouts/VerticalLayout'
import { Picture } from '#engine/pictures/Picture'
import { resources } from '#engine/pictures/resources'
import { BasicUI } from '#ui/base/BasicUI'
import { painted } from '#ui/buttons/picture_key'
import { colors } from '#ui/theme/colors'

const BLOOM = 'bloom_png'
const UNLIT = 0.35
/** Talent stars without a colour of their own. */
const TALENT = colors.vermilion

const ALIGN = {
  left: { horizontalAlign: 'left' },
  center: { horizontalAlign: 'center' },
  right: { horizontalAlign: 'right' },
  top: { verticalAlign: 'top' },
  middle: { verticalAlign: 'middle' },
  bottom: { verticalAlign: 'bottom' },
} as const

/** Makes a picture of one colour, with its lights and shades. */
function tint(color: number): number {
  const light = 1.4
  const row = (channel: number) => [0.3, 0.59, 0.11].map((share) => share * light * (channel / 255)).concat(0, 0)
  return colorMatrix([...row(color >> 16), ...row((color >> 8) & 255), ...row(color & 255), 0, 0, 0, 1, 0])
}

/** Lit stars and free places. Marks, such as talent stars, take the first places in a colour of their own. */
export class StarRowUI extends BasicUI {
  static override readonly S_NAME: string = 'StarRowUI'

  /** Edge of a star, and the space between two, where no owner's pictures say otherwise. */
  edge = 28
  gap = 2

  init_multiui({ num = 0, total = 0, style, align = '', mc_arr = [], cor, ...look }: Partial<StarRowStyle>): void {
    const places = Math.max(0, Math.floor(num), Math.floor(total), mc_arr.length)
    const column = style === 'cz'
    const own = painted(look.res)
    const edge = own ? (resources.size(own)?.width ?? 0) * (look.chicun ?? 1) : this.edge
    const gap = own ? (look.gap ?? 0) : this.gap
    const arrangement = { gap, ...ALIGN[align as keyof typeof ALIGN] }
    this.layout = Object.assign(column ? new VerticalLayout() : new HorizontalLayout(), arrangement)
    while (this.numChildren > places) this.removeChildAt(places)
    while (this.numChildren < places) this.addChild(new Picture())
    const stars = this.children.filter((child) => child instanceof Picture)
    stars.forEach((star, place) => {
      const marked = place < mc_arr.length
      const source = (marked && painted(mc_arr[place])) || own || BLOOM
      const lit = place < num || marked
      star.source = source
      star.width = edge
      star.height = edge
      star.alpha = lit ? 1 : UNLIT
      star.paint = marked && source === BLOOM ? tint(cor || TALENT) : 0
    })
  }
}
