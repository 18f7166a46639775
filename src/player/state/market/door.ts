import { find_proxy } from '#core/facade/proxies'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'

/** Enters the market, which deals with nobody who recovers from a plunder. */
export function enter_market(): void {
  if (find_proxy('LueDuoProxy')?.is_sanction) fronts.float(Lang.ld151)
  else router.check_screen('HeiShiScreen')
}
