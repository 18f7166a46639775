import { table_act } from '#activity/state/reruns'
import { retrv } from '#core/facade/proxies'
import { multiplied } from '#core/growth/cost'
import type { Question, Replies } from '#core/names/messages'
import { asked } from '#core/net/dispatch'
import { awards } from '#core/tools/awards'
import { count_bought } from '#core/tools/bought'
import type { ActyBloodBaseModel } from '../blood/ActyBloodBaseModel'
import { blood_acts } from '../blood/acts'
import { check_dot, line_of } from '../blood/lines'
import { blood_wares } from './wares'

/** The activity that she has asked about. */
function asked_acty(): ActyBloodBaseModel {
  const act = Number(asked().act_id)
  return line_of(act).acty_of(act)
}

/** The award of a day is asked for by the tables that hold it, which a theme may share with its re-runs. */
function signed_acty(): ActyBloodBaseModel {
  const table = Number(asked().act_id)
  const act = retrv('Acty2Proxy').current_act(blood_acts().filter((each) => table_act(each) === table)) ?? table
  return line_of(act).acty_of(act)
}

/** What the activities of the blood lines give and sell besides their draws. */
export class Goods {
  /** The award of a day is hers. */
  onSignLq({ award_id }: Replies['SC_ACTY99_SIGN_LQ']): void {
    if (award_id === undefined) return
    const acty = signed_acty()
    acty.sign_lq.push(award_id)
    check_dot(acty.act_id)
  }

  /** Awards for heroes drawn. */
  on154Lq({ newLog }: Replies['SC_154_LQ']): void {
    if (!newLog) return
    const acty = asked_acty()
    acty.heroLq.push(...newLog.map(({ award_id }) => award_id))
    check_dot(acty.act_id)
  }

  onChengjiuLq({ id }: Replies['SC_ACTY82_LQ']): void {
    if (id === undefined) return
    const acty = asked_acty()
    acty.chengjiu_ylq.push(id)
    check_dot(acty.act_id)
  }

  /** She has bought something in its shop. */
  onBuy({ num }: Replies['SC_BLOODSHOP_BUY'], request: Question<'SC_BLOODSHOP_BUY'>): void {
    const acty = asked_acty()
    const ware = blood_wares(acty.act_id).find((row) => row.id === Number(request.id))
    if (!ware) return
    const count = num || Number(request.num) || 1
    count_bought(acty.shop_info, ware.id, count)
    awards.check_xh(multiplied(awards.get_award(ware.cost), count))
  }
}
