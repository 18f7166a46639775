/*
 * Drives the dyeing of guardian beasts. fresh_cview reads the chosen beast and colour tab from the
 * companion, then hands back a card, the tabs and a `page` builder, and fills the vessel. `colour`
 * picks the step by state: fill while the colour lacks dye, activate once it is full but still at
 * level 0, raise after that. The order of the beasts is fixed in init_view, while their records
 * are read from TempleProxy on every refresh.
 */
import { guardian_colour_add } from '#core/battle/power/sources/guardians'
import { retrv } from '#core/facade/proxies'
import { in_stock, item } from '#core/growth/cost'
import { as_ladder, type Feeding } from '#core/growth/curve'
import { by_steps } from '#core/growth/ladder'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { guardian_picture } from '#core/tools/guardian_look'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { out_of } from '#ui/cells/amounts'
import { GSSRender } from '#ui/cells/GSSRender'
import { after } from '#wardrobe/common/after'
import type { GrowthPage } from '#wardrobe/common/GrowthPageUI'
import { looks_dot } from '../state/guardians/Dots'
import { beast_colour, beast_row, COLOURS, type Colour, dyes_for } from '../state/guardians/lines'
import type { GuardRecord } from '../state/guardians/records'
import { beast_card, in_order } from './choices'
import skin from './GuardColorScreen.skin.xml'

const temple = () => retrv('TempleProxy')

/** Where she dyes her guardian beasts: each of their three colours is filled, activated, raised and worn. */
export class GuardColorScreen extends view(skin)<{ id?: number } | undefined> {
  /** In the order in which they stood when she came. */
  private beasts: number[] = []

  /**
   * May be undefined, as the index may point at no beast or the beast have no record. Whoever uses
   * it has to allow for that.
   */
  private get current(): GuardRecord | undefined {
    return temple().guard_infos[this.beasts[this.companion.select_list.selectedIndex] ?? 0]
  }

  override init_view(): void {
    const { companion, title_ui } = this
    this.beasts = in_order((id) => dyes_for(id).length)
    companion.select_list.renderer = GSSRender
    companion.on_tab = () => this.fresh_cview()
    title_ui.add_sm_btn(sm_type.guardian_color)
    this.oz_evter(title_ui.back_b, 'touchTap', () => router.check_screen('GuardJSScreen', { toid: this.current?.id }))
    this.oz_evter(companion.select_list, 'itemTap', () => this.fresh_cview())
    this.fresh_list()
    // The list has its data by now, so the index has something to point at. A missing or unknown
    // id gives -1, which becomes 0, the first beast.
    companion.select_list.selectedIndex = Math.max(0, this.beasts.indexOf(Number(this.adata?.id)))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.fresh_list()
    const { current, companion } = this
    const beast = current && beast_row(current.id)
    if (!current || !beast) return
    const { id, level, is_use } = current
    const colour = COLOURS[companion.tab] ?? 1
    // `is_use` names the one colour worn. The button for it appears from level 1 on, and sends 0
    // to take the colour off or the colour's number to put it on.
    const worn = is_use === colour
    companion.set_data({
      name: beast.name,
      level: `${Lang.dji}${level} · ${Lang.zizhi}${beast.Talent2}`,
      picture: guardian_picture({ id, colour }),
      locked: false,
      assist: current[`color_lv${colour}`]
        ? {
            on: worn,
            label: worn ? Lang.guard48[4] : Lang.guard48[1],
            request: { t: OZ_NETS.CS_GUARD_CR_XX, id, use_skin: worn ? 0 : colour },
          }
        : undefined,
      tabs: COLOURS.map((each, type) => ({ txt: Lang.guard51[type], type, ts: Tools.get_tishi(looks_dot(id, each)) })),
      // Builds the page for the tab it is given, but with the record of this refresh. After a
      // change in the record fresh_cview must run again.
      page: (tab) => this.colour(current, COLOURS[tab] ?? 1),
    })
    this.fresh_vessel(current, colour)
  }

