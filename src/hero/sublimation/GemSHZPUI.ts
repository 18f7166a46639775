/*
 * Shows the gems on offer by name and marks the chosen ones. It keeps no choice of its own:
 * `offer` is asked at every `fresh_pop`, so list and marks come from the same moment.
 */
import { Tools } from '#core/tools/Tools'
import { type GemCell, GemRender } from '#hero/common/GemRender'
import type { GemRecord } from '#hero/state/gems/record'
import { widget } from '#ui/base/view'
import skin from './GemSHZPUI.skin.xml'

/** The gems that a jade accepts. */
export class GemSHZPUI extends widget(skin) {
  constructor(
    private readonly offer: () => { gems: readonly GemRecord[]; chosen: readonly number[] },
    private readonly choose: (gem: GemRecord) => void,
  ) {
    super()
  }

  override pre_init(): void {
    this.paged.list.renderer = GemRender
  }

  fresh_pop(): void {
    const { gems, chosen } = this.offer()
    this.paged.set_data(
      gems.map(
        (gem): GemCell => ({
          gem,
          word: Tools.get_gem_name(gem.equip_gem),
          chosen: chosen.includes(gem.id),
          // The whole record is passed, since the receiver needs `mid` to tell whether a hero
          // wears the gem.
          tapped: () => this.choose(gem),
        }),
      ),
    )
  }
}
