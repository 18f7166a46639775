import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './UnionFengMianAlert.skin.xml'
import { FOUNDING } from './UnionScreen'

/** Invites a player without a guild to join or found one. */
export class UnionFengMianAlert extends popup(skin) {
  override init_view_by_type(): void {
    this.oz_evter(this.join_b, 'touchTap', () => this.go(0))
    this.oz_evter(this.found_b, 'touchTap', () => this.go(FOUNDING))
  }

  private go(tab: number): void {
    this.close_self()
    Tools.scene_change('UnionScreen', { tab })
  }
}
