/*
 * Offers up to three pages on the current hero's gear, each built by its own factory. The last two
 * appear only when the shown hero meets their condition. Callers from outside reach the front page
 * through ok_b and jinjie, which do nothing useful unless that page is an OutfitUI.
 */
import { retrv } from '#core/facade/proxies'
import { zb_type } from '#core/names/gear'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { type SubTab, TabbedUI } from '#hero/common/TabbedUI'
import { FLUI } from '#hero/feeding/FLUI'
import { fl_cap, WATCH } from '#hero/state/gear/fed_lines'
import { OutfitUI } from './OutfitUI'
import { SixPathsUI } from './SixPathsUI'

/** The equipment panel of the current hero. */
export class HeroZBUI extends TabbedUI {
  static override readonly S_NAME: string = 'HeroZBUI'
  static readonly NEEDS = ['api.LDEQUIP']

  protected readonly tabs: readonly SubTab[] = [
    { type: zb_type.zb, label: 'sicong_zb_jj', make: () => new OutfitUI() },
    {
      type: zb_type.fl,
      label: 'fl01',
      make: () => new FLUI(),
      // A cap of 0 means that this quality allows no feeding yet, so the tab stays hidden, as it
      // does without a hero.
      shown: ({ hero }) => !!hero && fl_cap(WATCH, hero.quality).cap > 0,
    },
    {
      type: zb_type.ld,
      label: 'ldteam07',
      make: () => new SixPathsUI(),
      shown: ({ unit }) => retrv('HeroProxy').get_hero_csstar(unit.mid) > 0,
    },
  ]

  /** The guide points at it. */
  get ok_b(): DisplayNode | undefined {
    const page = this.pages?.front
    return page instanceof OutfitUI ? page.jinjie_btn : undefined
  }

  jinjie(one_key: boolean): void {
    const page = this.pages?.front
    if (page instanceof OutfitUI) page.jinjie(one_key)
  }
}
