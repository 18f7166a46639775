import { type Badge, type Card, FeiziRender } from './FeiziRender'

/** A card of a `CardPicker`. `reason` says why she cannot be picked, `note` what she would bring. */
export class PickRender extends FeiziRender<Card & { reason?: string; note?: string }> {
  protected override veil({ reason }: { reason?: string }): string | undefined {
    return reason
  }

  protected override check_djs({ note }: { note?: string }): Badge | undefined {
    return note ? { text: note } : undefined
  }
}
