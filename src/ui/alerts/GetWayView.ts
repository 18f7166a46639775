/*
 * Shows one thing at a time, with its count or description and a list of the places that give it.
 * Everything on view is derived in `fresh_view` from the data and the page index, and it runs
 * again when a count or currency changes, a page is turned or a sweep ends. The sources found
 * decide whether sweeps are offered; the tables and the player's heroes decide about the two
 * conversion buttons. The number of sweeps is shared with the rows through the stage proxy.
 */
import type { Mediator, Notification } from '#core/facade/facade'
import { find_proxy } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { item_category, itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { ItemObtainRecord } from '#core/tools/items'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { TextRun } from '#engine/text/look'
import { dressed } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { write_line } from '../text/write_line'
import { describe } from '../tips/describe'
import skin from './GetWayView.skin.xml'
import { HunpoGetWayRender } from './HunpoGetWayRender'
import { find_sources, item_of, sweep_kind, type Thing } from './sources'
import { TYAlertView } from './TYAlertView'

/** A thing, or several to page through. */
interface GetWayParam extends Thing {
  /**
   * If it has entries, these are paged through, and the `id` and `type` beside it are not looked
   * at.
   */
  arr?: readonly Thing[]
  /** Its ways, where the tables have none. */
  obtain?: ItemObtainRecord
  /** What the thing is for stands in the place of its count. */
  desc?: unknown
}

const MOST_SWEEPS = 10
/**
 * Kinds that are named and counted by their type alone, without an id.
 */
const NAMED: readonly number[] = [itemtype.YINBI, itemtype.TILI]
/** What is left of the stage's height beside the list. */
const AROUND = 620

/** Where something is to be had, with the way there. */
export class GetWayView extends dressed(TYAlertView<GetWayParam>, skin) {
  static override readonly oz_support = () => [
    'res.getway',
    'api.EQUIPOBTAIN2',
    'api.ACTYQXBZSHOP',
    'api.ITEMAWARDS',
    'api.LIBAO',
    'api.STAGE',
    'api.CLOTH',
    'api.CLOTHRES',
    'api.CLOTH_SUIT_CONFIG',
  ]

  /**
   * The page that is shown. A refresh leaves it alone, so a changed count doesn't throw her back
   * to the first thing.
   */
  index = 0
  id: NonNullable<Thing['id']> = 0
  type = itemtype.ITEM
  readonly max_cishu = MOST_SWEEPS
  cishu = MOST_SWEEPS
  /** The player's hero whose soul stones these are. */
  mid: number | undefined
  /**
   * False while a notice forbids closing; taps that would close the view are then ignored.
   */
  private closable = true

  get is_vip(): boolean {
    return (find_proxy('GameProxy')?.user_vip ?? 0) >= OZ_COMMON.SAO_VIP
  }

  override init_view_by_type(): void {
    const { sd_g, way_list } = this
    this.oz_mediator(this.mediator)
    way_list.renderer = HunpoGetWayRender
    this.sco.maxHeight = this.height - AROUND
    sd_g.data = Lang.getway01.map((txt: string) => ({ txt }))
    // Starts at the second choice, which stands for `max_cishu` sweeps at once.
    sd_g.selectedIndex = 1
    this.oz_evter(sd_g, 'change', this.fresh_sd_type)
    this.oz_evter(this.left_b, 'touchTap', () => this.turn(-1))
    this.oz_evter(this.right_b, 'touchTap', () => this.turn(1))
    this.oz_evter(this.hp_b, 'touchTap', this.hp_click)
    this.oz_evter(this.zh_b, 'touchTap', this.zh_click)
    this.fresh_view()
  }

  /** A sweep has ended, or another thing is looked for. */
  override fresh_cview(body?: GetWayParam & { awards?: unknown }): void {
    // A body with awards is the answer to a sweep and keeps the present thing. One that names a
    // thing or a list replaces the data, and the page goes back to the first, since the old index
    // may lie outside the new list.
    if (body && !body.awards && (body.arr || body.id !== undefined || body.type !== undefined)) {
      this.adata = body
      this.index = 0
    }
    this.fresh_view()
  }

  override btn_click(event: TouchEvent): void {
    if (this.closable) super.btn_click(event)
  }

  override on_remove(): void {
    const stages = find_proxy('FubenProxy')
    // What was needed belongs to this visit. If it stayed, the next thing looked for would be
    // measured against the same need.
    if (stages) stages.sd_tar_info = undefined
  }

  private get mediator(): Mediator {
    // Its keys are also the list of notices to listen for, so a new entry here is heard without a
    // second change.
    const heard: Record<string, (notice: Notification) => void> = {
      [OZ_NOTICE.ITEM_NUM_CHANGED]: () => this.fresh_view(),
      [OZ_NOTICE.CURRENCY_CHANGED]: () => this.fresh_view(),
      [OZ_NOTICE.FROBID_CLOSE]: ({ body, type }) => {
        // The notice is meant for the view named in its type; a truthy body allows closing again.
        if (type === this.name) this.closable = !!body
      },
    }
    return {
      listNotificationInterests: () => Object.keys(heard),
      handleNotification: (notice) => heard[notice.name]?.(notice),
    }
  }

  private get things(): readonly Thing[] {
    const { arr, type, id } = this.adata ?? {}
    // A single thing becomes a list of one, and without data a list of one empty thing, so the
    // list is never empty and the remainder in `turn` is defined.
    return arr?.length ? arr : [{ ...(type !== undefined && { type }), ...(id !== undefined && { id }) }]
  }

  private turn(by: number): void {
    const { length } = this.things
    // The length is added because a remainder can be negative: from page 0 of 3, one back gives (0
    // - 1 + 3) % 3 = 2.
    this.index = (this.index + by + length) % length
    this.fresh_view()
  }

  private fresh_view(): void {
    const { things, index } = this
    const thing = things[index] ?? {}
    this.id = thing.id ?? 0
    this.type = Number(thing.type ?? itemtype.ITEM)
    this.left_b.visible = index > 0
    this.right_b.visible = index < things.length - 1
    this.tell_thing(thing)
    const { rows, note } = find_sources({ type: this.type, id: this.id }, this.adata?.obtain)
    // A note takes the place of the list; the two are never shown together.
    this.unique_g.present = !!note
    this.unique_t.text = note
    this.sco.present = !note
    this.way_list.data = rows
    this.check_functions(sweep_kind(rows) > 0)
  }

  private tell_thing(thing: Thing): void {
    const { type, id } = this
    const item = item_of({ type, id })
    const keepsake = type === itemtype.XINWU
    // A keepsake is shown as the item that belongs to it, while the line below names the hero with
    // the keepsake's own id.
    const shown = keepsake ? { type: itemtype.ITEM, id: item } : { type, id }
    this.item.data = shown
    this.show_suit(type === itemtype.SUIT ? Tools.get_item_info(type, id)?.cloth_id : undefined)
    // Without an id, and outside `NAMED`, there is no single thing to name, so the general name of
    // the kind is used.
    const known = thing.id || NAMED.includes(type)
    this.name_t.text = known ? Tools.get_item_name(shown.type, shown.id) : Lang.itemname[Number(type)]
    write_line(this.num_t, keepsake ? Tools.get_item_name(itemtype.HERO, id) + Lang.xinwu073 : this.count_line)
  }

  /** The empress in these clothes stands in the place of the cell. */
  private show_suit(clothes?: string): void {
    // The state is changed before the figure is dressed; an empty state brings back the usual
    // look.
    this.currentState = clothes ? 'suit' : ''
    this.suit_p.visible = !!clothes
    if (clothes) this.suit_p.set_clothes_ids(String(clothes).split('|'))
  }

  private get category(): item_category | undefined {
    return this.type === itemtype.ITEM ? Tools.get_item_info(this.type, this.id)?.Category : undefined
  }

  private get count_line(): TextRun[] | string {
    const { type, id } = this
    // A description goes before any count. After that, kinds that are neither items nor in `NAMED`
    // get an empty line.
    if (this.adata?.desc || type === itemtype.SUIT) return describe(type, id)
    if (type !== itemtype.ITEM && !NAMED.includes(type)) return ''
    const owned = Tools.get_item_num(id, type)
    const need = Number(find_proxy('FubenProxy')?.sd_tar_info?.tar_need) || 0
    if (!need) return `${Lang.p0123}${amount_text(owned)}`
    // With 3 owned and 5 needed this is （3/5） in red; from 5 on it is green.
    return [{ text: `（${owned}/${need}）`, style: { textColor: owned < need ? colors.red : colors.green } }]
  }

  /** What else can be done to get more of it. */
  private check_functions(sweeps: boolean): void {
    const { hp_b, zh_b, sd_g, fun_g, id } = this
    // The soul stone's id leads to its hero, but `mid` is set only if the player has that hero. So
    // the button appears for heroes already owned.
    const hero = this.category === item_category.shchp && ApiTool.getAPINode('HERO', { equip_id: id })
    this.mid = hero && find_proxy('HeroProxy')?.get_hero_by_mid(hero.id) ? hero.id : undefined
    const recipe = this.recipe
    sd_g.present = sweeps
    hp_b.present = !!this.mid
    zh_b.present = !!recipe
    fun_g.present = sweeps || !!this.mid || !!recipe
    oz_grayfy(zh_b, Tools.get_item_num(OZ_ITEM.wnsp) > 0)
    // Runs at each refresh, so the proxy and the rows learn the chosen number even if no tab was
    // tapped.
    this.fresh_sd_type()
  }

  /** What is made of such fragments and can be exchanged for others. */
  private get recipe(): number | undefined {
    // Two tables must agree: the thing is the first component of something, and that product has
    // an exchange row. Otherwise there is no recipe and the button stays away.
    const made = ApiTool.getAPINode('EQUIPCRAFT', { Component1: this.id })?.id
    return made && ApiTool.getAPINode('EQUIPEXCHANGE', { equip_id: made }) ? made : undefined
  }

  private fresh_sd_type(): void {
    // The first choice means one sweep, the other one `max_cishu`.
    this.cishu = this.sd_g.selectedIndex ? this.max_cishu : 1
    const stages = find_proxy('FubenProxy')
    if (stages) stages.sdtype = this.cishu
    // Rows that exist already are told directly, as their data has not changed.
    for (const each of this.way_list.children) if (each instanceof HunpoGetWayRender) each.fresh_fuben_g()
  }

  private hp_click(): void {
    Tools.pop_view('HunpoZhuanhuaAlert', { mid: this.mid, type: 'hero', item: OZ_ITEM.smhpo })
  }

  private zh_click(): void {
    const { recipe } = this
    // Without the item that the exchange takes, a toast is all that happens and the view stays
    // open; otherwise it makes way for the exchange popup.
    if (!Tools.get_item_num(OZ_ITEM.wnsp)) Tools.float(Lang.wnsp0003)
    else {
      Tools.pop_view('ZBZhuanhuaAlert', { item_id: recipe })
      this.close_self()
    }
  }
}
