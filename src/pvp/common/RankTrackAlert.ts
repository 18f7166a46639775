import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import type { Ladder } from '../state/arena/Ladder'
import type { rank_prizes } from '../state/ladder_rules'
import skin from './RankTrackAlert.skin.xml'

/** What is left of the stage's height beside the rewards. */
const AROUND = 586

/** The rewards for her best place on a ladder, claimed one after the other. A subclass names the ladder. */
export abstract class RankTrackAlert<P = undefined> extends popup(skin)<P> {
  protected readonly banner: string = 'banner-arena_png'

  protected abstract get ladder(): Ladder
  protected abstract prizes(): ReturnType<typeof rank_prizes>
  protected abstract claim(id: number): Request

  override init_view_by_type(): void {
    this.banner_p.source = this.banner
    this.track.height = this.height - AROUND
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { best, rules } = this.ladder
    const prizes = this.prizes()
    const next = prizes.find(({ passed }) => !passed)
    this.best_t.text = best > rules.lowest ? Lang.wsb : Tools.format(Lang.j0023, best)
    this.next_t.text = next ? Tools.format(Lang.arena_next_reward, next.rank) : Lang.arena_all_rewards
    this.track.set_data(
      prizes.map(({ id, rank, award, passed, reached, done }) => ({
        mark: rank,
        reached: passed,
        waits: !reached,
        free: { award, done },
        claim: this.claim(id),
      })),
    )
  }
}
