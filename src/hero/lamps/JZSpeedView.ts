/*
 * Lets the lighting order of a hero's lamps be rearranged and sends it once it is confirmed. The
 * chosen hero's lamps are copied from the record into `_dp_arr`, and moves from the rows come back
 * through `fresh_cview` and change that copy. `confirm` compares the copy with the record and
 * sends the ids if they differ. Choosing another hero fills the copy anew, so unconfirmed moves
 * are dropped.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type HeroCardData, TeamHeroRender } from '#hero/common/TeamHeroRender'
import { lamp_kind } from '#hero/state/awakening/lamp_rules'
import type { HeroRecord } from '#hero/state/record'
import { popup } from '#ui/base/view'
import { EmptyUI } from '#ui/text/EmptyUI'
import { colors } from '#ui/theme/colors'
import { JZSpeedRender } from './JZSpeedRender'
import skin from './JZSpeedView.skin.xml'
import type { LampRowData } from './lamp'

const MAIN = 1
const FIGHTING = 'helpFight_png'

/** In which order a hero lights its lamps. Nothing changes before it is confirmed. */
export class JZSpeedView extends popup(skin) {
  static override readonly oz_support = () => ['api.HERORAPT']

  private _dp_arr: (LampRowData & { tot: number })[] = []

  override init_view_by_type(): void {
    this.hero_list.renderer = TeamHeroRender
    this.lamp_list.renderer = JZSpeedRender
    this.hero_list.data = this.heroes().map((hero): HeroRecord & HeroCardData => ({
      ...hero,
      notype: true,
      hideLv: true,
      ...(retrv('HeroProxy').check_in_team(hero.id) && { stateres: FIGHTING }),
    }))
    // A hero must be selected before the first `fresh_cview`, because `hero` is looked up through
    // the selected item.
    this.hero_list.selectedIndex = 0
    // The arrow keeps the event from arriving as `move`, which would be taken for a lamp's move.
    this.oz_evter(this.hero_list, 'change', () => this.fresh_cview())
    this.oz_evter(this.qr_b, 'touchTap', this.confirm)
    this.oz_evter(this.qx_b, 'touchTap', () => this.close_self())
    this.oz_evter(this.sming_b, 'touchTap', () => {
      const flow = Tools.setKeywordColor2(Lang.scfy049, [colors.mint, colors.rose, colors.gold])
      Tools.show_tip(this.sming_b, { type: 'text', flow, width: 424, size: 24 })
    })
    this.fresh_cview()
  }

  /** It would lose an order that is not saved yet. */
  readonly by_name = true

  /** Without a body the shown hero's lamps are read anew; with one, a lamp moves. */
  override fresh_cview(move?: { order: number; new_order: number }): void {
    const { hero } = this
    if (!move) {
      const lamps = hero?.rapt ?? []
      this._dp_arr = lamps.flatMap((info) => {
        const kind = lamp_kind(info.rapt_id)
        return kind ? { ...kind, info, tot: lamps.length } : []
      })
    } else if (move.new_order >= 1 && move.new_order <= this._dp_arr.length) {
      // Places count from 1 and indexes from 0. Moving place 3 to 2 in A, B, C takes C from index
      // 2 and puts it in at index 1, which gives A, C, B.
      const [lamp] = this._dp_arr.splice(move.order - 1, 1)
      if (lamp) this._dp_arr.splice(move.new_order - 1, 0, lamp)
    }
    // The list gets its own array, so a later splice does not alter what it holds.
    this.lamp_list.data = [...this._dp_arr]
    EmptyUI.check_no_tip(this.order_g, this._dp_arr.length ? null : { lang: Lang.wqjy21 })
  }

  private get hero(): HeroRecord | undefined {
    // The list items are copies made when the view opened, so the record is looked up by id to get
    // its present lamps.
    return retrv('HeroProxy').heroes[(this.hero_list.selectedItem as HeroRecord | undefined)?.id ?? 0]
  }

  /** The main lineup, led by the hero who is trained. */
  private heroes(): HeroRecord[] {
    const current = retrv('HeroProxy').get_chero_info()
    // The set keeps the first occurrence: with 7 in training and a team of 3, 7, 9 the order is 7,
    // 3, 9. Ids without a record fall out in the next step.
    const ids = new Set([...(current ? [current.id] : []), ...retrv('HeroProxy').get_team(MAIN)])
    return [...ids].flatMap((id) => retrv('HeroProxy').heroes[id] ?? [])
  }

  private confirm(): void {
    const { hero } = this
    const order = this._dp_arr.map(({ id }) => id).join('|')
    // An unchanged order, or no hero at all, closes the view without a request.
    if (!hero || order === hero.rapt.map(({ rapt_id }) => rapt_id).join('|')) this.close_self()
    else Tools.cs_data({ t: OZ_NETS.CS_510_SORT, mid: hero.mid, rapt_sort: order })
  }
}
