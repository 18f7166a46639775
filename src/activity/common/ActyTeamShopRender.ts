/*
 * Turns one row of an event shop into the ware that its cell shows. look reads the event's run and
 * her purchase counts from Acty2Proxy, finds out through lock_on whether a hero requirement is
 * unmet, and fetches a gift pack if the row names one. The pack's own data then replace those of
 * the row, and the first reason found against buying becomes the lock text.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { sells_late } from '#core/tools/coins'
import { buy_pack, type PackRow, pack_of, why_unsold } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import type { Ware } from '#ui/trade/exchange'
import { WareRender } from '#ui/trade/WareRender'
import { pack_tag } from '#ui/trade/words'
import { is_over } from '../state/entry'
import { DAILY_WARE, type EventWare, type Lock, lock_of, place_of } from '../state/event_wares'
import { why_closed } from './times'

/**
 * A hero whom get_hero_by_mid does not find is passed on as undefined, not as a number of stars.
 */
function lock_on(row: EventWare): Lock | undefined {
  const heroes = retrv('HeroProxy')
  return lock_of(row, (hero, line) => (heroes.get_hero_by_mid(hero) ? heroes.get_hero_csstar(hero, line) : undefined))
}

/** What she has to do first. */
function lock_text(row: EventWare, lock: Lock | undefined): string | undefined {
  const name = hero_name(row.hero_id)
  if (lock === 'hero') return Tools.format(Lang.event_ware_hero, name)
  return lock && Tools.format(Lang.event_ware_stars, name, row.hero_awake_star)
}

/** A gift pack for money. */
function pack_ware(row: PackRow) {
  const pack = pack_of(row, retrv('Acty146Proxy').libao[row.id])
  return {
    award: pack.award,
    name: pack.name,
    limit: pack.limit,
    bought: pack.bought,
    limit_kind: pack.limit_kind,
    tag: pack_tag(pack),
    ask: () => buy_pack(pack),
  }
}

/** Something for the coin of an event, or a gift pack among it. */
export class ActyTeamShopRender extends WareRender<EventWare> {
  static override readonly S_NAME = 'ActyTeamShopRender'

  override look(row: EventWare): Ware {
    const { id, act_open_id, award, cost, buy_limit, buy_limit_type, limit_libao_id } = row
    const { acty_time, series_bought } = retrv('Acty2Proxy')
    const run = acty_time?.[act_open_id]
    const lock = lock_on(row)
    const closed = run && why_closed(run)
    const pack = limit_libao_id ? ApiTool.getAPINode('ACTY146_LIBAO', { id: limit_libao_id }) : undefined
    // Only goods without a pack can be late. For them the closing reason is skipped once the event
    // is over, while a missing hero or star still locks them.
    const late = !pack && !!run && is_over(run) && sells_late(run.act_id, cost)
    // Order matters: the pack's fields overwrite award, limit, bought, limit_kind and ask, while
    // cost and judge stay those of the row.
    return {
      award,
      cost,
      limit: buy_limit,
      bought: series_bought[act_open_id]?.[id],
      limit_kind: buy_limit_type === DAILY_WARE ? 'day' : 'event',
      judge: 'server',
      ask: { t: OZ_NETS.CS_ACTYXL_DH, act_open_id, id, num: 1 },
      ...(pack && pack_ware(pack)),
      locked: (!late && closed) || lock_text(row, lock) || (pack && why_unsold(pack)),
      ...place_of(row, lock),
    }
  }
}
