import type { Id } from '#core/Main'
import { type Texts, text_of } from '#core/tables/Lang'
import { type Trainee, trainee } from '#hero/state/trainee'
import { widget } from '#ui/base/view'
import { type Panel, Panels } from '#ui/growth/Panels'
import skin from './TabbedUI.skin.xml'

export interface SubTab {
  type: number
  label: keyof Texts
  /** Always, without one. */
  shown?(who: Trainee): boolean
  /** Its `fresh_pop` is given who is trained. */
  make(): Panel<Trainee>
}

/** A training panel with sub-tabs. The chosen one stays while it is there; a single one has no bar. */
export abstract class TabbedUI extends widget(skin) {
  protected abstract readonly tabs: readonly SubTab[]
  protected pages: Panels<string, Trainee> | undefined

  /** Shows that spirit, or the current hero. */
  fresh_pop(spirit?: Id): void {
    const who = trainee(spirit)
    if (!who) return
    const { type_list, tabs } = this
    const data = tabs
      .filter(({ shown }) => shown?.(who) ?? true)
      .map(({ type, label }) => ({ type, txt: text_of(label) }))
    type_list.set_list({ data }, () => this.fresh_pop(spirit))
    type_list.visible = data.length > 1
    this.currentState = type_list.visible ? 'tabbed' : ''
    this.pages ??= new Panels<string, Trainee>(
      this.page_g,
      Object.fromEntries(tabs.map(({ type, make }) => [type, make])),
    )
    this.pages.show(String(type_list.type), who)
  }
}
