/*
 * Shows one look of any kind by switching on the matching part and handing it the id. Avatar and
 * frame share one part, while the other kinds have their own.
 */
import { widget } from '#ui/base/view'
import { LOOKS } from '../state/looks'
import skin from './LookUI.skin.xml'

const AVATAR = 0
const FRAME = 1
const BUBBLE = 2
const TITLE = 3
const NOBLE = 4
const GRADE = 5
const NOTHING = -1

/** What a look looks like, by its kind's place in LOOKS. Without an id: what everybody has. */
export class LookUI extends widget(skin) {
  set_look(kind: number, id: number): void {
    this.when_ready(() => {
      const { tx_ui, qp_ui, title_ui, noble_ui, grade_ui } = this
      const shown = id || (LOOKS[kind]?.plain ?? 0)
      tx_ui.visible = kind === AVATAR || kind === FRAME
      qp_ui.visible = kind === BUBBLE
      noble_ui.visible = kind === NOBLE
      grade_ui.visible = kind === GRADE
      // Titles are cleared with 0 instead of being hidden, so a reused widget drops its old one.
      title_ui.set_data(kind === TITLE ? shown : 0)
      // The pair is avatar, then frame, with -1 for the half not meant: kind 1 with id 202 gives
      // [-1, 202].
      if (tx_ui.visible) tx_ui.set_data(kind ? [NOTHING, shown] : [shown, NOTHING])
      if (kind === BUBBLE) qp_ui.set_qp(shown)
      if (kind === NOBLE) noble_ui.set_data(shown)
      if (kind === GRADE) grade_ui.set_data(shown)
    })
  }
}
