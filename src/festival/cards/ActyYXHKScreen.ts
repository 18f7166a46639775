/*
 * Draws a card scene with tabs: the card itself, a wheel and tasks, plus a hook for pages that a
 * subclass adds. fresh_cview rebuilds the head and the tabs, then draw shows the group of the
 * chosen tab and fills only that one. Purchase and choices live in Acty2Proxy and are read anew
 * through getters, so no copy of them is kept here. Ownership decides most of draw_card: before it
 * a pack is offered with slots to choose, after it the same panel hands out the daily award.
 */
import { draw_head } from '#activity/common/head'
import { why_closed } from '#activity/common/times'
import { card_awards, card_row, card_tasks, DAILY_SLOTS, daily_choices, FIRST_SLOTS } from '#activity/state/cards/rules'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { router } from '#core/system/router'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { any_ready } from '#core/tools/claims'
import { buy_pack, type Pack, UNCHOSEN } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { ClaimRender } from '#ui/awards/ClaimRender'
import { view } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './ActyYXHKScreen.skin.xml'
import { CardTaskRender } from './CardTaskRender'

/** Pages of such a scene. */
export enum page {
  card,
  wheel,
  tasks,
  wall,
}
/** Sides of a card that is not hers yet. */
enum side {
  first,
  daily,
}

const SCENES: Readonly<Record<number, string>> = {
  238: 'scene-orchard_jpg',
  246: 'scene-street_jpg?time:night',
  260: 'scene-market_jpg?time:night',
  262: 'scene-frost_jpg',
  293: 'scene-pond_jpg',
  510: 'scene-heavens_jpg',
  517: 'scene-garden_jpg',
  528: 'scene-marsh_jpg',
  532: 'scene-terrace_jpg',
  535: 'scene-field_jpg',
  544: 'scene-chamber_jpg',
}

const cards = () => retrv('Acty2Proxy')

/** A greeting card: it gives something every day, and has a wheel and tasks of its own. */
export class ActyYXHKScreen extends view(skin)<{ act_id: number }> {
  static override readonly S_NAME: string = 'ActyYXHKScreen'
  static override readonly oz_support = (): readonly string[] => [
    ...['acty146_cig', 'ACTY146_LIBAO', 'LIBAO', 'RECHARGE', 'YXFL'].map((table) => `api.${table}`),
    `data.${OZ_NETS.CS_LOONGCARD_MAIN}`,
  ]

  override screen_all = true

  protected readonly rules: string = sm_type.act_yxhk

  protected pages(): readonly page[] {
    return [page.card, page.wheel, page.tasks]
  }

  protected get captions(): readonly string[] {
    return Lang.acty238_02
  }

  protected page_lit(type: page): boolean {
    if (type === page.card) return this.is_due
    return type === page.tasks && this.tasks_ready
  }

  /** Pages that only some cards have. */
  protected draw_page(type: page): void {
    this.wall_g.visible = type === page.wall
  }

