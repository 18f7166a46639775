/*
 * The anniversary's entrance: it shows the event's head and figure, the daily gift, the claims of
 * the days and the ways to the other screens. `init_view` sets up what stays, namely the figure,
 * the renderer and the buttons, and then calls `fresh_cview`, which redraws whatever depends on
 * the proxies. The buttons only send requests; no state is changed here, so what they bring shows
 * at the next refresh.
 */
import { draw_head } from '#activity/common/head'
import { task_in } from '#activity/common/times'
import { has_begun, is_running } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { any_ready, is_ready } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import type { Claimable } from '#ui/awards/ClaimRender'
import { view } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { write_upright } from '#ui/text/upright'
import { paid_day } from '../common/paid_days'
import { type ShowcaseEntry, ShowcaseEntryRender } from '../common/ShowcaseEntryRender'
import type { AnniversaryPlace } from '../state/anniversary/ZNQ3Proxy'
import skin from './ZNQMainScreen.skin.xml'

/**
 * The suit_id of the one suit that the figure wears here.
 */
const SUIT = 350
/** What is left of the stage's height beside her. */
const AROUND = 620

const anniversary = () => retrv('ZNQ3Proxy')

/** The anniversary. */
export class ZNQMainScreen extends view(skin)<void> {
  static override readonly S_NAME = 'ZNQMainScreen'
  static override readonly oz_support = () => [
    'api.ZNQZNXL',
    'api.ACTY146_LIBAO',
    'api.CLOTH_SUIT_CONFIG',
    `data.${OZ_NETS.CS_ZNQ_MAIN}`,
  ]

  override screen_all = true

  override init_view(): void {
    write_upright(this.name_t, Lang.znq_slip)
    this.oz_fit((height) => this.suit.stand(height - AROUND))
    // With a single suit there is nothing to move on to, so `moved` does nothing.
    this.suit.set_data({ suits: [SUIT], index: 0, moved: () => {} })
    this.entries.renderer = ShowcaseEntryRender
    this.oz_evter(this.gift_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_ZNQ_MAIN_LQ }))
    this.oz_evter(this.all_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_ZNQ_XL_YJLQ }))
    this.oz_evter(this.back_b, 'touchTap', () => router.check_screen('ActyScreen'))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { pass, day, daily_award } = anniversary()
    const { run } = this
    draw_head(this, run)
    this.entries.data = this.ways()
    this.day_t.text = Tools.format(Lang.hd003[0], Tools.num2chinese2(day))
    // The gift can be taken only while the event runs; without a run the button is hidden.
    this.gift_b.visible = !!run && is_running(run)
    // `daily_award` is true while the gift still waits: label, colour and red dot all follow it.
    this.gift_b.label = daily_award ? Lang.znq_gift : Lang.tylistbtn1[2]
    oz_grayfy(this.gift_b, daily_award)
    set_tishi(this.gift_b, daily_award)
    // The button for claiming everything is lit as soon as one row of `pass` can be claimed, even
    // if the list below doesn't show that row.
    oz_grayfy(this.all_b, any_ready(pass))
    this.claims.set_data(this.awards())
  }

  private get run() {
    return retrv('Acty2Proxy').get_acty(OZ_COMMON.ZNQ)
  }

  /** Those of this day and the days before, and of the next. */
  private awards(): Claimable[] {
    const { pass, day, paytotal } = anniversary()
    // On day 5, the rows of days 5 and 6 are kept and day 7 is left out. A row of day 3 stays if
    // it can still be claimed or isn't done yet, and goes once it is done with nothing to claim.
    const near = pass.filter((row) => row.day <= day + 1 && (row.day >= day || is_ready(row) || !row.done))
    return near.map((row) => {
      const claim = { t: OZ_NETS.CS_ZNQ_AWARD_RECEIVE, act_id: row.id }
      // `paid_day` makes the row's claim from today's number and the sum paid, and `task_in` then
      // sets it against the run of the event.
      return task_in(this.run, paid_day(row, day, paytotal, claim), { late: true })
    })
  }

  private ways(): ShowcaseEntry[] {
    const { shop, review } = Lang.znq_entries
    // The name serves both as the key of the label and as the key of the "new" mark. The view
    // opened must call `see` with the same name, as the draw screen does with 'draw'.
    const place = (name: AnniversaryPlace, thing: string, enter: () => void): ShowcaseEntry => ({
      label: Lang.znq_entries[name],
      thing,
      ts: anniversary().is_new(name),
      enter,
    })
    // The shop has no mark of its own. The review is marked once the event has begun and for as
    // long as `review_isget` is false.
    return [
      place('draw', 'ticket', () => Tools.scene_change('ZNQLQScreen')),
      place('suits', 'gown', () => Tools.scene_change('ZBFChangScreen')),
      { label: shop, thing: 'pouch', enter: () => Tools.scene_change('ZNQShopScreen') },
      place('theme', 'screen', () => Tools.pop_view('ZNQXDBYAlert')),
      place('showcase', 'papercut', () => Tools.pop_view('ZNQXDYLAlert')),
      {
        label: review,
        thing: 'book',
        ts: !!this.run && has_begun(this.run) && !anniversary().review_isget,
        enter: () => Tools.enter_by({ t: OZ_NETS.CS_ZNQ_REVIEW }),
      },
    ]
  }
}
