/*
 * Shows the dyes of one cloth and sends what she does with the chosen one. The dressing screen
 * calls `fresh_color` with the worn cloth, which reads the dyes from the wardrobe; `fresh_cview`
 * then draws the chosen dye from that list without reading the wardrobe's record again. The
 * buttons act on the same chosen dye, and the server's answer comes back through `changed`.
 */
import { retrv } from '#core/facade/proxies'
import { in_stock, item } from '#core/growth/cost'
import { progress } from '#core/growth/curve'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { color_mode } from '#core/names/wardrobe'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { play_then } from '#ui/base/play_then'
import { widget } from '#ui/base/view'
import { out_of } from '#ui/cells/amounts'
import { adds_flow } from '../common/adds'
import { type Dye, dye_adds, dyes_of, feed_dye, material_for } from '../state/dye'
import { ColorRender } from './ColorRender'
import skin from './DyeUI.skin.xml'

/**
 * Places of the words in `Lang.clothcolor08`, which must keep this order.
 */
const ACTIVATE = 0
const USE = 1
const LEVEL = 2
const FILL = 3
const TAKE_OFF = 4

/** Fills, activates, levels and uses the dyes of one cloth. */
export class DyeUI extends widget(skin) {
  /** The picture of what the chosen dye is fed with. */
  material = ''

  private cur_cloth_id = 0
  private dyes: Dye[] = []

  /**
   * Undefined while there are no dyes or none is chosen; the buttons and `fresh_cview` then do
   * nothing.
   */
  private get dye(): Dye | undefined {
    return this.dyes[this.color_list.selectedIndex]
  }

  override pre_init(): void {
    this.color_list.renderer = ColorRender
    this.oz_mediator(new ItemNumMediator(this))
    this.oz_evter(this.color_list, 'change', this.fresh_cview)
    // The dye is looked up at the tap and not when the listener is set, so the button follows the
    // selection.
    const on_tap = (button: typeof this.use_b, act: (dye: Dye) => void): void =>
      this.oz_evter(button, 'touchTap', () => this.dye && act(this.dye))
    on_tap(this.kaiqi_b, (dye) => this.fill(dye))
    on_tap(this.sj_b, (dye) => this.raise(dye))
    on_tap(this.use_b, ({ cloth_id, colorid }) => Tools.cs_data({ t: OZ_NETS.CS_COLOR_USE, cloth_id, colorid }))
    on_tap(this.numtip_b, (dye) => this.show_need(dye))
  }

  /** Of another cloth the dye in use is chosen. Without a cloth nothing is shown. */
  fresh_color(cloth_id = 0): void {
    const { color_list } = this
    const record = retrv('ClothesProxy').get_cloth_detail(cloth_id)
    // Has to come before the fields are replaced: `this.dye` still reads the old list here. The
    // same cloth keeps the dye that she was looking at.
    const chosen = cloth_id === this.cur_cloth_id ? this.dye?.colorid : record?.colorid
    this.cur_cloth_id = cloth_id
    this.dyes = record ? dyes_of(record) : []
    this.present = this.dyes.length > 0
    color_list.data = this.dyes
    // A dye that isn't found gives -1, which becomes the first one.
    color_list.selectedIndex = Math.max(
      0,
      this.dyes.findIndex(({ colorid }) => colorid === chosen),
    )
    this.fresh_cview()
  }

  changed({ type }: NoticeBodies['FRESH_CLOTH_COLOR']): void {
    if (type !== 'color_xx') play_then(this, { name: 'fasj', on: this.bar }, () => this.fresh_cview())
  }

  fresh_cview(): void {
    if (!this.dye) return
    const { cloth_id, mode, level, exp, filled, curve, feed } = this.dye
    const locked = mode === color_mode.lock
    // A locked dye is measured from zero to the whole of level 1, an open one only within its
    // current level. If level 1 took 100, a locked dye with 40 would show 40 of 100.
    const { has, span } = locked ? { has: exp, span: curve.total(1) } : progress(curve, exp)
    this.bar.max = span
    this.bar.value = has
    this.bar.text = out_of(has, span)
    this.level_t.text = locked ? Lang.dye_locked : `${Lang.clothcolor08[LEVEL]}${level}`
    // A locked dye at level 0 shows what level 1 would add, dimmed by the alpha below.
    this.adds_t.textFlow = adds_flow(dye_adds(cloth_id, Math.max(1, level)))
    this.adds_t.alpha = locked ? 0.6 : 1
    this.kaiqi_b.present = locked
    // One button serves two steps: a locked dye is fed until it is filled, and then activated.
    this.kaiqi_b.label = Lang.clothcolor08[filled ? ACTIVATE : FILL]
    this.use_b.present = !locked
    // The label alone tells putting on from taking off; the tap sends the same `CS_COLOR_USE` for
    // both.
    this.use_b.label = Lang.clothcolor08[mode === color_mode.using ? TAKE_OFF : USE]
    // Levelling needs an open dye, while the hint of the need below is also there for a locked
    // one, as long as the top isn't reached.
    this.sj_b.present = !locked && level < curve.top
    this.numtip_b.visible = level < curve.top
    // Set before `refreshSkin`, so that the skin is refreshed with the picture of this dye's
    // material.
    this.material = Tools.get_item_res(itemtype.ITEM, feed.id)
    this.refreshSkin()
    this.stock_t.text = String(in_stock(item(feed.id, 0)))
  }

  private fill(dye: Dye): void {
    const { cloth_id, colorid, feed } = dye
    const { num, exp } = feed_dye(dye, 1)
    const material = Tools.get_item_name(itemtype.ITEM, feed.id)
    const cloth = Tools.get_item_name(itemtype.CLOTH, cloth_id)
    // A filled dye needs no more material, so this is asked before the amount: she goes straight
    // to activation. Otherwise an amount of 0 leads to the sources, and a real one is confirmed
    // before it is spent.
    if (dye.filled) Tools.cs_data({ t: OZ_NETS.CS_COLOR_JH, cloth_id, colorid })
    else if (!num) show_sources(dye)
    else
      Tools.ask_first(Tools.format(Lang.clothcolor07, material, num, cloth, exp - dye.exp), {
        t: OZ_NETS.CS_COLOR_SJ,
        cloth_id,
        colorid,
        level: 1,
      })
  }

  private raise(dye: Dye): void {
    // The alert opens only if her material carries the dye at least one level further.
    if (feed_dye(dye, dye.level + 1).level > dye.level) Tools.pop_view('SpaceColorSJConfirmAlert', dye)
    else show_sources(dye)
  }

  private show_need(dye: Dye): void {
    const { top } = dye.curve
    // Counts the material up to the top level, not just to the next one.
    Tools.show_num_need({ ui: this.numtip_b, need: [item(dye.feed.id, material_for(dye, top))], max: top })
  }
}

function show_sources({ feed }: Dye): void {
  Tools.float(Lang.mask11)
  Tools.pop_view('GetWayView', { arr: [{ type: itemtype.ITEM, id: feed.id }] })
}
