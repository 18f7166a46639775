/*
 * Shows the scene of a side story and the bosses of its stage. Scene and figure are chosen once by
 * type, while set_data may bring new stages and wounds later.
 */
import { widget } from '#ui/base/view'
import { boss_life, get_fwp_id } from '../state/battle_setup/blood'
import { place_of, type SideStory, story_row } from '../state/side_stories'
import { StoryBossRender } from './StoryBossRender'
import skin from './StoryFuben.skin.xml'

export class StoryFuben extends widget(skin)<{ type: number }> {
  override pre_init(): void {
    const { type } = this.adata
    const row = story_row(type)
    const { dragon } = row ?? {}
    this.boss_list.renderer = StoryBossRender
    this.bg_p.source = row ? `scene-${place_of(row, type)}_jpg` : ''
    // The figure arrives later and is added only if there is one; the rest does not wait.
    if (dragon) void this.as_dragon(dragon).then((figure) => figure && this.ef_g.addChild(figure.play()))
  }

  set_data({ type, stage, blood }: SideStory): void {
    this.when_ready(() => {
      const whole = boss_life(type, stage)
      // An empty list means that nobody is hurt yet, but a gap in a filled one counts as dead.
      const life_in = (slot: number): number => (blood.length ? (blood[slot] ?? 0) : whole)
      this.boss_list.data = get_fwp_id(type, stage).map((id, slot) => ({ id, life: life_in(slot), whole }))
    })
  }
}
