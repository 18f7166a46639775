/*
 * Handles the answers about journeys abroad: where someone goes next, how a journey ended, the
 * making of luggage and the reset of what journeys have brought. Next destinations are kept here
 * in two lists, for children and consorts, and are filled by several of these answers. A journey
 * that succeeds raises the potential, pays fare and luggage, stores the next destination and marks
 * the nation in the hall. One that fails only pays, and keeps the goods.
 */
import { senders } from '#core/chat/send'
import { find_proxy } from '#core/facade/proxies'
import { spend_items } from '#core/growth/spending'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { MSG_TYPE } from '#core/names/chat'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { error_code } from '#core/names/outcomes'
import { answer, error_with_state } from '#core/net/answer'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { addressed, change } from '../address'
import { hold_news } from '../hall/hold_news'
import { full_name, type Person } from '../records'
import { COST_FIELDS, fare, GOODS, used_luggage } from '../trips'
import { journey, journey_reset, luggage_making } from './outcomes'

/** Nations whose customs are new are marked in the hall. */
const CUSTOMS = 2
const TRAVELLED = 74
const HOMECOMING = 23

/**
 * Counts one more visit to the nation; a nation without an entry starts from 0, so its first visit
 * makes 1. Without the hall nothing is counted.
 */
function visited(nation: number, custom: number): void {
  const hall = find_proxy('CangJingGeProxy')
  if (!hall) return
  if (custom) hold_news(true)
  const num = (hall.nation_tujian[nation]?.num ?? 0) + 1
  hall.nation_tujian[nation] = { nation_id: nation, num }
  hall.cal_tujian_tishi([CUSTOMS])
}

/** Journeys to foreign nations. */
export class Trips {
  /** Where they go next: children by id, consorts by `mid`. */
  yx_dest_zn = keyed<number>()
  yx_dest_fz = keyed<number>()

  /** Nothing until the server has told it. */
  get_yx_dest(id: Id, kind: number): number | undefined {
    return (kind === 1 ? this.yx_dest_zn : this.yx_dest_fz)[id]
  }

  set_yx_dest({ type, id, nation }: Pick<Replies['SC_YOUXUE_DEST'], 'type' | 'id' | 'nation'>): void {
    // An answer that names no nation, or 0, leaves the destination already known as it was.
    if (!Number(nation)) return
    const destinations = type === 1 ? this.yx_dest_zn : this.yx_dest_fz
    destinations[id] = Math.trunc(Number(nation))
  }

  yx_dest_cb = answer<'SC_YOUXUE_DEST'>({ [error_code.refused]: 'err01', other: (reply) => this.set_yx_dest(reply) })

  /**
   * The window for packing closes whatever the outcome, before the answer is looked at, so a
   * refusal closes it as well.
   */
  onYouxue(reply: Replies['SC_YOUXUE']): void {
    fronts.close_pop('YouxueXzhuang')
    this.#answer(reply)
  }

  readonly #answer = answer<'SC_YOUXUE'>({
    [journey.bad]: 'youxuetip01',
    [journey.nobody]: 'youxuetip02',
    [journey.ill]: 'youxuetip04',
    [journey.too_young]: 'youxuetip03',
    [journey.top]: 'youxuetip05',
    [journey.used_up]: 'youxuetip06',
    [journey.no_luggage]: 'youxuetip07',
    [journey.busy]: 'youxuetip08',
    [journey.closed]: 'youxuetip09',
    [journey.bad_9]: error_with_state,
    [journey.bad_13]: error_with_state,
    [journey.short]: 'youxuetip10',
    [journey.too_poor]: 'youxuetip11',
    [journey.bad_luggage]: 'youxuetip12',
    [journey.gone]: 'peiyang011',
    [journey.done]: (reply) => {
      const who = addressed(reply, 'growth')
      if (who) this.#came_home(who, reply)
    },
    [journey.failed]: (reply) => {
      const who = addressed(reply, 'growth')
      // `GOODS` counts places from 1 while the filter counts from 0, hence the + 1. All other
      // luggage is lost with the failed journey.
      const lost = COST_FIELDS.filter((_, place) => place + 1 !== GOODS)
      // A failure does not raise the potential, so the fare goes by the one on the record.
      if (who) spend_items([...fare(who.blood_potential), ...used_luggage(reply, lost)])
      fronts.fresh_view(reply, 'HZhiTrainYXueUI')
    },
  })

  #came_home(who: Person, reply: Replies['SC_YOUXUE']): void {
    const { type, id, blood_potential, hy_rate = 0, nextNation, fengwu } = reply
    const nation = Number(reply.nation)
    change(who, { blood_potential, hy_rate })
    // The answer brings the potential already raised, but the fare was that of the level before:
    // an answer of 5 pays the fare for 4.
    spend_items([...fare(blood_potential - 1), ...used_luggage(reply, COST_FIELDS)])
    // The next destination comes as `nextNation`; the `nation` of this answer is the one just
    // visited, which the hall and the news need.
    this.set_yx_dest({ type, id, nation: nextNation })
    visited(nation, fengwu)
    fronts.fresh_view(reply, 'HZhiTrainYXueUI')
    const news = { type: HOMECOMING, role: type, name: full_name(who), address: nation, lv: blood_potential }
    senders.web_msg(news, MSG_TYPE.system)
    fronts.notice(OZ_NOTICE.CHENGJIU_FINISH, { type: TRAVELLED, num: 1 })
  }

  yxuequip_hecheng = answer<'SC_YOUXUE_HC'>({
    [luggage_making.bad]: 'err01',
    [luggage_making.short]: 'bzmwen007',
    [luggage_making.poor]: 'p0036',
    [luggage_making.done]: ({ costData = [] }) => {
      // Only what stands before the silver is taken from the bag. With a card, silver and another
      // card, the second card is left out; with silver first nothing is taken, and without silver
      // the whole list is.
      const silver = costData.findIndex(({ type }) => type === itemtype.YINBI)
      awards.check_xh(silver < 0 ? costData : costData.slice(0, silver))
    },
  })

  onYxChongzhi = answer<'SC_YOUXUE_CZ'>({
    [journey_reset.bad]: 'err01',
    [journey_reset.needless]: 'youxue002',
    [journey_reset.gone]: 'peiyang011',
    [journey_reset.too_poor]: jumps.offer_gold,
    [journey_reset.done]: [
      'youxue021',
      (reply) => {
        const { new_strengthen_level, sideAttribute_new, blood_potential_new, hy_rate = 0 } = reply
        const who = addressed(reply, 'growth')
        if (!who) return
        // The reset brings absolute values for all of these fields, so they replace the old ones
        // and nothing is subtracted.
        change(who, {
          strengthen_level: new_strengthen_level,
          sideAttribute: sideAttribute_new,
          blood_potential: blood_potential_new,
          hy_rate,
        })
        // The answer itself carries type, id and nation, so it can set the new destination
        // directly.
        this.set_yx_dest(reply)
      },
    ],
  })
}
