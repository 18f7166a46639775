/*
 * Runs the two pools of the clothes draw, base and custom, and applies the server's answers to
 * drawing, wishing and exchanging. Each pair of answers shares one private method that takes the
 * kind of pool. The state of a draw lives in the Pool objects, while this class holds the suits
 * that are announced or wait to be shown. After new clothes have arrived, show_completed finds the
 * suits they complete and passes the first on to shwo_tz_alert.
 */
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { MSG_TYPE } from '#core/names/chat'
import { frame_dots } from '#core/names/dots'
import type { Replies, Told } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { acty_jindu, task_newtype, weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { state_changed } from '#core/views/changed'
import { clothes_draw, clothes_exchange, clothes_wish, custom_clothes_wish, draw_fault } from './outcomes'
import { ids_in } from './outfit'
import { Pool } from './Pool'
import { DRAWS, GREAT, pool_kind, pool_rows } from './pool_rules'

const ANNOUNCEMENT = 101

/** What the pools refuse without telling why. */
const FAULTY = { [draw_fault.bad]: 'err01', [draw_fault.bad_1]: 'err01', [draw_fault.bad_2]: 'err01' } as const

type Drawn = Replies['SC_CLOTH_PICK_BUY']

/** The clothes draw and its exchange. */
export class Pools {
  /** Suits that a draw has completed and that are still to be shown, and those that were. */
  show_suit_id: number[] = []
  has_show_suit_id: number[] = []
  /** Suits that are announced. */
  coming_suits: number[] = []

  /**
   * The order matters: clothes_pool and send_pick_msg take the base pool from place 0 and the
   * custom one from place 1.
   */
  readonly #pools = [new Pool(pool_kind.base), new Pool(pool_kind.custom)] as const

  clothes_pool(kind: pool_kind): Pool {
    return this.#pools[kind === pool_kind.custom ? 1 : 0]
  }

  readonly pick_main = answer<'SC_PICK_MAIN'>({
    [plain_outcome.done]: (reply) => this.clothes_pool(pool_kind.base).init(reply),
    [plain_outcome.refused]: null,
  })

  pick_main_custom(reply: Told<'SC_PICK_MAIN_CUSTOM'>): void {
    const { state, allCustomSuit, battleCloth = 0 } = reply
    const wardrobe = retrv('ClothesProxy')
    // Suits are taken even from an answer that is not done, as long as it brings them. The pool
    // and battleCloth below change only when it is done.
    if (state !== plain_outcome.done && !allCustomSuit) return
    wardrobe.init_suit_skill(allCustomSuit ?? [])
    if (state === plain_outcome.done) {
      this.clothes_pool(pool_kind.custom).init(reply)
      wardrobe.battleCloth = battleCloth
    }
    wardrobe.check_clothcustom_red()
  }

  init_preshow({ suits }: Told<'SC_CLOTH_PRESHOW'>): void {
    // An answer without suits keeps the earlier list.
    if (suits) this.coming_suits = suits
  }

  readonly pick_buy = answer<'SC_CLOTH_PICK_BUY'>({
    [clothes_draw.bad]: 'err01',
    [clothes_draw.too_poor]: jumps.offer_gold,
    [clothes_draw.done]: (reply) => this.#drawn(pool_kind.base, reply),
    [clothes_draw.used_up]: 'pick024',
    [clothes_draw.closed]: null,
  })

  readonly pick_buy_custom = answer<'SC_CLOTH_PICK_BUY_CUSTOM'>({
    [clothes_draw.bad]: 'err01',
    [clothes_draw.too_poor]: jumps.offer_gold,
    [clothes_draw.done]: (reply) => this.#drawn(pool_kind.custom, reply),
    [clothes_draw.closed]: 'zbcustom27',
    [clothes_draw.used_up]: 'pick024',
  })

  readonly pick_xyuan = answer<'SC_CLOTH_PICK_XYUAN'>({
    ...FAULTY,
    [clothes_wish.done]: ({ id }) => this.#wished(pool_kind.base, id),
    [clothes_wish.twice]: 'picknew9',
  })

  readonly pick_xyuan_custom = answer<'SC_CLOTH_PICK_XYUAN_CUSTOM'>({
    ...FAULTY,
    [custom_clothes_wish.done]: ({ id }) => this.#wished(pool_kind.custom, id),
    [custom_clothes_wish.closed]: 'zbcustom27',
  })

  readonly pick_dh = answer<'SC_PICK_DH'>({
    ...FAULTY,
    [clothes_exchange.unknown]: 'pick010',
    [clothes_exchange.short]: 'pick011',
    [clothes_exchange.done]: ['pick019', ({ id }) => this.#exchanged(pool_kind.base, id)],
    [clothes_exchange.closed]: null,
  })

  readonly pick_dh_custom = answer<'SC_PICK_DH_CUSTOM'>({
    ...FAULTY,
    [clothes_exchange.unknown]: 'pick010',
    [clothes_exchange.short]: 'pick011',
    [clothes_exchange.done]: ['pick019', ({ id }) => this.#exchanged(pool_kind.custom, id)],
    [clothes_exchange.closed]: 'zbcustom27',
  })

  /** Tells everybody what she has drawn; the greatest only if it belongs to a suit that could or can be wished for. */
  send_pick_msg(cloth_id: number): void {
    const [base, current] = this.#pools.map(({ wishes }) => wishes.find((wish) => wish.cloth_id === cloth_id))
    // True for a garment that neither running pool offers and whose level reaches GREAT. Lesser
    // garments from outside the pools are announced without a suit.
    const great = !base && !current && (ApiTool.getAPINode('CLOTH', { id: cloth_id })?.level ?? 0) >= GREAT
    // The whole table is searched, not just the running pool, so a suit from another custom pool
    // counts too.
    const custom = great ? ApiTool.getAPINode('CLOTHPOOLWISHCUSTOM', { cloth_id }) : current
    if (great && !custom) return
    const suit_id = (base ?? custom)?.suit_id
    const found = { ...(suit_id && { suit_id }), ...(custom && { custom }) }
    WebTool.web_msg({ type: ANNOUNCEMENT, cloth_id, ...found }, MSG_TYPE.system)
  }

  /** Notes the suits of a pool that these new clothes complete, and shows the first. */
  show_completed(kind: pool_kind, clothes: readonly number[]): void {
    const pool = this.clothes_pool(kind)
    // Two new garments of one suit list it twice here, and the set below removes the repeat.
    const touched = pool.wishes.flatMap(({ suit_id, cloth_id }) => (clothes.includes(cloth_id) ? suit_id : []))
    const known = [...this.has_show_suit_id, ...this.show_suit_id]
    const owned = (id: number) => !!retrv('ClothesProxy').get_cloth_detail(id)
    // The clothes must already be in the wardrobe when this runs. If a suit consists of 71, 72 and
    // 73, drawing 72 completes it only when all three have a record.
    const whole = (suit: number) => pool.wishes.every(({ suit_id, cloth_id }) => suit_id !== suit || owned(cloth_id))
    const complete = [...new Set(touched)].filter((suit) => !known.includes(suit) && whole(suit))
    // The lowest id goes first: with 12 waiting and 5 just completed, 5 is passed on.
    this.show_suit_id = [...this.show_suit_id, ...complete].sort((one, other) => one - other)
    this.shwo_tz_alert(this.show_suit_id[0], kind)
  }

  shwo_tz_alert(id: number | undefined, type: pool_kind): void {
    const pool = this.clothes_pool(type)
    const suit = pool._suit_arr_all.find((row) => row.id === id)
    // An empty waiting list gives no id and ends here, as does a suit that is not in this pool or
    // no longer waits.
    if (!id || !suit || !this.show_suit_id.includes(id)) return
    // Taken off the list before the popup opens, so a second call for the same suit shows nothing.
    this.show_suit_id = this.show_suit_id.filter((each) => each !== id)
    const dress = ids_in(pool.config_of(id)?.cloth_id)
    fronts.pop_view('TZShowAlert2', { id, dress, name: suit.suit_name, level: suit.suit_star, type })
  }

  #drawn(kind: pool_kind, { item_id, item_num, type, frequencies, ...wish }: Drawn): void {
    // An answer without draws leaves pack, pool and tasks untouched.
    if (!frequencies) return
    const pool = this.clothes_pool(kind)
    const pack = retrv('PackProxy')
    // The answer tells how many are left, not how many were used. If it names no item, the count
    // of pick_cloth is set to 0.
    pack.set_item_num(item_id || OZ_ITEM.pick_cloth, item_id ? item_num : 0)
    if (item_id && item_num <= 0) light(frame_dots.clothes_draw, false, { kept: true })
    // Read before pool.drawn replaces lucky_data, so the popup gets the wish that held during the
    // draw.
    const { id: xinyuan_id } = pool.lucky_data
    fronts.pop_view('PickRes', { type: kind, frequencies, picktype: type, xinyuan_id })
    // If the same wish goes on and no luck is told, 10 draws bring a count of 30 down to 20.
    pool.drawn(frequencies, wish)
    state_changed()
    // In the base pool the type of draw decides the progress, with 1 for an unlisted type. A
    // custom draw counts as 1.
    const add = kind === pool_kind.base ? (DRAWS[type] ?? 1) : 1
    fronts.notice(OZ_NOTICE.ACTY_JINDU, { type: acty_jindu.nichang, value: add })
    fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.ncg_pick, add })
    fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.nichang })
  }

  #wished(kind: pool_kind, wish: number): void {
    if (!wish) return
    // No luck is passed, so a different wish starts with the full count, while the same wish keeps
    // what it had reached.
    this.clothes_pool(kind).change_wish({ wish })
    fronts.fresh_view('wished', 'PickPool')
    state_changed()
  }

  #exchanged(kind: pool_kind, id: number): void {
    const ware = pool_rows('CLOTHPOOLSHOP', kind, this.clothes_pool(kind).pool_id).find((row) => row.id === id)
    // The id is looked up here only if the shop of the running pool does not have it. For such an
    // item the cost is settled and nothing else happens.
    const festive = ware ? undefined : ApiTool.getAPINode('XMASITEM', { id })
    if (festive) awards.check_xh(awards.get_award(festive.cost))
    if (!ware) return
    // She now has the garment that she wished for, so the wish is cleared to id 0 and cloth_id 0.
    if (ware.cloth_id === this.clothes_pool(kind).lucky_data.cloth_id) this.clothes_pool(kind).change_wish({})
    awards.check_xh(awards.get_award(ware.cost_item))
    state_changed()
  }
}
