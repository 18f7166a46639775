/*
 * Shows the gems that have seats, the seats of one of them and the treasures of the selected tab,
 * and sends the requests that fill, empty or open a seat. What was picked is held as gem_id and
 * chosen; the getters gem, treasures and treasure look the records up again in HeroProxy whenever
 * they are read. A tap that changes a pick stores it first and then calls fresh_cview, which
 * redraws the lists from it. why_not decides alike over the dimmed button, the preview in the seat
 * and whether inlay sends. No record is changed here: the code only sends requests.
 */
import { type Seat, seats } from '#core/battle/power/sources/seats'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type GemCell, GemRender } from '#hero/common/GemRender'
import { GEM_NEEDS } from '#hero/common/gem_needs'
import { type TreasureCell, ZhenBaoRender } from '#hero/common/ZhenBaoRender'
import { type SeatCell, ZhenBaoXQianRender } from '#hero/common/ZhenBaoXQianRender'
import { is_wing } from '#hero/state/gems/gem_lines'
import type { GemRecord } from '#hero/state/gems/record'
import {
  has_skill_seat,
  is_tq_stone,
  SKILL_SEAT,
  type TreasureRecord,
  treasure_key,
  treasure_record,
} from '#hero/state/gems/treasure'
import { view } from '#ui/base/view'
import { flash } from '#ui/cells/flash'
import { colour_tabs } from './colour_tabs'
import skin from './ZhenBaoXQianScreen.skin.xml'

const FREE: Seat = { j_id: 0, refine_level: 0, lock: false }
/**
 * SKILL_SEAT counts from 1, so one less is both the number of ordinary seats and the zero-based
 * place of the skill seat.
 */
const PLAIN_SEATS = SKILL_SEAT - 1

/**
 * Each difference counts only when those before it are 0: with mid alike, a gem of quality 4 and
 * level 1 comes before one of quality 3 and level 9.
 */
const by_worth = (a: GemRecord, b: GemRecord): number =>
  Number(!!b.mid) - Number(!!a.mid) ||
  b.quality - a.quality ||
  b.level - a.level ||
  b.type - a.type ||
  b.equip_gem - a.equip_gem

const type_of = (j_id: number): number | undefined => treasure_record({ j_id })?.type

/** Puts treasures into the seats of a gem, and takes them out. */
export class ZhenBaoXQianScreen extends view(skin)<{ gemid: number } | undefined> {
  static override readonly oz_support = () => [...GEM_NEEDS]

  /**
   * Stays 0 when the screen is opened without a gem; the getter gem then falls back to the first
   * of the list.
   */
  private gem_id = this.adata?.gemid ?? 0
  private chosen = ''

