/*
 * Lets the player pick a unit, tick groups and pay for them, for rebirth or, on the second tab,
 * for a keepsake transfer. Picks go to unit and target, and ticks to a set of option types. From
 * these, draw rebuilds the options, and chosen and price are derived from the options, so a change
 * of picks or ticks takes effect once draw has run. The button then checks the conditions in turn
 * and asks for confirmation with the finished request.
 */
import { type Cost, in_stock, shortage, sum } from '#core/growth/cost'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { sm_type } from '#core/names/views'
import { SystemTool } from '#core/system/SystemTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import type { TextRun } from '#engine/text/look'
import { on_notices } from '#hero/common/on_notices'
import { rebirth_groups, rebirth_of } from '#hero/state/rebirths'
import { view } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { HeroBornRender, type Option } from './HeroBornRender'
import skin from './HeroBornScreen.skin.xml'
import { keepsake_of, transfer_options } from './transfer'
import { hero_unit, spirit_unit, type Unit } from './units'
import { XHRender } from './XHRender'

const SPIRITS = 2
const REBIRTH = 1
const TRANSFER = 2
/** The slot that a hero was picked for; after a transfer, neither. */
const SOURCE = 1
const TARGET = 2
const DONE = 3
/** The height that all but the units take, and how far those grow with the stage. */
const TAKEN = 720
const LARGEST = 1.3

/** Resets what a hero or spirit has gained, or moves a keepsake's progress to another hero. */
export class HeroBornScreen extends view(skin)<{ type?: number | undefined; id?: number | undefined } | undefined> {
  static override readonly music = 'fight'
  static override readonly oz_support = () => ['api.REBIRTH']

  /**
   * Anything but the spirit type counts as heroes, including opening without parameters.
   */
  private readonly isHero = this.adata?.type !== SPIRITS
  private readonly type_name: string = this.isHero ? Lang.h0101 : Lang.itemname[itemtype.LINGYAO]
  /** Who is reborn, or gives; and who receives. */
  private unit: Unit | undefined
  private target: Unit | undefined
  /**
   * Option types, kept apart from the options because those are rebuilt on each draw.
   */
  private ticked = new Set<number>()
  private options: Option[] = []

  private get transfers(): boolean {
    return this.tab_ui.type === TRANSFER
  }

  private get chosen(): Option[] {
    return this.options.filter(({ select }) => select)
  }

  private get price(): Cost {
    return sum(...this.chosen.map(({ cost }) => cost))
  }

  override init_view(): void {
    const { back_ui, isHero, units_g } = this
    const tabs = [
      { type: REBIRTH, txt: this.type_name + Lang.zs01 },
      { type: TRANSFER, txt: Lang.zs22 },
    ]
    back_ui.set_title(Tools.format(Lang.heroborn01, this.type_name))
    back_ui.add_sm_btn(isHero ? sm_type.rebrith : sm_type.elfrebrith)
    this.oz_fit((height) => {
      // The units fill what height is left, up to the limit: if they are 400 high, a stage of 1120
      // gives scale 1, and one of 1240 or more gives 1.3.
      units_g.scaleX = units_g.scaleY = Math.min(LARGEST, (height - TAKEN) / units_g.height)
    })
    this.tab_ui.visible = isHero
    // Switching tabs passes no id, so pick looks up 0, finds no unit and empties both places along
    // with the ticks.
    this.tab_ui.set_list({ data: tabs, width: 180 }, () => this.fresh_cview({ zstype: DONE }))
    this.xh_list.renderer = XHRender
    this.option_list.renderer = HeroBornRender
    this.listen()
    this.fresh_cview({ id: this.adata?.id })
  }

  override way_back() {
    // Coming back reopens the screen on the unit picked last, not on the one it was first opened
    // with.
    return { type: this.adata?.type, id: this.unit?.id }
  }

