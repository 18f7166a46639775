/*
 * Lists the heroes whom fragments can call, and opens the details of the one she taps. A number as
 * data opens that hero's details at once, provided he is in the list; an object puts its hero_id
 * first and may name the screen to return to. fresh_cview draws the list and the count, both on
 * opening and later.
 */
import { retrv } from '#core/facade/proxies'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { AnyView } from '#core/views/names'
import type { ListEvent } from '#engine/kit/ListEvent'
import { type Portrait, TeamDHHeroRender } from '#hero/common/TeamDHHeroRender'
import { view } from '#ui/base/view'
import skin from './TeamDHScreen.skin.xml'

/** A kind whose details open at once; or one that stands first, and where the way back leads. */
type Wanted = number | { hero_id?: number | undefined; back?: string } | undefined

const show = (hero: number): void => Tools.pop_view('HeroInfoView', { hero })

/** The heroes whom fragments can call. */
export class TeamDHScreen extends view(skin)<Wanted> {
  static override readonly music = 'fight'
  static override readonly oz_support = () => ['api.HEROSTARS', 'api.HEROHOUGONG']

  /**
   * A number or no data becomes an empty object, so hero_id and back can be read without asking
   * which form was given.
   */
  private readonly asked = typeof this.adata === 'object' ? this.adata : {}

  override init_view(): void {
    const { adata } = this
    const { back } = this.asked
    this.hero_list.list.renderer = TeamDHHeroRender
    this.oz_evter(this.hero_list.list, 'itemTap', ({ item }: ListEvent<Portrait>) => item && show(item.mid))
    // Without a named screen the way back leads to TeamScreen.
    this.oz_evter(this.back_ui.back_b, 'touchTap', () =>
      back ? Tools.scene_change(back as AnyView) : router.check_screen('TeamScreen'),
    )
    this.fresh_cview()
    if (
      typeof adata === 'number' &&
      retrv('HeroProxy')
        .dh_info()
        .arr?.some(({ mid }) => mid === adata)
    )
      show(adata)
  }

  override fresh_cview(): void {
    const { arr = [] } = retrv('HeroProxy').dh_info(true)
    const owned = retrv('HeroProxy').hero_arr.length
    const first = ({ mid }: Portrait): number => Number(mid === this.asked.hero_id)
    // The hero asked for scores 1 and the rest 0, so he moves to the front while the others keep
    // their order. toSorted makes a new array and leaves the proxy's own as it is.
    this.hero_list.set_data(arr.toSorted((a, b) => first(b) - first(a)))
    // Owned and callable heroes together make the total: 12 owned with 30 in the list read 12/42.
    this.num_t.text = `${Lang.h0207}${owned}/${owned + arr.length}`
  }
}
