/*
 * Shows a hero with one cell for each gem slot, and leads on from there. The hero is settled once
 * from the parameter or the fallbacks, and each refresh reads the worn gems anew from that hero's
 * list. A filled slot opens its gem, while an empty one opens the choice of a gem for it.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { GEM_ENTRIES } from '#hero/common/entries'
import { type GemCell, GemRender } from '#hero/common/GemRender'
import { GEM_NEEDS } from '#hero/common/gem_needs'
import { BY_RANK_AND_POWER } from '#hero/page/order'
import type { HeroRecord } from '#hero/state/record'
import { view } from '#ui/base/view'
import skin from './HeroGemScreen.skin.xml'

interface GemsParam {
  mid: number
}

/** The one who is named, the current one, or her best. */
const hero_of = (param?: GemsParam): HeroRecord | undefined =>
  retrv('HeroProxy').get_hero_by_mid(param?.mid ?? 0) ??
  retrv('HeroProxy').get_chero_info() ??
  retrv('HeroProxy').get_heroes_by_type('all', BY_RANK_AND_POWER)[0]

/** The gems that a hero wears, and the ways to all that is done with gems. */
export class HeroGemScreen extends view(skin)<GemsParam | undefined> {
  static override readonly music = 'fight'
  static override readonly oz_support = () => [...GEM_NEEDS]
  /**
   * Runs without an instance, so it finds the hero through the same function as the field below;
   * the picture and the screen then agree on who is shown.
   */
  static override readonly oz_pictures = (param?: GemsParam) => {
    const hero = hero_of(param)
    return hero ? [Tools.get_mn_res(hero.mid, 'lh', hero.use_skin)] : []
  }

  /**
   * Settled when the screen is created, so a refresh does not move to another hero even if the
   * ranking changes meanwhile.
   */
  private readonly hero = hero_of(this.adata)

  override init_view(): void {
    if (this.hero) retrv('HeroProxy').set_chid(this.hero)
    this.slot_list.renderer = GemRender
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => LayerManager.return_to('HeroTrainScreen'))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { hero } = this
    // A player without heroes gets an undefined hero, and the screen then stays unfilled.
    if (!hero) return
    const worn = retrv('HeroProxy').get_gem_byid(hero.equip_gem)
    this.head.set_data(hero)
    this.entries.set_data(GEM_ENTRIES, hero)
    this.slot_list.data = Lang.gem007.map((slot: string, place: number): GemCell => {
      // Slot types count from 1, so the first name in the list belongs to type 1, and the gem is
      // found by its type and not by its place among the worn ones.
      const type = place + 1
      const gem = worn.find((each) => each.type === type)
      return {
        gem,
        no_wearer: true,
        word: gem ? Tools.get_gem_name(gem.equip_gem) : slot,
        dot: Tools.get_tishi(`bbu_battle_${hero.id}_gem_${type}`),
        // The gem is the one found at the last refresh, so fresh_cview() has to run after a change
        // for the tap to open the right popup.
        tapped: () =>
          gem
            ? Tools.pop_view('GemXQScreen', { gem_info: gem, info: { mid: hero.mid } })
            : Tools.pop_view('GemEquipScreen', { type, mid: hero.mid }),
      }
    })
  }
}
