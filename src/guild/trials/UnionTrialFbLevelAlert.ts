import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { RankDoor } from '#ui/ranks/RankDoorRender'
import { RankDoorsAlert } from '#ui/ranks/RankDoorsAlert'
import { is_manager } from '../state/offices'
import { DIFFICULTIES, last_of, TRIAL_LEVELS } from '../state/trials/rules'

const BANNERS = ['banner-camp_png', 'banner-dunes_png', 'banner-lair_png']

/** How difficult this week's trial will be: who leads the guild chooses, and everybody sees what there is. */
export class UnionTrialFbLevelAlert extends RankDoorsAlert {
  static override readonly S_NAME = 'UnionTrialFbLevelAlert'
  protected readonly title = Lang.trial_choice

  protected doors(): RankDoor[] {
    return Array.from({ length: DIFFICULTIES }, (_, place) => {
      const difficulty = place + 1
      const name = retrv('UnionProxy').get_trial_name(difficulty)
      const refusal = this.why_closed(difficulty)
      return {
        name: refusal ? `${name} · ${refusal}` : name,
        picture: BANNERS[place] ?? '',
        enter: () => this.choose(difficulty),
      }
    })
  }

  /** Before the guild has stood before the last boss of a difficulty, the next one is closed. 0: that is not known. */
  private is_locked(difficulty: number): boolean {
    const { uniontrial_maxid: highest } = retrv('UnionProxy')
    return highest > 0 && highest < last_of(difficulty - 1)
  }

  private why_closed(difficulty: number): string | undefined {
    const level = TRIAL_LEVELS[difficulty] ?? 0
    if (retrv('UnionProxy').union_lv < level) return Tools.format(Lang.realm_level, level)
    return this.is_locked(difficulty) ? Lang.trial_after : undefined
  }

  /** Which level of the guild is enough, the server decides. */
  private choose(difficulty: number): void {
    const { my_zhiwu, get_trial_name } = retrv('UnionProxy')
    if (!is_manager(my_zhiwu)) Tools.float(Lang.trial_openers)
    else if (this.is_locked(difficulty)) Tools.float(this.why_closed(difficulty) ?? '')
    else
      Tools.ask_first(Tools.format(Lang.trial_question, get_trial_name(difficulty)), {
        t: OZ_NETS.CS_UNIONTL_KAIQI,
        difficulty,
      })
  }
}
