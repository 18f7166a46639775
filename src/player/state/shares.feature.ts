import type { Feature } from '#core/facade/feature'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/system/answer'

export const feature: Feature = {
  command: {
    [OZ_NETS.SC_WB_YBNL_LQ]: answer<'SC_WB_YBNL_LQ'>({ 0: 'wbshare01' }),
    [OZ_NETS.SC_DY_JIBAN]: answer<'SC_DY_JIBAN'>({ 0: 'wbshare01' }),
  },
}
