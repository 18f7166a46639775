/*
 * Asks for a sum through AskTextAlert and adds it, with the target's id, to the request that the
 * opener passed in.
 */
import type { Num } from '#core/names/messages/fields'
import type { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { AskTextAlert, type TextQuestion } from '../common/AskTextAlert'
import { LEAST_BOUNTY } from '../state/plunder/rules'

interface Posting {
  param: { id: Num }
  /** The request that takes the sum. */
  request: { t: typeof OZ_NETS.CS_SET_POST_REWARD }
}

/** Asks for the sum of a bounty. */
export class LDAlertView extends AskTextAlert<Posting> {
  static override readonly S_NAME = 'LDAlertView'

  protected question(): TextQuestion {
    const { param, request } = this.adata
    return {
      title: Lang.ld116,
      prompt: Lang.ld117,
      hint: Lang.ld030,
      longest: 7,
      closes: true,
      // A text such as 1.5 or abc is no whole number and is refused, like a sum below
      // LEAST_BOUNTY; undefined means no objection.
      objection: (sum) => (Number.isInteger(Number(sum)) && Number(sum) >= LEAST_BOUNTY ? undefined : Lang.ld028),
      send: (sum) => () => Tools.cs_data({ ...request, id: param.id, num: Number(sum) }),
    }
  }
}
