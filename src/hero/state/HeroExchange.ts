/*
 * Lists the heroes whom she can still get for fragments, lights the dot when one is affordable,
 * and handles the reply once a hero has been summoned. The list is kept in `#exchange` and is
 * rebuilt by `init_dh_info`; between rebuilds `get_dh_item` updates single amounts in it.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { event_dot } from '#core/names/dots'
import { itemtype } from '#core/names/items'
import { answer } from '#core/net/answer'
import type { Exchange, Offer } from '#core/system/monitors'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { hero_summoning } from './outcomes'
import { summoning } from './summoning'

interface ExchangeEntry extends Offer {
  mid: number
  /** The fragment. */
  eid: number
  talent: number
}

interface Listed extends Exchange {
  arr?: readonly ExchangeEntry[]
}

const covered = ({ now, need }: Offer): boolean => now >= need

function offers(): ExchangeEntry[] {
  const all = ApiTool.getAPI('HERO').flatMap(({ id: mid, Talent: talent }) => {
    const price = summoning(mid)
    // Leaves out heroes whom she already has and those that the events report as offline.
    const gone = retrv('HeroProxy').get_hero_by_mid(mid) || find_proxy('Acty2Proxy')?.check_offline(`hero${mid}`)
    return price && !gone ? { ...price, mid, talent, now: get_item_num(price.eid) } : []
  })
  // Offers with enough fragments come first, then those with more fragments, then the higher
  // talent. With 50 of 50 an offer stands before one with 80 of 100.
  return all.sort((a, b) => Number(covered(b)) - Number(covered(a)) || b.now - a.now || b.talent - a.talent)
}

/** Her blood line shows no dot for her. */
const WITHOUT_DOT = 348

/** Heroes who come for their fragments. */
export class HeroExchange {
  #exchange: Listed = {}

  init_dh_info(): void {
    const arr = offers()
    const prices = arr.filter(covered).map(({ coin }) => coin)
    this.#exchange = { arr }
    // Compares her silver with the cheapest offer whose fragments suffice. If there is none, the
    // minimum is Infinity and the dot stays dark.
    const can_pay = get_item_num(0, itemtype.YINBI) >= Math.min(...prices)
    light('bbu_duihuan', can_pay, { kept: true })
  }

  /** As it was last made, or as it is now. */
  dh_info(current = false): Listed {
    if (current) this.init_dh_info()
    return this.#exchange
  }

  /** The offer for that fragment, of which she now has so many. */
  get_dh_item(item: Id, now: number): Offer | undefined {
    const offer = this.#exchange.arr?.find(({ eid }) => eid === Number(item))
    // Changes the kept offer in place; the order of the list and the dot stay as they are until
    // the next rebuild.
    return offer && Object.assign(offer, { now })
  }

  /** That hero has joined. */
  delete_dh_mid(mid: number): void {
    // A hero who was not on offer changes nothing here. The rebuild drops the hero only if
    // `get_hero_by_mid` already finds it, so it must have been added before.
    if (this.#exchange.arr?.some((offer) => offer.mid === mid)) this.init_dh_info()
  }

  chero_lhsdh_cb = answer<'SC_CHERO_LHSDH'>({
    [hero_summoning.bad]: 'h0020',
    [hero_summoning.twice]: 'h0021',
    [hero_summoning.short]: 'h0008',
    [hero_summoning.too_poor]: 'h0009',
    [hero_summoning.done]: ({ mid }) => {
      const price = summoning(mid)
      if (!price) return
      // The reply names just the hero, so the fragments spent are taken from the same price that
      // the offer was made from.
      awards.check_xh([{ id: price.eid, num: price.need }])
      const act = mid !== WITHOUT_DOT && find_proxy('Acty2Proxy')?.get_blood({ hero_id: mid })
      if (act) light(event_dot(act.act_id, 'blood'), true)
      fronts.close_pop('HeroInfoView')
      fronts.pop_view('XXiuHeroAlert', { id: mid })
    },
  })
}
