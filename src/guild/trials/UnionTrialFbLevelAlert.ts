import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { RankDoor } from '#ui/ranks/RankDoorRender'
import { RankDoorsAlert } from '#ui/ranks/RankDoorsAlert'
import { is_manager } from '../state/offices'
import { DIFFICULTIES, TRIAL_LEVELS } from '../state/trials/rules'

const BANNERS = ['banner-camp_png', 'banner-dunes_png', 'banner-lair_png']

/** How difficult this week's trial will be: who leads the guild chooses, and everybody sees what there is. */
export class UnionTrialFbLevelAlert extends RankDoorsAlert {
  static override readonly S_NAME = 'UnionTrialFbLevelAlert'
  protected readonly title = Lang.trial_choice

  protected doors(): RankDoor[] {
    const { union_lv, get_trial_name } = retrv('UnionProxy')
    return Array.from({ length: DIFFICULTIES }, (_, place) => {
      const difficulty = place + 1
      const level = TRIAL_LEVELS[difficulty] ?? 0
      const name = get_trial_name(difficulty)
      return {
        name: union_lv < level ? `${name} · ${Tools.format(Lang.realm_level, level)}` : name,
        picture: BANNERS[place] ?? '',
        enter: () => this.choose(difficulty),
      }
    })
  }

  private choose(difficulty: number): void {
    const { my_zhiwu, get_trial_name } = retrv('UnionProxy')
    if (!is_manager(my_zhiwu)) Tools.float(Lang.trial_openers)
    else
      Tools.ask_first(Tools.format(Lang.trial_question, get_trial_name(difficulty)), {
        t: OZ_NETS.CS_UNIONTL_KAIQI,
        difficulty,
      })
  }
}
