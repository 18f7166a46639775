import { is_running } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ARENA_CONTEST, CONTEST, CONTEST_RIVALS, type ContestRules, contest_rules } from '../state/contest_rules'
import { type ContestRival, in_order, is_masked } from '../state/rivals'
import { bonus_tip } from '../state/season_rules'
import type { LadderLook } from './ArenaLadderUI'

/** The kind of a rival of whom nothing else is said. */
const PLAYER = 2

/** Nothing while it is open to her: while its season runs, once she has a place on the ladder of her own server. */
export function why_no_contest(): string | undefined {
  const { rank, rules } = retrv('JingJiProxy').classic
  const run = retrv('Acty2Proxy').get_acty(CONTEST)
  if (!run || !is_running(run)) return Lang.getway06
  return rank > rules.lowest ? Lang.arena_unplaced : undefined
}

/** The question for her lineup. */
function lineup_of(act_id: Num, { id, to_id, type = PLAYER }: ContestRival): Request {
  const { defence: act_team_id } = contest_rules(act_id)
  return { t: OZ_NETS.CS_JJC_INFO, to_id, type, pvp_id: id, act_id, ...(act_team_id && { act_team_id }) }
}

/** Opponents from all servers: for some the points count several times. */
export function contest_look(act: Num = CONTEST): Pick<LadderLook, 'caption' | 'standing' | 'cards' | 'tries'> {
  const { rivals, points } = retrv('JingJiProxy').contest(act)
  return {
    caption: Lang.jjc103,
    standing: String(points),
    cards: in_order(rivals, CONTEST_RIVALS).map((rival) => ({
      place: { ...rival, avatar: undefined },
      title: Tools.format(Lang.season_multiplier, rival.bx_level),
      pet: rival.pet,
      masked: is_masked(rival, CONTEST_RIVALS),
      beaten: rival.state === 1,
      challenge: () => Tools.cs_data(lineup_of(act, rival)),
      look_up: () => retrv('JingJiProxy').look_up_rival(rival, lineup_of(act, rival)),
    })),
    tries: Tools.format(Lang.arena_chances, retrv('JingJiProxy').contest_battles_left(act), CONTEST_RIVALS.battles),
  }
}

/** What awakening the season's hero adds. */
export const contest_bonus = ({ hero, support: kind, column }: ContestRules = ARENA_CONTEST) =>
  bonus_tip(retrv('HeroProxy').get_hero_csstar(hero), [
    { title: Lang.jjc104, from: 1, kind, column, line: Lang.jjc105 },
    { title: Lang.jjc106, from: 15, kind, column: 'extra_item' },
  ])
