/*
 * Draws one rival as a player row: the rival itself supplies the face, and the line joins what is
 * learnt from her with her strength.
 */
import { Lang } from '#core/tables/Lang'
import type { Rival } from '#pvp/state/rivals'
import { type PlayerRow, PlayerRowRender } from '#social/common/PlayerRowRender'
import { amount_text } from '#ui/cells/amounts'

export interface RivalRow {
  rival: Rival
  /** What the beast learns from her. */
  worth: string
  challenge(): void
}

/** Somebody whom the guild's beast learns from. */
export class UnionPYPVPRender extends PlayerRowRender<RivalRow> {
  static override readonly S_NAME = 'UnionPYPVPRender'

  protected override face({ rival }: RivalRow): object {
    return rival
  }

  /**
   * A rival whose state is set shows the beaten mark and has no button; otherwise the button runs
   * the row's own challenge.
   */
  protected look({ rival, worth, challenge }: RivalRow): PlayerRow {
    return {
      line: `${worth}　${amount_text(rival.zhanli)}`,
      ...(rival.state ? { done: Lang.rival_beaten } : { buttons: [{ label: Lang.jjc91, action: challenge }] }),
    }
  }
}