  private fresh_list(): void {
    const { select_list } = this.companion
    // Kept and put back around the new data, so a refresh stays on her beast. This holds because
    // `beasts` is not sorted again.
    const { selectedIndex } = select_list
    select_list.data = this.beasts.map(beast_card)
    select_list.selectedIndex = selectedIndex
  }

  /**
   * The vessel measures dye until the colour has a level, and the level from then on. At level 0
   * with 30 of 120 it is filled to 0.25; at level 4 with a top of 10, to 0.4.
   */
  private fresh_vessel(beast: GuardRecord, color: Colour): void {
    const { curve, exp } = beast_colour(beast, color)
    const level = beast[`color_lv${color}`]
    const full = curve.total(1)
    this.vessel.fresh_show({
      color,
      per: level ? level / curve.top : exp / full,
      text: level ? `${level}/${curve.top}` : out_of(exp, full),
    })
  }

  private colour(beast: GuardRecord, type: Colour): GrowthPage {
    const { id } = beast
    const filling = beast_colour(beast, type)
    const level = beast[`color_lv${type}`]
    const adds = (at: number) => guardian_colour_add(type, at)
    // At level 0 the page shows what level 1 would add. The step depends on the dye: with 90 of
    // 120 it is `fill`, with 120 it is `activate`.
    if (!level)
      return {
        adds: [{ title: Lang.swing06[0], now: adds(1) }],
        note: Lang.guard47,
        step: filling.exp < filling.curve.total(1) ? this.fill(id, type, filling) : activate(id, type),
      }
    const ladder = as_ladder(filling)
    return {
      adds: [{ title: Lang.guard_both, now: adds(level), next: after(ladder, level, adds) }],
      step: {
        ladder,
        level,
        label: Lang.xinwu008,
        short: Lang.guard49[3],
        top: Lang.guard12,
        // Opens the choice of a level, up to c_max. The request below asks for the level it is
        // given without that popup.
        pick: (c_max) => Tools.pop_view('GuardColorSJConfirmAlert', { id, type, level, exp: filling.exp, c_max }),
        request: (target) => ({ t: OZ_NETS.CS_GUARD_CR_SJ, id, type, level: target }),
      },
    }
  }

  /** Takes as many dyes as she has, until the colour is full. */
  private fill(id: number, type: Colour, { curve, feeds, exp }: Feeding): NonNullable<GrowthPage['step']> {
    const [dye] = feeds
    // With 50 missing and dyes worth 20, `most` is 3. Two in stock make num 2, nine make it 3, and
    // none still make it 1, so that the step has a price to show. Just the first kind of feed is
    // used.
    const missing = curve.total(1) - exp
    const most = dye ? Math.ceil(missing / dye.exp) : 0
    const num = dye ? Math.max(1, Math.min(most, in_stock(item(dye.id, 0)))) : 0
    const request = () => ({ t: OZ_NETS.CS_GUARD_CR_SJ, id, type, level: 1 })
    // The amount named is capped at what is missing: three dyes of 20 read as 50, not 60. The
    // number of dyes appears in the question alone; the request doesn't carry it. Without a dye
    // nothing is asked.
    const ask = () =>
      dye &&
      Tools.ask_first(
        Tools.format(
          Lang.guard50,
          Tools.get_item_name(item(dye.id, 0).type, dye.id),
          num,
          Lang.guard51[type - 1],
          Math.min(num * dye.exp, missing),
        ),
        request(),
      )
    return {
      ladder: by_steps(1, () => (dye ? [item(dye.id, num)] : [])),
      level: 0,
      label: Lang.guard48[3],
      short: Lang.guard49[3],
      counted: false,
      pick: ask,
      request,
    }
  }
}

/**
 * Turns on a colour that is full but still at level 0; `colour` leads here in no other case.
 * Though declared below the class, it can be used there because it is first read when a page is
 * built, after the module has loaded.
 */
const activate = (id: number, type: Colour): NonNullable<GrowthPage['step']> => ({
  ladder: by_steps(1, () => ''),
  level: 0,
  label: Lang.guard48[0],
  request: () => ({ t: OZ_NETS.CS_GUARD_CR_JH, id, type }),
})
