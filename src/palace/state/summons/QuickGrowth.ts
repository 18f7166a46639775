/*
 * Keeps the uses of the racial skills and applies the answers about using them and about
 * exchanging items. The skill reply fills racial_skill_info and opens a window; after that, each
 * growth writes its new count into that record and takes the cost from the pack. Plunder buffs go
 * to LueDuoProxy instead and leave the record alone.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Replies } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { weekly_type } from '#core/names/player'
import { answer, entry_by_state } from '#core/net/answer'
import { asked } from '#core/net/dispatch'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { type Growth, is_buff, racial_key, use_count } from '../quick_growth'
import { racial_skill_exchange, racial_skill_use } from './outcomes'

const EXPLANATION = 1

/** How far the racial skills have come today, and the uses that are bought. */
export class QuickGrowth {
  /** By racial key: the uses of each step, joined by "|". */
  racial_skill_info = keyed<string>()
  /** The only blood line that is listed, if any. */
  check_xt = 0

  yxd_skill_cb({ racial_skill_info }: Replies['SC_YXD_SKILL']): void {
    // Without the info the old counts stay and no window opens.
    if (!racial_skill_info) return
    this.racial_skill_info = keyed(racial_skill_info)
    const plunder = find_proxy('LueDuoProxy')
    // Checks for a buff only while none is known, and does nothing if there is no LueDuoProxy yet.
    if (!plunder?.fight_buff) plunder?.check_fight_buff()
    // The same reply serves two windows; the type of the request that was sent decides which one
    // opens.
    if (Number(asked().type) === EXPLANATION) fronts.pop_view('TYwordShuoMingAlert', { type: 'racial_skills' })
    else fronts.pop_view('YXDKSZJAlert')
  }

  /** A new day has begun: nothing is used yet. */
  renew_uses(): void {
    this.racial_skill_info = keyed()
  }

  kscz_cb = answer<'SC_YXD_KSCZ'>({
    [racial_skill_use.done]: (reply) => this.#grown(reply),
    other: entry_by_state('yxd13'),
  })

  kscz_dh = answer<'SC_YXD_KSCZ_DH'>({
    [racial_skill_exchange.done]: ['yxd22.3', (reply) => this.#exchanged(reply)],
    other: entry_by_state('yxd22'),
  })

  #grown(reply: Replies['SC_YXD_KSCZ']): void {
    const row = ApiTool.getAPINode('KSCZ', { id: reply.id })
    // Without a row the cost is unknown too, so only a text is shown and no state changes.
    if (!row) return void fronts.float(`${Lang.yxd13[0]}!`)
    if (is_buff(row)) find_proxy('LueDuoProxy')?.check_fight_buff()
    else this.#kscz_prop_handle(reply, row)
    // The price of one use times the uses made: 20 for each of 3 uses gives 60. Only the first
    // thing in item_need counts, and a row without one costs 0.
    const num = (awards.get_award(row.item_need)[0]?.num ?? 0) * reply.finallyNum
    retrv('PackProxy').change_item([{ item_id: OZ_ITEM.yys, num }])
    fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.yyshu, add: num })
  }

  #kscz_prop_handle({ awards, equipGem = [], skill_num }: Replies['SC_YXD_KSCZ'], row: Growth): void {
    // Both counts are handed over as they stand before this growth: the record is rewritten below,
    // and #grown takes the cost only afterwards.
    fronts.pop_view('YXDKSZJAwardAlert', {
      skill_id: row.id,
      awards,
      basic_skill_count: use_count(row),
      basic_ltp_count: retrv('PackProxy').get_item_num(OZ_ITEM.yys),
    })
    // The names shift here: the reply's inc_id becomes id, and its id becomes j_id.
    retrv('HeroProxy').add_zhenbao({ data: equipGem.map(({ inc_id, id, num }) => ({ id: inc_id, j_id: id, num })) })
    const counts = this.racial_skill_info[racial_key(row)]?.split('|') ?? []
    // Steps count from 1 and places from 0. skill_num replaces the old count and is not added to
    // it: "2|0|1" with step 2 and 3 uses becomes "2|3|1". With no record yet, step 3 gives "||1"
    // for one use, so earlier steps read as empty.
    counts[row.step - 1] = String(skill_num)
    this.racial_skill_info[racial_key(row)] = counts.join('|')
  }

  #exchanged({ num, remain_num }: Replies['SC_YXD_KSCZ_DH']): void {
    if (!num) return
    // The yys change by an amount, while ltp is set to the total that remains.
    retrv('PackProxy').change_item([{ item_id: OZ_ITEM.yys, num }], true)
    retrv('PackProxy').set_item_num(OZ_ITEM.ltp, remain_num)
  }
}
