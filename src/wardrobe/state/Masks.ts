/*
 * Applies the server's answers to raising the mask level and to choosing the mask of a suit. Both
 * results are stored through ClothesProxy, and this class keeps no state of its own.
 */
import { retrv } from '#core/facade/proxies'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { mask_growth } from './outcomes'

/** The level that all masks share, and the mask of each suit. */
export class Masks {
  readonly mask_sj = answer<'SC_MASK_SJ'>({
    [mask_growth.bad]: 'err01',
    [mask_growth.top]: 'xy00025',
    [mask_growth.short]: 'mask11',
    [mask_growth.done]: ({ need, newLevel }) => {
      // Without a new level nothing is paid and mask_lv stays as it was.
      if (!newLevel) return
      awards.check_xh(need)
      retrv('ClothesProxy').mask_lv = newLevel
      retrv('HeroProxy').addzl()
      for (const view of ['MaskQHAlert', 'ClothesCustomizeScreen'] as const) fronts.fresh_view({ type: 'sj' }, view)
    },
  })

  readonly select_mask = answer<'SC_SELECT_MASK'>({
    [plain_outcome.refused]: 'err01',
    // Both ids come from the request. If the suit is unknown, the popup stays open.
    [plain_outcome.done]: (_, { request: { suit_id = 0, cloth_id = 0 } }) => {
      const suit = retrv('ClothesProxy').get_suit_skill_byid(suit_id)
      if (!suit) return
      suit.mask_id = Number(cloth_id)
      fronts.close_pop('SelectMaskAlert')
    },
  })
}
