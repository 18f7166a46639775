/*
 * Asks how many battles to fight at once, shows the coins they bring, and sends the number to the
 * server. CountAlert asks for the question, the outcome of a count and the sending; the values
 * come from JingJiProxy.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { CountAlert, type CountOutcome, type CountQuestion } from '#player/common/CountAlert'
import { BATTLE_COINS } from '#pvp/state/palace_rules'

/** How many battles does she fight at once? They are about no seat. */
export class JJCKuaFuYJSelView extends CountAlert<undefined> {
  static override readonly S_NAME = 'JJCKuaFuYJSelView'

  /**
   * The remaining battles are the upper bound, so she can't be offered more than she has.
   */
  protected question(): CountQuestion {
    return {
      title: Lang.jjc75,
      button: Lang.jjc91,
      thing: { type: itemtype.ITEM, id: OZ_ITEM.wsb },
      most: retrv('JingJiProxy').kfjjc_info.battle_num,
    }
  }

  /**
   * The sum is linear: three battles promise 3 × BATTLE_COINS.
   */
  protected outcome(count: number): CountOutcome {
    return {
      caption: Lang.palace_gain,
      sums: [{ type: itemtype.ITEM, id: OZ_ITEM.wsb, num: BATTLE_COINS * count }],
      note: Lang.kfjjc141,
    }
  }

  protected send(num: number): void {
    const { kfjjc_xz, cur_tar_palace } = retrv('JingJiProxy')
    // Checked at sending, because kfjjc_xz may have been set while she was choosing.
    if (kfjjc_xz) Tools.float(Lang.kfjjc154)
    else Tools.cs_data({ t: OZ_NETS.CS_KFJJC_FIGHT_YJ, palace_id: cur_tar_palace, num })
  }
}
