/*
 * Lists the gems good enough to refine and shows the chosen one in the refine widget. Only the id
 * of the choice is kept; the gem itself is looked up in the proxy each time, so fresh_cview picks
 * up new values after a reply. A tap on a cell changes the id and redraws by the same way.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type GemCell, GemRender } from '#hero/common/GemRender'
import { GEM_NEEDS } from '#hero/common/gem_needs'
import type { GemRecord } from '#hero/state/gems/record'
import { view } from '#ui/base/view'
import { Follower } from '#ui/controls/Follower'
import skin from './GemJLScreen.skin.xml'

const FIRST_REFINED = 5

/**
 * Sorts downwards, each line deciding only when those before it are equal. The second puts gems
 * that have a mid first: of two gems of equal quality, one with mid 128 and one with 0, the former
 * leads.
 */
const by_worth = (a: GemRecord, b: GemRecord): number =>
  b.quality - a.quality ||
  Number(!!b.mid) - Number(!!a.mid) ||
  b.type - a.type ||
  b.refine_level - a.refine_level ||
  b.level - a.level ||
  b.mid - a.mid ||
  b.equip_gem - a.equip_gem

/** Refines one of her best gems. */
export class GemJLScreen extends view(skin)<{ gemid: number } | undefined> {
  static override readonly music = 'fight'
  static override readonly oz_support = () => [...GEM_NEEDS]

  private gem_id = this.adata?.gemid ?? 0
  private readonly follower = new Follower()

  override init_view(): void {
    this.gem_list.renderer = GemRender
    this.back_ui.add_sm_btn('gemrefinement')
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => Tools.scene_change('HeroGemScreen'))
    this.fresh_cview()
    // Has to follow fresh_cview, which gives the list the data to scroll through.
    this.gem_list.scrollTo(this.gems.findIndex(({ id }) => id === this.gem?.id))
  }

  override fresh_cview(): void {
    const { gem, gems } = this
    this.gem_list.data = gems.map(
      (each): GemCell => ({
        gem: each,
        chosen: each === gem,
        tapped: () => {
          this.gem_id = each.id
          this.fresh_cview()
        },
      }),
    )
    if (!gem) return
    // The position goes along with the id because feeding can change a gem's place in the order.
    this.follower.follow(this.gem_list, gem.id, gems.indexOf(gem))
    this.gem_p.source = Tools.get_item_res(itemtype.GEM, gem.equip_gem)
    this.name_t.text = Tools.get_gem_name(gem.equip_gem)
    this.level_t.text = `${Lang.gemxq021[0]}${gem.refine_level}${Lang.ji}`
    this.refine.when_ready(() => this.refine.fresh_pop({ info: gem }))
  }

  private get gems(): GemRecord[] {
    return Object.values(retrv('HeroProxy').gem_info)
      .filter(({ quality }) => quality >= FIRST_REFINED)
      .sort(by_worth)
  }

  /**
   * Falls back to the first in the order when no id was given or the gem no longer exists. With no
   * gem of sufficient quality either, it is undefined and fresh_cview stops after emptying the
   * list.
   */
  private get gem(): GemRecord | undefined {
    return retrv('HeroProxy').gem_info[this.gem_id] ?? this.gems[0]
  }
}
