/*
 * Takes the server's replies about contraptions and combat arts and carries them into two WornGear
 * stores, one for each line. Each reply field is a table from outcome codes to a text key, a
 * follow-up or a pair of both, and `answer` makes the handler out of it. The follow-ups take the
 * piece's id from the request that was answered, and some also read the new value from the reply.
 * Several outcomes are numbered differently for the two lines, so a table of one can't stand in
 * for the other unless both use the same constant from outcomes.ts.
 */
import { retrv } from '#core/facade/proxies'
import { paid } from '#core/growth/spending'
import type { Replies } from '#core/names/messages'
import { answer } from '#core/net/answer'
import { awards } from '#core/tools/awards'
import { jumps } from '#core/tools/jumps'
import {
  art_exchange,
  art_growth,
  art_learning,
  art_removal,
  art_star,
  art_talent,
  art_wearing,
  contraption_exchange,
  contraption_growth,
  contraption_removal,
  contraption_wearing,
  piece_making,
  slot_filling,
  slot_opening,
  talent_step,
} from './outcomes'
import { WornGear } from './WornGear'
import { JQ, ZF } from './worn_lines'

/** Contraptions (JQ) and combat arts (ZF), and what the server says of them. */
export class WornLines {
  readonly jq_gear = new WornGear(JQ, {
    worn: 'JQPYScreen',
    list: 'JQEquipScreen',
    chooser: 'JQGZEquipScreen',
    previews: ['JQXQScreen'],
  })
  /**
   * Equal endings don't mean equal roles: ZFXQScreen is the `worn` screen here, while JQXQScreen
   * is a preview above. Screen names can't be carried over by changing the prefix.
   */
  readonly zf_gear = new WornGear(ZF, {
    worn: 'ZFXQScreen',
    list: 'ZFEquipScreen',
    chooser: 'ZFGZEquipScreen',
    previews: ['ZFPYScreen', 'ZFXQYLScreen'],
  })

  /** By contraption, its fragment. */
  get jq2item(): Record<string, number> {
    // Built anew from the table at each read, so a caller with many lookups should keep the
    // result. Of the unlock cost only the id is used, not the amount.
    return Object.fromEntries(JQ.kinds().map(({ id, unlock_cost }) => [id, awards.get_cost(unlock_cost).id]))
  }

  /** The arts come after the home screen. Their power is no gain to show. */
  init_zf(reply: Replies['SC_ZF_INFO']): void {
    // A reply without infos changes nothing and reports no power. Loading comes first, so that the
    // check and the report start from the new arts.
    if (!reply.infos) return
    this.zf_gear.load(reply)
    this.zf_gear.red_check()
    retrv('HeroProxy').report_zl()
  }

  jq_jf = answer<'SC_JQ_JF'>({
    [piece_making.twice]: 'jq11',
    [piece_making.short]: 'znqh5',
    [piece_making.done]: ['jq12', (_, { request }) => this.jq_gear.crafted(request.jiqi_id)],
  })
  /**
   * Success is 0 here, but in piece_making 0 means `twice` and success is 2. With the wrong
   * constant, an art that she already has would count as learnt.
   */
  zf_jf = answer<'SC_ZF_JF'>({
    [art_learning.twice]: 'zf11',
    [art_learning.bad]: 'err01',
    [art_learning.short]: 'znqh5',
    [art_learning.done]: ['zf12', (_, { request }) => this.zf_gear.crafted(request.zhanfa_id)],
  })

  jq_up = answer<'SC_JQ_UP'>({
    [contraption_wearing.no_hero]: 'err01',
    [contraption_wearing.bad]: 'err01',
    [contraption_wearing.unknown]: 'jq22',
    [contraption_wearing.done]: (_, { request }) => this.jq_gear.put_on(request.jiqi_id, request.user_hero_id),
  })
  zf_up = answer<'SC_ZF_UP'>({
    [art_wearing.no_hero]: 'err01',
    [art_wearing.unknown]: 'zf47',
    [art_wearing.worn]: 'zf22',
    [art_wearing.done]: (_, { request }) => this.zf_gear.put_on(request.zhanfa_id, request.user_hero_id),
  })

  jq_down = answer<'SC_JQ_DOWN'>({
    [contraption_removal.unknown]: 'err01',
    [contraption_removal.unworn]: 'jq23',
    // The request names no hero, so the piece's id is all that the store gets.
    [contraption_removal.done]: (_, { request }) => this.jq_gear.taken_off(request.jiqi_id),
  })
  zf_down = answer<'SC_ZF_DOWN'>({
    [art_removal.unknown]: 'zf47',
    [art_removal.unworn]: 'zf23',
    [art_removal.done]: (_, { request }) => this.zf_gear.taken_off(request.zhanfa_id),
  })

  jq_sj = answer<'SC_JQ_SJ'>({
    [contraption_growth.unknown]: 'jq15',
    [contraption_growth.top]: 'ly011',
    [contraption_growth.short]: 'jq24',
    // A request may ask for several levels at once, so the level reached is read from the reply
    // and not counted up by one.
    [contraption_growth.done]: (reply, { request }) =>
      this.jq_gear.raised(request.jiqi_id, 'level', reply.newLevel, paid(reply)),
  })
  zf_sj = answer<'SC_ZF_SJ'>({
    [art_growth.unknown]: 'zf47',
    [art_growth.bad]: 'err01',
    [art_growth.top]: 'zf48',
    [art_growth.short]: 'zf24',
    // In the request up_level is the level asked for, in the reply the level reached. The price
    // comes as a list in `need`, so it goes through arr2cost and not through `paid`.
    [art_growth.done]: ({ up_level, need }, { request }) =>
      this.zf_gear.raised(request.zhanfa_id, 'level', up_level, awards.arr2cost(need)),
  })

