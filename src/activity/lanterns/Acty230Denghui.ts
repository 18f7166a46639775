/*
 * Runs the lantern show: she picks a kind of lantern by its tab, gets lanterns by paying or
 * buying, and lights them to win the prizes of that kind's tree. The selected tab is the only
 * choice kept here; what she has got, won and chosen is read from Acty230Proxy at each drawing and
 * each tap. fresh_cview redraws tabs, tree and foot together, while get_lanterns and light send
 * the requests.
 */
import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { period } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { buy_tries } from '#core/tools/tries'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { colors } from '#ui/theme/colors'
import { why_act_closed } from '../common/times'
import { countdown_of, title_of } from '../state/entry'
import { earned_of, has_choice, LANTERNS, lantern_of, PRIZES, prizes_of, terms_of } from '../state/lanterns/show'
import skin from './Acty230Denghui.skin.xml'
import { Acty230DenghuiRender } from './Acty230DenghuiRender'

/** From one lantern to its neighbour, and its size. */
const STEP = 172
/**
 * With a STEP of 172 this leaves 16 between neighbours in a row.
 */
const WIDTH = 156
const HEIGHT = 196
/** What stands above and below the tree. */
const AROUND = 540
/** It has four rows, and is drawn smaller where there is less room than this. */
const ROWS = 4
const TREE = 640
/**
 * The veil takes 1500 to darken, rests for 1000 and takes 1500 to clear, so the request goes out
 * after 4000 milliseconds.
 */
const FADE = 1500
const REST = 1000

const show = () => retrv('Acty230Proxy')

/** The lantern show: each kind of lantern has a tree of ten prizes. */
export class Acty230Denghui extends view(skin) {
  static override readonly oz_support = () => ['LANTERNSHOWAWARD', 'LANTERNSHOWCOST'].map((name) => `api.${name}`)

  override screen_all = true
  /** What the stage has for the tree. */
  private room = 0

