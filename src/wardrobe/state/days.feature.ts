/*
 * At the timer notice that a new day begins, sets the day's counts in the wardrobe state back to 0
 * and has the views told.
 */
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { auto_type } from '#core/names/timers'
import { state_changed } from '#core/views/changed'
import { pool_kind } from './pool_rules'

/** She has all her draws again, and the pet that follows finds things again. */
function begin_day(): void {
  const wardrobe = retrv('ClothesProxy')
  for (const kind of [pool_kind.base, pool_kind.custom]) wardrobe.clothes_pool(kind).today_pick_num = 0
  // There may be no state of the following pet yet; then only the pools are reset.
  if (wardrobe.pet_lq) wardrobe.pet_lq.has_num = 0
  state_changed()
}

export const feature: Feature = {
  start() {
    facade.registerMediator({
      listNotificationInterests: () => [OZ_NOTICE.TIME_CHECK],
      // The same notice comes with other bodies too, which must not clear the counts.
      handleNotification: ({ body }) => body === auto_type.zero && begin_day(),
    })
  },
}
