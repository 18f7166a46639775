import { widget } from '#ui/base/view'
import { GainRender } from './GainRender'
import skin from './LadderUI.skin.xml'

/** A line of growth that is paid step by step. */
export abstract class LadderUI extends widget(skin) {
  override pre_init(): void {
    this.attr_list.renderer = GainRender
  }
}
