import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { LadderPlace } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { colors } from '#ui/theme/colors'
import type { Ladder } from '../state/arena/Ladder'
import type { SeasonLadderRules } from '../state/ladder_rules'
import type { LadderLook } from './ArenaLadderUI'
import type { LadderCard } from './JJCRender'
import { opponent_card } from './opponent_card'

/** The ladder of a season in which each challenge takes a thing. */
export function duel_look(ladder: Ladder<SeasonLadderRules>): Omit<LadderLook, 'tools'> {
  const { rules, declaration, leaders, opponents, rank, rank_text } = ladder
  const { arena: act_id, defence, item } = rules
  const tickets = Tools.get_item_num(item)

  function opponent(place: LadderPlace): LadderCard {
    const { user_id, type } = place
    const ask = { t: OZ_NETS.CS_JJC_INFO, to_id: user_id, type, act_team_id: defence }
    return opponent_card(ladder, place, ask, () => (tickets ? Tools.cs_data(ask) : Tools.float(Lang.actboss09)))
  }

  function fight_all(): void {
    if (tickets)
      Tools.pop_view('AlertView', {
        param: Tools.setKeywordColor2(Tools.format(Lang.kfjjc467, tickets), [colors.red, colors.green]) || '',
        success: () => Tools.cs_data({ t: OZ_NETS.CS_KFJJC5_BATTLEYJ, act_id }),
      })
    else Tools.float(Lang.actboss09)
  }

  function edit_words(): void {
    if (retrv('GameProxy').isJinyan) Tools.float(Lang.jjc59)
    else
      Tools.pop_view('JJCXuanYanAlert', {
        declaration,
        send: (declare: string) => ({ t: OZ_NETS.CS_KFJJC5_SET_DECLARE, act_id, declare }),
      })
  }

  return {
    caption: Lang.jjc102,
    standing: rank_text,
    teams: [defence],
    words: declaration || Lang.jjc49,
    edit_words,
    cards: [...leaders.map((place) => ({ place })), ...opponents.map(opponent)],
    first: leaders.length,
    tries: Tools.format(Lang.season_tickets, Tools.get_item_name(itemtype.ITEM, item), tickets),
    renew: { t: OZ_NETS.CS_KFJJC5_FRESH, act_id, rank },
    fight_all,
  }
}
