/*
 * Supplies FindAlert with the description of one antique that has been dug up. The antique's own
 * row gives its name, points and award, and its type leads to a second row, keyed by dig and type,
 * that gives the text. The wording of weight and points follows the dig as well.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { type Find, FindAlert } from '../common/FindAlert'
import { words_of } from '../state/digs/words'

interface FoundAntique {
  antique_id: number
  act_id: number
  /** "new", "more" or "max". */
  tag?: string
  /** None has brought more points. */
  is_best?: boolean
}

/** An antique that she has dug up. */
export class Acty533RewardAlert extends FindAlert<FoundAntique> {
  static override readonly S_NAME: string = 'Acty533RewardAlert'
  static override readonly oz_support = () => ['api.KAOGUANTIQUE', 'api.KAOGUANTIQUETYPE']

  protected find(): Find | undefined {
    const { antique_id, act_id } = this.adata
    const antique = ApiTool.getAPINode('KAOGUANTIQUE', { id: antique_id })
    const kind = antique && ApiTool.getAPINode('KAOGUANTIQUETYPE', { act_id, type: antique.type })
    // Both rows are needed, so an id or a type without its row yields undefined instead of a
    // half-filled find.
    if (!antique || !kind) return undefined
    const { weight, points } = words_of(act_id)
    return {
      name: antique.name,
      picture: `antique${antique.type}_big_png`,
      size: `${weight}${antique.talent}`,
      score: Tools.format(points, antique.point),
      about: kind.text,
      award: awards.get_award(antique.award)[0],
    }
  }

  /** The most points that one has brought her. */
  protected get max_score(): number {
    return retrv('Acty533Proxy').max_score
  }
}
