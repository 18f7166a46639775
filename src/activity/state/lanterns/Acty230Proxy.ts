/*
 * Keeps how she stands in the lantern show and lights its red dots. The main reply replaces trees,
 * payments and exchanges as a whole; later replies and payments are added on top, so the page need
 * not ask again. Most changes end in refresh, which works out the dots anew and tells the views.
 * Great prizes take a second path: they go out to the chat, and wins heard there come back as
 * lines of big_record.
 */
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { WEB_CHAT } from '#core/names/chat'
import { event_dot } from '#core/names/dots'
import type { Question, Replies } from '#core/names/messages'
import { ApiTool } from '#core/tables/ApiTool'
import { count_bought } from '#core/tools/bought'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { state_changed } from '#core/views/changed'
import type { TextRun } from '#engine/text/look'
import { is_loaded } from '../loaded'
import { win_line } from '../wins'
import {
  earned_of,
  has_choice,
  LANTERNS,
  lantern_of,
  new_tree,
  PRIZES,
  prize_of,
  prizes_of,
  SHOW_TABLES,
  type Tree,
  terms_of,
} from './show'

/** The lantern show: trees of lanterns, each of which hides a prize. */
export class Acty230Proxy {
  readonly act_id = LANTERNS
  /** By kind of lantern, from 1. */
  private trees = keyed<Tree>()
  /** What she has paid during the show. */
  pay_total = 0
  /** By row of the exchange. */
  duihuan = keyed<number>()
  big_record: TextRun[][] = []

  /**
   * Makes an empty tree on first use, so callers can read and change a kind that the server has
   * not described yet.
   */
  tree(type: number): Tree {
    this.trees[type] ??= new_tree()
    return this.trees[type]
  }

  onMain({ tabs, pay_total, exchanged }: Replies['SC_230_MAIN']): void {
    if (!tabs) return
    // The type becomes the key and is left out of the stored tree.
    this.trees = keyed(Object.fromEntries(tabs.map(({ type, ...tree }) => [type, tree])))
    this.pay_total = pay_total || 0
    this.duihuan = keyed(Object.fromEntries((exchanged ?? []).map(({ id, num }) => [id, num])))
    this.refresh()
  }

  /** She has claimed or bought so many lanterns. */
  onLq({ type, num }: Question<'SC_230_LQ'>): void {
    if (!type || !num) return
    // Values of a request may be text, and without Number the sum would join digits instead of
    // adding.
    this.tree(Number(type)).got += Number(num)
    this.refresh()
  }

  onSelect({ type, chose }: Question<'SC_230_SELECT'>): void {
    if (!type) return
    this.tree(Number(type)).chose = Number(chose)
    fronts.close_pop('Acty230Sel')
    this.refresh()
  }

  /** A lantern is lit. */
  onXy({ id, big }: Replies['SC_230_XY'], type: number): void {
    const terms = terms_of(type)
    if (!terms || !id) return
    const tree = this.tree(type)
    const lantern = lantern_of(terms)
    tree.won.push(id)
    // The page takes the price of the lantern out of the bag itself, before refresh checks whether
    // she can afford another.
    retrv('PackProxy').change_item([{ item_id: lantern.id, num: lantern.num }])
    this.refresh()
    const row = ApiTool.getAPINode('LANTERNSHOWAWARD', { id })
    // The chosen alternative decides which award is announced, so a prize with several is told as
    // the one she picked.
    if (big && row) WebTool.web_chat({ big: prize_of(row, tree.chose), type: WEB_CHAT.acty230 })
  }

  /** Something was exchanged for tickets. */
  onExchange({ id, num }: Replies['SC_ZHENXING_PDUIHUAN']): void {
    count_bought(this.duihuan, id, num)
  }

  add_payment(money: number): void {
    this.pay_total += money
    this.refresh()
  }

  add_big_record(user_id: number, { big }: { big: string }): void {
    const line = win_line(user_id, big)
    if (!line) return
    // The newest win comes first.
    this.big_record.unshift(line)
    fronts.fresh_view(line, 'Acty230NoticeUI')
    state_changed()
  }

  /** Lanterns that wait to be claimed, and those that can be lit. */
  #light_dots(): void {
    // Without both tables there are no prices or prizes to judge by, so the dots stay as they are.
    if (!SHOW_TABLES.every(is_loaded)) return
    const running = retrv('Acty2Proxy').check_act_open_by_type(LANTERNS, 2)
    for (const terms of ApiTool.getAPINodes('LANTERNSHOWCOST', { act_id: LANTERNS }) ?? []) {
      const { type } = terms
      const { won, got, chose } = this.tree(type)
      const lantern = lantern_of(terms)
      const [first] = prizes_of(type)
      const can_pick = won.length < PRIZES && get_item_num(lantern.id, lantern.type) >= lantern.num
      // A first prize with several alternatives holds the dot back until she has chosen; one
      // without a choice does not.
      const chosen = !first || !has_choice(first) || chose >= 0
      // With a price of 60, a limit of 5 and 200 paid, she has earned 3 lanterns; if she has got 1
      // of them, 2 are ready and the dot lights.
      light(event_dot(LANTERNS, `${type}_lq`), running && earned_of(terms, this.pay_total, got).ready > 0)
      light(event_dot(LANTERNS, `${type}_pick`), running && can_pick && chosen)
    }
  }

  /** After each change, and when the show ends before her eyes. */
  refresh(): void {
    this.#light_dots()
    state_changed()
  }
}
