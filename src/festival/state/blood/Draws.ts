import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { event_dot } from '#core/names/dots'
import { itemtype } from '#core/names/items'
import type { Question, Replies } from '#core/names/messages'
import type { BloodDraw, BloodMain } from '#core/names/messages/festival'
import type { Award, Num } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { OZ_AVG } from '#core/names/stage'
import { asked } from '#core/net/dispatch'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { buy_tries, type Tries } from '#core/tools/tries'
import { ActyBloodBaseModel } from './ActyBloodBaseModel'
import { blood_line_of, has_tasks, MIXING_ACT, next_hero, token_limits, tokens_of } from './acts'
import { check_dot, cs_config, due_story, phase_of, phases_of } from './lines'
import { draw_terms, prizes_of } from './prizes'

/** The token of the first pool costs zijin, that of the second gold. */
function terms_of_sale(act: number, item: number, pool: number): Partial<Tries> {
  const act_id = Number(retrv('Acty2Proxy').check_acty_by_type(act))
  if (!pool) return { ask: { t: OZ_NETS.CS_TOWER_TYAO, item_id: item, num: 1, act_id } }
  return {
    price: ApiTool.getAPINode('EQUIP', { id: item })?.Buyprice2 ?? 0,
    ccy_type: itemtype.YBAO,
    ask: { t: OZ_NETS.CS_BUY_ITEM, item_id: item, num: 1, act_id },
  }
}

/** The draws of the blood lines: one object for activities with a record of their own, one for the container. */
export class Draws {
  /** The activity whose scene she has seen last. */
  act_id = 0
  /** By act. */
  readonly all_acty_info = new Map<number, ActyBloodBaseModel>()

  get cur_acty(): ActyBloodBaseModel {
    return this.acty_of(this.act_id)
  }

  acty_of(act: Id): ActyBloodBaseModel {
    const act_id = Number(act)
    const acty = this.all_acty_info.get(act_id) ?? new ActyBloodBaseModel(act_id)
    this.all_acty_info.set(act_id, acty)
    return acty
  }

  /** Enters an activity, or returns to the last one. The story with which it begins comes before. */
  checkSelect(act: Id = this.act_id): void {
    const run = retrv('Acty2Proxy').get_acty(act)
    if (!run) return
    const act_id = Number(act)
    const { scene: sname, main } = cs_config(act)
    const param = { act_id, net: [{ t: main, act_id }] }
    const story = due_story(run)
    if (!story) fronts.scene_change(sname, param)
    else
      fronts.pop_view('AVGView', {
        type: OZ_AVG.ACT,
        title: story.title,
        cd: { act_id, chapter: story.chapter },
        success: () => fronts.scene_change(sname, param),
      })
  }

  onMain(reply: BloodMain): void {
    if (reply.point === undefined) return
    const acty = this.#asked_acty(reply)
    const run = retrv('Acty2Proxy').get_acty(acty.act_id)
    // Only the container's answers tell the phase.
    acty.on_main({ step: run && phases_of(run) > 1 ? phase_of(run) : 0, ...reply })
    if (reply.gift_buy) retrv('Acty146Proxy').format_libao(reply.gift_buy, acty.act_id)
    retrv('Acty2Proxy').blood_fund_info(reply)
    if (run && has_tasks(acty.act_id)) this.#ask_tasks(run.id, reply)
    check_dot(acty.act_id)
  }