  override init_view(): void {
    this.oz_evter(this.back_b, 'touchTap', () => router.check_screen('ActyScreen'))
    this.oz_evter(this.all_b, 'touchTap', () => this.claim_all())
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: this.rules }))
    this.fresh_cview()
  }

  override fresh_cview(drawn?: Replies['SC_NEWYEAR_PICK']): void {
    // A reply with awards goes to the wheel alone; returning here leaves the head and the tabs as
    // they are.
    if (drawn?.awards) {
      this.wheel_ui.fresh_cview(drawn)
      return
    }
    const { run } = this
    // Captions go by place in pages(), lights by page type, so a subclass that reorders its pages
    // must order its captions alike.
    const data = this.pages().map((type, place) => ({ type, txt: this.captions[place] ?? '', ts: this.page_lit(type) }))
    draw_head(this, run)
    this.tab_ui.set_list({ data }, this.draw, this)
    this.draw()
  }

  protected get act_id(): number {
    return this.adata.act_id
  }

  protected get run() {
    return cards().get_acty(this.act_id)
  }

  private get card() {
    return cards().get_loong_info(this.act_id)
  }

  private get is_hers(): boolean {
    return Number(this.card?.is_pay) === 1
  }

  /** Today's award waits. */
  private get is_due(): boolean {
    // Without a card the first test already fails; a missing last_time would give NaN, and that
    // compares false as well.
    return this.is_hers && Number(this.card?.last_time) < Tools.get_hour_time()
  }

  private get tasks_ready(): boolean {
    return any_ready(card_tasks(Number(this.run?.id)).map(ClaimRender.look_of(CardTaskRender)))
  }

  protected draw(): void {
    // The type of a tab is the page itself, not its position, so fresh_cview sets the list before
    // it draws.
    const type: page = Number(this.tab_ui.type)
    this.card_g.visible = type === page.card
    this.wheel_ui.visible = type === page.wheel
    this.tasks_g.visible = type === page.tasks
    this.draw_page(type)
    if (type === page.card) this.draw_card()
    else if (type === page.wheel) this.wheel_ui.fresh_cview()
    else if (type === page.tasks) {
      oz_grayfy(this.all_b, this.tasks_ready)
      this.claims.set_data(card_tasks(Number(this.run?.id)), CardTaskRender)
    }
  }

  /** Before it is hers she sees what it brings at once, and what every day. */
  private draw_card(): void {
    const { is_hers } = this
    const data = Lang.acty238_01.map((txt: string, type: side) => ({ txt, type }))
    this.side_ui.present = !is_hers
    // A switch of side calls draw_card again, which then reads the new type below.
    this.side_ui.set_list({ data }, this.draw_card, this)
    this.pack_ui.top = is_hers ? 0 : 66
    const row = card_row(this.act_id)
    if (!row) return
    const { name, price } = ApiTool.getAPINode('LIBAO', { id: row.id }) ?? row
    const daily = is_hers || Number(this.side_ui.type) === side.daily
    const awards = card_awards(row)
    // Once it is hers, the panel costs nothing and bought counts today's claim against the limit
    // of 1: 0 while the award is due, 1 after it. The lock applies only before purchase.
    const pack: Pack = {
      id: row.id,
      name,
      award: daily ? awards.daily : awards.first,
      price: is_hers ? 0 : price,
      limit: 1,
      bought: Number(is_hers && !this.is_due),
      sold_out: Lang.acty238_09,
      slots: daily ? this.daily_slots(row) : this.first_slots(row),
      locked: is_hers || !this.run ? undefined : why_closed(this.run),
    }
    this.pack_ui.set_data({
      ...pack,
      note: is_hers ? Tools.format(Lang.acty213_011, this.days_left) : Tools.format(Lang.acty213_002, this.days),
      picture: 'thing-letter_png',
      scene: SCENES[this.act_id],
      tag: is_hers ? (this.is_due ? Lang.title_award : Lang.tylistbtn1[2]) : undefined,
      // The callback keeps the pack and the is_hers of this draw, so it takes a redraw to swap
      // buying for claiming.
      buy: () => (is_hers ? this.claim() : this.buy(pack)),
    })
  }

  /** So many days a card that she buys gives something. */
  protected get days(): number {
    // Part of a day counts as a whole one: a run of 6.5 days gives 7. With no run both times are
    // 0, and so is the result.
    const { startTime = 0, endTime = 0 } = this.run ?? {}
    return Math.ceil((endTime - startTime) / OZ_COMMON.TIMESTAMP_DAY)
  }

  private get days_left(): number {
    return Math.ceil((Number(this.card?.deadline) - Tools.get_hour_time()) / OZ_COMMON.TIMESTAMP_DAY)
  }

  private first_slots(api: NonNullable<ReturnType<typeof card_row>>): Pack['slots'] {
    return Array.from({ length: FIRST_SLOTS }, (_, slot) => ({
      api,
      pool: slot + 1,
      idx: Number(this.card?.first_select[slot] ?? UNCHOSEN),
      ask: (award_seat) => this.choose(api.id, slot, award_seat),
    }))
  }

  /**
   * Daily pools are numbered after the first ones. Were FIRST_SLOTS 2, the second daily slot would
   * have pool 2 + 1 + 1 = 4, while the seat that is sent counts from zero and would be 3.
   */
  private daily_slots(api: NonNullable<ReturnType<typeof card_row>>): Pack['slots'] {
    return Array.from({ length: DAILY_SLOTS }, (_, slot) => ({
      api,
      pool: FIRST_SLOTS + slot + 1,
      idx: Number(this.card?.daily_select[slot] ?? UNCHOSEN),
      ask: (award_seat) => this.choose(api.id, FIRST_SLOTS + slot, award_seat),
    }))
  }

  private choose(gift_id: number, select_seat: number, award_seat: number) {
    return { t: OZ_NETS.CS_146_SELECT, act_id: this.run?.id ?? 0, gift_id, select_seat, award_seat }
  }

  private buy(pack: Pack): void {
    // A closed event is reported before missing choices. Only the first slots must be filled to
    // buy; the daily ones are tested when she claims.
    const closed = this.run && why_closed(this.run)
    const row = card_row(this.act_id)
    const chosen = row ? (this.first_slots(row) ?? []).every(({ idx }) => idx > UNCHOSEN) : false
    if (closed) Tools.float(closed)
    else if (!chosen) {
      // She may be looking at what comes every day, where nothing is missing.
      this.side_ui.selectedIndex = side.first
      this.draw_card()
      Tools.float(Lang.acty212_003)
    } else buy_pack({ ...pack, slots: [] })
  }

  private claim(): void {
    const row = card_row(this.act_id)
    // Subtracting FIRST_SLOTS and 1 from the pool gives back the daily slot, counted from zero,
    // and a stored index with no choice there counts as unchosen. With no row this is undefined,
    // so nothing is sent.
    const chosen =
      row &&
      (this.daily_slots(row) ?? []).every(
        ({ api, pool, idx }) => daily_choices(api as typeof row, pool - FIRST_SLOTS - 1)[idx],
      )
    if (!this.is_due) Tools.float(Lang.acty238_09)
    else if (!chosen) Tools.float(Lang.acty212_005)
    else Tools.cs_data({ t: OZ_NETS.CS_LOONGCARD_LQ, act_id: this.act_id, gift_id: row.id })
  }

  /**
   * Sends the id of the run rather than act_id, and only while some task is ready.
   */
  private claim_all(): void {
    if (this.tasks_ready && this.run) Tools.cs_data({ t: OZ_NETS.CS_YXHK_FL, act_open_id: this.run.id, type: 1 })
    else Tools.float(Lang.acty14627)
  }
}
