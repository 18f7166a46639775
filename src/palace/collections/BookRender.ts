/*
 * Draws one book of the shelf with its progress, and runs the book's action on a tap. The action
 * is read at the moment of the tap, so a row that was given another book opens that one.
 */
import { type Action, act } from '#ui/base/act'
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './BookRender.skin.xml'

export interface Book {
  name: string
  /**
   * The name of the picture resource behind the book.
   */
  place: string
  /** In percent. */
  jindu: number
  tishi?: boolean
  open: Action
}

export class BookRender extends row(skin)<Book> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => act(this.data?.open))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { name, place, jindu, tishi } = this.data
    this.place_p.source = place
    this.name_t.text = name
    this.bar.value = jindu
    this.count_t.text = `${jindu}%`
    set_tishi(this, tishi)
  }
}
