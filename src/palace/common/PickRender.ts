import { type Card, FeiziRender } from './FeiziRender'

/** A card of a `CardPicker`. `reason` says why she cannot be picked. */
export class PickRender extends FeiziRender<Card & { reason?: string }> {
  protected override veil({ reason }: { reason?: string }): string | undefined {
    return reason
  }
}
