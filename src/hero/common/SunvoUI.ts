/*
 * Draws a companion from two pictures: the ground follows the quality that its level gives, the
 * figure its type and level.
 */
import { companion_look } from '#hero/state/companion_rules'
import { widget } from '#ui/base/view'
import { companion_picture } from './companion_picture'
import skin from './SunvoUI.skin.xml'

/** A companion on the ground of its quality. */
export class SunvoUI extends widget(skin) {
  set_show({ type, level }: { type: number; level: number }): void {
    this.when_ready(() => {
      this.ground_p.source = `round-${companion_look(level).quality}_png`
      this.figure_p.source = companion_picture(type, level)
    })
  }
}
