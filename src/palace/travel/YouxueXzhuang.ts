/*
 * Lets her fill a fixed number of slots with things from the bag, shows the chance they give and
 * sends her off. The slots are the only state: packing or emptying one changes them and calls
 * `draw`, which works out stock, order and chance afresh. Nothing is sent before `depart`, so
 * until then packed things are only subtracted on screen.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { GearSlotUI } from '#hero/common/GearSlotUI'
import { popup } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { colors } from '#ui/theme/colors'
import { address_of } from '../state/address'
import type { Person } from '../state/records'
import { chance_with, type Luggage, luggage_for, SLOTS, written } from '../state/trips'
import { LuggageRender, type Packable } from './LuggageRender'
import { luggage_rules } from './luggage_rules'
import skin from './YouxueXzhuang.skin.xml'

const CERTAIN = 100
const PLAIN = 0
const HIGH = 1
const LOW = 2

/** What can be packed comes first: plain things before rare ones, among them what there is most of. */
const RARITY: Readonly<Record<number, number>> = { 4: 1, 5: 1, 1: 2, 2: 3, 3: 4 }
/**
 * Smaller numbers come first, place by place. Kind 4 with 100 left and 20 needed gives [0, 1, -5];
 * kind 1 with 50 left and 5 needed gives [0, 2, -10]. The last number counts how many slots the
 * stock could fill.
 */
const rank = ({ kind, need, left }: Packable): number[] => [Number(left < need), RARITY[kind] ?? 0, -left / need]

function compare(a: Packable, b: Packable): number {
  const theirs = rank(b)
  // The first difference that is not 0 decides. For the two ranks above that is 1 - 2 = -1, so
  // kind 4 goes first although the other could fill more slots.
  return rank(a).reduce((order, value, place) => order || value - (theirs[place] ?? 0), 0)
}

const ORDERS: Readonly<Record<number, (a: Packable, b: Packable) => number>> = {
  [PLAIN]: compare,
  // Things of equal rate fall back on the plain order.
  [HIGH]: (a, b) => b.rate - a.rate || compare(a, b),
  [LOW]: (a, b) => a.rate - b.rate || compare(a, b),
}

/** She packs for a journey: each thing makes it likelier that she arrives. */
export class YouxueXzhuang extends popup(skin)<Person> {
  static override readonly oz_support = () => ['api.travel_cig', 'api.SYSFZINFO']

  /** The same thing may fill several slots. */
  private slots: (Luggage | undefined)[] = Array.from({ length: SLOTS }, () => undefined)

  /**
   * 0 stands for no destination; the travel panel opens this popup only when there is one.
   */
  private get nation(): number {
    const { type, id } = address_of(this.adata, 'growth')
    return retrv('PalaceProxy').get_yx_dest(id, type) ?? 0
  }

  private get packed(): Luggage[] {
    return this.slots.filter((slot) => slot !== undefined)
  }

  override init_view_by_type(): void {
    const { nation } = this
    this.nation_p.source = Tools.get_nation_res('rect', nation)
    this.nation_t.text = `${Lang.youxue010}　${ApiTool.getAPINode('TRAVELXZ', { id: nation })?.nation}`
    this.slot_list.renderer = GearSlotUI
    this.paged.list.renderer = LuggageRender
    // A text's index becomes its `type`, so `Lang.trip_orders` has to keep the order of `PLAIN`,
    // `HIGH` and `LOW`. A new order starts again from the first page.
    this.sort_ui.set_list({ data: Lang.trip_orders.map((txt: string, type: number) => ({ txt, type })) }, () => {
      this.paged.turn_to(1)
      this.draw()
    })
    this.oz_evter(this.paged.list, 'itemTap', ({ item }: ListEvent<Packable>) => item && this.pack(item))
    this.oz_evter(this.go_b, 'touchTap', () => this.depart())
    this.oz_evter(this.make_b, 'touchTap', () => Tools.pop_view('CbtHeChengAlert', 'luggage'))
    this.oz_evter(this.rules_b, 'touchTap', () =>
      Tools.pop_view('ZhanLiXiangQingAlet2', { title: Lang.trip_rules, flow: luggage_rules(nation) }),
    )
    this.draw()
  }

  /** She may have made something for it. */
  override fresh_cview(): void {
    this.draw()
  }

  private get chance(): number {
    return chance_with(this.adata, this.packed)
  }

  private draw(): void {
    const { chance, packed } = this
    set_tishi(this.make_b, Tools.get_tishi('py_yx_hc'))
    // Every slot with this id counts with its full need. With 50 in the bag and two slots of 20
    // each, 10 are left.
    const taken = (id: number): number => packed.reduce((sum, each) => sum + (each.id === id ? each.need : 0), 0)
    const things = luggage_for(this.nation).map((each) => ({
      ...each,
      left: Tools.get_item_num(each.id) - taken(each.id),
    }))
    // Before an order is chosen, or with an unknown one, the plain order holds.
    const order = ORDERS[Number(this.sort_ui.type)] ?? compare
    // Used-up things vanish from the list. The 10 left of the example stay, though a tap on them
    // is refused because a slot takes 20.
    this.paged.set_data(things.filter(({ left }) => left > 0).sort(order))
    this.slot_list.data = this.slots.map((slot, place) => ({
      ...(slot && { type: itemtype.ITEM, id: slot.id, str: `+${slot.rate}%` }),
      act: () => {
        // Only this place is emptied and the others do not move up; the next thing packed goes
        // into the first gap.
        this.slots[place] = undefined
        this.draw()
      },
    }))
    // Bar and text stop at 100, while the note below them looks at the uncapped chance: at 110
    // both show 100 and the note appears.
    this.bar.value = Math.min(CERTAIN, chance)
    this.chance_t.text = `${Math.min(CERTAIN, Math.round(chance))}%`
    this.over_t.textFlow = chance > CERTAIN ? Tools.setKeywordColor2(Lang.youxue023, [colors.red]) : []
  }

  private pack(thing: Packable): void {
    // `indexOf` skips holes in an array, so it finds free slots only because they were filled with
    // real `undefined` values.
    const free = this.slots.indexOf(undefined)
    // The order of these checks picks the message: too few of the thing, then a chance already
    // certain, then no free slot. The chance is compared unrounded, so 99.6 would read 100% and
    // still accept more.
    if (thing.left < thing.need) Tools.float(Lang.trip_too_few)
    else if (this.chance >= CERTAIN) Tools.float(Lang.youxue015)
    else if (free < 0) Tools.float(Lang.youxue016)
    else {
      this.slots[free] = thing
      this.draw()
    }
  }

  private depart(): void {
    const about = address_of(this.adata, 'growth')
    // The destination goes out as a string, and empty slots are left out before the luggage is
    // written.
    Tools.cs_data({ t: OZ_NETS.CS_YOUXUE, ...about, nation: String(this.nation), ...written(this.packed) })
  }
}
