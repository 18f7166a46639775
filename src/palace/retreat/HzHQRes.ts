/*
 * Reveals the presents of several guests in one pop-up, under a line with their names.
 */
import type { Award } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { RevealAlert } from '#ui/alerts/RevealAlert'
import { full_name, type Person } from '../state/records'

/** Somebody, and what she has left. */
export interface Thanks {
  member: Person
  awards: readonly Award[]
}

/** What the guests of the garden leave behind. */
export class HzHQRes<P = { hz: readonly Thanks[] }> extends RevealAlert<P> {
  static override readonly S_NAME: string = 'HzHQRes'

  /**
   * The one place that knows the shape of `adata`. A subclass with other data overrides this and
   * keeps the rest.
   */
  protected get thanks(): readonly Thanks[] {
    return (this.adata as { hz: readonly Thanks[] }).hz
  }

  /**
   * Awards are joined guest by guest, so equal ones aren't summed here.
   */
  override init_view_by_type(): void {
    const { thanks } = this
    const names = thanks.map(({ member }) => full_name(member)).join('、')
    this.reveal(
      thanks.flatMap(({ awards }) => awards),
      `${names} ${Lang.retreat_gifts}`,
    )
  }
}
