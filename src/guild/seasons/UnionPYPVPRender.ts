import { Lang } from '#core/tables/Lang'
import { masked_power } from '#pvp/common/masked_power'
import type { Rival } from '#pvp/state/rivals'
import { type PlayerRow, PlayerRowRender } from '#social/common/PlayerRowRender'
import { amount_text } from '#ui/cells/amounts'

export interface RivalRow {
  rival: Rival
  masked: boolean
  /** What the beast learns from her. */
  worth: string
  challenge(): void
}

/** Somebody whom the guild's beast learns from. */
export class UnionPYPVPRender extends PlayerRowRender<RivalRow> {
  static override readonly S_NAME = 'UnionPYPVPRender'

  protected override face({ rival, masked }: RivalRow): object {
    return masked ? { name: Lang.rival_masked } : rival
  }

  protected look({ rival, masked, worth, challenge }: RivalRow): PlayerRow {
    const power = masked ? masked_power(rival.zhanli) : amount_text(rival.zhanli)
    return {
      line: `${worth}　${power}`,
      ...(rival.state ? { done: Lang.rival_beaten } : { buttons: [{ label: Lang.jjc91, action: challenge }] }),
    }
  }
}
