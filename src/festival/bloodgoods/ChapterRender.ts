import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'

export interface ReadableRow extends Claimable {
  /** A tap on what it is about. */
  read?: () => void
}

/** A chapter that can be read again and again, or something else to claim beside the chapters. */
export class ChapterRender extends ClaimRender<ReadableRow> {
  static override readonly S_NAME = 'ChapterRender'

  override init_render(): void {
    super.init_render()
    for (const part of [this.icon_g, this.body_g]) this.oz_evter(part, 'touchTap', () => this.data?.read?.())
  }
}
