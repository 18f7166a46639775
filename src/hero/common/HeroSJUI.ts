import { OZ_COMMON } from '#core/names/common'
import { lv_type } from '#core/names/hero'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { ExceedUI } from './ExceedUI'
import { LevelUI } from './LevelUI'
import { type SubTab, TabbedUI } from './TabbedUI'

/** The level panel of a hero or a spirit. */
export class HeroSJUI extends TabbedUI {
  static override readonly S_NAME: string = 'HeroSJUI'
  static readonly NEEDS = ['api.LEVEL', 'api.HLCYLEVEL', 'api.HLCYMAXLV']

  protected readonly tabs: readonly SubTab[] = [
    {
      type: lv_type.lvcy,
      label: 'herocy01',
      shown: ({ hero }) => !!hero && hero.level >= OZ_COMMON.CY_OPEN_LV,
      make: () => new ExceedUI(),
    },
    { type: lv_type.lv, label: 'h0198', make: () => new LevelUI() },
  ]

  /** The guide points at it. */
  get ok_b(): DisplayNode | undefined {
    const page = this.pages?.front
    return page instanceof LevelUI ? page.ok_b : undefined
  }
}