  jq_sx = answer<'SC_JQ_SX'>({
    [contraption_growth.unknown]: 'jq15',
    [contraption_growth.top]: 'jq27',
    [contraption_growth.short]: 'jq25',
    // With newStar 4 the star is set to 4 and the price is handed over. If newStar is missing or
    // 0, the piece goes up one step instead, and no price is passed.
    [contraption_growth.done]: (reply, { request }) =>
      reply.newStar
        ? this.jq_gear.raised(request.jiqi_id, 'star', reply.newStar, paid(reply))
        : this.jq_gear.stepped(request.jiqi_id, 'star'),
  })
  zf_sx = answer<'SC_ZF_SX'>({
    [art_star.unknown]: 'zf47',
    [art_star.top]: 'zf27',
    [art_star.short]: 'zf25',
    // Nothing is read from the reply: the star moves by one step, as for a contraption without
    // newStar.
    [art_star.done]: (_, { request }) => this.zf_gear.stepped(request.zhanfa_id, 'star'),
  })

  jq_tfsx = answer<'SC_JQ_TFSX'>({
    [talent_step.unknown]: 'jq15',
    [talent_step.top]: 'jq41',
    [talent_step.capped]: 'jq42',
    [talent_step.short]: 'jq40',
    [talent_step.too_poor]: jumps.offer_silver,
    // newStar is the talent's star here, though jq_sx uses the same name for the star of the piece
    // itself. The field name passed along keeps the two apart.
    [talent_step.done]: (reply, { request }) =>
      this.jq_gear.raised(request.jiqi_id, 'talent_star', reply.newStar, paid(reply)),
  })
  zf_tfsx = answer<'SC_ZF_TFSX'>({
    [art_talent.unknown]: 'zf47',
    [art_talent.top]: 'jq41',
    [art_talent.capped]: 'zf56',
    [art_talent.short]: 'zf57',
    [art_talent.too_poor]: jumps.offer_silver,
    [art_talent.done]: (_, { request }) => this.zf_gear.stepped(request.zhanfa_id, 'talent_star'),
  })

  /**
   * Both lines share slot_opening, so their codes agree, and only the text for an unknown piece
   * differs.
   */
  jq_gz_unlock = answer<'SC_JQGZ_UNLOCK'>({
    [slot_opening.unknown]: 'jq66',
    [slot_opening.bad]: 'err01',
    [slot_opening.short]: 'scfy054',
    [slot_opening.done]: (_, { request }) => this.jq_gear.slot_opened(request.jiqi_id),
  })
  zf_gz_unlock = answer<'SC_ZFGZ_UNLOCK'>({
    [slot_opening.unknown]: 'zf166',
    [slot_opening.bad]: 'err01',
    [slot_opening.short]: 'scfy054',
    [slot_opening.done]: (_, { request }) => this.zf_gear.slot_opened(request.zhanfa_id),
  })

  jq_gz_equip = answer<'SC_JQGZ_EQUIP'>({
    [slot_filling.no_main]: 'jq66',
    [slot_filling.no_slot]: 'jq65.0',
    [slot_filling.unknown]: 'jq65.1',
    [slot_filling.unfit]: 'jq67',
    [slot_filling.twice]: 'jq68',
    [slot_filling.too_good]: 'jq69',
    [slot_filling.done]: ['jq70', (_, { request }) => this.jq_gear.slotted(request.main_jiqi_id, request.jiqi_id)],
  })
  zf_gz_equip = answer<'SC_ZFGZ_EQUIP'>({
    [slot_filling.no_main]: 'zf166',
    [slot_filling.no_slot]: 'zf165.0',
    [slot_filling.unknown]: 'zf165.1',
    [slot_filling.unfit]: 'zf167',
    [slot_filling.twice]: 'zf168',
    [slot_filling.too_good]: 'zf169',
    [slot_filling.done]: ['zf170', (_, { request }) => this.zf_gear.slotted(request.main_zhanfa_id, request.zhanfa_id)],
  })

  /**
   * This table has no `no_main`, so its codes lie one below those of art_exchange: 3 is success
   * here, but `too_good` for an art.
   */
  jq_gz_change = answer<'SC_JQGZ_CHANGE'>({
    [contraption_exchange.unknown]: 'jq65.1',
    [contraption_exchange.unfit]: 'jq67',
    [contraption_exchange.too_good]: 'jq69',
    [contraption_exchange.done]: [
      'jq70',
      (_, { request: asked }) => this.jq_gear.slotted(asked.main_jiqi_id, asked.jiqi_id, asked.old_jiqi_id),
    ],
  })
  /**
   * The arguments are the main piece, the one that goes in and the one that comes out. Filling an
   * empty slot leaves out the third.
   */
  zf_gz_change = answer<'SC_ZFGZ_CHANGE'>({
    [art_exchange.no_main]: 'zf166',
    [art_exchange.unknown]: 'zf165.1',
    [art_exchange.unfit]: 'zf167',
    [art_exchange.too_good]: 'zf169',
    [art_exchange.done]: [
      'zf170',
      (_, { request: asked }) => this.zf_gear.slotted(asked.main_zhanfa_id, asked.zhanfa_id, asked.old_zhanfa_id),
    ],
  })
}
