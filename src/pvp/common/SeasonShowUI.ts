import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { widget } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { season_asks } from '../state/season_asks'
import { season } from '../state/seasons'
import skin from './SeasonShowUI.skin.xml'

/** After a season, in the place where it was fought: its best, and how she stands. A subclass says of which. */
export abstract class SeasonShowUI extends widget(skin) {
  protected abstract readonly actid: number

  override pre_init(): void {
    this.oz_mediator(new OZSimpleMediator(this))
    this.fresh_cview()
    for (const ask of season_asks(this.actid).rankings) Tools.cs_data(ask)
  }

  fresh_cview(): void {
    const { user_rank, own_rank_info } = season(this.actid)
    // On a ladder places are won, and nobody has a score.
    this.podium.set_data(user_rank, { score: ({ point }) => (point ? amount_text(point) : '') })
    this.own_t.text = own_rank_info.rank ? Tools.format(Lang.rank_tier, own_rank_info.rank) : Lang.wsb
  }
}
