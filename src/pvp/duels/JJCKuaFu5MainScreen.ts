import { retrv } from '#core/facade/proxies'
import type { LadderPlace } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { shop_type } from '#core/names/player'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Tool } from '#hero/common/ToolRender'
import { view } from '#ui/base/view'
import { popup } from '#ui/base/ways'
import { Avatar } from '#ui/clothes/Avatar'
import { colors } from '#ui/theme/colors'
import { leave_with_season } from '../common/leave_with_season'
import { leave_arena } from '../ladders/leave_arena'
import { arena_act } from '../state/arena_acts'
import { DUEL_BONUS } from '../state/duel_rules'
import { DUEL_HERO } from '../state/duel_trial_rules'
import { DUELS } from '../state/ladder_rules'
import { bonus_tip } from '../state/season_rules'
import skin from './JJCKuaFu5MainScreen.skin.xml'

const act_id = arena_act.duels

/** Its place among the shops of the arenas. */
const SHOP = 6

const tickets = (): number => Tools.get_item_num(DUELS.item)

function challenge({ user_id, type }: LadderPlace): void {
  if (tickets()) Tools.cs_data({ t: OZ_NETS.CS_JJC_INFO, to_id: user_id, type, act_team_id: DUELS.defence })
  else Tools.float(Lang.actboss09)
}

function fight_all(): void {
  const left = tickets()
  if (left)
    Tools.pop_view('AlertView', {
      param: Tools.setKeywordColor2(Tools.format(Lang.kfjjc467, left), [colors.red, colors.green]) || '',
      success: () => Tools.cs_data({ t: OZ_NETS.CS_KFJJC5_BATTLEYJ, act_id }),
    })
  else Tools.float(Lang.actboss09)
}

function edit_words(): void {
  const { declaration } = retrv('JingJiProxy').duels
  if (retrv('GameProxy').isJinyan) Tools.float(Lang.jjc59)
  else
    Tools.pop_view('JJCXuanYanAlert', {
      declaration,
      send: (declare: string) => ({ t: OZ_NETS.CS_KFJJC5_SET_DECLARE, act_id, declare }),
    })
}

export class JJCKuaFu5MainScreen extends view(skin) {
  static override readonly oz_support = () => [
    ...Avatar.NEEDS,
    `data.${OZ_NETS.CS_KFJJC5_MAIN}`,
    'api.KFJJC5CJ',
    'api.KFJJCCSJJ',
  ]
  static override readonly oz_params = { [OZ_NETS.CS_KFJJC5_MAIN]: { act_id } }

  override init_view(): void {
    const { title_ui, support_b, bonus_b } = this
    title_ui.set_title(Lang.xlph05[act_id])
    this.oz_evter(title_ui.back_b, 'touchTap', leave_arena)
    this.oz_evter(support_b, 'touchTap', () => Tools.pop_view('JJCKuaFu5JJAlert'))
    this.oz_evter(this.trial_b, 'touchTap', () => Tools.scene_change('JJCKuaFu5DXUI'))
    this.oz_evter(bonus_b, 'touchTap', () => Tools.show_tip(bonus_b, { type: 'textscro', flow: this.bonus }))
    leave_with_season(this, act_id)
    this.fresh_cview()
    if (Tools.check_user_locals(`kfjjc5_${retrv('Acty2Proxy').get_acty(act_id)?.startTime ?? ''}`))
      Tools.pop_view('JJCKuaFu5XZAlert')
  }

  override fresh_cview(): void {
    const { duels } = retrv('JingJiProxy')
    this.ladder_ui.show({
      caption: Lang.jjc102,
      standing: duels.rank_text,
      teams: [DUELS.defence],
      words: duels.declaration || Lang.jjc49,
      edit_words,
      cards: [
        ...duels.leaders.map((place) => ({ place })),
        ...duels.opponents.map((place) => ({ place, challenge: () => challenge(place) })),
      ],
      first: duels.leaders.length,
      tries: Tools.format(Lang.season_tickets, tickets()),
      renew: { t: OZ_NETS.CS_KFJJC5_FRESH, act_id, rank: duels.rank },
      fight_all,
      tools: this.tools,
    })
  }

  private get bonus() {
    const stars = retrv('HeroProxy').get_hero_csstar(DUEL_HERO)
    return bonus_tip(stars, [{ title: Lang.duel_points, from: 1, kind: DUEL_BONUS, column: 'num' }])
  }

  private get tools(): Tool[] {
    const [logs, ranking, achievements, rewards, shop] = Lang.arena_tools
    return [
      { ...popup('JJCKuaFu5CJAlert'), art: 'thing-medal_png', name: achievements, dot: 'risk_kfjjc5_cj' },
      { ...popup('JJCKuaFu5RewardAlert'), art: 'thing-chest_png', name: rewards, dot: 'risk_kfjjc5_award' },
      {
        to: 'JJCKuaFu5ShowScreen',
        enter: () => Tools.scene_change('JJCKuaFu5ShowScreen'),
        art: 'thing-crown_png',
        name: ranking,
      },
      { ...popup('JJCKuaFu5LogAlert'), art: 'thing-scroll_png', name: logs },
      {
        to: 'ShopAlert',
        enter: () => Tools.open_shop_direct(shop_type.jji, SHOP),
        art: 'thing-coin_png',
        name: shop,
      },
    ]
  }
}