  /** With a unit that has been picked or reborn, or when a transfer is done. */
  override fresh_cview(change?: { id?: Id | undefined; zstype?: number | undefined }): void {
    // Without a change this is a plain redraw that keeps picks and ticks.
    if (change) this.pick(change)
    this.draw()
  }

  private pick({ id = 0, zstype }: { id?: Id | undefined; zstype?: number | undefined }): void {
    const picked = this.isHero ? hero_unit(id) : spirit_unit(id)
    // Only the target slot fills the receiver; a rebirth pick, a source pick and a finished
    // transfer all set the giver.
    if (zstype === TARGET) this.target = picked
    else this.unit = picked
    // A receiver must share the giver's talent and be someone else. Checking after either pick
    // means that a new giver can also drop a receiver chosen earlier.
    if (this.target?.talent !== this.unit?.talent || this.target?.id === this.unit?.id) this.target = undefined
    // Ticks belong to the units they were made for, so a new pick starts without them.
    this.ticked.clear()
  }

  private listen(): void {
    const on_tap = (part: typeof this.ok_b | typeof this.unit_ui, act: () => void) =>
      this.oz_evter(part, 'touchTap', act)
    on_tap(this.back_ui.back_b, () => SystemTool.check_screen('TeamScreen', this.isHero ? undefined : { type: 'elf' }))
    on_tap(this.unit_ui, () =>
      this.isHero ? Tools.pop_view('HeroSelectView') : Tools.pop_view('LYaoSelect', { type: SPIRITS }),
    )
    on_tap(this.from_ui, () => Tools.pop_view('HeroSelectView', { zstype: SOURCE }))
    on_tap(this.to_ui, () => this.pick_target())
    on_tap(this.ok_b, () => (this.transfers ? this.check_zs() : this.check_rebirth()))
    this.oz_evter(this.option_list, 'itemTap', ({ item }: ListEvent<Option>) => item && this.tick(item))
    const recount = () => this.fresh_xh()
    // A change in stock redraws the price line alone, which leaves picks and ticks as they are.
    this.oz_mediator(on_notices({ [OZ_NOTICE.ITEM_NUM_CHANGED]: recount, [OZ_NOTICE.CURRENCY_CHANGED]: recount }))
  }

  private pick_target(): void {
    const { unit } = this
    // The giver comes first because its talent narrows the list of receivers, from which it is
    // itself barred.
    if (unit) Tools.pop_view('HeroSelectView', { zstype: TARGET, talent: unit.talent, noselect: [unit.id] })
    else Tools.float(Lang.zs08)
  }

  private tick({ type, ts }: Option): void {
    // A blocked option answers with its reason and is never ticked. Otherwise delete returns false
    // if the type was not in the set, and it is then added, which makes the tap a toggle.
    if (ts) Tools.float(ts)
    else if (!this.ticked.delete(type)) this.ticked.add(type)
    this.draw()
  }

  private draw(): void {
    const { transfers } = this
    const options = transfers ? this.draw_transfer() : this.draw_rebirth()
    this.currentState = transfers ? 'transfer' : ''
    const waits = transfers && !options.length
    this.tip_t.text = waits ? Lang.zs07 : transfers ? Lang.zs06 : Lang.heroborn04
    this.rules_t.text = waits ? Lang.zs04.join('\n') : ''
    this.ok_b.label = transfers ? Lang.zs11 : Lang.heroborn02
    // Ticks are merged in here, so the functions that build the options need not know about them.
    this.options = options.map((option) => ({ ...option, select: this.ticked.has(option.type) }))
    this.option_list.data = this.options
    // Has to come after the options are stored, since the price is computed from them.
    this.fresh_xh()
  }

