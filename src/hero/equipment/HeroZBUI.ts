import { zb_type } from '#core/names/gear'
import { type SubTab, TabbedUI } from '#hero/common/TabbedUI'
import { OutfitUI } from './OutfitUI'

/** The equipment panel of the current hero. */
export class HeroZBUI extends TabbedUI {
  static override readonly S_NAME: string = 'HeroZBUI'

  protected readonly tabs: readonly SubTab[] = [{ type: zb_type.zb, label: 'sicong_zb_jj', make: () => new OutfitUI() }]

  jinjie(one_key: boolean): void {
    const page = this.pages?.front
    if (page instanceof OutfitUI) page.jinjie(one_key)
  }
}
