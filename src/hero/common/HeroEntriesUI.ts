import type { ListEvent } from '#engine/kit/ListEvent'
import type { HeroRecord } from '#hero/state/record'
import { widget } from '#ui/base/view'
import { type Entry, type EntryLook, follow, looks_of } from './entries'
import skin from './HeroEntriesUI.skin.xml'
import { HeroEntryRender } from './HeroEntryRender'

/** The ways from a hero to its other lines of growth. A menu that is unfolded closes with a change of hero. */
export class HeroEntriesUI extends widget(skin) {
  private hero: HeroRecord | undefined

  override pre_init(): void {
    for (const list of [this.entry_list, this.menu_list]) {
      list.renderer = HeroEntryRender
      this.oz_evter(list, 'itemTap', ({ item }: ListEvent<EntryLook>) => item && this.tapped(item.entry))
    }
  }

  set_data(entries: readonly Entry[], hero: HeroRecord): void {
    if (hero !== this.hero) this.menu_list.data = []
    this.hero = hero
    this.entry_list.data = looks_of(entries, hero)
  }

  private tapped(entry: Entry): void {
    const { hero } = this
    if (!hero) return
    const menu = entry.menu?.(hero)
    if (menu) this.menu_list.data = looks_of(menu, hero)
    else follow(entry, hero)
  }
}
