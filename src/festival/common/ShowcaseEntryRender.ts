import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './ShowcaseEntryRender.skin.xml'

/** What a scene leads to. */
export interface ShowcaseEntry {
  label: string
  /** A thing, as in "thing-book". */
  thing: string
  ts?: boolean
  /** It tells of what is on show, and stands below its name. There is room for three. */
  own?: boolean
  enter(): void
}

export class ShowcaseEntryRender extends row(skin)<ShowcaseEntry> {
  override init_render(): void {
    this.scalefy(this)
    this.oz_evter(this, 'touchTap', () => this.data?.enter())
  }

  override oz_dataChanged(): void {
    const { label = '', thing = '', ts = false } = this.data ?? {}
    this.label_t.text = label
    this.thing_p.source = `thing-${thing}_png`
    set_tishi(this, ts, { right: 0, top: 0 })
  }
}
