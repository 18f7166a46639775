import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { Lang } from '#core/tables/Lang'
import { Choice } from '#core/tools/Choice'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { ShaiXuanAlert } from '#ui/alerts/ShaiXuanAlert'
import { popup } from '#ui/base/view'
import type { Reason } from '../state/busy'
import { any_picked, type KinFilter, passing } from '../state/kin_filter'
import { as_row, full_name, is_child, type Person } from '../state/records'
import { tell_busy } from '../state/tell_busy'
import type { CardPages } from './CardListUI'
import skin from './CardPicker.skin.xml'
import { type Card, FeiziRender } from './FeiziRender'
import { PickRender } from './PickRender'

export interface Picking {
  title: string
  /** Either the names of tabs, or a line in their place. */
  tabs?: readonly string[]
  hint?: string
  /** A member of Sx_Scene, what the filter counts as busy, and the choice with which it starts. */
  filter?: { scene: string; busy: readonly Reason[]; start?: KinFilter | null }
  renderer?: typeof PickRender
  /** How many may be picked, and the toast for one more. */
  most: number
  full?: string
  /** Makes room for more: a button beside the count. */
  more?: () => void
  /** Said where nobody is listed, and when she confirms without a pick. */
  empty: string
  none: string
}

/** A consort and a child may have the same id. */
const key_of = (who: Card): string => `${is_child(who) ? 'child' : 'consort'}${who.id}`

/** Picks consorts or children. Picks outlast pages; another tab or filter drops them. */
export abstract class CardPicker<P> extends popup(skin)<P> {
  static override readonly oz_support = (): string[] => [...FeiziRender.TABLES]

  override fullcover = true
  override eject = 0
  protected _shaixuan: KinFilter | null = null
  private choice = new Choice<string>(0)
  private readonly tapped = new Map<string, Card>()

  protected abstract picking(): Picking
  /** Everybody of a tab, in order; or the server's pages, which are not filtered. */
  protected abstract people(tab: number): readonly Person[] | CardPages
  /** Why she cannot be picked. */
  protected abstract reason(who: Card): string | undefined
  /** Asked before she is picked. */
  protected warning(_who: Card): string | undefined {
    return undefined
  }

  /** Stands on her card. */
  protected note(_who: Card): string | undefined {
    return undefined
  }

  /** Gets at least one, in the order of choice. */
  protected abstract confirm(picked: Card[]): void

  /** The line in the foot. It is asked before the notes on the cards. */
  protected summary(picked: Card[]): string {
    const { most } = this.choice
    const count = Number.isFinite(most) ? `${picked.length}/${most}` : picked.length
    return Tools.format(Lang.picker_chosen, most === 1 ? picked.map(full_name).join() || Lang.wu : count)
  }

  protected leave(): void {
    this.close_self()
  }

  override init_view_by_type(): void {
    const { cards, tab_ui, back_ui } = this
    const { title, tabs, hint = '', filter, renderer = PickRender, more } = this.picking()
    back_ui.btitle = title
    this.hint_t.text = hint
    tab_ui.visible = Boolean(tabs)
    if (tabs) tab_ui.set_list({ data: tabs.map((txt) => ({ txt })) }, () => this.from_the_top())
    cards.filter = filter?.scene ?? ''
    cards.paged.list.renderer = renderer
    this._shaixuan = filter?.start ?? null
    retrv('GameProxy').spec_xt = []
    ShaiXuanAlert.need_clear = true
    this.oz_evter(cards.paged.list, 'itemTap', this.card_click)
    this.oz_evter(back_ui.back_b, 'touchTap', () => this.leave())
    this.oz_evter(this.queding_b, 'touchTap', () =>
      this.choice.size ? this.confirm(this.picked) : Tools.float(this.picking().none),
    )
    this.oz_evter(this.more_b, 'touchTap', () => more?.())
    this.more_b.visible = Boolean(more)
    this.fresh_cview()
  }

  /** Reads the people and the limit again. */
  override fresh_cview(): void {
    const { most, empty, filter } = this.picking()
    const choice = new Choice(most, this.choice.ids)
    const source = this.people(Math.max(0, this.tab_ui.selectedIndex))
    const pages = 'rows' in source ? source : paged(source.filter(passing(this._shaixuan, filter?.busy)))
    const marked = (who: Card) => ({
      ...who,
      reason: this.reason(who),
      note: this.note(who),
      xuanzhong: choice.has(key_of(who)),
    })
    this.choice = choice
    this.chosen_t.text = this.summary(this.picked)
    this.cards.set_data(
      { ...pages, rows: (page) => pages.rows(page)?.map(marked) },
      any_picked(this._shaixuan) ? Lang.hg0380 : empty,
    )
    this.queding_b.dimmed = !choice.size
  }

  override fresh_sx(filter: KinFilter): void {
    this._shaixuan = filter
    this.from_the_top()
  }

  override on_remove(): void {
    retrv('GameProxy').spec_xt = []
  }

  private get picked(): Card[] {
    return this.choice.ids.flatMap((key) => this.tapped.get(key) ?? [])
  }

  private from_the_top(): void {
    this.choice.clear()
    this.fresh_cview()
    this.cards.paged.turn_to(1)
  }

  private card_click({ item }: ListEvent<Card>): void {
    if (!item) return
    const reason = this.reason(item)
    if (reason && !item.xuanzhong) return void tell_busy(reason)
    const warning = item.xuanzhong ? undefined : this.warning(item)
    const success = () => this.toggle(item)
    if (warning) Tools.ask_first(warning, success, { setqueding: Lang.znqxd010 })
    else success()
  }

  private toggle(item: Card): void {
    this.tapped.set(key_of(item), item)
    if (this.choice.toggle(key_of(item)) === 'full') Tools.float(this.picking().full ?? Lang.yxd54)
    else this.fresh_cview()
  }
}

const paged = (people: readonly Person[], size = OZ_COMMON.PAGE_NUM): CardPages => ({
  count: Math.ceil(people.length / size),
  rows: (page) => people.slice((page - 1) * size, page * size).map((who) => (is_child(who) ? who : as_row(who))),
})
