import type { Shown } from '#hero/common/CultivateAlert'
import type { GemRecord } from '#hero/state/gems/record'
import { widget } from '#ui/base/view'
import { type Panel, Panels } from '#ui/growth/Panels'
import skin from './GemPagesUI.skin.xml'

interface GemPage {
  label(gem: GemRecord): string
  make(): Panel<Shown<GemRecord>>
}

/** From this quality on a gem has wings or a stamp. */
const FIRST_MARKED = 4

/** A panel of a gem itself, and one of its wings or its stamp. `place`, which of them is shown, is common to several. */
export class GemPagesUI extends widget(skin) {
  private readonly panels: Panels<string, Shown<GemRecord>>

  constructor(
    private readonly pages: readonly GemPage[],
    private readonly place: { index: number },
  ) {
    super()
    this.panels = new Panels<string, Shown<GemRecord>>(
      this,
      Object.fromEntries(pages.map(({ make }, place) => [place, make])),
    )
  }

  fresh_pop(shown?: Shown<GemRecord>): void {
    if (!shown) return
    const { pages, place, tab_ui } = this
    const marked = shown.info.quality >= FIRST_MARKED
    const data = pages.map(({ label }, type) => ({ type: type + 1, txt: label(shown.info) }))
    tab_ui.visible = marked
    tab_ui.set_list({ data }, (index) => {
      place.index = index
      this.fresh_pop(shown)
    })
    tab_ui.selectedIndex = place.index
    this.panels.show(String(marked ? place.index : 0), shown)
    if (this.panels.front) this.panels.front.top = marked ? 60 : 0
  }
}
