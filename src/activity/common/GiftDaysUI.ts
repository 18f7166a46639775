/*
 * Shows an event's gift packs as tabs, each with a list of days, and lets her pick prizes, buy a
 * pack and claim a day. set_data stores the event and builds the tabs; draw then shows either a
 * foreign page or a pack, whose days lead on to draw_day. That last step joins table rows with her
 * choices from Acty2Proxy and hands the result to pack_ui. Its button leads to claim or buy, which
 * check again before they send anything.
 */
import { retrv } from '#core/facade/proxies'
import { in_stock, zijin } from '#core/growth/cost'
import { SPRING_GIFTS } from '#core/names/activity'
import { event_dot } from '#core/names/dots'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { buy_pack, type Pack, pack_price } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { widget } from '#ui/base/view'
import type { ActyTimeItem } from '../state/entry'
import { gift_days_of } from '../state/series/gift_tasks'
import skin from './GiftDaysUI.skin.xml'
import { why_closed } from './times'

type Day = Row<'NEWYEAR2024LIBAO'>

/** Something else under a tab of its own: its host has it below the tabs. */
export interface GiftPage {
  txt: string
  ts?: unknown
  /** It stands before the packs. */
  first?: boolean
  ui: DisplayNode
  draw(): void
}

interface GiftDaysOf {
  /** Whose packs. */
  act_id: number
  run: ActyTimeItem | undefined
  pages?: readonly GiftPage[]
}

const FOR_ZIJIN = 3
const SCENES = ['scene-orchard_jpg', 'scene-pond_jpg', 'scene-street_jpg', 'scene-heavens_jpg']

const gifts = () => retrv('Acty2Proxy')

/** Packs that give a prize of her choice on each day. */
export class GiftDaysUI extends widget(skin) {
  private shown: GiftDaysOf = { act_id: 0, run: undefined }

  /** What a tab has that is no pack: counted down from -1. */
  set_data(shown: GiftDaysOf): void {
    // Stored before the widget is ready, because draw and the tap handlers read it later.
    this.shown = shown
    this.when_ready(() => {
      const packs = this.packs.map((type) => ({
        type,
        txt: ApiTool.getAPINode('LIBAO', { id: type })?.name ?? '',
        ts: Tools.get_tishi(event_dot(shown.act_id, type)),
      }))
      // The first page gets -1, the second -2, so a type above 0 is a pack. The number comes from
      // the place in shown.pages, not from the tab order, and draw finds the page by the same sum.
      const pages = (shown.pages ?? []).map(({ txt, ts, first }, place) => ({ type: -1 - place, txt, ts, first }))
      const data = [...pages.filter(({ first }) => first), ...packs, ...pages.filter(({ first }) => !first)]
      this.tab_ui.set_list({ data }, this.draw, this)
      this.draw()
    })
  }

  private get today(): number {
    return gifts().gift_today(this.shown.act_id)
  }

  private get packs(): number[] {
    // The table has a row for each day, so a pack's id turns up repeatedly; the Set keeps its
    // first appearance.
    const packs = [...new Set(gift_days_of(this.shown.act_id).map(({ libao_id }) => libao_id))]
    // In the first spring days the latest pack comes first; elsewhere they keep the order of their table.
    return SPRING_GIFTS.includes(this.shown.act_id) ? packs.toSorted((one, other) => other - one) : packs
  }

  private draw(): void {
    const type = Number(this.tab_ui.type)
    this.pack_ui.visible = this.day_ui.visible = type > 0
    for (const [place, page] of (this.shown.pages ?? []).entries()) {
      page.ui.visible = type === -1 - place
      if (page.ui.visible) page.draw()
    }
    if (type > 0) this.fresh_day_list(type)
  }

  /** Of another pack, today comes first. */
  private fresh_day_list(libao_id: number): void {
    const days = gift_days_of(this.shown.act_id, libao_id)
    const data = days.map(({ id, day }) => ({
      type: id,
      txt: Tools.format(Lang.hd039, day),
      ts: Tools.get_tishi(event_dot(this.shown.act_id, `${libao_id}_${day}`)),
    }))
    // Asked before set_list puts in the new days. If the selected row is among them, this is a
    // refresh and her day stays selected.
    const same = data.some(({ type }) => type === this.day_ui.type)
    this.day_ui.set_list({ data }, this.draw_day, this)
    // With 7 days, day 3 selects index 2, and day 9 stops at index 6, the last one.
    if (!same) this.day_ui.selectedIndex = Math.min(this.today, days.length) - 1
    this.draw_day()
  }

