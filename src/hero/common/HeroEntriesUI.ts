import type { ListEvent } from '#engine/kit/ListEvent'
import { HorizontalLayout } from '#engine/kit/layouts/HorizontalLayout'
import type { HeroRecord } from '#hero/state/record'
import { widget } from '#ui/base/view'
import { type Entry, type EntryLook, follow, looks_of } from './entries'
import skin from './HeroEntriesUI.skin.xml'
import { HeroEntryRender } from './HeroEntryRender'

/** A button, and what lies between two of them where there is room. */
const BUTTON = 84
const GAP = 12

/** The ways from a hero to its other lines of growth. A menu that is unfolded closes with a change of hero. */
export class HeroEntriesUI extends widget(skin) {
  /** So wide may the row become. */
  room = 520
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
    const looks = looks_of(entries, hero)
    this.entry_list.data = looks
    this.fit(looks.length)
  }

  /** Many buttons move together, and then get smaller, so that all are seen. */
  private fit(count: number): void {
    const gap = Math.max(0, Math.min(GAP, (this.room - count * BUTTON) / (count - 1 || 1)))
    this.entry_list.layout = Object.assign(new HorizontalLayout(), { gap })
    this.entry_list.scaleX = this.entry_list.scaleY = Math.min(1, this.room / (count * BUTTON || 1))
  }

  private tapped(entry: Entry): void {
    const { hero } = this
    if (!hero) return
    const menu = entry.menu?.(hero)
    if (menu) this.menu_list.data = looks_of(menu, hero)
    else follow(entry, hero)
  }
}
