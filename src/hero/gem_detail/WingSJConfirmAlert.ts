/*
 * Offers several levels of one gem's mark in a single step: the base alert gets its ladder and its
 * request from here, and both come from the gem record found by the id in the alert's data.
 */
import { retrv } from '#core/facade/proxies'
import type { Ladder } from '#core/growth/ladder'
import { mark_ladder } from '#hero/state/gems/gem_lines'
import type { GemRecord } from '#hero/state/gems/record'
import { HeroSJConfirmAlert, type LevelChoice } from '#ui/growth/HeroSJConfirmAlert'
import { mark_request } from './GemMarkUI'

/** Several levels of a gem's wings or stamp at once. */
export class WingSJConfirmAlert extends HeroSJConfirmAlert<LevelChoice & { id: number }> {
  static override readonly S_NAME: string = 'WingSJConfirmAlert'

  private readonly gem = retrv('HeroProxy').gem_info[this.adata.id] as GemRecord

  protected override line(): Ladder {
    return mark_ladder(this.gem)
  }

  protected override request(level: number) {
    return mark_request(this.gem, level)
  }
}