  /** Which tasks she has claimed is told here; how far she has come with them, by an answer of its own. */
  #ask_tasks(run: Id, { task_award_data }: BloodMain): void {
    const tasks = retrv('Acty146Proxy')
    if (task_award_data) tasks.keep_tasks(run, { task_award_data }, tasks.event_tasks[run]?.task_info)
    fronts.cs_data({ t: OZ_NETS.CS_SSZF_DATA, act_id: run, difinfo: true })
  }

  onPick(reply: BloodDraw): void {
    const { type, totalPoint, point, awards, back_pick } = reply
    if (!awards) return
    const pool_type = Number(reply.pool_type ?? asked().pool_type) || 0
    const acty = this.#asked_acty()
    const { act_id } = acty
    const { num, every } = draw_terms(act_id, pool_type)
    const missed = every - (acty.baodi[pool_type] ?? 0)
    const now_missed = back_pick?.pickNum ?? back_pick?.pickNum2 ?? reply.pickNum ?? missed + awards.length
    const drawn = (acty.total_pick_num[pool_type] ?? 0) + awards.length
    const total = back_pick?.total_pick_num ?? back_pick?.total_pick_num2 ?? reply.total_pick_num ?? drawn
    acty.point = totalPoint
    acty.set_pity(pool_type, now_missed, total)
    this.#count_heroes(acty, awards)
    check_dot(act_id)
    retrv('PackProxy').change_item([{ item_id: tokens_of(act_id)[pool_type] ?? 0, num: awards.length * num }])
    fronts.pop_view('XXiuResAlert', {
      items: awards,
      num: awards.length,
      point,
      // Who comes with the last draw but one counts as the sure one, too.
      great: now_missed < missed && missed + awards.length >= every - 1,
      again: { t: cs_config(act_id).pick, type, act_id, pool_type },
    })
  }

  /** A draw that payments have earned. */
  onCharge({ charing_res = 0, add_integral: point = 0, awards }: Replies['SC_ACTY75_CHARGE']): void {
    if (!awards) return
    const acty = this.#asked_acty()
    const { act_id } = acty
    acty.charge = charing_res
    acty.point += point
    this.#count_heroes(acty, awards)
    check_dot(act_id)
    const again = { t: OZ_NETS.CS_ACTY75_CHARGE, act_id }
    fronts.pop_view('XXiuResAlert', { items: awards, num: awards.length, point, again })
  }

  /** The container's wheel has taken draws that payments had earned. */
  use_charges(act: Id, num: number): void {
    this.acty_of(act).charge -= num
    check_dot(Number(act))
  }

  /** Offers her the tokens that she lacks for so many draws: the answer knows how many she may still buy. */
  offer_tokens(act_id: number, pool_type: number, count: number): void {
    const { num } = draw_terms(act_id, pool_type)
    fronts.cs_data({ t: cs_config(act_id).drop, act_id, type: num * count })
  }

  /** How many tokens she has bought today: for the rules, or because she lacks some. */
  onDrop({ type, buyNum, buyNum2, haveItemIncId }: Replies['SC_139_DROP']): void {
    if (buyNum === undefined) return
    const { act_id, pool_type } = this.#asked_acty()
    const bought = [buyNum, buyNum2].map((num) => num ?? 0)
    const wanted = type || 0
    if (!wanted) {
      fronts.pop_view('BloodRulesAlert', { act_id, bought, pool_type, get_award: haveItemIncId ?? [] })
      return
    }
    const item = tokens_of(act_id)[pool_type] ?? 0
    buy_tries({
      item,
      limit: token_limits(act_id, retrv('GameProxy').user_vip)[pool_type] ?? 0,
      bought: bought[pool_type] ?? 0,
      wanted: wanted - get_item_num(item),
      ...terms_of_sale(act_id, item, pool_type),
    })
  }

  /** Her single prizes, before she sees what the pool holds or looks into the activity's bag. */
  onCloth({ haveItemIncId, type }: Replies['SC_139_CLOTH']): void {
    if (!haveItemIncId) return
    const { act_id, pool_type } = this.#asked_acty()
    const had = prizes_of(act_id, pool_type).filter(({ row }) => haveItemIncId.includes(row))
    if (type === 'pack')
      fronts.scene_change('Acty139PackageScreen', {
        act_id,
        get_arr: had.map(({ id }) => id),
        owned_first: true,
        tips: Lang.blood_bag_tip,
      })
    else fronts.pop_view('Acty75SHMing', { act_id, pool_type, get_award: haveItemIncId })
  }

  /** She draws for that hero now. */
  on_select(hero_id: Id | undefined): void {
    if (!hero_id) return
    this.#asked_acty().selectHero = Number(hero_id)
    fronts.close_pop('Acty91Select')
  }

  /** The award of a chapter is hers. */
  onHhLq({ box_id }: Question<'SC_139_AVGLQ'>): void {
    if (box_id === undefined) return
    const acty = this.#asked_acty()
    acty.boxes_id.push(Number(box_id))
    check_dot(acty.act_id)
  }

  /** She has got or used what can be mixed. */
  cal_tishi_hecheng(): void {
    check_dot(MIXING_ACT)
  }

  /** Things have become one. */
  onHecheng({ item_s }: Replies['SC_ACTY75_HC']): void {
    for (const [id, num] of Object.entries(item_s ?? {})) awards.set_item_num(id, num)
  }

  /** A piece of the suit is hers. */
  zbdh_cb(id: Num | undefined): void {
    const row = ApiTool.getAPINode('BLOODZBFC', { id: Number(id) })
    if (!row) return
    awards.check_xh(awards.get_award(row.cost))
    fronts.pop_view('ClothesAward', { cid: row.cloth_id })
  }

  #asked_acty({ act_id }: { act_id?: Id } = {}): ActyBloodBaseModel {
    return this.acty_of(act_id ?? Number(asked().act_id))
  }

  /** The first of her blood line shows what the line gives. */
  #count_heroes(acty: ActyBloodBaseModel, awards: readonly Award[]): void {
    for (const { type, id, hero_id } of awards) {
      const hero = type === itemtype.HERO ? id : Number(hero_id)
      if (!hero) continue
      acty.heroNum[hero] = (acty.heroNum[hero] ?? 0) + 1
      acty.selectHero = next_hero(acty.act_id, acty.selectHero, hero)
      const kin = ApiTool.getAPINodes('HEROHOUGONG', { wenhua: blood_line_of(hero) }) ?? []
      const known = kin.some(({ id: other }) => other !== hero && retrv('HeroProxy').get_hero_by_mid(other))
      if (type === itemtype.HERO && !known) light(event_dot(acty.act_id, 'blood'), true)
    }
  }
}
