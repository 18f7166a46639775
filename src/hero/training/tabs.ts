import { MODULE_NAME } from '#core/names/modules'
import { HeroHPUI } from '#hero/common/HeroHPUI'
import { HeroSJUI } from '#hero/common/HeroSJUI'
import { HeroZBUI } from '#hero/equipment/HeroZBUI'
import { HeroFyinUI } from '#hero/seals/HeroFyinUI'
import { HeroJNUI } from '#hero/skills/HeroJNUI'
import { HeroJZUI } from '#hero/words/HeroJZUI'
import type { Panel } from '#ui/growth/Panels'

interface TrainTab {
  /**
   * It fills the sheet, and shows the current hero whenever its `fresh_pop` is called. `NEEDS` is loaded with the screen.
   * A tab without a panel is not seen.
   */
  panel?: { new (): Panel<never>; readonly NEEDS?: readonly string[] }
  /** Has to be open. */
  module?: string
  /** Last word of the hero's red dot. */
  dot?: string
}

/** In the order of the texts `herotrain`. The guide and the callers of the screen count them. */
export const TABS: readonly TrainTab[] = [
  { panel: HeroSJUI },
  { module: MODULE_NAME.sctpo, dot: 'star', panel: HeroHPUI },
  { module: MODULE_NAME.zbei, dot: 'equip', panel: HeroZBUI },
  { module: MODULE_NAME.scjneng, dot: 'skill', panel: HeroJNUI },
  { module: MODULE_NAME.scfyin, panel: HeroFyinUI },
  { module: MODULE_NAME.jzzyan, panel: HeroJZUI },
]
