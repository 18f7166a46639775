/*
 * Keeps the heroes' keepsakes, stored by kind of hero, with the refine rolls that still wait for a
 * decision, and applies the server's replies to them. A typical reply finds the keepsake, writes
 * the new values, takes the cost from the bag, then calls #grown for power and dots, and last
 * tells the screens. That order matters, because the dots compare the present star with the
 * present stock. A keepsake has two numbers: id is the player's own record, keepsake_id its row in
 * KEEPSAKE, and replies use one or the other.
 */
import { get_hero, get_keepsake, get_talent } from '#core/battle/lookup'
import { WebTool } from '#core/chat/WebTool'
import { find_proxy, retrv } from '#core/facade/proxies'
import { shortage } from '#core/growth/cost'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { MSG_TYPE } from '#core/names/chat'
import { OZ_COMMON, OZ_MARK } from '#core/names/common'
import { xw_hc_status, xw_sx_status, xw_ui_name } from '#core/names/hero'
import { itemtype, xhcheck } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import type { HeroRecord } from '../record'
import { counts_in, shaped, shaped_all } from '../shaped'
import { roll_cost, star_ladder, talent_ladder } from './keepsake_rules'
import { type KeepsakeRecord, type KeepsakeRoll, new_keepsake, new_roll } from './records'

/** Chests with pieces for heroes of talent 2, 3 and 4. */
const CHESTS = [3301, 3302, 3303]
/** In this step of the first guide no keepsake asks for attention. */
const GUIDE = 5
/** The line of the world's log about a keepsake at its last star. */
const AT_THE_TOP = 17
/**
 * In the answer to a roll, this type takes the new attribute; any other drops it.
 */
const KEEP = 1
/**
 * In the reply about a seat, this type locks; any other unlocks.
 */
const LOCK = 2

/**
 * Turns what is short for the next star into the status that screens and dots use.
 */
const STAR = {
  [xhcheck.can]: xw_sx_status.ksxing,
  [xhcheck.item]: xw_sx_status.short_items,
  [xhcheck.ybi]: xw_sx_status.short_ybi,
}
const CRAFT = {
  [xhcheck.can]: xw_hc_status.khcheng,
  [xhcheck.item]: xw_hc_status.short_item,
  [xhcheck.ybi]: xw_hc_status.short_ybi,
}

const is_guided = (): boolean => Number(OZ_MARK.IN_GUIDE) === GUIDE
/**
 * The row exists whether or not the player owns the keepsake, so it also serves for crafting.
 */
const of_hero = (hero: Id) => ApiTool.getAPINode('KEEPSAKE', { hero })

/** Of the heroes in the main lineup. */
const lineup = (): HeroRecord[] => {
  // Asks without insisting: before the heroes are there the lineup is simply empty, and an id
  // without a record drops out of the list.
  const heroes = find_proxy('HeroProxy')
  return heroes?.get_cqu_data().flatMap((id) => heroes.heroes[id] ?? []) ?? []
}
const light_hero = ({ id }: HeroRecord, dot: string, lit: unknown): void => light(`bbu_battle_${id}_xinwu_${dot}`, lit)

/** The heroes' keepsakes. They come after the heroes; until then she has none. */
export class XinWuProxy {
  /** By kind of hero. */
  xinwu_d: Record<string, KeepsakeRecord> = keyed()
  /** Rolls that wait for her choice. */
  linshi_shuxing_info: KeepsakeRoll[] = []
  /** The kind of the hero whose keepsake the screens show. */
  cmid = 0

  init_hero_xinwu({ keepsake, keepsake_select_data }: Replies['SC_XINWU_HERO_INFO']): void {
    if (!keepsake) return
    // Starts from nothing, so keepsakes missing from the message do not linger. The dots come
    // last, as they need both records and rows.
    this.xinwu_d = keyed()
    for (const record of shaped_all(new_keepsake, keepsake)) this.#add(record)
    if (keepsake_select_data) this.linshi_shuxing_info = shaped_all(new_roll, keepsake_select_data)
    this.check_xinwu_hdian()
    this.check_xwbx_hdian()
  }

