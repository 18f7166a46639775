/*
 * Turns the state of a season ladder into what a ladder view draws, all but its tools. Ladder,
 * season and ticket count are read once per call, and the buttons close over those values, so a
 * view has to call again after a change to show and send fresh ones. One kind of request serves
 * both looking a player up and challenging her; only cards of opponents get the challenge.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import type { LadderPlace } from '#core/names/messages/arena'
import type { SentServer } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { server_name } from '#core/tools/servers'
import { Tools } from '#core/tools/Tools'
import { colors } from '#ui/theme/colors'
import type { Ladder } from '../state/arena/Ladder'
import type { SeasonLadderRules } from '../state/ladder_rules'
import { season } from '../state/seasons'
import type { LadderLook } from './ArenaLadderUI'
import type { LadderCard } from './JJCRender'
import { ladder_card } from './ladder_card'

/**
 * A server sent as plain text has no number and counts as 0, as does one without `sid`, so both
 * sort to the front.
 */
const sid_of = (server: SentServer): number => (typeof server === 'string' ? 0 : (server.sid ?? 0))

/** Where those play who have no server: on the first one of the season. */
function first_server(act: number): string {
  // `toSorted` works on a copy, so the season's own list keeps its order; an empty list leads to
  // an empty name.
  const [first] = season(act).servers.toSorted((one, other) => sid_of(one) - sid_of(other))
  return first ? server_name(first) : ''
}

/** The ladder of a season in which each challenge takes a thing. */
export function duel_look(ladder: Ladder<SeasonLadderRules>): Omit<LadderLook, 'tools'> {
  const { rules, declaration, leaders, opponents, rank, rank_text } = ladder
  const { arena: act_id, defence, item } = rules
  const tickets = Tools.get_item_num(item)
  const note = ({ sid_name }: LadderPlace): string => sid_name || first_server(act_id)

  const meet = ({ user_id, type }: LadderPlace): Request => ({
    t: OZ_NETS.CS_JJC_INFO,
    to_id: user_id,
    type,
    act_team_id: defence,
  })
  const card = (place: LadderPlace): LadderCard => ({ ...ladder_card(ladder, place, meet(place)), note: note(place) })
  const opponent = (place: LadderPlace): LadderCard => ({
    ...card(place),
    challenge: () => Tools.cs_data(meet(place)),
  })

  function fight_all(): void {
    const question = Tools.format(Lang.kfjjc467, tickets, Tools.get_item_name(itemtype.ITEM, item))
    // With no tickets nothing is sent or asked, only a message floats up.
    if (tickets)
      Tools.ask_first(Tools.setKeywordColor2(question, [colors.red, colors.green]), {
        t: OZ_NETS.CS_KFJJC5_BATTLEYJ,
        act_id,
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

  // Leaders come first, so `first` is the index of the first opponent: with 3 leaders and 5
  // opponents it is 3 of 8 cards.
  return {
    caption: Lang.jjc102,
    standing: rank_text,
    teams: [defence],
    words: declaration || Lang.jjc49,
    edit_words,
    cards: [...leaders.map(card), ...opponents.map(opponent)],
    first: leaders.length,
    tries: Tools.format(Lang.season_tickets, Tools.get_item_name(itemtype.ITEM, item), tickets),
    renew: { t: OZ_NETS.CS_KFJJC5_FRESH, act_id, rank },
    fight_all,
  }
}
