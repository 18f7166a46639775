import { has_begun } from '#activity/state/entry'
import { take_first_visit } from '#activity/state/first_visits'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { may_like, SEASON_LIKES } from '#core/tools/likes'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import type { AnyView, ViewName } from '#core/views/names'
import { season_asks } from '#pvp/state/season_asks'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { MsjPhRender } from '#ui/cells/MsjPhRender'
import { Avatar } from '#ui/clothes/Avatar'
import { own_row, place_rows } from '#ui/ranks/places'
import { event_shop } from '#ui/trade/event_shop'
import { arena_act } from '../state/arena_acts'
import { season } from '../state/seasons'
import { row_look, type SeasonEntry, type SeasonTab, season_name, season_tabs } from './season_tabs'
import skin from './XLPHScreen.skin.xml'

/** So many stand on the steps. */
const PODIUM = 3
/** Where the sheet begins and how large the steps are, so that nobody on them reaches behind the tabs. */
const USUAL = { sheet: 690, scale: 0.9 }
const LOW = { sheet: 612, scale: 0.78 }
const LOW_STAGE = 1180

/** So much room the button in the foot takes. */
const BESIDE = 236

/** What the button in its foot does. */
export interface NextStep {
  label: string
  /** The key of its red dot. */
  dot?: string
  act(): void
}

/** The shop of an event is open as long as its results are shown. */
export const shop_step = (act: number): NextStep => ({ label: Lang.event_shop, act: event_shop(act).enter })

/** The rankings of a season with its podium. This is that of the asura arena; other seasons say how theirs differ. */
export class XLPHScreen extends view(skin)<{ pop?: number } | undefined> {
  static override readonly oz_support: (param?: unknown) => readonly string[] = () => [
    ...Avatar.NEEDS,
    `data.${OZ_NETS.CS_ASURA_PH}`,
  ]

  override screen_all = true

  protected readonly actid: number = arena_act.asura
  /** The whole ranking with its prizes, and the rules that it explains. */
  protected readonly ranking: ViewName = 'JJCKuaFu2RankAlert'
  protected readonly rules: string = 'boost_ranking_award'
  protected readonly ground: string = 'scene-arena_jpg?time:night'

  /** Its name, what one does while it runs, and how one gets into the ranking. */
  protected words(): { title: string; status: string; tip: string; way_up: string } {
    const name = season_name(this.actid)
    return {
      title: Tools.format(Lang.xlph04, name),
      status: Lang.xscb10,
      tip: Lang.xlph03,
      way_up: Tools.format(Lang.xlph02, name),
    }
  }

  protected tabs(): SeasonTab[] {
    return season_tabs(this.actid)
  }

  /** How often she has liked somebody in that list today. */
  protected likes(kind: number): { num?: unknown } | undefined {
    return season(this.actid).likes[kind]
  }

  /** While the season runs, the way into it. */
  protected enter(): void {
    Tools.enter_by(season_asks(this.actid).standing)
  }

  /** On the list that she is looking at. */
  protected show_ranking(): void {
    Tools.pop_view(this.ranking as AnyView, { tab: this.tab_ui.selectedIndex })
  }

  /** What is left to do when it is over; nothing by default. */
  protected after(): NextStep | undefined {
    return { label: Lang.jddh, act: () => Tools.pop_view('JJCKuaFu2DHAlert') }
  }

  override init_view(): void {
    const { back_ui, podium, sheet_g, tab_ui, bg_p, list } = this
    const { sheet, scale } = this.height < LOW_STAGE ? LOW : USUAL
    podium.scaleX = podium.scaleY = scale
    podium.top = sheet - 600 * scale
    sheet_g.top = sheet
    bg_p.source = this.ground
    list.renderer = MsjPhRender
    back_ui.btitle = this.words().title
    back_ui.add_sm_btn(this.rules)
    this.oz_evter(back_ui, 'touchTap', this.leave)
    this.oz_evter(this.ph_b, 'touchTap', this.show_ranking)
    this.oz_evter(this.tzhan_b, 'touchTap', () => this.next?.act())
    tab_ui.set_list({ data: this.tabs().map(({ txt }, type) => ({ txt, type })) }, this.turn, this)
    this.fresh_cview()
    this.check_is_first()
  }

  override fresh_cview(): void {
    const { next } = this
    this.tzhan_b.visible = !!next
    this.tzhan_b.label = next?.label ?? ''
    set_tishi(this.tzhan_b, next?.dot && Tools.get_tishi(next.dot))
    this.own_g.right = next ? BESIDE : 12
    this.fresh_tab()
  }

  protected get is_in_acty(): boolean {
    return retrv('Acty2Proxy').check_act_open_by_type(this.actid, 2)
  }

  /** Does she fight in it? */
  protected get takes_part(): boolean {
    return true
  }

  /** Opened over the season's own scene, the ranking leads into it by closing. */
  private get next(): NextStep | undefined {
    if (!this.is_in_acty) return this.after()
    if (!this.takes_part) return undefined
    return { label: Lang.xscb05, act: () => (this.adata?.pop ? this.close_self() : this.enter()) }
  }

  private turn(): void {
    this.list.scrollTo(0)
    this.fresh_tab()
  }

  private fresh_tab(): void {
    const tab = this.tabs()[this.tab_ui.selectedIndex]
    if (!tab) return
    const { list, guilds, kind, own } = tab
    const others = place_rows({ rows: list, podium: PODIUM, look: row_look })
    this.podium.set_data(list, {
      guilds,
      may: may_like(this.likes(kind), SEASON_LIKES),
      like: this.is_in_acty ? (entry: SeasonEntry) => this.like(entry, kind) : undefined,
    })
    this.list.data = others
    this.none_g.visible = !others.length
    this.draw_own(own)
    this.fresh_tip(own)
  }

  private draw_own(own: SeasonEntry | undefined): void {
    const row = own_row({ rows: [], own, look: row_look })
    this.own_g.visible = !!row
    this.own.data = row
  }

  /** When the season runs, and what there is to do: without a place, how she gets one. */
  private fresh_tip(own: SeasonEntry | undefined): void {
    const { status, tip, way_up } = this.words()
    const run = retrv('Acty2Proxy').get_acty(this.actid)
    const dates = run && [run.startTime, run.endTime].map((time) => date_text(time))
    const soon = run && !has_begun(run) && Lang.acty_ty004
    const over = soon || Tools.format(Lang.xlph01, Lang.xlph06[this.actid] ?? '')
    const news = own?.rank ? `${status} · ${tip}` : way_up
    this.note_t.text = [dates && Tools.format(Lang.xscb01, ...dates), this.is_in_acty ? news : over]
      .filter(Boolean)
      .join('\n')
  }

  protected like({ gh_id, user_id = 0 }: SeasonEntry, list: number): Request {
    return season_asks(this.actid).like({ id: gh_id ?? user_id, list })
  }

  private leave(): void {
    if (this.adata?.pop) this.close_self()
    else Tools.notice(OZ_NOTICE.SCENE_BACK)
  }

  /** Her first visit in this season: who takes part. */
  private check_is_first(): void {
    if (take_first_visit(this.actid)) Tools.pop_view('XSCBFirstAlert', { act_id: this.actid })
  }
}
