/*
 * Shows the current hero's attributes and story, redrawn with each call of fresh_pop, which leaves
 * the old content standing while there is no current hero.
 */
import { get_hero } from '#core/battle/lookup'
import { GainRender, gains } from '#hero/common/GainRender'
import { trainee } from '#hero/state/trainee'
import { widget } from '#ui/base/view'
import skin from './HeroBriefUI.skin.xml'

/** Who the current hero is. */
export class HeroBriefUI extends widget(skin) {
  override pre_init(): void {
    this.attr_list.renderer = GainRender
  }

  fresh_pop(): void {
    const who = trainee()
    if (!who) return
    this.attr_list.data = gains(who.attributes())
    this.story_t.text = String(get_hero(who.unit.mid)?.text ?? '')
  }
}
