import { retrv } from '#core/facade/proxies'
import { type Cost, items } from '#core/growth/cost'
import type { Replies } from '#core/names/messages'
import type { Paid } from '#core/names/messages/hero'
import { answer } from '#core/system/answer'
import { awards } from '#core/tools/awards'
import { offer_silver } from '../spending'
import { WornGear } from './WornGear'
import { JQ, ZF } from './worn_lines'

const paid = ({ cost_item_id, cost_item_num }: Paid): Cost => [items(cost_item_id, cost_item_num || 0)]

/** Contraptions (JQ) and combat arts (ZF), and what the server says of them. */
export class WornLines {
  readonly jq_gear = new WornGear(JQ, {
    worn: 'JQPYScreen',
    list: 'JQEquipScreen',
    chooser: 'JQGZEquipScreen',
    previews: ['JQXQScreen'],
  })
  readonly zf_gear = new WornGear(ZF, {
    worn: 'ZFXQScreen',
    list: 'ZFEquipScreen',
    chooser: 'ZFGZEquipScreen',
    previews: ['ZFPYScreen', 'ZFXQYLScreen'],
  })

  /** By contraption, its fragment. */
  get jq2item(): Record<string, number> {
    return Object.fromEntries(JQ.kinds().map(({ id, unlock_cost }) => [id, awards.get_cost(unlock_cost).id]))
  }

  /** The arts come after the home screen. Their power is no gain to show. */
  init_zf(reply: Replies['SC_ZF_INFO']): void {
    if (!reply.infos) return
    this.zf_gear.load(reply)
    this.zf_gear.red_check()
    retrv('HeroProxy').report_zl()
  }

  jq_jf = answer<'SC_JQ_JF'>({
    0: 'jq11',
    1: 'znqh5',
    2: ['jq12', (_, { request }) => this.jq_gear.crafted(request.jiqi_id)],
  })
  zf_jf = answer<'SC_ZF_JF'>({
    1: 'zf11',
    2: 'err01',
    3: 'znqh5',
    0: ['zf12', (_, { request }) => this.zf_gear.crafted(request.zhanfa_id)],
  })

  jq_up = answer<'SC_JQ_UP'>({
    0: 'err01',
    1: 'err01',
    2: 'jq22',
    3: (_, { request }) => this.jq_gear.put_on(request.jiqi_id, request.user_hero_id),
  })
  zf_up = answer<'SC_ZF_UP'>({
    1: 'err01',
    2: 'zf47',
    3: 'zf22',
    0: (_, { request }) => this.zf_gear.put_on(request.zhanfa_id, request.user_hero_id),
  })

  jq_down = answer<'SC_JQ_DOWN'>({
    0: 'err01',
    1: 'jq23',
    2: (_, { request }) => this.jq_gear.taken_off(request.jiqi_id),
  })
  zf_down = answer<'SC_ZF_DOWN'>({
    1: 'zf47',
    2: 'zf23',
    0: (_, { request }) => this.zf_gear.taken_off(request.zhanfa_id),
  })

  jq_sj = answer<'SC_JQ_SJ'>({
    0: 'jq15',
    1: 'ly011',
    2: 'jq24',
    3: (reply, { request }) => this.jq_gear.raised(request.jiqi_id, 'level', reply.newLevel, paid(reply)),
  })
  zf_sj = answer<'SC_ZF_SJ'>({
    1: 'zf47',
    2: 'err01',
    3: 'zf48',
    4: 'zf24',
    0: ({ up_level, need }, { request }) =>
      this.zf_gear.raised(request.zhanfa_id, 'level', up_level, awards.arr2cost(need)),
  })

  jq_sx = answer<'SC_JQ_SX'>({
    0: 'jq15',
    1: 'jq27',
    2: 'jq25',
    3: (reply, { request }) => this.jq_gear.raised(request.jiqi_id, 'star', reply.newStar, paid(reply)),
  })
  zf_sx = answer<'SC_ZF_SX'>({
    1: 'zf47',
    2: 'zf27',
    3: 'zf25',
    0: (_, { request }) => this.zf_gear.stepped(request.zhanfa_id, 'star'),
  })

  jq_tfsx = answer<'SC_JQ_TFSX'>({
    0: 'jq15',
    1: 'jq41',
    2: 'jq42',
    3: 'jq40',
    4: offer_silver,
    5: (reply, { request }) => this.jq_gear.raised(request.jiqi_id, 'talent_star', reply.newStar, paid(reply)),
  })
  zf_tfsx = answer<'SC_ZF_TFSX'>({
    1: 'zf47',
    2: 'jq41',
    3: 'zf56',
    4: 'zf57',
    5: offer_silver,
    0: (_, { request }) => this.zf_gear.stepped(request.zhanfa_id, 'talent_star'),
  })

  jq_gz_unlock = answer<'SC_JQGZ_UNLOCK'>({
    0: 'jq66',
    1: 'err01',
    2: 'scfy054',
    3: (_, { request }) => this.jq_gear.slot_opened(request.jiqi_id),
  })
  zf_gz_unlock = answer<'SC_ZFGZ_UNLOCK'>({
    0: 'zf166',
    1: 'err01',
    2: 'scfy054',
    3: (_, { request }) => this.zf_gear.slot_opened(request.zhanfa_id),
  })

  jq_gz_equip = answer<'SC_JQGZ_EQUIP'>({
    0: 'jq66',
    1: 'jq65.0',
    2: 'jq65.1',
    3: 'jq67',
    4: 'jq68',
    5: 'jq69',
    6: ['jq70', (_, { request }) => this.jq_gear.slotted(request.main_jiqi_id, request.jiqi_id)],
  })
  zf_gz_equip = answer<'SC_ZFGZ_EQUIP'>({
    0: 'zf166',
    1: 'zf165.0',
    2: 'zf165.1',
    3: 'zf167',
    4: 'zf168',
    5: 'zf169',
    6: ['zf170', (_, { request }) => this.zf_gear.slotted(request.main_zhanfa_id, request.zhanfa_id)],
  })

  jq_gz_change = answer<'SC_JQGZ_CHANGE'>({
    0: 'jq65.1',
    1: 'jq67',
    2: 'jq69',
    3: ['jq70', (_, { request: asked }) => this.jq_gear.slotted(asked.main_jiqi_id, asked.jiqi_id, asked.old_jiqi_id)],
  })
  zf_gz_change = answer<'SC_ZFGZ_CHANGE'>({
    0: 'zf166',
    1: 'zf165.1',
    2: 'zf167',
    3: 'zf169',
    4: [
      'zf170',
      (_, { request: asked }) => this.zf_gear.slotted(asked.main_zhanfa_id, asked.zhanfa_id, asked.old_zhanfa_id),
    ],
  })
}
