/** What the battles on all ladders have in common. */
import type { battle_mode } from '#core/battle/battle_mode'
import { Combat } from '#core/battle/Combat'
import { retrv } from '#core/facade/proxies'
import { lingyao_team, lingyao_team_type } from '#core/names/hero'
import type { Replies, Request } from '#core/names/messages'
import type { CombatRecord, Num, Row } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { task_newtype, weekly_type } from '#core/names/player'
import type { Asked } from '#core/net/dispatch'
import { NetLoader } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { follower_in } from '#core/tools/players'
import { texts } from '#core/tools/texts'
import { leave_battle } from '#stage/state/settling'
import { CLASSIC, EMPRESS, REST_PRICE, SEASON_LADDERS, TO_SEE } from '../ladder_rules'
import type { Wounded } from '../wounded'
import type { Ladder } from './Ladder'

const DAILY_TASK = 13

/** Tasks of the day, the week and the story hear of so many fights, and of those that she has won. */
export function count_fights(num: number, wins: number): void {
  fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: DAILY_TASK, num })
  fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.jjc, add: num })
  fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.jjc, num })
  if (!wins) return
  fronts.notice(OZ_NOTICE.SHITU_TASK, { type: 'Competitive', num: wins })
  fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.jjc_win, add: wins })
}

/** A battle that took too long counts as fought, and for nothing else. */
export function timed_out(): void {
  leave_battle()
  count_fights(1, 0)
}

type Told = Pick<Replies['SC_JJC_FIGHT_CHECK'], 'add_rank' | 'awards'>

/** Shows how a battle on a ladder has ended; behind the result the ladder is asked for anew. */
export function tell_result(mode: battle_mode, { add_rank = 0, awards }: Told, won: boolean, sdata: Request): void {
  fronts.close_pop('JJCLogAlert')
  fronts.close_pop('JJCDetailAlert')
  fronts.pop_view('FightResult2View', { mode, sl: won, add_rank, awards, notice: OZ_NOTICE.CS_GET_DATA, sdata })
  count_fights(1, Number(won))
}

interface Attack {
  /** The kind of lineup that attacks. */
  team_type: number
  /** Begins a battle. */
  begin(to_id: number): Request
}

const ATTACKS: Record<number, Attack> = {
  [CLASSIC.arena]: {
    team_type: lingyao_team_type.jjc_att,
    begin: (to_id) => ({ t: OZ_NETS.CS_JJC_FIGHT, to_id }),
  },
  [EMPRESS.arena]: {
    team_type: lingyao_team.nhjjcg1,
    begin: (to_id) => ({ t: OZ_NETS.CS_NHJJC_FIGHT, to_id }),
  },
  ...Object.fromEntries(
    SEASON_LADDERS.map(({ arena, attack }): [number, Attack] => [
      arena,
      { team_type: attack, begin: (to_id) => ({ t: OZ_NETS.CS_KFJJC5_FIGHT, act_id: arena, to_id }) },
    ]),
  ),
}

/** Those that attack in the empress arena. */
const THREE_TEAMS = [lingyao_team.nhjjcg1, lingyao_team.nhjjcg2, lingyao_team.nhjjcg3]

/** What she hears before a battle in which some of her three teams would lose without a blow. */
export function warning_of({ rules }: Ladder): string {
  if (rules.arena !== EMPRESS.arena) return ''
  const missing = THREE_TEAMS.filter((team) => !retrv('HeroProxy').fighters_of(team).heroes.length)
  return missing.length ? texts.format(Lang.arena_teams_missing, missing.length) : ''
}

function set_out(ladder: Ladder, battle: Request): void {
  const warning = warning_of(ladder)
  if (warning) fronts.ask_first(warning, battle)
  else fronts.cs_data(battle)
}

