/*
 * Shows the name that a consort has been granted, or a field with a random suggestion when she has
 * none.
 */
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import { granted_name, NAME_LENGTH, TAKEN_AWAY } from '../state/bonds'
import type { ConsortRecord } from '../state/records'
import skin from './NameUI.skin.xml'

export class NameUI extends widget(skin) {
  override pre_init(): void {
    this.oz_evter(this.random_b, 'touchTap', this.random_title)
  }

  set_data(consort: ConsortRecord): void {
    const name = granted_name(consort)
    write_line(this.given_t, name)
    this.input_g.present = !name
    this.name_tip_t.text = name ? Lang.hzs17 : Tools.format(Lang.hzs16, NAME_LENGTH)
    // The book appears only for a name that was taken away, not for one that is still to be
    // granted.
    this.book.present = consort.cizi === TAKEN_AWAY
    this.book.set_data([item(OZ_ITEM.czbd, 1)])
    // Text that is already there stays, so a redraw does not wipe what is being typed.
    if (!this.name_et.text) this.random_title()
  }

  private random_title(): void {
    this.name_et.text = Tools.random_api('CIZI')
  }
}
