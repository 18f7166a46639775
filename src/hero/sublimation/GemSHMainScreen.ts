/*
 * Runs sublimation in two steps on one screen: a jade is picked, then the gems it consumes.
 * `currentState` holds the step, and `jade_id` and `chosen` hold the choices; both panels read
 * these through callbacks and report taps back, after which `draw` shows everything anew. Worn
 * gems take a detour through the server before they count as chosen. The final request is answered
 * by a refresh with `donghua`, which plays the animation and returns to the first step.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { shortage, silver } from '#core/growth/cost'
import { sh_ui_name } from '#core/names/gear'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { type GemCell, GemRender } from '#hero/common/GemRender'
import { GEM_NEEDS } from '#hero/common/gem_needs'
import type { GemRecord } from '#hero/state/gems/record'
import { type Jade, jade_of, outcomes, sublimable } from '#hero/state/gems/sublimation'
import { play_then } from '#ui/base/play_then'
import { view } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { Panels } from '#ui/growth/Panels'
import { colors } from '#ui/theme/colors'
import { GemSHBYUI } from './GemSHBYUI'
import skin from './GemSHMainScreen.skin.xml'
import { GemSHZPUI } from './GemSHZPUI'

const { sh_baoyu, sh_zhenpin } = sh_ui_name
const SHORT = 1e5

/** A jade is chosen, then the gems that it turns into a better one. */
export class GemSHMainScreen extends view(skin)<unknown> {
  static override readonly music = 'fight'
  static override readonly oz_support = () => [...GEM_NEEDS]

  private jade_id = 0
  /**
   * Ids in the order of choosing, oldest first; `choose` relies on this when it drops one too
   * many.
   */
  private chosen: readonly number[] = []
  /** The gem that is being taken off its hero in order to be chosen. */
  private awaited = 0
  private pages: Panels<string> | undefined

