import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Tool } from '#hero/common/ToolRender'
import { view } from '#ui/base/view'
import { popup } from '#ui/base/ways'
import { Avatar } from '#ui/clothes/Avatar'
import { CLASSIC } from '../state/ladder_rules'
import skin from './JJCNewMainScreen.skin.xml'
import { ladder_look } from './ladder_look'
import { leave_arena } from './leave_arena'

/** The arena of her own server. */
export class JJCNewMainScreen extends view(skin) {
  static override readonly oz_support = () => [
    ...Avatar.NEEDS,
    `data.${OZ_NETS.CS_JJC_FRESH}`,
    'api.JJCCHALLENGE',
    'api.JJCRANKAWARD',
  ]

  override init_view(): void {
    retrv('JingJiProxy').jj_flag = true
    this.title_ui.set_title(Lang.nhjjc030)
    this.title_ui.add_sm_btn('jjc')
    this.oz_evter(this.title_ui.back_b, 'touchTap', leave_arena)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { classic } = retrv('JingJiProxy')
    const ladder = ladder_look(classic, {
      renew: { t: OZ_NETS.CS_JJC_FRESH2, rank: classic.rank },
      meet: ({ user_id, type }) => ({ t: OZ_NETS.CS_JJC_INFO, to_id: user_id, type }),
      like: ({ user_id, type }) => ({ t: OZ_NETS.CS_JJC_ZAN, to_id: user_id, type }),
    })
    this.ladder_ui.show({
      ...ladder,
      teams: [CLASSIC.defence],
      words: classic.declaration || Lang.jjc49,
      edit_words: () => Tools.pop_view('JJCXuanYanAlert'),
      tools: this.tools,
    })
  }

  private get tools(): Tool[] {
    const [, ranking, achievements, rewards] = Lang.arena_tools
    return [
      { ...popup('JJCCJAlert', CLASSIC.arena), art: 'thing-medal_png', name: achievements, dot: 'risk_jjc_cj' },
      { ...popup('JJCRewardAlert'), art: 'thing-chest_png', name: rewards, dot: 'risk_jjc_award' },
      { ...popup('JJCPaiHangAlert'), art: 'thing-crown_png', name: ranking },
    ]
  }
}
