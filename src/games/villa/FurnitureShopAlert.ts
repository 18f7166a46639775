/*
 * Sells furniture by kind and shows the themes under one more tab. On the start and on each turn
 * of the tabs fresh_cview decides by the tab's type which of the two is present, and fills that
 * one alone.
 */
import { retrv } from '#core/facade/proxies'
import { unit_type } from '#core/names/activity'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { popup } from '#ui/base/view'
import type { Ware } from '#ui/trade/exchange'
import { furniture, is_paper, piece_of } from '../state/villa/layout'
import { BYThemeRender } from './BYThemeRender'
import skin from './FurnitureShopAlert.skin.xml'
import { themes } from './themes'

const villa = () => retrv('BieYuanProxy')

/**
 * What she owns counts as bought, so the limit is on pieces owned: with a limit of 4 and 3 owned,
 * one more can be had. Paper is marked single.
 */
function ware_of({ id, furniture: sold, price, MaxAmount }: Row<'FURNITURE_SHOP'>): Ware {
  const piece = piece_of(sold)
  return {
    award: [furniture(sold)],
    cost: price,
    limit: MaxAmount,
    bought: villa().has_furn[sold] ?? 0,
    ...(piece && is_paper(piece) && { single: true, judge: 'server' }),
    ask: { t: OZ_NETS.CS_FURNITURE_BUY, id, num: 1 },
  }
}

/**
 * Height limit: a stage of 1100 leaves 670, one of 1280 would leave 850 and gets 760.
 */
const TALL = 760
/** What is left of the stage's height beside the wares. */
const AROUND = 430

/** The furniture shop. So many of each piece has a villa room for; behind the pieces stand the themes that they make. */
export class FurnitureShopAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () =>
    ['FURNITURE', 'FURNITURE_SHOP', 'FURNITURE_SUIT'].map((table) => `api.${table}`)

  override init_view_by_type(): void {
    const kinds = Lang.furshop02.map((txt: string, type: number) => ({ txt, type }))
    // The themes get the number after the last kind.
    const data = [...kinds, { txt: Lang.villa_themes, type: kinds.length }]
    this.tab_ui.set_list({ data, turns: [this.shop] }, this.fresh_cview, this)
    this.theme_list.renderer = BYThemeRender
    this.shop.height = this.themes.height = Math.min(TALL, this.height - AROUND)
    // Comes after the tabs are set, whose type it reads.
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const kind = Number(this.tab_ui.type)
    // Relies on diban being the last kind of furniture.
    const shows_themes = kind > unit_type.diban
    this.shop.present = !shows_themes
    this.themes.present = shows_themes
    if (shows_themes) this.theme_list.data = themes()
    else {
      const rows = ApiTool.getAPI('FURNITURE_SHOP').filter((row) => !kind || piece_of(row.furniture)?.type === kind)
      this.shop.set_data([{ rows: rows.map(ware_of) }])
    }
  }
}
