import { row } from '#ui/base/view'
import skin from './CaptionedRender.skin.xml'

/** What parts a caption from what it tells. */
const COLON = '：'

/** A caption, and at the other end of the line what it tells. */
export class CaptionedRender extends row(skin)<string> {
  override oz_dataChanged(): void {
    const [caption = '', ...told] = (this.data ?? '').split(COLON)
    this.caption_t.text = caption
    this.told_t.text = told.join(COLON)
  }
}
