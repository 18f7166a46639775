import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { widget } from '#ui/base/view'
import { open_thing } from '#ui/cells/open_thing'
import type { PoolCellData } from '#ui/draws/Acty146PoolRender'
import type { Card } from '../common/CardRender'
import { why_closed } from '../common/times'
import type { ActyTimeItem } from '../state/entry'
import {
  cards_of,
  grand_prizes,
  last_round,
  opened_in,
  pick_cost,
  type RoundRecord,
  round_row,
  round_state,
} from '../state/rounds/rules'
import { preview } from '../wishes/prize'
import { ActyQXBZCardRender } from './ActyQXBZCardRender'
import skin from './ActyQXBZCJUI.skin.xml'

/** A card of its own size, and the space between two. */
const CARD = { width: 176, height: 244 }
const GAP = 10
const COLUMNS = 4
/** ms between two cards that are turned down, and until the last of them lies. */
const RIPPLE = 40
const TURN = 300
/** ms in which she sees the grand prize before its awards. */
const GLORY = 1500
/** Seconds between two cards that she opens. */
const PAUSE = 2

/** Her round: she chooses its grand prize, has the cards shuffled, and opens one after the other. */
export class ActyQXBZCJUI extends widget(skin) {
  private run: ActyTimeItem | undefined
  /** The round as it lies on the table. It follows the server's record once the cards are still. */
  private pick_data: RoundRecord | undefined
  private ani_flag = false
  /** When she has opened a card last. */
  private picked = 0

  override pre_init(): void {
    const { card_list } = this
    card_list.renderer = ActyQXBZCardRender
    this.oz_mediator(new ItemNumMediator(this))
    this.oz_evter(this.pick_b, 'touchTap', () => this.pick_click())
    this.oz_evter(this.info_b, 'touchTap', this.big_jump)
    this.oz_evter(this.odds_b, 'touchTap', () => this.run && Tools.pop_view('ActyQXBZSMAlert', { act_id: this.run.id }))
    this.oz_evter(card_list, 'itemTap', this.card_click)
  }

  init_acty_id(run: ActyTimeItem): void {
    this.run = run
    this.when_ready(() => this.fresh_cview())
  }

  /** Cards that have changed since it was drawn last are turned before her eyes. */
  fresh_cview(): void {
    const { pick_data: before, run } = this
    const { qxbz_pick_data: now, qxbz_act_id } = retrv('Acty2Proxy')
    if (this.ani_flag || !run || String(qxbz_act_id) !== run.id) return
    const same = before?.round === now.round
    const found = same ? Object.keys(opened_in(now)).filter((at) => !(at in opened_in(before))) : []
    this.pick_data = now
    if (same && before.state === round_state.fresh && now.state === round_state.dealt) this.shuffle(now)
    else if (found.length === 1) this.open(now, Number(found[0]))
    else this.draw()
  }

  override arrange(): void {
    super.arrange()
    const { table_g, card_list } = this
    const rows = Math.ceil((card_list.data.length || 1) / COLUMNS)
    const room = [
      table_g.width / (COLUMNS * (CARD.width + GAP) - GAP),
      table_g.height / (rows * (CARD.height + GAP) - GAP),
    ]
    card_list.scaleX = Math.min(1, ...room)
    card_list.scaleY = card_list.scaleX
  }

  private get row(): Row<'ACTYQXBZAWARD'> | undefined {
    return this.run && round_row(this.run.id, this.pick_data?.round ?? 1)
  }

  /** The place of the grand prize. She may change it until the cards are shuffled. */
  private get grand_slot(): PoolCellData {
    const { run, row, pick_data } = this
    return {
      api: { awards: row?.super_award, pool: 1 },
      pool: 1,
      idx: pick_data?.choose ?? -1,
      chicun: 92,
      item_tip: pick_data?.state !== round_state.fresh,
      ask: (award_seat) => ({
        t: OZ_NETS.CS_146_SELECT,
        act_id: run?.id ?? 0,
        pool: 1,
        award_seat,
        round: pick_data?.round ?? 1,
      }),
    }
  }

  private get grand_prize(): string | undefined {
    return this.row && grand_prizes(this.row)[this.pick_data?.choose ?? 0]
  }

  private get is_last(): boolean {
    return !!this.run && (this.pick_data?.round ?? 1) >= last_round(this.run.id)
  }

  private draw(): void {
    const { row, pick_data } = this
    if (!row || !pick_data) return
    this.card_list.data = cards_of(row, pick_data).map(({ great, ...card }) => ({
      ...card,
      ...(great && card.thing && { flag: Lang.round_grand }),
    }))
    this.draw_prize(pick_data)
    this.draw_button(row, pick_data)
    this.invalidateLayout()
  }

