/*
 * Shows a pack with its scene and picture above a list of claims. Tasks of whatever type are first
 * turned into claimable looks by the renderer, so that the rule about an unbought pack can be
 * applied to them in one common form.
 */
import { Lang } from '#core/tables/Lang'
import { claim_of } from '#core/tools/claims'
import { type Claimable, ClaimRender, type ClaimRow } from '#ui/awards/ClaimRender'
import { widget } from '#ui/base/view'
import type { ShownPack } from '#ui/trade/PackUI'
import skin from './SupplyUI.skin.xml'

/** What has been reached waits until the pack is hers. */
function withheld(task: Claimable): Claimable {
  // Tasks that are not ready, such as those still short of their goal, pass through unchanged.
  if (claim_of(task) !== 'ready') return task
  return { ...task, reached: false, way: undefined, label: Lang.supply_tasks[0], too_early: Lang.dns76 }
}

/** A gift pack, and the tasks whose awards it brings. */
export class SupplyUI extends widget(skin) {
  set_data(pack: ShownPack, tasks: readonly Claimable[]): void
  set_data<T>(pack: ShownPack, tasks: readonly T[], renderer: ClaimRow<T>): void
  set_data<T>(pack: ShownPack, tasks: readonly T[], renderer: ClaimRow<T> = ClaimRender): void {
    // The looks are worked out at the time of the call, while the skin's parts are touched once
    // they are ready.
    const looks = tasks.map(ClaimRender.look_of(renderer))
    this.when_ready(() => {
      this.scene_p.source = pack.scene ?? 'scene-camp_jpg'
      this.picture_p.source = pack.picture
      this.pack.data = pack
      this.claims.set_data(pack.bought ? looks : looks.map(withheld))
    })
  }
}
