/*
 * Puts together the screen of one gem on top of CultivateAlert: tabs says which pages there are,
 * makers builds their panels, look gives the title, the picture and the buttons, and draw adds the
 * attributes at the side. The getter info looks the gem up in HeroProxy at each read, so these
 * methods work on the current record and not on the one the screen was opened with. The GemXLUI is
 * a field and not made in makers, because fresh_cview and may_leave must ask it whether a wash
 * waits.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { get_gem_attr_arr } from '#core/battle/power/own'
import { retrv } from '#core/facade/proxies'
import { gem_type, gem_ui_name } from '#core/names/gear'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { views } from '#core/views/registry'
import type { ActionData } from '#hero/common/ActionRender'
import { CultivateAlert, type CultivateLook, type Shown } from '#hero/common/CultivateAlert'
import { GEM_NEEDS } from '#hero/common/gem_needs'
import { open_inlays } from '#hero/common/open_inlays'
import { is_cs, is_wing } from '#hero/state/gems/gem_lines'
import type { GemRecord } from '#hero/state/gems/record'
import type { Panel } from '#ui/growth/Panels'
import { GemAttrRender } from './GemAttrRender'
import { GemMarkUI } from './GemMarkUI'
import { GemPagesUI } from './GemPagesUI'
import { GemSJUI } from './GemSJUI'
import { GemSMUI } from './GemSMUI'
import { GemStagesUI } from './GemStagesUI'
import { GemSXUI } from './GemSXUI'
import { GemXLUI } from './GemXLUI'

const { sj, sx, sm, xl } = gem_ui_name
/**
 * GemPagesUI has its own constant with this value; if the two part, explain speaks of wings or a
 * stamp whose tab is hidden, or leaves out one that shows.
 */
const FIRST_MARKED = 4
/**
 * Compared with ===, so a gem of quality 6 would get no such page, while FIRST_REFINED counts from
 * 5 upwards.
 */
const WASHED = 5
const PRECIOUS = 3
export const FIRST_REFINED = 5
/** Also what treasures and steps add, not the gem's own attributes alone. */
const ALL = 2

interface LookedAt {
  gem_info: GemRecord
  /** The arrows step through the gems with these fields, in this order. */
  info?: Partial<GemRecord>
  sort?(a: GemRecord, b: GemRecord): number
  /** Only to look: it is neither taken off nor apart. */
  equip?: boolean
}

const listed = ({ info, sort }: LookedAt): GemRecord[] =>
  info ? retrv('HeroProxy').get_gem_by_info(info).sort(sort) : []

/** A gem: all that it gives, and all that it can become. */
export class GemXQScreen extends CultivateAlert<GemRecord> {
  /**
   * Typed as string so that GemXQ2Screen and GemXQView can override it; the literal type would
   * refuse their names.
   */
  static override readonly S_NAME: string = 'GemXQScreen'
  static override readonly music = 'fight'
  static override readonly oz_support = () => [...GEM_NEEDS]

  private readonly wash = new GemXLUI()

  constructor(private readonly asked: LookedAt) {
    super({ info: asked.gem_info, arr: listed(asked) })
  }

  /** Her own record, as it is now. */
  protected override get info(): GemRecord {
    const shown = super.info
    // A gem that isn't among her own has no entry here, so the record that the base class holds is
    // used instead.
    return retrv('HeroProxy').gem_info[shown.id] ?? shown
  }

  override init_view_by_type(): void {
    this.side_list.renderer = GemAttrRender
    this.back_ui.add_sm_btn('')
    this.back_ui.on_explain = () => this.explain()
    super.init_view_by_type()
  }

  override fresh_cview({ type = '' }: { type?: string } = {}): void {
    if (type === 'xlover' && this.wash.waits) Tools.float(Lang.gemxq020)
    // A new star can change which gems match and how they are sorted, so the arrows get a fresh
    // list before the base class redraws, which is given the type sx in place of star.
    if (type === 'star') this.page_through(listed(this.asked))
    super.fresh_cview({ type: type === 'star' ? 'sx' : type })
  }

  protected override may_leave(): boolean {
    if (this.wash.waits) Tools.float(Lang.gemxq014)
    return !this.wash.waits
  }

