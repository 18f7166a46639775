import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/system/answer'
import { fronts } from '#core/tools/fronts'

export const feature: Feature = {
  command: {
    [OZ_NETS.SC_FZ_SCDJ]: answer<'SC_FZ_SCDJ'>({
      0: 'err01',
      1: [
        'charm_raised',
        ({ id, zinv_id, changed, left }) => {
          if (!changed) return
          if (zinv_id) retrv('PalaceProxy').up_hz_data({ ...changed, id: zinv_id })
          else retrv('PalaceProxy').set_fz_data({ ...changed, id })
          for (const { item_id, num } of left) retrv('PackProxy').set_item_num(item_id, num)
          fronts.notice(OZ_NOTICE.SCDJ_OVER)
        },
      ],
      2: 'p0017',
      3: 'p0018',
      other: 'p0007',
    }),
  },
}