  #add(record: KeepsakeRecord): void {
    // The hero's kind comes from the table row, not from the message; a record whose row is
    // unknown is skipped.
    const kind = get_keepsake(record.keepsake_id)
    if (kind) this.xinwu_d[kind.hero] = { ...record, hero_id: kind.hero }
  }

  get xinwu_arr(): KeepsakeRecord[] {
    return Object.values(this.xinwu_d)
  }
  get_hero_xinwu_info(mid: Id): KeepsakeRecord | undefined {
    return this.xinwu_d[mid]
  }
  /** The owned keepsake of a row of KEEPSAKE. */
  get_xinwu_byid(keepsake_id?: Id): KeepsakeRecord | undefined {
    // Searches by table row, while #record searches by the player's own id; the two must not be
    // mixed up.
    return this.xinwu_arr.find((record) => record.keepsake_id === Number(keepsake_id))
  }
  #record(id: Id): KeepsakeRecord | undefined {
    return this.xinwu_arr.find((record) => record.id === Number(id))
  }

  /** The pieces of her keepsakes, with their heroes, who have that talent; with 0, at least the lowest. */
  get_xinwu_by_talent(
    talent = 0,
    lowest = 2,
  ): { id: number; num: number; hid: number; hname: string; talent: number }[] {
    return this.xinwu_arr.flatMap(({ hero_id: hid, keepsake_id }) => {
      const hero = get_hero(hid)
      const id = get_keepsake(keepsake_id)?.equip
      // Talent 0 means no exact talent is asked for, and then the lower bound decides.
      const fits = hero && (talent ? hero.Talent === talent : hero.Talent >= lowest)
      // Pieces are listed even when none are in the bag, with num 0.
      return fits && id ? { id, num: get_item_num(id), hid, hname: hero.hero_name, talent: hero.Talent } : []
    })
  }

  /** Has a hero of that kind a keepsake at all? */
  check_hero_xinwu(mid: Id): boolean {
    return !!of_hero(mid)
  }
  open_xinwu_view(): void {
    this.open_xinwu_view2(retrv('HeroProxy').get_chero_info()?.mid ?? 0)
  }
  open_xinwu_view2(mid: Id): void {
    if (!this.check_hero_xinwu(mid)) {
      fronts.float(Lang.xinwu007)
      return
    }
    // Set before the screen opens, because it tells which keepsake is shown.
    this.cmid = Number(mid)
    if (this.get_hero_xinwu_info(mid)) fronts.scene_change('XinWuMainScreen', xw_ui_name.xinwu_sj)
    else fronts.pop_view('XinWuHCheng')
  }

  /** Can the hero's keepsake gain a star? */
  check_xinwu_ksx(mid: Id = 0): xw_sx_status {
    const own = this.get_hero_xinwu_info(mid)
    // During the guide step even an owned keepsake reports as none, which keeps its dot dark.
    if (!own || is_guided()) return xw_sx_status.no_xinwu
    const ladder = star_ladder(get_keepsake(own.keepsake_id))
    // The top is tested first, so no cost is asked for a step that does not exist. At star 3 below
    // the top, the stock is held against the step from 3 to 4.
    return own.star >= ladder.top ? xw_sx_status.max_star : STAR[shortage(ladder.cost(own.star, own.star + 1))]
  }
  /** Can it be crafted? */
  check_xinwu_khc(mid: Id): xw_hc_status {
    const kind = of_hero(mid)
    if (!kind || is_guided()) return xw_hc_status.no_xinwu
    // Crafting counts as the step from star 0 to star 1 on the same ladder.
    return this.get_hero_xinwu_info(mid) ? xw_hc_status.yhecheng : CRAFT[shortage(star_ladder(kind).cost(0, 1))]
  }

  check_xinwu_hdian(): void {
    // A status above 0 lights the dot, so the numbers behind both status enums matter. Each hero
    // has just one of her two dots set here; the other keeps its state.
    for (const hero of lineup())
      if (this.get_hero_xinwu_info(hero.mid)) light_hero(hero, 'xwstar', this.check_xinwu_ksx(hero.mid) > 0)
      else light_hero(hero, 'hc', this.check_xinwu_khc(hero.mid) > 0)
  }
  check_xwbx_hdian(): void {
    for (const chest of CHESTS) this.check_xwbx_hdian_by_id(chest)
  }
  /** Heroes whose pieces lie in this chest have a dot while she has one. */
  check_xwbx_hdian_by_id(chest: Id): void {
    // The place in CHESTS gives the talent: 3302 is at index 1, so talent 3. An unlisted chest
    // gives -1 + 2 = 1, which the filter below turns away.
    const talent = CHESTS.indexOf(Number(chest)) + 2
    const things = (ApiTool.getAPINodes('ITEMAWARDS', { item: chest }) ?? []).map(({ a_id }) => a_id)
    for (const hero of lineup().filter(({ mid }) => talent > 1 && get_talent(mid) === talent)) {
      // At the last star, more pieces are of no use, so the chest no longer calls for attention.
      const full = this.get_hero_xinwu_info(hero.mid)?.star === OZ_COMMON.XW_STAR_MAX
      const useful = !full && !is_guided() && things.includes(of_hero(hero.mid)?.equip ?? 0)
      light_hero(hero, 'hqu', useful && get_item_num(chest) > 0)
    }
  }

  /** Her power is told, and the screen draws anew. */
  #grown({ hero_id }: KeepsakeRecord): void {
    const heroes = retrv('HeroProxy')
    const hero = heroes.get_hero_by_mid(hero_id)
    // A keepsake can belong to a hero the player lacks; then there is no power to tell, but the
    // dots are still checked.
    if (hero) heroes.addzl({ who: hero })
    this.check_xinwu_hdian()
  }

  xinwu_sx_succ({ keepsake_id, star }: Replies['SC_XINWU_SX']): void {
    const own = this.get_xinwu_byid(keepsake_id)
    const kind = get_keepsake(keepsake_id)
    if (!own || !kind) return
    own.star = star
    if (own.star === OZ_COMMON.XW_STAR_MAX) WebTool.web_msg({ type: AT_THE_TOP, id: kind.id }, MSG_TYPE.system)
    // The reply names the star reached: for star 4 the step from 3 to 4 is paid. It has to happen
    // before #grown, or the dot would be judged by the old stock.
    awards.check_xh(in_bag(star_ladder(kind).cost(own.star - 1, own.star)))
    this.#grown(own)
    fronts.notice(OZ_NOTICE.XW_FRESH_STAR)
  }

  xinwu_sj_succ({ item_consume, keepsake_info }: Replies['SC_XINWU_SJ']): void {
    const own = this.#record(keepsake_info?.id)
    if (!own) return
    // Kept for the last line, where only a real level gain, not mere experience, plays the
    // animations.
    const before = own.level
    retrv('PackProxy').change_item(item_consume ?? [])
    const { exp, level, add_pro } = shaped(own, keepsake_info)
    // Seats that the keepsake did not have yet. This must be found before the merge below, after
    // which no seat would look new.
    const opened = Object.keys(add_pro).filter((seat) => !own.add_pro[seat])
    own.exp = exp
    own.level = level
    // Values already held win over those sent, so a level can add seats but never alters an
    // attribute that was refined earlier.
    own.add_pro = { ...add_pro, ...own.add_pro }
    this.#grown(own)
    const hero = retrv('HeroProxy').get_hero_by_mid(own.hero_id)
    if (hero && opened.length) light_hero(hero, 'xwcuilian', true)
    fronts.close_pop('XinWuSJConfirmAlert')
    fronts.notice(OZ_NOTICE.XW_FRESH_LEVEL)
    if (level > before) for (const mc of ['sjdh2', 'sjdh1']) fronts.notice(OZ_NOTICE.SHOW_TOP_UI, { type: 'mc', mc })
  }

  /** She has seen the seats that her last levels have opened. */
  seen_seats(mid: Id): void {
    const hero = retrv('HeroProxy').get_hero_by_mid(mid)
    if (hero) light_hero(hero, 'xwcuilian', false)
  }

  xinwu_duihuan({ keepsake }: Replies['SC_XINWU_KQ']): void {
    const record = shaped(new_keepsake(), keepsake ?? {})
    const kind = get_keepsake(record.keepsake_id)
    if (!kind) return
    this.#add(record)
    this.cmid = kind.hero
    // All steps from 0 up to the star of the new keepsake are charged, so one that arrives at star
    // 1 costs the first step.
    awards.check_xh(in_bag(star_ladder(kind).cost(0, record.star)))
    // The stored keepsake is a copy made by #add; this record has not been given its hero, so the
    // kind is added for the power check.
    this.#grown({ ...record, hero_id: kind.hero })
    const { star, level } = record
    fronts.close_pop('XinWuHCheng')
    fronts.pop_view('PRewardAlert', {
      item: [{ type: itemtype.ITEM, id: kind.equip, no_hunpo: 1, star, no_num: 1, level }],
      // The main screen opens after the reward is shown and uses the cmid set above.
      success: () => fronts.scene_change('XinWuMainScreen', xw_ui_name.xinwu_sj),
    })
    const hero = retrv('HeroProxy').get_hero_by_mid(kind.hero)
    // Needed here because check_xinwu_hdian sets the star dot for an owned keepsake and would
    // leave the crafting dot lit.
    if (hero) light_hero(hero, 'hc', false)
    retrv('Acty2Proxy').check_jijin_ts()
  }

  xinwu_shangsuo({ id, seat, type }: Replies['SC_XINWU_CL_LOCK']): void {
    const own = this.#record(id)
    if (!own) return
    // Seats count from 1 but this list from 0: locking seat 3 writes 1 at index 2.
    own.lock_opt[seat - 1] = Number(type === LOCK)
    fronts.notice(OZ_NOTICE.XW_FRESH_LOCK)
  }

  xinwu_cuilian({ id, seat, pro_v }: Replies['SC_XINWU_CL']): void {
    const own = this.#record(id)
    if (!own) return
    // An older roll of this keepsake is dropped first, so that at most one waits and check_info
    // cannot offer an outdated one.
    this.#settle(own.id)
    this.linshi_shuxing_info.push(shaped(new_roll(), { k_id: id, seat, pro_v }))
    awards.check_xh(roll_cost(own.keepsake_id))
    // Opens the choice at once; the roll stays in the list until the player's answer arrives.
    this.check_info(own.id)
  }

  /** Offers the keepsake's roll that waits for her choice. True when there is one. */
  check_info(id: Id): boolean {
    const own = this.#record(id)
    const roll = this.linshi_shuxing_info.find(({ k_id }) => k_id === Number(id))
    // Nothing is removed here, so the same roll can be offered again later.
    if (!own || !roll) return false
    fronts.pop_view('XinWuXZAlert', { id: own.id, seat: roll.seat, add_pro: roll.pro_v })
    return true
  }
  #settle(id: number): KeepsakeRoll | undefined {
    const roll = this.linshi_shuxing_info.find(({ k_id }) => k_id === id)
    // Removes each roll of the keepsake, though only the first is returned.
    this.linshi_shuxing_info = this.linshi_shuxing_info.filter(({ k_id }) => k_id !== id)
    return roll
  }

  xinwu_cuilian_xz({ id, seat, type }: Replies['SC_XINWU_CL_XZ']): void {
    const own = this.#record(id)
    // The roll is used up whichever way the choice went. Without a waiting roll there is nothing
    // to apply and the reply ends here.
    const roll = this.#settle(id)
    if (!own || !roll) return
    if (type === KEEP) {
      // Attributes are stored under the seat number itself, unlike the locks, which are shifted by
      // one.
      own.add_pro[seat] = roll.pro_v
      this.#grown(own)
    }
    fronts.notice(OZ_NOTICE.XW_SAVE)
  }

  /** Pieces have become a soul: with type 1 that of refining levels, else that of refine rolls. */
  xw_chun_fj({ use_id, id, shuliang, type }: Replies['SC_XINWU_CHUN_FJ']): void {
    if (!id) return
    // The pieces used up are taken first, then the soul gained from them is added.
    awards.check_xh(counts_in(use_id))
    retrv('PackProxy').change_item([{ item_id: id, num: shuliang }], true)
    fronts.fresh_view(undefined, type === 1 ? 'XinWuJHunScreen' : 'XinWuCHunScreen')
  }

  xinwu_jinglian({ id, refining, item_num }: Replies['SC_XINWU_JL']): void {
    const own = this.#record(id)
    if (!own) return
    own.refining = refining
    // The reply gives what is left, so the count is set and not reduced.
    awards.set_item_num(OZ_ITEM.jinghun, item_num)
    this.#grown(own)
    fronts.notice(OZ_NOTICE.XW_FRESH_JLLEVEL, own.refining)
  }

  xw_tfsx({ equip_id, talent_star }: Replies['SC_XINWU_TFSX']): void {
    const own = this.get_xinwu_byid(equip_id)
    if (!own) return
    const before = own.talent_star
    own.talent_star = talent_star
    // Charged from the old talent star to the new one: going from 2 to 4 pays both steps. That is
    // why the old value is read before it is overwritten.
    awards.check_xh(in_bag(talent_ladder(own.hero_id, true).cost(before, own.talent_star)))
    this.#grown(own)
    fronts.close_pop('XinWuTFView')
    fronts.pop_view('TFStarUpSucceedAlert', { keepsake: own, before })
    fronts.notice(OZ_NOTICE.XW_FRESH_TFSX, undefined, 'XinWuMainScreen')
  }

  /** The server has changed these fields of a keepsake. */
  set_xinwu(id: Id, update: object): KeepsakeRecord | undefined {
    const own = this.#record(id)
    // Both ids are put back last, so an update that carries those of another keepsake cannot
    // change which one this is.
    return own && Object.assign(own, shaped(own, update), { id: own.id, keepsake_id: own.keepsake_id })
  }

  /** Two keepsakes have exchanged their progress; the rolls that wait go along. */
  xw_zs({ id, update, to_id, toUpdate, item_num, awards: back = [] }: Replies['SC_XINWU_ZS']): void {
    const one = this.set_xinwu(id, update)
    const other = this.set_xinwu(to_id, toUpdate)
    if (!one || !other) return
    // One pass with an either-or: a roll moved from the first keepsake to the second is not looked
    // at again and so cannot be moved back. Two separate passes would gather all rolls on one
    // side.
    for (const roll of this.linshi_shuxing_info)
      if (roll.k_id === one.id) roll.k_id = other.id
      else if (roll.k_id === other.id) roll.k_id = one.id
    // A remaining total, like the other counts that set_item_num receives here.
    awards.set_item_num(OZ_ITEM.csfs, item_num)
    fronts.fresh_view({ zstype: 3 }, 'HeroBornScreen')
    // The alert wants ids of hero records, while keepsakes know only the kind; a hero the player
    // lacks becomes 0.
    const heroes = [one, other].map(({ hero_id }) => retrv('HeroProxy').get_hero_by_mid(hero_id)?.id ?? 0)
    fronts.pop_view('HeroZSAlert', { id: heroes[0] ?? 0, to_id: heroes[1] ?? 0, back })
  }
}

/** Silver is told as a total. */
const in_bag = (cost: readonly { type: number; id: number; num: number }[]) =>
  cost.filter(({ type }) => type === itemtype.ITEM)
