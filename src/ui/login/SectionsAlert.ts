import type { TextRun } from '#engine/text/look'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './SectionsAlert.skin.xml'

export interface Section {
  title?: string
  text: string
  textColor?: number
}

/** What the frame of the window and its distance from the edges take away from the text. */
const FRAME = 172 + 280
const TITLE = { fontFamily: 'title', bold: true, size: 28, textColor: colors.red }

/** A title in red over its text. */
const runs = ({ title, text, textColor = colors.ink }: Section): TextRun[] => [
  ...(title ? [{ text: `${title}\n`, style: TITLE }] : []),
  { text, style: { textColor } },
]

/** A window to read in: sections that scroll when they are longer than the stage. */
export class SectionsAlert<P = undefined> extends popup(skin)<P> {
  /** Fills the window, once. */
  protected show(title: string, sections: readonly Section[]): void {
    this.alert_title_t.text = title
    this.str_t.textFlow = sections.flatMap((section, index) => [...(index ? [{ text: '\n\n' }] : []), ...runs(section)])
    this.oz_fit((height) => {
      this.text_s.maxHeight = height - FRAME
    })
  }
}