  private draw_rebirth(): Omit<Option, 'select'>[] {
    const { unit, isHero, type_name } = this
    const of = isHero ? rebirth_of.hero : rebirth_of.spirit
    // Without a unit the talent counts as 0 and no kind has progress, so the groups are still
    // listed, but blocked.
    const groups = rebirth_groups(of, unit?.talent ?? 0, (kind) => !!unit?.has_progress(kind))
    const [names, extras] = isHero ? [Lang.heroborn08, Lang.heroborn21] : [Lang.heroborn20, Lang.heroborn22]
    this.unit_ui.set_data(unit, type_name)
    // Kinds count from 1, so kind 1 takes the first name; a kind beyond that list is looked up in
    // the extras under its own number. A line is lit when its group is ticked and the kind is in
    // typearr.
    this.xh_list.data = groups.flatMap(({ type, kinds, typearr }) =>
      kinds.map((kind) => ({
        text: names[kind - 1] ?? extras[kind],
        show: this.ticked.has(type) && typearr.includes(kind),
      })),
    )
    // The reason for a blocked group depends on whether a unit is missing or merely has no
    // progress there.
    const none = unit ? Lang.heroborn13 : Tools.format(Lang.heroborn12, type_name)
    return groups.map((group) => ({ ...group, ts: group.typearr.length ? '' : none }))
  }

  private draw_transfer(): Omit<Option, 'select'>[] {
    const { unit, target } = this
    this.from_ui.set_data(unit, this.type_name)
    this.to_ui.set_data(target, this.type_name)
    return unit && target ? transfer_options(unit, target) : []
  }

  private fresh_xh(): void {
    // Taken from all options and not just the ticked ones, so the currency and the stock show
    // before anything is ticked.
    const paid_in = this.options.flatMap(({ cost }) => cost)[0]
    this.price_g.visible = !!paid_in
    if (!paid_in) return
    const owned = {
      text: amount_text(in_stock(paid_in)),
      style: { textColor: shortage(this.price) ? colors.rose : colors.ivory },
    }
    this.price_p.source = Tools.get_item_res(paid_in.type, paid_in.id)
    this.price_t.textFlow = [owned, { text: `/${amount_text(this.price[0]?.num)}` }]
  }

  private check_rebirth(): void {
    const { unit, chosen, price, type_name } = this
    const means = price[0]?.type === itemtype.YBAO ? Lang.ybao : Lang.heroborn15
    // The order matters: without a unit every group is blocked, so the missing unit must be named
    // before the missing tick.
    if (!unit) Tools.float(Tools.format(Lang.heroborn12, type_name))
    else if (!chosen.length) Tools.float(Lang.heroborn17)
    else if (shortage(price)) Tools.float(Tools.format(Lang.heroborn14, means))
    else {
      const question = [{ text: Tools.format(Lang.heroborn11, type_name, unit.name) }]
      // The request is built from the ticks at this moment and goes along with the question.
      this.confirm(question, Lang.heroborn18, unit.request(chosen.map(({ type }) => type)))
    }
  }

  private check_zs(): void {
    const { unit, target } = this
    // The exchange names keepsakes by their own ids, not by hero; it is asked for only when both
    // have one.
    const [id, to_id] = [unit, target].map((hero) => hero && keepsake_of(hero)?.id)
    if (!unit || !target) Tools.float(Lang.zs07)
    else if (!this.chosen.length) Tools.float(Lang.zs14)
    else if (shortage(this.price)) Tools.float(Lang.youxuetip10)
    else if (id && to_id) {
      const question = Tools.setStrColor(Lang.zs16, [unit.name, target.name], [colors.red])
      this.confirm(question, Lang.zs15, { t: OZ_NETS.CS_XINWU_ZS, id, to_id })
    }
  }

  private confirm(question: TextRun[], setqueding: string, request: Request): void {
    // The ticked titles follow the question, one to a line, so the player sees what is about to be
    // confirmed.
    const param = [...question, ...this.chosen.map(({ title }) => ({ text: `\n${title}` }))]
    Tools.ask_first(param, request, { setqueding, setquxiao: Lang.yjian008, danger: true })
  }
}
