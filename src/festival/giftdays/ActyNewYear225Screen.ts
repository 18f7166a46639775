/*
 * Puts one page before the gift packs of the base screen: three heroes, each with the lines that
 * lines_of finds for them. The base class calls first_pages on each redraw, so the list is built
 * anew then.
 */
import type { GiftPage } from '#activity/common/GiftDaysUI'
import { HeroShowUI } from '#activity/common/HeroShowUI'
import { lines_of } from '#activity/state/shows'
import { sm_type } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { GiftDaysScreen } from './GiftDaysScreen'

/** Who sends the gifts. */
const SENDERS = [134, 136, 137]

/** Gift boxes of New Year, from three who show themselves first. */
export class ActyNewYear225Screen extends GiftDaysScreen {
  static override readonly S_NAME = 'ActyNewYear225Screen'
  static override readonly oz_support = () => [...GiftDaysScreen.oz_support(), ...HeroShowUI.NEEDS, 'api.HHTEXT']
  protected readonly rules = sm_type.act_xinghua_libao

  protected override first_pages(): GiftPage[] {
    const { heroes } = this
    const shows = SENDERS.map((hero) => ({ hero, things: [], lines: lines_of(hero) }))
    // The heroes are filled only when draw is called, not while the list of pages is made.
    return [{ txt: Lang.acty225_001[0], first: true, ui: heroes, draw: () => heroes.set_data(shows) }]
  }
}
