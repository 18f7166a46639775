import { HeroShowUI } from '../common/HeroShowUI'
import { hero_pages } from '../state/series/pages'

/** The heroes of a series and their other looks. */
export class ActyQYXLHeroUI extends HeroShowUI {
  static override readonly S_NAME = 'ActyQYXLHeroUI'

  init_hero_data(series: number): void {
    this.set_data(hero_pages('ACTYQYXLHERO', series))
  }
}