  override init_view(): void {
    this.gem_list.renderer = GemRender
    this.seat_list.renderer = ZhenBaoXQianRender
    this.paged.list.renderer = ZhenBaoRender
    this.type_list.set_list({ data: colour_tabs() }, () => this.turn())
    this.back_ui.add_sm_btn('inlaycraft')
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => Tools.scene_change('ZhenBaoScreen'))
    this.oz_evter(this.attr_b, 'change', () => this.fresh_cview())
    this.oz_evter(this.detail_b, 'touchTap', () => {
      if (this.gem) Tools.pop_view('GemXQView', { gem_info: this.gem, equip: true })
    })
    this.oz_evter(this.xqian_b, 'touchTap', () => this.inlay())
    this.fresh_cview()
    // Has to follow fresh_cview, which gives the list its data.
    this.gem_list.scrollTo(this.gems.findIndex(({ id }) => id === this.gem?.id))
  }

  /** `anim` is the seat, counted from 1, in which something has happened. */
  override fresh_cview({ anim = 0 }: { anim?: number } = {}): void {
    const { gem, treasures, seat_list } = this
    this.gem_list.data = this.gems.map(
      (each): GemCell => ({
        gem: each,
        seats: true,
        chosen: each.id === gem?.id,
        tapped: () => this.choose_gem(each.id),
      }),
    )
    this.name_t.text = gem ? Tools.get_gem_name(gem.equip_gem) : ''
    this.detail_b.present = !!gem
    // A treasure that has left the list, as after a change of tab, gives way to the first one, or
    // to '' in an empty list. This comes before the seats and the button are drawn, since both
    // read the treasure through chosen.
    if (!treasures.some((each) => treasure_key(each) === this.chosen))
      this.chosen = treasures[0] ? treasure_key(treasures[0]) : ''
    this.paged.set_data(
      treasures.map(
        (treasure): TreasureCell => ({
          treasure,
          chosen: treasure_key(treasure) === this.chosen,
          attributes: this.attr_b.selected ? (gem?.type ?? 0) : undefined,
          tapped: () => this.choose(treasure),
        }),
      ),
    )
    // Without a gem there are no seats to draw.
    seat_list.data = gem ? this.cells(gem) : []
    if (anim)
      seat_list.onceShown(() => {
        const seat = seat_list.element(anim - 1)
        if (seat instanceof ZhenBaoXQianRender) void flash(seat)
      })
    this.xqian_b.dimmed = !!this.why_not()
  }

  /**
   * A gem for which check_xqian_num gives 0 drops out. The sort works on a fresh array and leaves
   * gem_info as it is.
   */
  private get gems(): GemRecord[] {
    return Object.values(retrv('HeroProxy').gem_info).filter(Tools.check_xqian_num).sort(by_worth)
  }

  /**
   * An id that gem_info does not know, 0 among them, leads to the first gem in order of worth;
   * undefined remains only when no gem has seats.
   */
  private get gem(): GemRecord | undefined {
    return retrv('HeroProxy').gem_info[this.gem_id] ?? this.gems[0]
  }

  private get treasures(): TreasureRecord[] {
    return retrv('HeroProxy').get_zhenbao_by_attr(Number(this.type_list.type), true, this.gem?.j_inlay)
  }

  private get treasure(): TreasureRecord | undefined {
    return this.treasures.find((each) => treasure_key(each) === this.chosen)
  }

  /**
   * Pads what is held with FREE up to full length, so that an index is always a place. FREE is one
   * shared object: callers must copy it, as cells does by spreading, and not write to it.
   */
  private seats_of(gem: GemRecord): Seat[] {
    const held = seats(gem, retrv('HeroProxy').inlay_zhenbao_info)
    return Array.from({ length: has_skill_seat(gem) ? SKILL_SEAT : PLAIN_SEATS }, (_, place) => held[place] ?? FREE)
  }

  /** The place that a treasure would take; -1 when there is none. */
  private place_for(gem: GemRecord, special: boolean): number {
    // The comparison with PLAIN_SEATS is worked out before ===, so a skill treasure matches only
    // the last place and others only those before it. With place 0 filled, 1 locked and 2 free, an
    // ordinary treasure gets 2.
    return this.seats_of(gem).findIndex(({ j_id, lock }, place) => !j_id && !lock && place >= PLAIN_SEATS === special)
  }

  private cells(gem: GemRecord): SeatCell[] {
    const { treasure } = this
    const preview = this.why_not() ? undefined : treasure
    // With no treasure chosen, the next ordinary seat is marked.
    const next = this.place_for(gem, !!treasure && is_tq_stone(treasure.type))
    const price = ApiTool.getAPINode('GEMHOLE', { quality: gem.quality })?.cost ?? 1
    return this.seats_of(gem).map((seat, place): SeatCell => {
      // A locked seat can be paid for only within the gem's count: with a count of 3, place 2
      // offers to open and place 3 only says that it is locked.
      const closed = seat.lock && place < Tools.check_xqian_num(gem)
      if (seat.j_id) {
        // j_inlay holds the id and j_id of a treasure joined by an underscore, the same key that
        // take_out builds.
        const key = String(gem.j_inlay[place])
        const inlaid = retrv('HeroProxy').get_zhenbao_by_id(key, gem.id)
        return {
          ...seat,
          tapped: () => Tools.pop_view('ZhenBaoJLALert', { item: key, gem_id: gem.id }),
          take_out: () => inlaid && this.take_out(inlaid),
        }
      }
      // Later spreads win over the seat, so a preview replaces its j_id of 0 in the cell alone.
      return {
        ...seat,
        ...(place === next && { next: true, ...(preview && { j_id: preview.j_id, preview: true }) }),
        ...(closed && { need: price }),
        tapped: () => (closed ? this.open_seat(gem, price) : seat.lock && Tools.float(Lang.gem_seat_locked)),
      }
    })
  }

  /** Why the chosen treasure cannot go into the gem; nothing when it can. */
  private why_not(): string | undefined {
    const { gem, treasure } = this
    if (!gem || !treasure) return Lang.zhenbao009
    const { type, gem_id } = treasure
    const special = is_tq_stone(type)
    const [only_wings, too_plain, full] = Lang.gem109
    // The order settles which reason is told: first the kind of gem, then whether it has a skill
    // seat, then room, and last a clash.
    if (special && !is_wing(gem)) return only_wings
    if (special && !has_skill_seat(gem)) return too_plain
    if (this.place_for(gem, special) < 0) return special ? full : Lang.gem078
    // A gem_id means that the treasure already sits in a gem. Otherwise it is refused when this
    // gem holds one of the same type, whatever its j_id.
    if (gem_id || this.seats_of(gem).some(({ j_id }) => j_id && type_of(j_id) === type)) return Lang.zhenbao014
    return undefined
  }

  /**
   * Back to the first page, since the old page number belonged to another tab's list.
   */
  private turn(): void {
    this.paged.turn_to(1)
    this.fresh_cview()
  }

  private choose_gem(id: number): void {
    this.gem_id = id
    this.fresh_cview()
  }

  /** One that sits in a gem is offered for taking out, if this gem could hold it. A skill treasure may come in place of another. */
  private choose(treasure: TreasureRecord): void {
    const { gem } = this
    this.chosen = treasure_key(treasure)
    this.fresh_cview()
    const holder = retrv('HeroProxy').gem_info[treasure.gem_id]
    if (!gem || !holder) return
    // An ordinary treasure needs a free place here before the question is asked; for a skill
    // treasure the seat may be filled. Agreeing only takes the treasure out, and putting it in
    // remains a separate step.
    if (is_tq_stone(treasure.type) ? !has_skill_seat(gem) : this.place_for(gem, false) < 0) return
    Tools.ask_first(Tools.format(Lang.zhenbao013, Tools.get_gem_name(holder.equip_gem)), () => this.take_out(treasure))
  }

  private take_out({ id, j_id, gem_id, name }: TreasureRecord): void {
    const gem = retrv('HeroProxy').gem_info[gem_id]
    if (!gem) return
    // Seats are sent counted from 1: key 9_50201 at index 1 of j_inlay gives seat 2.
    const seat = gem.j_inlay.indexOf(`${id}_${j_id}`) + 1
    const other = [Tools.get_gem_name(gem.equip_gem), name]
    Tools.cs_data({ t: OZ_NETS.CS_ZHBAO_DOWN, gem_id, j_id, j_inc_id: id, seat, other })
  }

  private inlay(): void {
    const { gem, treasure } = this
    const refusal = this.why_not()
    // why_not already refuses a missing gem or treasure; the two further checks tell the compiler
    // so.
    if (refusal || !gem || !treasure) {
      Tools.float(refusal)
      return
    }
    const { id: j_inc_id, j_id, type } = treasure
    // Cannot be 0, as why_not has just ruled out a gem without a fitting place.
    const seat = this.place_for(gem, is_tq_stone(type)) + 1
    Tools.cs_data({ t: OZ_NETS.CS_ZHBAO_XQIAN, gem_id: gem.id, j_inc_id, j_id, seat })
  }

  /**
   * The request names the gem but no seat, so it is the same whichever closed seat was tapped.
   */
  private open_seat({ id: gem_id }: GemRecord, price: number): void {
    Tools.ask_to_pay([item(OZ_ITEM.liulichu, price)], Tools.format(Lang.gem_open_seat, price), {
      t: OZ_NETS.CS_GEM_KONG,
      gem_id,
    })
  }
}
