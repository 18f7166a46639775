import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { rules } from '#core/tools/rules'
import { Tools } from '#core/tools/Tools'
import { brawl_supplies, SEATS } from '#pvp/state/brawl_rules'
import { SuppliesAlert, type Supplying } from '#stage/common/SuppliesAlert'
import type { TowerCardData } from '#stage/common/TeamHeroHpRender'

/** Supplies for those of her heroes who still stand in the brawl. */
export class Acty500BJAlert extends SuppliesAlert<{ seat: number }> {
  static override readonly S_NAME = 'Acty500BJAlert'
  static override readonly oz_support = () => ['api.KFLDEQUIP']

  protected override readonly none = Lang.brawl_no_supplies
  protected readonly supplies = brawl_supplies

  override init_view_by_type(): void {
    this.hero_id = this.adata.seat
    super.init_view_by_type()
  }

  protected cards(): TowerCardData[] {
    const arena = retrv('JingJiProxy')
    const { anger, fed } = arena.brawl
    return SEATS.flatMap((seat) => {
      const life = arena.brawlers[seat]
      const hero = retrv('HeroProxy').get_hero_by_mid(arena.brawler_mid(seat))
      if (!life?.hp || !hero) return []
      const buji = rules.kfldsupply2attr(fed, true)
      return { ...hero, id: seat, hp_prc: (100 * life.hp) / life.max, mp: anger[seat - 1] ?? 0, buji }
    })
  }

  protected check(id: number, supply_id: Supplying): void {
    Tools.pop_view('Acty500BJ2Alert', { id, supply_id })
  }
}
