import type { Request } from '#core/names/messages'
import type { LadderPlace } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { colors } from '#ui/theme/colors'
import type { LadderLook } from '../common/ArenaLadderUI'
import type { LadderCard } from '../common/JJCRender'
import { ladder_card } from '../common/ladder_card'
import { warning_of } from '../state/arena/fights'
import type { Ladder } from '../state/arena/Ladder'
import { DAILY_CHANCES, LEADERS } from '../state/ladder_rules'

/** What an arena calls the questions about its ladder. */
interface Questions {
  renew: Request
  /** For the lineup of whom she wants to challenge. */
  meet(place: LadderPlace): Request
  /** Without it nobody is liked. */
  like?(place: LadderPlace): Request
}

/** Her challenges are used up: things add to them. */
const offer_more = ({ rules }: Ladder): void =>
  Tools.ask_first(Lang.jjc95, () => Tools.pop_view('JJCBuyAlert', rules.item))

function fight_all(ladder: Ladder): void {
  if (ladder.chances < 1) offer_more(ladder)
  else {
    const question = Tools.setKeywordColor2(Tools.format(Lang.jjc83, ladder.chances), [colors.red])
    Tools.ask_first(warning_of(ladder) || question, { t: OZ_NETS.CS_JJC_YJTZ, type: ladder.rules.arena })
  }
}

/** The first places of a ladder, and after them those whom she may challenge. */
export function ladder_look(
  ladder: Ladder,
  { renew, meet, like }: Questions,
): Pick<LadderLook, 'caption' | 'standing' | 'cards' | 'first' | 'tries' | 'renew' | 'fight_all'> {
  // The leaders don't like each other.
  const gives = ladder.rank > LEADERS ? like : undefined
  const card = (place: LadderPlace): LadderCard => ladder_card(ladder, place, meet(place))
  const best = ladder.leaders.map(
    (place): LadderCard => ({ ...card(place), like: gives?.(place), may_like: !place.todayLike }),
  )
  const others = ladder.opponents.map(
    (place): LadderCard => ({
      ...card(place),
      // Who rests may end that in the lineup's window.
      challenge: () => (ladder.chances < 1 ? offer_more(ladder) : Tools.cs_data(meet(place))),
    }),
  )
  return {
    caption: Lang.jjc102,
    standing: ladder.rank_text,
    cards: [...best, ...others],
    first: best.length,
    tries: Tools.format(Lang.arena_chances, ladder.chances, DAILY_CHANCES),
    renew,
    fight_all: () => fight_all(ladder),
  }
}
