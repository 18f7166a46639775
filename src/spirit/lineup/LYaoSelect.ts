/*
 * Lists her spirits for one of three purposes, which is settled when the alert opens and decides
 * what a tap does. For the lineup, taps change a draft that is sent on confirming; the other two
 * leave for another screen with the tapped id. `fresh_cview` rebuilds the list from the kept query
 * and the draft, and so it can be called at any time after a change.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON, OZ_MARK } from '#core/names/common'
import { lingyao_team } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import type { Chosen, Query } from '#hero/common/SearchBarUI'
import { CATCHING_GUIDE } from '#spirit/state/catch_rules'
import { Draft, half } from '#spirit/state/draft'
import type { ElfListEntry } from '#spirit/state/lists'
import { SPIRIT_PLACES } from '#spirit/state/record'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { LYaoRender } from '../common/LYaoRender'
import { search_spirits, spirits_found } from '../common/search'
import skin from './LYaoSelect.skin.xml'

export enum picking {
  browse = 0,
  lineup = 1,
  rebirth = 2,
}

/**
 * Shared with the rows of the main lineup, so that a spirit opens the same way from both.
 */
export const open_spirit = (id: number): void => Tools.scene_change('LYaoTrainScreen', id)

/** All her spirits: to look at one, to pick those of the main lineup, or one for a rebirth. */
export class LYaoSelect extends popup(skin)<{ type?: picking } | undefined> {
  static override readonly oz_support = () => ['api.ELFLIMITBUY', `data.${OZ_NETS.CS_LINGYAO_INFO}`]

  private readonly purpose = this.adata?.type ?? picking.browse
  private readonly picks = this.purpose === picking.lineup
  /**
   * Made for each purpose, but changed by taps for the lineup alone. So the question on closing
   * does not come up when she just looks.
   */
  private readonly draft = new Draft({ lineup: lingyao_team.default }, half.spirits)
  private query: Query = {}

  override init_view_by_type(): void {
    const { list } = this.lingyao_list
    if (this.purpose !== picking.browse) this.alert_title_t.text = Lang.lyao_mix_defalut_txt
    this.quere_b.visible = this.picks
    list.renderer = LYaoRender
    this.oz_evter(list, 'itemTap', ({ item }: ListEvent<ElfListEntry>) => item && this.tapped(item.id))
    this.oz_evter(this.quere_b, 'touchTap', this.confirm)
    this.oz_evter(this.add_b, 'touchTap', offer_places)
    search_spirits(this.search_ui, (query) => {
      // The query is kept because later redraws, after a tap for instance, have to filter in the
      // same way. A new search starts at page 1.
      this.query = query
      this.fresh_cview()
      this.lingyao_list.turn_to(1)
    })
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const lyproxy = retrv('LingYaoProxy')
    const members = this.picks ? this.draft.members : []
    // Gives 1 for the spirit caught last while the catching guide runs, else 0. The sort thus
    // moves that one to the front and leaves the others in their order.
    const named = ({ id }: ElfListEntry) => Number(OZ_MARK.IN_GUIDE === CATCHING_GUIDE && id === lyproxy.last_get_lyid)
    const found = spirits_found(this.query, this.picks ? { zzhan: 1 } : {}).sort(
      (one, other) => named(other) - named(one),
    )
    // `num` is the place in the lineup from 1 on: with members [7, 3], spirit 3 gets 2. One that
    // is not a member gets -1 + 1 = 0.
    this.lingyao_list.set_data(
      found.map((entry) => ({ ...entry, xz: members.includes(entry.id), num: members.indexOf(entry.id) + 1 })),
    )
    // Places that she has bought are added to the basic limit.
    const places = `${lyproxy.get_all_lingyao_num()}/${OZ_COMMON.MAX_LINGYAOS + lyproxy.get_extend_ly_num()}`
    this.have_t.textFlow = [{ text: `${Lang.ly014}：` }, { text: places, style: { textColor: colors.green } }]
  }

  override fresh_shaixuan(chosen: Chosen): void {
    this.search_ui.fresh_shaixuan(chosen)
  }

  /**
   * Closing loses the draft, so changed picks are asked about first.
   */
  override close_self(): void {
    if (this.draft.changed) Tools.ask_first(Lang.h0085, () => super.close_self())
    else super.close_self()
  }

  private tapped(id: number): void {
    if (this.purpose === picking.browse) open_spirit(id)
    else if (this.purpose === picking.rebirth) {
      // The alert closes before the rebirth screen is handed the id.
      this.close_self()
      Tools.fresh_view({ id }, 'HeroBornScreen')
    } else {
      // A refusal leaves the draft as it was and is told to her; the list is redrawn in both
      // cases.
      const refusal = this.draft.refusal(id)
      if (refusal) Tools.float(refusal)
      else this.draft.toggle(id)
      this.fresh_cview()
    }
  }

  private confirm(): void {
    // Unchanged picks need no request, so the alert just closes.
    if (this.draft.changed) retrv('LingYaoProxy').check_team(lingyao_team.default, this.draft.members)
    else this.close_self()
  }
}

function offer_places(): void {
  // Rows up to `elf_extend_num` are bought already. With 2 bought of ids 1 to 5, rows 3, 4 and 5
  // are left: row 3 is offered, and the text says that 3 remain. This counts on the table being in
  // order of id.
  const left = ApiTool.getAPI('ELFLIMITBUY').filter(({ id }) => id > retrv('LingYaoProxy').elf_extend_num)
  const [next] = left
  if (!next) {
    Tools.float(Lang.zhuoyao003)
    return
  }
  const price = Tools.get_cost(next.cost)
  const thing = Tools.get_item_name(price.type, price.id)
  const text = Tools.format(Lang.zhuoyao002, price.num, thing, next.add, left.length)
  Tools.ask_to_pay(
    [price],
    Tools.setKeywordColor2(text, [colors.red]),
    { t: OZ_NETS.CS_XIWEI, type: SPIRIT_PLACES, palace_id: 0 },
    { setquxiao: Lang.yhy011 },
  )
}
