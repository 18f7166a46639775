/*
 * Turns an exchange row into the ware that WareRender shows, with the words for whatever still
 * locks it. Which lock applies is decided by lock_of; lock_text only supplies the player's state
 * and picks the sentence.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Ware } from '#ui/trade/exchange'
import { WareRender } from '#ui/trade/WareRender'
import { type Exchange, lock_of } from '../state/exchange_rules'

/** What she has to do first. */
function lock_text(row: Exchange): string | undefined {
  const heroes = retrv('HeroProxy')
  const hero = row.hero_id || row.buy_hero_id
  // A hero she does not own yields undefined instead of a star count, so lock_of can tell a
  // missing hero from one with too few stars.
  const stars_of = (mid: number) => (heroes.get_hero_by_mid(mid) ? heroes.get_hero_csstar(mid) : undefined)
  const lock = lock_of(row, { vip: retrv('GameProxy').user_vip, stars_of })
  const name = hero_name(hero)
  if (lock === 'vip') return Tools.format(Lang.r00000, row.vip)
  if (lock === 'hero') return Tools.format(Lang.event_ware_hero, name)
  // No lock passes through as it is; any lock left at this point is worded as a lack of stars.
  return lock && Tools.format(Lang.event_ware_stars, name, row.hero_awake_star || row.buy_hero_awake_star)
}

/** Something that the tokens of a season buy. */
export class JJCKuaFu2DHRender extends WareRender<Exchange> {
  /**
   * A paixu of 0 falls back to the id: with id 12 the order is 12.
   */
  override look(row: Exchange): Ware {
    const { id, act_id, award, cost, num, paixu } = row
    return {
      award,
      cost,
      limit: num,
      bought: retrv('JingJiProxy').exchanged(act_id)[id],
      limit_kind: 'event',
      ask: { t: OZ_NETS.CS_ZXSY_BUY, act_id, ex_id: id, num: 1 },
      locked: lock_text(row),
      order: paixu || id,
    }
  }
}
