import type { Blessing } from '#activity/state/cards/rules'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './HKQFRender.skin.xml'

/** A blessing on the wall: who has drawn it, what it says, and what it brought. */
export class HKQFRender extends row(skin)<Blessing> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { name, kind, phrase, award } = this.data
    this.kind_t.text = Lang.acty_nyhk09[kind - 1] ?? ''
    this.name_t.text = name
    this.phrase_t.text = Lang.nyhk_phrases[phrase - 1] ?? ''
    this.things.set_data(Tools.get_award(award))
  }
}
