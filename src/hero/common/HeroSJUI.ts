/*
 * Gathers the pages for levels, exceeding and companions in one tabbed panel. The plain level page
 * has no condition, so a spirit, which fails both others, still has a page.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { lv_type } from '#core/names/hero'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { has_companions } from '#hero/state/companion_rules'
import { CompanionsUI } from './CompanionsUI'
import { ExceedUI } from './ExceedUI'
import { LevelUI } from './LevelUI'
import { type SubTab, TabbedUI } from './TabbedUI'

/** The level panel of a hero or a spirit. */
export class HeroSJUI extends TabbedUI {
  static override readonly S_NAME: string = 'HeroSJUI'
  static readonly NEEDS = ['api.LEVEL', 'api.HLCYLEVEL', 'api.HLCYMAXLV', 'api.HEROSUNVOLEVEL']

  protected readonly tabs: readonly SubTab[] = [
    {
      type: lv_type.lvcy,
      label: 'herocy01',
      // The bound itself counts: a hero at exactly `CY_OPEN_LV` already has this tab.
      shown: ({ hero }) => !!hero && hero.level >= OZ_COMMON.CY_OPEN_LV,
      make: () => new ExceedUI(),
    },
    { type: lv_type.lv, label: 'h0198', make: () => new LevelUI() },
    {
      type: lv_type.sunvo,
      label: 'sunvo01',
      // Depends on the hero's talent and on the player's level, not on the hero's level.
      shown: ({ hero }) => !!hero && has_companions(hero.Talent, retrv('GameProxy').user_lv),
      make: () => new CompanionsUI(),
    },
  ]

  /** The guide points at it. */
  get ok_b(): DisplayNode | undefined {
    // Only the level page offers this button; with another page in front there is none.
    const page = this.pages?.front
    return page instanceof LevelUI ? page.ok_b : undefined
  }
}
