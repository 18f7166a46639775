/*
 * Hands the guide's notices, and one answer of the server, on to the guide's proxy. The proxy is
 * looked up when a notice comes, not when this table is built.
 */
import type { Command } from '#core/facade/commands'
import { retrv } from '#core/facade/proxies'
import { uploadLaunchStep } from '#core/host/external'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import type { Opening, Skipping } from './GuideProxy'

export const GuideCommand: Command = {
  [OZ_NOTICE.GET_GUIDE]: (asking) => retrv('GuideProxy').get_guide(asking),
  [OZ_NOTICE.NEXT_GUIDE]: (fields) => retrv('GuideProxy').next_guide(fields),
  // Nothing checks the body here; without one, `skip_guide` passes over the next step.
  [OZ_NOTICE.SKIP_GUIDE]: (to) => retrv('GuideProxy').skip_guide(to as Skipping),
  [OZ_NOTICE.COMP_GUIDE]: (fields) => retrv('GuideProxy').comp_guide(fields),
  [OZ_NOTICE.OPEN_GUIDE]: (opening) => retrv('GuideProxy').open_guide(opening as Opening),
  // How far new players get is counted like the steps of the launch.
  [OZ_NOTICE.REPORT_GUIDE_KEY]: ({ key }) => uploadLaunchStep(key, 1),
  [OZ_NETS.SC_PRE_M_G_AWARD]: () => retrv('GuideProxy').Special_guide(),
}
