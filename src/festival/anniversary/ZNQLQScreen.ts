/*
 * Fills the common showcase screen with the anniversary's draw: two great prizes on show, the
 * entries beside them, and the draw bar with its cost, counts and pity. The methods mostly hand
 * data to the base class, which decides when to ask for it. What changes with play, such as the
 * prizes won and the draws left until the sure one, is read from the anniversary's proxy, while
 * names and prize rows come from the tables.
 */
import type { ActyTimeItem } from '#activity/state/entry'
import { is_running } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Draws } from '#ui/draws/DrawBarUI'
import type { ShowcaseEntry } from '../common/ShowcaseEntryRender'
import { type Exhibit, ShowcaseScreen } from '../common/ShowcaseScreen'
import { DRAWS, has_real_prize, SURE } from '../state/anniversary/pool'

/** The two greatest prizes. */
const BEAST = 10
const SUIT = 350

/**
 * A function, not a constant, so the proxy is looked up at the time of use and not while the
 * module loads.
 */
const anniversary = () => retrv('ZNQ3Proxy')

/** The draw of the anniversary. */
export class ZNQLQScreen extends ShowcaseScreen<void> {
  static override readonly S_NAME = 'ZNQLQScreen'
  static override readonly oz_support = () => [
    ...['ZNQAWARD', 'ZNQVIP', 'ZXSYEQUIP', 'GUARD', 'CLOTH_SUIT_CONFIG'].map((table) => `api.${table}`),
    `data.${OZ_NETS.CS_ZNQ_MAIN_PICK}`,
  ]

  protected readonly place = 'scene-street_jpg?time:night'

  override init_view(): void {
    super.init_view()
    anniversary().see('draw')
  }

  protected get run(): ActyTimeItem | undefined {
    return retrv('Acty2Proxy').get_acty(OZ_COMMON.ZNQ)
  }

  /**
   * The suit is shown by its `suit` id and the beast by a picture. `show_details` tells them apart
   * by `id`, so the ids here have to match the ones it compares. A missing table row leaves the
   * name empty.
   */
  protected exhibits(): Exhibit[] {
    const beast = ApiTool.getAPINode('GUARD', { id: BEAST })
    const suit = ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id: SUIT })
    return [
      { id: SUIT, suit: SUIT, name: suit?.suit_name ?? '', kind: Lang.znq_kinds[0] },
      { id: BEAST, picture: `guard${BEAST}_png`, name: beast?.name ?? '', kind: Lang.znq_kinds[1] },
    ]
  }

  protected entries_shown(): ShowcaseEntry[] {
    const { onceAward } = anniversary()
    return [
      { label: Lang.blood_entries.pool, thing: 'dice', own: true, enter: () => Tools.pop_view('ActyZNQLQSMing') },
      { label: Lang.znq_entries.details, thing: 'mirror', own: true, enter: () => this.show_details() },
      { label: Lang.blood_entries.bag, thing: 'pouch', enter: () => this.open_bag() },
      {
        label: Lang.znq_entries.address,
        thing: 'letter',
        // The address alert opens only if a won prize is one that is sent; otherwise a floating
        // text says so. The request of type 1 goes with the opening, while the alert itself saves
        // with type 2.
        enter: () =>
          has_real_prize(onceAward)
            ? Tools.pop_view('ZNQAdressAlert', { net: [{ t: OZ_NETS.CS_ZNQ_ADRESS, type: 1 }] })
            : Tools.float(Lang.znqad03),
      },
    ]
  }

  protected lines(): readonly string[] {
    return Lang.znq_words
  }

  protected token(): string {
    return `${itemtype.ITEM}|${OZ_ITEM.znq_lq}`
  }

  protected note(): string {
    return Lang.znq_box_note
  }

  protected draws(): Draws {
    // No run at all counts as not running, so the bar is closed.
    const running = !!this.run && is_running(this.run)
    return {
      cost: item(OZ_ITEM.znq_lq, 1),
      counts: DRAWS,
      pity: { left: anniversary().baodi_num, every: SURE, text: Lang.znq_sure },
      closed: !running,
      // Takes the number of draws and returns the handler for that button. `running` is fixed when
      // the bar's data is built, so `closed` and the handlers agree with each other.
      draw: (num) => () => (running ? Tools.cs_data({ t: OZ_NETS.CS_ZNQ_PICK, num }) : Tools.float(Lang.znq00022)),
      // Leads to the ways of getting tokens, for when she has too few.
      short: () => Tools.pop_view('GetWayView', { type: itemtype.ITEM, id: OZ_ITEM.znq_lq }),
    }
  }

  protected tell_rules(): void {
    Tools.pop_view('ZNQSHMing')
  }

  protected leave(): void {
    Tools.scene_change('ZNQMainScreen')
  }

  private show_details(): void {
    const suit = ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id: SUIT })
    // Whatever exhibit is not the beast, or none, counts as the suit, which opens only if its
    // table row was found.
    if (this.exhibit?.id === BEAST) Tools.pop_view('GuardXQView', { id: BEAST })
    else if (suit) Tools.pop_view('ClothYLAlert', suit)
  }

  private open_bag(): void {
    const rows = ApiTool.getAPINodes('ZNQAWARD', { act_id: OZ_COMMON.ZNQ }) ?? []
    // Starts from the table and keeps the rows she has won, so the order is the table's and a
    // prize id that occurs twice in `onceAward` still gives one row.
    const won = rows.filter(({ id }) => anniversary().onceAward.includes(id))
    // The bag wants ids of things, not of prize rows, so the first award of a row stands for it; a
    // row without awards gives 0.
    const get_arr = won.map(({ awards }) => Tools.get_award(awards, '#', '|')[0]?.id ?? 0)
    Tools.scene_change('ZXSYPackageScreen', {
      act_id: OZ_COMMON.ZNQ,
      get_arr,
      owned_first: true,
      by_number: true,
      tips: Lang.blood_bag_tip,
      nosm: true,
    })
  }
}
