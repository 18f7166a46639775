/*
 * Shows both companions with face, level and name, and a line for each from the caller. The faces
 * are read when `set_data` is called but drawn once the skin is ready, so a later change of the
 * bond needs another call.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { widget } from '#ui/base/view'
import { type Face, face_of, own_face } from '../state/face'
import skin from './BondPairUI.skin.xml'

const name_of = ({ level, name }: Face): string => `${level}${Lang.ji} ${name}`

export class BondPairUI extends widget(skin) {
  set_data(own_line = '', other_line = ''): void {
    const own = own_face()
    const other = face_of(retrv('TongPaoProxy').tp_info?.other)
    this.when_ready(() => {
      this.own_tx.show(own)
      this.other_tx.show(other)
      this.own_t.text = name_of(own)
      this.other_t.text = name_of(other)
      this.own_line_t.text = own_line
      this.other_line_t.text = other_line
    })
  }
}
