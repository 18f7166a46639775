/*
 * Shows the race for the current day, with one tab for each kind that counts today and three
 * pages. The kind picks the board, the award tiers and the ways from the tables; the page decides
 * which of them is drawn. Boards are kept in Acty2Proxy: ask sends the request, and draw uses
 * whatever is held at that moment.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { countdown_of } from '../state/entry'
import { kinds_of_day, RACE } from '../state/newcomers/race'
import skin from './Acty169Screen.skin.xml'
import { Acty169WayRender } from './Acty169WayRender'

/**
 * The order matters: the values index Lang.race_pages and are compared with the selected index of
 * page_ui.
 */
enum Page {
  ranking,
  awards,
  ways,
}

/** The race of the first days: who leads today, what the places get, and how to gain points. */
export class Acty169Screen extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.169_TYPE', 'api.169_WAY', 'api.169_AWARD']

  override init_view_by_type(): void {
    const pages = [Page.ranking, Page.awards, Page.ways].map((type) => ({ type, txt: Lang.race_pages[type] }))
    this.ways.renderer = Acty169WayRender
    this.page_ui.set_list({ data: pages, turns: [this.ranks] }, this.draw, this)
    this.list_kinds()
    this.ask()
  }

  /** Back from a player's page, or from where she has gained points, she goes on where she was. */
  override way_back(): undefined {}

  /** With 1 her points may have changed. */
  override fresh_cview(change?: 1): void {
    // The kinds depend on the day, so they are listed again at each refresh; after midnight the
    // tabs can differ.
    this.list_kinds()
    if (change) this.ask()
  }

  /**
   * Turns the index of the selected tab into the id that the server and the tables use. It is 0
   * when no kind stands at that index.
   */
  private get kind(): number {
    const kinds = kinds_of_day(retrv('Acty2Proxy').race_day)
    return kinds[this.kind_ui.selectedIndex]?.id ?? 0
  }

  private list_kinds(): void {
    const kinds = kinds_of_day(retrv('Acty2Proxy').race_day)
    this.kind_ui.set_list({ data: kinds.map(({ name: txt }, type) => ({ txt, type })) }, this.turn, this)
    this.draw()
  }

  /**
   * Draws what is already held for the new kind before asking, so the page changes without waiting
   * for the answer.
   */
  private turn(): void {
    this.draw()
    this.ranks.rewind()
    this.ask()
  }

  private ask(): void {
    Tools.cs_data({ t: OZ_NETS.CS_ACTY169_MAIN, type: this.kind })
  }

  private draw(): void {
    const { race_day, race_boards, get_acty } = retrv('Acty2Proxy')
    const run = get_acty(RACE)
    const page = this.page_ui.selectedIndex
    const type = this.kind
    // Undefined until a board of this kind has come, hence the optional reads below.
    const board = race_boards[type]
    // Sorted by top, the last tier holds the lowest place that gets a prize: with tiers 1 to 3 and
    // 4 to 10, places becomes 10. toSorted leaves the table's own array as it was.
    const tiers = (ApiTool.getAPINodes('169_AWARD', { type }) ?? []).toSorted((a, b) => a.top - b.top)
    this.day_t.text = Tools.format(Lang.race_day, race_day)
    // When the time runs out the screen is drawn again, but without the 1 nothing is asked.
    this.time_t.set_data(run && countdown_of(run, () => this.fresh_cview()))
    this.ranks.visible = page !== Page.ways
    this.ways_s.visible = page === Page.ways
    if (page === Page.ranking) this.ranks.set_data({ rows: board?.list, own: board?.own, places: tiers.at(-1)?.bottom })
    else if (page === Page.awards) this.ranks.set_tiers(tiers, board?.own?.rank)
    else this.ways.data = ApiTool.getAPINodes('169_WAY', { type }) ?? []
  }
}
