import { by_claim, type Places } from '#core/tools/claims'
import { widget } from '#ui/base/view'
import skin from './ClaimListUI.skin.xml'
import { type Claimable, ClaimRender, type ClaimRow } from './ClaimRender'

/** Things to claim, in the order of `by_claim`. It keeps its scroll position. */
export class ClaimListUI extends widget(skin) {
  set_data(rows: readonly Claimable[]): void
  set_data<T>(rows: readonly T[], renderer: ClaimRow<T>, places?: Places): void
  set_data<T>(rows: readonly T[], renderer: ClaimRow<T> = ClaimRender, places?: Places): void {
    this.when_ready(() => {
      this.list.renderer = renderer
      this.list.data = by_claim(rows, ClaimRender.look_of(renderer), places)
      this.none_g.present = !rows.length
    })
  }

  /** For another tab. */
  rewind(): void {
    this.when_ready(() => this.list.rewind())
  }
}
