/*
 * Tells what the one key did to a seal: its levels before and after, its effect, and the new level
 * cap if it also awakened. Both states of the seal come with the parameters, since the held seal
 * shows only one of them; the held seal serves just to find the rules.
 */
import { retrv } from '#core/facade/proxies'
import type { fyin_type } from '#core/names/gear'
import { Lang } from '#core/tables/Lang'
import type { HeroRecord, Seal } from '#hero/state/record'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { held_seal, seal_effect, seal_name, seal_picture } from './shown_seal'

type SealThen = Seal & { id: number }

interface Raised {
  type: fyin_type
  /** The hero's power before and after, and the hero. */
  zl: readonly [number, number, HeroRecord]
  item: readonly [before: SealThen, after: SealThen]
}

const EDGE = 220

/** The one key has raised a seal. */
export class HeroFYTP2View extends ResultAlert<Raised> {
  static override readonly S_NAME = 'HeroFYTP2View'

  protected result(): Result {
    const { type, item } = this.adata
    const [before, after] = item
    const seal = { type, item: after }
    const cap = ({ juexing }: Seal): number => held_seal(seal)?.rules.cap(juexing) ?? 0
    // The cap depends on the awakenings alone, so its line appears only when they have grown.
    const opened = after.juexing > before.juexing
    return {
      title: Lang.seal_risen,
      picture: { source: seal_picture(seal), width: EDGE, height: EDGE },
      names: [`${before.level}${Lang.ji}`, `${after.level}${Lang.ji}`],
      lines: opened ? [{ name: Lang.scfy019[type], now: cap(before), next: cap(after) }] : [],
      note: `${seal_name(seal, after.juexing)}\n${seal_effect(seal, after.level, after.juexing)}`,
    }
  }

  protected override closed(): void {
    // The change of power is announced once the result is closed, with before, after and hero
    // passed as three arguments.
    retrv('HeroProxy').check_zl_tishi(...this.adata.zl)
  }
}
