/*
 * Puts the guide's mask on its layer, passes show calls on to it and takes it off again. The layer
 * is searched by name each time, so no reference is kept here.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_MARK } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { fronts } from '#core/tools/fronts'
import { layers } from '#core/views/layers'
import { type View, views } from '#core/views/registry'
import { report } from '#engine/report'

const NAME = 'GuideScreen'

interface Mask extends View {
  set_guide_show(shown?: boolean): void
}

const find_mask = (): Mask | null => layers().mask_g.getChildByName(NAME) as Mask | null

/** Without the mask there is no guide. */
async function make_mask(): Promise<void> {
  const Made = await views.load(NAME).catch(report)
  // While the view loaded, the guide may have ended, or an overlapping call may have added the
  // mask already; a second one must not follow.
  if (!OZ_MARK.IN_GUIDE || find_mask()) return
  if (Made) layers().mask_g.addChild(Object.assign(new Made(), { name: NAME }))
  else retrv('GuideProxy').stop_guide()
}

/** The guide has a new step, or shows something else than steps. */
export function show_guide(): void {
  const mask = find_mask()
  if (mask) mask.set_guide_show()
  else void make_mask()
}

/**
 * Without a mask the call is dropped, not kept for one that is still loading.
 */
export const set_guide_show = (shown: boolean): void => find_mask()?.set_guide_show(shown)

/** The guide is over. */
export function remove_guide(): void {
  find_mask()?.removeSelf()
  fronts.notice(OZ_NOTICE.NEW_XIAOHONGDIAN)
  fronts.notice(OZ_NOTICE.FUBEN_TOUCH_ENABLE, true)
  fronts.fresh_view({ type: 'guide_over' }, 'HYMainScreen')
}
