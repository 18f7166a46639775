/*
 * Asks how many levels the one key should raise a seal, then sends the feed for it. The preview in
 * `get_sj_items` and the message in `request` both take their meal from `quick_meal` for the
 * chosen level, so what is shown as the cost is what is sent.
 */
import type { Feeding } from '#core/growth/curve'
import type { Reach } from '#core/growth/ladder'
import { fyin_type } from '#core/names/gear'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { QuickFeedAlert } from '#hero/common/QuickFeedAlert'
import { at_gate, EMPTY_SEAL, fed_seal, quick_meal } from '#hero/state/gear/seal_lines'
import type { LevelChoice } from '#ui/growth/HeroSJConfirmAlert'
import { held_seal, type SealParam, seal_address } from './shown_seal'

const REQUESTS = {
  [fyin_type.rjue]: OZ_NETS.CS_CHERO_FYYJUP,
  [fyin_type.hshi]: OZ_NETS.CS_CHERO_HSYJUP,
  [fyin_type.bs]: OZ_NETS.CS_ICE_YJQH,
  [fyin_type.holy]: OZ_NETS.CS_HOLY_YJQH,
}

/** How far the one key raises a seal. Where it waits for an awakening, that is paid with it. */
export class FYYJAlert extends QuickFeedAlert<LevelChoice & SealParam> {
  static override readonly S_NAME = 'FYYJAlert'

  constructor(param: SealParam) {
    // Looked up directly, since `this` cannot be used before `super`. Without a held seal the
    // levels start from an empty one and the cap is 0.
    const { rules, seal = EMPTY_SEAL } = held_seal(param) ?? {}
    // A seal waiting at its gate counts as awakened once more. At level 10 with no awakening, the
    // limit is `cap(1)` instead of 10.
    const opened = rules && at_gate(rules, seal) ? 1 : 0
    super({ ...param, level: seal.level, c_max: rules?.cap(seal.juexing + opened) ?? 0 })
  }

  protected override line(): Feeding {
    const { rules, seal } = this.held
    return { curve: rules.curve, feeds: rules.quick, exp: seal.jindu }
  }

  protected override get_sj_items(level: number): Reach {
    const { rules, seal } = this.held
    const { seal: after, cost } = fed_seal(rules, seal, quick_meal(rules, seal, level), true)
    return { level: after.level, cost }
  }

  protected override request(level: number): Request {
    const { held } = this
    const meal = quick_meal(held.rules, held.seal, level)
    const items = JSON.stringify(meal.map(({ id, num }) => ({ item_id: String(id), num })))
    return { t: REQUESTS[this.adata.type], ...seal_address(held, this.adata), items } as Request
  }

  private get held() {
    // Read afresh at each use, so the lines follow the seal as it is now.
    const held = held_seal(this.adata)
    if (!held) throw new Error('Nobody is trained')
    return held
  }
}
