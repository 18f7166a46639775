import type { Label } from '#engine/text/Label'
import type { Color } from '#engine/text/look'
import { BButton } from './BButton'

const SIZES: Record<string, Partial<Label>> = { a: { size: 26, bold: true }, a2: { size: 30 }, a3: { size: 22 } }
const LARGE = { size: 36 }
const WHITE = 0xffffff
const COLOURS: Record<string, number> = { y: 0xa77f53, w: WHITE, o: 0xb86e32, p: 0xaa687e, g: WHITE }

/** A picture with words on it. In a layout, `label` is "face-size-colour" by the keys above; `btext` are the words. */
export class TButton extends BButton {
  private readonly words: Partial<Label> = {}

  override get label(): string {
    return super.label
  }

  override set label(look: string) {
    this.bgres = look.replace(/_png.*/, '')
  }

  set bgres(look: string) {
    const [, face = look, size = '', colour = ''] = /^(.*)-(\w*)-(\w*)$/.exec(look) ?? []
    this.set_ssres(face)
    this.dress({ ...(SIZES[size] ?? LARGE), textColor: COLOURS[colour] ?? WHITE })
  }

  /** Two characters stand apart; an empty text changes nothing. */
  set btext(words: string) {
    const characters = [...words]
    if (words) this.set_bpres(characters.length === 2 ? characters.join(' ') : words)
  }

  set bsize(key: string) {
    this.dress(SIZES[key] ?? LARGE)
  }

  set bcolor(textColor: Color) {
    this.dress({ textColor })
  }

  private dress(look: Partial<Label>): void {
    Object.assign(this.words, look)
    this.set_bpres(this.bp_name, this.words)
  }
}
