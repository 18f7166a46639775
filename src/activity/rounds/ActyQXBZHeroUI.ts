/*
 * Fills the inherited hero display with the pages that ACTYQXBZSHOW gives for a run.
 */
import { HeroShowUI } from '../common/HeroShowUI'
import { hero_pages } from '../state/series/pages'

/** The heroes whom the cards bring. */
export class ActyQXBZHeroUI extends HeroShowUI {
  static override readonly S_NAME = 'ActyQXBZHeroUI'

  init_hero_data(run: number): void {
    this.set_data(hero_pages('ACTYQXBZSHOW', run))
  }
}
