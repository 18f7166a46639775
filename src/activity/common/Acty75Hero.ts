/*
 * Shows a row of heroes, given as one string of ids, full screen and starting from a chosen one.
 * The same string decides which portraits are named as needed beforehand. Subclasses can change
 * what is shown of each hero through `shows`.
 */
import { get_hero } from '#core/battle/lookup'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { type HeroShow, lines_of } from '../state/shows'
import skin from './Acty75Hero.skin.xml'
import { HeroShowUI } from './HeroShowUI'

interface Param {
  act_id: Id
  /** "152|153" */
  hero: string
  /** Whom she sees first. */
  cur_hero?: Id
}

/**
 * "152|153" becomes [152, 153]; the order is the order of showing.
 */
const heroes_in = (hero: string): number[] => hero.split('|').map(Number)

/** A hero with his fragments. */
function show_of(hero: number): HeroShow {
  // A hero who is not found, or has no fragment, is shown with an empty list of things.
  const fragment = get_hero(hero)?.equip_id
  return { hero, things: fragment ? [{ type: itemtype.ITEM, id: fragment, num: 1 }] : [], lines: lines_of(hero) }
}

/** The heroes whom she can draw, one after the other. */
export class Acty75Hero extends popup(skin)<Param> {
  static override readonly oz_support = () => ['api.HHTEXT', ...HeroShowUI.NEEDS]
  static override readonly oz_pictures = ({ hero }: Param) => heroes_in(hero).map((mid) => Tools.get_mn_res(mid, 'lh'))

  override eject = 0
  override fullcover = true

  override init_view_by_type(): void {
    const { hero, cur_hero } = this.adata
    const heroes = heroes_in(hero)
    this.oz_evter(this.back_b, 'touchTap', this.close_self)
    // For "152|153" and cur_hero 153 it starts at 1. A missing or unlisted hero gives -1, which is
    // raised to 0, the first.
    this.show.set_data(this.shows(heroes), Math.max(heroes.indexOf(Number(cur_hero)), 0))
  }

  protected shows(heroes: readonly number[]): HeroShow[] {
    return heroes.map(show_of)
  }
}
