/*
 * Decides whether the contest between servers may be entered, and builds what the ladder view
 * shows of it. The rivals come from the proxy, are put in order and become cards, each with its
 * multiplier, its mask and a challenge of its own. A challenge asks the server for the data of
 * that rival. The bonus text for the season's hero is built apart from the cards.
 */
import { is_running } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { LadderLook } from '../common/ArenaLadderUI'
import { CONTEST, CONTEST_HERO, CONTEST_RIVALS, CONTEST_SUPPORT } from '../state/contest_rules'
import { in_order, is_masked, type Rival } from '../state/rivals'
import { bonus_tip } from '../state/season_rules'

/** It is open while its season runs, for everybody who has a place on the ladder of her own server. */
export function is_contest_open(): boolean {
  const { rank, rules } = retrv('JingJiProxy').classic
  const run = retrv('Acty2Proxy').get_acty(CONTEST)
  // A larger rank is a worse place, so whoever stands beyond rules.lowest has none; without a
  // known activity the contest counts as closed.
  return !!run && is_running(run) && rank <= rules.lowest
}

function challenge({ id, to_id }: Rival): void {
  if (retrv('JingJiProxy').contest_battles_left) Tools.cs_data({ t: OZ_NETS.CS_JJC_INFO, to_id, type: 2, pvp_id: id })
  else Tools.float(Lang.jjc107[2])
}

/** Opponents from all servers: for some the points count several times. */
export function contest_look(): Pick<LadderLook, 'caption' | 'standing' | 'cards' | 'tries'> {
  const { jjckf_pvp_inf, jjckf_userMsg, contest_battles_left } = retrv('JingJiProxy')
  return {
    caption: Lang.jjc103,
    standing: String(jjckf_userMsg.num),
    cards: in_order(jjckf_pvp_inf, CONTEST_RIVALS).map((rival) => ({
      place: { ...rival, avatar: undefined },
      title: Tools.format(Lang.season_multiplier, rival.bx_level),
      masked: is_masked(rival, CONTEST_RIVALS),
      beaten: rival.state === 1,
      // Each card keeps hold of its own rival, so a tap sends the right to_id and pvp_id whatever
      // place the sorting gave it.
      challenge: () => challenge(rival),
    })),
    tries: Tools.format(Lang.arena_chances, contest_battles_left, CONTEST_RIVALS.battles),
  }
}

/** What awakening the season's hero adds. */
export const contest_bonus = () =>
  bonus_tip(retrv('HeroProxy').get_hero_csstar(CONTEST_HERO), [
    { title: Lang.jjc104, from: 1, kind: CONTEST_SUPPORT, column: 'num', line: Lang.jjc105 },
    { title: Lang.jjc106, from: 15, kind: CONTEST_SUPPORT, column: 'extra_item' },
  ])
