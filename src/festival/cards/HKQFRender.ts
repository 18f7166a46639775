import type { Blessing } from '#activity/state/cards/rules'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './HKQFRender.skin.xml'

/** What a blessing says. */
export const phrase_of = ({ kind, phrase }: Blessing): string => Lang.nyhk_phrases[kind - 1]?.[phrase - 1] ?? ''

/** A blessing on the wall: who has drawn it, what it says, and what it brought. */
export class HKQFRender extends row(skin)<Blessing> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { name, kind, award } = this.data
    this.kind_t.text = Lang.acty_nyhk09[kind - 1] ?? ''
    this.name_t.text = name
    this.phrase_t.text = phrase_of(this.data)
    this.things.set_data(Tools.get_award(award))
  }
}
