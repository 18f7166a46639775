/*
 * Builds the growth fund's rows from her level and from user_jijin, which is both the mark of
 * having bought it and the count of steps taken.
 */
import { retrv } from '#core/facade/proxies'
import { gold } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Gifts, GiftsAlert, to_recharge } from '../common/GiftsAlert'

/** The growth fund. Its steps are claimed in their order, whichever row is tapped. */
export class KFJJView extends GiftsAlert {
  static override readonly S_NAME = 'KFJJView'

  protected gifts(): Gifts {
    const { user_jijin, user_lv } = retrv('GameProxy')
    // Below 0 she has not bought the fund: no row is reached and the recharge button shows. At 2,
    // the steps with ids 0 and 1 are done and each row's claim carries key_id 3.
    const hers = user_jijin >= 0
    return {
      title: Lang.kfjj,
      banner: 'banner-treasury_png?thing:coins',
      note: Lang.fund_note,
      button: hers ? undefined : to_recharge(),
      foot: user_jijin >= OZ_COMMON.MAX_KFJIJIN ? Lang.hd020 : '',
      rows: OZ_COMMON.TAB_KFJIJIN.map(({ id, level, pay_zijin }) => ({
        text: Tools.format(Lang.fund_step, level),
        award: [gold(pay_zijin)],
        reached: hers && user_lv >= level,
        done: id < user_jijin,
        too_early: hers ? Lang.h0077 : Lang.hd019,
        claim: { t: OZ_NETS.CS_LQ_JIJIN, key_id: user_jijin + 1 },
      })),
    }
  }
}