  private draw_day(): void {
    const day = ApiTool.getAPINode('NEWYEAR2024LIBAO', { id: Number(this.day_ui.type) })
    const row = day && ApiTool.getAPINode('LIBAO', { id: day.libao_id })
    // Without a table row for the day or its pack, pack_ui keeps what it showed before.
    if (!day || !row) return
    // Purchase is recorded by pack, not by day, so buying once opens its days. A missing entry
    // becomes NaN, which is not above 0, and counts as not bought.
    const owned = Number(gifts().newyear_libao_buy[day.libao_id]) > 0
    const { gift_select, state } = gifts().get_newyaer_libao_data(day.libao_id, day.day)
    // Once the pack is hers the price is 0, and bought speaks of this day's prize. Pools count
    // from 1 but select_seat from 0; a seat without a choice has idx -1.
    const pack: Pack = {
      id: day.libao_id,
      name: row.name,
      award: '',
      price: owned ? 0 : row.price,
      limit: 1,
      bought: Number(state > 0),
      sold_out: Lang.acty212_006,
      currency: row.price_type === FOR_ZIJIN ? itemtype.ZIJIN : undefined,
      slots: Array.from({ length: day.libao_num }, (_, select_seat) => ({
        api: day,
        pool: select_seat + 1,
        idx: gift_select[select_seat] ?? -1,
        ask: (award_seat) => ({
          t: OZ_NETS.CS_XCLQ_SELECT,
          gift_id: day.libao_id,
          day: day.day,
          select_seat,
          award_seat,
        }),
      })),
    }
    const later = day.day > this.today
    const { run } = this.shown
    // A later day is locked even in a pack that she owns. The closing of the event locks only
    // packs not yet bought.
    this.pack_ui.set_data({
      ...pack,
      locked: (later && Lang.acty212_007) || (!owned && run && why_closed(run)),
      note: owned ? Lang.series_days_hers : Lang.series_days,
      picture: 'thing-gift_png',
      scene: SCENES[this.packs.indexOf(day.libao_id)],
      tag: owned || later ? Lang.acty212_002[state ? 1 : later ? 2 : 0] : undefined,
      buy: () => (owned || later ? this.claim(day, state > 0) : this.buy(pack, day)),
    })
  }

  /**
   * The first obstacle is the one she is told: already claimed, too early, then choices still
   * open.
   */
  private claim(day: Day, done: boolean): void {
    const { act_id } = this.shown
    if (done) Tools.float(Lang.acty212_006)
    else if (day.day > this.today) Tools.float(Lang.acty212_007)
    else if (!gifts().is_all_select(act_id, day.libao_id, day.day)) Tools.float(Lang.acty212_005)
    else Tools.cs_data({ t: OZ_NETS.CS_XCLQ_LQ, awa_id: day.id, act_id })
  }

  /**
   * Choices must be complete before either way of paying. Without a currency the pack goes to
   * buy_pack, its slots emptied since they were checked here; otherwise her stock is compared with
   * the price before she is asked to confirm.
   */
  private buy(pack: Pack, day: Day): void {
    const { act_id, run } = this.shown
    const closed = run && why_closed(run)
    const price = zijin(pack_price(pack.price).paid)
    if (closed) Tools.float(closed)
    else if (!gifts().is_all_select(act_id, day.libao_id, day.day)) Tools.float(Lang.acty212_003)
    else if (!pack.currency) buy_pack({ ...pack, slots: [] })
    else if (in_stock(price) < price.num) Tools.offer_zijin()
    else
      Tools.ask_first(Tools.format(Lang.acty225_005, price.num, pack.name), {
        t: OZ_NETS.CS_XCLQ_ZJB_BUY,
        gift_id: day.libao_id,
      })
  }
}
