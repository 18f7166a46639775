/*
 * Lets a guild look through badges and frames and put one on. The parameter decides the outcome: a
 * new guild's choice is only noted in UnionProxy, while a guild of her own pays for it through a
 * request. Opening a tab or tapping a row leads to choose, which rebuilds the list and then has
 * tell_chosen write price, time left and button. What is worn or owned is worked out afresh from
 * UnionProxy each time.
 */
import { retrv } from '#core/facade/proxies'
import { gold } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { state_changed } from '#core/views/changed'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { BADGES, type BadgeRow, badge_price, FRAMES, owned_until } from '../state/badges'
import { LEADER } from '../state/offices'
import skin from './UnionHuiZhangAlert.skin.xml'
import { type BadgeChoice, UnionHuiZhangRender } from './UnionHuiZhangRender'

const union = () => retrv('UnionProxy')

/** A guild that she is about to found, or her own, whose leader alone decides. */
type BadgeOwner = 'new guild' | 'own guild'

/** What a guild wears: a badge, and around it a frame. */
export class UnionHuiZhangAlert extends popup(skin)<BadgeOwner> {
  static override readonly oz_support = () => ['api.GONGHUIHUIZHANG']

  /**
   * Kept so that a refresh can draw the same choice again with new state; undefined until a first
   * row is chosen.
   */
  private chosen: BadgeRow | undefined

  override init_view_by_type(): void {
    // A new guild gets no tab for frames. The order matters, since open_tab takes the second tab
    // to be frames.
    const kinds = this.adata === 'new guild' ? [BADGES] : [BADGES, FRAMES]
    this.tab_ui.set_list({ data: kinds.map((type) => ({ type, txt: Lang.uniontx01[type - 1] })) }, () =>
      this.open_tab(),
    )
    this.tab_ui.selectedIndex = 0
    this.paged.list.renderer = UnionHuiZhangRender
    this.oz_evter(this.paged.list, 'itemTap', ({ item }: ListEvent<BadgeChoice>) => this.choose(item?.row))
    this.oz_evter(this.pick_b, 'touchTap', this.put_on)
    // The time left runs down while nothing else changes, so the text is written again every
    // second.
    this.oz_interval(this.tell_chosen, this, 1000)
    this.open_tab()
  }

  override fresh_cview(): void {
    this.choose(this.chosen)
  }

  private open_tab(): void {
    const kind = this.tab_ui.selectedIndex === 1 ? FRAMES : BADGES
    const rows = this.rows_of(kind)
    // choose also fills the list, which is why turning to the first page comes after it.
    this.choose(rows.find(is_worn) ?? rows[0])
    this.paged.turn_to(1)
  }

  /** What the guild wears comes first, then what it may wear. A new guild has nothing yet that ends. */
  private rows_of(kind: number): BadgeRow[] {
    const rows = ApiTool.getAPINodes('GONGHUIHUIZHANG', { type: kind }) ?? []
    if (this.adata === 'new guild') return rows.filter(({ limit_time }) => !limit_time)
    // If 9 is worn, 5 owned and 3 neither, the order is 9, 5, 3. Rows of equal standing go by id.
    const order = (row: BadgeRow): number => (is_worn(row) ? 0 : is_owned(row) ? 1 : 2)
    return rows.toSorted((a, b) => order(a) - order(b) || a.id - b.id)
  }

  private choose(chosen: BadgeRow | undefined): void {
    // With nothing to choose, the earlier choice and its list stay.
    if (!chosen) return
    this.chosen = chosen
    const badge = union().cur_huizhang
    const choices = this.rows_of(chosen.type).map(
      (row): BadgeChoice => ({
        row,
        badge,
        owned: is_owned(row),
        chosen: row.id === chosen.id,
      }),
    )
    this.paged.set_data(choices)
    this.tell_chosen()
  }

  /** Its price, or how long the guild still has it. */
  private tell_chosen(): void {
    const { chosen } = this
    if (!chosen) return
    // A limit_time of 0 marks a look that does not end. With an end at 1600 and s_time 1000, left
    // is 600; with no known end the two s_time cancel out and the whole limit_time is shown.
    const { limit_time } = chosen
    // Of what it wears the server may not say since when.
    const left = (owned_until(chosen, union()) ?? Tools.s_time + limit_time) - Tools.s_time
    const price = this.adata === 'new guild' ? 0 : badge_price(chosen)
    const owned = is_owned(chosen)
    const worn = this.wears(chosen)
    // put_on tests both conditions again for itself and does not lean on the button's look.
    this.pick_b.dimmed = !owned || worn
    this.pick_b.label = worn ? Lang.guild_worn : Lang.guild_wear
    if (!owned) this.chosen_t.text = Lang.jz262
    else if (limit_time) this.chosen_t.text = Tools.format(Lang.jz263, Tools.format_time3(Math.max(0, left)))
    else this.chosen_t.text = price && !worn ? `${Lang.buycost} ${amount_text(price)}${Lang.guild_gold}` : ''
  }

  /** What her guild wears costs nothing more. A new guild wears nothing yet. */
  private wears(row: BadgeRow): boolean {
    return this.adata === 'own guild' && is_worn(row)
  }

  private put_on(): void {
    const { chosen } = this
    if (!chosen || this.wears(chosen)) return
    if (!is_owned(chosen)) Tools.float(Lang.jz262)
    else if (this.adata === 'new guild') {
      // No request is sent here. The choice waits in UnionProxy, and state_changed lets other
      // views take it up before the popup closes.
      union().cur_huizhang = chosen.id
      state_changed()
      this.close_self()
    } else if (union().my_zhiwu !== LEADER) Tools.float(Lang.jz061)
    else {
      const { id } = chosen
      // Badge and frame differ in message and in the name of the id field, so the type of the row
      // must decide both.
      const request =
        chosen.type === FRAMES
          ? ({ t: OZ_NETS.CS_UNION_FRAME, frame_id: id } as const)
          : ({ t: OZ_NETS.CS_UNION_LOG, logo: id } as const)
      const price = badge_price(chosen)
      // The request is handed over with the price and the question instead of being sent from
      // here.
      Tools.ask_to_pay([gold(price)], Tools.format(Lang.jz020, price), request)
    }
  }
}

/**
 * Each type is compared with its own field, so frame 3 being worn does not make badge 3 look worn.
 * The methods above can use this constant because they run only after the module has loaded.
 */
const is_worn = ({ id, type }: BadgeRow): boolean => id === (type === FRAMES ? union().cur_txk : union().cur_huizhang)

/** What the guild wears it has. */
const is_owned = (row: BadgeRow): boolean => is_worn(row) || (owned_until(row, union()) ?? 0) > Tools.s_time
