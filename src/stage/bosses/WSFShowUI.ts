import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { season } from '#pvp/state/seasons'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { widget } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { BOSS_CONTEST } from '../state/bosses/contest_rules'
import skin from './WSFShowUI.skin.xml'

/** After the contest. */
export class WSFShowUI extends widget(skin) {
  static override readonly S_NAME: string = 'WSFShowUI'

  override pre_init(): void {
    this.oz_mediator(new OZSimpleMediator(this))
    this.fresh_cview()
    Tools.cs_data({ t: OZ_NETS.CS_ASURA_PH, act_id: BOSS_CONTEST })
  }

  fresh_cview(): void {
    const { user_rank, own_rank_info } = season(BOSS_CONTEST)
    this.podium.set_data(user_rank, { score: ({ point }) => amount_text(point ?? 0) })
    this.own_t.text = own_rank_info.rank ? Tools.format(Lang.rank_tier, own_rank_info.rank) : Lang.wsb
  }
}