/** Shows both lineups; the battle is against her alone, whoever is looked at meanwhile. */
export function open_duel(ladder: Ladder, enemy: Row): void {
  const attack = ATTACKS[ladder.rules.arena]
  if (!attack) return
  fronts.pop_view('JJCQueAlert', {
    team_type: attack.team_type,
    meet() {
      retrv('JingJiProxy').cur_enemy = enemy
    },
    challenge: () => set_out(ladder, attack.begin(Number(enemy.user_id))),
    clear_cd: () => end_rest(ladder),
  })
}

/** What each of her three teams fights with. */
const three_teams = ({ query, goblin_info, way_info, spaceWeaponData, ...combat }: CombatRecord): CombatRecord[] =>
  Object.keys(query ?? {}).map((fight, place) => ({
    spaceweapon: Object.values(spaceWeaponData ?? {})[place],
    ...combat,
    query: query[fight],
    goblin_info: goblin_info?.[fight],
    way_info: way_info?.[fight],
  }))

/** Her data have come: she is challenged, or only looked at. */
export function meet(ladder: Ladder, to: Asked<{ to_id?: Num; look?: Num }>, combatData: CombatRecord): void {
  const { cur_enemy, cal_jjc_zl } = retrv('JingJiProxy')
  const id = Number(to.request.to_id)
  const teams = ladder.rules.arena === EMPRESS.arena ? three_teams(combatData) : [combatData]
  const powers = teams.map(cal_jjc_zl)
  ladder.powers = { ...ladder.powers, [id]: powers }
  ladder.pets = { ...ladder.pets, [id]: follower_in(combatData) }
  if (Number(to.request.look) === TO_SEE.power) return
  const known = [...ladder.opponents, ...ladder.leaders].find(({ user_id }) => user_id === id)
  const seen = Number(cur_enemy.user_id) === id ? cur_enemy : {}
  // The list may have changed since she chose: the battle is reported against this one all the same.
  const zl = powers.reduce((sum, power) => sum + power, 0)
  const enemy = { ...seen, ...known, user_id: id, zl, combatData, query: combatData.query }
  if (Number(to.request.look)) fronts.pop_view('JJCDetailAlert', enemy)
  else open_duel(ladder, enemy)
}

/** She pays for not having to wait, with gold or with arena coins. */
function end_rest({ rules }: Ladder): void {
  fronts.pop_view('CDAlertView', {
    param: Lang.arena_end_rest,
    xh: REST_PRICE,
    item_id: rules.coin,
    pay(type) {
      if (SEASON_LADDERS.some(({ arena }) => arena === rules.arena))
        fronts.cs_data({ t: OZ_NETS.CS_KFJJC5_CLEAR_CD, act_id: rules.arena, type })
      else fronts.cs_data({ t: OZ_NETS.CS_JJC_CLEAR_CD, arena: rules.arena, type })
    },
  })
}

/** Asks for a duel from that screen, which takes taps again once the request has ended, however it does. */
export function ask_for_duel(
  param: Request,
  screen: 'JJCKuaFuPVPScreen' | 'JHTMainScreen' | 'JJCKuaFu3PVPScreen' | 'JJCKuaFu4PVEScreen',
): void {
  NetLoader.GET_OZ_LOADER({ type: 'net', param, cb: () => fronts.fresh_view('free', screen) })
}

/** The card of whom she fights, for the battle's scene. */
export function show_enemy({ name, avatar, level, vip, grade_id, rank, clothes, combatData, ...enemy }: Row): void {
  const zl = enemy.zl ?? combatData?.zl
  Combat.save_enemy_info({ name, avatar, level, vip, grade_id, value: rank, dress: clothes, zl })
}

/** The opponent has moved, so that the list is asked for, or has changed her lineup: a tap on her brings the new one. */
export function choose_anew(list?: Request): void {
  fronts.close_pop('JJCQueAlert')
  if (list) fronts.cs_data(list)
}

/** Her gods, or an opponent's, as a battle takes them. */
export const gods_in_battle = (zhanli: number, { fighters, talents }: Pick<Wounded, 'fighters' | 'talents'>): Row => ({
  zhanli,
  blood_info: Object.fromEntries(Object.entries(fighters).map(([id, { hp }]) => [id, hp])),
  skill: talents,
})
