/*
 * Looks up a caught fish and its kind by fish_id and turns them into the Find that FindAlert asks
 * for. FishNewAlert builds on find and adds its mark and her best score.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { type Find, FindAlert } from '../common/FindAlert'

interface CaughtFish {
  fish_id: number
  /** What is special about it. */
  tag?: string
  /** Her best fish before. */
  best?: number
}

/** A fish that she has caught. */
export class FishRewardAlert extends FindAlert<CaughtFish> {
  static override readonly S_NAME: string = 'FishRewardAlert'
  static override readonly oz_support: () => readonly string[] = () => ['api.FISHMONSTER', 'api.FISHMONSTERTYPE']

  protected find(): Find | undefined {
    const fish = ApiTool.getAPINode('FISHMONSTER', { id: this.adata.fish_id })
    const kind = fish && ApiTool.getAPINode('FISHMONSTERTYPE', { type: fish.type })
    // Without either row there is no Find; FishNewAlert passes the undefined on.
    if (!fish || !kind) return undefined
    // Just the first thing of the award is taken; an empty award leaves it undefined.
    return {
      name: fish.name,
      picture: `fish${fish.type}_big_png`,
      size: `${fish.length}${Lang.teamfish009}`,
      score: Tools.format(Lang.teamfish011, fish.point),
      about: kind.text,
      award: awards.get_award(fish.award)[0],
    }
  }
}