  override init_view(): void {
    this.tab_ui.set_list({ data: this.tab_data }, this.fresh_cview, this)
    this.oz_evter(this.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'lanternshow' }))
    this.oz_evter(this.swap_b, 'touchTap', () => Tools.pop_view('Acty230DHAlert'))
    this.oz_evter(this.get_b, 'touchTap', this.get_lanterns)
    this.oz_evter(this.light_b, 'touchTap', this.light)
    this.oz_fit((height) => {
      // The tree cannot be drawn before this is known: with a room of 0 the scale is 0 too, and
      // the row height would be 0 / 0.
      this.room = height - AROUND
    })
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const run = retrv('Acty2Proxy').get_acty(LANTERNS)
    this.title_t.text = title_of(run)
    this.days_t.text = run ? period(run) : ''
    this.time_t.set_data(run && countdown_of(run, () => show().refresh()))
    // The tabs are handed over again because their dots are worked out in tab_data, and would
    // otherwise stay as they were.
    this.tab_ui.set_list({ data: this.tab_data }, this.fresh_cview, this)
    this.draw_tree()
    this.draw_foot()
  }

  private get type(): number {
    // Tabs count from 0, the kinds of lantern from 1; the tables, the dots and the requests all
    // use the latter.
    return this.tab_ui.selectedIndex + 1
  }

  private get tab_data() {
    return (Lang.a203_1 as string[]).map((txt, type) => ({
      type,
      txt,
      ts: Tools.get_tishi(event_dot(LANTERNS, type + 1)),
    }))
  }

  /** Why nothing can be done here now. */
  private get closed(): string | undefined {
    return why_act_closed(LANTERNS)
  }

  private get all_lit(): string {
    return Tools.format(Lang.a203_9, Lang.a203_1[this.type - 1])
  }

  private draw_tree(): void {
    const { type, tree_g, room } = this
    const terms = terms_of(type)
    const scale = Math.min(1, room / TREE)
    tree_g.scaleX = scale
    tree_g.scaleY = scale
    // Emptied before the terms are checked, so that a kind without terms leaves no tree of the
    // former tab behind.
    tree_g.removeChildren()
    if (!terms) return
    // Measured before scaling, so that the last row ends at the foot of the room. A room of 1000
    // gives (1000 - 196) / 3 = 268; a room of 480 is scaled by 0.75 and gives (640 - 196) / 3 =
    // 148.
    const row_height = (room / scale - HEIGHT) / (ROWS - 1)
    const rows = prizes_of(type)
    for (const row of rows) {
      const level = rows.filter(({ hierarchy }) => hierarchy === row.hierarchy)
      // Places are counted from the middle of the row: three prizes stand at -1, 0 and 1, two at
      // -0.5 and 0.5, which is 86 to either side.
      const place = level.indexOf(row) - (level.length - 1) / 2
      const lantern = new Acty230DenghuiRender()
      const x = tree_g.width / 2 + place * STEP
      const y = (Number(row.hierarchy) - 1) * row_height
      lantern.data = { row, tree: show().tree(type), item: lantern_of(terms).id, closed: !!this.closed }
      tree_g.addChild(Object.assign(lantern, { x: x - WIDTH / 2, y }))
    }
  }

  /**
   * A kind is either earned by paying, when its terms have a recharge sum, or bought at a price.
   * That one number, paying, decides the rule, the label, the progress line and when the button is
   * dimmed.
   */
  private draw_foot(): void {
    const { type } = this
    const terms = terms_of(type)
    if (!terms) return
    const { got, won } = show().tree(type)
    const lantern = lantern_of(terms)
    const price = awards.get_cost(terms.buy)
    const name = Tools.get_item_name(lantern.type, lantern.id)
    const paying = Number(terms.recharge)
    const { earned, ready } = earned_of(terms, show().pay_total, got)
    const most = `${terms.limit_num}${Lang.ge}`
    const unit = paying || `${price.num}${Tools.get_item_name(price.type, price.id)}`
    const rule = Tools.format(paying ? Lang.a203_4 : Lang.a203_5, unit, name, most)
    this.desc_t.textFlow = won.length < terms.limit_num ? Tools.setKeywordColor2(rule, [colors.gold]) : this.all_lit
    // What she has paid towards the next lantern: at 100 for each and 250 paid in all this reads
    // 50/100. Without a recharge sum the text is made but not shown.
    const towards = Tools.format(Lang.lantern_paid, `${show().pay_total % paying}/${paying}`)
    const way = earned >= terms.limit_num ? Lang.a203_10 : towards
    this.paid_t.text = paying ? `${way}　${Lang.a203_6}${ready}` : ''
    this.item_ui.set_data(`${lantern.type}|${lantern.id}`)
    this.get_b.label = paying ? Lang.lantern_claim : Lang.lantern_buy
    // A paid kind needs a lantern that is ready to claim; a bought one only room below its limit.
    this.get_b.dimmed = !!this.closed || (paying ? !ready : got >= terms.limit_num)
    this.light_b.dimmed = !!this.closed || won.length >= terms.limit_num
    set_tishi(this.get_b, Tools.get_tishi(event_dot(LANTERNS, `${type}_lq`)))
    set_tishi(this.light_b, Tools.get_tishi(event_dot(LANTERNS, `${type}_pick`)))
  }

  private get_lanterns(): void {
    const { type, closed } = this
    const terms = terms_of(type)
    if (closed || !terms) {
      Tools.float(closed)
      return
    }
    const { got, won } = show().tree(type)
    // One request serves both ways; the claim overrides num so as to take all ready lanterns at
    // once.
    const ask = { t: OZ_NETS.CS_230_LQ, act_id: LANTERNS, type, num: 1 }
    const { ready } = earned_of(terms, show().pay_total, got)
    const { type: ccy_type, num: price } = awards.get_cost(terms.buy)
    if (!Number(terms.recharge))
      buy_tries({
        item: lantern_of(terms).id,
        limit: terms.limit_num,
        // A function, so that the count is read from the proxy when it is asked for and not frozen
        // at the tap.
        bought: () => show().tree(type).got,
        price,
        ccy_type,
        ask,
        of_event: true,
        hint: won.length < PRIZES ? '' : this.all_lit,
      })
    else if (ready) Tools.cs_data({ ...ask, num: ready })
    else Tools.float(Lang.acty209_011)
  }

  private light(): void {
    const { type } = this
    const terms = terms_of(type)
    const [first] = prizes_of(type)
    const { chose, won } = show().tree(type)
    const lantern = terms && lantern_of(terms)
    // The first reason that holds is floated: the event is closed, a prize must still be chosen
    // (chose is below 0), all prizes are won, or she has no lantern of this kind.
    const refusal =
      this.closed ||
      (first && has_choice(first) && chose < 0 && Lang.a203_7) ||
      (won.length >= PRIZES && this.all_lit) ||
      (lantern && !Tools.get_item_num(lantern.id, lantern.type) && Lang.a203_8)
    if (refusal) Tools.float(refusal)
    else this.draw_veil(() => Tools.cs_data({ t: OZ_NETS.CS_230_XY, act_id: LANTERNS, type }))
  }

  /** The street goes dark, and nothing can be tapped, until the lantern is lit. */
  private draw_veil(then: () => void): void {
    const { veil } = this
    veil.visible = true
    veil.alpha = 0
    this.oz_tween(veil)
      .to({ alpha: 0.8 }, FADE)
      .wait(REST)
      .to({ alpha: 0 }, FADE)
      .call(() => {
        // Taken away before the request goes out, so that whatever answers it is not covered by
        // the veil.
        veil.visible = false
        then()
      })
  }
}
