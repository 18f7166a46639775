/*
 * Adds a shared wall of blessings to the card scene it extends. The base class still runs the tabs
 * and calls draw_page for the page in view; this class fills the wall there from Acty2Proxy, and
 * page_lit marks its tab. The wall is asked for over the web channel at the start and then every
 * POLL milliseconds. The answers are not handled here but read from the proxies at the next draw.
 */
import { why_act_closed } from '#activity/common/times'
import type { Blessing } from '#activity/state/cards/rules'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { OZ_WEB_CONST } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { ActyYXHKScreen, page } from './ActyYXHKScreen'
import { HKQFRender } from './HKQFRender'

/** In ms: how often she asks who has drawn meanwhile. */
const POLL = 90_000
const ON_WALL = 8

/** Somebody's blessing in a line. */
function line_of({ name, sid, kind, award }: Blessing): string {
  // Kinds count from one and the list of names from zero, so kind 1 reads entry 0.
  const { type, id, num } = Tools.get_cost(award)
  const server = retrv('GameProxy').get_serd_name(sid)
  const lot = `${Lang.acty_nyhk09[kind - 1]}${Lang.acty_nyhk11}`
  return Tools.format(Lang.acty_nyhk05, server, name, lot, `${Tools.get_item_name(type, id)}×${num}`)
}

/** The greeting card of New Year, on which everybody hangs a blessing. */
export class ActyNYHKScreen extends ActyYXHKScreen {
  static override readonly S_NAME = 'ActyNYHKScreen'
  static override readonly oz_support = () => [...ActyYXHKScreen.oz_support(), 'api.HKQYAWARD']

  protected override readonly rules = sm_type.act_newyear2025_hk
  /** Those whose lines have risen. */
  private risen: readonly unknown[] = []

  protected override pages(): readonly page[] {
    return [page.card, page.wheel, page.wall, page.tasks]
  }

  protected override get captions(): readonly string[] {
    return Lang.acty_nyhk01
  }

  protected override page_lit(type: page): boolean {
    return type === page.wall ? retrv('Acty2Proxy').can_bless : super.page_lit(type)
  }

  override init_view(): void {
    this.wall.renderer = HKQFRender
    this.oz_evter(this.words_b, 'touchTap', () => Tools.pop_view('Acty260SHMing'))
    this.oz_evter(this.bless_b, 'touchTap', () => this.bless())
    // The base init_view ends in a full redraw, so the renderer is set before it.
    super.init_view()
    this.ask_wall()
    this.oz_interval(this.ask_wall, this, POLL)
  }

  protected override get days(): number {
    return Lang.hk_time[this.act_id] ?? super.days
  }

  private get is_blessed(): boolean {
    return retrv('Acty2Proxy').check_hk_sign(this.run?.id ?? 0)
  }

  private ask_wall(): void {
    WebTool.web_msg(String(this.act_id), OZ_WEB_CONST.OZ_WEB_NYM_HISTORY)
  }

  protected override draw_page(type: page): void {
    super.draw_page(type)
    if (type !== page.wall) return
    const { blessings, can_bless } = retrv('Acty2Proxy')
    this.wall.data = blessings.slice(0, ON_WALL)
    this.none_t.visible = !blessings.length
    this.bless_b.label = this.is_blessed ? Lang.acty_nyhk07 : Lang.acty_nyhk04
    oz_grayfy(this.bless_b, can_bless)
    set_tishi(this.bless_b, can_bless)
    const { nshou_msg } = retrv('ChatProxy')
    // The list is compared by reference, not by content: redraws with the same array add no lines,
    // while a replaced array sends them all up again. The first draw of the wall passes too, since
    // risen starts as an array of its own.
    if (nshou_msg !== this.risen) this.bullets.add(blessings.map(line_of))
    this.risen = nshou_msg
  }

  private bless(): void {
    const { run } = this
    // Having blessed is tested first, so she hears that rather than why the event is closed.
    if (this.is_blessed) Tools.float(Lang.acty_nyhk08)
    else if (run && retrv('Acty2Proxy').can_bless) Tools.cs_data({ t: OZ_NETS.CS_NYHK_QIAN, act_id: run.id })
    else Tools.float(why_act_closed(this.act_id))
  }
}
