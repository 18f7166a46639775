import { HUDONG_TYPE } from '#core/names/stage'
import type { HuDongInterface } from '../common/HuDongInterface'
import { AVGGDengUI } from '../interludes/AVGGDengUI'
import { AVGJUANZHOU } from '../interludes/AVGJUANZHOU'
import { AVGQQianUI } from '../interludes/AVGQQianUI'
import { AVGSlimeUI } from '../interludes/AVGSlimeUI'
import { AVGTXLUI } from '../interludes/AVGTXLUI'
import { AVGXINUI } from '../interludes/AVGXINUI'
import { AVGXIUSHAN } from '../interludes/AVGXIUSHAN'
import { AVGZouZheUI } from '../interludes/AVGZouZheUI'

/** The small scenes that a line may ask for. `before`: how often the dialogue has shown that one already. */
export const INTERLUDES: Record<HUDONG_TYPE, new (before: number) => HuDongInterface> = {
  [HUDONG_TYPE.JUANZHOU]: AVGJUANZHOU,
  [HUDONG_TYPE.XIUSHAN]: AVGXIUSHAN,
  [HUDONG_TYPE.GONG_DENG]: AVGGDengUI,
  [HUDONG_TYPE.LAI_XIN]: AVGXINUI,
  [HUDONG_TYPE.QIU_QIAN]: AVGQQianUI,
  [HUDONG_TYPE.SHI_LAI_MU]: AVGSlimeUI,
  [HUDONG_TYPE.TU_XIAO_LING]: AVGTXLUI,
  [HUDONG_TYPE.ZOU_ZHE]: AVGZouZheUI,
}
