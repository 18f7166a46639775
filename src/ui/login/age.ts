import { AppConfig } from '#core/config/AppConfig'
import { tags } from '#core/config/tags'

const FROM_18 = tags('HUAWEI_WD HONOR_WD PF_OP_GAME')
const FROM_16 = tags('MI_WD DY_WD WX_UNION_N PF_MI_GAME')
const UNRATED = tags('HUAWEI_H5')

/** From which age on the channel lets people play; 0: it does not say. */
export function rated_age(): 0 | 12 | 16 | 18 {
  if (AppConfig.IsTag(FROM_18)) return 18
  if (AppConfig.IsTag(FROM_16)) return 16
  return AppConfig.IsTag(UNRATED) ? 0 : 12
}