  protected makers(): Readonly<Record<string, () => Panel<Shown<GemRecord>>>> {
    // Shared by both GemPagesUI: with the second page open under sj, index is 1 and sm shows its
    // second page too, if the gem has wings or a stamp.
    const place = { index: 0 }
    const mark = (gem: GemRecord): string => (is_wing(gem) ? Lang.wing03 : Lang.stamp01)
    return {
      [sj]: () =>
        new GemPagesUI(
          [
            { label: () => Lang.wing01, make: () => new GemSJUI() },
            { label: mark, make: () => new GemMarkUI() },
          ],
          place,
        ),
      [sx]: () => new GemSXUI(),
      [sm]: () =>
        new GemPagesUI(
          [
            { label: () => Lang.wing02, make: () => new GemSMUI() },
            { label: mark, make: () => new GemStagesUI() },
          ],
          place,
        ),
      [xl]: () => this.wash,
    }
  }

  protected tabs(): CultivateLook['tabs'] {
    return [
      { type: sj, txt: Lang.xinwu008 },
      { type: sx, txt: Lang.stary09 },
      { type: sm, txt: Lang.gem005 },
      ...(this.info.quality === WASHED ? [{ type: xl, txt: Lang.gemxq004 }] : []),
    ]
  }

  protected look(): CultivateLook {
    // A refine_level of 0 leaves its part of the note out; 3 appends +3.
    const { equip_gem, level, refine_level, quality } = this.info
    return {
      title: Lang.gem004,
      name: Tools.get_gem_name(equip_gem),
      quality,
      tabs: this.tabs(),
      note: `${level}${Lang.ji}${refine_level ? ` ${Lang.gemxq017}+${refine_level}` : ''}`,
      picture: Tools.get_item_res(itemtype.GEM, equip_gem),
      top_star: Tools.gem_basic_info(quality, 'max_star'),
      actions: this.actions(),
    }
  }

  protected override draw(): void {
    super.draw()
    const { info } = this
    const all = AttrTools.arr2prop(get_gem_attr_arr(info, ALL))
    this.side_list.data = Object.entries(all).map(([key, value]) => ({ key, value }))
  }

  private actions(): ActionData[] {
    const { info } = this
    const { id, mid, type, quality } = info
    // A gem that isn't hers gets no buttons. Otherwise mid decides: set, the gem is worn and can
    // be changed or taken off; unset, it can be taken apart. The field equip hides both groups.
    if (!(id in retrv('HeroProxy').gem_info)) return []
    const worn = [
      { label: Lang.gem042, act: () => Tools.pop_view('GemEquipScreen', { type, mid }) },
      { label: Lang.gemxq001, act: () => this.take_off(info) },
    ]
    const free = [{ label: Lang.gem044, act: () => Tools.check_gem_fjie(info) && this.fenjie(info) }]
    return [
      ...(this.asked.equip ? [] : mid ? worn : free),
      ...(views.has('ZhenBaoXQianScreen') ? [{ label: Lang.zhenbao019, act: () => open_inlays(info) }] : []),
      ...(quality >= FIRST_REFINED
        ? [{ label: Lang.gemxq002, act: () => Tools.scene_change('GemJLScreen', { gemid: id }) }]
        : []),
    ]
  }

  private take_off({ id, equip_gem }: GemRecord): void {
    Tools.ask_first(Tools.format(Lang.gem045, Tools.get_gem_name(equip_gem)), { t: OZ_NETS.CS_GEM_DOWN, id })
  }

  /** A precious one goes only after a second question. */
  private fenjie({ id, quality }: GemRecord): void {
    const send = (): void => Tools.cs_data({ t: OZ_NETS.CS_GEM_FJ, id: String(id) })
    const ask = (): void => Tools.ask_first(Lang.gem025, send, { danger: true })
    // This alert is the first question. At quality 2 its success is send itself; at 3 it is ask,
    // which sends only after a further yes.
    Tools.pop_view('GemFJAlert', {
      returns: retrv('HeroProxy').get_gem_fjie_item([id]),
      success: quality >= PRECIOUS ? ask : send,
    })
  }

  private explain(): void {
    const { info, back_ui } = this
    // Below quality 4 there is nothing to add, and the filter then keeps a stray line break off
    // the end of the text.
    const more = info.quality < FIRST_MARKED ? '' : info.type === gem_type.wing ? Lang.wing04 : Lang.stamp02
    const text = is_cs(info) ? Lang.gemmix24 : [Lang.gemxq031, more].filter(Boolean).join('\n')
    Tools.show_tip(back_ui, { type: 'text', text })
  }
}
