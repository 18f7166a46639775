/*
 * Shows the current hero's page with a row of heroes to pick from, a way to training and a way
 * back. The current hero is kept in HeroProxy, not here: init_view sets it, a tap in the row hands
 * another id to the proxy, and fresh_cview reads it again and redraws on notices. The proxy's
 * is_hougong says that the page was entered from the palace, and back_click clears it.
 */
import { build } from '#core/config/build'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NOTICE } from '#core/names/notices'
import { sm_type } from '#core/names/views'
import { router } from '#core/system/router'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { PAGE_ENTRIES } from '#hero/common/entries'
import { on_notices } from '#hero/common/on_notices'
import type { HeroRecord } from '#hero/state/record'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './HeroFunScreen.skin.xml'
import { HeroPickRender } from './HeroPickRender'
import { BY_RANK_AND_POWER } from './order'

/** Heroes are trained once this elite stage is reached. */
const FIRST_ELITE = 10_001
const HEAD = 100

/**
 * A hero outside the team gets no dot, whatever hint is stored for it.
 */
const has_dot = ({ id }: HeroRecord): boolean =>
  retrv('HeroProxy').check_in_team(id) && !!Tools.get_tishi(`bbu_battle_${id}`)

/** A hero's page. Entered from the palace it shows that hero alone, and leads back there. */
export class HeroFunScreen extends view(skin)<{ id?: Id } | undefined> {
  static override readonly music = 'fight'
  static override readonly oz_support = () => ['api.CSJX_SKILL', 'api.HERO_RELA_NUM', 'api.XUETONG']

  private heroes: HeroRecord[] = []

  private get can_train(): boolean {
    return !retrv('HeroProxy').is_hougong && retrv('GameProxy').jying_fb_stage >= FIRST_ELITE
  }

  override init_view(): void {
    const { hero_list } = this
    const hproxy = retrv('HeroProxy')
    // On coming back the id from the opening is passed over, so that a hero picked here in the
    // meantime stays the current one.
    const hero = hproxy.get_chero_info(this.comes_back ? undefined : this.adata?.id)
    if (hero) hproxy.set_chid(hero)
    // The order is taken once and reused by each refresh, so the heroes keep their places while
    // the page is open and a tapped itemIndex still finds the right record.
    this.heroes = hproxy.get_heroes_by_type('all', BY_RANK_AND_POWER)
    this.back_ui.add_sm_btn(sm_type.Valkyriebloodrelation)
    this.hero_s.visible = !hproxy.is_hougong
    this.tap_g.visible = this.can_train
    hero_list.renderer = HeroPickRender
    this.oz_evter(hero_list, 'itemTap', ({ itemIndex }: ListEvent) =>
      hproxy.check_hero_xmgl_by_id(this.heroes[itemIndex]?.id),
    )
    this.oz_evter(this.back_ui.back_b, 'touchTap', this.back_click)
    // Just tap_g is hidden above while training is closed, so the handler asks can_train again at
    // the tap.
    for (const part of [this.mn_rect, this.tap_g])
      this.oz_evter(part, 'touchTap', () => this.can_train && Tools.scene_change('HeroTrainScreen'))
    this.oz_mediator(
      on_notices({
        [OZ_NOTICE.NEW_XIAOHONGDIAN]: () => this.fresh_cview(),
        [OZ_NOTICE.UPDATE_ZN_GLDATAS]: () => this.fresh_cview(),
      }),
    )
    this.fresh_cview()
    // The list has its data from the refresh above, but scrolling waits until it has been shown.
    if (hero) hero_list.onceShown(() => hero_list.scrollTo(this.heroes.indexOf(hero)))
  }

  override fresh_cview(): void {
    const hero = retrv('HeroProxy').get_chero_info()
    if (!hero) return
    this.head.set_data(hero)
    this.entries.set_data(PAGE_ENTRIES, hero)
    this.add_ui.fresh_pop()
    set_tishi(this.tap_g, has_dot(hero))
    // The row gets copies with fields for drawing, which leaves the records untouched. The current
    // hero is matched by identity, so the proxy has to return the same object that the list holds.
    this.hero_list.data = this.heroes.map((each) => ({
      ...each,
      chicun: HEAD,
      fate_slt: each === hero,
      ts: has_dot(each),
    }))
  }

  private back_click(): void {
    const hproxy = retrv('HeroProxy')
    const { is_hougong, cur_hz_id } = hproxy
    const from = build.PREV_SCENE_ID
    const child = cur_hz_id && retrv('PalaceProxy').get_hz1_by_id(cur_hz_id)
    // Cleared before leaving, so that the next visit does not count as one from the palace. The
    // way back is decided by the value read above.
    hproxy.is_hougong = false
    // A known child leads back to its own screen, unless the previous scene was YXDQueen, which
    // then wins. From the palace without a child the way also goes to YXDQueen, and in the
    // remaining cases to the team.
    if (child && from !== 'YXDQueen' && (is_hougong || from === 'HzHudongScreen'))
      Tools.scene_change('HzHudongScreen', child)
    else if (is_hougong || from === 'YXDQueen') Tools.scene_change('YXDQueen')
    else router.check_screen('TeamScreen')
  }
}
