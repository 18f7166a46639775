import { zb_type } from '#core/names/gear'
import { Tools } from '#core/tools/Tools'
import { type SubTab, TabbedUI } from '#hero/common/TabbedUI'
import { OutfitUI } from './OutfitUI'
import { SixPathsUI } from './SixPathsUI'

/** The equipment panel of the current hero. */
export class HeroZBUI extends TabbedUI {
  static override readonly S_NAME: string = 'HeroZBUI'
  static readonly NEEDS = ['api.LDEQUIP']

  protected readonly tabs: readonly SubTab[] = [
    { type: zb_type.zb, label: 'sicong_zb_jj', make: () => new OutfitUI() },
    {
      ...{ type: zb_type.ld, label: 'ldteam07', make: () => new SixPathsUI() },
      shown: ({ unit }) => Tools.hproxy.get_hero_csstar(unit.mid) > 0,
    },
  ]

  jinjie(one_key: boolean): void {
    const page = this.pages?.front
    if (page instanceof OutfitUI) page.jinjie(one_key)
  }
}
