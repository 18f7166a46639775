import type { AwardEntry } from '#core/tools/awards'
import { popup } from '#ui/base/view'
import skin from './FindAlert.skin.xml'

export interface Find {
  name: string
  picture: string
  /** How long or heavy it is. */
  size: string
  score: string
  about: string
  /** What is special about it. */
  mark?: string
  award?: AwardEntry | undefined
}

/** What she has just found. A tap anywhere goes on. A subclass says what it is. */
export abstract class FindAlert<P = undefined> extends popup(skin)<P> {
  protected abstract find(): Find | undefined

  override init_view_by_type(): void {
    this.oz_evter(this, 'touchTap', () => this.close_self())
    const found = this.find()
    if (!found) return
    const { name, picture, size, score, about, mark = '', award } = found
    this.name_t.text = name
    this.find_p.source = picture
    this.size_t.text = size
    this.score_t.text = score
    this.about_t.text = about
    this.mark_t.text = mark
    this.mark_g.visible = !!mark
    this.cell.visible = !!award
    if (award) this.cell.data = { ...award, chicun: 116 }
  }
}
