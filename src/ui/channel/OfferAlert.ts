import { Main } from '#core/Main'
import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import type { Group } from '#engine/display/Group'
import type { Toggle } from '#engine/kit/Toggle'
import { AlertView } from '#ui/base/AlertView'

/** How an offer is refused for ever. */
interface Refusal {
  /** Storage key, before the player's id. */
  key: string
  /** The same, as the notice knows it. */
  mark: string
  question: string
  /** What happens when she thinks better of it. */
  keep(): void
}

/** An offer of the channel that the home screen makes by itself: then it has a tick against seeing it again. */
export class OfferAlert extends AlertView<boolean | undefined> {
  declare tick_g: Group
  declare tick_b: Toggle

  declare protected readonly refusal: Refusal

  override init_view_by_type(): void {
    this.tick_g.present = this.adata === true
    this.oz_evter(this.tick_b, 'change', this.refuse)
  }

  override on_remove(): void {
    Tools.notice(OZ_NOTICE.CHECK_MAIN_ALERT)
  }

  private async refuse(): Promise<void> {
    const { key, mark, question, keep } = this.refusal
    this.tick_b.selected = true
    if (!Tools.can_local_s || (await Tools.get_ls(key + Main.USER_ID))) return
    const success = (): void => Tools.notice(OZ_NOTICE.ADD_LOCALSTORAGE, mark)
    Tools.ask_first(question, success, { cancel: keep })
  }
}
