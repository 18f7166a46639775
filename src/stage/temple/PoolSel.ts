/*
 * Lets her choose among the awards of one pool, and locks those tied to a hero whom she does not
 * have.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { choices } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { Acty146Sel } from '#ui/draws/Acty146Sel'
import type { PrizeOption } from '#ui/draws/Acty146SelRender'
import { hero_for } from '../state/temple/worship_rules'

/** The awards of a pool of worship. Those of heroes whom she lacks come last. */
export class PoolSel extends Acty146Sel {
  static override readonly S_NAME = 'PoolSel'

  override init_view_by_type(): void {
    super.init_view_by_type()
    this.alert_title_t.text = Tools.format(Lang.tm031, Lang.numword2[this.adata.pool ?? 1])
  }

  protected override options(): PrizeOption[] {
    const { api = {}, pool = 1 } = this.adata
    const awards = choices({ api, pool })
    const options = super.options().map((option) => {
      // An award for which hero_for finds no hero is never locked.
      const hero = hero_for(awards[option.place] ?? '')
      const locked = !!hero && !retrv('HeroProxy').get_hero_by_mid(hero)
      return { ...option, locked, note: locked ? Lang.tm038 : undefined }
    })
    // Open awards count as 0 and locked ones as 1. The sort is stable, so both groups keep their
    // order, and each option still carries its own place.
    return options.sort((a, b) => Number(a.locked) - Number(b.locked))
  }
}