  override init_view(): void {
    this.pages = new Panels<string>(this.panel_g, {
      [sh_baoyu]: () =>
        new GemSHBYUI(
          () => this.jade_id,
          (id) => this.fresh_baoyu(id),
        ),
      [sh_zhenpin]: () =>
        new GemSHZPUI(
          () => ({ gems: this.offered, chosen: this.chosen }),
          (gem) => this.choose(gem),
        ),
    })
    this.slot_list.renderer = GemRender
    this.back_ui.add_sm_btn('sublime')
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => LayerManager.return_to('HeroTrainScreen'))
    // The jade leads back only while gems are being picked; in the first step a tap on it does
    // nothing.
    this.oz_evter(this.jade_g, 'touchTap', () => this.filling && this.back_to_jades())
    this.oz_evter(this.ok_b, 'touchTap', () => (this.filling ? this.start() : this.confirm_jade()))
    this.back_to_jades()
  }

  /** "ui": a gem was taken off. "donghua": the gems have become a better one. */
  override fresh_cview(change?: 'donghua'): void {
    // The awaited gem counts only once it has no wearer, so an earlier refresh merely redraws.
    // `choose` clears `awaited`; otherwise the next refresh would toggle the gem off again.
    const gem = this.offered.find(({ id, mid }) => id === this.awaited && !mid)
    if (change === 'donghua') this.show_shenghua()
    else if (gem) this.choose(gem)
    else this.draw()
  }

  private get filling(): boolean {
    return this.currentState === 'gems'
  }

  private get row(): Jade | undefined {
    return jade_of(this.jade_id)
  }

  /**
   * Worked out from the proxy's records at each read, so gems gained, lost or taken off show up
   * without a copy to keep in step.
   */
  private get offered(): GemRecord[] {
    return this.row ? sublimable(this.row, Object.values(retrv('HeroProxy').gem_info)) : []
  }

  /**
   * Drops the gems but keeps `jade_id`, so the jade stays marked in the first panel.
   */
  private back_to_jades(): void {
    this.chosen = []
    this.currentState = ''
    this.draw()
  }

  private fresh_baoyu(id: number): void {
    this.jade_id = id
    this.draw()
  }

  private confirm_jade(): void {
    if (!this.row) {
      Tools.float(Lang.gemsh06)
      return
    }
    this.currentState = 'gems'
    this.draw()
  }

  private draw(): void {
    const { row, jade_id: id, filling } = this
    const own = retrv('HeroProxy').get_gem_byid(this.chosen)
    this.jade.data = row ? { type: itemtype.ITEM, id } : {}
    this.jade_t.text = row ? Tools.get_item_name(itemtype.ITEM, id) : Lang.gemsh06
    this.hint_t.text = Lang.gemsh05
    this.pages?.show(filling ? sh_zhenpin : sh_baoyu)
    // Slots, preview and price depend on a jade and belong to the second step, so the first one
    // ends here.
    if (!row || !filling) return
    // One slot for each gem needed, filled from the front: with `gem_num` 3 and one gem chosen,
    // place 0 holds it and 1 and 2 are empty. A filled slot gives its gem back; an empty one
    // speaks up only if no gem is on offer.
    this.slot_list.data = Array.from({ length: row.gem_num }, (_, place): GemCell => {
      const gem = own[place]
      return {
        gem,
        no_wearer: true,
        tapped: () => (gem ? this.choose(gem) : this.offered.length || Tools.float(Lang.gemsh014)),
      }
    })
    // The first chosen gem helps decide what may come of it; before a choice it is undefined, and
    // an empty list hides the preview.
    const kinds = outcomes(row, own[0])
    this.preview_g.visible = kinds.length > 0
    this.preview.set_data(kinds.map((kind) => ({ type: itemtype.GEM, id: kind, num: 1 })))
    this.coin_t.text = amount_text(row.coin, SHORT)
    this.coin_t.textColor = shortage([silver(row.coin)]) ? colors.rose : colors.ivory
  }

  /** One that a hero wears is taken off first. The oldest choice makes way for one too many. */
  private choose({ id, mid }: GemRecord): void {
    this.awaited = 0
    // Nothing is chosen yet: `awaited` is set once she agrees, and `fresh_cview` finishes the
    // choice when the gem is free.
    if (mid) {
      Tools.ask_first(Tools.format(Lang.gemmix26, hero_name(mid)), () => {
        this.awaited = id
        Tools.cs_data({ t: OZ_NETS.CS_GEM_DOWN, id })
      })
      return
    }
    // A second tap removes a gem. With `gem_num` 2 and [5, 8] chosen, tapping 8 leaves [5], while
    // tapping 9 makes [5, 8, 9], cut to [8, 9].
    const others = this.chosen.filter((each) => each !== id)
    this.chosen = others.length < this.chosen.length ? others : [...others, id].slice(-(this.row?.gem_num ?? 0))
    this.draw()
  }

  private start(): void {
    const { row, chosen } = this
    if (!row) return
    // Only the first obstacle is told: silver, then no fitting gem at all, then too few chosen.
    // The ids travel as JSON text.
    if (shortage([silver(row.coin)])) Tools.float(Lang.gemsh012)
    else if (!this.offered.length) Tools.float(Lang.gemsh011)
    else if (chosen.length < row.gem_num) Tools.float(Lang.gemsh015)
    else
      Tools.ask_first(
        Lang.gemsh013,
        { t: OZ_NETS.CS_GEM_SH, by_id: row.sublime_equip, gem_arr: JSON.stringify(chosen) },
        { danger: true },
      )
  }

  private show_shenghua(): void {
    // The animation's name needs the jade's row, so `jade_id` is cleared only in the callback,
    // after the award notice.
    play_then(this, `shquality${this.row?.gem_quality ?? 0}`, () => {
      Tools.notice(OZ_NOTICE.SHOW_AWARD)
      this.jade_id = 0
      this.back_to_jades()
    })
  }
}
