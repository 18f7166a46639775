/*
 * Passes a hero's mount and river companions to their two views once the widget is ready. Without
 * a hero it returns early and leaves both as they were.
 */
import { companion_of, MOUNT, RIVER } from '#hero/state/companion_rules'
import type { Trainee } from '#hero/state/trainee'
import { widget } from '#ui/base/view'
import skin from './CompanionsUI.skin.xml'

/** A hero's two companions. */
export class CompanionsUI extends widget(skin) {
  fresh_pop({ hero }: Trainee): void {
    if (!hero) return
    const companion = (type: number) => ({ mid: hero.mid, type, ...companion_of(hero, type) })
    this.when_ready(() => {
      this.mount.set_show(companion(MOUNT))
      this.river.set_show(companion(RIVER))
    })
  }
}
