import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import type { ActyFRYFightHero } from '../state/hibiscus/ActyFRYFightHero'
import { FLOWERS } from '../state/hibiscus/rules'
import skin from './ActyFRYFightHeroRender.skin.xml'

/** ms of the way in, and of the way out. */
const WALK = 900
const AWAY = 1100
/** Beyond either edge of the field. */
const OUTSIDE = 800

/** Somebody in the parade, who waits for flowers. */
export class ActyFRYFightHeroRender extends widget(skin) {
  fightHero: ActyFRYFightHero | undefined
  private place = 0

  override pre_init(): void {
    const [, twice = 0, steady = 0] = FLOWERS
    this.twice_p.source = Tools.get_item_res(itemtype.ITEM, twice)
    this.steady_p.source = Tools.get_item_res(itemtype.ITEM, steady)
  }

  /** Walks in from the right to that place, after so many ms. */
  walk_in(hero: ActyFRYFightHero, place: number, after = 0): void {
    this.fightHero = hero
    this.place = place
    this.x = place + OUTSIDE
    this.figure.role_info = { mid: hero.mid, dir: -1 }
    this.oz_remove_tween(this)
    this.oz_tween(this).wait(after).to({ x: place }, WALK, 'out')
    this.refreshBlood()
  }

  /** A flower has reached it: what it has won is told. */
  refreshBlood(): void {
    const { fightHero: hero } = this
    if (!hero) return
    this.bar.max = hero.most
    this.bar.value = hero.most - hero.resist
    this.twice_p.present = hero.addHitBloodTime > 0
    this.steady_p.present = hero.reduceMissTime > 0
  }

  dodge(): void {
    this.figure.change_ani('hit')
  }

  /** Won over, it walks on, and whoever is next may come. */
  tx_xiaoshi(next: () => void): void {
    this.fightHero = undefined
    this.figure.change_ani('cheer')
    this.oz_tween(this)
      .wait(WALK)
      .to({ x: this.place - OUTSIDE }, AWAY, 'in')
      .call(next)
  }
}
