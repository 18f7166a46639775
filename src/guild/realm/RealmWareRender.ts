/*
 * Turns a row of GHSECRETSHOP into the ware that the shared renderer draws. lock_text decides
 * first whether something is still to be awakened, and look passes its text on both as the lock
 * and as the reason to sort the ware last.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Ware } from '#ui/trade/exchange'
import { WareRender } from '#ui/trade/WareRender'

type RealmWare = Row<'GHSECRETSHOP'>

/** What the guild or she herself has to awaken first. */
function lock_text({ gonghui_secret_id, hero_awake_ceng, hero_awake_star, hero_id1, hero_awake_type }: RealmWare) {
  // The guild's condition is tested first, so when both fail only this one is told. A row that
  // asks for 3 opens at 3 helps.
  if (hero_awake_ceng > retrv('UnionProxy').realm_helps(gonghui_secret_id))
    return Tools.format(Lang.mjsf04, hero_awake_ceng)
  const heroes = retrv('HeroProxy')
  // A hero she does not own counts as 0 stars, so a row that asks for 0 stays open.
  const stars = heroes.get_hero_by_mid(hero_id1) ? heroes.get_hero_csstar(hero_id1, hero_awake_type) : 0
  if (hero_awake_star <= stars) return undefined
  return Tools.format(Lang.event_ware_stars, hero_name(hero_id1), hero_awake_star)
}

/** Something that the spoils of a special boss buy. */
export class RealmWareRender extends WareRender<RealmWare> {
  override look(row: RealmWare): Ware {
    const locked = lock_text(row)
    return {
      award: row.award,
      cost: row.cost,
      limit: 0,
      locked,
      last: !!locked,
      order: row.paixu || row.id,
      judge: 'server',
      ask: { t: OZ_NETS.CS_UNIONMJ_SFDH, id: row.id, num: 1 },
    }
  }
}