  private draw_prize({ round, choose }: RoundRecord): void {
    const chosen = awards.get_cost(this.grand_prize)
    this.prize.data = this.grand_slot
    this.round_t.text = Tools.format(Lang.round_of, round, this.run ? last_round(this.run.id) : round)
    this.prize_t.text = choose === null ? Lang.round_choose : Tools.get_item_name(chosen.type, chosen.id)
    this.token_ui.set_data(`${itemtype.ITEM}|${OZ_ITEM.xxt}`)
  }

  private draw_button(row: Row<'ACTYQXBZAWARD'>, record: RoundRecord): void {
    const { pick_b, run } = this
    const { type, id, num } = pick_cost(row, Object.keys(opened_in(record)).length)
    const labels: string[] = Lang.round_buttons
    const is_over = record.state === round_state.over
    pick_b.label = labels[is_over && this.is_last ? 3 : record.state] ?? ''
    pick_b.set_cost(record.state === round_state.dealt ? { type, id, xh: num } : null)
    pick_b.dimmed = !run || !!why_closed(run) || (is_over && this.is_last)
  }

  /** An open card tells what it is. A covered one is opened. */
  private card_click({ item, itemIndex }: ListEvent<Card>): void {
    const card = this.card(itemIndex)
    if (!item?.up) this.pick_click(itemIndex + 1)
    else if (!item.thing) Tools.pop_view('Acty146Sel', this.grand_slot)
    else if (card) open_thing(card, item.thing)
  }

  /** Opens that card, or any: she has not seen where they went. */
  private pick_click(at?: number): void {
    const { pick_data, run, row } = this
    if (!pick_data || !run || !row) return
    const { round, choose, state } = pick_data
    const closed = why_closed(run)
    const asked = { round, act_open_id: run.id }
    if (this.ani_flag) Tools.float(Lang.qxbz104)
    else if (state === round_state.over && this.is_last) Tools.float(Lang.qxbz106)
    else if (closed) Tools.float(closed)
    else if (state === round_state.over) retrv('Acty2Proxy').next_round()
    else if (state === round_state.dealt) this.pick(pick_data, at)
    else if (choose === null) Tools.float(Lang.qxbz102)
    else Tools.cs_data({ t: OZ_NETS.CS_QXBZ_XP, ...asked })
  }

  private pick({ round, has_get }: RoundRecord, at?: number): void {
    const opened = opened_in({ has_get })
    const closed = this.card_list.data.map((_, place) => place + 1).filter((card) => !(card in opened))
    const pos = at ?? chance.pick(closed)
    if (Tools.s_time - this.picked <= PAUSE) Tools.float(Lang.qxbz113)
    else if (pos) {
      this.picked = Tools.s_time
      Tools.cs_data({ t: OZ_NETS.CS_QXBZ_PICK, round, act_open_id: this.run?.id ?? 0, pos, xh: true })
    }
  }

  /** Where it shows the chosen prize whole. */
  private big_jump(): void {
    if (this.grand_prize && this.run) preview(awards.get_cost(this.grand_prize), this.run.act_id, this.info_b)
  }

  private card(place: number): ActyQXBZCardRender | undefined {
    return this.card_list.children.filter((each) => each instanceof ActyQXBZCardRender)[place]
  }

  /** All cards turn their backs, one after the other. */
  private shuffle(record: RoundRecord): void {
    const count = this.card_list.data.length
    this.ani_flag = true
    for (let place = 0; place < count; place++) this.card(place)?.turn(false, place * RIPPLE)
    this.draw_prize(record)
    this.oz_time(this.settle, this, count * RIPPLE + TURN)
  }

  private open(record: RoundRecord, at: number): void {
    const found = this.row && cards_of(this.row, record)[at - 1]?.thing
    if (!found) {
      this.draw()
      return
    }
    this.ani_flag = true
    this.card(at - 1)?.show(found)
    this.card(at - 1)?.turn(true)
    if (record.state === round_state.over) this.oz_time(this.finish_ef, this, GLORY)
    else {
      this.oz_time(this.settle, this, TURN)
      Tools.float(Tools.format(Lang.qxbz110, `${Tools.get_item_name(found.type, found.id)}×${found.num}`))
    }
  }

  /** The grand prize has been seen: what it brings is shown, and then the whole table. */
  private finish_ef(): void {
    retrv('Acty2Proxy').show_qxbz_won()
    this.settle()
  }

  /** The cards lie still: whatever has come meanwhile is drawn. */
  private settle(): void {
    this.ani_flag = false
    this.draw()
    this.fresh_cview()
  }
}
