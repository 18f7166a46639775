/*
 * Previews what an event gives, with the suit on the first tab and the looks on the second. Both
 * are filled once from the awards passed in, and turn() then only switches which one is present.
 */
import { AppConfig } from '#core/config/AppConfig'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { LostLookRender } from '../looks/LostLookRender'
import { look_row } from '../state/looks'
import skin from './ActyZQAwardAlert.skin.xml'
import { SuitUI, suit_of } from './SuitUI'

interface Prizes {
  title: string
  tab: readonly string[]
  /** The tab shown first: 2 has the looks. */
  type?: number
  /** By kind: the ids of the clothes joined by "_", and one avatar, frame or bubble. */
  awards: Readonly<Partial<Record<itemtype, Id>>>
}

const LOOKS = [itemtype.HICON, itemtype.TXK, itemtype.QPK]
/** Only there the way to them is told. */
const HOME = 'ActyZQMainScreen'

/**
 * The second text is set into the first, and its keyword is coloured red before the alert opens.
 */
function tell_way(): void {
  const text = Tools.format(Lang.zq_award_tip01, Lang.zq_award_tip02)
  Tools.pop_view('AlertView', { param: Tools.setKeywordColor2(text, [colors.red]) })
}

/** The suit and the looks that an event gives. */
export class ActyZQAwardAlert extends popup(skin)<Prizes> {
  static override readonly oz_support = () => [...SuitUI.NEEDS, 'api.TXNAME']

  override init_view_by_type(): void {
    const { title, tab, type = 1, awards } = this.adata
    // "1002_2002" becomes two pieces. A missing entry becomes an empty string, whose single empty
    // part the filter removes, so no piece with id 0 appears.
    const clothes = String(awards[itemtype.CLOTH] ?? '')
      .split('_')
      .filter(Boolean)
    const pieces = clothes.map((id) => ({ type: itemtype.CLOTH, id: Number(id), num: 1 }))
    this.alert_title_t.text = title
    this.name_t.text = suit_of(pieces)?.suit_name ?? ''
    this.suit.set_data(pieces)
    this.looks.renderer = LostLookRender
    // A kind without a row adds nothing, so the list has no gaps.
    this.looks.data = LOOKS.flatMap((kind) => look_row(awards[kind]) ?? [])
    this.way_b.present = AppConfig.CURR_SCENE_ID === HOME
    this.oz_evter(this.way_b, 'touchTap', tell_way)
    this.tab_ui.set_list({ data: tab.map((txt, place) => ({ type: place, txt })) }, this.turn, this)
    // Type counts from 1 and tabs from 0: type 2 opens the second tab.
    this.tab_ui.selectedIndex = type - 1
    // Called once by hand so that one of the two parts is hidden from the start.
    this.turn()
  }

  private turn(): void {
    this.clothes_g.present = !this.tab_ui.selectedIndex
    this.looks.present = !!this.tab_ui.selectedIndex
  }
}
